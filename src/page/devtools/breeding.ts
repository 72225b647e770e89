/** A chance-met couple and their four children: the families on which inherited faces are judged. */
import { BLOOD_LINE_IDS, GENE_SLOTS, GENE_VARIANT_COUNTS } from '../../data/people/blood-lines';
import { clampBetween, makeSeededRng, type Rng } from '../../rules/base/rng';
import { createChildOfHouse } from '../../rules/family/births';
import { createPerson } from '../../rules/people/person';
import type { Blood, FaceGenes, Gender, Person } from '../../rules/records/people';

/**
 * Breeds a couple and four children out of one seed, so that the same pairing can be called up
 * again. All draws come from a single stream in a fixed order: the father's blood, the mother's,
 * then the children one by one. One draw more or less therefore shifts everything that follows it.
 * Age and forced traits are set from the pairing and take no draws here.
 */
export const AGE_BAND_YEARS = { youth: 20, middle: 40, elder: 62 } as const;

export interface Pairing {
  seed: number;
  age: number;
  /** Both parents are of one line and nothing else. */
  pure: boolean;
  /** Forced on everybody. */
  traitIds: readonly string[];
}

/**
 * The seed a page starts from when its address gives no usable one; nextPairing leads on from
 * here.
 */
export const FIRST_PAIRING = 20260730;

export function nextPairing(seed: number): number {
  // BigInt keeps the product exact, as it can pass the 2^53 up to which plain numbers hold every
  // integer. The remainder brings it back into 0 to 4294967295: seed 4 gives 4414073325, and so
  // 119106029. The seed has to be a whole number, since BigInt throws on a fraction.
  return Number((BigInt(seed) * 1103515245n + 12345n) % 4294967296n);
}

const SKILLS = { kenjutsu: 40, strategy: 40, politics: 40, charisma: 40, constitution: 40, learning: 40 };

function previewBloodOf(rng: Rng, pure: boolean): Blood {
  const genes = {} as FaceGenes;
  // Genes are drawn before the lines, so the father has the same genes whether or not the pairing
  // is pure. The mother's draws come after his lines and may differ.
  for (const slot of GENE_SLOTS) genes[slot] = rng.int(0, GENE_VARIANT_COUNTS[slot] - 1);
  // Each parent picks a line separately, so two pure parents may well be of different lines.
  if (pure) return { lines: { [rng.pick(BLOOD_LINE_IDS)]: 100 }, genes };
  const lines: Blood['lines'] = {};
  let rest = 100;
  // How many lines there may be is drawn anew each time.
  for (let pass = 0; pass < rng.int(1, 3) && rest > 0; pass++) {
    const line = rng.pick(BLOOD_LINE_IDS);
    // The share is cut to what is left: draws of 60 and 50 give 60 and 40, and the loop ends with
    // nothing remaining. Draws of 20 and 30 with no third pass leave the total at 50.
    const share = clampBetween(rng.int(10, 60), 0, rest);
    // The same line can be picked twice, and its shares are then added together instead of the
    // later one replacing the earlier.
    lines[line] = (lines[line] ?? 0) + share;
    rest -= share;
  }
  return { lines, genes };
}

function previewParent(rng: Rng, gender: Gender, id: string, { age, pure, traitIds }: Pairing): Person {
  return createPerson({
    id,
    name: gender === 'male' ? 'Hayase Munetaka' : 'Hayase Otsuru',
    gender,
    ageYears: age,
    baseStats: SKILLS,
    traitIds: [...traitIds],
    blood: previewBloodOf(rng, pure),
  });
}

export function breedFamily(pairing: Pairing): { father: Person; mother: Person; children: Person[] } {
  const { seed, age, traitIds } = pairing;
  const rng = makeSeededRng(seed);
  const father = previewParent(rng, 'male', `pv-f-${seed}`, pairing);
  const mother = previewParent(rng, 'female', `pv-m-${seed}`, pairing);
  // The age and traits written after the spread override those the birth gave, so the children are
  // as old as their parents and faces are compared within one age band. Each child gets its own
  // copy of the trait list, and the index keeps the ids apart.
  const children = [0, 1, 2, 3].map((i) => ({
    ...createChildOfHouse(father, mother, rng, `pv-c-${seed}-${i}`),
    ageYears: age,
    traitIds: [...traitIds],
  }));
  return { father, mother, children };
}
