/** Whose purse it is: a neighbour's, a traveller's, or that of somebody met alone on the road. */
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { formatMon } from '../../rules/base/money';
import { type Rng, withChance } from '../../rules/base/rng';
import { capital } from '../../rules/base/words';
import { currentLordId } from '../../rules/crime/crime-record';
import type { RobberyResult } from '../../rules/crime/crimes';
import {
  createPickpocket,
  type PickpocketState,
  resolvePickpocketRobbery,
  resolvePickpocketStage,
  resolvePickpocketWaylay,
  type SettledLift,
} from '../../rules/crime/pickpocket';
import type { RoadRobberyResult } from '../../rules/crime/road-encounters';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import { isChildAge, npcPrefixedName } from '../../rules/people/npc-stats';
import type { RoadEncounter } from '../../rules/records/combat';
import type { Npc, OutcomeTier } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import type { SittingTerms } from '../../rules/records/sittings';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { live, runningGame } from '../shell/live';
import { playedOn, sitDown } from '../shell/sittings';
import { openPickpocketScene } from '../skill/enter';
import { npcFigure } from '../stage/cast';

/**
 * What sets one theft apart from another. runPickpocket plays them all alike and asks this for the
 * words, the person robbed and the rules that settle it; Crime is what those rules return and what
 * tell reads.
 */
interface Lift<Crime> {
  title: string;
  subtitle: string;
  place?: 'road';
  mark: Npc;
  /**
   * Called once, when the scene ends, with the lift as it was played; its result goes straight to
   * tell.
   */
  settle(state: GameState, lift: PickpocketState, rng: Rng): SettledLift<Crime>;
  /** Returns what is read of it, and what the journal is told. */
  tell(settled: SettledLift<Crime>): SceneResultText & { journal: string[] };
}

/** What the hand learns by it does not hang on how it goes. */
function reachOut<Kind extends 'rob' | 'robOnRoad' | 'waylay'>(
  kind: Kind,
  terms: SittingTerms[Kind],
  onDone?: () => void,
): void {
  // The practice is granted before the sitting begins, so it is earned once per attempt, whatever
  // the outcome. The terms are those that the play function of the same kind is given, so they
  // must hold all it needs.
  const state = runningGame();
  grantStatXp(state.person, 'kenjutsu', BASE_STAT_XP);
  sitDown(state, kind, terms, onDone);
}

/**
 * Plays any of the three thefts. One lift is shared by the scene, by each stage resolved in act
 * and by the settling in onEnd, so what was done in the stages counts at the end.
 */
function runPickpocket<Crime extends { lastWords: string[] }>(lift: Lift<Crime>, onClose: () => void): void {
  const { title, subtitle, place, mark, settle, tell } = lift;
  const state = runningGame();
  // The skill is the effective kenjutsu, with its bonuses, at the time the lift is made.
  const play = playedOn(() => createPickpocket(headEffectiveStats(state).kenjutsu, mark));
  openPickpocketScene({
    title,
    subtitle,
    ...(place && { place }),
    day: state.day,
    mark: { ...npcFigure(mark), name: npcPrefixedName(mark, state) },
    lift: play,
    act: (position) => resolvePickpocketStage(play, position),
    onEnd() {
      const settled = withChance(state, (rng) => settle(state, play, rng));
      const { journal, ...text } = tell(settled);
      // Last words come after the line of the theft, so the journal tells the deed first and then
      // the death. They go to the journal and are not added to the text of the scene.
      conclude({ journal: [...journal, ...settled.crime.lastWords] });
      return text;
    },
    onClose,
  });
}

/**
 * The sum is left out when nothing was taken, so a failed lift reads as its label alone and not as
 * a gain of 0.
 */
const took = (tier: OutcomeTier, mon: number): string =>
  `${TIER_LABELS[tier]}${mon > 0 ? ` (+${formatMon(mon)})` : ''}`;

/**
 * Only the tiers in which the purse is won. Two places lean on this: a tier without an entry reads
 * "A near thing" after a robbery, and waylaying asks whether the tier is in here to choose its
 * heading. A new entry changes both.
 */
const ROBBED: Partial<Record<OutcomeTier, string>> = {
  'critical-success': 'Away clean',
  success: 'The purse, lifted',
};

/**
 * Bound to a victim first and used on the result later. That they turned outweighs the tier in the
 * heading, and the word that spreads is added to the journal only if there were witnesses.
 */
const tellRobbery =
  (victim: string, word: string): Lift<RobberyResult>['tell'] =>
  ({ turned, tier, crime }) => ({
    heading: turned ? 'They turn' : (ROBBED[tier] ?? 'A near thing'),
    lines: [capital(crime.note)],
    journal: [`Robbed ${victim}: ${took(tier, crime.took)}`, ...(crime.witnessed ? [word] : [])],
  });

/**
 * Despite its name this also pays: spendEnergy stands last so that strength is spent only when the
 * mark is alive and no child. Ask it once per attempt, for a second call would pay again.
 */
const mayRob = (mark: Npc): boolean =>
  live.gameState !== null && mark.alive && !isChildAge(mark) && spendEnergy(live.gameState, energyCost('rob'));

/**
 * If the robbery may not take place, nothing opens and onDone is not called.
 */
export function robNpc(npc: Npc, onDone: () => void): void {
  if (mayRob(npc)) reachOut('rob', { npcId: npc.id }, onDone);
}

export const playRobbery: PlaySitting<'rob'> = (game, { npcId }, onClose) => {
  // The sitting holds just the id, so the person is looked up anew; if nobody is found, no scene
  // opens.
  const npc = findNpcAnywhere(game, npcId);
  if (!npc) return;
  const name = npcPrefixedName(npc, game);
  const lift: Lift<RobberyResult> = {
    title: `Rob ${name}`,
    subtitle:
      'A cutpurse’s lift — time each stage. Fill Suspicion and they turn: witnesses, and a bounty in these lands.',
    mark: npc,
    // The lord whose law counts is asked for when the lift is settled, not when it begins.
    settle: (state, lift, rng) => resolvePickpocketRobbery(state, npc, currentLordId(state), lift, rng),
    tell: tellRobbery(name, `Word of the robbery of ${name} spreads.`),
  };
  runPickpocket(lift, onClose);
};

/** `whom` is "caravan" or "traveller"; the law is that of the nearest lord. */
export function robOnRoad(mark: Npc, whom: string, factionId: string | null): void {
  if (mayRob(mark)) reachOut('robOnRoad', { mark, whom, factionId });
}

/**
 * Here the terms carry the mark and the faction themselves, so there is nothing to look up, and
 * the law is the one that was nearest when the robbery began.
 */
export const playRoadRobbery: PlaySitting<'robOnRoad'> = (_, { mark, whom, factionId }, onClose) => {
  const lift: Lift<RobberyResult> = {
    title: `Rob the ${whom}`,
    subtitle: 'A lift on the open road — fill Suspicion and they turn: word carries to the nearest magistrate.',
    place: 'road',
    mark,
    settle: (state, lift, rng) => resolvePickpocketRobbery(state, mark, factionId, lift, rng),
    tell: tellRobbery('a road traveller', 'Word of the road robbery spreads.'),
  };
  runPickpocket(lift, onClose);
};

/**
 * Goes straight to the sitting without mayRob, so it costs no energy here and does not ask about
 * the mark.
 */
export const waylay = (encounter: RoadEncounter): void => reachOut('waylay', { encounter });

export const playWaylaying: PlaySitting<'waylay'> = (_, { encounter }, onClose) => {
  const { foe } = encounter;
  const lift: Lift<RoadRobberyResult> = {
    title: `Waylay ${foe.name}`,
    subtitle: 'Banditry, plain and simple — time the lift clean, or they feel the hand and fight back.',
    place: 'road',
    mark: foe,
    // The death line is replaced in place, because runPickpocket reads the same list for the
    // journal after tell has run.
    settle(state, lift, rng) {
      const settled = resolvePickpocketWaylay(state, encounter, lift, rng);
      const { lastWords } = settled.crime;
      // An empty list means that nobody died. Writing to its first place without asking would put
      // a death into the journal.
      if (lastWords.length > 0) {
        lastWords[0] = `${state.person.name} dies of wounds, killed by a traveler who would not be robbed.`;
      }
      return settled;
    },
    // The heading asks about turning first, then whether the tier is one of those in ROBBED. The
    // note is shown as it comes, and the journal gets the tier and the sum.
    tell: ({ turned, tier, crime }) => ({
      heading: turned ? 'They fight back' : tier in ROBBED ? 'The purse, taken' : 'A struggle in the dust',
      lines: [crime.note],
      journal: [`Waylaid ${foe.name}: ${took(tier, crime.took)}`],
    }),
  };
  runPickpocket(lift, onClose);
};
