import { back, open } from '../../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon } from '../../../builders/bars.ts';
import type { Color } from '../../../builders/colors.ts';
import { captioned } from '../../../builders/notes.ts';
import { caption, column, label, orElse, picture, when } from '../../../builders/objects.ts';
import type { Piece, Pieces } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type Words } from '../../../builders/sources.ts';
import { goToStep, removal } from '../../../builders/steps.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { attachment } from '../attachment.ts';

/** For what volunteers have to mind, and what somebody still owes them. */
export const orange: Color = '#B34700';

const instruction = given('VolunteerInstructions');
const { Instructions1, Instructions2, MeetingDateTime, Attachments } = instruction;

const provided = (name: string, value: Words, piece: Piece) =>
  column({ gap: 2 }, caption(name), when(value.hasValue, piece), when(value.isEmpty, label('Not provided', { color: orange })));

const details = (key: ScreenKey, edit?: BarIcon, more: Pieces = []) =>
  screen(key, () => ({
    top: appBar('Instruction Details', arrowBack, edit),
    onVisit: edit && goToStep(1),
    body: [
      picture(orElse(given('Events').CoverPhoto, 'noCover'), { width: '100%', aspectRatio: 16 / 9 }, { imageResize: 'contain' }),
      captioned('Event', instruction.Event.NameOfEvent),
      captioned('Instructions 1', Instructions1),
      provided('Instructions 2', Instructions2, label(Instructions2, { selectable: true })),
      captioned('Meeting Date & Time', MeetingDateTime.as('absoluteDatetime')),
      provided('Attachment', Attachments.address, attachment(Attachments)),
      more,
    ],
  }));

export const instructionDetails = [
  details('instructionDetails'),
  details('instructionDetailsByRole', ['edit', open('eventVolunteerInstructionEdit', 'FLOAT_UP')], removal('Instruction', instruction, back)),
];
