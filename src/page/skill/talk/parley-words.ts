/** The teller's voice in a parley. */
import { BEATS_WITH_CHILDREN, BEATS_WITH_RULERS, MORE_BEATS } from '../../../data/people/more-beats';
import type { ParleyModeId } from '../../../data/people/parley';
import { PARLEY_BEATS } from '../../../data/people/parley-beats';
import { isChildAge } from '../../../rules/people/npc-stats';
import type { Matchup } from '../../../rules/people/parley';
import type { Npc } from '../../../rules/records/people';

/** So many other lines are heard before one comes back, where there are as many. */
const REMEMBERED = 40;
const lately: string[] = [];

function linesFor(mode: ParleyModeId, matchup: Matchup, npc: Npc): readonly string[] {
  if (mode === 'talk' && isChildAge(npc)) return BEATS_WITH_CHILDREN[matchup];
  if (mode === 'talk' && (npc.role === 'lord' || npc.role === 'emperor')) return BEATS_WITH_RULERS[matchup];
  return [...PARLEY_BEATS[mode][matchup], ...(MORE_BEATS[mode]?.[matchup] ?? [])];
}

/** One line for how a round went; it is chance for the ear alone, and costs the game none. */
export function sayBeat(mode: ParleyModeId, matchup: Matchup, npc: Npc, them: string): string {
  const lines = linesFor(mode, matchup, npc);
  const fresh = lines.filter((line) => !lately.includes(line));
  const open = fresh.length > 0 ? fresh : [lately.find((line) => lines.includes(line))!];
  const line = open[Math.floor(Math.random() * open.length)]!;
  if (lately.includes(line)) lately.splice(lately.indexOf(line), 1);
  lately.push(line);
  if (lately.length > REMEMBERED) lately.shift();
  const told = line.replace('{them}', them);
  return told.charAt(0).toUpperCase() + told.slice(1);
}
