/** What the areas of the game have brought to the shell. `contents.ts` puts it together; the shell itself knows no area. */
import type { InteriorKind } from '../../rules/records/interior';
import type { StructureId } from '../../rules/records/world';
import type { GameState, SceneName } from '../../rules/state';
import type { IconName } from '../kit/icons';
import type { RoadOptions } from './contract';

/** One button of the top bar. */
export interface Command {
  act: string;
  label: string;
  icon: IconName;
  /** Everywhere when absent. */
  scenes?: readonly SceneName[];
  /** Only under the open sky. */
  outdoors?: boolean;
  /** Said instead of the label to whoever cannot see the icon. */
  hint?: string;
  run(): void;
}

/** What a building does for those who come in. */
export interface Service {
  /** How its keeper offers it. */
  deed: string;
  open(): void;
}

/** Opens what asks the player for an answer, if there is any, and tells whether there was. */
export type Matter = (state: GameState) => boolean;

/** All that can be opened. What is not built is not in here, and is not offered. */
export interface Contents {
  /** Begins the scene in which the state says that the player is. */
  scenes: { readonly [scene in SceneName | 'interior']?: (state: GameState) => Promise<void> };
  /** The top bar, in its order. */
  commands: readonly Command[];
  /** The most urgent first. */
  matters: readonly Matter[];
  services: { readonly [kind in InteriorKind]?: Service };
  /** What can be done at other places of a building, by the station's id. */
  stations: { readonly [id: string]: () => void };
  /** What the buildings on the player's own land are for. */
  estate: { readonly [id in StructureId]?: () => void };
  /** Held from the lord's place of the player's own manor. */
  holdCouncil?(): void;
  road: RoadOptions;
  /** Each names those in the settlement whom the head should see now, by their ids. */
  contacts: readonly ((state: GameState) => readonly string[])[];
  openTestGrounds?(): void;
}

export const installed: Contents = {
  scenes: {},
  commands: [],
  matters: [],
  services: {},
  stations: {},
  estate: {},
  road: {},
  contacts: [],
};

/** Once, before anything is shown. */
export function install(contents: Contents): void {
  Object.assign(installed, contents);
}
