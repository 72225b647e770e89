/** What is written over the land for the player: heads that are marked, entrances to the wilds, what can be done here. */
import { clampBetween } from '../../rules/base/rng';
import type { WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from '../kit/character-sprites';
import { drawSheet, PROMPT_HEIGHT } from '../kit/paper-signs';
import { drawPennant } from '../kit/pennant';
import { placePrompt, promptTop } from '../kit/prompt';
import { hiddenSides, wordScale } from '../kit/scene-density';
import { clearOfThumbs } from '../kit/thumb-room';
import { anchorAt, type MapView } from '../kit/view';
import { isAtEstate } from './deeds';
import { BELOW_BAND, beginLabels, drawPlaceNames, isFree, reservePlate } from './labels';
import { besideMinimap, reserveMinimap } from './minimap';
import type { OpenMap } from './open-map';
import { drawSiteMark, markTop } from './site-marks';

const PAPER = '#f8f2e2';
const INK = '#1b1512';
const PLAYER_MARK = '#25e0ff';
const FOE_MARK = '#ff3b30';
const PEACEFUL_MARK = '#ffd11a';

const HEAD = 46;
const MOUNTED_HEAD = 66;
/** Between a name and the edge of the screen. */
const EDGE = 4;
const SMALL_FONT = "500 13px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** A small wedge that points down at somebody's head. */
function drawHeadMark(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  pos: Point,
  colour: string,
  isMounted = false,
): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc === 0) return;
  const y = sy - (isMounted ? MOUNTED_HEAD : HEAD) * sc;
  ctx.beginPath();
  ctx.moveTo(sx, y);
  ctx.lineTo(sx - 7, y - 10);
  ctx.lineTo(sx + 7, y - 10);
  ctx.closePath();
  ctx.fillStyle = colour;
  ctx.fill();
  ctx.strokeStyle = INK;
  ctx.lineWidth = 1.5;
  ctx.stroke();
}

/** Whoever the player was sent to fight. */
function drawChallenge(ctx: CanvasRenderingContext2D, view: MapView, pos: Point): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc === 0) return;
  ctx.font = "800 24px 'Alegreya', serif";
  ctx.textAlign = 'center';
  ctx.strokeStyle = PAPER;
  ctx.lineWidth = 4;
  ctx.lineJoin = 'round';
  ctx.strokeText('!', sx, sy - HEAD * sc);
  ctx.fillStyle = FOE_MARK;
  ctx.fillText('!', sx, sy - HEAD * sc);
}

const PLATE_HEIGHT = 20;

/** Returns how wide the plate for a text will be. */
function measurePlate(ctx: CanvasRenderingContext2D, text: string): number {
  ctx.font = SMALL_FONT;
  return (Math.ceil(ctx.measureText(text).width) + 14) * wordScale();
}

function writeOnPlate(ctx: CanvasRenderingContext2D, text: string, { x, y }: Point, width: number, ink: string): void {
  const size = wordScale();
  const w = width / size;
  ctx.font = SMALL_FONT;
  ctx.textAlign = 'center';
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size, size);
  ctx.fillStyle = 'rgba(27,21,18,0.84)';
  ctx.fillRect(0, 0, w, PLATE_HEIGHT);
  ctx.fillStyle = ink;
  ctx.fillText(text, w / 2, 14);
  ctx.restore();
  reservePlate(x, y, width);
}

/** At the first of the heights where nothing else is written, as near as it can be read. */
function writeAtPlace(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  text: string,
  cx: number,
  heights: readonly [number, number],
  ink: string,
): void {
  const size = wordScale();
  const w = measurePlate(ctx, text);
  const least = EDGE + hiddenSides.left;
  const most = view.w - w - EDGE - hiddenSides.right;
  const wanted = Math.round(clampBetween(cx - w / 2, least, most));
  const y = heights.find((height) => height >= BELOW_BAND && isFree(wanted, height, w)) ?? heights[0];
  const x = isFree(wanted, y, w) ? wanted : Math.min(wanted, besideMinimap(view, w));
  const place = clearOfThumbs({ x, y, w, h: PLATE_HEIGHT * size }, least, most, size);
  // Of two names that the same thumb drives away the first one stays.
  if (place.y === y || isFree(place.x, place.y, w)) writeOnPlate(ctx, text, place, w, ink);
}

/** From this near the name of a site can be read. */
const SITE_NAME_RANGE = 520;
/** World pixels from the foot of the player's own house to its ridge. */
const OVER_HOUSE = 62;
/** Pixels of the screen between the foot of a place and a name that stands under it. */
const UNDER_PLACE = 8;

/** A pennant stands where something is to be done for others. */
function drawSites(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  sites: readonly WildSite[],
  awaited: readonly WildSite[],
  player: Point,
  time: number,
): void {
  for (const site of sites) {
    const { sx, sy, sc } = anchorAt(view, site.pos.x, site.pos.y, place);
    if (sc === 0 || sx < -90 || sx > view.w + 90 || sy < -40 || sy > view.h + 90) continue;
    const isAwaited = awaited.includes(site);
    drawSiteMark(ctx, place, site.kind);
    if (isAwaited) drawPennant(ctx, sx + 30 * sc, sy - 28 * sc, time);
    if (isAwaited || Math.hypot(site.pos.x - player.x, site.pos.y - player.y) < SITE_NAME_RANGE) {
      const over = markTop(place) - (PLATE_HEIGHT + 3) * wordScale();
      writeAtPlace(ctx, view, site.name, sx, [Math.round(over), Math.round(sy + UNDER_PLACE)], '#eee1bd');
    }
  }
}

function drawHomePennant(ctx: CanvasRenderingContext2D, view: MapView, pos: Point, time: number): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc !== 0) drawPennant(ctx, sx + 30 * sc, sy - 28 * sc, time);
}

function drawEstateName(ctx: CanvasRenderingContext2D, view: MapView, pos: Point, name: string): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc === 0 || sx < -100 || sx > view.w + 100) return;
  const over = Math.round(sy - OVER_HOUSE * sc) - PLATE_HEIGHT * wordScale();
  writeAtPlace(ctx, view, name, sx, [Math.round(sy + UNDER_PLACE), over], '#f0d7a1');
}

/** Keeps the names of places away from the prompt and from the player's own figure. */
function reservePrompt(view: MapView, player: Point): void {
  const { sx, sy, sc } = anchorAt(view, player.x, player.y, place);
  const size = wordScale();
  const top = promptTop(sy + FEET * sc, view.h);
  // The sheet is higher than a name and grows with the words: its upper and its lower edge are both kept free.
  for (const y of [top, top + (PROMPT_HEIGHT - PLATE_HEIGHT) * size]) reservePlate(sx - 100 * size, y, 200 * size);
  reservePlate(sx - 16, sy - HEAD * sc, 32);
  reservePlate(sx - 16, sy - 10 * sc, 32);
}

/** Everything that is written over the land; `prompt` says what can be done where the player stands. */
export function writeSigns(
  { picture, names, minimap, awaitedSites, awaitedHome }: OpenMap,
  sites: readonly WildSite[],
  prompt: string,
): void {
  const { ctx, view, state, roads, estate, time } = picture;
  const { worldPos, homestead } = state;
  beginLabels();
  reserveMinimap(view);
  drawSites(ctx, view, sites, awaitedSites, worldPos, time);
  if (awaitedHome) drawHomePennant(ctx, view, awaitedHome, time);
  // Whoever stands before it reads its name in the prompt.
  if (estate && homestead && !isAtEstate(picture)) drawEstateName(ctx, view, estate, homestead.name);
  if (prompt) reservePrompt(view, worldPos);
  // Whoever comes out of a gate does not hide the name over it.
  for (const { actor } of roads.travellers) drawHeadMark(ctx, view, actor.pos, PEACEFUL_MARK);
  drawPlaceNames(ctx, view, names);
  for (const actor of roads.roaming.values()) drawHeadMark(ctx, view, actor.pos, FOE_MARK);
  if (roads.questFoe) drawChallenge(ctx, view, roads.questFoe.pos);
  drawHeadMark(ctx, view, worldPos, PLAYER_MARK, state.mount !== null);
  minimap(ctx, view, worldPos, roads.traffic, roads.questFoe?.pos ?? null);
  if (prompt) drawSheet(ctx, prompt, placePrompt(ctx, view, worldPos, prompt));
}
