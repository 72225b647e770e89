import type { Pen } from '../kit/picture';
import { type Head, outline } from './head';
import { MIDDLE } from './plate';
import { type Combing, type Curve, comb, HAIR_TONES, lock, mirrored, type Point, resample, trace } from './strands';

/** Colours of cords and pins. The game leaves them alone because they are neither like hair nor like skin. */
export const TRIM = {
  cord: '#b03058',
  cordShade: '#7c1c44',
  paper: '#e6e4e8',
  paperShade: '#a9a8b4',
  jade: '#3f9a80',
  teal: '#1f6a8c',
  petal: '#e4bcd4',
} as const;

/** The head a hairdress is drawn on. */
export interface Model {
  pen: Pen;
  head: Head;
  name: string;
}

/** One way to wear the hair: what hangs behind neck and shoulders, and what lies over the head. */
export interface Hairdress {
  behind?: (model: Model) => void;
  front: (model: Model) => void;
  /** The crown is shaven: a bluish breath of stubble shows on it. */
  shaven?: boolean;
}

/** Curves are written for a head of middling width and follow wider and narrower ones. */
export const fitted = ({ head }: Model, curve: Curve): Point[] => curve.map(([x, y]) => [(x * head.brow) / 34, y]);

/** The outside of the hair on the right side, from the crown down to a row. */
function silhouette({ head }: Model, lift: number, side: number, foot: number): Point[] {
  const grown = {
    ...head,
    crown: head.crown - lift,
    brow: head.brow + side,
    cheek: head.cheek + side,
    jaw: head.jaw + side,
  };
  const wide = outline(grown);
  const points: Point[] = [[0, grown.crown + 0.3]];
  for (let y = grown.crown + 0.3; y < foot; y += y < 14 ? 0.8 : 4) points.push([wide(y), y]);
  return [...points, [wide(foot), foot]];
}

interface Cap {
  /** Right half of the inner edge: from the parting along forehead and temple to where the hair ends. */
  inner: Curve;
  lift?: number;
  side?: number;
  /** Row to which the hair follows the head, and the curve it falls along from there. */
  foot: number;
  fall?: Curve;
  /** Strands run down from a parting, or back from the forehead. */
  flow: 'down' | 'back';
  /** Leaves the crown bare up to this column. */
  bare?: number;
  combing?: Partial<Combing>;
}

/** Fills the space between two curves with strands that run from one to the other. */
export function brush(pen: Pen, from: Curve, to: Curve, combing: Combing): void {
  const [roots, tips] = [resample(from, 16), resample(to, 16)];
  const bow = (a: Point, b: Point): Curve => [a, [a[0] * 0.6 + b[0] * 0.42, a[1] * 0.45 + b[1] * 0.55], b];
  for (let i = 0; i < 15; i++) {
    comb(pen, bow(roots[i]!, tips[i]!), bow(roots[i + 1]!, tips[i + 1]!), {
      sheen: 0.55,
      spread: 0.22,
      ...combing,
      name: `${combing.name}${i}`,
    });
  }
}

/** Hair that covers the scalp, alike on both sides. */
export function cap(
  model: Model,
  { inner, lift = 3, side = 2.5, foot, fall = [], flow, bare = 0, combing }: Cap,
): void {
  const { pen, name } = model;
  const outer = [...silhouette(model, lift, side, foot).filter(([x]) => x >= bare), ...fitted(model, fall)];
  // Beside a bare crown the hair begins on the outline of the skull itself.
  const start = bare > 0 ? [outer[0]!] : [];
  const edge = resample([...start, ...fitted(model, inner).filter(([, y]) => !start[0] || y > start[0][1] + 5)], 30);
  for (const hand of [-1, 1]) {
    const [out, line] = hand < 0 ? [mirrored(outer), mirrored(edge)] : [outer, edge];
    pen.save();
    trace(pen, out, [...line].reverse());
    pen.fillStyle = HAIR_TONES[1];
    pen.fill();
    pen.strokeStyle = HAIR_TONES[1];
    pen.lineWidth = 0.8;
    pen.stroke();
    pen.clip();
    if (flow === 'down') comb(pen, out, line, { name, ...combing });
    else brush(pen, line, out, { name: `${name}${hand}`, gloss: 0.8, ...combing });
    pen.restore();
    pen.beginPath();
    for (const [x, y] of out) pen.lineTo(MIDDLE + x, y);
    pen.strokeStyle = HAIR_TONES[0];
    pen.lineWidth = 1.5;
    pen.stroke();
  }
}

/** A closed tress between two edges, with its own outline. */
export function tress({ pen, name }: Model, left: Curve, right: Curve, combing: Partial<Combing> = {}): void {
  const [a, b] = [resample(left, 20), resample(right, 20)];
  pen.save();
  trace(pen, a, [...b].reverse());
  pen.fillStyle = HAIR_TONES[1];
  pen.fill();
  pen.strokeStyle = HAIR_TONES[0];
  pen.lineWidth = 2.4;
  pen.stroke();
  pen.clip();
  comb(pen, a, b, { name: `${name}${left[0]}`, gloss: 0.7, ...combing });
  pen.restore();
}

/** A plait hanging from one point to another, thinning a little. */
export function braid({ pen }: Model, from: Point, to: Point, thick: number): void {
  const links = Math.round(Math.hypot(to[0] - from[0], to[1] - from[1]) / (thick * 0.55));
  for (let i = 0; i < links; i++) {
    const t = i / links;
    const side = i % 2 ? 1 : -1;
    pen.save();
    pen.translate(MIDDLE + from[0] + (to[0] - from[0]) * t + side * thick * 0.2, from[1] + (to[1] - from[1]) * t);
    pen.rotate(side * -0.65);
    pen.beginPath();
    pen.ellipse(0, 0, thick * 0.36 * (1 - t * 0.2), thick * 0.55, 0, 0, 7);
    pen.fillStyle = HAIR_TONES[2];
    pen.fill();
    pen.strokeStyle = HAIR_TONES[0];
    pen.lineWidth = 1.3;
    pen.stroke();
    pen.beginPath();
    pen.ellipse(-thick * 0.08, -thick * 0.12, thick * 0.1, thick * 0.25, 0, 0, 7);
    pen.fillStyle = HAIR_TONES[4];
    pen.fill();
    pen.restore();
  }
}

/** A band or cord drawn along a curve: shade below, colour above. */
export function cord({ pen }: Model, curve: Curve, thick: number, colour: string, shade: string): void {
  const line = resample(curve, 20);
  for (const [wide, down, ink] of [
    [thick + 1.6, 0, '#1b1b26'],
    [thick, 0, shade],
    [thick * 0.55, -thick * 0.18, colour],
  ] as const) {
    pen.beginPath();
    for (const [x, y] of line) pen.lineTo(MIDDLE + x, y + down);
    pen.strokeStyle = ink;
    pen.lineWidth = wide;
    pen.stroke();
  }
}

/** Draws a curve of the right side on both. */
export const both = (curve: Curve, draw: (curve: Curve) => void) => {
  draw(mirrored(curve));
  draw(curve);
};

/** Hair gathered low: it follows the head down behind the jaw to the nape. */
export const nape = (model: Model, wide = 37) => {
  const edge: Curve = [
    [wide, 58],
    [wide - 2, 74],
    [wide - 9, 92],
    [21, 114],
  ];
  tress(model, fitted(model, mirrored(edge)), fitted(model, edge), { gloss: 0.4 });
};

/** A tail bound high on the head, falling behind the shoulder. */
export const tail = (model: Model, thick = 13) =>
  tress(
    model,
    fitted(model, [
      [26, 40],
      [38, 62],
      [39, 88],
      [34, 108],
      [36, 122],
    ]),
    fitted(model, [
      [30, 30],
      [38 + thick * 0.9, 56],
      [40 + thick, 90],
      [37 + thick * 0.7, 110],
      [37, 124],
    ]),
  );

/** The bound end of the hair, laid forward over the crown. */
export function topknot(model: Model, long: number): void {
  const { pen, head } = model;
  const row = head.crown - 3;
  const side: Curve = [
    [2.2, row],
    [3, row + long * 0.45],
    [4.3, row + long * 0.85],
    [3.4, row + long],
  ];
  tress(model, mirrored(side), side, { gloss: 0.9, sheen: 0.75, spread: 0.14 });
  pen.fillStyle = TRIM.paperShade;
  pen.fillRect(MIDDLE - 3, row + long * 0.42, 6, 2.6);
  pen.fillStyle = TRIM.paper;
  pen.fillRect(MIDDLE - 3, row + long * 0.42, 4, 1.6);
}

export const locks = (model: Model, list: readonly (readonly [Curve, number])[]) => {
  for (const [curve, thick] of list) lock(model.pen, fitted(model, curve), thick, `${model.name}${curve[0]}`);
};

export function flower({ pen }: Model, x: number, y: number): void {
  for (let i = 0; i < 5; i++) {
    const turn = (i / 5) * Math.PI * 2 - 0.6;
    pen.beginPath();
    pen.arc(MIDDLE + x + Math.cos(turn) * 3.1, y + Math.sin(turn) * 3.1, 2.5, 0, 7);
    pen.fillStyle = TRIM.petal;
    pen.fill();
    pen.strokeStyle = TRIM.cordShade;
    pen.lineWidth = 0.9;
    pen.stroke();
  }
  pen.beginPath();
  pen.arc(MIDDLE + x, y, 1.7, 0, 7);
  pen.fillStyle = TRIM.cord;
  pen.fill();
}
