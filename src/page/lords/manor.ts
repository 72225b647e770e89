/** The manor of a lord: a petition to win notice, and for those sworn to him all that his service asks and gives. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { HALL_DAYS } from '../../data/lords/court';
import { lordsWords } from '../../rules/lords/lords-words';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { standingWith } from '../../rules/lords/service';
import { isChildAge } from '../../rules/people/npc-stats';
import { ruledDomain } from '../../rules/province/domain-record';
import { factionsAtWar } from '../../rules/province/relations';
import type { Npc } from '../../rules/records/people';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { openDomainCouncil } from '../realm/domain-council';
import { openWarCouncil } from '../realm/war-council';
import type { Redraw } from '../shell/installed';
import { runningGame } from '../shell/live';
import { patronsCharge, reportToRuler, rulerHere } from '../undertakings/hall';
import { openVenue } from '../venues/venue';
import { lordsDuties } from './duties';
import { openImperialPalace } from './palace';
import { runPetition } from './petition';
import { giftForLord, serviceStanding } from './service-standing';

export function openLordsManor(): void {
  const faction = rulerHere(runningGame());
  if (faction?.kind === 'court') {
    openImperialPalace(faction);
    return;
  }
  if (faction?.isPlayer) {
    openDomainCouncil();
    return;
  }
  const lordName = faction?.lordName ?? 'The lord';
  openVenue('manor', {
    title: faction ? `The Manor of ${faction.name}` : 'The Lord’s Manor',
    subtitle: wordsOf(genderOfRuler(faction), 'Win the favour of your lord'),
    seal: '城',
    wide: true,
    words: (state, keeper) => faction && wordsOfHall(state, faction, keeper),
    body(state, show) {
      const isLiege = faction !== undefined && state.service.factionId === faction.id;
      if (faction && !isLiege && ruledDomain(state)) return betweenRulers(state, show, faction);
      return html`<div class="columns">
        <div>
          <p class="hint">
            Petition for notice.
            ${state.service.factionId === null ? 'A masterless sword is worth little at court — but everyone starts somewhere.' : nothing}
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

/** Whoever rules land asks for no notice, no oath and no plot. */
function betweenRulers(state: GameState, show: Redraw, faction: Faction): TemplateResult {
  const { id, lordName } = faction;
  const isWar = factionsAtWar(state, ruledDomain(state)!.id, id);
  const words = isWar
    ? `${lordName} has the tea brought in cold. Your soldiers and his own are in the field, and custom alone keeps you both on your mats.`
    : `${lordName} has a second mat laid out, exactly as high as his own. You speak of rice and roads until the cups are empty, as rulers do.`;
  return html`<p class="event-prompt">${wordsOf(genderOfRuler(faction), words)}</p>
    <div class="buttons after">
      <button class="ghost" data-treaties @click=${() => openWarCouncil()}>Campaigns &amp; diplomacy</button>
    </div>
    ${reportToRuler(state, show)} ${patronsCharge(state, show)}`;
}

/** What the lord says, if he sits there and is old enough to say it, and how the house looks upon the head. Rulers talk below. */
const wordsOfHall = (state: GameState, faction: Faction, keeper: Npc | null): unknown => {
  const { id, lordNpcId } = faction;
  const speaks = keeper?.id === lordNpcId && !isChildAge(keeper) && !ruledDomain(state);
  return html`${speaks ? html`<p>${lordsWords(state, faction)}</p>` : nothing}
    <p class="chips">
    ${state.service.factionId === id ? html`<span class="chip">Favor <b>${state.service.favor}</b></span>` : nothing}
    <span class="chip">Standing <b>${standingWith(state, id)}</b></span>
  </p>`;
};
