/**
 * What every field of a saved game is made of. A value that makes no sense is taken out, and the game goes on with what
 * stands there when a field is missing; entries of lists and registers are taken out one by one.
 */
import { ROLE_AGE_RANGES } from '../../data/people/npc-roles';
import { TOWN_ARCHETYPES } from '../../data/towns/settlements';
import { SKILL_KEYS } from '../people/person';
import type { BattleUnit, FieldBattle, RoadEncounter } from '../records/combat';
import type { Npc, Person } from '../records/people';
import type { ConquestState, PendingConquest } from '../records/province';
import type { Sitting } from '../records/sittings';
import type { Faction, Overworld, Village, WorldNode } from '../records/world';
import type { GameState } from '../state';

/** The sound part of a value, or nothing. */
type Check = (value: unknown) => unknown;

/**
 * `typeof` calls null and arrays objects too, so both are ruled out by hand. A list where a
 * register is expected thus counts as unsound.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * An empty string passes as well. Whether an id leads to anything is not asked here, only whether
 * it is text.
 */
const text: Check = (value) => (typeof value === 'string' ? value : undefined);
const flag: Check = (value) => (typeof value === 'boolean' ? value : undefined);
/**
 * `Number.isFinite` converts nothing, so the text "5" fails just as NaN does. JSON writes NaN as
 * null, which fails too.
 */
const number: Check = (value) => (Number.isFinite(value) ? value : undefined);
/**
 * A negative number is lifted instead of taken out: -5 becomes 0, while "5" becomes undefined.
 */
const amount: Check = (value) => (Number.isFinite(value) ? Math.max(0, value as number) : undefined);
/**
 * Undefined means unsound in all these checks, so null can be kept apart as a value in its own
 * right. Without this wrapper a null would fail `text` or `number` and the field would be lost.
 */
const orNull =
  (check: Check): Check =>
  (value) =>
    value === null ? null : check(value);
/**
 * Unsound entries leave and the rest close up: under `number`, [1, "a", 2] becomes [1, 2]. Places
 * may shift, so use it where nothing refers to an entry by index. A null that the inner check lets
 * through stays in the list.
 */
const listOf =
  (check: Check): Check =>
  (value) =>
    Array.isArray(value) ? value.map(check).filter((entry) => entry !== undefined) : undefined;
/** For what has its meaning by its place in the list: all of it, or nothing. */
const wholeListOf =
  (check: Check): Check =>
  (value) => {
    // A shorter result betrays that `listOf` dropped something: of three entries with one unsound
    // two are left, and the whole list is given up. An empty list passes. If the value is no list,
    // `sound` is undefined and its length is not looked at.
    const sound = listOf(check)(value) as unknown[] | undefined;
    return sound && sound.length === (value as unknown[]).length ? sound : undefined;
  };
/**
 * Keys are kept as they stand and are not checked; an entry that fails leaves together with its
 * key. The result is a new object, and an empty register is sound.
 */
const registerOf =
  (check: Check): Check =>
  (value) =>
    isRecord(value)
      ? Object.fromEntries(
          Object.entries(value).flatMap(([key, entry]) => {
            const sound = check(entry);
            return sound === undefined ? [] : [[key, sound]];
          }),
        )
      : undefined;

/**
 * The keys are tied to T, so a mistyped field is refused when T is given, but a field that is left
 * out goes unnoticed because every key is optional.
 */
type Fields<T> = { readonly [Key in keyof T]?: Check };

/** A record that has all of these. What is not named passes as it is. */
const recordOf =
  <T>(fields: Fields<T>): Check =>
  (value) => {
    if (!isRecord(value)) return undefined;
    // A shallow copy, so replacing checked fields leaves the given record untouched. Fields
    // without a check are carried over with it.
    const sound = { ...value };
    for (const [key, check] of Object.entries(fields) as [string, Check][]) {
      sound[key] = check(value[key]);
      // One field that is absent or unsound costs the whole record. Naming another field in a
      // `recordOf` therefore makes it required, and saves written without it lose the record.
      if (sound[key] === undefined) return undefined;
    }
    return sound;
  };

/** A record in which a senseless field counts as missing. */
const mendedRecord =
  <T>(fields: Fields<T>): Check =>
  (value) => {
    if (!isRecord(value)) return undefined;
    const sound = { ...value };
    for (const [key, check] of Object.entries(fields) as [string, Check][]) {
      // An absent field is passed over, so no key appears that the save did not have.
      if (!(key in value)) continue;
      sound[key] = check(value[key]);
      // Deleted instead of left as undefined, because a key holding undefined would still
      // overwrite a default when the record is spread over it.
      if (sound[key] === undefined) delete sound[key];
    }
    return sound;
  };

const both =
  (first: Check, then: Check): Check =>
  (value) => {
    // The second check receives the outcome of the first, not the raw value, so what was mended or
    // lifted carries through. It is not called when the first one fails.
    const sound = first(value);
    return sound === undefined ? undefined : then(sound);
  };

const point = recordOf({ x: number, y: number });
const rect = recordOf({ x: number, y: number, w: number, h: number });
const texts = listOf(text);
const numbers = registerOf(number);
/**
 * Unlike `numbers`, this lifts negative entries to 0: a stock of -2 stays in the register as 0.
 */
const amounts = registerOf(amount);
/**
 * Every key of `SKILL_KEYS` must hold a finite number. One missing skill fails the record, and a
 * person whose `baseStats` it is fails with it.
 */
const skills = recordOf(Object.fromEntries(SKILL_KEYS.map((skill) => [skill, number])));

/**
 * The table of age ranges serves as the list of known roles. Taking a role out of it makes
 * villagers with that role unsound on load, while a person merely loses the `trade`.
 */
const role: Check = (value) => (typeof value === 'string' && value in ROLE_AGE_RANGES ? value : undefined);
/**
 * The first step holds what nobody can do without; the fields of the second can fail one by one.
 * An unsound `honor` costs just the honor, an unsound `ageYears` the whole person.
 */
const person = both(
  recordOf<Person>({ id: text, name: text, gender: text, ageYears: number, baseStats: skills }),
  mendedRecord<Person>({
    statXp: skills,
    traitIds: texts,
    latentTraitIds: texts,
    tally: numbers,
    honor: number,
    renown: number,
    health: number,
    blood: recordOf({ lines: numbers, genes: orNull(numbers) }),
    attributes: numbers,
    level: number,
    levelXp: number,
    attrXp: numbers,
    trade: role,
  }),
);
/**
 * All of these are required, yet `stats` and `schedule` are registers and lose single entries
 * without costing the villager.
 */
const npc = recordOf<Npc>({
  id: text,
  name: text,
  role,
  gender: text,
  likes: texts,
  dislikes: texts,
  stats: numbers,
  schedule: registerOf(text),
});
/**
 * `factions` takes its list whole, so one house that lacks any of these fields brings down all of
 * them.
 */
const faction = recordOf<Faction>({
  id: text,
  name: text,
  lordName: text,
  lordNpcId: text,
  lordNpcName: text,
  seatId: text,
  settlementIds: texts,
});
const archetype: Check = (value) => (typeof value === 'string' && value in TOWN_ARCHETYPES ? value : undefined);
const roadEncounter = recordOf<RoadEncounter>({
  kind: text,
  foe: npc,
  factionId: orNull(text),
  purse: amount,
  toll: amount,
});
/**
 * The kind decides what is asked for: an encounter on the road must carry a sound `encounter`, any
 * other an `npcId`.
 */
const crimeEncounter: Check = (value) =>
  isRecord(value) && value.kind === 'road'
    ? recordOf({ encounter: roadEncounter })(value)
    : recordOf({ kind: text, npcId: text })(value);

/**
 * Structures, props and roads come whole or not at all, and one that fails takes the village out
 * of the register. An unsound villager merely leaves `npcs`.
 */
const village = recordOf<Village>({
  id: text,
  name: text,
  archetype,
  tilesX: amount,
  tilesY: amount,
  structures: wholeListOf(both(rect, recordOf({ id: text, name: text }))),
  props: wholeListOf(both(rect, recordOf({ kind: text }))),
  roads: wholeListOf(rect),
  spawn: point,
  npcs: listOf(npc),
});
const node = recordOf<WorldNode>({ villageId: text, name: text, archetype, lordId: text, pos: point });
/**
 * One unsound node fails the list, and the list fails the whole overworld, which then counts as
 * missing.
 */
const overworld = recordOf<Overworld>({ nodes: wholeListOf(node), spawn: point });

/**
 * A unit with -3 hit points stays with 0, whereas one without any number there leaves the list.
 * Coordinates keep their sign.
 */
const battleUnit = recordOf<BattleUnit>({ id: text, side: text, kind: text, hp: amount, x: number, y: number });
/** Without the head it is nobody's battle. */
const fieldBattle = both(
  recordOf<FieldBattle>({
    ownerId: text,
    settlementId: text,
    units: listOf(battleUnit),
    reserves: recordOf({ ally: amount, enemy: amount }),
    casualties: recordOf({ ally: amount, enemy: amount }),
    status: text,
    w: amount,
    h: amount,
  }),
  (battle) => ((battle as FieldBattle).units.some(({ kind }) => kind === 'player') ? battle : undefined),
);

/** Every field of the game has its line; those of undertakings are looked after by `soundUndertakings`. */
const FIELDS: { readonly [Key in keyof Required<GameState>]: Check } = {
  // The cast is for the type checker alone; `includes` compares strictly and finds no number or
  // null. A new scene has to be added here, or a save made in it loses its scene.
  scene: (value) =>
    ['village', 'worldmap', 'estate', 'exploration', 'battlefield'].includes(value as string) ? value : undefined,
  inside: orNull(text),
  pos: point,
  worldPos: point,
  seed: number,
  rngState: number,
  // Days are counted up by 1, so a fraction would stay in the count for good. 12.7 becomes 12, and
  // -3 becomes 0.
  day: (value) => (Number.isFinite(value) ? Math.max(0, Math.floor(value as number)) : undefined),
  speed: number,

  person,
  spouse: orNull(person),
  children: listOf(person),
  retainers: listOf(person),
  house: recordOf({ name: text, mon: text, prestige: number, foundedDay: number }),
  betrothals: listOf(recordOf({ childId: text, npcId: text, npcName: text, status: text, inLaw: orNull(person) })),
  ancestors: listOf(recordOf({ id: text, name: text, diedDay: number, cause: text, relation: text })),
  lineage: registerOf(recordOf({ id: text, name: text, spouseIds: texts, status: text })),
  pregnancy: orNull(recordOf({ conceivedDay: number })),
  affair: orNull(recordOf({ npcId: text, conceivedDay: number })),
  pendingBastard: orNull(recordOf({ child: person, motherName: text })),
  pendingBirths: listOf(recordOf({ childId: text, kind: text, parentNames: texts, lineage: texts })),
  nakodo: recordOf({ pending: orNull(recordOf({ person, reasons: text })), seasonStamp: number, seasonCount: number }),
  rareBlood: recordOf({
    carriers: registerOf(recordOf({ line: text, purity: number })),
    cooldownUntil: numbers,
    rumors: registerOf(text),
    discovered: texts,
  }),
  marriageTerms: recordOf({ headId: text, spouseNpcId: text, resentment: number }),
  origin: orNull(text),
  headPortrait: orNull(number),
  heroModel: orNull(number),

  coin: amount,
  energy: number,
  inventory: texts,
  equipped: registerOf(text),
  books: texts,
  horses: texts,
  mount: orNull(text),
  gifts: texts,
  cargo: amounts,
  materials: amounts,
  pantry: amounts,
  buffs: listOf(recordOf({ id: text, label: text, stat: text, amount: number, untilDay: number })),
  farm: recordOf({
    // Whole numbers from 0 to 999 pass. 2.5 or 1000 fails, and since `farm` is a `recordOf`, its
    // plots are lost along with the number.
    fields: (value) =>
      Number.isInteger(value) && (value as number) >= 0 && (value as number) < 1000 ? value : undefined,
    plots: listOf(orNull(recordOf({ cropId: text, plantedDay: number }))),
  }),
  homestead: orNull(recordOf({ name: text, tier: number, villageId: text, factionId: text })),
  life: both(
    recordOf({
      serial: number,
      fish: listOf(recordOf({ id: number, species: text, cm: number })),
      records: numbers,
      bait: amounts,
      foraged: numbers,
      levels: numbers,
      meals: amounts,
      storyLedger: texts,
      invited: texts,
    }),
    // A line that makes no sense is cast anew.
    mendedRecord({
      cast: recordOf({
        spot: text,
        ownerId: text,
        species: text,
        cm: number,
        power: number,
        phase: text,
        clock: number,
        biteAt: number,
        tension: number,
        progress: number,
        escape: number,
        seed: number,
      }),
      project: recordOf({ kind: text, due: number }),
    }),
  ),

  npcs: listOf(npc),
  villages: registerOf(village),
  currentVillageId: text,
  visitedIds: texts,
  overworld,
  // A land without its houses is laid out anew.
  factions: (value) => {
    // Nulls are left out first, since one of them would make `wholeListOf` refuse the rest.
    // Anything that is no list ends up as an empty one and counts as missing.
    const houses = Array.isArray(value) ? value.filter((house) => house !== null) : [];
    return houses.length > 0 ? wholeListOf(faction)(houses) : undefined;
  },
  orderedYear: number,
  consumedJourneys: texts,
  clearedSpots: numbers,

  journal: texts,
  journalMarks: wholeListOf(recordOf({ day: orNull(number), own: flag })),
  tellings: registerOf(text),
  heard: listOf(recordOf({ words: number, day: number, by: text })),
  news: recordOf({ events: texts, crimeEncounters: listOf(crimeEncounter), patronNotices: texts }),
  assignments: listOf(recordOf({ memberId: text, methodId: text })),
  service: mendedRecord({ factionId: orNull(text), rank: number, favor: number }),
  court: recordOf({ favor: number, rank: number }),
  crime: mendedRecord({ infamy: amount, bounties: amounts, standing: numbers, lastCrimeDay: number }),
  jailerId: text,
  school: orNull(recordOf({ id: text, rank: number, xp: number })),
  duelRecord: mendedRecord({ wins: amount, losses: amount, kills: amount, defeated: texts }),
  scars: registerOf(listOf(recordOf({ id: text, label: text, day: number }))),
  tournaments: mendedRecord({ entered: texts, titles: amount }),
  arts: registerOf(recordOf({ rank: number, xp: number })),
  culturalFame: number,
  piety: number,
  pilgrimage: orNull(recordOf({ siteId: text, startedDay: number })),
  boon: orNull(recordOf({ id: text, label: text, modifier: number, expiresDay: number })),

  // The type demands a line for every field. Handing the value on keeps it for the later step,
  // whereas an undefined would make `mendedRecord` delete the field.
  quests: (value) => value,
  storyQuests: (value) => value,
  commissions: (value) => value,
  fieldAssignments: (value) => value,
  wandererQuest: (value) => value,
  imperialConspiracy: (value) => value,
  travelers: registerOf((value) => value),
  exploration: mendedRecord({ sites: registerOf((value) => value), active: registerOf((value) => value) }),
  combatEncounter: (value) => value,
  duel: (value) => value,
  wager: (value) => value,
  sitting: recordOf<Sitting>({ kind: text, terms: registerOf((value) => value) }),
  night: (value) => value,
  employerReputation: numbers,
  serviceRewards: registerOf(listOf(number)),
  shinobi: orNull(recordOf({ rank: number, kills: number, done: texts })),

  ownedFaction: orNull(text),
  levies: amount,
  economy: recordOf({
    towns: registerOf(
      recordOf({ population: amount, food: amount, gold: amount, troops: amount, goods: amounts, works: amounts }),
    ),
    lastDay: number,
    shipments: listOf(
      recordOf({ id: number, from: text, to: text, good: text, quantity: amount, price: amount, due: number }),
    ),
    serial: number,
    reports: texts,
    embargoes: texts,
    rulerDeaths: texts,
  }),
  politics: recordOf({
    lastDay: number,
    serial: number,
    relations: registerOf(recordOf({ a: text, b: text, attitude: number, status: text, since: number })),
    campaigns: listOf(recordOf({ id: text, attacker: text, defender: text, target: text, due: number, status: text })),
    reports: listOf(recordOf({ day: number, text })),
    cooldowns: numbers,
  }),
  conquest: mendedRecord<ConquestState>({
    serial: number,
    history: listOf(recordOf({ settlementId: text, day: number })),
    battle: fieldBattle,
    pending: recordOf<PendingConquest>({ settlementId: text, factionId: text, lord: npc, phase: text }),
  }),
  domainLife: recordOf({
    towns: registerOf(registerOf((value) => value)),
    ranks: numbers,
    missions: listOf(recordOf({ id: text, retainerId: text, kind: text, target: text, due: number })),
    treaties: registerOf(recordOf({ until: number, owner: text })),
    training: number,
    reports: texts,
    serial: number,
  }),
};

/**
 * Unsound fields are gone from the answer, so the caller has to fill in what is missing. Fields
 * without a line in the table pass through, and `saved` keeps its own top-level fields.
 */
export function soundFields(saved: Partial<GameState>): Partial<GameState> {
  return mendedRecord<GameState>(FIELDS)(saved) as Partial<GameState>;
}
