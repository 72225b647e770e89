/** Four blood lines that reach the province only through single carriers. */
import type { BloodLineId, NpcRole } from '../../rules/records/people';

export type RareLineId = Extract<BloodLineId, 'miya' | 'tojin' | 'emishi' | 'tengusuji'>;

/** Where a carrier arrives: the capital, a trading place, the north of the map, or a shrine town. */
export type ArrivalVector = 'capital' | 'caravan' | 'north' | 'shrine';

interface RareLine {
  /** Carriers of the line in the province at one time. */
  readonly cap: number;
  readonly vector: ArrivalVector;
  /** Of an arrival at a season start. */
  readonly chance: number;
  readonly cooldownDays: number;
  readonly spawnPurity: readonly [number, number];
  readonly role: { readonly male: NpcRole; readonly female: NpcRole };
  /** The carrier's title: what people say who do not know. */
  readonly tell: string;
  /** What the go-between and the codex know. */
  readonly blurb: string;
}

/** In the order in which they may arrive. */
export const RARE_LINE_IDS: readonly RareLineId[] = ['miya', 'tojin', 'emishi', 'tengusuji'];

/** With this many carriers in the province, only a line without any still sends one. */
export const RARE_CARRIERS_IN_ALL = 5;

export const RARE_LINES: Readonly<Record<RareLineId, RareLine>> = {
  miya: {
    cap: 1,
    vector: 'capital',
    chance: 0.08,
    cooldownDays: 720,
    spawnPurity: [70, 90],
    role: { male: 'officer', female: 'lady' },
    tell: 'There is something of the old capital in their bearing',
    blurb: 'A fallen branch of the imperial house, still keeping the old forms.',
  },
  tojin: {
    cap: 2,
    vector: 'caravan',
    chance: 0.18,
    cooldownDays: 360,
    spawnPurity: [55, 80],
    role: { male: 'physician', female: 'merchant' },
    tell: 'A physician from across the western sea',
    blurb: 'Continental blood — a scholar-physician house long settled in the port towns.',
  },
  emishi: {
    cap: 3,
    vector: 'north',
    chance: 0.22,
    cooldownDays: 270,
    spawnPurity: [55, 80],
    role: { male: 'peasant', female: 'peasant' },
    tell: 'Of the old northern people, by the look of them',
    blurb: 'The old northern people — hunters of the high country, and proud of it.',
  },
  tengusuji: {
    cap: 2,
    vector: 'shrine',
    chance: 0.12,
    cooldownDays: 450,
    spawnPurity: [60, 85],
    role: { male: 'talvo', female: 'talvo' },
    tell: 'The mountain temples speak of blood like theirs',
    blurb: 'Tengu-touched, the mountain temples say — and they say it quietly.',
  },
};
