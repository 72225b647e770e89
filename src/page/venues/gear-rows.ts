/** Weapons, armour and charms over the counter, and what the head would be with them. */
import { html, type TemplateResult } from 'lit-html';
import type { Item } from '../../data/holdings/items';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { askedFor, buyItem, equipItem, ownsItem, SLOT_LABELS, statModsText } from '../../rules/holdings/equipment';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { becomes, keeperSays, settled, shopRow } from './rows';

/** The skills of the head with the item in place of what its slot holds now. */
export const becomesWith = (state: GameState, { slot, id }: Item) =>
  becomes(state, { equipped: { ...state.equipped, [slot]: id } });

/** "Armor · kenjutsu +4, charisma -2": whoever buys in a corner sees no rack that says what it is. */
const inFull = ({ slot, statMods }: Item): string =>
  `${SLOT_LABELS[slot]} · ${Object.entries(statMods)
    .map(([skill, by]) => `${skill} ${by > 0 ? '+' : ''}${by}`)
    .join(', ')}`;

/** `unseen` sellers say nothing, and are not named. */
export function gearForSale(state: GameState, item: Item, show: Redraw, unseen = false): TemplateResult {
  const { id, name, statMods, description } = item;
  const about = { ware: id, name, mods: unseen ? inFull(item) : statModsText(statMods), desc: description };
  if (ownsItem(state, id)) return shopRow({ ...about, action: settled('Owned'), owned: true });
  const price = askedFor(state, item);
  const why = purseShortReason(state, price);
  const buy = (): void => {
    if (!buyItem(state, id).ok) return;
    conclude({ journal: [`Bought ${name}${unseen ? ' from the network' : ''}.`] });
    show(
      unseen ? `${name} is yours — equip it from Arms.` : bought(state, item, keeperSays(state, item.slot, id), show),
    );
  };
  return shopRow({
    ...about,
    why,
    change: becomesWith(state, item),
    action: html`<button class="buy" data-buy=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(price)}</button>`,
  });
}

/** New gear lies in the bundle until somebody puts it on. */
function bought(state: GameState, { id, name, slot }: Item, said: string, show: Redraw): TemplateResult {
  const wear = (): void => {
    equipItem(state, id);
    hearPage(slot === 'weapon' ? 'steel' : 'cloth');
    conclude();
    show(html`You wear the ${name} from now on.`);
  };
  return html`${name} is yours. ${said} <button class="ghost" data-equip=${id} @click=${wear}>Put it on</button>`;
}
