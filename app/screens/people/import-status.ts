import { openLink } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { panel } from '../../builders/hub.ts';
import { outlined } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { detail, info } from '../../builders/notes.ts';
import { label, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

/** Follows an import, which runs outside the app. The template is the spreadsheet to fill in, if the build knows its address. */
const importStatus = (key: ScreenKey, what: string, template = '', more: Pieces = []) =>
  screen(key, () => ({
    top: appBar(`Import of ${what}`, arrowBack),
    body: [
      when(user.ImportState.is(1), info(`Your ${what.toLowerCase()} are being imported. This may take a few minutes.`)),
      when(user.ImportState.is(-1), info('The import has ended.')),
      list('Users', {
        where: u => [u.Email.is(user.Email)],
        polled: true,
        each: u => when(u.ImportState.isNot(1), label('No import is running. Imports are done outside the app, and show here by themselves.')),
      }),
      template ? outlined('Open the spreadsheet', openLink(template)) : [],
      more,
    ],
  }));

// The bundler puts the values in where the names stand in full.
export const importStatuses = [
  importStatus(
    'spreadsheetImportStatus',
    'Students',
    process.env.EXPO_PUBLIC_TEMPLATE_STUDENTS,
    panel(
      'Other imports',
      ['Classes', 'class', 'spreadsheetImportStatus2'],
      ['Dances', 'stars', 'spreadsheetImportStatus3'],
      ['Costumes', 'whatshot', 'spreadsheetImportStatus4'],
      ['Props', 'beach-access', 'spreadsheetImportStatus5'],
    ),
  ),
  importStatus('spreadsheetImportStatus2', 'Classes', process.env.EXPO_PUBLIC_TEMPLATE_CLASSES),
  importStatus('spreadsheetImportStatus3', 'Dances', process.env.EXPO_PUBLIC_TEMPLATE_DANCES),
  importStatus('spreadsheetImportStatus4', 'Costumes', process.env.EXPO_PUBLIC_TEMPLATE_COSTUMES, detail('Result', [user.AuxImportResult])),
  importStatus('spreadsheetImportStatus5', 'Props', process.env.EXPO_PUBLIC_TEMPLATE_PROPS),
];
