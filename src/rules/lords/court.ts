/** The imperial palace: who passes its gate, the ranks inside, and what lord and court pay each season. */
import { COURT_RANKS, type CourtRank, GREAT_HOUSE_LINES, SERVICE_RANKS } from '../../data/lords/service';
import { type ActResult, type GateResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import { round } from '../base/rng';
import { bloodOf, primaryLine, primaryPurity } from '../people/blood';
import { courtFavorMult, hasImperialRegard } from '../people/techniques';
import { courtTraits } from '../people/trait-growth';
import type { Person, SkillBlock } from '../records/people';
import type { GameState } from '../state';
import {
  adjustStanding,
  courtRankName,
  currentServiceRank,
  liegeFaction,
  RECOMMENDING_RANK,
  unmetStatGate,
} from './service';

/**
 * Both this and the politics bound are inclusive: renown 25 passes, 24 is refused.
 */
const GATE_RENOWN = 25;
const GATE_POLITICS = 45;
/** Any one of these recommends a stranger. */
const RECOMMENDED = { serviceRank: RECOMMENDING_RANK, fame: 40, purity: 60, renown: 60 };
const INVESTITURE_RENOWN = 6;

/**
 * Court ranks count from one and 0 means none, so the number held already points at the entry
 * above it: at rank 1, COURT_RANKS[1] is the second rank. At the top the lookup gives undefined,
 * which canRiseAtCourt turns into a refusal.
 */
export function nextCourtRank(state: Pick<GameState, 'court'>): CourtRank | undefined {
  return COURT_RANKS[state.court.rank];
}

/** Imperial blood wins favour faster; losses are taken whole. */
export function addCourtFavor(state: Pick<GameState, 'court' | 'person'>, delta: number): number {
  const change = delta > 0 ? round(delta * courtFavorMult(state.person)) : delta;
  // Favor never drops below zero: with 3 in hand, a loss of 10 leaves 0, not a debt to be worked
  // off.
  state.court.favor = Math.max(0, state.court.favor + change);
  return state.court.favor;
}

function hasGreatHouseBlood(person: Pick<Person, 'blood'>): boolean {
  const blood = bloodOf(person);
  return GREAT_HOUSE_LINES.includes(primaryLine(blood)) && primaryPurity(blood) >= RECOMMENDED.purity;
}

/**
 * The order of the checks matters. A bounty is tested before imperial regard, so no blood opens
 * the gate to a wanted head; regard then skips renown, politics and recommendation alike.
 */
export function canEnterCourt(state: GameState, stats: SkillBlock): GateResult {
  const { person, service, culturalFame } = state;
  if ((state.crime.bounties.court ?? 0) > 0) {
    return refuse('You are wanted in the capital. The palace gate stays shut.');
  }
  if (hasImperialRegard(person)) return { ok: true };
  if (person.renown < GATE_RENOWN) return refuse(`Needs renown ${GATE_RENOWN} (yours ${person.renown}).`);
  const shortfall = unmetStatGate([['politics', GATE_POLITICS]], stats);
  if (shortfall) return refuse(shortfall);
  // One of the four is enough. A service rank counts only while an oath stands, and renown 60
  // meets both this and the lower bound above.
  const recommended =
    (service.factionId !== null && service.rank >= RECOMMENDED.serviceRank) ||
    culturalFame >= RECOMMENDED.fame ||
    hasGreatHouseBlood(person) ||
    person.renown >= RECOMMENDED.renown;
  if (recommended) return { ok: true };
  return refuse(
    `Needs a lord's recommendation (${SERVICE_RANKS[RECOMMENDED.serviceRank]!.name} rank or higher in a house's ` +
      `service) — or renown ${RECOMMENDED.renown}, or cultural fame ${RECOMMENDED.fame}, or the blood of a great ` +
      `house at purity ${RECOMMENDED.purity}, on your name alone.`,
  );
}

/**
 * The whole palace gate is tested again at each rise, so a bounty earned since the last
 * investiture also stops the climb.
 */
export function canRiseAtCourt(state: GameState, stats: SkillBlock): GateResult {
  const gate = canEnterCourt(state, stats);
  if (!gate.ok) return gate;
  const next = nextCourtRank(state);
  if (!next) return refuse('There is no rank above yours short of the throne.');
  const { favor } = state.court;
  // Favor is a threshold and is not spent: a head with 110 still has 110 after rising, and needs
  // the full sum of the next rank from there.
  if (favor < next.favor) return refuse(`Needs court favor ${next.favor} (yours ${favor}).`);
  const shortfall = unmetStatGate(next.statGates, stats);
  return shortfall ? refuse(shortfall) : { ok: true };
}

export function investCourtRank(state: GameState, stats: SkillBlock): ActResult {
  const gate = canRiseAtCourt(state, stats);
  if (!gate.ok) return gate;
  // The rank goes up before the note is built, because courtRankName and courtTraits read it from
  // the state.
  state.court.rank += 1;
  state.person.renown += INVESTITURE_RENOWN;
  // Each house, liege and rivals alike, thinks better of the head by 2; the court is left out by
  // its kind.
  for (const faction of state.factions) if (faction.kind === 'house') adjustStanding(state, faction.id, 2);
  const note =
    `In the great hall of Miyako you are invested ${courtRankName(state)}. ` +
    `Renown +${INVESTITURE_RENOWN} — the provinces take note.`;
  return { ok: true, note: [note, ...courtTraits(state)].join(' ') };
}

/** Daily: an emperor without a town, whoever took the last one, has nobody to raise, to pay or to send out. */
export function leaveFallenCourt(state: GameState): string[] {
  // The name has to be read before the court record is reset, or the farewell line would have no
  // rank to tell of.
  const rank = courtRankName(state);
  const hall = state.factions.find(({ kind }) => kind === 'court');
  // Once rank and favor are both zero there is nothing left to strip, so the daily call does not
  // tell the same loss twice.
  if (!hall || hall.settlementIds.length > 0 || (!rank && state.court.favor === 0)) return [];
  state.court = { favor: 0, rank: 0 };
  // Court commissions still open are forfeited; finished ones and those of other tracks keep their
  // status.
  for (const charge of state.commissions) {
    if (charge.track === 'court' && charge.status !== 'done') charge.status = 'forfeited';
  }
  // Favor without a rank is lost silently.
  return rank ? [`${hall.name} has lost its last town, and with it your rank of ${rank}.`] : [];
}

/** At each season start. */
export function paySeasonStipends(state: Pick<GameState, 'coin' | 'court' | 'factions' | 'service'>): string[] {
  const notes: string[] = [];
  // Without an oath this still yields the lowest service rank, so the check for a liege below is
  // what keeps an unsworn head from being paid.
  const { name, stipend } = currentServiceRank(state);
  const liege = liegeFaction(state);
  if (liege && stipend > 0) {
    state.coin += stipend;
    notes.push(`${liege.name} pays your stipend as ${name} — ${formatMon(stipend)}.`);
  }
  // At rank 0 the index is −1, which finds nothing, so no court stipend is paid.
  const courtRank = COURT_RANKS[state.court.rank - 1];
  if (courtRank) {
    state.coin += courtRank.stipend;
    notes.push(`The court's bursar counts out your stipend as ${courtRank.name} — ${formatMon(courtRank.stipend)}.`);
  }
  return notes;
}
