/** Telling of a birth: whose face and blood the newborn has; and the head's answer to a child born out of wedlock. */
import { GENE_SLOT_WORDS } from '../../data/family/house';
import { BLOOD_LINES, GENE_SLOTS } from '../../data/people/blood-lines';
import { bloodOf, primaryLine, primaryPurity } from '../people/blood';
import { genesOf, ladderFixedGenes } from '../people/genes';
import { givenNameOf } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import type { BirthKind, PendingBirth, Person } from '../records/people';
import type { GameState } from '../state';
import { closeLineageRecord } from './lineage';

/**
 * Features the blood has settled are listed first, so they take these places before any likeness
 * to a parent; with two settled slots, no parent is named at all.
 */
const MAX_FEATURES = 2;
/**
 * Owning the child costs twice the honour of turning it away: from 50, the head falls to 42 here
 * and to 46 on refusal.
 */
const ACKNOWLEDGED_HONOR = 8;
const REFUSED_HONOR = 4;

/** The cause written for a child whom the head would not own. */
export const UNACKNOWLEDGED_CAUSE = 'raised without your name';

/**
 * Builds the notice from the parents as they are now and puts it at the end of the queue. The
 * second name falls back in order: parentB, then fallbackName, then 'unknown'. So a mother known
 * only by name still appears in parentNames, though she plays no part in the lineage lines.
 */
export function queueBirthNotice(
  state: GameState,
  child: Person,
  kind: BirthKind,
  parentA: Person,
  parentB?: Person,
  fallbackName?: string,
): PendingBirth {
  const notice: PendingBirth = {
    childId: child.id,
    kind,
    parentNames: [parentA.name, parentB?.name ?? fallbackName ?? 'unknown'],
    lineage: birthLineageLines(child, parentA, parentB),
  };
  // The queue may be absent from the state, so it is made on first use.
  state.pendingBirths ??= [];
  state.pendingBirths.push(notice);
  return notice;
}

/**
 * The order of the lines matters to callers that read them by position: blood first, face second,
 * and the bad star last, when there is one. With one parent given, likeness is judged against that
 * parent alone.
 */
export function birthLineageLines(child: Person, parentA: Person, parentB?: Person): string[] {
  const blood = bloodOf(child);
  const features = featuresOf(child, parentB ? [parentA, parentB] : [parentA]);
  const pronoun = child.gender === 'male' ? 'He' : 'She';
  const lines = [
    `${BLOOD_LINES[primaryLine(blood)].name} blood, ${primaryPurity(blood)} pure.`,
    features.length > 0
      ? `${pronoun} has ${features.join(' and ')}.`
      : `${pronoun} favours neither parent — a face the house has not worn before.`,
  ];
  if (child.traitIds.includes('ill-starred')) {
    lines.push('Born under a crossed sky — the house’s stain fell on this one.');
  }
  return lines;
}

/** First what the blood has settled, then what can only come from one of the parents. */
function featuresOf(child: Person, parents: readonly Person[]): string[] {
  // The faceVariant slot is never spoken of, so it is left out before either pass.
  const blood = bloodOf(child);
  const slots = GENE_SLOTS.filter((slot) => slot !== 'faceVariant');
  const settled = ladderFixedGenes(blood);
  const genes = genesOf(child);
  const features = slots
    .filter((slot) => settled[slot] !== undefined)
    .map((slot) => `the ${BLOOD_LINES[primaryLine(blood)].name} ${GENE_SLOT_WORDS[slot]}`);
  // A slot is credited to a parent when exactly one of them shares the child's gene. If both share
  // it, it tells the two apart no better than if neither did. Slots the blood has settled were
  // named above and are skipped, so no slot is told twice.
  for (const slot of slots) {
    const alike = parents.filter((parent) => genesOf(parent)[slot] === genes[slot]);
    if (settled[slot] !== undefined || alike.length !== 1) continue;
    features.push(`${givenNameOf(alike[0]!)}'s ${GENE_SLOT_WORDS[slot]}`);
  }
  return features.slice(0, MAX_FEATURES);
}

/** Takes the waiting child into the house, at the price of some honour. */
export function acknowledgeBastard(state: GameState): Person | null {
  // With no child waiting there is no cost and no change. Clearing pendingBastard before the rest
  // means one child cannot be answered for twice.
  if (!state.pendingBastard) return null;
  const { child, motherName } = state.pendingBastard;
  state.pendingBastard = null;
  child.illegitimate = true;
  state.children.push(child);
  // The mother is passed by name alone, so the face is compared with the head's and hers is never
  // mentioned there.
  queueBirthNotice(state, child, 'bastard-acknowledged', state.person, undefined, motherName);
  adjustClamped(state.person, 'honor', -ACKNOWLEDGED_HONOR);
  return child;
}

export function refuseBastard(state: GameState): void {
  if (!state.pendingBastard) return;
  const { child } = state.pendingBastard;
  state.pendingBastard = null;
  // A refused child gets no birth notice and no place in state.children; what remains is its
  // lineage record, closed with the cause above.
  closeLineageRecord(state, child, { status: 'retired', cause: UNACKNOWLEDGED_CAUSE });
  adjustClamped(state.person, 'honor', -REFUSED_HONOR);
}
