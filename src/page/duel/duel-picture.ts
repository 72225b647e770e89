/** The whole picture of a running duel, frame by frame. It only reads the bout; what flies about is its own. */
import { type ArenaLayout, DUEL_ARENAS } from '../../data/combat/duel-arenas';
import type { SeasonName } from '../../rules/base/calendar';
import { isReflectiveSurface } from '../../rules/combat/arena-projection';
import type { BoutEvent, DuelBout } from '../../rules/combat/duel-bout';
import { loadImage } from '../kit/image-cache';
import { live } from '../shell/live';
import { prefersReducedMotion } from '../shell/page-mode';
import { drawCorners } from '../stage/light';
import { STAGE, wordScale } from '../stage/size';
import { BACKDROP_WIDTH, drawFighterShadow, lightOn, paintLand } from './arena-picture';
import { type Beheading, behead, drawBeheaded, drawBloodPool, drawFlyingHead, moveBeheading } from './beheading';
import {
  atFeet,
  type Body,
  createBody,
  drawBodyPicture,
  dress,
  heightInLeap,
  isPale,
  LEAP_S,
  moveBody,
  spread,
  standOn,
} from './body';
import { createCamera, follow, lookThrough, scrollAlong, seenAt } from './camera';
import { drawEntryCard, drawInkWipe, drawLetterbox, type InkBlot } from './curtain';
import { drawFigureByHand } from './drawn-fighters';
import type { DuelPicture, DuelView } from './duel-view';
import {
  createFlecks,
  drawFlecks,
  drawStains,
  emitBloodBurst,
  emitBloodDrops,
  emitDust,
  emitGround,
  emitSparks,
  moveFlecks,
} from './flecks';
import { drawDuelHud } from './hud';
import { beginInkMoment, createInkMoment, drawInkMoment, isInkMoment, isInkWhole } from './ink-moment';
import { createPetals, drawPetals, movePetals } from './petals';
import { drawBladeLineGauge, drawMaaiGauge } from './rail-gauges';
import { createClash, createGash, drawClash, drawComingCut, drawGash, lineY, openGash } from './tells';
import { layOut, openWardrobe, wardrobePaths } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

/** On screens with very fine pixels the picture need not be as fine. */
const FINEST = 2;

function fitCanvas({ canvas }: Ctx, displayScale: number): number {
  const wanted = displayScale * (globalThis.devicePixelRatio || 1);
  const width = Math.round(STAGE.width * Math.min(FINEST, Math.max(1, wanted)));
  if (canvas.width !== width) {
    canvas.width = width;
    canvas.height = Math.round((width * STAGE.height) / STAGE.width);
  }
  return width / STAGE.width;
}

/** How far the words over the picture go up to be gone, on the smallest stage. */
const HUD_ROOM = 230;
/** Of the white that a blow throws over everything. */
const BRIGHTEST = 0.3;

export function createDuelPicture(bout: DuelBout, season: SeasonName, dayFraction = live.dayFraction): DuelPicture {
  const { arena, mode } = bout;
  const layout: ArenaLayout = DUEL_ARENAS[arena];
  const light = lightOn(arena, dayFraction);
  const [player, foe] = [bout.player, bout.foe].map((fighter) => createBody(openWardrobe(fighter, layout, light))) as [
    Body,
    Body,
  ];
  const bodies = [player, foe] as const;
  const landPath = `duel-bg/${arena}.png`;
  const flecks = createFlecks(layout, mode === 'spar' || bout.player.spec.isYoung || bout.foe.spec.isYoung || false);
  const petals = createPetals(season, arena === 'dojo');
  const camera = createCamera(0);
  const clash = createClash();
  const gash = createGash();
  const ink = createInkMoment();
  const blots: (InkBlot & { pace: number })[] = [];
  const isCalm = prefersReducedMotion();
  let land: HTMLCanvasElement | undefined;
  let beheading: Beheading | undefined;
  let shake = 0;
  let flash = 0;
  /** 0 while there is a fight, 1 when all is decided and only the picture speaks. */
  let hush = 0;
  camera.x = (bout.player.x + bout.foe.x) / 2 - STAGE.width / 2;

  const jolt = (strength: number, light: number) => {
    if (isCalm) return;
    shake = Math.max(shake, strength);
    flash = Math.max(flash, light);
  };
  const bodyOf = (fighter: Body['fighter']) => (fighter.isPlayer ? player : foe);

  const happen = (event: BoutEvent) => {
    switch (event.kind) {
      case 'whiff': {
        const by = bodyOf(event.by);
        const ahead = 0.7 * event.by.p.reach * event.by.dir;
        emitDust(flecks, by.feet.x + ahead, lineY(by, event.by.line), event.by.dir);
        break;
      }
      case 'parry':
      case 'block': {
        const [by, of] = [bodyOf(event.by), bodyOf(event.of)];
        const isParry = event.kind === 'parry';
        const x = (by.feet.x + of.feet.x) / 2;
        const y = lineY(by, event.by.guard ?? event.of.line);
        emitSparks(flecks, x, y, isParry ? 30 : 14);
        // Not pale: no blade got through.
        (isParry ? of : by).struckFor = 0.06;
        if (isParry) Object.assign(clash, { x, y, age: 0, scale: by.feet.scale });
        emitGround(flecks, by.feet.x, by.feet.y, -event.by.dir, 5);
        jolt(isParry ? 7 : 4, isParry ? 0.1 : 0.02);
        break;
      }
      case 'hit': {
        const of = bodyOf(event.of);
        const y = lineY(of, event.by.line);
        const x = of.feet.x + 8 * event.of.dir;
        emitBloodDrops(flecks, x, y, event.of.dir, of.feet.y, 40);
        if (mode !== 'spar') emitBloodBurst(flecks, x, y, event.of.dir, of.feet.y, 14);
        if (event.fatal) {
          emitBloodBurst(flecks, x, y, event.of.dir, of.feet.y, mode === 'spar' ? 12 : 24);
          beginInkMoment(ink, event.of.isPlayer ? 'fall' : 'blow', bodyOf(event.by), of);
        }
        of.struckFor = 0;
        openGash(gash, bodyOf(event.by), of);
        jolt(8, 0.05);
        break;
      }
      case 'parting': {
        const of = bodyOf(event.of);
        emitBloodDrops(flecks, of.feet.x, lineY(of, 'mid'), event.of.dir, of.feet.y);
        jolt(6, 0.08);
        break;
      }
      case 'step': {
        const by = bodyOf(event.by);
        emitGround(flecks, by.feet.x, by.feet.y, event.by.dir, 10);
        break;
      }
      case 'leap':
        player.leapT = LEAP_S;
        emitGround(flecks, player.feet.x, player.feet.y, 1, 16);
        jolt(5, 0.1);
        break;
      case 'mercy-asked':
        jolt(9, 0.22);
        break;
      case 'decided':
        if (event.reason === 'struck-down') jolt(10, 0.24);
        break;
      case 'beheaded':
        beheading = behead(flecks, foe);
        beginInkMoment(ink, 'death', player, foe);
        jolt(16, 0.5);
        break;
      default:
    }
  };

  const spillInk = () => {
    const loser = bout.result?.winner === 'player' ? foe : player;
    const [x, y] = seenAt(camera, loser.feet.x, loser.feet.y - 40 * loser.feet.scale);
    for (let n = 0; n < 9; n++) {
      const aside = () => 120 * (Math.random() - 0.5);
      blots.push({
        x: x + aside(),
        y: y + aside(),
        r: 6 + 22 * Math.random(),
        turn: 6 * Math.random(),
        pace: 480 + 420 * Math.random(),
      });
    }
  };

  const move = (dt: number, displayScale: number) => {
    const { step, phase, beheadedFor } = bout;
    if (dt > 0) for (const event of bout.events) happen(event);
    const apart = bout.phase === 'beat' ? 0 : spread(bout.player, bout.foe);
    for (const body of bodies) moveBody(body, apart, step, dt);
    const [left, right] = [Math.min(player.x, foe.x), Math.max(player.x, foe.x)];
    scrollAlong(camera, left, right);
    for (const body of bodies) {
      standOn(body, layout);
      dress(body);
    }
    if (phase !== 'wipe' && phase !== 'result') follow(camera, player.feet.x, foe.feet.x, phase, displayScale, dt);
    moveFlecks(flecks, step);
    movePetals(petals, dt);
    clash.age += step;
    gash.age += dt;
    ink.age += dt;
    shake = Math.max(0, shake - 26 * dt);
    flash = Math.max(0, flash - dt);
    if (phase !== 'entry' && phase !== 'fight') hush += (1 - hush) * (1 - Math.exp(-7 * dt));
    if (beheading) moveBeheading(beheading, foe, flecks, beheadedFor ?? 0, dt, step);
    if (phase === 'wipe' && blots.length === 0) spillInk();
    for (const blot of blots) blot.r += blot.pace * dt;
    if (phase === 'entry') layOut(player.wardrobe) || layOut(foe.wardrobe);
  };

  const drawBody = (ctx: Ctx, body: Body, clock: number) => {
    const { fighter, feet } = body;
    atFeet(ctx, feet, fighter.dir, heightInLeap(body), () => {
      if (beheading?.garb && body === foe) drawBeheaded(ctx, beheading.garb, beheading.cut, bout.beheadedFor ?? 0);
      else if (!drawBodyPicture(ctx, body, clock)) drawFigureByHand(ctx, body, clock, beheading !== undefined);
      else if (isPale(body)) drawBodyPicture(ctx, body, clock, '#fff3dc');
    });
  };

  const drawMirrored = (ctx: Ctx, body: Body, clock: number) => {
    const { feet, fighter } = body;
    ctx.save();
    ctx.translate(feet.x, feet.y);
    ctx.scale(fighter.dir * feet.scale, -feet.scale);
    ctx.globalAlpha = layout.refl;
    drawBodyPicture(ctx, body, clock);
    ctx.restore();
  };

  const drawScene = (ctx: Ctx, clock: number, signScale: number) => {
    const image = land ? undefined : loadImage(landPath);
    if (image) land = paintLand(arena, image, season, dayFraction);
    if (land) ctx.drawImage(land, -0.25 * camera.x, 0, BACKDROP_WIDTH, STAGE.height);
    ctx.translate(-camera.x, 0);
    drawStains(ctx, flecks);
    if (beheading && !flecks.isBloodless) drawBloodPool(ctx, foe, beheading.pool);
    const isFoeFar = foe.feet.y <= player.feet.y;
    const [far, near] = isFoeFar ? [foe, player] : [player, foe];
    if (layout.refl > 0.1 && isReflectiveSurface(layout.surface)) {
      drawMirrored(ctx, far, clock);
      drawMirrored(ctx, near, clock);
    }
    for (const body of [far, near]) {
      const { beast } = body.fighter.spec;
      const isDown = body.fighter.act === 'dead';
      drawFighterShadow(ctx, layout, body.feet, beast ? 62 : isDown ? 40 : 30);
    }
    drawBody(ctx, far, clock);
    drawBody(ctx, near, clock);
    if (beheading) drawFlyingHead(ctx, beheading, foe);
    drawComingCut(ctx, foe, player, signScale);
    drawGash(ctx, gash);
    drawClash(ctx, clash);
    if (isInkMoment(ink)) {
      const cut = beheading;
      const paint = cut?.garb && ((colour: string) => drawBeheaded(ctx, cut.garb!, cut.cut, 0, colour));
      drawInkMoment(ctx, ink, far, near, clock, paint);
      if (cut) drawFlyingHead(ctx, cut, foe);
    }
    drawFlecks(ctx, flecks);
  };

  return {
    pictures: [...wardrobePaths(player.wardrobe), ...wardrobePaths(foe.wardrobe), landPath],
    draw(ctx, view: DuelView) {
      const { clock, dt, displayScale, title } = view;
      const density = fitCanvas(ctx, displayScale);
      move(dt, displayScale);
      const shakeX = shake > 0 ? (Math.random() - 0.5) * shake : 0;
      const shakeY = shake > 0 ? (Math.random() - 0.5) * shake * 0.6 : 0;
      ctx.imageSmoothingEnabled = true;
      // The ground rises above the lower bar.
      lookThrough(ctx, camera, density, shakeX, shakeY - 44 * hush);
      drawScene(ctx, clock, Math.min(1.7, wordScale(displayScale)));
      ctx.setTransform(density, 0, 0, density, 0, 0);
      if (isInkWhole(ink)) return;
      drawPetals(ctx, petals);
      drawCorners(ctx, 0.5);
      if (flash > 0) {
        ctx.globalAlpha = Math.min(BRIGHTEST, 2 * flash);
        ctx.fillStyle = '#f6efdf';
        ctx.fillRect(0, 0, STAGE.width, STAGE.height);
        ctx.globalAlpha = 1;
      }
      if (hush > 0) drawLetterbox(ctx, hush);
      ctx.translate(0, -HUD_ROOM * hush);
      drawDuelHud(ctx, { player: bout.player, foe: bout.foe, heldGuard: view.heldGuard, clock, displayScale });
      ctx.translate(0, HUD_ROOM * hush);
      const terms = bout.foe.spec.beast ? 'beast' : mode;
      if (bout.phase === 'entry') drawEntryCard(ctx, title, terms, bout.phaseT, displayScale);
      if (blots.length > 0) drawInkWipe(ctx, blots);
    },
    drawGauges(distance, bladeLine, { clock }) {
      drawMaaiGauge(distance, { player: bout.player, foe: bout.foe, clock });
      drawBladeLineGauge(bladeLine, { player: bout.player, foe: bout.foe });
    },
  };
}
