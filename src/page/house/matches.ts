/** Matches for a grown child of the house: who is there, what the children would be, and the talk with the family. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { betrothalCandidates, canBetrothTo, matchPrestige, nearestMatchElsewhere } from '../../rules/family/betrothals';
import { matchPriceText, residentHere } from '../../rules/family/house-talks';
import { livingChildById } from '../../rules/family/household';
import type { MatchPreview } from '../../rules/family/match-preview';
import { daysOnTheRoad } from '../../rules/game/road-list';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { matchForecast, renderMatchPanel, renderMatchReach, renderMatchStrip } from '../people/match-panel';
import { faceFrame } from '../people/member-card';
import { memberFaceUrl, metFaceUrl, npcBloodInState } from '../shell/faces';
import { backButton, backToHouse, linkButton, prospectList, prospectRow } from './prospects';
import { negotiateMatch } from './tea-talk';
import type { TurnTo } from './views';

export function matchesFor(state: GameState, childId: string, turnTo: TurnTo): TemplateResult {
  const child = livingChildById(state, childId)!;
  const matches = betrothalCandidates(state, child).map((npc) => ({ npc, forecast: matchForecast(state, child, npc) }));
  const forecasts = matches.map(({ forecast }) => forecast);
  return html`<p class="hint">
      Arrange a match for ${child.name} (${child.ageYears} yrs). The settlement is paid at the betrothal; the wedding
      follows when both have come of age (18+). A match of standing raises the house’s prestige.
      <i>Consider the match</i> reads what a pairing’s children would likely be; <i>read their sheet</i> reads the
      prospect themselves.
    </p>
    ${prospectList(
      state,
      matches.map(({ npc, forecast }) => matchRow(state, child, npc, [forecast, forecasts], turnTo)),
      'No fitting match lives in this village. Travel — other rosters hold other names.',
    )}
    ${matches.length === 0 ? elsewhere(state, child) : nothing}
    ${backToHouse(turnTo)}`;
}

function elsewhere(state: GameState, child: Person): TemplateResult | typeof nothing {
  const town = nearestMatchElsewhere(state, child);
  if (!town) return nothing;
  const days = daysText(daysOnTheRoad(state, town.pos));
  return html`<p class="hint">People speak of a family in ${town.name} who are looking, too; ${days} by road.</p>`;
}

/** Beside each other, matches are told apart by what their children may become. */
function matchRow(
  state: GameState,
  child: Person,
  npc: Npc,
  [forecast, all]: readonly [MatchPreview, readonly MatchPreview[]],
  turnTo: TurnTo,
): TemplateResult {
  const pair = { childId: child.id, npcId: npc.id };
  return prospectRow(state, npc, {
    about: `${npc.age} yrs · House of ${familyNameOf(npc)} · ${npc.title}`,
    more: html`${renderMatchStrip(forecast)} ${renderMatchReach(forecast, all)}`,
    price: html`<b>Prestige +${matchPrestige(npc)}</b> · ${matchPriceText(npc)}`,
    gate: canBetrothTo(state, child, npc),
    act: 'Negotiate ›',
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
  const child = livingChildById(state, childId)!;
  const npc = residentHere(state, npcId)!;
  return html`<p class="hint">A match between ${child.name} and ${npc.name} — what their children would likely be.</p>
    <div class="pairing">
      <div class="couple">
        ${faceFrame(memberFaceUrl(state, child))}<span title="wed">⚭</span>${faceFrame(metFaceUrl(state, npc))}
      </div>
      ${renderMatchPanel(matchForecast(state, child, npc), 'Their children', npcBloodInState(npc))}
    </div>
    ${backButton('Back to the matches', () => turnTo({ mode: 'betroth', childId }))}`;
}
