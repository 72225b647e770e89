/** The province as it lives on by itself: economy, politics, war, crime, the player's domain. Types only. */
import type { FieldBattle } from './combat';
import type { BoutStanding } from './duel';
import type { BloodLineId, Npc } from './people';

export interface CrimeState {
  infamy: number;
  /** Mon by faction id; "court" for the capital. */
  bounties: Record<string, number>;
  standing: Record<string, number>;
  lastCrimeDay: number;
}

export interface RareBloodState {
  /** The carriers in the province, by resident id. */
  carriers: Record<string, { line: BloodLineId; purity: number }>;
  cooldownUntil: Partial<Record<BloodLineId, number>>;
  /** The carrier the go-between last spoke of, by line. */
  rumors: Partial<Record<BloodLineId, string>>;
  discovered: BloodLineId[];
}

export interface Farm {
  fields: number;
  plots: (FarmPlot | null)[];
}

export interface FarmPlot {
  cropId: string;
  plantedDay: number;
}

export interface Scar {
  id: string;
  /** As it is spoken of: "a thin white line along the forearm". */
  label: string;
  day: number;
  permanent: boolean;
  /** Null when it never fades. */
  healDay: number | null;
  /** Points of constitution that it has cost. */
  conPenalty: 0 | 1;
}

/** Public works of a settlement, each at a level of 0..3. */
export type TownWork = 'fields' | 'granary' | 'market' | 'barracks' | 'roads';
export type BuildingGood = 'timber' | 'ore' | 'cloth';
/** What settlements ship to each other. */
export type TownGood = 'food' | BuildingGood;

interface TownProject {
  kind: TownWork;
  due: number;
}

/** The household of a settlement; it keeps this record through every change of lord. */
export type TownEvent = 'flood' | 'fire' | 'poor-harvest' | 'harvest-boon';

/** What the ruler of a town is told at once. */

export interface TownEconomy {
  population: number;
  /** Rations in store. */
  food: number;
  /** The treasury in mon; fractions add up. */
  gold: number;
  /** Soldiers of the garrison who are at home. */
  troops: number;
  /** 0..95 */
  training: number;
  /** Safety of its roads, 0..100. */
  security: number;
  goods: Record<BuildingGood, number>;
  works: Record<TownWork, number>;
  /** Rises with every day on which residents went short, and falls twice as fast. */
  hunger: number;
  armyHunger: number;
  /** Unrest and disaster last while the day is below these. */
  unrestUntil: number;
  disasterUntil: number;
  /** Multiplies what the fields yield. */
  productionFactor: number;
  /** Residents and soldiers whom hunger has taken so far. */
  deaths: number;
  deserters: number;
  project?: TownProject;
  lastEvent?: string;
}

export interface Shipment {
  id: number;
  from: string;
  to: string;
  good: TownGood;
  quantity: number;
  /** Mon, paid by the buyer at dispatch and held until delivery. */
  price: number;
  due: number;
  departed: number;
  /** Who ruled the two settlements at dispatch. */
  buyerOwner: string;
  sellerOwner: string;
}

export interface EconomyState {
  towns: Record<string, TownEconomy>;
  lastDay: number;
  shipments: Shipment[];
  /** The last shipment id handed out. */
  serial: number;
  /** Newest first. */
  reports: string[];
  /** Relation keys of the houses between which the player has closed trade. */
  embargoes: string[];
  /** Rulers whose death has unsettled the land already. */
  rulerDeaths: string[];
}

export type RelationStatus = 'neutral' | 'trade' | 'alliance' | 'war';

export interface FactionRelation {
  /** Sorted. */
  a: string;
  b: string;
  /** -100..100 */
  attitude: number;
  status: RelationStatus;
  /** The day of the last change of status. */
  since: number;
  /** No war may be declared before this day. */
  truceUntil: number;
  /** Why the status stands, told to the player. */
  reason: string;
}

/** One settlement's soldiers on the march. */
export interface CampaignForce {
  townId: string;
  factionId: string;
  troops: number;
  /** The training of the settlement they come from. */
  command: number;
}

export interface Campaign {
  id: string;
  attacker: string;
  defender: string;
  /** The settlement marched on. */
  target: string;
  started: number;
  /** The day of the battle. */
  due: number;
  attack: CampaignForce[];
  defense: CampaignForce[];
  /** Fighting only while the player's own battle for it runs. */
  status: 'marching' | 'fighting' | 'resolved';
  winner?: string;
  /** The head who joined its battle; nobody joins twice. */
  participant?: string;
}

export interface PoliticsReport {
  day: number;
  text: string;
}

export interface PoliticsState {
  lastDay: number;
  /** The last campaign number handed out. */
  serial: number;
  /** By relation key. */
  relations: Record<string, FactionRelation>;
  campaigns: Campaign[];
  /** Newest first. */
  reports: PoliticsReport[];
  /** No new campaign of a house before this day. */
  cooldowns: Record<string, number>;
}

export type LordFate = 'banish' | 'recruit' | 'execute';

/** A seat whose garrison is beaten and whose lord still stands. */
export interface PendingConquest {
  settlementId: string;
  factionId: string;
  /** As he was when the battle ended. */
  lord: Npc;
  phase: 'duel' | 'judgment';
  /** Of the single combat, once it has begun. */
  standing?: BoutStanding;
}

export interface ConquestState {
  /** Assaults led so far. */
  serial: number;
  history: { settlementId: string; day: number; fate?: LordFate }[];
  /** The last battle that a head fought; it stays here after it is settled. */
  battle?: FieldBattle;
  pending?: PendingConquest;
}

export type DomainWork = 'irrigation' | 'market' | 'barracks';
export type MissionKind = 'patrol' | 'trade' | 'envoy' | 'drill';

interface DomainProject {
  kind: DomainWork;
  due: number;
  /** The domain that pays for it. */
  owner: string;
}

/** Levels of 0..3. */
export interface TownImprovements extends Record<DomainWork, number> {
  project?: DomainProject;
  /** The day of the last draft. */
  draftDay?: number;
}

export interface RetainerMission {
  id: string;
  retainerId: string;
  kind: MissionKind;
  /** A village of the domain, or the house that an envoy visits. */
  target: string;
  due: number;
  /** The domain that sent the retainer. */
  owner: string;
}

export interface DomainLife {
  towns: Record<string, TownImprovements>;
  /** Office by retainer: 0 sworn retainer, 1 squad leader, 2 captain, 3 senior councillor. */
  ranks: Record<string, number>;
  missions: RetainerMission[];
  /** Truces that envoys won, by house, and the domain that signed them. */
  treaties: Record<string, { until: number; owner: string }>;
  /** Of the standing army, 0..20. */
  training: number;
  /** Newest first. */
  reports: string[];
  /** The last mission number handed out. */
  serial: number;
}

/** The everyday side of the house: fishing, cooking, gathering and the works on the estate. */
export interface HouseholdLife {
  /** The last catch id handed out. */
  serial: number;
  fish: FishCatch[];
  /** The longest ever landed, in cm, by species. */
  records: Record<string, number>;
  released: number;
  bait: Record<BaitKind, number>;
  /** The day on which each gathering patch was last used. */
  foraged: Record<string, number>;
  /** Built improvements of the estate, by id. */
  levels: Record<string, number>;
  /** Meals in store: a recipe id, a colon, and "fine" or "plain". */
  meals: Record<string, number>;
  /** -1 for never. */
  sharedDay: number;
  /** Tales already taken up. */
  storyLedger: string[];
  /** Travellers who accepted the friendship of the house. */
  invited: string[];
  deeds?: Record<string, number>;
  project?: EstateProject;
  cast?: FishingCast;
}

export interface FishCatch {
  id: number;
  species: string;
  cm: number;
  day: number;
  /** 3 when landed cleanly, else 2. */
  quality: number;
  preserved?: boolean;
}

export type EstateImprovementId =
  'kitchen' | 'smokehouse' | 'pond' | 'garden' | 'irrigation' | 'guesthouse' | 'workshop' | 'library';

interface EstateProject {
  kind: EstateImprovementId;
  /** The day from which it can be inspected. */
  due: number;
}

export type WaterKind = 'river' | 'pond' | 'coast';
export type BaitKind = 'worm' | 'rice' | 'fly';
/** Surface, midwater, deep. */
export type FishingDepth = 0 | 1 | 2;

/** The line in the water. */
export interface FishingCast {
  spot: string;
  /** The head who cast it. */
  ownerId: string;
  species: string;
  cm: number;
  power: number;
  phase: 'waiting' | 'bite' | 'fight' | 'caught' | 'escaped';
  /** Seconds since the cast, and until the float dips. */
  clock: number;
  biteAt: number;
  /** 0..1 */
  tension: number;
  /** How far the fish has been brought in, 0..1. */
  progress: number;
  /** Seconds of danger so far. */
  escape: number;
  /** The rhythm in which the fish pulls. */
  seed: number;
  /** It has been landed or let go. */
  paid: boolean;
}
