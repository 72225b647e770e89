/** Two talks that the head has for the house: for a child's match, and for the oath of a retainer. */
import { formatMon } from '../base/money';
import { ADULT_AGE, adjustBond } from '../people/bonds';
import { pedigreeLevel } from '../people/genes';
import { familyNameOf } from '../people/npc-stats';
import type { Npc } from '../records/people';
import type { ParleySummary, SceneResultText } from '../records/scenes';
import type { GameState } from '../state';
import { canBetrothTo, createBetrothal, isLordlyMatch, matchPrestige, matchPrice } from './betrothals';
import { livingChildById } from './household';
import { areCloseKin } from './kinship';
import { canSwearRetainer, OATH_GIFT, takeRetainer } from './retainers';

const OFFENCE_BOND = -8;
const BOND_PER_BIAS = 14;

/** How a talk is begun. */
export interface HouseTalk {
  npc: Npc;
  subtitle: string;
  bias: number;
}

export interface HouseTalkEnd {
  isAgreed: boolean;
  text: SceneResultText;
  journal: string[];
}

/** Heads and hearts are won alike, but not by the young, and not within a family: they keep to the forms of tea. */
export function manner(state: GameState, npc: Npc): 'court' | 'tea' {
  const { id, ageYears } = state.person;
  return ageYears < ADULT_AGE || areCloseKin(state, id, npc.id) ? 'tea' : 'court';
}

/** On the open road the residents of the last settlement are far away. */
export function isAmongPeople({ scene }: Pick<GameState, 'scene'>): boolean {
  return scene === 'village' || scene === 'estate';
}

/** Somebody who lives in the settlement in which the head is. */
export function residentHere(state: GameState, npcId: string): Npc | undefined {
  return isAmongPeople(state) ? state.npcs.find(({ id, alive }) => id === npcId && alive) : undefined;
}

export function matchPriceText(npc: Npc, favour = ' + 10 favor'): string {
  const prestige = matchPrestige(npc);
  return `${formatMon(matchPrice(prestige))}${isLordlyMatch(prestige) ? favour : ''}`;
}

/** Null when the match cannot be made any more. */
export function beginMatchTalk(state: GameState, childId: string, npcId: string): HouseTalk | null {
  const [child, npc] = [livingChildById(state, childId), residentHere(state, npcId)];
  if (!child || !npc || !canBetrothTo(state, child, npc).ok) return null;
  const subtitle = `You speak for ${child.name} — a settlement of ${matchPriceText(npc, ' and 10 favor')} on the table.`;
  return { npc, subtitle, bias: pedigreeLevel(child) };
}

export function endMatchTalk(state: GameState, childId: string, npc: Npc, talk: ParleySummary): HouseTalkEnd {
  const child = livingChildById(state, childId);
  const betrothal = talk.won && child && createBetrothal(state, child, npc);
  if (betrothal) {
    const gain = `Prestige +${betrothal.matchPrestige}.`;
    const match = `${child.name} is betrothed to ${npc.name}.`;
    return {
      isAgreed: true,
      text: { heading: 'A match is made', lines: [`Hands are clasped and cups exchanged. ${match} ${gain}`] },
      journal: [`${match} House prestige +${betrothal.matchPrestige}.`],
    };
  }
  const family = familyNameOf(npc);
  if (!talk.alarmed) {
    const line = 'The family demurs politely. Perhaps with more standing — or a better season.';
    return { isAgreed: false, text: { heading: 'They demur', lines: [line] }, journal: [] };
  }
  adjustBond(npc, OFFENCE_BOND);
  return {
    isAgreed: false,
    text: {
      heading: 'Offense given',
      lines: [`The offer lands as an insult — the ${family} family shows you the door. Bond −8.`],
    },
    journal: [`The ${family} family takes offense at the offered match.`],
  };
}

/** Null when the oath cannot be asked any more. */
export function beginOathTalk(state: GameState, npcId: string): HouseTalk | null {
  const npc = residentHere(state, npcId);
  if (!npc || !canSwearRetainer(state, npc).ok) return null;
  const subtitle = `You set the oath gift of ${formatMon(OATH_GIFT)} before them and ask for their sword — and their years.`;
  return { npc, subtitle, bias: Math.floor(npc.bond / BOND_PER_BIAS) };
}

export function endOathTalk(state: GameState, npc: Npc, talk: ParleySummary): HouseTalkEnd {
  const { name } = npc;
  if (talk.won && takeRetainer(state, npc)) {
    return {
      isAgreed: true,
      text: {
        heading: `${name} takes the oath`,
        lines: ['They kneel and take the oath. The house has gained a sword.'],
      },
      journal: [`${name} swears to the house of ${familyNameOf(state.person)}.`],
    };
  }
  if (!talk.alarmed) {
    const line = `${name} is honored, but will not leave their life here. Not yet.`;
    return { isAgreed: false, text: { heading: `${name} demurs`, lines: [line] }, journal: [] };
  }
  adjustBond(npc, OFFENCE_BOND);
  const line = 'To be bought like a bushel of rice! Bond −8.';
  return { isAgreed: false, text: { heading: `${name} bristles`, lines: [line] }, journal: [] };
}
