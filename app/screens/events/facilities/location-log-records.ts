import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { icon } from '../../../builders/library.ts';
import { list, recordRow } from '../../../builders/lists.ts';
import { asset, headline, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';

const location = given('FacilityLocations');

export default screen('locationLogRecords', () => ({
  top: appBar('Location Records', arrowBack),
  body: [
    headline(location.FacilityLocationName),
    list(location.MaintenanceRecords, {
      by: record => record.DateTime,
      newestFirst: true,
      tap: open('maintenanceRecordDetails'),
      each: record => recordRow(asset('noCover'), record.DateTime.as('absoluteDate'), record.Notes, when(record.NeedsAttention.isTrue, icon('add-alert'))),
      empty: 'No maintenance records so far',
    }),
  ],
}));
