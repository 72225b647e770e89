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
import { endBout, startAttack } from './duel-blows';
import type { DuelBout, DuelFighter, FighterMind } from './duel-bout';
import { startStep } from './duel-moves';
import { attackStaminaCost, isFree, mayAttack, parryWindow, reachOf } from './duel-timing';

/** Before the first thought of a bout. */
const COMPOSURE = 0.4;
/** Breath that must be left, in cuts: to attack, to stand one's ground, for a heavy cut. */
const WINDED = 1.5 * CUT_BREATH;
/**
 * Lower than WINDED, which leaves a band between 1.2 and 1.5 cuts of breath where the foe holds
 * its place but opens no new cut from considerCut.
 */
const SPENT = 1.2 * CUT_BREATH;
const AMPLE = 1.4 * HEAVY_CUT.breath;
/**
 * `before` is the windup time left when the dodge starts, so the step comes late, just ahead of
 * the blow. The breath asked for is that of two steps, which leaves one in hand.
 */
const DODGE = { breath: 2 * STEP_TUNING.breath, chance: 0.25, before: 0.16 };
/** Pixels around the distance it likes. */
const EASE = 12;

/**
 * Works by place in TEMPERAMENTS, so that list has to run from the weakest to the strongest.
 */
const atLeast = (a: DuelTemperament, b: DuelTemperament): DuelTemperament =>
  TEMPERAMENTS.indexOf(a) < TEMPERAMENTS.indexOf(b) ? b : a;

/**
 * Rank sets a floor and skill may rise above it: a lord with kenjutsu 20 is fierce instead of
 * clumsy, and with 75 he is a master. For an emperor skill doesn't matter.
 */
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

/**
 * A beast gets a copy, so the shared table stays as it is. With yieldAt at 0 the check in think
 * can't pass while hp is zero or more, so a beast fights on to the end.
 */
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
    move: 0,
    guard: null,
    hasRead: null,
    hasAnswered: false,
    willDodge: false,
    hasFollowed: false,
  };
}

/** Sets what the foe wants in this step; its cuts and steps begin at once. */
export function think(bout: DuelBout, mind: FighterMind, dt: number): void {
  const { foe: self, player: other } = bout;
  // Starts from the guard now held, which therefore stays unless watchBlade or shiftGuard picks
  // another.
  mind.guard = self.guard;
  mind.feintT = Math.max(0, mind.feintT - dt);
  mind.thinkT -= dt;
  // These two run on every step, outside the thinking timer, so a foe can answer a blade or follow
  // up a cut between two thoughts.
  watchBlade(bout, mind);
  followUp(bout, mind);
  if (mind.thinkT <= 0) {
    const { thinkMin, thinkMax, yieldAt } = mind.profile;
    mind.thinkT = thinkMin + (thinkMax - thinkMin) * bout.rng.next();
    if (self.hp / self.p.maxHealth < yieldAt) {
      mind.move = 0;
      endBout(bout, self, 'yielded');
      return;
    }
    shiftGuard(bout, mind);
    considerCut(bout, mind);
  }
  mind.move = self.act === 'idle' ? wantedMove(self, mind, other) : 0;
}

function watchBlade(bout: DuelBout, mind: FighterMind): void {
  const { foe: self, player: other, rng } = bout;
  // Any moment without a windup wipes what was read and answered, so the next windup gets fresh
  // rolls.
  if (other.act !== 'windup' || !other.line) {
    mind.hasRead = null;
    mind.hasAnswered = false;
    mind.willDodge = false;
    return;
  }
  const { temperament, profile } = mind;
  // Rolled once for each windup, as a stored false is not null. This reading only makes wantedMove
  // give ground; the guard or dodge below depends on a roll of its own.
  mind.hasRead ??= rng.chance(profile.readWindup);
  // Clumsy and wary foes answer at once. Fierce ones and masters wait until the windup left fits
  // in 0.9 of their parry window, so with a window of 0.2 they move at 0.18 and the new guard is
  // still young enough to parry.
  const isDue = !isAggressiveTemperament(temperament) || other.actT <= 0.9 * parryWindow(self.p, self.exhausted);
  // Marked as answered before the roll, so a foe that fails to read the cut gets no second try at
  // it.
  if (!mind.hasAnswered && isDue && isFree(self)) {
    mind.hasAnswered = true;
    if (rng.chance(profile.readWindup)) {
      mind.willDodge = temperament === 'master' && self.st > DODGE.breath && rng.chance(DODGE.chance);
      if (!mind.willDodge) mind.guard = other.line;
    }
  }
  if (mind.willDodge && other.actT <= DODGE.before) {
    mind.willDodge = false;
    startStep(bout, self);
  }
}

function followUp(bout: DuelBout, mind: FighterMind): void {
  const { foe: self, player: other } = bout;
  // hasFollowed allows a single roll for each recovery; without it the chance would be rolled
  // again on every step and a chained cut would become almost certain.
  if (self.act !== 'recover') mind.hasFollowed = false;
  else if (!mind.hasFollowed && mayAttack(self) && gapBetween(self, other) <= reachOf(self)) {
    mind.hasFollowed = true;
    if (self.st > attackStaminaCost(self.chain + 1) && bout.rng.chance(mind.profile.chains)) {
      startAttack(bout, self, chooseLine(bout, mind));
    }
  }
}

function shiftGuard({ rng, foe: self, player: other }: DuelBout, mind: FighterMind): void {
  const { guardShift, remembersCut, dropsGuard } = mind.profile;
  if (self.act !== 'idle' || !rng.chance(guardShift)) return;
  mind.guard = rng.chance(remembersCut) ? other.lastCut : rng.pick(CUT_LINES);
  // Rolled last, so it can throw away the line just chosen.
  if (rng.chance(dropsGuard)) mind.guard = null;
}

function considerCut(bout: DuelBout, mind: FighterMind): void {
  const { foe: self, player: other, rng } = bout;
  if (self.act !== 'idle' || self.st < WINDED || gapBetween(self, other) > reachOf(self)) return;
  const { punish, aggression, heavyCut, feint } = mind.profile;
  const isOpen = other.act === 'recover' || other.act === 'parried' || other.act === 'hitstun';
  const punishes = (isOpen || self.riposteT > 0) && rng.chance(punish);
  // While feintT runs after a feint, the roll for aggression is skipped, and so it is when
  // punishing an opening. That is how a feint turns into a real cut.
  if (!punishes && mind.feintT === 0 && !rng.chance(aggression)) return;
  const waits = other.act === 'idle' && other.guard !== null;
  const heavy = !punishes && waits && self.st > AMPLE && rng.chance(heavyCut);
  const isFeigned = !punishes && !heavy && rng.chance(feint);
  // The feint is marked only once startAttack has accepted the cut, so a refused one leaves no
  // mark behind.
  if (startAttack(bout, self, chooseLine(bout, mind), heavy)) self.feint = isFeigned;
}

function chooseLine({ rng, player: { guard } }: DuelBout, { profile }: FighterMind): CutLine {
  if (!guard || !rng.chance(profile.aimsAround)) return rng.pick(CUT_LINES);
  return rng.pick(CUT_LINES.filter((line) => line !== guard));
}

function wantedMove(self: DuelFighter, mind: FighterMind, other: DuelFighter): -1 | 0 | 1 {
  const reach = reachOf(self);
  const gap = gapBetween(self, other);
  // Tired or wary of a blade, it backs off within 1.15 of its reach and otherwise stands still:
  // with a reach of 100 it retreats from a gap of 110 and waits at 120.
  if (self.st < SPENT || mind.hasRead) return gap < 1.15 * reach ? -1 : 0;
  const liked = mind.profile.press * reach;
  // With a liked distance of 80 it stays put from 68 to 92. Without that band it would shuffle to
  // and fro on every step.
  return gap > liked + EASE ? 1 : gap < liked - EASE ? -1 : 0;
}

const gapBetween = (a: DuelFighter, b: DuelFighter): number => Math.abs(a.x - b.x);
