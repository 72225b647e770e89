/** Two days given to one of the refined arts, alone or before others. */
import { TIER_LABELS } from '../../data/events/outcome-labels';
import type { CulturalArt } from '../../data/people/arts';
import { tierFromScore } from '../base/outcomes';
import { headEffectiveStats } from '../holdings/stat-bonus';
import type { GameState } from '../state';
import { addCulturalFame, applyArtPractice, artProgress, artVenueBonus } from './pursuits';

/** Whoever is watched takes care. */
const COMPANY_BONUS = 6;
/** The better the hand, the harder the piece. */
const HARDER_PER_RANK = 8;

export function practiceSkill(state: GameState, art: CulturalArt, inCompany: boolean): number {
  return (
    headEffectiveStats(state)[art.stat] +
    artVenueBonus(state, art) +
    (inCompany ? COMPANY_BONUS : 0) -
    HARDER_PER_RANK * artProgress(state, art.id).rank
  );
}

/** What the session, scored from 0 to 1, has brought. */
export function settlePractice(
  state: GameState,
  art: CulturalArt,
  score: number,
  inCompany: boolean,
): { heading: string; lines: string[] } {
  const tier = tierFromScore(score);
  const { xpGained, fameGained, note, levelNotes } = applyArtPractice(state, art.id, tier);
  const lines = [`The session earns ${xpGained} art experience.`, note, ...levelNotes];
  if (fameGained > 0) lines.push(`Cultural fame +${fameGained}.`);
  if (inCompany && (tier === 'failure' || tier === 'disaster')) {
    addCulturalFame(state, -1);
    lines.push('The company noticed the rough performance. Cultural fame −1.');
  }
  return { heading: TIER_LABELS[tier], lines: lines.filter(Boolean) };
}
