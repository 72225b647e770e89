/** The portraits that are already painted: six for each calling, gender and time of life. */
import type { NpcRole } from '../../rules/records/people';

export const PORTRAIT_CATEGORIES = ['ruler', 'court', 'warrior', 'cleric', 'artisan', 'commoner'] as const;
type PortraitCategory = (typeof PORTRAIT_CATEGORIES)[number];

export const ROLE_PORTRAIT_CATEGORY: Readonly<Record<NpcRole, PortraitCategory>> = {
  emperor: 'ruler',
  lord: 'ruler',
  lady: 'court',
  courtesan: 'court',
  samurai: 'warrior',
  talvo: 'warrior',
  officer: 'warrior',
  monk: 'cleric',
  merchant: 'artisan',
  blacksmith: 'artisan',
  physician: 'artisan',
  peasant: 'commoner',
};

export const ADULT_PORTRAITS = 6;
export const CHILD_PORTRAITS = 6;
export const BABY_PORTRAITS = 4;
