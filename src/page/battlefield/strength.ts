/** How the head fares and how the armies stand: in the band above the field, so that nobody fights behind it. */
import { html, nothing, render } from 'lit-html';
import { counted } from '../../rules/base/words';
import type { BattleSide, BattleUnit, FieldBattle } from '../../rules/records/combat';

/**
 * Puts a band of figures next to the battle canvas and keeps it current while the fight runs.
 * Opening it builds the element and settles the heading once; after that each call of show reads
 * the live battle and player, rounds the figures and compares them with those last written. Only a
 * difference leads to a new render. In an encounter no armies are counted, and a line of advice
 * takes their place.
 */
interface StrengthBand {
  /** In every frame; only what has changed is written. */
  show(): void;
  /**
   * Takes the element out of the page; show never does this by itself, even when the player has no
   * health left.
   */
  stop(): void;
}

type Told = Pick<FieldBattle, 'campaign' | 'capital' | 'units' | 'reserves'>;

/**
 * Reserves count as men still standing, so a side with 5 in reserve and 3 living units on the
 * field has 8. Fallen units stay in the list and are passed over by their hp.
 */
function menLeft({ units, reserves }: Told, side: BattleSide): number {
  let men = reserves[side];
  for (const unit of units) if (unit.side === side && unit.hp > 0) men++;
  return men;
}

/**
 * The order of the tests decides: an encounter outranks everything, and a defense is named before
 * the capital is looked at, so defending a capital still reads "Defense of the town".
 */
function headingOf({ campaign, capital }: Told, encounter: boolean): string {
  if (encounter) return 'Encounter';
  if (campaign?.side === 'defense') return 'Defense of the town';
  return capital ? 'Assault on the capital' : 'Assault on the town';
}

/**
 * The bar's width is a rounded percentage, so 45 of 60 gives 75%. The lowercased label also serves
 * as a CSS class, so a new wording changes the styling hook too.
 */
const gauge = (label: string, value: number, most: number) =>
  html`<div class="gauge ${label.toLowerCase()}">
    <span>${label}</span> <b>${value}</b><i><u style="width:${Math.round((100 * value) / most)}%"></u></i>
  </div>`;

export function openStrengthBand(
  canvas: HTMLCanvasElement,
  battle: Told,
  player: BattleUnit,
  encounter: boolean,
): StrengthBand {
  const band = document.createElement('div');
  band.className = 'field-strength';
  // The canvas must already stand inside the expected ancestor when the band is opened, since
  // closest gives null otherwise and the call on it throws.
  if (encounter) canvas.closest('.field-skirmish')!.prepend(band);
  else canvas.closest('.stage')!.before(band);
  const heading = headingOf(battle, encounter);
  // The word for the enemy depends on the player's side: who defends faces attackers. Without a
  // campaign it falls to "defender".
  const others = battle.campaign?.side === 'defense' ? 'attacker' : 'defender';

  let shown = '';
  return {
    show() {
      // Rounding up keeps a player with 0.3 hp at 1 instead of showing 0 while still alive. It
      // also spares renders, because 41.9 and 41.2 both read 42.
      const [health, stamina] = [Math.ceil(player.hp), Math.ceil(player.stamina)];
      // The zeros in an encounter are constant, so they never cause a redraw, and the units aren't
      // counted at all.
      const [ally, enemy] = encounter ? [0, 0] : [menLeft(battle, 'ally'), menLeft(battle, 'enemy')];
      const told = `${health} ${stamina} ${ally} ${enemy}`;
      // As shown starts empty and the joined figures never are, the first call always gets past
      // this and draws the band.
      if (told === shown) return;
      shown = told;
      render(
        html`<h2>${heading}</h2>
          ${gauge('HEALTH', health, Math.ceil(player.maxHp))} ${gauge('STAMINA', stamina, 100)}
          <div class="armies">
            ${encounter ? 'Stay on your feet' : `${ally} ${ally === 1 ? 'ally' : 'allies'}  /  ${counted(enemy, others)}`}
            ${encounter ? nothing : html`<i><u style="width:${Math.round((100 * ally) / Math.max(1, ally + enemy))}%"></u></i>`}
          </div>`,
        band,
      );
    },
    stop: () => band.remove(),
  };
}
