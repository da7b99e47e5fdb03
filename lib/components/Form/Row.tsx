import { memo, use, useEffect, useMemo, useRef } from 'react';
import { type HostInstance, Platform, StyleSheet, Text, View } from 'react-native';
import { getFinalValue } from '../../data/formInputs.ts';
import type { FormFieldDefinition } from '../../definition/form.ts';
import { RESPONSIVE } from '../../definition/screen.ts';
import { Press } from '../../platform/view/Press.tsx';
import { ScreenContext } from '../contexts.ts';
import { useInput } from '../Input/value.ts';
import { Objects } from '../objects.tsx';
import { ScrollerContext } from '../scroller.ts';
import { textStyle } from '../styles.ts';
import { useServices, useStore } from '../useStore.ts';
import { checkboxOf, type FormObject, fieldKey, inputOf, labelOf } from './fields.ts';
import type { FormError } from './validate.ts';

interface RowProps {
  readonly form: FormObject;
  readonly field: FormFieldDefinition;
  readonly error?: FormError;
  /** No row before it has an error. */
  readonly isFirst: boolean;
}

/** One field of a form: its label, what takes its value, and what is wrong with that. */
export const Row = memo(function Row({ form, field, error, isFirst }: RowProps) {
  const row = useRef<HostInstance>(null);
  const scroller = use(ScrollerContext);
  // The submit button may stand far below the row with the error.
  useEffect(() => {
    if (error && isFirst) scroller?.show(row.current!);
  }, [error, isFirst]);
  const Content = field.type === 'boolean' ? Checkbox : Input;
  return (
    <View ref={row} style={styles.row}>
      <Content form={form} field={field} failed={error !== undefined} />
      <Message form={form} text={error?.message} />
    </View>
  );
});

interface Props {
  readonly form: FormObject;
  readonly field: FormFieldDefinition;
  readonly failed: boolean;
}

function Input({ form, field, failed }: Props) {
  const { layoutVersion } = use(ScreenContext).component;
  const gap = layoutVersion === RESPONSIVE && Platform.OS !== 'web' ? 20 : 10;
  return <Objects objects={useMemo(() => [labelOf(form, field), inputOf(form, field, failed, gap)], [form, field, failed, gap])} />;
}

/** The words beside the box turn it as well. */
function Checkbox({ form, field }: Props) {
  const { getState } = useStore();
  const { at, change } = useInput(fieldKey(form, field.fieldId));
  return (
    <Press accessible={false} tabIndex={-1} changes onPress={() => change(!getFinalValue(getState(), ...at))} style={styles.beside}>
      <Objects objects={useMemo(() => [checkboxOf(form, field), labelOf(form, field)], [form, field])} />
    </Press>
  );
}

export function Message({ form, text }: { form: FormObject; text?: string }) {
  const { branding } = useServices().getApp();
  const { inputs, fontFamily = '@body' } = form.attributes.fieldStyles ?? {};
  if (!text) return null;
  const look = textStyle({ color: inputs?.errorColor ?? 'red', fontFamily, fontWeight: 700 }, branding);
  return (
    <Text role="alert" style={[styles.message, look]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: 15 },
  beside: { flexDirection: 'row', alignItems: 'center' },
  message: { marginTop: 6 },
});
