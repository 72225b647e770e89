/** Those met on the map, as the head has to deal with them: whose purse it is, and whom steel meets. */
import { capital } from '../base/words';
import type { EncounterRequest } from '../combat/encounters';
import { nearestLordId } from '../crime/crime-record';
import { makeStandInNpc } from '../people/npc-factory';
import type { Npc } from '../records/people';
import type { RoadActor } from '../records/world';
import type { GameState } from '../state';
import { type BeastKind, banditStrength, isBeastKind, roadActorLabel } from './actor-motion';
import { beastFoeStats } from './hunting';
import { looksOnRoad } from './road-people';

/** With the body that walks on the map. */
export function makeRoadActorNpc(actor: RoadActor): Npc {
  const { gender, spriteKey } = looksOnRoad(actor);
  // Every kind but a caravan becomes the traveller here, so beasts and bandits have to go through
  // their own functions below.
  const [name, kenjutsu] =
    actor.kind === 'caravan' ? (['the caravan master', 40] as const) : (['the traveller', 18] as const);
  return { ...makeStandInNpc(`road-${actor.id}`, name, 'merchant', kenjutsu, 38), gender, spriteKey, health: 60 };
}

function makeBeastFoe(actor: RoadActor): Npc {
  const { role, kenjutsu, charisma, politics, health } = beastFoeStats(actor.kind, actor.menace);
  const beast = makeStandInNpc(`beast-${actor.id}`, capital(roadActorLabel(actor)), role, kenjutsu, 5);
  return { ...beast, stats: { kenjutsu, charisma, politics }, health };
}

/** What lies in the strongbox follows from those who watch it. */
export function caravanRaid(state: GameState, { id, menace, guards, packs }: RoadActor): EncounterRequest {
  // One guard fights however many ride along; the others raise the purse. One guard and two pack
  // horses make 140 + 90 + 120 = 350.
  const guard = makeStandInNpc(`caravan-guard-${id}`, 'the caravan guard', 'samurai', 44 + Math.round(8 * menace), 32);
  return {
    title: 'Steel — the caravan guard',
    foe: { ...guard, health: 80 },
    deathHow: 'cut down raiding a caravan',
    context: { kind: 'caravan', purse: 140 + 90 * guards + 60 * packs, factionId: nearestLordId(state) },
  };
}

/**
 * For a kind that is no beast, the conditional spread adds no `beast` field at all.
 */
export function beastFight(actor: RoadActor): EncounterRequest {
  const foe = makeBeastFoe(actor);
  return {
    title: `The Wild — ${foe.name}`,
    foe,
    ...(isBeastKind(actor.kind) && { beast: actor.kind as BeastKind }),
    deathHow: `savaged by ${roadActorLabel(actor)}`,
    context: { kind: 'beast', menace: actor.menace },
  };
}

/**
 * The same foe object stands both at the top of the request and inside the road encounter, so the
 * two agree.
 */
export function banditFight(state: GameState, { id, menace }: RoadActor): EncounterRequest {
  // Strength follows the head's base kenjutsu as well as the bandit's menace.
  const kenjutsu = banditStrength(state.person.baseStats.kenjutsu, menace);
  const foe = {
    ...makeStandInNpc(`bandit-${id}`, 'a road bandit', 'talvo', kenjutsu, 30),
    health: 68 + Math.round(24 * menace),
  };
  // Spawned bandits have a menace from 0.25 to just under 0.75, which gives purses of 100 to 180
  // and health of 74 to 86.
  const purse = 60 + Math.round(160 * menace);
  return {
    title: 'Ambush — a road bandit',
    foe,
    archetype: 'bandit',
    deathHow: 'cut down by a road bandit',
    context: { kind: 'road', enc: { kind: 'bandits', foe, factionId: nearestLordId(state), purse, toll: 0 } },
  };
}
