/** The grand tournament that a castle town holds every autumn. Host and opponents follow from the seed and the year. */
import { XP_AWARDS } from '../../data/people/training';
import {
  DUELIST_EPITHETS_HIGH,
  DUELIST_EPITHETS_LOW,
  DUELIST_EPITHETS_MID,
  TOURNAMENT_PRIZE_MON,
} from '../../data/venues/duelists';
import { type GateResult, refuse } from '../base/answers';
import { seasonName, yearsElapsed } from '../base/calendar';
import { formatMon, spendCoin } from '../base/money';
import { hashWithSeed, makeSeededRng } from '../base/rng';
import { addHousePrestige } from '../family/house';
import { findUniqueBlade } from '../holdings/equipment';
import { grantUniqueBlade, randomDuelistName } from '../holdings/sword-career';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { addServiceFavor, adjustStanding, liegeFaction } from '../lords/service';
import { addLevelXp } from '../people/levels';
import { adjustClamped } from '../people/person';
import type { GameState } from '../state';
import { nodeOf, wayTo } from '../world/places';
import type { Swordsman } from './duel-board';

/** In mon. */
export const ENTRY_FEE = 100;
/**
 * What the loser of the final gets; it is fixed, unlike the champion's prizeMon.
 */
const RUNNER_UP_PURSE = 250;
const SECOND_BLADE_PURSE = 500;

/**
 * Worked out anew from the day, the seed and the map whenever it is asked for. Only its id is kept
 * in the state, in `tournaments.entered`.
 */
export interface Tournament {
  /**
   * Holds the year, so an entry made in one year does not count for the next.
   */
  id: string;
  year: number;
  hostVillageId: string;
  hostName: string;
  /**
   * May be empty, in which case winTournament changes no lord's standing.
   */
  hostLordId: string;
  bladeId: string;
  prizeMon: number;
  /** The last is the final. */
  rounds: Swordsman[];
}

/**
 * In order of play, with skill ranges that do not overlap: the best of one round, 46, is below the
 * weakest of the next, 52. The index also raises the age bounds, from 20 and 34 in the first round
 * to 30 and 46 in the final.
 */
const ROUNDS: readonly {
  epithets: readonly string[];
  role: Swordsman['role'];
  kenjutsu: readonly [number, number];
}[] = [
  { epithets: DUELIST_EPITHETS_LOW, role: 'talvo', kenjutsu: [38, 46] },
  { epithets: DUELIST_EPITHETS_MID, role: 'samurai', kenjutsu: [52, 60] },
  { epithets: DUELIST_EPITHETS_HIGH, role: 'samurai', kenjutsu: [66, 74] },
];

/** Null outside autumn, and in a world without castle seats. */
export function tournamentOfYear(state: Pick<GameState, 'day' | 'seed' | 'overworld'>): Tournament | null {
  const { nodes } = state.overworld;
  // Whoever rules from them now: the lists stay where the heralds have called them, also when a seat falls that autumn.
  const castles = nodes.filter(({ archetype }) => archetype === 'castle-town');
  // Current seats are used only where the map has no castle town at all.
  const hosts = castles.length > 0 ? castles : nodes.filter(({ isCastleSeat }) => isCastleSeat);
  if (seasonName(state.day) !== 'Autumn' || hosts.length === 0) return null;
  // Counted from 0, so the first autumn is an even year and offers 'blade-shirasagi'.
  const year = yearsElapsed(state.day);
  const id = `tourney-${year}`;
  // A fresh generator from the year's id and the seed makes repeated calls agree. The draws must
  // keep their order, host first and then name, epithet, kenjutsu and age round by round; an added
  // or moved draw changes those after it, even for a tournament already entered.
  const rng = makeSeededRng(hashWithSeed(id, state.seed));
  const host = rng.pick(hosts);
  // Shared by the name draws of all rounds, so each one knows the names already given.
  const taken = new Set<string>();
  return {
    id,
    year,
    hostVillageId: host.villageId,
    hostName: host.name,
    hostLordId: host.lordId,
    bladeId: year % 2 === 0 ? 'blade-shirasagi' : 'blade-yamakaze',
    prizeMon: TOURNAMENT_PRIZE_MON,
    rounds: ROUNDS.map(({ epithets, role, kenjutsu }, round) => ({
      id: `${id}-r${round}`,
      name: randomDuelistName(rng, taken),
      epithet: rng.pick(epithets),
      role,
      kenjutsu: rng.int(...kenjutsu),
      age: rng.int(20 + 5 * round, 34 + 6 * round),
    })),
  };
}

/** This year's tournament when the player stands in its town. */
export function tournamentHere(state: GameState): Tournament | null {
  // Being in the host's village is not enough: on the world map the scene differs and there is no
  // tournament to enter.
  const tournament = state.scene === 'village' ? tournamentOfYear(state) : null;
  return tournament?.hostVillageId === state.currentVillageId ? tournament : null;
}

/**
 * Asks only for the id, so it can be used without working out the whole tournament.
 */
export function hasEnteredTournament(state: Pick<GameState, 'tournaments'>, { id }: Pick<Tournament, 'id'>): boolean {
  return state.tournaments.entered.includes(id);
}

/**
 * Takes the fee and records the entry, or changes nothing and gives the reason.
 */
export function payTournamentEntry(
  state: Pick<GameState, 'tournaments' | 'coin'>,
  tournament: Pick<Tournament, 'id'>,
): GateResult {
  // Must come before the payment, or a second try would cost another fee.
  if (hasEnteredTournament(state, tournament)) return refuse('You have already taken your place this year.');
  // spendCoin both tests the purse and takes the fee, so the entry is recorded only after it
  // succeeds.
  if (!spendCoin(state, ENTRY_FEE).ok) return refuse(`The entry fee is ${formatMon(ENTRY_FEE)}.`);
  state.tournaments.entered.push(tournament.id);
  return { ok: true };
}

export function prizeBladeName(tournament: Pick<Tournament, 'bladeId'>): string {
  return findUniqueBlade(tournament.bladeId)?.name ?? 'a named blade';
}

/** What heralds cry when the season turns; nothing where no lists are drawn. */
export function tournamentNews(state: Pick<GameState, 'day' | 'seed' | 'overworld' | 'currentVillageId'>): string[] {
  // Uses tournamentOfYear and not tournamentHere, because the news is heard far from the host town
  // too.
  const held = tournamentOfYear(state);
  const host = held && nodeOf(state, held.hostVillageId);
  if (!held || !host) return [];
  const here = nodeOf(state, state.currentVillageId);
  // The way is left out when the player is in the host town already, or when the current village
  // is not on the map.
  const where = !here || here === host ? '' : `, ${wayTo(here.pos, host.pos)}`;
  const prize = `${formatMon(held.prizeMon)} and the blade ${prizeBladeName(held)} to whoever is left standing`;
  return [`The lists of autumn — ${held.hostName} holds the grand tournament${where}: ${prize}.`];
}

/** The champion's reward, told line by line. */
export function winTournament(state: GameState, tournament: Tournament): string[] {
  // Keeps no note of having paid, so it must be called once for each title won; a second call pays
  // the purse again.
  const head = state.person;
  state.coin += tournament.prizeMon;
  adjustClamped(head, 'renown', 8);
  adjustClamped(head, 'honor', 2);
  addHousePrestige(state, 3);
  state.tournaments.titles++;
  const lines = [`The purse is ${formatMon(tournament.prizeMon)}. Renown +8, honor +2, house prestige +3.`];

  // Gives the line to be told, or null when the house has the blade already; coin is then paid
  // instead and the second line says so.
  const blade = grantUniqueBlade(state, tournament.bladeId);
  if (blade === null) state.coin += SECOND_BLADE_PURSE;
  lines.push(
    blade ??
      `The prize blade already hangs in your house — the host adds ${formatMon(SECOND_BLADE_PURSE)} in its stead.`,
  );
  lines.push(...addLevelXp(head, XP_AWARDS['tournament-title']));
  // Everything above is owed to any champion; what follows needs a lord to be pleased by it.
  if (!tournament.hostLordId) return lines;
  adjustStanding(state, tournament.hostLordId, 2);
  // Only a head sworn to the host himself gains favor, on top of the standing that any champion
  // gets.
  if (state.service.factionId === tournament.hostLordId) {
    addServiceFavor(state, 12);
    const gender = genderOfRuler(liegeFaction(state));
    lines.push(wordsOf(gender, 'Your liege watched you take his tournament — favor +12.'));
  }
  return lines;
}

/**
 * Coin and renown only: no title is counted, and neither honor, prestige nor standing changes.
 */
export function tournamentRunnerUpReward(state: GameState): string[] {
  state.coin += RUNNER_UP_PURSE;
  adjustClamped(state.person, 'renown', 3);
  return [`Second sword of the tournament — ${formatMon(RUNNER_UP_PURSE)} and renown +3.`];
}
