/** Courting, the proposal and what is done in secret: the deeds between grown people who may have more than friendship in mind. */
import { html, type TemplateResult } from 'lit-html';
import {
  beginCourting,
  beginProposal,
  COURTING_COST,
  endCourting,
  endProposal,
  mayCourt,
  mayPropose,
  OUTINGS_TO_PROPOSE,
} from '../../rules/family/courtship';
import { livingSpouse } from '../../rules/family/household';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost } from '../../rules/holdings/energy';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { Deed, DeedWith, Redraw } from '../shell/installed';
import { playParley } from '../skill/talk/parley';
import { deedRow } from './deed-rows';
import { endOfDay, leafHead } from './friendship';

/** From this bond on they are told why the head may not court them yet. */
const NEARLY_FRIENDS = 45;

const isUnwedPair = (state: GameState, npc: Npc): boolean =>
  !livingSpouse(state) && !npc.spouse && npc.gender !== state.person.gender;

export const courtThem: DeedWith = (state, redraw, npc) => {
  const gate = mayCourt(state, npc);
  if (!gate.ok) {
    return npc.bond >= NEARLY_FRIENDS && isUnwedPair(state, npc)
      ? { label: 'Court them', energy: energyCost('court'), refusal: gate.reason }
      : null;
  }
  return {
    label: npc.courting ? `Courting — an outing (${npc.courtStage}/${OUTINGS_TO_PROPOSE})` : 'Court them — an outing',
    detail: `${COURTING_COST} 文 · a day`,
    refusal: state.coin < COURTING_COST ? `An outing needs ${COURTING_COST} 文.` : null,
    energy: energyCost('court'),
    ...(npc.courting && { steps: { done: npc.courtStage, of: OUTINGS_TO_PROPOSE } }),
    run: () => goCourting(state, npc, redraw),
  };
};

function goCourting(state: GameState, npc: Npc, redraw: Redraw): void {
  const outing = beginCourting(state, npc);
  if (!outing) return;
  grantStatXp(state.person, 'charisma', BASE_STAT_XP);
  conclude({ journal: outing.journal });
  playParley({
    mode: 'court',
    npc,
    title: `Courting — ${npcPrefixedName(npc, state)}`,
    subtitle: outing.subtitle,
    setting: 'teahouse',
    settle(summary) {
      const { text, journal } = endCourting(state, npc, summary);
      conclude({ journal: [journal] });
      return text;
    },
    onClose: () => endOfDay(state, npc, redraw),
  });
}

export const proposeToThem: DeedWith = (state, _redraw, npc) =>
  mayPropose(state, npc).ok ? { label: 'Propose marriage', energy: energyCost('propose'), leaf: proposalLeaf } : null;

function proposalLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult {
  const words: Deed = { label: 'Say the words', energy: energyCost('propose') };
  return html`${leafHead(state, `Propose to ${npcPrefixedName(npc, state)}`)}
    <p class="hint">
      A proposal is a parley — their family weighs your house against your bond. The match above is what the blood would
      make of it, and it is a range: nothing is rolled until a child is born.
    </p>
    ${deedRow(state, words, 'propose-confirm', 'primary court', () => propose(state, npc, redraw))}`;
}

function propose(state: GameState, npc: Npc, redraw: Redraw): void {
  const proposal = beginProposal(state, npc);
  if (!proposal) return;
  conclude();
  playParley({
    mode: 'court',
    npc,
    title: `Propose to ${npcPrefixedName(npc, state)}`,
    subtitle: 'The words are rehearsed; your house waits behind you.',
    setting: 'teahouse',
    bias: proposal.bias,
    settle(summary) {
      grantStatXp(state.person, 'charisma', BASE_STAT_XP);
      const { text, journal } = endProposal(state, npc, summary);
      conclude({ journal });
      return text;
    },
    onClose: () => endOfDay(state, npc, redraw),
  });
}
