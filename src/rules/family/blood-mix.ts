/** How a person's blood is told: which line leads, and what it makes of the face. */
import { FACE_SLOT_LABELS, LINE_SIGNATURE_FEATURES } from '../../data/family/face-words';
import { BLOOD_LINES, COMMON_STOCK } from '../../data/people/blood-lines';
import { bloodComposition, bloodOf, commonStockShare, primaryLine, primaryPurity } from '../people/blood';
import type { LadderStep } from '../people/genes';
import type { Blood, BloodLineId, Person } from '../records/people';

export type BloodBearer = Blood | Pick<Person, 'blood'>;

/**
 * Told apart by the 'lines' key, which a blood record has itself. A person goes through bloodOf
 * instead.
 */
export function asBloodRecord(bearer: BloodBearer): Blood {
  return 'lines' in bearer ? bearer : bloodOf(bearer);
}

/** The largest share of all, common stock included. */
export function dominantBloodLine(bearer: BloodBearer): BloodLineId | typeof COMMON_STOCK.id {
  // Relies on bloodComposition putting the largest share first; an empty composition counts as
  // common stock.
  return bloodComposition(asBloodRecord(bearer))[0]?.id ?? COMMON_STOCK.id;
}

/**
 * Common stock must exceed the leading line's purity to change the heading. At 55 against 45 it
 * leads; at 50 against 50 the line still reads as pure.
 */
export function bloodMixHeading(blood: Blood): string {
  const { name } = BLOOD_LINES[primaryLine(blood)];
  const purity = primaryPurity(blood);
  return commonStockShare(blood) > purity
    ? `Of common stock, with ${name} blood (${purity})`
    : `${name} blood, ${purity} pure`;
}

/**
 * A signature step is worded by the line, while other steps are worded by the slot of the face
 * they fix.
 */
export function ladderStepLabel(line: BloodLineId, step: LadderStep): string {
  return step.signature ? LINE_SIGNATURE_FEATURES[line] : FACE_SLOT_LABELS[step.slot];
}
