import { colors } from '../../../builders/colors.ts';
import { input } from '../../../builders/inputs.ts';
import { nameOf, type Person } from '../../../builders/names.ts';
import { caption, column } from '../../../builders/objects.ts';
import { type Phrase, typed, type Words } from '../../../builders/sources.ts';

/** Where one describes what somebody does at a show. */
export const roleInput = (defaultValue?: Words) =>
  column(
    { gap: 4 },
    caption('Role'),
    input('role', {
      placeholder: 'Describe a role for this volunteer',
      defaultValue,
      multiline: true,
      height: 80,
      borderColor: colors.edge,
      borderWidth: 1,
      borderRadius: 4,
    }),
  );

/** What stands there, as it is written: alone, and after who does it and where. */
export const shift = (person: Person, nameOfEvent: Words): { readonly Role: Phrase; readonly DisplayName: Phrase } => ({
  Role: typed('role'),
  DisplayName: [...nameOf(person), '\u00a0at\u00a0', nameOfEvent, '\u00a0-\u00a0', typed('role')],
});
