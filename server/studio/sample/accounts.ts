import type { Values } from '../keys.ts';

/** Who can sign in as role@north.example and role@south.example, all with one password. */
export const accounts: { readonly [role: string]: Values<'Users'> } = {
  owner: { IsOwner: true, PreviewAccess: true },
  admin: { IsAdmin: true, IsStaff: true },
  staff: { IsStaff: true },
  instructor: { IsStaff: true },
  assistant: { IsAssistant: true },
  volunteer: { IsEventStaff: true, PreviewAccess: true },
  parent: { IsGuardian: true, IsClient: true },
  // One for each way that leads elsewhere than home after signing in.
  nophone: { PhoneNumber: null },
  nocode: { CompanyCode: null, Studio: null, Approved: null },
  inactive: { CompanyCode: 'CURTAIN' },
  wrongcode: { CompanyCode: 'LASTYEAR' },
  unapproved: { Approved: null, ParticipatingStudents: 'Mia and Leo' },
  portal: { IsPortalUser: true },
};

export const demoPassword = () => process.env.DEMO_PASSWORD || 'showtime';
