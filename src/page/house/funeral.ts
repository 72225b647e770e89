/** The old head is carried out, and the new one goes home to what is left. */
import { html, type TemplateResult } from 'lit-html';
import type { Funeral } from '../../rules/family/funeral';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import { openBook, sentencesOf, toldProse } from '../stories/book';
import { PLACES } from '../stories/places';

export function openFuneral(state: GameState, lateName: string, funeral: Funeral, onClosed: () => void): void {
  const { guests, procession, left } = funeral;
  const book = openBook('The Funeral', '死', lateName, 'parley', { onClosed });
  const guest = guests[0];
  const turnTo = (name: string, place: keyof typeof PLACES, words: TemplateResult): void =>
    book.turnTo({
      name,
      scene: {
        place: PLACES[place],
        head: stagePerson(headFigure(state)),
        other: guest ? stagePerson(npcFigure(guest)) : null,
        day: state.day,
      },
      caption: `The house of ${familyNameOf(state.person)}`,
      words,
    });
  const page = (title: string, told: string, deed: string, goOn?: () => void): TemplateResult =>
    html`<header class="story-head"><h3>${title}</h3></header>
      ${toldProse(told)}
      <div class="event-choices" style="--turn:${sentencesOf(told).length}">
        <button class="event-choice" data-funeral ?data-close=${!goOn} @click=${() => goOn?.()}>
          <span class="choice-label">${deed}</span>
        </button>
      </div>`;
  turnTo(
    'procession',
    'shrine',
    page('Those who have come', procession, 'Light the incense', () => {
      book.sound('end');
      turnTo('left', 'dusk', page('What is left', left, 'Go home'));
    }),
  );
}
