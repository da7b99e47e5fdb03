import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const tab = [
  { name: 'label', type: 'text', styles: { fontFamily: '@body', fontSize: 11 } },
  { name: 'icon', type: 'icon' },
  { name: 'enabled', type: 'boolean' },
  { name: 'action', type: 'action' },
] as const;

export default {
  displayName: 'Tab Navigator',
  props: [
    { name: 'activeTab', type: 'text', choices: ['tab0', 'tab1', 'tab2', 'tab3', 'tab4'] },
    { name: 'activeColor', type: 'color' },
    { name: 'inactiveColor', type: 'color' },
    { name: 'backgroundColor', type: 'color' },
  ],
  childComponents: [
    { name: 'tab0', props: tab },
    { name: 'tab1', props: tab },
    { name: 'tab2', props: tab },
    { name: 'tab3', props: tab },
    { name: 'tab4', props: tab },
  ],
} as const satisfies LibraryComponentManifest;
