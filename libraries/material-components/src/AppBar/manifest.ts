import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';
import { toggle } from '../IconToggle/manifest.ts';

const icon = [
  { name: 'icon', type: 'icon' },
  { name: 'enabled', type: 'boolean' },
  { name: 'action', type: 'action' },
  { name: 'iconType', type: 'text', choices: ['icon', 'toggle'] },
  ...toggle,
] as const;

export default {
  displayName: 'App Bar',
  props: [
    { name: 'backgroundColor', type: 'color' },
    { name: 'color', type: 'color' },
    { name: 'bottomBorder', type: 'boolean' },
    { name: 'borderColor', type: 'color' },
    { name: 'borderWidth', type: 'number' },
    { name: 'shadow', type: 'boolean' },
    { name: 'barType', type: 'text', choices: ['solid', 'translucent', 'backgroundImage'] },
    { name: 'backgroundImage', type: 'image' },
    { name: 'translucentColor', type: 'color' },
    { name: 'hasDynamicIslandOrNotch', type: 'boolean' },
    { name: 'v2', type: 'boolean' },
  ],
  childComponents: [
    {
      name: 'title',
      props: [
        { name: 'text', type: 'text', styles: { fontFamily: '@heading', fontSize: 20, fontWeight: '500' } },
        // For the app's own words. A name keeps the size of its letters and is cut.
        { name: 'shrinks', type: 'boolean' },
        { name: 'align', type: 'text', choices: ['center', 'left'] },
        { name: 'titleType', type: 'text', choices: ['text', 'logo'] },
        { name: 'logoImage', type: 'image' },
        { name: 'logoSize', type: 'number' },
      ],
    },
    { name: 'leftIcon', props: icon },
    { name: 'rightIcon1', props: icon },
    { name: 'rightIcon2', props: icon },
  ],
} as const satisfies LibraryComponentManifest;
