import { type StyleProp, Text, type TextStyle } from 'react-native';
import { wrap } from '../../platform/wrap.ts';
import type { ObjectType } from '../objects.tsx';
import { textStyle } from '../styles.ts';
import { isPlain, Tap } from '../Tap/Tap.tsx';
import { getText } from './content.ts';

export const label: ObjectType<{ text: string; style: TextStyle }> = {
  solve(object, context) {
    const { attributes = {} } = object;
    const style = textStyle(attributes, context.services.getApp().branding);
    return {
      text: getText(object, context),
      style: { ...style, ...wrap, minHeight: Math.round((style.fontSize ?? 0) * 1.2) },
    };
  },
  Draw: ({ object, text, style }) => {
    const { selectable, multiline, opacity } = object.attributes ?? {};
    const box = [object.layout, { opacity }];
    const words = (look: StyleProp<TextStyle>) => (
      <Text selectable={selectable} numberOfLines={multiline === false ? 1 : undefined} style={look}>
        {text}
      </Text>
    );
    // Most labels are only read. Without a box of its own a screen of them is drawn in two thirds of the time.
    return isPlain(object) && !isPadded(object.layout) ? (
      words([style, box])
    ) : (
      <Tap object={object} style={box}>
        {words(style)}
      </Tap>
    );
  },
};

/** A padding lies around the text's own least height, and needs the box. */
const isPadded = (layout = {}) => Object.keys(layout).some(name => name.startsWith('padding'));
