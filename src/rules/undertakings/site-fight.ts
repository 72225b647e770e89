/**
 * The head at a wild site: `enterSiteFight` goes on with the fight that is kept in the state or begins one, and `stepSite`
 * lets a moment pass. Foes stand where they are until the head comes near.
 */
import { makeBattleUnit, makePlayerBattleUnit, newFieldBattle } from '../combat/field-battle';
import { type FieldInput, type FieldTerrain, stepFieldBattle } from '../combat/field-step';
import { FULL_HEALTH } from '../people/person';
import type { BattleUnit, FieldBattle, FieldEvent } from '../records/combat';
import type { SiteMap, SitePointId, SiteState, WildSite } from '../records/sites';
import type { Point } from '../records/world';
import type { GameState } from '../state';
import { buildSiteMap, isSiteWalkable } from './site-map';
import { ensureSiteState } from './site-points';

export interface SiteVisit {
  state: GameState;
  site: WildSite;
  map: SiteMap;
  progress: SiteState;
  battle: FieldBattle;
  player: BattleUnit;
  terrain: FieldTerrain;
}

const siteFoeHealth = ({ danger }: WildSite): number => 45 + 12 * danger;

/** The head must have come here. */
function startSiteCombat(state: GameState, site: WildSite, map: SiteMap): FieldBattle {
  const progress = ensureSiteState(state, site);
  const active = state.exploration!.active!;
  if (active.combat) return takenOver(state, active.combat);
  const most = siteFoeHealth(site);
  const foes = map.points.flatMap(({ id, kind, name, pos, beast }) => {
    if (kind !== 'enemy' || progress.done.includes(id as SitePointId & 'enemy')) return [];
    const unit = makeBattleUnit(id, name, 'enemy', 'soldier', 10 + 3 * site.danger, most, pos.x, pos.y);
    // One who has fallen and is not done with would stand in the way of everything behind.
    unit.hp = Math.max(1, progress.foeHealth[id] ?? most);
    unit.model = 'bandit';
    if (beast) unit.beast = beast;
    return [unit];
  });
  active.combat = newFieldBattle(state, {
    id: site.id,
    settlementId: site.villageId,
    factionId: '',
    units: [headAt(state, active.pos), ...foes],
    reserves: { ally: 0, enemy: 0 },
    initial: { ally: 1, enemy: foes.length },
    w: map.w * map.tile,
    h: map.h * map.tile,
  });
  return active.combat;
}

function headAt(state: GameState, { x, y }: Point): BattleUnit {
  const unit = makePlayerBattleUnit(state, x, y);
  unit.maxHp = FULL_HEALTH;
  return unit;
}

/** An heir who goes on where the late head stood does so in a body of his own. */
function takenOver(state: GameState, battle: FieldBattle): FieldBattle {
  if (battle.ownerId === state.person.id) return battle;
  battle.ownerId = state.person.id;
  battle.units = battle.units.map((unit) => (unit.kind === 'player' ? headAt(state, unit) : unit));
  battle.status = 'fighting';
  return battle;
}

export function enterSiteFight(state: GameState, site: WildSite): SiteVisit {
  const map = buildSiteMap(site);
  const progress = ensureSiteState(state, site);
  const battle = startSiteCombat(state, site, map);
  const player = battle.units.find(({ kind }) => kind === 'player')!;
  if (!isSiteWalkable(map, player)) Object.assign(player, map.spawn);
  const terrain: FieldTerrain = {
    exploration: true,
    walkable: (x, y) => isSiteWalkable(map, { x, y }),
    visible: (from, to) =>
      [0.25, 0.5, 0.75].every((share) =>
        isSiteWalkable(map, { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }),
      ),
  };
  return { state, site, map, progress, battle, player, terrain };
}

/** Returns what there was to see and hear. Whoever has fallen is settled by the caller. */
export function stepSite(visit: SiteVisit, input: FieldInput, dt: number): FieldEvent[] {
  const { state, battle, player, progress, terrain } = visit;
  const { person, exploration } = state;
  if (!person.alive || !exploration?.active) return [];
  // What a meal has healed, or an illness has taken, happened to the same body.
  if (person.health !== healthOf(player)) player.hp = person.health;

  const events = stepFieldBattle(battle, input, dt, terrain);
  exploration.active.pos = { x: player.x, y: player.y };
  person.health = healthOf(player);
  for (const { id, side, hp } of battle.units) if (side === 'enemy') progress.foeHealth[id as SitePointId] = hp;
  return events;
}

/** Nobody dies of a fight in the wilds. */
const healthOf = ({ hp }: BattleUnit): number => Math.max(1, Math.ceil(hp));
