/** Weapons, armour and charms over the counter. */
import { html, type TemplateResult } from 'lit-html';
import type { Item } from '../../data/holdings/items';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { buyItem, ownsItem, SLOT_LABELS, statModsText } from '../../rules/holdings/equipment';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { settled, shopRow } from './rows';

/** "Armor · kenjutsu +4, charisma -2": whoever buys in a corner sees no rack that says what it is. */
const inFull = ({ slot, statMods }: Item): string =>
  `${SLOT_LABELS[slot]} · ${Object.entries(statMods)
    .map(([skill, by]) => `${skill} ${by > 0 ? '+' : ''}${by}`)
    .join(', ')}`;

/** `unseen` sellers are not named. */
export function gearForSale(state: GameState, item: Item, show: Redraw, unseen = false): TemplateResult {
  const { id, name, price, statMods, description } = item;
  // Shared by the owned row and the row for sale. An unseen seller gets the slot named along with
  // the modifiers, since no heading there tells what the thing is.
  const about = { ware: id, name, mods: unseen ? inFull(item) : statModsText(statMods), desc: description };
  // Ownership is settled before the price is looked at, so an owned item shows no complaint about
  // the purse.
  if (ownsItem(state, id)) return shopRow({ ...about, action: settled('Owned'), owned: true });
  const why = purseShortReason(state, price);
  const buy = (): void => {
    // The purchase can still be refused after the click; then nothing is journalled and the page
    // is not redrawn.
    if (!buyItem(state, id).ok) return;
    conclude({ journal: [`Bought ${name}${unseen ? ' from the network' : ''}.`] });
    // A purchase from the network tells where to equip the item, while one over the counter
    // redraws without a message.
    show(unseen ? `${name} is yours — equip it from Arms.` : undefined);
  };
  return shopRow({
    ...about,
    why,
    action: html`<button class="buy" data-buy=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(price)}</button>`,
  });
}
