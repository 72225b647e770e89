/** What people make of the ground between their houses. */
import type { Archetype } from '../../rules/records/world';
import type { Stature } from './settlements';

export type YardUse =
  'vegetables' | 'flowers' | 'stones' | 'drying' | 'dyeing' | 'work' | 'nets' | 'catch' | 'boats' | 'salt' | 'meadow';

/** `meadow` stays as it is. The place of a yard chooses among these, so what stands here twice is twice as frequent. */
export const YARD_USES: Readonly<Record<Archetype | 'capital', readonly YardUse[]>> = {
  capital: ['stones', 'flowers', 'vegetables', 'dyeing', 'flowers', 'stones', 'work', 'vegetables'],
  'castle-town': ['vegetables', 'stones', 'work', 'flowers', 'vegetables', 'drying', 'dyeing'],
  'market-town': ['work', 'vegetables', 'dyeing', 'drying', 'work', 'vegetables', 'flowers'],
  'post-town': ['work', 'vegetables', 'work', 'drying', 'vegetables', 'meadow'],
  'shrine-town': ['flowers', 'vegetables', 'stones', 'flowers', 'meadow', 'drying'],
  'fishing-village': ['nets', 'catch', 'vegetables', 'nets', 'catch', 'meadow'],
  'farming-hamlet': ['vegetables', 'meadow', 'meadow', 'vegetables', 'drying', 'meadow', 'work'],
};

/** What lies along the water, one after the other. */
export const STRAND_USES = ['boats', 'catch', 'boats', 'nets'] as const satisfies readonly YardUse[];
/** The house in which salt is boiled is this wide, and has its pans before it where there is room for them. */
export const SALT_WORKS = { w: 118, h: 64 } as const;

/** Here the ground around the yards is meadow; elsewhere so many feet have left only earth. */
export const isOpenCountry = (archetype: Archetype, stature: Stature): boolean =>
  stature === 'town' && (archetype === 'farming-hamlet' || archetype === 'fishing-village');
