import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { use, useState } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native';
import { evaluateBinding } from '../../bindings/evaluate.ts';
import { getFileURL } from '../../bindings/images.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { Press } from '../../platform/view/Press.tsx';
import { TopScreenContext } from '../contexts.ts';
import { getAddress, getPlaceholder } from '../Image/address.ts';
import { Filling, scale } from '../Image/Filling.tsx';
import { fitOf } from '../Image/fit.ts';
import { Note } from '../Note.tsx';
import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { Player } from './Player.tsx';

interface Shown {
  readonly uri?: string;
  readonly thumbnail?: string | number;
  /** Stands in for a video that can't be played. */
  readonly placeholder?: string | number;
}

/** A video behind its thumbnail. It plays only on the screen that is seen. */
export const video: ObjectType<Shown & { readonly box: ViewStyle }> = {
  solve(object, context) {
    const { attributes = {} } = object;
    return {
      uri: getFileURL(evaluateBinding(attributes.videoURL, context), context.services),
      thumbnail: getAddress(object, context, scale),
      placeholder: getPlaceholder(attributes.videoBinding, context.services),
      box: boxStyle(attributes, context.services.getApp().branding),
    };
  },
  Draw: function VideoView({ object, box, children, ...shown }) {
    const isSeen = use(TopScreenContext);
    return (
      <View style={[{ backgroundColor: 'white', overflow: 'hidden' }, box, object.layout]}>
        {isSeen && <Stage key={shown.uri} object={object} {...shown} />}
        {children}
      </View>
    );
  },
};

function Stage({ object: { attributes = {} }, uri, thumbnail, placeholder }: Shown & { readonly object: ObjectDefinition }) {
  const [tapped, setTapped] = useState(false);
  const [loaded, setLoaded] = useState(false);
  const [broken, setBroken] = useState(false);
  const started = tapped || attributes.videoAutoPlay === true;
  const failed = started && (!uri || broken);
  const waits = !failed && !loaded;
  const fit = fitOf(attributes);
  return (
    <>
      {started && uri && !failed && (
        <Player
          uri={uri}
          fit={fit === 'none' ? 'contain' : fit}
          attributes={attributes}
          loaded={loaded}
          onLoad={() => setLoaded(true)}
          onFail={() => setBroken(true)}
        />
      )}
      {waits && attributes.videoAutoPlay === false && (
        <Press role="button" aria-label="Play" aria-busy={tapped} onPress={() => setTapped(true)} style={styles.cover}>
          <Filling address={thumbnail} fit={fit} />
          {!tapped && <MaterialIcons aria-hidden name="play-circle-filled" size={75} color="#fff" style={styles.play} />}
        </Press>
      )}
      {waits && started && <ActivityIndicator size="large" color="#aaaaaa" style={StyleSheet.absoluteFill} />}
      {failed && (
        <View role="alert" style={styles.cover}>
          {placeholder ? <Filling address={placeholder} fit={fit} /> : <Note>This video can't be played.</Note>}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { textShadowColor: 'rgba(0, 0, 0, 0.5)', textShadowRadius: 8 },
});
