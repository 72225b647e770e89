/** Clothes and colours of the small figures drawn by hand where a person has no picture yet. */
import type { NpcRole } from '../../rules/records/people';

/**
 * The two belong together: in each row the lit colour is a lighter shade of the body, so change
 * both or the edge no longer reads as light.
 */
interface RobeColours {
  body: string;
  /** The upper edge, where the light falls. */
  lit: string;
}

/**
 * The record must cover each role, so a role added to the type does not compile until it has a row
 * here and in the attire table.
 */
export const ROLE_COLOURS: Readonly<Record<NpcRole, RobeColours>> = {
  talvo: { body: '#3a4a63', lit: '#4d6284' },
  lady: { body: '#6a3a63', lit: '#8a4d80' },
  officer: { body: '#2f4a38', lit: '#3f6249' },
  peasant: { body: '#5a4632', lit: '#725a40' },
  merchant: { body: '#2f5a57', lit: '#3f746f' },
  lord: { body: '#4a3f22', lit: '#6a5a30' },
  emperor: { body: '#5c4a14', lit: '#8a6f1e' },
  monk: { body: '#7a5a2a', lit: '#9a7538' },
  blacksmith: { body: '#3a3a40', lit: '#4d4d55' },
  physician: { body: '#2f5040', lit: '#3f6a54' },
  samurai: { body: '#2f3550', lit: '#3f486e' },
  courtesan: { body: '#7a3a50', lit: '#9a4d68' },
};

/**
 * Hat, swords and robe take only the listed values; a new kind of hat has to be added to the type
 * before a row can use it.
 */
export interface Attire {
  hat: 'none' | 'kasa' | 'eboshi';
  swords: 0 | 1 | 2;
  robe: 'plain' | 'hakama' | 'fine' | 'ornate';
  bald: boolean;
  /** Worn in the hair, by women only. */
  ornament: boolean;
}

/**
 * Rows go by role alone and know nothing of gender. Ladies, courtesans and emperors have the
 * ornament set, so whoever draws the figure must still ask whether it is a woman.
 */
export const ROLE_ATTIRE: Readonly<Record<NpcRole, Attire>> = {
  peasant: { hat: 'kasa', swords: 0, robe: 'plain', bald: false, ornament: false },
  talvo: { hat: 'none', swords: 2, robe: 'hakama', bald: false, ornament: false },
  officer: { hat: 'eboshi', swords: 2, robe: 'hakama', bald: false, ornament: false },
  samurai: { hat: 'none', swords: 2, robe: 'hakama', bald: false, ornament: false },
  lord: { hat: 'eboshi', swords: 1, robe: 'fine', bald: false, ornament: false },
  emperor: { hat: 'eboshi', swords: 0, robe: 'ornate', bald: false, ornament: true },
  lady: { hat: 'none', swords: 0, robe: 'ornate', bald: false, ornament: true },
  courtesan: { hat: 'none', swords: 0, robe: 'ornate', bald: false, ornament: true },
  merchant: { hat: 'none', swords: 0, robe: 'plain', bald: false, ornament: false },
  monk: { hat: 'none', swords: 0, robe: 'plain', bald: true, ornament: false },
  blacksmith: { hat: 'none', swords: 0, robe: 'plain', bald: false, ornament: false },
  physician: { hat: 'eboshi', swords: 0, robe: 'fine', bald: false, ornament: false },
};

/**
 * Colours that do not depend on the role. Shadow and outline are rgba strings with an alpha,
 * letting 60 and 15 per cent of the ground show through; the others are six-digit hex, so code
 * that takes a colour apart cannot treat them all alike.
 */
export const FIGURE_PALETTE = {
  hakama: '#2b2b33',
  collar: '#d8cdb8',
  obi: '#4a3d2a',
  trim: '#c9a227',
  kasa: '#c9a35c',
  kasaShade: '#a5813f',
  eboshi: '#17120e',
  ornament: '#e6b34a',
  body: '#2f3f57',
  bodyLit: '#3d5170',
  skin: '#d9b48f',
  hair: '#14110f',
  sash: '#c1362f',
  blade: '#c8ccd4',
  shadow: 'rgba(0,0,0,0.4)',
  outline: 'rgba(10,8,7,0.85)',
  dark: '#241f1b',
  skinShade: '#b8946f',
} as const;
