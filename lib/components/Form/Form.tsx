import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { executeTap } from '../../actions/tap.ts';
import { getObjectBinding } from '../../bindings/evaluate.ts';
import { getRawValue, isPending, setDefaultValues, setValues } from '../../data/formInputs.ts';
import type { DataRecord, Id } from '../../data/state.ts';
import type { FormButton } from '../../definition/form.ts';
import { useActionContext } from '../contexts.ts';
import { writeTyped } from '../Input/typing.ts';
import { getOwnValue, useInput } from '../Input/value.ts';
import { dismissKeyboard } from '../keyboard.ts';
import type { ObjectType } from '../objects.tsx';
import { useStore } from '../useStore.ts';
import { Button, secondaryLook, submitLook } from './Button.tsx';
import { FormContext } from './context.ts';
import { type FormObject, fieldInputId, fieldKey, triggerOf, valuesOf } from './fields.ts';
import { Message, Row } from './Row.tsx';
import { submit } from './submit.ts';
import type { FormError } from './validate.ts';
import { Waiting } from './Waiting.tsx';

interface Solved {
  /** The record that the form changes, once it is there. */
  readonly record?: DataRecord;
  /** The record for which the fields were typed. */
  readonly typedFor?: Id;
  readonly uploading: boolean;
}

export const form: ObjectType<Solved> = {
  solve(object, context) {
    const { reference, fields } = (object as FormObject).attributes;
    const record = typeof reference === 'string' ? undefined : (getObjectBinding(object, context) as DataRecord | undefined);
    return {
      record: record && Object.keys(record).length > 1 ? record : undefined,
      typedFor: getOwnValue(object.id, context) as Id | undefined,
      uploading: fields.some(field =>
        isPending(context.read(state => getRawValue(state, context.route.key, fieldInputId(object as FormObject, field, context)))),
      ),
    };
  },
  Draw: function Form({ object, record, typedFor, uploading }) {
    const form = object as FormObject;
    const context = useActionContext();
    const { dispatch } = useStore();
    const { at } = useInput(form.id);
    const values = useMemo(() => record && valuesOf(form, record, context), [form, record, context]);
    // Before anything is painted: what the user leaves alone follows the record.
    useLayoutEffect(() => {
      if (values) dispatch(setDefaultValues(at[0], values));
    }, [dispatch, values, at]);
    // The form has got another record: what was typed for the earlier one goes. Its fields are gone by now, and have written the last of that.
    useEffect(() => {
      if (record && record.id !== typedFor) dispatch(setValues(at[0], { ...emptied(values!), [at[1]]: record.id }));
    }, [dispatch, record, typedFor, values, at]);

    const isFilled = typeof form.attributes.reference === 'string' || (record && record.id === typedFor);
    return isFilled ? <Fields {...{ form, record, uploading }} /> : <Waiting form={form} />;
  },
};

const emptied = (values: object) => Object.fromEntries(Object.keys(values).map(inputId => [inputId, undefined]));

function Fields({ form, record, uploading }: Omit<Solved, 'typedFor'> & { form: FormObject }) {
  const { fields, submitButton, secondaryButton } = form.attributes;
  const context = useActionContext();
  const [errors, setErrors] = useState<readonly FormError[]>([]);
  const [running, setRunning] = useState<FormButton>();
  const busy = useRef(false);

  /** One thing at a time. `work` tells whether the form has done what its button says. */
  const run = async (button: FormButton, work: () => Promise<boolean>) => {
    if (busy.current || uploading) return;
    busy.current = true;
    setRunning(button);
    try {
      writeTyped();
      if (await work()) dismissKeyboard([triggerOf(form, button)], context);
    } finally {
      busy.current = false;
      setRunning(undefined);
    }
  };
  const save = async () => {
    setErrors([]);
    const found = await submit(form, record, context);
    setErrors(found);
    if (!found.length) void context.setDirty();
    return !found.length;
  };
  const submitForm = () => void run(submitButton, save);
  /** A button that works keeps the focus: whoever pressed it by keyboard goes on from there. */
  const isBlocked = (button: FormButton) => (running ? running !== button : uploading);

  const keys = fields.map(({ fieldId }) => fieldKey(form, fieldId));
  return (
    <View style={form.layout}>
      <FormContext value={{ submit: submitForm }}>
        {fields.map((field, i) => (
          <Row key={keys[i]} form={form} field={field} error={errors.find(({ id }) => id === keys[i])} isFirst={errors[0]?.id === keys[i]} />
        ))}
      </FormContext>
      {errors.map(({ id, message }) => !keys.includes(id) && <Message key={id} form={form} text={message} />)}
      <Button look={{ ...submitLook, ...submitButton }} busy={uploading || running === submitButton} disabled={isBlocked(submitButton)} onPress={submitForm} />
      {secondaryButton?.enabled && (
        <Button
          look={{ ...secondaryLook, ...secondaryButton }}
          busy={running === secondaryButton}
          disabled={isBlocked(secondaryButton)}
          onPress={() => run(secondaryButton, async () => Boolean(await executeTap([triggerOf(form, secondaryButton)], context)))}
        />
      )}
    </View>
  );
}
