import type { FormatDistanceToken, Locale } from 'date-fns';

/** "3 days ago", for script engines whose `Intl` doesn't know how to say it. */
export const createRelativeTimeFormat = ({ formatDistance }: Locale, today: string) =>
  class RelativeTimeFormat {
    format(value: number, unit: Intl.RelativeTimeFormatUnit): string {
      const [first = '', ...rest] = unit.replace(/s$/, '');
      const side = { addSuffix: true, comparison: value > 0 ? 1 : -1 } as const;
      if (value) return formatDistance(`x${first.toUpperCase()}${rest.join('')}s` as FormatDistanceToken, Math.abs(value), side);
      return first === 'd' ? today : formatDistance('lessThanXMinutes', 1, side);
    }
  };
