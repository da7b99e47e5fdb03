export type DeviceType = 'mobile' | 'tablet' | 'desktop';

/** By the width of its window: a narrow one on a desk is used like a phone. */
export const getDeviceType = (width: number): DeviceType => (width < 768 ? 'mobile' : width < 1200 ? 'tablet' : 'desktop');
