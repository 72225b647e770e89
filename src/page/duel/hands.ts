/** The player's hands in a duel: what the keys and the touched buttons hold, and what they asked for since the last step. */
import type { CutLine } from '../../data/combat/cut-lines';
import type { DuelDeed, DuelHands } from '../../rules/combat/duel';
import { letterOf } from '../kit/page-keys';

/**
 * `move` and `guard` follow from the held fields, so change those through `holdMove` and
 * `holdGuard`, or the two fall out of step.
 */
export interface HeldHands extends DuelHands {
  deeds: DuelDeed[];
  /** Those that are held, the latest last. */
  guards: CutLine[];
  advance: boolean;
  retreat: boolean;
  /** For a step around the foe: towards the viewer and away. */
  near: boolean;
  away: boolean;
  /** The next cut is heavy. */
  isArmed: boolean;
}

export const emptyHands = (): HeldHands => ({
  move: 0,
  guard: null,
  deeds: [],
  guards: [],
  advance: false,
  retreat: false,
  near: false,
  away: false,
  isArmed: false,
});

/**
 * Taking the line out first keeps it in the list at most once. With high and mid held, holding
 * high again gives mid, high, and the guard becomes high; letting go of mid then changes nothing.
 */
export function holdGuard(hands: HeldHands, line: CutLine, isHeld: boolean): void {
  hands.guards = hands.guards.filter((held) => held !== line);
  if (isHeld) hands.guards.push(line);
  hands.guard = hands.guards.at(-1) ?? null;
}

export function holdMove(hands: HeldHands, way: 'advance' | 'retreat', isHeld: boolean): void {
  hands[way] = isHeld;
  // Advance wins while both are held; when it is let go, a retreat still held turns 1 into -1.
  hands.move = hands.advance ? 1 : hands.retreat ? -1 : 0;
}

/**
 * `isArmed` is read at the moment of asking and stays set, so changing it later does not alter a
 * cut already in the list.
 */
export const askForCut = (hands: HeldHands, line: CutLine, heavy = false): void =>
  void hands.deeds.push({ kind: 'cut', line, heavy: heavy || hands.isArmed });

const GUARD_KEYS: Readonly<Record<string, CutLine>> = { a: 'high', s: 'mid', d: 'low' };
const CUT_KEYS: Readonly<Record<string, CutLine>> = { q: 'high', w: 'mid', e: 'low' };
const DEED_KEYS = { f: 'flee', c: 'concede', v: 'leap' } as const;
const WAY_KEYS = { ArrowRight: 'advance', ArrowLeft: 'retreat', ArrowDown: 'near', ArrowUp: 'away' } as const;

function holdWay(hands: HeldHands, key: string, isHeld: boolean): boolean {
  const way = WAY_KEYS[key as keyof typeof WAY_KEYS];
  if (way === 'advance' || way === 'retreat') holdMove(hands, way, isHeld);
  else if (way) hands[way] = isHeld;
  return way !== undefined;
}

/** True when the duel uses the key. */
export function pressKey(hands: HeldHands, event: KeyboardEvent): boolean {
  const { key, repeat, shiftKey } = event;
  if (holdWay(hands, key, true)) return true;
  const letter = letterOf(event);
  const guard = GUARD_KEYS[letter];
  const cut = CUT_KEYS[letter];
  const deed = DEED_KEYS[letter as keyof typeof DEED_KEYS];
  if (guard) {
    // A repeat would move this line behind a guard pressed later and so take over from it. The key
    // still counts as used.
    if (!repeat) holdGuard(hands, guard, true);
  } else if (cut) {
    if (!repeat) askForCut(hands, cut, shiftKey);
  } else if (key === ' ') {
    // Near wins over away when both are held; with neither, `around` is 0.
    if (!repeat) hands.deeds.push({ kind: 'step', around: hands.near ? -1 : hands.away ? 1 : 0 });
  } else if (deed) {
    if (!repeat) hands.deeds.push({ kind: deed });
  } else return false;
  return true;
}

/**
 * Letting go ends only what is held; deeds already asked for stay in the list.
 */
export function releaseKey(hands: HeldHands, event: KeyboardEvent): void {
  holdWay(hands, event.key, false);
  const guard = GUARD_KEYS[letterOf(event)];
  if (guard) holdGuard(hands, guard, false);
}
