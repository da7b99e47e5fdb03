import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Rows } from '../../../kit/Rows.tsx';
import { elevation, radius, shade } from '../../../tokens.ts';
import { List } from '../list/List.tsx';
import type manifest from './manifest.ts';
import { Row } from './Row.tsx';

export type SimpleListProps = PropsOf<typeof manifest>;

export function SimpleList({ background, dividerType, dividerColor, firstLine, ...props }: SimpleListProps) {
  const card = background?.enabled && {
    backgroundColor: background.backgroundColor ?? '#fff',
    borderRadius: background.rounding ?? radius.control,
    ...(background.border && { borderWidth: background.borderSize ?? 1, borderColor: background.borderColor ?? shade.line }),
    boxShadow: background.shadow ? elevation.card : undefined,
  };
  return (
    <View style={card}>
      <List
        {...props}
        color={firstLine?.styles?.text?.color}
        texts={({ firstLine, secondLine }) => [firstLine?.text, secondLine?.enabled ? secondLine.text : undefined]}
      >
        {items => (
          <Rows of={items} scroll={props._scroll}>
            {item => <Row item={item} dividerType={dividerType} dividerColor={dividerColor} />}
          </Rows>
        )}
      </List>
    </View>
  );
}
