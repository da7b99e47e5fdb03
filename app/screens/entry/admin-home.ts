import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { panel } from '../../builders/hub.ts';
import { icon } from '../../builders/library.ts';
import { column, label, pressable, section, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { waiting } from '../../builders/waiting.ts';

const stageDoor = pressable(
  open('admitting', 'PUSH', user.Studio),
  {},
  section(
    { backgroundColor: colors.lamp, borderRadius: 10 },
    { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
    icon('meeting-room', { iconColor: '@text' }),
    column(
      { flex: 1 },
      label('Someone is at the stage door', { fontWeight: '600' }),
      label('New accounts wait for your approval', { fontSize: 14, fontWeight: '500' }),
    ),
    icon('chevron-right', { iconColor: '@text' }),
  ),
);

export default screen('adminHome', () => ({
  top: appBar('Admin', ['home', open('hqHome')]),
  body: [
    when(waiting.count.over(0), stageDoor),
    panel(
      'The season',
      ['Classes', 'class', 'adminAllClasses'],
      ['Students', 'people', 'adminAllStudents'],
      ['Dances', 'stars', 'adminAllDances'],
      ['Music', 'queue-music', 'adminSongList'],
    ),
    panel('The shows', ['Events', 'theaters', 'companyEventsList'], ['Venues', 'location-city', 'venuesList']),
    panel(
      'The wardrobe',
      ['Costumes', 'whatshot', 'allCostumes'],
      ['Props', 'beach-access', 'allAdminProps'],
      ['Add costume', 'add', 'adminCreateCostume'],
      ['Add prop', 'add', 'adminCreateProp'],
      ['T-shirts', 'checkroom', 'studioTShirtSizes'],
    ),
    panel(
      'The people',
      ['Users', 'people-outline', 'studioRecheck'],
      ['Conversations', 'chat', 'adminConversations'],
      ['Reminders', 'notifications-none', 'reminders'],
      ['Meta Performance', 'favorite-border', 'metaPerformance'],
    ),
    panel('The house', ['Facilities', 'cleaning-services', 'facilityLocationsLog'], ['Links', 'link', 'links']),
  ],
}));
