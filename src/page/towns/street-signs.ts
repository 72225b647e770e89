/** What is written over the streets for the player: names, the small map, what can be done here, what somebody says. */
import { genderSymbol, npcPrefixedName } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { encounterInReach, personInReach } from '../../rules/towns/town-walk';
import { drawPrompt } from '../kit/prompt';
import { FULL_DENSITY } from '../kit/scene-density';
import type { MapInput } from '../kit/scene-input';
import type { TownStage } from './compose';
import { makeTownMap, type TownMap } from './minimap';
import { drawBuildingNames } from './paint/names';

interface Deed {
  /** On the action button. */
  button: string;
  /** For whoever cannot see the button, and over the player's head. */
  label: string;
  prompt?: string;
}

const NOTHING: Deed = { button: 'Use', label: 'Interact with nearby people or places' };

function deedInReach({ folk, passage }: TownStage, state: GameState): Deed {
  const near = encounterInReach(folk, state.pos);
  if (near?.kind === 'speak') {
    const who = `${npcPrefixedName(near.npc, state)} ${genderSymbol(near.npc.gender)}`;
    return { button: 'Speak', label: `Speak with ${who}`, prompt: `[E] Speak — ${who}` };
  }
  if (near?.kind === 'enter') {
    const place = near.door.structure?.name ?? 'House';
    return { button: 'Enter', label: `Enter ${place}`, prompt: `[E] Enter — ${place}` };
  }
  const passer = personInReach(passage.here, state.pos)?.kind.name;
  return passer ? { button: 'Greet', label: `Greet ${passer}`, prompt: `[E] Greet — ${passer}` } : NOTHING;
}

/** While somebody speaks, nothing is written over their words. */
export type StreetSigns = (stage: TownStage, state: GameState, input: MapInput, isSpeaking: boolean) => void;

export function makeStreetSigns(): StreetSigns {
  let map: TownMap | undefined;
  return (stage, state, input, isSpeaking) => {
    const { town, folk, isCarrier } = stage;
    drawBuildingNames(town, state.pos);
    map ??= makeTownMap(town, FULL_DENSITY);
    map(town, state.pos, folk, isCarrier);
    const { button, label, prompt } = deedInReach(stage, state);
    if (prompt && !isSpeaking) drawPrompt(town.ctx, town.view, state.pos, prompt, state.mount !== null);
    input.nameAction(button, label);
  };
}
