/** Hair is painted blue-black once; here it takes a person's own colour and greys with the years. */
import { BLACK_HAIR, GREY_HAIR, HAIR_COLOURS, type Rgb, WHITE_HAIR } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
import { AREA, isOpaque, isSkinAt, luma, lumaAt, lumaOf, type Mask, type Pixels, rgbAt, SIZE, setRgb } from './pixels';
import { blendRgb } from './skin';

const MAX_GREYING = 0.62;
/** Greying begins and is complete at these ages. */
const [GREY_FROM, GREY_BY] = [35, 75];

/** 0..MAX_GREYING */
function greyingAmount(age: number): number {
  const t = clampBetween((age - GREY_FROM) / (GREY_BY - GREY_FROM), 0, 1);
  return MAX_GREYING * t * t * (3 - 2 * t);
}

interface HairTone {
  hairColor: number;
  ageYears: number;
  /** One lock is grey. */
  streak?: boolean;
  /** Grey hairs are strewn all over. */
  pepper?: boolean;
}

function hairTarget({ hairColor, ageYears }: HairTone): Rgb {
  const colour = HAIR_COLOURS[hairColor] ?? HAIR_COLOURS[BLACK_HAIR]!;
  if (hairColor === WHITE_HAIR) return colour;
  const grey = greyingAmount(ageYears);
  const aged = blendRgb(colour, HAIR_COLOURS[GREY_HAIR]!, grey);
  // The warmth goes first: half-grey brown hair is not fair hair.
  const value = lumaOf(aged);
  return blendRgb(aged, [value, value, value], grey);
}

/** A lock that slants to the right down the head. */
function inGreyStreak(x: number, y: number): boolean {
  return Math.abs(x - streakColumn(y)) <= STREAK_REACH;
}

const STREAK_REACH = 7;
/** It greys at the root and keeps its colour below the ear. */
const [STREAK_FADES, STREAK_ENDS] = [46, 72];

const streakColumn = (y: number) => 78 + Math.round((y - 24) * 0.35);

/** 0..1: full in the middle of the lock, with single grey hairs at its sides. */
function streakAmount(x: number, y: number): number {
  if (!inGreyStreak(x, y)) return 0;
  const side = 1 - Math.abs(x - streakColumn(y)) / (STREAK_REACH + 1);
  const down = clampBetween((STREAK_ENDS - y) / (STREAK_ENDS - STREAK_FADES), 0, 1);
  return clampBetween(side * 1.8, 0, 1) * down;
}

/** About one pixel in seven, the same ones for everybody. */
function isPepperPixel(x: number, y: number): boolean {
  const h = (Math.imul(x, 2654435761) ^ Math.imul(y, 2246822519)) >>> 0;
  return ((h ^ (h >>> 13)) >>> 9) % 100 < 14;
}

/** Grey hairs are seen for this many rows before they dive under the others. */
const PEPPER_LENGTH = 3;

/** Cords, combs and paper ties are brighter than hair, or more colourful. */
const HAIR_MAX_LUMA = 150;
const HAIR_MAX_SPREAD = 55;

/** The middle brightness of painted hair, and of its sheen. */
const [PAINTED_LUMA, PAINTED_SHEEN] = [58, 130];
const SKYLIGHT: Rgb = [226, 226, 232];

const scaled = ([r, g, b]: Rgb, by: number): Rgb => [r * by, g * by, b * by];

/** The colour that hair takes for each brightness it is painted with. */
function hairShades(target: Rgb): readonly Rgb[] {
  const value = lumaOf(target);
  const pale = clampBetween((value - 70) / 100, 0, 1);
  // Pale hair has less contrast than black hair, or its shadows would turn to soot.
  const contrast = 1 - 0.35 * pale;
  // Brown is black hair that the sun has touched, so some of the black stays.
  const black = clampBetween((110 - value) / 100, 0, 0.45);
  const sheen = blendRgb(scaled(target, 1.45), SKYLIGHT, 0.12 + 0.5 * pale);
  return Array.from({ length: HAIR_MAX_LUMA }, (_, own) => {
    const shaded =
      own <= PAINTED_LUMA
        ? scaled(target, (own / PAINTED_LUMA) ** contrast)
        : blendRgb(target, sheen, Math.min(1, (own - PAINTED_LUMA) / (PAINTED_SHEEN - PAINTED_LUMA)));
    return blendRgb(shaded, [own * 0.96, own * 0.97, own * 1.24], black);
  });
}

function isHairAt(pixels: Pixels, i: number): boolean {
  if (!isOpaque(pixels, i)) return false;
  const r = pixels[i * 4]!;
  const g = pixels[i * 4 + 1]!;
  const b = pixels[i * 4 + 2]!;
  return (
    luma(r, g, b) < HAIR_MAX_LUMA && Math.max(r, g, b) - Math.min(r, g, b) < HAIR_MAX_SPREAD && !isSkinAt(pixels, i)
  );
}

/** Marks in `feature` every pixel that is hair; with `within`, only there. */
export function recolourHair(pixels: Pixels, tone: HairTone, feature: Mask, within?: Mask): void {
  const target = hairTarget(tone);
  const isPlain = target.every((value, c) => value === HAIR_COLOURS[BLACK_HAIR]![c]);
  const shades = hairShades(target);
  const greys = tone.streak || tone.pepper ? hairShades(HAIR_COLOURS[GREY_HAIR]!) : shades;
  for (let i = 0; i < AREA; i++) {
    if (within?.[i] === 0 || !isHairAt(pixels, i)) continue;
    feature[i] = 1;
    const x = i % SIZE;
    const y = Math.floor(i / SIZE);
    const value = Math.round(lumaAt(pixels, i));
    const streak = tone.streak ? streakAmount(x, y) : 0;
    const grey = tone.pepper && isPepperPixel(x, Math.floor(y / PEPPER_LENGTH)) ? 0.7 : streak;
    if (!isPlain) setRgb(pixels, i, shades[value]!);
    if (grey > 0) setRgb(pixels, i, blendRgb(rgbAt(pixels, i), greys[value]!, grey));
  }
}
