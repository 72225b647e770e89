/** Choices of events that are played out: the scene of skill, and the check that stands for it where it cannot be played. */
import type { SkillCheck } from '../../rules/records/events';
import type { ActivityKind } from './activity-texts';

export interface LiveChoice extends SkillCheck {
  readonly kind: 'parley' | 'labor' | 'duel' | ActivityKind;
}

/** By event and choice. */
export const LIVE_CHOICES = {
  'rivals-insult/answer-with-steel': { kind: 'duel', stat: 'kenjutsu', difficulty: 62 },
  'night-robbery/fight-thieves': { kind: 'duel', stat: 'kenjutsu', difficulty: 55 },
  'festival-harvest/contest-arms': { kind: 'duel', stat: 'kenjutsu', difficulty: 55 },
  'wandering-teacher/impress-him': { kind: 'parley', stat: 'charisma', difficulty: 58 },
  'family-matter/negotiate': { kind: 'parley', stat: 'politics', difficulty: 52 },
  'village-fire/join-line': { kind: 'labor', stat: 'constitution', difficulty: 50 },
  'road-stranded/help-cart': { kind: 'labor', stat: 'constitution', difficulty: 48 },
  'road-wounded-talvo/tend-wound': { kind: 'care', stat: 'learning', difficulty: 45 },
  'road-streambed/pan-sand': { kind: 'pan', stat: 'constitution', difficulty: 45 },
  'festival-hanami/compose-verse': { kind: 'poetry', stat: 'learning', difficulty: 52 },
  'festival-hanami/host-party': { kind: 'parley', stat: 'charisma', difficulty: 48 },
  'festival-hanami/court-festival': { kind: 'parley', stat: 'charisma', difficulty: 45 },
  'festival-tanabata/court-festival': { kind: 'parley', stat: 'charisma', difficulty: 45 },
  'festival-tanabata/join-dance': { kind: 'rhythm', stat: 'charisma', difficulty: 46 },
  'festival-tanabata/festival-games': { kind: 'target', stat: 'constitution', difficulty: 45 },
  'festival-harvest/help-feast': { kind: 'labor', stat: 'constitution', difficulty: 45 },
  'festival-new-year/greet-village': { kind: 'parley', stat: 'charisma', difficulty: 45 },
} as const satisfies Record<string, LiveChoice>;
