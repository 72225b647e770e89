/** What the preview pages have in common: what their address asks for, and somebody in a scene that leads nowhere. */
import { createPerson, zeroSkillBlock } from '../../rules/people/person';
import type { Person } from '../../rules/records/people';
import type { SceneOptions } from '../shell/contract';

const DEFAULT_SEED = 7;

export function previewSeed(query = new URLSearchParams(location.search)): number {
  return Number(query.get('seed')) >>> 0 || DEFAULT_SEED;
}

/** The place in the list of what the address names, in small letters. */
export function startAt(names: readonly string[], asked: string | null, usual: number): number {
  const place = names.findIndex((name) => name.toLowerCase() === asked);
  return place < 0 ? usual : place;
}

export const previewPerson = (): Person =>
  createPerson({ id: 'preview', name: 'Talvo', gender: 'male', ageYears: 30, baseStats: zeroSkillBlock() });

/** Nothing comes of whatever is done here. */
export const nothing = (): void => {};

export const idleScene = (dayFraction: number): SceneOptions => ({
  onFrame: nothing,
  onMoved: nothing,
  getDayFraction: () => dayFraction,
  isPaused: () => false,
  isMovementLocked: () => false,
});
