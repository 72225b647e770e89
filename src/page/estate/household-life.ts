/** The book of daily life: the water, the hearth, and what is built on the estate. */
import { html, nothing } from 'lit-html';
import { discardSpoiledFish } from '../../rules/holdings/fish';
import { findFishingSpot, isInStore } from '../../rules/holdings/fishing';
import { ensureLife, isAtEstate } from '../../rules/holdings/life-record';
import { openSounding } from '../audio/effects';
import { HAND_SOUNDS } from '../audio/hand-sounds';
import { conclude } from '../shell/conclude';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { enterScene } from '../shell/scenes';
import { fishingLeaf } from './fishing-leaf';
import { kitchenLeaf } from './kitchen-leaf';
import type { LifeLeaf, Tell } from './life-leaf';
import { worksLeaf } from './works-leaf';

/**
 * Opens one wide modal with a tab for each entry of `LEAVES` and redraws its whole content
 * whenever a tab is chosen or a deed is told. The chosen tab lives only as long as the modal,
 * while the game state is shared with the leaves. A leaf reports a deed through `tell`, which
 * plays its sound, concludes it and draws the leaf again with the outcome at the foot.
 */
const LEAVES = {
  fishing: { name: 'Fishing', leaf: fishingLeaf },
  kitchen: { name: 'Kitchen', leaf: kitchenLeaf },
  estate: { name: 'Estate', leaf: worksLeaf },
} as const satisfies Record<string, { name: string; leaf: LifeLeaf }>;
type LifeTab = keyof typeof LEAVES;

const LOUDNESS = 0.14;

/** From the top bar: it opens where the head stands. */
export function openDailyLife(): void {
  const state = live.gameState;
  if (!state) return;
  if (state.scene === 'battlefield') {
    showToast('Finish the battle before tending daily life.');
    return;
  }
  // Home is asked first, so a head at the estate gets the estate leaf even if a fishing spot is
  // found there too. Elsewhere a store counts as much as fishing water, and the kitchen is what
  // remains.
  if (isAtEstate(state)) openHouseholdLife('estate');
  else openHouseholdLife(isInStore(state) || findFishingSpot(state) ? 'fishing' : 'kitchen');
}

export function openHouseholdLife(first: LifeTab): void {
  const state = live.gameState;
  if (!state) return;
  const life = ensureLife(state);
  // Comes before the first `show`, so that the leaves are drawn from what is left afterwards.
  discardSpoiledFish(state);
  const sounding = openSounding();
  // Kept as text, because a level raised in place would leave the same object on both sides of the
  // comparison in `onClosed`.
  const built = JSON.stringify(life.levels);
  let tab = first;

  const modal = openModal('A living household', '', {
    seal: '暮',
    subtitle: 'The water, the hearth, and the home',
    wide: true,
    onClosed() {
      sounding.stop();
      // What has been opened meanwhile now stands on the land.
      if (state.scene === 'estate' && !state.inside && JSON.stringify(life.levels) !== built) enterScene();
    },
  });
  modal.classList.add('life-panel');
  const turnTo = (next: LifeTab): void => {
    tab = next;
    show();
  };
  // A leaf may call back after an activity it opened, when the modal may already be gone. Then
  // nothing is played, concluded or drawn, so a deed that can outlast the modal has to conclude
  // itself, as the inspection on the estate leaf does.
  const tell: Tell = (told, sound) => {
    if (!modal.isConnected) return;
    if (sound) sounding.play(HAND_SOUNDS[sound], LOUDNESS);
    conclude();
    show(told);
  };
  // Without `told` the outcome slot is emptied, so turning to another tab clears what the last
  // deed left there.
  const show = (told?: string): void => {
    redrawModal(
      modal,
      html`<div class="tabs" role="tablist">
          ${Object.entries(LEAVES).map(
            ([id, { name }]) =>
              html`<button data-life-tab=${id} aria-pressed=${id === tab} @click=${() => turnTo(id as LifeTab)}>${name}</button>`,
          )}
        </div>
        <section data-sheet=${tab}>${LEAVES[tab].leaf(state, tell)}</section>
        <div class="outcome-slot" role="status">${told ?? nothing}</div>`,
    );
  };
  show();
}
