import type { Values } from '../keys.ts';

/** Who can sign in as role@north.example and role@south.example, all with one password. */
export const accounts: { readonly [role: string]: Values<'Users'> } = {
  owner: { IsOwner: true },
  admin: { IsAdmin: true },
  staff: { IsStaff: true },
  instructor: { IsStaff: true },
  assistant: { IsAssistant: true },
  volunteer: { IsEventStaff: true },
  parent: { IsGuardian: true, AccountGroupOne: true },
  // One for each way that leads elsewhere than home after signing in.
  nophone: { PhoneNumber: null },
  nocode: { CompanyCode: null, Studio: null, Approved: null },
  inactive: { CompanyCode: 'CURTAIN' },
  wrongcode: { CompanyCode: 'LASTYEAR' },
  unapproved: { Approved: null },
  portal: { IsPortalUser: true },
};

export const demoPassword = () => process.env.DEMO_PASSWORD ?? 'showtime';
