/** What people ask for themselves: for each station an ordinary request, and one for those whom they trust. */
import type { NpcRole, SkillKey } from '../../rules/records/people';

/**
 * Describes the favours that people ask on their own account, two for each role. The position in
 * the pair carries the meaning: the first is the ordinary request and gives no item, the second is
 * for a trusted head and names one. The kind decides which of the optional fields matter, since
 * only gathering names something to bring. The foe names at the end stand apart from the pairs and
 * are not tied to a role.
 */
export interface PersonalRequestTemplate {
  readonly title: string;
  /**
   * The same strings serve as quest kinds in the quest tables, where they select who takes the
   * report, so a renamed kind has to change in both places. The optional fields are not bound to
   * the kind by the type: a gathering request without goods or material would still compile.
   */
  readonly kind: 'gather-goods' | 'deliver-letter' | 'escort-pilgrim' | 'bounty-outlaw';
  /** What is to be gathered: goods of trade or of the hunt, or a forging material. */
  readonly goods?: string;
  /**
   * Takes the place of goods and is not added to it: each gathering request sets exactly one of
   * the two. Only the blacksmith’s second request uses it, asking for mat-tamahagane where the
   * first asks for trade-iron.
   */
  readonly material?: string;
  /** Trained on the way. */
  readonly skill: SkillKey;
  /** Given by those who trust the head. */
  readonly item?: string;
  /**
   * Absent from the four bounty requests, those of talvo, samurai, officer and lord, and present
   * on all the others. Whoever shows it must allow for undefined.
   */
  readonly reason?: string;
}

/** The ordinary one first. */
type RequestsOfRole = readonly [PersonalRequestTemplate, PersonalRequestTemplate];

/**
 * The record type asks for an entry for every role, and the tuple for exactly two requests, so a
 * new role or a third request is a compile error. The order inside a pair is not checked: swapping
 * the two would offer the item to strangers. For the peasant, index 0 asks for rice and gives no
 * item, while index 1 asks for game and gives an omamori.
 */
export const PERSONAL_REQUESTS: Readonly<Record<NpcRole, RequestsOfRole>> = {
  peasant: [
    {
      title: 'Seed for the Next Harvest',
      kind: 'gather-goods',
      goods: 'trade-rice',
      skill: 'constitution',
      reason: 'The household has eaten into its seed reserve.',
    },
    {
      title: 'Meat for Hungry Neighbors',
      kind: 'gather-goods',
      goods: 'hunt-meat',
      skill: 'constitution',
      item: 'omamori',
      reason: 'Bring game from the wilds for families whose stores have run dry.',
    },
  ],
  merchant: [
    {
      title: 'An Overdue Account',
      kind: 'deliver-letter',
      skill: 'charisma',
      reason: 'Carry the account directly to a trading partner.',
    },
    {
      title: 'A Buyer for Fine Silk',
      kind: 'gather-goods',
      goods: 'trade-silk',
      skill: 'charisma',
      item: 'scholars-brush',
      reason: 'An important customer needs silk for a wedding.',
    },
  ],
  blacksmith: [
    {
      title: 'Iron for the Village Tools',
      kind: 'gather-goods',
      goods: 'trade-iron',
      skill: 'constitution',
      reason: 'The forge needs iron to repair the farmers’ tools.',
    },
    {
      title: 'Steel Worthy of a New Blade',
      kind: 'gather-goods',
      material: 'mat-tamahagane',
      skill: 'kenjutsu',
      item: 'fine-katana',
      reason: 'Recover jewel-steel from a bandit chief’s hoard; ordinary iron will not do.',
    },
  ],
  physician: [
    {
      title: 'Salt for the Infirmary',
      kind: 'gather-goods',
      goods: 'trade-salt',
      skill: 'learning',
      reason: 'The infirmary needs supplies for its patients.',
    },
    {
      title: 'A Patient Needs Safe Passage',
      kind: 'escort-pilgrim',
      skill: 'learning',
      item: 'omamori',
      reason: 'Accompany a recovering patient to a place of rest.',
    },
  ],
  monk: [
    {
      title: 'A Pilgrim on an Unsafe Road',
      kind: 'escort-pilgrim',
      skill: 'constitution',
      reason: 'See a pilgrim safely to the next settlement.',
    },
    {
      title: 'Incense for the Departed',
      kind: 'gather-goods',
      goods: 'trade-incense',
      skill: 'learning',
      item: 'scholars-brush',
      reason: 'The temple is preparing a memorial for families who cannot pay.',
    },
  ],
  lady: [
    {
      title: 'A Letter to Distant Kin',
      kind: 'deliver-letter',
      skill: 'politics',
      reason: 'Deliver a family letter into trustworthy hands.',
    },
    {
      title: 'Dye for the Household',
      kind: 'gather-goods',
      goods: 'trade-indigo',
      skill: 'charisma',
      item: 'lamellar',
      reason: 'Supply the dyers preparing cloth for the household retainers.',
    },
  ],
  courtesan: [
    {
      title: 'Tea Before the Performance',
      kind: 'gather-goods',
      goods: 'trade-tea',
      skill: 'charisma',
      reason: 'Guests are expected, but the tea chest is empty.',
    },
    {
      title: 'A Friend’s Safe Journey',
      kind: 'escort-pilgrim',
      skill: 'charisma',
      item: 'courtiers-fan',
      reason: 'A close friend needs a discreet, dependable escort.',
    },
  ],
  talvo: [
    {
      title: 'Food for the Road',
      kind: 'gather-goods',
      goods: 'trade-fish',
      skill: 'constitution',
      reason: 'A wandering swordsman needs provisions for the next journey.',
    },
    { title: 'An Old Enemy on the Road', kind: 'bounty-outlaw', skill: 'kenjutsu', item: 'fine-katana' },
  ],
  samurai: [
    {
      title: 'Hide for Armor Repairs',
      kind: 'gather-goods',
      goods: 'hunt-boar-hide',
      skill: 'kenjutsu',
      reason: 'Hunt boar for the tough hide needed to repair armor fittings.',
    },
    { title: 'A Retainer’s Unfinished Duty', kind: 'bounty-outlaw', skill: 'kenjutsu', item: 'lamellar' },
  ],
  officer: [
    {
      title: 'Orders for the Next Garrison',
      kind: 'deliver-letter',
      skill: 'strategy',
      reason: 'Carry sealed orders to the next settlement.',
    },
    { title: 'The Highway Extortionist', kind: 'bounty-outlaw', skill: 'strategy', item: 'lamellar' },
  ],
  lord: [
    {
      title: 'Rice for the Relief Stores',
      kind: 'gather-goods',
      goods: 'trade-rice',
      skill: 'politics',
      reason: 'The granary must supply villages facing a lean season.',
    },
    { title: 'A Threat to the House', kind: 'bounty-outlaw', skill: 'strategy', item: 'naginata' },
  ],
  emperor: [
    {
      title: 'A Message Under Seal',
      kind: 'deliver-letter',
      skill: 'politics',
      reason: 'Carry a sealed message beyond the capital.',
    },
    {
      title: 'An Offering for the Court',
      kind: 'gather-goods',
      goods: 'trade-incense',
      skill: 'politics',
      item: 'lamellar',
      reason: 'Obtain incense for an important court observance.',
    },
  ],
};

/** Outlaws whom somebody has an account to settle with. */
export const PRIVATE_FOE_FAMILIES = ['Red Reed', 'Broken Spear', 'Black Pine'] as const;
/**
 * Kept apart from the family names, so that the two short lists can be combined: three families
 * and three names allow nine pairs. None of these names stands in the outlaw lists of the quest
 * tables.
 */
export const PRIVATE_FOE_NAMES = ['Gonza', 'Saburo', 'Jiro'] as const;
