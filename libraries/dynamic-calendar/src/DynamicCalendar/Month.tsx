import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Text } from '../../../kit/Text.tsx';
import { Touch } from '../../../kit/Touch.tsx';
import { branding, radius, shade, size, space } from '../../../tokens.ts';
import { formatDate, weeksOf } from '../dates.ts';
import { dayTitle, getLocale } from '../locales.ts';
import type manifest from './manifest.ts';

interface Props extends Pick<PropsOf<typeof manifest>, 'language' | 'mondayBegin' | 'colors' | 'markingStyle'> {
  /** Any day of it. */
  readonly month: Date;
  readonly selected: string;
  readonly minDate?: string;
  readonly maxDate?: string;
  /** How many events each day has. */
  readonly counts: { readonly [day: string]: number };
  readonly cellHeight: number;
  /** Absent: the month can't be changed. */
  readonly onMonth?: (way: -1 | 1) => void;
  readonly onDay: (day: string) => unknown;
}

/** One month, with a mark on the days that have events. */
export function Month({ month, selected, minDate = '', maxDate, counts, cellHeight, onMonth, onDay, ...look }: Props) {
  const { activeColor = branding.primary, textColor = branding.text, disabledColor = shade.edge, headingTextColor = branding.text } = look.colors ?? {};
  const { monthNames, dayNamesShort } = getLocale(look.language);
  const first = look.mondayBegin === 'Sunday' ? 0 : 1;
  const today = formatDate(new Date());
  const arrow = (way: -1 | 1) =>
    onMonth && (
      <Touch label={way < 0 ? 'previous month' : 'next month'} onPress={() => onMonth(way)} style={styles.arrow}>
        <Glyph name={way < 0 ? 'chevron-left' : 'chevron-right'} color={activeColor} />
      </Touch>
    );
  const mark = (count: number) =>
    look.markingStyle === 'multi-dot'
      ? Array.from({ length: count }, (_, i) => <View key={i} style={[styles.dot, { backgroundColor: activeColor }]} />)
      : count > 0 && <View style={[styles.period, { backgroundColor: activeColor }]} />;

  return (
    <View>
      <View style={styles.head}>
        {arrow(-1)}
        <Text kind="strong" role="heading" color={headingTextColor} center style={{ flex: 1, fontWeight: '700' }}>
          {monthNames[month.getMonth()]} {month.getFullYear()}
        </Text>
        {arrow(1)}
      </View>
      <View style={styles.week}>
        {dayNamesShort.map((_, i) => (
          <Text key={i} kind="caption" color={textColor} center numberOfLines={1} style={{ flex: 1, fontWeight: '700' }}>
            {dayNamesShort[(i + first) % 7]}
          </Text>
        ))}
      </View>
      {weeksOf(month, first).map(week => (
        <View key={formatDate(week[0]!)} style={styles.week}>
          {week.map(date => {
            const day = formatDate(date);
            if (date.getMonth() !== month.getMonth()) return <View key={day} style={{ flex: 1 }} />;
            const open = day >= minDate && (!maxDate || day <= maxDate);
            const chosen = day === selected;
            const color = !open ? disabledColor : chosen ? activeColor : textColor;
            const count = counts[day] ?? 0;
            const content = (
              <>
                <Text color={color} center style={{ fontWeight: chosen || day === today ? '700' : '400' }}>
                  {date.getDate()}
                </Text>
                <View style={styles.marks}>{mark(count)}</View>
              </>
            );
            const cell = [styles.day, { minHeight: Math.max(size.touch, cellHeight) }, chosen && { borderColor: activeColor }];
            return open ? (
              <ActionTouch
                key={day}
                label={dayTitle(day, look.language) + (count ? ` (${count})` : '')}
                selected={chosen}
                action={() => onDay(day)}
                style={cell}
              >
                {content}
              </ActionTouch>
            ) : (
              <View key={day} style={cell}>
                {content}
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: size.control },
  arrow: { alignItems: 'center' },
  week: { flexDirection: 'row', marginBottom: 2 },
  day: { flex: 1, minWidth: 0, justifyContent: 'center', borderWidth: 1, borderColor: 'transparent', borderRadius: radius.control },
  marks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 2, minHeight: 6, marginTop: space.xs / 2 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  period: { flex: 1, height: 4 },
});
