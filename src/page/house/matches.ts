/** Matches for a grown child of the house: who is there, what the children would be, and the talk with the family. */
import { html, type TemplateResult } from 'lit-html';
import { betrothalCandidates, canBetrothTo, matchPrestige } from '../../rules/family/betrothals';
import { matchPriceText, residentHere } from '../../rules/family/house-talks';
import { livingChildById } from '../../rules/family/household';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { matchForecast, renderMatchPanel } from '../people/match-panel';
import { faceFrame } from '../people/member-card';
import { memberFaceUrl, metFaceUrl, npcBloodInState } from '../shell/faces';
import { backButton, backToHouse, linkButton, prospectList, prospectRow } from './prospects';
import { negotiateMatch } from './tea-talk';
import type { TurnTo } from './views';

export function matchesFor(state: GameState, childId: string, turnTo: TurnTo): TemplateResult {
  // `childId` must be a living child of the house. The result is used without a check, so a view
  // kept open past the child's death cannot be drawn from here.
  const child = livingChildById(state, childId)!;
  // The rows are built before `prospectList` decides what to show. On the road it drops them for
  // its own text, and the sentence about no fitting match appears when there are people here but
  // the list of candidates is empty.
  return html`<p class="hint">
      Arrange a match for ${child.name} (${child.ageYears} yrs). The settlement is paid at the betrothal; the wedding
      follows when both have come of age (18+). A match of standing raises the house’s prestige.
      <i>Consider the match</i> reads what a pairing’s children would likely be; <i>read their sheet</i> reads the
      prospect themselves.
    </p>
    ${prospectList(
      state,
      betrothalCandidates(state, child).map((npc) => matchRow(state, child, npc, turnTo)),
      'No fitting match lives in this village. Travel — other rosters hold other names.',
    )}
    ${backToHouse(turnTo)}`;
}

/**
 * The gate decides between button and refusal: when `canBetrothTo` says no, `prospectRow` prints
 * its reason in place of "Negotiate ›". The two links stay in either case, so a prospect who is
 * refused can still be read about.
 */
function matchRow(state: GameState, child: Person, npc: Npc, turnTo: TurnTo): TemplateResult {
  // Ids and not the people themselves, because the views look both up again in the state when they
  // are drawn.
  const pair = { childId: child.id, npcId: npc.id };
  return prospectRow(state, npc, {
    about: `${npc.age} yrs · House of ${familyNameOf(npc)} · ${npc.title}`,
    price: html`<b>Prestige +${matchPrestige(npc)}</b> · ${matchPriceText(npc)}`,
    gate: canBetrothTo(state, child, npc),
    act: 'Negotiate ›',
    // `negotiateMatch` asks once more whether the talk can begin, and turns back to this list if
    // it cannot, so the row may be older than the state.
    run: () => negotiateMatch(state, child.id, npc.id, turnTo),
    links: [
      linkButton('Consider the match ›', () => turnTo({ mode: 'match', ...pair })),
      linkButton('Read their sheet ›', () => turnTo({ mode: 'candidate', from: 'betroth', ...pair })),
    ],
  });
}

export function matchPage(
  state: GameState,
  { childId, npcId }: { childId: string; npcId: string },
  turnTo: TurnTo,
): TemplateResult {
  // Both must still be found: the child among the living children, the prospect among the
  // residents here. Neither result is checked, so this view must not be turned to for somebody who
  // has moved on or died.
  const child = livingChildById(state, childId)!;
  const npc = residentHere(state, npcId)!;
  // The two faces come from different sources, `memberFaceUrl` for one of the house and
  // `metFaceUrl` for somebody met outside it. The forecast is worked out again at each drawing.
  // The way back needs the child alone, since the list finds its prospects itself.
  return html`<p class="hint">A match between ${child.name} and ${npc.name} — what their children would likely be.</p>
    <div class="pairing">
      <div class="couple">
        ${faceFrame(memberFaceUrl(state, child))}<span title="wed">⚭</span>${faceFrame(metFaceUrl(state, npc))}
      </div>
      ${renderMatchPanel(matchForecast(state, child, npc), 'Their children', npcBloodInState(npc))}
    </div>
    ${backButton('Back to the matches', () => turnTo({ mode: 'betroth', childId }))}`;
}
