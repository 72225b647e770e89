/** The record of a game in which nothing has happened yet. */
import { STARTING_COIN } from '../../data/family/founding';
import { yearOfDay } from '../base/calendar';
import { createHouse } from '../family/house';
import { recordLineageMember } from '../family/lineage';
import { MAX_ENERGY } from '../holdings/energy';
import { equipItem } from '../holdings/equipment';
import { familyNameOf } from '../people/npc-stats';
import { emptyRareBlood } from '../people/rare-blood';
import type { Person } from '../records/people';
import { emptyCareer, emptyHouse } from '../saves/empty-records';
import type { GameState } from '../state';
import { generateWorld } from '../world/generate';
import { nodeOf } from '../world/places';
import { type CreationDraft, originById } from './fate-draft';

/** `rngState` is what fate left of the generator when it had dealt the founder's hand. */
export function newGameState(seed: number, rngState: number, founder: Person, draft: CreationDraft): GameState {
  const world = generateWorld(seed);
  const start = world.villages[world.currentVillageId]!;
  const node = nodeOf(world, start.id);
  const state: GameState = {
    ...world,
    ...emptyCareer(),
    ...emptyHouse(),
    scene: 'village',
    inside: null,
    pos: { ...start.spawn },
    worldPos: { ...(node?.pos ?? world.overworld.spawn) },
    seed,
    rngState,
    day: 0,
    speed: 1,
    npcs: start.npcs,
    visitedIds: [start.id],
    orderedYear: yearOfDay(0),
    person: founder,
    house: createHouse(familyNameOf(founder), 0, draft.mon ?? undefined),
    rareBlood: emptyRareBlood(),
    coin: STARTING_COIN,
    energy: MAX_ENERGY,
    consumedJourneys: [],
    journal: [],
    quests: [],
    commissions: [],
    ownedFaction: null,
    levies: 0,
  };
  applyCreation(state, draft);
  recordLineageMember(state, founder, 'head');
  return state;
}

/** What the founder's origin, face and body bring along; for a new world and for a stranger in an old one. */
export function applyCreation(state: GameState, draft: CreationDraft): void {
  const origin = originById(draft.originId);
  state.origin = origin.id === 'nameless' ? null : origin.id;
  state.headPortrait = draft.portraitIdx;
  state.heroModel = draft.modelIdx;
  state.house = createHouse(familyNameOf(state.person), state.day, draft.mon ?? undefined);
  state.coin = STARTING_COIN + origin.coinDelta;
  if (origin.infamyDelta !== 0) state.crime.infamy = origin.infamyDelta;
  state.inventory = [...origin.itemIds];
  state.equipped = {};
  for (const id of origin.itemIds) equipItem(state, id);
}
