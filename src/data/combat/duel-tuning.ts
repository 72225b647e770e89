/** The numbers of the duel. Times in seconds, lengths in pixels of the stage. */
import type { NpcRole } from '../../rules/records/people';

/** The ground is wider than the picture, which follows the fighters. */
export const DUEL_STAGE_WIDTH = 1400;
/** Fighters never stand closer. */
export const DUEL_MIN_GAP = 72;
export const STRIKE_LUNGE = 20;

/** How near to the edges of the picture the ground can be walked. */
export const DUEL_DEFAULT_MARGIN = 60;
export const ARENA_MARGINS: Readonly<Record<string, readonly [left: number, right: number]>> = {
  forest: [149, 152],
  grove: [198, 291],
  night: [144, 102],
  pass: [275, 201],
  riverbank: [68, 60],
  shore: [60, 161],
  shrine: [297, 201],
  street: [302, 93],
};

/** Whoever lives by the sword. */
export const TRAINED_FIGHTERS: ReadonlySet<NpcRole> = new Set<NpcRole>(['samurai', 'officer', 'talvo']);

/** After a parry the next cut is quick and heavy. */
export const RIPOSTE_WINDOW = 0.9;
export const RIPOSTE_TUNING = { windup: 0.55, damage: 1.35 };
/** `tempo` lengthens every act. */
export const EXHAUSTION_TUNING = { tempo: 1.45, damage: 0.7, parry: 0.65, speed: 0.65, below: 0.18, over: 0.4 };
export const GUARD_MOVE_FACTOR = 0.6;
/** The moment in which a blow is felt. */
export const HITSTOP = { hit: 0.075, parry: 0.09, block: 0.05, kill: 0.16 };
/** No guard answers it. */
export const HEAVY_CUT = { windup: 1.45, damage: 1.5, breath: 22 };
/** A step around the foe leaves it `exposed`. */
export const FLANK_TUNING = { exposed: 0.8, damage: 1.4, depthStep: 1.1, depthBand: 1.6 };
/** By how many cuts went before in the chain. */
export const CHAIN_TUNING = { maxDepth: 3, windup: 1, damage: [1, 0.8, 0.65, 0.5], breath: [1, 1.3, 1.7, 2.2] };
/** What comes through a guard held early, from the untrained to the master. */
export const BLOCK_TUNING = { chipUntrained: 0.7, chipMaster: 0.2, breath: 9, stun: 0.22, pushback: 10 };
export const STEP_TUNING = { length: 0.34, invulnerable: 0.2, backstep: 52, breath: 12 };
/** A cut asked for this much too early still comes. */
export const INPUT_BUFFER_TIME = 0.18;

export const CUT_BREATH = 14;
export const PARRY_BREATH = 4;
/** A second. */
export const BREATH_BACK = { resting: 11, otherwise: 6 };
export const HIT_PUSHBACK = 14;
export const HIT_FLASH = 0.22;

export const TENGU_LEAP = { gap: 0.7, stagger: 0.9 };
/** The blow that follows whoever runs; `near` is a share of the foe's reach. */
export const PARTING_BLOW = { near: 1.3, chanceNear: 0.75, chanceFar: 0.32, pushback: 16, flash: 0.18 };

/** From the weakest to the best. */
export const TEMPERAMENTS = ['clumsy', 'wary', 'fierce', 'master'] as const;
export type DuelTemperament = (typeof TEMPERAMENTS)[number];

/** How a foe fights. Chances are those of one thought. */
export interface FoeAiProfile {
  /** Between two thoughts. */
  thinkMin: number;
  thinkMax: number;
  /** To cut when nothing invites it. */
  aggression: number;
  /** That such a cut is only feigned. */
  feint: number;
  /** The distance it likes, as a share of its reach. */
  press: number;
  /** To use an opening. */
  punish: number;
  /** To see a cut coming. */
  readWindup: number;
  /** To move the guard. */
  guardShift: number;
  /** The share of life below which it yields; 0 never. */
  yieldAt: number;
  windupMult: number;
  /** To cut where the player's guard is not. */
  aimsAround: number;
  /** To guard the line on which the player cut last. */
  remembersCut: number;
  /** To let the guard sink again. */
  dropsGuard: number;
  /** To let a cut follow on one that met. */
  chains: number;
  /** To answer a held guard with a heavy cut. */
  heavyCut: number;
}

export const DUEL_TEMPERAMENTS: Readonly<Record<DuelTemperament, FoeAiProfile>> = {
  clumsy: {
    thinkMin: 0.9,
    thinkMax: 1.5,
    aggression: 0.35,
    feint: 0,
    press: 1.05,
    punish: 0.25,
    readWindup: 0.1,
    guardShift: 0.35,
    yieldAt: 0.35,
    windupMult: 1.35,
    aimsAround: 0.15,
    remembersCut: 0.2,
    dropsGuard: 0.3,
    chains: 0,
    heavyCut: 0,
  },
  wary: {
    thinkMin: 0.65,
    thinkMax: 1.1,
    aggression: 0.5,
    feint: 0.12,
    press: 0.95,
    punish: 0.55,
    readWindup: 0.3,
    guardShift: 0.5,
    yieldAt: 0.25,
    windupMult: 1.1,
    aimsAround: 0.45,
    remembersCut: 0.4,
    dropsGuard: 0,
    chains: 0,
    heavyCut: 0.12,
  },
  fierce: {
    thinkMin: 0.45,
    thinkMax: 0.8,
    aggression: 0.75,
    feint: 0.22,
    press: 0.8,
    punish: 0.75,
    readWindup: 0.45,
    guardShift: 0.6,
    yieldAt: 0.1,
    windupMult: 1,
    aimsAround: 0.65,
    remembersCut: 0.55,
    dropsGuard: 0,
    chains: 0.45,
    heavyCut: 0.22,
  },
  master: {
    thinkMin: 0.3,
    thinkMax: 0.55,
    aggression: 0.8,
    feint: 0.35,
    press: 0.75,
    punish: 0.95,
    readWindup: 0.7,
    guardShift: 0.7,
    yieldAt: 0,
    windupMult: 0.9,
    aimsAround: 0.85,
    remembersCut: 0.7,
    dropsGuard: 0,
    chains: 0.7,
    heavyCut: 0.35,
  },
};

/** A beast neither waits nor gives up, whatever its temper. */
export const BEAST_DRIVE = { aggression: 0.72, punish: 0.7 };
