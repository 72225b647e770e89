/** How the keeper of a building greets the player. */
import { GREETINGS_FOR_THE_KNOWN, KEEPER_GREETINGS, type KeeperGreeting } from '../../../data/towns/keeper-greetings';
import { seasonName } from '../../base/calendar';
import { hashString32 } from '../../base/rng';
import type { InteriorLayout } from '../../records/interior';

const HOURS = 24;
/** With every list shorter than this. */
const STEP = 13;

function isTimely({ hours, season }: KeeperGreeting, hour: number, now: string): boolean {
  if (season && season !== now) return false;
  if (!hours) return true;
  const [from, to] = hours;
  return from < to ? hour >= from && hour < to : hour >= from || hour < to;
}

/** Another line every few hours, of those that fit the hour and the season; null in the player's own house. */
export function keeperGreeting(layout: InteriorLayout, day: number, fraction: number, isKnown = false): string | null {
  if (layout.key === 'homestead') return null;
  const hour = Math.floor(fraction * HOURS);
  const kind = layout.kind === 'manor' && layout.opulence === 2 ? 'palace' : layout.kind;
  // One after the other: whoever comes by every day hears them all before one comes again. Friends have two lists.
  const turn = hashString32(layout.key) + STEP * (isKnown ? day >> 1 : day) + (hour >> 1);
  const forFriends = GREETINGS_FOR_THE_KNOWN[kind];
  if (isKnown && day % 2 === 0) return forFriends[turn % forFriends.length]!;
  const lines: readonly KeeperGreeting[] = KEEPER_GREETINGS[kind];
  const timely = lines.filter((line) => isTimely(line, hour, seasonName(day)) && !(isKnown && line.isForStrangers));
  return timely[turn % timely.length]?.text ?? null;
}
