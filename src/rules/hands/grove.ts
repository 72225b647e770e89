/** Cutting bamboo against time: six stalks that stand up again, and what flies when they fall. */
import { clampBetween, round } from '../base/rng';

export interface BambooStalk {
  x: number;
  baseY: number;
  /** Full height and half thickness. */
  h: number;
  r: number;
  standing: boolean;
  /** Cuts that it still takes, of so many. */
  hp: number;
  maxHp: number;
  /** Shiver after a cut that does not fell it, 1 to 0. */
  hitKick: number;
  /** Seconds until it stands again. */
  regrow: number;
  /** How far it has grown, 0 to 1. */
  rise: number;
  swayPhase: number;
  /** How far its upper half has fallen, 0 to 1. */
  fall: number;
  /** Where it was cut, as a share of its height. */
  cutFrac: number;
}

export interface LeafParticle {
  x: number;
  y: number;
  vx: number;
  vy: number;
  life: number;
  rot: number;
  spin: number;
}

export interface Grove {
  /** How long is cut. */
  seconds: number;
  phase: 'countdown' | 'go' | 'done';
  /** Seconds of the countdown that are over. */
  countdown: number;
  timeLeft: number;
  /** Felled, felled without a pause, and the most of that. */
  count: number;
  run: number;
  bestRun: number;
  sinceFelled: number;
  stalks: BambooStalk[];
  leaves: LeafParticle[];
  /** Both 1 at the moment of a cut, then falling to 0. */
  swing: number;
  slash: number;
  /** Seconds since any cut. */
  sinceCut: number;
  /** Seconds until the blade is free again. */
  cooldown: number;
  facing: 1 | -1;
  /** Place in `stalks` of the last one cut. */
  lastCut: number | null;
  /** Of the leaves; the game's own chance is not touched. */
  chance: number;
}

/** Where the one who cuts stands. */
export const CUTTER_X = 480;
const STAGE_WIDTH = 960;
export const COUNTDOWN_S = 1.6;
const COOLDOWN_S = 0.14;
const REGROW_S = 0.7;
const RUN_PAUSE_S = 1.3;
/** Pixels beside and above a stalk that still count as touching it. */
const REACH = { beside: 34, above: 30, below: 20 } as const;

const cutsFor = (toughness: number): number => Math.max(1, round(toughness));

function plant(place: number, hp: number): BambooStalk {
  const across = place / 5;
  return {
    x: STAGE_WIDTH * 0.13 + across * STAGE_WIDTH * 0.74,
    baseY: 538 + Math.abs(across - 0.5) * 60,
    h: 250 + ((place * 53) % 60),
    r: 9 + (hp - 1) * 3,
    standing: true,
    hp,
    maxHp: hp,
    hitKick: 0,
    regrow: 0,
    rise: 1,
    swayPhase: place * 1.7,
    fall: 0,
    cutFrac: 0.5,
  };
}

/** `toughness` is the number of cuts that a stalk takes. */
export function plantGrove(seconds: number, toughness: number): Grove {
  return {
    seconds,
    phase: 'countdown',
    countdown: 0,
    timeLeft: seconds,
    count: 0,
    run: 0,
    bestRun: 0,
    sinceFelled: 0,
    stalks: [0, 1, 2, 3, 4, 5].map((place) => plant(place, cutsFor(toughness))),
    leaves: [],
    swing: 0,
    slash: 0,
    sinceCut: 0,
    cooldown: 0,
    facing: 1,
    lastCut: null,
    chance: 2654435761,
  };
}

function draw(grove: Grove): number {
  grove.chance = (grove.chance * 1664525 + 1013904223) % 2 ** 32;
  return grove.chance / 2 ** 32;
}

function throwLeaves(grove: Grove, x: number, y: number, count: number): void {
  const next = () => draw(grove);
  for (let n = 0; n < count; n++) {
    grove.leaves.push({
      x: x + (next() - 0.5) * 10,
      y: y + (next() - 0.5) * 20,
      vx: (next() - 0.5) * 220,
      vy: -60 - next() * 140,
      life: 0.7 + next() * 0.6,
      rot: next() * Math.PI,
      spin: (next() - 0.5) * 12,
    });
  }
}

/** Places of the standing stalks for which `away` gives a distance, the nearest of them; null when there is none. */
function nearest({ stalks }: Grove, away: (stalk: BambooStalk) => number | null): number | null {
  let found: number | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const [place, stalk] of stalks.entries()) {
    const distance = stalk.standing ? away(stalk) : null;
    if (distance === null || distance >= least) continue;
    found = place;
    least = distance;
  }
  return found;
}

export const nearestStalk = (grove: Grove): number | null => nearest(grove, ({ x }) => Math.abs(x - CUTTER_X));

/** The stalk under a finger; a touch of the bare ground means the nearest. */
export function stalkAt(grove: Grove, at: { x: number; y: number }): number | null {
  const touched = nearest(grove, ({ x, baseY, h }) => {
    const isLevel = at.y >= baseY - h - REACH.above && at.y <= baseY + REACH.below;
    const beside = Math.abs(x - at.x);
    return isLevel && beside < REACH.beside ? beside : null;
  });
  return touched ?? nearestStalk(grove);
}

/** What the blade did: nothing while it is still on its way from the last cut. */
export function cutStalk(grove: Grove, place: number | null): 'felled' | 'notched' | null {
  const stalk = place === null ? undefined : grove.stalks[place];
  if (!stalk?.standing || grove.phase !== 'go' || grove.cooldown > 0) return null;
  const { x, baseY, h } = stalk;
  Object.assign(grove, {
    swing: 1,
    slash: 1,
    sinceCut: 0,
    cooldown: COOLDOWN_S,
    lastCut: place,
    facing: x >= CUTTER_X ? 1 : -1,
  });
  stalk.hp--;
  if (stalk.hp > 0) {
    stalk.hitKick = 1;
    throwLeaves(grove, x, baseY - h * (0.45 + (stalk.maxHp - stalk.hp) * 0.12), 4);
    return 'notched';
  }
  Object.assign(stalk, { standing: false, regrow: REGROW_S, rise: 0, fall: 0.0001, cutFrac: 0.4 + 0.28 * draw(grove) });
  grove.count++;
  grove.run++;
  grove.bestRun = Math.max(grove.bestRun, grove.run);
  grove.sinceFelled = 0;
  throwLeaves(grove, x, baseY - h * stalk.cutFrac, 10);
  return 'felled';
}

const sink = (level: number, perSecond: number, dt: number): number => Math.max(0, level - perSecond * dt);

function grow(stalk: BambooStalk, dt: number): void {
  stalk.hitKick = sink(stalk.hitKick, 5, dt);
  if (stalk.standing) {
    stalk.rise = Math.min(1, stalk.rise + 3 * dt);
    return;
  }
  if (stalk.fall > 0) stalk.fall = Math.min(1.0001, stalk.fall + 2.2 * dt);
  stalk.regrow -= dt;
  if (stalk.regrow <= 0) Object.assign(stalk, { standing: true, regrow: 0, rise: 0, fall: 0, hp: stalk.maxHp });
}

function drift(leaf: LeafParticle, dt: number): boolean {
  leaf.life -= dt;
  leaf.vy += 380 * dt;
  leaf.x += leaf.vx * dt;
  leaf.y += leaf.vy * dt;
  leaf.rot += leaf.spin * dt;
  return leaf.life > 0;
}

/** `played` is the time that counts: none before everything is there to be seen. */
export function stepGrove(grove: Grove, dt: number, played: number): void {
  grove.swing = sink(grove.swing, 6, dt);
  grove.slash = sink(grove.slash, 4, dt);
  grove.sinceCut += dt;
  grove.cooldown = sink(grove.cooldown, 1, dt);
  for (const stalk of grove.stalks) grow(stalk, dt);
  grove.leaves = grove.leaves.filter((leaf) => drift(leaf, dt));
  if (grove.phase === 'countdown') {
    grove.countdown += played;
    if (grove.countdown >= COUNTDOWN_S) grove.phase = 'go';
  } else if (grove.phase === 'go') {
    grove.timeLeft = clampBetween(grove.timeLeft - played, 0, grove.seconds);
    grove.sinceFelled += played;
    if (grove.sinceFelled > RUN_PAUSE_S) grove.run = 0;
    if (grove.timeLeft === 0) grove.phase = 'done';
  }
}
