/** At the hearth: the fire is kept, the pot stirred, and the dish served when it is done. */
import type { Recipe } from '../../data/holdings/recipes';
import { clampBetween } from '../../rules/base/rng';
import {
  type CookingState,
  cookingQuality,
  cookRecipe,
  GENTLE_HEAT,
  newCookingState,
  SCORCHING,
  stepCooking,
} from '../../rules/holdings/cooking';
import type { GameState } from '../../rules/state';
import { loadImage } from '../kit/image-cache';
import { conclude } from '../shell/conclude';
import { drawCookingScene } from '../skill/hands/cooking';
import { layHands } from '../skill/hands/hands-layer';
import { cookingSheet } from '../skill/hands/sheets';

const HEARTH = 'activity/hearth-v1.png';
/**
 * On the scale of 0 to 100 that the sheet uses; the pot and the picture are given the hundredth
 * part, here 0.65.
 */
const FIRST_FIRE = 65;
const FIRE_STEPS: Readonly<Record<string, number>> = { ArrowUp: 5, ArrowDown: -5 };
const SOUND_EVERY_S = 1.1;

/** `onClose` is told of the dish, when one was served. Whoever leaves before has used nothing. */
export function openHearth(state: GameState, recipe: Recipe, onClose: (told?: string) => void): void {
  const { id, name, method } = recipe;
  // Changed in place by `stepCooking`; the sheet, the picture and the serving all read this one
  // object.
  const pot = newCookingState();
  let status = '';
  let fire = FIRST_FIRE;
  let stirring = false;
  // Time spent stirring, for the picture alone; the pot is told separately whether it is stirred.
  let stirred = 0;
  /** Of fire and steam, which do not wait for the dish to be served. */
  let clock = 0;
  let told: string | undefined;
  let quietUntil = 0;

  // Sheet and keys both come through here, so the fire stays within 0 and 100: a step of 5 up from
  // 98 ends at 100.
  const feed = (wanted: number): void => {
    fire = clampBetween(wanted, 0, 100);
    hands.arrange();
  };
  const stir = (isHeld: boolean): void => {
    stirring = isHeld && hands.isPlaying();
  };
  // What is told must be set before closing, because `onClosed` passes it on.
  const serve = (): void => {
    if (!pot.done) return;
    told = cookRecipe(state, id, cookingQuality(pot));
    hands.sound('bowl');
    conclude();
    hands.close();
  };

  const hands = layHands({
    title: name,
    loading: 'Lighting the hearth',
    pictures: [HEARTH],
    hasEnded: () => pot.done,
    sheet: (paused) =>
      cookingSheet({
        name,
        method,
        status,
        fire,
        paused,
        done: pot.done,
        feed,
        stir,
        serve,
        // Wrapped in a function because `hands` is not yet assigned while `layHands` is still
        // running.
        pause: () => hands.togglePause(),
        leave: () => hands.close(),
      }),
    onClosed: () => onClose(told),
  });
  const { canvas, element } = hands;
  element.classList.add('life-activity');
  // The ladle can be taken in the picture, too.
  canvas.addEventListener('pointerdown', (event) => {
    // With the pointer captured, letting go outside the picture still ends the stirring.
    canvas.setPointerCapture(event.pointerId);
    stir(true);
  });
  canvas.addEventListener('lostpointercapture', () => stir(false));

  hands.begin({
    draw(ctx, dt, played, shownWidth) {
      // Counts on with `dt` even when no time is played, unlike the pot, which moves by `played`.
      clock += dt;
      if (played > 0) {
        stepCooking(pot, played, fire / 100, stirring);
        if (stirring) stirred += played;
        // Starting from 0, the first step makes a sound; one at 0.5 keeps the next waiting until
        // 1.6 has passed.
        if (pot.elapsed > quietUntil) {
          hands.sound(pot.heat > SCORCHING ? 'gasp' : stirring ? 'whisk' : 'water');
          quietUntil = pot.elapsed + SOUND_EVERY_S;
        }
        if (pot.done) {
          stirring = false;
          hands.sound('bell');
        }
      }
      // Compared after the step, so the sheet is arranged again only when its words change and not
      // with each frame.
      const words = howItStands(pot);
      if (words !== status) {
        status = words;
        hands.arrange();
      }
      drawCookingScene(ctx, loadImage(HEARTH), id, { ...pot, fire: fire / 100, stirred, clock }, shownWidth);
    },
    onKey({ code }) {
      const step = FIRE_STEPS[code];
      if (step) feed(fire + step);
      if (code === 'Space') stir(true);
      return step !== undefined || code === 'Space';
    },
    onKeyUp({ code }) {
      if (code !== 'Space') return;
      stirring = false;
      // The focus moves when the key is released, so the press that finished the stirring does not
      // serve the dish as well.
      if (pot.done) element.querySelector<HTMLElement>('[data-serve]')?.focus({ preventScroll: true });
    },
    rest() {
      stirring = false;
    },
  });
}

/**
 * Rounded down, so 0.999 still reads 99% and the full hundred is not promised early. Scorching is
 * asked first; what is neither too hot nor below the gentle range counts as gentle.
 */
function howItStands({ done, progress, heat }: CookingState): string {
  if (done) return 'Ready to serve.';
  const advice =
    heat > SCORCHING
      ? 'Too hot — lower the fire'
      : heat < GENTLE_HEAT[0]
        ? 'Warm the pot'
        : 'Gentle heat — tend the dish';
  return `${Math.floor(100 * progress)}% cooked · ${advice}`;
}
