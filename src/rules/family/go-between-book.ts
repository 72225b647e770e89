/** What the go-between goes by: her fee, the head's standing with her, and how good a match she finds. */
import {
  type CommonLineId,
  type MatchQuality,
  NAKODO_FEE,
  NAKODO_FEE_GROWTH,
  ROLE_BY_LINE,
} from '../../data/family/go-between';
import { GENE_VARIANT_COUNTS } from '../../data/people/blood-lines';
import { seasonSerial } from '../base/calendar';
import { clampBetween, hashString32, type Rng, round } from '../base/rng';
import { bloodOf, isCommonLine, nobilityOf, primaryLine } from '../people/blood';
import { hashedGenes } from '../people/genes';
import type { NakodoState } from '../records/house';
import type { Blood, FaceGenes, NpcRole, Person } from '../records/people';
import { emptyNakodoState } from '../saves/empty-records';
import type { GameState } from '../state';
import { houseStanding } from './house';

export function nakodoState(state: Pick<GameState, 'nakodo'>): NakodoState {
  return state.nakodo ?? emptyNakodoState();
}

/** Introductions in the running season. */
export function nakodoSeasonCount(state: Pick<GameState, 'nakodo' | 'day'>): number {
  const { seasonStamp, seasonCount } = nakodoState(state);
  return seasonStamp === seasonSerial(state.day) ? seasonCount : 0;
}

/** In whole tens of mon. */
export function nakodoFee(state: Pick<GameState, 'nakodo' | 'day'>): number {
  return 10 * round((NAKODO_FEE * NAKODO_FEE_GROWTH ** nakodoSeasonCount(state)) / 10);
}

export function nakodoStanding(state: GameState): number {
  const { service, court, person } = state;
  const office = (service.factionId === null ? 0 : 2 * service.rank) + 4 * court.rank;
  return clampBetween(office + Math.floor(person.renown / 20) + Math.floor(houseStanding(state) / 50), 0, 15);
}

export function nakodoStandingRemark(standing: number): string {
  if (standing >= 12) return 'She keeps her best books open to you.';
  if (standing >= 6) return 'Your name buys you a hearing.';
  return 'She matches you as she would any masterless sword.';
}

/** A d100 and the head's standing together. */
export function nakodoQuality(rollAndStanding: number): MatchQuality {
  if (rollAndStanding >= 101) return 'exceptional';
  return rollAndStanding >= 85 ? 'fine' : 'plain';
}

/** One draw; nothing when no weight is above 0. */
export function weightedPick<T>(items: readonly T[], weightOf: (item: T) => number, rng: Rng): T | undefined {
  const total = items.reduce((sum, item) => sum + Math.max(0, weightOf(item)), 0);
  if (total <= 0) return undefined;
  let rest = rng.int(1, total);
  for (const item of items) {
    rest -= Math.max(0, weightOf(item));
    if (rest <= 0) return item;
  }
  return items.at(-1);
}

/** The nobler the blood, the likelier a fine build and fair skin. */
export function nakodoCandidateGenes(candidateId: string, blood: Blood): FaceGenes {
  const nobility = nobilityOf(blood);
  const isNoble = (trait: string): boolean => hashString32(`nakodo:${trait}:${candidateId}`) % 100 < nobility;
  const otherSkins = Math.max(1, GENE_VARIANT_COUNTS.skin - 1);
  return {
    ...hashedGenes(candidateId),
    shape: isNoble('shape') ? 0 : 1,
    skin: isNoble('skin') ? 0 : 1 + (hashString32(`nakodo:skin2:${candidateId}`) % otherSkins),
  };
}

/** What they do when they settle in a village; rare lines live as common folk. */
export function roleForPersonLine(person: Pick<Person, 'blood' | 'gender'>): NpcRole {
  const line = primaryLine(bloodOf(person));
  return ROLE_BY_LINE[isCommonLine(line) ? (line as CommonLineId) : 'nomin'][person.gender];
}
