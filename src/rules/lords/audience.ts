/**
 * An audience at court: six chances to win the throne's favour before people who are heeded there. After each of them the
 * room speaks, too: whoever thinks well of the guest raises the favour, whoever does not lowers it.
 */
import type { CourtMoodBand, CourtOfficial } from '../../data/lords/court';
import { clampBetween, type Rng, round } from '../base/rng';
import { courtStartBonus } from '../people/techniques';
import type { Person } from '../records/people';
import type { GameState } from '../state';

export interface Courtier extends Pick<CourtOfficial, 'id' | 'name' | 'role'> {
  /** What they think of the guest, -100 to 100. */
  regard: number;
  /** How much they are heeded, 0.1 to 1. */
  sway: number;
  /** Who holds with whom. */
  bloc: 0 | 1;
  /** Whether the guest has read their mood. */
  known: boolean;
}

export interface CourtAudienceState {
  courtiers: Courtier[];
  favor: number;
  target: number;
  /** How often something has been done. */
  round: number;
  maxRounds: number;
  /** The guest's politics. */
  skill: number;
  done: boolean;
  won: boolean;
}

export type CourtAction = 'address' | 'flatter' | 'rebuff' | 'display';

export interface CourtActionResult {
  note: string;
  favorDelta: number;
  /** What of it the room has added or taken. */
  roomDelta: number;
}

const ROUNDS = 6;
const LEAST_SWAY = 0.1;
/** At this regard and above a display is admired. */
const INCLINED = -12;

export function createCourtAudience(
  rng: Rng,
  skill: number,
  courtiers: readonly Pick<Courtier, 'id' | 'name' | 'role'>[],
  person?: Pick<Person, 'blood'> | null,
): CourtAudienceState {
  const { known, favor } = courtStartBonus(person);
  return {
    courtiers: courtiers.map(({ id, name, role }, place) => ({
      id,
      name,
      role,
      regard: rng.int(-35, 30),
      sway: 0.4 + rng.int(0, 60) / 100,
      bloc: place % 2 === 0 ? 0 : 1,
      known,
    })),
    favor,
    target: 40 + 6 * courtiers.length,
    round: 0,
    maxRounds: ROUNDS,
    skill,
    done: false,
    won: false,
  };
}

export function courtMoodBand(regard: number): CourtMoodBand {
  if (regard <= -45) return 'hostile';
  if (regard < INCLINED) return 'cool';
  if (regard < 15) return 'neutral';
  return regard < 50 ? 'warm' : 'ally';
}

export const courtSkillFactor = (skill: number): number => clampBetween(0.6 + skill / 90, 0.6, 1.6);

/** How far the room moves the favour by itself. */
export const courtRoomDrift = ({ courtiers }: Pick<CourtAudienceState, 'courtiers'>): number =>
  round(6 * courtiers.reduce((sum, { regard, sway }) => sum + (regard / 100) * sway, 0));

function turn(courtier: Courtier, by: number): void {
  courtier.regard = clampBetween(courtier.regard + by, -100, 100);
}

/** What is done, before the room has spoken: its words, and the favour that it wins by itself. */
type Deed = Pick<CourtActionResult, 'note'> & { direct: number };

function addressThrone(factor: number, rng: Rng): Deed {
  const direct = round((4 + rng.int(0, 2)) * factor);
  return { note: `You address the throne directly. Favour +${direct}.`, direct };
}

function flatter(courtiers: readonly Courtier[], flattered: Courtier, factor: number, rng: Rng): Deed {
  const amount = round((14 + rng.int(0, 8)) * factor);
  flattered.known = true;
  for (const courtier of courtiers) {
    if (courtier === flattered) turn(courtier, amount);
    else turn(courtier, courtier.bloc === flattered.bloc ? round(0.25 * amount) : -round(0.3 * amount));
  }
  return {
    note: `You pay ${flattered.name} a graceful compliment — their regard rises, and their bloc warms with them (the other cools).`,
    direct: 0,
  };
}

function rebuff(courtier: Courtier, factor: number, rng: Rng): Deed {
  const { name, regard, sway } = courtier;
  const direct = round(3 * factor);
  courtier.known = true;
  if (regard < 0) {
    courtier.sway = clampBetween(sway - (0.15 + rng.int(0, 15) / 100), LEAST_SWAY, 1);
    return {
      note: `You deftly rebuff ${name}'s barb; their word carries less weight now. Favour +${direct}.`,
      direct,
    };
  }
  turn(courtier, -round((16 + rng.int(0, 8)) * (2 - factor)));
  return {
    note: `You rebuff ${name} — but they had meant you no harm. The hall stiffens. Favour ${-direct}.`,
    direct: -direct,
  };
}

function displayPoise(courtiers: readonly Courtier[], factor: number, rng: Rng): Deed {
  const amount = round((8 + rng.int(0, 6)) * factor);
  for (const courtier of courtiers) {
    courtier.known = true;
    turn(courtier, courtier.regard >= INCLINED ? amount : -round(0.4 * amount));
  }
  return {
    note: 'You make a display of learning and poise. The room takes note — those already inclined warm further, the sour scoff.',
    direct: 0,
  };
}

export function actAtCourt(
  state: CourtAudienceState,
  action: CourtAction,
  courtierId: string | null,
  rng: Rng,
): CourtActionResult {
  if (state.done) return { note: 'The audience is over.', favorDelta: 0, roomDelta: 0 };
  const { courtiers, target, maxRounds } = state;
  const factor = courtSkillFactor(state.skill);
  const courtier = courtiers.find(({ id }) => id === courtierId);
  let deed: Deed = { note: 'You hesitate, and the moment passes.', direct: 0 };
  if (action === 'address') deed = addressThrone(factor, rng);
  else if (action === 'display') deed = displayPoise(courtiers, factor, rng);
  else if (courtier) {
    deed = action === 'flatter' ? flatter(courtiers, courtier, factor, rng) : rebuff(courtier, factor, rng);
  }

  const roomDelta = courtRoomDrift(state);
  const favorDelta = deed.direct + roomDelta;
  state.favor = Math.max(0, state.favor + favorDelta);
  state.round += 1;
  if (state.round >= maxRounds || state.favor >= target) {
    state.done = true;
    state.won = state.favor >= target;
  }
  return { note: deed.note, favorDelta, roomDelta };
}

/** The court favour that a finished audience is worth; a cold one costs some. */
export function courtFavourReward({
  favor,
  target,
  won,
}: Pick<CourtAudienceState, 'favor' | 'target' | 'won'>): number {
  const ratio = target > 0 ? favor / target : 0;
  if (won) return round(4 + 5 * Math.min(1.2, ratio - 0.4));
  if (ratio >= 0.6) return 2;
  if (ratio >= 0.3) return 1;
  return ratio <= 0.1 ? -2 : 0;
}

/** What the court remembers of a finished audience; returns the favour won or lost. */
export function leaveAudience(state: Pick<GameState, 'court'>, audience: CourtAudienceState): number {
  const reward = courtFavourReward(audience);
  state.court.favor = Math.max(0, state.court.favor + reward);
  return reward;
}
