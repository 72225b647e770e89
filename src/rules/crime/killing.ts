/** Killing that is no duel, and the kin of whoever was killed. */
import { withChance } from '../base/rng';
import { attackEnergyCost } from '../combat/duel-outcome';
import { spendEnergy } from '../holdings/energy';
import { adjustBond, npcRelatives } from '../people/bonds';
import { killNpc } from '../people/mortality';
import { isChildAge, npcPrefixedName } from '../people/npc-stats';
import { bloodDebtTraits } from '../people/trait-growth';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { addInfamy, currentLordId, loseHonor } from './crime-record';
import { recordCrime } from './crimes';

/** Those who live in the same settlement hate the head; their men swear to take a life for it. Returns the news. */
export function kinVengeance(state: GameState, slain: Npc): string[] {
  let hasSworn = false;
  for (const relative of npcRelatives(state.npcs, slain)) {
    adjustBond(relative, -100);
    if (relative.gender !== 'male' || isChildAge(relative) || relative.spouse) continue;
    relative.grudge = true;
    hasSworn = true;
  }
  if (!hasSworn) return [];
  return [`${slain.name}'s kin swear vengeance — they will draw on you on sight.`, ...bloodDebtTraits(state)];
}

const CHILD_SHAME = 40;
const CHILD_INFAMY = 25;

/** Only told, and never shown. Null when it has not happened. */
export function murderChild(state: GameState, npc: Npc): { text: string; journal: string[] } | null {
  if (!npc.alive || !isChildAge(npc) || !spendEnergy(state, attackEnergyCost(npc, state))) return null;
  const name = npcPrefixedName(npc, state);
  return withChance(state, (rng) => {
    loseHonor(state, CHILD_SHAME);
    const journal = killNpc(state, npc, 'combat', rng);
    const lordId = currentLordId(state);
    const notice = recordCrime(state, lordId, 'murder');
    addInfamy(state, CHILD_INFAMY);
    journal.push(notice, ...kinVengeance(state, npc));
    const wanted = lordId === null ? '' : ', and a bounty is on your head';
    const text =
      `You cut down ${name} — a helpless child. There is no honor in it, and it will not be forgotten. ` +
      `Honor −${CHILD_SHAME}, infamy soars${wanted}. ${notice}`;
    return { text, journal };
  });
}
