/** The four arrows on a touch screen. The thumb slides over them without being lifted; between two of them both are held. */
import type { HeldWays, MoveAction } from '../../rules/view/key-bindings';

const WAYS: readonly MoveAction[] = ['up', 'down', 'left', 'right'];
/** What stands on its buttons, in their order. */
export const PAD_MARKS = { up: '▲', left: '◀', right: '▶', down: '▼' } as const;

/** The lesser part of a direction counts from this share of the greater one on: tan 30°. */
const DIAGONAL = 0.58;
/** Of half the pad's width: nearer to its middle the thumb points nowhere. */
const MIDDLE = 0.16;

/** Where a thumb at (`dx`, `dy`) points, measured from the middle of a pad that reaches `half` pixels to each side. */
export function waysOfThumb(dx: number, dy: number, half: number): MoveAction[] {
  const across = Math.abs(dx);
  const along = Math.abs(dy);
  const ways: MoveAction[] = [];
  if (Math.max(across, along) < half * MIDDLE) return ways;
  if (across >= along * DIAGONAL) ways.push(dx < 0 ? 'left' : 'right');
  if (along >= across * DIAGONAL) ways.push(dy < 0 ? 'up' : 'down');
  return ways;
}

/** Holds in `held` what the thumb on the pad says, until the signal. */
export function listenToPad(
  held: HeldWays,
  isLocked: () => boolean,
  signal: AbortSignal,
  pad = document.querySelector<HTMLElement>('.pad'),
): void {
  if (!pad) return;
  let thumb: number | null = null;

  const hold = (ways: readonly MoveAction[]): void => {
    for (const way of WAYS) {
      held[way] = ways.includes(way) && !isLocked();
      pad.querySelector(`[data-pad="${way}"]`)?.classList.toggle('is-held', held[way]);
    }
  };
  const follow = ({ clientX, clientY }: PointerEvent): void => {
    const { left, top, width, height } = pad.getBoundingClientRect();
    hold(waysOfThumb(clientX - left - width / 2, clientY - top - height / 2, width / 2));
  };

  pad.addEventListener(
    'pointerdown',
    (event) => {
      event.preventDefault();
      thumb = event.pointerId;
      const way = (event.target as HTMLElement).dataset.pad as MoveAction | undefined;
      if (way) hold([way]);
      else follow(event);
    },
    { signal },
  );
  // The thumb may leave the pad and still steer.
  addEventListener('pointermove', (event) => event.pointerId === thumb && follow(event), { signal });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    addEventListener(
      end,
      (event) => {
        if (event.pointerId !== thumb) return;
        thumb = null;
        hold([]);
      },
      { signal },
    );
  }
}
