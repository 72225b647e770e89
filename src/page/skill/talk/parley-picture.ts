/** A parley as it is seen: two people, what the other one shows, and how the talk stands. */
import type { Matchup } from '../../../rules/people/parley';
import { drawEdgeVignette, drawLabelledBar, drawParchmentPanel, fitTextEllipsis } from '../../kit/canvas-hud';
import { TALK } from '../../kit/character-sprites';
import { loadImage } from '../../kit/image-cache';
import { sealFont, taleFont, textFont, washi } from '../../kit/lettering';
import {
  deedPath,
  drawGroundShadow,
  drawReflection,
  drawStageFigure,
  type StageLight,
  type StagePerson,
} from '../../stage/people';
import { STAGE, wordScale } from '../../stage/size';
import { growFrom } from '../../stage/words';
import { type Manner, SITTING } from './court-picture';
import { drawSteam } from './painted-places';

type Ctx = CanvasRenderingContext2D;

export const PARLEY_PALETTE = {
  warm: '#e0a94a',
  cool: '#7a8db0',
  vermillion: '#c1362f',
  vermillionBright: '#e04a3a',
  gold: '#c9a227',
} as const;

export const WARNING = 'Their patience is nearly spent!';

const GROUND = 560;
const [YOU_X, THEM_X] = [298, 662];
const FIGURE_HEIGHT = 192;

/** Seconds since the round began to play out, and how it went; null while nothing does. */
type Beat = { matchup: Matchup; t: number } | null;

/** The hour of each place, as it falls on whoever stands there. */
const PLACE_LIGHT: Readonly<Record<string, StageLight>> = {
  street: { air: '#d8c6d0', lamp: { x: 480, y: 470, reach: 420, colour: '#fff0d8' } },
  /** At the star festival, by night. */
  lane: { air: '#b9bcd8', lamp: { x: 480, y: 420, reach: 460, colour: '#fff0d8' } },
  court: { air: '#efe4d2' },
};
const DAYLIGHT: StageLight = { air: '#ffffff' };

/** Moods in which somebody holds back, and those in which the hands speak too. */
const HELD_BACK = ['closed', 'guarded', 'haughty', 'defensive', 'reserved', 'cautious'];
const OUTSPOKEN = ['boastful', 'chatty', 'playful', 'aggressive'];

interface ParleyMoment {
  /** The mood that they show, while the answer is being chosen. */
  mood: string | null;
  beat: Beat;
}

function mannerOf({ mood, beat }: ParleyMoment): Manner {
  // The answer takes a moment to sink in.
  if (beat)
    return beat.t < 0.2 || beat.matchup === 'neutral' ? 'rests' : beat.matchup === 'countered' ? 'speaks' : 'isPutOff';
  if (mood !== null && HELD_BACK.includes(mood)) return 'isPutOff';
  return mood !== null && OUTSPOKEN.includes(mood) ? 'speaks' : 'rests';
}

const ON_FEET: Readonly<Record<Manner, number | undefined>> = {
  rests: undefined,
  speaks: TALK.speaks,
  isPutOff: TALK.isPutOff,
};
/** Whoever sits is so much lower, and nearer to the table. */
const SEATED = { height: 0.75, nearer: 44 } as const;

const canSit = (person: StagePerson): boolean => {
  const path = deedPath(person, 'talk');
  return path !== null && loadImage(path) !== undefined;
};

export function drawParleyPeople(
  ctx: Ctx,
  you: StagePerson,
  them: StagePerson,
  moment: ParleyMoment,
  setting: string,
  clock: number,
): void {
  const { beat } = moment;
  const light = PLACE_LIGHT[setting] ?? DAYLIGHT;
  const sit = setting === 'teahouse' && canSit(you) && canSit(them);
  const e = beat ? Math.min(1, beat.t / 0.5) : 1;
  const leap = Math.round((sit ? 5 : 10) * Math.sin(e * Math.PI));
  const shudder = beat?.matchup === 'punished' ? Math.round(Math.sin(40 * beat.t) * 3 * (1 - e)) : 0;
  const person = (body: StagePerson, x: number, y: number, turned: boolean, phase: number, manner: Manner) => {
    const height = FIGURE_HEIGHT * (body.tall ?? 1) * (sit ? SEATED.height : 1);
    const bob = 0.7 * Math.sin(1.7 * clock + phase);
    const talk = sit ? SITTING[manner] : ON_FEET[manner];
    const figure = { ...body, x, y, turned, height, light, bob, talk, breath: clock + phase };
    if (setting === 'court') drawReflection(ctx, { ...figure, y: GROUND }, 160, 42, 0.13);
    drawGroundShadow(ctx, x, GROUND - 1, sit ? 46 : 28, 6);
    drawStageFigure(ctx, { ...figure, shadow: 0 });
  };
  const nearer = sit ? SEATED.nearer : 0;
  const hop = beat?.matchup === 'countered' && !sit ? leap : 0;
  person(them, THEM_X + shudder - nearer, GROUND - hop, false, 1.9, mannerOf(moment));
  person(you, YOU_X + leap + nearer, GROUND, true, 0, beat && beat.t < 0.7 ? 'speaks' : 'rests');
}

/** A board to play on, or the tea table, whose cups steam. */
export function drawParleyProp(ctx: Ctx, prop: HTMLImageElement, steams: boolean, clock: number): void {
  const { naturalWidth: w, naturalHeight: h } = prop;
  drawGroundShadow(ctx, 480, 568, 0.44 * w, 6);
  ctx.drawImage(prop, Math.round(480 - w / 2), 566 - h);
  if (steams) for (const [x, below] of STEAMING) drawSteam(ctx, x, 566 - h + below, clock);
}

/** A cup, the kettle and the other cup: where they are, and how far below the top of the picture. */
const STEAMING = [
  [446, 18],
  [468, 4],
  [510, 18],
] as const;

/** Where cherries flower on the bank: the middle of the trunk and its foot, behind whoever talks. */
const CHERRIES = [
  ['props/tree-spring-4.png', 446, 526],
  ['props/tree-spring-0.png', 772, 530],
  ['props/tree-spring-4.png', 900, 522],
] as const;

export function drawCherries(ctx: Ctx): void {
  for (const [path, x, foot] of CHERRIES) {
    const tree = loadImage(path);
    if (!tree) continue;
    const [w, h] = [2 * tree.naturalWidth, 2 * tree.naturalHeight];
    drawGroundShadow(ctx, x, foot, 0.3 * w, 6);
    ctx.drawImage(tree, x - w / 2, foot + 4 - h, w, h);
  }
}

export interface Tell {
  glyph: string;
  first: string;
  second: string;
  /** Null while the answer is being chosen. */
  matchup: Matchup | null;
}

const PLAQUE = { right: 732, width: 320, height: 62 };
const PLAQUE_GROUND = { choosing: 'rgba(39,34,32,0.95)', punished: 'rgba(94,28,24,0.94)', else: 'rgba(42,52,38,0.94)' };

export function drawTellPlaque(ctx: Ctx, tell: Tell, clock: number, displayScale: number): void {
  const k = wordScale(displayScale, 1.7);
  const { matchup } = tell;
  const { right, width, height } = PLAQUE;
  const x = right - width;
  // Always just below the panel of the meters, which grows too.
  growFrom(ctx, right, 20 + 88 * k, k, () => {
    const y = 20 + 88 * k;
    ctx.fillStyle = '#14110f';
    ctx.fillRect(x - 3, y - 3, width + 6, height + 6);
    ctx.fillStyle = PLAQUE_GROUND[matchup === null ? 'choosing' : matchup === 'punished' ? matchup : 'else'];
    ctx.fillRect(x, y, width, height);
    ctx.textAlign = 'center';
    ctx.font = sealFont(36);
    ctx.fillStyle = matchup === null ? '#e6c14e' : washi(1);
    ctx.fillText(tell.glyph, x + 31, y + 44);
    ctx.textAlign = 'left';
    ctx.font = taleFont(19, 800);
    ctx.fillStyle = washi(1);
    ctx.fillText(tell.first, x + 60, y + 27);
    ctx.font = textFont(15);
    ctx.fillStyle = washi(0.88);
    ctx.fillText(fitTextEllipsis(ctx, tell.second, width - 70), x + 60, y + 47);
    if (matchup !== null) return;
    ctx.fillStyle = `rgba(230,193,78,${0.35 + 0.4 * (0.5 + 0.5 * Math.sin(4 * clock))})`;
    ctx.fillRect(x, y + height - 3, width, 3);
  });
}

interface ParleyStanding {
  you: string;
  them: string;
  round: number;
  warmth: { name: string; share: number };
  guard: { name: string; share: number };
  isOngoing: boolean;
  /** The other party's portrait, 128 pixels square. */
  face?: CanvasImageSource;
  /** How the last word was taken, while it still shows. */
  taken?: Matchup | null;
}

const FACE_RIMS: Readonly<Partial<Record<Matchup, string>>> = { countered: '#e6c14e', punished: '#e04a3a' };

const DANGER = 0.7;

export function drawParleyHud(ctx: Ctx, standing: ParleyStanding, clock: number, displayScale: number): void {
  const { you, them, round, warmth, guard, isOngoing, face, taken } = standing;
  const k = wordScale(displayScale, 1.7);
  const isNearlySpent = guard.share > DANGER;
  drawEdgeVignette(ctx, STAGE.width, STAGE.height);

  growFrom(ctx, 14, 12, k, () => {
    drawParchmentPanel(ctx, 14, 12, 322, 88, { seal: true });
    ctx.textAlign = 'left';
    ctx.fillStyle = washi(1);
    ctx.font = taleFont(17, 800);
    ctx.fillText(fitTextEllipsis(ctx, you, 298), 27, 31);
    drawLabelledBar(ctx, 27, 38, 296, warmth.name.toUpperCase(), warmth.share, PARLEY_PALETTE.warm);
    drawLabelledBar(
      ctx,
      27,
      67,
      296,
      guard.name.toUpperCase(),
      guard.share,
      isNearlySpent ? PARLEY_PALETTE.vermillion : PARLEY_PALETTE.cool,
      { danger: DANGER, labelColor: isNearlySpent ? PARLEY_PALETTE.vermillionBright : '#9fb0d0' },
    );
  });

  ctx.font = taleFont(17, 800);
  const room = (STAGE.width - 14 - 322 * k - 24) / k - 24;
  const name = fitTextEllipsis(ctx, them, Math.min(room, 298));
  const width = Math.max(74, ctx.measureText(name).width) + 24;
  growFrom(ctx, 946, 12, k, () => {
    drawParchmentPanel(ctx, 946 - width, 12, width, 48);
    ctx.textAlign = 'right';
    ctx.fillStyle = washi(1);
    ctx.font = taleFont(17, 800);
    ctx.fillText(name, 934, 31);
    ctx.font = textFont(14, 800);
    ctx.fillStyle = washi(0.8);
    ctx.fillText(`Round ${round}`, 934, 50);
  });

  if (face) {
    const [x, y] = [946 - 128, Math.round(24 + 48 * k)];
    const rim = taken ? FACE_RIMS[taken] : undefined;
    ctx.fillStyle = rim ?? '#14110f';
    const wide = rim ? 4 : 2;
    ctx.fillRect(x - wide, y - wide, 128 + 2 * wide, 128 + 2 * wide);
    ctx.drawImage(face, x, y, 128, 128);
  }

  if (!isNearlySpent || !isOngoing) return;
  ctx.globalAlpha = 0.45 + 0.55 * (0.5 + 0.5 * Math.sin(10 * clock));
  // Beside the meters, or on the left under the plaque where the words have grown.
  const beside = k < 1.3;
  const [x, y] = beside ? [22 + 322 * k, 12 + 64 * k] : [14, 30 + 152 * k];
  growFrom(ctx, x, y, k, () => {
    ctx.font = textFont(14, 800);
    drawParchmentPanel(ctx, x, y, ctx.measureText(WARNING).width + 20, 24);
    ctx.textAlign = 'left';
    ctx.fillStyle = '#ff8a76';
    ctx.fillText(WARNING, x + 10, y + 17);
  });
  ctx.globalAlpha = 1;
}
