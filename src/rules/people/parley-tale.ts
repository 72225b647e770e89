/** The teller's voice in a parley: of who is spoken with, in which mood, and how it stands between them. */
import type { ParleyModeId } from '../../data/people/parley';
import { MOOD_BEATS, PARLEY_BEATS } from '../../data/people/parley-beats';
import { CHILD_BEATS, MATTER_BEATS, RULER_BEATS, TIE_BEATS } from '../../data/people/parley-company';
import { capital } from '../base/words';
import type { Npc } from '../records/people';
import { isFriend } from './bonds';
import { isChildAge } from './npc-stats';
import type { ParleyRound } from './parley';

/** What is asked of somebody, where it is neither talk nor love. */
export type ParleyMatter = keyof typeof MATTER_BEATS;

const FAR_APART = 3;
const HARDLY_KNOWN = 20;

function tieOf(npc: Npc, stationGap: number): keyof typeof TIE_BEATS | null {
  if (npc.spouse) return 'spouse';
  if (isFriend(npc)) return 'friend';
  if (Math.abs(stationGap) >= FAR_APART) return stationGap > 0 ? 'above' : 'below';
  return npc.bond < HARDLY_KNOWN ? 'stranger' : null;
}

interface Spoken {
  mode: ParleyModeId;
  npc: Npc;
  stationGap: number;
  about?: ParleyMatter | undefined;
  /** In the street, by the river: there nothing is told of rooms and what stands in them. */
  isOutdoors?: boolean;
}

const OF_A_ROOM = /\b(alcove|beams|bowl|cups?|dish|door|draft|kettle|lamp|pot|pour|rooms?|tea|wall)\b/;

type Told = Pick<ParleyRound, 'matchup' | 'stance'>;

/** All that can be said of a round, from the common to the particular. */
function linesFor(
  { mode, npc, stationGap, about, isOutdoors }: Spoken,
  { matchup, stance }: Told,
): readonly (readonly string[])[] {
  if (about) return [MATTER_BEATS[about][matchup]];
  if (isChildAge(npc)) return [CHILD_BEATS[matchup]];
  const isRuler = npc.role === 'lord' || npc.role === 'emperor';
  if (mode === 'talk' && isRuler) return [RULER_BEATS[matchup]];
  const mood = matchup === 'neutral' ? [] : (MOOD_BEATS[stance.id]?.[matchup] ?? []);
  const tie = mode === 'talk' ? tieOf(npc, stationGap) : null;
  const kinds = [PARLEY_BEATS[mode][matchup], mood, tie ? TIE_BEATS[tie][matchup] : []];
  return isOutdoors ? kinds.map((lines) => lines.filter((line) => !OF_A_ROOM.test(line))) : kinds;
}

/** "a stubborn party" is the stubborn party once they have met. */
const knownAs = (name: string): string => name.replace(/^an? /, 'the ');

/** So many other lines are heard before one comes back, where there are as many. */
const REMEMBERED = 60;

/** What tells the rounds of all parleys one after the other. Its chance is for the ear alone, and costs the game none. */
export function beginTelling(): (spoken: Spoken, name: string, round: Told) => string {
  const lately: string[] = [];
  const anyOf = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!;
  return (spoken, name, round) => {
    const kinds = linesFor(spoken, round).filter((lines) => lines.length > 0);
    const fresh = kinds.map((lines) => lines.filter((line) => !lately.includes(line)));
    const open = fresh.filter((lines) => lines.length > 0);
    const line = open.length > 0 ? anyOf(anyOf(open)) : lately.find((known) => kinds.flat().includes(known))!;
    if (lately.includes(line)) lately.splice(lately.indexOf(line), 1);
    lately.push(line);
    if (lately.length > REMEMBERED) lately.shift();
    const told = line.replace('{them}', knownAs(name));
    return capital(told);
  };
}
