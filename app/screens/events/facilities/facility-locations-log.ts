import { create, open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { icon, plain } from '../../../builders/library.ts';
import { list, searchBox } from '../../../builders/lists.ts';
import { caption, label, pressable, row, underline, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { now, ownStudio, type RecordOf, user } from '../../../builders/sources.ts';

/** When somebody was there last, and whether they left something to be done. */
const latest = ({ MaintenanceRecords }: RecordOf<'FacilityLocations'>) =>
  list(MaintenanceRecords, {
    by: record => record.DateTime,
    newestFirst: true,
    first: 1,
    gap: 0,
    each: record =>
      row(
        {},
        caption([record.DateTime.as('absoluteDatetime'), '\u00a0\u00a0', record.LoggedBy.FirstName]),
        when(record.NeedsAttention.isTrue, icon('add-alert', { iconSize: 20 })),
      ),
  });

const logMaintenance = (location: RecordOf<'FacilityLocations'>) => [
  create('MaintenanceRecords', {
    FacilityLocation: location,
    LocationName: [location.FacilityLocationName],
    DateTime: now,
    LoggedBy: user,
    Studio: user.Studio,
  }),
  open('maintenanceRecordDetails'),
];

export default screen('facilityLocationsLog', () => ({
  // Beneath may lie the question whether a location needs attention.
  top: appBar('Facility Locations', ['arrow-back', open('adminHome', 'SLIDE_RIGHT')], ['add', open('createFacility')]),
  body: [
    searchBox(),
    list('FacilityLocations', {
      where: location => [ownStudio(location)],
      search: location => [location.FacilityLocationName],
      by: location => location.FacilityLocationName,
      paged: true,
      each: location => [
        row(
          {},
          pressable(
            open('locationLogRecords'),
            { flex: 1 },
            label(location.FacilityLocationName, { fontWeight: '600' }),
            caption(location.Location),
            latest(location),
          ),
          icon('edit', { label: ['Edit ', location.FacilityLocationName], onPress: open('editFacilityLocation') }),
        ),
        plain('Log maintenance', logMaintenance(location), { layout: { alignSelf: 'flex-start', marginLeft: -16 } }),
        underline(),
      ],
      empty: 'No facility locations so far',
    }),
  ],
}));
