/** What the children of a match would carry, shown before the house decides. */
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { SIGNATURE_TECHNIQUES } from '../../data/people/techniques';
import { clampBetween } from '../base/rng';
import { attributeEnvelope, bloodOf, letterGrade, primaryLine, primaryPurity } from '../people/blood';
import { ATTRIBUTE_KEYS, getAttributes } from '../people/person';
import {
  childPurityRange,
  expectedChildLines,
  inbreedingRisk,
  type Prospect,
  type ProspectTrait,
  prospectTraits,
} from '../people/prospects';
import type { AttributeKey, Blood, BloodLineId, Person } from '../records/people';
import { childAttributeSpread, favouredAttributeBonus, parentsMean } from './births';

/**
 * `lo` to `hi` is the likely span and `envMin` to `envMax` the span of the blood's limits, both
 * gathered over the whole purity range. `grade` rests on the expected purity alone.
 */
interface AttributeForecast {
  lo: number;
  hi: number;
  envMin: number;
  envMax: number;
  grade: string;
}

export interface MatchPreview {
  primaryLine: BloodLineId;
  lineName: string;
  purity: { expected: number; lo: number; hi: number };
  attrs: Record<AttributeKey, AttributeForecast>;
  /** Techniques that the child's blood would command, and one that would be lost. */
  techniquesIn: string[];
  /**
   * Judged from the house member's own blood; a technique held only by the other side is not
   * listed as lost.
   */
  techniquesOut: string[];
  inbreedingRisk: number;
  prospectTraits: ProspectTrait[];
  estimated: boolean;
}

/** A technique is already in sight this far below its purity. */
const NEAR_TECHNIQUE = 5;

/**
 * Works from the expected blood of a child: its lines decide the primary line, and that line then
 * decides the purity range, the attribute limits and the techniques. The order matters, since
 * `childPurityRange` needs the line.
 */
export function marriageProspect(person: Person, prospect: Prospect): MatchPreview {
  const own = bloodOf(person);
  const child: Blood = { lines: expectedChildLines(own, prospect.blood), genes: null };
  const line = primaryLine(child);
  const expected = primaryPurity(child);
  const range = childPurityRange(own, prospect.blood, line);
  const attrs = {} as MatchPreview['attrs'];
  for (const key of ATTRIBUTE_KEYS) {
    const mean = parentsMean(key, getAttributes(person), prospect.attributes);
    attrs[key] = forecast(key, line, range, mean, childAttributeSpread(own, prospect.blood), expected);
  }
  return {
    primaryLine: line,
    lineName: BLOOD_LINES[line].name,
    purity: { expected, ...range },
    attrs,
    ...techniquesGainedAndLost(own, line, expected),
    inbreedingRisk: inbreedingRisk(expected),
    prospectTraits: prospectTraits(prospect.traitIds),
    estimated: prospect.estimated,
  };
}

/** Over every purity the child may be born with. */
function forecast(
  key: AttributeKey,
  line: BloodLineId,
  { lo, hi }: { lo: number; hi: number },
  mean: number,
  spread: number,
  expectedPurity: number,
): AttributeForecast {
  // Starting from the infinities lets the first purity set all four bounds. They would remain
  // infinite if `lo` were above `hi`, so the range must hold at least one step.
  const range = { lo: Infinity, hi: -Infinity, envMin: Infinity, envMax: -Infinity };
  for (let purity = lo; purity <= hi; purity++) {
    const { min, max } = attributeEnvelope(line, key, purity);
    const likely = mean + (BLOOD_LINES[line].favoredAttrs.includes(key) ? favouredAttributeBonus(purity) : 0);
    // With a likely value of 60, a spread of 8 and limits of 40 to 65, this purity contributes 52
    // to 65.
    range.lo = Math.min(range.lo, clampBetween(likely - spread, min, max));
    range.hi = Math.max(range.hi, clampBetween(likely + spread, min, max));
    range.envMin = Math.min(range.envMin, min);
    range.envMax = Math.max(range.envMax, max);
  }
  // Not `envMax`, which may belong to a purity the child is unlikely to reach.
  return { ...range, grade: letterGrade(attributeEnvelope(line, key, expectedPurity).max) };
}

function techniquesGainedAndLost(
  own: Blood,
  childLine: BloodLineId,
  childPurity: number,
): Pick<MatchPreview, 'techniquesIn' | 'techniquesOut'> {
  const coming = SIGNATURE_TECHNIQUES[childLine];
  const held = SIGNATURE_TECHNIQUES[primaryLine(own)];
  const comes = childPurity >= coming.purityThreshold - NEAR_TECHNIQUE;
  // Losing asks for the full threshold in the parent, without the allowance of 5. With a threshold
  // of 60, a parent at 62 and a child of the same line at 56, the technique still comes and is not
  // lost; at 54 it is.
  const isLost = primaryPurity(own) >= held.purityThreshold && !(comes && held === coming);
  return {
    techniquesIn: comes ? [`${coming.name} ${coming.kanji}`] : [],
    techniquesOut: isLost ? [`${held.name} ${held.kanji}`] : [],
  };
}
