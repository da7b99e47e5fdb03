import { StyleSheet, Text, View } from 'react-native';
import { normalizeColor } from '../../bindings/theme.ts';
import { getRawValue, isPending, uploadFile } from '../../data/formInputs.ts';
import { inputIdOf } from '../../data/standpoint.ts';
import { choosing } from '../../platform/choosing.ts';
import { pickDocument } from '../../platform/pickDocument.ts';
import type { AlertButton } from '../../platform/view/alert';
import { Press } from '../../platform/view/Press.tsx';
import { Wait } from '../../platform/view/Wait.tsx';
import { useInput } from '../Input/value.ts';
import {
  chooseFileMessages,
  closeMessages,
  errorUploadingFileMessages,
  fileTooLargeMessages,
  getFailureText,
  getLocalizedText,
  type Message,
  removeMessages,
} from '../messages.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { useServices, useStore } from '../useStore.ts';

/** In bytes: from here on a file is refused. */
const dataLimit = 50 * 1024 * 1024;

interface Solved {
  readonly filename?: string;
  readonly pending: boolean;
  readonly box: object;
  readonly text: object;
  /** The text's own is for what can be pressed. */
  readonly nameColor?: string;
}

export const fileUpload: ObjectType<Solved> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    const value: any = context.read(state => getRawValue(state, context.route.key, inputIdOf(context, id)));
    return {
      filename: value?.filename,
      pending: isPending(value),
      box: boxStyle(attributes, branding),
      text: textStyle(attributes, branding),
      nameColor: normalizeColor('@text', branding),
    };
  },
  Draw: function FileUpload({ object, filename, pending, box, text, nameColor }) {
    const { height, label, padding } = object.attributes ?? {};
    const { change } = useInput(object.id);
    const pick = usePick(object.id);
    const choose = getLocalizedText(chooseFileMessages).body;
    return (
      <View style={[styles.box, box, { minHeight: height }, object.layout]}>
        {filename ? (
          <>
            <Text style={[text, { color: nameColor, paddingHorizontal: padding }, styles.name, pending && styles.faded]}>{filename}</Text>
            {pending ? (
              <Wait />
            ) : (
              <Press role="button" onPress={() => change(null)} style={styles.remove}>
                <Text style={[text, styles.removeText]}>{getLocalizedText(removeMessages).body}</Text>
              </Press>
            )}
          </>
        ) : (
          <Press role="button" aria-label={[label, choose].filter(Boolean).join(', ')} onPress={pick} style={styles.fill}>
            <Text style={[styles.choose, text]}>{choose}</Text>
          </Press>
        )}
      </View>
    );
  },
};

function usePick(objectId: string) {
  const { dispatch } = useStore();
  const { at } = useInput(objectId);
  const { getBaseURL, device } = useServices();
  const tell = ({ title = '', body }: Message, buttons?: readonly AlertButton[]) => device.alert(title, body, buttons);
  return async () => {
    try {
      const picked = await choosing(pickDocument());
      if (!picked) return;
      if (picked.size >= dataLimit) return tell(getLocalizedText(fileTooLargeMessages), [{ text: getLocalizedText(closeMessages).body, style: 'cancel' }]);
      await dispatch(uploadFile(getBaseURL(), ...at, picked.name, device.readFile(picked.uri)));
    } catch (error) {
      console.warn('ERROR UPLOADING FILE:', error);
      tell(getFailureText(errorUploadingFileMessages, error));
    }
  };
}

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  fill: { flexGrow: 1, justifyContent: 'center' },
  faded: { opacity: 0.5 },
  name: { textAlign: 'center' },
  // Ten points below the name, with room for a finger around it.
  remove: { alignSelf: 'center', justifyContent: 'center', minHeight: 44, marginTop: -4, marginBottom: -14, paddingHorizontal: 16 },
  removeText: { color: '#8a8a8a', fontWeight: '500', fontSize: 12, textAlign: 'center' },
  choose: { color: '#06f', fontWeight: '500', fontSize: 14, textAlign: 'center' },
});
