/** Serving a lord: standing with the houses, the oath, duties, gifts, promotion, and the titles they bring. */
import {
  APPOINTMENT_GRANT,
  COURT_RANKS,
  DUTY_REWARDS,
  RANK_ITEMS,
  SERVICE_RANKS,
  type ServiceDuty,
  type ServiceRank,
  type StatGates,
} from '../../data/lords/service';
import { type ActResult, type GateResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import { clampBetween, round } from '../base/rng';
import { findGiftGood } from '../holdings/counter-goods';
import { familyNameOf } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import { courtFavorMult } from '../people/techniques';
import { personHonorific, type TitleSources } from '../people/traits';
import type { ServiceState } from '../records/house';
import type { OutcomeTier, Person, SkillBlock } from '../records/people';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { genderOfRuler, wordsOf } from './ruler-words';

const SWORN_TO_NOBODY = 'You are sworn to no one.';
const OATH_RENOWN = 8;
const OATH_POLITICS = 25;
/** A house that thinks worse of the head than this hears no oath. */
const OATH_STANDING = -8;
/** From this rank on a lord grants ground for a house. */
const HOMESTEAD_RANK = 3;
/** From this rank on a lord’s word opens the gate of the palace. */
export const RECOMMENDING_RANK = 3;
/** Mon of a gift's price that win one point of favour. */
const GIFT_PRICE_PER_FAVOR = 40;
/** What a new lord remembers of the favour won under the old one. */
const REMEMBERED_FAVOR = 0.75;
const TREASON_FAVOR = 25;

/**
 * Returns a new object on each call, so clearing one state never touches another.
 */
export function emptyService(): ServiceState {
  return { factionId: null, rank: 0, favor: 0 };
}

function factionById(state: Pick<GameState, 'factions'>, id: string | null): Faction | undefined {
  return state.factions.find((faction) => faction.id === id);
}

/**
 * Undefined has two causes: no oath, or a house that is no longer in the list. Whoever needs a
 * name for the text goes through namesOf, which covers both.
 */
export function liegeFaction(state: Pick<GameState, 'factions' | 'service'>): Faction | undefined {
  return factionById(state, state.service.factionId);
}

/**
 * Finds an entry in every case: without an oath the lowest, and a number outside the table is
 * drawn back to its nearest end. A caller that pays or grants something has to check for the oath
 * itself.
 */
export function currentServiceRank(state: Pick<GameState, 'service'>): ServiceRank {
  const { factionId, rank } = state.service;
  return SERVICE_RANKS[factionId === null ? 0 : clampBetween(rank, 0, SERVICE_RANKS.length - 1)]!;
}

/**
 * Service ranks count from zero, unlike those at court, hence the + 1. The index is deliberately
 * not clamped: past the last rank it yields undefined, and that is how callers learn that the top
 * is reached.
 */
export function nextServiceRank(state: Pick<GameState, 'service'>): ServiceRank | undefined {
  return state.service.factionId === null ? undefined : SERVICE_RANKS[state.service.rank + 1];
}

/** The first skill that falls short, in words; nothing when all suffice. */
export function unmetStatGate(gates: StatGates, stats: SkillBlock): string | undefined {
  // The gates are tried in the order of the list and equality suffices: with 25 needed, 25 passes
  // and 24 is the shortfall reported.
  const unmet = gates.find(([skill, needed]) => stats[skill] < needed);
  return unmet && `Needs ${unmet[0]} ${unmet[1]} (yours ${stats[unmet[0]]}).`;
}

/**
 * A house with no entry yet counts as neutral, which also lets adjustStanding create the entry on
 * first use.
 */
export function standingWith(state: Pick<GameState, 'crime'>, factionId: string): number {
  return state.crime.standing[factionId] ?? 0;
}

export function adjustStanding(state: Pick<GameState, 'crime'>, factionId: string, delta: number): void {
  state.crime.standing[factionId] = standingWith(state, factionId) + delta;
}

/** The house whose seat lies nearest: it resents every step a sworn sword takes. At most one. */
function nearestRivalHouses(state: Pick<GameState, 'factions' | 'overworld'>, factionId: string): string[] {
  // The court and houses whose seat has no place on the map have no position, and so are neither
  // resentful nor a starting point for the search.
  const seatOf = (faction: Faction | undefined) =>
    faction?.kind === 'house' ? nodeOf(state, faction.seatId)?.pos : undefined;
  const home = seatOf(factionById(state, factionId));
  if (!home) return [];
  let nearest: string | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const faction of state.factions) {
    const seat = faction.id === factionId ? undefined : seatOf(faction);
    // A faction without a position is given the least distance so far, which the strict comparison
    // below then rejects. Of two seats equally near, the one earlier in the list wins.
    const distance = seat ? Math.hypot(seat.x - home.x, seat.y - home.y) : least;
    if (distance < least) {
      least = distance;
      nearest = faction.id;
    }
  }
  return nearest === undefined ? [] : [nearest];
}

/**
 * The loss is handed over as a positive number: 3 lowers the rival's standing by 3.
 */
function upsetRivals(state: GameState, factionId: string, loss: number): void {
  for (const rival of nearestRivalHouses(state, factionId)) adjustStanding(state, rival, -loss);
}

/** Imperial blood wins favour faster; losses are taken whole. */
export function addServiceFavor(state: Pick<GameState, 'service' | 'person'>, delta: number): number {
  // Rounded to whole points: a duty worth 14 brings 18 at a multiplier of 1.3. The return value of
  // the function is the new total, not the change.
  const change = delta > 0 ? round(delta * courtFavorMult(state.person)) : delta;
  // A loss greater than the favor in hand stops at zero, so later gains count in full.
  state.service.favor = Math.max(0, state.service.favor + change);
  return state.service.favor;
}

/**
 * Changes nothing and reports the first obstacle. The order runs from what makes the oath
 * impossible, such as no such house, to what the head can still mend, such as renown and skill.
 */
export function canSwearOath(state: GameState, factionId: string, stats: SkillBlock): GateResult {
  const faction = factionById(state, factionId);
  const { service, crime, person } = state;
  if (!faction) return refuse('No such house.');
  // Excludes the court, whose ranks are climbed through favor in the palace and not by an oath.
  if (faction.kind !== 'house') {
    return refuse(wordsOf(genderOfRuler(faction), 'The emperor takes no sworn swords — the court has its own ladder.'));
  }
  if (faction.isPlayer) return refuse('This house is yours. There is nobody in the hall for you to kneel to.');
  // Has to come before the check for any oath at all, or a head would be told to renounce the very
  // house he is asking.
  if (service.factionId === factionId) return refuse(`You already serve ${faction.name}.`);
  if (service.factionId !== null) {
    const liege = liegeFaction(state)?.name ?? 'another house';
    return refuse(`A samurai serves one lord. You are sworn to ${liege} — renounce that oath first.`);
  }
  if ((crime.bounties[factionId] ?? 0) > 0) {
    return refuse("You are wanted in these lands. No lord takes an outlaw's oath.");
  }
  if (standingWith(state, factionId) < OATH_STANDING) {
    return refuse(`${faction.name} thinks too ill of you to hear an oath.`);
  }
  if (person.renown < OATH_RENOWN) return refuse(`Needs renown ${OATH_RENOWN} (yours ${person.renown}).`);
  const shortfall = unmetStatGate([['politics', OATH_POLITICS]], stats);
  return shortfall ? refuse(shortfall) : { ok: true };
}

/**
 * Nothing is written until the gate has passed, which also proves that the house exists for the
 * lookup below.
 */
export function swearOath(state: GameState, factionId: string, stats: SkillBlock): ActResult {
  const gate = canSwearOath(state, factionId, stats);
  if (!gate.ok) return gate;
  const { name, lordName } = factionById(state, factionId)!;
  // Each oath starts from nothing: rank and favor won under another house do not come along.
  state.service = { factionId, rank: 0, favor: 0 };
  adjustStanding(state, factionId, 6);
  upsetRivals(state, factionId, 3);
  return {
    ok: true,
    note: `You kneel in the hall of ${name} and swear your sword to ${lordName}. You serve as a sworn talvo of the house.`,
  };
}

/**
 * One oath sworn and broken moves the standing from 0 to 6 to −6, which is still enough to kneel
 * again. A second round ends at −12, below the bound of −8, and the house will hear no more.
 */
export function renounceOath(state: GameState): ActResult {
  const { factionId } = state.service;
  if (factionId === null) return refuse(SWORN_TO_NOBODY);
  // Has to be read while the oath still stands, since the liege is found through the service
  // record that is emptied below.
  const { name, lordName } = namesOf(liegeFaction(state));
  adjustClamped(state.person, 'honor', -8);
  adjustStanding(state, factionId, -12);
  state.service = emptyService();
  return { ok: true, note: `You lay your oath to ${name} at ${lordName}'s feet and walk out a talvo again. Honor −8.` };
}

/** A house can be wiped out while the head still serves it. */
function namesOf(faction: Faction | undefined): Pick<Faction, 'name' | 'lordName'> {
  return faction ?? { name: 'the house', lordName: 'the lord' };
}

/** Daily: a house that has lost its last town has no hall left in which an oath could be kept, or laid down. */
export function leaveFallenHouse(state: GameState): string[] {
  const liege = liegeFaction(state);
  // A house missing from the list counts as fallen, just like one without a town. Unlike
  // renouncing, this costs neither honor nor standing.
  if (state.service.factionId === null || (liege && liege.settlementIds.length > 0)) return [];
  const { name, lordName } = namesOf(liege);
  state.service = emptyService();
  return [`${name} has lost its last town. ${lordName} has no hall left to serve in, and your oath ends with it.`];
}

/**
 * The house is checked before the rank, so a stranger is told that he is not sworn and not which
 * rank he lacks.
 */
export function canTakeDuty(state: Pick<GameState, 'service'>, duty: ServiceDuty, factionId: string): GateResult {
  const { service } = state;
  if (service.factionId !== factionId) return refuse('You are not sworn to this house.');
  if (service.rank >= duty.minRank) return { ok: true };
  return refuse(`Entrusted to ${SERVICE_RANKS[duty.minRank]!.name} rank and above.`);
}

/**
 * The tier's share of the full pay, rounded to whole mon; dutyFavor applies the same share to the
 * favor.
 */
function dutyPay(duty: ServiceDuty, tier: OutcomeTier): number {
  return round(duty.pay * DUTY_REWARDS[tier]);
}

function dutyFavor(duty: ServiceDuty, tier: OutcomeTier): number {
  return round(duty.favor * DUTY_REWARDS[tier]);
}

interface DutyResult {
  note: string;
  pay: number;
  favor: number;
  /** Health to lose; the caller turns it into a wound. */
  harm: number;
}

/**
 * Books coin, favor and standing at once, so call it once for each duty done. The harm is handed
 * back unapplied, and settleDuty decides whether it becomes a wound. The favor returned is the
 * plain amount; imperial blood may have added more to the store.
 */
export function resolveDuty(state: GameState, duty: ServiceDuty, tier: OutcomeTier): DutyResult {
  const pay = dutyPay(duty, tier);
  const favor = dutyFavor(duty, tier);
  state.coin += pay;
  if (favor > 0) addServiceFavor(state, favor);
  // A mixed result is paid but wins no standing, since the house gains nothing to speak well of.
  const done = tier === 'critical-success' || tier === 'success';
  // A duty can be settled with no oath in force, and then there is no house to credit.
  if (done && state.service.factionId !== null) adjustStanding(state, state.service.factionId, 1);
  const reward = `Paid ${formatMon(pay)}, favor +${favor}.`;
  // The record type demands a text for each tier, so a new tier will not compile until it has one.
  // Failure and disaster name no sum.
  const notes: Record<OutcomeTier, string> = {
    'critical-success': `The duty is done well. ${reward}`,
    success: `The duty is done well. ${reward}`,
    mixed: `Done, if untidily. ${reward}`,
    failure: `The duty goes undone. ${wordsOf(genderOfRuler(liegeFaction(state)), "The lord's clerk")} records it without comment.`,
    disaster: 'It goes badly wrong, and word of it reaches the hall before you do.',
  };
  return { note: notes[tier], pay, favor, harm: tier === 'disaster' ? duty.disasterHarm : 0 };
}

/**
 * Any gift lifts the standing by 1, whatever its price; the price shows in the favor alone.
 */
export function presentGiftToLiege(state: GameState, giftId: string): ActResult {
  const { factionId } = state.service;
  if (factionId === null) return refuse(SWORN_TO_NOBODY);
  const gift = findGiftGood(giftId);
  const place = state.gifts.indexOf(giftId);
  // This check has to precede the removal: a place of −1 handed to splice would take the last gift
  // in the list.
  if (!gift || place < 0) return refuse('You carry no such gift.');
  state.gifts.splice(place, 1);
  // Rounded up, with at least one point: 40 mon win 1, 41 mon win 2, and a gift without a price
  // still wins 1.
  const gain = Math.max(1, Math.ceil(gift.price / GIFT_PRICE_PER_FAVOR));
  addServiceFavor(state, gain);
  adjustStanding(state, factionId, 1);
  const { lordName } = namesOf(liegeFaction(state));
  return {
    ok: true,
    note: `${lordName} accepts the ${gift.name.toLowerCase()} with a measured nod. Favor +${gain}.`,
  };
}

/** For steel drawn in the name of the house one serves. */
export function creditLiegeForDuel(state: GameState, factionId: string): string | null {
  // A duel for any other house leaves the service untouched and gives no line to tell.
  if (state.service.factionId !== factionId) return null;
  addServiceFavor(state, 3);
  adjustStanding(state, factionId, 1);
  return `Word of steel drawn in ${namesOf(liegeFaction(state)).name}'s name reaches the manor. Favor +3.`;
}

/**
 * Reads without changing, so it also serves to tell whether a promotion is ripe. Favor is a
 * threshold here and stays with the head after the promotion.
 */
export function canPromoteInService(state: Pick<GameState, 'service'>, stats: SkillBlock): GateResult {
  const { factionId, favor } = state.service;
  if (factionId === null) return refuse(SWORN_TO_NOBODY);
  const next = nextServiceRank(state);
  if (!next) return refuse("There is no higher rank in a lord's service.");
  if (favor < next.favor) return refuse(`Needs favor ${next.favor} (yours ${favor}).`);
  const shortfall = unmetStatGate(next.statGates, stats);
  return shortfall ? refuse(shortfall) : { ok: true };
}

/** Whether a note tells that the head has just been given that rank, in service or at court. */
export const isNaming = (note: string, rank: string): boolean =>
  note.includes(` names you ${rank} of `) || note.includes(` you are invested ${rank}.`);

/**
 * The rank is raised first, because the renown, the rank's name, the retinue and the grant are all
 * worked out from the new one.
 */
export function promoteInService(state: GameState, stats: SkillBlock): ActResult {
  const gate = canPromoteInService(state, stats);
  if (!gate.ok) return gate;
  const { service, person } = state;
  // The gate has refused anyone without an oath, so there is a house here.
  const factionId = service.factionId!;
  service.rank += 1;
  // Higher ranks bring more: reaching rank 3 gives 2 + 3 = 5.
  const renown = 2 + service.rank;
  person.renown += renown;
  adjustStanding(state, factionId, 2);
  upsetRivals(state, factionId, 1);
  const { name: rankName, retinue } = currentServiceRank(state);
  const { name, lordName } = namesOf(liegeFaction(state));
  const men = retinue > 0 ? ` ${retinue} men now answer to you.` : '';
  // Building the note also pays the grant, since appointmentGrant changes the state as it writes
  // its sentence. The words "names you … of" are what isNaming searches for, so the two have to
  // change together.
  return {
    ok: true,
    note:
      `Before the assembled house, ${lordName} names you ${rankName} of ${name}. Renown +${renown}.` +
      men +
      appointmentGrant(state, factionId),
  };
}

/** Money, an item and in time a plot of ground: once for each head, house and rank. */
function appointmentGrant(state: GameState, factionId: string): string {
  const { rank } = state.service;
  // Person and house together form the key, so another head, or the same head under another lord,
  // can earn the grants afresh.
  const key = `${state.person.id}/${factionId}`;
  // The record may be absent; it and the list for this key are created on first need.
  state.serviceRewards ??= {};
  state.serviceRewards[key] ??= [];
  const rewarded = state.serviceRewards[key];
  // A rank reached again after an oath was broken and renewed brings no second grant, and the note
  // simply ends without one.
  if (rewarded.includes(rank)) return '';
  rewarded.push(rank);

  // Grows with the rank: at 300 mon a step, rank 3 brings 900.
  const grant = APPOINTMENT_GRANT * rank;
  const item = RANK_ITEMS[rank];
  state.coin += grant;
  // An item already in the inventory is not added a second time.
  if (item && !state.inventory.includes(item)) state.inventory.push(item);
  // The item's id becomes readable by turning hyphens into spaces. A rank without an item gets the
  // seal in words only; nothing is put into the inventory for it.
  const gift = item?.replaceAll('-', ' ') ?? 'the house seal';
  const text = ` A ${grant}-mon appointment grant and ${gift} accompany the rank.`;
  const seat = liegeFaction(state)?.seatId;
  // A head keeps the homestead he has. Ground is given once the rank suffices, none is held yet
  // and the seat of the house is known.
  if (rank < HOMESTEAD_RANK || state.homestead || seat === undefined) return text;
  state.homestead = { name: `${familyNameOf(state.person)} estate`, tier: 0, villageId: seat, factionId };
  return `${text} ${wordsOf(genderOfRuler(liegeFaction(state)), 'Your lord')} grants a building plot outside the seat.`;
}

/** When the lord of a house dies. */
export function renewOathToNewLord(state: Pick<GameState, 'service'>, faction: Faction): string | null {
  const { service } = state;
  if (service.factionId !== faction.id) return null;
  // Rounded down, so even small favor loses something: 3 becomes 2, and 1 becomes 0. The rank is
  // left as it was.
  const remembered = Math.floor(service.favor * REMEMBERED_FAVOR);
  const lost = service.favor - remembered;
  service.favor = remembered;
  // With no favor to lose, the clause is left out and the sentence ends plainly.
  const regret =
    lost > 0
      ? ` — though a new ${wordsOf(genderOfRuler(faction), 'lord')} weighs old merit lightly (favor −${lost})`
      : '';
  return `You kneel anew to ${faction.lordNpcName} and your service to ${faction.name} continues${regret}.`;
}

/** After a crime against a house; a bounty on the head ends the service. */
export function betrayLiege(state: GameState, factionId: string): string | null {
  // Null tells the caller that the crime did not touch the head's own lord.
  if (state.service.factionId !== factionId) return null;
  // Read before the service may be emptied below, after which the house could no longer be found
  // through it.
  const { name, lordName } = namesOf(liegeFaction(state));
  // As a loss this is taken whole whatever the blood, and stops at zero.
  addServiceFavor(state, -TREASON_FAVOR);
  adjustStanding(state, factionId, -6);
  // The bounty is read here and not set, so the crime has to be entered before this is called, or
  // the head keeps his place.
  if ((state.crime.bounties[factionId] ?? 0) > 0) {
    state.service = emptyService();
    return `Treachery against your own liege — ${name} strikes your name from its rolls and casts you out.`;
  }
  return `A crime against your own liege — ${lordName}'s trust in you bleeds (favor −${TREASON_FAVOR}).`;
}

/**
 * Ranks count from one, so at 0 the index −1 finds nothing and the head bears no court rank.
 */
export function courtRankName(state: Pick<GameState, 'court'>): string | undefined {
  return COURT_RANKS[state.court.rank - 1]?.name;
}

export function playerTitleLine(state: Pick<GameState, 'factions' | 'person' | 'service'>): string {
  const { person, factions } = state;
  // Ruling comes before serving: a head who rules a house with at least one town is titled after
  // it, even while sworn to another lord. Without a town the title falls away.
  const ruled = factions.find((faction) => faction.lordNpcId === person.id && faction.settlementIds.length > 0);
  if (ruled) return `${person.gender === 'female' ? 'Lady' : 'Lord'} of ${ruled.name}`;
  const liege = liegeFaction(state);
  return liege ? `${currentServiceRank(state).name} of ${liege.name}` : 'Talvo';
}

/**
 * Works for anyone, but the titles of service and court belong to the head of the player's house;
 * others can bear no more than an honorific.
 */
export function titlesOf(state: TitleSources, holder: Pick<Person, 'id' | 'gender'>): string[] {
  const titles: string[] = [];
  if (holder.id === state.person.id) {
    titles.push(playerTitleLine(state));
    const courtRank = courtRankName(state);
    if (courtRank) titles.push(courtRank);
  }
  const honorific = personHonorific(holder, state);
  // Left out where a title already opens with the same word, so that somebody styled "Lord of" a
  // house is not also listed as plain "Lord".
  if (honorific && !titles.some((title) => title.startsWith(honorific))) titles.push(honorific);
  return titles;
}
