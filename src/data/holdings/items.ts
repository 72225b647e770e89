/** Everything the head of a house can wear: weapons, armour and charms. Shops list them in this order. */
import type { Equipment } from '../../rules/records/house';
import type { SkillBlock } from '../../rules/records/people';

/**
 * Also the shape of the named blades, which is why reachBonus and history are optional: plain
 * goods leave them out, and a reader has to cope with undefined.
 */
export interface Item {
  /**
   * Has to be unique across ITEMS and the named blades together, so that an id means one thing
   * wherever both are searched.
   */
  id: string;
  name: string;
  /**
   * Tied to the keys of Equipment, so an item cannot name a place that the equipment lacks. The
   * goods here use weapon, armor and charm.
   */
  slot: keyof Equipment;
  /** In mon; a sale brings half. */
  price: number;
  /** Added to the skills of who wears it. */
  statMods: Partial<SkillBlock>;
  description: string;
  /** Earned, never sold in a shop. */
  questOnly?: boolean;
  /** The rest belongs to named blades. */
  reachBonus?: number;
  /**
   * Longer telling beside the description. The four named blades have one, and no entry of ITEMS
   * does.
   */
  history?: string;
}

/**
 * The first two entries are questOnly, so a shop that shows this list has to leave them out; their
 * price still counts for a sale, 4000 mon for the Night Heron. The order follows neither price nor
 * slot, as weapons turn up again after the charms, and a new entry appears in a shop where it is
 * put here. Skills missing from statMods are left as they are, and a value may be negative:
 * lamellar adds 8 to constitution and takes 2 from charisma. The blades of UNIQUE_BLADES are not
 * among these.
 */
export const ITEMS: readonly Item[] = [
  {
    id: 'night-heron',
    name: 'Night Heron',
    slot: 'weapon',
    price: 8000,
    statMods: { kenjutsu: 22, strategy: 7 },
    description: 'A unique blade entrusted to the survivor of the chrysanthemum commission.',
    questOnly: true,
  },
  {
    id: 'imperial-seal',
    name: 'Imperial Witness Seal',
    slot: 'charm',
    price: 7000,
    statMods: { politics: 18, learning: 8 },
    description: 'The emperor’s personal recognition for exposing the plot against the throne.',
    questOnly: true,
  },
  {
    id: 'worn-katana',
    name: 'Worn Katana',
    slot: 'weapon',
    price: 120,
    statMods: { kenjutsu: 3 },
    description: 'A serviceable blade, nicked from hard use.',
  },
  {
    id: 'fine-katana',
    name: 'Fine Katana',
    slot: 'weapon',
    price: 450,
    statMods: { kenjutsu: 8 },
    description: 'Forged by a provincial smith of good repute.',
  },
  {
    id: 'masterwork-katana',
    name: 'Masterwork Katana',
    slot: 'weapon',
    price: 1200,
    statMods: { kenjutsu: 15 },
    description: 'A blade that seems to cut of its own will.',
  },
  {
    id: 'naginata',
    name: 'Naginata',
    slot: 'weapon',
    price: 550,
    statMods: { kenjutsu: 6, strategy: 4 },
    description: 'Reach and control; favoured on the open field.',
  },
  {
    id: 'travelers-garb',
    name: "Traveler's Garb",
    slot: 'armor',
    price: 100,
    statMods: { constitution: 2 },
    description: "Layered cloth against the road's chill.",
  },
  {
    id: 'lamellar',
    name: 'Lamellar Armor',
    slot: 'armor',
    price: 500,
    statMods: { constitution: 8, charisma: -2 },
    description: 'Lacquered plates — heavy, but trusted.',
  },
  {
    id: 'o-yoroi',
    name: 'Ō-yoroi',
    slot: 'armor',
    price: 1300,
    statMods: { constitution: 14, strategy: 3 },
    description: 'The great armor of a mounted commander.',
  },
  {
    id: 'omamori',
    name: 'Omamori of Fortune',
    slot: 'charm',
    price: 150,
    statMods: { charisma: 4 },
    description: 'A shrine charm, warm in the hand.',
  },
  {
    id: 'scholars-brush',
    name: "Scholar's Brush",
    slot: 'charm',
    price: 300,
    statMods: { learning: 6 },
    description: 'Fine bristles that steady the mind.',
  },
  {
    id: 'gunbai',
    name: 'Gunbai War-Fan',
    slot: 'charm',
    price: 400,
    statMods: { strategy: 6 },
    description: 'A signalling fan carried by officers.',
  },
  {
    id: 'courtiers-fan',
    name: "Courtier's Fan",
    slot: 'charm',
    price: 350,
    statMods: { politics: 6 },
    description: 'Opens doors in the right hands.',
  },
  {
    id: 'kunai',
    name: 'Kunai & Shuriken',
    slot: 'weapon',
    price: 700,
    statMods: { kenjutsu: 7, constitution: 2 },
    description: 'Thrown steel and a close blade — the tools of a quiet killing.',
  },
  {
    id: 'kusarigama',
    name: 'Kusarigama',
    slot: 'weapon',
    price: 1400,
    statMods: { kenjutsu: 13, strategy: 3 },
    description: 'Sickle and weighted chain — reach, entangle, and cut.',
  },
  {
    id: 'shinobi-shozoku',
    name: 'Shinobi Shōzoku',
    slot: 'armor',
    price: 800,
    statMods: { constitution: 6, charisma: -1 },
    description: 'Dark, close-fitting cloth that swallows a moving shadow.',
  },
  {
    id: 'grapple',
    name: 'Kaginawa & Smoke',
    slot: 'charm',
    price: 600,
    statMods: { kenjutsu: 3, constitution: 3 },
    description: 'A grappling hook and metsubushi powder — over the wall, and gone.',
  },
];
