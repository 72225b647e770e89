/** Who rules a house or the court after its lord: the heir, the widow, the eldest retainer, or a distant kinsman. */
import { SUCCESSOR_GIVEN_NAMES } from '../../data/people/names';
import type { Rng } from '../base/rng';
import { nameHalls } from '../lords/ruler-words';
import { renewOathToNewLord } from '../lords/service';
import { houseRulers } from '../people/homes';
import { newNpc } from '../people/npc-factory';
import { findNpcAnywhere } from '../people/npc-lookup';
import { familyNameOf, type Honorific } from '../people/npc-stats';
import { makeSchedule } from '../people/schedules';
import type { Gender, Npc } from '../records/people';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';

/**
 * The comparison is inclusive, so a child or retainer of exactly sixteen may rule. A surviving
 * consort is not measured against it.
 */
const YOUNGEST_RULER = 16;
/** Leads a house without land whose lord was sent away. */
export const NOBODY = '';

/**
 * Matches the ruler in office at the moment of the call, so after a succession the dead lord's id
 * finds nothing. Somebody who rules no faction gives undefined.
 */
export function factionLedBy(state: GameState, npcId: string): Faction | undefined {
  return state.factions.find((faction) => faction.lordNpcId === npcId);
}

/** Sons before daughters, the elder first. */
function npcHeir(state: GameState, lord: Npc): Npc | null {
  // An id that finds nobody turns into an empty array and drops out in the flattening. A lord
  // whose one child is fifteen has no heir here, and the search goes on to the consort.
  const heirs = lord.childIds
    .flatMap((id) => findNpcAnywhere(state, id) ?? [])
    .filter((child) => child.alive && child.age >= YOUNGEST_RULER);
  const sonsFirst = (npc: Npc): number => (npc.gender === 'male' ? 0 : 1);
  // Age decides only within the same gender: a daughter of 30 and sons of 18 and 22 come out as
  // 22, 18, 30, and the son of 22 rules. The sort works on the filtered copy, so the lord's own
  // childIds keep their order.
  return heirs.sort((a, b) => sonsFirst(a) - sonsFirst(b) || b.age - a.age)[0] ?? null;
}

/** Of the living residents of the seat: warriors first, then the oldest, then the ablest. */
function eldestRetainer(state: GameState, faction: Faction): Npc | null {
  const isWarrior = (npc: Npc): number => (npc.role === 'samurai' || npc.role === 'officer' ? 1 : 0);
  const ability = ({ stats }: Npc): number => stats.kenjutsu + stats.politics;
  // A seat without a village record has no residents to choose from, which ends in null and so in
  // the distant kinsman.
  const residents = state.villages[faction.seatId]?.npcs ?? [];
  return (
    residents
      .filter((npc) => npc.alive && !npc.spouse && npc.age >= YOUNGEST_RULER && npc.id !== faction.lordNpcId)
      .sort((a, b) => isWarrior(b) - isWarrior(a) || b.age - a.age || ability(b) - ability(a))[0] ?? null
  );
}

/** Some lords are known by a title and one name only. */
function rulersFamilyName(name: string): string {
  // The title must go first, or it would be taken for a part of the name when the family name is
  // read.
  return familyNameOf({ name: name.replace(/^(Lord|Lady|Emperor|Empress) /, '') });
}

export function rulerTitle({ kind }: Pick<Faction, 'kind'>, gender: Gender): Honorific {
  if (kind === 'court') return gender === 'female' ? 'Empress' : 'Emperor';
  return gender === 'female' ? 'Lady' : 'Lord';
}

/**
 * Changes the faction's record only; the person's role and days are the work of makeFactionLord. A
 * house is renamed after its new ruler's family, while the court keeps its name.
 */
function installFactionLord(faction: Faction, npcId: string, name: string, gender: Gender): void {
  const title = rulerTitle(faction, gender);
  faction.lordNpcId = npcId;
  faction.lordNpcName = name;
  if (faction.kind === 'court') {
    // The court goes by the last word of the name: a woman called "Sato Uta" would reign as
    // "Empress Uta".
    faction.lordName = `${title} ${name.split(' ').at(-1)}`;
  } else {
    const family = rulersFamilyName(name);
    faction.lordName = `${title} ${family}`;
    faction.name = `House ${family}`;
  }
}

/** Gives a resident the office, title and days of a ruler. */
export function makeFactionLord(faction: Faction, npc: Npc): void {
  const isWoman = npc.gender === 'female';
  if (faction.kind === 'court') {
    npc.role = 'emperor';
    npc.title = `The ${isWoman ? 'Empress' : 'Son of Heaven'}, throned in the capital`;
  } else {
    npc.role = 'lord';
    npc.title = `${isWoman ? 'Lady' : 'Daimyō'} of the province, whose word is law here`;
  }
  npc.schedule = makeSchedule('manor', 'manor', 'manor', 'manor');
}

/** A faction is never left without a ruler. */
export function succeedFactionLord(state: GameState, faction: Faction, rng: Rng): string[] {
  // Both names are read before the installation overwrites them; otherwise the note would report
  // the new ruler as the dead one.
  const { lordNpcName: deadName, name: factionName } = faction;
  // The search starts from lordNpcId, which must still be that of the dead ruler, so it comes
  // before any installation.
  const [successor, phrase] = findSuccessor(state, faction);
  if (successor) {
    makeFactionLord(faction, successor);
    installFactionLord(faction, successor.id, successor.name, successor.gender);
  } else {
    callDistantKinsman(state, faction, rng);
  }
  markHoldings(state, faction);
  nameHalls(state);
  const seat = state.villages[faction.seatId];
  if (seat) {
    // The filter sees the new lordNpcId. The list is empty when the new ruler does not live at the
    // seat, as with an heir from another village.
    houseRulers(
      seat,
      seat.npcs.filter(({ id }) => id === faction.lordNpcId),
    );
  }
  const notes = [`${deadName} is dead. ${factionName} passes to ${faction.lordNpcName}, ${phrase}.`];
  const renewed = renewOathToNewLord(state, faction);
  if (renewed) notes.push(renewed);
  return notes;
}

/**
 * Finds the spouse through the ruler's own record, so an unknown or unmarried ruler gives
 * undefined. Whether the consort still lives is for the caller to check.
 */
function consortOf(state: GameState, { lordNpcId }: Faction): Npc | undefined {
  const spouseId = findNpcAnywhere(state, lordNpcId)?.spouseId;
  return spouseId ? findNpcAnywhere(state, spouseId) : undefined;
}

/**
 * The phrase ends the sentence of the succession note. A null successor tells the caller to summon
 * the kinsman instead.
 */
function findSuccessor(state: GameState, faction: Faction): [Npc | null, string] {
  const ruler = findNpcAnywhere(state, faction.lordNpcId);
  const heir = ruler ? npcHeir(state, ruler) : null;
  if (heir) return [heir, 'the heir'];
  const consort = consortOf(state, faction);
  if (consort?.alive) return [consort, 'the surviving consort'];
  const retainer = eldestRetainer(state, faction);
  return retainer ? [retainer, 'the eldest retainer'] : [null, 'a kinsman from a distant branch'];
}

/** Somebody nobody here has met; he is only a name while his seat has not been visited. */
export function callDistantKinsman(state: GameState, faction: Faction, rng: Rng): void {
  // The faction still carries the predecessor's name here, which is how the family name lives on
  // in the kinsman.
  const familyName = rulersFamilyName(faction.lordNpcName);
  const name = `${familyName} ${rng.pick(SUCCESSOR_GIVEN_NAMES)}`;
  const id = `${faction.id}-succ-${state.day}`;
  const residents = state.villages[faction.seatId]?.npcs;
  // Without a village record no person is created, but the faction still receives the id and name
  // below.
  if (residents) {
    const kinsman = newNpc({
      id,
      name,
      gender: 'male',
      role: faction.kind === 'court' ? 'emperor' : 'lord',
      stats: { kenjutsu: rng.int(35, 60), charisma: rng.int(50, 78), politics: rng.int(72, 94) },
      likes: ['service', 'strength', 'decorum'],
      dislikes: ['insolence', 'weakness'],
      age: rng.int(25, 45),
      houseId: familyName.toLowerCase(),
    });
    makeFactionLord(faction, kinsman);
    residents.push(kinsman);
  }
  installFactionLord(faction, id, name, 'male');
}

/** Writes the faction as lord on the map and in the records of everything it holds. */
export function markHoldings(state: GameState, faction: Faction): void {
  for (const villageId of faction.settlementIds) {
    const node = nodeOf(state, villageId);
    const village = state.villages[villageId];
    if (node) node.lordId = faction.id;
    if (village) village.lordId = faction.id;
  }
}
