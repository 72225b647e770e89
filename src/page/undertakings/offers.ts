/** Work that is to be had: on the notice board of a settlement, and from people who ask for themselves. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { daysOnTheRoad } from '../../rules/game/road-list';
import type { Npc } from '../../rules/records/people';
import type { Quest } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { offerExpeditions } from '../../rules/undertakings/expeditions';
import { npcRequestOffers } from '../../rules/undertakings/personal-requests';
import { villageQuestOffers } from '../../rules/undertakings/quest-board';
import { acceptQuest, isKnownQuest, requestInHand } from '../../rules/undertakings/quests';
import { nodeOf } from '../../rules/world/places';
import { leafHead } from '../people/friendship';
import { conclude } from '../shell/conclude';
import { type DeedWith, personSections, type Redraw, type Section } from '../shell/installed';
import { siteWords, undertakingRow, wayWords } from './promises';
import { hearPromise, told } from './reports';
import { rewardsOf, taskRow } from './task-row';

function take(state: GameState, quest: Quest, redraw: Redraw): void {
  // `acceptQuest` answers in words whether or not the quest was taken, so the words alone do not
  // tell. Asking afterwards if the quest is known decides about the journal; the answer itself is
  // shown either way.
  const answer = acceptQuest(state, quest);
  if (isKnownQuest(state, quest.id)) {
    conclude({ journal: [answer] });
    hearPromise();
  }
  redraw(told(answer));
}

/** `bond` is what binds whoever asks to the head; a notice board asks for none. */
function offerRow(state: GameState, quest: Quest, redraw: Redraw, bond = 100): TemplateResult {
  // A quest that names no bond asks for 0 and is open to anybody.
  const { id, title, giver, giverNpcId, expedition, steps, requiredBond = 0, personalRequest } = quest;
  // Reaching the bond is enough: 40 against a required 40 opens the button, 39 leaves it greyed
  // with "Bond 40 needed". The default of 100 lets a notice board row through for requirements up
  // to that figure.
  const isTrusted = bond >= requiredBond;
  const pays = `pays ${rewardsOf(quest)}`;
  // The giver's name is left out of a personal request that has a known person behind it. The task
  // joins the expedition's reason with the first step, and the filter drops whichever is missing.
  return taskRow({
    title,
    terms: personalRequest && giverNpcId ? pays : `for ${giver} · ${pays}`,
    task: [expedition?.reason, steps[0]].filter(Boolean).join(' '),
    why: expedition ? siteWords(state, expedition.siteId) : farWords(state, quest.targetVillageId),
    action: html`<button class="buy" data-acceptquest=${id} ?disabled=${!isTrusted} @click=${() => take(state, quest, redraw)}>
      ${isTrusted ? 'Take request' : `Bond ${requiredBond} needed`}
    </button>`,
  });
}

/** The way, and the days that it takes, by which the pay can be judged. */
function farWords(state: GameState, villageId: string | null): string {
  // Either sentence can be absent: `wayWords` may return empty text, and an unknown place has no
  // road. The filter keeps such gaps from leaving stray spaces.
  const node = nodeOf(state, villageId ?? '');
  return [wayWords(state, villageId), node && `By road that is ${daysText(daysOnTheRoad(state, node.pos))}.`]
    .filter(Boolean)
    .join(' ');
}

export const noticeBoard: Section = (state, redraw) => {
  // The board keeps its heading even when no quest is offered, and says so beneath. No bond is
  // passed to the rows, so the default applies.
  const offers = villageQuestOffers(state);
  return html`<h3 class="shop-group" data-way="Help sought">Notice board — help sought</h3>
    <p class="hint">
      Undertakings, not afternoon jobs: real roads, real names, paid on completion. Track them in the Journal.
    </p>
    ${offers.map((quest) => offerRow(state, quest, redraw))}
    ${offers.length === 0 ? html`<p class="hint">No one here seeks help this season.</p>` : nothing}`;
};

/**
 * The leaf is handed over as a function and not called here; it is drawn with the state, the
 * redraw and the person once it is opened.
 */
export const askAboutWork: DeedWith = () => ({ label: 'Ask about work', leaf: requestsLeaf });

function requestsLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult {
  // The request in hand steers the whole leaf: expeditions are not drawn up beside it, its own row
  // appears, and the closing hint is withheld. Personal requests are still asked for, and whatever
  // the rules return is listed.
  const inHand = requestInHand(state, npc.id);
  const expeditions = inHand ? [] : offerExpeditions(state, npc);
  const offers = [...expeditions, ...npcRequestOffers(state, npc)];
  // `npc` goes to `undertakingRow` as the one being met, so a request ready to be reported shows
  // no button for finding the person already present. Here the person's real bond is passed to the
  // offers, unlike on the board.
  return html`${leafHead(state, `Requests from ${npc.name}`)}
    <p class="hint">
      Ordinary work needs no bond. Trusted requests show their bond requirement and may include equipment. Complete one
      request at a time for this person; exploration requests avoid your recent assignments. Equipment already owned pays
      half its shop value instead.
    </p>
    ${personSections(state, redraw, npc)} ${inHand ? undertakingRow(state, inHand, npc) : nothing}
    ${offers.map((quest) => offerRow(state, quest, redraw, npc.bond))}
    ${
      !inHand && offers.length === 0
        ? html`<p class="hint">You have completed their requests for this season.</p>`
        : nothing
    }`;
}
