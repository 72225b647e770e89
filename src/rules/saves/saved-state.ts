/** What a save holds and what a list of saves tells of it. */
import { courtRankName, playerTitleLine } from '../lords/service';
import { personFullName } from '../people/traits';
import type { GameState } from '../state';

/** The running game with the time of day, as it is written down. */
export type SavedState = GameState & { dayFraction?: number };

export interface SaveMeta {
  name: string;
  sub: string;
  day: number;
  /** Milliseconds since the epoch. */
  ts: number;
  /** Older saves do not tell it. */
  crest?: string;
}

export interface SaveSlotRecord {
  meta: SaveMeta;
  data: SavedState;
}

/**
 * The land and its roads are laid out anew from the seed at every load, so their thousands of things are left out.
 * The people around the player stand in the list of their settlement.
 */
export function savedStateOf(state: GameState, dayFraction: number): SavedState {
  return { ...state, dayFraction, npcs: [], overworld: { ...state.overworld, props: [], routes: [] } };
}

/** How the head is addressed: by domain or service, and by rank at court. */
export function statusTitle(state: GameState | null): string {
  if (!state) return 'Talvo';
  const courtRank = courtRankName(state);
  return courtRank ? `${playerTitleLine(state)} · ${courtRank}` : playerTitleLine(state);
}

export function saveMetaOf(state: GameState | null, now: number): SaveMeta {
  if (!state) return { name: 'Talvo', sub: '', day: 0, ts: now };
  return {
    name: personFullName(state.person, state),
    sub: `${statusTitle(state)} · ${state.person.ageYears} yrs`,
    day: state.day,
    ts: now,
    crest: state.house.mon,
  };
}

export function timeAgo(ts: number, now: number): string {
  const seconds = Math.max(0, Math.floor((now - ts) / 1000));
  if (seconds < 60) return 'moments ago';
  if (seconds < 3600) return `${Math.floor(seconds / 60)}m ago`;
  if (seconds < 86400) return `${Math.floor(seconds / 3600)}h ago`;
  return `${Math.floor(seconds / 86400)}d ago`;
}
