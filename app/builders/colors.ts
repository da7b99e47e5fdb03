import { shade, state } from '../../libraries/tokens.ts';

/** A colour of the theme, or one by its value. */
export type Color =
  | `@${'primary' | 'secondary' | 'background' | 'text'}`
  | '@primaryDark'
  | '@primaryLight'
  | '@secondaryDark'
  | `@contrast:${string}`
  | `#${string}`
  | `rgba(${string})`;

/** What the theme has no name for. */
export const colors = { ...shade, ...state } as { readonly [name in keyof typeof shade | keyof typeof state]: Color };
