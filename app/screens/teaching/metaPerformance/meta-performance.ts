import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { searchBox, simpleList } from '../../../builders/lists.ts';
import { divider, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { ownStudio, user } from '../../../builders/sources.ts';
import { either } from '../../../builders/switches.ts';

const showsStudents = user.MetaPerformanceAccess;

export default screen('metaPerformance', () => ({
  top: appBar('Meta Performance', ['arrow-back', open('adminHome', 'SLIDE_RIGHT', user.Studio)], ['info-outline', open('metaPerformanceCriteria')]),
  body: [
    either('Classes', showsStudents, 'Students'),
    divider,
    searchBox(),
    when(
      showsStudents.isTrue,
      simpleList('Students', {
        where: student => [ownStudio(student), student.EnrollInMetaPerformance.isTrue],
        search: student => [student.FirstName, student.LastName],
        by: student => student.LastName,
        paged: true,
        header: 'All Students\u00a0',
        each: student => ({ title: [student.FirstName, '\u00a0', student.LastName], picture: student.Headshot, tap: open('studentHealthLog') }),
        empty: 'No Results',
      }),
    ),
    when(
      showsStudents.isFalse,
      simpleList('Classes', {
        where: c => [ownStudio(c), c.MetaPerformanceClass.isTrue],
        search: c => [c.NameOfClassGroup],
        by: c => c.NameOfClassGroup,
        paged: true,
        header: 'Meta Performance Classes',
        each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, tap: open('metaPerformanceStudents') }),
        empty: 'No Results',
      }),
    ),
  ],
}));
