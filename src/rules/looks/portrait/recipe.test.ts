/*
 * Checks which parts, colours and effects follow from a sitter's age, traits, blood and genes.
 * Each case gives a small Look; sitter fills in the rest, and recipeOf and partOf run the real
 * builder on it and pick out what is compared. The expected names are part and base keys of the
 * real face registry, so renaming or reordering parts there changes the results. All sitters share
 * one id, which feeds the hashed genes, so cases differ only by what their Look states.
 */
import { expect, test } from 'vitest';
import { hashedGenes } from '../../people/genes';
import type { FaceGenes, Gender } from '../../records/people';
import { buildPortraitRecipe, childPortraitTint, type Sitter } from './recipe';
import type { PortraitRecipe } from './record';

/**
 * Holds only what a case wants to differ from the defaults in sitter.
 */
interface Look {
  gender?: Gender;
  age?: number;
  traits?: string[];
  lines?: NonNullable<Sitter['blood']>['lines'];
  genes?: Partial<FaceGenes>;
}

/**
 * The order of the spreads matters: hashed genes first, then fixed values that keep the cases
 * predictable, and the case's own genes last so that they win.
 */
const sitter = ({ gender = 'male', age = 30, traits = [], lines = { nomin: 5 }, genes }: Look): Sitter => ({
  id: 'x',
  gender,
  ageYears: age,
  traitIds: traits,
  blood: { lines, genes: { ...hashedGenes('x'), marks: 0, skin: 1, hairColor: 1, shape: 2, ...genes } },
});
/**
 * The null result is asserted away, so this is for ages from 13 on; the tests that expect null
 * call the builder directly.
 */
const recipeOf = (look: Look): PortraitRecipe => buildPortraitRecipe(sitter(look))!;
/**
 * Undefined when the slot got no layer, which is how the beard cases express a bare chin.
 */
const partOf = (look: Look, slot: string) => recipeOf(look).layers.find((layer) => layer.slot === slot)?.partId;

// An age of 12.9 must still count as a child, so the limit has to be tested before the age is
// rounded.
test('faces are composed from thirteen on; younger ones keep their colouring', () => {
  expect(buildPortraitRecipe(sitter({ age: 12.9 }))).toBeNull();
  expect(recipeOf({ age: 13 }).band).toBe('youth');
  expect(childPortraitTint(sitter({ age: 12.9, traits: ['shirako'] }))).toMatchObject({ skin: 3, hairColor: 3 });
  expect(childPortraitTint(sitter({ age: 13 }))).toBeNull();
});

// Beard gene 1 maps to style 0, the first beard, while gene 2 maps to null and grows none. The
// hirsute case shows a trait's pin growing a beard in spite of such a gene.
test.each<[string, Look, string | undefined]>([
  ['a boy', { age: 17, genes: { beard: 1 } }, undefined],
  ['a man', { age: 18, genes: { beard: 1 } }, 'm-beard-1-middling'],
  ['a man of smooth chin', { genes: { beard: 2 } }, undefined],
  ['a hirsute man of smooth chin', { genes: { beard: 2 }, traits: ['hirsute'] }, 'm-beard-1-middling'],
  ['a woman', { gender: 'female', genes: { beard: 1 } }, undefined],
])('the beard of %s', (_, look, beard) => {
  expect(partOf(look, 'beard')).toBe(beard);
});

// Genes count from 0, so nose gene 1 takes the second shared nose. In the kuge cases the hair pool
// is narrowed to liked styles first, which is why hair gene 1 lands on hair 4 and not on hair 2.
test.each<[string, Look, string, string]>([
  ['common stock shows in shared parts', { genes: { nose: 1 } }, 'nose', 'm-nose-2'],
  [
    'a line shows once it has settled the part',
    { lines: { buke: 70 }, genes: { brows: 1 } },
    'browL',
    'm-buke-brows-2',
  ],
  ['a trait finds its part outside the line', { lines: { buke: 75 }, traits: ['weak-eyed'] }, 'eyeL', 'm-eyes-4'],
  ['hair that a line likes', { lines: { kuge: 50 }, genes: { hair: 0 } }, 'hair', 'm-hair-1-middling'],
  ['hair that it does not like gives way', { lines: { kuge: 50 }, genes: { hair: 1 } }, 'hair', 'm-hair-4-middling'],
  ['pure blood wears its mark', { lines: { kuge: 75 } }, 'browR', 'sig-kuge-hikimayu-m'],
])('%s', (_, look, slot, part) => {
  expect(partOf(look, slot)).toBe(part);
});

// toMatchObject compares only the fields named in a row; whatever else the recipe holds is not
// looked at.
test.each<[string, Look, Partial<PortraitRecipe>]>([
  ['the weightier trait colours the hair', { traits: ['komo-ke', 'shirako'] }, { skin: 3, hairColor: 3 }],
  ['white hair does not grey', { traits: ['grey-early', 'shirako'] }, { hairColor: 3 }],
  [
    'early grey is strewn into the own colour',
    { traits: ['grey-early'] },
    { hairColor: 1, effects: { saltPepper: true } },
  ],
  ['pure swordsmen have a grey streak', { lines: { kenkaku: 80 } }, { hairColor: 1, effects: { greyStreak: true } }],
  ['beauty has six faces', { traits: ['comely'], genes: { faceVariant: 4 } }, { base: 'm-middle-comely-5' }],
])('%s', (_, look, expected) => {
  expect(recipeOf(look)).toMatchObject(expected);
});

// Ages 21 and 28 both count as 35 in the key, so it stays the same; 41 and 42 lie inside the
// greying years and give two keys.
test('a birthday paints nobody anew before the hair greys', () => {
  expect(recipeOf({ age: 21 }).key).toBe(recipeOf({ age: 28 }).key);
  expect(recipeOf({ age: 41 }).key).not.toBe(recipeOf({ age: 42 }).key);
});
