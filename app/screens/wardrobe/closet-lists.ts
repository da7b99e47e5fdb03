import { open } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon } from '../../builders/bars.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { ownStudio, type RecordOf } from '../../builders/sources.ts';
import { studioDances } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

/** All that the studio has of a kind, found by its name. */
const closet = (key: ScreenKey, title: string, left: BarIcon, rows: Piece) =>
  screen(key, () => ({ top: appBar(title, left, undefined, { bottomBorder: true }), body: [searchBox(), rows] }));

const own = { paged: true, where: (record: { readonly Studio: RecordOf<'Studios'> }) => [ownStudio(record)] } as const;
const costumes = {
  ...own,
  search: (costume: RecordOf<'Costumes'>) => [costume.Description],
  by: (costume: RecordOf<'Costumes'>) => costume.Description,
  empty: 'No Costumes listed at this time.',
};
const props = { ...own, search: (prop: RecordOf<'Props'>) => [prop.Title], empty: 'No Props listed at this time.' };
const dances = { ...studioDances, empty: 'No Music attached at this time. \u00a0\n\n' };

const costumeLine = ({ Description, Photo }: RecordOf<'Costumes'>) => ({ title: Description, picture: Photo, tap: open('danceInfoCostumeView') });
const propLine = ({ Title, Quantity, Photo }: RecordOf<'Props'>) => ({ title: [Title, '\u00a0', Quantity.grouped], picture: Photo });
const danceLine = ({ NameOfDance, Photo }: RecordOf<'Dances'>) => ({ title: NameOfDance, titleRows: 3, picture: Photo });

export const closetLists = [
  closet(
    'allCostumes',
    'All Costumes',
    ['arrow-back', open('adminHome')],
    simpleList('Costumes', {
      ...costumes,
      each: costume => ({
        ...costumeLine(costume),
        text: [costume.Dance.NameOfDance, '\u00a0', costume.Dance.Students.count.grouped],
        right: { icon: 'edit', onPress: open('updateCostume') },
      }),
    }),
  ),
  closet(
    'staffCostumes',
    'All Costumes',
    arrowBack,
    simpleList('Costumes', { ...costumes, each: costume => ({ ...costumeLine(costume), text: costume.Dance.NameOfDance }) }),
  ),
  closet(
    'allAdminProps',
    'Prop Closet\u00a0',
    ['arrow-back', open('adminHome', 'SLIDE_RIGHT')],
    simpleList('Props', {
      ...props,
      by: prop => prop.Title,
      each: prop => ({
        ...propLine(prop),
        text: [prop.Dance.NameOfDance, '\u00a0'],
        textRows: 3,
        right: { icon: 'edit', onPress: open('updateProp') },
      }),
    }),
  ),
  closet(
    'staffPropCloset',
    'Prop Closet\n',
    arrowBack,
    simpleList('Props', { ...props, by: prop => prop.CreationStamp, each: prop => ({ ...propLine(prop), titleRows: 2, text: prop.Dance.NameOfDance }) }),
  ),
  closet(
    'adminSongList',
    'Music',
    arrowBack,
    simpleList('Dances', {
      ...dances,
      each: dance => ({ ...danceLine(dance), text: '\n', right: { icon: 'music-note', onPress: open('danceInfoMusicPlayFirst') } }),
    }),
  ),
  closet(
    'staffMusicList',
    'Music',
    arrowBack,
    simpleList('Dances', {
      ...dances,
      each: dance => ({ ...danceLine(dance), tap: open('staffIndividualMusic'), right: { icon: 'music-note', onPress: open('staffIndividualMusic') } }),
    }),
  ),
];
