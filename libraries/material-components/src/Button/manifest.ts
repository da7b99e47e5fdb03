import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const props = [
  { name: 'text', type: 'text', styles: { fontFamily: '@body', fontSize: 14, fontWeight: '700' } },
  { name: 'upperCase', type: 'boolean' },
  { name: 'type', type: 'text', choices: ['contained', 'outlined', 'text'] },
  { name: 'primaryColor', type: 'color' },
  { name: 'contrastColor', type: 'color' },
  { name: 'icon', type: 'icon' },
  { name: 'action', type: 'action' },
  { name: 'shadow', type: 'boolean' },
  { name: 'borderRadius', type: 'number' },
  { name: 'sizing', type: 'text', choices: ['small', 'medium'] },
  {
    name: 'border',
    type: 'object',
    members: [
      { name: 'borderColor', type: 'color' },
      { name: 'borderStyle', type: 'text', choices: ['solid', 'dashed', 'dotted'] },
      { name: 'borderWidth', type: 'number' },
    ],
  },
  { name: 'buttonOpacity', type: 'number' },
  {
    name: 'advancedShadow',
    type: 'object',
    members: [
      { name: 'enabled', type: 'boolean' },
      { name: 'x', type: 'number' },
      { name: 'y', type: 'number' },
      { name: 'size', type: 'number' },
      { name: 'color', type: 'color' },
    ],
  },
  { name: 'hover', type: 'boolean' },
] as const;
const state = [{ name: 'enabled', type: 'boolean' }, ...props] as const;

export default {
  displayName: 'Button',
  props,
  childComponents: [
    { name: 'additionalState1', props: state },
    { name: 'additionalState2', props: state },
  ],
} as const satisfies LibraryComponentManifest;
