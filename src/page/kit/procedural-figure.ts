/** A small person built from a few rectangles, for whoever has no picture yet. */
import { type Attire, FIGURE_PALETTE as INK, ROLE_ATTIRE, ROLE_COLOURS } from '../../data/looks/figure-looks';
import type { Npc } from '../../rules/records/people';

export interface FigureStyle extends Attire {
  body: string;
  bodyLit: string;
  female: boolean;
  moving: boolean;
  /** Drives the swing of the legs. */
  phase: number;
  /** Worn in place of the plain obi: red on the player's spouse. */
  sash?: string;
}

/**
 * An unknown role becomes a peasant before either table is read, so attire and colours come from
 * the same entry. Without a spouse `sash` stays undefined, and `drawTorso` then takes the plain
 * obi.
 */
export function figureStyle(npc: Pick<Npc, 'role' | 'gender' | 'spouse'>, moving: boolean, phase: number): FigureStyle {
  const role = npc.role in ROLE_ATTIRE ? npc.role : 'peasant';
  const colours = ROLE_COLOURS[role];
  return {
    ...ROLE_ATTIRE[role],
    body: colours.body,
    bodyLit: colours.lit,
    female: npc.gender === 'female',
    moving,
    phase,
    sash: npc.spouse ? INK.sash : undefined,
  };
}

/** (x, y) is where the person stands, `top` the upper edge of the head. */
export function drawFigure(ctx: CanvasRenderingContext2D, x: number, y: number, top: number, style: FigureStyle): void {
  // Offsets count from the middle of the body and from the top of the head, so `y` moves nothing
  // but the shadow. Later boxes cover earlier ones, which makes the order of all calls below part
  // of the drawing.
  const box = (colour: string, dx: number, dy: number, w: number, h: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x + dx, top + dy, w, h);
  };
  ctx.fillStyle = INK.shadow;
  ctx.beginPath();
  ctx.ellipse(x, y + 12, 9, 3.5, 0, 0, Math.PI * 2);
  ctx.fill();
  drawLowerBody(box, style);
  // Drawn before the torso, which hides the inner part of the swords. On the broad torso, columns
  // -9 to 8, the second one peeks out only below row 19.
  if (style.swords >= 1) {
    box(INK.outline, -11, 11, 3, 13);
    box(INK.blade, -11, 12, 2, 11);
  }
  if (style.swords >= 2) {
    box(INK.outline, -9, 13, 3, 9);
    box(INK.blade, -9, 14, 2, 7);
  }
  drawTorso(box, style);
  drawHead(box, style);
}

type Box = (colour: string, dx: number, dy: number, w: number, h: number) => void;

function drawLowerBody(box: Box, style: FigureStyle): void {
  // Whole pixels from -2 to 2. The legs get it with opposite signs: at 2 the plain ones start at
  // -4 and -1, at rest at -6 and 1.
  const swing = style.moving ? Math.round(2 * Math.sin(style.phase)) : 0;
  switch (style.robe) {
    case 'ornate':
      box(INK.outline, -8, 17, 16, 8);
      box(style.body, -7, 17, 14, 7);
      box(style.bodyLit, -7, 17, 14, 1);
      box(INK.outline, -9, 22, 18, 3);
      box(style.body, -8, 22, 16, 2);
      break;
    case 'hakama': {
      // Wide trouser legs move by one pixel at most. `Math.round` takes 0.5 up to 1 but -0.5 to
      // zero, so a swing of -1 leaves them at rest.
      const half = Math.round(swing / 2);
      box(INK.outline, -8, 17, 16, 8);
      box(INK.hakama, -7 + half, 18, 6, 6);
      box(INK.hakama, 1 - half, 18, 6, 6);
      box(INK.outline, -1, 18, 1, 6);
      box(INK.outline, -7, 23, 6, 1);
      box(INK.outline, 1, 23, 6, 1);
      break;
    }
    case 'fine':
      box(INK.outline, -8, 17, 16, 8);
      box(style.body, -7, 17, 14, 7);
      box(INK.trim, -7, 23, 14, 1);
      box(INK.dark, -5, 23, 3, 2);
      box(INK.dark, 2, 23, 3, 2);
      break;
    default:
      box(INK.dark, -6 + swing, 19, 5, 5);
      box(INK.dark, 1 - swing, 19, 5, 5);
      box(INK.outline, -6 + swing, 23, 5, 1);
      box(INK.outline, 1 - swing, 23, 5, 1);
  }
}

function drawTorso(box: Box, style: FigureStyle): void {
  // A width of 14 spans columns -7 to 6, one of 18 spans -9 to 8. The body is two narrower, which
  // leaves a rim of outline on either side.
  const width = style.female ? 14 : 18;
  const inner = width - 2;
  const left = -Math.floor(width / 2);
  const innerLeft = -Math.floor(inner / 2);
  const obi = style.sash ?? INK.obi;
  box(INK.outline, left, 8, width, 12);
  box(style.body, innerLeft, 9, inner, 10);
  // The sleeves paint over that rim down to row 16; below them the outline shows again.
  box(style.body, left, 9, 3, 8);
  box(style.body, left + width - 3, 9, 3, 8);
  box(style.bodyLit, innerLeft, 9, inner, 2);
  box(INK.collar, -3, 9, 2, 6);
  box(INK.collar, 1, 9, 2, 6);
  box(obi, innerLeft, 14, inner, 2);
  // Shares the colour of the obi, so a spouse's sash changes this piece too.
  if (style.robe === 'ornate') box(obi, innerLeft + inner - 3, 12, 3, 6);
  if (style.robe === 'fine') box(INK.trim, -1, 9, 1, 9);
}

function drawHead(box: Box, style: FigureStyle): void {
  box(INK.outline, -6, 0, 12, 9);
  box(INK.skin, -5, 1, 10, 7);
  box(INK.skinShade, -5, 7, 10, 1);
  if (style.bald) {
    box(INK.skin, -6, -1, 12, 3);
    box(INK.skinShade, -6, -1, 12, 1);
  } else {
    box(INK.hair, -6, -1, 12, 3);
    // Reaches down to row 13, over the collar, which works only because the head is drawn after
    // the torso.
    if (style.female) {
      box(INK.hair, -6, 2, 2, 11);
      box(INK.hair, 4, 2, 2, 11);
      box(INK.hair, -5, 12, 10, 2);
      if (style.ornament) box(INK.ornament, 3, -2, 2, 3);
    } else {
      box(INK.hair, -6, 2, 2, 3);
      box(INK.hair, 4, 2, 2, 3);
      box(INK.hair, -2, -3, 4, 3);
    }
  }
  box(INK.hair, -3, 4, 1, 1);
  box(INK.hair, 2, 4, 1, 1);
  // Hats come last to cover the hair, and rise above `top`: the eboshi by nine pixels, so a figure
  // needs free room there.
  if (style.hat === 'kasa') {
    box(INK.outline, -9, -1, 18, 2);
    box(INK.kasa, -9, -3, 18, 3);
    box(INK.kasaShade, -9, -1, 18, 1);
    box(INK.kasa, -3, -5, 6, 2);
  } else if (style.hat === 'eboshi') {
    box(INK.eboshi, -3, -6, 6, 6);
    box(INK.eboshi, -2, -9, 4, 4);
  }
}
