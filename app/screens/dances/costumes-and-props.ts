import { back, open } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon, lightBar } from '../../builders/bars.ts';
import type { Color } from '../../builders/colors.ts';
import { button } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { countedProp } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { advice } from './dance-parts.ts';

const dance = given('Dances');
const edit = (key: ScreenKey, iconColor: Color = '@primary') => ({ icon: 'edit', iconColor, onPress: openAt(1, key, 'FLOAT_UP') }) as const;

const costumes = (iconColor?: Color) =>
  simpleList(dance.Costumes, {
    paged: true,
    each: costume => ({ title: costume.Description, titleRows: 2, picture: costume.Photo, right: edit('editCostume', iconColor) }),
    empty: '\n\nNo costumes added so far\n\n\n',
  });
const props = simpleList(dance.Props, {
  paged: true,
  each: prop => ({ title: countedProp(prop), titleRows: 2, picture: prop.Photo, right: edit('editProp') }),
  empty: '\n\nNo props added so far\n\n\n',
});

/** What belongs to the dance, and the way to add more of it. */
const items = (key: ScreenKey, title: string, add: BarIcon, text: string, list: Piece, next: Piece, look?: typeof lightBar) =>
  screen(key, () => ({ top: appBar(title, arrowBack, add, look), body: [advice(text), list, next] }));

const addCostume: BarIcon = ['add', open('addCostume', 'FLOAT_UP')];
const optional = 'Tap "Continue" when finished. This step is optional.';
const aboutCostumes = `Please add Costumes for this dance (top right). ${optional}`;
const aboutProps = `Please add Props for this Dance (top right). Once prop is added, you may add additional details by selecting the edit icon.\n\n${optional}`;
const toProps = button('Continue', open('danceCreate4'));
const toTechForm = button('Continue', open('danceCreateTechForm'));
const finish = button('Finish', back);

export const costumesAndProps = [
  items('danceCreate3', '3/7: Dance Costumes', addCostume, aboutCostumes, costumes('#ccc'), toProps, lightBar),
  items('danceCreate4', '4/7: Dance Props', ['add', open('addProp', 'SLIDE_UP')], aboutProps, props, toTechForm, lightBar),

  items('danceEditCostumes', 'Edit Dance Costumes', addCostume, 'Please add Costumes for this dance and tap "Finish" when ready.', costumes(), finish),
  items(
    'danceEditProps',
    'Edit Dance Props',
    ['add', open('addProp', 'FLOAT_UP')],
    'Please add Props for this Dance and tap "Finish" when ready.',
    props,
    finish,
  ),
];
