/** Deeds that take somebody's strength or time and are then played out in a scene of their own. Types only. */
import type { RoadEncounter } from './combat';
import type { Gender, Npc, SkillKey } from './people';

/** What each of them is about: enough to take it up again. */
export interface SittingTerms {
  talk: { npcId: string; topic: string; isRepeat: boolean };
  outing: { npcId: string; outing: 'tea' | 'walk' };
  courting: { npcId: string; subtitle?: string };
  proposal: { npcId: string; bias: number };
  liaison: { npcId: string; approachId: string };
  match: { npcId: string; childId: string };
  oath: { npcId: string };
  petition: { factionId: string | null; lordName: string };
  court: { factionId: string };
  debt: { commissionId: string };
  drill: { stat: SkillKey; lord?: Gender };
  forms: Record<string, never>;
  art: { artId: string; inCompany: boolean };
  zazen: { atShrine: boolean };
  job: { jobId: string; employerId?: string };
  duty: { dutyId: string; factionId: string };
  prayer: { approachId: string };
  protection: { approachId: string };
  /** From whoever waits first. */
  flight: { approachId: string };
  pan: Record<string, never>;
  rob: { npcId: string };
  /** Of somebody who lives for one meeting only. */
  robOnRoad: { mark: Npc; whom: string; factionId: string | null };
  waylay: { encounter: RoadEncounter };
  /** A choice of an event. */
  event: { eventId: string; choiceId: string };
}

export type SittingKind = keyof SittingTerms;

/** Held by the game from its first moment until its days have passed. */
export type Sitting = {
  [Kind in SittingKind]: { kind: Kind; terms: SittingTerms[Kind] };
}[SittingKind] & {
  /** What the scene plays on, as it stands. */
  play?: object;
  /** Settled and told: nothing is left of it but what follows. */
  isOver?: boolean;
};
