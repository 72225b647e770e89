/** Into a building, and what can be done there. */
import { daySlotAt } from '../../rules/base/calendar';
import { distanceBetween } from '../../rules/base/geometry';
import { extraOccupants, interiorLayoutFor } from '../../rules/game/indoors';
import { findFooting, returnToSettlement, stepInto, stepOut } from '../../rules/game/whereabouts';
import { isOwnVillage } from '../../rules/province/domain-record';
import type { InteriorLayout } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { storyGuests } from '../../rules/stories/rooms';
import { listInteriorOccupants } from '../../rules/towns/interior/occupants';
import { isInReach, walkedFloor } from '../../rules/towns/interior/reach';
import { openNpcPanel } from '../people/npc-panel';
import { contactsIn, installed } from '../shell/installed';
import { live } from '../shell/live';
import { isAtLeisure } from '../shell/matters';
import { commonSceneOptions, enterScene, go, mountScene } from '../shell/scenes';
import { approachKeeper } from '../shell/venues';

/** "homestead", "house-" and an index, or a structure id. */
export async function enterBuilding(key: string): Promise<void> {
  if (isAtLeisure()) await go((state) => stepInto(state, key));
}

/** The family at home, guests, and people of the house who have come for a story. */
function peopleOnVisit(state: GameState, layout: InteriorLayout): Npc[] {
  const slot = daySlotAt(live.dayFraction);
  const residents = listInteriorOccupants(state.npcs, layout.key, slot, state.day, state.currentVillageId);
  const guests = extraOccupants(state, layout);
  return [...guests, ...storyGuests(state, layout.key, [...residents, ...guests])];
}

/** At home one lies down on every bed, not only on the bedding that is rolled up in a corner. */
function openEveryBed(layout: InteriorLayout): void {
  const rest = layout.stations.find(({ id }) => id === 'home-rest');
  if (!rest) return;
  const walked = walkedFloor(layout);
  for (const prop of layout.props) {
    const { kind, x, y, w, h } = prop;
    if (kind === 'bed' && isInReach(walked, prop)) layout.stations.push({ ...rest, x, y, w, h });
  }
}

/** A keeper whom the head should see is spoken to first; their trade is offered there, too. */
function meetKeeper(state: GameState, { kind }: InteriorLayout, keeper: Npc | null): void {
  const isRuler = keeper?.role === 'lord' || keeper?.role === 'emperor';
  if (keeper && !isRuler && contactsIn(state).includes(keeper.id)) openNpcPanel(keeper);
  else approachKeeper(kind, keeper);
}

export async function enterInteriorScene(state: GameState): Promise<void> {
  const layout = interiorLayoutFor(state, state.inside ?? '');
  if (!layout) return go(returnToSettlement);
  findFooting(state, layout);
  layout.stations = layout.stations.filter(({ id }) => installed.stations[id]);
  openEveryBed(layout);
  // In every manor of the domain: nobody lays a petition before himself.
  const isOwn = (): boolean => layout.kind === 'manor' && isOwnVillage(state, state.currentVillageId);
  const isOwnManor = isOwn();
  layout.isPlayersHall = isOwnManor;
  if (isOwnManor && layout.fixture) layout.fixture.verb = 'Council';
  const lordsPlace = layout.anchors.find(({ role }) => role === 'keeper')?.pos ?? null;
  /** Where the player sat down in the lord's place. */
  let seatedAt: Point | null = null;
  const holdCouncil = (): void => {
    seatedAt = { ...state.pos };
    installed.holdCouncil?.();
  };
  const isServed = isOwnManor ? installed.holdCouncil : installed.services[layout.kind];
  await mountScene(
    'interior',
    'WASD / arrows or tap to move · E to speak or use · the door (or Leave) steps out',
    async () => (await import('./scene')).runInteriorScene,
    (run, canvas, running) =>
      run(canvas, running, layout, {
        ...commonSceneOptions,
        onFrame(dt) {
          commonSceneOptions.onFrame(dt);
          // Nobody's family lives on in a hall that has fallen to somebody else overnight.
          if (isOwn() !== layout.isPlayersHall && isAtLeisure()) {
            layout.isPlayersHall = isOwn();
            void enterScene();
          }
        },
        onInteractNpc: (npc) => openNpcPanel(npc),
        onFixture: isServed && (isOwnManor ? holdCouncil : (keeper) => meetKeeper(state, layout, keeper)),
        onStation: (id) => isAtLeisure() && installed.stations[id]?.(),
        onLeave: () => go(stepOut),
        extraOccupants: () => peopleOnVisit(state, layout),
        isPlayerResidence: isOwnManor,
        playerSeat: () => (seatedAt && distanceBetween(state.pos, seatedAt) <= 1 ? lordsPlace : null),
      }),
  );
}
