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
    inputs: { key: '0b84653d-86b0-48cf-b8f4-d2514494bc3d', event: 'cb25d934-12b8-4ed6-b614-644bc5d0b400' },
    outputs: {},
  },
  programPdf: {
    id: '120a2d2a7bbd4954b3322e5ea52b2f29',
    inputs: { user: '9b856266-99e9-4562-870a-390e83845e31', event: 'e602791e-f55b-4841-87ba-c9b20df93d10' },
    outputs: {},
  },
  checkInListPdf: {
    id: '03628434f03a4b6185b082c97eae6738',
    inputs: { user: 'f559d26d-a723-41c1-a757-442fa8705091', event: 'f804e1ae-5952-499d-a347-412a6f67df8d' },
    outputs: {},
  },
  addClassStudents: { id: 'own-add-class-students', inputs: { event: 'own-event', job: 'own-job' }, outputs: {} },
} as const satisfies Record<string, { id: string; inputs: Record<string, string>; outputs: Record<string, string> }>;
