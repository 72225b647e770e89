/** The pot over the fire: what can be cooked, how it fares from moment to moment, and the dish that comes of it. */
import { RECIPES, type Recipe } from '../../data/holdings/recipes';
import { clampBetween } from '../base/rng';
import type { GameState } from '../state';
import { levelOf } from './estate-works';
import { freshFish } from './fish';
import { addDeed, ensureLife, isAtEstate } from './life-record';
import { held, takeFromPantry } from './pantry';

export interface CookingState {
  /** 0..1 */
  heat: number;
  /** The dish is done at 1. */
  progress: number;
  /** Seconds of stirring in the right heat. */
  care: number;
  scorch: number;
  /** Seconds. */
  elapsed: number;
  done: boolean;
}

/** Between these the dish takes to stirring. */
export const GENTLE_HEAT = [0.4, 0.7] as const;
export const SCORCHING = 0.78;
/** Whoever has stood by the pot for so long serves what there is. */
const LONGEST_S = 60;
const CAREFUL_S = 12;
const FINE = 0.65;

export const findRecipe = (id: string): Recipe | undefined => RECIPES.find((recipe) => recipe.id === id);

/** Why not; null when the hearth, the fish and the larder are there. */
export function canCook(state: GameState, { fish, ingredients }: Recipe): string | null {
  if (!isAtEstate(state) || levelOf(state, 'kitchen') === 0) return 'Build and visit your estate kitchen.';
  if (fish && freshFish(state).length === 0) return 'This dish needs a fresh or preserved fish.';
  const missing = ingredients.find(([ingredient, portions]) => held(state, ingredient) < portions);
  return missing ? `Needs ${missing[1]} ${missing[0]}.` : null;
}

export function newCookingState(): CookingState {
  return { heat: 0.2, progress: 0, care: 0, scorch: 0, elapsed: 0, done: false };
}

/** One frame; `fire` from 0 to 1. */
export function stepCooking(cooking: CookingState, seconds: number, fire: number, stirring: boolean): void {
  if (cooking.done) return;
  const dt = clampBetween(seconds, 0, 0.05);
  cooking.elapsed += dt;
  const warming = clampBetween(fire, 0, 1) * 0.22 - 0.08 - (stirring ? 0.025 : 0);
  cooking.heat = clampBetween(cooking.heat + dt * warming, 0, 1);
  const { heat } = cooking;
  cooking.progress += (dt * Math.max(0.1, heat)) / 12;
  if (stirring && heat >= GENTLE_HEAT[0] && heat <= GENTLE_HEAT[1]) cooking.care += dt;
  if (heat > SCORCHING) cooking.scorch += dt * (heat - SCORCHING) * 3;
  cooking.done = cooking.progress >= 1 || cooking.elapsed >= LONGEST_S;
}

export function cookingQuality({ care, scorch }: Pick<CookingState, 'care' | 'scorch'>): number {
  return clampBetween(care / CAREFUL_S - 0.15 * scorch, 0, 1);
}

/** When the dish is served: only now the ingredients are gone. Returns what to tell the player. */
export function cookRecipe(state: GameState, id: string, quality: number): string {
  const recipe = findRecipe(id);
  if (!recipe) return 'Unknown recipe.';
  const refusal = canCook(state, recipe);
  if (refusal) return refusal;
  for (const [ingredient, portions] of recipe.ingredients) takeFromPantry(state, ingredient, portions);
  const life = ensureLife(state);
  if (recipe.fish) {
    const oldest = freshFish(state).reduce((old, fish) => (fish.day < old.day ? fish : old));
    life.fish = life.fish.filter((fish) => fish !== oldest);
  }
  addDeed(state, `cooked:${id}`);
  const isFine = quality >= FINE;
  const meal = `${id}:${isFine ? 'fine' : 'plain'}`;
  life.meals[meal] = (life.meals[meal] ?? 0) + 1;
  return `${isFine ? 'Carefully prepared' : 'Rustic'} ${recipe.name} is ready to eat or share.`;
}
