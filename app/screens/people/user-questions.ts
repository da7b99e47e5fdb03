import { type Actions, open, update } from '../../builders/actions.ts';
import { card } from '../../builders/cards.ts';
import type { Color } from '../../builders/colors.ts';
import { button, plain } from '../../builders/library.ts';
import { centred, sideBySide } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

/** One of the questions that lead to the students of an account. */
const userQuestion = (key: ScreenKey, background: Color, text: string, no: Actions, yes: Actions) =>
  screen(key, () => ({
    statusBar: 'hidden',
    background,
    layout: { justifyContent: 'center' },
    body: card(centred(text), sideBySide(plain('No', no), button('Yes', yes))),
  }));

const next = open('assignToPerformer');
export const assistant = userQuestion('assistant', '@text', 'Is this Student an Assistant?\u00a0', next, [update(given('Users'), { IsAssistant: true }), next]);
export const assignToPerformer = userQuestion(
  'assignToPerformer',
  '@primary',
  'Does this User need to be assigned a Student?',
  open('usersHub'),
  open('studentList'),
);
