/** A game of five in a row in a quiet room: the player touches the board, and a hand answers from the other side. */
import { html, nothing } from 'lit-html';
import { hashString32 } from '../../../rules/base/rng';
import { playerGomokuMove } from '../../../rules/games/gomoku';
import type { GomokuBoard, GomokuOutcome } from '../../../rules/records/games';
import type { SceneResultText } from '../../../rules/records/scenes';
import { openSounding } from '../../audio/effects';
import { TAVERN_SOUNDS } from '../../audio/tavern-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { openStage, stagePoint } from '../../stage/frame';
import { cellNear, drawGomoku, type GomokuView, opponentHand } from './gomoku-picture';

interface GomokuScene {
  title: string;
  /** The names of the two. */
  you: string;
  them: string;
  /** The address of whoever sits across the board, asked for when it is shown: it may have been painted meanwhile. */
  face(): string | null;
  /** Begun or half played; the scene goes on with it. */
  g: GomokuBoard;
  /** Makes their move and returns its cell. */
  aiMove(): number;
  /** Once, when the last stone is set. */
  onEnd(outcome: GomokuOutcome): SceneResultText;
  /** After the player's Continue. */
  onClose?(): void;
}

const ROOM = 'scene-bg/gomoku-room.png';
const REPLY_S = 0.65;
const GROWTH = 6;
const LOUDNESS = 0.14;

export function openGomokuScene(scene: GomokuScene): SceneHandle {
  const { title, you, them, face, g, aiMove, onEnd, onClose = () => {} } = scene;
  const sounding = openSounding();
  const view: GomokuView = {
    title,
    you,
    them,
    board: g.board,
    size: g.size,
    winLine: null,
    phase: g.turn === 1 ? 'play' : 'thinking',
    last: null,
    aimed: null,
    isFingerDown: false,
    popIn: 1,
    clock: 0,
    hand: null,
    sleeve: hashString32(them),
  };
  /** Since the phase began, and since their hand was last needed. */
  let [inPhase, sinceHand] = [0, 1];

  const enter = (phase: GomokuView['phase']): void => {
    view.phase = phase;
    inPhase = 0;
  };
  const laid = (cell: number): void => {
    view.last = cell;
    view.popIn = 0;
    view.winLine = g.winLine;
    sounding.play(TAVERN_SOUNDS.stone, LOUDNESS);
  };
  const finish = (): void => {
    enter('result');
    const draw = g.winner === -1;
    const won = g.winner === 1;
    if (!draw) sounding.play(TAVERN_SOUNDS[won ? 'joy' : 'groan'], LOUDNESS / 2);
    const middle = g.winLine?.[2] ?? 0;
    const isLow = middle >= g.size * Math.ceil(g.size / 2);
    stage.canvas.closest('.goban')?.classList.toggle('won-low', isLow);
    stage.showResult({ seal: '碁', title, scene: 'gomoku', ...onEnd({ won, draw }) }, onClose);
  };
  const touched = (event: PointerEvent): number | null =>
    stage.isPlaying() && view.phase === 'play' ? cellNear(stagePoint(event, stage.canvas), g.size) : null;

  const play = (cell: number | null): void => {
    if (cell === null || !playerGomokuMove(g, cell)) return;
    view.aimed = null;
    laid(cell);
    if (g.winner === 0) {
      enter('thinking');
      sinceHand = 0;
    } else finish();
  };
  const reply = (): void => {
    const cell = aiMove();
    if (cell >= 0) {
      laid(cell);
      sinceHand = 0;
    }
    if (g.winner === 0) enter('play');
    else finish();
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'goban',
    title,
    loading: 'Loading Gomoku',
    pictures: [ROOM],
    longestFrame: 0.033,
    draw(ctx, dt, played, fit) {
      view.clock += dt;
      view.popIn = Math.min(1, view.popIn + GROWTH * dt);
      inPhase += played;
      sinceHand += played;
      if (view.phase === 'thinking' && inPhase >= REPLY_S) reply();
      const isThinking = view.phase === 'thinking';
      view.hand = sinceHand < 1 ? opponentHand(sinceHand, isThinking ? null : view.last, g.size) : null;
      drawGomoku(ctx, view, loadImage(ROOM), fit);
    },
    onLeave: sounding.stop,
  });
  const aim = (event: PointerEvent): void => {
    view.aimed = touched(event);
    view.isFingerDown = event.pointerType === 'touch';
  };
  // A finger is wider than an intersection: it may correct its aim, and the stone lies where it is lifted. One that has
  // come down before their reply was seen means nothing.
  let isFingerMeant = false;
  stage.canvas.addEventListener('pointerdown', (event) => {
    isFingerMeant = view.phase === 'play';
    if (event.pointerType === 'touch') aim(event);
    else if (event.button === 0) play(touched(event));
  });
  stage.canvas.addEventListener('pointermove', aim);
  stage.canvas.addEventListener('pointerup', (event) => {
    if (event.pointerType === 'touch' && isFingerMeant) play(touched(event));
  });
  stage.canvas.addEventListener('pointerleave', () => {
    view.aimed = null;
  });
  const portrait = face();
  stage.below(html`${portrait ? html`<img class="gomoku-face" src=${portrait} alt="" />` : nothing}
    <p class="hint cutpurse-hint">
      Tap an intersection to place a stone. Make five in a row — across, down, or slantwise — before your opponent does.
    </p>`);
  return stage;
}
