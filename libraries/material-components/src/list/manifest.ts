import type { ManifestChild } from '../../../../lib/definition/manifest.ts';

/** The looks of a box. */
export const box = [
  { name: 'backgroundColor', type: 'color' },
  { name: 'border', type: 'boolean' },
  { name: 'borderColor', type: 'color' },
  { name: 'borderSize', type: 'number' },
  { name: 'rounding', type: 'number' },
] as const satisfies ManifestChild['props'];

/** What every list has around its records. */
export const listHeader = {
  name: 'listHeader',
  props: [
    { name: 'enabled', type: 'boolean' },
    { name: 'header', type: 'text', styles: { fontFamily: '@heading', fontSize: 16, fontWeight: '600' } },
  ],
} as const satisfies ManifestChild;

export const searchBar = {
  name: 'searchBar',
  props: [
    { name: 'enabled', type: 'boolean' },
    { name: 'placeholderText', type: 'text' },
    { name: 'placeholderTextColor', type: 'color' },
    { name: 'notFoundText', type: 'text' },
    { name: 'icon', type: 'icon' },
    { name: 'hasIcon', type: 'boolean' },
    { name: 'iconColor', type: 'color' },
    { name: 'customStyles', type: 'text', choices: ['simple', 'standard'] },
    { name: 'backgroundColor', type: 'color' },
    { name: 'inputTextColor', type: 'color' },
    { name: 'hasBorder', type: 'boolean' },
    { name: 'borderSize', type: 'number' },
    { name: 'borderColor', type: 'color' },
    { name: 'rounding', type: 'number' },
  ],
} as const satisfies ManifestChild;

export const listEmptyState = {
  name: 'listEmptyState',
  props: [
    // Small words, where a page has more than this list.
    { name: 'quiet', type: 'boolean' },
    { name: 'title', type: 'text', styles: { fontFamily: '@heading', fontSize: 20, fontWeight: '500' } },
    { name: 'subtitle', type: 'text' },
    { name: 'textTitleDisplay', type: 'text', choices: ['titleOnly', 'titleAndSubtitle', 'noText'] },
    { name: 'emptyStateImageStatus', type: 'text', choices: ['noImage', 'image'] },
    { name: 'imageSource', type: 'image' },
    { name: 'buttonType', type: 'text', choices: ['noButton', 'contained', 'outlined', 'text'] },
    { name: 'buttonText', type: 'text' },
    { name: 'buttonIcon', type: 'icon' },
    { name: 'buttonAction', type: 'action' },
    { name: 'buttonPrimaryColor', type: 'color' },
    { name: 'buttonContrastColor', type: 'color' },
    { name: 'buttonShadow', type: 'boolean' },
    { name: 'buttonUpperCase', type: 'boolean' },
    { name: 'buttonBorderRadius', type: 'number' },
  ],
} as const satisfies ManifestChild;
