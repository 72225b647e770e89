/** What some stories send the head to find out in the wilds. */
import type { SiteKind, SiteObjective } from '../../rules/records/sites';
import type { FixedStoryKind } from '../../rules/records/stories';

/** The field work of a story: which kind of wild site to search, what must be done there, and the directions. */
interface InvestigationTemplate {
  /**
   * In this file's tables the kind and the brief have to agree on the place, because the compiler
   * cannot compare them. The rows with 'river' speak of a landing, a bank or a river, those with
   * 'camp' of a camp, and likewise for the pass, the temple and the grove. The kind also colours
   * what an objective means: 'tracks' at a camp stands for written orders left lying about, as in
   * 'lord-3' and 'retainer-8', while in the grove of 'monk-2' it means real footprints. Changing
   * the kind of a row therefore means rereading both its objectives and its brief.
   */
  kind: SiteKind;
  /**
   * Two or three steps in each row below, none of them repeated within a row. They stand in the
   * order in which the brief leads through them: 'monk-7' has guardian, person, escort, and its
   * text says to drive the wolf away, speak with the keeper, then bring them down. The type would
   * accept an empty list or a shuffled one, so this order is kept by hand. 'herbs2' is a separate
   * objective from 'herbs': where both appear, the first pass is for herbs and the second for
   * mountain roots.
   */
  objectives: readonly SiteObjective[];
  /**
   * Finished prose without {name} or {head} in it, so it can be shown without filling anything in.
   * It has to give the player a reason for every objective of its row, since the two are tied
   * together by nothing but the wording. For 'retainer-8' the orders answer to 'tracks', the
   * captain to 'guardian' and the supply chest to 'cache'. If an objective is added or dropped,
   * the sentence about it must be added or dropped as well.
   */
  brief: string;
}

/**
 * A key is a tale role, a hyphen and the number of the tale, counted from one in the order of
 * TALE_TEXTS: 'lord-2' belongs to TALE_TEXTS.lord[1], the bridge over the border river. The brief
 * has to suit that tale's evidence; here the shrine remembers the boat whose loss made the
 * ferrymen build. Only some tales have a row, and no spouse tale has one. Because the keys are
 * plain strings, a misspelled key compiles, and looking up a tale without a row gives undefined
 * although the type promises a template. No tale listed here is also in LIFE_WORKS.
 */
export const TALE_INVESTIGATIONS: Readonly<Record<string, InvestigationTemplate>> = {
  'lord-2': {
    kind: 'river',
    objectives: ['survey', 'shrine'],
    brief:
      'The old boundary stones at the landing show whose bank the bridge stands on. Tend the wayside shrine as well; the ferrymen cut something into it for the boat that went down.',
  },
  'lord-3': {
    kind: 'camp',
    objectives: ['tracks', 'enemy'],
    brief:
      'The patrol orders left lying in the camp should say which carts are to be spared. Read them, and deal with the lookout who watches the road.',
  },
  'lord-7': {
    kind: 'pass',
    objectives: ['survey', 'tracks'],
    brief:
      'Check the new map against the boundary stones on the pass. If one of them has been moved, whoever did it will have left tracks.',
  },
  'emperor-2': {
    kind: 'temple',
    objectives: ['shrine', 'survey'],
    brief:
      'The bell was cast at this temple, and the shrine gives the day on which it was first rung. Copy the inscription, then look at the boundary stones, where the exiles were counted as they passed.',
  },
  'emperor-3': {
    kind: 'pass',
    objectives: ['survey', 'shrine'],
    brief:
      'Somebody still keeps the road north in order. Survey the boundary stones at the top of the pass, and see which villages have left their names at the shrine.',
  },
  'emperor-6': {
    kind: 'river',
    objectives: ['tracks', 'survey'],
    brief:
      'Look for the tracks of scouts at the landing. Then read the height of the water against the old boundary stones.',
  },
  'retainer-2': {
    kind: 'temple',
    objectives: ['shrine', 'herbs'],
    brief:
      'The soldier’s company left his name at the temple shrine before it marched on. Copy the inscription, and gather the herbs that grow there; his mother takes them for her chest.',
  },
  'retainer-5': {
    kind: 'river',
    objectives: ['survey', 'tracks'],
    brief:
      'Find the boundary stone against which the wounded man was propped. There is a path up from the bank; follow it and see how far he had to go alone.',
  },
  'retainer-8': {
    kind: 'camp',
    objectives: ['tracks', 'guardian', 'cache'],
    brief:
      'Bandits took the porter’s belongings along with the rest of the baggage. Read the orders lying about the camp, defeat its captain, and search the supply chest.',
  },
  'child-7': {
    kind: 'grove',
    objectives: ['tracks', 'survey'],
    brief:
      'Follow the tracks into the grove, as the map has them. Where it shows a garden wall there should at least be boundary stones.',
  },
  'merchant-2': {
    kind: 'river',
    objectives: ['survey', 'herbs'],
    brief:
      'Survey the bank where the dyers draw their water. Gather what herbs are left there, so that they can be tried in a small vat.',
  },
  'monk-1': {
    kind: 'temple',
    objectives: ['shrine', 'survey'],
    brief:
      'The founder of the bell is buried at the old temple, and his shrine lists every gift. Copy the list, then survey the boundary stones: the land was a gift too.',
  },
  'monk-2': {
    kind: 'grove',
    objectives: ['tracks', 'shrine'],
    brief:
      'Some of the tracks leading into the grove are a fox’s, and some are smaller than yours and wear sandals. Follow them, and tend the shrine; its roof is the only dry place.',
  },
  'monk-7': {
    kind: 'pass',
    objectives: ['guardian', 'person', 'escort'],
    brief:
      'The keeper of the pass saw the pilgrim last, and is cut off up there by a wolf. Drive it away, speak with the keeper, and bring them down to the road.',
  },
  'peasant-4': {
    kind: 'river',
    objectives: ['survey', 'herbs'],
    brief:
      'If the river is to blame, the water will taste the same at the landing. Try it by the boundary stones, and bring back the herbs that settle a stomach full of iron.',
  },
  'peasant-8': {
    kind: 'pass',
    objectives: ['tracks', 'survey'],
    brief:
      'The herds once went up to the pass by this strip. Follow what is left of their tracks, and measure how far apart the old boundary stones stand.',
  },
  'traveler-1': {
    kind: 'temple',
    objectives: ['shrine', 'guardian', 'cache'],
    brief:
      'The outlawed house had its graves at this temple. Copy the names at the shrine, drive off the wolf that has moved in, and open the strongbox it sleeps beside.',
  },
  'traveler-3': {
    kind: 'grove',
    objectives: ['herbs', 'herbs2'],
    brief:
      'Boiled together, two plants from this grove take away most pain. Gather the medicinal herbs, and then the mountain roots, which need patience and a digging stick.',
  },
  'traveler-4': {
    kind: 'river',
    objectives: ['survey', 'shrine'],
    brief:
      'The worn place on the map begins at a river landing. Compare it with the boundary stones, and see what the shrine calls the road that goes on from there.',
  },
};

/** The field work of the four fixed stories. */
export const FIXED_INVESTIGATIONS: Readonly<Record<FixedStoryKind, InvestigationTemplate>> = {
  granary: {
    kind: 'camp',
    objectives: ['tracks', 'guardian', 'cache'],
    brief:
      'The carters saw the captain’s carts turn off toward an abandoned camp, and it is not abandoned now. Find the orders that were left there, and open the chest that is being guarded.',
  },
  letters: {
    kind: 'grove',
    objectives: ['herbs', 'herbs2'],
    brief:
      'The physician knows two remedies for this fever and has seen both in the same grove. Gather the herbs, then dig for the mountain roots.',
  },
  water: {
    kind: 'river',
    objectives: ['survey', 'shrine'],
    brief:
      'Two copies of the agreement name different stones. Look at the stones themselves, by the river landing, and compare them with the inscription at the old shrine.',
  },
  'child-path': {
    kind: 'temple',
    objectives: ['survey', 'shrine'],
    brief:
      'The teacher is making the yearly journey to the old temple and could use a second pair of legs. Walk its boundary from stone to stone, and copy the inscription at the shrine.',
  },
};

/** Tales whose work chapter has a text of its own. */
export const TALE_WORK_TEXTS: Readonly<Record<string, string>> = {
  'spouse-5':
    'A potter has lent you a broken practice bowl, to be fitted together and sealed by the two of you. The one from the wedding stays on its shelf, and nobody is to touch it until your spouse has decided.',
};
