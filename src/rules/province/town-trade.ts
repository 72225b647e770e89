/** Goods on the roads between settlements: who may trade, what is sent, and how it arrives. */
import { TOWN_GOOD_PRICES } from '../../data/province/town-works';
import { distanceBetween } from '../base/geometry';
import { round } from '../base/rng';
import type { BuildingGood, Shipment, TownEconomy, TownGood } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeNameOrId, nodeOf } from '../world/places';
import { neighboursOf } from './neighbours';
import { factionsAtWar, relationKey } from './relations';
import {
  adjustTownStock,
  ensureEconomy,
  ensureTownEconomy,
  isOwnTown,
  townDailyNeed,
  townFoodDays,
  townLordId,
  townStock,
} from './town-record';

/** Below this standing a house closes its border to the player's domain. */
const HOSTILE_STANDING = -20;
const SAFE_ROADS = 30;
/** The share of the list price that trade partners and allies pay. */
const TREATY_PRICE = 0.9;
/** What no seller parts with: days of food, and units of a building material. */
const RESERVED_FOOD_DAYS = 20;
const RESERVED_MATERIAL = 10;
/** Pixels of the map that a caravan covers in a day. */
const CARAVAN_DAY = 1200;
/** Days after which a caravan that cannot get through turns back. */
const LONGEST_WAIT = 14;

/** A settlement looks for food below the first number of days, and buys from those with more than the second. */
const SCARCE_FOOD_DAYS = 24;
const PLENTY_FOOD_DAYS = 40;
const IMPORTED_FOOD_DAYS = 20;
const IMPORT_TREASURY = 300;
/** Materials are bought by those who have food for so long. */
const IMPORT_FOOD_DAYS = 20;
const WANTED_MATERIALS: readonly (readonly [BuildingGood, number])[] = [
  ['timber', 60],
  ['ore', 24],
  ['cloth', 15],
];
const MATERIAL_LOT = 40;

/** Why nothing can go from one settlement to the other; nothing when the road is open. */
function validateShipment(state: GameState, from: string, to: string): string | undefined {
  if (from === to) return 'A shipment needs a different destination.';
  const seller = townLordId(state, from);
  const buyer = townLordId(state, to);
  if (!seller || !buyer) return 'A settlement has no recognized ruler.';
  if (factionsAtWar(state, seller, buyer)) return 'War has closed this trade route.';
  const economy = ensureEconomy(state);
  if (economy.embargoes.includes(relationKey(seller, buyer))) return 'These factions have suspended trade.';
  if (seller !== buyer && (seller === state.ownedFaction || buyer === state.ownedFaction)) {
    const neighbour = seller === state.ownedFaction ? buyer : seller;
    if ((state.crime.standing[neighbour] ?? 0) < HOSTILE_STANDING) return 'Hostile relations have closed the border.';
  }
  const isAtEither = (villageId: string): boolean => villageId === from || villageId === to;
  if (state.politics?.campaigns.some(({ status, target }) => status !== 'resolved' && isAtEither(target))) {
    return 'A campaign has closed this route.';
  }
  const battle = state.conquest?.battle;
  if (battle?.status === 'fighting' && isAtEither(battle.settlementId)) return 'A battle has closed this route.';
  const isUnsafe = (villageId: string): boolean => ensureTownEconomy(state, villageId).security < SAFE_ROADS;
  return isUnsafe(from) || isUnsafe(to) ? 'The roads are too unsafe for merchants.' : undefined;
}

function unitPrice(state: GameState, seller: string, buyer: string, good: TownGood): number {
  const status = state.politics?.relations[relationKey(seller, buyer)]?.status;
  return TOWN_GOOD_PRICES[good] * (status === 'trade' || status === 'alliance' ? TREATY_PRICE : 1);
}

/** Sends as much of the wanted quantity as the one can spare and the other can pay. Returns what to tell the player. */
export function dispatchShipment(state: GameState, from: string, to: string, good: TownGood, wanted: number): string {
  const closed = validateShipment(state, from, to);
  if (closed) return closed;
  const economy = ensureEconomy(state);
  const exporter = ensureTownEconomy(state, from);
  const importer = ensureTownEconomy(state, to);
  const sellerOwner = townLordId(state, from);
  const buyerOwner = townLordId(state, to);
  const each = unitPrice(state, sellerOwner, buyerOwner, good);
  const reserve = good === 'food' ? townDailyNeed(exporter) * RESERVED_FOOD_DAYS : RESERVED_MATERIAL;
  const quantity = Math.floor(Math.min(wanted, townStock(exporter, good) - reserve, importer.gold / each));
  if (!(quantity >= 1)) return 'No affordable surplus is available; the exporting village keeps its reserve.';

  const price = quantity * each;
  const distance = distanceBetween(nodeOf(state, from)!.pos, nodeOf(state, to)!.pos);
  const days = Math.max(1, Math.ceil(distance / CARAVAN_DAY));
  adjustTownStock(exporter, good, -quantity);
  importer.gold -= price;
  economy.serial += 1;
  economy.shipments.push({
    id: economy.serial,
    from,
    to,
    good,
    quantity,
    price,
    due: state.day + days,
    departed: state.day,
    buyerOwner,
    sellerOwner,
  });
  return `${quantity} ${good} dispatched; ${round(price)} mon held for delivery in ${days} day(s).`;
}

/** Daily. A caravan that finds its road closed waits, and turns back in the end. */
export function deliverShipments(state: GameState, notes: string[]): void {
  const economy = ensureEconomy(state);
  economy.shipments = economy.shipments.filter((shipment) => {
    if (shipment.due > state.day) return true;
    if (canArrive(state, shipment)) {
      deliver(state, shipment, notes);
      return false;
    }
    if (state.day - shipment.departed < LONGEST_WAIT) {
      shipment.due = state.day + 1;
      return true;
    }
    const { from, to, good, quantity, price } = shipment;
    adjustTownStock(ensureTownEconomy(state, from), good, quantity);
    ensureTownEconomy(state, to).gold += price;
    notes.push('A blocked caravan returns its cargo; the buyer’s payment is refunded.');
    return false;
  });
}

function canArrive(state: GameState, { from, to, sellerOwner, buyerOwner }: Shipment): boolean {
  const sameOwners = townLordId(state, from) === sellerOwner && townLordId(state, to) === buyerOwner;
  return sameOwners && validateShipment(state, from, to) === undefined;
}

function deliver(state: GameState, { from, to, good, quantity, price }: Shipment, notes: string[]): void {
  adjustTownStock(ensureTownEconomy(state, to), good, quantity);
  ensureTownEconomy(state, from).gold += price;
  if (!isOwnTown(state, from) && !isOwnTown(state, to)) return;
  const name = nodeNameOrId(state, to);
  notes.push(`${quantity} ${good} delivered to ${name}; ${round(price)} mon paid to the exporting treasury.`);
}

/** Every third day: settlements see to their own needs, the player's among them. */
export function importGoods(state: GameState): void {
  const { nodes } = state.overworld;
  for (const node of nodes) {
    const town = ensureTownEconomy(state, node.villageId);
    if (townFoodDays(town) < SCARCE_FOOD_DAYS && !isOnItsWay(state, node, 'food')) importFood(state, node, town);
  }
  for (const node of nodes) importMaterial(state, node, ensureTownEconomy(state, node.villageId));
}

function isOnItsWay(state: GameState, { villageId }: WorldNode, wanted: TownGood): boolean {
  return ensureEconomy(state).shipments.some(({ to, good }) => to === villageId && good === wanted);
}

function importFood(state: GameState, node: WorldNode, town: TownEconomy): void {
  const nearest = neighboursOf(state.overworld, node).find(
    ({ villageId }) =>
      townFoodDays(ensureTownEconomy(state, villageId)) > PLENTY_FOOD_DAYS &&
      validateShipment(state, villageId, node.villageId) === undefined,
  );
  if (!nearest) return;
  const wanted = Math.ceil(townDailyNeed(town) * IMPORTED_FOOD_DAYS);
  dispatchShipment(state, nearest.villageId, node.villageId, 'food', wanted);
}

function importMaterial(state: GameState, node: WorldNode, town: TownEconomy): void {
  if (town.gold < IMPORT_TREASURY || townFoodDays(town) < IMPORT_FOOD_DAYS) return;
  const good = WANTED_MATERIALS.find(([material, least]) => town.goods[material] < least)?.[0];
  if (!good || isOnItsWay(state, node, good)) return;
  const seller = state.overworld.nodes.find(
    ({ villageId }) =>
      villageId !== node.villageId &&
      townStock(ensureTownEconomy(state, villageId), good) > MATERIAL_LOT &&
      validateShipment(state, villageId, node.villageId) === undefined,
  );
  if (seller) dispatchShipment(state, seller.villageId, node.villageId, good, MATERIAL_LOT);
}
