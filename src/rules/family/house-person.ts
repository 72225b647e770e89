/** Turning a resident into a person of the house: spouse, in-law, adopted child, retainer, or the parent of a child. */
import { clampBetween, round } from '../base/rng';
import { attributeEnvelope, copyBlood, npcBlood, primaryLine, primaryPurity } from '../people/blood';
import { hashedGenes } from '../people/genes';
import { ATTRIBUTE_KEYS, attributesFromSkills, createPerson, syncSkillsFromAttributes } from '../people/person';
import type { AttributeBlock, Blood, Npc, Person, SkillBlock } from '../records/people';

/** How much of an attribute comes from what the resident can do, and how much from what the blood leads one to expect. */
const SHOWN_SHARE = 0.7;
const EXPECTED_SHARE = 0.3;

export function spousePersonId(npc: Pick<Npc, 'id'>): string {
  return `spouse-${npc.id}`;
}

/** The given blood replaces the resident's: carriers of a rare line bring that line. */
export function personFromNpc(npc: Npc, id: string, blood?: Blood | null): Person {
  const source = copyBlood(blood ?? npc.blood ?? npcBlood(npc.role, id));
  const skills = skillsOfResident(npc);
  const person = createPerson({
    id,
    name: npc.name,
    gender: npc.gender,
    ageYears: npc.age,
    baseStats: skills,
    traitIds: npc.traitIds ?? [],
    blood: { lines: source.lines, genes: source.genes ?? hashedGenes(npc.id) },
    attributes: attributesOfResident(npc, skills, source),
    level: 1,
    levelXp: 0,
    attrXp: {},
    trade: npc.role,
  });
  if (npc.latentTraitIds?.length) person.latentTraitIds = [...npc.latentTraitIds];
  syncSkillsFromAttributes(person);
  return person;
}

function skillsOfResident({ stats: { kenjutsu, charisma, politics } }: Npc): SkillBlock {
  const mean = round((kenjutsu + charisma + politics) / 3);
  const unseen = (skill: number): number => clampBetween(round(skill), 10, 90);
  return {
    kenjutsu,
    strategy: unseen((politics + mean) / 2),
    politics,
    charisma,
    constitution: unseen(mean),
    learning: unseen((charisma + mean) / 2),
  };
}

function attributesOfResident(npc: Npc, skills: SkillBlock, blood: Blood): AttributeBlock {
  const attributes = attributesFromSkills(skills);
  for (const key of ATTRIBUTE_KEYS) {
    const { min, max } = attributeEnvelope(primaryLine(blood), key, primaryPurity(blood));
    attributes[key] = round(SHOWN_SHARE * attributes[key] + EXPECTED_SHARE * ((min + max) / 2));
  }
  if (npc.con !== undefined) attributes.constitution = npc.con;
  return attributes;
}
