/*
 * Checks what a newborn may be, how it is described and how the head answers for a child born out
 * of wedlock. Sample parents are built with chosen blood and traits, and children are drawn from
 * numbered seeds, so each run sees the same births. Many children are drawn where a limit must
 * hold for all of them, and single ones where an exact sentence or sum is expected. The last case
 * runs recordBirth before either answer, since refusal closes a lineage record.
 */
import { describe, expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { primaryLine } from '../people/blood';
import { ladderFixedGenes } from '../people/genes';
import { ATTRIBUTE_KEYS } from '../people/person';
import { prospectFromPerson } from '../people/prospects';
import { isInbornTrait } from '../people/traits';
import type { Blood, Person } from '../records/people';
import { acknowledgeBastard, birthLineageLines, refuseBastard } from './birth-notices';
import { createChildOfHouse } from './births';
import { recordBirth } from './lineage';
import { marriageProspect } from './match-preview';
import { samplePerson, sampleState } from './sample-house';

/**
 * The genes are left null, so a parent's face has to come from what genesOf makes of it. The
 * father is returned first, and the family name follows the first parent.
 */
function couple(fatherLines: Blood['lines'], motherLines: Blood['lines'], traitIds: string[][] = [[], []]) {
  const father = samplePerson({ id: 'father', blood: { lines: fatherLines, genes: null }, traitIds: traitIds[0] });
  const mother = samplePerson({
    id: 'mother',
    name: 'Ota Sen',
    gender: 'female',
    blood: { lines: motherLines, genes: null },
    traitIds: traitIds[1],
  });
  return [father, mother] as const;
}

/**
 * The seed is the index, so child 7 is the same child in each run with the same parents.
 */
function childrenOf(parents: readonly [Person, Person], count: number, omen = false): Person[] {
  return Array.from({ length: count }, (_, seed) => createChildOfHouse(...parents, createRng(seed), 'baby', { omen }));
}

describe('a child of the house', () => {
  it.each([
    { ours: { kuge: 95 }, theirs: { kuge: 95 } },
    { ours: { buke: 60, kuge: 20 }, theirs: { buke: 70 } },
    { ours: { yamabito: 50 }, theirs: { chonin: 80 } },
  ] as const)('is born within what was foretold of the match, $ours and $theirs', ({ ours, theirs }) => {
    const parents = couple(ours, theirs);
    const preview = marriageProspect(parents[0], prospectFromPerson(parents[1]));
    for (const child of childrenOf(parents, 200)) {
      // Jitter in the blood can put another line in the lead than the one foretold. The foretold
      // ranges belong to the foretold line, so such children are passed over.
      if (primaryLine(child.blood!) !== preview.primaryLine) continue;
      const purity = child.blood!.lines[preview.primaryLine]!;
      expect(purity).toBeGreaterThanOrEqual(preview.purity.lo);
      expect(purity).toBeLessThanOrEqual(preview.purity.hi);
      for (const key of ATTRIBUTE_KEYS) {
        expect(child.attributes![key]).toBeGreaterThanOrEqual(preview.attrs[key].lo);
        expect(child.attributes![key]).toBeLessThanOrEqual(preview.attrs[key].hi);
      }
    }
  });

  it('shows at most four traits and two inborn ones, whatever is forced on it', () => {
    // The parents carry more traits between them than a child may show, share 'haunted', and are
    // pure enough to put inbreeding in play. The omen is added on top, so the ceilings are tested
    // under pressure from several sides at once.
    const parents = couple({ kuge: 100 }, { kuge: 100 }, [
      ['comely', 'proud', 'haunted'],
      ['slight', 'serene', 'haunted', 'shirako'],
    ]);
    const children = childrenOf(parents, 400, true);
    const starred = children.filter((child) => child.traitIds.includes('ill-starred'));
    // The omen alone falls on about a quarter of births, near 100 in 400. The lower bound of 60
    // leaves room for chance while still proving that the trait does turn up.
    expect(starred.length).toBeGreaterThan(60);
    for (const { traitIds, latentTraitIds = [] } of children) {
      expect(new Set(traitIds).size).toBe(traitIds.length);
      expect(traitIds.length).toBeLessThanOrEqual(4);
      expect(traitIds.filter(isInbornTrait).length).toBeLessThanOrEqual(2);
      expect(new Set(latentTraitIds).size).toBe(latentTraitIds.length);
    }
  });

  it('is described by what the blood settled and by the one parent it takes after', () => {
    const parents = couple({ kuge: 30 }, { kuge: 30 });
    for (const child of childrenOf(parents, 30)) {
      // The blood is thinned to 12 but the drawn genes are kept. At that purity the skin alone is
      // settled, which leaves one of the two places for a likeness to a parent; hence the optional
      // second half of the pattern below.
      child.blood = { lines: { kuge: 12 }, genes: child.blood!.genes };
      expect(Object.keys(ladderFixedGenes(child.blood))).toEqual(['skin']);
      const [blood, face] = birthLineageLines(child, ...parents);
      expect(blood).toBe('Kuge blood, 12 pure.');
      expect(face).toMatch(/^(He|She) has the Kuge colouring( and (Ichiro|Sen)'s [a-z ]+)?\.$/);
    }
    // The same twin stands in as both parents and shares the stranger's blood. Each gene then
    // matches two parents rather than one, and empty lines settle nothing, so no feature is left
    // to name.
    const stranger = createChildOfHouse(...parents, createRng(1), 'twin');
    stranger.blood = { lines: {}, genes: stranger.blood!.genes };
    const twin = { ...samplePerson({ id: 'twin' }), blood: stranger.blood };
    expect(birthLineageLines(stranger, twin, twin)[1]).toMatch(/favours neither parent — a face the house/);
  });
});

it('calls no two living siblings alike, and draws no more for it', () => {
  const parents = couple({}, {});
  const siblings: Person[] = [];
  for (let seed = 0; seed < 8; seed++) {
    // Two generators from one seed: one child is born among siblings, the other without. Equal
    // states afterwards show that stepping past a taken name costs no extra draw, so later births
    // do not shift.
    const [apart, alike] = [createRng(seed), createRng(seed)];
    siblings.push(createChildOfHouse(...parents, apart, `child-${seed}`, { siblings }));
    createChildOfHouse(...parents, alike, `child-${seed}`);
    expect(apart.getState()).toBe(alike.getState());
  }
  expect(new Set(siblings.map(({ name }) => name)).size).toBe(8);
  // The dead give their names back. Seed 0 met no siblings the first time, so with none alive it
  // must land on the same name again.
  for (const sibling of siblings) sibling.alive = false;
  const reborn = createChildOfHouse(...parents, createRng(0), 'reborn', { siblings });
  expect(reborn.name).toBe(siblings[0]!.name);
});

it('takes a child born out of wedlock in, or turns it away, at a price in honour', () => {
  const [head, lover] = couple({}, {});
  const state = sampleState({ person: head });
  expect(acknowledgeBastard(state)).toBeNull();
  expect(head.honor).toBe(50);
  // The function's own name goes into the child's id, which lets the checks below tell the owned
  // child from the refused one.
  for (const answer of [acknowledgeBastard, refuseBastard]) {
    const child = createChildOfHouse(head, lover, createRng(1), `bastard-${answer.name}`);
    recordBirth(state, child, head, lover);
    state.pendingBastard = { child, motherName: 'Ota Sen' };
    answer(state);
    expect(state.pendingBastard).toBeNull();
  }
  expect(state.children.map(({ id, illegitimate }) => [id, illegitimate])).toEqual([
    ['bastard-acknowledgeBastard', true],
  ]);
  expect(state.pendingBirths).toMatchObject([
    { kind: 'bastard-acknowledged', parentNames: ['Sato Ichiro', 'Ota Sen'] },
  ]);
  expect(state.lineage['bastard-refuseBastard']).toMatchObject({
    status: 'retired',
    cause: 'raised without your name',
  });
  // 50 less 8 for the child taken in, less 4 for the one turned away.
  expect(head.honor).toBe(38);
});
