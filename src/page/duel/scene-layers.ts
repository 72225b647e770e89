/** The land and all that stands, lies and flies on it, from the back to the front. */
import { BACKDROP_PACE, isReflectiveSurface } from '../../rules/combat/arena-projection';
import { loadImage } from '../kit/image-cache';
import { STAGE } from '../stage/size';
import { drawArenaLife } from './arena-life';
import { BACKDROP_WIDTH, drawFighterShadow, paintLand } from './arena-picture';
import { drawBeheaded, drawBloodPool, drawFlyingHead } from './beheading';
import { atFeet, type Body, drawAfterimages, drawBodyPicture, facing, heightInLeap, isPale, lunges } from './body';
import { drawFigureByHand } from './drawn-fighters';
import { drawPlainLand } from './drawn-land';
import { drawFlecks, drawStains } from './flecks';
import { drawInkMoment, isInkMoment } from './ink-moment';
import type { DuelShow } from './show';
import { drawClash, drawComingCut, drawGash } from './tells';

type Ctx = CanvasRenderingContext2D;

export const landPath = ({ place }: Pick<DuelShow, 'place'>): string => `duel-bg/${place}.png`;

/**
 * The painted land is kept for each show, so `paintLand` runs once and not in every frame. The
 * weak keys let a canvas go together with its show.
 */
const lands = new WeakMap<DuelShow, HTMLCanvasElement>();

/**
 * While `loadImage` yields nothing, the plain land is drawn and nothing is kept, so the next frame
 * asks again.
 */
function drawLand(ctx: Ctx, show: DuelShow, clock: number): void {
  let land = lands.get(show);
  if (!land) {
    const image = loadImage(landPath(show));
    if (!image) {
      ctx.save();
      ctx.translate(BACKDROP_PACE * show.camera.x, 0);
      drawPlainLand(ctx, show.bout.arena, show.season);
      ctx.restore();
      return;
    }
    land = paintLand(show.bout.arena, image, show.season, show.dayFraction);
    lands.set(show, land);
  }
  const shift = BACKDROP_PACE * show.camera.x;
  ctx.drawImage(land, shift, 0, BACKDROP_WIDTH, STAGE.height);
  ctx.translate(shift, 0);
  drawArenaLife(ctx, show.life, clock);
  ctx.translate(-shift, 0);
}

const PALE = '#fff3dc';

/**
 * A beheaded foe with a garb has his own picture. Otherwise the body picture is tried first, and
 * its result decides whether the figure must be drawn by hand.
 */
function drawBody(ctx: Ctx, { bout, beheading, foe }: DuelShow, body: Body, clock: number): void {
  drawAfterimages(ctx, body);
  atFeet(ctx, body.feet, facing(body), heightInLeap(body), () => {
    if (beheading?.garb && body === foe) drawBeheaded(ctx, beheading.garb, beheading.cut, bout.beheadedFor ?? 0);
    else if (!drawBodyPicture(ctx, body, clock)) drawFigureByHand(ctx, body, clock, beheading !== undefined);
    else if (isPale(body)) drawBodyPicture(ctx, body, clock, PALE);
  });
}

/** Head down and faint, as on wet stone or a polished floor. */
function drawMirrored(ctx: Ctx, { layout, beheading, foe, bout }: DuelShow, body: Body, clock: number): void {
  const { feet } = body;
  ctx.save();
  ctx.translate(feet.x, feet.y);
  // The negative height flips the body about its feet, so the mirrored figure hangs from the point
  // where the real one stands. The height of a leap is not used here.
  ctx.scale(facing(body) * feet.scale, -feet.scale);
  ctx.globalAlpha = layout.refl;
  if (beheading?.garb && body === foe) drawBeheaded(ctx, beheading.garb, beheading.cut, bout.beheadedFor ?? 0);
  else drawBodyPicture(ctx, body, clock);
  ctx.restore();
}

/** Half the width of what a body hides from the light. */
const SHADOWS = { standing: 30, lunging: 46, lying: 44, beast: 62 } as const;

function drawShadow(ctx: Ctx, { layout }: DuelShow, { fighter, feet }: Body): void {
  // The order decides where several hold: a dead beast keeps the beast's 62, and a dead fighter is
  // lying whatever else he did.
  const kind = fighter.spec.beast
    ? 'beast'
    : fighter.act === 'dead'
      ? 'lying'
      : lunges(fighter)
        ? 'lunging'
        : 'standing';
  drawFighterShadow(ctx, layout, feet, SHADOWS[kind]);
}

/** `signScale`: signs grow where the stage is shown small. */
export function drawScene(ctx: Ctx, show: DuelShow, clock: number, signScale: number): void {
  const { layout, player, foe, camera, flecks, beheading, ink } = show;
  // Whoever strikes is seen whole, and his blade with him.
  const strikes = Number(lunges(player.fighter)) - Number(lunges(foe.fighter));
  // If just one lunges, he is near: 1 means the player, -1 the foe. Otherwise the smaller `feet.y`
  // is far, and the foe if they are equal. With the foe at 500 and the player at 480 the player is
  // far, unless he alone lunges.
  const isFoeFar = strikes === 0 ? foe.feet.y <= player.feet.y : strikes > 0;
  const [far, near] = isFoeFar ? [foe, player] : [player, foe];
  drawLand(ctx, show, clock);
  // The land comes before this because it takes its own share of `camera.x`. The shift is not
  // undone here, so the caller gets the context back still moved.
  ctx.translate(-camera.x, 0);
  drawStains(ctx, flecks);
  if (beheading && !flecks.isBloodless) drawBloodPool(ctx, foe, beheading.pool);
  if (isReflectiveSurface(layout.surface)) {
    drawMirrored(ctx, show, far, clock);
    drawMirrored(ctx, show, near, clock);
  }
  drawShadow(ctx, show, far);
  drawShadow(ctx, show, near);
  drawBody(ctx, show, far, clock);
  drawBody(ctx, show, near, clock);
  if (beheading) drawFlyingHead(ctx, beheading, foe);
  drawComingCut(ctx, foe, player, signScale);
  drawGash(ctx, show.gash);
  drawClash(ctx, show.clash);
  if (isInkMoment(ink)) {
    const garb = beheading?.garb;
    // The 0 stands where `drawBody` passes the time since the beheading, so the ink shape does not
    // move on with it. Without a garb there is no painter, and the ink moment picks its own shape.
    const paint = garb && ((colour: string) => drawBeheaded(ctx, garb, beheading.cut, 0, colour));
    drawInkMoment(ctx, ink, far, near, clock, paint);
    // The paper of the ink moment has covered the first drawing of the head, so it is drawn again
    // on top.
    if (beheading) drawFlyingHead(ctx, beheading, foe);
  }
  drawFlecks(ctx, flecks);
}
