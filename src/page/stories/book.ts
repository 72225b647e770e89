/** The open book in which a story is read: its picture on the left, its words on the right. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import type { StoryQuest } from '../../rules/records/stories';
import { pastChapter } from '../../rules/stories/history';
import { openSounding } from '../audio/effects';
import { typeset } from '../kit/typeset';
import { openModal, redrawModal } from '../shell/modals';
import { openStoryPicture, type StoryScene } from './picture';
import { LOUDNESS, STORY_SOUNDS } from './sounds';

interface Page {
  /** Another name is another page: its words appear anew. */
  name: string;
  words: unknown;
  scene: StoryScene;
  /** Below the picture. */
  caption?: unknown;
}

export interface Book {
  turnTo(page: Page): void;
  sound(name: keyof typeof STORY_SOUNDS): void;
}

export function openBook(title: string, seal: string, subtitle: string): Book {
  const picture = openStoryPicture(title);
  const sounding = openSounding();
  const modal = openModal(title, '', {
    seal,
    subtitle,
    wide: true,
    onClosed() {
      picture.stop();
      sounding.stop();
    },
  });
  let shown = '';
  const book: Book = {
    turnTo({ name, words, scene, caption = nothing }) {
      picture.show(scene);
      redrawModal(
        modal,
        html`<div class="story-book">
          <figure class="story-picture">${picture.canvas}<figcaption>${caption}</figcaption></figure>
          <div class="story-page">${keyed(name, words)}</div>
        </div>`,
      );
      if (shown && shown !== name) {
        // Where all that went before stands above it, the new passage is what is to be read.
        const passage = modal.querySelector('.story-before + .story-prose');
        if (passage) passage.scrollIntoView();
        else modal.querySelector('.modal-body')?.scrollTo({ top: 0 });
      }
      shown = name;
    },
    sound: (name) => sounding.play(STORY_SOUNDS[name], LOUDNESS),
  };
  book.sound('page');
  return book;
}

/** Sentence after sentence, as somebody tells it. `after` sentences have been told before. */
export function toldProse(text: string, after = 0): TemplateResult {
  return html`<p class="story-prose">${sentencesOf(text).map(
    (sentence, at) => html`<span style="--turn:${after + at}">${sentence}</span> `,
  )}</p>`;
}

/** Quotation marks that close a sentence stay with it. */
export const sentencesOf = (text: string): string[] =>
  typeset(text)
    .match(/.+?(?:[.!?:]”?(?=\s|$)|$)/g)
    ?.map((sentence) => sentence.trim())
    .filter(Boolean) ?? [];

/** Of a story that is over all lies open; its last words are read above. */
export function earlierChapters({ history, status }: StoryQuest): TemplateResult | typeof nothing {
  const isOver = status === 'done';
  const past = isOver ? history.slice(0, -1) : history;
  if (past.length === 0) return nothing;
  return html`<details class="story-past" ?open=${isOver}>
    <summary>Earlier chapters</summary>
    <ol>
      ${past.map(pastChapter).map(({ title, text }) => html`<li><b>${title}</b>${typeset(text)}</li>`)}
    </ol>
  </details>`;
}
