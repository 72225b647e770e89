/** A life that already stands where a test wants to begin, as the browser would have kept it. */
import { createRng } from '../src/rules/base/rng';
import { arriveInVillage } from '../src/rules/game/arrival';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../src/rules/game/fate-draft';
import { interiorLayoutFor } from '../src/rules/game/indoors';
import { newGameState } from '../src/rules/game/new-game';
import type { Archetype, StructureId, Village } from '../src/rules/records/world';
import { writeSavedText } from '../src/rules/saves/saved-text';
import type { GameState } from '../src/rules/state';
import { walkedFloor } from '../src/rules/towns/interior/reach';
import { reachTo } from '../src/rules/world/collision';
import { buildEstateMap } from '../src/rules/world/estate';
import { buildVillage } from '../src/rules/world/village';

export interface SavedLife {
  state: GameState;
  village: Village;
  /** What the browser remembers. */
  stored: Record<string, string>;
}

/** In the streets of a settlement, or on an estate of the player's own; `hour` is a part of the day, from midnight. */
export function lifeIn(
  kind: Archetype | 'capital' | 'estate',
  hour: number,
  change?: (life: SavedLife) => void,
): SavedLife {
  const fate = createRng(7);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  const state = newGameState(7, fate.getState(), createFounder(draft), draft);
  const wanted = kind === 'estate' ? 'farming-hamlet' : kind;
  const node = state.overworld.nodes.find(({ archetype, isCapital, isCastleSeat }) =>
    wanted === 'capital'
      ? isCapital
      : archetype === wanted && !isCapital && (!isCastleSeat || wanted === 'castle-town'),
  )!;
  const village = buildVillage(state.seed, node, state.factions);
  state.villages = { [village.id]: village };
  state.worldPos = { ...node.pos };
  arriveInVillage(state, village);
  state.pos = { ...village.spawn };
  if (kind === 'estate') {
    state.homestead = { name: 'Iwasugi estate', tier: 2, villageId: village.id, factionId: village.lordId };
    state.scene = 'estate';
    state.pos = { ...buildEstateMap(state)!.spawn };
  }
  const life: SavedLife = { state, village, stored: {} };
  change?.(life);
  life.stored['talvo.save.v1'] = writeSavedText(state, hour, null).text;
  return life;
}

/** A life that stands at the counter of a house, by day. */
export function atCounter(house: StructureId, change?: (state: GameState) => void): SavedLife {
  return lifeIn(house === 'shrine' ? 'shrine-town' : 'castle-town', 0.5, ({ state }) => {
    stepUpTo(house, state);
    change?.(state);
  });
}

/** To the counter or the seat of a house in the settlement. */
export function stepUpTo(house: StructureId, state: GameState): void {
  state.inside = house;
  const layout = interiorLayoutFor(state, house)!;
  const away = (point: typeof state.pos): number => reachTo(point, layout.fixture!);
  state.pos = { ...walkedFloor(layout).sort((a, b) => away(a) - away(b))[0]! };
}
