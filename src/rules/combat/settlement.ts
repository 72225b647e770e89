/**
 * The one order in which every fight of the head is settled: blows and deaths, the duel record and the names it earns,
 * flight, lessons, what the fight was about, scars, health, and the line for the journal.
 */
import type { AwardedDeed } from '../../data/people/training';
import type { Rng } from '../base/rng';
import { capital } from '../base/words';
import { loseHonor } from '../crime/crime-record';
import { mournHead } from '../family/deaths';
import { duelXpGains } from '../game/experience';
import { inflictScar } from '../holdings/scars';
import { recordDuel } from '../holdings/sword-career';
import { GRIEVOUS_WOUND_TEXT } from '../people/mortality';
import { duelRecordTraits } from '../people/trait-growth';
import type { BoutResult, DuelConsequence, DuelContext } from '../records/duel';
import type { Npc, SkillKey } from '../records/people';
import type { Scar } from '../records/province';
import type { SceneResultText } from '../records/scenes';
import type { GameState } from '../state';
import { applyDuelOutcome } from './duel-outcome';

const FLEE_HONOR_LOSS = 6;

/** What a settled fight has to tell. The game has changed already, but for what the head has learnt. */
export interface FightEnd extends SceneResultText {
  /** Oldest first. */
  journal: string[];
  won: boolean;
  lessons?: { readonly [skill in SkillKey]?: number };
  deeds?: readonly AwardedDeed[];
}

/** A fight whose blows have been dealt; whoever tells its story adds to lines and journal. */
export interface Fought extends DuelConsequence {
  state: GameState;
  foe: Npc;
  result: BoutResult;
  rng: Rng;
  won: boolean;
  slain: boolean;
  /** Health that the fight has cost the head. */
  lost: number;
  lines: string[];
  journal: string[];
}

/** What is particular to one kind of fight. */
interface FightTerms {
  /** Before whom a beaten head stands. */
  judge?: DuelContext | undefined;
  /** The foe as texts call them, where that is not the plain name. */
  name?: string;
  /** Remembered as beaten. */
  defeatedId?: string;
  /** Killing such a foe haunts. */
  isHonorable?: boolean;
  /** Begins the journal's last line; the heading follows. */
  summary?: string;
  /** The story tells itself what the fight has cost. */
  tellsHealth?: boolean;
  /** How the journal tells that the head did not rise. Without it whoever settles the fight mourns the head. */
  lastWords?: string;
  /** Returns the heading. */
  story(fought: Fought): string;
  /** For foes from whom it is no shame to run. Returns the heading. */
  flight?(fought: Fought): string;
}

export function settleFight(state: GameState, foe: Npc, result: BoutResult, rng: Rng, terms: FightTerms): FightEnd {
  const { judge, name = foe.name, defeatedId, isHonorable = false, summary, lastWords, story, flight } = terms;
  const { person } = state;
  const before = person.health;
  const blows = applyDuelOutcome(person, foe, result, rng, judge);
  const fled = result.reason === 'fled';
  const won = result.winner === 'player';
  const slain = blows.foeBlow === 'slain';
  const lost = before - person.health;
  const fought: Fought = { ...blows, state, foe, result, rng, won, slain, lost, lines: [], journal: [] };
  const { lines, journal } = fought;
  recordDuel(state, { won, killed: slain, ...(defeatedId && { foeId: defeatedId }) });
  journal.push(...duelRecordTraits(state, { killedHonorableFoe: slain && isHonorable }));

  let heading: string;
  let closing = summary;
  if (fled) {
    heading = flight ? flight(fought) : fleeFrom(fought, name);
    if (!flight) closing = `Fled from ${name}`;
  } else {
    journal.push(...duelXpGains(person, result));
    heading = story(fought);
    const hurt = won ? result.winnerHurtFrac : result.loserHurtFrac;
    const scar = inflictScar(state, person, blows.playerBlow, hurt, rng, journal);
    if (scar) lines.push(woundText(scar));
    const isTaken = blows.foeVerdict === 'jailed';
    if (person.alive && lost > 0 && !isTaken && !terms.tellsHealth) lines.push(`Health −${lost}.`);
    if (isTaken) closing = undefined;
  }
  heading = capital(heading);
  if (closing) journal.push(`${closing} — ${heading}.`);
  if (lastWords) journal.push(...mournFallen(state, lastWords, rng));
  return { heading, lines: lines.map(capital), journal: journal.map(capital), won: won && !fled };
}

/** A head who fell in a fight is told of in its own words; nothing for one who lives. */
export const mournFallen = (state: GameState, lastWords: string, rng: Rng): string[] =>
  state.person.alive ? [] : [lastWords, ...mournHead(state, 'combat', rng).slice(1)];

/** Whoever turns his back on a foe loses face, and sometimes more. Returns the heading. */
function fleeFrom({ state, playerBlow, lines }: Fought, foe: string): string {
  loseHonor(state, FLEE_HONOR_LOSS);
  switch (playerBlow) {
    case 'slain':
      lines.push(`You turn to run, but ${foe} runs you through from behind. The street darkens, and does not lighten.`);
      return 'Cut down fleeing';
    case 'grievous':
      lines.push(`You break away — but ${foe}'s blade opens you as you turn.`, GRIEVOUS_WOUND_TEXT);
      return 'A parting cut';
    case 'wounded':
      lines.push(
        `You give ground and slip away from ${foe}, taking a parting cut but keeping your feet. ` +
          `Honor −${FLEE_HONOR_LOSS}.`,
      );
      return 'Broken off';
    default:
      lines.push(
        `You turn your back on ${foe} and break away clean. There is no honor in flight. Honor −${FLEE_HONOR_LOSS}.`,
      );
      return 'You flee';
  }
}

const woundText = ({ permanent, label }: Scar): string =>
  permanent ? `The wound will mark you for life — ${label}.` : `You will carry the mark a while — ${label}.`;

const VERDICTS = {
  beheaded: { heading: 'Cut down', line: 'There is no mercy in the eyes above you. The blade falls.' },
  spared: {
    heading: 'Spared',
    line: 'The blade hangs over you — then withdraws. You are spared, left for dead but breathing.',
  },
} as const;

/** The end of a head who was beaten and judged. Returns the heading. */
export function judgedBy({ foeVerdict, lines }: Fought): string {
  const { heading, line } = VERDICTS[foeVerdict === 'beheaded' ? 'beheaded' : 'spared'];
  lines.push(line);
  return heading;
}
