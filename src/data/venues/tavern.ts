/** What the tavern serves and what is wagered there. Prices and stakes in mon. */
import type { NpcRole } from '../../rules/records/people';

export interface Drink {
  id: 'sake' | 'meal';
  name: string;
  price: number;
  heal: number;
  note: string;
}

export const TAVERN_DRINKS: readonly Drink[] = [
  {
    id: 'sake',
    name: 'A cup of sake',
    price: 40,
    heal: 12,
    note: 'The warmth of it loosens the road from your shoulders.',
  },
  {
    id: 'meal',
    name: 'Sake and a hot meal',
    price: 140,
    heal: 35,
    note: 'Rice, grilled fish, and cup after cup — you rise a new man.',
  },
];

export const CHOHAN_STAKES: readonly number[] = [50, 100, 200];
export const DRINKING_STAKE = 150;
/** Against the regular of the tavern. */
export const GOMOKU_STAKE = 150;
/** Among people who know each other. */
export const FRIENDLY_STAKE = 100;

/** Whoever in a town is proud of what they can hold. */
export const DRINKING_REGULARS: readonly { readonly name: string; readonly role: NpcRole }[] = [
  { name: 'a red-faced boatman', role: 'peasant' },
  { name: 'the village toper', role: 'peasant' },
  { name: 'an old campaigner', role: 'samurai' },
  { name: 'a boastful trader', role: 'merchant' },
  { name: 'a stone-faced monk', role: 'monk' },
  { name: 'a barrel of a blacksmith', role: 'blacksmith' },
];

/** How well people of a role play at the board, before their wits are counted. */
export const ROLE_AT_THE_BOARD: Readonly<Record<NpcRole, number>> = {
  emperor: 0.92,
  lord: 0.85,
  monk: 0.82,
  officer: 0.72,
  physician: 0.72,
  samurai: 0.66,
  talvo: 0.6,
  merchant: 0.58,
  lady: 0.55,
  courtesan: 0.55,
  blacksmith: 0.5,
  peasant: 0.4,
};

/** What is said of a player from this strength on. */
export const GOMOKU_REPUTATIONS: readonly (readonly [least: number, words: string])[] = [
  [0.8, 'a formidable player'],
  [0.65, 'a shrewd player'],
  [0.5, 'a steady hand'],
  [0, 'no great player'],
];
