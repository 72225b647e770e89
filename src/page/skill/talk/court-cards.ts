/** Below the audience hall: a card for each courtier, and what can be said to the whole room. */
import { html, type TemplateResult } from 'lit-html';

interface CourtierCard {
  id: string;
  name: string;
  /**
   * Picks the class `court-bloc-0` or `court-bloc-1`, so the two sides can be styled apart.
   */
  bloc: 0 | 1;
  /** Null while nobody has read them. */
  mood: { band: string; glyph: string; label: string } | null;
  /** 0 to 1. */
  sway: number;
}

/** Only heard: a card has no room for it. */
function withoutArticle(name: string): unknown {
  // The article must open the name in lower case: "the envoy" splits into "the " and "envoy". The
  // space stays with the article, so both parts join up as before. Without a match the empty list
  // leaves `article` undefined, and the name comes back whole.
  const [, article, title] = /^(an? |the )(.+)$/.exec(name) ?? [];
  return article ? html`<i class="heard">${article}</i>${title}` : name;
}

/**
 * A `sway` of 0.6 gives round(2.4) = 2: two full dots, two empty. It must keep to 0 to 1, since
 * `repeat` throws on a negative count. The buttons have no handlers of their own; a click bubbles
 * to the caller's listener, which reads `data-court-act` and, where one courtier is meant,
 * `data-cid`.
 */
export function courtActions(courtiers: readonly CourtierCard[]): TemplateResult {
  return html`
    <div class="court-hall">
      ${courtiers.map(({ id, name, bloc, mood, sway }) => {
        const heeded = Math.round(4 * sway);
        return html`
          <div class="court-card court-bloc-${bloc}">
            <div class="court-card-top">
              <span class="court-name" title=${name}>${withoutArticle(name)}</span>
              ${
                mood
                  ? html`<span class="court-mood court-${mood.band}">${mood.glyph} <span>${mood.label}</span></span>`
                  : html`<span class="court-mood court-unknown">? <span>unread</span></span>`
              }
            </div>
            <div class="court-sway">
              <span>heeded</span> <span class="mono" aria-label="${heeded} of 4">${'●'.repeat(heeded)}${'○'.repeat(4 - heeded)}</span>
            </div>
            <div class="court-card-acts">
              <button class="buy" data-court-act="flatter" data-cid=${id} title="Warms them and their side, and cools the other">Flatter</button>
              <button class="ghost" data-court-act="rebuff" data-cid=${id} title="Whoever means you harm is heeded less; anybody else takes offence">Rebuff</button>
            </div>
          </div>
        `;
      })}
    </div>
    <div class="actions">
      <button class="primary" data-court-act="address" title="A little favour, whatever the hall thinks">Address the throne</button>
      <button class="primary" data-court-act="display" title="Everybody shows what they think of you; the well disposed warm further, the others do not">A display of poise</button>
    </div>
  `;
}

/**
 * `data-court-done` lets the click listener tell withdrawing from an action.
 */
export const courtResult = (heading: string, lines: readonly string[]): TemplateResult => html`
  <div class="court-scene-result">
    <h3>${heading}</h3>
    <p class="hint">${lines.join(' ')}</p>
  </div>
  <div class="actions"><button class="primary" data-court-done>Withdraw from the hall</button></div>
`;
