/** A wedding as the last row sees it: two on a red mat, the cups between them, and the backs of the guests. */
import { isChildAge } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import { TALK } from '../kit/character-sprites';
import { loadImage } from '../kit/image-cache';
import { npcFigure, stagePerson } from '../stage/cast';
import { deedPath, drawGroundShadow, drawStageFigure, drawStagePerson, type StagePerson } from '../stage/people';
import type { Company } from '../stories/picture';
import type { StoryPlace } from '../stories/places';

type Ctx = CanvasRenderingContext2D;

export const WEDDING_PLACE: StoryPlace = {
  picture: 'scene-bg/parley-court',
  at: [480, 462],
  light: { air: '#f3e6d2' },
  isIndoors: true,
};

const HEIGHT = 192;
const SEATED = 0.75;
const APART = 72;
/** Guests kneel this much lower in the picture, to both sides of the cups. */
const ROW_BELOW = 136;
const GUEST_PLACES = [-116, 116, -214, 214];

export function weddingCompany(
  [head, spouse]: readonly [StagePerson, StagePerson],
  guests: readonly Npc[],
  /** Cups that still stand on the tray, and who is drinking. */
  moment: { cups: number; drinks: 'head' | 'spouse' | null },
): Company {
  const backs = guests.slice(0, GUEST_PLACES.length).map((npc) => ({
    person: stagePerson(npcFigure(npc), isChildAge(npc) ? '-back' : '-sit-back'),
    isChild: isChildAge(npc),
  }));
  return {
    foreground: 176,
    draw(ctx, [x, ground], clock, room) {
      drawMat(ctx, x, ground);
      const at = { ground, light: WEDDING_PLACE.light, clock };
      drawKneeling(ctx, spouse, { ...at, x: x + APART, side: 1 }, moment.drinks === 'spouse');
      drawKneeling(ctx, head, { ...at, x: x - APART, side: -1 }, moment.drinks === 'head');
      drawCups(ctx, x, ground + 4, moment.cups);
      // Where little of the floor is seen, their heads would hide the two.
      if (room < ROW_BELOW) return;
      for (const [i, { person, isChild }] of backs.entries()) {
        const [at, feet] = [x + GUEST_PLACES[i]!, ground + ROW_BELOW + (i % 2) * 8];
        drawGroundShadow(ctx, at, feet - 2, 44, 8);
        drawStagePerson(ctx, person, at, feet, HEIGHT * (isChild ? 0.66 : 1));
      }
    },
  };
}

interface Seat {
  x: number;
  ground: number;
  /** To the left or the right of what they look at. */
  side: -1 | 1;
  light: StoryPlace['light'];
  clock: number;
}

/** Whoever has not been drawn sitting stands. */
export function drawKneeling(
  ctx: Ctx,
  person: StagePerson,
  { x, ground, side, light, clock }: Seat,
  speaks = false,
): void {
  const path = deedPath(person, 'talk');
  const sits = path !== null && loadImage(path) !== undefined;
  drawStageFigure(ctx, {
    ...person,
    x,
    y: ground,
    turned: side < 0,
    height: HEIGHT * (sits ? SEATED : 1),
    light,
    breath: clock + side,
    shadow: 40,
    ...(sits && { talk: speaks ? TALK.sitsAndSpeaks : TALK.sits }),
  });
}

/** Red felt, its far edge shorter. */
function drawMat(ctx: Ctx, x: number, ground: number): void {
  for (let row = 0; row < 34; row++) {
    const half = 132 + Math.round(row * 0.7);
    ctx.fillStyle = row > 31 ? '#6e2418' : row % 8 === 0 ? '#a63a28' : '#b04231';
    ctx.fillRect(x - half, ground - 22 + row, 2 * half, 1);
  }
}

/** A stand of pale wood; the smallest cup lies on top, and goes first. */
function drawCups(ctx: Ctx, x: number, feet: number, cups: number): void {
  const box = (colour: string, half: number, top: number, height: number): void => {
    ctx.fillStyle = colour;
    ctx.fillRect(x - half, feet - top, 2 * half, height);
  };
  box('#1b1512', 13, 20, 20);
  box('#d9bd86', 11, 18, 17);
  box('#7d5f36', 4, 12, 7);
  box('#1b1512', 23, 27, 9);
  box('#ecd6a4', 21, 25, 5);
  for (let cup = 0; cup < cups; cup++) {
    const half = 15 - 4 * cup;
    box('#1b1512', half + 1, 33 + 6 * cup, 7);
    box('#b23c27', half, 32 + 6 * cup, 5);
    box('#d9b55f', half, 32 + 6 * cup, 1);
  }
}
