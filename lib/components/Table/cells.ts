import type { Context } from '../../bindings/context.ts';
import { getBindingValue } from '../../bindings/evaluate.ts';
import { formatValue } from '../../bindings/formats.ts';
import { getImageURL } from '../../bindings/images.ts';
import { warnOnce } from '../../bindings/warnOnce.ts';
import { type Binding, dataTypes, type Format } from '../../definition/binding.ts';

/** A column, as the definition gives it. */
export interface TableField {
  readonly type: string;
  readonly label: string;
  readonly fieldId: string;
  readonly binding: Binding & { readonly format?: CellFormat };
}
interface CellFormat extends Format {
  readonly columnWidth?: 'narrow' | 'standard';
  readonly columnAlignment?: 'left' | 'center' | 'right';
  readonly textLength?: 'singleLine' | 'multiLine' | 'noMax';
}

/** What stands in a cell. */
export interface Cell {
  readonly text?: string;
  /** No limit when absent. */
  readonly lines?: number;
  readonly image?: string;
  readonly checked?: boolean;
}

export function solveCell({ type, binding }: TableField, context: Context): Cell {
  const value = getBindingValue(binding.source, { ...context, objectId: binding.id });
  const kind = kinds[type];
  if (!kind) warnOnce(`Attempted to render table cell of unsupported type: ${type}`);
  return value === undefined || value === null ? {} : (kind ?? kinds.text!)(value, binding.format, context);
}

type Kind = (value: any, format: CellFormat | undefined, context: Context) => Cell;
const formatted: Kind = (value, format, context) => ({ text: String(formatValue(value, format?.type ? format : undefined, context)) });
const lines = { singleLine: 1, multiLine: 2, noMax: undefined };

const kinds: { readonly [type: string]: Kind } = {
  [dataTypes.TEXT]: (value, format) => ({ text: String(value), lines: lines[format?.textLength ?? 'singleLine'] }),
  [dataTypes.NUMBER]: formatted,
  [dataTypes.DATE]: formatted,
  [dataTypes.DATE_ONLY]: formatted,
  [dataTypes.LOCATION]: ({ fullAddress, name }) => ({ text: fullAddress ?? name }),
  [dataTypes.FILE]: ({ filename }) => ({ text: filename }),
  [dataTypes.IMAGE]: (value, _, { services }) => ({ image: getImageURL(value, services) }),
  [dataTypes.BOOLEAN]: value => ({ checked: value === true }),
};
