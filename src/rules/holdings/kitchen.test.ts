/*
 * Takes a household through cooking, eating, gathering and building with the rules acting on plain
 * state objects. Apart from the fire test, which needs only a pot, the tests start from `atHome`
 * and change one state step by step, so later numbers depend on what earlier lines spent or
 * stored. Most rules answer with the sentence shown to the player, and a refusal is therefore
 * recognised by its text.
 */
import { expect, it } from 'vitest';
import { samplePerson } from '../family/sample-house';
import type { GameState } from '../state';
import { ESTATE_GARDEN } from '../world/estate';
import { canCook, cookingQuality, cookRecipe, findRecipe, newCookingState, stepCooking } from './cooking';
import {
  estateImprovementBlocker,
  estateImprovementCost,
  finishEstateImprovement,
  startEstateImprovement,
} from './estate-works';
import { ensureLife } from './life-record';
import { canShareMeal, eatMeal } from './meals';
import { buySupply, forage } from './provisions';
import { sampleEstate } from './sample-estate';
import { statBonus } from './stat-bonus';

/**
 * Stands 90 above the centre of the garden, near enough to gather there. `changes` is spread last,
 * so a test can override the position, energy or coin given here.
 */
function atHome(levels: Record<string, number>, changes: Partial<GameState> = {}): GameState {
  const pos = { x: ESTATE_GARDEN.x, y: ESTATE_GARDEN.y - 90 };
  return sampleEstate(levels, { pos, energy: 5, coin: 1000, ...changes });
}

// The refusals come in a fixed order: first the kitchen, then the fish, then the other
// ingredients. Each step removes one obstacle to reveal the next.
it('cooks with the oldest fish, and only with all that is needed', () => {
  const recipe = findRecipe('miso-fish')!;
  const state = atHome({}, { pantry: { soybean: 1 } });
  expect(canCook(state, recipe)).toBe('Build and visit your estate kitchen.');
  state.life!.levels.kitchen = 1;
  expect(canCook(state, recipe)).toBe('This dish needs a fresh or preserved fish.');
  // Each id equals the day of the catch, and the oldest fish stands in the middle. Taking the
  // first or the last would leave other ids than [11, 9].
  state.life!.fish = [11, 8, 9].map((day) => ({ id: day, species: 'koi', cm: 60, day, quality: 3 }));
  expect(cookRecipe(state, recipe.id, 1)).toBe('Needs 1 daikon.');
  state.pantry.daikon = 2;
  expect(cookRecipe(state, recipe.id, 0.65)).toBe('Carefully prepared Fish and miso hotpot is ready to eat or share.');
  // One of two daikon remains, while the single soybean is used up and its key disappears instead
  // of staying at 0.
  expect([state.pantry, state.life!.fish.map(({ id }) => id)]).toEqual([{ daikon: 1 }, [11, 9]]);
  expect(state.life!.meals).toEqual({ 'miso-fish:fine': 1 });
});

it('rewards a steady fire and a stirring hand', () => {
  const cook = (fireAt: (heat: number) => number, stirring: boolean) => {
    const pot = newCookingState();
    while (!pot.done) stepCooking(pot, 0.05, fireAt(pot.heat), stirring);
    return { quality: cookingQuality(pot), seconds: Math.round(pot.elapsed) };
  };
  // Tending means a strong fire of 0.8 below a heat of 0.55 and a weaker one of 0.4 from there on,
  // which holds the heat around that point.
  const tended = cook((heat) => (heat < 0.55 ? 0.8 : 0.4), true);
  expect(tended.quality).toBe(1);
  expect(tended.seconds).toBeLessThan(30);
  // A fire that never changes stays below 0.65, the quality that counted as fine in the test
  // before, even with stirring.
  expect(cook(() => 0.65, true).quality).toBeLessThan(0.65);
  // Without fire the pot is still done after 60 seconds. The loop in `cook` relies on this,
  // because nothing else ends it.
  expect(cook(() => 0, true)).toEqual({ quality: 0, seconds: 60 });
});

it('a meal restores, lifts one skill for two days, and is shared once a day', () => {
  const state = atHome({ kitchen: 3, library: 2 });
  state.person.health = 50;
  const child = samplePerson({ id: 'child', ageYears: 8 });
  child.health = 40;
  ensureLife(state).meals = { 'porridge:fine': 3, 'greens:plain': 1 };
  // The refusal comes before a portion is taken, so there are still three when the child comes
  // home.
  expect(eatMeal(state, 'porridge:fine', true)).toBe('No household members are home to share this meal.');
  state.children = [child];
  const learnt = child.statXp.learning;
  eatMeal(state, 'porridge:fine', true);
  // Fine food from a level 3 kitchen has a richness of 1.2 + 0.3 = 1.5, which here gives 12 energy
  // and 23 health. The child gets half of the unrounded health, 11, and 8 × 2 = 16 learning from
  // the level 2 library.
  expect([state.energy, state.person.health, child.health, child.statXp.learning - learnt]).toEqual([17, 73, 51, 16]);
  expect(canShareMeal(state)).toBe('The household has already shared a meal today.');

  // Eating alone is still allowed after the shared meal. The new dish replaces the bonus of the
  // old one: constitution falls to 0, and plain greens give 3 charisma instead of the 5 of a fine
  // dish.
  eatMeal(state, 'greens:plain');
  expect([statBonus(state, 'constitution'), statBonus(state, 'charisma')]).toEqual([0, 3]);
  expect(eatMeal(state, 'greens:plain')).toBe('That meal is not available.');
  // The bonus was set to end on day + 2 and no longer counts on that day itself. The new day also
  // frees the table for sharing.
  state.day += 2;
  expect(statBonus(state, 'charisma')).toBe(0);
  expect(canShareMeal(state)).toBeNull();
});

it('gathers once a day where something grows', () => {
  const state = atHome({ garden: 2 });
  expect(forage(state)).toMatch(/^You gather 3 portions of (greens|ginger|herb), /);
  expect(forage(state)).toBe('Leave this patch to recover until tomorrow.');
  // Gathering cost 2 of the 5 energy, and the refused second try cost nothing. The single entry
  // shows that one visit yields one kind of plant.
  expect([state.energy, Object.values(state.pantry)]).toEqual([3, [3]]);
  // Now 110 from the garden, which is too far. This patch was already gathered today, yet the
  // answer is about the distance, so that is checked first.
  state.pos.y -= 20;
  expect(forage(state)).toMatch(/^Walk outside/);
  expect(forage(atHome({}))).toMatch(/^Gather in a grove/);
  const pass = { sites: {}, active: { siteId: 'wild-ise-pass', pos: { x: 0, y: 0 } } };
  expect(forage(atHome({}, { scene: 'exploration', exploration: pass }))).toMatch(/ 2 portions of (ginger|herb), /);
  expect(buySupply(state, 'salt')).toBe('Visit a town store for supplies.');
});

it('orders one work at a time, and opens it only after a good inspection', () => {
  const state = atHome({ workshop: 1 });
  expect([estateImprovementCost(state, 'garden'), estateImprovementCost(state, 'workshop')]).toEqual([225, 990]);
  expect(estateImprovementBlocker(state, 'pond')).toBe('Build Kitchen garden first.');
  startEstateImprovement(state, 'garden');
  // The 225 is paid when work starts, 1000 - 225 = 775, and a running project blocks any other.
  expect([state.coin, estateImprovementBlocker(state, 'kitchen')]).toEqual([775, 'Finish the current project first.']);
  state.day += 2;
  expect(finishEstateImprovement(state, 1)).toBe('The materials need 1 more day to settle.');
  state.day += 1;
  // 0.45 is the lowest passing result. A failed inspection keeps the project open and takes no
  // coin: the purse still holds 775 after the second try.
  expect(finishEstateImprovement(state, 0.44)).toMatch(/^The joints need another careful pass/);
  expect(finishEstateImprovement(state, 0.45)).toMatch(/^Kitchen garden opens at level 1/);
  expect([estateImprovementCost(state, 'garden'), state.coin]).toEqual([450, 775]);
  // A price of tenths must not rise by a mon through arithmetic.
  expect(estateImprovementCost(atHome({ workshop: 3 }), 'kitchen')).toBe(245);
});
