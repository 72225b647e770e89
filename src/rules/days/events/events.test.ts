/*
 * Puts choices from the real event catalogue to sample states and checks the words, the changes
 * and the draws that come out. A path such as 'village-fire/join-line' names event and choice, and
 * a forced tier replaces the dice, so an ending can be picked without searching for a seed. One
 * test sweeps every event, choice and tier; the tables after it hold exact closing words, the
 * conditions for choices and events, and the days of festivals. States are built anew for each
 * outcome, because resolving a choice changes them.
 */
import { describe, expect, it } from 'vitest';
import { createRng } from '../../base/rng';
import { sampleNpc, samplePerson, sampleState } from '../../family/sample-house';
import { getTrait } from '../../people/traits';
import { claimDomainTown } from '../../province/domain';
import type { OutcomeTier, Person } from '../../records/people';
import type { GameState } from '../../state';
import { ALL_EVENTS } from './all-events';
import { isChoiceOpen, resolveChoice, tellPrompt } from './choices';
import { festivalOnDay } from './festivals';

const TIERS: OutcomeTier[] = ['critical-success', 'success', 'mixed', 'failure', 'disaster'];

/** Written as "event/choice". */
function find(path: string) {
  // With nothing after the slash, as in 'village-fire/', the event is found alone and `choice` is
  // undefined, which the table of coming events relies on.
  const [eventId, choiceId] = path.split('/');
  const event = ALL_EVENTS.find(({ id }) => id === eventId)!;
  return { event, choice: event.choices.find(({ id }) => id === choiceId)! };
}

function head(fields: Partial<Person>): Person {
  return Object.assign(samplePerson(), fields);
}

function choose(state: GameState, path: string, performanceTier?: OutcomeTier, rng = createRng(1)) {
  const { event, choice } = find(path);
  // Without a tier the key is left out, and a check rolls with `rng`; with one, the check takes no
  // draw.
  const context = { state, rng, traitLookup: getTrait, ...(performanceTier && { performanceTier }) };
  return resolveChoice(context, event, choice);
}

/** Somebody for whom every choice is open. */
function wealthyState(): GameState {
  // The courting suitor is there for the festival courtships, the rice for the choices about
  // cargo. The sweep below fails when a new choice needs more than this state has.
  const suitor = sampleNpc({ courting: true, bond: 50 });
  return sampleState({
    coin: 1000,
    piety: 40,
    cargo: { 'trade-rice': 1 },
    npcs: [suitor],
    person: head({ health: 60 }),
  });
}

it('has words for every ending of every choice, and tells twice in a row in two ways', () => {
  // The count has to be raised with each event that is added.
  expect(ALL_EVENTS).toHaveLength(25);
  for (const event of ALL_EVENTS) {
    const reader = wealthyState();
    // Both prompts go to one state, since a fresh one would hold no earlier telling to differ
    // from.
    expect(tellPrompt(reader, event)).not.toBe(tellPrompt(reader, event));
    for (const choice of event.choices) {
      expect(isChoiceOpen(wealthyState(), choice), `${event.id}/${choice.id}`).toBe(true);
      for (const performanceTier of TIERS) {
        // Generator and state are new for each tier, so no ending inherits coins, bonds or cargo
        // from the one before.
        const rng = createRng(3);
        const context = { state: wealthyState(), rng, traitLookup: getTrait, performanceTier };
        const { narration, effects } = resolveChoice(context, event, choice);
        // Braces betray a placeholder that was not filled, `undefined` and `NaN` a missing value.
        // A missing wording shows earlier, since tellEnding throws.
        expect(narration).not.toMatch(/[{}]|undefined|NaN/);
        expect(effects).not.toMatch(/[{}]|undefined|NaN|\.\./);
      }
    }
  }
});

it('speaks of a strongbox only to whoever has a house here and sleeps in it', () => {
  const { event } = find('night-robbery/let-them');
  const homestead = { name: 'Mikura', tier: 1, villageId: sampleState().currentVillageId, factionId: 'hojo' } as const;
  const told = (changes: Partial<GameState>): string => {
    const state = sampleState(changes);
    // One telling shows just one of the wordings, so twelve are joined before looking for the word
    // or its absence.
    return Array.from({ length: 12 }, () => tellPrompt(state, event)).join();
  };
  expect(told({ homestead })).toContain('strongbox');
  expect(told({ homestead, inside: 'inn' })).not.toContain('strongbox');
  expect(told({ homestead: { ...homestead, tier: 0 } })).not.toContain('strongbox');
  expect(told({})).not.toContain('strongbox');
  const ruler = sampleState();
  // Holding the town counts as having a house here, even without a homestead.
  claimDomainTown(ruler, ruler.currentVillageId, 'Sato', 'Lord Sato');
  expect(told(ruler)).toContain('strongbox');
});

interface Case {
  path: string;
  tier?: OutcomeTier;
  state?: Partial<GameState>;
  told: string;
  coin?: number;
  person?: Partial<Person>;
}

describe('the closing words', () => {
  // Thieves who win by a disaster take 81 of 405 mon, a fifth, and leave 324; let be, they take
  // 40, a tenth without the fraction. Some words give the full amount, such as Honor +5 where 98
  // stops at 100, and others what clamping left, such as Health +0.
  it.each<Case>([
    { path: 'province-fever/healer', state: { coin: 100 }, told: 'Mon −100, Health +0.', coin: 0 },
    {
      path: 'rivals-insult/answer-with-steel',
      tier: 'success',
      state: { person: head({ honor: 98, renown: 140 }) },
      told: 'Renown +9, Honor +5.',
      person: { honor: 100, renown: 149 },
    },
    { path: 'duel-of-honour/decline-duel', state: { person: head({ renown: 0 }) }, told: 'Honor -8, Renown 0.' },
    { path: 'family-matter/negotiate', tier: 'mixed', state: { coin: 40 }, told: 'Mon −40.', coin: 0 },
    { path: 'night-robbery/let-them', state: { coin: 405 }, told: 'Mon −40.', coin: 365 },
    {
      path: 'night-robbery/fight-thieves',
      tier: 'disaster',
      state: { coin: 405 },
      told: 'Mon −81, Health -10.',
      coin: 324,
      person: { health: 90 },
    },
    { path: 'village-fire/join-line', tier: 'failure', told: 'Health -8, Honor +2 for the trying.' },
    {
      path: 'road-streambed/pan-sand',
      tier: 'mixed',
      told: '1× Fine Iron-Sand in the satchel.',
    },
    { path: 'road-shrine/rob-shrine', told: 'Infamy +4, Honor -6.' },
    {
      path: 'festival-hanami/host-party',
      tier: 'success',
      state: { coin: 120, npcs: [sampleNpc({ bond: 10 })] },
      told: 'Every bond warms, Renown +3. Mon −120.',
      coin: 0,
    },
    {
      path: 'festival-tanabata/festival-games',
      tier: 'mixed',
      state: { coin: 30 },
      told: '30 mon well wasted.',
      coin: 0,
    },
    { path: 'omen-crow-at-gate/crow-offering', state: { coin: 10, piety: 100 }, told: 'Mon −10, Piety +1 (now 100).' },
    { path: 'omen-white-crane/crane-bow', state: { piety: 40 }, told: 'Honor +1, +4 to your rolls for 15 days.' },
    {
      path: 'village-fire/join-line',
      tier: 'success',
      state: { person: head({ honor: 100 }) },
      told: 'Honor +5, Renown +3, and every neighbour warms to you.',
    },
    {
      path: 'winter-famine/give-rice',
      state: { cargo: { 'trade-rice': 1 }, person: head({ honor: 100 }) },
      told: 'Honor +0, and the village warms to you.',
    },
    { path: 'festival-harvest/stand-rounds', state: { coin: 50 }, told: 'Every bond warms, Health +0. Mon −50.' },
  ])('$path $tier', ({ path, tier, state: changes, told, coin, person = {} }) => {
    const state = sampleState(changes);
    // `choose` does not ask isChoiceOpen, so a case must itself bring the coins or goods that its
    // choice costs.
    expect(choose(state, path, tier).effects).toBe(told);
    // Compared with undefined because an empty purse, 0, is an expected result in several cases.
    if (coin !== undefined) expect(state.coin).toBe(coin);
    expect(state.person).toMatchObject(person);
  });

  it('sells a cargo of fish at a tenth over its worth and leaves the game to the hunter', () => {
    const state = sampleState({ cargo: { 'trade-fish': 3, 'game-meat': 1 } });
    expect(choose(state, 'road-caravan/sell-cargo').narration).toContain('183 mon');
    expect([state.coin, state.cargo]).toEqual([183, { 'game-meat': 1 }]);
  });

  it('gives the last bale away entirely', () => {
    const state = sampleState({ cargo: { 'trade-rice': 1 } });
    choose(state, 'winter-famine/give-rice');
    // The entry itself must go: a 'trade-rice' left at 0 would fail here.
    expect(state.cargo).toEqual({});
  });

  it('deepens a courtship at a festival', () => {
    // Bond 95 + 8 stops at 100, though the words tell the full 8.
    const suitor = sampleNpc({ courting: true, courtStage: 1, bond: 95 });
    const { narration, effects } = choose(
      sampleState({ npcs: [suitor] }),
      'festival-tanabata/court-festival',
      'success',
    );
    expect(narration).toContain('The star festival does half the wooing for you — Ota Sen stays');
    expect([effects, suitor.courtStage, suitor.bond]).toEqual(['Bond +8, the courtship deepens.', 2, 100]);
  });
});

it('draws for the check first and for the reward after it', () => {
  const state = sampleState();
  const rng = createRng(5);
  const outcome = choose(state, 'road-stranded/help-cart', undefined, rng);
  // The twin generator repeats the draws in the expected order: d100 for the check, then 20 to 60
  // mon on a success of either kind. Equal states at the end show that nothing else was drawn.
  const same = createRng(5);
  expect(outcome.check?.roll).toBe(same.d100());
  const reward = outcome.check!.tier.endsWith('success') ? same.int(20, 60) : 0;
  expect(state.coin).toBe(reward);
  expect(rng.getState()).toBe(same.getState());
});

describe('who may choose what', () => {
  // Several cases lie just short of a limit: 99 mon for the healer, energy 1 for the teacher, 17
  // years on either side of a courtship.
  it.each<[string, Partial<GameState>, boolean]>([
    ['province-fever/healer', { coin: 99 }, false],
    ['wandering-teacher/pay-sword', { coin: 150, energy: 1 }, false],
    ['wandering-teacher/pay-sword', { coin: 150, energy: 2 }, true],
    ['road-caravan/buy-supplies', { coin: 500 }, false],
    ['road-caravan/sell-cargo', { cargo: { 'game-meat': 4 } }, false],
    ['festival-hanami/court-festival', { npcs: [sampleNpc({ courting: true, age: 17 })] }, false],
    [
      'festival-hanami/court-festival',
      { npcs: [sampleNpc({ courting: true })], person: head({ ageYears: 17 }) },
      false,
    ],
    ['festival-hanami/court-festival', { npcs: [sampleNpc({ courting: true })] }, true],
  ])('%s, case %#', (path, changes, open) => {
    expect(isChoiceOpen(sampleState(changes), find(path).choice)).toBe(open);
  });

  // Neighbouring values mark the limits: 399 and 400 mon, or days 89 and 90, where the fourth
  // season of 30 days begins.
  it.each<[string, Partial<GameState>, boolean]>([
    ['family-matter', {}, false],
    ['family-matter', { children: [samplePerson({ id: 'child' })] }, true],
    ['night-robbery', { coin: 399 }, false],
    ['night-robbery', { coin: 400 }, true],
    ['village-fire', { scene: 'worldmap' }, false],
    ['winter-famine', { day: 89 }, false],
    ['winter-famine', { day: 90 }, true],
    ['omen-auspicious-dream', { piety: 14 }, false],
    ['omen-white-crane', { piety: 40 }, true],
  ])('%s comes, case %#', (id, changes, comes) => {
    // An event without `eligible` would give undefined here and fail, whichever answer the case
    // expects.
    expect(find(`${id}/`).event.eligible?.(sampleState(changes))).toBe(comes);
  });
});

// Days count on through the years: 120 opens the second one, and 156 lies 36 days into it. Days 74
// and 75 show where the harvest festival ends.
it.each([
  [120, 'new-year'],
  [9, 'hanami'],
  [156, 'tanabata'],
  [74, 'harvest'],
  [75, undefined],
])('on day %i the festival is %s', (day, id) => {
  expect(festivalOnDay(day)?.id).toBe(id);
});
