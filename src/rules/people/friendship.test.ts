/*
 * Pins down who may be approached for which deed, and what a talk, a gift or an outing does to the
 * bond, the energy, the coin and the satchel. Scenes are not played out: each test hands a made-up
 * parley result to the closing call. A talk or an outing has to be opened first, because opening
 * is what spends strength and, for a talk, notes the day. Expected bonds are start plus gain, so a
 * changed constant in the rules shows up here as a shifted number.
 */
import { describe, expect, it } from 'vitest';
import { recordBirth } from '../family/lineage';
import { sampleNpc, samplePerson, sampleState } from '../family/sample-house';
import type { Npc } from '../records/people';
import type { ParleySummary } from '../records/scenes';
import { familyLine } from './acquaintance';
import { DEEDS_WITH_PEOPLE, dealingWith } from './dealings';
import { beginTalk, endOuting, endTalk, giveGift, outingLesson, setOut } from './friendship';
import { createStartingNpcs } from './population';

/**
 * The friendship rules read just `won` and `degree`; `rounds` and `alarmed` merely complete the
 * summary.
 */
const played = (won: boolean, degree: number): ParleySummary => ({ won, degree, rounds: 3, alarmed: !won });

describe('with whom one may do what', () => {
  // Keeps the deeds that are fully open, so a `kept-away` deed drops out just like one ruled out
  // with `none`. The filter preserves the order of `DEEDS_WITH_PEOPLE`, and reordering that list
  // breaks the expected strings.
  const offered = (npc: Partial<Npc>, infamy = 0, ageYears = 30): string => {
    const state = sampleState({ person: samplePerson({ ageYears }) });
    state.crime.infamy = infamy;
    return DEEDS_WITH_PEOPLE.filter((deed) => dealingWith(state, sampleNpc(npc), deed) === 'open').join(' ');
  };

  // The ages sit on both sides of each threshold: speech begins at 3, work and invitations at 16,
  // love at 18. Murder goes the other way and closes at 16, where robbing and steel open.
  it.each([
    ['an infant', { age: 2 }, 'gift murder'],
    ['a child', { age: 3 }, 'talk gift gomoku murder'],
    ['a boy of 15', { age: 15 }, 'talk gift gomoku murder'],
    ['somebody of 16', { age: 16 }, 'work talk gift invite gomoku rob steel'],
    ['somebody of 17', { age: 17 }, 'work talk gift invite gomoku rob steel'],
    ['a grown person', { age: 18 }, 'work talk gift invite gomoku match court propose affair rob steel'],
    ['the spouse', { spouse: true }, 'work talk gift invite gomoku match court propose affair'],
    ['the dead', { alive: false }, ''],
  ] as const)('%s', (_who, npc, deeds) => {
    expect(offered(npc)).toBe(deeds);
  });

  // The younger of the two decides about love: min(25, 17) is 17, below 18. Robbing and steel are
  // settled before infamy is looked at, so they stay open when a bond of 59 makes somebody shun
  // the head; at 60 they no longer do.
  it('a head of 17 courts nobody, and an infamous one only fights and robs strangers', () => {
    expect(offered({ age: 25 }, 0, 17)).toBe('work talk gift invite gomoku rob steel');
    expect(offered({ bond: 59 }, 50)).toBe('rob steel');
    expect(offered({ bond: 60 }, 50)).toContain('talk');
  });
});

describe('a talk', () => {
  // Every call builds a fresh state but works on the caller's `npc`, so bond and last talk day
  // carry over from one call to the next.
  const talk = (npc: Npc, topic: string, end: ParleySummary) => {
    const state = sampleState();
    const begun = beginTalk(state, npc, topic)!;
    const { text, journal } = endTalk(state, npc, begun, end);
    return { state, begun, lines: text.lines, heading: text.heading, journal };
  };

  // From a bond of 50: a win at 0.75 earns 4 + round(1.5) = 6, a win at 0 earns 4. A loss costs 1
  // from a degree of 0.25 upwards and 4 below it.
  it.each([
    {
      topic: 'silk',
      end: played(true, 0.75),
      bond: 56,
      heading: 'The talk flows',
      bias: 8,
      subtitle: 'Silk — a subject dear to them.',
    },
    {
      topic: 'threats',
      end: played(true, 0),
      bond: 54,
      heading: 'A good chat',
      bias: -8,
      subtitle: 'Threats — thin ice; they have no love for it.',
    },
    {
      topic: 'the weather',
      end: played(false, 0.25),
      bond: 49,
      heading: 'The talk runs dry',
      bias: 0,
      subtitle: 'You fall in beside them and turn the talk to the weather.',
    },
    { topic: 'the weather', end: played(false, 0.2), bond: 46, heading: 'The talk runs dry', bias: 0 },
  ])('of $topic that ends with $end.degree', ({ topic, end, bond, heading, ...begun }) => {
    const npc = sampleNpc({ bond: 50, likes: ['silk'], dislikes: ['threats'] });
    const result = talk(npc, topic, end);
    // `begun` holds whatever else the row lists, so the last row, without a subtitle, checks the
    // bias alone.
    expect(result).toMatchObject({ heading, begun });
    expect(npc.bond).toBe(bond);
    expect(result.state.energy).toBe(19);
  });

  it('carries only so far twice on one day, and can still go wrong', () => {
    const npc = sampleNpc({ bond: 50, lastTalkDay: 10 });
    const { lines } = talk(npc, 'the province', played(true, 1));
    // The win would earn 6, but a repeat is cut to min(1, 6) = 1. The cap leaves losses whole:
    // min(1, −4) takes 51 down to 47.
    expect(npc.bond).toBe(51);
    expect(lines.at(-1)).toMatch(/novelty/);
    talk(npc, 'the province', played(false, 0));
    expect(npc.bond).toBe(47);
  });

  it('needs strength', () => {
    expect(beginTalk(sampleState({ energy: 0 }), sampleNpc(), 'silk')).toBeNull();
  });
});

describe('a gift', () => {
  const gifts = ['gift-tea', 'gift-tea', 'gift-silk', 'gift-sake'];

  it.each([
    {
      tastes: { likes: ['tea'] },
      lastGiftDay: -1,
      gift: 'gift-tea',
      bond: 60,
      says: /eyes light up at the fine tea\. Bond \+10/,
    },
    {
      tastes: { likes: ['tea'] },
      lastGiftDay: 10,
      gift: 'gift-tea',
      bond: 55,
      says: /accepts the fine tea politely\. Bond \+5/,
    },
    { tastes: { dislikes: ['silk'] }, lastGiftDay: 10, gift: 'gift-silk', bond: 47, says: /unimpressed\. Bond −3/ },
    { tastes: {}, lastGiftDay: -1, gift: 'gift-poems', bond: 50, says: /no longer carry/ },
  ])('$gift for $tastes', ({ tastes, lastGiftDay, gift, bond, says }) => {
    // `giveGift` splices the satchel in place, hence the copy of the shared list.
    const state = sampleState({ gifts: [...gifts] });
    const npc = sampleNpc({ bond: 50, likes: [], dislikes: [], lastGiftDay, ...tastes });
    expect(giveGift(state, npc, gift).text).toMatch(says);
    expect(npc.bond).toBe(bond);
    // A bond still at 50 marks the row where nothing changed hands, so all four gifts remain.
    expect(state.gifts).toHaveLength(bond === 50 ? 4 : 3);
  });

  it('stays in the satchel of whoever is too weary to give it', () => {
    const state = sampleState({ gifts, energy: 0 });
    giveGift(state, sampleNpc(), 'gift-tea');
    expect(state.gifts).toEqual(gifts);
  });
});

describe('an outing', () => {
  // Coin equal to the price is enough. The second tea fails on coin before any strength is spent,
  // while the walk is free. Its win at 0.6 just reaches the better heading and adds 5 + round(1.8)
  // = 7, which the bond's limit of 100 cuts short.
  it('costs strength, and tea its price to the last mon', () => {
    const state = sampleState({ coin: 15 });
    const npc = sampleNpc({ bond: 97 });
    expect(setOut(state, npc, 'tea')).toBe(true);
    expect([state.coin, state.energy]).toEqual([0, 19]);
    expect(setOut(state, npc, 'tea')).toBe(false);
    expect(setOut(state, npc, 'walk')).toBe(true);
    expect(endOuting(state, npc, 'walk', played(true, 0.6)).text.heading).toBe('A day to remember');
    expect(npc.bond).toBe(100);
    expect(setOut(state, sampleNpc({ bond: 39 }), 'walk')).toBe(false);
  });

  it('teaches more the better it went', () => {
    expect([played(false, 0), played(false, 1), played(true, 0), played(true, 1)].map(outingLesson)).toEqual([
      0, 0.4, 0.4, 1,
    ]);
  });
});

it('tells a family in one line', () => {
  const npcs = createStartingNpcs();
  const state = sampleState({ npcs, children: [samplePerson({ id: 'child-1', name: 'Sato Ren', ageYears: 20 })] });
  const lines = npcs.map((npc) => familyLine(state, npc));
  expect(lines.find((line) => line.includes('child of'))).toMatch(/^House of \S+ — child of \S+ & \S+$/);
  expect(lines.find((line) => line.includes('children'))).toMatch(/wed to \S+ \S+ \(\d+\) · children: /);
  expect(familyLine(state, sampleNpc({ spouseId: 'child-1' }))).toBe('House of Ota — wed to Sato Ren (20)');
  // The mother is recorded as `spouse-sen` while the resident's id is `sen`; the family line has
  // to recognise both as one person.
  recordBirth(state, state.person, samplePerson({ id: 'late-head' }), samplePerson({ id: 'spouse-sen' }));
  expect(familyLine(state, sampleNpc({ id: 'sen' }))).toBe('House of Ota — your mother');
});
