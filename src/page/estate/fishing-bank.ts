/** On the bank: the float is watched, the fish hooked and brought in against its pull. The line lives on in the game. */
import { nothing } from 'lit-html';
import { clampBetween } from '../../rules/base/rng';
import { fishTugWave } from '../../rules/holdings/fish';
import { findSpecies, landCatch, SOUND_LINE, stepFishFight } from '../../rules/holdings/fishing';
import type { FishingCast } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { loadImage } from '../kit/image-cache';
import { conclude } from '../shell/conclude';
import { saveStep } from '../shell/saves';
import { drawFishingScene } from '../skill/hands/fishing';
import { layHands } from '../skill/hands/hands-layer';
import { bankAction, caughtActions, fishingSheet } from '../skill/hands/sheets';
import { nearing } from '../stage/effects';

const BANK = 'activity/fishing-bank-v1.png';
const WAYS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };
/** How far a finger on the water is drawn aside to lean the rod, in pixels of the picture. */
const LEANING_WAY = 40;
/** A weaker pull is held with a straight rod. */
const WEAK_PULL = 0.5;
/** Seconds between two sounds of the fight. */
const SOUND_EVERY_S = 0.9;

/** `onClose` is told what came of the catch, if there was one. */
export function openFishingBank(state: GameState, cast: FishingCast, onClose: (told?: string) => void): void {
  let status = '';
  let reeling = false;
  let rod = 0;
  let hooked = false;
  let told: string | undefined;
  let { phase } = cast;
  let quietUntil = 0;
  /** Of the water, which does not stand still for a fish that is landed. */
  let clock = 0;
  /** The rod as it is seen: it bends over, and does not jump. */
  let leaned = 0;
  const isOver = (): boolean => cast.phase === 'caught' || cast.phase === 'escaped';

  const hook = (): void => {
    if (hands.isPlaying()) hooked = true;
  };
  const reel = (isHeld: boolean): void => {
    reeling = isHeld && hands.isPlaying();
  };
  const lean = (way: number): void => {
    rod = hands.isPlaying() ? way : 0;
  };
  const land = (release: boolean): void => {
    told = landCatch(state, release);
    hands.sound(release ? 'splash' : 'bell');
    conclude();
    status = 'Your catch is recorded.';
    hands.arrange();
  };
  const actions = (): unknown => {
    if (!isOver()) return nothing;
    return cast.phase === 'caught' && !cast.paid
      ? caughtActions(
          () => land(false),
          () => land(true),
        )
      : bankAction(hands.close);
  };

  const hands = layHands({
    title: 'Read the water',
    loading: 'Walking down to the water',
    pictures: [BANK],
    paused: 'Paused — choose Resume.',
    restsAtFirst: phase === 'bite' || phase === 'fight',
    hasEnded: isOver,
    sheet: (paused) =>
      fishingSheet({
        status,
        paused,
        // The sheet is first drawn before there are hands to hold anything.
        actions: status ? actions() : nothing,
        hook,
        reel,
        lean,
        pause: () => hands.togglePause(),
        close: () => hands.close(),
      }),
    onClosed() {
      conclude();
      onClose(told);
    },
  });
  const { canvas, element } = hands;
  element.classList.add('life-activity');

  // One finger on the water does it all: it hooks, reels while it lies there, and leans the rod as it is drawn aside.
  let from: number | null = null;
  canvas.addEventListener('pointerdown', (event) => {
    if (from !== null || !hands.isPlaying()) return;
    canvas.setPointerCapture(event.pointerId);
    from = hands.pointAt(event).x;
    hook();
    reel(true);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (from !== null) lean(Math.round(clampBetween((hands.pointAt(event).x - from) / LEANING_WAY, -1, 1)));
  });
  canvas.addEventListener('lostpointercapture', () => {
    from = null;
    rest();
  });

  const rest = (): void => {
    reeling = false;
    rod = 0;
    hooked = false;
  };

  /** What is heard of the water when something turns. */
  const turn = (): void => {
    phase = cast.phase;
    element.dataset.fishingPhase = phase;
    if (phase === 'bite') hands.sound('splash');
    else if (phase === 'fight') hands.sound('straw');
    else if (phase === 'caught') hands.sound('pour');
    else if (phase === 'escaped') hands.sound('gasp');
    if (isOver()) rest();
    saveStep();
  };

  element.dataset.fishingPhase = phase;
  hands.begin({
    draw(ctx, dt, played) {
      clock += dt;
      leaned += (rod - leaned) * nearing(dt, 0.25);
      if (played > 0) {
        stepFishFight(cast, played, reeling, rod, hooked);
        hooked = false;
        if (phase !== cast.phase) turn();
        if (phase === 'fight' && cast.clock > quietUntil) {
          hands.sound(cast.tension > SOUND_LINE[1] ? 'screw' : 'water');
          quietUntil = cast.clock + SOUND_EVERY_S;
        }
      }
      const words = howItStands(cast);
      if (words !== status) {
        status = words;
        hands.arrange();
        element.dataset.lean = phase === 'fight' ? String(wantedLean(fishTugWave(cast))) : '';
      }
      drawFishingScene(ctx, loadImage(BANK), { ...cast, clock, tug: fishTugWave(cast), rod: leaned });
    },
    onKey({ code }) {
      if (code === 'Space') {
        hook();
        reel(true);
        return true;
      }
      const way = WAYS[code];
      if (way) lean(way);
      return way !== undefined;
    },
    onKeyUp({ code }) {
      if (code === 'Space') {
        reeling = false;
        // Whoever plays by keyboard decides on the fish by keyboard, with the next key and not with this one.
        if (isOver()) element.querySelector<HTMLElement>('[data-catch-actions] button')?.focus({ preventScroll: true });
      }
      if (WAYS[code] === rod) rod = 0;
    },
    rest,
  });
}

function howItStands(cast: FishingCast): string {
  const { phase, paid, cm, species, progress, tension } = cast;
  switch (phase) {
    case 'waiting':
      return 'The float settles. Wait for the dip.';
    case 'bite':
      return 'A bite! Hook now.';
    case 'caught':
      return paid ? 'Your catch is recorded.' : `${cm} cm ${findSpecies(species)?.name ?? species} — landed!`;
    case 'escaped':
      return 'The fish is free. Watch the float and ease the line before it breaks or goes slack.';
    case 'fight':
      return `Bring it in: ${Math.floor(100 * progress)}% · ${Math.round(100 * tension)}% tension · ${ADVICE[wantedLean(fishTugWave(cast))]}`;
  }
}

/** -1 to the left, 1 to the right, 0 where the rod is held straight. */
const wantedLean = (tug: number): number => (Math.abs(tug) < WEAK_PULL ? 0 : -Math.sign(tug));

const ADVICE: Readonly<Record<number, string>> = {
  [-1]: 'Fish pulls right — steer left',
  0: 'Fish turns — hold the rod straight',
  1: 'Fish pulls left — steer right',
};
