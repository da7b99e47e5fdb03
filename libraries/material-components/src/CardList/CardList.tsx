import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Grid } from '../../../kit/Grid.tsx';
import { space } from '../../../tokens.ts';
import { List } from '../list/List.tsx';
import { Card } from './Card.tsx';
import type manifest from './manifest.ts';

export type CardListProps = PropsOf<typeof manifest>;

export const CardList = ({ cardLayout = 'masonry', columnCount = 1, cardStyles, ...props }: CardListProps) => (
  <List {...props} texts={({ title, subtitle, body }) => [title, subtitle, body].map(part => (part?.enabled ? part.text : undefined))}>
    {items => (
      <View style={{ padding: space.l, paddingBottom: 0 }}>
        <Grid of={items} columns={columnCount} masonry={cardLayout === 'masonry'} gap={space.l} scroll={props._scroll}>
          {item => <Card item={item} look={cardStyles} small={columnCount > 1} />}
        </Grid>
      </View>
    )}
  </List>
);
