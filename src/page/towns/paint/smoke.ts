/** Smoke over hearths and the forge: thick when people cook, thin at night. */
import { daySlotAt } from '../../../rules/base/calendar';
import type { DaySlot } from '../../../rules/records/people';
import type { Rect } from '../../../rules/records/world';
import type { Anchor } from '../../../rules/view/tilt';
import { hashPair } from '../../kit/hashes';
import { readPixels } from '../../kit/read-pixels';
import { type Fading, softSpot } from '../../kit/soft-spot';
import { LEAST_VISIBLE_ALPHA } from '../../kit/sprite-pixels';
import { type Picture, pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { anchorAt } from '../../kit/view';
import { buildingSprite, houseSprite } from './buildings';
import type { TownPicture } from './town-picture';
import { saltHearths } from './yards';

interface Chimney {
  x: number;
  /** The row that the building stands on, and how high above it the smoke comes out. */
  row: number;
  rise: number;
  /** On a house that is drawn from a picture the smoke comes out at its ridge instead. */
  house?: { ground: Rect; picture(): Picture | undefined };
  isForge: boolean;
  /** Salt is boiled by day and by night. */
  isBrine?: boolean;
  /** The moment of the next puff. */
  next: number;
}

interface Puff {
  x: number;
  row: number;
  rise: number;
  age: number;
  life: number;
  drift: number;
  isDark: boolean;
  /** Steam of brine rolls out in clouds. */
  isSteam: boolean;
}

/** From the top of a house down to where its smoke comes out. */
const UNDER_RIDGE = 5;

const POOL = 48;
const RISE_PER_SECOND = 24;
/** Puffs in 1.2 seconds. */
const RATES: Readonly<Record<DaySlot, number>> = { morning: 1.5, midday: 0.5, evening: 1.5, night: 1 };
const FORGE_RATE = 1.4;
const BRINE_RATE = 3;
/** The steam leaves under the ridge of the roof. */
const BRINE_RISE = 66;

export interface Smoke {
  chimneys: Chimney[];
  puffs: Puff[];
  next: number;
  light: HTMLCanvasElement;
  dark: HTMLCanvasElement;
}

const PALE: Fading = [
  [0, 'rgba(212,212,218,0.55)'],
  [0.45, 'rgba(212,212,218,0.3)'],
  [1, 'rgba(212,212,218,0)'],
];
const SOOTY: Fading = [
  [0, 'rgba(58,58,66,0.6)'],
  [0.45, 'rgba(58,58,66,0.36)'],
  [1, 'rgba(58,58,66,0)'],
];

export function lightHearths(town: TownPicture): Smoke {
  const { village, switches } = town;
  const chimneys: Chimney[] = [];
  const add = (ground: Rect, picture: () => Picture | undefined, across: number, above: number, isForge = false) => {
    const { x, y, w, h } = ground;
    const next = (hashPair(x, y) % 12) / 10;
    const house = { ground, picture };
    chimneys.push({ x: x + across * w, row: y + h, rise: (1 + above) * h, house, isForge, next });
  };
  if (switches.life) {
    for (const prop of village.props) {
      if (prop.kind === 'house' && hashPair(prop.x, prop.y) % 5 < 3) {
        add(prop, () => houseSprite(town, prop), 0.68, 0.35);
      }
    }
    for (const structure of village.structures) {
      const picture = () => buildingSprite(town, structure);
      if (structure.id === 'blacksmith') add(structure, picture, 0.7, 0.3, true);
      else if (structure.id === 'inn' || structure.id === 'tavern') add(structure, picture, 0.6, 0.2);
    }
    for (const { x, y } of saltHearths(town)) {
      chimneys.push({ x, row: y, rise: BRINE_RISE, isForge: false, isBrine: true, next: 0 });
    }
  }
  return {
    chimneys,
    puffs: Array.from({ length: POOL }, () => ({
      x: 0,
      row: 0,
      rise: 0,
      age: 1,
      life: 0,
      drift: 0,
      isDark: false,
      isSteam: false,
    })),
    next: 0,
    light: softSpot(PALE),
    dark: softSpot(SOOTY),
  };
}

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** On the screen; `dt` is 0 while the game is paused. */
export function drawChimneySmoke(town: TownPicture, smoke: Smoke, dt: number): void {
  if (dt > 0) puffOut(town, smoke);
  const { ctx, view, wind } = town;
  ctx.imageSmoothingEnabled = true;
  for (const puff of smoke.puffs) {
    if (puff.age >= puff.life) continue;
    puff.age += dt;
    const { x, row, rise, age, life, drift, isDark, isSteam } = puff;
    const share = Math.min(1, age / life);
    const aside = Math.sin(1.6 * age + 0.05 * x) * drift + 7 * (wind - 0.4) * age;
    const { sx, sy, sc } = anchorAt(view, x + aside, row, place);
    const cy = sy - (rise + RISE_PER_SECOND * age) * sc;
    const radius = (isSteam ? 12 + 24 * share : 8 + 18 * share) * sc;
    if (sx < -radius || sx > view.w + radius || cy < -radius || cy > view.h + radius) continue;
    ctx.globalAlpha = Math.min(1, share / 0.3) * (1 - share);
    ctx.drawImage(isDark ? smoke.dark : smoke.light, sx - radius, cy - radius, 2 * radius, 2 * radius);
  }
  ctx.globalAlpha = 1;
  ctx.imageSmoothingEnabled = false;
}

/** The middle of a picture's uppermost rows, as a share of its width. */
const ridges = new WeakMap<Picture, number>();

function ridgeOf(picture: Picture): number {
  let ridge = ridges.get(picture);
  if (ridge === undefined) {
    const rows = readPixels(picture, 4, 0);
    let [sum, count] = [0, 0];
    for (let at = 3; rows && at < rows.data.length; at += 4) {
      if (rows.data[at]! < LEAST_VISIBLE_ALPHA) continue;
      sum += (at >> 2) % rows.width;
      count++;
    }
    ridge = rows && count > 0 ? sum / count / rows.width : 0.5;
    ridges.set(picture, ridge);
  }
  return ridge;
}

/** Once the picture of its house has arrived, the smoke leaves at the ridge. */
function findRidge(chimney: Chimney): void {
  const picture = chimney.house?.picture();
  if (!chimney.house || !picture) return;
  const { x, w } = chimney.house.ground;
  chimney.x = x + ridgeOf(picture) * w;
  chimney.rise = (pictureHeight(picture) * w) / pictureWidth(picture) - UNDER_RIDGE;
}

function puffOut(town: TownPicture, smoke: Smoke): void {
  const { time, sight } = town;
  const slot = daySlotAt(town.day);
  for (const chimney of smoke.chimneys) {
    if (time < chimney.next) continue;
    chimney.next = time + 1.2 / (chimney.isForge ? FORGE_RATE : chimney.isBrine ? BRINE_RATE : RATES[slot]);
    const { x, row, rise, isForge } = chimney;
    if (x < sight.x || x > sight.x + sight.w || row < sight.y || row - rise > sight.y + sight.h) continue;
    findRidge(chimney);
    const puff = smoke.puffs[smoke.next]!;
    smoke.next = (smoke.next + 1) % POOL;
    puff.x = chimney.x;
    puff.row = row;
    puff.rise = chimney.rise;
    puff.age = 0;
    puff.life = isForge ? 2 : 2.8;
    puff.drift = 4 + (hashPair(Math.round(x) + smoke.next, Math.round(row)) % 6);
    puff.isDark = isForge;
    puff.isSteam = chimney.isBrine === true;
  }
}
