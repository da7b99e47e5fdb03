import type { Values } from '../keys.ts';
import { accounts, demoPassword } from './accounts.ts';
import type { Draft } from './draft.ts';
import { addFamilies, type Person, type Sizes } from './families.ts';
import { addressOf, joined, type Name, nameOf, phoneOf, shortName } from './names.ts';
import type { Random } from './random.ts';

export interface People {
  readonly staff: readonly Person[];
  readonly parents: readonly Person[];
  readonly students: readonly Person[];
}

export interface Studio {
  readonly id: number;
  readonly code: string;
  /** Accounts end in it. */
  readonly domain: string;
  readonly closedStudio: number;
}

const PARENTS_WITH_ACCOUNTS = 60;

export function addPeople(draft: Draft, random: Random, studio: Studio, portraits: readonly string[], sizes: Sizes, studentCount: number): People {
  const [ownFamily, ...families] = addFamilies(draft, random, studio.id, portraits, sizes, studentCount);

  const addUser = ({ FirstName, LastName }: Name, values: Values<'Users'>): Person => {
    const name = { FirstName, LastName };
    const id = draft.add('Users', {
      ...name,
      FullName: joined(name),
      Password: demoPassword(),
      PhoneNumber: phoneOf(random),
      ProfilePicture: random.chance(0.7) ? random.one(portraits) : null,
      OptIn: true,
      ShowInfoHints: true,
      FlowStep: 1,
      Approved: true,
      CompanyCode: studio.code,
      Studio: studio.id,
      ...values,
    });
    return { ...name, id };
  };
  const byRole = new Map(
    Object.entries(accounts).map(([role, values]) => {
      const more = { inactive: { Studio: studio.closedStudio }, parent: { Students: ownFamily?.children.map(child => child.id) } }[role];
      return [role, addUser(shortName(random), { Email: `${role}@${studio.domain}`, ...more, ...values })];
    }),
  );
  const staff = ['owner', 'admin', 'staff', 'instructor', 'assistant'].map(role => byRole.get(role)!);
  for (let n = 0; n < 8; n++) {
    const name = nameOf(random);
    staff.push(addUser(name, { Email: addressOf(name, n), IsAdmin: n === 1, IsStaff: n % 3 !== 0, IsAssistant: n % 3 === 0 }));
  }
  const parents = families.slice(0, PARENTS_WITH_ACCOUNTS).map(({ guardian, email, children }, n) => {
    const isStudent = n % 12 === 11;
    const Approved = random.chance(0.95);
    return addUser(isStudent ? children[0]! : guardian, {
      Email: email,
      ...(isStudent ? { IsStudent: true } : { IsGuardian: true, IsClient: true }),
      Students: children.map(child => child.id),
      ParticipatingStudents: children.map(joined).join(', '),
      Approved,
    });
  });
  return { staff, parents: [byRole.get('parent')!, ...parents], students: [ownFamily, ...families].flatMap(family => family?.children ?? []) };
}
