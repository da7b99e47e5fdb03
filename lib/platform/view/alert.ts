import { Alert } from 'react-native';

export interface AlertButton {
  readonly text: string;
  readonly style?: 'default' | 'cancel' | 'destructive';
  readonly onPress?: () => void;
}

/** Interrupts with a message. Without buttons of its own it has an "OK". */
export const alert = (title: string, message?: string, buttons?: readonly AlertButton[]): void =>
  Alert.alert(title, message, buttons && [...buttons], { cancelable: true });
