import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { space } from '../../../tokens.ts';
import { Loading } from '../list/ListEnd.tsx';
import type manifest from './manifest.ts';

/** Faces with their names, as many to a line as there is room for. */
export function AvatarList({ items, size = 56 }: PropsOf<typeof manifest>) {
  if (!items) return <Loading />;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: space.l }}>
      {items.map(({ id, image, text, onPress }) => (
        <ActionTouch key={id} action={onPress} style={{ width: size + space.xxl }} inner={{ alignItems: 'center', gap: space.xs }}>
          <Picture source={image} room={[size, size]} style={{ width: size, height: size, borderRadius: size / 2 }} />
          <Text kind="caption" center numberOfLines={2}>
            {text}
          </Text>
        </ActionTouch>
      ))}
    </View>
  );
}
