import { use, useSyncExternalStore } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { ScreenContext } from '../place.ts';
import { Button, secondaryLook } from './Button.tsx';
import type { FormObject } from './fields.ts';
import { Message } from './Row.tsx';

/** In place of the fields until their record is there. */
export function Waiting({ form }: { form: FormObject }) {
  const { paging } = use(ScreenContext);
  const { loading, failed } = useSyncExternalStore(paging.subscribe, () => paging.get(form.id));
  return (
    <View style={[form.layout, { padding: 40 }]}>
      {failed && <Message form={form} text="This could not be loaded." />}
      {failed && <Button look={{ ...secondaryLook, text: 'Try again' }} busy={false} disabled={false} onPress={paging.retry} />}
      {loading && <ActivityIndicator aria-label="Loading" color="#999999" />}
      {!failed && !loading && <Message form={form} text="There is nothing to edit here." />}
    </View>
  );
}
