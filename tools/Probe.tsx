import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { Press } from '../lib/platform/view/Press.tsx';

type Props = { readonly [name: string]: any };

/** A component that shows what the runtime hands it, and lets people call everything that it can call. */
export function Probe({ fails, ...props }: Props) {
  if (fails) throw Error('The probe fails');
  return <Group name="" props={props} />;
}

const Group = ({ name, props }: { name: string; props: Props }) => (
  <View>
    {Object.entries(props)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([member, value]) => (
        <Member key={member} name={name + member} value={value} />
      ))}
  </View>
);

function Member({ name, value }: { name: string; value: any }) {
  if (typeof value === 'function') return <Call name={name} call={value} />;
  if (typeof value?.onChange === 'function') return <Input name={name} {...value} />;
  if (typeof value !== 'object' || value.$$typeof || name === '_scroll') return <Text>{`${name}: ${value}`}</Text>;
  return <Group name={`${name}.`} props={value} />;
}

function Call({ name, call }: { name: string; call: (...args: readonly unknown[]) => unknown }) {
  const [result, setResult] = useState('');
  return (
    <Press role="button" onPress={async () => setResult(JSON.stringify(await call('first', 'second')))}>
      <Text>{name}</Text>
      <Text>{result}</Text>
    </Press>
  );
}

const Input = ({ name, value, onChange }: { name: string; value?: unknown; onChange: (value: unknown) => void }) => (
  <TextInput aria-label={name} value={typeof value === 'object' ? JSON.stringify(value) : String(value ?? '')} onChangeText={onChange} />
);
