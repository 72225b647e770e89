/**
 * The course of a duel, from the bow to the ink. It runs without a page: the same seed and the same hands at the same
 * moments give the same fight.
 */
import type { CutLine } from '../../data/combat/cut-lines';
import type { ArenaId } from '../../data/combat/duel-arenas';
import { DUEL_STAGE_WIDTH } from '../../data/combat/duel-tuning';
import { clampBetween, createRng } from '../base/rng';
import type { BoutStanding, DuelMode, FighterSpec } from '../records/duel';
import { setAct, startAttack } from './duel-blows';
import type { DuelBout, DuelFighter, FighterMind } from './duel-bout';
import { makeMind, think } from './duel-mind';
import { concedeBout, fleeBout, startStep, updateFighter, useTenguLeap } from './duel-moves';
import { reachOf } from './duel-timing';
import { statsInBout } from './fighter-stats';

/** What a press of a key asks for, once. */
export type DuelDeed =
  | { kind: 'cut'; line: CutLine; heavy: boolean }
  | { kind: 'step'; around: -1 | 0 | 1 }
  | { kind: 'leap' | 'flee' | 'concede' | 'kill' | 'spare' };

/** The player's hands in one step: what is held, and what was pressed since the last. */
export interface DuelHands {
  /** 1 closes in, -1 gives ground. */
  move: -1 | 0 | 1;
  guard: CutLine | null;
  deeds: readonly DuelDeed[];
}

const START_GAP = 340;
const START_DEPTH = 0.6;

const BOW_TIME = 2.4;
/** Before the player may kill or spare: nobody decides that by a key pressed in the heat. */
export const FINISHER_DELAY = 1;
/** How far the killing blade has come when it gets there. */
const KILLING_ARC = 0.45;
/**
 * In true seconds. The first two count from the start of the beat, the third from the moment the
 * head falls.
 */
const BEAT = { fled: 0.8, decided: 1.4, beheaded: 1.9 };
const WIPE_TIME = 0.75;

function makeFighter(spec: FighterSpec, dir: 1 | -1, mind: FighterMind | null): DuelFighter {
  const p = statsInBout(spec);
  return {
    spec,
    p,
    isPlayer: dir === 1,
    x: DUEL_STAGE_WIDTH / 2 - (dir * START_GAP) / 2,
    z: -dir * START_DEPTH,
    dir,
    hp: p.maxHealth,
    hpGhost: p.maxHealth,
    fullMax: statsInBout(spec, 1).maxHealth,
    st: p.maxStamina,
    exhausted: false,
    act: 'bow',
    actT: 0,
    actDuration: 0,
    line: null,
    guard: null,
    heavy: false,
    feint: false,
    whiffed: false,
    swingArc: 0,
    windupUsed: 0,
    riposteT: 0,
    exposedT: 0,
    invulnT: 0,
    hitFlash: 0,
    moving: false,
    walk: 0,
    stepDirection: 0,
    chain: 0,
    connected: false,
    guardT: 0,
    isHasty: false,
    guardIntent: null,
    bufferLine: null,
    bufferHeavy: false,
    bufferT: 0,
    lastCut: 'mid',
    mind,
  };
}

interface DuelTerms {
  mode: DuelMode;
  arena: ArenaId;
  player: FighterSpec;
  foe: FighterSpec;
  withBokken?: boolean | undefined;
  /** The bout was fought so far already. */
  standing?: BoutStanding | undefined;
}

/**
 * A bout taken up again gets its own seed: the standing holds the lives, what was spent and the
 * end, but not where the random numbers stood.
 */
export function openBout(terms: DuelTerms, seed: number): DuelBout {
  const { mode, arena, player, foe, withBokken, standing } = terms;
  const bout: DuelBout = {
    mode,
    arena,
    isBloodless: Boolean(withBokken || mode === 'spar' || player.isYoung || foe.isYoung),
    player: makeFighter(player, 1, null),
    foe: makeFighter(foe, -1, makeMind(foe)),
    phase: 'entry',
    phaseT: 0,
    hitstopT: 0,
    timeScale: 1,
    step: 0,
    result: null,
    pending: null,
    isKilling: false,
    beheadedFor: null,
    firstStrikeSpent: false,
    leapUsed: false,
    rng: createRng(seed),
    events: [],
  };
  if (standing) takeUpBout(bout, standing);
  return bout;
}

/** Nobody is healed by leaving a fight, and nobody escapes its end. */
function takeUpBout(bout: DuelBout, { player, foe, pending, result, ...spent }: BoutStanding): void {
  // What is left in spent, once the names above are taken out, is firstStrikeSpent and leapUsed.
  // The lives must not get in here, or two numbers would replace the fighters.
  Object.assign(bout, spent);
  for (const [fighter, life] of [
    [bout.player, player],
    [bout.foe, foe],
  ] as const) {
    // Written this way round so that a life that is no number at all is passed over too; the
    // fighter then keeps the health he was made with.
    if (!(life > 0)) continue;
    fighter.hp = clampBetween(life, 1, fighter.p.maxHealth);
    fighter.hpGhost = fighter.hp;
  }
  if (result) {
    bout.result = result;
    enter(bout, 'wipe');
  } else if (pending) {
    bout.pending = pending;
    // The blade must reach him, if that is the word.
    bout.player.x = bout.foe.x - reachOf(bout.player);
    setAct(bout.player, 'idle');
    setAct(bout.foe, 'grievous');
    enter(bout, 'choice');
  }
}

export function standingOf({ player, foe, firstStrikeSpent, leapUsed, pending, result }: DuelBout): BoutStanding {
  // At least 1, because takeUpBout passes over a life of 0 and would bring a beaten fighter back
  // whole.
  const lives = { player: Math.max(1, player.hp), foe: Math.max(1, foe.hp) };
  return { ...lives, firstStrikeSpent, leapUsed, ...(pending && { pending }), ...(result && { result }) };
}

/** One step of `dt` true seconds. */
export function advanceBout(bout: DuelBout, hands: DuelHands, dt: number): void {
  const { player, foe } = bout;
  // The same list is emptied and used again, so whoever wants the events must read them before the
  // next step.
  bout.events.length = 0;
  followLife(player, dt);
  followLife(foe, dt);
  bout.hitstopT = Math.max(0, bout.hitstopT - dt);
  // A hitstop freezes the fighters while phaseT and the falling life bar run on in true time. At a
  // timeScale of 0.3 a step of 1/60 moves the fighters by 1/200 of a second.
  bout.step = bout.hitstopT > 0 ? 0 : dt * bout.timeScale;
  bout.phaseT += dt;
  // Done before the phase is played, so that a press counts in the same step, and done during a
  // hitstop as well.
  for (const deed of hands.deeds) doDeed(bout, deed);
  switch (bout.phase) {
    case 'entry':
      if (bout.phaseT >= BOW_TIME) beginFight(bout);
      break;
    case 'fight':
      if (bout.step > 0) fight(bout, hands);
      break;
    case 'choice':
      // Brings a full speed of 1 down to 0.6 at once, but lets a slower one climb there by 0.4 a
      // second.
      bout.timeScale = Math.min(0.6, bout.timeScale + 0.4 * dt);
      standBy(bout);
      break;
    case 'beat':
      runBeat(bout, dt);
      break;
    case 'wipe':
      if (bout.phaseT >= WIPE_TIME) enter(bout, 'result');
      break;
    case 'result':
  }
}

function enter(bout: DuelBout, phase: DuelBout['phase']): void {
  bout.phase = phase;
  bout.phaseT = 0;
}

/** What a blow took runs out of the bar a moment later. */
function followLife(fighter: DuelFighter, dt: number): void {
  const { hp, hpGhost } = fighter;
  // With 60 shown and 40 left the bar falls by 20 * 1.8 = 36 a second. The floor of 6 keeps it at
  // 10.8 a second near the end, so that it arrives and does not just creep closer.
  fighter.hpGhost = hp >= hpGhost ? hp : Math.max(hp, hpGhost - Math.max(6, hpGhost - hp) * 1.8 * dt);
}

function beginFight(bout: DuelBout): void {
  enter(bout, 'fight');
  setAct(bout.player, 'idle');
  setAct(bout.foe, 'idle');
  bout.events.push({ kind: 'begin' });
}

function fight(bout: DuelBout, hands: DuelHands): void {
  const { player, foe, step } = bout;
  // The mind goes first, so that the move and guard read below belong to this step. The player is
  // moved before the foe, and if that puts a result on the bout, the foe does nothing more.
  if (foe.mind) think(bout, foe.mind, step);
  updateFighter(bout, player, hands.move, hands.guard, step);
  if (!bout.result) updateFighter(bout, foe, foe.mind?.move ?? 0, foe.mind?.guard ?? null, step);
}

function standBy(bout: DuelBout): void {
  updateFighter(bout, bout.player, 0, null, bout.step);
  updateFighter(bout, bout.foe, 0, null, bout.step);
}

function doDeed(bout: DuelBout, deed: DuelDeed): void {
  switch (deed.kind) {
    case 'cut':
      startAttack(bout, bout.player, deed.line, deed.heavy);
      break;
    case 'step':
      startStep(bout, bout.player, deed.around);
      break;
    case 'leap':
      useTenguLeap(bout);
      break;
    case 'flee':
      fleeBout(bout);
      break;
    case 'concede':
      concedeBout(bout);
      break;
    case 'kill':
    case 'spare':
      chooseFinisher(bout, deed.kind);
  }
}

function chooseFinisher(bout: DuelBout, choice: 'kill' | 'spare'): void {
  const { pending, player, foe } = bout;
  if (!pending || bout.phase !== 'choice' || bout.phaseT < FINISHER_DELAY) return;
  // With pending gone, a second word among the same deeds finds nothing left to decide.
  bout.pending = null;
  enter(bout, 'beat');
  if (choice === 'spare') {
    bout.result = { ...pending, reason: 'yielded', spared: true };
    bout.timeScale = 0.5;
    setAct(foe, 'yield');
  } else {
    bout.result = { ...pending, reason: 'struck-down', overkill: Math.max(4, pending.overkill) };
    bout.timeScale = 0.22;
    bout.isKilling = true;
    // In a bout that was taken up again the player may have no line yet.
    player.line ??= 'mid';
    // An arc left over from the last cut could already be past KILLING_ARC, and runBeat would then
    // let the head fall before the blade has moved.
    player.swingArc = 0;
    setAct(player, 'swing', player.p.swing);
  }
}

function runBeat(bout: DuelBout, dt: number): void {
  const { player, foe } = bout;
  // Moves the killing swing on first, so that the arc tested below belongs to this step.
  standBy(bout);
  if (bout.isKilling && player.swingArc >= KILLING_ARC) {
    bout.isKilling = false;
    bout.beheadedFor = 0;
    setAct(foe, 'dead');
    bout.events.push({ kind: 'beheaded', of: foe });
  } else if (bout.beheadedFor !== null) {
    bout.beheadedFor += dt;
  }
  const since = bout.beheadedFor;
  if (since === null) {
    bout.timeScale = Math.min(1, bout.timeScale + 0.5 * dt);
  } else {
    // Slow for 1.4 seconds after the head falls, then faster: when the beat ends at 1.9, the speed
    // has climbed from 0.3 to about 0.6.
    bout.timeScale = since < 1.4 ? 0.3 : Math.min(1, bout.timeScale + 0.6 * dt);
  }
  // The swing runs in slowed time and may outlast the 1.4 seconds of an ordinary end, so the beat
  // waits for it.
  if (bout.isKilling) return;
  const isOver =
    since === null
      ? bout.phaseT >= (bout.result?.reason === 'fled' ? BEAT.fled : BEAT.decided)
      : since >= BEAT.beheaded;
  if (isOver) enter(bout, 'wipe');
}
