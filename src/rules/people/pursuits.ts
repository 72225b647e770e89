/** What a head of the house cultivates beside the sword: the arts, fame, piety, pilgrimage and stillness. */
import {
  ART_FAME,
  ART_RANK_NAMES,
  ART_XP,
  CULTURAL_ARTS,
  type CulturalArt,
  FAME_TIERS,
  type LabelTiers,
  MAX_ART_RANK,
  PIETY_TIERS,
} from '../../data/people/arts';
import { XP_AWARDS } from '../../data/people/training';
import { type GateResult, refuse } from '../base/answers';
import { clampBetween } from '../base/rng';
import { addHousePrestige } from '../family/house';
import type { ArtProgress, Boon } from '../records/house';
import type { OutcomeTier } from '../records/people';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { addLevelXp } from './levels';
import { adjustClamped } from './person';
import { pietyTraits } from './trait-growth';

const VENUE_BONUS = 5;
const FAME_PER_RANK = 4;
const PRESTIGE_PER_RANK = 3;

function findArt(id: string): CulturalArt | undefined {
  return CULTURAL_ARTS.find((art) => art.id === id);
}

/**
 * Clamps the rank first, so a number outside the range still yields the nearest name.
 */
export function artRankName(rank: number): string {
  return ART_RANK_NAMES[clampBetween(rank, 0, MAX_ART_RANK)]!;
}

/**
 * The price of leaving the given rank, not of reaching it: 50 from rank 0, 90 from rank 1, 130
 * from rank 2.
 */
export function artXpCost(rank: number): number {
  return 50 + 40 * rank;
}

/**
 * For an art never practised this is a fresh object that is not part of the state; a caller that
 * changes it must store it, as `applyArtPractice` does.
 */
export function artProgress(state: Pick<GameState, 'arts'>, artId: string): ArtProgress {
  return state.arts[artId] ?? { rank: 0, xp: 0 };
}

/** Practice goes better in a settlement with the right building. */
export function artVenueBonus(
  state: Pick<GameState, 'scene' | 'villages' | 'currentVillageId'>,
  art: CulturalArt,
): number {
  const structures = state.villages[state.currentVillageId]?.structures ?? [];
  // The current village stays set while the scene is another one, so both the scene and the
  // building are checked.
  const atVenue = state.scene === 'village' && structures.some((structure) => structure.id === art.venue);
  return atVenue ? VENUE_BONUS : 0;
}

interface PracticeResult {
  xpGained: number;
  fameGained: number;
  /** Empty unless a rank was reached. */
  note: string;
  levelNotes: string[];
}

/**
 * Books one practice: xp into the art, then ranks, and from the ranks prestige, fame and level xp
 * for the head. An unknown art changes nothing and gives an empty result.
 */
export function applyArtPractice(state: GameState, artId: string, tier: OutcomeTier): PracticeResult {
  const art = findArt(artId);
  if (!art) return { xpGained: 0, fameGained: 0, note: '', levelNotes: [] };
  const progress = artProgress(state, artId);
  state.arts[artId] = progress;
  // A master gains no xp, but the fame for the outcome is still added below.
  const xpGained = progress.rank >= MAX_ART_RANK ? 0 : ART_XP[tier];
  const rankBefore = progress.rank;
  progress.xp += xpGained;
  // Each pass pays the price of the present rank before raising it, so one practice can bring
  // several ranks. With 58 xp at rank 0, 50 are paid and 8 remain, too few for the 90 of the next.
  while (progress.rank < MAX_ART_RANK && progress.xp >= artXpCost(progress.rank)) {
    progress.xp -= artXpCost(progress.rank);
    progress.rank += 1;
    addHousePrestige(state, PRESTIGE_PER_RANK);
  }
  // Nothing is left to buy at the highest rank, so the remainder is dropped.
  if (progress.rank >= MAX_ART_RANK) progress.xp = 0;
  const ranksGained = progress.rank - rankBefore;
  // Fame comes with every practice by its outcome, and 4 more for each rank: a success worth 1
  // that brings one rank gives 5.
  const fameGained = ART_FAME[tier] + ranksGained * FAME_PER_RANK;
  addCulturalFame(state, fameGained);
  return {
    xpGained,
    fameGained,
    note: ranksGained > 0 ? `You are named ${artRankName(progress.rank)} of ${art.name.toLowerCase()}.` : '',
    levelNotes: addLevelXp(state.person, ranksGained * XP_AWARDS['art-rank']),
  };
}

/**
 * Picks the last tier whose threshold has been reached, so the tiers must stand in ascending
 * order. A value below them all gets the first label.
 */
function labelOf(tiers: LabelTiers, value: number): string {
  return (tiers.findLast(([, from]) => value >= from) ?? tiers[0]!)[0];
}

export function fameTier(fame: number): string {
  return labelOf(FAME_TIERS, fame);
}

export function pietyTier(piety: number): string {
  return labelOf(PIETY_TIERS, piety);
}

/**
 * Fame has a floor of 0 but no ceiling here.
 */
export function addCulturalFame(state: Pick<GameState, 'culturalFame'>, delta: number): number {
  state.culturalFame = Math.max(0, state.culturalFame + delta);
  return state.culturalFame;
}

/**
 * Returns the piety after clamping to 0 to 100, which the messages below quote: 95 and a gain of
 * 10 give 100.
 */
export function addPiety(state: Pick<GameState, 'piety'>, delta: number): number {
  state.piety = clampBetween(state.piety + delta, 0, 100);
  return state.piety;
}

/**
 * The last day itself still counts. An expired boon is only passed over and stays in `state.boon`
 * until it is replaced, and `isOmenedHouse` relies on that to honour past boons.
 */
export function activeBoon(state: Pick<GameState, 'boon' | 'day'>): Boon | null {
  return state.boon && state.day <= state.boon.expiresDay ? state.boon : null;
}

/** Added to every check of the head. */
export function boonModifier(state: Pick<GameState, 'boon' | 'day'>): number {
  return activeBoon(state)?.modifier ?? 0;
}

/** Replaces any other boon. */
export function grantBoon(
  state: Pick<GameState, 'boon' | 'day'>,
  id: string,
  label: string,
  modifier: number,
  days: number,
): Boon {
  // A boon granted on day 10 for 5 days holds through day 15 and is gone on day 16.
  const boon = { id, label, modifier, expiresDay: state.day + days };
  state.boon = boon;
  return boon;
}

export function shrineTownNodes(state: Pick<GameState, 'overworld'>): WorldNode[] {
  return state.overworld.nodes.filter((node) => node.archetype === 'shrine-town');
}

/**
 * The refusals go from general to particular, and the first that applies is the one the player
 * reads. Nothing is changed here.
 */
export function canStartPilgrimage(state: GameState, villageId: string): GateResult {
  if (state.pilgrimage) return refuse('A pilgrimage is already under way.');
  if (!shrineTownNodes(state).some((node) => node.villageId === villageId)) {
    return refuse('No shrine stands there.');
  }
  if (state.scene === 'village' && state.currentVillageId === villageId) {
    return refuse('You already stand at its gate — a pilgrimage is the road.');
  }
  return { ok: true };
}

/** The vow in words, or nothing when it cannot be taken. */
export function startPilgrimage(state: GameState, villageId: string): string | null {
  if (!canStartPilgrimage(state, villageId).ok) return null;
  // Only the goal and the day are kept; the journey itself is ordinary travel until
  // `completePilgrimage` sees the goal entered.
  state.pilgrimage = { siteId: villageId, startedDay: state.day };
  return `You take the pilgrim's vow — the road to ${siteName(state, villageId)}, however it runs.`;
}

function siteName(state: Pick<GameState, 'overworld'>, villageId: string): string {
  return nodeOf(state, villageId)?.name ?? 'the shrine';
}

/** For every settlement the player enters: does anything only at the goal of a pilgrimage. */
export function completePilgrimage(state: GameState, villageId: string): string | null {
  // Also covers having no vow at all, since the missing site never equals a village id.
  if (state.pilgrimage?.siteId !== villageId) return null;
  // Arrival on the day of the vow counts as one day.
  const days = Math.max(1, state.day - state.pilgrimage.startedDay);
  // Cleared before the rewards, so entering the same town again pays nothing.
  state.pilgrimage = null;
  const piety = addPiety(state, 10);
  adjustClamped(state.person, 'honor', 3);
  grantBoon(state, 'pilgrims-calm', "The pilgrim's calm", 3, 30);
  const road = days === 1 ? '1 day on the road ends' : `${days} days on the road end`;
  const note =
    `The pilgrimage to ${siteName(state, villageId)} is complete — ${road} at the inner gate. ` +
    `Piety +10 (now ${piety}), Honor +3, and the pilgrim's calm settles over you.`;
  // Asked last, when the piety has already been raised, so a trait earned by this very gain is
  // told in the same message.
  return [note, ...pietyTraits(state)].join(' ');
}

/** After an hour of counting breaths. */
export function meditationOutcome(state: GameState, tier: OutcomeTier): string {
  const heal = (amount: number) => adjustClamped(state.person, 'health', amount);
  switch (tier) {
    case 'critical-success': {
      heal(6);
      grantBoon(state, 'zen-focus', 'Zen focus', 3, 10);
      const piety = addPiety(state, 2);
      return (
        'The breath drops away and something very quiet remains. ' +
        `Health +6, Piety +2 (now ${piety}) — and a clear focus follows you out.`
      );
    }
    case 'success':
      heal(6);
      // The piety is added while the sentence is being built, so the call is an effect and not
      // just wording.
      return `An hour of true stillness. The knots of the month loosen. Health +6, Piety +1 (now ${addPiety(state, 1)}).`;
    case 'mixed':
      heal(2);
      return 'The mind wanders, returns, wanders. Still — some rest is rest. Health +2.';
    case 'failure':
      return 'You sit with your accounts, your quarrels, and your knees. The bell is a mercy.';
    case 'disaster':
      return 'You doze upright and wake with a start when the monk claps. He says nothing, loudly.';
  }
}
