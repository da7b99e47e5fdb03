import { openLink } from './actions.ts';
import { type Color, colors } from './colors.ts';
import { icon } from './library.ts';
import { caption, centred, column, headline, label, pressable, round, section, when } from './objects.ts';
import type { Pieces } from './pieces.ts';
import type { Flag, Phrase, Value, Words } from './sources.ts';

/** Tells at the top of a page whom or what it is about. */
export const subject = (image: Value<'image'>, name: Phrase, ...more: Pieces[]) =>
  column({ alignItems: 'center', gap: 8 }, round(image, 96), headline(name), more);

/** The state of a record, in one word. */
export const pill = (text: string, backgroundColor: Color) =>
  section(
    { backgroundColor, borderRadius: 999 },
    { minWidth: 70, paddingHorizontal: 12, paddingVertical: 3 },
    centred(text, { fontSize: 14, fontWeight: '700', color: '#fff' }),
  );
/** Advice in a frame. */
export const info = (text: Phrase) =>
  section(
    { backgroundColor: '@background', borderColor: '@primary', borderWidth: 1, borderRadius: 10 },
    { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
    icon('info-outline', { iconSize: 20 }),
    label(text, { fontSize: 12, color: '@primary' }, { flex: 1 }),
  );

/** A value and what it is. Without a value neither shows. */
export const detail = (name: string, value: Words) => when(value.hasValue, column({}, caption(name), label(value, { selectable: true })));

/** An address that opens at a tap. */
export const link = (name: string, address: Words) =>
  when(address.hasValue, pressable(openLink(address), {}, caption(name), label(address, { color: '@primary', multiline: false })));

/** Whether a record is ready for everybody's eyes. */
export const readiness = (complete: Flag) => [when(complete.isFalse, pill('Draft', colors.draft)), when(complete.isTrue, pill('Active', colors.active))];
