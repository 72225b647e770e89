/** The head of a house's window: the room behind whoever keeps it, their face, and what is to be said. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { FLOOR_LOOKS, type InteriorLook, WALL_LOOKS } from '../../data/towns/interior-looks';
import { RECEPTIONS, type Reception } from '../../data/venues/receptions';
import { interiorLayoutFor } from '../../rules/game/indoors';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { metFaceUrl } from '../shell/faces';
import { live } from '../shell/live';

const DAYLIGHT = { from: 6 / 24, until: 18 / 24 };

/** The back of a room in its own light, with its own things unless told; what stands before it is up to the caller. */
export function roomBehind(
  look: InteriorLook,
  { light, glow, things }: Omit<Reception, 'keeps'> = RECEPTIONS[look === 'palace' ? 'manor' : look],
): TemplateResult {
  const isDay = live.dayFraction >= DAYLIGHT.from && live.dayFraction < DAYLIGHT.until;
  const ground = `url(./tiles/${FLOOR_LOOKS[look].picture}.png),url(./interior/${WALL_LOOKS[look].picture}.png)`;
  return html`<div
    class="room ${light === 'day' && !isDay ? 'lamp' : light}"
    style="background-image:${ground};${glow ? `--glow:${glow}px` : ''}"
    aria-hidden="true"
  >
    ${things.map(
      ({ picture, right, bottom }) =>
        html`<img src="./interior/${picture}.png" alt="" style="right:${right}px;bottom:${bottom}px" />`,
    )}
  </div>`;
}

/** Without a keeper there is the room alone. */
export function reception(state: GameState, kind: InteriorKind, keeper: Npc | null, words?: unknown): TemplateResult {
  const face = keeper && metFaceUrl(state, keeper);
  const layout = state.inside ? interiorLayoutFor(state, state.inside) : null;
  const isPalace = kind === 'manor' && layout?.opulence === 2;
  return html`<div class="keeper">
    ${roomBehind(isPalace ? 'palace' : kind)} ${face ? html`<span class="face"><img src=${face} alt="" /></span>` : nothing}
    ${
      keeper || words
        ? html`<div class="greeting">
            ${keeper ? html`<b>${npcPrefixedName(keeper, state)}</b> <small>${RECEPTIONS[kind].keeps}</small>` : nothing}
            ${words ?? nothing}
          </div>`
        : nothing
    }
  </div>`;
}
