/** The sizes of window for which a definition may hold other settings. */
export type DeviceType = 'mobile' | 'tablet' | 'desktop';

export const getDeviceType = (width: number): DeviceType => (width < 768 ? 'mobile' : width <= 1024 ? 'tablet' : 'desktop');
