/**
 * The flags that put an account into a group. Instructors are staff, and the crew is whoever works on a show. Screens show things to these groups,
 * and the server lets the same people do them.
 */
export const groups = {
  admins: ['IsOwner', 'IsAdmin'],
  staff: ['IsOwner', 'IsAdmin', 'IsStaff'],
  crew: ['IsOwner', 'IsAdmin', 'IsStaff', 'IsEventStaff'],
} as const;
