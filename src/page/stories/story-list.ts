/** Stories in lists: those that somebody could begin to tell, and those that are being lived through. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { Npc } from '../../rules/records/people';
import type { StoryQuest } from '../../rules/records/stories';
import type { GameState } from '../../rules/state';
import { isStoryOfHouse, personMet, storyContact, subjectOfHouse } from '../../rules/stories/company';
import { storyClosedReason, storyGateMessage, storyLength } from '../../rules/stories/gate';
import { storyOffers } from '../../rules/stories/offers';
import { storyTitle } from '../../rules/stories/tales';
import type { Section } from '../shell/installed';

/** The words of all stories are fetched with the first one that is read. */
const storyWindow = () => import('./story-window');

/**
 * Only the id of the person is handed on here, whereas `hear` passes the whole `Npc`. Both wait
 * for the window's module before they call it.
 */
async function read(storyId: string, npc?: Npc): Promise<void> {
  (await storyWindow()).openStoryWindow(storyId, npc?.id);
}

async function hear(offerId: string, npc?: Npc): Promise<void> {
  (await storyWindow()).hearStory(offerId, npc);
}

const storyRow = (title: string, line: string, more: unknown, action: TemplateResult): TemplateResult =>
  html`<div class="shop-item">
    <div class="shop-item-info">
      <span class="shop-name">${title}</span>
      <div class="shop-desc">${line}</div>
      ${more}
    </div>
    ${action}
  </div>`;

/**
 * One row serves the journal, the house and a talk; `npc` is given only in a talk and changes the
 * note and what the button hands on.
 */
function toldRow(state: GameState, story: StoryQuest, npc?: Npc): TemplateResult {
  const { id, subjectName, status, stage } = story;
  const isDone = status === 'done';
  const isLeft = storyClosedReason(state, story) !== null;
  // `stage` counts from 0, so stage 2 of a story of five reads "Chapter 3 of 5". A finished story
  // shows "Complete" in place of this text.
  const chapter = `Chapter ${stage + 1} of ${storyLength(story)}${isLeft ? ' · left unfinished' : ''}`;
  // Needs both a person and no message from the gate for that person. Without `npc` it stays
  // undefined, so the journal and the house list never show the note.
  const isAwaited = npc && !storyGateMessage(state, story, npc.id);
  return storyRow(
    storyTitle(story),
    `${subjectName} · ${isDone ? 'Complete' : chapter}`,
    isAwaited ? html`<div class="ready">They know why you have come.</div>` : nothing,
    html`<button class="buy" data-story=${id} @click=${() => read(id, npc)}>${isDone ? 'Read outcome' : 'View story'}</button>`,
  );
}

const offeredRow = (story: StoryQuest, npc?: Npc): TemplateResult =>
  storyRow(
    storyTitle(story),
    `${story.subjectName} · ${storyLength(story)} chapters`,
    nothing,
    html`<button class="primary" data-story-offer=${story.id} @click=${() => hear(story.id, npc)}>Hear their story</button>`,
  );

/** What is going on stands before what is over. */
function storyList(
  state: GameState,
  stories: readonly StoryQuest[],
  offers: readonly StoryQuest[],
  npc?: Npc,
): TemplateResult | typeof nothing {
  // With neither stories nor offers the heading and the hint are left out too.
  if (stories.length + offers.length === 0) return nothing;
  const isOver = (story: StoryQuest): boolean => storyClosedReason(state, story) !== null;
  // Sorted as a copy, because `sort` works in place and the journal passes the array of the state
  // itself. False counts as 0 and true as 1, and equal ones keep their order: over A, open B, over
  // C becomes B, A, C.
  const inOrder = [...stories].sort((a, b) => Number(isOver(a)) - Number(isOver(b)));
  return html`<section class="stories">
    <h3 class="shop-group" data-way="Stories">Stories &amp; promises</h3>
    <p class="hint">
      Personal undertakings unfold over several chapters. Choices, travel and time change their outcome.
    </p>
    ${inOrder.map((story) => toldRow(state, story, npc))} ${offers.map((story) => offeredRow(story, npc))}
  </section>`;
}

/**
 * No offers are passed, so the journal holds only stories already begun.
 */
export const storiesInJournal: Section = (state) => storyList(state, state.storyQuests ?? [], []);

export const storiesOfHouse: Section = (state) =>
  storyList(
    state,
    (state.storyQuests ?? []).filter((story) => isStoryOfHouse(state, story)),
    storyOffers(state),
  );

/**
 * A story belongs to a person who is its subject, its subject within the house, or its present
 * contact. Whoever fills two of these roles still gets one row, as the stories are filtered and
 * not gathered role by role.
 */
export const storiesWith: Section<[npc: Npc]> = (state, _, npc) => {
  const id = personMet(state, npc.id);
  const theirs = (state.storyQuests ?? []).filter((story) =>
    [personMet(state, story.subjectId), subjectOfHouse(state, story)?.id, storyContact(state, story).id].includes(id),
  );
  return storyList(state, theirs, storyOffers(state, npc), npc);
};
