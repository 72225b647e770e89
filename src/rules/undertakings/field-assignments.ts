/** Field assignments: a patron pays for work at a wild place, somebody in the settlement knows the way, and there is a day by which the report must be made. */
import {
  type AssignmentTemplate,
  BUSINESS_ASSIGNMENTS,
  SERVICE_ASSIGNMENTS,
} from '../../data/undertakings/field-assignments';
import { type ActResult, type GateResult, refuse } from '../base/answers';
import { distanceBetween } from '../base/geometry';
import { hashWithSeed } from '../base/rng';
import { currentLordId } from '../crime/crime-record';
import { genderOfRuler, wordsOf, wordsUnder } from '../lords/ruler-words';
import { addServiceFavor, liegeFaction } from '../lords/service';
import { ADULT_AGE, adjustBond } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import type { Npc, NpcRole } from '../records/people';
import type { WildSite } from '../records/sites';
import type { FieldAssignment } from '../records/undertakings';
import type { StructureId } from '../records/world';
import type { GameState } from '../state';
import { isInVillage, nodeNameOrId, nodeOf } from '../world/places';
import { listWildSites } from './site-list';
import { doneAt } from './site-points';

/** Days until the report is due. */
const TIME = 35;
/** Days for which a patron keeps to the same task. */
const SAME_FOR = 14;
/**
 * Merchants are in both lists, so a draft must leave the patron out when it looks for a contact.
 */
const CONTACT_ROLES: readonly NpcRole[] = ['officer', 'merchant', 'peasant'];
/**
 * Also the roles from which a successor is taken when the patron of a business task is lost.
 */
const BUSINESS_ROLES: readonly NpcRole[] = ['merchant', 'blacksmith', 'physician'];
/** More work than this for one patron pays no better. */
const BEST_PAID = 8;
/**
 * Added to the bond with whoever hears the finished report, which may be a successor of the first
 * patron.
 */
const BOND = 6;
/**
 * Added to employerReputation for each finished business task; service tasks give favor instead.
 */
const TRUST = 2;
/**
 * Taken from the service favor when a task runs late while the head still serves the same lord.
 */
const LAPSE_FAVOR = 4;

type AssignmentTrack = FieldAssignment['track'];

/** A lord and his officers send those who serve him; whoever trades sends anybody. */
function assignmentTrack(state: GameState, { role }: Pick<Npc, 'role'>): AssignmentTrack | null {
  const { factionId } = state.service;
  // A head who serves nobody has a null factionId, which must not pass for a match with the
  // settlement's lord. Without a match, a lord or officer falls through to the business roles and
  // gets no track.
  if (factionId !== null && factionId === currentLordId(state) && (role === 'lord' || role === 'officer'))
    return 'service';
  return BUSINESS_ROLES.includes(role) ? 'business' : null;
}

/**
 * The stored list also holds the tasks of earlier heads. Finished and failed ones stay in it, and
 * drafting uses them for the pay and the id.
 */
const ownAssignments = ({ fieldAssignments = [], person }: GameState): FieldAssignment[] =>
  fieldAssignments.filter(({ ownerId }) => ownerId === person.id);

export const activeAssignments = (state: GameState): FieldAssignment[] =>
  ownAssignments(state).filter(({ status }) => status === 'active');

/**
 * The person is compared as an object, so a copy with the same id does not count as present.
 */
const isPresent = (state: GameState, npc: Npc): boolean =>
  state.scene === 'village' && npc.alive && state.npcs.includes(npc);

/** What a patron would ask for now; nothing is kept of it. */
export function draftFieldAssignment(
  state: GameState,
  npc: Npc,
  shop: StructureId | 'default' = 'default',
): FieldAssignment | null {
  const track = assignmentTrack(state, npc);
  if (!track || !isPresent(state, npc) || npc.age < ADULT_AGE) return null;
  const mine = ownAssignments(state);
  const active = mine.filter(({ status }) => status === 'active');
  // One open task for each patron, and one service task in all. Business tasks from different
  // patrons may run side by side.
  if (active.some((task) => task.giverId === npc.id || (track === 'service' && task.track === track))) return null;

  // Failed tasks do not count. A task that was handed over counts for the successor, because its
  // giverId was rewritten.
  const before = mine.filter(({ status, giverId }) => status === 'done' && giverId === npc.id).length;
  const { rank } = state.service;
  const tasks: readonly AssignmentTemplate[] =
    track === 'service'
      ? SERVICE_ASSIGNMENTS.filter((task) => (task.rank ?? 0) <= rank)
      : (BUSINESS_ASSIGNMENTS[shop] ?? BUSINESS_ASSIGNMENTS.default);
  // The choice comes from a hash and not from a running generator, so asking again gives the same
  // draft. Days 0 to 13 share the period 0 and day 14 begins period 1; finishing a task changes
  // the hash at once.
  const hash = hashWithSeed(`${state.seed}/${npc.id}/${before}/${Math.floor(state.day / SAME_FOR)}`, state.seed);
  const first = hash % tasks.length;
  const contacts = state.npcs.filter(
    (other) =>
      other !== npc && other.alive && !other.grudge && other.age >= ADULT_AGE && CONTACT_ROLES.includes(other.role),
  );
  // With no contacts the index is NaN and the result undefined, which the next check turns into no
  // offer.
  const contact = contacts[hash % contacts.length];
  if (!contact) return null;

  // Starts at the hashed template and wraps round, so that each is tried once until one has a
  // site. With three templates and a first of 2, the order is 2, 0, 1.
  for (const task of [...tasks.slice(first), ...tasks.slice(0, first)]) {
    const site = nearestSite(state, task, active);
    if (!site) continue;
    const { title, objectives } = task;
    const brief = track === 'service' ? wordsUnder(genderOfRuler(liegeFaction(state)), task.brief) : task.brief;
    // Names and pay are fixed here, so a later change of rank does not alter what was agreed. The
    // length of the list in the id keeps two tasks of one day apart. At rank 2 a service task pays
    // 300 + 180 × 2 = 660; after ten finished business tasks the pay stops at 260 + 70 × 8 = 820.
    return {
      id: `assignment-${state.person.id}-${npc.id}-${state.day}-${mine.length}`,
      ownerId: state.person.id,
      track,
      title,
      brief,
      giverId: npc.id,
      giverName: npc.name,
      origin: state.currentVillageId,
      factionId: currentLordId(state) ?? '',
      contactId: contact.id,
      contactName: contact.name,
      siteId: site.id,
      siteName: site.name,
      siteVillage: site.villageId,
      objectives: [...objectives],
      stage: 'briefing',
      status: 'active',
      due: state.day + TIME,
      reward: track === 'service' ? 300 + 180 * rank : 260 + 70 * Math.min(BEST_PAID, before),
      favor: track === 'service' ? 8 + 2 * rank : 0,
      xp: 100 + 25 * objectives.length,
    };
  }
  return null;
}

/** Where nothing of the task is done yet, and no other one leads. */
function nearestSite(
  state: GameState,
  { kind, objectives }: AssignmentTemplate,
  active: readonly FieldAssignment[],
): WildSite | undefined {
  // Distances run from the settlement on the map, or from the head's own position when the
  // settlement has no node.
  const from = nodeOf(state, state.currentVillageId)?.pos ?? state.worldPos;
  let nearest: WildSite | undefined;
  for (const site of listWildSites(state)) {
    // Progress is read from the site's record, so two open tasks at one site would both be
    // credited with the same work.
    if (site.kind !== kind || active.some(({ siteId }) => siteId === site.id)) continue;
    const done = doneAt(state, site.id);
    // One objective already done rules the site out, since it would count toward the report
    // without any work.
    if (objectives.some((objective) => done.includes(objective))) continue;
    // The comparison is strict, so of two sites equally far away the earlier in the list is kept.
    if (!nearest || distanceBetween(site.pos, from) < distanceBetween(nearest.pos, from)) nearest = site;
  }
  return nearest;
}

export function offerFieldAssignment(
  state: GameState,
  npc: Npc,
  shop: StructureId | 'default' = 'default',
): FieldAssignment | null {
  // Drafts anew instead of taking a task from the caller, so the conditions hold at the moment of
  // acceptance. The object returned is the stored one, and later changes to it show in the state.
  const task = draftFieldAssignment(state, npc, shop);
  if (!task) return null;
  state.fieldAssignments ??= [];
  state.fieldAssignments.push(task);
  return task;
}

/** Whoever knows the way tells it; returns lines for the journal. */
export function receiveContactBriefings(state: GameState, npc: Npc): string[] {
  if (!isPresent(state, npc)) return [];
  const isHere = (id: string): boolean => state.npcs.some((other) => other.id === id && other.alive && !other.grudge);
  const heard = activeAssignments(state).filter(
    ({ stage, contactId, giverId, origin }) =>
      stage === 'briefing' &&
      origin === state.currentVillageId &&
      // When the one who knew the way is gone, the patron has to tell it.
      (contactId === npc.id || (giverId === npc.id && !isHere(contactId))),
  );
  // These are the stored tasks, so moving the stage on is lasting, and a second talk finds nothing
  // more to tell.
  return heard.map((task) => {
    task.stage = 'field';
    return `${npc.name} gives you the route to ${task.siteName}. ${task.brief}`;
  });
}

export function assignmentObjectivesDone(
  state: GameState,
  { siteId, objectives }: Pick<FieldAssignment, 'siteId' | 'objectives'>,
): number {
  // The order in which the objectives were done makes no difference here, and work done before the
  // briefing counts as well.
  const done = doneAt(state, siteId);
  return objectives.filter((objective) => done.includes(objective)).length;
}

/**
 * The first check that fails gives the reason shown, so the order decides what the player is told.
 * A task taken on day 10 is due on day 45: a report is heard that day and refused on day 46.
 */
export function assignmentReportCheck(state: GameState, task: FieldAssignment, npc: Npc): GateResult {
  const { status, ownerId, giverId, origin, track, factionId, due, stage, contactName, objectives } = task;
  if (status !== 'active' || ownerId !== state.person.id) return refuse('This assignment is not active.');
  if (!isPresent(state, npc) || npc.id !== giverId || !isInVillage(state, origin)) {
    return refuse('Report in person to the patron who assigned the work.');
  }
  if (track === 'service' && state.service.factionId !== factionId) {
    return refuse(
      wordsOf(
        genderOfRuler(state.factions.find(({ id }) => id === factionId)),
        'Your former lord no longer accepts reports from you.',
      ),
    );
  }
  if (state.day > due) return refuse('The assignment deadline has passed.');
  if (stage === 'briefing') return refuse(`Speak with ${contactName} before taking the field.`);
  if (assignmentObjectivesDone(state, task) < objectives.length) {
    return refuse('There is still work to do at the destination.');
  }
  return { ok: true };
}

export function completeFieldAssignment(state: GameState, task: FieldAssignment, npc: Npc): ActResult {
  // The check is made again here, so nothing is paid on the caller's word. Setting the status to
  // done makes a second call fail at that check, and the reward is paid once.
  const gate = assignmentReportCheck(state, task, npc);
  if (!gate.ok) return gate;
  const { title, reward, xp, favor, track } = task;
  task.status = 'done';
  state.coin += reward;
  addLevelXp(state.person, xp);
  adjustBond(npc, BOND);
  if (favor > 0) addServiceFavor(state, favor);
  const paid = `${title} completed: ${reward} mon, ${xp} experience`;
  if (track === 'service') return { ok: true, note: `${paid}, ${favor} favor.` };
  state.employerReputation ??= {};
  state.employerReputation[npc.id] = (state.employerReputation[npc.id] ?? 0) + TRUST;
  return { ok: true, note: `${paid}. Your employer’s trust grows.` };
}

/** Nobody has to look for people who have died or moved away. */
function keepContacts(state: GameState, task: FieldAssignment): string[] {
  // The order matters: handOver may change the patron and the origin, and askPatron then has to
  // work with the new ones.
  return [...handOver(state, task), ...askPatron(state, task)];
}

/**
 * Reads the village's own list, because the origin need not be the settlement where the head is.
 * An unknown village gives an empty list.
 */
const grownResidents = (state: GameState, villageId: string): Npc[] =>
  state.villages[villageId]?.npcs.filter(({ alive, age }) => alive && age >= ADULT_AGE) ?? [];

/** The patron tells the way when the one who knew it is gone, or has sworn vengeance. */
function askPatron(state: GameState, task: FieldAssignment): string[] {
  const { title, stage, origin, contactId, contactName, giverId, giverName } = task;
  // Once the patron is the contact there is nobody further to turn to, and the daily run stays
  // silent.
  if (stage !== 'briefing' || contactId === giverId) return [];
  if (grownResidents(state, origin).some(({ id, grudge }) => id === contactId && !grudge)) return [];
  task.contactId = giverId;
  task.contactName = giverName;
  return [`${title}: ${contactName} can no longer tell you the way. ${giverName} will.`];
}

/**
 * Somebody of the same standing hears the report when the patron has died, moved away or sworn vengeance. A lord who has
 * left nobody behind is told where he lives now.
 */
function handOver(state: GameState, task: FieldAssignment): string[] {
  const { title, origin, giverId, giverName, track, contactId } = task;
  const residents = grownResidents(state, origin);
  const patron = findNpcAnywhere(state, giverId);
  const isThere = residents.some(({ id }) => id === giverId);
  // A patron who is still there and bears no grudge keeps the task. The grudge is read from a
  // search of the whole world, as the patron may live elsewhere by now.
  if (isThere && !patron?.grudge) return [];
  const roles: readonly NpcRole[] = track === 'service' ? ['lord', 'officer'] : BUSINESS_ROLES;
  // The contact is passed over, so the one who tells the way does not become the one who hears the
  // report.
  const next = residents.find(({ id, role, grudge }) => roles.includes(role) && id !== contactId && !grudge);
  if (next) {
    task.giverId = next.id;
    task.giverName = next.name;
    const why = isThere ? 'will not hear you any more' : 'is no longer there to be told';
    return [`${title}: ${giverName} ${why}. ${next.name} will hear your report.`];
  }
  // Only a living patron who has left the origin is followed, on either track. Otherwise the task
  // stays as it is, and the next daily run looks for a successor again.
  const home = isThere || !patron?.alive ? null : villageOfNpc(state, giverId);
  if (!home) return [];
  task.origin = home.id;
  return [`${title}: ${giverName} will hear your report in ${nodeNameOrId(state, home.id)}.`];
}

/** Daily: what was not done in time is taken back. What a late head had taken on ends without a word. */
export function lapseFieldAssignments(state: GameState): string[] {
  const { person, day, service } = state;
  return (state.fieldAssignments ?? []).flatMap((task) => {
    // Finished and failed tasks are skipped, so a lapse is announced and charged once.
    if (task.status !== 'active') return [];
    const hasLeft = task.track === 'service' && service.factionId !== task.factionId;
    if (task.ownerId === person.id && day <= task.due && !hasLeft) return keepContacts(state, task);
    task.status = 'failed';
    if (task.ownerId !== person.id) return [];
    // Favor is lost only for lateness under the same lord; a head who has left the service has no
    // favor to lose with him.
    if (task.track === 'service' && !hasLeft) addServiceFavor(state, -LAPSE_FAVOR);
    return [`${task.title}: the assignment has lapsed.`];
  });
}
