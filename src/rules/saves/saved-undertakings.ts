/** What the head has taken up, as a save brings it back: an entry that has lost what it cannot do without is dropped. */
import { STORY_PLANS } from '../../data/stories/story-kinds';
import type { CombatEncounter } from '../records/combat';
import type { OpenDuel } from '../records/duel';
import type { OpenWager } from '../records/games';
import type { ExplorationState, SiteState } from '../records/sites';
import type { StoryQuest, TravelerVisit, WandererQuest } from '../records/stories';
import type {
  Commission,
  FieldAssignment,
  ImperialConspiracy,
  OpenNight,
  PalaceRun,
  Quest,
} from '../records/undertakings';
import type { GameState } from '../state';
import { newQuest } from '../undertakings/quests';
import { isRecord } from './sound-state';

/** The fields that a record always has: texts and lists must be there; for the others stands what they are worth when missing. */
type Pattern<T> = { [Key in keyof T as undefined extends T[Key] ? never : Key]: T[Key] };

/**
 * In these patterns an empty text or list only says what kind of value must be there; it is never
 * filled in. Numbers, booleans, nulls and records are also the values that replace a bad one.
 */
const QUEST: Pattern<Quest> = newQuest({
  id: '',
  kind: 'deliver-letter',
  title: '',
  giver: '',
  originVillageId: '',
  steps: [],
  takenDay: 0,
});

/**
 * A commission with a word for `debtMon` goes on with a debt of 0, but one without a `title` is
 * dropped. A `questId` that is no text becomes null.
 */
const COMMISSION: Pattern<Commission> = {
  id: '',
  kind: 'deliver-dispatch',
  track: 'service',
  factionId: '',
  patronNpcId: '',
  title: '',
  task: '',
  targetVillageId: '',
  questId: null,
  debtorName: null,
  debtMon: 0,
  fulfilled: false,
  assignedDay: 0,
  dueDay: 0,
  rewardMon: 0,
  rewardFavor: 0,
  penaltyFavor: 0,
  rewardGiftId: null,
  status: 'active',
};

/**
 * `stage` and `status` are checked as texts only, so an unknown word passes here.
 */
const ASSIGNMENT: Pattern<FieldAssignment> = {
  id: '',
  ownerId: '',
  track: 'service',
  title: '',
  brief: '',
  giverId: '',
  giverName: '',
  origin: '',
  factionId: '',
  contactId: '',
  contactName: '',
  siteId: '',
  siteName: '',
  siteVillage: '',
  objectives: [],
  stage: 'briefing',
  status: 'active',
  due: 0,
  reward: 0,
  favor: 0,
  xp: 0,
};

const STORY: Pattern<StoryQuest> = {
  id: '',
  kind: 'chronicle',
  ownerId: '',
  subjectId: '',
  subjectName: '',
  origin: '',
  destination: '',
  factionId: null,
  stage: 0,
  readyDay: 0,
  choices: [],
  history: [],
  status: 'active',
};

const VOW: Pattern<WandererQuest> = {
  ownerId: '',
  giverId: '',
  giverName: '',
  origin: '',
  stage: 0,
  status: 'active',
  campId: '',
  campName: '',
  templeId: '',
  templeName: '',
  history: [],
};

const CONSPIRACY: Pattern<ImperialConspiracy> = {
  ownerId: '',
  stage: 'briefing',
  origin: '',
  capital: '',
  courtId: '',
  emperorId: '',
  emperorName: '',
  handlerId: '',
  witnessId: '',
  sponsorId: '',
  sponsorName: '',
  siteId: '',
  siteName: '',
  history: [],
};

/**
 * The schedule stands in whole when the saved one is no record; single hours missing from a saved
 * schedule are not filled in.
 */
const VISIT: Pattern<TravelerVisit> = {
  npcId: '',
  origin: '',
  destination: '',
  until: 0,
  homeId: null,
  schedule: { morning: 'roam', midday: 'roam', evening: 'roam', night: 'home' },
};

/**
 * A site needs both of its lists to be kept, while lost `foeHealth` starts again empty.
 */
const SITE: Pattern<SiteState> = { done: [], seen: [], foeHealth: {} };

/** A sound record, or nothing. What the pattern does not name passes as it is. */
function soundly<T>(pattern: Pattern<T>, saved: unknown): T | undefined {
  if (!isRecord(saved)) return undefined;
  // A copy, so that mending an entry leaves the parsed save as it was.
  const sound: Record<string, unknown> = { ...saved };
  for (const [key, standard] of Object.entries(pattern)) {
    const value = saved[key];
    // A null in the pattern means a text or nothing. Anything but a text, null included, goes on
    // to the lines below and becomes null.
    if (standard === null ? typeof value === 'string' : isAlike(value, standard)) continue;
    // A text or a list cannot be invented, so without it the whole entry is lost.
    if (typeof standard === 'string' || Array.isArray(standard)) return undefined;
    // Records are copied, or two mended entries would share and change the same one.
    sound[key] = isRecord(standard) ? { ...standard } : standard;
  }
  return sound as T;
}

function isAlike(value: unknown, standard: unknown): boolean {
  // Lists here hold texts: a single part of another kind spoils the list, and with it the entry.
  // An empty list is fine.
  if (Array.isArray(standard)) return Array.isArray(value) && value.every((part) => typeof part === 'string');
  // A plain `typeof` would let NaN and infinity through.
  if (typeof standard === 'number') return Number.isFinite(value);
  return isRecord(standard) ? isRecord(value) : typeof value === typeof standard;
}

/**
 * Something that is no list counts as an empty one, and a bad entry does not take its neighbours
 * with it.
 */
const soundOnes = <T>(pattern: Pattern<T>, saved: unknown): T[] =>
  Array.isArray(saved) ? saved.map((entry) => soundly<T>(pattern, entry)).filter((entry) => entry !== undefined) : [];

const isCast = (part: unknown): boolean =>
  isRecord(part) && typeof part.id === 'string' && typeof part.name === 'string';

/** Its people are found anew; what was to be done before a chapter is forgiven when nobody knows any more what it was. */
function soundStory(story: StoryQuest): StoryQuest[] {
  // Asks for the plans' own keys, so that a kind such as 'toString' does not pass as inherited.
  // The empty list makes `flatMap` drop the story.
  if (!Object.hasOwn(STORY_PLANS, story.kind)) return [];
  const { cast, investigation, lifeWork } = story;
  // One spoilt member costs the story its whole cast, but not the story. The deletions work on the
  // copy made by `soundly`.
  if (!isRecord(cast) || !Object.values(cast).every(isCast)) delete story.cast;
  if (!isRecord(investigation) || !Array.isArray(investigation.objectives)) delete story.investigation;
  if (!isRecord(lifeWork) || typeof lifeWork.key !== 'string') delete story.lifeWork;
  return [story];
}

/**
 * Without a player's unit whose `hp` is a finite number a fight cannot be resumed, neither at a
 * site nor in an encounter.
 */
const isPlayerUnit = (unit: unknown): boolean => isRecord(unit) && unit.kind === 'player' && Number.isFinite(unit.hp);

function soundExploration(saved: Partial<ExplorationState> | undefined): ExplorationState {
  // Sites are judged one by one; those that come back undefined are filtered out below.
  const sites = Object.entries(saved?.sites ?? {}).map(([id, site]) => [id, soundly<SiteState>(SITE, site)] as const);
  const active = saved?.active;
  // A fight without its people begins anew.
  if (active?.combat && !(Array.isArray(active.combat.units) && active.combat.units.some(isPlayerUnit))) {
    // Taken from the saved record itself. The stay at the site remains, with its place and
    // progress.
    delete active.combat;
  }
  // One sum tests both coordinates: a missing one gives NaN and a text gives a text, neither of
  // which is finite. The stay is then left out, but the known sites are kept.
  return {
    sites: Object.fromEntries(sites.filter((entry): entry is [string, SiteState] => entry[1] !== undefined)),
    ...(typeof active?.siteId === 'string' && Number.isFinite(active.pos?.x + active.pos?.y) && { active }),
  };
}

/** A fight that cannot be gone on with has not happened. */
const isFought = (encounter: CombatEncounter | undefined): boolean =>
  isRecord(encounter?.foe) &&
  isRecord(encounter.context) &&
  Array.isArray(encounter.battle?.units) &&
  encounter.battle.units.some(isPlayerUnit);

/**
 * The kind alone is not a duel: `{ kind: 'x' }` has a single key and is refused.
 */
const isOpen = (duel: OpenDuel | undefined): boolean =>
  isRecord(duel) && typeof duel.kind === 'string' && Object.keys(duel).length > 1;

const PALACE_RUNS: readonly PalaceRun[] = ['archive', 'approach', 'escape'];

/** A board that has lost stones cannot be gone on with: then nobody has wagered. */
const isAtTable = (wager: OpenWager | undefined): boolean => {
  // The stake is needed whatever the game; drinking asks for nothing more, while gomoku needs an
  // opponent's name and a board.
  if (!isRecord(wager) || !Number.isFinite(wager.stake)) return false;
  if (wager.game === 'drinking') return true;
  if (wager.game !== 'gomoku' || typeof wager.name !== 'string' || !isRecord(wager.board)) return false;
  const { size, board, winner, strength, moves } = wager.board;
  // `winner` must still be 0, and the board must have every place: with a size of 15 that is 225
  // entries, and 224 are refused.
  return winner === 0 && Number.isFinite(strength + moves) && Array.isArray(board) && board.length === size * size;
};

/**
 * A contract night must name its contract. Any other night must be one of the three palace runs.
 */
const isWatched = (night: OpenNight | undefined): boolean =>
  isRecord(night) &&
  Number.isFinite(night.ward) &&
  Number.isFinite(night.seed) &&
  (night.kind === 'contract' ? typeof night.contractId === 'string' : PALACE_RUNS.includes(night.kind));

export function soundUndertakings(saved: Partial<GameState>) {
  const { travelers, combatEncounter, duel, wager, night } = saved;
  // Every key is written out, even with `undefined`, because the caller spreads this over the save
  // and a key left out would let the damaged value stand.
  return {
    quests: soundOnes<Quest>(QUEST, saved.quests),
    commissions: soundOnes<Commission>(COMMISSION, saved.commissions),
    fieldAssignments: soundOnes<FieldAssignment>(ASSIGNMENT, saved.fieldAssignments),
    storyQuests: soundOnes<StoryQuest>(STORY, saved.storyQuests).flatMap(soundStory),
    wandererQuest: soundly<WandererQuest>(VOW, saved.wandererQuest),
    imperialConspiracy: soundly<ImperialConspiracy>(CONSPIRACY, saved.imperialConspiracy),
    travelers: travelers && {
      period: Number.isFinite(travelers.period) ? travelers.period : -1,
      visits: soundOnes<TravelerVisit>(VISIT, travelers.visits),
    },
    exploration: soundExploration(saved.exploration),
    combatEncounter: isFought(combatEncounter) ? combatEncounter : undefined,
    duel: isOpen(duel) ? duel : undefined,
    wager: isAtTable(wager) ? wager : undefined,
    night: isWatched(night) ? night : undefined,
  } satisfies Partial<GameState>;
}
