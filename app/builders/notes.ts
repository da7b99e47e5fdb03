import type { IconName } from '../../libraries/icons.ts';
import { openLink } from './actions.ts';
import { type Color, colors } from './colors.ts';
import { icon } from './library.ts';
import { caption, centred, column, headline, label, pressable, round, section, when } from './objects.ts';
import type { Picture, Pieces } from './pieces.ts';
import { type Flag, type Phrase, saysSomething, type Value, type Words } from './sources.ts';

/** Tells at the top of a page whom or what it is about. */
export const subject = (image: Value<'image'> | Picture, name: Phrase, ...more: Pieces[]) =>
  column({ alignItems: 'center', gap: 8 }, round(image, 96), headline(name), more);

/** The state of a record, in one word. */
export const pill = (text: string, backgroundColor: Color) =>
  section(
    { backgroundColor, borderRadius: 999 },
    { minWidth: 70, paddingHorizontal: 12, paddingVertical: 3 },
    centred(text, { fontSize: 14, fontWeight: '700', color: '#fff' }),
  );
const framed = (iconName: IconName, color: Color) => (text: Phrase) =>
  section(
    { backgroundColor: '@background', borderColor: color, borderWidth: 1, borderRadius: 10 },
    { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
    icon(iconName, { iconSize: 20, iconColor: color }),
    label(text, { fontSize: 12, color }, { flex: 1 }),
  );
/** Advice in a frame. */
export const info = framed('info-outline', '@primary');
/** What may go wrong, or be lost. */
export const warning = framed('warning', colors.danger);

/** What it is above a value. It stays when the value is empty. */
export const captioned = (name: string, value: Phrase) => column({}, caption(name), label(value, { selectable: true }));
/** The same, but without a value neither shows. */
export const detail = (name: string, value: Exclude<Phrase, string>) => when(saysSomething(value), captioned(name, value));

/** An address that opens at a tap, or something by its name that lies there. */
export const link = (name: string, address: Words, text = address) =>
  when(
    address.hasValue,
    pressable(openLink(address), { minHeight: 44, justifyContent: 'center' }, caption(name), label(text, { color: '@primary', multiline: false })),
  );

/** Whether a record is ready for everybody's eyes. */
export const readiness = (complete: Flag) => [when(complete.isFalse, pill('Draft', colors.draft)), when(complete.isTrue, pill('Active', colors.active))];
