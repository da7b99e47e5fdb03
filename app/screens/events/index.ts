import type { Screen } from '../../builders/screen.ts';
import companyEventsList from './company-events-list.ts';
import { eventDelete, eventDeleteFailed, eventDeleteStarted } from './event-delete.ts';
import eventFinal from './event-final.ts';
import { editEvent, eventCreate } from './event-form.ts';
import { editEventLocation, eventLocationSetup } from './event-location.ts';
import eventSetupHub from './event-setup-hub.ts';
import { allEventVideos, eventVideoLink } from './event-videos.ts';
import events from './events.ts';
import { createFacility, editFacilityLocation } from './facilities/facility-form.ts';
import facilityLocationsLog from './facilities/facility-locations-log.ts';
import locationLogRecords from './facilities/location-log-records.ts';
import { issueAddressed, maintenanceNote, needsAttention } from './facilities/maintenance-questions.ts';
import maintenanceRecordDetails from './facilities/maintenance-record-details.ts';
import { editEventImportantDates, eventImportantDates, eventImportantDates2, importantDates } from './important-dates.ts';
import { venueBackstageLocAdd, venueBackstageLocEdit } from './venues/backstage-location-form.ts';
import venueDelete from './venues/venue-delete.ts';
import { venueAdd, venueEdit } from './venues/venue-form.ts';
import venueView from './venues/venue-view.ts';
import venuesList from './venues/venues-list.ts';

export default [
  eventFinal,
  eventSetupHub,
  events,
  companyEventsList,
  eventCreate,
  editEvent,
  eventLocationSetup,
  editEventLocation,
  importantDates,
  editEventImportantDates,
  eventImportantDates,
  eventImportantDates2,
  allEventVideos,
  eventVideoLink,
  eventDelete,
  eventDeleteFailed,
  eventDeleteStarted,
  venuesList,
  venueView,
  venueAdd,
  venueEdit,
  venueDelete,
  venueBackstageLocAdd,
  venueBackstageLocEdit,
  facilityLocationsLog,
  createFacility,
  editFacilityLocation,
  locationLogRecords,
  maintenanceRecordDetails,
  maintenanceNote,
  needsAttention,
  issueAddressed,
] satisfies readonly Screen[];
