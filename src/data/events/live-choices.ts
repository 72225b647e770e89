/** Choices of events that are played out: the scene of skill, and the check that stands for it where it cannot be played. */
import type { SkillCheck } from '../../rules/records/events';
import type { NpcRole } from '../../rules/records/people';
import type { ParleyModeId } from '../people/parley';
import type { ActivityKind } from './activity-texts';

interface LiveTalk {
  readonly mode: ParleyModeId;
  /** Whoever the head is courting when absent. */
  readonly party?: {
    readonly name: string;
    readonly role: NpcRole;
    readonly age: number;
    /** The body of another kind, where their own has none of that age. */
    readonly spriteKey?: string;
  };
  readonly setting: 'street' | 'teahouse' | 'riverbank' | 'lane';
}

export interface LiveChoice extends SkillCheck {
  readonly kind: 'parley' | 'labor' | 'duel' | ActivityKind;
  /** With whom a parley is, and where. */
  readonly talk?: LiveTalk;
  /** Where the hands are at work, if not where such things are usually done. */
  readonly place?: string;
}

const OLD_SWORDSMAN = { name: 'the old swordsman', role: 'talvo', age: 66, spriteKey: 'peasant-m3' } as const;
const MONEYLENDER = { name: 'the moneylender', role: 'merchant', age: 52 } as const;
const ELDEST_GUEST = { name: 'the eldest of your guests', role: 'physician', age: 76 } as const;
const NEIGHBOUR = { name: 'the neighbour at the corner', role: 'peasant', age: 55 } as const;

/** By the water with the one who is being courted. */
const COURTING = { mode: 'court', setting: 'riverbank' } as const;

/** By event and choice. */
export const LIVE_CHOICES = {
  'rivals-insult/answer-with-steel': { kind: 'duel', stat: 'kenjutsu', difficulty: 62 },
  'night-robbery/fight-thieves': { kind: 'duel', stat: 'kenjutsu', difficulty: 55 },
  'festival-harvest/contest-arms': { kind: 'duel', stat: 'kenjutsu', difficulty: 55 },
  'wandering-teacher/impress-him': {
    kind: 'parley',
    stat: 'charisma',
    difficulty: 58,
    talk: { mode: 'talk', party: OLD_SWORDSMAN, setting: 'teahouse' },
  },
  'family-matter/negotiate': {
    kind: 'parley',
    stat: 'politics',
    difficulty: 52,
    talk: { mode: 'contest', party: MONEYLENDER, setting: 'street' },
  },
  'village-fire/join-line': { kind: 'labor', stat: 'constitution', difficulty: 50 },
  'road-stranded/help-cart': { kind: 'labor', stat: 'constitution', difficulty: 48 },
  'road-wounded-talvo/tend-wound': { kind: 'care', stat: 'learning', difficulty: 45 },
  'road-streambed/pan-sand': { kind: 'pan', stat: 'constitution', difficulty: 45 },
  'festival-hanami/compose-verse': { kind: 'poetry', stat: 'learning', difficulty: 52 },
  'festival-hanami/host-party': {
    kind: 'parley',
    stat: 'charisma',
    difficulty: 48,
    talk: { mode: 'talk', party: ELDEST_GUEST, setting: 'riverbank' },
  },
  'festival-hanami/court-festival': { kind: 'parley', stat: 'charisma', difficulty: 45, talk: COURTING },
  'festival-tanabata/court-festival': {
    kind: 'parley',
    stat: 'charisma',
    difficulty: 45,
    talk: { mode: 'court', setting: 'lane' },
  },
  'festival-tanabata/join-dance': {
    kind: 'rhythm',
    stat: 'charisma',
    difficulty: 46,
    place: 'scene-bg/festival-lane.png',
  },
  'festival-tanabata/festival-games': { kind: 'target', stat: 'constitution', difficulty: 45 },
  'festival-harvest/help-feast': { kind: 'labor', stat: 'constitution', difficulty: 45 },
  'festival-new-year/greet-village': {
    kind: 'parley',
    stat: 'charisma',
    difficulty: 45,
    talk: { mode: 'talk', party: NEIGHBOUR, setting: 'street' },
  },
} as const satisfies Record<string, LiveChoice>;
