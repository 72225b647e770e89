/**
 * Deeds that are paid for and then played out. The game holds each until its days have passed: whoever closes the page over
 * one finds it as it stood, nothing lost and nothing to be tried again.
 */
import type { BoutStanding } from '../../rules/records/duel';
import type { Sitting, SittingKind, SittingTerms } from '../../rules/records/sittings';
import { isLike } from '../../rules/saves/likeness';
import type { GameState } from '../../rules/state';
import { conclude } from './conclude';
import { installed } from './installed';
import { live } from './live';
import { isGamePaused } from './pause';
import { saveFight } from './saves';

/** For a deed that is paid for. `onDone` is called after it, unless the page was closed meanwhile. */
export function sitDown<Kind extends SittingKind>(
  state: GameState,
  kind: Kind,
  terms: SittingTerms[Kind],
  onDone?: () => void,
): void {
  state.sitting = { kind, terms } as Sitting;
  conclude();
  play(state, state.sitting, onDone);
}

function play(state: GameState, { kind, terms }: Sitting, onDone = (): void => {}): void {
  const goOn = installed.sittings[kind] as ((state: GameState, terms: unknown, onDone: () => void) => void) | undefined;
  goOn?.(state, terms, onDone);
}

/** Left by a page that was closed. */
export function takeUpSitting(state: GameState): boolean {
  const { sitting, person } = state;
  if (!sitting) return false;
  try {
    if (person.alive) play(state, sitting);
    if (isGamePaused()) return true;
  } catch (fault) {
    // Time would stand still for good.
    console.error(`[sitting] ${sitting.kind} cannot be taken up`, fault);
  }
  // Its days are over now, or whoever it was with is gone.
  delete state.sitting;
  return false;
}

/**
 * What a scene plays on: made anew, or as a closed page has left it. It must be plain and changed in place. What is
 * damaged, or was left by an older release, is not played on.
 */
export function playedOn<Play extends object>(make: () => Play): Play {
  const state = live.gameState;
  const sitting = state?.sitting;
  if (!sitting) return make();
  const { play: left } = sitting;
  const { rngState } = state;
  const fresh = make();
  if (left && isLike(left, fresh)) {
    state.rngState = rngState;
    return left as Play;
  }
  sitting.play = fresh;
  return fresh;
}

/** The same for a bout with blades. */
export function boutPlayedOn(): { standing: BoutStanding | undefined; onStand(standing: BoutStanding): void } {
  const sitting = live.gameState?.sitting;
  return {
    standing: sitting?.play as BoutStanding | undefined,
    onStand(standing) {
      if (!sitting) return;
      sitting.play = standing;
      saveFight();
    },
  };
}

type Played<End extends string> = { readonly [name in End]: (...result: never[]) => unknown } & {
  readonly onClose?: (() => void) | undefined;
};

/** Opens a scene for whatever deed is held: settled once, and let go when its scene has gone. */
export const forSitting =
  <End extends 'onEnd' | 'settle', Request extends Played<End>>(end: End, open: (request: Request) => void) =>
  (request: Request): void => {
    const state = live.gameState;
    const sitting = state?.sitting;
    if (!sitting) {
      open(request);
      return;
    }
    const onClose = (): void => {
      if (state.sitting === sitting) delete state.sitting;
      request.onClose?.();
    };
    if (sitting.isOver) {
      onClose();
      return;
    }
    const settleOnce = (...result: never[]): unknown => {
      sitting.isOver = true;
      return request[end](...result);
    };
    open({ ...request, onClose, [end]: settleOnce });
  };
