/** What a house owns, trains, serves and remembers. Types only. */
import type { OutcomeTier, Person, SkillKey } from './people';

export interface Equipment {
  weapon?: string;
  armor?: string;
  charm?: string;
}

/** What is known of a line of the journal besides its words. */
export interface JournalMark {
  day: number | null;
  /** A deed or a fate of the house, and not news of the realm. */
  own: boolean;
}

/** Something that was said to the head. */
export interface Saying {
  /** A hash. */
  words: number;
  day: number;
  /** Empty for strangers. */
  by: string;
}

/** Which training a member of the house follows. */
export interface HouseholdAssignment {
  memberId: string;
  methodId: string;
}

export interface ServiceState {
  factionId: string | null;
  rank: number;
  favor: number;
}

export interface CourtState {
  favor: number;
  rank: number;
}

export interface Homestead {
  name: string;
  tier: number;
  villageId: string;
  factionId: string;
}

export interface Buff {
  id: string;
  label: string;
  stat: SkillKey;
  amount: number;
  /** It no longer counts on this day. */
  untilDay: number;
  note?: string;
}

export interface DuelRecord {
  wins: number;
  losses: number;
  kills: number;
  defeated: string[];
}

export interface TournamentRecord {
  entered: string[];
  titles: number;
}

export interface SchoolMembership {
  id: string;
  rank: number;
  xp: number;
}

/** A match that the go-between has found. */
export interface NakodoIntroduction {
  person: Person;
  /** As she speaks of them. */
  reasons: string;
  /** Mon. */
  feePaid: number;
  rolledDay: number;
}

export interface NakodoState {
  pending: NakodoIntroduction | null;
  seasonStamp: number;
  seasonCount: number;
}

export interface CheckResult {
  tier: OutcomeTier;
  total: number;
  margin: number;
  roll: number;
}

export interface ArtProgress {
  /** 0..4 */
  rank: number;
  xp: number;
}

export interface Boon {
  id: string;
  label: string;
  modifier: number;
  /** The last day on which it counts. */
  expiresDay: number;
}

export interface Pilgrimage {
  /** The village id of a shrine town. */
  siteId: string;
  startedDay: number;
}

export interface MarriageTerms {
  headId: string;
  spouseNpcId: string;
  mode: 'arranged' | 'command';
  resentment: number;
  since: number;
  lastReconcile?: number;
}
