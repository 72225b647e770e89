/** What a house builds on its land besides the home itself. */
import type { EstateImprovementId } from '../../rules/records/province';

/**
 * Describes what can be built, not what a house has; the level reached is not part of it.
 */
export interface EstateImprovement {
  readonly id: EstateImprovementId;
  readonly name: string;
  /** Mon for the first level. */
  readonly cost: number;
  /** Until it has settled and can be inspected. */
  readonly days: number;
  /**
   * At most one direct requirement, and none where it is left out. Requirements chain, as the
   * library needs the guesthouse and that needs the kitchen. Keep the chain free of loops, or
   * nothing in the loop could ever be started.
   */
  readonly needs?: EstateImprovementId;
  /**
   * With 1 there is nothing to raise after the first building, as with the smokehouse and the
   * pond; the others here go up to 3.
   */
  readonly topLevel: number;
  /**
   * Text for the reader. The figures in it, such as ten percent or fourteen days, are not fields
   * of this type, so a change to the rule has to be repeated in the words.
   */
  readonly benefit: string;
}

/**
 * The order does not follow the requirements: the pond comes before the garden it needs. Look a
 * requirement up by id instead of expecting it earlier in the list. Kitchen, garden and workshop
 * need nothing. The first level of the library, with all that leads to it, costs 350 + 700 + 600 =
 * 1650 mon and takes 3 + 5 + 5 = 13 days, before any reduction.
 */
export const ESTATE_IMPROVEMENTS: readonly EstateImprovement[] = [
  {
    id: 'kitchen',
    name: 'Family kitchen',
    cost: 350,
    days: 3,
    topLevel: 3,
    benefit: 'Cook hearty recipes; each level improves recovery.',
  },
  {
    id: 'smokehouse',
    name: 'Smokehouse',
    cost: 450,
    days: 4,
    needs: 'kitchen',
    topLevel: 1,
    benefit: 'Preserve fish for fourteen days instead of three.',
  },
  {
    id: 'pond',
    name: 'Fishing pond',
    cost: 650,
    days: 5,
    needs: 'garden',
    topLevel: 1,
    benefit: 'A permanent fishing place inside your estate.',
  },
  {
    id: 'garden',
    name: 'Kitchen garden',
    cost: 250,
    days: 3,
    topLevel: 3,
    benefit: 'Gather herbs, ginger and greens; each level increases the yield.',
  },
  {
    id: 'irrigation',
    name: 'Irrigated terraces',
    cost: 500,
    days: 5,
    needs: 'garden',
    topLevel: 3,
    benefit: 'One extra crop per harvest for every level.',
  },
  {
    id: 'guesthouse',
    name: 'Guest quarters',
    cost: 700,
    days: 5,
    needs: 'kitchen',
    topLevel: 3,
    benefit: 'Host one befriended traveler per level near your home.',
  },
  {
    id: 'workshop',
    name: 'Carpenter’s workshop',
    cost: 550,
    days: 4,
    topLevel: 3,
    benefit: 'Each level reduces later project costs by ten percent.',
  },
  {
    id: 'library',
    name: 'Family study',
    cost: 600,
    days: 5,
    needs: 'guesthouse',
    topLevel: 3,
    benefit: 'Shared meals also give the household learning practice.',
  },
];
