import { back, remove, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { question } from '../../builders/cards.ts';
import { openFinished } from '../../builders/finished.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { button, plain } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { centred, label, sideBySide } from '../../builders/objects.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';

const dance = given('Dances');
const entry = given('LineUpEntries');
const fields = [['OrderNumber', required], 'StageRight', 'StageLeft', 'OnStageStart', 'Wing', 'Notes'] as const;
const submitLook = { backgroundColor: '@secondary' };
const top = appBar('Dance Line Up Order', arrowBack);
const name = label(dance.NameOfDance, { fontWeight: '700' });

export const danceLineUpOrder = screen('danceLineUpOrder', () => ({
  top,
  body: [
    name,
    createForm('LineUpEntries', {
      fields,
      hidden: { Dance: dance, NameOfStudent: nameOf(given('Students')) },
      submit: ['CREATE LINE UP ORDER', back],
      submitLook,
    }),
  ],
}));

export const editDanceLineUpOrder = screen('editDanceLineUpOrder', () => ({
  onVisit: update(dance, { LineupComplete: false }),
  top,
  body: [
    name,
    editForm(entry, { fields, submit: ['UPDATE LINE UP ORDER', back], submitLook }),
    button('DELETE LINEUP', [remove(entry), back], { primaryColor: '#e0e0e0', contrastColor: '#f50f06' }),
  ],
}));

const answer = (LineupComplete: boolean) => [update(dance, { LineupComplete }), only('admins', openFinished('adminDanceView')), except('admins', back)];

export const lineupComplete = question(
  'lineupComplete',
  centred('Is the Lineup for this Dance complete?\u00a0\u00a0'),
  sideBySide(plain('No', answer(false)), button('Yes', answer(true))),
);
