/** How the stories are built: their chapters, and the people who must be found for them in the second settlement. */
import type { NpcRole } from '../../rules/records/people';
import type { StoryKind } from '../../rules/records/stories';

export interface CastPart {
  /** Null where the tale itself says it. */
  role: NpcRole | null;
  /** Of somebody who has to come for it. */
  title: string;
  /** As the player is told of them. */
  label: string;
  /** Nobody who is known in the place: the family has not spoken of them for years. */
  isNewcomer?: true;
}

interface StoryPlan {
  title: string;
  chapters: number;
  cast: Readonly<Record<string, CastPart>>;
  /** The chapters played in the second settlement, and with whom; null for the one whom the story is about. */
  away: Readonly<Record<number, string | null>>;
}

export const STORY_PLANS: Readonly<Record<StoryKind, StoryPlan>> = {
  chronicle: {
    title: 'A household chronicle',
    chapters: 5,
    cast: { witness: { role: null, title: 'Witness to the undertaking', label: 'independent witness' } },
    away: { 1: 'witness' },
  },
  granary: {
    title: 'The Empty Granary',
    chapters: 6,
    cast: {
      headman: { role: 'peasant', title: 'Granary witness', label: 'granary witness' },
      captain: { role: 'officer', title: 'Garrison captain', label: 'garrison captain' },
    },
    away: { 1: 'headman', 2: 'captain', 4: 'headman' },
  },
  letters: {
    title: 'Letters Beneath the Hearth',
    chapters: 5,
    cast: {
      healer: { role: 'physician', title: 'Family physician', label: 'physician' },
      relative: {
        role: 'peasant',
        title: 'Estranged relative',
        label: 'estranged relative',
        isNewcomer: true,
      },
    },
    away: { 1: 'healer', 2: 'relative' },
  },
  'child-path': {
    title: 'A Name of Their Own',
    chapters: 5,
    cast: {
      teacher: { role: 'monk', title: 'Village teacher', label: 'village teacher' },
      instructor: { role: 'samurai', title: 'Sword instructor', label: 'sword instructor' },
    },
    // With the teacher where the child was encouraged to learn.
    away: { 1: 'instructor', 2: null },
  },
  water: {
    title: 'The Water Between Us',
    chapters: 6,
    cast: {
      headman: { role: 'peasant', title: 'Upstream headman', label: 'upstream headman' },
      witness: {
        role: 'peasant',
        title: 'Keeper of the old water agreement',
        label: 'water agreement witness',
      },
    },
    away: { 1: 'headman', 2: 'witness', 4: 'headman' },
  },
};
