/** A running duel as its rules move it and its picture shows it. Types only. */
import type { CutLine } from '../../data/combat/cut-lines';
import type { ArenaId } from '../../data/combat/duel-arenas';
import type { DuelTemperament, FoeAiProfile } from '../../data/combat/duel-tuning';
import type { Rng } from '../base/rng';
import type { BoutResult, DuelMode, FighterSpec, FighterStats } from '../records/duel';

/**
 * `choice`: a beaten foe's life is weighed. `beat`: the moment after the decision. `wipe`: ink runs over the picture.
 * `result`: it stays, and the words of the end lie over it.
 */
export type DuelPhase = 'entry' | 'fight' | 'choice' | 'beat' | 'wipe' | 'result';

/** `bow`, `idle`, `grievous`, `yield` and `dead` last until something else happens; the others run out by `actT`. */
export type DuelAct =
  'bow' | 'idle' | 'windup' | 'swing' | 'recover' | 'parried' | 'hitstun' | 'step' | 'grievous' | 'yield' | 'dead';

/** Lengths in pixels of the flat ground, times in seconds. `arena-projection` leads from here to the painted arena. */
export interface DuelFighter {
  readonly spec: FighterSpec;
  readonly p: FighterStats;
  readonly isPlayer: boolean;
  x: number;
  /** Depth, -0.8 near the viewer to 0.8 far. */
  z: number;
  /** 1 for the player, who stands left and looks right; -1 for the foe. */
  readonly dir: 1 | -1;
  /** Below 0 after a deciding blow. */
  hp: number;
  /** Runs after `hp`, so that a lost piece of life is seen for a moment. */
  hpGhost: number;
  /** The life of the same fighter unhurt: the whole length of the bar. */
  readonly fullMax: number;
  /** Breath. */
  st: number;
  exhausted: boolean;
  act: DuelAct;
  /** Left of the act, and its whole length. */
  actT: number;
  actDuration: number;
  /** Of the cut drawn back or struck; it stays while the blade comes back. */
  line: CutLine | null;
  /** The guard that the blade has taken. */
  guard: CutLine | null;
  heavy: boolean;
  /** A blade drawn back that will not come; the foe's only. */
  feint: boolean;
  /** The cut met nothing. */
  whiffed: boolean;
  /** 0..1 of the cut under way. */
  swingArc: number;
  /** The length of the current or last drawing back. */
  windupUsed: number;
  /** The next cut is quick and heavy. */
  riposteT: number;
  /** Somebody stepped around: no guard helps. */
  exposedT: number;
  invulnT: number;
  hitFlash: number;
  moving: boolean;
  /** Radians; a full turn for each 100 pixels walked. */
  walk: number;
  /** -`dir` for a step back, 0 for one around the other. */
  stepDirection: number;
  /** Which cut of a chain this is, 0..3, and whether the last one met blade or body. */
  chain: number;
  connected: boolean;
  /** Since the guard was last changed: a late one parries. */
  guardT: number;
  /** It came too soon after another one to parry. */
  isHasty: boolean;
  guardIntent: CutLine | null;
  /** A cut asked for a moment too early. */
  bufferLine: CutLine | null;
  bufferHeavy: boolean;
  bufferT: number;
  /** The line of the latest cut: whoever stands opposite remembers it. */
  lastCut: CutLine;
  /** Who fights by himself; null for the player. */
  readonly mind: FighterMind | null;
}

/** What moves a fighter without hands on the keys. */
export interface FighterMind {
  readonly temperament: DuelTemperament;
  readonly profile: FoeAiProfile;
  /** Until the next thought. */
  thinkT: number;
  /** While it runs after a feint, every thought is a cut. */
  feintT: number;
  /** What it wants now: 1 closes in, -1 gives ground. */
  move: -1 | 0 | 1;
  guard: CutLine | null;
  /** Of the other's present cut: seen or not, null before it was looked at. */
  hasRead: boolean | null;
  hasAnswered: boolean;
  willDodge: boolean;
  /** The next cut of its own chain was thought about in this recovery. */
  hasFollowed: boolean;
}

/** What has happened in a step; for sparks, blood, sounds and the shaking of the picture. */
export type BoutEvent =
  /** A blade is drawn back. */
  | { kind: 'windup'; by: DuelFighter }
  /** It cuts the air. */
  | { kind: 'whiff'; by: DuelFighter }
  /** `by` parried; the other staggers. */
  | { kind: 'parry'; by: DuelFighter; of: DuelFighter }
  /** `by` held the blade, but felt it. */
  | { kind: 'block'; by: DuelFighter; of: DuelFighter }
  /** `of` is struck; `fatal` when nothing is left of its life. */
  | { kind: 'hit'; by: DuelFighter; of: DuelFighter; fatal: boolean }
  | { kind: 'step'; by: DuelFighter }
  | { kind: 'leap'; by: DuelFighter }
  /** Whoever ran was struck from behind. */
  | { kind: 'parting'; by: DuelFighter; of: DuelFighter }
  /** The fight begins. */
  | { kind: 'begin' }
  /** A beaten foe waits for the player's word. */
  | { kind: 'mercy-asked' }
  | { kind: 'decided'; reason: BoutResult['reason'] }
  /** The last cut goes through the neck of a kneeling foe. */
  | { kind: 'beheaded'; of: DuelFighter };

export interface DuelBout {
  readonly mode: DuelMode;
  readonly arena: ArenaId;
  /** Wooden swords, or somebody who is not of age yet. */
  readonly isBloodless: boolean;
  readonly player: DuelFighter;
  readonly foe: DuelFighter;
  phase: DuelPhase;
  /** Since the phase began, in true seconds. */
  phaseT: number;
  /** While it runs, everything stands still. */
  hitstopT: number;
  /** Slow motion below 1. */
  timeScale: number;
  /** How much time the last step moved the fighters, and what flies about: 0 in a hitstop. */
  step: number;
  result: BoutResult | null;
  /** Waits for kill or mercy. */
  pending: BoutResult | null;
  /** The player kills: the foe falls when the blade gets there. */
  isKilling: boolean;
  /** True seconds since the foe lost its head. */
  beheadedFor: number | null;
  firstStrikeSpent: boolean;
  leapUsed: boolean;
  readonly rng: Rng;
  /** Of the last step only. */
  events: BoutEvent[];
}
