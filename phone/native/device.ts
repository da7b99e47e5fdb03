/** A phone's screen, in points, with what the system's bars take of it. */
export interface Device {
  readonly os: 'ios' | 'android';
  readonly width: number;
  readonly height: number;
  /** Pixels to a point. */
  readonly scale: number;
  readonly top: number;
  readonly bottom: number;
}

export const devices = {
  ios: { os: 'ios', width: 393, height: 852, scale: 3, top: 59, bottom: 34 },
  android: { os: 'android', width: 411, height: 914, scale: 2.625, top: 24, bottom: 24 },
} as const satisfies { readonly [os: string]: Device };
