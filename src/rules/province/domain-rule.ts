/** Ruling the domain: drafts, offices and missions of the retainers, and what each day brings of them. */
import { DOMAIN_PROJECTS, RETAINER_MISSIONS } from '../../data/province/domain-works';
import { moreDays } from '../base/calendar';
import { round } from '../base/rng';
import { counted } from '../base/words';
import { livingRetainers } from '../family/household';
import { adjustStanding, standingWith } from '../lords/service';
import { addLevelXp } from '../people/levels';
import type { Person } from '../records/people';
import type { DomainLife, MissionKind, RetainerMission } from '../records/province';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import {
  ensureDomainLife,
  ensureTownImprovements,
  HIGHEST_WORK_LEVEL,
  isOwnVillage,
  isRetainerAway,
  ruledDomain,
} from './domain-record';
import { MAX_LEVIES } from './muster';
import { factionName } from './relations';
import { ensureTownEconomy, townFoodDays } from './town-record';

/** Of the standing army. */
export const FULL_ARMY_TRAINING = 20;
/**
 * Cost is in mon for each soldier. The food and the days are conditions for the village, not a
 * price that it pays.
 */
const DRAFT = {
  days: 14,
  foodDays: 10,
  /** Soldiers from a village, and for each level of its barracks. */
  soldiers: 10,
  perBarracks: 10,
  /** Residents who always stay, and the share of the others who can be taken. */
  staying: 150,
  share: 0.08,
  cost: 20,
};
/** What a soldier learnt in the garrison counts for in the standing army. */
const GARRISON_TRAINING_SHARE = 1 / 5;

/**
 * The position in this list is the office number kept in the ranks, so reordering it would change
 * what retainers hold. Whoever has no entry there counts as 0, a sworn retainer.
 */
export const OFFICES = ['sworn retainer', 'squad leader', 'captain', 'senior councillor'] as const;
export const HIGHEST_OFFICE = OFFICES.length - 1;
const OFFICE_COST = 300;

/**
 * These two limits hold for every mission, not for envoys alone. Age 18 is old enough, while
 * health must be above 20.
 */
const YOUNGEST_ENVOY = 18;
const WEAKEST_ENVOY = 20;
const TREATY_STANDING = 30;
const TREATY_DAYS = 30;
/**
 * Older reports fall off the end of the list.
 */
const KEPT_REPORTS = 24;

/** Days until a village can be drafted again. */
export function draftDaysLeft(state: Pick<GameState, 'domainLife' | 'day'>, villageId: string): number {
  const last = state.domainLife?.towns[villageId]?.draftDay;
  // Drafted on day 100 and asked on day 110, a village has 14 - 10 = 4 days left. One never
  // drafted has none to wait.
  return last === undefined ? 0 : Math.max(0, DRAFT.days - (state.day - last));
}

/** How many would come if the village were drafted now, and what arming them costs in mon. */
export function draftOf(state: GameState, villageId: string): { soldiers: number; cost: number } {
  const town = state.economy ? ensureTownEconomy(state, villageId) : null;
  const room = Math.max(0, MAX_LEVIES - state.levies);
  // The level of the barracks is kept in two records, the domain's and the town's own; the higher
  // one counts, and they are not added up.
  const barracks = Math.max(ensureTownImprovements(state, villageId).barracks, town?.works.barracks ?? 0);
  // Of 400 residents 150 stay, and 8% of the other 250 makes 20. Without an economy there are no
  // residents to count, so this sets no limit of its own.
  const willing = town ? Math.floor(Math.max(0, town.population - DRAFT.staying) * DRAFT.share) : room;
  // The tightest of three limits wins. With room for 240, barracks of level 2 and 20 willing, the
  // least of 240, 30 and 20 is 20 soldiers, for 400 mon.
  const soldiers = Math.min(room, DRAFT.soldiers + DRAFT.perBarracks * barracks, willing);
  return { soldiers, cost: soldiers * DRAFT.cost };
}

/** Null when the village can be drafted now. */
export function draftRefusal(state: GameState, villageId: string): string | null {
  // The first reason that applies is the one told, so the order of these checks decides what the
  // player reads.
  if (!isOwnVillage(state, villageId)) return 'Only your own villages may be mustered.';
  const days = draftDaysLeft(state, villageId);
  if (days > 0) return `This village needs ${moreDays(days)} before another draft.`;
  const town = state.economy ? ensureTownEconomy(state, villageId) : null;
  if (town && townFoodDays(town) < DRAFT.foodDays) return 'The village needs ten days of food before another draft.';
  // Has to come before the count of soldiers: a full army also makes that count 0, and the player
  // would hear that the village is empty.
  if (state.levies >= MAX_LEVIES) return 'Your standing army is at its 300-soldier limit.';
  const { soldiers, cost } = draftOf(state, villageId);
  if (soldiers <= 0) return 'The village has nobody left to send.';
  return state.coin < cost ? `The draft needs ${cost} mon for equipment and provisions.` : null;
}

/** What to tell the player, also when it is refused. */
export function draftLevies(state: GameState, villageId: string): string {
  const refusal = draftRefusal(state, villageId);
  if (refusal) return refusal;
  // Taken before anything changes, since the population and the levies that are altered below both
  // feed this number.
  const { soldiers, cost } = draftOf(state, villageId);
  state.coin -= cost;
  if (state.economy) {
    const town = ensureTownEconomy(state, villageId);
    town.population -= soldiers;
    const domain = ensureDomainLife(state);
    // The average by heads, still with the old number of levies. With 100 soldiers at training 10
    // and 20 recruits from a garrison at 20, who count as 4, it is (1000 + 80) / 120 = 9.
    const learnt = domain.training * state.levies + town.training * GARRISON_TRAINING_SHARE * soldiers;
    // The refusal above has ruled out a draft of 0, so the divisor is above zero even for the
    // first soldiers of an army.
    domain.training = Math.min(FULL_ARMY_TRAINING, learnt / (state.levies + soldiers));
  }
  // Raised after the training is blended; earlier, the recruits would be counted twice.
  state.levies += soldiers;
  ensureTownImprovements(state, villageId).draftDay = state.day;
  const joined = `${counted(soldiers, 'soldier')} ${soldiers === 1 ? 'joins' : 'join'} your army.`;
  return `${joined} ${cost} mon spent; this village can draft again in ${DRAFT.days} days.`;
}

/**
 * An unknown id and a dead retainer both give undefined, so callers treat them alike.
 */
function livingRetainer(state: GameState, id: string): Person | undefined {
  return livingRetainers(state).find((retainer) => retainer.id === id);
}

/** Mon for raising a retainer from this office to the next. */
export const appointmentCost = (office: number): number => (office + 1) * OFFICE_COST;

export function appointRetainer(state: GameState, retainerId: string): string {
  const retainer = livingRetainer(state, retainerId);
  if (state.ownedFaction === null || !retainer) return 'No eligible retainer stands before your court.';
  // Since nobody is promoted while away, the office that counts on return is the one held at
  // departure.
  if (isRetainerAway(state, retainerId)) return 'Wait for this retainer to return.';
  const { ranks } = ensureDomainLife(state);
  const held = ranks[retainerId] ?? 0;
  if (held >= HIGHEST_OFFICE) return 'This retainer already holds the highest office.';
  // The three steps up from sworn retainer cost 300, 600 and 900 mon.
  const cost = appointmentCost(held);
  if (state.coin < cost) return `An appointment needs ${cost} mon in stipend and equipment.`;
  state.coin -= cost;
  ranks[retainerId] = held + 1;
  return `${retainer.name} is appointed ${OFFICES[held + 1]}. Their missions now carry greater authority.`;
}

/** Children, the sick and the wounded are sent nowhere. */
export const canTravel = ({ ageYears, health }: Person): boolean =>
  ageYears >= YOUNGEST_ENVOY && health > WEAKEST_ENVOY;

export const freeRetainers = (state: GameState): Person[] =>
  livingRetainers(state).filter((retainer) => canTravel(retainer) && !isRetainerAway(state, retainer.id));

/**
 * Returns what to tell the player, also when it is refused. Coin, serial and missions change after
 * the last check, so a refusal costs nothing.
 */
export function assignRetainerMission(state: GameState, retainerId: string, kind: MissionKind, target: string): string {
  const retainer = livingRetainer(state, retainerId);
  const { ownedFaction } = state;
  if (ownedFaction === null || !retainer || !canTravel(retainer)) return 'A living, healthy adult retainer is needed.';
  if (isRetainerAway(state, retainerId)) return 'This retainer is already away on assignment.';
  const battle = state.conquest?.battle;
  // Units of a battle carry the ids of the retainers, so one who stands in an unsettled battle
  // cannot leave it.
  if (battle && !battle.settled && battle.units.some(({ id }) => id === retainerId)) return 'Finish the battle first.';
  // The target means a house for an envoy and a village for the other kinds, so each is checked in
  // its own way.
  if (kind === 'envoy') {
    if (!isIndependentHouse(state, target)) return 'Choose an independent house with land.';
  } else if (!isOwnVillage(state, target)) {
    return 'Choose one of your villages.';
  }
  const { cost, days, label } = RETAINER_MISSIONS[kind];
  if (state.coin < cost) return `This mission needs ${cost} mon.`;
  const domain = ensureDomainLife(state);
  if (kind === 'drill' && state.levies <= 0) return 'Draft soldiers before assigning a drillmaster.';
  if (kind === 'drill' && domain.training >= FULL_ARMY_TRAINING) {
    return 'The standing army has completed its training.';
  }
  state.coin -= cost;
  // The serial goes on rising when missions end, so an id is not given twice, as one made from the
  // length of the list could be.
  domain.serial += 1;
  domain.missions.push({
    id: `mission-${domain.serial}`,
    retainerId,
    kind,
    target,
    due: state.day + days,
    owner: ownedFaction,
  });
  return (
    `${retainer.name} departs to ${label.toLowerCase()}; expected back in ${days} days. ` +
    'They will be unavailable for battles until their return.'
  );
}

function isIndependentHouse(state: GameState, factionId: string): boolean {
  const house = state.factions.find(({ id }) => id === factionId);
  return house !== undefined && factionId !== state.ownedFaction && house.settlementIds.length > 0;
}

/** Daily, also when the domain is lost: what belonged to it then ends. */
export function tickDomain(state: GameState): string[] {
  // Without this record no project or mission was ever begun, so there is nothing to end.
  const domain = state.domainLife;
  if (!domain) return [];
  const notes: string[] = [];
  finishProjects(state, domain, notes);
  // The filter does work as well: endMission pays out and writes its note, then says whether to
  // drop the mission. It must run once for each mission, or rewards would be given twice.
  domain.missions = domain.missions.filter((mission) => !endMission(state, domain, mission, notes));
  // Today's notes go in front, so the cut drops the oldest.
  domain.reports = [...notes, ...domain.reports].slice(0, KEPT_REPORTS);
  return notes;
}

function finishProjects(state: GameState, { towns }: DomainLife, notes: string[]): void {
  for (const [villageId, town] of Object.entries(towns)) {
    const { project } = town;
    if (!project) continue;
    // Ownership is asked before the due date, so work that would be finished today is still lost
    // if the village fell. Its cost is not returned.
    if (project.owner !== state.ownedFaction || !isOwnVillage(state, villageId)) {
      notes.push('An unfinished project was lost with its village.');
    } else if (project.due <= state.day) {
      town[project.kind] = Math.min(HIGHEST_WORK_LEVEL, town[project.kind] + 1);
      const { label } = DOMAIN_PROJECTS[project.kind];
      notes.push(`${nodeNameOrId(state, villageId)}: ${label} completed, level ${town[project.kind]}.`);
    } else {
      continue;
    }
    // Reached by lost and by completed work alike, which frees the village for a new project; work
    // still underway has left through the continue.
    delete town.project;
  }
}

/** True when the retainer is free again. */
function endMission(state: GameState, domain: DomainLife, mission: RetainerMission, notes: string[]): boolean {
  const retainer = livingRetainer(state, mission.retainerId);
  // Asks for a domain that holds a town, so losing the last one calls off every mission, even if
  // the faction itself remains.
  if (!retainer || mission.owner !== ruledDomain(state)?.id) {
    notes.push('An assignment ended after a change in the household or domain.');
    return true;
  }
  // A mission due today ends today.
  if (mission.due > state.day) return false;
  const office = domain.ranks[retainer.id] ?? 0;
  const story = missionStory(state, domain, mission, retainer, office);
  // No space stands before the story, because its text begins with its own space or semicolon.
  notes.push(`${retainer.name} returns${story.text}`);
  // From 40 for a sworn retainer to 70 for a senior councillor; a mission whose target was lost
  // teaches nothing.
  if (story.isDone) addLevelXp(retainer, 40 + 10 * office);
  return true;
}

function missionStory(
  state: GameState,
  domain: DomainLife,
  { kind, target }: RetainerMission,
  retainer: Person,
  office: number,
): { text: string; isDone: boolean } {
  // Must come before the check for own villages, which would turn down the id of a house.
  if (kind === 'envoy') return envoyStory(state, domain, target, office);
  if (!isOwnVillage(state, target)) {
    return { text: '; the destination no longer belongs to your domain.', isDone: false };
  }
  if (kind === 'drill') {
    // Adds 2 points for a sworn retainer and up to 5 for the highest office, held at the cap of
    // 20.
    domain.training = Math.min(FULL_ARMY_TRAINING, domain.training + 2 + office);
    return { text: ` from the drill yard. Army training: ${round(domain.training)}/20.`, isDone: true };
  }
  const { kenjutsu, politics } = retainer.baseStats;
  // A captain (office 2) on patrol with kenjutsu 50 is worth 180 + 100 = 280, and his office makes
  // that 280 * 1.3 = 364 mon.
  const worth = kind === 'patrol' ? 180 + 2 * kenjutsu : 400 + 3 * politics;
  const mon = round(worth * (1 + 0.15 * office));
  state.coin += mon;
  return { text: ` from ${RETAINER_MISSIONS[kind].label.toLowerCase()} with ${mon} mon.`, isDone: true };
}

function envoyStory(
  state: GameState,
  domain: DomainLife,
  house: string,
  office: number,
): { text: string; isDone: boolean } {
  if (!isIndependentHouse(state, house)) return { text: "; the embassy's host no longer rules.", isDone: false };
  // Standing rises before it is read, so the visit itself can tip the balance: a squad leader
  // brings 14, which turns 16 into the 30 needed, if counted in full.
  adjustStanding(state, house, 10 + 4 * office);
  const agrees = standingWith(state, house) >= TREATY_STANDING;
  // A new truce replaces the old one and runs 30 days from today; days left over are not added.
  // The owner is kept because a truce is honored for the domain that signed it.
  if (agrees) domain.treaties[house] = { until: state.day + TREATY_DAYS, owner: state.ownedFaction! };
  const outcome = agrees ? 'a 30-day truce is signed' : 'further diplomacy is needed for a treaty';
  // Done even without a signature, so the envoy still earns experience.
  return { text: ` from ${factionName(state, house)}. Standing improved; ${outcome}.`, isDone: true };
}
