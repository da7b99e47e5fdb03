import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useState } from 'react';
import { Image, PixelRatio, StyleSheet, Text, View } from 'react-native';
import { getImageURL, resizeImage } from '../../bindings/images.ts';
import { getRawValue, isPending, uploadImage } from '../../data/formInputs.ts';
import { inputIdOf } from '../../data/standpoint.ts';
import type { Photo } from '../../platform/photos.ts';
import { Press } from '../../platform/view/Press.tsx';
import { Wait } from '../../platform/view/Wait.tsx';
import { useInput } from '../Input/value.ts';
import { changePhotoMessages, choosePhotoMessages, errorUploadingImageMessages, getFailureText, getLocalizedText } from '../messages.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { useServices, useStore } from '../useStore.ts';
import { askForPhoto } from './choosePhoto.ts';

/** A form is as wide as a page at most. */
const WIDEST = 640;

interface Solved {
  /** Of the picture that is shown. */
  readonly uri?: string;
  readonly pending: boolean;
  readonly box: object;
  readonly text: object;
}

export const imageUpload: ObjectType<Solved> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    const value: any = context.read(state => getRawValue(state, context.route.key, inputIdOf(context, id)));
    const address = getImageURL(value, context.services);
    const size = { width: WIDEST, height: attributes.height, scale: Math.ceil(PixelRatio.get()), cover: false };
    const uri = value?.preview ?? (address && resizeImage(address, size, context.services));
    return { uri, pending: isPending(value), box: boxStyle(attributes, branding), text: textStyle(attributes, branding) };
  },
  Draw: function ImageUpload({ object, uri, pending, box, text }) {
    const { height, imageUploadType, label } = object.attributes ?? {};
    const fullWidth = imageUploadType === 'fullWidth';
    const upload = useUpload(object.id);
    const pick = () => askForPhoto(upload);
    const [chosen, choose] = useState<string>();
    if (pending && uri !== chosen) choose(uri);
    const words = getLocalizedText(uri ? changePhotoMessages : choosePhotoMessages).body;
    const name = [label, words].filter(Boolean).join(', ');
    const caption = <Text style={[styles.caption, text]}>{words}</Text>;
    return (
      <View style={object.layout}>
        <Press role="button" aria-label={name} aria-busy={pending} onPress={pick} style={[styles.box, !fullWidth && styles.plain, box, { height }]}>
          {uri ? (
            <View style={[StyleSheet.absoluteFill, { backgroundColor: fullWidth ? '#eee' : 'black' }]}>
              {/* The stored photo is fetched anew. On a slow line the chosen one would seem to be lost until that has come. */}
              {chosen && !pending && <Image source={{ uri: chosen }} resizeMode="contain" style={StyleSheet.absoluteFill} />}
              <Image
                source={{ uri }}
                onLoad={() => !pending && choose(undefined)}
                resizeMode="contain"
                style={[StyleSheet.absoluteFill, pending && styles.faded]}
              />
              {pending && <Wait />}
            </View>
          ) : fullWidth ? (
            caption
          ) : (
            <MaterialIcons name="image" size={36} style={{ opacity: 0.2 }} />
          )}
        </Press>
        {fullWidth && uri && (
          // Its room stays: when the upload ends, the fields below would move away under a finger.
          <Press onPress={pick} disabled={pending} aria-hidden={pending} tabIndex={-1} style={{ marginTop: 8, opacity: pending ? 0 : 1 }}>
            {caption}
          </Press>
        )}
      </View>
    );
  },
};

function useUpload(objectId: string) {
  const { dispatch, getState } = useStore();
  const { at } = useInput(objectId);
  const { getBaseURL, device } = useServices();
  return async ({ fileName, base64, uri }: Photo) => {
    try {
      await dispatch(uploadImage(getBaseURL(), ...at, fileName, base64, uri));
    } catch (error) {
      console.warn('ERROR:', error);
      // Another photo has taken its place meanwhile.
      if (isPending(getRawValue(getState(), ...at))) return;
      const { title = '', body } = getFailureText(errorUploadingImageMessages, error);
      device.alert(title, body);
    }
  };
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  plain: { backgroundColor: '#eee' },
  faded: { opacity: 0.5 },
  caption: { color: '#06f', fontWeight: '500', fontSize: 14, textAlign: 'center' },
});
