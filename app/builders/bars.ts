import type { IconName } from '../../libraries/icons.ts';
import { size } from '../../libraries/tokens.ts';
import { type Actions, back } from './actions.ts';
import { colors } from './colors.ts';
import { type MaterialArguments, material } from './library.ts';
import { row, section } from './objects.ts';
import type { Layout, Pieces } from './pieces.ts';
import type { Phrase } from './sources.ts';

/** An icon in a bar, and what it does. */
export type BarIcon = readonly [icon: IconName, ...actions: Actions[]];
const barIcon = (given?: BarIcon) => given && ({ enabled: true, icon: given[0], iconType: 'icon', action: given.slice(1) as Actions } as const);

export const arrowBack: BarIcon = ['arrow-back', back];
export const close: BarIcon = ['close', back];

type Look = Omit<MaterialArguments<'AppBar'>, 'title' | 'leftIcon' | 'rightIcon1' | 'rightIcon2'>;
/** For screens that one closes. */
export const lightBar = { backgroundColor: '@background', color: '@primaryDark', shadow: false } as const satisfies Look;
/** Stays at the top of a screen. */
export const appBar = (text: Phrase, left?: BarIcon, right?: BarIcon, look?: Look) =>
  material('AppBar', {
    title: { text, shrinks: typeof text === 'string', align: 'center', titleType: 'text' },
    leftIcon: barIcon(left),
    rightIcon2: barIcon(right),
    barType: 'solid',
    backgroundColor: '@primary',
    color: '#fff',
    ...look,
  });

type Tab = readonly [label: string, icon: IconName, ...actions: Actions[]];
/** Stays at the bottom of a screen. The first tab is drawn as the one that is open. */
export const tabBar = (tabs: readonly [Tab, ...Tab[]], look?: Omit<MaterialArguments<'TabNavigator'>, `tab${number}`>) =>
  material('TabNavigator', {
    ...Object.fromEntries(tabs.map(([label, icon, ...action], i) => [`tab${i}`, { enabled: true, label, icon, action }])),
    activeTab: 'tab0',
    activeColor: '@primary',
    inactiveColor: '@text',
    backgroundColor: '#fff',
    ...look,
  });

/** Stays at the bottom of a screen, whatever comes in above it. */
export const foot = (layout: Layout, ...pieces: Pieces[]) =>
  section(
    { backgroundColor: '#fff', shadow: { y: -1, size: 0, color: colors.line } },
    {},
    row({ width: '100%', maxWidth: size.page, alignSelf: 'center', paddingVertical: 8, ...layout }, ...pieces),
  );
