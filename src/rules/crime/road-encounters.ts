/** Strangers who stop the head on the open road: merchants to rob, bandits, and those who want the price on his head. */
import { BOUNTY_HUNTER_NAMES, ROAD_BANDIT_NAMES, ROAD_MERCHANT_NAMES } from '../../data/crime/crimes';
import { type ActResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import type { Rng } from '../base/rng';
import { type PlayerWound, playerWoundNote, UNHURT, woundPlayer } from '../family/deaths';
import { newNpc } from '../people/npc-factory';
import { makeSchedule } from '../people/schedules';
import type { CrimeEncounter, RoadEncounter } from '../records/combat';
import type { Npc, NpcRole, OutcomeTier } from '../records/people';
import type { GameState } from '../state';
import { banditStrength } from '../world/actor-motion';
import { loseHonor, nearestLordId, pickReprisalGuard, totalBounty } from './crime-record';
import { boastQuietly, recordCrime, snatchGood } from './crimes';

/** For every day on the road. */
const ENCOUNTER_CHANCE = 0.1;
/**
 * Rolled only when there is a bounty on the head.
 */
const HUNTER_CHANCE = 0.5;
/**
 * Rolled once no hunter has come; otherwise it is a merchant. Without a bounty a day brings
 * bandits at 4.5% and a merchant at 5.5%. With one it is 5% hunter, 2.25% bandits and 2.75%
 * merchant.
 */
const BANDIT_CHANCE = 0.45;
const BASE_TOLL = 80;
/**
 * Keeps a small bounty from making the hunter almost free.
 */
const LEAST_BRIBE = 100;

/** Lives for one encounter only. */
export function makeRoadFoeNpc(
  state: Pick<GameState, 'day'>,
  kind: RoadEncounter['kind'],
  name: string,
  title: string,
  role: NpcRole,
  kenjutsu: number,
  health: number,
): Npc {
  // The id is built from kind and day, so two foes of one kind on the same day would share it.
  return newNpc({
    id: `road-${kind}-${state.day}`,
    name,
    gender: 'male',
    role,
    title,
    stats: { kenjutsu, charisma: 30, politics: 15 },
    likes: [],
    dislikes: [],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    bond: 0,
    health,
    age: 30,
    houseId: `road-${kind}`,
  });
}

/** Only on the world map, and on most days nobody comes. */
function rollRoadEncounter(state: GameState, rng: Rng): RoadEncounter | null {
  // The scene is tested first, so elsewhere no chance is drawn and the rng stays where it was.
  if (state.scene !== 'worldmap' || !rng.chance(ENCOUNTER_CHANCE)) return null;
  const factionId = nearestLordId(state);
  if (totalBounty(state) > 0 && rng.chance(HUNTER_CHANCE)) return meetHunter(state, factionId, rng);
  return rng.chance(BANDIT_CHANCE) ? meetBandits(state, factionId, rng) : meetMerchant(state, factionId, rng);
}

/**
 * Name, swordsmanship and purse are drawn in this order; changing it would give other merchants
 * from the same seed.
 */
function meetMerchant(state: GameState, factionId: string | null, rng: Rng): RoadEncounter {
  const name = `${rng.pick(ROAD_MERCHANT_NAMES)} the merchant`;
  const title = 'A traveling merchant with a laden pack';
  const foe = makeRoadFoeNpc(state, 'traveler', name, title, 'merchant', rng.int(12, 35), 50);
  return { kind: 'traveler', foe, factionId, purse: rng.int(80, 300), toll: 0 };
}

function meetBandits(state: GameState, factionId: string | null, rng: Rng): RoadEncounter {
  const name = `${rng.pick(ROAD_BANDIT_NAMES)} the bandit`;
  // The foe's strength comes from the head's own base kenjutsu and a roll turned into a fraction
  // of 1.
  const kenjutsu = banditStrength(state.person.baseStats.kenjutsu, rng.int(0, 100) / 100);
  const title = 'A hillside bandit, and the shadows of his fellows';
  const foe = makeRoadFoeNpc(state, 'bandits', name, title, 'talvo', kenjutsu, 70);
  // A better swordsman asks more: kenjutsu 40 makes a toll of 120.
  return { kind: 'bandits', foe, factionId, purse: rng.int(30, 120), toll: BASE_TOLL + kenjutsu };
}

function meetHunter(state: GameState, factionId: string | null, rng: Rng): RoadEncounter {
  const name = `${rng.pick(BOUNTY_HUNTER_NAMES)} the bounty hunter`;
  const title = 'A licensed sword, come to collect the price on your head';
  const foe = makeRoadFoeNpc(state, 'hunter', name, title, 'samurai', rng.int(50, 75), 100);
  return { kind: 'hunter', foe, factionId, purse: rng.int(60, 200), toll: 0 };
}

/** Daily: a guard in the settlement, somebody on the road. */
export function rollCrimeEncounter(state: GameState, rng: Rng): CrimeEncounter | null {
  if (state.scene === 'village') {
    const guard = pickReprisalGuard(state, rng);
    // No guard means null, which passes straight through as no encounter.
    return guard && { kind: 'reprisal', npcId: guard.id };
  }
  const encounter = rollRoadEncounter(state, rng);
  return encounter && { kind: 'road', encounter };
}

export function payBanditToll(state: Pick<GameState, 'coin'>, { toll }: RoadEncounter): ActResult {
  // Tested before anything is taken, so a refusal costs nothing and coin cannot fall below zero.
  // Exactly the toll is enough.
  if (state.coin < toll) return refuse('You cannot cover the toll — it is steel or your heels.');
  state.coin -= toll;
  return { ok: true, note: `You pay the ${formatMon(toll)} toll and the bandits melt back into the hills.` };
}

/** Mon. */
export function hunterBribePrice(state: Pick<GameState, 'crime'>): number {
  // Counts the bounties of all lands together: 300 costs 150, while 150 would give 75 and is
  // raised to 100.
  return Math.max(LEAST_BRIBE, Math.floor(totalBounty(state) / 2));
}

/** The bounty stands: he lets the head go, and the next one will not have heard of it. */
export function bribeBountyHunter(state: Pick<GameState, 'crime' | 'coin'>): ActResult {
  const price = hunterBribePrice(state);
  if (state.coin < price) return refuse('You cannot meet his price.');
  // Only coin changes; the bounties are left as they were, so a hunter can come again.
  state.coin -= price;
  return {
    ok: true,
    note:
      `He weighs your ${formatMon(price)} against the magistrate's paper, shrugs, and rides on. ` +
      'The bounty still stands.',
  };
}

/**
 * The last words come from the wound, for the caller to act on if the head was struck down.
 */
export interface RoadRobberyResult extends Pick<PlayerWound, 'lastWords'> {
  note: string;
  /** Mon. */
  took: number;
}

/**
 * The tier is settled by the caller; this applies its price in honor, loot, harm and law. Purse 75
 * gives 75 on either success, 37 on a mixed result and nothing below that.
 */
export function resolveRoadRobbery(
  state: GameState,
  { foe, factionId, purse }: RoadEncounter,
  tier: OutcomeTier,
  rng: Rng,
): RoadRobberyResult {
  loseHonor(state, 6);
  // A function and not a value, because recordCrime changes the state: it must run only in the
  // branches where somebody tells.
  const told = (): string => recordCrime(state, factionId, 'brigandage');
  // Lets the untouched outcomes share the closing lines with those that wound.
  let wound = UNHURT;
  let took = 0;
  let note: string;
  if (tier === 'critical-success' || tier === 'success') {
    took = purse;
    // The extra good is rolled for on a critical success only; other tiers skip the draw.
    const good = tier === 'critical-success' && rng.chance(0.5) ? snatchGood(state, rng) : null;
    boastQuietly(state, 6);
    const goods = good ? ` and ${good.name.toLowerCase()} from the pack` : '';
    note = `${foe.name} hands over ${formatMon(took)}${goods} at the point of your blade. Infamy +6, Honor −6.`;
    // Even a robbery that succeeds is reported about one time in three.
    if (rng.chance(0.35)) note += ` ${told()}`;
  } else if (tier === 'mixed') {
    took = Math.floor(purse / 2);
    wound = woundPlayer(state, rng.int(2, 8), rng);
    note =
      `A struggle in the dust — you come away with ${formatMon(took)}, and ${foe.name} flees to tell the tale. ` +
      `Honor −6. ${told()}`;
  } else {
    // Harm is 8 to 18 for a failure and 18 to 32 for a disaster, rolled once so that the note
    // names the same number that woundPlayer was given.
    const harm = tier === 'failure' ? rng.int(8, 18) : rng.int(18, 32);
    wound = woundPlayer(state, harm, rng);
    note =
      `${foe.name} fights you off (Health −${harm}) and spurs away to report a brigand on the road. ` +
      `Honor −6. ${told()}`;
  }
  // Done in one place for every tier; a lost fight adds 0.
  state.coin += took;
  return {
    lastWords: wound.lastWords,
    note: note + playerWoundNote(wound),
    took,
  };
}
