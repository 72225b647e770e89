/** The dice den: a call, a cup, and a room that holds its breath. What falls is settled before the cup is shaken. */
import { html } from 'lit-html';
import { clampBetween } from '../../../rules/base/rng';
import type { ChohanRound, ChohanSide } from '../../../rules/games/wagers';
import { openSounding } from '../../audio/effects';
import { TAVERN_SOUNDS } from '../../audio/tavern-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { picturesOf, stagePerson } from '../../stage/cast';
import { openStage, stagePoint } from '../../stage/frame';
import type { StageFit } from '../../stage/size';
import { CHOHAN_AREAS, CROWD_PICTURES, type DenView, drawDiceDen, stakeChips } from './dice-den-picture';

interface DiceDen {
  title: string;
  /** In the player's purse. */
  coin: number;
  stakes: readonly number[];
  /** An amount as it is shown. */
  format(amount: number): string;
  /** Throws, settles and saves; or says why nobody plays. */
  roll(stake: number, side: ChohanSide): Omit<ChohanRound, 'journal'> | { blocked: string };
  onClose?(): void;
}

const DEN = 'scene-bg/chohan-den.png';
/**
 * Seconds of each wait, measured by inPhase: 1.15 and then 0.55, so about 1.7 pass between a call
 * and its reveal.
 */
const SHAKE_S = 1.15;
const SETTLE_S = 0.55;
/**
 * Share of the lift per second: at 3 the cup is fully up after a third of a second.
 */
const LIFT = 3;
const REFUSAL_S = 2.2;
/** Between the two halves of a double click. */
const DOUBLE_CLICK_MS = 350;
const LOUDNESS = 0.14;

/**
 * The table goes round from bet to shake to settle to reveal and back to bet. call has roll settle
 * the throw before anything moves, draw turns the phases by elapsed time, and press starts a round
 * or puts the dice away. They share view, which is changed in place and handed to the picture each
 * frame.
 */
export function openChohanScene({ title, coin, stakes, format, roll, onClose }: DiceDen): SceneHandle {
  const kneeling = (role: 'peasant' | 'talvo' | 'merchant', id: string) =>
    stagePerson({ name: '', gender: 'male', role, id }, '-sit');
  const people = {
    dealer: kneeling('peasant', ''),
    talvo: kneeling('talvo', 'a'),
    merchant: kneeling('merchant', 'b'),
    peasant: kneeling('peasant', 'd'),
  };
  const sounding = openSounding();
  const view: DenView = {
    title,
    purse: format(coin),
    stake: '',
    coin,
    stakes,
    chosen: 0,
    phase: 'bet',
    called: 'cho',
    dice: [1, 1],
    won: false,
    refusal: null,
    lift: 0,
    hush: 0,
    clock: 0,
  };
  let [inPhase, refusalLeft] = [0, 0];
  /** When the last dice were put away: the press that does it bets nothing, nor does its second half. */
  let seenAt = Number.NEGATIVE_INFINITY;
  // Kept from the last frame drawn, so that a press is measured against the chips as they lie on
  // the screen. The first value serves until a frame has been drawn.
  let fit: StageFit = { scale: 1, seen: 960, above: 0 };

  const enter = (phase: DenView['phase']): void => {
    view.phase = phase;
    inPhase = 0;
  };
  // With no stakes at all, the opening choose(0) falls back to 0 and shows format(0).
  const choose = (place: number): void => {
    view.chosen = place;
    view.stake = format(stakes[place] ?? 0);
  };
  const call = (side: ChohanSide): void => {
    const thrown = roll(stakes[view.chosen] ?? 0, side);
    // A refusal leaves the phase at bet and the purse as it was, so another call can follow at
    // once.
    if ('blocked' in thrown) {
      view.refusal = thrown.blocked;
      refusalLeft = REFUSAL_S;
      return;
    }
    const { d1, d2, won, coinAfter } = thrown;
    // This has to be in place before the wait ends, because reveal picks its sound by won.
    Object.assign(view, {
      called: side,
      dice: [d1, d2],
      won,
      refusal: null,
      coin: coinAfter,
      purse: format(coinAfter),
    });
    enter('shake');
    sounding.play(TAVERN_SOUNDS.rattle, LOUDNESS);
  };
  const reveal = (): void => {
    enter('reveal');
    view.lift = 0;
    sounding.play(TAVERN_SOUNDS[view.won ? 'joy' : 'groan'], LOUDNESS);
  };
  const press = (event: PointerEvent): void => {
    if (event.button !== 0) return;
    const { x, y } = stagePoint(event, stage.canvas);
    if (view.phase === 'reveal') {
      enter('bet');
      // Event stamps are in milliseconds: a press 200 after this one is ignored, one 351 after it
      // counts.
      seenAt = event.timeStamp;
    } else if (view.phase === 'bet' && event.timeStamp - seenAt > DOUBLE_CLICK_MS) {
      const chips = stakeChips(stakes.length, fit);
      const chip = chips.x.findIndex((middle) => Math.hypot(x - middle, y - chips.y) <= chips.reach);
      const area = (['cho', 'han'] as const).find((side) => {
        const { x: left, y: top, side: wide } = CHOHAN_AREAS[side];
        return x >= left && x <= left + wide && y >= top && y <= top + wide;
      });
      // findIndex gives -1 when no chip is hit. A chip takes precedence over an area.
      if (chip >= 0) choose(chip);
      else if (area) call(area);
    }
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'den',
    title,
    loading: 'Loading the Den',
    pictures: [DEN, ...picturesOf(Object.values(people)), ...CROWD_PICTURES],
    longestFrame: 0.05,
    canBeLeft: true,
    draw(ctx, dt, played, seen) {
      fit = seen;
      view.clock += dt;
      // Phases and the refusal run on played; clock, hush and lift run on dt.
      inPhase += played;
      const isWaiting = view.phase === 'shake' || view.phase === 'settle';
      // The hush fills in one second of waiting and is gone a fifth of a second after it.
      view.hush = clampBetween(view.hush + (isWaiting ? dt : -5 * dt), 0, 1);
      refusalLeft -= played;
      if (refusalLeft <= 0) view.refusal = null;
      // At most one change of phase a frame. enter sets inPhase back to 0, so time past the limit
      // is not carried over.
      if (view.phase === 'shake' && inPhase >= SHAKE_S) {
        enter('settle');
        sounding.play(TAVERN_SOUNDS.cupDown, LOUDNESS);
      } else if (view.phase === 'settle' && inPhase >= SETTLE_S) reveal();
      else if (view.phase === 'reveal') view.lift = Math.min(1, view.lift + LIFT * dt);
      drawDiceDen(ctx, view, loadImage(DEN), people, fit);
    },
    onKey({ key }) {
      if (key === 'Escape') rise();
      return key === 'Escape';
    },
    onLeave() {
      sounding.stop();
      onClose?.();
    },
  });
  // Needs stage, which exists only once openStage has returned; onKey looks it up when a key
  // comes.
  const rise = (): void => stage.stop();
  stage.canvas.addEventListener('pointerdown', press);
  choose(0);
  stage.below(html`<button class="cutpurse-tap-btn" data-chohan-close @click=${rise}>
      <span class="cutpurse-tap-glyph" aria-hidden="true">立</span>
      <span class="cutpurse-tap-label">RISE FROM THE TABLE</span>
    </button>
    <p class="hint cutpurse-hint">
      Pick a stake below, then tap <b>丁 Chō</b> (even) or <b>半 Han</b> (odd). The dealer shakes, then lifts the cup.
      Call it right and you double your stake; call it wrong and you lose it.
    </p>`);
  return stage;
}
