import { use } from 'react';
import { View } from 'react-native';
import { ScreenContext } from '../contexts.ts';
import { Failed, Loading } from '../List/ListEnd.tsx';
import { usePaging } from '../List/paging.ts';
import { Note } from '../Note.tsx';
import type { FormObject } from './fields.ts';

/** In place of the fields until their record is there. */
export function Waiting({ form }: { form: FormObject }) {
  const { paging } = use(ScreenContext);
  const { loading, failed } = usePaging(form.id);
  return (
    <View style={[form.layout, { padding: 40 }]}>
      {failed ? <Failed retry={paging.retry} text="This could not be loaded." /> : loading ? <Loading /> : <Note>There is nothing to edit here.</Note>}
    </View>
  );
}
