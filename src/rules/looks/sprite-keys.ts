/** Which drawn body stands for a person, and what to show instead while that picture is missing. */
import { AGED_MODELS, MODEL_VARIANT_COUNTS, WEATHERED_HEADS } from '../../data/looks/sprite-models';
import { clampBetween, hashString32 } from '../base/rng';
import { streetIdOf } from '../family/kinship';
import type { Gender, Npc, Person } from '../records/people';

const WHITE_HAIR_AGE = 55;
/** From then on the head is seen in the old age of the same body. */
const OLD_HEAD_AGE = 60;

function heroBaseKey(gender: Gender): string {
  return gender === 'female' ? 'hero-f' : 'hero';
}

function modelCount(family: string): number {
  return MODEL_VARIANT_COUNTS[family] ?? 1;
}

export function heroModelCount(gender: Gender): number {
  return modelCount(heroBaseKey(gender));
}

/** The same person always has the same body. */
export function modelVariantIndex(family: string, id: string): number {
  const count = modelCount(family);
  return count === 1 ? 0 : hashString32(`model:${family}:${id}`) % count;
}

/** Whoever heads the house, or may one day. */
type Head = Pick<Person, 'id' | 'gender' | 'ageYears'>;

/** As drawn: behind the bodies to choose from stand the same ones in old age. */
export function heroVariantIndex(head: Head, chosen: number | null | undefined): number {
  const body = heroBody(head, chosen);
  return head.ageYears < OLD_HEAD_AGE ? body : body + heroModelCount(head.gender);
}

/** The player's chosen body, or the one that the id gives. */
function heroBody({ gender, id }: Head, chosen: number | null | undefined): number {
  if (typeof chosen !== 'number' || !Number.isFinite(chosen)) {
    const family = heroBaseKey(gender);
    const weathered = WEATHERED_HEADS[family] ?? [];
    let dealt = modelVariantIndex(family, id);
    while (weathered.includes(dealt)) dealt = (dealt + 1) % modelCount(family);
    return dealt;
  }
  return clampBetween(Math.trunc(chosen), 0, heroModelCount(gender) - 1);
}

/** The first body has the family's bare name, the next is number 2. */
export function variantKey(family: string, index: number): string {
  return index === 0 ? family : `${family}${index + 1}`;
}

export function heroSpriteKey(head: Head, chosen: number | null | undefined): string {
  return variantKey(heroBaseKey(head.gender), heroVariantIndex(head, chosen));
}

/** All bodies of a family. */
export const modelKeys = (family: string): string[] =>
  Array.from({ length: modelCount(family) }, (_, index) => variantKey(family, index));

export function hashedVariantKey(family: string, id: string): string {
  return variantKey(family, modelVariantIndex(family, id));
}

export function modelKeyFallbacks(family: string, id: string, suffix = ''): string[] {
  const hashed = hashedVariantKey(family, id);
  return hashed === family ? [family + suffix] : [hashed + suffix, family + suffix];
}

function unique(keys: string[]): string[] {
  return [...new Set(keys)];
}

/** Of any trade. One taken into the house keeps the body that the street knew. */
export const childModelKeys = ({ gender, id }: Pick<Npc, 'gender' | 'id'>, suffix = ''): string[] =>
  modelKeyFallbacks(gender === 'female' ? 'child-f' : 'child-m', streetIdOf(id), suffix);

/** For the figure seen from behind, the plain view is better than no picture. */
export function spriteKeyCandidates(key: string, back: boolean): string[] {
  const family = key.replace(/\d+$/, '');
  return unique(back ? [`${key}-back`, `${family}-back`, key, family] : [key, family]);
}

export function roleSpriteKeys(role: string, gender: Gender, id: string, suffix = ''): string[] {
  const family = `${role}-${gender === 'female' ? 'f' : 'm'}`;
  const keys = id ? modelKeyFallbacks(family, id, suffix) : [family + suffix];
  keys.push(role + suffix);
  if (suffix && suffix !== '-back') keys.push(family, role);
  return unique(keys);
}

/** One of the kind's bodies of the right age; it changes once in a life. Null where all bodies are of one age. */
function agedModelKey({ role, gender, id, age }: Pick<Npc, 'role' | 'gender' | 'id' | 'age'>): string | null {
  const family = `${role}-${gender === 'female' ? 'f' : 'm'}`;
  const aged = AGED_MODELS[family];
  if (!aged) return null;
  const young = Array.from({ length: modelCount(family) }, (_, index) => index).filter(
    (index) => !aged.includes(index),
  );
  const fitting = age < WHITE_HAIR_AGE ? young : aged;
  return variantKey(family, fitting[hashString32(`model:${family}:${id}`) % fitting.length]!);
}

/** The place of somebody's body among those of their kind, as the street shows it. */
export const bodyIndex = (npc: Pick<Npc, 'role' | 'gender' | 'id' | 'age'>): number =>
  Number(/\d+$/.exec(spriteKeysForNpc(npc)[0]!)?.[0] ?? 1) - 1;

export function spriteKeysForNpc(
  npc: Pick<Npc, 'role' | 'gender' | 'id' | 'age'> & Partial<Pick<Npc, 'spriteKey'>>,
  suffix = '',
): string[] {
  if (!npc.spriteKey) {
    const model = agedModelKey(npc);
    if (model === null) return roleSpriteKeys(npc.role, npc.gender, npc.id, suffix);
    return unique([model + suffix, ...roleSpriteKeys(npc.role, npc.gender, '', suffix)]);
  }
  const plain = spriteKeyCandidates(npc.spriteKey, false);
  if (!suffix) return plain;
  const seen = plain.map((key) => key + suffix);
  return suffix === '-back' ? seen : [...seen, ...plain];
}
