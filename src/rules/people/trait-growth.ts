/** How the people of the house come by traits: by age, by moving along a chain of stages, and by what they do. */
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { getAttributes, SKILL_KEYS } from './person';
import { getTrait, isInbornTrait, knownTraits, traitMagnitude } from './traits';

export const MAX_TRAITS = 4;
export const MAX_INBORN_TRAITS = 2;

/** A person, a resident, or bare lists. */
interface TraitHolder {
  traitIds?: string[];
  latentTraitIds?: string[];
}

/** Deeds and circumstances, or what is born or comes on with the years. */
export type GrantMode = 'acquired' | 'onset';

/** What a head must have done, and how often, to be known for it. */
const TALLY_TRAITS: readonly { trait: string; threshold: number; deeds: readonly string[] }[] = [
  { trait: 'cunning', threshold: 5, deeds: ['parleyWins'] },
  { trait: 'silver-tongued', threshold: 8, deeds: ['parleyWins', 'courtWins'] },
  { trait: 'gambler', threshold: 20, deeds: ['chohanPlays'] },
  { trait: 'iron-livered', threshold: 10, deeds: ['drinkingWins'] },
  { trait: 'brash', threshold: 5, deeds: ['duelsInitiated'] },
  { trait: 'tactician', threshold: 5, deeds: ['battles'] },
  { trait: 'beast-slayer', threshold: 12, deeds: ['beastKills'] },
];

const FAMED_DUELLIST_WINS = 10;
const STOIC_WOUNDS = 3;
const PLAGUE_MARKED_HEALTH = 20;
const POLISHED_COURT_RANK = 2;
const ASCETIC_PIETY = 70;
const KAMI_TOUCHED_PIETY = 90;
const WORLD_WISE_VILLAGES = 8;
const REDEEMED_HONOR = 70;
const DISGRACED_HONOR = 15;

/** The ages and constitutions at which sickness deepens. */
const FRAIL = { age: 50, constitution: 40 };
const BEDRIDDEN = { age: 65, constitution: 35 };
const RECOVERY = { health: 95, constitution: 40 };

/** True when the list changed. It never shows a trait twice, two stages of a chain, or more than its limits. */
export function grantTrait(holder: TraitHolder, traitId: string, mode: GrantMode = 'acquired'): boolean {
  const trait = getTrait(traitId);
  const shown = holder.traitIds ?? [];
  if (!trait || shown.includes(traitId)) return false;
  const prev = trait.chain?.prev;
  if (mode === 'acquired' && prev && !shown.includes(prev)) return false;

  const held = otherStages(traitId).find((stage) => shown.includes(stage));
  if (held) return replaceTrait(holder, held, traitId);

  if (isInbornTrait(traitId) && shown.filter(isInbornTrait).length >= MAX_INBORN_TRAITS) return false;
  if (shown.length >= MAX_TRAITS) {
    const weakest = mode === 'onset' ? weakestAcquired(shown) : undefined;
    if (!weakest) return false;
    shown.splice(shown.indexOf(weakest), 1);
  }
  shown.push(traitId);
  holder.traitIds = shown;
  return true;
}

/** The earlier stages of a trait's chain, the nearest first, and then the later ones. */
function otherStages(traitId: string): string[] {
  const stages: string[] = [];
  for (const direction of ['prev', 'next'] as const) {
    let next = getTrait(traitId)?.chain?.[direction];
    while (next && next !== traitId && !stages.includes(next)) {
      stages.push(next);
      next = getTrait(next)?.chain?.[direction];
    }
  }
  return stages;
}

function weakestAcquired(traitIds: readonly string[]): string | undefined {
  return knownTraits(traitIds)
    .filter((trait) => trait.category === 'aq')
    .sort((a, b) => traitMagnitude(a) - traitMagnitude(b))[0]?.id;
}

/** The new trait takes the old one's place in the list. */
function replaceTrait(holder: TraitHolder, oldId: string, newId: string): boolean {
  const shown = holder.traitIds ?? [];
  const place = shown.indexOf(oldId);
  if (place < 0 || shown.includes(newId)) return false;
  shown[place] = newId;
  return true;
}

function removeTrait(holder: TraitHolder, traitId: string): void {
  holder.traitIds = holder.traitIds?.filter((id) => id !== traitId);
}

function grantAcquired(holder: TraitHolder & { name: string }, traitId: string, notes: string[]): void {
  if (grantTrait(holder, traitId)) notes.push(`${holder.name} earns a name: ${traitName(traitId)}.`);
}

function traitName(traitId: string): string {
  return getTrait(traitId)?.name ?? traitId;
}

/** At each year start, after everybody has aged. */
export function yearlyHouseholdTraits(state: GameState, notes: string[]): void {
  for (const member of [state.person, state.spouse, ...state.children]) {
    if (!member?.alive) continue;
    latentOnsetForPerson(member, notes);
    sicknessChainStep(member, notes);
    talentChainStep(member, notes);
  }
  notes.push(...honorStandingTraits(state));
}

/** A latent trait whose age has come either shows or is lost. */
export function latentOnsetForPerson(person: Person, notes: string[]): void {
  if (!person.latentTraitIds) return;
  const isDue = (id: string) => (getTrait(id)?.onsetAge ?? Number.POSITIVE_INFINITY) <= person.ageYears;
  const due = person.latentTraitIds.filter(isDue);
  person.latentTraitIds = person.latentTraitIds.filter((id) => getTrait(id) && !isDue(id));
  for (const id of due) {
    const before = [...person.traitIds];
    if (!grantTrait(person, id, 'onset')) {
      notes.push(`The years spare ${person.name} — the blood holds only so much.`);
      continue;
    }
    const left = before.find((held) => !person.traitIds.includes(held));
    const made = `The years show on ${person.name} — ${traitName(id)}`;
    notes.push(left ? `${made}; ${traitName(left)} is left behind.` : `${made}.`);
  }
}

/** One step a year, up or down. */
export function sicknessChainStep(person: Person, notes: string[]): void {
  const { constitution } = getAttributes(person);
  const { name, ageYears } = person;
  if (person.health >= RECOVERY.health && constitution >= RECOVERY.constitution) {
    if (replaceTrait(person, 'invalid', 'frail'))
      notes.push(`${name} is out of the sickbed — weak still, but out of it.`);
    else if (replaceTrait(person, 'frail', 'sickly'))
      notes.push(`${name} is nursed back from the edge; the frailty eases.`);
    return;
  }
  if (ageYears >= BEDRIDDEN.age && constitution < BEDRIDDEN.constitution && replaceTrait(person, 'frail', 'invalid')) {
    notes.push(`${name} takes to the bed for good.`);
    return;
  }
  if (ageYears >= FRAIL.age && constitution < FRAIL.constitution && replaceTrait(person, 'sickly', 'frail')) {
    notes.push(`The old sickness deepens in ${name}.`);
  }
}

export function talentChainStep(person: Person, notes: string[]): void {
  const { name, baseStats, level = 1 } = person;
  if (person.traitIds.includes('gifted')) {
    const best = Math.max(...SKILL_KEYS.map((skill) => baseStats[skill]));
    if (level >= 10 && best >= 70 && replaceTrait(person, 'gifted', 'prodigy')) {
      notes.push(`${name} is spoken of as a prodigy.`);
    }
  } else if (level >= 5 && baseStats.learning >= 50 && replaceTrait(person, 'promising', 'gifted')) {
    notes.push(`${name}'s promise is kept — the tutors call them gifted.`);
  }
}

/** A name can be lost and won back. */
export function honorStandingTraits(state: Pick<GameState, 'person'>): string[] {
  const head = state.person;
  const notes: string[] = [];
  if (!head.alive) return notes;
  if (head.honor >= REDEEMED_HONOR && head.traitIds.includes('disgraced')) {
    if (replaceTrait(head, 'disgraced', 'redeemed')) {
      notes.push(`${head.name} has climbed back — the house is spoken of kindly again.`);
    } else {
      removeTrait(head, 'disgraced');
      notes.push(`${head.name} has climbed back once more — the talk dies down.`);
    }
  } else if (head.honor < DISGRACED_HONOR) {
    removeTrait(head, 'redeemed');
    grantAcquired(head, 'disgraced', notes);
  }
  return notes;
}

/** Counts a deed of the head and returns what it has become known for. */
export function bumpTally(state: Pick<GameState, 'person'>, deed: string, amount = 1): string[] {
  const head = state.person;
  head.tally ??= {};
  const tally = head.tally;
  tally[deed] = (tally[deed] ?? 0) + amount;
  const notes: string[] = [];
  for (const { trait, threshold, deeds } of TALLY_TRAITS) {
    if (!deeds.includes(deed)) continue;
    const done = deeds.reduce((sum, key) => sum + (tally[key] ?? 0), 0);
    if (done >= threshold) grantAcquired(head, trait, notes);
  }
  return notes;
}

/** The names earned by those whose deed is true, in order. */
function earned(person: Person, ...deeds: readonly (readonly [traitId: string, done: boolean])[]): string[] {
  const notes: string[] = [];
  for (const [traitId, done] of deeds) if (done) grantAcquired(person, traitId, notes);
  return notes;
}

export function duelRecordTraits(
  state: Pick<GameState, 'person' | 'duelRecord'>,
  { killedHonorableFoe = false }: { killedHonorableFoe?: boolean } = {},
): string[] {
  const famed = state.duelRecord.wins >= FAMED_DUELLIST_WINS;
  return earned(state.person, ['duellist-famed', famed], ['haunted', killedHonorableFoe]);
}

/** `wounds` counts the scars that stay. */
export function woundTraits(person: Person, wounds: number): string[] {
  return earned(person, ['battle-scarred', true], ['stoic', wounds >= STOIC_WOUNDS]);
}

/** For somebody who has come through an illness. */
export function survivalTraits(person: Person): string[] {
  return earned(person, ['plague-marked', person.alive && person.health < PLAGUE_MARKED_HEALTH]);
}

export function widowTraits(person: Person): string[] {
  return earned(person, ['widowed', person.alive]);
}

export function courtTraits(state: Pick<GameState, 'person' | 'court'>): string[] {
  return earned(state.person, ['court-polished', state.court.rank >= POLISHED_COURT_RANK]);
}

export function pietyTraits(state: Pick<GameState, 'person' | 'piety'>): string[] {
  const { person, piety } = state;
  return earned(person, ['ascetic', piety >= ASCETIC_PIETY], ['kami-touched', piety >= KAMI_TOUCHED_PIETY]);
}

export function bookTraits(state: Pick<GameState, 'person' | 'books'>, required: number): string[] {
  return earned(state.person, ['scholar', state.books.length >= required]);
}

export function recordVillageVisit(state: GameState, villageId: string): string[] {
  state.visitedIds ??= [];
  if (!state.visitedIds.includes(villageId)) state.visitedIds.push(villageId);
  return earned(state.person, ['world-wise', state.visitedIds.length >= WORLD_WISE_VILLAGES]);
}

/** Somebody's kin have sworn to avenge them on the head. */
export function bloodDebtTraits(state: Pick<GameState, 'person'>): string[] {
  return earned(state.person, ['blood-debted', true]);
}
