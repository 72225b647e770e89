/** Paid work at the wild places, from lords and officers, and from those who trade. */
import type { SiteKind, SiteObjective } from '../../rules/records/sites';
import type { StructureId } from '../../rules/records/world';

/**
 * Data for jobs at wild places, given by people in service or by keepers of houses. A template
 * pairs one kind of site with the objectives to be met there, and the title and brief tell the
 * player the same thing in words. Service work sits in one flat list with an optional rank, trade
 * work is grouped by house with a shared fallback, and the label table turns an objective key into
 * a line of text. Nothing here runs; selection and progress belong to whoever reads the tables.
 */
export interface AssignmentTemplate {
  title: string;
  /**
   * Free text that nothing checks against the objectives, so a change to one needs a change to the
   * other: “recover the chest” promises a cache.
   */
  brief: string;
  kind: SiteKind;
  /**
   * Written in the order the brief tells them. Where an escort or a cache is listed it comes last,
   * and an enemy stands before the guardian.
   */
  objectives: readonly SiteObjective[];
  /** The least rank of service. */
  rank?: number;
}

/**
 * Templates without a rank come first, then ranks 2, 2, 3 and 4. An absent rank is undefined and
 * not 0, and comparing a number with undefined is false either way, so a filter has to treat it as
 * no requirement.
 */
export const SERVICE_ASSIGNMENTS: readonly AssignmentTemplate[] = [
  {
    title: 'The Missing Patrol',
    kind: 'camp',
    objectives: ['tracks', 'escort'],
    brief: 'Hear the watch captain’s last report, then find the missing traveler and bring them out alive.',
  },
  {
    title: 'Survey the River Approach',
    kind: 'river',
    objectives: ['survey', 'cache'],
    brief:
      'The lord needs a defensible crossing. Obtain the officer’s instructions, survey the landing and recover the abandoned supplies.',
  },
  {
    title: 'Silence on the Mountain Road',
    kind: 'pass',
    objectives: ['tracks', 'enemy', 'guardian'],
    brief:
      'Trade has stopped on the mountain route. Hear the captain, find the tracks and clear both threats before reporting.',
  },
  {
    title: 'The Stolen Muster Rolls',
    kind: 'camp',
    objectives: ['tracks', 'guardian', 'cache'],
    rank: 2,
    brief:
      'A bandit captain has stolen the garrison’s records. Follow the patrol orders, defeat the captain and recover the chest.',
  },
  {
    title: 'A Winter Storehouse',
    kind: 'mine',
    objectives: ['survey', 'escort'],
    rank: 2,
    brief:
      'The lord has promised relief. Inspect the old workings and escort the stranded prospector back to the road.',
  },
  {
    title: 'The Border Shrine Compact',
    kind: 'temple',
    objectives: ['shrine', 'survey', 'escort'],
    rank: 3,
    brief:
      'Copy the old boundary inscription, inspect the disputed land and escort its keeper to safety. Your report will shape the lord’s claim.',
  },
  {
    title: 'Secure the Hidden Approach',
    kind: 'cave',
    objectives: ['survey', 'enemy', 'guardian', 'cache'],
    rank: 4,
    brief:
      'An unmapped cavern offers a route around the garrison. Survey it, defeat its guardians and bring back evidence from the strongbox.',
  },
];

/** By the house that whoever asks keeps. */
export const BUSINESS_ASSIGNMENTS: Readonly<Partial<Record<StructureId, readonly AssignmentTemplate[]>>> & {
  /**
   * The one key that the type guarantees. The others are partial: a house without its own list, or
   * an asker without a house, gives undefined and needs this list instead. None of the trade
   * templates sets a rank.
   */
  readonly default: readonly AssignmentTemplate[];
} = {
  blacksmith: [
    {
      title: 'Ore for a Commission',
      kind: 'mine',
      objectives: ['herbs2', 'cache'],
      brief:
        'The smith’s supplier has gone missing. Speak with the carter, gather mineral samples and recover the supply chest.',
    },
    {
      title: 'Tools in the Old Workings',
      kind: 'mine',
      objectives: ['survey', 'escort'],
      brief: 'Survey the collapsed workings and escort the prospector who knows where the next seam lies.',
    },
  ],
  bookshop: [
    {
      title: 'The Pilgrim’s Lost Manuscript',
      kind: 'temple',
      objectives: ['shrine', 'cache'],
      brief: 'Hear the bookseller’s source, copy the inscription and recover the manuscript chest in the old temple.',
    },
  ],
  stable: [
    {
      title: 'The Missing Groom',
      kind: 'pass',
      objectives: ['tracks', 'escort'],
      brief:
        'A groom has failed to return from the pass. Learn the last known route and bring the traveler back safely.',
    },
  ],
  inn: [
    {
      title: 'Guests Who Never Arrived',
      kind: 'grove',
      objectives: ['tracks', 'escort'],
      brief:
        'The innkeeper is holding rooms for missing travelers. Ask the carter, read the tracks and escort the survivor to the road.',
    },
  ],
  default: [
    {
      title: 'The Lost River Cargo',
      kind: 'river',
      objectives: ['survey', 'cache'],
      brief:
        'The merchant’s river shipment vanished. Speak with the carter, inspect the landing and recover the strongbox.',
    },
    {
      title: 'Herbs for the Winter',
      kind: 'grove',
      objectives: ['herbs', 'herbs2', 'escort'],
      brief:
        'A regular customer needs mountain remedies. Hear the supplier, gather both bundles and bring the keeper back safely.',
    },
    {
      title: 'The Captured Caravan',
      kind: 'camp',
      objectives: ['tracks', 'enemy', 'cache'],
      brief:
        'The store’s goods went missing at a bandit camp. Follow the orders, defeat the lookout and recover the stolen chest.',
    },
  ],
};

/**
 * Leaving out ‘person’ means that a plain SiteObjective cannot index this table until that case is
 * ruled out. Any other new objective fails to compile until it has a label. Some labels serve two
 * settings: herbs2 is mineral samples in the smith’s mine and rare roots in the grove.
 */
export const ASSIGNMENT_OBJECTIVE_LABELS: Readonly<Record<Exclude<SiteObjective, 'person'>, string>> = {
  tracks: 'Read the tracks or patrol orders',
  survey: 'Survey the site',
  enemy: 'Defeat the lookout or first beast',
  guardian: 'Defeat the captain or guardian',
  cache: 'Recover the strongbox',
  shrine: 'Copy the shrine inscription',
  herbs: 'Gather medicinal plants',
  herbs2: 'Gather rare roots or mineral samples',
  escort: 'Bring the traveler safely to the entrance',
};
