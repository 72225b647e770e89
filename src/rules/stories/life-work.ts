/** Household works that a tale waits for: something newly caught, cooked, gathered or harvested, and handed over. */
import { LIFE_WORKS } from '../../data/stories/life-works';
import { freshFish } from '../holdings/fish';
import { ensureLife } from '../holdings/life-record';
import { takeMeal } from '../holdings/meals';
import { held, takeFromPantry } from '../holdings/pantry';
import type { FishCatch } from '../records/province';
import type { LifeWork } from '../records/stories';
import type { GameState } from '../state';

/**
 * Without an entry, or without `requires` in it, a tale is open to everybody. Otherwise a
 * homestead comes first; then 'farm' asks for at least one field, and any other value names a
 * household level that must be above 0. A house without a life record counts as level 0.
 */
export function lifeWorkAvailable(state: GameState, taleId: string): boolean {
  const requires = LIFE_WORKS[taleId]?.requires;
  if (!requires) return true;
  if (!state.homestead) return false;
  return requires === 'farm' ? state.farm.fields > 0 : (state.life?.levels[requires] ?? 0) > 0;
}

const timesDone = ({ life }: GameState, key: string): number => life?.deeds?.[key] ?? 0;

/** Only what is done from now on counts. */
export function lifeWorkFor(state: GameState, taleId: string): LifeWork | undefined {
  const row = LIFE_WORKS[taleId];
  if (!row) return undefined;
  const { requires: _, ...work } = row;
  // With 3 deeds on record the baseline is 3, and lifeWorkRequirement is content from the fourth
  // on, so earlier work cannot be handed in.
  return { ...work, baseline: timesDone(state, row.key) };
}

/** The stocks of one recipe, the plain one first. */
const mealsOf = (state: GameState, recipe: string): string[] =>
  Object.entries(ensureLife(state).meals)
    .filter(([key, count]) => key.startsWith(`${recipe}:`) && count > 0)
    .map(([key]) => key)
    .sort((a, b) => Number(a.endsWith(':fine')) - Number(b.endsWith(':fine')));

/**
 * A fish without `preserved` counts as fresh. Every kind but 'smoked', undefined included, looks
 * for a fresh one, so both callers test `fish` first.
 */
const askedFish = (state: GameState, kind: LifeWork['fish']): FishCatch | undefined =>
  freshFish(state).find(({ preserved = false }) => preserved === (kind === 'smoked'));

/** What is still missing; null when all is there. */
export function lifeWorkRequirement(state: GameState, work: LifeWork): string | null {
  const { key, baseline, label, directions, meal, pantry, fish } = work;
  if (timesDone(state, key) <= baseline) return `${label}. ${directions}`;
  if (meal && mealsOf(state, meal).length === 0) {
    return `Bring an uneaten ${meal.replaceAll('-', ' ')} meal. ${directions}`;
  }
  if (pantry && held(state, pantry) < 1) return `Keep one portion of ${pantry} to hand over. ${directions}`;
  if (fish && !askedFish(state, fish)) {
    return `Bring a ${fish === 'smoked' ? 'preserved' : 'fresh'} fish that is still fit to eat. ${directions}`;
  }
  return null;
}

/** Takes what was asked for. */
export function consumeLifeWork(state: GameState, { meal, pantry, fish }: LifeWork): void {
  const life = ensureLife(state);
  // The first stock is a plain one if there is any; a fine meal goes only when no plain one is
  // left.
  const stock = meal && mealsOf(state, meal)[0];
  if (stock) takeMeal(state, stock);
  if (pantry) takeFromPantry(state, pantry);
  const given = fish && askedFish(state, fish);
  // The fish is found by identity, so freshFish must hand out the objects that `life.fish` holds:
  // for a copy indexOf gives -1, and splice would take the last fish instead.
  if (given) life.fish.splice(life.fish.indexOf(given), 1);
}
