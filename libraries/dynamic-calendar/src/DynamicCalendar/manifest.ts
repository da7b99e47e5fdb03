import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const ofEvent = { role: 'listItem', reference: 'items' } as const;

export default {
  displayName: 'Dynamic Calendar',
  resizeY: true,
  props: [
    { name: 'items', type: 'list' },
    { name: 'eventStarttime', type: 'date', ...ofEvent },
    { name: 'eventEndtime', type: 'date', ...ofEvent },
    { name: 'onPressCalendar', type: 'action', ...ofEvent },
    {
      name: 'language',
      type: 'text',
      choices: ['Arabic', 'Chinese', 'English', 'French', 'German', 'Hindi', 'Japanese', 'Portuguese', 'Spanish', 'Russian', 'Polish'],
    },
    { name: 'mondayBegin', type: 'text', choices: ['Sunday', 'Monday'] },
    {
      name: 'colors',
      type: 'object',
      members: [
        { name: 'activeColor', type: 'color' },
        { name: 'textColor', type: 'color' },
        { name: 'disabledColor', type: 'color' },
        { name: 'bgColor', type: 'color' },
        { name: 'headingTextColor', type: 'color' },
      ],
    },
    { name: 'markingStyle', type: 'text', choices: ['multi-dot', 'period'] },
    { name: 'oneEventAction', type: 'text', choices: ['agenda', 'action'] },
  ],
  childComponents: [
    {
      name: 'agenda',
      ...ofEvent,
      props: [
        { name: 'eventTitle', type: 'text', styles: { fontFamily: '@body', fontSize: 14, fontWeight: '600' } },
        { name: 'eventSubtitle', type: 'text', styles: { fontFamily: '@body', fontSize: 12, fontWeight: '400' } },
        { name: 'timeFormat', type: 'boolean' },
        { name: 'eventBgColor', type: 'color' },
        { name: 'eventTextColor', type: 'color' },
        { name: 'onPressEvent', type: 'action' },
      ],
    },
    {
      name: 'navigation',
      props: [
        { name: 'defDate', type: 'text' },
        { name: 'minDate', type: 'text' },
        { name: 'maxDate', type: 'text' },
        { name: 'changeMonths', type: 'boolean' },
      ],
    },
  ],
} as const satisfies LibraryComponentManifest;
