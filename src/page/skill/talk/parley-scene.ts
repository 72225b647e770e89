/** A parley played on the stage: a mood shows itself, an approach is chosen, and the round plays out. */
import { html, nothing } from 'lit-html';
import { PARLEY_INTROS, PARLEY_MODES } from '../../../data/people/parley';
import { NEAREST_BLOW } from '../../../rules/audio/combat-hearing';
import { seasonName } from '../../../rules/base/calendar';
import { type ParleyRound, type ParleyState, parleySummary, stanceOf } from '../../../rules/people/parley';
import type { ParleySummary, SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import { createCombatSound } from '../../audio/combat-sound';
import { loadImage } from '../../kit/image-cache';
import { numberOf } from '../../kit/page-keys';
import type { SceneHandle } from '../../shell/contract';
import { layLand } from '../../stage/backdrop';
import { picturesOf, stagePerson } from '../../stage/cast';
import * as effects from '../../stage/effects';
import { openStage } from '../../stage/frame';
import { answerButtons, type Meter, stageBoard } from '../../stage/panels';
import { deedPath } from '../../stage/people';
import { type StageFit, wordScale, wordsOnPaper } from '../../stage/size';
import { drawNarration, drawOpeningBand } from '../../stage/words';
import { drawTeahouseTree } from '../hands/teahouse-tree';
import { TALK_AIRS } from './airs';
import { drawRiverGlints, paintParleyPlace } from './painted-places';
import * as picture from './parley-picture';

/**
 * The last two places come from the keys of OPEN_LAND, so a place added there is accepted here at
 * once. The check that picks `land` names shrine and paddy one by one, though, and has to be
 * widened along with it.
 */
export type ParleySetting = 'street' | 'lane' | 'teahouse' | 'riverbank' | 'court' | keyof typeof OPEN_LAND;

/** Places painted for duels: how far they are raised under the feet of those who talk, and rows that are ground alone. */
const OPEN_LAND = {
  shrine: { raised: 34, ground: [604, 638] },
  paddy: { raised: 34, ground: [580, 624] },
} as const;

/**
 * The scene knows no rules of its own: for each round it calls `answer` and then `tell`, and at
 * the end `settle`. It reads `parley` afresh after each answer, so `answer` has to change that
 * same object and not a copy.
 */
interface ParleyScene {
  title: string;
  subtitle?: string | undefined;
  setting: ParleySetting;
  day: number;
  /** Part of the day, from midnight. */
  hour: number;
  you: SceneFigure;
  them: SceneFigure;
  /** The address of their portrait. */
  face: string | null;
  /** With the first mood drawn. */
  parley: ParleyState;
  /** Plays one round by the rules. */
  answer(approach: string): ParleyRound;
  /** What is told of a round once it is played. */
  tell(round: ParleyRound): string;
  /** Once, after the last round has played out. */
  settle(summary: ParleySummary): SceneResultText;
  /** Once, after the result has been read. */
  onClose?: (() => void) | undefined;
}

/** In seconds; the others last until something is done. */
const LENGTHS: Readonly<Partial<Record<string, number>>> = { opening: 1.9, beat: 1.05 };
/**
 * A share of the guard, which itself counts to 100. The comparison is strict: a guard of 70 still
 * shows cool, 71 shows danger. The drawn meters keep the same limit as DANGER in the picture
 * module, and the two should change together.
 */
const NEARLY_SPENT = 0.7;
const { PARLEY_PALETTE: colours } = picture;

/** Until the lanterns are lit. */
const isDaylight = (hour: number): boolean => hour >= 6 / 24 && hour < 17 / 24;

/**
 * Runs the talk as a loop of phases: opening, then choosing and beat in turn while the parley is
 * ongoing, then over. Time ends the opening and each beat, and only an answer ends choosing. All
 * state lives in this closure, shared by the canvas and the board below it.
 */
export function openParleyScene(scene: ParleyScene): SceneHandle {
  const { title, subtitle, setting, day, parley, face } = scene;
  const { approaches, meters } = PARLEY_MODES[parley.mode];
  const intro = PARLEY_INTROS[parley.mode];
  const opening = subtitle ? [subtitle, intro] : [intro];
  const [you, them] = [stagePerson(scene.you), stagePerson(scene.them)];
  const talking = [you, them].flatMap((person) => deedPath(person, 'talk') ?? []);
  // Only the street has a picture for the day. At hour 0.5 it is `parley-street-day.png`, at 0.75
  // `parley-street.png`; the other places look the same at any hour.
  const isByDay = setting === 'street' && isDaylight(scene.hour);
  const land = setting === 'shrine' || setting === 'paddy' ? OPEN_LAND[setting] : null;
  const file = setting === 'lane' ? 'festival-lane' : `parley-${setting}${isByDay ? '-day' : ''}`;
  const place = land ? `duel-bg/${setting}.png` : `scene-bg/${file}.png`;
  const isGame = parley.mode === 'contest';
  const prop = setting === 'teahouse' ? `scene-props/${isGame ? 'goban' : 'tea-table'}.png` : null;
  const isIndoors = setting === 'teahouse' || setting === 'court';
  const season = seasonName(day);
  const drift = effects.createDrift(season, isIndoors, 12);
  const sound = createCombatSound();

  let phase: 'opening' | 'choosing' | 'beat' | 'over' = 'opening';
  let inPhase = 0;
  let clock = 0;
  let sparks: effects.Spark[] = [];
  let [red, gold, shake] = [0, 0, 0];
  let round: ParleyRound | null = null;
  let told = '';
  // What the drawn meters show, which trails behind the true values. It starts level with them, so
  // that nothing slides when the scene opens.
  const shown = { warmth: warmthShare(), guard: parley.guard / 100 };

  /** Of the round that is played, or of the last one when all is said. */
  const roundNow = (): number => parley.round + (parley.status === 'ongoing' ? 1 : 0);

  // The divisor is at least 1, so a threshold of zero cannot give an endless share. Warmth 30
  // against a threshold of 60 gives 0.5; the result is not capped here.
  function warmthShare(): number {
    return parley.warmth / Math.max(1, parley.threshold);
  }

  /** Their mood as they show it, and what it was once the round is played. */
  function tellNow(): picture.Tell | null {
    // During the beat the words come from the kept round and not from `parley.hint`, so they tell
    // of the mood that was answered, whatever the parley holds by then.
    if (phase === 'beat' && round) {
      const { matchup, stance, hintWasTrue } = round;
      const verdict = {
        countered: 'A perfect read.',
        neutral: 'It passes without harm.',
        punished: hintWasTrue ? 'The wrong answer.' : 'The tell was false.',
      };
      return { glyph: stance.glyph, first: `${stance.label} — it was so`, second: verdict[matchup], matchup };
    }
    const hint = phase === 'choosing' && stanceOf(PARLEY_MODES[parley.mode], parley.hint);
    return hint ? { glyph: hint.glyph, first: `They seem ${hint.label}`, second: hint.tell, matchup: null } : null;
  }

  // Renders the board below the canvas. It runs on a change of phase, not on each frame, so it
  // takes the true shares at once where the canvas eases towards them.
  function arrange(): void {
    const guard = parley.guard / 100;
    const tell = tellNow();
    const shares: Meter[] = [
      { name: meters.warmth, share: warmthShare(), tone: 'warm' },
      { name: meters.guard, share: guard, tone: guard > NEARLY_SPENT ? 'danger' : 'cool' },
    ];
    const answers = approaches.map(({ id, label, hint }) => ({
      value: id,
      label,
      hint,
      disabled: phase !== 'choosing',
    }));
    frame.below(html`
      ${stageBoard({
        face,
        glyph: tell?.glyph ?? '談',
        heading: tell?.first ?? title,
        line: tell?.second ?? (phase === 'opening' ? opening[0]! : scene.them.name),
        meters: shares,
        standing: html`Round ${roundNow()}
          ${guard > NEARLY_SPENT && parley.status === 'ongoing' ? html`<b>${picture.WARNING}</b>` : nothing}`,
        told: phase === 'opening' ? (opening[1] ?? '') : told,
      })}
      <div class="parley-approaches" @click=${pressed}>${answerButtons('parley', answers)}</div>
      <p class="hint parley-hint">Read their mood, pick your approach — 1/2/3/4 or tap.</p>
    `);
  }

  // One listener serves all the buttons: `closest` finds the button even when a word inside it was
  // hit, and `:enabled` passes over those that are locked outside choosing.
  function pressed({ target }: Event): void {
    const button = (target as Element).closest<HTMLElement>('[data-approach]:enabled');
    if (button) answer(button.dataset.approach!);
  }

  // The phase must be set before `arrange`, which reads it for the words and for locking the
  // buttons.
  function enter(next: typeof phase): void {
    phase = next;
    inPhase = 0;
    arrange();
  }

  // Clicks and keys both end here. Since the phase leaves choosing before this returns, a second
  // press during the beat is dropped and no round is played twice. `told` is set before `enter`,
  // which renders it.
  function answer(approach: string): void {
    if (phase !== 'choosing' || !frame.isPlaying()) return;
    round = scene.answer(approach);
    told = scene.tell(round);
    // The flash is in seconds, the shake in strength: at a loss of 22 a second, 6 is gone in about
    // 0.27 seconds. Sparks rise at x 662, where the other person stands. A neutral round has none
    // of this.
    if (round.matchup === 'punished') {
      [red, shake] = [0.22, 6];
      sound.play('drum', 0.6 * NEAREST_BLOW);
      sparks.push(...effects.burstSparks(662, 500, 10, colours.vermillionBright));
    } else if (round.matchup === 'countered') {
      gold = 0.18;
      sound.play('clap', 0.6 * NEAREST_BLOW);
      sparks.push(...effects.burstSparks(662, 490, 12, colours.gold));
    }
    enter('beat');
  }

  // Phases without a length compare with infinity and so never run out by themselves. The opening
  // goes through the same check as a beat, so a parley already decided goes straight to its
  // result.
  function play(played: number): void {
    inPhase += played;
    if (inPhase < (LENGTHS[phase] ?? Number.POSITIVE_INFINITY)) return;
    // A closed page may have left nothing but the end.
    if (parley.status === 'ongoing') enter('choosing');
    else end();
  }

  // Entering `over` first keeps later frames from coming back here, so `settle` is called once.
  // `onClose` is only handed on, to be called when the result is closed.
  function end(): void {
    enter('over');
    const { heading, lines } = scene.settle(parleySummary(parley));
    frame.showResult({ scene: 'parley', seal: '談', heading, title, lines }, () => scene.onClose?.());
  }

  function move(dt: number): void {
    clock += dt;
    sparks = effects.moveSparks(sparks, dt);
    effects.moveDrift(drift, dt);
    red = Math.max(0, red - dt);
    gold = Math.max(0, gold - dt);
    shake = Math.max(0, shake - 22 * dt);
    const near = effects.nearing(dt);
    shown.warmth += (warmthShare() - shown.warmth) * near;
    shown.guard += (parley.guard / 100 - shown.guard) * near;
  }

  // Until the picture has loaded, or if it never does, the place is painted by code instead. The
  // table or board waits for the backdrop too, as it belongs to the painted room.
  function drawPlace(ctx: CanvasRenderingContext2D): void {
    const painted = loadImage(place);
    if (painted && land) layLand(ctx, place, land.raised, land.ground);
    else if (painted) {
      ctx.drawImage(painted, 0, 0, 960, 640);
      if (setting === 'teahouse') drawTeahouseTree(ctx, painted, 0, 0);
    } else paintParleyPlace(ctx, setting, season, clock);
    if (painted && setting === 'riverbank') {
      drawRiverGlints(ctx, clock);
      if (season === 'Spring') picture.drawCherries(ctx);
    }
    const thing = painted && prop ? loadImage(prop) : undefined;
    if (thing) picture.drawParleyProp(ctx, thing, !isGame, clock);
  }

  function drawWords(ctx: CanvasRenderingContext2D, { scale }: StageFit): void {
    const tell = tellNow();
    if (!wordsOnPaper()) {
      if (tell) picture.drawTellPlaque(ctx, tell, clock, scale);
      // The portrait is borrowed from the board below. An image not yet loaded has a natural width
      // of 0, so it is left out until there is something to draw.
      const portrait = frame.canvas.closest('.parley-frame')!.querySelector<HTMLImageElement>('.stage-news img');
      picture.drawParleyHud(
        ctx,
        {
          you: scene.you.name,
          them: scene.them.name,
          round: roundNow(),
          warmth: { name: meters.warmth, share: shown.warmth },
          guard: { name: meters.guard, share: shown.guard },
          isOngoing: parley.status === 'ongoing',
          taken: phase === 'beat' && round ? round.matchup : null,
          ...(portrait && portrait.naturalWidth > 1 ? { face: portrait } : {}),
        },
        clock,
        scale,
      );
      if (phase !== 'opening') drawNarration(ctx, told, 622, wordScale(scale, 1.5));
    }
    if (phase === 'opening') drawOpeningBand(ctx, title, opening, inPhase, wordScale(scale));
  }

  const frame = openStage({
    kind: 'parley',
    title,
    loading: 'Loading the Parley',
    pictures: [place, ...(prop ? [prop] : []), ...picturesOf([you, them]), ...talking],
    music: 'parley',
    air: TALK_AIRS[setting],
    longestFrame: 0.033,
    draw(ctx, dt, played, fit) {
      // Time moves on before anything is drawn, so a phase that ends in this frame is already
      // replaced when the people and words are painted.
      play(played);
      move(dt);
      ctx.translate(effects.jolt(shake), 0);
      drawPlace(ctx);
      const beat = phase === 'beat' && round ? { matchup: round.matchup, t: inPhase } : null;
      // The street by day goes in as `day`, which has no entry among the lights of the places and
      // therefore falls back to plain daylight.
      picture.drawParleyPeople(
        ctx,
        you,
        them,
        { mood: phase === 'choosing' ? parley.hint : null, beat },
        isByDay ? 'day' : setting,
        clock,
      );
      effects.drawSparks(ctx, sparks);
      effects.drawDrift(ctx, drift);
      effects.drawFrameEdges(ctx);
      effects.drawFlashes(ctx, red, gold);
      drawWords(ctx, fit);
    },
    onKey(event) {
      // Key 1 is index 0; a number beyond the list finds nothing and the key is left alone. A held
      // key counts as handled but does not answer again.
      const approach = approaches[numberOf(event) - 1];
      if (approach && !event.repeat) answer(approach.id);
      return approach !== undefined;
    },
    onLeave: () => sound.stop(),
  });
  // Only now, because `arrange` renders through `frame`, which does not exist until `openStage`
  // has returned.
  arrange();
  return frame;
}
