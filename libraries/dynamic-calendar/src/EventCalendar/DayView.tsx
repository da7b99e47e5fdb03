import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, type TextStyle, View } from 'react-native';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Text } from '../../../kit/Text.tsx';
import { branding, radius } from '../../../tokens.ts';
import type { Piece } from '../events.ts';
import { HOUR, type Packed, packEvents } from './packEvents.ts';

export interface DayLook {
  readonly format24h: boolean;
  readonly eventBgColor: string;
  readonly eventTextColor: string;
  readonly titleStyle?: TextStyle;
  readonly summaryStyle?: TextStyle;
}
interface Props extends DayLook {
  readonly events: readonly Piece[];
  readonly height: number;
  readonly onEvent: (event: Piece) => unknown;
}

const hours = Array.from({ length: 25 }, (_, hour) => hour);
const onTwelve = (hour: number) => `${hour % 12 || 12} ${hour % 24 < 12 ? 'AM' : 'PM'}`;

/** A day as a grid of hours, with its events at their times. It opens an hour before the first one. */
export function DayView({ events, height, format24h, onEvent, ...look }: Props) {
  const view = useRef<ScrollViewInstance>(null);
  const packed = packEvents(events);
  const first = Math.max(0, Math.min(...packed.map(({ top }) => top)) - HOUR);
  useEffect(() => {
    if (!events.length) return;
    const soon = setTimeout(() => view.current?.scrollTo({ y: first, animated: true }), 1);
    return () => clearTimeout(soon);
  }, []);
  return (
    <ScrollView ref={view} nestedScrollEnabled style={{ height }}>
      <View style={styles.day}>
        {hours.map(hour => (
          <View key={hour} style={[styles.hour, { top: hour * HOUR }]}>
            <Text kind="caption" color="rgb(120,120,120)" style={styles.label}>
              {hour > 0 && (format24h ? hour % 24 : onTwelve(hour))}
            </Text>
            {hour > 0 && <View style={styles.line} />}
            <View style={[styles.line, { top: HOUR / 2 }]} />
          </View>
        ))}
        <View style={styles.events}>
          {packed.map(one => (
            <EventBox key={one.event.id} {...one} {...look} format24h={format24h} onPress={() => onEvent(one.event)} />
          ))}
        </View>
      </View>
    </ScrollView>
  );
}

function EventBox({ event, top, height, left, width, format24h, onPress, ...look }: Packed & DayLook & { readonly onPress: () => unknown }) {
  const lines = Math.floor(height / 17);
  const limit = lines > 1 ? lines - 1 : undefined;
  const time = (text: string) => {
    const [hour, minute] = [Number(text.slice(11, 13)), text.slice(14)];
    return format24h ? text.slice(11) : `${String(hour % 12 || 12).padStart(2, '0')}:${minute} ${hour < 12 ? 'AM' : 'PM'}`;
  };
  return (
    <ActionTouch
      action={onPress}
      spinner={look.eventTextColor}
      style={[styles.event, { top, height, left: `${left * 100}%`, width: `${width * 100}%`, backgroundColor: look.eventBgColor }]}
      inner={{ justifyContent: 'flex-start' }}
    >
      <Text kind="strong" color={look.eventTextColor} numberOfLines={limit} style={look.titleStyle}>
        {event.title || 'Event'}
      </Text>
      {lines > 1 && (
        <Text kind="caption" color={look.eventTextColor} numberOfLines={limit} style={look.summaryStyle}>
          {event.summary || ' '}
        </Text>
      )}
      {lines > 2 && (
        <Text kind="caption" color={look.eventTextColor} style={styles.times}>
          {time(event.start)} - {time(event.end)}
        </Text>
      )}
    </ActionTouch>
  );
}

const styles = StyleSheet.create({
  // The words of an hour stand beside its line, half of them above it.
  day: { height: 25 * HOUR, marginTop: 8 },
  hour: { position: 'absolute', left: 0, right: 0, height: HOUR },
  label: { position: 'absolute', left: 8, top: -8, fontSize: 10 },
  line: { position: 'absolute', left: 49, right: 0, height: 1, backgroundColor: 'rgb(216,216,216)' },
  events: { position: 'absolute', top: 0, bottom: 0, left: 59, right: 0 },
  event: {
    position: 'absolute',
    minWidth: 0,
    minHeight: 25,
    padding: 4,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: branding.background,
    borderRadius: radius.control,
  },
  times: { marginTop: 3, fontSize: 10, fontWeight: '700' },
});
