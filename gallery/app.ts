import { component, app as define, go, screen } from '../journeys/define.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { states } from '../libraries/gallery/states.ts';
import { branding, shade, size, space } from '../libraries/tokens.ts';
import { type Components, object, words } from './object.ts';
import { boxes } from './states/boxes.ts';
import { inputs } from './states/inputs.ts';
import { media } from './states/media.ts';
import { records } from './states/records.ts';
import { unanswered } from './states/unanswered.ts';
import { tables } from './tables.ts';

const manifest = { props: ['component', 'state'].map(name => ({ name, type: 'text' as const })) };
const sample = (name: string, state: string) =>
  object(
    'libraryComponent',
    { libraryName: 'gallery', componentName: 'Sample', component: name, state, width: 375, height: 240 },
    { libraryComponentManifest: manifest },
  );
const libraries: Components = Object.fromEntries(
  Object.entries(states).map(([name, states]) => [name, Object.fromEntries(Object.keys(states).map(state => [state, sample(name, state)]))]),
);

const tabs = [
  ['Built-in', 'widgets', { ...boxes, ...media, ...inputs, ...records }],
  ['No answer', 'cloud-off', unanswered],
  ['Libraries', 'extension', libraries],
] as const;
const fromEdgeToEdge = ['AppBar', 'TabNavigator', 'SimpleList', 'CardList', 'ImageList', 'HorizontalImageList', 'QrCodeScanner'];

const material = '@vavododor/material-components';
function tabBar(shown: string) {
  const tab = ([label, icon]: (typeof tabs)[number], i: number) => [`tab${i}`, { enabled: true, label, icon }];
  const calls = Object.fromEntries(tabs.map(([label], i) => [`tab${i}.action`, [{ ...go(label), options: { target: label, transition: 'TRANSITION_NONE' } }]]));
  return component(
    `tabs of ${shown}`,
    `${material}.TabNavigator`,
    { ...Object.fromEntries(tabs.map(tab)), activeTab: `tab${tabs.findIndex(([label]) => label === shown)}` },
    calls,
  );
}

function page(id: string, tab: string, components: Components): ScreenDefinition {
  const content = Object.entries(components).flatMap(([name, states]) => [
    // Alone on a screen of its own, a component is quicker to work on.
    words(
      name,
      { fontFamily: '@heading', fontWeight: '600', fontSize: 22 },
      { link: { target: name }, layout: { padding: space.l, paddingTop: space.xxl, paddingBottom: 0 } },
    ),
    ...Object.entries(states).map(
      ([state, shown]): ObjectDefinition =>
        object(
          'column',
          {},
          {
            layout: { paddingTop: space.l },
            children: [
              words(state, { fontSize: 12, color: shade.quiet }, { layout: { paddingHorizontal: space.l, paddingBottom: space.s } }),
              object('column', {}, { layout: fromEdgeToEdge.includes(name) ? {} : { paddingHorizontal: space.l }, children: [shown] }),
            ],
          },
        ),
    ),
  ]);
  const paper = object(
    'section',
    { backgroundColor: '@background' },
    { layout: { flexGrow: 1, width: '100%', maxWidth: size.page, alignSelf: 'center', paddingBottom: 80 }, children: content },
  );
  const fixed = object('wrapper', {}, { layout: { flex: 1 }, children: [object('columnSpacer', {}, { layout: { flex: 1 } }), tabBar(tab)] });
  return { ...screen(id, paper), backgroundColor: shade.wash, layout: { body: [paper], fixed: [fixed] } };
}

const badge: ScreenDefinition = {
  id: 'badge',
  name: 'Badge',
  layout: { fixed: [], body: [words('Backstage pass', { color: '@secondary', fontWeight: '700' })] },
};

export const app: AppDefinition = {
  ...define(
    tables,
    ...tabs.map(([label, , components]) => page(label, label, components)),
    ...tabs.flatMap(([label, , components]) => Object.entries<Components[string]>(components).map(([name, states]) => page(name, label, { [name]: states }))),
    badge,
  ),
  branding,
};
