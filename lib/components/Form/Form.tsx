import { useEffect, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { executeAction, hasLink } from '../../actions/executeAction.ts';
import { getObjectBinding } from '../../bindings/evaluate.ts';
import { getRawValue, isPending, setValues } from '../../data/formInputs.ts';
import type { DataRecord, Id } from '../../data/state.ts';
import type { FormButton } from '../../definition/form.ts';
import { writeTyped } from '../Input/typing.ts';
import { getOwnValue, useInput } from '../Input/value.ts';
import type { ObjectType } from '../objects.tsx';
import { useActionContext } from '../place.ts';
import { useStore } from '../store.ts';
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
  /** Whose values the fields hold. */
  readonly filledFrom?: Id;
  readonly uploading: boolean;
}

export const form: ObjectType<Solved> = {
  solve(object, context) {
    const { reference, fields } = (object as FormObject).attributes;
    const record = typeof reference === 'string' ? undefined : (getObjectBinding(object, context) as DataRecord | undefined);
    return {
      record: record && Object.keys(record).length > 1 ? record : undefined,
      filledFrom: getOwnValue(object.id, context) as Id | undefined,
      uploading: fields.some(field =>
        isPending(context.read(state => getRawValue(state, context.route.key, fieldInputId(object as FormObject, field, context)))),
      ),
    };
  },
  Draw: function Form({ object, record, filledFrom, uploading }) {
    const form = object as FormObject;
    const context = useActionContext();
    const { dispatch } = useStore();
    const { at } = useInput(form.id);
    // Once for each record: what others change in it meanwhile doesn't wipe what is being typed.
    useEffect(() => {
      if (record && record.id !== filledFrom) dispatch(setValues(at[0], { ...valuesOf(form, record, context), [at[1]]: record.id }));
    }, [dispatch, form, record, filledFrom, context, at]);

    const isFilled = typeof form.attributes.reference === 'string' || (record && record.id === filledFrom);
    return isFilled ? <Fields {...{ form, record, uploading }} /> : <Waiting form={form} />;
  },
};

function Fields({ form, record, uploading }: Pick<Solved, 'record' | 'uploading'> & { form: FormObject }) {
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
      if (!(await work())) return;
      context.setDirty();
      if (hasLink(triggerOf(form, button))) Keyboard.dismiss();
    } finally {
      busy.current = false;
      setRunning(undefined);
    }
  };
  const save = async () => {
    setErrors([]);
    const found = await submit(form, record, context);
    setErrors(found);
    return !found.length;
  };
  const submitForm = () => void run(submitButton, save);

  const keys = fields.map(({ fieldId }) => fieldKey(form, fieldId));
  return (
    <View style={form.layout}>
      <FormContext value={{ submit: submitForm }}>
        {fields.map((field, i) => (
          <Row key={keys[i]} form={form} field={field} error={errors.find(({ id }) => id === keys[i])} isFirst={errors[0]?.id === keys[i]} />
        ))}
      </FormContext>
      {errors.map(({ id, message }) => !keys.includes(id) && <Message key={id} form={form} text={message} />)}
      <Button look={{ ...submitLook, ...submitButton }} busy={uploading || running === submitButton} disabled={running !== undefined} onPress={submitForm} />
      {secondaryButton?.enabled && (
        <Button
          look={{ ...secondaryLook, ...secondaryButton }}
          busy={running === secondaryButton}
          disabled={uploading || running !== undefined}
          onPress={() => run(secondaryButton, async () => Boolean(await executeAction(triggerOf(form, secondaryButton), context)))}
        />
      )}
    </View>
  );
}
