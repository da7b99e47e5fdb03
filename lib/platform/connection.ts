import { addEventListener } from '@react-native-community/netinfo';

/** Hears whenever the device has found a network. Whether anybody answers there is another question. */
export const onConnected = (hear: () => void): (() => void) => addEventListener(({ isConnected }) => void (isConnected && hear()));
