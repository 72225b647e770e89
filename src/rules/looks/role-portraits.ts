/** Which painted portrait a person gets by calling, gender and age, and keeps for life. */
import {
  ADULT_PORTRAITS,
  BABY_PORTRAITS,
  CHILD_PORTRAITS,
  PORTRAIT_CATEGORIES,
  ROLE_PORTRAIT_CATEGORY,
} from '../../data/looks/role-portraits';
import { hashString32 } from '../base/rng';
import type { Gender, NpcRole } from '../records/people';

type AgeBand = 'baby' | 'child' | 'youth' | 'middle' | 'elder';

const ADULT_FOLDER = new RegExp(`^(${PORTRAIT_CATEGORIES.join('|')})-[mf]-(youth|middle|elder)$`);

export function ageBand(age: number): AgeBand {
  if (age <= 2) return 'baby';
  if (age <= 12) return 'child';
  if (age <= 29) return 'youth';
  return age <= 59 ? 'middle' : 'elder';
}

/** The folder of pictures for a person. */
function rolePortraitKey(role: NpcRole, gender: Gender, age: number): string {
  const band = ageBand(age);
  if (band === 'baby') return 'baby';
  const side = gender === 'female' ? 'f' : 'm';
  return band === 'child' ? `child-${side}` : `${ROLE_PORTRAIT_CATEGORY[role]}-${side}-${band}`;
}

function picturesIn(key: string): number {
  if (key === 'baby') return BABY_PORTRAITS;
  if (key === 'child-m' || key === 'child-f') return CHILD_PORTRAITS;
  return ADULT_FOLDER.test(key) ? ADULT_PORTRAITS : 0;
}

export function rolePortraitCount(role: NpcRole, gender: Gender, age: number): number {
  return picturesIn(rolePortraitKey(role, gender, age));
}

/** An adult keeps the number of the youthful picture through life. Null for a folder without pictures. */
function stableRolePortraitIndex(key: string, seed: string): number | null {
  const count = picturesIn(key);
  return count === 0 ? null : hashString32(`${key.replace(/-(middle|elder)$/, '-youth')}:${seed}`) % count;
}

export function hashedRolePortraitPath(role: NpcRole, gender: Gender, age: number, seed: string): string | null {
  const key = rolePortraitKey(role, gender, age);
  const index = stableRolePortraitIndex(key, seed);
  return index === null ? null : `portraits/${key}/${index}.png`;
}

/** Any whole number; it wraps around the pictures there are. */
export function rolePortraitPath(role: NpcRole, gender: Gender, age: number, index: number): string | null {
  const key = rolePortraitKey(role, gender, age);
  const count = picturesIn(key);
  return count === 0 ? null : `portraits/${key}/${((index % count) + count) % count}.png`;
}
