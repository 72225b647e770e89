/** What the head has taken up: quests, commissions, assignments. Types only. */
import type { OutcomeTier, SkillKey } from './people';
import type { SiteObjective } from './sites';
import type { Point } from './world';

export type QuestKind =
  | 'deliver-letter'
  | 'escort-pilgrim'
  | 'gather-goods'
  | 'bounty-outlaw'
  | 'forge-blade'
  | 'clear-bandits'
  | 'explore-site';

/** Has no deadline and cannot fail. */
export interface Quest {
  id: string;
  kind: QuestKind;
  title: string;
  /** As whoever gave it is spoken of. */
  giver: string;
  giverNpcId: string | null;
  /** Whose standing and favour it touches. */
  factionId: string | null;
  originVillageId: string;
  /** Null where the way leads nowhere else. */
  targetVillageId: string | null;
  foeName: string | null;
  foeKenjutsu: number;
  /** Above 0 while the foe stands. */
  foeHealth: number;
  goodId: string | null;
  goodQty: number;
  /** Which of the steps comes next; the last one is the report. */
  stage: number;
  steps: string[];
  rewardMon: number;
  rewardFavor: number;
  rewardStanding: number;
  rewardRenown: number;
  rewardHonor: number;
  takenDay: number;
  status: 'active' | 'done';
  /** What any quest earns when absent. */
  rewardXp?: number;
  rewardSkill?: SkillKey;
  rewardSkillXp?: number;
  rewardItem?: string;
  /** With whoever gave it. */
  rewardBond?: number;
  /** Without it the quest is not entrusted. */
  requiredBond?: number;
  /** Asked by one person for themselves. */
  personalRequest?: boolean;
  requestKey?: string;
  materialNeeds?: { id: string; qty: number }[];
  expedition?: Expedition;
  /** Once the forging has begun. */
  forgeReadyDay?: number;
}

interface Expedition {
  siteId: string;
  templateId: string;
  /** In the order in which they must be done. */
  objectives: SiteObjective[];
  reason: string;
}

/** A task from the lord whom the head serves, or from the court. */
export interface Commission {
  id: string;
  kind: 'clear-bandits' | 'deliver-dispatch' | 'collect-debt';
  track: 'service' | 'court';
  factionId: string;
  patronNpcId: string;
  title: string;
  task: string;
  targetVillageId: string;
  /** The hunt that goes with it, if any. */
  questId: string | null;
  debtorName: string | null;
  /** Mon. */
  debtMon: number;
  fulfilled: boolean;
  assignedDay: number;
  dueDay: number;
  rewardMon: number;
  rewardFavor: number;
  penaltyFavor: number;
  rewardGiftId: string | null;
  /** `ready` is done and not yet reported. */
  status: 'active' | 'ready' | 'done' | 'forfeited';
}

/** Paid work at one of the wild sites. */
export interface FieldAssignment {
  id: string;
  /** The head who took it. */
  ownerId: string;
  track: 'service' | 'business';
  title: string;
  brief: string;
  giverId: string;
  giverName: string;
  /** Where the patron and the contact are met. */
  origin: string;
  factionId: string;
  contactId: string;
  contactName: string;
  siteId: string;
  siteName: string;
  siteVillage: string;
  objectives: SiteObjective[];
  /** `briefing` until the contact has been heard. */
  stage: 'briefing' | 'field';
  status: 'active' | 'done' | 'failed';
  /** The last day for the report. */
  due: number;
  /** Mon. */
  reward: number;
  /** 0 outside of service. */
  favor: number;
  xp: number;
}

/** Membership of the shadow network. */
export interface ShinobiRecord {
  /** 1..3, never lowered. */
  rank: number;
  kills: number;
  /** Contracts completed; absent on a new record. */
  completed?: number;
  /** Ids of completed contracts, oldest first. */
  done: string[];
  /** How closely the network is watched, 0..100. */
  heat?: number;
}

/** The ways through the imperial palace. */
export type PalaceRun = 'archive' | 'approach' | 'escape';

/** Of a castle, at his post or on his round. */
export interface WatchGuard {
  id: number;
  pos: Point;
  facing: number;
  route: Point[];
  speed: number;
  pauseSec: number;
  sweep: number;
  /** On the way there and back. */
  dist: number;
  pauseT: number;
  baseFacing: number;
  sweepT: number;
  sees: boolean;
}

/** How far somebody has come in a castle, for whoever returns to it. */
export interface NightStanding {
  you: Point;
  isReturning: boolean;
  courier: Point;
  trail: Point[];
  guards: WatchGuard[];
  suspicion: number;
  peak: number;
}

/** A way past the watch of a castle that has begun. It is kept until it is settled, so that a reload goes on with it. */
export type OpenNight = {
  /** 0 to 100 */
  ward: number;
  /** Of the castle: the same however often it is entered on one day. */
  seed: number;
  standing?: NightStanding;
  /** How it ended, once it has; only the word to go on is missing then. */
  tier?: OutcomeTier;
} & ({ kind: 'contract'; contractId: string } | { kind: PalaceRun });

/** The contract on an emperor's life. A house is offered it once. */
export interface ImperialConspiracy {
  ownerId: string;
  stage: 'briefing' | 'witness' | 'evidence' | 'palace' | 'decision' | 'escape' | 'done';
  origin: string;
  capital: string;
  courtId: string;
  emperorId: string;
  emperorName: string;
  handlerId: string;
  witnessId: string;
  /** The house behind the contract. */
  sponsorId: string;
  sponsorName: string;
  /** Where the letters are kept. */
  siteId: string;
  siteName: string;
  /** Oldest first. */
  history: string[];
  outcome?: 'exposed' | 'assassination';
  paid?: boolean;
}
