/** The whole picture of a running duel, frame by frame. It only reads the bout; what flies about is its own. */
import type { DuelPlace } from '../../data/combat/duel-arenas';
import type { SeasonName } from '../../rules/base/calendar';
import type { DuelBout } from '../../rules/combat/duel-bout';
import { live } from '../shell/live';
import { drawCorners } from '../stage/light';
import { STAGE, wordScale } from '../stage/size';
import { showEvent } from './blows';
import { lookThrough } from './camera';
import { drawDryingInk, drawEntryCard, drawInkWipe, drawLetterbox } from './curtain';
import type { DuelPicture } from './duel-view';
import { drawDuelHud } from './hud';
import { isInkWhole } from './ink-moment';
import { drawPetals } from './petals';
import { drawBladeLineGauge, drawMaaiGauge } from './rail-gauges';
import { drawScene, landPath } from './scene-layers';
import { createShow, moveShow } from './show';
import { wardrobePaths } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

/** On screens with very fine pixels the picture need not be as fine. */
const FINEST = 2;
/** A machine that takes longer for a frame, on the average of so many, gets a coarser picture. */
const SLOW_FRAME_S = 0.03;
const PATIENCE_FRAMES = 90;

/** Signs grow less than words: they lie in the middle of the fight. */
const LARGEST_SIGN = 1.7;
/** How far the words over the picture go up to be gone, on the smallest stage. */
const HUD_ROOM = 230;
/** How far the ground rises above the lower bar. */
const GROUND_RISE = 44;
const CORNERS = 0.5;

const LIGHT = '#f2f5fa';
const BRIGHTEST = 0.55;

function drawLight(ctx: Ctx, flash: number, height: number): void {
  if (flash <= 0) return;
  ctx.globalAlpha = Math.min(BRIGHTEST, 3 * flash);
  ctx.fillStyle = LIGHT;
  ctx.fillRect(0, 0, STAGE.width, height);
  ctx.globalAlpha = 1;
}

function drawShade(ctx: Ctx, height: number): void {
  ctx.save();
  ctx.scale(1, height / STAGE.height);
  drawCorners(ctx, CORNERS);
  ctx.restore();
}

export function createDuelPicture(bout: DuelBout, season: SeasonName, place: DuelPlace = bout.arena): DuelPicture {
  const show = createShow(bout, season, live.dayFraction, place);
  const terms = bout.foe.spec.beast ? 'beast' : bout.mode;
  const hud = { player: bout.player, foe: bout.foe, heldGuard: bout.player.guard, clock: 0, displayScale: 1 };
  let finest = FINEST;
  let frames = 0;
  let seconds = 0;

  const fitCanvas = ({ canvas }: Ctx, displayScale: number, stageHeight: number, dt: number): number => {
    seconds += dt;
    if (dt > 0 && ++frames === PATIENCE_FRAMES) {
      if (seconds / frames > SLOW_FRAME_S) finest = 1;
      frames = seconds = 0;
    }
    const wanted = displayScale * (globalThis.devicePixelRatio || 1);
    const width = Math.round(STAGE.width * Math.min(finest, Math.max(1, wanted)));
    const height = Math.round((width * stageHeight) / STAGE.width);
    if (canvas.width !== width) canvas.width = width;
    if (canvas.height !== height) canvas.height = height;
    return width / STAGE.width;
  };

  return {
    pictures: [...wardrobePaths(show.player.wardrobe), ...wardrobePaths(show.foe.wardrobe), landPath(show)],
    draw(ctx, { clock, dt, passed, displayScale, height, title, heldGuard }) {
      const density = fitCanvas(ctx, displayScale, height, dt);
      // In a pause the events of the last step are still there.
      if (dt > 0) for (const event of bout.events) showEvent(show, event);
      show.camera.height = height;
      moveShow(show, dt, passed, displayScale);
      const { shake, hush, camera, blots } = show;
      const tremble = (strength: number) => strength * shake * (Math.random() - 0.5);
      ctx.imageSmoothingEnabled = true;
      lookThrough(ctx, camera, density, tremble(1), tremble(0.6) - GROUND_RISE * hush);
      drawScene(ctx, show, clock, Math.min(LARGEST_SIGN, wordScale(displayScale)));
      ctx.setTransform(density, 0, 0, density, 0, 0);
      if (isInkWhole(show.ink)) return;

      drawPetals(ctx, show.petals);
      drawShade(ctx, height);
      drawLight(ctx, show.flash, height);
      if (hush > 0) drawLetterbox(ctx, hush, height);
      ctx.translate(0, -HUD_ROOM * hush);
      Object.assign(hud, { heldGuard, clock, displayScale });
      drawDuelHud(ctx, hud);
      ctx.translate(0, HUD_ROOM * hush);
      if (bout.phase === 'entry') drawEntryCard(ctx, title, terms, bout.phaseT, displayScale, height);
      if (bout.phase === 'result') drawDryingInk(ctx, bout.phaseT, height);
      else if (blots.length > 0) drawInkWipe(ctx, blots);
    },
    drawGauges(distance, bladeLine, { clock }) {
      hud.clock = clock;
      drawMaaiGauge(distance, hud);
      drawBladeLineGauge(bladeLine, hud);
    },
  };
}
