/** What is done to the beat: bales in a yard, a letter on its way between the fields, spearmen who learn to move as one. */
import { HEAVE_WORTH, type HeaveGrade } from '../../../rules/hands/heaving';
import type { HandSound } from '../../audio/hand-sounds';
import { drawCharacterWalk, TALK } from '../../kit/character-sprites';
import { loadImage } from '../../kit/image-cache';
import { reducedPicture } from '../../kit/reduced-picture';
import { placeDuelSprite } from '../../kit/sprite-placement';
import type { Picture } from '../../kit/surface-tint';
import { layLand } from '../../stage/backdrop';
import { stagePerson } from '../../stage/cast';
import { drawDeed, drawGroundShadow, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit, stageDensity } from '../../stage/size';
import { bucketLinePictures, drawBucketLine } from './bucket-line';
import { GROUND, type HeaveView, paintStorehouseYard } from './heave-picture';

type Ctx = CanvasRenderingContext2D;

export interface Labour {
  /** On the button. */
  label: string;
  /** What a clean stroke does, and a late one. */
  hint: string;
  /** The strokes as they are counted in the end: "3 of 5 …" */
  counted: string;
  /** Of a stroke that counts. */
  sound: HandSound;
  /** All pictures, beside that of the person. */
  pictures(person: StagePerson): string[];
  draw(ctx: Ctx, view: HeaveView, person: StagePerson, fit: StageFit): void;
}

const YARD = 'scene-bg/yard-dusk.png';
const FIELDS = 'duel-bg/paddy.png';
const CASTLE = 'duel-bg/castle.png';

const worthOf = (grade: HeaveGrade | undefined): number => (grade ? HEAVE_WORTH[grade] : 0);

const RUNNER_HEIGHT = 138;
/** Between the runner and the edge of what is seen. */
const MARGIN = 74;

/** He runs after each clean stroke, and stands bent over his knees for a late one. */
function drawRunner(ctx: Ctx, view: HeaveView, person: StagePerson, { seen }: StageFit): void {
  layLand(ctx, FIELDS, 92, [580, 624]);
  const [from, to] = [(STAGE.width - seen) / 2 + MARGIN, (STAGE.width + seen) / 2 - MARGIN];
  const { grades, load, reps, flash, since } = view;
  const post = to + 14;
  drawGroundShadow(ctx, post, GROUND, 22, 5);
  drawStagePerson(ctx, BORDER_GUARD, post, GROUND, RUNNER_HEIGHT);
  const stride = worthOf(grades.at(-1)) * flash;
  const x = from + ((to - 64 - from) * (load - stride)) / reps;
  drawGroundShadow(ctx, x, GROUND, 22, 5);
  if (stride > 0 && drawCharacterWalk(ctx, person.keys, x, GROUND, true, true, 16 * since, RUNNER_HEIGHT)) return;
  drawStagePerson(ctx, person, x, GROUND, RUNNER_HEIGHT, true);
}

const BORDER_GUARD = stagePerson({ name: '', gender: 'male', role: 'officer', spriteKey: 'officer-m2' });

const SPEARMAN = 'peasant';
const SPEAKS_S = 0.4;
const SPEARMAN_HEIGHT = 124;
const SPEAR_POSES = ['idle', 'guard-mid', 'swing-mid', 'walk-b'] as const;

function drawSpearman(ctx: Ctx, pose: (typeof SPEAR_POSES)[number], x: number, y: number): void {
  const key = `${SPEARMAN}-${pose}`;
  const picture: Picture | undefined = loadImage(`duel/${key}.png`);
  if (!picture) return;
  drawGroundShadow(ctx, x, y, 20, 5);
  const { naturalWidth, naturalHeight } = picture as HTMLImageElement;
  const place = placeDuelSprite(key, naturalWidth, naturalHeight, SPEARMAN_HEIGHT);
  const [w, h] = [Math.round(place.w), Math.round(place.h)];
  const small = reducedPicture(picture, w, h, stageDensity());
  ctx.drawImage(small, Math.round(x + place.x), Math.round(y + place.y), w, h);
}

/** A file of two for each word of command. Those who have learnt theirs thrust together at every new one that is clean. */
function drawSpearmen(ctx: Ctx, view: HeaveView, person: StagePerson, { seen }: StageFit): void {
  layLand(ctx, CASTLE, 66, [570, 634]);
  const { grades, reps, flash, since } = view;
  const left = (STAGE.width - seen) / 2 + MARGIN - 12;
  const thrusts = worthOf(grades.at(-1)) > 0 && flash > 0.45;
  const apart = Math.min(84, (seen - 2 * MARGIN - 90) / reps);
  for (const rank of [1, 0]) {
    for (let file = 0; file < reps; file++) {
      const grade = grades[file];
      const isLost = grade === 'miss' && rank === file % 2;
      const drilled = thrusts && !isLost ? 'swing-mid' : isLost ? 'walk-b' : 'guard-mid';
      const x = left + 110 + apart * file + 26 * rank;
      drawSpearman(ctx, grade ? drilled : 'idle', x, GROUND - 22 * rank);
    }
  }
  drawGroundShadow(ctx, left, GROUND, 22, 5);
  const speaks = since < SPEAKS_S ? TALK.speaks : null;
  if (speaks === null || !drawDeed(ctx, person, 'talk', speaks, left, GROUND, RUNNER_HEIGHT, true)) {
    drawStagePerson(ctx, person, left, GROUND, RUNNER_HEIGHT, true);
  }
}

export const LABOURS = {
  bales: {
    label: 'HEAVE',
    hint: 'Clean strikes build the load; mistimed effort is wasted.',
    counted: 'heaves landed clean',
    sound: 'cloth',
    pictures: ({ keys }) => [YARD, `characters/${keys[0]}-heave.png`],
    draw: (ctx, view, person) => paintStorehouseYard(ctx, view, loadImage(YARD), person),
  },
  letter: {
    label: 'RUN',
    hint: 'A clean stride carries the letter on; a mistimed one costs breath.',
    counted: 'stretches run clean',
    sound: 'cloth',
    pictures: ({ keys }) => [FIELDS, `characters/${keys[0]}-walk.png`, 'characters/officer-m2.png'],
    draw: drawRunner,
  },
  spears: {
    label: 'COMMAND',
    hint: 'A clear word moves them as one; a mistimed one tangles the spears.',
    counted: 'commands obeyed as one',
    sound: 'bale',
    pictures: ({ keys }) => [
      CASTLE,
      `characters/${keys[0]}-talk.png`,
      ...SPEAR_POSES.map((pose) => `duel/${SPEARMAN}-${pose}.png`),
    ],
    draw: drawSpearmen,
  },
  buckets: {
    label: 'PASS',
    hint: 'A clean swing passes the bucket on; a mistimed one waters the road.',
    counted: 'buckets passed on full',
    sound: 'cloth',
    pictures: bucketLinePictures,
    draw: drawBucketLine,
  },
} satisfies Record<string, Labour>;
