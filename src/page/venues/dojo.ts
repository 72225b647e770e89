/** The dojo: drills, a school of the sword, bouts before witnesses, and what the house remembers of its steel. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { scarsOf, scarWords } from '../../rules/holdings/scars';
import { ownedUniqueBlades } from '../../rules/holdings/sword-career';
import type { GameState } from '../../rules/state';
import { acceptQuest } from '../../rules/undertakings/quests';
import { smithQuestOffer } from '../../rules/undertakings/smith-quest';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { shopRow } from './rows';
import { schoolSection } from './sword-school';
import { trainButtons } from './training';
import { openVenue } from './venue';

/**
 * Opens the dojo venue as three columns: drill buttons, the sword school, and a rumour set above a
 * record of duels and unique blades. The body is built from the state it is handed, and the `show`
 * callback is passed on to the parts that can change something. Accepting the rumour runs through
 * `acceptQuest`, then `conclude`, then `show`, while the chronicle of steel just reads the state
 * and offers no buttons.
 */
export function openDojo(): void {
  openVenue('dojo', {
    title: 'The Dojo — the Way of the Sword',
    subtitle: 'Drill, the ryūha, formal duels & the tournament',
    seal: '道',
    wide: true,
    body: (state, show) => html`<div class="columns drill-hall">
      <div>
        <h3 class="shop-group">Drill</h3>
        <p class="hint">
          Cut and stance until the body remembers. A week of drills passes; harder training risks injury.
        </p>
        ${trainButtons(state, ['kenjutsu', 'constitution'], show)}
      </div>
      <div>${schoolSection(state, show)}</div>
      <div>${smithRumour(state, show)} ${steelChronicle(state)}</div>
    </div>`,
  });
}

/** Seniors speak of it only among themselves. */
const TRUSTED_LICENCE = 2;

function smithRumour(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  // A head without a school counts as rank 0. Below rank 2 the offer is not even asked for, so
  // rank 1 gives null here, while at rank 2 `smithQuestOffer` decides and may still have nothing
  // to offer.
  const offer = (state.school?.rank ?? 0) >= TRUSTED_LICENCE ? smithQuestOffer(state) : null;
  if (!offer) return nothing;
  const follow = (): void => {
    // The offer accepted is the one found when this row was drawn. The text that comes back serves
    // both the journal and the message on the page.
    const told = acceptQuest(state, offer);
    conclude({ journal: [told] });
    show(`${told} The journal keeps the road.`);
  };
  return html`<h3 class="shop-group">A rumor among the seniors</h3>
    ${shopRow({
      name: 'The Hermit Smith',
      desc: 'He forged for castles until he could no longer bear who carried his work. Now he keeps one fire, far from any road, and they say he would fold a last blade for whoever brings him true tamahagane.',
      action: html`<button class="buy" data-smith-rumor @click=${follow}>Follow it</button>`,
    })}`;
}

/**
 * Each blade row has `action: nothing`, since nothing is for sale here. The blade in the weapon
 * slot is marked in its name and gets `owned: false`, while the others get `owned: true`. With no
 * blades a hint takes their place, and with no scars the last paragraph is left out.
 */
function steelChronicle(state: GameState): TemplateResult {
  const { duelRecord, tournaments, equipped, person } = state;
  const blades = ownedUniqueBlades(state);
  // Scars are looked up by the id of the current `person`, so the paragraph speaks of that one
  // body and not of the household.
  const scars = scarsOf(state, person.id);
  return html`<h3 class="shop-group">The chronicle of steel</h3>
    <div class="slip economy-stats">
      <div><b>${duelRecord.wins}–${duelRecord.losses}</b> Duels</div>
      <div><b>${duelRecord.kills}</b> Killed</div>
      <div><b>${tournaments.titles}</b> Titles</div>
    </div>
    ${blades.map(({ id, name, statMods, reachBonus, history }) => {
      const isWorn = equipped.weapon === id;
      return shopRow({
        ware: id,
        name: html`${name}${isWorn ? ' — at your hip' : nothing}`,
        mods: `kenjutsu +${statMods.kenjutsu} · reach +${reachBonus}`,
        desc: history,
        action: nothing,
        owned: !isWorn,
      });
    })}
    ${
      blades.length === 0
        ? html`<p class="hint">No named blade hangs in your house yet — they are won, never bought.</p>`
        : nothing
    }
    ${
      scars.length > 0
        ? html`<p class="hint">
            <b>Scars</b> ${scarWords(scars)}
          </p>`
        : nothing
    }`;
}
