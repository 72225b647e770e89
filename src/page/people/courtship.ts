/** Courting, the proposal and what is done in secret: the deeds between grown people who may have more than friendship in mind. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { withChance } from '../../rules/base/rng';
import { isSuccessTier } from '../../rules/days/event-kit';
import {
  beginCourting,
  beginProposal,
  COURTING_COST,
  endCourting,
  endProposal,
  mayCourt,
  mayHaveAffair,
  mayPropose,
  settleLiaison,
} from '../../rules/family/courtship';
import { livingSpouse } from '../../rules/family/household';
import { courtshipBlocker } from '../../rules/family/marriage';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost } from '../../rules/holdings/energy';
import { OUTINGS_TO_PROPOSE } from '../../rules/people/bonds';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { npcBloodInState } from '../shell/faces';
import type { Deed, DeedWith, PlaySitting, Redraw, Section } from '../shell/installed';
import { addJournal } from '../shell/live';
import { sitDown } from '../shell/sittings';
import { playParley } from '../skill/enter';
import { type ApproachCheckOptions, openApproachCheck, playApproach } from '../venues/approach-check';
import { deedRow } from './deed-rows';
import { endOfDay, leafHead } from './friendship';
import { matchForecast, renderMatchPanel, renderMatchStrip } from './match-panel';

/** From this bond on they are told why the head may not court them yet. */
const NEARLY_FRIENDS = 45;

/**
 * Neither side may be married, and the two must differ in gender. It decides whether a refused
 * courtship is explained and whether a match can be considered.
 */
const isUnwedPair = (state: GameState, npc: Npc): boolean =>
  !livingSpouse(state) && !npc.spouse && npc.gender !== state.person.gender;

export const courtThem: DeedWith = (state, redraw, npc) => {
  const gate = mayCourt(state, npc);
  if (!gate.ok) {
    // A refusal is shown, with its reason, only to an unwed pair from a bond of 45 on. At 44 the
    // result is null and the player sees no hint that courting exists.
    return npc.bond >= NEARLY_FRIENDS && isUnwedPair(state, npc)
      ? { label: 'Court them', energy: energyCost('court'), refusal: gate.reason }
      : null;
  }
  // Asked here only for its reason: once enough outings are done but a proposal is still barred,
  // the row says why.
  const words = mayPropose(state, npc);
  // A courtship that another marriage broke off begins again with an outing.
  const wanting = npc.courting && npc.courtStage >= OUTINGS_TO_PROPOSE && !words.ok ? ` · ${words.reason}` : '';
  // The cost stands in `detail` and is checked by hand in `refusal`, since no `price` is given for
  // the row to test or print. The step marks are added only while a courtship is under way.
  return {
    label: npc.courting ? `Courting — an outing (${npc.courtStage}/${OUTINGS_TO_PROPOSE})` : 'Court them — an outing',
    detail: `${COURTING_COST} 文 · a day${wanting}`,
    refusal: state.coin < COURTING_COST ? `An outing needs ${COURTING_COST} 文.` : null,
    energy: energyCost('court'),
    ...(npc.courting && { steps: { done: npc.courtStage, of: OUTINGS_TO_PROPOSE } }),
    run: () => goCourting(state, npc, redraw),
  };
};

function goCourting(state: GameState, npc: Npc, redraw: Redraw): void {
  // Has to succeed before anything else happens; without an outing there is no experience, no
  // journal entry and no sitting.
  const outing = beginCourting(state, npc);
  if (!outing) return;
  grantStatXp(state.person, 'charisma', BASE_STAT_XP);
  const { subtitle, journal } = outing;
  conclude({ journal });
  // The sitting is given the id and not the person, and `playCourting` looks them up again from
  // the state. The subtitle is left out altogether when there is none.
  sitDown(state, 'courting', { npcId: npc.id, ...(subtitle && { subtitle }) }, redraw);
}

export const playCourting: PlaySitting<'courting'> = (state, { npcId, subtitle }, redraw) => {
  const npc = findNpcAnywhere(state, npcId);
  // Somebody who can no longer be found ends the sitting without a parley, and so without a
  // result.
  if (!npc) return;
  playParley({
    mode: 'court',
    npc,
    title: `Courting — ${npcPrefixedName(npc, state)}`,
    subtitle,
    setting: 'teahouse',
    // Applies the result to the state and returns the text for the parley. The day ends
    // separately, when the parley is closed.
    settle(summary) {
      const { text, journal } = endCourting(state, npc, summary);
      conclude({ journal: [journal] });
      return text;
    },
    onClose: () => endOfDay(redraw),
  });
};

/** From this bond on people speak of families. */
const FAMILY_TALK_BOND = 60;

/**
 * Shown to a pair already courting at any bond, and to others from 60 on, provided nothing blocks
 * the marriage. It opens a leaf and has no `run`, so looking at the match costs nothing.
 */
export const considerMatch: DeedWith = (state, _redraw, npc) =>
  isUnwedPair(state, npc) && courtshipBlocker(state, npc) === null && (npc.courting || npc.bond >= FAMILY_TALK_BOND)
    ? { label: 'Consider the match ›', leaf: matchLeaf }
    : null;

const matchLeaf: Section<[npc: Npc]> = (state, _redraw, npc) => html`<h3 class="section">Consider the match</h3>
  ${renderMatchPanel(matchForecast(state, state.person, npc), 'Your children', npcBloodInState(npc))}`;

/**
 * Gives no reason when a proposal is barred; the courting row above is where that is told.
 */
export const proposeToThem: DeedWith = (state, _redraw, npc) =>
  mayPropose(state, npc).ok ? { label: 'Propose marriage', energy: energyCost('propose'), leaf: proposalLeaf } : null;

function proposalLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult | typeof nothing {
  // The leaf asks again, because it is drawn from the state of that moment and the permission may
  // have gone since the row was shown.
  if (!mayPropose(state, npc).ok) return nothing;
  // Carries the energy so that `deedRow` can show it and refuse when too little is left. The act
  // itself is passed beside it.
  const words: Deed = { label: 'Say the words', energy: energyCost('propose') };
  return html`${leafHead(state, `Propose to ${npcPrefixedName(npc, state)}`)}
    ${renderMatchStrip(matchForecast(state, state.person, npc))}
    <p class="hint">
      A proposal is a parley — their family weighs your house against your bond. The match above is what the blood would
      make of it, and it is a range: nothing is rolled until a child is born.
    </p>
    ${deedRow(state, words, 'propose-confirm', 'primary court', () => propose(state, npc, redraw))}`;
}

function propose(state: GameState, npc: Npc, redraw: Redraw): void {
  const proposal = beginProposal(state, npc);
  // What `beginProposal` returns is spread into the sitting, which is how `bias` reaches
  // `playProposal`. Without a proposal no sitting begins.
  if (proposal) sitDown(state, 'proposal', { npcId: npc.id, ...proposal }, redraw);
}

export const playProposal: PlaySitting<'proposal'> = (state, { npcId, bias }, redraw) => {
  const npc = findNpcAnywhere(state, npcId);
  if (!npc) return;
  playParley({
    mode: 'court',
    npc,
    title: `Propose to ${npcPrefixedName(npc, state)}`,
    subtitle: 'The words are rehearsed; your house waits behind you.',
    setting: 'teahouse',
    bias,
    settle(summary) {
      // Granted whatever the answer is. The outing differs: there the experience comes before the
      // parley is played.
      grantStatXp(state.person, 'charisma', BASE_STAT_XP);
      const { text, journal } = endProposal(state, npc, summary);
      conclude({ journal });
      return text;
    },
    onClose: () => endOfDay(redraw),
  });
};

/** How hard it is to be heard in secret. */
const LIAISON_DIFFICULTY = 60;

/**
 * `onDone` must stay after the spread, for `liaison` brings one of its own that ends the day. Here
 * a plain redraw replaces it; in `playLiaison` the original stays in force.
 */
export const meetInSecret: DeedWith = (state, redraw, npc) =>
  mayHaveAffair(state, npc).ok
    ? {
        label: 'A discreet liaison',
        energy: energyCost('affair'),
        // Its evening is played as a sitting, which ends the day by itself.
        run: () => openApproachCheck({ ...liaison(state, npc, redraw), onDone: redraw }),
      }
    : null;

export const playLiaison: PlaySitting<'liaison'> = (state, { npcId, approachId }, redraw) => {
  const npc = findNpcAnywhere(state, npcId);
  // The options are built afresh from the id, and the approach chosen earlier is handed over, so
  // the evening is played under the same terms as the choice.
  if (npc) playApproach(liaison(state, npc, redraw), approachId);
};

/**
 * Shared by the choice of approach and by the evening itself, so that title, difficulty and
 * outcome cannot drift apart.
 */
function liaison(state: GameState, npc: Npc, redraw: () => void): ApproachCheckOptions {
  return {
    sitting: 'liaison',
    title: 'A Discreet Liaison',
    seal: '密',
    flavor: `A folded note, a lantern-lit hour, and ${npcPrefixedName(npc, state)} watching to see what you dare.`,
    stakes: 'Dishonourable, secret, and sometimes fruitful. A scene in the street means scandal.',
    stat: 'charisma',
    difficulty: LIAISON_DIFFICULTY,
    against: npc,
    about: 'tryst',
    approaches: [
      {
        id: 'bold',
        label: 'Throw caution aside',
        detail: '+6 to the roll — but a scandal cuts deeper (Honor −3 more).',
        modifier: 6,
      },
      {
        id: 'humble',
        label: 'Utmost discretion',
        detail: '−4 to the roll; if it becomes a scene, half the shame sticks.',
        modifier: -4,
      },
    ],
    apply({ tier }, approachId) {
      // Whatever is not 'bold' is settled as the discreet way, so a third approach would need its
      // own case here.
      const isBold = approachId === 'bold';
      const { text, journal } = withChance(state, (rng) => settleLiaison(state, npc, tier, isBold, rng));
      // Half the usual experience, and only for a success; a failed evening teaches nothing.
      if (isSuccessTier(tier)) grantStatXp(state.person, 'charisma', BASE_STAT_XP / 2);
      journal.forEach(addJournal);
      return text;
    },
    onDone: () => endOfDay(redraw),
  };
}
