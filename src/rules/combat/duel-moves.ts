/** Footwork, guard and breath of both fighters, and the ways out of a bout. */
import type { CutLine } from '../../data/combat/cut-lines';
import {
  BREATH_BACK,
  DUEL_MIN_GAP,
  EXHAUSTION_TUNING,
  FLANK_TUNING,
  GUARD_MOVE_FACTOR,
  PARTING_BLOW,
  STEP_TUNING,
  TENGU_LEAP,
} from '../../data/combat/duel-tuning';
import { clampBetween } from '../base/rng';
import { clampFighters, endBout, isFighting, opponentOf, resolveSwing, setAct, startAttack } from './duel-blows';
import type { DuelBout, DuelFighter } from './duel-bout';
import { isFree, isTimed, mayAttack, parryWindow, reachOf, tempoOf } from './duel-timing';

/**
 * Distance walked for one full turn of the walk phase, 2π.
 */
const STRIDE = 100;
/** A step around counts when it takes the fighter this far off the other's line. */
const FLANK_DEPTH = 0.6 * FLANK_TUNING.depthStep;
/** How long the body moves in a step; the rest of it is finding one's feet. */
const STEP_GLIDE = 0.18;
/** After a feint the foe means it. */
const FEINT_FOLLOW_UP = 0.7;

/** One step of time for one fighter. `move` is 1 to close in, -1 to give ground. */
export function updateFighter(
  bout: DuelBout,
  fighter: DuelFighter,
  move: -1 | 0 | 1,
  guardIntent: CutLine | null,
  dt: number,
): void {
  breathe(fighter, fighter.act === 'idle' && move === 0 && !guardIntent, dt);
  fighter.riposteT = Math.max(0, fighter.riposteT - dt);
  fighter.hitFlash = Math.max(0, fighter.hitFlash - dt);
  fighter.invulnT = Math.max(0, fighter.invulnT - dt);
  fighter.exposedT = Math.max(0, fighter.exposedT - dt);
  fighter.guardT += dt;
  // The running act is moved on before guard, buffered cut and walk, so a fighter whose act ends
  // in this step can already use the same step for something new.
  if (isTimed(fighter.act)) runAct(bout, fighter, dt);
  fighter.moving = false;

  holdGuard(fighter, guardIntent);
  fighter.bufferT = Math.max(0, fighter.bufferT - dt);
  // Tried after the buffer's time is taken off but before the line is forgotten, so a cut buffered
  // to the very last moment still gets its chance.
  if (fighter.bufferLine && mayAttack(fighter)) startAttack(bout, fighter, fighter.bufferLine, fighter.bufferHeavy);
  if (fighter.bufferT === 0) fighter.bufferLine = null;
  if (move !== 0 && bout.phase === 'fight' && isFree(fighter)) walk(bout, fighter, move, guardIntent !== null, dt);
}

function breathe(fighter: DuelFighter, isResting: boolean, dt: number): void {
  const { act, p } = fighter;
  if (act !== 'windup' && act !== 'swing' && act !== 'step') {
    const rate = isResting ? BREATH_BACK.resting : BREATH_BACK.otherwise;
    fighter.st = Math.min(p.maxStamina, fighter.st + rate * dt);
  }
  const left = fighter.st / p.maxStamina;
  // Two thresholds keep the state from flickering. If they were 0.1 and 0.3, a fighter at 0.2
  // would stay exhausted when coming from below and stay fresh when coming from above.
  fighter.exhausted = fighter.exhausted ? left <= EXHAUSTION_TUNING.over : left < EXHAUSTION_TUNING.below;
}

function runAct(bout: DuelBout, fighter: DuelFighter, dt: number): void {
  // A step around has direction 0 and has already moved the fighter in depth, so only a step back
  // glides along x.
  if (fighter.act === 'step' && fighter.stepDirection !== 0) {
    const since = fighter.actDuration - fighter.actT;
    fighter.x += fighter.stepDirection * STEP_TUNING.backstep * easedStepDelta(since, since + dt);
    clampFighters(bout);
  }
  fighter.actT = Math.max(0, fighter.actT - dt);
  if (fighter.act === 'swing') {
    // The floor of 0.01 keeps a swing of zero length from dividing by zero.
    fighter.swingArc = Math.min(1, fighter.swingArc + dt / Math.max(0.01, fighter.p.swing));
  }
  if (fighter.actT === 0) endAct(bout, fighter);
}

/**
 * A swing leads into recovery and a windup into its blow through resolveSwing. Every other act
 * falls back to idle, which also ends the chain and forgets the line.
 */
function endAct(bout: DuelBout, fighter: DuelFighter): void {
  if (fighter.act === 'swing') {
    const { recover, whiffRecover } = fighter.p;
    setAct(fighter, 'recover', (fighter.whiffed ? whiffRecover : recover) * tempoOf(fighter));
    fighter.whiffed = false;
    return;
  }
  if (fighter.act === 'windup') {
    // No blow falls from a feint, nor once the bout has a result or one pending. A feinting foe
    // with a mind gets the time in which considerCut skips its roll for aggression.
    if (!fighter.feint && !bout.result && !bout.pending) {
      resolveSwing(bout, fighter);
      return;
    }
    if (fighter.feint && fighter.mind) fighter.mind.feintT = FEINT_FOLLOW_UP;
    fighter.feint = false;
  }
  fighter.line = null;
  fighter.chain = 0;
  fighter.connected = false;
  setAct(fighter, 'idle');
}

/** A guard that jumps from line to line can still block, but no longer parry. */
function holdGuard(fighter: DuelFighter, intent: CutLine | null): void {
  // guardT still holds the age of the previous intent here, so it must be compared before it is
  // reset. Only the player can be marked hasty.
  if (intent !== fighter.guardIntent) {
    fighter.isHasty = fighter.isPlayer && fighter.guardT < parryWindow(fighter.p);
    fighter.guardT = 0;
    fighter.guardIntent = intent;
  }
  // The intent is remembered even while the fighter is busy; the guard itself follows only when he
  // is free.
  if (isFree(fighter)) fighter.guard = intent;
}

function walk(bout: DuelBout, fighter: DuelFighter, move: -1 | 1, isGuarding: boolean, dt: number): void {
  const pace = (isGuarding ? GUARD_MOVE_FACTOR : 1) * (fighter.exhausted ? EXHAUSTION_TUNING.speed : 1);
  const from = fighter.x;
  fighter.x += move * fighter.dir * fighter.p.moveSpeed * pace * dt;
  clampFighters(bout);
  // Measured after clamping, so a fighter held back by a limit neither advances his walk nor
  // counts as moving.
  const walked = fighter.x - from;
  fighter.walk += (walked * fighter.dir * 2 * Math.PI) / STRIDE;
  fighter.moving = Math.abs(walked) > 0.001;
}

/** The share of a step's way that is covered between two moments since it began. */
function easedStepDelta(from: number, to: number): number {
  // Fast at first, then slowing: halfway through the glide 1 − 0.5³ = 0.875 of the way is already
  // covered, and after its end nothing more is added.
  const covered = (t: number) => 1 - (1 - clampBetween(t / STEP_GLIDE, 0, 1)) ** 3;
  return Math.max(0, covered(to) - covered(from));
}

/** `around` is -1 to pass the other on the viewer's side, 1 behind; 0 is a step back. */
export function startStep(bout: DuelBout, fighter: DuelFighter, around: -1 | 0 | 1 = 0): void {
  // A refused step changes nothing: no breath is spent and the guard stays up.
  if (!isFighting(bout) || !isFree(fighter) || fighter.st < STEP_TUNING.breath) return;
  fighter.st -= STEP_TUNING.breath;
  fighter.guard = null;
  fighter.line = null;
  fighter.bufferLine = null;
  fighter.chain = 0;
  fighter.connected = false;
  fighter.invulnT = STEP_TUNING.invulnerable;
  fighter.stepDirection = around === 0 ? -fighter.dir : 0;
  if (around !== 0) stepAround(fighter, opponentOf(bout, fighter), around);
  clampFighters(bout);
  setAct(fighter, 'step', STEP_TUNING.length);
  bout.events.push({ kind: 'step', by: fighter });
}

function stepAround(fighter: DuelFighter, opponent: DuelFighter, around: -1 | 1): void {
  const { depthBand, depthStep, exposed } = FLANK_TUNING;
  const from = fighter.z;
  fighter.z = clampBetween(from + around * depthStep, -depthBand / 2, depthBand / 2);
  // The step earns nothing when the edge of the band cut it short or when it ends too near the
  // other's line. Otherwise the opponent loses his guard and stands exposed, and the fighter may
  // riposte for as long.
  if (Math.abs(fighter.z - from) < FLANK_DEPTH || Math.abs(fighter.z - opponent.z) < FLANK_DEPTH) return;
  opponent.exposedT = Math.max(opponent.exposedT, exposed);
  opponent.guard = null;
  fighter.riposteT = Math.max(fighter.riposteT, exposed);
}

export function useTenguLeap(bout: DuelBout): void {
  const { player, foe } = bout;
  if (!isFighting(bout) || !player.spec.tenguLeap || bout.leapUsed || player.act !== 'idle') return;
  // Spent only after all conditions hold, so a leap that is refused can still be used later in the
  // bout.
  bout.leapUsed = true;
  player.x = foe.x - Math.max(DUEL_MIN_GAP, TENGU_LEAP.gap * reachOf(player));
  clampFighters(bout);
  foe.guard = null;
  foe.line = null;
  setAct(foe, 'parried', TENGU_LEAP.stagger);
  // The riposte lasts exactly as long as the foe's stagger.
  player.riposteT = TENGU_LEAP.stagger;
  bout.events.push({ kind: 'leap', by: player });
}

export const mayFlee = ({ mode, foe }: DuelBout): boolean => mode === 'steel' || foe.spec.beast !== undefined;

/** Whoever runs from close by is mostly struck from behind; the blow is told, and settled after the bout. */
export function fleeBout(bout: DuelBout): void {
  if (!isFighting(bout) || !mayFlee(bout)) return;
  const { player, foe, rng } = bout;
  const isNear = Math.abs(foe.x - player.x) <= PARTING_BLOW.near * reachOf(foe);
  let hurt = 0;
  if (rng.chance(isNear ? PARTING_BLOW.chanceNear : PARTING_BLOW.chanceFar)) {
    // Damage 20 against 100 health with a roll of 0.5 gives 20 × 1.05 / 100 = 0.21, capped at 1.
    // No hp is taken here: the share travels in the result, and applyDuelOutcome later turns it
    // into a wound of 21.
    hurt = Math.min(1, (foe.p.damage * (0.9 + 0.3 * rng.next())) / player.p.maxHealth);
    player.hitFlash = PARTING_BLOW.flash;
    player.x -= player.dir * PARTING_BLOW.pushback;
    clampFighters(bout);
    setAct(player, 'hitstun', player.p.hitstun);
    foe.line = 'mid';
    foe.swingArc = 0;
    setAct(foe, 'swing', foe.p.swing);
    bout.events.push({ kind: 'parting', by: foe, of: player });
  }
  endBout(bout, player, 'fled', { winnerHurtFrac: 0, loserHurtFrac: hurt });
}

/** The player's surrender. A beast takes none. */
export function concedeBout(bout: DuelBout): void {
  if (!isFighting(bout) || bout.foe.spec.beast) return;
  // With steel the reason is 'conceded', which lets a foe with a context judge the head. In other
  // modes it is 'yielded', which is settled as an ordinary hurt.
  endBout(bout, bout.player, bout.mode === 'steel' ? 'conceded' : 'yielded');
}
