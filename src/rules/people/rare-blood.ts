/** The carriers of the four rare blood lines: how they come to the province, are spoken of and are lost to it. */
import {
  type ArrivalVector,
  RARE_CARRIERS_IN_ALL,
  RARE_LINE_IDS,
  RARE_LINES,
  type RareLineId,
} from '../../data/people/rare-lines';
import { isFeatureOn } from '../base/flags';
import { TILE } from '../base/geometry';
import type { Rng } from '../base/rng';
import type { Blood, BloodLineId, Npc } from '../records/people';
import type { RareBloodState } from '../records/province';
import type { Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { assignHomes, houseIdsOfVillage, livingCount, villageNpcCapacity } from './homes';
import { callApart } from './namesakes';
import { createAdultNpc } from './npc-factory';
import { findNpcAnywhere } from './npc-lookup';

/** Past this age nobody is a match any more. */
const CARRIER_AGE_LIMIT = 55;

export function emptyRareBlood(): RareBloodState {
  return { carriers: {}, cooldownUntil: {}, rumors: {}, discovered: [] };
}

/** For reading only: a missing register is not stored. */
export function readRareBlood(state: GameState): RareBloodState {
  return state.rareBlood ?? emptyRareBlood();
}

/**
 * For writing: a missing register is created and stored, so that changes made to the result last.
 */
function ensureRareBlood(state: GameState): RareBloodState {
  state.rareBlood ??= emptyRareBlood();
  return state.rareBlood;
}

/**
 * Someone who cannot be found counts as not eligible, which is how carriers who left are caught.
 */
function isEligibleCarrier(npc: Npc | undefined): npc is Npc {
  return npc?.alive === true && !npc.spouseId && !npc.spouse && npc.age < CARRIER_AGE_LIMIT;
}

interface Carrier {
  npc: Npc;
  line: BloodLineId;
  purity: number;
}

/**
 * Skips carriers who no longer qualify without removing them; that is left to `pruneCarriers`.
 */
export function eligibleCarriers(state: GameState): Carrier[] {
  return Object.entries(readRareBlood(state).carriers).flatMap(([id, entry]) => {
    const npc = findNpcAnywhere(state, id);
    return isEligibleCarrier(npc) ? [{ npc, ...entry }] : [];
  });
}

/** The blood that a carrier brings into the house, in place of the ordinary one of the resident. */
export function carrierBlood(state: GameState, npcId: string): Blood | null {
  // The blood consists of the one rare line at its full purity, without genes. It is built anew
  // from the register on each call.
  const carrier = readRareBlood(state).carriers[npcId];
  return carrier ? { lines: { [carrier.line]: carrier.purity }, genes: null } : null;
}

export function carrierLine(state: GameState, npcId: string): BloodLineId | null {
  return readRareBlood(state).carriers[npcId]?.line ?? null;
}

export function isLineDiscovered(state: GameState, lineId: BloodLineId): boolean {
  return readRareBlood(state).discovered.includes(lineId);
}

export function markLineDiscovered(state: GameState, lineId: BloodLineId): void {
  // Checked first, so a line stands in the list once however often it is met.
  if (!isLineDiscovered(state, lineId)) ensureRareBlood(state).discovered.push(lineId);
}

/** Takes a resident out of the register and lets the line rest. Their blood stays what it was, and with it their face. */
export function releaseCarrier(state: GameState, npcId: string): BloodLineId | null {
  const register = readRareBlood(state);
  const line = register.carriers[npcId]?.line;
  if (!line) return null;
  const npc = findNpcAnywhere(state, npcId);
  // Has to happen before the entry is deleted, because `carrierBlood` reads the purity from it.
  if (npc) npc.blood = carrierBlood(state, npcId)!;
  delete register.carriers[npcId];
  // Stored as a day, not a length: a rest of 60 days begun on day 90 lets the line return on day
  // 150.
  register.cooldownUntil[line] = state.day + RARE_LINES[line as RareLineId].cooldownDays;
  // The talk about a line may be of another carrier, and then it stays.
  if (register.rumors[line] === npcId) delete register.rumors[line];
  return line;
}

/** Drops the carriers who died, married, left or grew old, and the talk about them. */
export function pruneCarriers(state: GameState): string[] {
  const register = readRareBlood(state);
  // The ids are gathered in full before the first release, which deletes from the same record.
  const released = Object.keys(register.carriers).filter((id) => !isEligibleCarrier(findNpcAnywhere(state, id)));
  for (const id of released) releaseCarrier(state, id);
  // Releasing already clears the talk about those carriers; this also drops talk of someone who is
  // not in the register at all.
  for (const line of RARE_LINE_IDS) {
    const rumored = register.rumors[line];
    if (rumored !== undefined && !register.carriers[rumored]) delete register.rumors[line];
  }
  return released;
}

/**
 * Each line has one rumour at a time, so a new one replaces the old. Returns false for anyone who
 * is no carrier or no match any more.
 */
export function spreadCarrierRumor(state: GameState, npcId: string): boolean {
  const line = carrierLine(state, npcId);
  if (!line || !isEligibleCarrier(findNpcAnywhere(state, npcId))) return false;
  ensureRareBlood(state).rumors[line] = npcId;
  return true;
}

export function villageHasRoom(village: Village): boolean {
  return livingCount(village.npcs) < villageNpcCapacity(houseIdsOfVillage(village).length);
}

/**
 * Tells whether a settlement lies where carriers of this kind arrive. The last return serves the
 * remaining vector, the pilgrim road.
 */
function isOnTheWay(vector: ArrivalVector, node: WorldNode, mapTilesY: number): boolean {
  if (vector === 'capital') return node.isCapital;
  if (vector === 'caravan') return node.archetype === 'market-town' || node.archetype === 'fishing-village';
  // Map rows are turned into world units before comparing: on a map 30 tiles high, the north is
  // the first 10 rows.
  if (vector === 'north') return node.pos.y <= (mapTilesY * TILE) / 3;
  return node.archetype === 'shrine-town';
}

/**
 * A village without a node on the map is left out, since its position and kind cannot be judged.
 */
function carrierSpawnVillages(state: GameState, lineId: RareLineId): Village[] {
  const { nodes, tilesY } = state.overworld;
  return Object.values(state.villages).filter((village) => {
    const node = nodes.find((place) => place.villageId === village.id);
    return node !== undefined && villageHasRoom(village) && isOnTheWay(RARE_LINES[lineId].vector, node, tilesY);
  });
}

function carrierArrivalNote(vector: ArrivalVector, name: string, settlement: string): string {
  if (vector === 'capital') return `A quiet arrival at court: ${name} has taken rooms in ${settlement}.`;
  if (vector === 'caravan') {
    return `A caravan puts in at ${settlement}; ${name} steps down from it and does not leave.`;
  }
  if (vector === 'north') return `${name} has come down out of the north country and settled in ${settlement}.`;
  return `A stranger keeps the pilgrim road at ${settlement}. They give the name ${name}.`;
}

/** The step of every season start, after `pruneCarriers`. A line without a place to go to takes no draw. */
export function spawnRareBloodCarriers(state: GameState, rng: Rng): string[] {
  if (!isFeatureOn('talvo.rareblood')) return [];
  const register = ensureRareBlood(state);
  const notes: string[] = [];
  for (const lineId of RARE_LINE_IDS) {
    const line = RARE_LINES[lineId];
    // Counted afresh for each line, so a carrier who arrived a moment ago for an earlier line is
    // included.
    const carriers = Object.values(register.carriers);
    const ofLine = carriers.filter((carrier) => carrier.line === lineId).length;
    // The limit for all lines together holds back only lines that already have a carrier. A line
    // with none may still send one, so the total can go past that limit.
    if (ofLine >= line.cap || (ofLine > 0 && carriers.length >= RARE_CARRIERS_IN_ALL)) continue;
    if (state.day < (register.cooldownUntil[lineId] ?? 0)) continue;
    const places = carrierSpawnVillages(state, lineId);
    // The order matters: the empty list is tested first, so the chance is rolled only when someone
    // could really come.
    if (places.length === 0 || !rng.chance(line.chance)) continue;

    // From here on the order of the draws decides who appears for a given seed; moving one changes
    // the place, purity, gender or person.
    const village = rng.pick(places);
    const purity = rng.int(...line.spawnPurity);
    const gender = rng.chance(0.5) ? 'female' : 'male';
    // One call adds at most one carrier to a line, so village, line and day together make the id.
    const id = `${village.id}-rare${lineId}-${state.day}`;
    const { archetype } = village;
    const options = { role: line.role[gender], gender, title: line.tell } as const;
    const npc = createAdultNpc(rng, archetype, village.id, id, options);
    callApart(npc, village.npcs);
    village.npcs.push(npc);
    // Run after the newcomer has joined the list, so that they are considered for a home too.
    assignHomes(village.npcs, houseIdsOfVillage(village));
    // The purity is kept in the register alone; it reaches the resident's own blood through
    // `releaseCarrier`.
    register.carriers[id] = { line: lineId, purity };
    // The player hears only of arrivals in the settlement they are in; the others happen silently.
    if (village.id === state.currentVillageId) notes.push(carrierArrivalNote(line.vector, npc.name, village.name));
  }
  return notes;
}
