/*
 * Runs a sample province for generations and looks for contradictions between the house, the
 * residents of the settlements and the lineage book. A checker gathers faults as text at each
 * year's start, and the run passes only if none were found and enough happened to make that
 * meaningful. A second test compares an unbroken run with one saved and loaded midway, which must
 * end in the same state.
 */
import { describe, expect, it } from 'vitest';
import { DAYS_PER_YEAR, isYearStart } from '../base/calendar';
import { residentIdOf } from '../family/kinship';
import { allNpcLists } from '../people/npc-lookup';
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { chronicle } from './sample-chronicle';
import { sampleProvince } from './sample-province';

const SETTLEMENTS = 5;

/** Everything that is wrong with the families of the house and the province on this day. */
function brokenBonds(state: GameState): string[] {
  // Faults are collected, not thrown, so one run shows all of them with their day.
  const faults: string[] = [];
  const check = (holds: boolean, fault: string): void => {
    if (!holds) faults.push(`day ${state.day}: ${fault}`);
  };
  const residents = new Map(allNpcLists(state).flatMap((npcs) => npcs.map((npc) => [npc.id, npc] as const)));
  // The map keeps one resident per id, so a shared id makes it smaller than the full list.
  check(residents.size === allNpcLists(state).flat().length, 'two residents share an id');

  // Each pair holds the member of the house first and the one who married in second; the checks
  // below rely on that order.
  const couples: [Person, Person][] = state.spouse?.alive ? [[state.person, state.spouse]] : [];
  for (const { status, childId, inLaw } of state.betrothals) {
    const child = state.children.find(({ id }) => id === childId);
    // Holds both ways: a wed child must have an in-law, and an in-law must belong to a finished
    // wedding.
    check((status === 'wed') === (inLaw !== null), `${childId} is wed to nobody`);
    if (inLaw && child) couples.push([child, inLaw]);
  }
  const wed = couples.flat().map(({ id }) => id);
  // Anybody in two couples appears twice in the list but once in the set.
  check(new Set(wed).size === wed.length, `married twice: ${wed}`);
  for (const [ours, theirs] of couples) {
    // Whoever marries in also exists as a resident under another id, and the two records must
    // agree on life, age and marriage.
    const npc = residents.get(residentIdOf(theirs.id));
    check(npc?.alive === true, `${theirs.id} lives in the house only`);
    check(npc?.age === theirs.ageYears, `${theirs.id} is ${theirs.ageYears} in the house and ${npc?.age} outside`);
    // The flag marks the head's own spouse only; a child's spouse must not carry it.
    check(npc?.spouse === (theirs === state.spouse), `${theirs.id} is shown as the wrong person's spouse`);
    check(Math.min(ours.ageYears, theirs.ageYears) >= 18, `${ours.id} wed as a child`);
    check(state.lineage[ours.id]?.spouseIds.includes(theirs.id) === true, `${ours.id} has no spouse in the book`);
    check(state.lineage[theirs.id]?.spouseIds.includes(ours.id) === true, `${theirs.id} has no spouse in the book`);
  }

  for (const npc of residents.values()) {
    if (!npc.alive) continue;
    const partner = npc.spouseId === null ? undefined : residents.get(npc.spouseId);
    // Between two residents the tie must point both ways. A spouse who is no resident must be one
    // of the house's married people.
    if (partner) check(partner.spouseId === npc.id, `${npc.id} is wed to somebody else's spouse`);
    else if (npc.spouseId !== null) check(wed.includes(npc.spouseId), `${npc.id} waits for ${npc.spouseId}, long gone`);
    for (const id of npc.childIds) {
      const child = residents.get(id);
      // Children who are not among the residents are passed over, since there is no age to
      // compare.
      if (child) check(npc.age - child.age >= 17, `${npc.id} had ${id} as a child`);
    }
  }

  // Keyed by id, so a head or child who is also in a couple is checked once.
  const house = new Map([...couples.flat(), state.person, ...state.children].map((person) => [person.id, person]));
  for (const person of house.values()) {
    const record = state.lineage[person.id];
    // For the living the book must hold a record whose snapshot is null; a missing record counts
    // as a fault too.
    check((record?.snapshot === null) === person.alive, `${person.id} is ${record?.status} in the book`);
    for (const parentId of record?.parentIds ?? []) {
      check(state.lineage[parentId] !== undefined, `${person.id} has a forgotten parent`);
      const parent = house.get(parentId);
      // Ages are compared only while both live, as the dead may no longer age along.
      if (parent?.alive && person.alive)
        check(parent.ageYears - person.ageYears >= 18, `${parentId} had a child as one`);
    }
  }
  for (const { id, lordNpcId } of state.factions) check(residents.get(lordNpcId)?.alive === true, `${id} has no ruler`);
  return faults;
}

describe('a house over 150 years', () => {
  // Four seeds give four different histories, each held to the same rules.
  it.each([1, 2, 3, 4])('keeps its families sound and never dies out of the world, seed %i', (seed) => {
    const state = sampleProvince(seed, SETTLEMENTS);
    const faults: string[] = [];
    const told = { weddings: 0, births: 0, heads: 0, skills: 0 };
    // The notes are the only trace of passing events, so weddings, births, new heads and skills
    // are counted by their wording. Changing those texts breaks the counts.
    chronicle(state, 150 * DAYS_PER_YEAR, (notes) => {
      for (const note of notes) {
        if (note.includes(' weds ')) told.weddings++;
        if (note.startsWith('A child is born to') && note.includes('—')) told.births++;
        if (note.includes('now heads the house') || note.startsWith('A new talvo')) told.heads++;
        if (note.includes(' rises to ')) told.skills++;
      }
      // Checked once a year, so a fault that comes and goes between two year starts is not seen.
      if (isYearStart(state.day)) faults.push(...brokenBonds(state));
    });
    expect(faults).toEqual([]);
    // Without these minimums a province where nothing happens would pass as sound.
    expect(told.weddings).toBeGreaterThan(3);
    expect(told.births).toBeGreaterThan(5);
    expect(told.heads).toBeGreaterThan(1);
    expect(told.skills).toBeGreaterThan(100);
  });

  it('goes the same way again from the same seed, also when it was saved and loaded on the way', () => {
    const straight = sampleProvince(7, SETTLEMENTS);
    chronicle(straight, 90 * DAYS_PER_YEAR);
    const first = sampleProvince(7, SETTLEMENTS);
    // The break falls in the middle of a year: 41 years and 77 days, then 49 years less 77 days,
    // make the same 90 years.
    chronicle(first, 41 * DAYS_PER_YEAR + 77);
    const loaded = JSON.parse(JSON.stringify(first)) as GameState;
    // JSON turns one shared list into two copies. Joining them again keeps changes to the current
    // residents and to their village in step.
    loaded.npcs = loaded.villages[loaded.currentVillageId]!.npcs;
    chronicle(loaded, 49 * DAYS_PER_YEAR - 77);
    // Compares the text, so even the order of keys has to match.
    expect(JSON.stringify(loaded)).toBe(JSON.stringify(straight));
  });
});
