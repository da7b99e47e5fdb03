import { open, update } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { list, recordRow, searchBox, simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { centred, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { tick } from '../../../builders/switches.ts';

const theClass = given('Classes');

export default screen('metaPerformanceStudents', () => ({
  top: appBar('MP Students', arrowBack),
  body: [
    centred('To add a student to Meta Performance, check the box.', { fontSize: 12, fontWeight: '500' }),
    searchBox('Enter Text'),
    list(theClass.Students, {
      called: 'boxes',
      search: student => [student.Name],
      by: student => student.Name,
      gap: 0,
      each: student => recordRow(student.Headshot, nameOf(student), undefined, tick(student.EnrollInMetaPerformance, nameOf(student))),
    }),
    when(
      user.ShowInfoHints.isTrue,
      simpleList(theClass.Students, {
        called: 'logs',
        by: student => student.LastName,
        paged: true,
        finds: 'Search',
        each: student => ({
          title: nameOf(student),
          picture: student.Headshot,
          right: { icon: 'add', onPress: update(student, { EnrollInMetaPerformance: true }) },
          tap: open('studentHealthLog'),
        }),
      }),
    ),
  ],
}));
