import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Text } from '../../../kit/Text.tsx';
import { space } from '../../../tokens.ts';
import type manifest from '../SimpleList/manifest.ts';

type Props = NonNullable<PropsOf<typeof manifest>['listHeader']> & { readonly color?: string };

export const ListHeader = ({ enabled, header, color, styles }: Props) =>
  enabled && header ? (
    <Text
      kind="section"
      role="heading"
      color={color}
      numberOfLines={1}
      style={[{ marginHorizontal: space.l, marginTop: space.l, marginBottom: space.s }, styles?.header]}
    >
      {header}
    </Text>
  ) : null;
