import type { Draft } from './draft.ts';
import { addressOf, joined, type Name, nameOf, phoneOf } from './names.ts';
import type { Random } from './random.ts';

export interface Person extends Name {
  readonly id: number;
}
/** Brothers and sisters share their last name and their guardian. */
export interface Family {
  readonly guardian: Name;
  readonly email: string;
  readonly children: readonly Person[];
}
type Size = { readonly id: number; readonly Name: string };
export type Sizes = { readonly shirts: readonly Size[]; readonly costumes: readonly Size[] };

const notes = ['Peanut allergy. The EpiPen is in the blue bag.', 'Leaves ten minutes early on Mondays.', 'Left knee: no jumps until January.'];

export function addFamilies(draft: Draft, random: Random, Studio: number, portraits: readonly string[], sizes: Sizes, studentCount: number): readonly Family[] {
  const families: Family[] = [];
  for (let left = studentCount; left > 0; left -= families.at(-1)!.children.length) {
    const guardian = nameOf(random);
    const phone = phoneOf(random);
    const email = addressOf(guardian, left);
    const children = Array.from({ length: Math.min(random.one([1, 1, 1, 2, 2, 3]), left) }, (): Person => {
      const name = nameOf(random, guardian.LastName);
      const [shirt, costume] = [random.one(sizes.shirts), random.one(sizes.costumes)];
      const id = draft.add('Students', {
        ...name,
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
        WaistMeasurement: `${random.whole(20, 30)}"`,
        HipMeasurement: `${random.whole(24, 36)}"`,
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
