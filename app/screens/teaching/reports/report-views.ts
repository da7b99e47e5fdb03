import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon } from '../../../builders/bars.ts';
import { openFinished } from '../../../builders/finished.ts';
import { button, icon } from '../../../builders/library.ts';
import { detail, subject } from '../../../builders/notes.ts';
import { centred, column, divider, heading, label, orElse, row, when } from '../../../builders/objects.ts';
import type { Pieces } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { anyOf, fieldOf, given } from '../../../builders/sources.ts';
import { labelOf } from '../../../registry/fields.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { toClasses } from './finished.ts';
import { placements } from './placement-recommendation.ts';
import { ratings } from './report-forms.ts';

const report = given('ProgressReports');

const titleOf = (key: (typeof ratings | typeof placements)[number]) => labelOf(key, fieldOf('ProgressReports', key));
const rating = (key: (typeof ratings)[number]) => [
  row({ minHeight: 36 }, label(titleOf(key), {}, { flex: 1 }), label(report[key].grouped, { fontWeight: '700' })),
  divider,
];
const edit = open('editProgressReport', 'PUSH', report.Student, report.Class);

const reportView = (key: ScreenKey, left: BarIcon, ...more: Pieces[]) =>
  screen(key, () => ({
    top: appBar('Progress Report', left, ['edit', edit]),
    body: [
      subject(orElse(given('Students').Headshot, 'noStaffLogo'), report.NameOfStudent, centred(report.NameOfClass)),
      column({}, ratings.map(rating)),
      detail('Report Comments', [report.ReportComments]),
      when(anyOf(...placements.map(flag => report[flag])).hasValue, heading('Placement')),
      placements.map(flag => when(report[flag].isTrue, row({}, icon('check'), label(titleOf(flag), {}, { flex: 1 })))),
      more,
    ],
  }));

export const reportViews = [
  // Beneath it lies the form, empty by now.
  reportView(
    'progressReportView2',
    ['arrow-back', toClasses],
    // A report outlives its class.
    when(report.Class.ID.hasValue, button('Next student', openFinished('classProgressReports'))),
  ),
  reportView('progressReportView', arrowBack),
  reportView('progressReportDetails', arrowBack),
];
