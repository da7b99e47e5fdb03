import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { divider, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { ownStudio, user } from '../../../builders/sources.ts';
import { either } from '../../../builders/switches.ts';

const showsStudents = user.MetaPerformanceAccess;

export default screen('metaPerformance', () => ({
  top: appBar('Meta Performance', ['arrow-back', open('adminHome', 'PUSH', user.Studio)], ['info-outline', open('metaPerformanceCriteria')]),
  body: [
    either('Classes', showsStudents, 'Students'),
    divider,
    when(
      showsStudents.isTrue,
      simpleList('Students', {
        where: student => [ownStudio(student), student.EnrollInMetaPerformance.isTrue],
        by: student => student.LastName,
        paged: true,
        header: 'All Students\u00a0',
        finds: 'Search',
        each: student => ({ title: nameOf(student), picture: student.Headshot, tap: open('studentHealthLog') }),
        empty: 'No students enrolled so far',
      }),
    ),
    when(
      showsStudents.isFalse,
      simpleList('Classes', {
        where: c => [ownStudio(c), c.MetaPerformanceClass.isTrue],
        by: c => c.NameOfClassGroup,
        paged: true,
        header: 'Meta Performance Classes',
        finds: 'Search...',
        each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, tap: open('metaPerformanceStudents') }),
      }),
    ),
  ],
}));
