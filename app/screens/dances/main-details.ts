import { back, open } from '../../builders/actions.ts';
import { appBar, arrowBack, close, lightBar } from '../../builders/bars.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { info } from '../../builders/notes.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const dance = given('Dances');
const fields = [['NameOfDance', required], ['Choreographer', required], 'Photo'] as const;

export const danceCreate1 = screen('danceCreate1', () => ({
  top: appBar('1/7: Main Details', close, undefined, lightBar),
  body: createForm('Dances', { fields, hidden: { Studio: user.Studio }, submit: ['CREATE DANCE', open('danceCreate2')] }),
}));

export const danceEditMainDetails = screen('danceEditMainDetails', () => ({
  top: appBar('Edit Dance Details', arrowBack),
  body: [
    info('Please check "Dance Setup Completed" to make this dance available for usage.'),
    editForm(dance, { fields: [...fields, 'DanceSetupCompleted'], submit: ['SAVE CHANGES', back] }),
  ],
}));
