/** The stable: horses to buy, and the one in the saddle. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { HORSES, type Horse } from '../../data/holdings/horses';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { statModsText } from '../../rules/holdings/equipment';
import { buyHorse, findHorse, ownsHorse, setMount } from '../../rules/holdings/horses';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { purseLine, shopRow } from './rows';
import { openVenue } from './venue';

export function openStable(): void {
  openVenue('stable', {
    title: 'The Stable',
    subtitle: 'A mount quickens the road and the name',
    seal: '馬',
    wide: true,
    // The mount is looked up at each redraw, so the line about riding follows a purchase, a
    // saddling or a dismounting. Without a horse found for it, the player travels on foot.
    body(state, show) {
      const ridden = findHorse(state.mount);
      const ride = ridden ? html`You ride the <b>${ridden.name}</b>.` : 'You travel on foot.';
      return html`<p class="hint">Horses for the road. ${ride} ${purseLine(state)}</p>
        <div class="stalls">${HORSES.map((horse) => horseRow(state, horse, show))}</div>`;
    },
  });
}

/**
 * Each horse has one row in one of two forms: owned, with a button to saddle or dismount, or for
 * sale, with its price as the button.
 */
function horseRow(state: GameState, horse: Horse, show: Redraw): TemplateResult {
  const { id, name, price, speedMult, statMods, description } = horse;
  const isRidden = state.mount === id;
  // Shared by both forms, so a horse keeps its picture, figures and description when it is bought.
  const about = {
    ware: id,
    mods: `speed ×${speedMult} · ${statModsText(statMods)}`,
    desc: description,
  };
  if (ownsHorse(state, id)) {
    const ride = (): void => {
      // One handler serves both buttons: the ridden horse is set to null, another one to its id.
      // It knows isRidden only as drawn, so show() must follow to give the row a fresh handler.
      setMount(state, isRidden ? null : id);
      hearPage('saddle');
      // Nothing is passed, so saddling leaves no line in the journal, unlike buying.
      conclude();
      show();
    };
    return shopRow({
      ...about,
      name: html`${name}${isRidden ? html` — <b>mounted</b>` : nothing}`,
      action: isRidden
        ? html`<button class="buy" data-dismount @click=${ride}>Dismount</button>`
        : html`<button class="buy" data-mount=${id} @click=${ride}>Saddle</button>`,
    });
  }
  // Null means the purse covers the price. Otherwise the same words disable the button and stand
  // in the row.
  const why = purseShortReason(state, price);
  const buy = (): void => {
    // A refused purchase ends here, before the journal could tell of a horse that was not bought.
    if (!buyHorse(state, id).ok) return;
    conclude({ journal: [`Bought a ${name.toLowerCase()} at the stable.`] });
    show();
  };
  return shopRow({
    ...about,
    name,
    why,
    action: html`<button class="buy" data-buyhorse=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(price)}</button>`,
  });
}
