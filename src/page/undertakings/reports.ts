/** Telling people that their work is done, face to face or in the hall of a lord. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { findMaterial, hasMaterials, materialCount } from '../../rules/holdings/materials';
import { courtRankName, currentServiceRank, isNaming } from '../../rules/lords/service';
import type { Npc } from '../../rules/records/people';
import type { Commission, Quest } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { markBanditCommissionsReady, patronNpc } from '../../rules/undertakings/commission-ledger';
import { reportCommission } from '../../rules/undertakings/commission-work';
import { commissionsToReport } from '../../rules/undertakings/contacts';
import { activeQuests, canCompleteQuest, completeQuest, questGiverNpc } from '../../rules/undertakings/quests';
import { beginForging } from '../../rules/undertakings/smith-quest';
import { isInVillage } from '../../rules/world/places';
import { hearOnce } from '../audio/effects';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { Redraw, Section } from '../shell/installed';
import { afterNews, newsOf } from '../shell/matters';
import { LOUDNESS, STORY_SOUNDS } from '../stories/sounds';

/** The head gives his word. */
export const hearPromise = (): void => hearOnce(STORY_SOUNDS.word, LOUDNESS);

/**
 * Each argument becomes a paragraph of its own, so callers pass separate lines rather than one
 * joined text.
 */
export const told = (...lines: readonly string[]): TemplateResult =>
  html`<div class="result">${lines.map((line) => html`<p>${typeset(line)}</p>`)}</div>`;

function reportQuest(state: GameState, quest: Quest): TemplateResult {
  // Completing comes first because all that follows depends on its outcome. A refusal returns its
  // reason alone: no experience, no journal entry, and no commission marked as ready.
  const result = completeQuest(state, quest);
  if (!result.ok) return told(result.reason);
  grantStatXp(state.person, 'politics', BASE_STAT_XP);
  // The hunt is one report, the charge it was made for the next.
  const ready = markBanditCommissionsReady(state);
  // The journal gets more than the player reads at once: `levelNotes` are written here but left
  // out of the returned text, which holds the note and the commissions that became ready.
  conclude({ journal: [result.note, ...result.levelNotes, ...ready] });
  return told(result.note, ...ready);
}

/** A rank that is given on the spot is told like one that a messenger brings, and before anything else. */
export function tellRaised(state: GameState, lines: readonly string[], show: Redraw): void {
  // The ranks are read as they stand now, so the caller must have settled the report already. Read
  // any earlier, they would name the old rank and the line about the new one would not be picked
  // out.
  const ranks = [currentServiceRank(state).name, courtRankName(state) ?? ''];
  const isRank = (line: string): boolean => ranks.some((rank) => isNaming(line, rank));
  // Every line goes to exactly one place. Of three lines with one naming a rank, that one joins
  // the notices and the other two are shown by `show`. The push comes before `afterNews`, so the
  // notice is already waiting when the news is dealt with.
  newsOf(state).patronNotices.push(...lines.filter(isRank));
  afterNews(() => show(told(...lines.filter((line) => !isRank(line)))));
}

/**
 * Unlike `reportQuest`, this returns no text to draw. Showing the result may have to wait for news
 * of a rank, so `redraw` is handed on to `tellRaised`.
 */
function reportDuty(state: GameState, commission: Commission, redraw: Redraw): void {
  const lines = reportCommission(state, commission);
  // The journal takes the whole report, including the rank lines that `tellRaised` splits off from
  // what is shown.
  conclude({ journal: lines });
  tellRaised(state, lines, redraw);
}

function laySteel(state: GameState, quest: Quest): TemplateResult {
  // The default `note` is overwritten by the result if that brings one, so `note` is a string even
  // after a refusal. `reason` has no default, which lets the last line prefer it when it is there.
  const { ok, note, reason } = { note: '', ...beginForging(state, quest) };
  if (ok) conclude({ journal: [note] });
  return told(reason ?? note);
}

/** The buttons for everything that can be settled with somebody now. */
export function reportButtons(state: GameState, npc: Npc, redraw: Redraw): TemplateResult[] {
  const button = (label: string, deed: () => void, id: string, isShort = false): TemplateResult =>
    html`<button class="primary" data-report=${id} ?disabled=${isShort} @click=${deed}>${label}</button>`;
  // The giver is compared as an object, not by id, so `npc` must be the very object that
  // `questGiverNpc` finds. `flatMap` lets a quest yield one button or none.
  const quests = activeQuests(state)
    .filter((quest) => questGiverNpc(state, quest) === npc)
    .flatMap((quest) => {
      // A blade at stage 1 is settled entirely inside this branch and does not reach the
      // completion test below. At any other stage it is treated like the rest, apart from its
      // label.
      if (quest.kind === 'forge-blade' && quest.stage === 1) {
        if (!isInVillage(state, quest.targetVillageId ?? '')) return [];
        // Too little steel disables the button instead of hiding it, so the player can still read
        // what is needed and what is held.
        const isShort = !hasMaterials(state, SMITH_QUEST_MATERIALS);
        return [
          button(
            `Lay the steel on the bench — ${steelHeld(state)}`,
            () => redraw(laySteel(state, quest)),
            quest.id,
            isShort,
          ),
        ];
      }
      // This is asked at each drawing to decide whether a button appears. `completeQuest` gives
      // its own verdict on the click, and `reportQuest` shows its reason if that is a refusal.
      if (!canCompleteQuest(state, quest).ok) return [];
      const label = quest.kind === 'forge-blade' ? 'Claim your blade' : `Report: ${quest.title}`;
      return [button(label, () => redraw(reportQuest(state, quest)), quest.id)];
    });
  const duties = commissionsToReport(state)
    .filter((commission) => patronNpc(state, commission) === npc)
    .map((commission) =>
      button(`Report: ${commission.title}`, () => reportDuty(state, commission, redraw), commission.id),
    );
  return [...quests, ...duties];
}

/**
 * With a quantity of 3 needed and 1 in store, a part reads "3× name (hold 1)". A material that is
 * not found goes by its id.
 */
const steelHeld = (state: GameState): string =>
  SMITH_QUEST_MATERIALS.map(
    ({ id, qty }) => `${qty}× ${findMaterial(id)?.name ?? id} (hold ${materialCount(state, id)})`,
  ).join(' · ');

/** In somebody's panel. */
export const businessToSettle: Section<[npc: Npc]> = (state, redraw, npc) => {
  const buttons = reportButtons(state, npc, redraw);
  // The buttons are made first so that the heading can be left out when there are none.
  if (buttons.length === 0) return nothing;
  return html`<h3 class="section">Business to settle</h3>
    <div class="deeds one">${buttons}</div>`;
};
