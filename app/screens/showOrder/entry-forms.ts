import { back, open } from '../../builders/actions.ts';
import { appBar, arrowBack, close, lightBar } from '../../builders/bars.ts';
import { editForm, type FormOptions, required } from '../../builders/form.ts';
import { icon } from '../../builders/library.ts';
import { caption, column, label, row } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [event, entry] = [given('Events'), given('ShowOrderEntries')];
/** Written along by whoever changes a part of an entry. */
const unchanged = { Dance: entry.Dance, Studio: user.Studio, Event: event };
export const afterEnd = ['AfterEndTransitionNotes', { placeholder: 'Enter after end transition notes...' }] as const;

const entryForm = (key: ScreenKey, top: Piece, options: FormOptions<'ShowOrderEntries'>, ...above: Pieces[]) =>
  screen(key, () => ({ top, body: [above, editForm(entry, options)] }));

export const entryForms = [
  entryForm(
    'eventShowOrderEdit',
    appBar('Edit Entry', close, undefined, lightBar),
    {
      fields: [['OrderNumber', required], 'CallTime', 'Notes', 'Misc', afterEnd, 'IntermissionAfter', ['IntermissionNotes', { multiline: true }]],
      submit: ['SAVE CHANGES', back],
    },
    column(
      {},
      caption('Dance'),
      row({}, label(entry.DanceName, {}, { flex: 1 }), icon('edit', { label: 'Edit dance name', onPress: open('editShowOrderDanceName') })),
    ),
  ),
  entryForm('editShowOrderDanceName', appBar('Edit Show Order Dance Name', arrowBack), {
    fields: [['DanceName', required]],
    hidden: unchanged,
    submit: ['UPDATE SHOW ORDER', back],
  }),
  // For the evening: it leaves the entry in its place.
  entryForm('limitedShowOrderEdit', appBar('Show Order Edit', arrowBack), {
    fields: ['CallTime', 'Notes', 'Misc', 'PropNotes', 'AfterEndTransitionNotes', 'IntermissionAfter', 'IntermissionNotes'],
    hidden: unchanged,
    submit: ['UPDATE SHOW ORDER', back],
    submitLook: { backgroundColor: '@secondary' },
  }),
  entryForm('showOrderPropNotes', appBar('Show Order Prop Notes', arrowBack), {
    fields: [['PropNotes', required]],
    hidden: { ...unchanged, Studio: entry.Studio },
    submit: ['UPDATE PROP NOTES', back],
  }),
];
