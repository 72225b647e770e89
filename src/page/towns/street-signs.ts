/** What is written over the streets for the player: names, the small map, what can be done here, what somebody says. */
import { findFishingSpot } from '../../rules/holdings/fishing';
import { genderSymbol, npcPrefixedName } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { encounterInReach } from '../../rules/towns/town-walk';
import type { Villager } from '../../rules/towns/villagers';
import { drawNames, drawSheet } from '../kit/paper-signs';
import { makeWatch } from '../kit/pennant';
import { placePrompt } from '../kit/prompt';
import { FULL_DENSITY } from '../kit/scene-density';
import { type MapInput, NO_DEED } from '../kit/scene-input';
import type { TownStage } from './compose';
import { drawContacts } from './contact-marks';
import { makeTownMap, type TownMap } from './minimap';
import { drawBuildingNames } from './paint/names';

interface Deed {
  /** On the action button. */
  button: string;
  /** For whoever cannot see the button, and at the player's feet. */
  label: string;
  /**
   * Left out when there is nothing to do, and then no sheet is placed or drawn.
   */
  prompt?: string;
  /** With whom. */
  with?: Villager;
}

const NOTHING: Deed = { button: NO_DEED, label: 'Interact with nearby people or places' };
const FISH: Deed = { button: 'Fish', label: 'Fish from the bank', prompt: '[E] Fish' };

/**
 * Somebody or a door in reach comes before the water, so fishing is offered only when neither is
 * near.
 */
function deedInReach({ folk }: TownStage, state: GameState, canFish: boolean): Deed {
  const near = encounterInReach(folk, state.pos);
  if (near?.kind === 'speak') {
    const who = `${npcPrefixedName(near.npc, state)} ${genderSymbol(near.npc.gender)}`;
    // The encounter holds the person's record; the villager is looked up for the position that the
    // sheet is placed by. Without one, `with` is left out and the sheet is placed by the player
    // alone.
    const villager = folk.byId.get(near.npc.id);
    return {
      button: 'Speak',
      label: `Speak with ${who}`,
      prompt: `[E] Speak — ${who}`,
      ...(villager && { with: villager }),
    };
  }
  // A door that belongs to no structure is called a House.
  if (near?.kind === 'enter') {
    const place = near.door.structure?.name ?? 'House';
    return { button: 'Enter', label: `Enter ${place}`, prompt: `[E] Enter — ${place}` };
  }
  return canFish && findFishingSpot(state) ? FISH : NOTHING;
}

type StreetSigns = (stage: TownStage, state: GameState, input: MapInput) => void;

/** `contacts` are the ids of those whom the head should see. */
export function makeStreetSigns(contacts: () => readonly string[], canFish: boolean): StreetSigns {
  // The watch and the map outlive the single frame: both are kept by the returned function, which
  // is therefore to be made once and called for each frame.
  const awaiting = makeWatch(contacts);
  let map: TownMap | undefined;
  return (stage, state, input) => {
    const { town, folk, isCarrier } = stage;
    const { button, label, prompt, with: partner } = deedInReach(stage, state, canFish);
    // Placed first but drawn last: the names of buildings and people are given its place before it
    // is painted.
    const sheet = prompt ? placePrompt(town.ctx, town.view, state.pos, prompt, partner?.pos) : null;
    drawBuildingNames(town, sheet);
    // Built in the first frame, from the town of that frame, and used again in all later ones.
    map ??= makeTownMap(town, FULL_DENSITY);
    // An id without a villager in this settlement yields an empty list, which `flatMap` drops, so
    // the map and the marks get only people who are here.
    const seen = awaiting(town.time).flatMap((id) => folk.byId.get(id) ?? []);
    map(town, state.pos, folk, isCarrier, seen);
    drawContacts(town, state, seen);
    drawNames(town.ctx, town.view.w, sheet);
    if (prompt && sheet) drawSheet(town.ctx, prompt, sheet);
    // Runs in every frame, also with nothing in reach, so that the button does not keep the name
    // of a deed that has passed.
    input.nameAction(button, label);
  };
}
