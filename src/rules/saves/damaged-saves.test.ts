/*
 * Takes one game that has been lived in, spoils one top-level field of its saved text at a time
 * with each senseless value, and loads the result. A load that yields a game must stand up to
 * `play`, which walks through what a session asks first. A load that throws or yields null is
 * accepted for `person` alone. Laying the land is done once for each seed and set of nodes and
 * then repeated from a stored text.
 */
import { expect, test, vi } from 'vitest';
import { createRng, withChance } from '../base/rng';
import { simulateDays } from '../days/day-loop';
import { VILLAGE_EVENTS } from '../days/events/village-events';
import { chronicle } from '../days/sample-chronicle';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../game/fate-draft';
import { interiorLayoutFor } from '../game/indoors';
import { journalEntries, writeJournal } from '../game/journal';
import { newGameState } from '../game/new-game';
import { knownDomains } from '../game/road-list';
import { getTrait } from '../people/traits';
import type { GameState } from '../state';
import { isWalkable } from '../world/collision';
import { normalizeLoadedState } from './normalize-save';
import { saveMetaOf } from './saved-state';
import { writeSavedText } from './saved-text';

// The land is the dear part of a load, and always the same here.
vi.mock(import('../world/terrain'), async (original) => {
  const terrain = await original();
  const laid = new Map<string, string>();
  return {
    ...terrain,
    restoreTerrain(seed, overworld) {
      // The key is taken before the land is laid, since laying it changes `overworld` in place.
      const key = JSON.stringify([seed, overworld.nodes, overworld.spawn]);
      if (!laid.has(key)) {
        terrain.restoreTerrain(seed, overworld);
        laid.set(key, JSON.stringify(overworld));
      }
      // Parsed anew each time, so no two games share a piece of land.
      Object.assign(overworld, JSON.parse(laid.get(key)!));
    },
  };
});

function livedGame(): GameState {
  const fate = createRng(7);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  const state = newGameState(7, fate.getState(), createFounder(draft), draft);
  writeJournal(state, 'A day like any other.');
  // The next day begins a year, when everything is asked of everybody.
  chronicle(state, 119);
  return state;
}

const SENSELESS = [null, 'torn', -1e12, [null], { torn: null }];
const LATER_FIELDS = [
  'life',
  'homestead',
  'marriageTerms',
  'conquest',
  'domainLife',
  'clearedSpots',
  'employerReputation',
  'serviceRewards',
  'storyQuests',
  'fieldAssignments',
  'wandererQuest',
  'imperialConspiracy',
  'travelers',
  'exploration',
  'combatEncounter',
  'wager',
  'jailerId',
  'night',
  'news',
  'sitting',
];

/** What the first minutes after a load ask of a game. */
function play(state: GameState): void {
  const { x, y } = state.worldPos;
  expect(isWalkable({ x, y }, state.overworld)).toBe(true);
  // Identity, not likeness: a change to a neighbour must show in the settlement's own list,
  // because a save writes `npcs` empty.
  expect(state.npcs).toBe(state.villages[state.currentVillageId]!.npcs);
  saveMetaOf(state, 0);
  knownDomains(state);
  interiorLayoutFor(state, 'inn');
  withChance(state, (rng) => {
    for (let day = 0; day < 2 && state.person.alive; day++) {
      simulateDays(state, 1, { rng, catalogue: VILLAGE_EVENTS, traitLookup: getTrait });
    }
  });
  writeJournal(state, 'Two days later.');
  for (const { text } of journalEntries(state)) expect(typeof text).toBe('string');
  writeSavedText(state, 0, null);
  const { person, coin, energy, day } = state;
  for (const value of [person.health, person.honor, coin, energy, day]) expect(Number.isFinite(value)).toBe(true);
}

/**
 * Without `meta` the text is the bare state, so its keys are the fields. It must stay short enough
 * not to be packed, or `JSON.parse` below would fail.
 */
const text = writeSavedText(livedGame(), 0.5, null).text;
const fields = [...new Set([...Object.keys(JSON.parse(text)), ...LATER_FIELDS])];

test.each(fields)('a save with a senseless %s is played on or put aside', (field) => {
  for (const value of SENSELESS) {
    let state: GameState | null = null;
    try {
      state = normalizeLoadedState({ ...JSON.parse(text), [field]: value });
    } catch {
      // Put aside, too.
    }
    // Outside the `try`, so that a failure while playing fails the test and does not pass for a
    // save put aside.
    if (state) play(state);
    else expect(field).toBe('person');
  }
});
