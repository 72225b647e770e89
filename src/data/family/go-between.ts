/** The go-between at the inn: whom she knows, what she asks, and how she speaks of a match. */
import type { BloodLineId, Gender, NpcRole } from '../../rules/records/people';

export type MatchQuality = 'plain' | 'fine' | 'exceptional';
export type CommonLineId = Extract<BloodLineId, 'kuge' | 'buke' | 'kenkaku' | 'chonin' | 'yamabito' | 'nomin'>;

/** Mon for the first introduction of a season; each further one costs more by the factor. */
export const NAKODO_FEE = 500;
export const NAKODO_FEE_GROWTH = 1.5;

/** How often she hears of somebody of each line, in the order of her book. */
export const NAKODO_LINE_WEIGHTS: readonly (readonly [line: CommonLineId, weight: number])[] = [
  ['nomin', 30],
  ['chonin', 25],
  ['buke', 15],
  ['kenkaku', 15],
  ['yamabito', 10],
  ['kuge', 5],
];

/** The purity of a match's blood, both ends included. */
export const NAKODO_PURITY_RANGES: Readonly<Record<MatchQuality, readonly [lo: number, hi: number]>> = {
  plain: [30, 60],
  fine: [55, 75],
  exceptional: [70, 85],
};

export const NAKODO_TRAIT_CHANCE: Readonly<Record<MatchQuality, number>> = { plain: 0.25, fine: 0.6, exceptional: 1 };

/** How far up the reach of their line an exceptional match's favoured attributes begin. */
export const NAKODO_FAVOURED_FLOOR = 0.75;

/** What somebody of a line does when they settle in a village. */
export const ROLE_BY_LINE: Readonly<Record<CommonLineId, Readonly<Record<Gender, NpcRole>>>> = {
  buke: { male: 'samurai', female: 'lady' },
  kuge: { male: 'officer', female: 'lady' },
  chonin: { male: 'merchant', female: 'merchant' },
  kenkaku: { male: 'talvo', female: 'talvo' },
  yamabito: { male: 'peasant', female: 'peasant' },
  nomin: { male: 'peasant', female: 'peasant' },
};

export const BIRTH_ORDER_WORDS = ['second', 'third', 'fourth', 'fifth', 'youngest'] as const;

export const NAKODO_REASONS: Readonly<Record<CommonLineId, readonly [string, string]>> = {
  kuge: ['looking past the capital for a house that will rise', 'weary of the court and its long winters'],
  buke: ['seeking a house with a blade in it', 'promised nowhere, and old enough to say so'],
  kenkaku: ['unwilling to be matched to a man who has never held a sword', 'wanting a life that moves'],
  chonin: ['seeking a household of their own to steward', 'with a head for ledgers and no shop to keep'],
  yamabito: ['come down from the high country and not going back', 'wanting a hearth below the snow line'],
  nomin: ['seeking a name to carry and a roof that is theirs', 'the fields being no life for a fifth child'],
};
