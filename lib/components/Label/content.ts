import type { Context } from '../../bindings/context.ts';
import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

/** What a label says. A binding of the object itself takes the place of its text. */
export function getText(object: ObjectDefinition, context: Context): string {
  const { dataBinding, attributes = {} } = object;
  const bound = dataBinding?.bindingType === 'setText';
  const value = bound && getObjectBinding(object, context);
  return textOf(value || (bound && !dataBinding.includeDefault) ? value : evaluateBinding(attributes.text, context), attributes.maxLength);
}

/** Nothing of a content without value, and no more than the longest text. */
function textOf(content: unknown, maxLength?: number | null): string {
  if (typeof content === 'string' && maxLength && maxLength > 0 && content.length > maxLength) {
    // Half an emoji would show as a question mark.
    const start = content.slice(0, maxLength).replace(/[\uD800-\uDBFF]$/, '');
    return `${start.trim()}...`;
  }
  return content || content === 0 ? String(content) : '';
}
