import { useEffect, useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import type { RuntimeProps } from '../../../../lib/definition/library.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Text } from '../../../kit/Text.tsx';
import { Touch } from '../../../kit/Touch.tsx';
import { shade } from '../../../tokens.ts';
import { dayOf, type Piece } from '../events.ts';
import { type DayLook, DayView } from './DayView.tsx';

interface Props extends DayLook, Pick<RuntimeProps, '_scroll' | '_setScrollEnabled'> {
  readonly title: string;
  /** The one day that it shows. */
  readonly initDate: string;
  readonly events: readonly Piece[];
  readonly height: number;
  readonly headerColor: string;
  readonly headerTextColor: string;
  readonly activeColor: string;
  readonly eventTapped: (event: Piece) => unknown;
  readonly backButton: () => void;
}

const HEADER = 50;

/** The agenda of a day. While it is there it scrolls, and the screen doesn't. */
export function EventCalendar({ title, initDate, events, height, headerColor, headerTextColor, activeColor, eventTapped, backButton, ...props }: Props) {
  const { _scroll, _setScrollEnabled, ...look } = props;
  const view = useRef<HostInstance>(null);
  // Whoever has scrolled down to a day would find its date and the way back above the screen.
  useEffect(() => _scroll?.show(view.current!), []);
  useEffect(() => {
    _setScrollEnabled?.(false);
    return () => _setScrollEnabled?.(true);
  }, [_setScrollEnabled]);
  return (
    <View ref={view}>
      <View style={[styles.header, { backgroundColor: headerColor }]}>
        <Touch label="back" onPress={backButton} style={{ alignItems: 'center' }}>
          <Glyph name="chevron-left" color={activeColor} />
        </Touch>
        <Text kind="strong" role="heading" color={headerTextColor} center style={{ flex: 1, fontWeight: '700' }}>
          {title}
        </Text>
        <View style={{ width: 44 }} />
      </View>
      <DayView {...look} events={events.filter(event => dayOf(event) === initDate)} height={height - HEADER} onEvent={eventTapped} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: HEADER, flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderBottomWidth: 1, borderColor: shade.line },
});
