/** The domain that the player's house rules: how it is founded and grows, and what it pays. */
import { counted } from '../base/words';
import type { Faction, Village } from '../records/world';
import type { GameState } from '../state';
import { domainImprovementIncome, ownedDomain } from './domain-record';
import { markCastleSeats, transferSettlement } from './territory';
import { ensureTownEconomy } from './town-record';

const PLAYER_BANNER = '#c9a227';
/** A town keeps this much for itself, and gives up a share of what lies above it each season. */
const UNTAXED_TREASURY = 300;
const RICE_TAX = 0.2;
/** Mon a season while settlements keep no books of their own. */
const FLAT_TOWN_TAX = 210;
const FLAT_DOMAIN_TAX = 260;

/** Makes the head the faction's lord; the old lord's people leave the seat. */
export function markFactionAsPlayers(
  faction: Faction,
  seat: Village | undefined,
  head: { readonly id: string; readonly name: string },
): void {
  const formerLordId = faction.lordNpcId;
  Object.assign(faction, { isPlayer: true, lordNpcId: head.id, lordNpcName: head.name, color: PLAYER_BANNER });
  if (!seat) return;
  const gone = new Set([formerLordId, head.id].flatMap((id) => [id, `${id}-wife`]));
  // The list stays the same object: it may be the current settlement's.
  for (let i = seat.npcs.length - 1; i >= 0; i--) {
    const { id } = seat.npcs[i]!;
    if (gone.has(id) || id.startsWith(`${seat.id}-heir`)) seat.npcs.splice(i, 1);
  }
}

function riceTaxOf(state: GameState, villageId: string): number {
  return Math.floor(Math.max(0, ensureTownEconomy(state, villageId).gold - UNTAXED_TREASURY) * RICE_TAX);
}

/** What the next season start will bring, in mon. */
export function riceTaxAmount(state: GameState): number {
  const towns = ownedDomain(state)?.settlementIds ?? [];
  if (towns.length === 0) return 0;
  if (state.economy) return towns.reduce((sum, villageId) => sum + riceTaxOf(state, villageId), 0);
  return FLAT_TOWN_TAX * towns.length + FLAT_DOMAIN_TAX + domainImprovementIncome(state);
}

/** At each season start. */
export function collectRiceTax(state: GameState): string[] {
  const domain = ownedDomain(state);
  const amount = riceTaxAmount(state);
  if (!domain || amount <= 0) return [];
  const { settlementIds: towns, name } = domain;
  if (state.economy) {
    for (const villageId of towns) ensureTownEconomy(state, villageId).gold -= riceTaxOf(state, villageId);
  }
  state.coin += amount;
  const sum = `${amount.toLocaleString('en-US')} mon from ${counted(towns.length, 'town')}`;
  return [`The rice tax of ${name} is gathered — ${sum}.`];
}

function domainFactionId(state: Pick<GameState, 'person'>): string {
  return `domain-${state.person.id}`;
}

/** The town itself is claimed afterwards. */
function foundDomain(state: GameState, seatId: string, houseName: string, lordName: string): Faction {
  const domain: Faction = {
    id: domainFactionId(state),
    kind: 'house',
    name: `The ${houseName} Domain`,
    lordName,
    lordNpcId: state.person.id,
    lordNpcName: state.person.name,
    seatId,
    color: PLAYER_BANNER,
    settlementIds: [],
    isPlayer: true,
  };
  state.factions.push(domain);
  state.ownedFaction = domain.id;
  return domain;
}

/** Puts the town under the player's banner; the first one founds the domain. Returns how many it holds now. */
export function claimDomainTown(state: GameState, villageId: string, houseName: string, lordName: string): number {
  const domain = ownedDomain(state) ?? foundDomain(state, villageId, houseName, lordName);
  transferSettlement(state, villageId, domain.id);
  markCastleSeats(state);
  return domain.settlementIds.length;
}
