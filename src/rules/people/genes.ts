/** Faces: hashed for people without recorded parents, mixed from both parents for the newborn, and shaped by blood. */
import {
  FACE_LADDER,
  FACE_LADDER_STEPS,
  FACE_SHAPE,
  GENE_SLOTS,
  GENE_VARIANT_COUNTS,
} from '../../data/people/blood-lines';
import { clampBetween, hashString32, type Rng, round } from '../base/rng';
import type { Blood, FaceGenes, Gender, GeneSlot, Person } from '../records/people';
import { bloodOf, nobilityOf, primaryLine, primaryPurity } from './blood';

/** The chance that one part of a child's face is neither parent's. */
const MUTATION_CHANCE = 0.1;

export function hashedGenes(id: string): FaceGenes {
  const genes = {} as FaceGenes;
  for (const slot of GENE_SLOTS) genes[slot] = hashString32(`gene:${slot}:${id}`) % GENE_VARIANT_COUNTS[slot];
  return genes;
}

export function genesOf(person: Pick<Person, 'id' | 'blood'>): FaceGenes {
  return person.blood?.genes ?? hashedGenes(person.id);
}

/** The parts of the face that the blood has already settled; a later rung replaces an earlier one. */
export function ladderFixedGenes(blood: Blood): Partial<FaceGenes> {
  const fixed: Partial<FaceGenes> = {};
  const purity = primaryPurity(blood);
  FACE_LADDER[primaryLine(blood)].forEach(([slot, value], i) => {
    if (purity >= FACE_LADDER_STEPS[i]! && value !== 'sig') fixed[slot] = value;
  });
  return fixed;
}

export interface LadderStep {
  /** The purity at which the rung is reached. */
  at: number;
  slot: GeneSlot;
  reached: boolean;
  signature: boolean;
}

export function ladderSteps(blood: Blood): LadderStep[] {
  const purity = primaryPurity(blood);
  return FACE_LADDER[primaryLine(blood)].map(([slot, value], i) => {
    const at = FACE_LADDER_STEPS[i]!;
    return { at, slot, reached: purity >= at, signature: value === 'sig' };
  });
}

export function nextLadderStep(blood: Blood): LadderStep | undefined {
  return ladderSteps(blood).find((step) => !step.reached);
}

/** Percentages: noble blood runs to fine faces, humble blood to heavy ones. */
export function shapeOdds(nobility: number): { fine: number; middling: number; heavy: number } {
  const t = clampBetween(nobility, 0, 100);
  const middling = round(30 + 20 * (1 - Math.abs(t - 50) / 50));
  const fine = round(((100 - middling) * t) / 100);
  return { fine, middling, heavy: 100 - middling - fine };
}

/** An even choice among the other variants. */
function mutateGene(slot: GeneSlot, value: number, rng: Rng): number {
  const variants = GENE_VARIANT_COUNTS[slot];
  if (variants <= 1) return value;
  const other = rng.int(0, variants - 2);
  return other >= value ? other + 1 : other;
}

/** Two draws a slot, but one for the hair, which comes from the parent of the child's gender; one more a mutation. */
export function inheritChildGenes(
  fatherGenes: FaceGenes,
  motherGenes: FaceGenes,
  childGender: Gender,
  childBlood: Blood,
  rng: Rng,
): FaceGenes {
  const odds = shapeOdds(nobilityOf(childBlood));
  const genes = {} as FaceGenes;
  for (const slot of GENE_SLOTS) {
    const fromFather = slot === 'hair' ? childGender === 'male' : rng.chance(0.5);
    const inherited = (fromFather ? fatherGenes : motherGenes)[slot];
    if (!rng.chance(MUTATION_CHANCE)) genes[slot] = inherited;
    else genes[slot] = slot === 'shape' ? drawShape(odds, rng) : mutateGene(slot, inherited, rng);
  }
  return genes;
}

function drawShape(odds: { fine: number; middling: number }, rng: Rng): number {
  const x = rng.int(0, 99);
  if (x < odds.fine) return FACE_SHAPE.fine;
  return x < odds.fine + odds.middling ? FACE_SHAPE.middling : FACE_SHAPE.heavy;
}

/** 0..7, how far blood alone carries a name. */
export function pedigreeLevel(person: Pick<Person, 'blood'>): number {
  const blood = bloodOf(person);
  return clampBetween(Math.floor((nobilityOf(blood) * primaryPurity(blood)) / 100 / 12), 0, 7);
}
