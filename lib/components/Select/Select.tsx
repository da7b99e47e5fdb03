import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getReference } from '../../bindings/evaluate.ts';
import { idOf } from '../../bindings/fields.ts';
import { normalizeColor } from '../../bindings/theme.ts';
import { Wait } from '../../platform/view/Wait.tsx';
import { ScreenContext } from '../contexts.ts';
import { getOwnValue, useDefault, useInput } from '../Input/value.ts';
import { Failed } from '../List/ListEnd.tsx';
import { usePaging } from '../List/paging.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { Choices } from './Choices';
import { getListBinding, getOptions, type Option } from './options.ts';

interface Solved {
  readonly options?: readonly Option[];
  readonly value: unknown;
  /** The id of the record that stands as chosen until the user chooses. */
  readonly defaultValue: unknown;
  readonly placeholderColor?: string;
  readonly box: object;
  readonly text: object;
}

export const select: ObjectType<Solved> = {
  solve(object, context) {
    const { attributes = {}, id } = object;
    const { branding } = context.services.getApp();
    return {
      options: getOptions(object, context),
      value: getOwnValue(id, context),
      defaultValue: idOf(getReference(attributes.defaultValue, context)),
      placeholderColor: normalizeColor(attributes.placeholderColor ?? '#9e9e9e', branding),
      box: boxStyle(attributes, branding),
      text: textStyle(attributes, branding),
    };
  },
  Draw: function Select({ object, options, value, defaultValue, placeholderColor, box, text }) {
    const { placeholder, label, padding = 0, height } = object.attributes ?? {};
    const { change } = useInput(object.id);
    useDefault(object.id, defaultValue);
    const { paging } = use(ScreenContext);
    const failed = usePaging(getListBinding(object)?.id)?.failed && !options;
    const offered = useWithChosen(options ?? [], value);
    const all = placeholder ? [{ value: null, label: placeholder }, ...offered] : offered;
    const found = all.findIndex(option => option.value === (value || null));
    const chosen = found < 0 && placeholder ? 0 : found;
    const isChosen = (all[chosen]?.value ?? null) !== null;
    const room = { paddingLeft: Math.max(0, padding - 4), paddingRight: Math.max(0, padding - 8) };
    return (
      <Tap object={object} style={object.layout}>
        <View style={[styles.box, box, { minHeight: height }, !options && styles.loading]}>
          <Choices
            {...{ options: all, chosen, label: label ?? placeholder, disabled: !options, room }}
            choose={option => change(option.value)}
            style={text}
            placeholderColor={isChosen ? undefined : placeholderColor}
          />
        </View>
        {!options && !failed && <Wait />}
        {failed && <Failed retry={paging.retry} />}
      </Tap>
    );
  },
};

/** A search may narrow the options afterwards. What was chosen counts all the same, so it stays among them. */
function useWithChosen(options: readonly Option[], value: unknown): readonly Option[] {
  const [chosen, setChosen] = useState<Option>();
  const found = options.find(option => option.value === value);
  if (found && found !== chosen) setChosen(found);
  return found || !chosen || chosen.value !== value ? options : [chosen, ...options];
}

const styles = StyleSheet.create({ box: { flexDirection: 'row', backgroundColor: '#fff' }, loading: { opacity: 0.5 } });
