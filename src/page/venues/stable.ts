/** The stable: horses to buy, and the one in the saddle. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { HORSES, type Horse } from '../../data/holdings/horses';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { cargoCapacity, checkMount } from '../../rules/holdings/cargo';
import { statModsText } from '../../rules/holdings/equipment';
import { buyHorse, findHorse, horsePrice, mountSpeed, ownsHorse, setMount } from '../../rules/holdings/horses';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { becomes, keeperSays, purseLine, shopRow } from './rows';
import { openVenue } from './venue';

export function openStable(): void {
  openVenue('stable', {
    title: 'The Stable',
    subtitle: 'A mount quickens the road and the name',
    seal: '馬',
    wide: true,
    body(state, show) {
      const ridden = findHorse(state.mount);
      const ride = ridden ? html`You ride the <b>${ridden.name}</b>.` : 'You travel on foot.';
      return html`<p class="hint">Horses for the road. ${ride} ${purseLine(state)}</p>
        <div class="stalls">${HORSES.map((horse) => horseRow(state, horse, show))}</div>`;
    },
  });
}

function horseRow(state: GameState, horse: Horse, show: Redraw): TemplateResult {
  const { id, name, speedMult, statMods, description } = horse;
  const isRidden = state.mount === id;
  const about = {
    ware: id,
    mods: `speed ×${speedMult} · ${statModsText(statMods)}`,
    desc: description,
    change: isRidden ? nothing : becomes(state, { mount: id }, onTheRoad(state, horse)),
  };
  if (ownsHorse(state, id)) {
    const wanted = isRidden ? null : id;
    const why = checkMount(state, wanted).reason;
    const ride = (): void => {
      setMount(state, wanted);
      hearPage('saddle');
      conclude();
      show();
    };
    return shopRow({
      ...about,
      name: html`${name}${isRidden ? html` — <b>mounted</b>` : nothing}`,
      why,
      action: isRidden
        ? html`<button class="buy" data-dismount ?disabled=${!!why} @click=${ride}>Dismount</button>`
        : html`<button class="buy" data-mount=${id} ?disabled=${!!why} @click=${ride}>Saddle</button>`,
    });
  }
  const price = horsePrice(state, horse);
  const why = purseShortReason(state, price);
  const buy = (): void => {
    if (!buyHorse(state, id).ok) return;
    conclude({ journal: [`Bought a ${name.toLowerCase()} at the stable.`] });
    const news = state.mount === id ? 'is yours, and saddled' : 'is yours';
    show(`The ${name.toLowerCase()} ${news}. ${keeperSays(state, 'horse', id)}`);
  };
  return shopRow({
    ...about,
    name,
    why,
    action: html`<button class="buy" data-buyhorse=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(price)}</button>`,
  });
}

/** What the horse changes for whoever travels and trades. */
function onTheRoad({ mount }: GameState, { id, speedMult }: Horse) {
  const turns = [
    { label: 'Cargo', now: cargoCapacity({ mount }), with: cargoCapacity({ mount: id }) },
    { label: 'Pace', now: mountSpeed(mount), with: speedMult },
  ];
  return turns.filter((turn) => turn.now !== turn.with).map((turn) => ({ ...turn, isGain: turn.with > turn.now }));
}
