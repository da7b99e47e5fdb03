import { Text, type TextStyle } from 'react-native';
import type { Context } from '../../bindings/context.ts';
import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import type { ObjectType } from '../objects.tsx';
import { textStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';

export const label: ObjectType<{ text: string; style: TextStyle }> = {
  solve(object, context) {
    const { attributes = {} } = object;
    const style = textStyle(attributes, context.services.getApp().branding);
    return {
      text: textOf(getContent(object, context), attributes.maxLength),
      style: { ...style, minHeight: Math.round((style.fontSize ?? 0) * 1.2) },
    };
  },
  Draw: ({ object, text, style }) => {
    const { selectable, multiline, opacity } = object.attributes ?? {};
    return (
      <Tap object={object} style={[object.layout, { opacity }]}>
        <Text selectable={selectable} numberOfLines={multiline === false ? 1 : undefined} style={style}>
          {text}
        </Text>
      </Tap>
    );
  },
};

/** A binding of the object itself takes the place of its text. */
function getContent(object: ObjectDefinition, context: Context): unknown {
  const { dataBinding, attributes } = object;
  const bound = dataBinding?.bindingType === 'setText';
  const value = bound && getObjectBinding(object, context);
  return value || (bound && !dataBinding.includeDefault) ? value : evaluateBinding(attributes?.text, context);
}

/** What is shown of a content: nothing of one without value, and no more than the longest text. */
export function textOf(content: unknown, maxLength?: number | null): string {
  if (typeof content === 'string' && maxLength && maxLength > 0 && content.length > maxLength) return `${content.slice(0, maxLength).trim()}...`;
  return content || content === 0 ? String(content) : '';
}
