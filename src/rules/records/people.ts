/** People of the province: the head's own house (`Person`) and everybody else (`Npc`). Types only. */

export type SkillKey = 'kenjutsu' | 'strategy' | 'politics' | 'charisma' | 'constitution' | 'learning';
export type AttributeKey = 'strength' | 'agility' | 'constitution' | 'intelligence' | 'charm';
export type SkillBlock = Record<SkillKey, number>;
export type AttributeBlock = Record<AttributeKey, number>;
export type Gender = 'male' | 'female';

/** The five results of every check, best first. */
export type OutcomeTier = 'critical-success' | 'success' | 'mixed' | 'failure' | 'disaster';

export type BloodLineId =
  'kuge' | 'buke' | 'kenkaku' | 'chonin' | 'yamabito' | 'nomin' | 'miya' | 'tojin' | 'emishi' | 'tengusuji';

export type GeneSlot =
  'faceVariant' | 'shape' | 'skin' | 'eyes' | 'brows' | 'nose' | 'mouth' | 'hair' | 'beard' | 'hairColor' | 'marks';
export type FaceGenes = Record<GeneSlot, number>;

/** Inborn of body, inborn of temperament, inborn but shown only with age, acquired in life. */
export type TraitCategory = 'cp' | 'ct' | 'ao' | 'aq';

export interface Trait {
  id: string;
  name: string;
  /** One sentence shown with the trait. */
  description: string;
  category: TraitCategory;
  /** Added to the bearer's skills. */
  statMods: Partial<SkillBlock>;
  /** The chance of passing to a child, where it differs from the category's own. */
  inheritWeight?: number;
  /** The age in years at which a latent trait shows. */
  onsetAge?: number;
  /** Variants that the trait forces on its bearer's face. */
  faceGene?: Partial<FaceGenes>;
  /** The stages before and after this one. */
  chain?: { prev?: string; next?: string };
  /** Multiplies the chance of conception. */
  fertilityMod?: number;
  epithet: { noble: string; common: string };
}

export interface Blood {
  /** Purity 1..100 by line; absent lines have no share; the shares sum to at most 100. */
  lines: Partial<Record<BloodLineId, number>>;
  /** Null while the genes are hashed from the bearer's id. */
  genes: FaceGenes | null;
}

export interface Person {
  id: string;
  name: string;
  gender: Gender;
  ageYears: number;
  /** Skills before traits, 0..255. */
  baseStats: SkillBlock;
  statXp: SkillBlock;
  traitIds: string[];
  latentTraitIds?: string[];
  /** Deeds counted towards acquired traits. */
  tally?: Record<string, number>;
  honor: number;
  renown: number;
  health: number;
  alive: boolean;
  illegitimate: boolean;
  adopted: boolean;
  blood?: Blood;
  attributes?: AttributeBlock;
  level?: number;
  levelXp?: number;
  attrXp?: Partial<AttributeBlock>;
  /** Of somebody who has come to the house from the street, which knew them by clothes and hair. */
  trade?: NpcRole;
}

export type NpcRole =
  | 'peasant'
  | 'merchant'
  | 'talvo'
  | 'samurai'
  | 'officer'
  | 'monk'
  | 'physician'
  | 'lady'
  | 'courtesan'
  | 'blacksmith'
  | 'lord'
  | 'emperor';

export type DaySlot = 'morning' | 'midday' | 'evening' | 'night';
/** A venue's structure id, "home" or "roam" for each part of the day. */
export type Schedule = Record<DaySlot, string>;

export interface NpcStats {
  kenjutsu: number;
  charisma: number;
  politics: number;
}

export interface Npc {
  id: string;
  name: string;
  gender: Gender;
  role: NpcRole;
  title: string;
  stats: NpcStats;
  likes: string[];
  dislikes: string[];
  schedule: Schedule;
  /** 0..100, the resident's regard for the player; changed through `adjustBond` only. */
  bond: number;
  /** True only for the resident who is the player's spouse. */
  spouse: boolean;
  alive: boolean;
  /** The first new year after the death. */
  diedDay?: number;
  health: number;
  age: number;
  houseId: string;
  /** "house-" and the index of a house of the settlement map. */
  homeId: string | null;
  spouseId: string | null;
  childIds: string[];
  parentIds: string[];
  courting: boolean;
  courtStage: number;
  /** -1 for never. */
  lastGiftDay: number;
  lastTalkDay: number;
  pregnantSince: number | null;
  blood?: Blood;
  con?: number;
  traitIds?: string[];
  latentTraitIds?: string[];
  /** The resident has sworn vengeance on the player. */
  grudge?: boolean;
  spriteKey?: string;
}

export interface House {
  name: string;
  /** The crest character. */
  mon: string;
  prestige: number;
  foundedDay: number;
}

export interface Betrothal {
  childId: string;
  npcId: string;
  npcName: string;
  day: number;
  matchPrestige: number;
  status: 'betrothed' | 'wed';
  weddedDay: number | null;
  inLaw: Person | null;
  pregnantSince: number | null;
  childrenBorn: number;
}

export type LineageRelation = 'head' | 'child' | 'kin' | 'spouse' | 'in-law';

export interface LineageSnapshot {
  attributes: AttributeBlock;
  skills: SkillBlock;
  traitIds: string[];
  blood: Blood;
  level: number;
  titles: string[];
  deeds: string[];
  ageAtExit: number;
  trade?: NpcRole;
}

export interface LineageRecord {
  id: string;
  name: string;
  gender: Gender;
  parentIds: [string, string] | null;
  /** The second is empty when there was no spouse. */
  adoptiveParentIds: [string, string] | null;
  spouseIds: string[];
  bornDay: number | null;
  diedDay: number | null;
  retiredDay: number | null;
  cause: string | null;
  status: 'living' | 'retired' | 'dead';
  relation: LineageRelation;
  illegitimate: boolean;
  adopted: boolean;
  snapshot: LineageSnapshot | null;
}

export type HouseholdRelation = 'head' | 'spouse' | 'child' | 'retainer' | 'kin';

export interface Ancestor {
  id: string;
  name: string;
  gender: Gender;
  relation: HouseholdRelation;
  diedDay: number;
  ageAtDeath?: number;
  cause: string;
}

export interface Pregnancy {
  conceivedDay: number;
}

export type BirthKind = 'born' | 'branch' | 'bastard-acknowledged';

export interface PendingBirth {
  childId: string;
  kind: BirthKind;
  parentNames: [string, string];
  lineage: string[];
}

export interface PendingBastard {
  child: Person;
  motherName: string;
}
