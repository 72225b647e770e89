/** One picture of a settlement: the ground, then everybody and everything from far to near, then light and air. */
import { isChildAge } from '../../rules/people/npc-stats';
import type { Point } from '../../rules/records/world';
import type { TownWalk } from '../../rules/towns/town-walk';
import { isOutdoors, type Townsfolk, type Villager } from '../../rules/towns/villagers';
import { isAnchorScale } from '../../rules/view/tilt';
import type { WalkPhaseTracker } from '../kit/character-motion';
import { FEET } from '../kit/character-sprites';
import { drawCloudShadows } from '../kit/cloud-shadows';
import { needsLantern } from '../kit/hand-lantern';
import { layGround } from '../kit/lay-ground';
import { drawLowSun } from '../kit/low-sun';
import type { PlayerLooks } from '../kit/player-figure';
import { sceneDensity } from '../kit/scene-density';
import { scaleAt, screenX, screenY } from '../kit/view';
import type { Vignette } from '../kit/vignette';
import type { GroundLayer } from './ground-layer';
import { type Animal, drawAnimal, drawGulls, moveAnimal } from './paint/animals';
import { drawPlayerFigure, drawVillager } from './paint/figures';
import {
  carryLamps,
  drawDarkCorners,
  drawDayTint,
  drawFarHaze,
  drawLampGlows,
  drawLightMask,
  drawMistBands,
  drawVillageLightShafts,
  type TownLight,
} from './paint/light';
import { drawPondLife } from './paint/pond';
import { drawSeaMotion } from './paint/shore';
import { drawChimneySmoke, type Smoke } from './paint/smoke';
import { isInView, type TownPicture } from './paint/town-picture';
import { type Air, drawWeather } from './paint/weather';
import type { Thing } from './things';

/** The shadows of clouds drift at this share of their pace over the province. */
const CLOUD_PACE = 0.61;
/** The player can be made out behind roofs and trees. */
const HIDDEN_PLAYER = 0.32;
/** How much of a tree or a gate goes when the player is under it. */
const THINNED = 0.62;

/**
 * All that a frame is drawn from. `things` must already be sorted by row, because the movers are
 * merged into that order and nothing here sorts it again.
 */
export interface TownStage {
  town: TownPicture;
  ground: GroundLayer;
  /** From the farthest row to the nearest. */
  things: readonly Thing[];
  folk: Townsfolk;
  animals: readonly Animal[];
  gulls: Point | null;
  smoke: Smoke;
  air: Air;
  light: TownLight;
  /** The far and the near edge go out of focus; only at a slant. */
  soften: Vignette | null;
  steps: WalkPhaseTracker;
  player: { pos: Point; walk: TownWalk; looks: PlayerLooks; isMounted: boolean };
  isCarrier(villager: Villager): boolean;
}

/**
 * With neither villager nor animal it stands for the player.
 */
type Mover = { row: number; villager?: Villager; animal?: Animal };

/** Reused in every frame. */
const movers: Mover[] = [];

/** `dt` is 0 while the game is paused. */
export function drawTown(stage: TownStage, dt: number): void {
  const { town, ground } = stage;
  const { ctx, view, switches } = town;
  // A flat colour covers the former frame first, so nothing of it shows where the ground leaves a
  // gap.
  ctx.fillStyle = '#4a5a34';
  ctx.fillRect(0, 0, view.w, view.h);
  layGround(ctx, view, ground, sceneDensity());
  drawPondLife(town);
  drawSeaMotion(town);
  if (view.tilt.enabled) drawFarHaze(town);
  // Drawn before anything that stands, so the shadows lie on the ground and not on roofs. Their
  // strength falls to 0 as `night` reaches 1.
  if (switches.light) drawCloudShadows(ctx, view, CLOUD_PACE * town.time, 1 - town.night);
  drawStandingThings(stage);
  drawLight(stage, dt);
}

/**
 * Merges two lists sorted by row, the things and the movers, so that whatever is nearer covers
 * what is farther.
 */
function drawStandingThings(stage: TownStage): void {
  const { town, things, player } = stage;
  gatherMovers(stage);
  let next = 0;
  // `next` never goes back, so each mover is drawn once. With things at rows 100 and 200 and
  // movers at 90, 100 and 150, the order is mover 90, mover 100, thing 100, mover 150, thing 200.
  // On equal rows the thing covers the mover.
  const drawMoversBefore = (row: number) => {
    while (next < movers.length && movers[next]!.row <= row) drawMover(stage, movers[next++]!);
  };
  for (const thing of things) {
    // Skipping a thing loses no mover: those before it wait for the next visible thing or for the
    // last call after the loop.
    if (!isInView(town, thing.box)) continue;
    drawMoversBefore(thing.row);
    // Such a thing works out its own perspective and needs plain screen pixels; the others draw in
    // world pixels at the scale of their row.
    if (thing.projectsItself) {
      standOnScreen(town);
      thing.draw(town);
    } else if (standOnRow(town, thing.row)) {
      town.ctx.globalAlpha = thicknessOver(thing, player.pos);
      thing.draw(town);
      town.ctx.globalAlpha = 1;
    }
  }
  drawMoversBefore(Infinity);
  // The player is drawn a second time, faintly and over everything. In the open this falls on the
  // same figure; behind a roof it is what remains visible.
  if (standOnRow(town, player.pos.y + FEET)) {
    town.ctx.globalAlpha = HIDDEN_PLAYER;
    drawPlayer(stage);
    town.ctx.globalAlpha = 1;
  }
  // The light that follows works in screen pixels, and the last row's transform would still be in
  // force without this.
  standOnScreen(town);
}

/** Trees and gates are drawn thinner, the more of the player they cover. */
function thicknessOver({ row, box, hides }: Thing, { x, y }: Point): number {
  if (!hides) return 1;
  const behind = row - y - FEET;
  const aside = Math.abs(box.x + box.w / 2 - x);
  // The smallest of four ramps decides, so the thinning sets in softly from every side. With
  // `hides` of height 60 and aside 40, and a player 30 behind and 30 aside, they are 2.5, 1.25,
  // 0.5 and 1. Cover is 0.5 and the thing is drawn at 1 - 0.62 × 0.5 = 0.69. A negative cover
  // counts as 0.
  const cover = Math.min(behind / 12, (hides.height - behind) / 24, (hides.aside - aside) / 20, 1);
  return 1 - THINNED * Math.max(0, cover);
}

function gatherMovers({ town, folk, animals, player }: TownStage): void {
  let count = 0;
  const add = (row: number, villager?: Villager, animal?: Animal) => {
    // A slot is made once and then overwritten. All three fields must be set, or a villager of the
    // last frame would linger in a slot that now belongs to an animal.
    movers[count] ??= { row };
    const mover = movers[count++]!;
    mover.row = row;
    mover.villager = villager;
    mover.animal = animal;
  };
  const { sight } = town;
  const isSeen = ({ x, y }: Point) => x > sight.x && x < sight.x + sight.w && y > sight.y && y < sight.y + sight.h;
  for (const villager of folk.all) {
    if (isOutdoors(villager) && isSeen(villager.pos)) add(villager.pos.y + FEET, villager);
  }
  for (const animal of animals) {
    // Animals move before they are tested, so one that is out of sight can still wander into it.
    moveAnimal(town, animal);
    if (isSeen(animal.at)) add(animal.at.y, undefined, animal);
  }
  add(player.pos.y + FEET);
  // Cut off what is left of a longer former frame before sorting; otherwise the old movers would
  // be sorted in and drawn again.
  movers.length = count;
  movers.sort((a, b) => a.row - b.row);
}

function drawMover(stage: TownStage, { row, villager, animal }: Mover): void {
  const { town, steps } = stage;
  if (!standOnRow(town, row)) return;
  if (villager) drawVillager(town, villager, stage.isCarrier(villager), steps);
  else if (animal) drawAnimal(town, animal);
  else drawPlayer(stage);
}

function drawPlayer({ town, player, steps }: TownStage): void {
  drawPlayerFigure(town, player.pos, player.walk, player.isMounted, player.looks, steps);
}

/** World pixels at the place and scale of a row, until the next call. False for what lies behind the eye. */
function standOnRow({ ctx, view }: TownPicture, row: number): boolean {
  const scale = scaleAt(view, row);
  if (!isAnchorScale(scale)) return false;
  const density = sceneDensity();
  const k = scale * density;
  // The shift puts world y = `row` exactly on the screen line of that row, and other heights are
  // scaled from there. At scale 0.5 and density 2, a point 60 above the row lands 30 view pixels
  // higher, which is 60 pixels of the canvas.
  ctx.setTransform(k, 0, 0, k, density * screenX(view, 0, row), density * (screenY(view, row) - row * scale));
  return true;
}

function standOnScreen({ ctx }: TownPicture): void {
  const density = sceneDensity();
  ctx.setTransform(density, 0, 0, density, 0, 0);
}

/** Reused in every frame. */
const carriers: Point[] = [];

function lightTheWay({ town, light, folk, player }: TownStage): void {
  // The list is handed over by day as well, though empty, so that no lamp of the night before
  // stays with anyone. After dark the player comes first, then the grown villagers who are
  // outdoors.
  carriers.length = 0;
  if (needsLantern(town.night)) {
    carriers.push(player.pos);
    for (const villager of folk.all) if (isOutdoors(villager) && !isChildAge(villager.npc)) carriers.push(villager.pos);
  }
  carryLamps(light, carriers);
}

function drawLight(stage: TownStage, dt: number): void {
  const { town, light, smoke, air, gulls } = stage;
  lightTheWay(stage);
  // The light mask and the plain tint of the day take each other's place: exactly one of them is
  // drawn, the tint after the smoke and the mask before it.
  const isLit = town.switches.light;
  if (isLit) drawLightMask(town, light);
  drawChimneySmoke(town, smoke, dt);
  if (!isLit) drawDayTint(town);
  drawDarkCorners(town);
  drawLampGlows(town, light);
  if (isLit) {
    drawMistBands(town, light);
    drawLowSun(town.ctx, town.view.w, town.view.h, town.day, town.season === 'Winter');
    drawVillageLightShafts(town);
  }
  if (gulls && dt > 0) drawGulls(town, gulls);
  drawWeather(town, air, dt);
  // Comes last so that it softens the finished picture, weather included. The focus is the
  // player's row as a share of the height: 300 of 600 gives 0.5.
  stage.soften?.(town.ctx, town.view.w, town.view.h, screenY(town.view, stage.player.pos.y) / town.view.h);
}
