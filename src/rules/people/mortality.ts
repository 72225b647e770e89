/** How people are hurt, fall ill and die: the chances, the blow of a blade, and the death of a resident. */
import { isFeatureOn } from '../base/flags';
import { clampBetween, type Rng, round } from '../base/rng';
import { factionLedBy, succeedFactionLord } from '../province/faction-succession';
import { rulerDeathUnrest } from '../province/town-events';
import type { WoundOutcome } from '../records/duel';
import type { Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { endConsort } from './npc-families';
import { allNpcLists, findNpcAnywhere } from './npc-lookup';
import { npcTraitConstitution } from './npc-stats';

export type DeathCause = 'old age' | 'illness' | 'combat' | 'starvation';

export const DEATH_CAUSE_TEXT: Readonly<Record<DeathCause, string>> = {
  'old age': 'dies of old age',
  illness: 'succumbs to illness',
  combat: 'dies of wounds',
  starvation: 'dies of starvation',
};

export const GRIEVOUS_WOUND_TEXT = 'The blow should have ended you — you cling to life, grievously wounded.';
const GRIEVOUS_SURVIVAL_BASE = 0.3;
const GRIEVOUS_SURVIVAL_PER_CON = 0.005;
/** A blow of this many times the health left over is survived by nobody. */
const CERTAIN_DEATH_OVERKILL = 3;

const SEASONAL_HEALING = 30;

/** `overkill` is the blow as a multiple of the health that was left. */
export function grievousSurvivalChance(constitution: number, overkill: number): number {
  const toughness = GRIEVOUS_SURVIVAL_BASE + GRIEVOUS_SURVIVAL_PER_CON * clampBetween(constitution, 0, 100);
  const mercy = Math.max(0, 1 - Math.max(0, overkill - 1) / (CERTAIN_DEATH_OVERKILL - 1));
  return clampBetween(toughness * mercy, 0, 1);
}

/** Gear and traits do not help against a killing blow. */
export function woundPerson(person: Person, damage: number, rng: Rng): WoundOutcome {
  return strike(person, damage, person.baseStats.constitution, rng);
}

export function woundNpc(npc: Npc, damage: number, rng: Rng): WoundOutcome {
  return strike(npc, damage, npcConstitution(npc), rng);
}

function strike(target: Person | Npc, damage: number, constitution: number, rng: Rng): WoundOutcome {
  if (!target.alive || damage <= 0) return 'unhurt';
  if (damage < target.health) {
    target.health -= damage;
    return 'wounded';
  }
  if (rng.chance(grievousSurvivalChance(constitution, damage / Math.max(1, target.health)))) {
    target.health = 1;
    return 'grievous';
  }
  target.health = 0;
  target.alive = false;
  return 'slain';
}

/** 10..90 */
export function npcConstitution(npc: Npc): number {
  const { kenjutsu, charisma, politics } = npc.stats;
  const known = isFeatureOn('talvo.npccon') ? npc.con : undefined;
  const base = known ?? round((kenjutsu + charisma + politics) / 3);
  return clampBetween(base + npcTraitConstitution(npc), 10, 90);
}

/** A yearly chance: none before the age of 50 or so, certain soon after 90. */
export function oldAgeDeathChance(age: number, constitution: number): number {
  const feltAge = age + (50 - clampBetween(constitution, 0, 100)) / 10;
  return feltAge < 50 ? 0 : clampBetween(Math.exp((feltAge - 92) / 6.5), 0, 1);
}

/** A chance each season, highest for the newborn, the old and the weak. */
export function illnessChance(age: number, constitution: number): number {
  const young = Math.max(0, 6 - age) * 0.015;
  const old = Math.max(0, age - 55) * 0.005;
  const weak = (50 - clampBetween(constitution, 0, 100)) * 0.0012;
  return clampBetween(0.05 + young + old + weak, 0.01, 0.5);
}

/** True when it kills. */
export function damagePersonHealth(person: Person, amount: number): boolean {
  return weaken(person, amount);
}

/** True when it kills; the death itself is told by `killNpc`. */
export function damageNpcHealth(npc: Npc, amount: number): boolean {
  return weaken(npc, amount);
}

function weaken(target: Person | Npc, amount: number): boolean {
  if (!target.alive) return false;
  target.health = Math.max(0, target.health - Math.max(0, amount));
  if (target.health > 0) return false;
  target.alive = false;
  return true;
}

/** The death of a resident, with the succession and the unrest when it was a ruler; the death itself is the first line. */
export function killNpc(state: GameState, npc: Npc, cause: DeathCause, rng: Rng): string[] {
  npc.alive = false;
  npc.health = 0;
  const notes = [`${npc.name} ${DEATH_CAUSE_TEXT[cause]}, aged ${npc.age}.`];
  const widowed = npc.spouseId === null ? undefined : findNpcAnywhere(state, npc.spouseId);
  if (widowed) widowed.spouseId = null;
  endConsort(state, npc);
  const faction = factionLedBy(state, npc.id);
  if (faction) {
    notes.push(...rulerDeathUnrest(state, faction.id, npc.id, cause === 'combat', faction.kind === 'court'));
    if (faction.settlementIds.length > 0) notes.push(...succeedFactionLord(state, faction, rng));
  }
  return notes;
}

/** At each season start. */
export function healNpcsSeasonal(state: GameState): void {
  for (const npcs of allNpcLists(state)) {
    for (const npc of npcs) {
      if (npc.alive && npc.health < 100) npc.health = Math.min(100, npc.health + SEASONAL_HEALING);
    }
  }
}
