/** What the head of the house wears and rides, and all the gear that lies ready. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { Item } from '../../data/holdings/items';
import { signed } from '../../rules/base/words';
import {
  EQUIP_SLOTS,
  equipItem,
  equipmentStatMods,
  findItem,
  SLOT_LABELS,
  statModsText,
  unequipSlot,
} from '../../rules/holdings/equipment';
import { findHorse } from '../../rules/holdings/horses';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import { SKILL_KEYS } from '../../rules/people/person';
import { personFullName } from '../../rules/people/traits';
import type { Equipment } from '../../rules/records/house';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { runningGame } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { roomBehind } from './reception';
import { settled, shopRow } from './rows';

/** After every deed, with the slot that it was about. */
type Change = (slot: keyof Equipment) => void;

export function openArms(): void {
  const state = runningGame();
  // The dialog opens with an empty body because the body needs `change`, `change` needs `show`,
  // and `show` needs the dialog. The call at the end fills it.
  const modal = openModal('Arms & Armor', '', {
    seal: '武',
    subtitle: 'Bear steel into every roll',
    wide: true,
  });
  // `show` and `change` refer to each other. This holds because neither runs before both are
  // assigned, so the first `show()` must stay below them.
  const show = (): void => redrawModal(modal, armsBody(state, change));
  // Runs after the gear has been changed, not before: it concludes the deed and draws the body
  // again from `state`. The weapon slot sounds of steel, every other slot of cloth.
  const change = (slot: keyof Equipment): void => {
    hearPage(slot === 'weapon' ? 'steel' : 'cloth');
    conclude();
    show();
  };
  show();
}

function armsBody(state: GameState, change: Change): TemplateResult {
  // Ids that match no known item are dropped here, so they get no row. If nothing else is owned,
  // the hint about shops appears.
  const items = state.inventory.map(findItem).filter((item) => item !== undefined);
  return html`<div class="keeper">${roomBehind(state.mount ? 'stable' : 'house')} ${bearer(state)} ${worn(state, change)}</div>
    ${skillLine(state)}
    <h3 class="shop-group">Your gear</h3>
    ${
      items.length
        ? items.map((item) => gearRow(state, item, change))
        : html`<p class="hint">You own no gear yet. The blacksmith sells steel and armor; the store, charms.</p>`
    }`;
}

/**
 * The rider's picture is a file of its own, not a horse laid over the figure: with a mount,
 * `-mount` is added to the same key.
 */
function bearer({ person, heroModel, mount }: GameState): TemplateResult {
  const key = heroSpriteKey(person, heroModel);
  return html`<img class="bearer" src="./characters/${key}${mount ? '-mount' : ''}.png" alt="" />`;
}

/**
 * The rows follow `EQUIP_SLOTS`, not what is worn, so an empty slot keeps its row but has no
 * Remove button. The mount is read from `state.mount` and has no button here.
 */
function worn(state: GameState, change: Change): TemplateResult {
  return html`<div class="greeting">
    <b>${personFullName(state.person, state)}</b>
    <dl class="worn">
      ${EQUIP_SLOTS.map((slot) => {
        const item = findItem(state.equipped[slot] ?? '');
        const remove = (): void => {
          unequipSlot(state, slot);
          change(slot);
        };
        return html`<div>
          <dt>${SLOT_LABELS[slot]}</dt>
          <dd>
            ${item ? html`<img src="./wares/${item.id}.png" alt="" />` : nothing}${typeset(item?.name ?? '— empty —')}
          </dd>
          ${item ? html`<button class="ghost" data-unequip=${slot} @click=${remove}>Remove</button>` : nothing}
        </div>`;
      })}
      <div><dt>Mount</dt><dd>${findHorse(state.mount)?.name ?? '— on foot —'}</dd></div>
    </dl>
  </div>`;
}

/** The six skills, and the share that steel has in them. */
function skillLine(state: GameState): TemplateResult {
  const skills = headEffectiveStats(state);
  // The share is printed beside the skill as an explanation. A share of 2 is marked as a gain and
  // one of -1 as a loss; zero or a missing share prints nothing.
  const shares = equipmentStatMods(state.equipped);
  return html`<ul class="skills">
    ${SKILL_KEYS.map((skill) => {
      const share = shares[skill];
      return html`<li>
        <span>${skill.slice(0, 3)}</span> <b>${typeset(`${skills[skill]}`)}</b>
        ${share ? html`<em class=${share > 0 ? 'gain' : 'loss'}>${signed(share)}</em>` : nothing}
      </li>`;
    })}
  </ul>`;
}

function gearRow(state: GameState, item: Item, change: Change): TemplateResult {
  const { id, name, slot, statMods, description } = item;
  // Worn is decided by the id of the item, not by the single piece. Two pieces with the same id
  // would both read "Equipped" once one of them is put on.
  const isWorn = state.equipped[slot] === id;
  // `equipItem` must come first, since `change` redraws the rows from `state.equipped`.
  const equip = (): void => {
    equipItem(state, id);
    change(slot);
  };
  return shopRow({
    ware: id,
    name,
    mods: statModsText(statMods),
    desc: description,
    action: isWorn ? settled('Equipped') : html`<button class="buy" data-equip=${id} @click=${equip}>Equip</button>`,
  });
}
