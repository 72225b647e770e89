/** The player's house: its crests, its standing, what a match is worth, and what its newborn are called. */
import type { GeneSlot, NpcRole } from '../../rules/records/people';

export const CREST_KANJI = ['桜', '梅', '菊', '藤', '鶴', '亀', '竹', '松', '葵', '桐', '波', '月'] as const;

/** The prestige from which a house is spoken of so. */
export const PRESTIGE_TIERS = [
  ['Unknown', 0],
  ['Minor', 15],
  ['Notable', 40],
  ['Great', 90],
  ['Illustrious', 160],
] as const;

/** The prestige that a promise to a resident of this role brings the house. */
export const MATCH_PRESTIGE: Readonly<Record<NpcRole, number>> = {
  lord: 40,
  emperor: 40,
  samurai: 16,
  officer: 16,
  lady: 12,
  courtesan: 12,
  merchant: 8,
  blacksmith: 8,
  physician: 8,
  monk: 8,
  peasant: 4,
  talvo: 4,
};

export const HOUSE_BOY_NAMES = ['Ichiro', 'Hiroshi', 'Takeshi', 'Sora', 'Ren', 'Kaito', 'Riku', 'Satoshi'] as const;
export const HOUSE_GIRL_NAMES = ['Aya', 'Emi', 'Hana', 'Kiku', 'Mai', 'Rin', 'Yuki', 'Sana'] as const;

/** What the family calls each part of a newborn's face. */
export const GENE_SLOT_WORDS: Readonly<Record<GeneSlot, string>> = {
  faceVariant: 'bones',
  shape: 'bones',
  skin: 'colouring',
  eyes: 'eyes',
  brows: 'brow',
  nose: 'nose',
  mouth: 'mouth',
  hair: 'hair',
  beard: 'jaw',
  hairColor: 'hair colour',
  marks: 'blood marks',
};
