import type { Ref } from 'react';
import { type HostInstance, Text as PlainText, StyleSheet, type TextProps } from 'react-native';
import { wrap } from '../../lib/platform/view/wrap.ts';
import { branding, type type } from '../tokens.ts';
import { typeface } from './typeface.ts';

interface Props extends TextProps {
  readonly kind?: keyof typeof type;
  readonly color?: string;
  readonly center?: boolean;
  readonly ref?: Ref<HostInstance>;
}

export const Text = ({ kind = 'body', color = branding.text, center, style, ...rest }: Props) => (
  <PlainText {...rest} style={[wrap, { color }, center && { textAlign: 'center' }, typeface(kind, StyleSheet.flatten(style))]} />
);

/** The smallest letters that can still be read. */
export const LEAST = 12;
/** In bars, which can't grow with the text. */
export const oneLine = { numberOfLines: 1, maxFontSizeMultiplier: 1.2 };
