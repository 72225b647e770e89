/** The manor of a lord: a petition to win notice, and for those sworn to him all that his service asks and gives. */
import { html, nothing } from 'lit-html';
import { HALL_DAYS } from '../../data/lords/court';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { standingWith } from '../../rules/lords/service';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { openDomainCouncil } from '../realm/domain-council';
import { runningGame } from '../shell/live';
import { patronsCharge, reportToRuler, rulerHere } from '../undertakings/hall';
import { openVenue } from '../venues/venue';
import { lordsDuties } from './duties';
import { openImperialPalace } from './palace';
import { runPetition } from './petition';
import { giftForLord, serviceStanding } from './service-standing';

/**
 * One door with three ways behind it: the court's seat opens the palace, the player's own house
 * opens its council, and anything else opens the manor, even when no faction rules here.
 */
export function openLordsManor(): void {
  const faction = rulerHere(runningGame());
  // Asked before isPlayer, so a house of the court kind leads to the palace in either case.
  if (faction?.kind === 'court') {
    openImperialPalace(faction);
    return;
  }
  if (faction?.isPlayer) {
    openDomainCouncil();
    return;
  }
  // Without a ruling faction the manor still opens and petitions are still heard; this name then
  // stands on the button and is handed on to the petition.
  const lordName = faction?.lordName ?? 'The lord';
  openVenue('manor', {
    title: faction ? `The Manor of ${faction.name}` : 'The Lord’s Manor',
    subtitle: wordsOf(genderOfRuler(faction), 'Win the favour of your lord'),
    seal: '城',
    wide: true,
    // Without a faction there is no standing to tell, and the value is simply undefined.
    words: (state) => faction && standingHere(state, faction),
    body(state, show) {
      // Worked out inside body and not once at opening, so that after an oath is sworn or laid
      // down the next redraw adds or removes the column of duties and gifts. The test for
      // undefined also lets the type checker hand faction to lordsDuties.
      const isLiege = faction !== undefined && state.service.factionId === faction.id;
      // The show given to body is passed to each part that can change something, and the petition
      // takes it as its onDone, so the manor is drawn anew once the petition has closed.
      return html`<div class="columns">
        <div>
          <p class="hint">
            Petition for notice. A masterless sword is worth little at court — but everyone starts somewhere.
            ${isLiege ? wordsOf(genderOfRuler(faction), 'Your lord hears his own retainers more warmly.') : nothing}
          </p>
          <p class="after">
            <button class="ghost wide-btn" data-petition @click=${() => runPetition(faction, lordName, show)}>
              Petition ${lordName} <small>${HALL_DAYS} days</small>
            </button>
          </p>
          ${reportToRuler(state, show)} ${faction ? serviceStanding(state, show, faction) : nothing}
          ${patronsCharge(state, show)}
        </div>
        ${isLiege ? html`<div>${lordsDuties(state, show, faction)} ${giftForLord(state, show)}</div>` : nothing}
      </div>`;
    },
  });
}

/** How the house looks upon the head. */
const standingHere = (state: GameState, { id }: Faction): unknown =>
  html`<p class="chips">
    ${state.service.factionId === id ? html`<span class="chip">Favor <b>${state.service.favor}</b></span>` : nothing}
    <span class="chip">Standing <b>${typeset(`${standingWith(state, id)}`)}</b></span>
  </p>`;
