/** How the game goes on when the head has died: by a grown child of the house, or by a stranger in the same world. */
import { keepNewsOfRealm } from '../game/journal';
import { MAX_ENERGY } from '../holdings/energy';
import { nameHalls } from '../lords/ruler-words';
import { INTRODUCED_SPOUSE_TITLE, roleWays, STRANGER_BOND } from '../people/npc-factory';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import { familyNameOf } from '../people/npc-stats';
import { ownedDomain } from '../province/domain-record';
import { markHoldings, rulerTitle } from '../province/faction-succession';
import type { Betrothal, Person } from '../records/people';
import { emptyCareer, emptyHouse } from '../saves/empty-records';
import type { GameState } from '../state';
import { clearCommissions } from '../undertakings/commission-ledger';
import { isSwornIn } from './betrothals';
import { UNACKNOWLEDGED_CAUSE } from './birth-notices';
import { createHouse } from './house';
import { adultChildrenByAge, livingChildren, livingSpouse } from './household';
import { residentIdOf } from './kinship';
import { closeLineageRecord, lineageChildrenOf, RETIRED_CAUSE, recordLineageMember } from './lineage';

const FOUNDING_COIN = 400;

/** Nothing, and nothing changes, when no living child of 16 or more has that id. */
export function succeedByHeir(state: GameState, heirId: string): string[] | null {
  const heir = adultChildrenByAge(state).find((child) => child.id === heirId);
  if (!heir) return null;
  const late = state.person;
  const marriage = marriageOf(state, heir);
  const children = livingDescendants(state, heir);
  const childIds = new Set(children.map((child) => child.id));
  const betrothals = state.betrothals.filter((betrothal) => childIds.has(betrothal.childId));
  const hadIntroduction = state.nakodo.pending !== null;

  retireTheRest(state, new Set([heir, marriage?.inLaw, ...children, ...betrothals.map(({ inLaw }) => inLaw)]));
  forgetMarriagesOf(state, [late.id, ...state.betrothals.map((match) => match.childId)], [heir.id, ...childIds]);

  state.person = heir;
  recordLineageMember(state, heir, 'head');
  state.spouse = marriage?.inLaw ?? null;
  if (state.spouse) recordLineageMember(state, state.spouse, 'spouse', { spouseOfId: heir.id });
  state.children = children;
  state.betrothals = betrothals;
  state.pendingBirths = (state.pendingBirths ?? []).filter((notice) => childIds.has(notice.childId));
  // A beaten lord who had sworn himself to the house he married into is at its head now.
  state.retainers = state.retainers.filter(({ id }) => residentIdOf(id) !== marriage?.npcId);
  const retainerIds = state.retainers.map((retainer) => retainer.id);
  const stayingIds = new Set([heir.id, ...childIds, ...retainerIds]);
  state.assignments = state.assignments.filter((assignment) => stayingIds.has(assignment.memberId));
  beginCareer(state);
  // Weariness and the strength of a good meal were in the late head's bones.
  Object.assign(state, { energy: MAX_ENERGY, buffs: [] } satisfies Partial<GameState>);
  state.pregnancy = marriage?.pregnantSince == null ? null : { conceivedDay: marriage.pregnantSince };
  state.nakodo = { ...state.nakodo, pending: null };
  takeOverDomain(state, heir);
  endCourtships(state);
  const spouseNpc = marriage && findNpcAnywhere(state, marriage.npcId);
  if (spouseNpc) spouseNpc.spouse = true;

  const born = heir.gender === 'male' ? 'son' : 'daughter';
  const notes = [
    `${late.name} is dead. ${heir.name}, ${born} of the house, now heads the house of ${familyNameOf(heir)}.`,
  ];
  if (hadIntroduction) notes.push('The go-between closes her book — that introduction was made to the late head.');
  return notes;
}

/** A match counts while both live; the house may not yet have heard of a death today. */
function marriageOf(state: GameState, heir: Person): Betrothal | undefined {
  return state.betrothals.find(
    ({ childId, status, inLaw, npcId }) =>
      childId === heir.id &&
      status === 'wed' &&
      inLaw &&
      (findNpcAnywhere(state, npcId)?.alive || isSwornIn(state, npcId)),
  );
}

/** The heir's own children stay in the house, and theirs. */
function livingDescendants(state: GameState, heir: Person): Person[] {
  const ids = new Set([heir.id]);
  for (const id of ids) for (const child of lineageChildrenOf(state, id)) ids.add(child.id);
  return livingChildren(state).filter((child) => child !== heir && ids.has(child.id));
}

/** Whoever does not belong to the new head's family leaves the story. */
function retireTheRest(state: GameState, staying: ReadonlySet<Person | null | undefined>): void {
  const inLaws = state.betrothals.map((betrothal) => betrothal.inLaw);
  for (const person of [livingSpouse(state), ...livingChildren(state), ...inLaws]) {
    if (person && !staying.has(person)) closeLineageRecord(state, person, { status: 'retired', cause: RETIRED_CAUSE });
  }
  if (state.pendingBastard) {
    closeLineageRecord(state, state.pendingBastard.child, { status: 'retired', cause: UNACKNOWLEDGED_CAUSE });
  }
}

/** Residents wed to somebody who has left are free to marry again. */
function forgetMarriagesOf(state: GameState, ids: readonly string[], staying: readonly string[] = []): void {
  const gone = new Set(ids.filter((id) => !staying.includes(id)));
  for (const npc of allNpcLists(state).flat()) {
    if (npc.spouseId !== null && gone.has(npc.spouseId)) npc.spouseId = null;
  }
}

function endCourtships(state: GameState): void {
  for (const npc of allNpcLists(state).flat()) {
    Object.assign(npc, { spouse: false, courting: false, courtStage: 0 });
    if (npc.title === INTRODUCED_SPOUSE_TITLE) npc.title = roleWays(npc.role).title;
  }
}

/** Offices, arts, crimes and victories were the late head's own. */
function beginCareer(state: GameState): void {
  clearCommissions(state);
  Object.assign(state.duelRecord, { wins: 0, losses: 0, kills: 0 });
  state.tournaments.titles = 0;
  Object.assign(state.person, { level: 1, levelXp: 0 });
  Object.assign(state, emptyCareer());
}

function takeOverDomain(state: GameState, heir: Person): void {
  const domain = ownedDomain(state);
  if (!domain) return;
  domain.lordNpcId = heir.id;
  domain.lordNpcName = heir.name;
  domain.lordName = `${rulerTitle(domain, heir.gender)} ${heir.name}`;
  markHoldings(state, domain);
  nameHalls(state);
}

/**
 * A stranger takes the dead line's place in the same world. What the old house owned and what bound its head go with
 * it: every founder bears the same id, so anything left would be taken for the new one's.
 */
export function startNewHead(state: GameState, person: Person): string[] {
  const lateId = state.person.id;
  forgetMarriagesOf(state, [lateId, ...state.betrothals.map((betrothal) => betrothal.childId)]);
  state.person = person;
  beginCareer(state);
  Object.assign(state, {
    coin: FOUNDING_COIN,
    energy: MAX_ENERGY,
    ...emptyHouse(),
    house: createHouse(familyNameOf(person), state.day),
    pendingBirths: [],
    storyQuests: [],
    fieldAssignments: [],
    inside: null,
    scene: 'village',
  } satisfies Partial<GameState>);
  for (const record of [
    'life',
    'wandererQuest',
    'marriageTerms',
    'imperialConspiracy',
    'serviceRewards',
    'employerReputation',
  ] as const) {
    delete state[record];
  }
  keepNewsOfRealm(state);
  state.rareBlood.discovered = [];
  if (state.exploration) delete state.exploration.active;
  if (state.economy) state.economy.rulerDeaths = state.economy.rulerDeaths.filter((id) => id !== lateId);
  recordLineageMember(state, person, 'head');
  endCourtships(state);
  for (const npc of allNpcLists(state).flat()) {
    Object.assign(npc, { bond: STRANGER_BOND, lastGiftDay: -1, lastTalkDay: -1 });
    delete npc.grudge;
  }
  const village = state.villages[state.currentVillageId];
  if (village) state.pos = { ...village.spawn };
  return [`A new talvo, ${person.name}, walks into ${village?.name ?? 'the province'}. The world goes on.`];
}
