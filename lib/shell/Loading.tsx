import { ActivityIndicator, StyleSheet, View } from 'react-native';

export const Loading = () => (
  <View style={styles.page}>
    <ActivityIndicator size="large" color="#999999" aria-label="Loading" />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center', alignItems: 'center' } });
