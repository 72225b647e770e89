/** An escort of several days: a band follows the carts and grows bolder, and strikes where nobody may be standing. */
import {
  BAND_SIZE_WORDS,
  CARAVAN_COVERS,
  CARAVAN_GROUNDS,
  CARAVAN_INNER_GROUNDS,
  CARAVAN_SHADOW_LINES,
  type CaravanCover,
  type CaravanOrder,
  type CaravanRole,
  type SortieOutcome,
  type StrikeOutcome,
} from '../../data/undertakings/caravan';
import type { CaravanGroundId, CaravanSide } from '../../data/undertakings/caravan-road';
import { clampBetween, type Rng, round } from '../base/rng';

/**
 * Made by `giveCaravanOrder` and kept on the state until `resolveCaravanStrike` clears it. It
 * carries the day's order along as two flags because the state itself does not remember the order.
 */
export interface CaravanStrike {
  dir: CaravanSide;
  /** On the scale of the band's own. */
  strength: number;
  /** Only a part of them, to test the guard. */
  probe: boolean;
  /** How the column went today: in haste, or with its eyes open. */
  strungOut: boolean;
  watchful: boolean;
}

/**
 * While the band is not broken its strength is at least 2: it starts there, and each loss is
 * followed by `breakBandIfSpent`.
 */
export interface CaravanBand {
  /** 0 to 6 */
  strength: number;
  /** 0 to 10 */
  bold: number;
  /** Their fires have been counted. */
  counted: boolean;
  /** Days for which it is known from where they will come. */
  intelDays: number;
  /** Scattered for good. */
  broken: boolean;
}

/**
 * Changed in place by the functions below. A day runs `chooseCaravanGround`, `giveCaravanOrder`
 * and, if a strike is left open, `resolveCaravanStrike`; calls out of that order throw.
 */
export interface CaravanState {
  role: CaravanRole;
  skill: number;
  difficulty: number;
  stageCount: number;
  /** The grounds offered each day. */
  stages: { options: CaravanGroundId[] }[];
  /** The day, from 0; as many as there are on arrival. */
  stage: number;
  /**
   * Null until the day's ground is chosen, and again once the day is over. It stays set while a
   * strike is open.
   */
  terrain: CaravanGroundId | null;
  /** 0 to 100 */
  cargo: number;
  /** Days in hand, 0 to `MOST_SLACK`. */
  slack: number;
  /** The men's strength, 0 to `MOST_VIGOR`. */
  vigor: number;
  band: CaravanBand;
  /** Waits for an answer. */
  strike: CaravanStrike | null;
  status: 'ongoing' | 'arrived' | 'lost';
}

export const FULL_CARGO = 100;
export const MOST_SLACK = 4;
export const MOST_VIGOR = 6;
export const MOST_BOLD = 10;
const LARGEST_BAND = 6;

export function createCaravan(
  role: CaravanRole,
  { skill, difficulty, days }: { skill: number; difficulty: number; days: number },
): CaravanState {
  // One more man for each 12 points of difficulty above 40: 62 gives 2 + round(1.83) = 4.
  const strength = clampBetween(2 + round((difficulty - 40) / 12), 2, LARGEST_BAND);
  return {
    role,
    skill,
    difficulty,
    stageCount: clampBetween(round(0.75 * days), 4, 6),
    stages: [],
    stage: 0,
    terrain: null,
    cargo: FULL_CARGO,
    slack: 2,
    vigor: 4,
    band: { strength, bold: 2, counted: false, intelDays: 0, broken: false },
    strike: null,
    status: 'ongoing',
  };
}

/** Roads lead out and in; between them two ways part each morning, and one of all these leads past a post-station. */
export function buildCaravanRoute(state: CaravanState, rng: Rng): void {
  // Stages are appended, so a second call would lengthen the road beyond `stageCount`.
  if (state.stages.length > 0) throw new Error('route already built');
  for (let i = 0; i < state.stageCount; i++) {
    if (i === 0 || i === state.stageCount - 1) {
      state.stages.push({ options: ['road'] });
      continue;
    }
    const first = rng.pick(CARAVAN_INNER_GROUNDS);
    // Leaves out the first ground so that the two ways differ.
    const second = rng.pick(CARAVAN_INNER_GROUNDS.filter((ground) => ground !== first));
    state.stages.push({ options: [first, second] });
  }
  // Picks one of the days between the first and the last. `stageCount` is at least 4, so there are
  // two or more to choose from.
  const day = rng.int(1, state.stageCount - 2);
  state.stages[day]!.options[rng.int(0, 1)] = 'waystation';
}

/**
 * Also empty before the route is built, when there is no stage to read.
 */
export function caravanGroundOptions({ status, stages, stage }: CaravanState): readonly CaravanGroundId[] {
  return status === 'ongoing' ? (stages[stage]?.options ?? []) : [];
}

export function chooseCaravanGround(state: CaravanState, ground: CaravanGroundId): void {
  if (state.status !== 'ongoing') throw new Error('caravan already settled');
  if (state.strike) throw new Error('a strike is unresolved');
  if (state.terrain) throw new Error('ground already chosen — give the order');
  if (!caravanGroundOptions(state).includes(ground)) throw new Error(`ground ${ground} not offered`);
  state.terrain = ground;
}

/**
 * The limit of 35 keeps skill from swinging a chance by more than 0.21, at the 0.006 a point used
 * below.
 */
export const caravanSkillEdge = ({ skill, difficulty }: CaravanState): number =>
  clampBetween(skill - difficulty, -35, 35);

/** Rested men fight better, worn ones worse. */
export const caravanVigorModifier = (vigor: number): number => (vigor >= 4 ? 1 : vigor <= 1 ? -1 : 0);

interface CaravanDayOrder {
  id: CaravanOrder;
  ok: boolean;
  why: string;
}

/**
 * The first reason that applies wins, so a scattered band is named before its low boldness or the
 * men's weariness.
 */
function sortieRefusal({ band, vigor }: CaravanState): string {
  if (band.broken) return 'The band is already scattered';
  if (band.bold < 4) return 'They keep too far off to find their fires';
  return vigor < 2 ? 'The men are too worn for a night raid' : '';
}

/**
 * Both the list of choices and the gate in `giveCaravanOrder`. An empty reason means the order is
 * allowed, and the limits here are what keep `spendDay` and `raidTheirCamp` from spending vigor or
 * slack that is not there.
 */
export function caravanDayOrders(state: CaravanState): CaravanDayOrder[] {
  const refusals: [CaravanOrder, string][] = [
    ['march', ''],
    ['push', state.vigor < 2 ? 'The men are too worn to push' : ''],
    ['camp', state.slack < 1 ? 'No days in hand to spend' : ''],
    ['scout', state.vigor < 1 ? 'No one fit to ride out' : ''],
    ['sortie', sortieRefusal(state)],
  ];
  return refusals.map(([id, why]) => ({ id, ok: why === '', why }));
}

export interface CaravanSortieResult {
  result: SortieOutcome;
  /** Cargo taken back. */
  recovered: number;
  brokenNow: boolean;
}

type Standing = Pick<CaravanState, 'cargo' | 'slack' | 'status'> & { bold: number };

const standingOf = ({ cargo, slack, status, band: { bold } }: CaravanState): Standing => ({
  cargo,
  slack,
  status,
  bold,
});

export interface CaravanDayResult extends Standing {
  terrain: CaravanGroundId;
  order: CaravanOrder;
  sortie: CaravanSortieResult | null;
  /** How much bolder the band has grown. */
  boldDelta: number;
  /** They have come. */
  strike: boolean;
  probe: boolean;
  vigor: number;
}

/** A band without men to speak of scatters for good; true when it does so now. */
function breakBandIfSpent({ band }: CaravanState): boolean {
  // Acts once: a band already broken returns false, so the scattering is reported a single time.
  if (band.strength > 1 || band.broken) return false;
  band.broken = true;
  band.bold = 0;
  return true;
}

function raidTheirCamp(state: CaravanState, vigorModifier: number, rng: Rng): CaravanSortieResult {
  const { band } = state;
  // `sortieRefusal` has made sure of at least 2. `vigorModifier` was read before this cost, so the
  // raid is judged by how rested the men set out.
  state.vigor -= 2;
  const command = state.role === 'command' ? 0.06 : 0;
  // A rested guard at even skill has 0.3 + 0.08 = 0.38, a commander 0.44. The worst case works out
  // at 0.01 and is raised to 0.1.
  const chance = clampBetween(0.3 + 0.006 * caravanSkillEdge(state) + 0.08 * vigorModifier + command, 0.1, 0.7);
  const luck = rng.next();
  if (luck < chance) {
    band.strength -= 2;
    band.bold = 1;
    // Full cargo takes no draw; otherwise the bales are cut to the room that is left.
    const recovered = state.cargo < FULL_CARGO ? Math.min(FULL_CARGO - state.cargo, rng.int(6, 12)) : 0;
    state.cargo += recovered;
    return { result: 'rout', recovered, brokenNow: breakBandIfSpent(state) };
  }
  // The same draw is compared again, so a bloodied band takes the next 0.32 above the rout and a
  // repulse the rest.
  if (luck < chance + 0.32) {
    band.strength--;
    band.bold = Math.max(0, band.bold - 3);
    return { result: 'bloodied', recovered: 0, brokenNow: breakBandIfSpent(state) };
  }
  state.vigor = Math.max(0, state.vigor - 1);
  band.bold = Math.min(MOST_BOLD, band.bold + 2);
  return { result: 'repulsed', recovered: 0, brokenNow: false };
}

function spendDay(state: CaravanState, order: Exclude<CaravanOrder, 'sortie'>, ground: CaravanGroundId): void {
  if (order === 'push') {
    state.vigor -= 2;
    // At full slack a push still costs its vigor but gains no day.
    state.slack = Math.min(MOST_SLACK, state.slack + 1);
  } else if (order === 'camp') {
    state.slack--;
    state.vigor = Math.min(MOST_VIGOR, state.vigor + (ground === 'waystation' ? 3 : 2));
  } else if (order === 'scout') {
    state.vigor--;
    state.band.counted = true;
    // Today and tomorrow.
    state.band.intelDays = 2;
  }
}

function pickStrikeDirection(weights: CaravanCover, rng: Rng): CaravanSide {
  // Each side appears as often as its weight, so one even pick is weighted: weights of 2, 1 and 1
  // would make `van` come up half the time. The weights must be whole numbers, not all zero.
  const sides = (['van', 'flank', 'rear'] as const).flatMap((side) => Array<CaravanSide>(weights[side]).fill(side));
  return rng.pick(sides);
}

/** Whether they come today, and with how many. */
function strikeOf({ band }: CaravanState, rng: Rng): { probe: boolean; strength: number } | null {
  // From boldness 8 they come in full strength without a draw.
  if (band.bold >= 8) return { probe: false, strength: band.strength };
  // The chance rises from 0.15 at boldness 5 to 0.45 at 7; below 5 nothing is drawn.
  if (band.bold < 5 || !rng.chance(0.15 * (band.bold - 4))) return null;
  // The floor of 1 matters for a band of 2, which would otherwise send nobody.
  return { probe: true, strength: Math.max(1, band.strength - 2) };
}

function advanceCaravanStage(state: CaravanState): void {
  // Counted down at the end of a day, so a scouting worth 2 still covers a strike on the day it
  // was ordered and one on the next.
  state.band.intelDays = Math.max(0, state.band.intelDays - 1);
  state.stage++;
  state.terrain = null;
  if (state.stage >= state.stages.length) state.status = 'arrived';
}

/**
 * Plays the order, the cost of the ground and the band's answer, in that order. All checks come
 * before the first change, so a refused call leaves the state as it was.
 */
export function giveCaravanOrder(state: CaravanState, order: CaravanOrder, rng: Rng): CaravanDayResult {
  const { terrain, band } = state;
  const boldBefore = band.bold;
  if (state.status !== 'ongoing') throw new Error('caravan already settled');
  if (state.strike) throw new Error('a strike is unresolved');
  if (!terrain) throw new Error('no ground chosen');
  const offered = caravanDayOrders(state).find(({ id }) => id === order);
  if (!offered) throw new Error(`unknown order ${order}`);
  if (!offered.ok) throw new Error(`order not available: ${offered.why}`);

  const { close, weights, slackBonus, vigorCost, sheltered } = CARAVAN_GROUNDS[terrain];
  const vigorModifier = caravanVigorModifier(state.vigor);
  let sortie: CaravanSortieResult | null = null;
  if (order === 'sortie') sortie = raidTheirCamp(state, vigorModifier, rng);
  else spendDay(state, order, terrain);
  // The ground takes its toll after the order, so camping on hard ground gains less, and the clamp
  // absorbs a cost the men can no longer pay.
  state.vigor = clampBetween(state.vigor - vigorCost, 0, MOST_VIGOR);
  state.slack = clampBetween(state.slack + slackBonus, 0, MOST_SLACK);

  // A raid has already set the boldness by its outcome; growth on top would blur it and could
  // bring a strike the same day.
  if (!band.broken && order !== 'sortie') {
    // Capped before the 2 of a march or push come off, so either leaves the boldness at 8 at most:
    // 9 grows to 10 and ends at 8.
    band.bold = clampBetween(band.bold + 1 + close + rng.int(0, 1), 0, MOST_BOLD);
    if (order === 'march' || order === 'push') band.bold = Math.max(0, band.bold - 2);
    // Sheltered ground keeps a strike away but not the growth, which counts again on the next day.
    const strike = sheltered ? null : strikeOf(state, rng);
    if (strike) {
      const dir = pickStrikeDirection(weights, rng);
      state.strike = { dir, ...strike, strungOut: order === 'push', watchful: order === 'march' };
    }
  }
  // With a strike open the day is not over; `resolveCaravanStrike` moves the stage on afterwards.
  if (!state.strike) advanceCaravanStage(state);
  return {
    terrain,
    order,
    sortie,
    boldDelta: band.bold - boldBefore,
    strike: state.strike !== null,
    probe: state.strike?.probe ?? false,
    vigor: state.vigor,
    ...standingOf(state),
  };
}

/** Where men can be told to stand. */
export const caravanCoverOrders = (role: CaravanRole): typeof CARAVAN_COVERS.guard => CARAVAN_COVERS[role];

/** From where they come, as long as the scouts' word is fresh. */
export const caravanScoutedDirection = ({ strike, band }: CaravanState): CaravanSide | null =>
  strike && band.intelDays > 0 ? strike.dir : null;

/**
 * `strength` is the number that attacked and `bandStrength` what remains of the whole band, while
 * `band` here is the outcome and not the band itself.
 */
export interface CaravanStrikeResult extends Standing, CaravanStrike {
  /** Men who stood where they came. */
  coverHeld: number;
  /** What the men's strength and luck added: -1, 0 or 1 each. */
  vigorMod: number;
  tilt: number;
  band: StrikeOutcome;
  /** What is left of them. */
  bandStrength: number;
  /** 0 or less. */
  cargoDelta: number;
  brokenNow: boolean;
}

/** Luck: -1, 0 or 1. */
function drawTilt(state: CaravanState, rng: Rng): number {
  // At even skill the odds are 0.22 for, 0.22 against and 0.56 for neither. An edge of 35 gives
  // 0.43 for, while 0.01 against is raised to 0.05.
  const edge = 0.006 * caravanSkillEdge(state);
  const good = clampBetween(0.22 + edge, 0.05, 0.5);
  const bad = clampBetween(0.22 - edge, 0.05, 0.5);
  const luck = rng.next();
  if (luck < good) return 1;
  return luck < good + bad ? -1 : 0;
}

/** What a strike costs the train, and what it does to the band. */
function settleStrike(state: CaravanState, score: number, rng: Rng): { outcome: StrikeOutcome; loss: number } {
  // Boldness is set outright, not adjusted, so how bold they were before the strike no longer
  // counts. The band loses a man at a score of 0 or more, none at -1, and gains one below that.
  const { band } = state;
  if (score >= 1) {
    band.strength--;
    band.bold = 2;
    return { outcome: 'clean', loss: 0 };
  }
  if (score === 0) {
    band.strength--;
    band.bold = 3;
    return { outcome: 'driven', loss: rng.int(3, 7) };
  }
  if (score === -1) {
    band.bold = 5;
    return { outcome: 'scrap', loss: rng.int(10, 16) };
  }
  state.slack = Math.max(0, state.slack - 1);
  band.bold = 1;
  band.strength = Math.min(LARGEST_BAND, band.strength + 1);
  return { outcome: 'overrun', loss: rng.int(18, 26) };
}

export function resolveCaravanStrike(state: CaravanState, coverId: string, rng: Rng): CaravanStrikeResult {
  const { strike } = state;
  if (!strike) throw new Error('no strike open');
  const order = caravanCoverOrders(state.role).find(({ id }) => id === coverId);
  if (!order) throw new Error(`unknown cover ${coverId}`);
  // Just the men on the side that is struck count; those placed elsewhere add nothing.
  const coverHeld = order.cover[strike.dir];
  const readiness = Number(strike.watchful) - Number(strike.strungOut);
  // Read after the day's costs, so a push or a hard road can weaken the same evening's defence.
  const vigorMod = caravanVigorModifier(state.vigor);
  const tilt = drawTilt(state, rng);
  // One man, neither rested nor worn, with no luck and a watchful march, against a probe of 2: 1 +
  // 0 + 0 + 1 - 2 = 0, so they are driven off.
  const score = coverHeld + vigorMod + tilt + readiness - strike.strength;
  const { outcome, loss } = settleStrike(state, score, rng);
  // Must follow `settleStrike`, which has just taken the man and set a new boldness; breaking the
  // band puts that boldness back to 0.
  const brokenNow = outcome !== 'overrun' && breakBandIfSpent(state);
  const cargoBefore = state.cargo;
  state.cargo = Math.max(0, state.cargo - loss);
  state.strike = null;
  // A train without cargo must not advance, or a loss on the last day would turn into an arrival.
  if (state.cargo > 0) advanceCaravanStage(state);
  else {
    state.status = 'lost';
    state.terrain = null;
  }
  return {
    ...strike,
    coverHeld,
    vigorMod,
    tilt,
    band: outcome,
    bandStrength: state.band.strength,
    cargoDelta: state.cargo - cargoBefore,
    brokenNow,
    ...standingOf(state),
  };
}

export interface CaravanSummary {
  arrived: boolean;
  /** 0 to 1 */
  quality: number;
  cargo: number;
  slack: number;
  bandBroken: boolean;
}

export function caravanSummary({ status, cargo, slack, band }: CaravanState): CaravanSummary {
  if (status === 'ongoing') throw new Error('caravan not settled');
  const arrived = status === 'arrived';
  // Cargo 80, one day of slack and a broken band give 0.52 + 0.05 + 0.15 = 0.72.
  const brought = (0.65 * cargo) / FULL_CARGO + (0.2 * slack) / MOST_SLACK + (band.broken ? 0.15 : 0);
  // A lost train gets a flat 0.05, whatever slack it kept and even if the band is broken.
  return { arrived, quality: arrived ? clampBetween(brought, 0, 1) : 0.05, cargo, slack, bandBroken: band.broken };
}

/** The first row that the value reaches. */
const reached = <T>(rows: readonly (readonly [least: number, what: T])[], value: number): T =>
  (rows.find(([least]) => value >= least) ?? rows.at(-1)!)[1];

/**
 * The first match wins, so the rows must run from the highest threshold down. A value below all of
 * them gets the last row.
 */
export const caravanBandSizeWords = (strength: number): string => reached(BAND_SIZE_WORDS, strength);

export const caravanShadowLines = (bold: number): readonly string[] => reached(CARAVAN_SHADOW_LINES, bold);
