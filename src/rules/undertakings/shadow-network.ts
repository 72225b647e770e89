/** Life in the shadow network: who is taken in, how a contract begins, and what comes of it. */
import { SHADOW_CONTRACTS, SHINOBI_RANKS, type ShadowContract } from '../../data/undertakings/shadow-contracts';
import { formatMon } from '../base/money';
import { type Rng, seedForText } from '../base/rng';
import { capital } from '../base/words';
import { type FightEnd, type Fought, settleFight } from '../combat/settlement';
import { addInfamy, loseHonor } from '../crime/crime-record';
import { energyCost, hasEnergy, spendEnergy } from '../holdings/energy';
import { ownsItem } from '../holdings/equipment';
import { headEffectiveStats } from '../holdings/stat-bonus';
import { addLevelXp } from '../people/levels';
import { makeStandInNpc } from '../people/npc-factory';
import type { BoutResult } from '../records/duel';
import type { Npc, OutcomeTier } from '../records/people';
import type { OpenNight, ShinobiRecord } from '../records/undertakings';
import type { GameState } from '../state';
import { availableShadowContracts, completeShadowContract, newShinobiRecord } from './shadow-contracts';

const LEAST_KENJUTSU = 45;
/** Nobody hires the upright for this. */
const MOST_HONOR = 70;
/**
 * The text told in joinShadowNetwork names this number in words of its own, so the two have to be
 * changed together.
 */
const JOINING_SHAME = 4;
/** From here on nobody of the network moves. */
export const TOO_HOT = 80;
/** Part of the heat that a castle's watch adds to its own. */
const WATCH_PER_HEAT = 0.2;
/**
 * Mixed into the world's seed before the contract and the day are added. Another value would give
 * every contract night a different seed.
 */
const CASTLE_SEED_MIX = 1597463007;
const MARKS_AGE = 45;
/** Health in which a mark is found: asleep, half awake, up and armed. */
const MARKS_HEALTH = { asleep: 28, stirring: 65, armed: 100 };
/**
 * Added once for each outcome. Three botched killings from nothing make 75, still below TOO_HOT; a
 * fourth makes 100. The text of a failed operation spells out the 24 of roused, so it must follow
 * any change here.
 */
const HEAT = { clean: 4, glimpsed: 14, roused: 24, killed: 18, botched: 25 };
/** Given with the rank. */
const PROMOTION_GEAR: Readonly<Record<number, string>> = { 2: 'shinobi-shozoku', 3: 'kusarigama' };

/**
 * Both limits are included: 45 kenjutsu with 70 honor is enough, while 44 or 71 is not.
 */
const shinobiJoinCheck = (kenjutsu: number, honor: number): boolean =>
  kenjutsu >= LEAST_KENJUTSU && honor <= MOST_HONOR;

/**
 * The skill is the effective one, with whatever headEffectiveStats counts in, while honor is taken
 * as it stands.
 */
export const mayJoinShadows = (state: GameState): boolean =>
  !state.shinobi && shinobiJoinCheck(headEffectiveStats(state).kenjutsu, state.person.honor);

/** "Genin 下忍" */
export function shadowRank({ rank }: ShinobiRecord): string {
  // The rank is a place in the list, counted from 0, and one outside the list is shown as the
  // first.
  const { name, kanji } = SHINOBI_RANKS[rank] ?? SHINOBI_RANKS[0]!;
  return `${name} ${kanji}`;
}

/**
 * A new record has no count of its own, so the list of finished contracts is measured instead.
 */
export const contractsDone = ({ completed, done }: ShinobiRecord): number => completed ?? done.length;
/**
 * A new record carries no heat either. Reading it here as 0 keeps sums and comparisons from
 * working with undefined.
 */
export const heatOf = ({ heat = 0 }: ShinobiRecord): number => heat;

/** Nothing for a head who does not belong to the network. */
export function addHeat({ shinobi }: Pick<GameState, 'shinobi'>, heat: number): void {
  // Only the upper end is held: 90 and 24 more make 100.
  if (shinobi) shinobi.heat = Math.min(100, heatOf(shinobi) + heat);
}

/** Being caught ends in failure; a glimpse does not. */
export const hasSlippedThrough = (tier: OutcomeTier): boolean => tier !== 'failure' && tier !== 'disaster';

/**
 * Asks neither for skill nor for honor, which is the part of mayJoinShadows. It does refuse a
 * member, whose rank and finished contracts a fresh record would wipe out.
 */
export function joinShadowNetwork(state: GameState): { told: string; journal: string[] } {
  if (state.shinobi) return { told: 'The offer is already made.', journal: [] };
  state.shinobi = newShinobiRecord();
  loseHonor(state, JOINING_SHAME);
  return {
    told: 'A token changes hands, a place is named for the morrow. You are genin now — the shadow board is open to you. Honor −4.',
    journal: ['You are taken into a shinobi network — a genin of the shadows.'],
  };
}

/**
 * The contract is compared as an object, not by its id. It has to be a row of SHADOW_CONTRACTS
 * itself, as contractById gives it; a copy with the same fields counts as closed.
 */
const isOpen = ({ shinobi }: GameState, contract: ShadowContract): boolean =>
  shinobi !== null && availableShadowContracts(shinobi).includes(contract);

/**
 * Changes nothing, so it can be asked as often as needed. A heat of 79 still lets a contract
 * begin, 80 does not.
 */
export function mayBeginContract(state: GameState, contract: ShadowContract): boolean {
  return isOpen(state, contract) && heatOf(state.shinobi!) < TOO_HOT && hasEnergy(state, energyCost('rob'));
}

/** Null when the board has changed since it was read. */
export function beginShadowContract(state: GameState, contract: ShadowContract): OpenNight | null {
  // The energy is spent within the condition and only after the other checks have passed, so a
  // contract that may not begin costs none.
  if (!mayBeginContract(state, contract) || !spendEnergy(state, energyCost('rob'))) return null;
  // The ward takes in the heat of this moment, and later heat does not change it. The seed hangs
  // on world, contract and day, so a second try on the same day gets the same one.
  state.night = {
    kind: 'contract',
    contractId: contract.id,
    ward: contract.ward + WATCH_PER_HEAT * heatOf(state.shinobi!),
    seed: seedForText(state.seed ^ CASTLE_SEED_MIX, `${contract.id}/${state.day}`),
  };
  return state.night;
}

/** Writes the contract down and pays it. Returns the name of a new rank. */
function fulfil(state: GameState, contract: ShadowContract): string | null {
  // A null from here means no promotion, but also a contract that was refused, and the pay below
  // follows either way. Callers therefore have to ask isOpen first, or the same contract would be
  // paid again.
  const rank = completeShadowContract(state.shinobi!, contract);
  state.coin += contract.rewardMon;
  addInfamy(state, contract.infamy);
  if (!rank) return null;
  // Ranks without an entry bring no gear, and a piece already owned is not given twice.
  const gear = PROMOTION_GEAR[rank];
  if (gear && !ownsItem(state, gear)) state.inventory.push(gear);
  // Read after the contract was written down, so it names the new rank.
  return shadowRank(state.shinobi!);
}

/** What is told of papers, stores and captives; null when the contract was settled before. */
export function settleObjectiveContract(state: GameState, contract: ShadowContract, tier: OutcomeTier): string | null {
  // Heat is not asked about here: a night that was begun may be settled however hot it has become.
  if (!isOpen(state, contract)) return null;
  if (!hasSlippedThrough(tier)) {
    // Nothing is written down, so the contract stays on the board for another try.
    addHeat(state, HEAT.roused);
    return 'The operation failed. The network’s watchers advise caution; attention rises by 24.';
  }
  const promoted = fulfil(state, contract);
  addHeat(state, tier === 'mixed' ? HEAT.glimpsed : HEAT.clean);
  // Measured by the rank the contract asks for, not by the head's own: one for rank 1 gives 140.
  addLevelXp(state.person, 100 + 40 * contract.minRank);
  const told = `${capital(contract.mark)}: operation complete. ${contract.rewardMon} mon earned.`;
  if (!promoted) return told;
  // shadowRank gives name and kanji with a space between, and only the part before the first space
  // is told here.
  return `${told} Promoted to ${promoted.split(' ')[0]}; the network supplies new equipment.`;
}

/** Past the walls, somebody has to be faced. */
export function beginKilling(state: GameState, contract: ShadowContract, tier: OutcomeTier): void {
  // Contracts with an objective have no mark to fight and are settled by settleObjectiveContract.
  if (!isOpen(state, contract) || contract.objective) return;
  // The mixed outcome has to be tested first, because it too counts as having slipped through and
  // would otherwise find the mark asleep.
  const health = tier === 'mixed' ? 'stirring' : hasSlippedThrough(tier) ? 'asleep' : 'armed';
  state.duel = { kind: 'mark', contractId: contract.id, health: MARKS_HEALTH[health] };
}

export const contractById = (id: string): ShadowContract | undefined => SHADOW_CONTRACTS.find((row) => row.id === id);

export function markOf({ id, mark, role = 'peasant', kenjutsu = 0 }: ShadowContract, health: number): Npc {
  return { ...makeStandInNpc(`mark-${id}`, mark, role, kenjutsu, MARKS_AGE), health };
}

/**
 * Hands the bout to settleFight and supplies what is told of a flight, a defeat or a victory. Only
 * a victory pays and closes the contract.
 */
export function settleKillContract(
  state: GameState,
  contract: ShadowContract,
  mark: Npc,
  result: BoutResult,
  rng: Rng,
): FightEnd {
  // A contract settled before gets a blank ending: no heat, no pay, and settleFight is never
  // reached.
  if (!isOpen(state, contract)) return { heading: '', lines: [], journal: [], won: false };
  // Serves a flight and a lost fight alike. The contract is not written down, so a head who lives
  // may try it again.
  const botched = ({ lines, journal }: Fought): string => {
    addHeat(state, HEAT.botched);
    lines.push(
      state.person.alive
        ? 'The blow goes wide, the alarm is raised, and you slip back over the wall empty-handed. The network does not forget a botched job.'
        : 'Lanterns gather around you, and nobody comes over the wall. The network never knew your name.',
    );
    journal.push(`Shinobi contract failed: ${mark.name} lives.`);
    return 'The mark lives';
  };
  return settleFight(state, mark, result, rng, {
    lastWords: `${state.person.name} dies in a stranger’s house by night, and nobody claims the body.`,
    flight: botched,
    story(fought) {
      if (!fought.won) return botched(fought);
      const { lines, journal } = fought;
      // A spared mark comes this way too: the contract counts, pays and heats just as a killing
      // does, and only one more line is told.
      const promoted = fulfil(state, contract);
      addHeat(state, HEAT.killed);
      const pay = formatMon(contract.rewardMon);
      if (result.spared) lines.push('You lower your blade. By dawn the house stands empty, and nobody asks where to.');
      lines.push(
        `The contract is fulfilled — no witness, no name. ${pay} reaches your purse by unseen hands. (Infamy +${contract.infamy}.)`,
      );
      if (promoted) lines.push(`The network takes note of the work. You are raised to ${promoted}.`);
      journal.push(`Shinobi contract fulfilled: ${mark.name} silenced (+${pay}).`);
      return `${mark.name} is silenced`;
    },
  });
}
