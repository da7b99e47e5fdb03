import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { button } from '../../../builders/library.ts';
import { simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { centred, label } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';

const [student, theClass] = [given('Students'), given('Classes')];
const view = open('progressReportView');

export const studentReports = [
  /** Those from one class. */
  screen('studentProgressReports', () => ({
    top: appBar('Student Progress Reports', arrowBack),
    body: [
      label(nameOf(student), { fontWeight: '700' }),
      simpleList(student.ProgressReports, {
        where: report => [report.Class.is(theClass)],
        by: report => report.ReportDate,
        newestFirst: true,
        paged: true,
        header: theClass.NameOfClassGroup,
        each: report => ({
          title: report.CreatedAt.as('absoluteDate'),
          picture: report.Class.ClassPicture,
          right: { icon: 'pageview', onPress: view },
          tap: view,
        }),
        empty: 'No Progress Reports for this class at this time.',
      }),
      button('Recommend Classes\u00a0', open('recommendClasses')),
    ],
  })),
  screen('studentReports', () => ({
    top: appBar('Reports', arrowBack),
    body: [
      centred(nameOf(student), { fontWeight: '700' }),
      simpleList(student.ProgressReports, {
        by: report => report.NameOfClass,
        paged: true,
        each: report => ({
          title: report.NameOfClass,
          text: report.CreatedAt.as('absoluteDate'),
          picture: report.Class.ClassPicture,
          tap: open('progressReportDetails'),
        }),
        empty: 'No Reports at this time.',
      }),
    ],
  })),
];
