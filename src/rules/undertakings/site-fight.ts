/**
 * The head at a wild site: `enterSiteFight` goes on with the fight that is kept in the state or begins one, and `stepSite`
 * lets a moment pass. Foes walk their rounds until they see the head or hear him; then they come, round the walls as well.
 */
import { distanceBetween } from '../base/geometry';
import { makeBattleUnit, makePlayerBattleUnit, newFieldBattle } from '../combat/field-battle';
import { type FieldInput, type FieldTerrain, NOTICES_WITHIN, stepFieldBattle } from '../combat/field-step';
import { FULL_HEALTH } from '../people/person';
import type { BattleUnit, FieldBattle, FieldEvent } from '../records/combat';
import type { SiteMap, SitePointId, SiteState, WildSite } from '../records/sites';
import type { Point } from '../records/world';
import type { GameState } from '../state';
import { buildSiteMap, isSiteWalkable } from './site-map';
import { ensureSiteState } from './site-points';
import { findSitePath, isWayClear } from './site-ways';

/** Pixels. Steps are heard through rock and leaves, blows as far as anybody can be seen. */
const HEARS_STEPS = 110;
/** Whoever has noticed somebody keeps looking for them so long, in seconds. */
const REMEMBERS = 4;

/** A round leads from the post to places about it, with a rest at each. */
const ROUND = { places: 4, reach: 74, lasts: 5.5, pace: 30 };
const ARRIVED = 3;

export interface SiteVisit {
  state: GameState;
  site: WildSite;
  map: SiteMap;
  progress: SiteState;
  battle: FieldBattle;
  player: BattleUnit;
  terrain: FieldTerrain;
  /** When foes last saw or heard the head, on the clock of the battle. */
  noticed: Map<BattleUnit, number>;
  /** When they started up because of it. */
  startled: Map<BattleUnit, number>;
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
    unit.model = id === 'guardian' ? 'bandit3' : 'bandit';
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
  const noticed: SiteVisit['noticed'] = new Map();
  const terrain: FieldTerrain = {
    exploration: true,
    walkable: (x, y) => isSiteWalkable(map, { x, y }),
    visible: (from, to) =>
      [0.25, 0.5, 0.75].every((share) =>
        isSiteWalkable(map, { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }),
      ),
    notices: (unit) => battle.elapsed - (noticed.get(unit) ?? Number.NEGATIVE_INFINITY) < REMEMBERS,
    wayTo: (unit, foe) => (isWayClear(map, unit, foe) ? foe : (findSitePath(map, unit, foe)[0] ?? foe)),
  };
  return { state, site, map, progress, battle, player, terrain, noticed, startled: new Map() };
}

/** Returns what there was to see and hear. Whoever has fallen is settled by the caller. */
export function stepSite(visit: SiteVisit, input: FieldInput, dt: number): FieldEvent[] {
  const { state, battle, player, progress, terrain } = visit;
  const { person, exploration } = state;
  if (!person.alive || !exploration?.active) return [];
  // What a meal has healed, or an illness has taken, happened to the same body.
  if (person.health !== healthOf(player)) player.hp = person.health;

  lookAround(visit);
  for (const unit of battle.units) if (unit.side === 'enemy' && unit.hp > 0) walkRound(visit, unit, dt);
  const events = stepFieldBattle(battle, input, dt, terrain);
  if (events.some(({ kind }) => kind === 'hit' || kind === 'block')) hearBlows(visit);

  exploration.active.pos = { x: player.x, y: player.y };
  person.health = healthOf(player);
  for (const { id, side, hp } of battle.units) if (side === 'enemy') progress.foeHealth[id as SitePointId] = hp;
  return events;
}

/** Nobody dies of a fight in the wilds. */
const healthOf = ({ hp }: BattleUnit): number => Math.max(1, Math.ceil(hp));

const standingFoes = ({ battle }: SiteVisit): BattleUnit[] =>
  battle.units.filter(({ side, hp }) => side === 'enemy' && hp > 0);

function lookAround(visit: SiteVisit): void {
  const { map, player } = visit;
  for (const unit of standingFoes(visit)) {
    const distance = distanceBetween(unit, player);
    const isNoticed = distance < HEARS_STEPS || (distance < NOTICES_WITHIN && isWayClear(map, unit, player));
    if (isNoticed) notice(visit, unit);
  }
}

function notice({ battle, noticed, startled, terrain, player }: SiteVisit, unit: BattleUnit): void {
  if (!terrain.notices!(unit, player)) startled.set(unit, battle.elapsed);
  noticed.set(unit, battle.elapsed);
}

function hearBlows(visit: SiteVisit): void {
  for (const unit of standingFoes(visit)) {
    if (distanceBetween(unit, visit.player) < NOTICES_WITHIN) notice(visit, unit);
  }
}

/** Whoever has lost sight of the head goes back to their post, and on with the round. */
function walkRound({ battle, map, terrain, player }: SiteVisit, unit: BattleUnit, dt: number): void {
  if (terrain.notices!(unit, player)) return;
  const place = placeOnRound(map, unit, battle.elapsed);
  const aim = isWayClear(map, unit, place) ? place : findSitePath(map, unit, place)[0];
  const left = aim ? distanceBetween(unit, aim) : 0;
  if (!aim || left < ARRIVED) return;
  const share = Math.min(1, (ROUND.pace * dt) / left);
  const [x, y] = [unit.x + (aim.x - unit.x) * share, unit.y + (aim.y - unit.y) * share];
  if (terrain.walkable(x, unit.y)) unit.x = x;
  if (terrain.walkable(unit.x, y)) unit.y = y;
  unit.angle = Math.atan2(aim.y - unit.y, aim.x - unit.x);
}

function placeOnRound(map: SiteMap, { id, homeX, homeY }: BattleUnit, elapsed: number): Point {
  const post = { x: homeX, y: homeY };
  const at = Math.floor(elapsed / ROUND.lasts + id.length) % ROUND.places;
  if (at === 0) return post;
  const angle = (at * 2 * Math.PI) / (ROUND.places - 1) + id.length;
  const place = { x: homeX + ROUND.reach * Math.cos(angle), y: homeY + 0.7 * ROUND.reach * Math.sin(angle) };
  return isWayClear(map, post, place) ? place : post;
}
