/** What can be cooked at the hearth of the estate. */
import type { SkillKey } from '../../rules/records/people';

/**
 * A closed list, so a misspelt ingredient in a recipe does not compile. All but salt are also ids
 * of produce; salt has no row there, and ginseng, which has one, goes into no dish. A new
 * ingredient must be added here before a recipe can name it.
 */
type Ingredient = 'salt' | 'rice' | 'ginger' | 'soybean' | 'daikon' | 'herb' | 'greens' | 'mushroom' | 'tea' | 'chili';

/**
 * The fish is a flag and not one of the ingredients. Whoever works out what a dish uses up has to
 * look at both, or a fish dish would cost only its side portions.
 */
export interface Recipe {
  /**
   * Unique among recipes only: 'greens' is a dish here and also an ingredient, so the two kinds of
   * id must not share one lookup.
   */
  readonly id: string;
  readonly name: string;
  /** One fish of the house's own catch goes into it. */
  readonly fish: boolean;
  /**
   * Pairs of pantry id and portions. No recipe names an ingredient twice, so each pair can be
   * checked against the stock by itself; a repeated one would have to be added up first. The
   * festival dish takes 2 rice, 1 mushroom and 1 tea: four portions besides its fish.
   */
  readonly ingredients: readonly (readonly [ingredient: Ingredient, portions: number])[];
  /** What a plain dish restores. */
  readonly energy: number;
  /**
   * Set apart from energy, and the two need not rise together: the herb broth gives 8 energy and
   * 20 health, the mushroom rice 12 and 4.
   */
  readonly health: number;
  /** The skill that a good meal lifts. */
  readonly stat: SkillKey;
  readonly method: string;
}

/**
 * The first six dishes need a fish, the last six do not. Ingredients alone do not identify a dish:
 * 'rice-fish' and 'porridge' both take one rice and one ginger, and only the fish flag tells them
 * apart.
 */
export const RECIPES: readonly Recipe[] = [
  {
    id: 'grilled',
    name: 'River fish over charcoal',
    fish: true,
    ingredients: [['salt', 1]],
    energy: 7,
    health: 5,
    stat: 'constitution',
    method: 'Turn when the skin lifts; avoid the fiercest coals.',
  },
  {
    id: 'rice-fish',
    name: 'Fish and ginger rice',
    fish: true,
    ingredients: [
      ['rice', 1],
      ['ginger', 1],
    ],
    energy: 12,
    health: 8,
    stat: 'strategy',
    method: 'Keep the pot at a gentle simmer; let the rice rest before serving.',
  },
  {
    id: 'miso-fish',
    name: 'Fish and miso hotpot',
    fish: true,
    ingredients: [
      ['soybean', 1],
      ['daikon', 1],
    ],
    energy: 10,
    health: 16,
    stat: 'constitution',
    method: 'Simmer the roots first. Add the fish near the end.',
  },
  {
    id: 'herb-fish',
    name: 'Mountain herb broth',
    fish: true,
    ingredients: [
      ['herb', 1],
      ['greens', 1],
    ],
    energy: 8,
    health: 20,
    stat: 'learning',
    method: 'Keep the broth clear with a slow, steady heat.',
  },
  {
    id: 'festival',
    name: 'Festival fish rice',
    fish: true,
    ingredients: [
      ['rice', 2],
      ['mushroom', 1],
      ['tea', 1],
    ],
    energy: 16,
    health: 12,
    stat: 'charisma',
    method: 'Steam the rice beneath the fish; serve the tea after the meal.',
  },
  {
    id: 'spicy-fish',
    name: 'Pepper-glazed fish',
    fish: true,
    ingredients: [
      ['chili', 1],
      ['soybean', 1],
    ],
    energy: 10,
    health: 6,
    stat: 'kenjutsu',
    method: 'Brush on the glaze late, before its sugars scorch.',
  },
  {
    id: 'porridge',
    name: 'Ginger rice porridge',
    fish: false,
    ingredients: [
      ['rice', 1],
      ['ginger', 1],
    ],
    energy: 8,
    health: 15,
    stat: 'constitution',
    method: 'Stir slowly until each grain opens into the broth.',
  },
  {
    id: 'mushroom-rice',
    name: 'Woodland mushroom rice',
    fish: false,
    ingredients: [
      ['rice', 1],
      ['mushroom', 1],
    ],
    energy: 12,
    health: 4,
    stat: 'learning',
    method: 'Let the mushrooms scent the steam before lifting the lid.',
  },
  {
    id: 'greens',
    name: 'Garden greens with soybean dressing',
    fish: false,
    ingredients: [
      ['greens', 2],
      ['soybean', 1],
    ],
    energy: 9,
    health: 8,
    stat: 'charisma',
    method: 'Blanch briefly, then fold through the soybean dressing.',
  },
  {
    id: 'roots',
    name: 'Simmered daikon and mountain roots',
    fish: false,
    ingredients: [
      ['daikon', 1],
      ['ginger', 1],
    ],
    energy: 7,
    health: 10,
    stat: 'constitution',
    method: 'Hold a quiet simmer so the roots keep their shape.',
  },
  {
    id: 'tea-rice',
    name: 'Rice in fragrant tea',
    fish: false,
    ingredients: [
      ['rice', 1],
      ['tea', 1],
      ['salt', 1],
    ],
    energy: 10,
    health: 5,
    stat: 'politics',
    method: 'Pour the tea just before serving, while its scent is bright.',
  },
  {
    id: 'pilgrim',
    name: 'Pilgrim’s vegetable pot',
    fish: false,
    ingredients: [
      ['daikon', 1],
      ['mushroom', 1],
      ['greens', 1],
    ],
    energy: 10,
    health: 12,
    stat: 'learning',
    method: 'Give each vegetable time without boiling the pot dry.',
  },
];
