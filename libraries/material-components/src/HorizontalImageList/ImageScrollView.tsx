import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

export const ImageScrollView = ({ children }: { readonly children: ReactNode }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false}>
    <View style={{ flexDirection: 'row' }}>{children}</View>
  </ScrollView>
);
