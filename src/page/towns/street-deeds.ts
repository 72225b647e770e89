/** What the player does in the street: with the key for whatever is in reach, or with a tap for what is farther off. */
import { findFishingSpot } from '../../rules/holdings/fishing';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { turnToward } from '../../rules/towns/strolling';
import { type Encounter, encounterInReach, headForDoor, personNear, setGoal } from '../../rules/towns/town-walk';
import { worldAt } from '../kit/view';
import type { VillageSceneOptions } from '../shell/contract';
import type { TownStage } from './compose';
import { widthBeside } from './minimap';
import { buildingAt, personAt } from './pointing';

interface StreetDeeds {
  /** The player has come up to somebody, to a door or to the gate. */
  meet(encounter: Encounter): void;
  act(): void;
  /** At a place of the canvas, as shares of its width and height. */
  tap(u: number, v: number): void;
}

export function streetDeeds(
  { town, folk, player: { walk } }: TownStage,
  state: GameState,
  options: VillageSceneOptions,
): StreetDeeds {
  const { view } = town;

  /** Whoever is spoken to turns to the player. */
  const greet = (npc: Npc): void => {
    const villager = folk.byId.get(npc.id);
    if (!villager || villager.mode === 'in') return;
    turnToward(villager, state.pos.x - villager.pos.x, state.pos.y - villager.pos.y);
    villager.looksAway = false;
  };

  const meet = (encounter: Encounter): void => {
    setGoal(walk, null);
    switch (encounter.kind) {
      case 'leave':
        options.onLeaveVillage();
        break;
      case 'speak':
        greet(encounter.npc);
        options.onInteractNpc(encounter.npc);
        break;
      case 'enter': {
        const { key, structure } = encounter.door;
        if (structure) options.onInteract(structure);
        else options.onEnterHouse(key);
      }
    }
  };

  return {
    meet,
    act() {
      const encounter = encounterInReach(folk, state.pos);
      if (encounter) meet(encounter);
      else if (findFishingSpot(state)) options.onWater?.();
    },
    tap(u, v) {
      const sx = u * view.w;
      const sy = v * view.h;
      // Nobody means what lies hidden under the small map.
      if (sx > widthBeside(town, sy)) return;
      const villager = personAt(town, folk.all, sx, sy);
      const door = villager ? null : buildingAt(town, folk, sx, sy);
      if (door) {
        const encounter = headForDoor(walk, state.pos, door);
        if (encounter) meet(encounter);
        return;
      }
      const place = worldAt(view, sx, sy);
      const meant = villager ?? personNear(folk.all, place);
      setGoal(walk, meant ? { kind: 'person', id: meant.npc.id } : { kind: 'spot', point: place });
    },
  };
}
