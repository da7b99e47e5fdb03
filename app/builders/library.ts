import type { ArgumentsOf } from '../../lib/definition/library.ts';
import type { ManifestProp } from '../../lib/definition/manifest.ts';
import { objectTypes } from '../../lib/definition/screen.ts';
import type { IconName } from '../../libraries/icons.ts';
import type { manifests } from '../../libraries/manifests.ts';
import type { Actions } from './actions.ts';
import type { Color } from './colors.ts';
import type { Layout, Picture, Piece, Rows } from './pieces.ts';
import type { Draft, Phrase, Test, Value } from './sources.ts';

/** How a screen writes each type of value that a component takes. */
interface Written {
  text: Phrase;
  number: number | Value<'number'>;
  boolean: boolean | Value<'boolean'>;
  condition: Test;
  date: Value<'date' | 'dateOnly'>;
  image: Value<'image'> | Picture;
  file: Value<'file'>;
  video: Value<'file'>;
  object: Draft;
  list: Rows;
  action: Actions;
  color: Color;
  icon: IconName;
}
type Libraries = typeof manifests;
type Library = keyof Libraries;
type Arguments<L extends Library, C extends keyof Libraries[L]> = Libraries[L][C] extends { props: readonly ManifestProp[] }
  ? ArgumentsOf<Libraries[L][C], Written>
  : never;

/** Places a component of a library. */
export const place = <L extends Library, C extends keyof Libraries[L]>(
  libraryName: L,
  componentName: C,
  { called, layout, ...given }: Arguments<L, C> & { readonly called?: string; readonly layout?: Layout },
): Piece => ({ type: objectTypes.LIBRARY_COMPONENT, called, attributes: { libraryName, componentName, ...given }, layout });

type Material = Libraries['@vavododor/material-components'];
export type MaterialArguments<C extends keyof Material> = Arguments<'@vavododor/material-components', C> & {
  readonly called?: string;
  readonly layout?: Layout;
};
export const material = <C extends keyof Material>(component: C, given: MaterialArguments<C>) => place('@vavododor/material-components', component, given);

type ButtonLook = Omit<MaterialArguments<'Button'>, 'text' | 'action'>;
export const button = (text: string, action: Actions, look?: ButtonLook) =>
  material('Button', { called: text, text, action, type: 'contained', upperCase: true, shadow: true, borderRadius: 4, primaryColor: '@primary', ...look });
export const outlined = (text: string, action: Actions, look?: ButtonLook) => button(text, action, { type: 'outlined', ...look });
export const plain = (text: string, action: Actions, look?: ButtonLook) => button(text, action, { type: 'text', shadow: false, ...look });
/** For what can't be undone. */
export const danger = (text: string, action: Actions, look?: ButtonLook) => button(text, action, { primaryColor: '#d52626', ...look });

/** What can be tapped is wider than its glyph, and stands at the end of a row: there the glyph keeps to the edge, as one that only decorates. */
export const atEdge: Layout = { marginLeft: 10, marginRight: -10 };
export const icon = (iconName: IconName, look?: Omit<MaterialArguments<'Icon'>, 'iconName'>) =>
  material('Icon', { called: iconName, iconName, iconSize: 24, iconColor: '@primary', layout: look?.onPress && atEdge, ...look });
