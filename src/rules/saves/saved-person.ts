/** Members of the house as older saves wrote them down. */
import { clampBetween } from '../base/rng';
import { originById } from '../game/fate-draft';
import { hashedGenes } from '../people/genes';
import { attributesFromSkills, createPerson, syncSkillsFromAttributes } from '../people/person';
import type { Blood, BloodLineId, Person } from '../records/people';

interface PersonDefaults {
  head?: boolean;
  blood?: Blood;
}

export function normalizePerson(saved: Person, { head = false, blood }: PersonDefaults = {}): Person {
  const attributes = { ...(saved.attributes ?? attributesFromSkills(saved.baseStats)) };
  attributes.constitution = Math.max(attributes.constitution, saved.baseStats.constitution);
  attributes.charm = Math.max(attributes.charm, saved.baseStats.charisma);
  const levelByRenown = head ? clampBetween(1 + Math.floor(saved.renown / 12), 1, 10) : 1;
  const person: Person = {
    ...createPerson({
      ...saved,
      blood: withAllGenes(saved.blood ?? blood ?? bloodFromPolitics(saved.baseStats.politics), saved.id),
      attributes,
      attrXp: saved.attrXp ?? {},
      level: saved.level ?? levelByRenown,
      levelXp: saved.levelXp ?? 0,
    }),
    alive: saved.alive,
    latentTraitIds: [...(saved.latentTraitIds ?? [])],
    tally: { ...saved.tally },
  };
  syncSkillsFromAttributes(person);
  return person;
}

/** Genes that a later version added are those of the person's id. */
function withAllGenes(blood: Blood, id: string): Blood {
  return blood.genes ? { ...blood, genes: { ...hashedGenes(id), ...blood.genes } } : blood;
}

const plainBlood = (line: BloodLineId): Blood => ({ lines: { [line]: 40 }, genes: null });

function bloodFromPolitics(politics: number): Blood {
  if (politics >= 60) return plainBlood('buke');
  return plainBlood(politics >= 45 ? 'chonin' : 'nomin');
}

/** For heads from before blood was written down; a founder's own blood has the purity of the card. */
export const originBlood = (originId: string | null): Blood => plainBlood(originById(originId).line);
