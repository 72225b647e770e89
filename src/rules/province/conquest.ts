/** What the player's own battles decide: who has fallen, whose the town is, and what becomes of a beaten lord. */
import { round, withChance } from '../base/rng';
import { personFromNpc } from '../family/house-person';
import { recordOath } from '../family/lineage';
import { wordsOf } from '../lords/ruler-words';
import { ADULT_AGE } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { killNpc } from '../people/mortality';
import { endConsort } from '../people/npc-families';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import { familyNameOf, npcPrefixedName } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import type { FieldBattle } from '../records/combat';
import type { BoutResult } from '../records/duel';
import type { Npc } from '../records/people';
import type { ConquestState, LordFate, PendingConquest } from '../records/province';
import type { GameState } from '../state';
import { settleCampaignBattle } from './campaign-battle';
import { claimDomainTown } from './domain';
import { ownedDomain } from './domain-record';
import { NOBODY } from './faction-succession';
import { rulerDeathUnrest } from './town-events';
import { ensureTownEconomy } from './town-record';

const TOWN_WON = { levelXp: 100, renown: 10 };
const SEAT_WON = { levelXp: 180, renown: 20 };
const OCCUPATION = { security: 20, leastSecurity: 20, unrestDays: 14 };
/** Health that a lost field costs besides the wounds. */
const TOLL = { retreated: 5, lost: 10 };
const HONOR = { execute: 10, recruit: 3 };
const HEALTHY_ENOUGH_TO_SERVE = 35;

const FATE_TEXTS: Readonly<Record<LordFate, string>> = {
  banish: 'banished from your lands',
  execute: 'executed',
  recruit: 'sworn into your service',
};

/**
 * Writes the ended battle of the head into the province, once. Returns what to tell of it; nothing when there is none to
 * settle. A seat whose lord still stands is not taken yet: `conquest.pending` holds what comes next.
 */
export function settleAssault(state: GameState): string {
  const { conquest, person } = state;
  const battle = conquest?.battle;
  if (!battle || battle.settled || battle.status === 'fighting' || battle.ownerId !== person.id) return '';
  battle.settled = true;
  woundThoseWhoFought(state, battle);
  // Those without a name are counted; keeping each of them would swell every save.
  battle.units = battle.units.filter(({ kind }) => kind !== 'soldier');
  state.scene = 'village';
  if (battle.campaign) return settleCampaignBattle(state, battle);

  state.levies -= Math.min(state.levies, battle.casualties.ally);
  if (state.economy) thinGarrison(state, battle);
  if (battle.status !== 'won') {
    person.health = Math.max(1, person.health - TOLL[battle.status]);
    return 'Your army withdraws. Casualties and wounds remain; the town is not taken.';
  }
  const lord = battle.capital ? lordOf(state, battle.factionId) : undefined;
  if (lord && lord.age >= ADULT_AGE) {
    conquest.pending = {
      settlementId: battle.settlementId,
      factionId: battle.factionId,
      lord: JSON.parse(JSON.stringify(lord)) as Npc,
      phase: 'duel',
    };
    return `${npcPrefixedName(lord, state)} yields the field but challenges your claim. ${wordsOf(lord.gender, 'Face the lord in single combat.')}`;
  }
  claim(state, conquest, battle);
  const won = 'The garrison is defeated. This town now answers to your banner.';
  if (!lord) return won;
  sendAway(state, lord);
  return `${won} ${npcPrefixedName(lord, state)}, too young to bear arms, is sent to kin beyond your borders.`;
}

function woundThoseWhoFought({ person, retainers }: GameState, { units, campaign }: FieldBattle): void {
  for (const { id, kind, hp, maxHp } of units) {
    if (kind === 'player') person.health = Math.max(1, Math.min(person.health, Math.ceil(hp)));
    const retainer = kind === 'retainer' && !campaign ? retainers.find((one) => one.id === id) : undefined;
    if (retainer) retainer.health = Math.max(1, Math.min(retainer.health, round((hp / maxHp) * 100)));
  }
}

function thinGarrison(state: GameState, { settlementId, casualties, status }: FieldBattle): void {
  const town = ensureTownEconomy(state, settlementId);
  town.troops = Math.max(0, town.troops - casualties.enemy);
  if (status !== 'won') return;
  const { security, leastSecurity, unrestDays } = OCCUPATION;
  town.troops = 0;
  town.security = Math.max(leastSecurity, town.security - security);
  town.unrestUntil = Math.max(town.unrestUntil, state.day + unrestDays);
}

/** Somebody who could stand against the head: the one whom he has wed does not. */
function lordOf(state: GameState, factionId: string): Npc | undefined {
  const house = state.factions.find(({ id }) => id === factionId);
  const lord = house && findNpcAnywhere(state, house.lordNpcId);
  return lord?.alive && !lord.spouse ? lord : undefined;
}

function claim(state: GameState, { history }: ConquestState, { settlementId }: FieldBattle): void {
  const { person, day } = state;
  claimDomainTown(state, settlementId, familyNameOf(person), person.name);
  person.renown += TOWN_WON.renown;
  addLevelXp(person, TOWN_WON.levelXp);
  history.push({ settlementId, day });
}

/** Health that a bout for a seat costs, lost outright. */
const DUEL_TOLL = 35;

/** The wounds of the single combat, which never kill; returns the health lost. */
export function woundAtTheGate({ person }: GameState, { winner, winnerHurtFrac, loserHurtFrac }: BoutResult): number {
  const before = person.health;
  const hurt = winner === 'player' ? winnerHurtFrac : loserHurtFrac;
  person.health = Math.max(1, before - round(hurt * DUEL_TOLL));
  return before - person.health;
}

/** After the single combat for a seat whose garrison is beaten: won, its lord awaits judgment; lost, he keeps it. */
export function settleLordDuel(state: GameState, won: boolean): void {
  const { conquest, person } = state;
  const pending = conquest?.pending;
  if (!conquest || pending?.phase !== 'duel') return;
  if (!won) {
    delete conquest.pending;
    return;
  }
  pending.phase = 'judgment';
  delete pending.standing;
  claimDomainTown(state, pending.settlementId, familyNameOf(person), person.name);
  addLevelXp(person, SEAT_WON.levelXp);
  person.renown += SEAT_WON.renown;
}

/** Returns what to tell; nothing when no lord awaits judgment. */
export function judgeCapturedLord(state: GameState, fate: LordFate): string | null {
  const { conquest, person } = state;
  const pending = conquest?.pending;
  if (!conquest || pending?.phase !== 'judgment') return null;
  const { lord, settlementId } = pending;
  const present = findNpcAnywhere(state, lord.id);
  const name = npcPrefixedName(lord, state);
  if (fate === 'execute') execute(state, pending, present);
  else if (present) sendAway(state, present);
  if (fate === 'recruit') takeIntoService(state, lord);

  conquest.history.push({ settlementId, day: state.day, fate });
  delete conquest.pending;
  const domain = ownedDomain(state);
  if (domain) Object.assign(domain, { lordName: person.name, lordNpcName: person.name });
  return `${name} is ${FATE_TEXTS[fate]}. The capital is yours.`;
}

function execute(state: GameState, { factionId, lord, settlementId }: PendingConquest, present: Npc | undefined): void {
  const { person, factions } = state;
  const isImperial = factions.find(({ id }) => id === factionId)?.kind === 'court';
  rulerDeathUnrest(state, factionId, lord.id, true, isImperial, [settlementId]);
  if (present) withChance(state, (rng) => killNpc(state, present, 'combat', rng));
  adjustClamped(person, 'honor', -HONOR.execute);
}

function takeIntoService(state: GameState, lord: Npc): void {
  const { person, retainers } = state;
  const id = `retainer-${lord.id}`;
  if (retainers.some((retainer) => retainer.id === id)) return;
  const retainer = personFromNpc(lord, id);
  retainer.health = Math.max(HEALTHY_ENOUGH_TO_SERVE, lord.health);
  retainers.push(retainer);
  recordOath(state, retainer);
  adjustClamped(person, 'honor', HONOR.recruit);
}

/** For good: should his house win land again, somebody else rules it. The lists of residents stay the same objects. */
function sendAway(state: GameState, lord: Npc): void {
  endConsort(state, lord);
  for (const house of state.factions) if (house.lordNpcId === lord.id) house.lordNpcId = NOBODY;
  for (const npcs of allNpcLists(state)) {
    const place = npcs.indexOf(lord);
    if (place >= 0) npcs.splice(place, 1);
  }
}
