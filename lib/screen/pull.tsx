import { useSyncExternalStore } from 'react';
import { RefreshControl } from 'react-native';
import type { ScreenController } from './controller.ts';

/** A list is pulled down to see what is new. */
export function usePull(controller: ScreenController, offset: number) {
  const refreshing = useSyncExternalStore(controller.subscribe, () => controller.refreshing);
  return <RefreshControl refreshing={refreshing} onRefresh={controller.refresh} progressViewOffset={offset} />;
}
