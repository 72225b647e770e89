/** Who holds which settlement, and where the ruling families live. */
import { distanceBetween } from '../base/geometry';
import { hashWithSeed, makeSeededRng, type Rng } from '../base/rng';
import { nameHalls } from '../lords/ruler-words';
import { assignHomes, houseIdsOfVillage, houseRulers, moveIntoManor } from '../people/homes';
import { createLordHousehold, resumeConsort } from '../people/npc-families';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import type { Npc } from '../records/people';
import type { Faction, Village } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { buildVillage } from '../world/village';
import { ownedDomain } from './domain-record';
import { callDistantKinsman, makeFactionLord, NOBODY, succeedFactionLord } from './faction-succession';

/** A house whose seat is lost rules from the first place it has left; one that had none rules from its new one. */
export function transferSettlement(state: GameState, villageId: string, factionId: string): void {
  for (const faction of state.factions) {
    const held = faction.settlementIds.indexOf(villageId);
    if (faction.id === factionId) {
      if (held < 0) faction.settlementIds.push(villageId);
    } else if (held >= 0) {
      faction.settlementIds.splice(held, 1);
    }
    if (!faction.settlementIds.includes(faction.seatId)) faction.seatId = faction.settlementIds[0] ?? faction.seatId;
  }
  const node = nodeOf(state, villageId);
  const village = state.villages[villageId];
  if (node) node.lordId = factionId;
  if (village) village.lordId = factionId;
  nameHalls(state);
}

/** After a seat was lost or won anew. */
export function markCastleSeats(state: Pick<GameState, 'factions' | 'overworld'>): void {
  const seats = new Set(
    state.factions.filter(({ settlementIds }) => settlementIds.length > 0).map(({ seatId }) => seatId),
  );
  for (const node of state.overworld.nodes) node.isCastleSeat = seats.has(node.villageId);
}

/** Brings the ruler and the family to the seat. Nobody moves while the player has met none of them. */
export function moveCourtToSeat(state: GameState, faction: Faction): void {
  if (faction.isPlayer) return;
  replaceFallenLord(state, faction);
  const lord = findNpcAnywhere(state, faction.lordNpcId);
  if (!lord) {
    const seat = state.villages[faction.seatId];
    if (seat) settleHousehold(seat, householdOfStrangers(state, faction));
    return;
  }
  const household = courtOf(state, lord);
  for (const npcs of allNpcLists(state)) {
    // The list stays the same object: it may be the current settlement's.
    for (let i = npcs.length - 1; i >= 0; i--) if (household.includes(npcs[i]!)) npcs.splice(i, 1);
  }
  // He may have lost everything before, and been a masterless man.
  makeFactionLord(faction, lord);
  for (const npc of household) resumeConsort(npc, faction.kind === 'court');
  const seat = seatVillage(state, faction);
  if (seat) settleHousehold(seat, household);
}

/** While a house holds nothing, nobody succeeds a lord who dies, is banished or swears himself to the player. */
function replaceFallenLord(state: GameState, faction: Faction): void {
  const { lordNpcId } = faction;
  const lord = findNpcAnywhere(state, lordNpcId);
  if (lord?.alive) return;
  const rng = courtRng(state, faction);
  const wasMet = (): boolean =>
    lordNpcId === NOBODY ||
    state.retainers.some(({ id }) => id === `retainer-${lordNpcId}`) ||
    allNpcLists(state).some((npcs) =>
      npcs.some(({ spouseId, parentIds }) => spouseId === lordNpcId || parentIds.includes(lordNpcId)),
    );
  if (lord) {
    succeedFactionLord(state, faction, rng);
  } else if (wasMet()) {
    callDistantKinsman(state, faction, rng);
    nameHalls(state);
  }
}

/** Ruler, consort and the children who have no family of their own yet. */
function courtOf(state: GameState, lord: Npc): Npc[] {
  const family = [lord.spouseId, ...lord.childIds].flatMap((id) => (id ? (findNpcAnywhere(state, id) ?? []) : []));
  const isFree = (npc: Npc): boolean => npc.alive && !npc.spouse && (!npc.spouseId || npc.spouseId === lord.id);
  return [lord, ...family.filter(isFree)];
}

function seatVillage(state: GameState, faction: Faction): Village | undefined {
  const node = nodeOf(state, faction.seatId);
  if (!node) return undefined;
  // Marked as the player's, so that no second family is made for the same ruler.
  const factions = state.factions.map((other) => (other === faction ? { ...other, isPlayer: true } : other));
  state.villages[faction.seatId] ??= buildVillage(state.seed, node, factions);
  return state.villages[faction.seatId];
}

const courtRng = ({ seed }: Pick<GameState, 'seed'>, { lordNpcId }: Faction): Rng =>
  makeSeededRng(hashWithSeed(`court:${lordNpcId}`, seed));

function householdOfStrangers(state: GameState, faction: Faction): Npc[] {
  const { id, kind, lordNpcId, lordNpcName } = faction;
  return createLordHousehold(
    courtRng(state, faction),
    { npcId: lordNpcId, name: lordNpcName, emperor: kind === 'court' },
    id,
  );
}

function settleHousehold(village: Village, household: readonly Npc[]): void {
  for (const npc of household) npc.homeId = null;
  village.npcs.push(...household);
  assignHomes(village.npcs, houseIdsOfVillage(village));
  houseRulers(village, household);
  moveIntoManor(village, household);
}

/** The house has died out; its domain falls to the nearest neighbour, or else to the court. */
export function loseDomainWithoutHeir(state: GameState): string[] {
  state.levies = 0;
  const domain = ownedDomain(state);
  state.ownedFaction = null;
  if (!domain) return [];
  const heir = nearestHouse(state, domain) ?? state.factions.find(({ kind }) => kind === 'court');
  const towns = [...domain.settlementIds];
  if (heir) inherit(state, heir, towns);
  state.factions = state.factions.filter((faction) => faction !== domain);
  markCastleSeats(state);
  forgetDomain(state, domain.id);
  if (towns.length === 0) return [];
  const nearest = heir?.kind === 'house' ? ', the nearest daimyō' : '';
  return [
    heir
      ? `With no heir to hold it, ${domain.name} is lost — its towns pass to ${heir.lordName}${nearest}.`
      : `With no heir to hold it, ${domain.name} passes into memory.`,
  ];
}

/** A court that had lost everything comes back to its old seat. */
function inherit(state: GameState, heir: Faction, towns: readonly string[]): void {
  const isReturning = heir.settlementIds.length === 0;
  if (towns.includes(heir.seatId)) transferSettlement(state, heir.seatId, heir.id);
  for (const villageId of towns) transferSettlement(state, villageId, heir.id);
  if (isReturning) moveCourtToSeat(state, heir);
}

/**
 * The domain of the next founder bears the same id, and has other friends, enemies and soldiers. What is still being
 * built, and whoever is away, comes to an end with the next day.
 */
function forgetDomain(state: GameState, id: string): void {
  const { domainLife, politics, economy } = state;
  if (domainLife) Object.assign(domainLife, { ranks: {}, treaties: {}, training: 0, reports: [] });
  for (const [key, { a, b }] of Object.entries(politics?.relations ?? {})) {
    if (a === id || b === id) delete politics!.relations[key];
  }
  if (economy) economy.embargoes = economy.embargoes.filter((key) => !key.split('|').includes(id));
}

function nearestHouse(state: GameState, domain: Faction): Faction | undefined {
  const home = nodeOf(state, domain.seatId)?.pos;
  const distanceOf = ({ seatId }: Faction): number => {
    const seat = nodeOf(state, seatId)?.pos;
    return home && seat ? distanceBetween(home, seat) : Number.POSITIVE_INFINITY;
  };
  return state.factions
    .filter((other) => other !== domain && other.kind === 'house' && !other.isPlayer && other.settlementIds.length > 0)
    .map((faction) => ({ faction, distance: distanceOf(faction) }))
    .sort((a, b) => (a.distance === b.distance ? 0 : a.distance - b.distance))[0]?.faction;
}
