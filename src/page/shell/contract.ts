/**
 * What the shell and its canvas scenes agree on. One scene runs at a time: its factory is given the
 * canvas, the running game and these callbacks, and returns a handle. The scene runs its own frame loop,
 * changes nothing of the game but the player's position, and asks for everything else through the
 * callbacks. `stop` ends the loop and takes away every listener and element that the scene added.
 */
import type { InteriorLayout } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { WildSite } from '../../rules/records/sites';
import type { Point, Rect, RoadActor, Structure, Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import type { Yard } from '../../rules/towns/free-ground';

export interface SceneHandle {
  /** Calling it twice is harmless. */
  stop(): void;
}

export interface SceneOptions {
  /** Once a frame while no loading cover shows; `dt` in seconds, above 0 and at most 0.05. */
  onFrame(dt: number): void;
  /** After a frame in which the player's position changed. */
  onMoved(): void;
  /** The time of day, 0 to 0.999. */
  getDayFraction(): number;
  /** While true people, timers and animations stand still; the picture stays. */
  isPaused(): boolean;
  /** While true held directions are released and keys are left to whoever has the focus. */
  isMovementLocked(): boolean;
  /** Ids of those whom the head should see now. */
  contacts?(): readonly string[];
}

/** What is planted on the player's own land; it is painted with the ground. */
export interface OwnFields {
  /** Another number whenever they look different. */
  look(): number;
  paint(ctx: CanvasRenderingContext2D, place: Rect, isWinter: boolean): void;
}

export interface VillageSceneOptions extends SceneOptions {
  onInteract(structure: Structure): void;
  onInteractNpc(npc: Npc): void;
  /** "house-" and an index, or a structure id. */
  onEnterHouse(key: string): void;
  onLeaveVillage(): void;
  /** On the bank, with nobody and no door in reach. */
  onWater?(): void;
  /** The estate's own map; without it the scene shows the current settlement. */
  map?: Village;
  fields?: OwnFields;
  /** What is laid out there by hand. */
  yards?: readonly Yard[];
  /** The estate has grown walls. */
  fortified?: boolean;
  /** No labels, markers, prompts and small map. */
  cinematic?: boolean;
}

export interface VillageSceneHandle extends SceneHandle {
  goToNpc(npcId: string): void;
  /** Puts the player before the building's door without entering. */
  goToStructure(structureId: string): void;
}

interface InteriorSceneOptions extends SceneOptions {
  onInteractNpc(npc: Npc): void;
  /** Given who stands at the keeper's place. Without it the building offers no service yet, and its fixture none. */
  onFixture?(keeper: Npc | null): void;
  onStation(stationId: string): void;
  onLeave(): void;
  /** People inside besides the residents: the family at home, guests, contacts of a story. */
  extraOccupants(): Npc[];
  isPlayerResidence: boolean;
  /** Where the player is drawn seated in the lord's place; null while standing. */
  playerSeat(): Point | null;
}

export interface InteriorSceneHandle extends SceneHandle {
  /** Also whoever has stayed past the hour at which others leave. */
  isHere(isMeant: (npc: Npc) => boolean): boolean;
  /** Walks up to the one who is meant, if they are there. */
  goToNpc(isMeant: (npc: Npc) => boolean): void;
}

/** What the open road holds besides settlements. What is missing is neither offered nor met. */
export interface RoadOptions {
  /** The entrances of the wilds. */
  sites?(state: GameState): readonly WildSite[];
  onEnterSite?(siteId: string): void;
  onActorInteract?(actor: RoadActor): void;
  /** Beasts, bandits and the foe of a quest show themselves once all three can be fought. A beast is let go where it returns false. */
  onBeastEncounter?(actor: RoadActor, hunted: boolean): boolean;
  onBanditEncounter?(actor: RoadActor): void;
  onQuestBandit?(questId: string): void;
  /** At the water's edge. */
  onPan?(): void;
}

export interface WorldMapSceneOptions extends SceneOptions, RoadOptions {
  onEnterVillage(villageId: string): void;
  onEnterEstate(): void;
}

export interface WorldMapSceneHandle extends SceneHandle {
  travelTo(villageId: string, enterOnArrival?: boolean): void;
  /** Up to its entrance. */
  travelToSite(siteId: string): void;
  /** The actor has been met, robbed or fought, and is gone. */
  consumeActor(actorId: string): void;
}

export type MountVillageScene = (
  canvas: HTMLCanvasElement,
  state: GameState,
  options: VillageSceneOptions,
) => VillageSceneHandle;

export type RunInteriorScene = (
  canvas: HTMLCanvasElement,
  state: GameState,
  layout: InteriorLayout,
  options: InteriorSceneOptions,
) => InteriorSceneHandle;

export type RunWorldMapScene = (
  canvas: HTMLCanvasElement,
  state: GameState,
  options: WorldMapSceneOptions,
) => WorldMapSceneHandle;
