import { back, create, open, remove } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { editForm } from '../../builders/form.ts';
import { input } from '../../builders/inputs.ts';
import { button, icon } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { divider, label, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, typed, user } from '../../builders/sources.ts';

const dance = given('Dances');
const note = given('ChoreographyNoteEntries');
const add = create('ChoreographyNoteEntries', { ChoreographyNotes: [typed('note')], Dance: dance, Studio: user.Studio, Author: user });

export const danceChoreographyNotes = screen('danceChoreographyNotes', () => ({
  top: appBar('Choreography Notes\n', arrowBack),
  body: [
    label('Choreography Notes', { fontWeight: '700' }),
    row(
      {},
      icon('radio-button-unchecked', { iconColor: '#bdbdbd', layout: { marginLeft: 8, marginRight: 12 } }),
      input('note', { placeholder: 'add Choreography Notes...', borderColor: colors.edge, borderWidth: 1, borderRadius: 4 }, { flex: 1 }),
      icon('add-circle', { onPress: add }),
    ),
    divider,
    simpleList(dance.ChoreographyNoteEntries, {
      by: entry => entry.Order,
      paged: true,
      each: entry => ({
        title: entry.ChoreographyNotes,
        titleRows: 3,
        left: { icon: 'radio-button-checked', iconColor: colors.quiet },
        right: { icon: 'edit', iconColor: colors.quiet, onPress: open('editChoreography') },
      }),
    }),
  ],
}));

export const editChoreography = screen('editChoreography', () => ({
  top: appBar('Edit Choreography', arrowBack),
  body: [
    editForm(note, { fields: ['ChoreographyNotes', 'Order'], submit: ['UPDATE CHOREOGRAPHY NOTE', back], submitLook: { backgroundColor: '@secondary' } }),
    row({ justifyContent: 'center' }, button('Delete', [remove(note), back], { primaryColor: '@background', contrastColor: '#fb1b09' })),
  ],
}));
