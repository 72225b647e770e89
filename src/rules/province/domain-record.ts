/** The book of the player's domain: what is built in its villages, who is away, and which truces hold. */
import { DOMAIN_PROJECTS } from '../../data/province/domain-works';
import type { DomainLife, DomainWork, TownImprovements } from '../records/province';
import type { Faction, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';

export function ownedDomain(state: Pick<GameState, 'factions' | 'ownedFaction'>): Faction | undefined {
  return state.ownedFaction === null ? undefined : state.factions.find(({ id }) => id === state.ownedFaction);
}

/** The same while it holds a town: a ruler without one counts as no ruler until the next is won. */
export function ruledDomain(state: Pick<GameState, 'factions' | 'ownedFaction'>): Faction | undefined {
  const domain = ownedDomain(state);
  return domain?.settlementIds.length ? domain : undefined;
}

export const HIGHEST_WORK_LEVEL = 3;
/** Mon a season for each level. */
const IRRIGATION_INCOME = 90;
const MARKET_INCOME = 140;

export function ensureDomainLife(state: Pick<GameState, 'domainLife'>): DomainLife {
  state.domainLife ??= {
    towns: {},
    ranks: {},
    missions: [],
    treaties: {},
    training: 0,
    reports: [],
    serial: 0,
  };
  return state.domainLife;
}

export function isOwnVillage(state: GameState, villageId: string): boolean {
  const domain = ownedDomain(state);
  return domain?.settlementIds.includes(villageId) === true && nodeOf(state, villageId)?.lordId === domain.id;
}

export const ownVillages = (state: GameState): WorldNode[] =>
  state.overworld.nodes.filter(({ villageId }) => isOwnVillage(state, villageId));

/** What a ruler is told at once who held these towns a moment ago, and has lost one of them. */
export function lossOfTowns(state: GameState, held: readonly WorldNode[]): string | undefined {
  const lost = held.filter(({ villageId }) => !isOwnVillage(state, villageId)).map(({ name }) => name);
  if (lost.length === 0) return undefined;
  return `Your banner is taken down at ${lost.join(' and ')}${ruledDomain(state) ? '' : ', and you rule no land any more'}.`;
}

/** Whether a hall of the player's own domain stands there. A seat may be a market town without one. */
export function hasOwnHall(state: GameState, villageId = state.currentVillageId): boolean {
  const node = nodeOf(state, villageId);
  return !!node && isOwnVillage(state, villageId) && (node.isCapital || node.archetype === 'castle-town');
}

export function ensureTownImprovements(state: GameState, villageId: string): TownImprovements {
  const { towns } = ensureDomainLife(state);
  towns[villageId] ??= { irrigation: 0, market: 0, barracks: 0 };
  return towns[villageId];
}

export function domainImprovementIncome(state: GameState): number {
  return Object.entries(state.domainLife?.towns ?? {})
    .filter(([villageId]) => isOwnVillage(state, villageId))
    .reduce((sum, [, town]) => sum + town.irrigation * IRRIGATION_INCOME + town.market * MARKET_INCOME, 0);
}

export function isRetainerAway(state: Pick<GameState, 'domainLife'>, personId: string): boolean {
  return state.domainLife?.missions.some((mission) => mission.retainerId === personId) === true;
}

/** A truce binds only the domain that signed it. */
export function truceDaysLeft(state: Pick<GameState, 'domainLife' | 'day' | 'ownedFaction'>, factionId: string) {
  const treaty = state.domainLife?.treaties[factionId];
  return treaty && treaty.owner === state.ownedFaction ? Math.max(0, treaty.until - state.day) : 0;
}

/** Nothing when the work can begin. */
export function domainProjectBlocker(state: GameState, villageId: string, kind: DomainWork): string | undefined {
  if (!isOwnVillage(state, villageId)) return 'This village does not answer to your banner.';
  const town = state.domainLife?.towns[villageId];
  if (town?.project) return 'The village already has a building project underway.';
  const level = town?.[kind] ?? 0;
  if (level >= HIGHEST_WORK_LEVEL) return 'This improvement is complete at level 3.';
  if (state.coin < projectCost(kind, level)) return 'The treasury cannot cover this project.';
  return undefined;
}

/** Mon for the next level. */
export function projectCost(kind: DomainWork, level: number): number {
  return DOMAIN_PROJECTS[kind].cost * (level + 1);
}

/** What to tell the player, also when it is refused. */
export function commissionProject(state: GameState, villageId: string, kind: DomainWork): string {
  const refusal = domainProjectBlocker(state, villageId, kind);
  if (refusal) return refusal;
  const town = ensureTownImprovements(state, villageId);
  const { label, days } = DOMAIN_PROJECTS[kind];
  state.coin -= projectCost(kind, town[kind]);
  town.project = { kind, due: state.day + days, owner: state.ownedFaction! };
  return `${label} commissioned. Completion in ${days} days.`;
}
