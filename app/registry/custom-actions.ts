/** What the server does by itself: the ids of the actions, of their inputs, and the type of each output. */
export const customActions = {
  linkClassStudents: {
    id: 'c9bc06b595484580a6fa55877f801107',
    inputs: { class: '6ff7ef73-1ddc-4b0c-8743-d053167f50d2', dance: '845d547c-0197-414d-8f2d-ca7373f0807d' },
    outputs: {},
  },
  unlinkClassStudents: {
    id: '233f061bc5d646eab9de2c6288c73493',
    inputs: { dance: '0d9f03ae-a00f-4edf-816f-35acbb6541e5', class: '675b75a6-60b4-4583-8b37-115e0e5d078e' },
    outputs: {},
  },
  phoneDigits: {
    id: 'b11f64be33c4474b88f70ba7d2bc558f',
    inputs: { country: 'a0a621f5-8bb0-445c-adaf-246b8a4a0a29', number: 'da7e3efe-429e-4ea9-92d0-7be650c6a214' },
    outputs: { 'Phone Number': 'number' },
  },
  masterTechPdf: {
    id: 'd3c756f787c64f72b8b1f316b205227a',
    inputs: { key: '0b84653d-86b0-48cf-b8f4-d2514494bc3d', event: 'cb25d934-12b8-4ed6-b614-644bc5d0b400', start: 'own-start' },
    outputs: {},
  },
  programPdf: {
    id: '120a2d2a7bbd4954b3322e5ea52b2f29',
    inputs: { user: '9b856266-99e9-4562-870a-390e83845e31', event: 'e602791e-f55b-4841-87ba-c9b20df93d10', start: 'own-start' },
    outputs: {},
  },
  checkInListPdf: {
    id: '03628434f03a4b6185b082c97eae6738',
    inputs: { user: 'f559d26d-a723-41c1-a757-442fa8705091', event: 'f804e1ae-5952-499d-a347-412a6f67df8d', start: 'own-start' },
    outputs: {},
  },
  tShirtSizesPdf: { id: 'own-t-shirt-sizes-pdf', inputs: { user: 'own-user', event: 'own-event', start: 'own-start' }, outputs: {} },
  propsPdf: { id: 'own-props-pdf', inputs: { key: 'own-key', event: 'own-event', start: 'own-start' }, outputs: {} },
  removeDuplicates: {
    id: 'ff7c68faa69b430b996725eae7b9ee8d',
    inputs: { job: '186bdf86-b31e-4747-98b4-8475a977e794', event: '7141a5e3-0619-4d81-b483-dc2b678f3e7a' },
    outputs: {},
  },
  integrityCheck: { id: 'own-integrity-check', inputs: { event: 'own-event', user: 'own-user', job: 'own-job' }, outputs: {} },
  assignClass: { id: 'own-assign-class', inputs: { class: 'own-class', event: 'own-event', location: 'own-location' }, outputs: {} },
  deleteVenue: { id: '6a0cd7bf51fa4f2da2eaeddaf79567de', inputs: { venue: '9d37b3ad-348b-4978-a06a-4e858d4b7827' }, outputs: {} },
  deleteEvent: {
    id: '07ed2db299064452aabe9df4b700c771',
    inputs: { event: '3889dd96-d9bf-4bf5-ad90-a7cb2a643ad8' },
    outputs: { result: 'text' },
  },
  addClassStudents: { id: 'own-add-class-students', inputs: { event: 'own-event', job: 'own-job' }, outputs: {} },
  addStudentsOfClass: { id: 'own-add-students-of-class', inputs: { event: 'own-event', class: 'own-class', job: 'own-job' }, outputs: {} },
  addPerformerRecords: { id: 'own-add-performer-records', inputs: { job: 'own-job', event: 'own-event' }, outputs: {} },
  prepareRoster: { id: 'own-prepare-roster', inputs: { event: 'own-event' }, outputs: {} },
  addClassToRoster: { id: 'own-add-class-to-roster', inputs: { event: 'own-event', dance: 'own-dance', class: 'own-class' }, outputs: {} },
  sendReminder: { id: 'own-send-reminder', inputs: { reminder: 'own-reminder' }, outputs: {} },
  identifyQuickChanges: { id: 'own-identify-quick-changes', inputs: { user: 'own-user', job: 'own-job', event: 'own-event' }, outputs: {} },
  markAttendance: {
    id: 'own-mark-attendance',
    inputs: { class: 'own-class', student: 'own-student', tag: 'own-tag', day: 'own-day', time: 'own-time', present: 'own-present' },
    outputs: {},
  },
  skipQuickChanges: { id: 'own-skip-quick-changes', inputs: { event: 'own-event' }, outputs: {} },
} as const satisfies Record<string, { id: string; inputs: Record<string, string>; outputs: Record<string, string> }>;
