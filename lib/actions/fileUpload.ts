import { getData, type PickedFile, uploadContent } from '../data/files.ts';
import type { ActionItem } from '../definition/action.ts';
import { type BindingSource, sourceTypes, type Value } from '../definition/binding.ts';
import type { ActionRun } from './run.ts';

const argumentsIn = (source: Value): readonly number[] =>
  [source].flat().flatMap(part => {
    const { type, argumentIndex } = ((part as { source?: BindingSource } | null)?.source ?? Object(part)) as BindingSource;
    return type === sourceTypes.ACTION_ARGUMENT ? argumentIndex! : [];
  });

/** What a library component has handed over and the fields take. */
export const argumentsOf = ({ fields = [] }: NonNullable<ActionItem['options']>) => [...new Set(fields.flatMap(({ source }) => argumentsIn(source!)))];

/** Stores the files that a library component has handed to the action. What the action writes then names the stored ones. */
export async function uploadArguments({ options }: ActionItem, { storedArguments, getActionArguments, services }: ActionRun): Promise<boolean> {
  let stored = false;
  for (const index of argumentsOf(options ?? {})) {
    const file = getActionArguments?.(index) as PickedFile | undefined;
    if (storedArguments.has(index) || !(file?.data || file?.uri)) continue;
    const content = await getData(file, services.device);
    const { data } = await uploadContent(services.getBaseURL(), content);
    storedArguments.set(index, { url: data.url, size: data.size, filename: content.filename });
    stored = true;
  }
  return stored;
}
