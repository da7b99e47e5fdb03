import { type StyleProp, Text, type TextStyle } from 'react-native';
import type { ObjectDefinition } from '../../definition/screen.ts';
import type { ObjectType } from '../objects.tsx';
import { labelStyle } from '../styles.ts';
import { boxed, Tap } from '../Tap/Tap.tsx';
import { getText } from './content.ts';

export const label: ObjectType<{ text: string; style: TextStyle }> = {
  solve: (object, context) => ({
    text: getText(object, context),
    style: labelStyle(object.attributes ?? {}, context.services.getApp().branding),
  }),
  Draw: ({ object, text, style }) => (
    <Tap object={object} style={object.layout}>
      {drawText(object, text, style)}
    </Tap>
  ),
  plain({ object, text, style }) {
    const { layout } = object;
    return isPadded(layout) ? boxed.plain({ style: layout, children: drawText(object, text, style) }) : drawText(object, text, [style, layout]);
  },
};

/** Who hears the page goes from heading to heading, too. */
const headed = { role: 'heading', 'aria-level': 2 } as const;
const drawText = ({ attributes: { selectable, multiline, fontFamily } = {} }: ObjectDefinition, text: string, style: StyleProp<TextStyle>) => (
  <Text {...(fontFamily === '@heading' && headed)} selectable={selectable} numberOfLines={multiline === false ? 1 : undefined} style={style}>
    {text}
  </Text>
);

/** A padding lies around the text's own least height, and needs the box. */
const isPadded = (layout?: object) => Object.keys({ ...layout }).some(name => name.startsWith('padding'));
