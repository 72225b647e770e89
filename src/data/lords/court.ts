/** Who stands before the throne when the court is in session, and how they may look upon a guest. */
import type { Gender, NpcRole } from '../../rules/records/people';

export interface CourtOfficial {
  id: string;
  name: string;
  role: NpcRole;
  gender: Gender;
  /** Of those who wear their role at court, not in the field. */
  spriteKey: string;
}

export const COURT_OFFICIALS: readonly CourtOfficial[] = [
  { id: 'ct-minister', name: 'the Minister of the Right', role: 'officer', gender: 'male', spriteKey: 'lord-m' },
  { id: 'ct-councillor', name: 'the Grand Councillor', role: 'samurai', gender: 'male', spriteKey: 'officer-m2' },
  { id: 'ct-lady', name: 'a Lady of the Wardrobe', role: 'lady', gender: 'female', spriteKey: 'lady-f4' },
  { id: 'ct-chamberlain', name: 'the Lord Chamberlain', role: 'monk', gender: 'male', spriteKey: 'monk-m2' },
];

export type CourtMoodBand = 'hostile' | 'cool' | 'neutral' | 'warm' | 'ally';

export const COURT_MOODS: Readonly<Record<CourtMoodBand, { label: string; glyph: string; colour: string }>> = {
  hostile: { label: 'Hostile', glyph: '敵', colour: '#e0554a' },
  cool: { label: 'Cool', glyph: '冷', colour: '#9fb4c9' },
  neutral: { label: 'Neutral', glyph: '中', colour: '#b9ad98' },
  warm: { label: 'Warm', glyph: '和', colour: '#e6c14e' },
  ally: { label: 'Ally', glyph: '盟', colour: '#8fd07a' },
};

/** What a petition before a lord takes, and a session of the court: most of it is waiting. */
export const HALL_DAYS = 3;
