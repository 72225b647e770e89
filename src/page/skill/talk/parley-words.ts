/** The teller's voice in a parley. */
import type { ParleyModeId } from '../../../data/people/parley';
import { PARLEY_BEATS } from '../../../data/people/parley-beats';
import type { Matchup } from '../../../rules/people/parley';

/** One line for how a round went; it is chance for the ear alone, and costs the game none. */
export function sayBeat(mode: ParleyModeId, matchup: Matchup, them: string): string {
  const lines = PARLEY_BEATS[mode][matchup];
  const line = lines[Math.floor(Math.random() * lines.length)]!.replace('{them}', them);
  return line.charAt(0).toUpperCase() + line.slice(1);
}
