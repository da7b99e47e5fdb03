import { back, open, run } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { question } from '../../../builders/cards.ts';
import { startJob } from '../../../builders/jobs.ts';
import { button, icon } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { caption, column, headline, label, pressable, section, underline } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { user } from '../../../builders/sources.ts';
import { attention } from './attention.ts';

const removeDuplicates = startJob('Remove Duplicate Performers from ', ids => run('removeDuplicates', ids), open('removePerformers', 'MODAL'));
const right = { textAlignment: 'right' } as const;

export const jobsConsole = screen('jobsConsole', () => ({
  top: appBar('Jobs', arrowBack),
  body: [
    // Above the jobs: those of a season have no end.
    button('Check and remove Duplicate Performers', removeDuplicates, { upperCase: false }),
    list(user.Studio.Jobs, {
      by: job => job.CreatedAt,
      newestFirst: true,
      paged: true,
      each: job =>
        column(
          { gap: 4 },
          label(job.Name),
          label(['Status:\u00a0', job.Status], { fontWeight: '600' }),
          caption(['Created:\u00a0', job.CreatedAt.as('absoluteDatetime')], right),
          caption(['Last Update:\u00a0', job.UpdatedAt.as('absoluteDatetime')], right),
          underline(),
        ),
    }),
    column({ height: 24 }),
  ],
  bottom: section(
    { backgroundColor: '@background' },
    { paddingVertical: 8, paddingHorizontal: 16 },
    pressable(
      open('participantsFullList', 'MODAL'),
      { width: '100%', maxWidth: 608, alignSelf: 'center' },
      section(
        { borderColor: attention, borderWidth: 1, borderRadius: 10 },
        { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
        icon('error-outline', { iconSize: 20, iconColor: attention }),
        label('Manage Participants Full List - tap here for Admin checks and corrections.', { fontSize: 14, color: attention }, { flex: 1 }),
      ),
    ),
  ),
}));

export const removePerformers = question(
  'removePerformers',
  headline('Removing Duplicate Performers'),
  label("Scenario to check and remove duplicate Performers' records started. Please check its status in the Jobs list."),
  button('Ok', back),
);
