/** From the first outing to the wedding, and the ways beside it. Everything here is for people of 18 and more, on both sides. */
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { type GateResult, refuse } from '../base/answers';
import { type Rng, round } from '../base/rng';
import { signed } from '../base/words';
import { energyCost, spendEnergy } from '../holdings/energy';
import { adjustBond, canCourt, canHaveAffair, canPropose, OUTINGS_TO_PROPOSE, socialRankGap } from '../people/bonds';
import type { MeetingEnd } from '../people/friendship';
import { pedigreeLevel } from '../people/genes';
import { familyNameOf, npcPrefixedName } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import { fertilityFactor } from '../people/traits';
import type { Npc, OutcomeTier } from '../records/people';
import type { ParleySummary } from '../records/scenes';
import type { GameState } from '../state';
import { conceptionChance } from './births';
import { isHeadWithChild, livingChildren, livingSpouse } from './household';
import { isParentOfHead } from './kinship';
import { courtshipBlocker, welcomeSpouse } from './marriage';

/** Mon. */
export const COURTING_COST = 25;
/** Won outings after which the words may be said. */
const WHISPER_CHANCE = 0.25;
/**
 * The words in endProposal spell out +5, so the two must change together.
 */
const WEDDING_RENOWN = 5;

type Gate = (npc: Npc, gender: 'male' | 'female', age: number, isWed: boolean) => GateResult;

/** What the two of them say to it comes first, then what the house does. Father and mother are not refused for their age. */
function ask(gate: Gate, state: GameState, npc: Npc): GateResult {
  // A gate that says yes can still be overruled by courtshipBlocker. A gate that says no stands as
  // it is, except for a parent of the head, where the blocker is asked too, so that kinship and
  // not age is given as the reason.
  const { gender, ageYears } = state.person;
  const answer = gate(npc, gender, ageYears, livingSpouse(state) !== null);
  const blocker = answer.ok || isParentOfHead(state, npc) ? courtshipBlocker(state, npc) : null;
  return blocker === null ? answer : refuse(blocker);
}

export const mayCourt = (state: GameState, npc: Npc): GateResult => ask(canCourt, state, npc);
export const mayPropose = (state: GameState, npc: Npc): GateResult => ask(canPropose, state, npc);
export const mayHaveAffair = (state: GameState, npc: Npc): GateResult => ask(canHaveAffair, state, npc);

function stationRemark(state: GameState, npc: Npc): string | undefined {
  // A gap from −1 to 1 passes without remark. The test for 4 must come before that for 2, which
  // would otherwise catch it.
  const gap = socialRankGap(npc, state);
  if (gap >= 4) return 'They stand far above your station — every word will be weighed.';
  if (gap >= 2) return 'They stand above your station; expect a cooler hearing.';
  return gap <= -2 ? 'Your name carries weight here — they are flattered by the attention.' : undefined;
}

/** Null where there can be no outing now. */
export function beginCourting(state: GameState, npc: Npc): { subtitle?: string; journal: string[] } | null {
  // Spending energy changes the state, so it stands last: a refusal or too little coin returns
  // before any energy is touched.
  if (!mayCourt(state, npc).ok || state.coin < COURTING_COST || !spendEnergy(state, energyCost('court'))) return null;
  state.coin -= COURTING_COST;
  // Must be read before the flag is set on the next line, or no outing would count as the first.
  const isFirst = !npc.courting;
  npc.courting = true;
  const subtitle = stationRemark(state, npc);
  return {
    ...(subtitle !== undefined && { subtitle }),
    journal: isFirst ? [`You are courting ${npcPrefixedName(npc, state)}.`] : [],
  };
}

/**
 * Applies the result to bond and stage. A win gives 6 to 9, so a degree of 0.5 gives 8; a loss
 * costs 6 below a degree of 0.25 and 2 from there up. A lost outing never takes a stage back.
 */
export function endCourting(state: GameState, npc: Npc, { won, degree }: ParleySummary): MeetingEnd {
  const name = npcPrefixedName(npc, state);
  const isCold = degree < 0.25;
  const bond = won ? 6 + round(3 * degree) : isCold ? -6 : -2;
  adjustBond(npc, bond);
  // Raised before the lines are built, so they show the stage just reached.
  if (won) npc.courtStage += 1;
  const heading = won ? (degree >= 0.6 ? 'A day to remember' : 'A day well spent') : 'The day sours';
  // The two losing texts name their cost outright, so they must follow the numbers above.
  const lines = won
    ? [
        `${name} lingers at the parting, and the lanterns are lit before either of you notices the hour.`,
        `Bond ${signed(bond)}. Courtship stands at ${npc.courtStage}/${OUTINGS_TO_PROPOSE}.`,
      ]
    : isCold
      ? [`Their reserve closes like a door; ${name} makes a courtesy of leaving early. Bond −6.`]
      : [`A warmth was kindling, but their patience thinned first. ${name} walks home early. Bond −2.`];
  return { text: { heading, lines }, journal: `Courted ${name} — ${heading}.` };
}

/** How they lean before the words are said; null where they cannot be said now. */
export function beginProposal(state: GameState, npc: Npc): { bias: number } | null {
  if (!mayPropose(state, npc).ok || !spendEnergy(state, energyCost('propose'))) return null;
  // Only whole steps of 12 in the bond count: 83 gives 6 and 84 gives 7, before the pedigree is
  // added.
  return { bias: Math.floor(npc.bond / 12) + pedigreeLevel(state.person) };
}

export function endProposal(
  state: GameState,
  npc: Npc,
  { won, degree }: ParleySummary,
): Omit<MeetingEnd, 'journal'> & { journal: string[] } {
  const name = npcPrefixedName(npc, state);
  if (!won) {
    // A near miss at degree 1 costs 3 and a flat refusal at 0 costs 8. Courtship stage and the
    // courting flag stay, so the head may ask again.
    const bond = -3 - round(5 * (1 - degree));
    adjustBond(npc, bond);
    return {
      text: {
        heading: `${name} demurs`,
        lines: [`${name} turns the proposal aside, for now. Bond ${signed(bond)}.`],
      },
      journal: [`${name} turned aside your proposal.`],
    };
  }
  // Comes before the gains in bond and renown: when the wedding throws, as it does for people
  // under age, neither has been given.
  const line = welcomeSpouse(state, npc);
  // Enough to fill the bond from any ordinary standing; a bond of 84 ends at 100.
  adjustBond(npc, 100);
  state.person.renown += WEDDING_RENOWN;
  const blood = line ? [`${BLOOD_LINES[line].name} blood enters the house of ${familyNameOf(state.person)}.`] : [];
  return {
    text: {
      heading: `${name} accepts`,
      lines: ['You are wed — the house has a future. Renown +5.'],
    },
    journal: [...blood, `${name} has accepted your proposal — you are wed.`],
  };
}

/** What comes of a note passed in secret: the words for the head, and those for the journal. */
export function settleLiaison(
  state: GameState,
  npc: Npc,
  tier: OutcomeTier,
  isBold: boolean,
  rng: Rng,
): { text: string; journal: string[] } {
  // Asked again at the moment of settling. A refusal returns its reason as the text and leaves
  // energy, honour and bond alone.
  const gate = mayHaveAffair(state, npc);
  if (!gate.ok) return { text: gate.reason, journal: [] };
  spendEnergy(state, energyCost('affair'));
  const head = state.person;
  const name = npcPrefixedName(npc, state);
  // Takes the loss as a positive number and turns the sign itself, so callers must not pass a
  // negative.
  const shame = (honor: number) => adjustClamped(head, 'honor', -honor);
  switch (tier) {
    case 'critical-success':
    case 'success': {
      shame(6);
      adjustBond(npc, 4);
      // A child needs three things: no other affair's child on the way, a head who is not with
      // child, and a woman who does not already expect. These are tested before the draw, so when
      // one fails no chance is rolled and the next draw is the one for whispers.
      if (mayBeginChild(state, npc) && rng.chance(affairConceptionChance(state, npc))) {
        state.affair = { npcId: npc.id, conceivedDay: state.day };
      }
      const evening = 'A lantern-lit evening the two of you will not speak of. Honor −6.';
      // Whispers are drawn for whether or not a child was conceived, and both losses of 6 then
      // fall, 12 in all.
      if (!rng.chance(WHISPER_CHANCE)) return { text: evening, journal: [] };
      shame(6);
      return {
        text: `${evening} Yet whispers follow you in the street. Honor −6 more.`,
        journal: [`Whispers of your liaison with ${name} spread through the village.`],
      };
    }
    // Of the tiers, this one and failure cost no honour; this one even warms the bond a little.
    case 'mixed':
      adjustBond(npc, 1);
      return { text: 'A lingering evening, and nothing more.', journal: [] };
    case 'failure':
      adjustBond(npc, -6);
      return { text: `${name} draws back, wounded by the suggestion. Bond −6.`, journal: [] };
    case 'disaster': {
      // Boldness matters in this tier alone. The figure goes into both the loss and the text, so
      // the two agree, while renown and bond are written out by hand.
      const honor = isBold ? 15 : 6;
      shame(honor);
      adjustClamped(head, 'renown', -2);
      adjustBond(npc, -12);
      return {
        text: `A scene, in the open street. Scandal. Honor −${honor}, Renown −2, Bond −12.`,
        journal: [`A scandalous scene with ${name} in the open street.`],
      };
    }
  }
}

/** A married woman may expect her husband's already. */
const mayBeginChild = (state: GameState, npc: Npc): boolean =>
  !state.affair && !isHeadWithChild(state) && npc.pregnantSince === null;

/**
 * Uses the same rule as a married couple: the older of the two sets the age, and the head's living
 * children crowd the chance. A head of 25 and a partner of 36, with no children and a fertility of
 * 1, give 0.35 × 9/17, about 0.19.
 */
const affairConceptionChance = (state: GameState, npc: Npc): number =>
  conceptionChance(
    Math.max(state.person.ageYears, npc.age),
    livingChildren(state).length,
    fertilityFactor(state.person, npc),
  );
