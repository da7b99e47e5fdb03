import { shade } from '../../libraries/tokens.ts';
import { bind, create } from '../../tools/define.ts';
import { type Components, object, words } from '../object.ts';

const long = 'The lantern needs a new battery, and somebody has to carry it over to stage left before the second act begins.';
const pressed = { actions: { press: { eventType: 'tap', actions: [create('late', {})] } } };
const card = { backgroundColor: '#fff', borderRadius: 10, shadow: { enabled: true, y: 2, size: 10, color: 'rgba(43, 26, 38, 0.2)' } };
const tile = (color: string, layout: object) => object('section', { backgroundColor: color, borderRadius: 4 }, { layout: { height: 48, ...layout } });

export const boxes: Components = {
  Label: {
    Plain: words('Enters from the left.'),
    'A heading in the middle': words('The Snow Queen', { fontFamily: '@heading', fontWeight: '600', fontSize: 22, textAlignment: 'center' }),
    'On one line': words(long, { multiline: false }),
    'Not longer than 40 letters': words(long, { maxLength: 40 }),
    'With a value in it': words([
      'There are ',
      bind({ type: 'count', dataType: 'number', source: { type: 'data', dataType: 'list', datasourceId: 'db', tableId: 'dances' } }),
      ' dances.',
    ]),
    'Pressed, it stays busy for a while': words(
      'Call everybody to the stage',
      { color: '@secondary', fontWeight: '700' },
      { ...pressed, layout: { paddingVertical: 12 } },
    ),
  },
  Section: {
    'A card': object('section', card, {
      layout: { padding: 16 },
      children: [words('Silver crown', { fontWeight: '600' }), words('Second act. Stage left, on the small table.')],
    }),
    'With a border, to be pressed': object(
      'section',
      { borderColor: shade.edge, borderWidth: 1, borderRadius: 10, borderStyle: 'dashed' },
      { ...pressed, layout: { padding: 16 }, children: [words('Add a prop')] },
    ),
    'Over a picture': object(
      'section',
      { purpose: 'container', backgroundStyle: 'image', imageType: 'uploaded', filename1x: 'event', borderRadius: 10 },
      {
        layout: { height: 160, padding: 16 },
        children: [words('Spring Gala', { color: '#fff', fontWeight: '700', fontSize: 20 })],
      },
    ),
  },
  'Row and column': {
    'Side by side, with a gap that grows': object(
      'row',
      {},
      {
        layout: { alignItems: 'center' },
        children: [tile('@primary', { width: 80 }), object('rowSpacer', {}, { layout: { flex: 1, minWidth: 8 } }), tile('@secondary', { width: 80 })],
      },
    ),
    'One below the other': object('column', {}, { layout: { gap: 8 }, children: [tile('@primary', {}), tile('@secondary', { marginRight: 80 })] }),
  },
  'Line, ellipse and shape': {
    'A line': object('line', { borderColor: shade.edge, borderWidth: 1 }),
    'An ellipse': object('ellipse', { backgroundColor: '@primaryLight', width: 96, height: 64 }),
    'A shape': object('shape', { backgroundColor: shade.lamp, borderColor: shade.edge, borderWidth: 1, borderRadius: 4, width: 96, height: 64 }),
  },
};
