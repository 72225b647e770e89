/*
 * Runs the register of rare blood carriers over many seasons in a small made-up province. There is
 * one settlement for each way of arriving, so the place where a carrier turns up shows which rule
 * sent them. The tests cover arrival within the limits, the release of a carrier, and the economy
 * of random draws. Fixed seeds keep every run the same.
 */
import { expect, it } from 'vitest';
import { RARE_LINE_IDS, RARE_LINES } from '../../data/people/rare-lines';
import { createRng, type Rng } from '../base/rng';
import type { Archetype, Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { findNpcAnywhere, villageOfNpc } from './npc-lookup';
import { generateVillageNpcs } from './population';
import {
  carrierBlood,
  emptyRareBlood,
  pruneCarriers,
  releaseCarrier,
  spawnRareBloodCarriers,
  spreadCarrierRumor,
} from './rare-blood';

/**
 * The `y` decides who counts as northern, with the border lying between 100 and 900; it also seeds
 * the residents.
 */
const PLACES: [id: string, archetype: Archetype, y: number][] = [
  ['capital', 'castle-town', 900],
  ['port', 'fishing-village', 900],
  ['north', 'farming-hamlet', 100],
  ['shrine', 'shrine-town', 900],
];

/**
 * Builds just the parts of the state that these rules read, hence the casts. The top-level `npcs`
 * is the same array as that of the port, the current village.
 */
function province(houses = 8): GameState {
  const villages: Record<string, Village> = {};
  const nodes = PLACES.map(([villageId, archetype, y]) => {
    const props = Array.from({ length: houses }, () => ({ kind: 'house' }));
    const npcs = generateVillageNpcs(createRng(y), archetype, villageId);
    villages[villageId] = { id: villageId, name: villageId, archetype, props, npcs } as unknown as Village;
    return { villageId, archetype, pos: { x: 0, y }, isCapital: villageId === 'capital' } as WorldNode;
  });
  const rareBlood = emptyRareBlood();
  const overworld = { nodes, tilesY: 30 };
  const house = { person: { alive: true, name: 'Iwasugi Hayata' }, children: [], retainers: [] };
  return {
    ...house,
    day: 0,
    villages,
    npcs: villages.port!.npcs,
    currentVillageId: 'port',
    rareBlood,
    overworld,
  } as never;
}

/**
 * Pruning goes before spawning, as at a real season start, so a carrier lost in the meantime is
 * out of the register and their line resting before new ones are drawn.
 */
function passSeasons(state: GameState, rng: Rng, seasons: number, each: () => void): void {
  for (let season = 0; season < seasons; season++) {
    state.day += 30;
    pruneCarriers(state);
    spawnRareBloodCarriers(state, rng);
    each();
  }
}

// Two hundred seasons are enough here for all four lines to appear, and the limits are checked
// after each one rather than only at the end.
it('sends carriers where their lines arrive, within each line’s number and rest', () => {
  const state = province();
  const seen = new Set<string>();
  passSeasons(state, createRng(3), 200, () => {
    const carriers = Object.entries(state.rareBlood.carriers);
    for (const line of RARE_LINE_IDS) {
      const ofLine = carriers.filter(([, carrier]) => carrier.line === line);
      expect(ofLine.length).toBeLessThanOrEqual(RARE_LINES[line].cap);
      for (const [id] of ofLine) {
        seen.add(`${villageOfNpc(state, id)!.id} ${line}`);
        expect(carrierBlood(state, id)!.lines[line]).toBeGreaterThanOrEqual(RARE_LINES[line].spawnPurity[0]);
      }
    }
    expect(carriers.length).toBeLessThanOrEqual(8);
  });
  // Each line shows up in one settlement only, so no line ever took another's road.
  expect([...seen].sort()).toEqual(['capital miya', 'north emishi', 'port tojin', 'shrine tengusuji']);
});

it('forgets a carrier who is no match any more, with the talk about them, and lets the line rest', () => {
  const state = province();
  passSeasons(state, createRng(3), 60, () => {});
  const [id, { line, purity }] = Object.entries(state.rareBlood.carriers)[0]!;
  expect(spreadCarrierRumor(state, id)).toBe(true);
  // The age limit itself is already too old, as a carrier must be younger than 55.
  findNpcAnywhere(state, id)!.age = 55;
  expect(pruneCarriers(state)).toEqual([id]);
  expect(state.rareBlood.rumors).toEqual({});
  expect(state.rareBlood.cooldownUntil[line]).toBeGreaterThan(state.day);
  // A second release finds no entry and does nothing, so the rest is not started anew.
  expect(releaseCarrier(state, id)).toBeNull();
  // The blood was written onto the resident at release, since the register no longer holds it.
  expect(findNpcAnywhere(state, id)!.blood!.lines, 'nobody changes blood').toEqual({ [line]: purity });
});

// Thirty residents are more than eight houses can take, so no settlement has room.
it('draws nothing for a line that has no place to go to', () => {
  const state = province();
  for (const village of Object.values(state.villages)) {
    while (village.npcs.length < 30)
      village.npcs.push({ ...village.npcs[0]!, id: `${village.id}${village.npcs.length}` });
  }
  const rng = createRng(9);
  spawnRareBloodCarriers(state, rng);
  // An unchanged generator state proves that no chance was rolled, so the later draws of a season
  // do not shift.
  expect(rng.getState()).toBe(createRng(9).getState());
});
