import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { openListed } from '../../builders/finished.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { column, label, picture, row, section } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentsByName } from '../../builders/subjects.ts';

const theClass = given('Classes');

export default screen('classStudents', () => ({
  top: appBar('Class Students', arrowBack, ['settings', open('classStudentsManage')]),
  body: [
    section(
      { backgroundColor: colors.wash },
      { gap: 12, margin: -16, marginBottom: 0, padding: 16 },
      row(
        { gap: 12 },
        picture(theClass.ClassPicture, { width: 50, height: 50 }, { imageResize: 'contain' }),
        column(
          { flex: 1 },
          label(theClass.NameOfClassGroup, { fontSize: 20, fontWeight: '700' }),
          label(['Total\u00a0', theClass.Students.counted('student', 'students')], { fontWeight: '500' }),
        ),
      ),
      searchBox(),
    ),
    simpleList(theClass.Students, {
      where: student => [student.InactiveStudent.isFalse],
      ...studentsByName,
      paged: true,
      header: 'Click on icon/photo to see student details.',
      each: student => ({
        title: nameOf(student),
        picture: student.Headshot,
        onPicture: openListed('studentDetails', 'FLOAT_UP'),
        right: { icon: 'settings-applications', onPress: open('setDancesForStudent', 'FLOAT_UP') },
      }),
      empty: '\n\nNo Students in this Class so far.\n\n',
    }),
  ],
}));
