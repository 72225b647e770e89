/** What has been cooked is eaten, on the road or at home, where the whole house sits down to it once a day. */
import type { Recipe } from '../../data/holdings/recipes';
import { round } from '../base/rng';
import { livingChildren, livingRetainers, livingSpouse } from '../family/household';
import { adjustClamped } from '../people/person';
import { addSkillXp } from '../people/training';
import { isRetainerAway } from '../province/domain-record';
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { findRecipe } from './cooking';
import { clampEnergy } from './energy';
import { levelOf } from './estate-works';
import { addDeed, ensureLife, isAtEstate } from './life-record';

const FINE_SHARE = 1.2;
const KITCHEN_SHARE = 0.1;
/** Learning that a study brings to the table, for each of its levels. */
const STUDY_XP = 8;
const MEAL_BUFF = 'household-meal';
const BUFF_DAYS = 2;

/** A dish in store: what it is and how well it was cooked. */
export function readMeal(key: string): { recipe: Recipe; isFine: boolean } | null {
  const [id = '', grade] = key.split(':');
  const recipe = findRecipe(id);
  return recipe ? { recipe, isFine: grade === 'fine' } : null;
}

function householdAtHome(state: GameState): Person[] {
  const spouse = livingSpouse(state);
  const retainers = livingRetainers(state).filter(({ id }) => !isRetainerAway(state, id));
  return [...(spouse ? [spouse] : []), ...livingChildren(state), ...retainers];
}

/** Why not; null when the table can be laid. */
export function canShareMeal(state: GameState): string | null {
  if (!isAtEstate(state)) return 'Return home to share a household meal.';
  if (ensureLife(state).sharedDay === state.day) return 'The household has already shared a meal today.';
  return householdAtHome(state).length === 0 ? 'No household members are home to share this meal.' : null;
}

const nourish = (person: Person, health: number) => adjustClamped(person, 'health', round(health));

/** Takes one portion of a dish out of store; false when there is none. */
export function takeMeal(state: GameState, key: string): boolean {
  const { meals } = ensureLife(state);
  const stored = meals[key] ?? 0;
  if (stored > 1) meals[key] = stored - 1;
  else delete meals[key];
  return stored > 0;
}

/** Returns what to tell the player, also when it is refused. */
export function eatMeal(state: GameState, key: string, share = false): string {
  const { person, scene, day } = state;
  if (scene === 'battlefield' || !person.alive) return 'Wait until you can eat safely.';
  const life = ensureLife(state);
  const meal = readMeal(key);
  if (!meal || !life.meals[key]) return 'That meal is not available.';
  const refusal = share ? canShareMeal(state) : null;
  if (refusal) return refusal;

  takeMeal(state, key);
  const { recipe, isFine } = meal;
  const { name, stat } = recipe;
  const richness = (isFine ? FINE_SHARE : 1) + KITCHEN_SHARE * levelOf(state, 'kitchen');
  state.energy = clampEnergy(state.energy + round(recipe.energy * richness));
  nourish(person, recipe.health * richness);
  state.buffs = state.buffs.filter(({ id }) => id !== MEAL_BUFF);
  state.buffs.push({
    id: MEAL_BUFF,
    label: name,
    stat,
    amount: isFine ? 5 : 3,
    untilDay: day + BUFF_DAYS,
    note: 'A well-prepared meal; food bonuses do not stack with another meal.',
  });
  if (!share) return `You eat ${name}. Energy and health restored; ${stat} benefits for two days.`;

  life.sharedDay = day;
  addDeed(state, 'shared');
  for (const member of householdAtHome(state)) {
    nourish(member, (recipe.health * richness) / 2);
    addSkillXp(member, 'learning', STUDY_XP * levelOf(state, 'library'));
  }
  return `The household shares ${name}. Everyone rests easier; conversation lingers after the bowls are cleared.`;
}
