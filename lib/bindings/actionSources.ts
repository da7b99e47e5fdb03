import type { ActionItem, FieldValue } from '../definition/action.ts';
import type { Binding, Value } from '../definition/binding.ts';
import { remembered } from './sources.ts';

/** Where a value stands among an action's options, and the value. */
export type ActionSource = readonly [path: readonly string[], value: Value];

const isValue = (option: unknown): option is Value =>
  typeof option !== 'object' || Array.isArray(option) || typeof (option as Binding | null)?.type === 'string';

/** What has to be evaluated when the turn of an action comes. */
export const getActionSources = remembered(({ options = {} }: ActionItem): readonly ActionSource[] => {
  const { conditional, fields = [], ...others } = options;
  return [
    ...named([], others),
    ...fields.map(({ fieldId, source }: FieldValue): ActionSource => [['fields', fieldId], source]),
    ...(conditional ? conditionSources(conditional) : []),
  ];
});

/** Some options are records of values themselves, as the params of a screen are. */
const named = (path: readonly string[], options: { readonly [name: string]: unknown }): readonly ActionSource[] =>
  Object.entries(options).flatMap(([name, option]): readonly ActionSource[] => {
    if (option === undefined || option === null) return [];
    return isValue(option) ? [[[...path, name], option]] : named([...path, name], option as { readonly [name: string]: unknown });
  });

const conditionSources = ({ comparison, comparison2, comparatorOptions = {}, ...binding }: Binding): readonly ActionSource[] => [
  [['conditional'], binding],
  ...named([], { conditionalComparison: comparison, conditionalComparison2: comparison2, comparatorOptions }),
];
