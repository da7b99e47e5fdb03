import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { arrowTo } from '../../../builders/finished.ts';
import { icon } from '../../../builders/library.ts';
import { list, recordRow, simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { heading, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type RecordOf, user } from '../../../builders/sources.ts';
import { either } from '../../../builders/switches.ts';
import { toClasses } from './finished.ts';

const theClass = given('Classes');
const showsReports = user.MetaPerformanceAccess;
const byName = { by: (student: RecordOf<'Students'>) => student.Name, paged: true } as const;
const write = open('createProgressReport');

export default screen('classProgressReports', () => ({
  top: appBar('Progress Reports', arrowTo(toClasses)),
  body: [
    either('Class Students', showsReports, 'Progress Reports'),
    when(
      showsReports.isFalse,
      simpleList(theClass.Students, {
        ...byName,
        called: 'new-reports',
        header: [theClass.NameOfClassGroup, '\n'],
        each: student => ({ title: nameOf(student), picture: student.Headshot, right: { icon: 'add', onPress: write }, tap: write }),
      }),
    ),
    when(
      showsReports.isTrue,
      heading('Current Progress Reports'),
      list(theClass.Students, {
        ...byName,
        called: 'reports',
        gap: 0,
        each: student =>
          recordRow(
            student.Headshot,
            nameOf(student),
            undefined,
            icon('pageview', { label: ['Reports on ', ...nameOf(student)], onPress: open('studentProgressReports') }),
          ),
      }),
    ),
  ],
}));
