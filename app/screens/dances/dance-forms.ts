import { type Actions, back, open } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon, close, lightBar } from '../../builders/bars.ts';
import { editForm, type FormOptions, required } from '../../builders/form.ts';
import { outlined } from '../../builders/library.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { advice } from './dance-parts.ts';
import { takeBack } from './just-begun.ts';

const dance = given('Dances');
type Fields = FormOptions<'Dances'>['fields'];
const lines = { multiline: true } as const;

const music: Fields = [
  ['MusicTitle1', { label: 'Music Title #1', ...required }],
  ['MusicFile1', required],
];
const tech = (start: string): Fields => [
  'TechSheet',
  ['StartsOnStage', { label: start }],
  ['StagePrepNotes', lines],
  ['LightingRequest', lines],
  'LightingCueSheet',
  ['OnStageStart', lines],
  ['StageRightLineUp', lines],
  ['StageLeftLineUp', lines],
  'EndsOnStage',
  ['ExitNotes', lines],
  ['MiscTechNotes', lines],
  'TechSheetIsCompleted',
];
const misc = (file: string): Fields => [
  'Hairstyle',
  ['VideoLink', { placeholder: 'Enter class link...' }],
  'VideoUpload',
  ['MiscellaneousFile', { label: `${file} (less than 50 MB)` }],
  'MiscLink',
];

/** A part of a new dance. It can wait. */
const step = (key: ScreenKey, title: string, text: string, fields: Fields, next: Actions, left: BarIcon = arrowBack) =>
  screen(key, () => ({
    top: appBar(title, left, undefined, lightBar),
    body: [advice(text), editForm(dance, { fields, submit: ['CONTINUE', next] }), outlined('Add Later', next)],
  }));
/** The same part, once the dance is there. */
const edit = (key: ScreenKey, title: string, text: string, fields: Fields, left = arrowBack) =>
  screen(key, () => ({ top: appBar(title, left), body: [advice(text), editForm(dance, { fields, submit: ['SAVE CHANGES', back] })] }));

const aboutMusic = ['Please add a music titles for this dance.', 'First one is required.'];
const aboutTech = 'Please add all necessary Tech information to this Dance.';
const aboutMisc = 'Please add more info about this Dance, if you have any.';
const optional = 'This step is optional.';

export const danceForms = [
  step('danceCreate2', '2/7: Dance Music', aboutMusic.join('\u00a0 '), music, open('danceCreate3'), takeBack),
  step('danceCreateTechForm', '5/7: Tech Form', `${aboutTech} ${optional}`, tech('Onstage Start'), open('danceCreate6')),
  step('danceCreate6', '6/7: Miscellaneous', `${aboutMisc} ${optional}`, misc('Miscellaneous file'), open('danceDetailsReview')),

  edit('danceEditMusic', 'Edit Music', aboutMusic.join(' '), music),
  edit('editTechForm', 'Edit Tech Form', aboutTech, tech('Onstage Start? '), close),
  edit('danceEditMisc', 'Edit Misc Details', `${aboutMisc} \u00a0Any info added will be accessible by Parents.`, misc('Miscellaneous comments file')),
];
