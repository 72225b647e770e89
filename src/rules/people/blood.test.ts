/*
 * Pins down the rules of blood and of the faces that follow from it: leading line, common stock,
 * attribute ranges, inheritance and the line of heads. Most cases compare exact results for
 * hand-made blood. The mountain blood case counts over many ids, and the inheritance case reads
 * the generator's state to learn how many draws were spent.
 */
import { expect, test } from 'vitest';
import { GENE_SLOTS } from '../../data/people/blood-lines';
import { createRng } from '../base/rng';
import { headLineBlood } from '../family/line-of-heads';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Blood } from '../records/people';
import { attributeEnvelope, bloodComposition, bloodOf, letterGrade, nobilityOf, npcBlood, primaryLine } from './blood';
import { hashedGenes, inheritChildGenes, ladderFixedGenes, pedigreeLevel, shapeOdds } from './genes';

const blood = (lines: Blood['lines']): Blood => ({ lines, genes: null });

// primaryLine replaces its pick only on a strictly greater share, so at 40 against 40 the line
// listed first stays. The swordsman's default of 40 leaves 100 − 40 = 60 for common stock, which
// then sorts ahead of it.
test('of equally strong lines the earlier leads, and common stock makes up the rest', () => {
  expect(primaryLine(blood({ buke: 40, kuge: 40 }))).toBe('kuge');
  expect(bloodComposition(bloodOf({})).map(({ id, share }) => [id, share])).toEqual([
    ['shomin', 60],
    ['kenkaku', 40],
  ]);
  expect(bloodComposition(blood({ buke: 50 })).map(({ id }) => id)).toEqual(['buke', 'shomin']);
});

// A purity of −10 is clamped to 0 and leaves the bare common range, 5 to 75. At 60 each end moves
// three fifths of the way to the line's own: a pure maximum of 50 gives 75 − 25 × 0.6 = 60.
test('the purer the blood, the nearer the attributes come to the line’s own range', () => {
  expect(attributeEnvelope('kuge', 'strength', 60)).toEqual({ min: 5, max: 60 });
  expect(attributeEnvelope('kuge', 'intelligence', 60)).toEqual({ min: 29, max: 87 });
  expect(attributeEnvelope('buke', 'charm', -10)).toEqual({ min: 5, max: 75 });
  expect([91, 90, 17, 16].map(letterGrade)).toEqual(['SSS', 'SS', 'E', 'F']);
});

test('one in six humble residents has mountain blood; samurai never', () => {
  // The choice hangs on a hash of the id, so these 600 give the same count on every run; one in
  // six would be 100, and the bounds leave 30 either way.
  const ids = Array.from({ length: 600 }, (_, i) => `v-npc-${i}`);
  const mountain = (role: 'peasant' | 'samurai') => ids.filter((id) => npcBlood(role, id).lines.yamabito === 50);
  expect(mountain('peasant').length).toBeGreaterThan(70);
  expect(mountain('peasant').length).toBeLessThan(130);
  expect(mountain('samurai')).toEqual([]);
});

test('the ladder settles the face rung by rung; the last is the line’s own part', () => {
  expect(ladderFixedGenes(blood({ nomin: 62 }))).toEqual({ skin: 2, hairColor: 2, shape: 1, hair: 2, eyes: 3 });
  expect(ladderFixedGenes(blood({ kuge: 100 }))).not.toHaveProperty('brows');
  expect([0, 50, 95].map(shapeOdds)).toEqual([
    { fine: 0, middling: 30, heavy: 70 },
    { fine: 25, middling: 50, heavy: 25 },
    { fine: 65, middling: 32, heavy: 3 },
  ]);
  expect(pedigreeLevel({ blood: blood({ kuge: 100 }) })).toBe(7);
});

test('a child’s face costs two draws a part, one for the hair, and one more for each part that is nobody’s', () => {
  // The parents' shapes are 1 and 2, so a 0 in the child could come from neither of them, and
  // their hair differs so that the mother's can be told apart.
  const father = { ...hashedGenes('father'), shape: 1 };
  const mother = { ...hashedGenes('mother'), shape: 2, hair: (father.hair + 1) % 7 };
  // The generator's state moves on by a fixed step at each draw, modulo 2 to the 32nd, so the
  // number of draws is found by stepping from the seed until the states agree. A result of 40
  // means no match.
  const drawsOf = (seed: number, state: number) => {
    for (let n = 0; n < 40; n++) if ((seed + n * 1831565813) % 2 ** 32 === state) return n;
    return 40;
  };
  const costs = new Set<number>();
  for (let seed = 1; seed <= 300; seed++) {
    const rng = createRng(seed);
    const child = inheritChildGenes(father, mother, 'female', blood({}), rng);
    const draws = drawsOf(seed, rng.getState());
    costs.add(draws);
    // Blood without any nobility never turns out fine.
    expect(child.shape).not.toBe(0);
    // More than 21 draws means that some part came from neither parent, so the comparisons below
    // would not hold.
    if (draws > 21) continue;
    expect(child.hair).toBe(mother.hair);
    for (const slot of GENE_SLOTS) expect([father[slot], mother[slot]]).toContain(child[slot]);
  }
  expect(Math.min(...costs)).toBe(21);
  expect(costs.size).toBeGreaterThan(3);
});

// The mother's purer blood (90 against 60) must not win, since she was a spouse and not a head.
// The founder has no snapshot and is left out, while the living head's blood is taken from the
// person.
test('the line of heads follows the parent who headed the house, and remembers the dead by their snapshot', () => {
  const record = (id: string, relation: string, parentIds: string[] | null, lines?: Blood['lines']) => ({
    id,
    name: id,
    relation,
    parentIds,
    adoptiveParentIds: null,
    snapshot: lines ? { blood: blood(lines) } : null,
  });
  const lineage = {
    head: record('head', 'head', ['mother', 'father']),
    mother: record('mother', 'spouse', ['nobody', 'else'], { miya: 90 }),
    father: record('father', 'head', ['founder', 'gone'], { buke: 60 }),
    founder: record('founder', 'head', null),
  };
  const state = sampleState({
    person: samplePerson({ blood: blood({ buke: 70 }) }),
    lineage: lineage as never,
  });
  expect(headLineBlood(state)).toEqual([
    { name: 'father', line: 'buke', purity: 60 },
    { name: 'head', line: 'buke', purity: 70 },
  ]);
  expect(nobilityOf(bloodOf({}))).toBe(18);
});
