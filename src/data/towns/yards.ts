/** What people make of the ground between their houses. */
import type { Archetype } from '../../rules/records/world';
import type { Stature } from './settlements';

export type YardUse = 'vegetables' | 'flowers' | 'stones' | 'drying' | 'dyeing' | 'work' | 'nets' | 'meadow';

/** `meadow` stays as it is. The place of a yard chooses among these, so what stands here twice is twice as frequent. */
export const YARD_USES: Readonly<Record<Archetype | 'capital', readonly YardUse[]>> = {
  capital: ['stones', 'flowers', 'vegetables', 'dyeing', 'flowers', 'stones', 'work', 'vegetables'],
  'castle-town': ['vegetables', 'stones', 'work', 'flowers', 'vegetables', 'drying', 'dyeing'],
  'market-town': ['work', 'vegetables', 'dyeing', 'drying', 'work', 'vegetables', 'flowers'],
  'post-town': ['work', 'vegetables', 'work', 'drying', 'vegetables', 'meadow'],
  'shrine-town': ['flowers', 'vegetables', 'stones', 'flowers', 'meadow', 'drying'],
  'fishing-village': ['nets', 'drying', 'vegetables', 'meadow', 'nets', 'meadow'],
  'farming-hamlet': ['vegetables', 'meadow', 'meadow', 'vegetables', 'drying', 'meadow', 'work'],
};

/** Here the ground around the yards is meadow; elsewhere so many feet have left only earth. */
export const isOpenCountry = (archetype: Archetype, stature: Stature): boolean =>
  stature === 'town' && (archetype === 'farming-hamlet' || archetype === 'fishing-village');
