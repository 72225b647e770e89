/** Stories that the head lives through with others, and the travellers who bring some of them. Types only. */
import type { Npc, SkillKey } from './people';
import type { SiteObjective } from './sites';

export type FixedStoryKind = 'granary' | 'letters' | 'child-path' | 'water';
/** A chronicle is one of the many tales. */
export type StoryKind = FixedStoryKind | 'chronicle';

export interface StoryQuest {
  id: string;
  kind: StoryKind;
  /** Of a chronicle. */
  taleId?: string;
  /** The head with whom it began. */
  ownerId: string;
  /** The one whom it is about, of the house or not. */
  subjectId: string;
  subjectName: string;
  origin: string;
  /** The second settlement; the same one for tales of the household. */
  destination: string;
  factionId: string | null;
  /** The chapter that comes next; their number when all are told. */
  stage: number;
  /** The day from which it can be played. */
  readyDay: number;
  choices: string[];
  /** A line for each chapter that was played. */
  history: string[];
  status: 'active' | 'done';
  ending?: string;
  /** Paid for with energy, and not yet played out. */
  pendingChoice?: string;
  /** Who plays which part. */
  cast?: Record<string, { id: string; name: string }>;
  investigation?: StoryInvestigation;
  lifeWork?: LifeWork;
}

/** Something to be found out at a wild site before the story goes on. */
export interface StoryInvestigation {
  siteId: string;
  siteName: string;
  /** The chapter that waits for it. */
  stage: number;
  objectives: SiteObjective[];
  brief: string;
}

/** Work of the household that a tale asks for. */
export interface LifeWork {
  /** The deed that is counted. */
  key: string;
  label: string;
  directions: string;
  /** What is brought along: at most one of the three. */
  meal?: string;
  pantry?: string;
  fish?: 'fresh' | 'smoked';
  /** How often the deed had been done before. */
  baseline: number;
}

/** The one vow that a travelling swordsman asks to see fulfilled. */
export interface WandererQuest {
  ownerId: string;
  giverId: string;
  giverName: string;
  origin: string;
  /** The camp, the temple, the decision, and 3 when it is done. */
  stage: 0 | 1 | 2 | 3;
  status: 'active' | 'done';
  campId: string;
  campName: string;
  templeId: string;
  templeName: string;
  history: string[];
}

export interface TravelerVisits {
  /** The last span of 30 days in which somebody was looked for; -1 for none. */
  period: number;
  visits: TravelerVisit[];
}

/** Somebody who stays at an inn, and where they belong. */
export interface TravelerVisit {
  npcId: string;
  origin: string;
  destination: string;
  /** The day from which they may leave. */
  until: number;
  homeId: Npc['homeId'];
  schedule: Npc['schedule'];
  /** Came into the world for this visit, and leaves it afterwards. */
  created?: boolean;
}

/** One chapter as it is told now; built from the story and never stored. */
export interface StoryChapter {
  title: string;
  location: 'origin' | 'destination';
  text: string;
  /** Days before the next one can be played. */
  wait: number;
  choices: readonly StoryChoice[];
}

export interface StoryChoice {
  id: string;
  /** The button. */
  label: string;
  /** The line under the button. */
  consequence: string;
  /** What is told, and kept in the story's history, once the choice is made. */
  text: string;
  honor?: number;
  prestige?: number;
  favor?: number;
  /** Price in mon. */
  cost?: number;
  /** The skill that the choice trains. */
  skill?: SkillKey;
}

/** Whom the current chapter is played with. */
export interface StoryContact {
  id: string;
  name: string;
  villageId: string;
  /** As the player is told of them: "your spouse", "garrison captain". */
  role: string;
  /** The building in which the two talk; anywhere in the settlement when absent. */
  meeting?: 'manor' | 'homestead' | 'inn';
}
