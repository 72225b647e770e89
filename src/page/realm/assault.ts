/** The head's own army: what it needs before a town of another house, and the word that sends it onto the field. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { ensureVillage } from '../../rules/game/whereabouts';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { townGarrisonForce } from '../../rules/province/armies';
import { assaultBlocker, startAssault } from '../../rules/province/assault';
import { ownedDomain } from '../../rules/province/domain-record';
import { playerArmyStrength } from '../../rules/province/muster';
import type { GameState } from '../../rules/state';
import { nodeNameOrId, nodeOf } from '../../rules/world/places';
import { eventPicture } from '../happenings/event-picture';
import { typeset } from '../kit/typeset';
import { addJournal, live } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { go } from '../shell/scenes';

/** Three of those who have been called to the banner. */
const BEHIND_THE_HEAD = [
  { show: 'duel/ashigaru2-idle', x: -136, y: 4 },
  { show: 'duel/ashigaru3-idle', x: -4, y: 4 },
  { show: 'duel/ashigaru-idle', x: -70, y: -2 },
] as const;

/**
 * The one question behind each way into an assault: null means that it may begin, a string is the
 * reason shown to the player. It counts the troops anew at each call, so levies raised in the
 * meantime are included.
 */
const whyNot = (state: GameState, villageId: string): string | null =>
  assaultBlocker(state, villageId, playerArmyStrength(state).troops);

/** Before the town that the head could take now. */
export const mayAssaultHere = (state: GameState): boolean => whyNot(state, state.currentVillageId) === null;

/**
 * Asks for the refusal again even though the buttons were open when pressed. The buttons of the
 * march look just at the number of men and the peace, so another reason can first turn up here,
 * and it is then shown as a toast.
 */
export function launchAssault(villageId: string): void {
  const state = live.gameState;
  if (!state) return;
  const refusal = whyNot(state, villageId);
  if (refusal) {
    showToast(refusal);
    return;
  }
  // The village is ensured before the assault on it starts, and the strength is read inside the
  // step, so troops and command belong to the same moment. If `startAssault` refuses, false is
  // returned before the windows close and before the journal tells of an army in the field.
  go(() => {
    ensureVillage(state, villageId);
    const { troops, command } = playerArmyStrength(state);
    if (!startAssault(state, villageId, troops, command)) return false;
    closeModals();
    addJournal(`Your army takes the field outside ${nodeNameOrId(state, villageId)}.`);
  });
}

/** How many stand against how many. */
function balance(state: GameState, villageId: string): TemplateResult {
  // The bar shows the head's share of all men on both sides: 60 against 40 fills 60%. The divisor
  // is at least 1, so two empty sides give 0% and not a division of zero by zero.
  const { troops } = playerArmyStrength(state);
  const garrison = townGarrisonForce(state, villageId).troops;
  return html`<div class="sides">
    <div><b>${troops}</b><span>under your banner</span></div>
    <div class="balance" aria-hidden="true"><i style="width:${(100 * troops) / Math.max(1, troops + garrison)}%"></i></div>
    <div><b>${garrison}</b><span>in the garrison</span></div>
  </div>`;
}

/**
 * The window opens even when the assault is refused: the reason then takes the place of the hint,
 * and the button stays closed.
 */
export function openAssaultPrompt(): void {
  const state = live.gameState;
  if (!state) return;
  const here = state.currentVillageId;
  const refusal = whyNot(state, here);
  const { troops } = playerArmyStrength(state);
  // A place without a known node counts as an ordinary town and gets the field as its background,
  // not the castle.
  const isSeat = nodeOf(state, here)?.isCastleSeat === true;
  openModal(
    `Assault on ${nodeNameOrId(state, here)}`,
    html`${eventPicture(state, {
      place: isSeat ? 'duel-bg/castle' : 'duel-bg/paddy',
      at: [480, 560],
      standing: [...BEHIND_THE_HEAD, { show: 'the head', x: 100, turned: true }],
    })}
      <p class="event-prompt">
        Lead your troops in person. Move, strike, guard, and dodge while your retainers fight beside you. Defeat every
        defending soldier to win the field. Wounds and casualties persist.
      </p>
      ${balance(state, here)}
      <p class="hint">${refusal ?? `${troops} troops stand ready. A capital victory is followed by a duel with its lord.`}</p>
      <div class="answers">
        <button class="primary danger" data-field-begin ?disabled=${refusal !== null} @click=${() => launchAssault(here)}>
          Take the field
        </button>
      </div>`,
    { seal: '攻' },
  );
}

/** In the manor of a seat: what it takes to challenge its lord. */
export function siegeSection(state: GameState): TemplateResult | typeof nothing {
  // The house is the one whose id the node of the current village names as lord. Without a node, a
  // lord or a matching faction the section is left out.
  const here = state.currentVillageId;
  const house = state.factions.find(({ id }) => id === nodeOf(state, here)?.lordId);
  if (!house) return nothing;
  // This compares the objects themselves, so `ownedDomain` has to hand back the very entry of
  // `state.factions`; a copy would make the head's own land look foreign. It stands before the
  // test for the seat, so the notice appears in each town of the domain.
  if (house === ownedDomain(state)) {
    return html`<h3 class="shop-group" data-way="War">Your seat</h3>
      <p class="hint">This is your own domain — you rule here.</p>`;
  }
  // A foreign house can be besieged from its seat alone; in its other towns the section stays
  // empty.
  if (house.seatId !== here) return nothing;
  // The refusal is used three times below: as a paragraph, as the title of the button and to close
  // it.
  const refusal = whyNot(state, here);
  const { troops } = playerArmyStrength(state);
  return html`<h3 class="shop-group" data-way="War">Lay siege</h3>
    <p class="hint">
      ${typeset(`This is the seat of ${house.name}.`)} Take its other towns first. Then defeat the garrison on the
      battlefield and face ${wordsOf(genderOfRuler(house), 'the lord')} in a duel for the seat.
    </p>
    ${refusal ? html`<p class="why">${typeset(refusal)}</p>` : nothing}
    <p class="after">
      <button
        class="buy wide-btn danger"
        data-siege
        ?disabled=${refusal !== null}
        title=${refusal ?? nothing}
        @click=${() => launchAssault(here)}
      >
        ${typeset(`Lay siege to ${house.name}`)} <small>${troops} ${troops === 1 ? 'man' : 'men'}</small>
      </button>
    </p>`;
}
