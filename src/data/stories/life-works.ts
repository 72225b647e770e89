/** Household works that some tales ask for before their decision. */
import type { LifeWork } from '../../rules/records/stories';

/**
 * Building on LifeWork means that a field added there becomes available, or required, in these
 * rows too. Omit takes 'baseline' out, so a row that tries to set it is rejected, and the table
 * holds only what is the same for every household. The field added below is optional: a row
 * without it asks nothing of the estate. It cannot be worked out from the key, since 'child-6' and
 * 'monk-5' share 'gathered:herb' and only the first asks for a garden. 'farm' stands for the
 * fields, the other three values for improvements.
 */
interface LifeWorkRow extends Omit<LifeWork, 'baseline'> {
  /** What the estate must have for the tale to be told: fields, or an improvement. */
  requires?: 'farm' | 'kitchen' | 'smokehouse' | 'garden';
}

/**
 * Keys follow the same role and number scheme as TALE_INVESTIGATIONS, so 'lord-8' is the eighth
 * lord tale, the granary without a lock. In a work's own key the colon parts the deed from the
 * goods, and the goods match the row's pantry or meal: 'cooked:rice-fish' goes with meal
 * 'rice-fish', whose hyphen is part of the name. Catches have no colon and use fish instead.
 * 'spouse-3' names no goods at all, because its meal is shared and nothing is handed over. Amounts
 * and time limits, such as the three days of 'merchant-3', stand only in the directions.
 */
export const LIFE_WORKS: Readonly<Record<string, LifeWorkRow>> = {
  'lord-8': {
    key: 'harvested:rice',
    label: 'Bring rice from a new harvest',
    directions:
      'Harvest rice in your estate fields; what is already in store does not count. Bring one portion to the ruler, to be carried in through the open door.',
    pantry: 'rice',
    requires: 'farm',
  },
  'emperor-4': {
    key: 'cooked:porridge',
    label: 'Prepare a plain bowl with your own hands',
    directions:
      'Cook ginger rice porridge in your estate kitchen and keep one bowl uneaten. Bring it to the palace yourself, with the lid on.',
    meal: 'porridge',
    requires: 'kitchen',
  },
  'spouse-3': {
    key: 'shared',
    label: 'Make time for a household meal',
    directions:
      'Cook something in your estate kitchen and share it with everyone who is at home. The accounts can wait; then sit down with your spouse again.',
    requires: 'kitchen',
  },
  'spouse-7': {
    key: 'cooked:porridge',
    label: 'Prepare a meal for the grieving guest',
    directions:
      'Cook ginger rice porridge in your estate kitchen and keep one bowl uneaten. Bring it to your spouse, who will take it in to the guest.',
    meal: 'porridge',
    requires: 'kitchen',
  },
  'child-6': {
    key: 'gathered:herb',
    label: 'Gather without disturbing the roots',
    directions:
      'Gather herbs in your kitchen garden, or wherever they grow wild, and leave the roots in the ground. Bring one portion to your child.',
    pantry: 'herb',
    requires: 'garden',
  },
  'merchant-3': {
    key: 'caught',
    label: 'Supply the stall with a fresh catch',
    directions:
      'Catch a fish at a riverbank, a shore or a river landing. Bring it to the merchant within three days, before it is cooked or sold.',
    fish: 'fresh',
  },
  'merchant-5': {
    key: 'smoked',
    label: 'Show what the salt can preserve',
    directions:
      'Salt and smoke a fresh fish in your estate smokehouse. Bring it to the merchant, who wants to see how long a measure of salt can last.',
    fish: 'smoked',
    requires: 'smokehouse',
  },
  'monk-5': {
    key: 'gathered:herb',
    label: 'Bring a modest offering from the path',
    directions:
      'Gather herbs in a grove, at a river landing, in an old temple garden or on a mountain pass. Bring one portion to the monk, to be burned at the memorial.',
    pantry: 'herb',
  },
  'monk-8': {
    key: 'gathered:greens',
    label: 'Bring food from living ground',
    directions:
      'Gather greens in a grove, at a river landing or in an old temple garden. Bring one portion to the monk; the cook will want to know what soil they came from.',
    pantry: 'greens',
  },
  'peasant-1': {
    key: 'harvested:rice',
    label: 'Begin the grain loan with a real harvest',
    directions:
      'Sow rice in your estate fields and bring the harvest in. Hand one portion to the farmer, so that the first grain lent out comes from above the floor.',
    pantry: 'rice',
    requires: 'farm',
  },
  'peasant-3': {
    key: 'harvested:rice',
    label: 'Bring a share from your own field',
    directions:
      'Take in a harvest of rice from your estate fields, whatever the birds there have left you. Bring one portion to the farmer.',
    pantry: 'rice',
    requires: 'farm',
  },
  'traveler-8': {
    key: 'cooked:rice-fish',
    label: 'Cook the remembered fish and ginger rice',
    directions:
      'Cook fish and ginger rice in your estate kitchen and keep one bowl uneaten. Bring it to the traveler, who will smell it before tasting.',
    meal: 'rice-fish',
    requires: 'kitchen',
  },
};
