import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import { normalizeURL } from '../../data/urlBuilder.ts';
import type { ObjectType } from '../objects.tsx';
import { Tap } from '../Tap/Tap.tsx';
import { Page } from './Page';

/** A web page inside the screen. */
export const webView: ObjectType<{ uri: string }> = {
  solve(object, context) {
    const isBound = object.dataBinding?.bindingType === 'setURI';
    const uri = isBound ? getObjectBinding(object, context) : evaluateBinding(object.attributes?.uri, context);
    return { uri: isBound ? String(uri ?? '') : normalizeURL(String(uri ?? '')) };
  },
  Draw: ({ object, uri }) => {
    const { name, height } = object.attributes ?? {};
    return (
      <Tap object={object} style={{ height, ...object.layout }}>
        {isWebAddress(uri) && <Page uri={uri} title={name} />}
      </Tap>
    );
  },
};

/** Nothing else may open inside the app: no scripts and no files of the device. */
const isWebAddress = (uri: string) => /^https?:\/\//i.test(uri);
