/** A journey as it is lived through on the stage: which part of a day it is, how far the train has rolled, how dark it is. */
import type { CaravanCover } from '../../../data/undertakings/caravan';
import type { CaravanGroundId } from '../../../data/undertakings/caravan-road';
import * as rules from '../../../rules/undertakings/caravan';
import {
  alarmNews,
  type CaravanChoice,
  type CaravanNews,
  chargeNews,
  clashNews,
} from '../../../rules/undertakings/caravan-tale';
import * as effects from '../../stage/effects';
import { CLASH } from './clash-picture';
import { columnAt } from './road-picture';

export type Phase = 'departure' | 'fork' | 'order' | 'day' | 'strike' | 'clash' | 'over';

/** What the panels say of the train, as shares of the most there can be. */
interface Shares {
  cargo: number;
  slack: number;
  vigor: number;
  bold: number;
}

export interface Journey {
  caravan: rules.CaravanState;
  phase: Phase;
  /** Seconds since it began. */
  inPhase: number;
  clock: number;
  place: CaravanGroundId;
  /** The place that mist takes away, and how far that has come. */
  left: { place: CaravanGroundId; rolled: number; t: number } | null;
  /** Pixels that the train has rolled here, and those of a second. */
  rolled: number;
  pace: number;
  /** How far the column stands to the right of its place. */
  columnX: number;
  /** 1 by night. */
  dark: number;
  day: rules.CaravanDayResult | null;
  strike: rules.CaravanStrikeResult | null;
  told: string;
  cover: CaravanCover;
  choices: CaravanChoice[];
  /** The choice to which a pointer points, or -1. */
  pointed: number;
  /** One ground for each day that was given an order; null for those that a closed page has not seen. */
  crossed: (CaravanGroundId | null)[];
  /** They follow the true ones. */
  shown: Shares;
  sparks: effects.Spark[];
  /** Seconds left of each flash; pixels. */
  red: number;
  gold: number;
  shake: number;
}

export const sharesOf = ({ cargo, slack, vigor, band }: rules.CaravanState): Shares => ({
  cargo: cargo / rules.FULL_CARGO,
  slack: slack / rules.MOST_SLACK,
  vigor: vigor / rules.MOST_VIGOR,
  bold: band.bold / rules.MOST_BOLD,
});

export const beginJourney = (caravan: rules.CaravanState): Journey => ({
  caravan,
  phase: 'departure',
  inPhase: 0,
  clock: 0,
  // A closed page may have left it in the woods.
  place: caravan.terrain ?? 'road',
  left: null,
  rolled: 0,
  pace: 0,
  columnX: 0,
  dark: 0,
  day: null,
  strike: null,
  told: '',
  // As evenly as the role allows.
  cover: rules.caravanCoverOrders(caravan.role).at(-1)!.cover,
  choices: [],
  pointed: -1,
  crossed: Array(caravan.stage + (caravan.strike ? 1 : 0)).fill(null),
  shown: sharesOf(caravan),
  sparks: [],
  red: 0,
  gold: 0,
  shake: 0,
});

/** Counted from 0. The rules are a day ahead while one is still seen. */
export const todayOf = ({ phase, caravan, crossed }: Journey): number =>
  phase === 'fork' || phase === 'order' ? caravan.stage : Math.max(0, crossed.length - 1);

export const isOrdered = ({ phase, day }: Journey, order: rules.CaravanDayResult['order']): boolean =>
  phase === 'day' && day?.order === order;

/** The rules know at once how an attack ends; the stage tells it when the blades have met. */
export const isFoughtOut = ({ phase, inPhase }: Journey): boolean => phase !== 'clash' || inPhase >= CLASH.decided;

/** What lies on the carts, as far as it has been seen. */
export const cargoSeen = (journey: Journey): number =>
  journey.caravan.cargo - (isFoughtOut(journey) ? 0 : (journey.strike?.cargoDelta ?? 0));

export function newsOf(journey: Journey): CaravanNews | null {
  const { phase, caravan, strike } = journey;
  if (phase === 'strike') return alarmNews(caravan);
  if (phase !== 'clash' || !strike) return null;
  return isFoughtOut(journey) ? clashNews(strike) : chargeNews(strike);
}

const LENGTHS: Readonly<Partial<Record<Phase, number>>> = { departure: 1.9, day: 1.6, clash: 2.1 };
const RAID_S = 2.6;
const DUSK_S = 0.35;

/** Seconds until the phase ends by itself. */
export const restOf = (journey: Journey): number =>
  (isOrdered(journey, 'sortie') ? RAID_S : (LENGTHS[journey.phase] ?? Number.POSITIVE_INFINITY)) - journey.inPhase;

function endsInNight({ phase, caravan }: Journey): boolean {
  return (phase === 'clash' || phase === 'day') && caravan.status === 'ongoing' && !caravan.strike;
}

/** Lets the time of play pass. */
export function playOn(journey: Journey, played: number): void {
  journey.inPhase += played;
  const falls = endsInNight(journey) && restOf(journey) < DUSK_S;
  const change = falls ? played / DUSK_S : -played / (1.6 * DUSK_S);
  journey.dark = Math.min(1, Math.max(0, journey.dark + change));
}

export function moveTo(journey: Journey, next: CaravanGroundId): void {
  const { place, rolled, dark } = journey;
  // What changes in the dark needs no mist.
  const isSeen = dark <= 0.5;
  if (isSeen && next === place) return;
  journey.left = isSeen ? { place, rolled, t: 0 } : null;
  journey.place = next;
  journey.rolled = 0;
}

/** Pixels in a second. */
export const PACE = 46;
/** They go on for a while after a new place has come into sight. */
const SETTLING_IN_S = 1;
const LOADED_S = 1.1;
const MIST_S = 0.9;

function wantedPace(journey: Journey): number {
  const { phase, inPhase } = journey;
  if (phase === 'departure') return inPhase > LOADED_S ? PACE : 0;
  if (phase === 'order') return inPhase < SETTLING_IN_S ? PACE : 0;
  if (phase !== 'day' || isOrdered(journey, 'sortie') || isOrdered(journey, 'camp')) return 0;
  return isOrdered(journey, 'push') ? 1.7 * PACE : PACE;
}

/** In the painted camp of the band: the heart of the fire, and where its flames end. */
export const THEIR_FIRE = { x: 612, y: 452, top: 402 } as const;
const EMBERS_PER_SECOND = 18;

/** Moves what only looks alive. */
export function moveJourney(journey: Journey, dt: number): void {
  const { caravan, shown, left } = journey;
  journey.clock += dt;
  journey.sparks = effects.moveSparks(journey.sparks, dt);
  if (isOrdered(journey, 'sortie') && Math.random() < EMBERS_PER_SECOND * dt) {
    journey.sparks.push(...effects.burstSparks(THEIR_FIRE.x, THEIR_FIRE.top, 1, '#f4c04e'));
  }
  journey.red = Math.max(0, journey.red - dt);
  journey.gold = Math.max(0, journey.gold - dt);
  journey.shake = Math.max(0, journey.shake - 22 * dt);
  const near = effects.nearing(dt);
  const is = sharesOf(caravan);
  if (isFoughtOut(journey))
    for (const key of ['cargo', 'slack', 'vigor', 'bold'] as const) shown[key] += (is[key] - shown[key]) * near;
  if (left) {
    left.t += dt / MIST_S;
    if (left.t >= 1) journey.left = null;
  }
  journey.pace += (wantedPace(journey) - journey.pace) * near;
  const way = journey.pace * dt;
  journey.rolled += way;
  journey.columnX += (columnAt(journey.place, journey.rolled) - journey.columnX) * near;
}
