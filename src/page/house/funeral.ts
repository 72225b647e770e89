/** The old head is carried out, and the new one goes home to what is left. */
import { html, type TemplateResult } from 'lit-html';
import type { Funeral } from '../../rules/family/funeral';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import { openBook, sentencesOf, toldProse } from '../stories/book';
import { PLACES } from '../stories/places';
import { beforeTheTablet } from './funeral-picture';

/**
 * Tells the funeral as a book of two pages: the procession at the shrine, then the house with what
 * is left. The first page's button turns to the second, and the second's carries the closing mark
 * instead. The heir is drawn from the state's present head, so the succession must have taken
 * place before this is called; the dead head is known here only by name.
 */
export function openFuneral(state: GameState, lateName: string, { guests, procession, left }: Funeral): void {
  const { day } = state;
  const book = openBook('The Funeral', '死', lateName, 'parley');
  const heir = stagePerson(headFigure(state));
  // Only the first guest is pictured. With no guests the heir stands alone, and the caption names
  // the house.
  const [guest] = guests;
  // Without goOn the button gets data-close and its click does nothing more. The number of
  // sentences is handed to the styles as --turn.
  const page = (title: string, told: string, deed: string, goOn?: () => void): TemplateResult =>
    html`<header class="story-head"><h3>${title}</h3></header>
      ${toldProse(told)}
      <div class="event-choices" style="--turn:${sentencesOf(told).length}">
        <button class="event-choice" data-funeral ?data-close=${!goOn} @click=${() => goOn?.()}>
          <span class="choice-label">${deed}</span>
        </button>
      </div>`;
  const goHome = (): void => {
    book.sound('end');
    book.turnTo({
      name: 'left',
      scene: { place: PLACES.court, head: heir, other: null, day, company: beforeTheTablet(heir) },
      caption: `The house of ${familyNameOf(state.person)}`,
      words: page('What is left', left, 'Open the shutters'),
    });
  };
  book.turnTo({
    name: 'procession',
    scene: { place: PLACES.shrine, head: heir, other: guest ? stagePerson(npcFigure(guest)) : null, day },
    caption: guest?.name ?? `The house of ${familyNameOf(state.person)}`,
    words: page('Those who have come', procession, 'Light the incense', goHome),
  });
}
