/** The one record of a running game. Every rule takes it first and changes it in place. */
import type { CombatEncounter } from './records/combat';
import type { OpenDuel } from './records/duel';
import type { OpenWager } from './records/games';
import type {
  ArtProgress,
  Boon,
  Buff,
  CourtState,
  DuelRecord,
  Equipment,
  Homestead,
  HouseholdAssignment,
  JournalMark,
  MarriageTerms,
  NakodoState,
  Pilgrimage,
  Saying,
  SchoolMembership,
  ServiceState,
  TournamentRecord,
} from './records/house';
import type { WaitingNews } from './records/news';
import type {
  Ancestor,
  Betrothal,
  House,
  LineageRecord,
  Npc,
  PendingBastard,
  PendingBirth,
  Person,
  Pregnancy,
} from './records/people';
import type {
  ConquestState,
  CrimeState,
  DomainLife,
  EconomyState,
  Farm,
  HouseholdLife,
  PoliticsState,
  RareBloodState,
  Scar,
} from './records/province';
import type { ExplorationState } from './records/sites';
import type { Sitting } from './records/sittings';
import type { StoryQuest, TravelerVisits, WandererQuest } from './records/stories';
import type {
  Commission,
  FieldAssignment,
  ImperialConspiracy,
  OpenNight,
  Quest,
  ShinobiRecord,
} from './records/undertakings';
import type { Faction, Overworld, Point, Village } from './records/world';

/** Interiors are "village" (or "estate") with `inside` set. */
export type SceneName = 'village' | 'worldmap' | 'estate' | 'exploration' | 'battlefield';

/** Fields that may be absent are made by their owners on first use; older saves and new games lack them. */
export interface GameState {
  scene: SceneName;
  /** Null, a structure id of the current village, "house-" and an index, or "homestead". */
  inside: string | null;
  /** Pixels on the current local map. */
  pos: Point;
  worldPos: Point;
  seed: number;
  /** The state word of the running generator. */
  rngState: number;
  day: number;
  speed: number;

  person: Person;
  spouse: Person | null;
  children: Person[];
  retainers: Person[];
  house: House;
  betrothals: Betrothal[];
  ancestors: Ancestor[];
  lineage: Record<string, LineageRecord>;
  pregnancy: Pregnancy | null;
  affair: { npcId: string; conceivedDay: number } | null;
  pendingBastard: PendingBastard | null;
  pendingBirths?: PendingBirth[];
  nakodo: NakodoState;
  rareBlood: RareBloodState;
  marriageTerms?: MarriageTerms;
  origin: string | null;
  headPortrait: number | null;
  heroModel: number | null;

  coin: number;
  energy: number;
  inventory: string[];
  equipped: Equipment;
  books: string[];
  horses: string[];
  mount: string | null;
  gifts: string[];
  cargo: Record<string, number>;
  materials: Record<string, number>;
  pantry: Record<string, number>;
  buffs: Buff[];
  farm: Farm;
  homestead: Homestead | null;
  life?: HouseholdLife;

  /** The very list of the current village, never a copy. */
  npcs: Npc[];
  villages: Record<string, Village>;
  currentVillageId: string;
  visitedIds: string[];
  overworld: Overworld;
  factions: Faction[];
  /** The last year in which the settlements were put in order. */
  orderedYear?: number;
  consumedJourneys: string[];
  clearedSpots?: Record<string, number>;

  /** Newest first, at most 30 lines. */
  journal: string[];
  /** One for each line of the journal, in its order. */
  journalMarks?: JournalMark[];
  /** Which wordings of something were told, a digit for each, the latest last. */
  tellings?: Record<string, string>;
  /** Of the last year, the latest last. */
  heard?: Saying[];
  news?: WaitingNews;
  assignments: HouseholdAssignment[];
  service: ServiceState;
  court: CourtState;
  crime: CrimeState;
  /** The house whose cells await the head, who was taken by its guards. */
  jailerId?: string;
  school: SchoolMembership | null;
  duelRecord: DuelRecord;
  scars: Record<string, Scar[]>;
  tournaments: TournamentRecord;
  arts: Record<string, ArtProgress>;
  culturalFame: number;
  piety: number;
  pilgrimage: Pilgrimage | null;
  boon: Boon | null;

  quests: Quest[];
  storyQuests?: StoryQuest[];
  commissions: Commission[];
  fieldAssignments?: FieldAssignment[];
  employerReputation?: Record<string, number>;
  /** Ranks whose grant was already paid, by the head's id, a slash and the house's id. */
  serviceRewards?: Record<string, number[]>;
  shinobi: ShinobiRecord | null;
  imperialConspiracy?: ImperialConspiracy;
  travelers?: TravelerVisits;
  wandererQuest?: WandererQuest;
  exploration?: ExplorationState;
  combatEncounter?: CombatEncounter;
  duel?: OpenDuel;
  wager?: OpenWager;
  sitting?: Sitting;
  night?: OpenNight;

  ownedFaction: string | null;
  levies: number;
  economy?: EconomyState;
  politics?: PoliticsState;
  conquest?: ConquestState;
  domainLife?: DomainLife;
}
