import { brand, modelId, modelName, platformApiLevel, totalMemory } from 'expo-device';

export const getDiagnosticInfo = () => ({
  apiLevel: platformApiLevel ?? undefined,
  deviceID: modelId ?? modelName ?? undefined,
  brand: brand ?? undefined,
  usedMemory: (performance as { memory?: { usedJSHeapSize?: number } }).memory?.usedJSHeapSize,
  totalMemory: totalMemory ?? undefined,
});
