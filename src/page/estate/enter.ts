/** Onto the player's own land, where the house stands among its fields. */
import { retainerWalkers } from '../../rules/game/indoors';
import { takeToTheRoad } from '../../rules/game/whereabouts';
import { ruledDomain } from '../../rules/province/domain-record';
import type { StructureId, Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { estateYards } from '../../rules/towns/estate-grounds';
import { buildEstateMap } from '../../rules/world/estate';
import { enterBuilding } from '../interiors/enter';
import { openNpcPanel } from '../people/npc-panel';
import { openDomainCouncil } from '../realm/domain-council';
import { installed } from '../shell/installed';
import { live } from '../shell/live';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';
import { hasService, openBuilding } from '../shell/venues';
import { fieldsOnLand } from './field-ground';
import { openHouseholdLife } from './household-life';

/** A ruler musters soldiers there; everybody else practises. */
export function openDrillYard(): void {
  // Asked anew at each call, so a domain won or lost counts from the next visit to the yard.
  if (live.gameState && ruledDomain(live.gameState)) openDomainCouncil('troops');
  else openBuilding('dojo');
}

/** The council sends retainers away while one looks on, and the days bring them home. To be asked in every frame. */
function keepAtHome(state: GameState, map: Village): () => void {
  let seen = -1;
  const gather = (): void => {
    const { day, retainers, domainLife } = state;
    // Three counts packed into one number: day 12 with 3 retainers and 1 mission gives 120301.
    // They stay apart only while there are fewer than 100 retainers and fewer than 100 missions.
    const now = 10_000 * day + 100 * retainers.length + (domainLife?.missions.length ?? 0);
    if (now === seen) return;
    seen = now;
    // The list is replaced only when that number changes; doing so in every frame would put fresh
    // copies in place of the walkers each time.
    map.npcs = retainerWalkers(state).map((retainer) => ({ ...retainer, homeId: null }));
  };
  // Called once at once, so that the retainers are on the map before the scene is mounted and its
  // first frame runs.
  gather();
  return gather;
}

export async function enterEstateScene(state: GameState): Promise<void> {
  const map = buildEstateMap(state);
  if (!map) return go(takeToTheRoad);
  // The drill yard needs more than an installed handler: either the dojo service or a ruled
  // domain, the two ways that `openDrillYard` can go.
  const isOffered = (id: StructureId): boolean =>
    installed.estate[id] !== undefined && (id !== 'dojo' || hasService('dojo') || ruledDomain(state) !== undefined);
  // A building with nothing to offer keeps its place on the map and loses only its verb. This is
  // settled on entering and not asked again while the scene runs.
  for (const structure of map.structures) if (!isOffered(structure.id)) structure.verb = '';
  const gatherRetainers = keepAtHome(state, map);
  await mountScene(
    'village',
    'Walk to your home, steward, fields or drill yard · E / action to use · Leave returns to the road',
    async () => (await import('../towns/scene')).mountVillageScene,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        // This stands after the spread and so replaces the common `onFrame`, which therefore has
        // to be called by hand before the retainers are looked after.
        onFrame(dt) {
          commonSceneOptions.onFrame(dt);
          gatherRetainers();
        },
        map,
        fields: fieldsOnLand(running),
        yards: estateYards(running.homestead!, map),
        fortified: (running.homestead?.tier ?? 0) >= 3,
        // Structures without an installed handler are passed over silently.
        onInteract: ({ id }) => installed.estate[id]?.(),
        onInteractNpc: openNpcPanel,
        // The guest quarters are the other house.
        onEnterHouse: (key) => (key === 'house-0' ? enterBuilding('homestead') : openHouseholdLife('estate')),
        // The same way out as for a player who has no estate map.
        onLeaveVillage: () => go(takeToTheRoad),
        onWater: () => openHouseholdLife('fishing'),
      }),
  );
}
