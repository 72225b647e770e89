/** Who takes a room at an inn when nobody of a rare line is on the road, one kind after the other. */
import type { NpcRole } from '../../rules/records/people';

export const WAYFARERS: readonly { readonly role: NpcRole; readonly title: string }[] = [
  { role: 'talvo', title: 'A traveling veteran with an unfinished vow' },
  { role: 'physician', title: 'A road physician collecting remedies and stories' },
  { role: 'blacksmith', title: 'A wandering smith seeking a place for a new forge' },
  { role: 'courtesan', title: 'A traveling performer with songs from distant provinces' },
  { role: 'merchant', title: 'An itinerant trader following the seasonal markets' },
  { role: 'monk', title: 'A pilgrim keeping a record of the roads' },
];
