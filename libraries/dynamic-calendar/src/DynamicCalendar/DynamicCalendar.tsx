import { useState } from 'react';
import { View } from 'react-native';
import { toDate } from '../../../../lib/definition/days.ts';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { branding } from '../../../tokens.ts';
import { formatDate, parseDay } from '../dates.ts';
import { EventCalendar } from '../EventCalendar/EventCalendar.tsx';
import { dayOf, type Piece, splitEvent } from '../events.ts';
import { dayTitle } from '../locales.ts';
import { Month } from './Month.tsx';
import type manifest from './manifest.ts';

const MARGIN = 20;
/** Long enough to see which event was taken. */
const BACK_AFTER = 1000;

/** A month whose marked days open to their agenda. */
export function DynamicCalendar({ items = [], language, colors = {}, navigation = {}, oneEventAction, ...props }: PropsOf<typeof manifest>) {
  const { activeColor = branding.primary, bgColor = branding.background, headingTextColor = branding.text } = colors;
  const { _height = 480, _screenHeight = _height, _setScrollEnabled } = props;
  const today = new Date();
  const [tapped, choose] = useState<string>();
  const chosenDay = tapped ?? formatDate(parseDay(navigation.defDate) ?? today);
  const [turnedTo, setMonth] = useState<Date>();
  const month = turnedTo ?? parseDay(chosenDay)!;
  const [calendarRender, showMonth] = useState(true);

  const pieces = items.flatMap(({ eventStarttime, eventEndtime, agenda }, id) =>
    splitEvent(month, toDate(eventStarttime), toDate(eventEndtime)).map(
      ([start, end]): Piece => ({ id, start, end, title: agenda?.eventTitle, summary: agenda?.eventSubtitle }),
    ),
  );
  const counts: { [day: string]: number } = {};
  for (const piece of pieces) counts[dayOf(piece)] = (counts[dayOf(piece)] ?? 0) + 1;

  const tapDay = (day: string) => {
    choose(day);
    if (oneEventAction === 'action' && counts[day] === 1) return items[pieces.find(piece => dayOf(piece) === day)!.id]?.onPressCalendar?.();
    showMonth(false);
  };
  const eventTapped = ({ id }: Piece) => {
    const action = items[id]?.agenda?.onPressEvent;
    if (action) setTimeout(showMonth, BACK_AFTER, true);
    return action?.();
  };
  const { timeFormat = false, eventBgColor = branding.primary, eventTextColor = '#fff' } = items[0]?.agenda ?? {};
  // Editors write this day where no last one was set.
  const maxDate = navigation.maxDate === '2021-01-01' ? `${today.getFullYear() + 1}-01-01` : navigation.maxDate;
  return (
    <View style={{ alignSelf: 'stretch', marginTop: MARGIN, backgroundColor: bgColor }}>
      {calendarRender ? (
        <Month
          {...props}
          language={language}
          colors={colors}
          month={month}
          selected={chosenDay}
          minDate={navigation.minDate}
          maxDate={maxDate}
          counts={counts}
          cellHeight={_height / 10}
          onMonth={navigation.changeMonths ? way => setMonth(new Date(month.getFullYear(), month.getMonth() + way, 1)) : undefined}
          onDay={tapDay}
        />
      ) : (
        <EventCalendar
          title={dayTitle(chosenDay, language)}
          initDate={chosenDay}
          events={pieces}
          height={_height - MARGIN}
          headerColor={bgColor}
          headerTextColor={headingTextColor}
          activeColor={activeColor}
          eventBgColor={eventBgColor}
          eventTextColor={eventTextColor}
          format24h={timeFormat}
          titleStyle={props.agenda?.styles?.eventTitle}
          summaryStyle={props.agenda?.styles?.eventSubtitle}
          eventTapped={eventTapped}
          backButton={() => showMonth(true)}
          _scroll={props._scroll}
          // On a phone held sideways the end of the day lies below the screen.
          _setScrollEnabled={_height <= _screenHeight ? _setScrollEnabled : undefined}
        />
      )}
    </View>
  );
}
