import { back, open } from '../../builders/actions.ts';
import { appBar, close, lightBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { info } from '../../builders/notes.ts';
import { centred, label, section, when } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, now, user } from '../../builders/sources.ts';
import { removal } from '../../builders/steps.ts';
import { either } from '../../builders/switches.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [dance, costume, prop] = [given('Dances'), given('Costumes'), given('Props')];
const items = {
  Costume: { record: costume, name: costume.Description, isStudios: costume.StudioCostume },
  Prop: { record: prop, name: prop.Title, isStudios: prop.StudioProps },
};
type Kind = keyof typeof items;

const head = (kind: Kind) => [
  label(['Dance:\u00a0', dance.NameOfDance], { fontSize: 18, fontWeight: '700' }),
  when(user.ShowInfoHints.isTrue, info(`Info text about ${kind.toLowerCase()}`)),
];

const addition = (key: ScreenKey, kind: Kind, form: Piece) =>
  screen(key, () => ({
    top: appBar(`Add ${kind}`, close, undefined, lightBar),
    body: [
      head(kind),
      when(user.PreviewAccess.isTrue, either(`New ${kind}`, user.MetaPerformanceAccess, 'Studio Catalog')),
      form,
      when(user.PreviewAccess.isTrue, centred('Studio Catalog - Work in Progress')),
    ],
  }));

/** What the studio itself owns can't be changed here, only removed. */
const correction = (key: ScreenKey, kind: Kind, form: Piece) => {
  const { record, name, isStudios } = items[kind];
  return screen(key, () => ({
    top: appBar(`Edit ${kind}`, close, undefined, lightBar),
    body: [
      head(kind),
      when(isStudios.isFalse, form),
      when(
        isStudios.isTrue,
        section(
          { backgroundColor: colors.wash, borderRadius: 10 },
          { padding: 16, gap: 4 },
          centred(name, { fontWeight: '600' }),
          centred(`Sorry, you can't change details for Studio ${kind.toLowerCase()}`),
        ),
      ),
      removal(kind, record, back),
    ],
  }));
};

const hidden = { Studio: user.Studio, Dance: dance, CreationStamp: [user.Email, '-', now.as('iso')] };
const costumeFields = [['Description', required], 'Shoes', 'Tights', 'Accessories', 'Hairstyle', 'Photo', 'Misc'] as const;
const propFields = [['Title', { label: 'Prop Title', ...required }], ['Quantity', required], 'Comment', 'Photo'] as const;

export const danceItems = [
  addition('addCostume', 'Costume', createForm('Costumes', { fields: costumeFields, hidden, submit: ['ADD COSTUME', back] })),
  correction('editCostume', 'Costume', editForm(costume, { fields: costumeFields, submit: ['SAVE CHANGES', back] })),
  addition('addProp', 'Prop', createForm('Props', { fields: propFields, hidden: { ...hidden, StudioProps: false }, submit: ['ADD PROP', back] })),
  correction('editProp', 'Prop', editForm(prop, { fields: propFields, submit: ['SAVE CHANGES', open('propDetailsView2')] })),
];
