import { back, open, remove } from '../../builders/actions.ts';
import { appBar, arrowBack, tabBar } from '../../builders/bars.ts';
import { question } from '../../builders/cards.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { button, plain } from '../../builders/library.ts';
import { centred, sideBySide } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type One, type Table, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [costume, prop] = [given('Costumes'), given('Props')];
const hidden = { Studio: user.Studio };
const submitLook = { backgroundColor: '@secondary' };

const creation = (key: ScreenKey, title: string, form: Piece) => screen(key, () => ({ top: appBar(title, arrowBack), body: form }));

/** Corrects what lies in the closet, or deletes it after a question. */
const correction = (keys: readonly [form: ScreenKey, question: ScreenKey, list: ScreenKey], what: string, record: One<Table>, form: Piece) => [
  screen(keys[0], () => ({
    top: appBar(`Update ${what}`, arrowBack),
    body: form,
    bottom: tabBar([['Delete', 'delete-forever', open(keys[1], 'MODAL')]], { activeColor: '@text' }),
  })),
  question(
    keys[1],
    centred(`Are you sure you want to delete this ${what.toLowerCase()}?`, { fontWeight: '500' }),
    sideBySide(plain('Cancel', back), button('Yes\n', [remove(record), open(keys[2])])),
  ),
];

const costumeDetails = ['Shoes', 'Tights', 'Accessories', 'Misc', 'Photo', 'NumberOfCostumes'] as const;

export const closetForms = [
  creation(
    'adminCreateCostume',
    'Admin Create Costume',
    createForm('Costumes', { fields: [['Description', required], ...costumeDetails], hidden, submit: ['CREATE COSTUME', back], submitLook }),
  ),
  ...correction(
    ['updateCostume', 'deleteCostume', 'allCostumes'],
    'Costume',
    costume,
    editForm(costume, { fields: ['Description', ...costumeDetails], hidden, submit: ['UPDATE COSTUME', back], submitLook }),
  ),
  creation(
    'adminCreateProp',
    'Admin Create Prop',
    createForm('Props', {
      fields: [['Title', required], ['Quantity', required], ['Comment', required], ['Photo', required], 'StudioProps'],
      hidden,
      submit: ['CREATE PROP', back],
      submitLook,
    }),
  ),
  ...correction(
    ['updateProp', 'deleteProp', 'allAdminProps'],
    'Prop',
    prop,
    editForm(prop, { fields: ['Title', 'Quantity', 'Comment', 'Photo'], hidden, submit: ['UPDATE PROP', back], submitLook }),
  ),
];
