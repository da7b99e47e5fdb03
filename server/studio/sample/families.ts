import { at } from './days.ts';
import type { Draft } from './draft.ts';
import { addressOf, joined, type Name, nameOf, phoneOf } from './names.ts';
import type { Random } from './random.ts';

export interface Person extends Name {
  readonly id: number;
}
/** Brothers and sisters share their last name and their guardian. */
interface Family {
  readonly guardian: Name;
  readonly email: string;
  readonly children: readonly Person[];
}
type Size = { readonly id: number; readonly Name: string };
export type Sizes = { readonly shirts: readonly Size[]; readonly costumes: readonly Size[] };

/** Some families were away on the day of the fitting. */
const notFitted = {
  TShirtSize: null,
  TShirtSizeName: null,
  CostumeSize: null,
  CostumeSizeName: null,
  ShoeSize: null,
  BustMeasurement: null,
  WaistMeasurement: null,
  HipMeasurement: null,
  GirthMeasurement: null,
};
/** So many days ago the first students joined, a few each day since. One has come today, with the name of a child of this family. */
const SEASON = 110;
const NAMESAKE = 20;

const notes = ['Peanut allergy. The EpiPen is in the blue bag.', 'Leaves ten minutes early on Mondays.', 'Left knee: no jumps until January.'];

export function addFamilies(draft: Draft, random: Random, Studio: number, portraits: readonly string[], sizes: Sizes, studentCount: number): readonly Family[] {
  const families: Family[] = [];
  for (let left = studentCount; left > 0; left -= families.at(-1)!.children.length) {
    const guardian = nameOf(random);
    const phone = phoneOf(random);
    const email = addressOf(guardian, left);
    const children = Array.from({ length: Math.min(random.one([1, 1, 1, 2, 2, 3]), left) }, (_, n): Person => {
      const drawn = nameOf(random, guardian.LastName);
      const isNewest = left - n === 1;
      const name = (isNewest && families[NAMESAKE]?.children[0]) || drawn;
      const [shirt, costume] = [random.one(sizes.shirts), random.one(sizes.costumes)];
      const id = draft.add('Students', {
        created_at: isNewest ? new Date().toISOString() : at(-1 - ((left - n) % SEASON)),
        FirstName: name.FirstName,
        LastName: name.LastName,
        Name: joined(name),
        Headshot: random.chance(0.6) ? random.one(portraits) : null,
        GuardianContactName: joined(guardian),
        GuardianContactNumber: phone,
        GuardianNumberDigits: Number(`1${phone.replace(/\D/g, '')}`),
        GuardianContactEmail: email,
        TShirtSize: shirt.id,
        TShirtSizeName: shirt.Name,
        CostumeSize: costume.id,
        CostumeSizeName: costume.Name,
        ShoeSize: String(random.whole(1, 9)),
        BustMeasurement: `${24 + (costume.id % 8)}"`,
        WaistMeasurement: `${random.whole(20, 30)}"`,
        HipMeasurement: `${random.whole(24, 36)}"`,
        GirthMeasurement: `${44 + (costume.id % 8) * 2}"`,
        ...(left % 20 === 7 && notFitted),
        StudentAlert: random.chance(0.05),
        Notes: random.chance(0.1) ? random.one(notes) : null,
        EnrollInMetaPerformance: random.chance(0.2),
        InactiveStudent: random.chance(0.06),
        Studio,
      });
      return { ...name, id };
    });
    families.push({ guardian, email, children });
  }
  return families;
}
