/*
 * Sends games through `writeSavedText`, `readSavedText` and `normalizeLoadedState` and compares
 * what comes out with what went in. The first two tests share one game and must leave it as it is;
 * the others build their own or parse a fresh copy of a saved text. Some tests spoil a game or its
 * parsed data and check what loading drops, mends or resets. Packed text and the telling of
 * elapsed time are checked by themselves at the side.
 */
import { describe, expect, it, test } from 'vitest';
import { DAYS_PER_YEAR } from '../base/calendar';
import { createRng } from '../base/rng';
import { chronicle } from '../days/sample-chronicle';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../game/fate-draft';
import { newGameState } from '../game/new-game';
import { houseIdsOfVillage } from '../people/homes';
import { allNpcLists } from '../people/npc-lookup';
import type { GameState } from '../state';
import { isWalkable } from '../world/collision';
import { buildVillage } from '../world/village';
import { normalizeLoadedState } from './normalize-save';
import { packText, unpackText } from './packed-text';
import { timeAgo } from './saved-state';
import { readSavedMeta, readSavedText, writeSavedText } from './saved-text';

/**
 * The fate draft is rolled before `fate.getState()` is read, so the new game takes over the
 * generator as the draft left it.
 */
function freshGame(seed = 7): GameState {
  const fate = createRng(seed);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  return newGameState(seed, fate.getState(), createFounder(draft), draft);
}

/**
 * The `!` sets aside the null that `normalizeLoadedState` gives for data without a person; the
 * games sent through here have one.
 */
const reload = (state: GameState): GameState =>
  normalizeLoadedState(readSavedText(writeSavedText(state, 0.5, null).text).data)!;

describe('a save', () => {
  const state = freshGame();

  it('brings back the same game, with the land laid out anew', () => {
    // Counted before the trip, so the loaded land is held against the land as it was, whatever
    // writing does to the running game.
    const props = state.overworld.props.length;
    const loaded = reload(state);
    expect(loaded.overworld.props).toHaveLength(props);
    expect(loaded.overworld.routes).toEqual(state.overworld.routes);
    expect(loaded.person).toMatchObject(state.person);
    expect(loaded.pos).toEqual(state.pos);
    expect(loaded.worldPos).toEqual(state.worldPos);
    // `toBe` asks for the very same array. JSON cannot keep two fields pointing at one list, so
    // loading has to tie `npcs` to the current village again, or a change to a villager would
    // reach one of them and not the other.
    expect(loaded.npcs).toBe(loaded.villages[loaded.currentVillageId]!.npcs);
    // A second trip must change nothing more: what loading mends has to be in its final form after
    // the first time.
    expect(reload(loaded)).toEqual(loaded);
  });

  it('of a young game holds only narrow letters, which take half the room in some browsers', () => {
    const { text } = writeSavedText({ ...state, coin: 77 }, 0.25, null);
    // The range from space to tilde is printable ASCII, and the brace at the start shows plain
    // JSON instead of packed text.
    expect(text).toMatch(/^\{[ -~]*$/);
    expect(readSavedText(text).data.person).toEqual(state.person);
  });

  it('of a wide province is packed, keeps the order of its settlements, and tells its name without being read', () => {
    const wide = freshGame();
    // `??=` keeps the villages that already stand and builds one for each node that has none.
    for (const node of wide.overworld.nodes) wide.villages[node.villageId] ??= buildVillage(7, node, wide.factions);
    const meta = { name: 'Iwasugi Hayata', sub: 'Talvo · 20 yrs', day: 3, ts: 5 };
    const { text, elsewhere } = writeSavedText(wide, 0.25, meta);
    // Ten slots, five autosaves and the running game share five million characters.
    expect(text.length).toBeLessThan(250_000);
    expect(readSavedMeta(text)).toEqual(meta);
    const { data } = readSavedText(text);
    // Held against a JSON copy, because JSON itself alters some values, such as NaN into null, and
    // a save need carry no more than JSON can.
    expect(data.villages).toEqual(JSON.parse(JSON.stringify(wide.villages)));
    // `toEqual` takes no notice of the order of keys, so the order of the settlements needs a
    // check of its own.
    expect(Object.keys(data.villages)).toEqual(Object.keys(wide.villages));
    expect(data.dayFraction).toBe(0.25);

    wide.pos = { x: 1, y: 2 };
    // The second write is handed `elsewhere` from the first. Between the two only the place and
    // the day fraction have changed, so everything else must read back as before.
    const moved = readSavedText(writeSavedText(wide, 0.3, null, elsewhere, true).text);
    expect(moved.data).toEqual({ ...data, pos: { x: 1, y: 2 }, dayFraction: 0.3 });
  });
});

// Both runs start from the same seed and differ in `eachYear` alone, so a field or a generator
// state lost in a load would drive them apart.
test('thirty years go the same way in one go as with a load every year, and the long dead leave the save', () => {
  const play = (eachYear: (state: GameState) => GameState): GameState => {
    let state = freshGame();
    for (const node of state.overworld.nodes.slice(0, 7)) {
      state.villages[node.villageId] ??= buildVillage(7, node, state.factions);
    }
    Object.assign(state, { visitedIds: Object.keys(state.villages), pos: { x: 100, y: 100 } });
    for (let year = 0; year < 30; year++) {
      chronicle(state, DAYS_PER_YEAR);
      state = eachYear(state);
    }
    return state;
  };
  const straight = play((state) => state);
  // The straight run is reloaded once as well, so what loading strips or mends does not count as a
  // difference.
  expect(reload(play(reload))).toEqual(reload(straight));

  const residents = allNpcLists(straight).flat();
  const parents = new Set(residents.flatMap(({ alive, parentIds }) => (alive ? parentIds : [])));
  // Whoever has no `diedDay` is given today, which makes the difference 0 and keeps the living
  // out. After a run of 30 years, a death more than 21 years back lies before the run's tenth
  // year.
  const longDead = residents.filter(({ diedDay = straight.day }) => straight.day - diedDay > 21 * DAYS_PER_YEAR);
  // Without this the loop below would pass on an empty list and prove nothing.
  expect(longDead.length).toBeGreaterThan(0);
  for (const { id } of longDead) expect(parents.has(id) || JSON.stringify(straight.lineage).includes(id)).toBe(true);
  for (const village of Object.values(straight.villages)) {
    const homes = new Set(village.npcs.filter(({ alive }) => alive).map(({ homeId }) => homeId));
    // Homes are gathered from the living, so a house whose last tenant has died counts as empty;
    // two such houses are allowed in a village.
    expect(houseIdsOfVillage(village).filter((house) => !homes.has(house)).length).toBeLessThanOrEqual(2);
  }
}, 180_000);

test('of what was taken up only that is dropped which has lost what it needs', () => {
  const state = freshGame();
  const quest = { id: 'q-1', kind: 'deliver-letter', title: 'A Letter', giver: 'Otsu', originVillageId: 'home' };
  const site = { done: ['tracks'], seen: [], foeHealth: {} };
  // The first quest has all it needs except that its reward is text; the second lacks status and
  // steps, and the last two entries are no records at all.
  Object.assign(state, {
    quests: [{ ...quest, status: 'active', steps: ['Carry it'], rewardMon: 'much' }, quest, null, 'q-2'],
    commissions: { 0: 'torn' },
    wandererQuest: { giverId: 'npc-1' },
    exploration: { sites: { cave: site, camp: 'burnt' }, active: { siteId: 'cave' } },
    combatEncounter: { title: 'Steel', foe: {}, context: {}, battle: { units: [{ kind: 'guard', hp: 9 }] } },
    conquest: {
      serial: 3,
      history: [],
      battle: { ownerId: 'player', units: ['ashigaru'] },
      pending: { phase: 'duel' },
    },
  });
  const loaded = reload(state);
  expect(loaded.quests).toEqual([
    expect.objectContaining({ ...quest, steps: ['Carry it'], stage: 0, rewardMon: 0, targetVillageId: null }),
  ]);
  expect([loaded.commissions, loaded.wandererQuest, loaded.combatEncounter]).toEqual([[], undefined, undefined]);
  // `camp` goes because a string is no site. `active` names a site that is kept, yet holds nothing
  // besides its id, so it goes while the progress in `cave` stays.
  expect(loaded.exploration).toEqual({ sites: { cave: site } });
  expect(loaded.conquest).toEqual({ serial: 3, history: [] });
  expect(reload(loaded)).toEqual(loaded);
});

// The third text joins 60,000 different numbers in base 36 with commas. `%#` puts the number of
// the case into the title in place of the text itself.
test.each([
  ['', 'nothing'],
  ['aaaaaaaaaaaaaaaaaaaaaaaaaaaa', 'a phrase that is used as soon as it is named'],
  [Array.from({ length: 60_000 }, (_, i) => i.toString(36)).join(), 'more phrases than there are numbers'],
])('a packed text comes back whole (%#)', (text) => {
  expect(unpackText(packText(text))).toBe(text);
});

describe('an older save', () => {
  // Written once and parsed anew in each call of `old`, so the changes of one test do not reach
  // the next. `JSON.parse` suffices because the save of a young game is not packed.
  const { text } = writeSavedText(freshGame(), 0.5, null);
  const old = (change: (state: GameState) => void): GameState => {
    const state = JSON.parse(text) as GameState;
    change(state);
    return normalizeLoadedState(state)!;
  };

  it('from another world wakes in the home settlement and keeps the head', () => {
    const state = old((save) => {
      save.villages[save.currentVillageId]!.mapVersion = 16;
      save.coin = 77;
    });
    expect(state.currentVillageId).toBe('home');
    expect(state.pos).toEqual(state.villages.home!.spawn);
    expect(state.coin).toBe(77);
    expect(state.person.name).toBe('Iwasugi Hayata');
  });

  it('keeps the neighbours of the home settlement, who now go to the store', () => {
    const state = old((save) => {
      save.currentVillageId = 'home';
      // The current list is pointed at the home village's own, so the changes below land in both
      // places.
      save.npcs = save.villages.home!.npcs;
      save.npcs[0]!.name = 'Old Friend';
      save.npcs[0]!.schedule.midday = 'market';
      save.overworld.nodes[0]!.isCastleSeat = undefined as never;
    });
    expect(state.npcs[0]).toMatchObject({ name: 'Old Friend' });
    // Searching the whole list as text finds the word in the schedule of any neighbour, not just
    // the first.
    expect(JSON.stringify(state.npcs)).not.toContain('"market"');
  });

  it.each([
    [50, 5],
    [500, 10],
  ])('raises a head of renown %i without a level to level %i', (renown, level) => {
    const state = old((save) => {
      save.person.renown = renown;
      delete save.person.level;
    });
    expect(state.person.level).toBe(level);
  });

  it('takes the higher of charm and charisma, leaves the dead dead and forgets the notice of a child who died', () => {
    const state = old((save) => {
      save.person.attributes!.charm = 3;
      save.person.baseStats.charisma = 40;
      save.children = [{ ...save.person, id: 'child-1', alive: false }];
      save.pendingBirths = [{ childId: 'child-1', kind: 'born', parentNames: ['a', 'b'], lineage: [] }];
    });
    // Charm 3 stands against charisma 40, so 40 must end up in `charm`.
    expect(state.person.attributes!.charm).toBe(40);
    expect(state.children[0]!.alive).toBe(false);
    expect(state.pendingBirths).toEqual([]);
  });

  it('calls a child home from a salon of the quarter', () => {
    const state = old((save) => {
      save.children = [12, 18].map((ageYears) => ({ ...save.person, id: `child-${ageYears}`, ageYears }));
      save.assignments = save.children.map(({ id }) => ({ memberId: id, methodId: 'cha-tutor' }));
    });
    expect(state.assignments.map(({ memberId }) => memberId)).toEqual(['child-18']);
  });

  it('writes dead kin into the book of the line, but no dead retainer', () => {
    const dead = { name: 'Ando Taro', gender: 'male', diedDay: 3, cause: 'illness' } as const;
    const state = old((save) => {
      save.ancestors = [
        { ...dead, id: 'aunt', relation: 'kin' },
        { ...dead, id: 'retainer-taro', relation: 'retainer' },
      ];
    });
    // An array is compared in order: the head comes first, then the aunt.
    expect(Object.keys(state.lineage)).toEqual([state.person.id, 'aunt']);
  });

  it('sets a player who stands inside a mountain on walkable ground', () => {
    // Taken from another game of the same seed, whose mountains stand where those of the save do.
    const mountain = freshGame().overworld.props.find(({ kind }) => kind === 'mountain')!;
    const inside = { x: mountain.x + mountain.w / 2, y: mountain.y + mountain.h / 2 };
    const state = old((save) => {
      save.worldPos = inside;
    });
    // Shows first that the spot is blocked in the loaded land; otherwise the next line would say
    // nothing about moving the player.
    expect(isWalkable(inside, state.overworld)).toBe(false);
    expect(isWalkable(state.worldPos, state.overworld)).toBe(true);
  });

  it('sets a player who stands outside the map on it', () => {
    // Both places are finite numbers and pass the checks of single fields, so loading has to hold
    // them against the map itself.
    const state = old((save) => {
      save.worldPos = { x: -4000, y: 5 };
      save.pos = { x: 1e9, y: 50 };
    });
    expect(state.worldPos.x).toBeGreaterThan(0);
    expect(isWalkable(state.worldPos, state.overworld)).toBe(true);
    expect(state.pos).toEqual(state.villages[state.currentVillageId]!.spawn);
  });

  it('without a person is no game', () => {
    expect(normalizeLoadedState({ day: 3 })).toBeNull();
  });
});

test.each([
  [59, 'moments ago'],
  [300, '5m ago'],
  [3600, '1h ago'],
  [200_000, '2d ago'],
])('%i seconds are told as %s', (seconds, told) => {
  // The cases are in seconds and `timeAgo` takes milliseconds. 200,000 seconds are about 2.3 days,
  // told as 2.
  expect(timeAgo(0, seconds * 1000)).toBe(told);
});
