import { View } from 'react-native';

/** Browsers let a press count only where something lies: this reaches beyond the box, beneath its content. */
export const Reach = ({ by }: { by: number }) => by > 0 && <View style={{ position: 'absolute', top: -by, right: -by, bottom: -by, left: -by }} />;
