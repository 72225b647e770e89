/** A cut from the drawing back to what it meets, and how a bout is decided. */
import type { CutLine } from '../../data/combat/cut-lines';
import { DUEL_ARENAS } from '../../data/combat/duel-arenas';
import {
  ARENA_MARGINS,
  BLOCK_TUNING,
  CHAIN_TUNING,
  DUEL_DEFAULT_MARGIN,
  DUEL_MIN_GAP,
  DUEL_STAGE_WIDTH,
  EXHAUSTION_TUNING,
  HEAVY_CUT,
  HIT_FLASH,
  HIT_PUSHBACK,
  HITSTOP,
  INPUT_BUFFER_TIME,
  PARRY_BREATH,
  RIPOSTE_TUNING,
  RIPOSTE_WINDOW,
  STRIKE_LUNGE,
} from '../../data/combat/duel-tuning';
import { clampBetween, round } from '../base/rng';
import type { BoutResult } from '../records/duel';
import { arenaDepthScale, arenaRowY, BACKDROP_PACE, unprojectArenaX } from './arena-projection';
import type { DuelAct, DuelBout, DuelFighter } from './duel-bout';
import {
  attackStaminaCost,
  blockChipFraction,
  chainDamageFactor,
  effectiveParryWindow,
  mayAttack,
  reachOf,
  strikeDamageMultiplier,
  tempoOf,
} from './duel-timing';

const VIEW_WIDTH = 960;
/**
 * With the camera here, the view ends exactly at the right end of the stage.
 */
const LAST_CAMERA = DUEL_STAGE_WIDTH - VIEW_WIDTH;
/** With this share of a whole life lost beyond the last, nobody kneels any more. */
const FELLED_BELOW = -0.4;
const HIGHEST_OVERKILL = 4;

export const opponentOf = ({ player, foe }: DuelBout, fighter: DuelFighter): DuelFighter =>
  fighter.isPlayer ? foe : player;

export const isFighting = ({ phase, result }: DuelBout): boolean => phase === 'fight' && !result;

/**
 * The default of 0 is for acts without an end of their own, such as `grievous` or `yield`.
 */
export function setAct(fighter: DuelFighter, act: DuelAct, duration = 0): void {
  fighter.act = act;
  fighter.actT = duration;
  fighter.actDuration = duration;
}

/** Keeps both on the ground that the arena shows, and apart from each other. */
export function clampFighters({ player, foe, arena }: DuelBout): void {
  const layout = DUEL_ARENAS[arena];
  const [left, right] = ARENA_MARGINS[arena] ?? [DUEL_DEFAULT_MARGIN, DUEL_DEFAULT_MARGIN];
  const keepIn = (fighter: DuelFighter): void => {
    const scale = arenaDepthScale(layout, arenaRowY(layout, fighter.z));
    // Margins are places on the screen, so each is turned back to the ground at the fighter's own
    // depth: the left one with the camera at its start, the right one with the camera at its end
    // and the backdrop shifted to match.
    const least = unprojectArenaX(layout, left, 0, 0, scale);
    const most = unprojectArenaX(layout, VIEW_WIDTH - right, LAST_CAMERA, BACKDROP_PACE * LAST_CAMERA, scale);
    // Should the two bounds ever cross, the left one holds.
    fighter.x = clampBetween(fighter.x, least, Math.max(least, most));
  };
  keepIn(player);
  keepIn(foe);
  // Signed, with the player on the left: a gap 20 too small moves each by 10, and fighters who
  // have passed each other are put back in order.
  const missing = DUEL_MIN_GAP - (foe.x - player.x);
  if (missing <= 0) return;
  player.x -= missing / 2;
  foe.x += missing / 2;
}

/** True when the blade is drawn back. The player's cut that comes a moment too early is kept for that moment. */
export function startAttack(bout: DuelBout, fighter: DuelFighter, line: CutLine, heavy = false): boolean {
  if (!isFighting(bout)) return false;
  // Only the player's early cut is kept, and the answer is still false because no blade has moved
  // yet. A foe's early cut is simply dropped.
  if (!mayAttack(fighter)) {
    if (fighter.isPlayer) {
      fighter.bufferLine = line;
      fighter.bufferHeavy = heavy;
      fighter.bufferT = INPUT_BUFFER_TIME;
    }
    return false;
  }
  // A cut out of the recovery continues the chain, so after `chain` 1 it has depth 2; from any
  // other act it starts at 0. A heavy cut pays its own price and sets the chain back to 0.
  const follows = fighter.act === 'recover';
  const depth = follows ? fighter.chain + 1 : 0;
  const cost = heavy ? HEAVY_CUT.breath : attackStaminaCost(depth);
  // Tested before anything is changed, so a cut refused for want of breath costs nothing.
  if (fighter.st < cost) return false;

  fighter.bufferLine = null;
  fighter.st -= cost;
  fighter.chain = heavy ? 0 : depth;
  fighter.heavy = heavy;
  fighter.feint = false;
  fighter.line = line;
  fighter.lastCut = line;
  fighter.guard = null;
  // Kept on the fighter because `resolveSwing` measures the parry window against it. A running
  // riposte shortens the windup here but is not used up; `landHit` does that.
  fighter.windupUsed =
    fighter.p.windup *
    (fighter.riposteT > 0 ? RIPOSTE_TUNING.windup : 1) *
    tempoOf(fighter) *
    (fighter.mind?.profile.windupMult ?? 1) *
    (heavy ? HEAVY_CUT.windup : 1) *
    (follows ? CHAIN_TUNING.windup : 1);
  setAct(fighter, 'windup', fighter.windupUsed);
  bout.events.push({ kind: 'windup', by: fighter });
  return true;
}

/** The blade comes: into the air, onto a guard, or into a body. */
export function resolveSwing(bout: DuelBout, striker: DuelFighter): void {
  const target = opponentOf(bout, striker);
  // The lunge comes before the distance is measured, so it adds to the reach, less whatever
  // `clampFighters` takes back.
  striker.x += striker.dir * STRIKE_LUNGE;
  clampFighters(bout);
  striker.swingArc = 0;
  // A cut that falls short returns before the first strike is marked as spent, so the player still
  // has it.
  if (Math.abs(striker.x - target.x) > reachOf(striker) || target.invulnT > 0) {
    striker.whiffed = true;
    striker.connected = false;
    setAct(striker, 'swing', striker.p.swing);
    bout.events.push({ kind: 'whiff', by: striker });
    return;
  }

  const firstStrike = striker.isPlayer && !bout.firstStrikeSpent ? striker.spec.firstStrike : null;
  // The first cut within reach uses it up, even when it is blocked or parried.
  if (striker.isPlayer) bout.firstStrikeSpent = true;
  // The guard must be on the very line of the cut and the target idle or recovering. A heavy cut
  // goes through any guard.
  const isGuarded =
    !striker.heavy &&
    target.exposedT === 0 &&
    target.guard === striker.line &&
    (target.act === 'idle' || target.act === 'recover') &&
    !firstStrike?.unparryable;
  // `guardT` grows from the last change of guard, so a small value means a late one, which
  // parries. A hasty guard still holds, but only as a block.
  const isLate = target.guardT <= effectiveParryWindow(target.p, striker.windupUsed, target.exhausted);
  if (!isGuarded) landHit(bout, striker, target, firstStrike?.damage ?? null);
  else if (isLate && !target.isHasty) landOnParry(bout, striker, target);
  else landOnBlock(bout, striker, target);
}

function landOnParry(bout: DuelBout, striker: DuelFighter, target: DuelFighter): void {
  const stagger = striker.p.parriedStagger * tempoOf(striker);
  target.st = Math.max(0, target.st - PARRY_BREATH);
  // The riposte lasts at least as long as the striker staggers.
  target.riposteT = Math.max(RIPOSTE_WINDOW, stagger);
  striker.connected = false;
  striker.chain = 0;
  setAct(striker, 'parried', stagger);
  holdStill(bout, HITSTOP.parry);
  bout.events.push({ kind: 'parry', by: target, of: striker });
}

function landOnBlock(bout: DuelBout, striker: DuelFighter, target: DuelFighter): void {
  const weight = chainDamageFactor(striker.chain) * (striker.exhausted ? EXHAUSTION_TUNING.damage : 1);
  const chip = Math.max(1, round(striker.p.damage * blockChipFraction(target.p) * weight));
  // A blocked cut never decides the bout: with 3 life left, a chip of 5 leaves 1.
  target.hp = Math.max(1, target.hp - chip);
  target.st = Math.max(0, target.st - BLOCK_TUNING.breath);
  // `dir` points at the opponent, so taking it away moves the target back.
  target.x -= target.dir * BLOCK_TUNING.pushback;
  striker.connected = true;
  clampFighters(bout);
  setAct(striker, 'swing', striker.p.swing);
  // A target caught in its recovery stays in it and is not stunned.
  if (target.act !== 'recover') setAct(target, 'hitstun', BLOCK_TUNING.stun);
  holdStill(bout, HITSTOP.block);
  bout.events.push({ kind: 'block', by: target, of: striker });
}

function landHit(bout: DuelBout, striker: DuelFighter, target: DuelFighter, firstStrike: number | null): void {
  // Read before `riposteT` is cleared below, since both the damage and the result need it.
  const riposting = striker.riposteT > 0;
  const multiplier = strikeDamageMultiplier({
    heavy: striker.heavy,
    riposting,
    firstStrike,
    exposed: target.exposedT > 0,
    depth: striker.chain,
    exhausted: striker.exhausted,
  });
  // The draw varies the damage from 0.88 to just under 1.12 times: a plain 20 becomes 18 to 22.
  // Only a hit draws here; whiffs, parries and blocks do not.
  const damage = Math.max(1, round(striker.p.damage * multiplier * (0.88 + 0.24 * bout.rng.next())));
  const lifeBefore = Math.max(1, target.hp);
  // May fall below 0; `endBout` needs the depth to tell a felled loser from a kneeling one.
  target.hp -= damage;
  target.guard = null;
  target.line = null;
  target.chain = 0;
  target.connected = false;
  target.hitFlash = HIT_FLASH;
  target.x -= target.dir * HIT_PUSHBACK;
  setAct(target, 'hitstun', target.p.hitstun);
  striker.riposteT = 0;
  striker.connected = true;
  setAct(striker, 'swing', striker.p.swing);
  clampFighters(bout);
  const fatal = target.hp <= 0;
  holdStill(bout, fatal ? HITSTOP.kill : HITSTOP.hit);
  bout.events.push({ kind: 'hit', by: striker, of: target, fatal });
  if (!fatal) return;
  // Damage of 30 against 10 life left gives an overkill of 3; 60 would give 6 and is held at 4.
  endBout(bout, target, bout.mode === 'steel' ? 'struck-down' : 'yielded', {
    overkill: clampBetween(damage / lifeBefore, 1, HIGHEST_OVERKILL),
    riposte: riposting,
  });
}

function holdStill(bout: DuelBout, seconds: number): void {
  // The longer stop wins; stops do not add up.
  bout.hitstopT = Math.max(bout.hitstopT, seconds);
}

const hurtShare = ({ hp, p }: DuelFighter): number => 1 - Math.max(0, hp) / p.maxHealth;

/** A beaten foe waits for the player's word where steel is drawn; anything else is decided at once. */
export function endBout(
  bout: DuelBout,
  loser: DuelFighter,
  reason: BoutResult['reason'],
  details: Partial<BoutResult> = {},
): void {
  // The first decision stands, also while it still waits for the player's word.
  if (bout.result || bout.pending) return;
  const winner = opponentOf(bout, loser);
  const result: BoutResult = {
    winner: winner.isPlayer ? 'player' : 'foe',
    reason,
    overkill: 1,
    winnerHurtFrac: hurtShare(winner),
    loserHurtFrac: hurtShare(loser),
    riposte: false,
    ...details,
  };
  bout.phaseT = 0;
  const isPlayersWord = winner.isPlayer && bout.mode === 'steel' && !loser.spec.beast;
  // The young are let go without a question.
  if (isPlayersWord && loser.spec.isYoung) Object.assign(result, { reason: 'yielded', overkill: 1, spared: true });
  else if (isPlayersWord) {
    // `result` stays null until the player has chosen, but the change of phase already makes
    // `isFighting` false, so no new cut can start.
    bout.pending = result;
    bout.phase = 'choice';
    bout.timeScale = 0.3;
    setAct(loser, 'grievous');
    bout.events.push({ kind: 'mercy-asked' });
    return;
  }
  bout.result = result;
  bout.phase = 'beat';
  bout.timeScale = result.reason === 'struck-down' ? 0.22 : result.reason === 'fled' ? 0.6 : 0.5;
  // With a full life of 100, a loser at -40 or less is dead and one at -39 kneels. The young are
  // never shown dead here.
  const isFelled = loser.hp <= FELLED_BELOW * loser.p.maxHealth && !loser.spec.isYoung;
  if (result.reason === 'struck-down') setAct(loser, isFelled ? 'dead' : 'grievous');
  else if (result.reason !== 'fled') setAct(loser, 'yield');
  bout.events.push({ kind: 'decided', reason: result.reason });
}
