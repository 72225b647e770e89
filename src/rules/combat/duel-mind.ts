/** How a foe thinks: where it wants to stand, what it guards, when it cuts. */
import { CUT_LINES, type CutLine } from '../../data/combat/cut-lines';
import {
  BEAST_DRIVE,
  CUT_BREATH,
  DUEL_TEMPERAMENTS,
  type DuelTemperament,
  type FoeAiProfile,
  HEAVY_CUT,
  STEP_TUNING,
  TEMPERAMENTS,
  TRAINED_FIGHTERS,
} from '../../data/combat/duel-tuning';
import { clampBetween } from '../base/rng';
import type { FighterSpec } from '../records/duel';
import type { NpcRole } from '../records/people';
import { endBout, opponentOf, startAttack } from './duel-blows';
import type { DuelBout, DuelFighter, FighterMind } from './duel-bout';
import { concedeBout, startStep } from './duel-moves';
import { attackStaminaCost, isFree, mayAttack, parryWindow, reachOf } from './duel-timing';

/** Before the first thought of a bout. */
const COMPOSURE = 0.4;
/** Breath that must be left, in cuts: to attack, to stand one's ground, for a heavy cut. */
const WINDED = 1.5 * CUT_BREATH;
const SPENT = 1.2 * CUT_BREATH;
const AMPLE = 1.4 * HEAVY_CUT.breath;
const DODGE = { breath: 2 * STEP_TUNING.breath, chance: 0.25, before: 0.16 };
/** Pixels around the distance it likes. */
const EASE = 12;
/** Coming to cut takes more nerve than cutting whoever stands in reach. */
const BOLDNESS = 0.5;

const atLeast = (a: DuelTemperament, b: DuelTemperament): DuelTemperament =>
  TEMPERAMENTS.indexOf(a) < TEMPERAMENTS.indexOf(b) ? b : a;

export function duelTemperament(role: NpcRole, kenjutsu: number): DuelTemperament {
  const k = clampBetween(kenjutsu, 0, 100);
  const bySkill = k >= 70 ? 'master' : k >= 50 ? 'fierce' : k >= 32 ? 'wary' : 'clumsy';
  if (role === 'emperor') return 'master';
  if (role === 'lord') return atLeast(bySkill, 'fierce');
  return TRAINED_FIGHTERS.has(role) ? atLeast(bySkill, 'wary') : bySkill;
}

/** Waits for nothing and answers blades before they fall. */
const isAggressiveTemperament = (temperament: DuelTemperament): boolean =>
  temperament === 'fierce' || temperament === 'master';

function foeAiProfile(temperament: DuelTemperament, isBeast: boolean): FoeAiProfile {
  const profile = DUEL_TEMPERAMENTS[temperament];
  if (!isBeast) return profile;
  return {
    ...profile,
    yieldAt: 0,
    aggression: Math.max(BEAST_DRIVE.aggression, profile.aggression),
    punish: Math.max(BEAST_DRIVE.punish, profile.punish),
  };
}

export function makeMind({ role, kenjutsu, beast }: FighterSpec): FighterMind {
  const temperament = duelTemperament(role, kenjutsu);
  return {
    temperament,
    profile: foeAiProfile(temperament, beast !== undefined),
    thinkT: COMPOSURE,
    feintT: 0,
    hasBegun: false,
    move: 0,
    guard: null,
    hasRead: null,
    hasAnswered: false,
    willDodge: false,
    hasFollowed: false,
    plan: null,
    gatherT: 0,
    shakenT: 0,
    isClosing: false,
  };
}

/** Sets what the fighter wants in this step; its cuts and steps begin at once. */
export function think(bout: DuelBout, self: DuelFighter, mind: FighterMind, dt: number): void {
  const other = opponentOf(bout, self);
  mind.guard = self.guard;
  mind.feintT = Math.max(0, mind.feintT - dt);
  mind.thinkT -= dt;
  // Whoever came to cut does not stop to think again.
  if (mind.isClosing && gapBetween(self, other) <= reachOf(self)) mind.thinkT = 0;
  feelBlow(self, mind, dt);
  watchBlade(bout, self, mind, other);
  gather(bout, self, mind, dt);
  followUp(bout, self, mind, other);
  if (mind.thinkT <= 0) {
    mind.hasBegun = true;
    const { thinkMin, thinkMax, yieldAt } = mind.profile;
    mind.thinkT = thinkMin + (thinkMax - thinkMin) * bout.rng.next();
    if (self.hp / self.p.maxHealth < yieldAt) {
      mind.move = 0;
      if (self.isPlayer) concedeBout(bout);
      else endBout(bout, self, 'yielded');
      return;
    }
    if (!mind.plan) {
      shiftGuard(bout, self, mind, other);
      considerCut(bout, self, mind, other);
    }
  }
  mind.move = self.act === 'idle' && mind.hasBegun ? wantedMove(self, mind, other) : 0;
}

function feelBlow(self: DuelFighter, mind: FighterMind, dt: number): void {
  mind.shakenT = Math.max(0, mind.shakenT - dt);
  if (self.hitFlash > 0) mind.shakenT = mind.profile.shaken;
}

/** The blade comes to rest on its line before it is drawn back. Whoever is struck meanwhile forgets what he wanted. */
function gather(bout: DuelBout, self: DuelFighter, mind: FighterMind, dt: number): void {
  const { plan } = mind;
  if (!plan) return;
  mind.gatherT -= dt;
  if (self.act !== 'idle') mind.plan = null;
  else if (mind.gatherT > 0) mind.guard = plan.line;
  else {
    mind.plan = null;
    if (startAttack(bout, self, plan.line, plan.heavy)) self.feint = plan.feint;
  }
}

function watchBlade(bout: DuelBout, self: DuelFighter, mind: FighterMind, other: DuelFighter): void {
  if (other.act !== 'windup' || !other.line) {
    mind.hasRead = null;
    mind.hasAnswered = false;
    mind.willDodge = false;
    return;
  }
  const { rng } = bout;
  const { temperament, profile } = mind;
  if (mind.hasRead === null) {
    mind.hasRead = rng.chance(profile.readWindup);
    if (mind.hasRead && other.heavy) forestall(bout, self, mind, other);
  }
  const isDue = !isAggressiveTemperament(temperament) || other.actT <= 0.9 * parryWindow(self.p, self.exhausted);
  if (!mind.hasAnswered && isDue && isFree(self)) {
    mind.hasAnswered = true;
    if (rng.chance(profile.readWindup)) {
      mind.willDodge = temperament === 'master' && self.st > DODGE.breath && rng.chance(DODGE.chance);
      if (!mind.willDodge) mind.guard = other.line;
      mind.plan = null;
    }
  }
  if (mind.willDodge && other.actT <= DODGE.before) {
    mind.willDodge = false;
    startStep(bout, self);
  }
}

/** A heavy cut is slow: whoever sees it in time is there first. */
function forestall(bout: DuelBout, self: DuelFighter, mind: FighterMind, other: DuelFighter): void {
  const isQuicker = self.p.windup * mind.profile.windupMult < other.actT;
  if (!isQuicker || !isFree(self) || self.st < WINDED || gapBetween(self, other) > reachOf(self)) return;
  if (bout.rng.chance(mind.profile.punish)) startAttack(bout, self, chooseLine(bout, mind, other));
}

function followUp(bout: DuelBout, self: DuelFighter, mind: FighterMind, other: DuelFighter): void {
  if (self.act !== 'recover') mind.hasFollowed = false;
  else if (!mind.hasFollowed && mayAttack(self) && gapBetween(self, other) <= reachOf(self)) {
    mind.hasFollowed = true;
    if (self.st > attackStaminaCost(self.chain + 1) && bout.rng.chance(mind.profile.chains)) {
      startAttack(bout, self, chooseLine(bout, mind, other));
    }
  }
}

function shiftGuard({ rng }: DuelBout, self: DuelFighter, mind: FighterMind, other: DuelFighter): void {
  const { guardShift, remembersCut, dropsGuard } = mind.profile;
  if (self.act !== 'idle' || !rng.chance(guardShift)) return;
  mind.guard = rng.chance(remembersCut) ? other.lastCut : rng.pick(CUT_LINES);
  if (rng.chance(dropsGuard)) mind.guard = null;
}

function considerCut(bout: DuelBout, self: DuelFighter, mind: FighterMind, other: DuelFighter): void {
  if (self.act !== 'idle' || self.st < WINDED) return;
  const { rng } = bout;
  const { punish, aggression, heavyCut, feint } = mind.profile;
  if (gapBetween(self, other) > reachOf(self)) {
    mind.isClosing ||= rng.chance(BOLDNESS * aggression);
    return;
  }
  const isOpen = other.act === 'recover' || other.act === 'parried' || other.act === 'hitstun';
  const punishes = (isOpen || self.riposteT > 0) && rng.chance(punish);
  const presses = mind.isClosing || mind.feintT > 0 || rng.chance(aggression);
  mind.isClosing = false;
  if (!punishes && !presses) return;
  const line = chooseLine(bout, mind, other);
  const waits = other.act === 'idle' && other.guard !== null;
  const heavy = !punishes && waits && self.st > AMPLE && rng.chance(heavyCut);
  if (punishes) {
    startAttack(bout, self, line);
    return;
  }
  mind.plan = { line, heavy, feint: !heavy && rng.chance(feint) };
  mind.gatherT = mind.profile.gather;
  mind.guard = line;
}

function chooseLine({ rng }: DuelBout, { profile }: FighterMind, { guard }: DuelFighter): CutLine {
  if (!guard || !rng.chance(profile.aimsAround)) return rng.pick(CUT_LINES);
  return rng.pick(CUT_LINES.filter((line) => line !== guard));
}

function wantedMove(self: DuelFighter, mind: FighterMind, other: DuelFighter): -1 | 0 | 1 {
  const reach = reachOf(self);
  const gap = gapBetween(self, other);
  if (self.st < SPENT || mind.hasRead || mind.shakenT > 0) {
    mind.isClosing = false;
    return gap < 1.15 * reach ? -1 : 0;
  }
  if (mind.isClosing) return 1;
  if (mind.plan) return gap > reach ? 1 : 0;
  const liked = mind.profile.press * reach;
  return gap > liked + EASE ? 1 : gap < liked - EASE ? -1 : 0;
}

const gapBetween = (a: DuelFighter, b: DuelFighter): number => Math.abs(a.x - b.x);
