/** A duel over whatever is open: it runs the bout, hands its end to the caller, and shows what came of it. */
import { render } from 'lit-html';
import type { ArenaId, DuelPlace } from '../../data/combat/duel-arenas';
import { seasonName } from '../../rules/base/calendar';
import { readSetting } from '../../rules/base/settings-store';
import { advanceBout, FINISHER_DELAY, openBout, standingOf } from '../../rules/combat/duel';
import type { BoutEvent, DuelBout } from '../../rules/combat/duel-bout';
import { mayFlee } from '../../rules/combat/duel-moves';
import { isFree, parryWindow, recoverCancelTail } from '../../rules/combat/duel-timing';
import type { BoutResult, BoutStanding, DuelMode, FighterSpec } from '../../rules/records/duel';
import type { SceneResultText } from '../../rules/records/scenes';
import { musicEngine } from '../audio/music-engine';
import { runFrames } from '../kit/frames';
import { createRevealOverlay } from '../kit/loading-cover';
import { readOnWithKeys } from '../kit/page-keys';
import { holdTaps } from '../kit/presses';
import type { SceneHandle } from '../shell/contract';
import { openLayer, removeModal } from '../shell/modals';
import { STAGE } from '../stage/size';
import { bindControls } from './controls';
import { createDuelPicture } from './duel-picture';
import type { DuelView } from './duel-view';
import { layoutDuelStage } from './fit-stage';
import { type DuelSheets, duelFrame, type SheetDeeds } from './frame';
import { createDuelSound } from './sound';

export interface DuelRequest {
  /** On the band that opens the bout, and over its end. */
  title: string;
  arena: ArenaId;
  /** Where it is seen, if not in the open. */
  place?: DuelPlace | undefined;
  mode: DuelMode;
  /** The game's day: petals, leaves or snow. */
  day: number;
  player: FighterSpec;
  foe: FighterSpec;
  withBokken?: boolean | undefined;
  /** Of a bout that a reload has broken off. */
  standing?: BoutStanding | undefined;
  /** Told after every blow, for whoever keeps the bout in the game. */
  onStand?(standing: BoutStanding): void;
  /** Called once when the bout is decided: here the caller settles it. */
  onEnd(result: BoutResult): SceneResultText;
  /** After the player's Continue; the scene is gone then. */
  onClose(): void;
}

/** After these a bout stands otherwise than before. */
const TELLING: ReadonlySet<BoutEvent['kind']> = new Set<BoutEvent['kind']>(['hit', 'block', 'mercy-asked', 'decided']);

/** Longer frames are cut: nobody is struck in a moment that was not seen. */
const LONGEST_FRAME_S = 0.033;

/**
 * Sets up one bout with its picture, sound and controls, and lets a single frame loop drive them.
 * All state lives in `bout`, `view` and `sheets`; the closures below share it. Several of them
 * name constants declared further down, such as `controls` and `stop`, which works because they
 * run only after the whole function has passed those lines.
 */
export function openDuelScene(request: DuelRequest): SceneHandle {
  const { title, foe } = request;
  // A whole number from 0 to 2^32 - 1, so every bout gets its own seed.
  const bout = openBout(request, Math.floor(Math.random() * 2 ** 32));
  const season = seasonName(request.day);
  const picture = createDuelPicture(bout, season, request.place);
  const view: DuelView = {
    title,
    clock: 0,
    dt: 0,
    passed: 0,
    displayScale: 1,
    height: STAGE.height,
    heldGuard: null,
  };

  const layer = document.createElement('div');
  layer.className = 'duel-modal';
  layer.role = 'dialog';
  layer.ariaModal = 'true';
  layer.ariaLabel = title;
  // The one record of what the page shows. `show` changes it in place, so handlers that read
  // `sheets` later see the present state.
  const sheets: DuelSheets = {
    title,
    foeName: foe.name,
    mayFlee: mayFlee(bout),
    mayLeap: request.player.tenguLeap,
    isPaused: false,
    showsRules: false,
    isOver: bout.phase !== 'entry',
    isAsked: false,
    told: null,
  };
  // Merges the changes into `sheets` and renders the whole frame again; without changes it draws
  // what is there.
  const show = (changes: Partial<DuelSheets> = {}) => {
    render(duelFrame(Object.assign(sheets, changes), deeds), layer);
  };
  const deeds: SheetDeeds = {
    toggleRules() {
      controls.release();
      show({ showsRules: !sheets.showsRules });
      if (sheets.showsRules) fitRules(layer);
    },
    resume: () => show({ isPaused: false }),
    // The choice travels as a deed, like a key press, and the next advancing frame hands it to the
    // bout. If the scene is held at that moment, the frame empties the deeds unused; the phase is
    // then still `choice`, so `advance` puts the question again.
    finish(choice) {
      controls.hands.deeds.push({ kind: choice });
      show({ isAsked: false });
    },
    // The layer goes first, since `onClose` promises the caller that the scene is gone.
    leave() {
      stop();
      request.onClose();
    },
  };
  // The first render has to come before the queries below: the canvases do not exist until then.
  show();

  const canvas = layer.querySelector<HTMLCanvasElement>('.duel-stage > canvas')!;
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  const distance = layer.querySelector<HTMLCanvasElement>('[data-track="maai"]')!;
  const bladeLine = layer.querySelector<HTMLCanvasElement>('[data-track="tachisuji"]')!;
  const sound = createDuelSound(bout);
  const cover = createRevealOverlay();
  const agency = { frames: 0, free: 0 };
  const leaving = new AbortController();
  const { signal } = leaving;
  // Three things stop the bout: the pause, the rules sheet and the loading cover. Drawing goes on
  // under all of them.
  const isHeld = () => sheets.isPaused || sheets.showsRules || cover.active();

  const controls = bindControls(layer, {
    signal,
    mayPress: () => bout.phase === 'fight' && !isHeld(),
    // The sheets are asked in a fixed order, pause, then question, then rules, and the first one
    // that is up decides. A paused bout answers `true` to every key, though only Enter and Escape
    // resume it. `null` comes back only in `entry` or `fight` with no sheet up.
    onKey(event) {
      const { key } = event;
      if (sheets.isPaused) {
        if (key === 'Enter' || key === 'Escape') deeds.resume();
        return true;
      }
      if (sheets.isAsked) {
        const letter = key.toLowerCase();
        if (letter === 'k') deeds.finish('kill');
        else if (letter === 'm') deeds.finish('spare');
        return letter === 'k' || letter === 'm';
      }
      if (sheets.showsRules) {
        if (key === 'Escape') deeds.toggleRules();
        return key === 'Escape';
      }
      return bout.phase === 'entry' || bout.phase === 'fight' ? null : false;
    },
  });

  // After the fight there is nothing to pause, so in later phases this only releases the controls
  // and drops the buffered line.
  const pause = () => {
    controls.release();
    bout.player.bufferLine = null;
    if (bout.phase === 'entry' || bout.phase === 'fight') show({ isPaused: true });
  };
  window.addEventListener('blur', pause, { signal });
  document.addEventListener('visibilitychange', () => document.hidden && pause(), { signal });

  // The settling is the caller's code and may throw. `finally` then shows a sheet with the bare
  // title and no lines, and the error still goes on its way. The caller gets a shallow copy of the
  // result, not the bout's own object.
  const tellEnd = () => {
    // Whatever the settling runs into, the player can leave.
    let told: SceneResultText = { heading: title, lines: [] };
    try {
      told = request.onEnd({ ...bout.result! });
    } finally {
      show({ told });
      readOnWithKeys(focusSheet(layer, '.duel-result'), deeds.leave);
    }
  };

  // Moves the bout by one step and reacts to what changed. The phase is noted before the step,
  // because each transition below is found by comparing it with `bout.phase` afterwards.
  const advance = (dt: number) => {
    const { phase } = bout;
    advanceBout(bout, controls.hands, dt);
    sound.hear();
    // Leaving `choice` changes the standing as well, even if no telling event comes with it.
    const isWordGiven = phase === 'choice' && bout.phase !== phase;
    if (isWordGiven || bout.events.some(({ kind }) => TELLING.has(kind))) request.onStand?.(standingOf(bout));
    // Judged by the phase before the step, so the frame that ends the fight is counted too and
    // `logAgency` cannot divide by zero.
    if (phase === 'fight') {
      agency.frames++;
      if (isFree(bout.player)) agency.free++;
      controls.follow(bout);
      if (bout.phase !== 'fight') {
        controls.release();
        show({ isOver: true });
        logAgency(bout, agency);
      }
    }
    // Without the `isAsked` test the sheet would be rendered and focused anew on every frame of
    // the wait.
    if (bout.phase === 'choice' && !sheets.isAsked && bout.phaseT >= FINISHER_DELAY) {
      show({ isAsked: true });
      focusSheet(layer, '.duel-finisher');
    }
    // True for the single step that goes from `wipe` to `result`, which keeps the settling to one
    // call.
    if (bout.phase === 'result' && phase === 'wipe') tellEnd();
  };

  const measure = () => {
    const rails = layer.querySelectorAll<HTMLElement>('.duel-rail');
    // Null while the frame has no size worth the name; the view then keeps its last scale and
    // height until a size change asks for a new measure.
    const fit = layoutDuelStage(layer.querySelector('.duel-frame')!, canvas.parentElement!, [...rails]);
    if (fit) {
      view.displayScale = fit.scale;
      view.height = fit.height;
    }
    isMeasured = true;
  };
  let isMeasured = false;
  // Only sets a flag. However many size changes arrive between two frames, the layout is read
  // once, at the start of the next.
  const measureAnew = () => {
    isMeasured = false;
  };

  // Measures, advances, then draws, so the picture shows the bout as it stands after this step. A
  // frame of 0.25 s counts as 0.033 s; the rest is dropped, not caught up.
  const frame = (_: number, passed: number) => {
    if (!isMeasured) measure();
    const dt = Math.min(passed, LONGEST_FRAME_S);
    view.clock += dt;
    view.passed = dt;
    view.dt = isHeld() ? 0 : dt;
    view.heldGuard = controls.hands.guard;
    if (view.dt > 0) advance(dt);
    // Deeds last one frame. While held they are thrown away, so nothing pressed then breaks out on
    // resuming; a frame of zero length keeps them for the next.
    if (view.dt > 0 || isHeld()) controls.hands.deeds.length = 0;
    picture.draw(ctx, view);
    picture.drawGauges(distance, bladeLine, view);
    // Taken after `draw`, which may have resized the canvas. With a canvas twice as wide as the
    // stage the density is 2, and the cover can go on reckoning in stage pixels.
    const density = canvas.width / STAGE.width;
    ctx.setTransform(density, 0, 0, density, 0, 0);
    // The cover gets `dt` and not `view.dt`: it holds the scene itself, so the held time would
    // stay 0 for as long as it is up.
    cover.cover(ctx, dt, STAGE.width, view.height);
  };

  const sizes = new ResizeObserver(measureAnew);
  // The tidying is handed over with the layer, so it undoes here what the lines below start:
  // listeners, observer, frames, sound and the pushed music.
  openLayer(layer, () => {
    leaving.abort();
    sizes.disconnect();
    stopFrames();
    sound.stop();
    musicEngine.popOverlay();
  });
  musicEngine.pushOverlay('battle', battleMusic(foe));
  cover.begin(picture.pictures, [], 'Loading Duel');
  sizes.observe(layer.querySelector('.duel-frame')!);
  const stopFrames = runFrames(title, frame, measureAnew);

  // An aborted signal means the layer is already gone, which makes a second call harmless.
  const stop = () => {
    if (!signal.aborted) removeModal(layer);
  };
  return { stop };
}

/**
 * The beast is asked first, so a beast gets its own music whatever its role. Roles not named here
 * give an empty object, without a kind.
 */
function battleMusic({ beast, role }: FighterSpec): { kind?: string } {
  if (beast) return { kind: 'beast' };
  if (role === 'emperor') return { kind: 'emperor' };
  return role === 'samurai' || role === 'lord' ? { kind: 'noble' } : {};
}

/** A tap or key meant for the fight must not answer. */
function focusSheet(layer: HTMLElement, selector: string): HTMLElement {
  const sheet = layer.querySelector<HTMLElement>(selector)!;
  holdTaps(sheet);
  sheet.focus({ preventScroll: true });
  return sheet;
}

function fitRules(layer: HTMLElement): void {
  layer.querySelector<HTMLElement>('.duel-rules .modal-card')!.focus({ preventScroll: true });
  // The new sheet is measured one frame later. Two pixels of overflow are let pass: a content
  // height of 402 in a body of 400 does not count as scrolling, 403 does. If the sheet has been
  // closed meanwhile, nothing is found and nothing happens.
  requestAnimationFrame(() => {
    const body = layer.querySelector('.duel-rules .modal-body');
    const list = body?.querySelector('dl');
    if (body && list) body.classList.toggle('scrolls', body.scrollHeight > body.clientHeight + 2);
  });
}

/** For whoever tunes the duel: how much of a fight the player could act in. */
function logAgency({ player }: DuelBout, { frames, free }: { frames: number; free: number }): void {
  // Silent unless the setting is exactly '1'.
  if (readSetting('talvo.duelstats') !== '1') return;
  const { p } = player;
  // Times are kept in seconds and cut down to whole milliseconds: 0.25 becomes `250ms`.
  const ms = (seconds: number) => `${Math.floor(1000 * seconds)}ms`;
  console.log(
    `[duel] agency ${((100 * free) / frames).toFixed(1)}% of ${frames} frames · windup ${ms(p.windup)} ` +
      `swing ${ms(p.swing)} recover ${ms(p.recover)} (cancellable tail ${ms(recoverCancelTail(p))}) · ` +
      `parry window ${ms(parryWindow(p))}`,
  );
}
