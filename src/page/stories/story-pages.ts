/** The pages of a story: a chapter, the way to the next one, what has to be found out before it, and the end. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { placeOnMap } from '../../rules/game/whereabouts';
import { isAtEstate } from '../../rules/holdings/life-record';
import { genderOfLordIn, wordsUnder } from '../../rules/lords/ruler-words';
import type { StoryChapter, StoryChoice, StoryContact, StoryQuest } from '../../rules/records/stories';
import type { GameState } from '../../rules/state';
import { storyChapters } from '../../rules/stories/chapters';
import {
  isWithContact,
  pendingInvestigation,
  storyClosedReason,
  storyGateMessage,
  storyLength,
  WORK_CHAPTER,
} from '../../rules/stories/gate';
import { pastChapter } from '../../rules/stories/history';
import { chapterNow, priceRefusal, storyActivityKind } from '../../rules/stories/play';
import { findEstateSite } from '../../rules/world/estate';
import { nodeNameOrId, wayTo } from '../../rules/world/places';
import { typeset } from '../kit/typeset';
import { siteWords, wayWords } from '../undertakings/promises';
import { earlierChapters, sentencesOf, toldProse } from './book';

/**
 * Supplied by the caller, so the pages only draw and change no state themselves.
 */
interface StoryDeeds {
  choose(choice: StoryChoice): void;
  find(): void;
}

/** Everything that the pages are written from. */
interface Reading {
  state: GameState;
  story: StoryQuest;
  contact: StoryContact;
  /** Whom the head is speaking to. */
  npcId: string | undefined;
  /** The choice that has just been made. */
  made: StoryChoice | null;
}

type Part = TemplateResult | typeof nothing;

/**
 * Picks the page by the first case that fits: the end, a missing chapter, the chapter itself, the
 * reason why the story is closed, the search, and last the way to the contact. The order matters:
 * a pending search holds back the chapter even beside the contact, and the closed reason comes
 * before both pages that send the player somewhere.
 */
export function storyPage(reading: Reading, deeds: StoryDeeds): TemplateResult {
  const { state, story, contact, npcId } = reading;
  // Kept as an inner function so that its early returns all still get the earlier chapters below
  // them.
  const page = (): TemplateResult => {
    if (story.status === 'done') return lastPage(reading);
    const chapter = chapterNow(story);
    if (!chapter) return html`<p class="story-prose">This chapter is unavailable.</p>`;
    const search = pendingInvestigation(state, story);
    if (!search && isWithContact(state, contact, npcId)) return chapterPage(reading, chapter, deeds);
    // Nobody is sent anywhere for a story that cannot go on.
    const closed = storyClosedReason(state, story);
    if (closed) return html`${chapterHead(reading, chapter)} <p class="why">${closed}</p>`;
    return search ? searchPage(reading, chapter) : wayPage(reading, chapter, deeds);
  };
  return html`${page()} ${earlierChapters(story)}`;
}

/** What came of the last choice. Nothing is told twice in a row, and what a decision leads to is told when it is seen. */
function toldLast({ story, made }: Reading, next: string): { words: Part; length: number } {
  // With an empty history this starts from an empty string, which `includes` below finds in any
  // text, so it counts as already told.
  const { text } = pastChapter(story.history.at(-1) ?? '');
  // `stage` has moved on once a choice is made, so the chapter just read lies one before it. At
  // stage 0 there is none and this is undefined.
  const justRead = made ? storyChapters(story)[story.stage - 1]?.text : undefined;
  // Three cases: an outcome that the next text does not contain is told; one that it does contain
  // gives way to the label of the choice just made; without such a choice, or if the outcome is
  // the chapter just read, nothing is said.
  const words = !next.includes(text)
    ? text
    : made && text !== justRead
      ? `“${made.label}.” It has been said, and heard.`
      : '';
  if (!words || words === justRead) return { words: nothing, length: 0 };
  // The length is handed on so that the sentences after these take later turns.
  return { words: html`<div class="story-last">${toldProse(words)}</div>`, length: sentencesOf(words).length };
}

const chapterHead = (
  { state, story, contact }: Reading,
  { title }: StoryChapter,
  more: unknown = nothing,
): TemplateResult =>
  html`<header class="story-head">
    <p class="hint">
      Chapter ${story.stage + 1} of ${storyLength(story)} · ${nodeNameOrId(state, contact.villageId)}${more}
    </p>
    <h3>${typeset(title)}</h3>
  </header>`;

/**
 * Reached only beside the contact with no search pending, yet `gate` may still refuse; then the
 * chapter can be read but no choice can be pressed.
 */
function chapterPage(reading: Reading, chapter: StoryChapter, { choose }: StoryDeeds): TemplateResult {
  const { state, story, npcId } = reading;
  const last = toldLast(reading, chapter.text);
  const gate = storyGateMessage(state, story, npcId);
  const isPlayed = storyActivityKind(story) !== null;
  const cost = story.pendingChoice ? ' · Energy already committed' : html` · 2 energy`;
  // The choices take their turn after all sentences. With 2 sentences told before and 5 in the
  // chapter, the chapter has turns 2 to 6 and the choices 7.
  const said = last.length + sentencesOf(chapter.text).length;
  return html`${last.words} ${chapterHead(reading, chapter, html`${cost}${isPlayed ? ' · Playable activity' : nothing}`)}
    ${toldProse(chapter.text, last.length)} ${gate ? html`<p class="why">${gate}</p>` : nothing}
    <div class="event-choices" style="--turn:${said}">
      ${chapter.choices.map((choice) => choiceButton(reading, choice, gate, () => choose(choice)))}
    </div>`;
}

function choiceButton(
  { state, story }: Reading,
  choice: StoryChoice,
  gate: string | null,
  pick: () => void,
): TemplateResult {
  const { id, label, consequence } = choice;
  const outlook = wordsUnder(genderOfLordIn(state, story.origin), consequence);
  const { pendingChoice } = story;
  // Once a choice is pending, the others are refused, so only the one begun can be resumed.
  const other = pendingChoice && pendingChoice !== id ? 'Finish the activity already begun.' : null;
  // The first reason that is not null wins, and the price is asked only when the other two are
  // silent. A gate already stands above the choices, so the detail keeps the outlook then; other
  // reasons take its place.
  const refusal = gate ?? other ?? priceRefusal(state, choice);
  return html`<button
    class="event-choice"
    data-story-choice=${id}
    ?disabled=${refusal !== null}
    title=${refusal ?? nothing}
    @click=${pick}
  >
    <span class="choice-label">${pendingChoice === id ? 'Resume activity: ' : nothing}${typeset(label)}</span>
    <span class="choice-detail">${typeset(gate ? outlook : (refusal ?? outlook))}</span>
  </button>`;
}

function searchPage(reading: Reading, chapter: StoryChapter): TemplateResult {
  const { state, story, contact } = reading;
  // The assertion holds only as long as `storyPage` comes here solely when `pendingInvestigation`
  // has found something.
  const { siteId, siteName, brief } = story.investigation!;
  // Compared with the chapter's text, though the brief is shown: what the coming chapter will tell
  // is not given away here.
  const last = toldLast(reading, chapter.text);
  return html`${last.words} ${chapterHead(reading, chapter)} ${toldProse(brief, last.length)}
    <p class="story-task">
      Investigate ${siteName}, then return to ${contact.name} in ${nodeNameOrId(state, contact.villageId)}.
    </p>
    <p class="hint">Find its entrance while exploring the world map. ${siteWords(state, siteId)}</p>`;
}

/**
 * Each begins with its own space, because it is set directly behind the name of the village.
 */
const MEETING_PLACES = {
  homestead: ' — in the main house on your estate outside town',
  manor: ' at the manor',
  inn: ' at the inn',
} as const;

/** The estate has an entrance of its own, some way from the town. */
function wayHome(state: GameState): string {
  const site = findEstateSite(state);
  return site ? `${state.homestead!.name} lies ${wayTo(placeOnMap(state), site)}.` : '';
}

const IN_PERSON = 'The conversation must take place in person.';

/** `gate` is what keeps the chapter from beginning here. */
function wayOn(state: GameState, { villageId, meeting }: StoryContact, gate: string): string {
  // These cases go by the opening words of the message from `storyGateMessage`. If the wording
  // changes there, it must change here too, or the directions are silently lost. Any other
  // message, even an empty one, passes through as it is.
  if (gate.startsWith('Find and speak')) return IN_PERSON;
  if (!gate.startsWith('Continue in')) return gate;
  if (meeting !== 'homestead') return `${gate} ${wayWords(state, villageId)}`;
  // In the courtyard nobody is sent back to the town.
  return isAtEstate(state) ? IN_PERSON : `${gate} ${wayHome(state)}`;
}

/**
 * `choose` is not taken up here: away from the contact the only deed is to look for them.
 */
function wayPage(reading: Reading, chapter: StoryChapter, { find }: StoryDeeds): TemplateResult {
  const { state, story, contact, npcId } = reading;
  const { name, role, villageId, meeting } = contact;
  const last = toldLast(reading, chapter.text);
  // The work and its directions belong to one chapter; at other stages they stay hidden even if
  // the story carries them.
  const work = story.stage === WORK_CHAPTER ? story.lifeWork : undefined;
  const why = wayOn(state, contact, storyGateMessage(state, story, npcId) ?? '');
  return html`${last.words} ${chapterHead(reading, chapter)}
    ${work ? html`<p class="story-work"><b>${work.label}</b>${typeset(work.directions)}</p>` : nothing}
    <p class="story-task">
      Find and speak with ${name}, ${role}, in ${nodeNameOrId(state, villageId)}${meeting ? MEETING_PLACES[meeting] : nothing}.
    </p>
    ${why ? html`<p class="hint">${why}</p>` : nothing}
    <button class="primary" data-story-find @click=${find}>
      ${meeting === 'homestead' ? 'Directions to your home' : `Find ${name}`}
    </button>`;
}

/** The last words, and apart from them what the story has brought. */
function lastPage({ story, made }: Reading): TemplateResult {
  const { ending = 'This undertaking is complete.', history } = story;
  const { text } = pastChapter(history.at(-1) ?? '');
  // Splits the ending behind the last entry of the history. If that is "She came home." and the
  // ending "She came home. The house gains honour.", the gains are "The house gains honour." Where
  // the ending does not start with the entry, or adds nothing, this stays empty and the whole
  // ending is told as one.
  const gains = text && ending.startsWith(text) ? ending.slice(text.length).trim() : '';
  // Empty unless a choice was just made, so a reader who opens the finished story later gets the
  // full words.
  const justRead = made ? (storyChapters(story).at(-1)?.text ?? '') : '';
  // Takes out the last chapter's text if the words repeat it. Replacing an empty string by an
  // empty one changes nothing.
  const words = (gains ? text : ending).replace(justRead, '').trim();
  return html`<i class="story-end" aria-hidden="true">完</i>
    <header class="story-head"><h3>What was remembered</h3></header>
    ${toldProse(words)}
    ${gains ? html`<p class="story-gains" style="--turn:${sentencesOf(words).length}">${typeset(gains)}</p>` : nothing}`;
}
