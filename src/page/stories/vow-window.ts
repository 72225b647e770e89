/** The vow is followed here: all that has been found out, and the word that the head gives in the end. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { WANDERER_VOW_TITLE } from '../../data/stories/wanderer-vow';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { Npc } from '../../rules/records/people';
import type { WandererQuest } from '../../rules/records/stories';
import type { GameState } from '../../rules/state';
import {
  advanceWandererVow,
  isWithVowGiver,
  LAPSED_VOW,
  startWandererVow,
  type VowAnswer,
  vowInHand,
  vowTask,
} from '../../rules/stories/wanderer-vow';
import { nodeNameOrId } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { runningGame } from '../shell/live';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import { openBook, sentencesOf, toldProse } from './book';
import { VOW_PLACE } from './places';

export function openVowWindow(npc?: Npc): void {
  const state = runningGame();
  // A new vow needs somebody to swear it. Read from the journal, where no `npc` is given, the
  // window opens just for a vow that exists.
  if (!state.wandererQuest) {
    if (!npc || !startWandererVow(state, npc)) return;
    conclude();
  }
  // Either the vow was there before or `startWandererVow` has succeeded, hence the assertion.
  const vow = state.wandererQuest!;
  const book = openBook(WANDERER_VOW_TITLE, '鐘', vow.giverName);
  // The person spoken to stands in when the lookup finds nobody; with neither, the other side of
  // the scene stays empty.
  const giver = findNpcAnywhere(state, vow.giverId) ?? npc;
  // An heir only reads of it.
  const head = vow.ownerId === state.person.id ? stagePerson(headFigure(state)) : null;

  // The page is named by the number of entries, so the name changes when a page has been added and
  // stays when an answer led nowhere.
  const show = (): void =>
    book.turnTo({
      name: `${vow.history.length}`,
      scene: { place: VOW_PLACE, head, other: giver ? stagePerson(npcFigure(giver)) : null, day: state.day },
      caption: vow.giverName,
      words: vowPage(state, vow, npc, give),
    });

  const give = (answer: VowAnswer): void => {
    if (!npc) return;
    // `advanceWandererVow` returns a text in either case. Whether the vow moved on shows in the
    // length of its history, which must therefore be taken beforehand.
    const pages = vow.history.length;
    const told = showLevelGain(() => advanceWandererVow(state, npc, answer));
    const isNew = vow.history.length > pages;
    if (isNew) book.sound(vow.status === 'done' ? 'end' : 'word');
    // What was told goes to the journal both ways; the toast is added when no new page carries it.
    conclude({ journal: [told], ...(!isNew && { toast: told }) });
    show();
  };
  show();
}

function vowPage(
  state: GameState,
  vow: WandererQuest,
  npc: Npc | undefined,
  give: (answer: VowAnswer) => void,
): TemplateResult {
  const { history, status, stage, giverName, origin, campName, templeName } = vow;
  // With entries A, B, C, `latest` is C and `earlier` is B, A. The return value turns `earlier`
  // round again, so the reader gets A, B and then C. An empty history gives an empty text.
  const [latest = '', ...earlier] = history.toReversed();
  // While a task is still open its text disables every answer and is printed beneath each label,
  // so the player sees why.
  const task = vowTask(state, vow);
  const isReady = isWithVowGiver(state, vow, npc) && !task;
  const answer = (id: VowAnswer, label: string): TemplateResult =>
    html`<button class="event-choice" data-vow=${id} ?disabled=${!isReady} @click=${() => give(id)}>
      <span class="choice-label">${label}</span>
      ${task ? html`<span class="choice-detail">${task}</span>` : nothing}
    </button>`;
  // Stage 0 wants the camp and stage 1 the temple. Stage 2 lies past the end, so `wanted` is
  // undefined and the sentence about the map is left out.
  const wanted = [campName, templeName][stage];
  const next = (): TemplateResult => html`
    <p class="story-task">
      ${wanted ? `Explore the world map to find ${wanted}.` : nothing} Return to ${giverName} at the inn in
      ${nodeNameOrId(state, origin)} after each investigation.
    </p>
    <div class="event-choices" style="--turn:${sentencesOf(latest).length}">
      ${
        stage === 2
          ? html`${answer('oath', 'Accept their oath as a retainer')}${answer('release', 'Release them to tend the memorial')}`
          : answer('continue', 'Share what you found')
      }
    </div>`;
  // A finished vow shows its history alone. An active one ends with the next step if it is in
  // hand, otherwise with the reason in place of the buttons.
  return html`${earlier.toReversed().map((page) => html`<p class="story-before">${page}</p>`)} ${toldProse(latest)}
    ${status === 'done' ? nothing : vowInHand(state) ? next() : html`<p class="why">${LAPSED_VOW}</p>`}`;
}
