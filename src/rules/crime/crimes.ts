/** Crimes of the head: how they end, who hears of them, and how slowly they are forgotten. */
import {
  BOUNTY_DECAY_RATE,
  CRIME_KINDS,
  type CrimeKind,
  PURSE_BY_ROLE,
  ROBBERY_WITNESS_CHANCE,
  ROBBERY_WITNESS_CHANCE_CRITICAL,
} from '../../data/crime/crimes';
import { TRADE_GOODS, type TradeGood } from '../../data/holdings/trade-goods';
import { type ActResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import type { Rng } from '../base/rng';
import { type PlayerWound, playerWoundNote, UNHURT, woundPlayer } from '../family/deaths';
import { addCargo } from '../holdings/cargo';
import { adjustStanding, betrayLiege } from '../lords/service';
import { adjustBond } from '../people/bonds';
import { npcEffectiveStats } from '../people/npc-stats';
import { addPiety } from '../people/pursuits';
import type { Npc, OutcomeTier } from '../records/people';
import type { GameState } from '../state';
import { addInfamy, loseHonor } from './crime-record';

/**
 * The note that atone returns spells out the infamy and honor as plain text, so it has to change
 * together with these numbers.
 */
export const ATONEMENT = { offering: 200, infamy: 8, honor: 2 };
/** Days in which infamy falls by one point. */
const INFAMY_FADING = 4;
/** Days without a crime before bounties begin to be forgotten. */
const QUIET_DAYS = 30;
/** Mon; nobody rides out for less. */
const LEAST_BOUNTY = 25;
/** Whoever fights this well beats a robber back. */
const ABLE_VICTIM = 40;
/**
 * Victims who may lose goods besides their purse.
 */
const WEALTHY_ROLES: readonly Npc['role'][] = ['merchant', 'lord', 'emperor'];

/**
 * The last argument is the wording used when no faction has that id.
 */
function landsOf(state: Pick<GameState, 'factions'>, factionId: string, elsewhere: string): string {
  const faction = state.factions.find(({ id }) => id === factionId);
  return faction ? `${faction.name} lands` : elsewhere;
}

/** Returns what the player hears of it. */
export function recordCrime(state: GameState, factionId: string | null, kind: CrimeKind): string {
  // Infamy, the day of the crime and piety change for every crime, with or without a lord to hunt
  // for it. Only what follows the early return depends on the faction.
  const { infamy, bounty, standing, label } = CRIME_KINDS[kind];
  const { crime } = state;
  addInfamy(state, infamy);
  // Starts the quiet days anew for all bounties, not just for the one in these lands.
  crime.lastCrimeDay = state.day;
  const pietyLoss = Math.ceil(infamy / 2);
  // Has to be read before addPiety lowers the value, or a head who loses the last piety would hear
  // nothing of it.
  const pietyText = state.piety > 0 ? ` The kami turn their faces away — Piety −${pietyLoss}.` : '';
  addPiety(state, -pietyLoss);
  // No magistrate hunts the one who appoints him.
  if (factionId === null || factionId === state.ownedFaction) {
    return `Word of your ${label} travels. Infamy +${infamy}.${pietyText}`;
  }

  // Bounties in the same lands add up, and the notice names the sum: 100 owed and 500 for a new
  // crime read as 600.
  const owed = (crime.bounties[factionId] ?? 0) + bounty;
  crime.bounties[factionId] = owed;
  adjustStanding(state, factionId, -standing);
  const notice =
    `Word of your ${label} spreads — you are wanted in ${landsOf(state, factionId, 'these lands')} ` +
    `(bounty ${formatMon(owed)}). Infamy +${infamy}.${pietyText}`;
  // Comes after bounty and standing are written. Its text, if there is any, closes the notice.
  const betrayal = betrayLiege(state, factionId);
  return betrayal ? `${notice} ${betrayal}` : notice;
}

/** At a shrine. */
export function atone(state: GameState): ActResult {
  const { offering, infamy, honor } = ATONEMENT;
  // Both refusals come before the first change, so a refused head keeps coin, infamy and honor as
  // they were.
  if (state.crime.infamy <= 0) return refuse('You have nothing to atone for.');
  if (state.coin < offering) return refuse(`Atonement asks a ${formatMon(offering)} offering.`);
  state.coin -= offering;
  addInfamy(state, -infamy);
  // A negative loss is a gain, so this gives honor.
  loseHonor(state, -honor);
  return {
    ok: true,
    note: 'The monk hears your misdeeds and burns the paper they are written on. Infamy −8, Honor +2.',
  };
}

/** Daily. */
export function decayCrime(state: Pick<GameState, 'crime' | 'day' | 'factions'>, isSeasonStart: boolean): string[] {
  const { crime, day } = state;
  // Goes by the calendar and not by the last crime: infamy falls on day 120 but not on 121, even
  // if a crime was done the day before.
  if (crime.infamy > 0 && day % INFAMY_FADING === 0) addInfamy(state, -1);
  // Bounties fade only at the start of a season, and only when the quiet days have passed by then.
  // Otherwise they wait for the next season.
  if (!isSeasonStart || day - crime.lastCrimeDay < QUIET_DAYS) return [];
  const notes: string[] = [];
  // Object.entries builds its list beforehand, so deleting a bounty inside the loop makes it skip
  // none.
  for (const [factionId, bounty] of Object.entries(crime.bounties)) {
    // Rounding down makes small sums fade a little faster. What falls below LEAST_BOUNTY is
    // removed altogether and told of, while a bounty that merely shrinks goes unmentioned.
    const left = Math.floor(bounty * (1 - BOUNTY_DECAY_RATE));
    if (left >= LEAST_BOUNTY) {
      crime.bounties[factionId] = left;
      continue;
    }
    delete crime.bounties[factionId];
    notes.push(`The hue and cry for you in ${landsOf(state, factionId, 'distant lands')} dies down.`);
  }
  return notes;
}

/**
 * The lastWords come from the wound and are empty for a robbery that drew no blood.
 */
export interface RobberyResult extends Pick<PlayerWound, 'lastWords'> {
  note: string;
  /** Mon. */
  took: number;
  goodId: string | null;
  witnessed: boolean;
}

/** One unit of something, when there is room for it. */
export function snatchGood(state: GameState, rng: Rng): TradeGood | null {
  // The good is drawn before the room is tested, so a full cargo uses up a draw as well and yields
  // null.
  const good = rng.pick(TRADE_GOODS);
  return addCargo(state, good.id, 1) > 0 ? good : null;
}

/**
 * Settles bond and honor first, then lets robberyStory roll the haul and deal the wound, and only
 * then pays out and records the crime. The note is put together from all of these in the order in
 * which they are told.
 */
export function resolveRobbery(
  state: GameState,
  victim: Npc,
  factionId: string | null,
  tier: OutcomeTier,
  rng: Rng,
): RobberyResult {
  const isDisaster = tier === 'disaster';
  const shame = isDisaster ? 8 : 6;
  adjustBond(victim, isDisaster ? -100 : -60);
  loseHonor(state, shame);
  const { text, took, goodId, witnessed, wound } = robberyStory(state, victim, tier, rng);
  state.coin += took;
  // Recording happens while the text is built, so an unseen robbery leaves infamy, piety and
  // bounties alone.
  const told = witnessed ? ` ${recordCrime(state, factionId, 'robbery')}` : ' No one who matters saw.';
  return {
    lastWords: wound.lastWords,
    note: `${text} Honor −${shame}.${told}${playerWoundNote(wound)}`,
    took,
    goodId,
    witnessed,
  };
}

interface RobberyStory {
  text: string;
  took: number;
  goodId: string | null;
  witnessed: boolean;
  wound: PlayerWound;
}

/**
 * Rolls what the tier yields and deals the wound at once, but leaves coin and crime to
 * resolveRobbery. Goods are the exception, as snatchGood loads them here.
 */
function robberyStory(state: GameState, victim: Npc, tier: OutcomeTier, rng: Rng): RobberyStory {
  const purse = PURSE_BY_ROLE[victim.role];
  // What holds for the three worse tiers unless they override it: nothing taken, and always seen.
  const caught = { took: 0, goodId: null, witnessed: true, wound: UNHURT };
  if (tier === 'critical-success' || tier === 'success') {
    const took = rng.int(...purse);
    // The chance is rolled for wealthy victims only. A poor one costs no draw, which shifts the
    // later rolls of the same seed.
    const good = WEALTHY_ROLES.includes(victim.role) && rng.chance(0.5) ? snatchGood(state, rng) : null;
    const isPerfect = tier === 'critical-success';
    const witnessed = rng.chance(isPerfect ? ROBBERY_WITNESS_CHANCE_CRITICAL : ROBBERY_WITNESS_CHANCE);
    const sum = formatMon(took);
    const text = isPerfect
      ? `Steel at the throat, and it is over in a breath — ${victim.name} hands over ${sum}${good ? ' and their goods' : ''}.`
      : `${victim.name} empties their purse into your hand — ${sum}${good ? ', goods and all' : ''}.`;
    return { text, took, goodId: good?.id ?? null, witnessed, wound: UNHURT };
  }
  if (tier === 'mixed') {
    // Half the purse, rounded down: a roll of 7 yields 3.
    const took = Math.floor(rng.int(...purse) / 2);
    const wound = woundPlayer(state, rng.int(2, 6), rng);
    const text = `A scuffle in the open street — you wrestle ${formatMon(took)} free, but half the village sees it.`;
    return { ...caught, text, took, wound };
  }
  // A failure has two endings. A victim with a kenjutsu of 39 merely gets away, while one with 40
  // falls through to the beating below.
  if (tier === 'failure' && npcEffectiveStats(victim).kenjutsu < ABLE_VICTIM) {
    return { ...caught, text: `${victim.name} twists free, shouting for the guard. You take nothing.` };
  }
  // A disaster wounds whatever the victim's skill, and its lightest harm equals the heaviest of a
  // failure.
  const harm = tier === 'failure' ? rng.int(8, 18) : rng.int(18, 32);
  const wound = woundPlayer(state, harm, rng);
  const text =
    tier === 'failure'
      ? `${victim.name} is no easy mark — they beat you back bloodied (Health −${harm}) and raise the alarm.`
      : `${victim.name} turns on you like a cornered animal — you stagger away badly cut (Health −${harm}), the whole ` +
        `street shouting.`;
  return { ...caught, text, wound };
}

/** Leaning on a shopkeeper, in the lands of the house that rules the settlement. */
export function resolveExtortion(
  state: GameState,
  factionId: string | null,
  tier: OutcomeTier,
  rng: Rng,
): { note: string; took: number } {
  // Honor goes before the outcome is told, and the notes below repeat the 6 or 4 as plain text.
  loseHonor(state, tier === 'disaster' ? 6 : 4);
  // Kept as a function because recordCrime changes the state. Only the endings that reach the
  // guard call it, each of them once.
  const told = (): string => recordCrime(state, factionId, 'extortion');
  switch (tier) {
    case 'critical-success':
    case 'success': {
      const took = tier === 'success' ? rng.int(60, 150) : rng.int(120, 260);
      state.coin += took;
      // Takes the place of recordCrime for a shopkeeper who keeps silent, so neither bounty nor
      // loss of standing or piety follows.
      boastQuietly(state, 3);
      const note =
        `The shopkeeper pays ${formatMon(took)} for "protection", eyes on the floor. ` +
        `Word of it stays behind the counter. Infamy +3, Honor −4.`;
      return { note, took };
    }
    case 'mixed': {
      const took = rng.int(20, 60);
      state.coin += took;
      const note =
        `A few coins land on the counter — ${formatMon(took)} — but the shopkeeper grumbles it to the guard by evening. ` +
        `Honor −4. ${told()}`;
      return { note, took };
    }
    case 'failure': {
      const note = `The shopkeeper stares you down and reports you before the door swings shut. Honor −4. ${told()}`;
      return { note, took: 0 };
    }
    // Takes the disaster, the one tier not named above.
    default: {
      const note = `The whole street hears the shouting — the guard is summoned at once. Honor −6. ${told()}`;
      return { note, took: 0 };
    }
  }
}

/** Infamy without a bounty: people talk, but nobody goes to the magistrate. */
export function boastQuietly(state: Pick<GameState, 'crime' | 'day'>, infamy: number): void {
  addInfamy(state, infamy);
  // Talk counts as a crime here: bounties from earlier deeds have to wait out the quiet days
  // again.
  state.crime.lastCrimeDay = state.day;
}

/**
 * When escaped is false the fight goes on, and the caller has to carry it further.
 */
interface EscapeResult extends Pick<PlayerWound, 'lastWords'> {
  note: string;
  escaped: boolean;
}

/** Breaking away from guards, or from somebody on the road. */
export function resolveEscape(state: GameState, tier: OutcomeTier, rng: Rng): EscapeResult {
  if (tier === 'critical-success' || tier === 'success') {
    const note = 'You break away clean and vanish into the crowd of the world.';
    return { lastWords: [], note, escaped: true };
  }
  const escaped = tier === 'mixed';
  // Getting away wounded costs little: a roll of 9 is halved to 4 and raised to 6. The two worse
  // tiers use their roll as it is.
  const harm = escaped ? Math.floor(rng.int(5, 14) / 2) + 2 : tier === 'failure' ? rng.int(10, 20) : rng.int(18, 32);
  // The wound may kill. Since escaped follows from the tier alone, a death shows in lastWords and
  // not there.
  const wound = woundPlayer(state, harm, rng);
  const story = escaped
    ? `You break away, but not before a blade finds you (Health −${harm}).`
    : `They cut off your escape — steel bites (Health −${harm}) and the fight goes on.`;
  return {
    lastWords: wound.lastWords,
    note: story + playerWoundNote(wound),
    escaped,
  };
}
