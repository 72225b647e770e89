/** Forging materials: carried apart from cargo, and shaken out of beaten foes. */
import {
  type FoeRank,
  MATERIAL_DROPS,
  MATERIALS,
  type Material,
  type MaterialAmount,
} from '../../data/holdings/materials';
import { clampBetween, type Rng } from '../base/rng';
import type { GameState } from '../state';

/**
 * A material without a key counts as none held. The functions below change this record in place
 * and keep no entry at 0.
 */
type Carrier = Pick<GameState, 'materials'>;

/** From this skill on, a bandit is more than a footpad. */
const BRIGAND_KENJUTSU = 42;

/**
 * Undefined for an unknown id; `materialsText` then shows the id itself.
 */
export function findMaterial(id: string): Material | undefined {
  return MATERIALS.find((material) => material.id === id);
}

/**
 * Amounts of 0 or less are ignored, so this can neither create an empty entry nor take anything
 * away.
 */
export function addMaterial(state: Carrier, id: string, qty: number): void {
  if (qty > 0) state.materials[id] = materialCount(state, id) + qty;
}

export function grantMaterials(state: Carrier, drops: readonly MaterialAmount[]): void {
  for (const { id, qty } of drops) addMaterial(state, id, qty);
}

export function materialCount(state: Carrier, id: string): number {
  return state.materials[id] ?? 0;
}

/**
 * Returns only the shortfall: with four tamahagane and no shard, a need of three and one leaves
 * one shard. Each entry is measured against the whole stock, so a list should name an id only
 * once.
 */
export function missingMaterials(state: Carrier, list: readonly MaterialAmount[]): MaterialAmount[] {
  return list.map(({ id, qty }) => ({ id, qty: qty - materialCount(state, id) })).filter(({ qty }) => qty > 0);
}

export function hasMaterials(state: Carrier, list: readonly MaterialAmount[]): boolean {
  return missingMaterials(state, list).length === 0;
}

/** All or nothing. */
export function consumeMaterials(state: Carrier, list: readonly MaterialAmount[]): boolean {
  // The whole list is checked before anything is taken, so a refusal leaves the stock untouched.
  if (!hasMaterials(state, list)) return false;
  for (const { id, qty } of list) {
    const left = materialCount(state, id) - qty;
    if (left > 0) state.materials[id] = left;
    else delete state.materials[id];
  }
  return true;
}

/** "3× Tamahagane, 1× Shard of a Named Blade" */
export function materialsText(list: readonly MaterialAmount[]): string {
  return list.map(({ id, qty }) => `${qty}× ${findMaterial(id)?.name ?? id}`).join(', ');
}

/** Better swordsmen carry better steel: 0.6 to 2. */
function dropScale(kenjutsu: number): number {
  // A skill of 50 gives 1.1. Values below 0 or above 140 count as those limits.
  return 0.6 + clampBetween(kenjutsu, 0, 140) / 100;
}

/**
 * Draws once for each entry of the rank's table, and once more for the amount if it falls.
 * Changing this order would change the loot of a given seed and shift later draws from the same
 * generator.
 */
export function rollMaterialDrops(foe: { rank: FoeRank; kenjutsu: number }, rng: Rng): MaterialAmount[] {
  const scale = dropScale(foe.kenjutsu);
  const drops: MaterialAmount[] = [];
  for (const { id, chance, qty } of MATERIAL_DROPS[foe.rank]) {
    // The cap keeps even a likely drop uncertain: 0.5 at a scale of 2 would be 1, but counts as
    // 0.95.
    if (rng.chance(Math.min(0.95, chance * scale))) drops.push({ id, qty: rng.int(...qty) });
  }
  return drops;
}

/**
 * Empty when nothing fell, so no sentence speaks of an empty list.
 */
export function lootText(name: string, drops: readonly MaterialAmount[]): string {
  return drops.length === 0 ? '' : `Among ${name}'s effects: ${materialsText(drops)}.`;
}

/**
 * A hunter stays a hunter at any skill. Skill matters for bandits alone: 41 is still a footpad, 42
 * a brigand. Other kinds count as footpads.
 */
export function encounterFoeRank(kind: string, kenjutsu: number): FoeRank {
  if (kind === 'hunter') return 'hunter';
  return kind === 'bandits' && kenjutsu >= BRIGAND_KENJUTSU ? 'brigand' : 'footpad';
}

/**
 * Kinds other than `clear-bandits` give an outlaw.
 */
export function questFoeRank(kind: string): FoeRank {
  return kind === 'clear-bandits' ? 'chief' : 'outlaw';
}
