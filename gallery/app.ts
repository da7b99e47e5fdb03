import type { AppDefinition } from '../lib/definition/app.ts';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { states } from '../libraries/gallery/states.ts';
import { branding, shade, size, space } from '../libraries/tokens.ts';
import { component, app as define, go, screen } from '../tools/define.ts';
import { type Components, object, type States, words } from './object.ts';
import { boxes } from './states/boxes.ts';
import { forms } from './states/forms.ts';
import { inputs } from './states/inputs.ts';
import { badge, lists } from './states/lists.ts';
import { media } from './states/media.ts';
import { trouble } from './states/trouble.ts';
import { tables } from './tables.ts';

const manifest = { props: ['component', 'state'].map(name => ({ name, type: 'text' as const })) };
const sample = (component: string, state: string) => {
  const attributes = { libraryName: 'gallery', componentName: 'Sample', component, state, width: 375, height: 240 };
  return object('libraryComponent', attributes, { libraryComponentManifest: manifest });
};
const samples = (component: string, states: object): States => Object.fromEntries(Object.keys(states).map(state => [state, sample(component, state)]));

const parts: { readonly [part: string]: { readonly icon: string; readonly components: Components } } = {
  'Built-in': { icon: 'widgets', components: { ...boxes, ...media, ...inputs, ...forms, ...lists } },
  Trouble: { icon: 'cloud-off', components: trouble },
  Libraries: { icon: 'extension', components: Object.fromEntries(Object.entries(states).map(([name, states]) => [name, samples(name, states)])) },
};
const fromEdgeToEdge = ['AppBar', 'TabNavigator', 'SimpleList', 'CardList', 'ImageList', 'HorizontalImageList', 'QrCodeScanner'];

function tabBar(shown: string) {
  const names = Object.keys(parts);
  const tabs = names.map((label, i) => [`tab${i}`, { enabled: true, label, icon: parts[label]!.icon }]);
  // The records that the forms ask for.
  const params = { 'db.late': 1, 'db.lost': 1 };
  const ways = names.map((target, i) => [`tab${i}.action`, [go(target, { params, transition: 'TRANSITION_NONE' })]]);
  const props = { ...Object.fromEntries(tabs), activeTab: `tab${names.indexOf(shown)}` };
  return component(`tabs of ${shown}`, '@vavododor/material-components.TabNavigator', props, Object.fromEntries(ways));
}

const box = (type: string, layout: object, ...children: readonly ObjectDefinition[]) => object(type, {}, { layout, children });
const showState = (name: string, state: string, shown: ObjectDefinition) =>
  box(
    'column',
    { paddingTop: space.l },
    words(state, { fontSize: 12, color: shade.quiet }, { layout: { paddingHorizontal: space.l, paddingBottom: space.s } }),
    box('column', { paddingHorizontal: fromEdgeToEdge.includes(name) ? 0 : space.l }, shown),
  );
const nameOfPage = (part: string, name: string) => `${part}: ${name}`;
const showComponent = (part: string, name: string, states: States) => [
  // It opens the component alone, which is quicker to work on.
  words(
    name,
    { fontFamily: '@heading', fontWeight: '600', fontSize: 22 },
    { link: { target: nameOfPage(part, name) }, layout: { padding: space.l, paddingTop: space.xxl, paddingBottom: 0 } },
  ),
  ...Object.entries(states).map(([state, shown]) => showState(name, state, shown)),
];

function page(id: string, part: string, components: Components): ScreenDefinition {
  const layout = { flexGrow: 1, width: '100%', maxWidth: size.page, alignSelf: 'center', paddingBottom: 80 };
  const children = Object.entries(components).flatMap(([name, states]) => showComponent(part, name, states));
  const paper = object('section', { backgroundColor: '@background' }, { layout, children });
  const fixed = box('wrapper', { flex: 1 }, box('columnSpacer', { flex: 1 }), tabBar(part));
  return { ...screen(id, paper), backgroundColor: shade.wash, layout: { body: [paper], fixed: [fixed] } };
}

const pages = Object.entries(parts).flatMap(([part, { components }]) => [
  page(part, part, components),
  ...Object.entries(components).map(([name, states]) => page(nameOfPage(part, name), part, { [name]: states })),
]);
export const app: AppDefinition = { ...define(tables, ...pages, badge), branding };
