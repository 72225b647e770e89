/**
 * The duels of the head, from the word given to the last blow. Each is begun by writing it into the game, is played from
 * `duelTerms` - at once, or after a reload - and is taken out again by `settleDuel`.
 */
import { ARRANGED_DUELS } from '../../data/combat/arranged-duels';
import type { ArenaId, DuelPlace } from '../../data/combat/duel-arenas';
import type { Rng } from '../base/rng';
import { loseHonor } from '../crime/crime-record';
import { energyCost, hasEnergy, spendEnergy } from '../holdings/energy';
import { hasDefeated } from '../holdings/sword-career';
import { ADULT_AGE, adjustBond } from '../people/bonds';
import { makeStandInNpc } from '../people/npc-factory';
import { findNpcAnywhere } from '../people/npc-lookup';
import { isChildAge, npcPrefixedName } from '../people/npc-stats';
import { bumpTally } from '../people/trait-growth';
import type { BoutResult, DuelMode, OpenDuel } from '../records/duel';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { settleLastChamber } from '../undertakings/imperial-palace';
import { contractById, markOf, settleKillContract } from '../undertakings/shadow-network';
import { type Duelist, duelBoard, makeDuelistNpc } from '../venues/duel-board';
import { payTournamentEntry, type Tournament, tournamentOfYear } from '../venues/tournament';
import { settleArrangedDuel, settleFormalDuel, settleSpar, settleStreetDuel, settleTournamentRound } from './duel-ends';
import { streetArena } from './duel-grounds';
import { attackEnergyCost } from './duel-outcome';
import type { FightEnd } from './settlement';

/** Returns lines for the journal, as all that begin a duel do; null when it does not come to one. */
export function takeUpBokken(state: GameState, npc: Npc): string[] | null {
  // The energy is asked for last, once a child and the dead are ruled out, because asking spends
  // it: put first, a refused spar would still tire the head.
  if (isChildAge(npc) || !npc.alive || !spendEnergy(state, energyCost('spar'))) return null;
  // The health of this moment goes into the record so that `duelTerms` can hand it to
  // `settleSpar`, also when the terms are made again after a reload.
  state.duel = { kind: 'spar', foeId: npc.id, health: state.person.health };
  return [`You take up a bokken against ${npcPrefixedName(npc, state)}.`];
}

const STEEL_SHAME = 8;

export function drawSteelOn(state: GameState, npc: Npc): string[] | null {
  if (isChildAge(npc) || !npc.alive || !spendEnergy(state, attackEnergyCost(npc, state))) return null;
  // Honor and bond are lost at the drawing, whatever comes of the fight, and after the energy cost
  // has been worked out from the state as it was.
  loseHonor(state, STEEL_SHAME);
  adjustBond(npc, -100);
  state.duel = { kind: 'steel', foeId: npc.id };
  return [...bumpTally(state, 'duelsInitiated'), `You draw steel on ${npcPrefixedName(npc, state)}.`];
}

export function beginFormalDuel(state: GameState, duelist: Duelist): string[] | null {
  const { id, name, challenger } = duelist;
  // A challenger costs nothing, since `||` stops before `spendEnergy`; whoever the head seeks out
  // costs energy. One already defeated is refused before any is spent.
  if (hasDefeated(state, duelist) || !(challenger || spendEnergy(state, energyCost('formal-duel')))) return null;
  // The id alone is kept; `duelTerms` looks the duelist up on the board again and makes the foe
  // from what it finds there.
  state.duel = { kind: 'formal', duelistId: id };
  return [
    challenger
      ? `${name} has called you out before the dojo — the challenge cannot honorably be refused.`
      : `You send your name to ${name}. Seconds are named; the ground is swept.`,
  ];
}

export function enterTournament(state: GameState, tournament: Tournament): string[] | null {
  const cost = energyCost('tournament');
  // Energy is looked at without being spent, then the entry is paid, and the energy goes only when
  // both have succeeded. Spent earlier, it would be lost by a head who cannot pay the entry.
  if (!hasEnergy(state, cost) || !payTournamentEntry(state, tournament).ok) return null;
  spendEnergy(state, cost);
  // A `round` is a pause and cannot be played: `duelTerms` answers null to it until
  // `stepIntoTheSquare` turns it into a `bout` of the same number.
  state.duel = { kind: 'round', round: 0 };
  return [`You put your name to the rolls of the ${tournament.hostName} grand tournament.`];
}

/** The next bout of the tournament that the head is in. */
export function stepIntoTheSquare(state: GameState, round: number): void {
  state.duel = { kind: 'bout', round };
}

/** Nobody fights on: the duel is given up, or there is nobody left to fight it. */
export function layDownArms(state: GameState): void {
  delete state.combatEncounter;
  delete state.duel;
}

/** `choice` is that of an event, with the event before a slash. False when it does not lead to a duel. */
export function acceptChallenge(state: GameState, choice: string): boolean {
  // An unknown choice leaves the state as it was, so an event that has nothing to do with a duel
  // can be passed in as well.
  if (!isChallenge(choice)) return false;
  state.duel = { kind: 'arranged', choice };
  return true;
}

const isChallenge = (choice: string): boolean => choice in ARRANGED_DUELS;

export const duelistOf = (state: GameState, duelistId: string): Duelist | undefined =>
  duelBoard(state).find(({ id }) => id === duelistId);

/**
 * Made anew from the state and the open duel whenever asked for. `settle` holds on to the very
 * `foe` given here, so the one who is fought and the one who is settled with are the same object.
 */
export interface DuelTerms {
  title: string;
  arena: ArenaId;
  place?: DuelPlace;
  mode: DuelMode;
  withBokken?: boolean;
  foe: Npc;
  /** Settles the bout, whose end the journal is then told. */
  settle(result: BoutResult, rng: Rng): FightEnd;
}

/** Null when there is nobody to fight any more, and while the head has a word to say before the next bout. */
export function duelTerms(state: GameState, duel: OpenDuel, dayFraction: number): DuelTerms | null {
  switch (duel.kind) {
    case 'spar':
    case 'steel': {
      const foe = findNpcAnywhere(state, duel.foeId);
      // The record holds just an id, and the person behind it may have died or be nowhere to be
      // found by the time the terms are made.
      if (!foe?.alive || isChildAge(foe)) return null;
      const name = npcPrefixedName(foe, state);
      if (duel.kind === 'steel') {
        const settle: DuelTerms['settle'] = (result, rng) => settleStreetDuel(state, foe, result, rng);
        return { title: `Steel — ${name}`, arena: streetArena(dayFraction), mode: 'steel', foe, settle };
      }
      return {
        title: `Spar — ${name} · first stroke, no blood`,
        arena: 'dojo',
        mode: 'yield',
        withBokken: true,
        foe,
        // The health is the one from before the bout, as `takeUpBokken` wrote it down, not the
        // head's health at the end.
        settle: (result) => settleSpar(state, foe, result, duel.health),
      };
    }
    case 'arranged': {
      const arranged = ARRANGED_DUELS[duel.choice];
      if (!arranged) return null;
      // This foe lives in no village: he is built from the table each time, so nothing done to him
      // outlasts these terms.
      const foe = makeStandInNpc(...arranged.foe);
      const settle: DuelTerms['settle'] = (result, rng) => settleArrangedDuel(state, arranged, foe, result, rng);
      const { title, arena, withBokken } = arranged;
      return { title, arena, mode: 'yield', withBokken, foe, settle };
    }
    case 'mark': {
      const contract = contractById(duel.contractId);
      if (!contract) return null;
      // The health comes from the duel's record, not from the contract.
      const foe = markOf(contract, duel.health);
      return {
        title: `The kill — ${foe.name}`,
        arena: 'night',
        mode: 'steel',
        foe,
        settle: (result, rng) => settleKillContract(state, contract, foe, result, rng),
      };
    }
    case 'emperor': {
      const foe = findNpcAnywhere(state, duel.foeId);
      if (!foe?.alive || foe.age < ADULT_AGE) return null;
      return {
        title: `The last chamber — ${foe.name}`,
        arena: 'night',
        place: 'chamber',
        mode: 'steel',
        foe,
        settle: (result, rng) => settleLastChamber(state, foe, result, rng),
      };
    }
    case 'formal': {
      const duelist = duelistOf(state, duel.duelistId);
      if (!duelist) return null;
      const foe = makeDuelistNpc(duelist);
      const { name, toTheDeath } = duelist;
      return {
        title: `${toTheDeath ? 'To the Death' : 'A Formal Duel'} — ${name}`,
        arena: 'shrine',
        mode: toTheDeath ? 'steel' : 'yield',
        foe,
        settle(result, rng) {
          const end = settleFormalDuel(state, duelist, foe, result, rng);
          // A win that leaves the loser's life open leads to a `verdict`, which has no terms of
          // its own. Writing it here works because `settleDuel` has removed the old duel before it
          // calls `settle`.
          if (end.won && !toTheDeath) state.duel = { kind: 'verdict', duelistId: duelist.id };
          return end;
        },
      };
    }
    case 'bout': {
      const tournament = tournamentOfYear(state);
      const { round } = duel;
      // Rounds count from 0. A number past the last one finds no opponent, and there are no terms.
      const opponent = tournament?.rounds[round];
      if (!tournament || !opponent) return null;
      const foe = makeDuelistNpc(opponent);
      // With three rounds, round 0 is titled "Tournament Round 1" and round 2 is "The Final".
      const isFinal = round === tournament.rounds.length - 1;
      return {
        title: `${isFinal ? 'The Final' : `Tournament Round ${round + 1}`} — ${opponent.name}`,
        arena: 'castle',
        mode: 'yield',
        foe,
        settle(result, rng) {
          const end = settleTournamentRound(state, tournament, round, foe, result, rng);
          // Winning round 0 of three leaves `round: 1` waiting. After the final, or a defeat,
          // nothing is written here and the tournament is over for the head.
          if (end.won && !isFinal) state.duel = { kind: 'round', round: round + 1 };
          return end;
        },
      };
    }
    default:
      // `round` and `verdict` end up here, the two states in which the head still has to speak.
      return null;
  }
}

/** Null when it has been settled before. */
export function settleDuel(
  state: GameState,
  duel: OpenDuel,
  { settle }: DuelTerms,
  result: BoutResult,
  rng: Rng,
): FightEnd | null {
  // Compared as an object, not by content: the caller has to pass the duel that the state itself
  // holds, and an equal copy counts as settled.
  if (state.duel !== duel) return null;
  // Removed before settling, because `settle` may write the next stage into the same field;
  // removed afterwards, that stage would be lost.
  delete state.duel;
  return settle(result, rng);
}
