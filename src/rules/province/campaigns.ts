/** One house marches on a settlement of another: who comes, who may not, and what the battle changes. */
import { assignHomes, ensureNightShelter, houseIdsOfVillage } from '../people/homes';
import { pickRoleSchedule } from '../people/npc-factory';
import { endConsort } from '../people/npc-families';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import type { Campaign, CampaignForce } from '../records/province';
import type { GameState } from '../state';
import { nodeNameOrId, nodeOf } from '../world/places';
import {
  frontierTargets,
  mobilizableForces,
  returnForceToTown,
  sendForceOut,
  splitCasualties,
  sumTroops,
  townGarrisonForce,
} from './armies';
import { truceDaysLeft } from './domain-record';
import {
  addPoliticsReport,
  clampAttitude,
  ensurePolitics,
  factionName,
  factionsAtWar,
  playerWarSide,
  relationBetween,
  setFactionRelation,
} from './relations';
import { markCastleSeats, moveCourtToSeat, transferSettlement } from './territory';
import { ensureTownEconomy } from './town-record';

/**
 * Compared with the sum over a house's forces, not with each one. The refusal spells the number
 * out as a word, as the launch report does with the days to battle, so the texts must follow a
 * change here.
 */
export const LEAST_MARCHING_TROOPS = 30;
const DAYS_TO_BATTLE = 5;
/** Days until a house marches again. */
const RECOVERY_DAYS = 20;
/** The share of its spare soldiers that an ally sends. */
const ALLIED_SHARE = 0.4;
const ALLYS_ATTITUDE = -60;
const BITTERNESS = 8;

/** Begins what a note says to a head whose house is at war. */
export const CALL_TO_ARMS = 'Your banner is involved';
const OCCUPATION = { security: -25, leastSecurity: 15, unrestDays: 20, garrison: 35 };

/**
 * Marching and fighting both count as open: a campaign keeps its troops and its target bound until
 * it is resolved.
 */
export function isOpen({ status }: Campaign): boolean {
  return status !== 'resolved';
}

/** With soldiers away in a campaign. */
export function isCommitted(state: GameState, factionId: string): boolean {
  // Forces on either side count, so a house that is defending, or has sent help to an ally, cannot
  // begin a march of its own.
  const hasForce = (forces: readonly CampaignForce[]): boolean => forces.some((force) => force.factionId === factionId);
  return ensurePolitics(state).campaigns.some(
    (campaign) => isOpen(campaign) && (hasForce(campaign.attack) || hasForce(campaign.defense)),
  );
}

/** What the defender's allies would send against this attacker. */
export function campaignReinforcements(state: GameState, defender: string, attacker: string): CampaignForce[] {
  return state.factions.flatMap(({ id, settlementIds }) => {
    // The player's own domain is left out: its soldiers are not sent to an ally's defense from
    // here.
    if (id === defender || id === attacker || id === state.ownedFaction || settlementIds.length === 0) return [];
    if (relationBetween(state, id, defender).status !== 'alliance') return [];
    // An ally of both sides keeps out of it, and so does one with a truce toward the attacker or
    // with soldiers already in another campaign.
    const { status, truceUntil } = relationBetween(state, id, attacker);
    if (status === 'alliance' || truceUntil > state.day || isCommitted(state, id)) return [];
    // Each force is copied and cut to 40 percent, rounded down: 52 men send 20, while 2 men send 0
    // and drop out of the list.
    return mobilizableForces(state, id)
      .map((force) => ({ ...force, troops: Math.floor(force.troops * ALLIED_SHARE) }))
      .filter(({ troops }) => troops > 0);
  });
}

function isUnderTruce(state: GameState, attacker: string, owner: string): boolean {
  if (relationBetween(state, attacker, owner).truceUntil > state.day) return true;
  // When one side is the player's domain, the rival is the other one, and the truce with him is
  // checked too. Between two other houses the relation alone decides.
  const rival = attacker === state.ownedFaction ? owner : owner === state.ownedFaction ? attacker : null;
  return rival !== null && truceDaysLeft(state, rival) > 0;
}

/** Why the house cannot march there; nothing when it can. */
function checkCampaign(state: GameState, attacker: string, target: string): string | undefined {
  const owner = nodeOf(state, target)?.lordId;
  const rules = state.factions.some(({ id, settlementIds }) => id === attacker && settlementIds.length > 0);
  if (owner === undefined || owner === attacker || !rules) return 'No enemy settlement is available.';
  if (!factionsAtWar(state, attacker, owner)) return 'The houses are not at war.';
  if (isUnderTruce(state, attacker, owner)) return 'A truce protects these lands.';
  const { cooldowns, campaigns } = ensurePolitics(state);
  // A march on day 10 sets the cooldown to 30, and on day 30 the house may march again.
  if ((cooldowns[attacker] ?? 0) > state.day) return 'The army is recovering from its last campaign.';
  const isTarget = campaigns.some((campaign) => isOpen(campaign) && campaign.target === target);
  if (isTarget || isCommitted(state, attacker)) return 'These troops are already committed.';
  // The head's own assault blocks the town as well, both while the battle is unsettled and while
  // its outcome is pending.
  const { battle, pending } = state.conquest ?? {};
  if ((battle && !battle.settled && battle.settlementId === target) || pending?.settlementId === target) {
    return 'A battle is already being fought here.';
  }
  if (!frontierTargets(state, attacker).includes(target)) return 'This settlement lies beyond the frontier.';
  if (sumTroops(mobilizableForces(state, attacker)) < LEAST_MARCHING_TROOPS) {
    return 'The house cannot spare thirty supplied soldiers.';
  }
  return undefined;
}

/** Nothing when the house cannot march there. */
export function launchCampaign(state: GameState, attacker: string, target: string): Campaign | undefined {
  if (checkCampaign(state, attacker, target)) return undefined;
  const politics = ensurePolitics(state);
  const defender = nodeOf(state, target)!.lordId;
  // Both armies are gathered before sendForceOut is called for either, so the numbers rest on the
  // towns as they stood at the start.
  const attack = mobilizableForces(state, attacker);
  const defense = [townGarrisonForce(state, target), ...campaignReinforcements(state, defender, attacker)];
  for (const force of [...attack, ...defense]) sendForceOut(state, force, force.factionId !== defender);
  politics.serial += 1;
  const campaign: Campaign = {
    id: `campaign-${politics.serial}`,
    attacker,
    defender,
    target,
    started: state.day,
    due: state.day + DAYS_TO_BATTLE,
    attack,
    defense,
    status: 'marching',
  };
  politics.campaigns.push(campaign);
  politics.cooldowns[attacker] = state.day + RECOVERY_DAYS;

  // An ally that sends men from two towns has two forces here but declares war once. The attitude
  // is set after the relation, so that the fixed value is the one that stays.
  for (const ally of new Set(defense.map(({ factionId }) => factionId))) {
    if (ally === defender) continue;
    const reason = `Honoring the defensive alliance with ${factionName(state, defender)}.`;
    setFactionRelation(state, ally, attacker, 'war', reason);
    relationBetween(state, ally, attacker).attitude = ALLYS_ATTITUDE;
  }
  const call = playerWarSide(state, campaign) ? ` ${CALL_TO_ARMS}: reach the town and join the field.` : '';
  addPoliticsReport(
    state,
    `${factionName(state, attacker)} marches ${sumTroops(attack)} soldiers on ${nodeNameOrId(state, target)}; ` +
      `${sumTroops(defense)} defenders gather. Battle in five days.${call}`,
  );
  return campaign;
}

/** Returns the news; nothing is left to tell when the campaign is over already. */
export function resolveCampaign(
  state: GameState,
  campaign: Campaign,
  attackWon: boolean,
  attackLosses: number,
  defenseLosses: number,
): string {
  if (!isOpen(campaign)) return '';
  const { attacker, defender, target, attack, defense } = campaign;
  const town = nodeNameOrId(state, target);
  // Set before the town or the armies change, so a second call ends at the check above and neither
  // losses nor occupation happen twice.
  campaign.status = 'resolved';
  // If the town has passed to another lord since the launch, there is no winner, no losses are
  // taken and both armies go home as they are.
  if (nodeOf(state, target)?.lordId !== defender) {
    sendHome(state, campaign);
    return addPoliticsReport(state, `The campaign at ${town} ends: the banners holding the town have changed.`);
  }
  splitCasualties(attack, attackLosses);
  splitCasualties(defense, defenseLosses);
  campaign.winner = attackWon ? attacker : defender;
  // The order matters: losses come first so that survivors alone can occupy, and occupation comes
  // before the return home because the men who stay are taken out of the forces.
  if (attackWon) {
    takeSettlement(state, campaign);
    occupy(state, campaign);
  }
  sendHome(state, campaign);
  const relation = relationBetween(state, attacker, defender);
  relation.attitude = clampAttitude(relation.attitude - BITTERNESS);
  const outcome = attackWon
    ? 'The settlement changes hands; occupation disrupts its economy.'
    : 'The defenders hold their ground.';
  return addPoliticsReport(state, `${factionName(state, campaign.winner)} wins at ${town}. ${outcome}`);
}

function sendHome(state: GameState, { attack, defense }: Campaign): void {
  for (const force of [...attack, ...defense]) returnForceToTown(state, force);
}

/** Seats may move on both sides: the loser's to what is left, the winner's when the house had lost everything. */
function takeSettlement(state: GameState, { attacker, defender, target }: Campaign): void {
  const sides = state.factions.filter(({ id }) => id === attacker || id === defender);
  // A house without land is noted as null, so gaining a town counts as a moved seat even if its
  // old seatId is the same.
  const seatsBefore = sides.map(({ seatId, settlementIds }) => (settlementIds.length > 0 ? seatId : null));
  const loser = sides.find(({ id }) => id === defender);
  // Read before the transfer, which may give the loser another seat.
  const wasSeat = loser?.seatId === target;
  transferSettlement(state, target, attacker);
  const moved = sides.filter((faction, index) => faction.seatId !== seatsBefore[index]);
  if (loser && loser.settlementIds.length === 0) dispossess(state, loser.lordNpcId);
  for (const faction of moved) moveCourtToSeat(state, faction);
  if (wasSeat || moved.length > 0) markCastleSeats(state);
}

function dispossess(state: GameState, lordNpcId: string): void {
  const lord = findNpcAnywhere(state, lordNpcId);
  if (!lord) return;
  lord.role = 'talvo';
  lord.title = 'Dispossessed ruler';
  // Depends on the role set above, so the two must stay in this order.
  lord.schedule = pickRoleSchedule(lord.role, lord.id);
  endConsort(state, lord);
  const village = villageOfNpc(state, lord.id);
  if (village) assignHomes(village.npcs, houseIdsOfVillage(village));
  ensureNightShelter([lord]);
}

function occupy(state: GameState, { target, attack }: Campaign): void {
  const town = ensureTownEconomy(state, target);
  // Security 60 falls to 35, and 30 stops at 15 instead of reaching 5.
  town.security = Math.max(OCCUPATION.leastSecurity, town.security + OCCUPATION.security);
  // Unrest that would last longer than the new twenty days is kept.
  town.unrestUntil = Math.max(town.unrestUntil, state.day + OCCUPATION.unrestDays);
  let wanted = OCCUPATION.garrison;
  // Fills the garrison force by force: survivors of 20 and 40 leave 20 and 15 behind, and 25 go
  // home. If fewer than 35 are left, they all stay.
  for (const force of attack) {
    const staying = Math.min(force.troops, wanted);
    force.troops -= staying;
    town.troops += staying;
    wanted -= staying;
  }
}
