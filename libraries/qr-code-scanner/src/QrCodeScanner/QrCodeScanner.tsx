import { CameraView, useCameraPermissions } from 'expo-camera';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Text } from '../../../kit/Text.tsx';
import { shade, space } from '../../../tokens.ts';
import type manifest from './manifest.ts';
import { createReader } from './reader.ts';

/** Hands each QR code that the camera sees to the screen's actions. The camera runs only while the screen is seen. */
export function QrCodeScanner({ useActions, topScreen = true, _height = 240 }: PropsOf<typeof manifest>) {
  const [permission, request] = useCameraPermissions();
  const [broken, setBroken] = useState(false);
  const [read] = useState(createReader);
  const mayAsk = topScreen && permission?.status === 'undetermined';
  useEffect(() => {
    if (mayAsk) request();
  }, [mayAsk]);

  const box = { alignSelf: 'stretch', height: _height } as const;
  if (broken || permission?.status === 'denied') {
    return (
      <View role="alert" style={[box, { justifyContent: 'center', padding: space.xl, backgroundColor: shade.wash }]}>
        <Text center>Codes are read with the camera. Please allow its use in the settings of this device.</Text>
      </View>
    );
  }
  if (!topScreen || !permission?.granted) return <View style={box} />;
  return (
    <CameraView
      flash="off"
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={({ data, raw = data }) => void read(data, () => useActions?.(data, raw))}
      onMountError={() => setBroken(true)}
      style={box}
    />
  );
}
