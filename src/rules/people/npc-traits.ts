/** Traits of the province's residents, told from their ids alone: the same person is always born the same. */
import { INHERITABLE_CONGENITAL_TRAITS, LATENT_ONSET_TRAITS, RARE_MUTATION_TRAITS } from '../../data/people/traits';
import { isFeatureOn } from '../base/flags';
import { hashMixed32, hashUnit, pickWeightedByHash } from '../base/rng';
import type { Npc, NpcRole, Trait } from '../records/people';
import { isNobleBlood, npcBlood } from './blood';
import { grantTrait, MAX_TRAITS } from './trait-growth';
import { isPositiveTrait, knownTraits, sortTraitIds, traitInheritWeight, traitPickWeight } from './traits';

/**
 * Inborn, mutated and latent traits are rolled separately, each against its own key, so one
 * resident may get several kinds or none.
 */
const INBORN_CHANCE = 0.25;
const MUTATION_CHANCE = 0.004;
const LATENT_CHANCE = 0.08;
const FRAIL_AGE = 50;
const BEDRIDDEN_AGE = 65;

/**
 * Both lists are changed in the course of a call. A latent trait waits in the second until its
 * onset age, then moves to the first if it can be granted.
 */
interface TraitLists {
  traitIds: string[];
  latentTraitIds: string[];
}

/** For a resident whose parents nobody knows. */
export function npcTraitsByRole(role: NpcRole, npcId: string, age: number): TraitLists {
  const lists: TraitLists = { traitIds: [], latentTraitIds: [] };
  const noble = isNobleBlood(npcBlood(role, npcId));
  // Noble blood doubles the weight of good traits: one of weight 3 counts as 6, while the others
  // keep theirs. The mutation and latent picks below use the plain weight.
  const birthWeight = (trait: Trait) => traitPickWeight(trait) * (noble && isPositiveTrait(trait) ? 2 : 1);
  // The pick hashes another key than the roll that allowed it, so which trait comes up does not
  // hang on how low that roll was. It gives undefined if nothing can be picked.
  const pick = (ids: readonly string[], weightOf: (trait: Trait) => number, key: string) =>
    pickWeightedByHash(knownTraits(ids), weightOf, `${key}:${npcId}`)?.id;

  if (hashUnit(`npctrait:has:${npcId}`) < INBORN_CHANCE) {
    const id = pick(INHERITABLE_CONGENITAL_TRAITS, birthWeight, 'npctrait:pick');
    if (id) grantTrait(lists, id, 'onset');
  }
  if (hashUnit(`npcmut:has:${npcId}`) < MUTATION_CHANCE) {
    const id = pick(RARE_MUTATION_TRAITS, traitPickWeight, 'npcmut:pick');
    if (id) grantTrait(lists, id, 'onset');
  }
  if (hashUnit(`npctrait:latent:${npcId}`) < LATENT_CHANCE) {
    const id = pick(LATENT_ONSET_TRAITS, traitPickWeight, 'npctrait:latentpick');
    if (id) lists.latentTraitIds.push(id);
  }
  // Somebody made at 70 must already show what fell due on the way there. The notes are dropped
  // here, so the name can stay empty.
  onsetForTraitLists(lists, '', age);
  return lists;
}

/** For a resident's child: from both parents, and now and then something neither of them carries. */
export function npcChildTraits(
  childId: string,
  father: Partial<TraitLists>,
  mother: Partial<TraitLists>,
  age: number,
): TraitLists {
  const lists: TraitLists = { traitIds: [], latentTraitIds: [] };
  // The child's own new trait goes in first, which is why the inherited latent ones are checked
  // against the list below.
  if (hashUnit(`npckid:denovo:${childId}`) < LATENT_CHANCE) {
    const place = hashMixed32(`npckid:denovopick:${childId}`) % LATENT_ONSET_TRAITS.length;
    lists.latentTraitIds.push(LATENT_ONSET_TRAITS[place]!);
  }
  const shown = knownTraits([...(father.traitIds ?? []), ...(mother.traitIds ?? [])]);
  // What came to a parent with age is not shown by the child at birth. It joins the latent traits
  // and waits for its onset age again.
  const showsWithAge = shown.filter((trait) => trait.category === 'ao').map((trait) => trait.id);
  // The roll hangs on child and trait alone. Where both parents carry a trait the roll is the
  // same, so a second carrier does not raise the chance.
  const passedOn = (ids: readonly string[], key: string) =>
    knownTraits(sortTraitIds(ids)).filter(
      (trait) => hashUnit(`${key}:${childId}:${trait.id}`) < traitInheritWeight(trait),
    );

  const latent = [...(father.latentTraitIds ?? []), ...(mother.latentTraitIds ?? []), ...showsWithAge];
  for (const { id } of passedOn(latent, 'npckid:latent')) {
    if (!lists.latentTraitIds.includes(id)) lists.latentTraitIds.push(id);
  }
  const born = shown.filter((trait) => trait.category !== 'ao').map((trait) => trait.id);
  for (const { id } of passedOn(born, 'npckid:trait')) {
    // Once the list is full, later traits in the sorted order are passed over.
    if (lists.traitIds.length < MAX_TRAITS) grantTrait(lists, id, 'onset');
  }
  onsetForTraitLists(lists, '', age);
  return lists;
}

/** Brings out what is due at an age. Residents sicken by their years alone and never recover. */
export function onsetForTraitLists(lists: TraitLists, name: string, age: number): string[] {
  const notes: string[] = [];
  const latent = knownTraits(lists.latentTraitIds);
  const isDue = (trait: Trait) => trait.onsetAge !== undefined && trait.onsetAge <= age;
  // A due trait leaves the latent list even when the grant below is refused, so it is not tried
  // again. The list is replaced by a new array, which callers holding the old one must read back.
  lists.latentTraitIds = latent.filter((trait) => !isDue(trait)).map((trait) => trait.id);
  // The earliest onset goes first, so with little room left the trait of 40 comes before the one
  // of 60.
  for (const trait of latent.filter(isDue).sort((a, b) => a.onsetAge! - b.onsetAge!)) {
    if (grantTrait(lists, trait.id, 'onset')) notes.push(`The years show on ${name} — ${trait.name}.`);
  }
  // This step stands before the next so that a sickly resident first seen at 70 can become frail
  // and bedridden in one call. At 55 the second step has to wait.
  if (lists.traitIds.includes('sickly') && age >= FRAIL_AGE && grantTrait(lists, 'frail', 'onset')) {
    notes.push(`The old sickness deepens in ${name}.`);
  }
  if (lists.traitIds.includes('frail') && age >= BEDRIDDEN_AGE && grantTrait(lists, 'invalid', 'onset')) {
    notes.push(`${name} takes to the bed for good.`);
  }
  return notes;
}

/** Gives every resident without a trait list its lists, parents before children. */
export function assignNpcTraits(residents: readonly Npc[]): void {
  // Parents are looked up in this list alone. With either of them missing from it, a resident gets
  // traits by role.
  const byId = new Map(residents.map((npc) => [npc.id, npc]));
  const underWay = new Set<Npc>();
  const assign = (npc: Npc): void => {
    // An empty list counts as assigned too, so a second run changes nothing.
    if (npc.traitIds) return;
    if (npc.spouse) {
      // The house keeps its own record of the player's spouse.
      npc.traitIds = [];
      npc.latentTraitIds = [];
      return;
    }
    const parents = npc.parentIds.map((id) => byId.get(id));
    const father = parents.find((parent) => parent?.gender === 'male');
    const mother = parents.find((parent) => parent?.gender === 'female');
    underWay.add(npc);
    // Parents must have their lists first, since a missing list is read as carrying nothing. A
    // parent still under way means the family links run in a circle, and falling back to the role
    // ends the recursion.
    if (father && mother && !underWay.has(father) && !underWay.has(mother)) {
      assign(father);
      assign(mother);
      Object.assign(npc, npcChildTraits(npc.id, father, mother, npc.age));
    } else {
      Object.assign(npc, npcTraitsByRole(npc.role, npc.id, npc.age));
    }
    underWay.delete(npc);
  };
  for (const npc of residents) assign(npc);
}

/** At each year start. Word of it reaches the player only from the settlement they are in. */
export function yearlyNpcTraitOnset(residentLists: Iterable<Npc[]>, currentList: readonly Npc[]): string[] {
  const notes: string[] = [];
  if (!isFeatureOn('talvo.npctraits')) return notes;
  for (const residents of residentLists) {
    for (const npc of residents) {
      if (!npc.alive || npc.spouse || !npc.traitIds || !mayChangeWithAge(npc)) continue;
      // The trait array is the resident's own, while the latent one may be replaced and is
      // therefore written back after the call.
      const lists = { traitIds: npc.traitIds, latentTraitIds: npc.latentTraitIds ?? [] };
      const told = onsetForTraitLists(lists, npc.name, npc.age);
      npc.latentTraitIds = lists.latentTraitIds;
      // This compares the arrays themselves: a copy of the current list would silence the notes,
      // though the traits would still change.
      if (residents === currentList) notes.push(...told);
    }
  }
  return notes;
}

/**
 * Mirrors the conditions in onsetForTraitLists. A new step by age there needs its trait here as
 * well, or the residents concerned are skipped.
 */
function mayChangeWithAge({ traitIds = [], latentTraitIds = [] }: Npc): boolean {
  return latentTraitIds.length > 0 || traitIds.includes('sickly') || traitIds.includes('frail');
}
