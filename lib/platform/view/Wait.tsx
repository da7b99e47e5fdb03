import { ActivityIndicator, type ColorValue, StyleSheet } from 'react-native';

/** Turns over what is being waited for. It takes no press: the browser forgets one that has begun on something that goes before the finger does. */
export const Wait = ({ color = '#999999' }: { readonly color?: ColorValue }) => <ActivityIndicator color={color} style={styles.over} />;

const styles = StyleSheet.create({ over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
