/** The life beyond the sword: the refined arts, stillness, and the road to a distant shrine. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { CULTURAL_ARTS, type CulturalArt, MAX_ART_RANK } from '../../data/people/arts';
import { round } from '../../rules/base/rng';
import { signed } from '../../rules/base/words';
import { placeOnMap } from '../../rules/game/whereabouts';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import {
  activeBoon,
  artProgress,
  artRankName,
  artVenueBonus,
  artXpCost,
  canStartPilgrimage,
  fameTier,
  pietyTier,
  shrineTownNodes,
  startPilgrimage,
} from '../../rules/people/pursuits';
import { personFullName } from '../../rules/people/traits';
import type { WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { isKnownVillage, nodeOf, tileDistance, wayTo } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { memberFaceUrl } from '../shell/faces';
import type { Redraw } from '../shell/installed';
import { runningGame } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { openArtPractice, PRACTICES } from './art-practice';
import { roomBehind } from './reception';
import { energyCostBadge, energyShortReason, wordyRow } from './rows';
import { redrawing } from './venue';
import { startZazen } from './zazen';

/**
 * Passed to roomBehind in place of the inn's own things. Its 'day' holds only from 6 to 18
 * o'clock, a dayFraction of 0.25 up to but not including 0.75; outside that the room gets the
 * 'lamp' class instead. There is no glow here, so no --glow is set.
 */
const STUDY = {
  light: 'day',
  things: [
    { picture: 'writingdesk-3q', right: 300, bottom: 8 },
    { picture: 'tea-3q', right: 214, bottom: 8 },
    { picture: 'censer-3q', right: 130, bottom: 12 },
    { picture: 'kakemono-bamboo', right: 60, bottom: 70 },
  ],
} as const;

/**
 * The window opens with an empty body and is filled by the first show() at the end. Rows get that
 * same show, so a deed done in one of them redraws the whole window and puts its outcome in the
 * slot at the bottom.
 */
export function openPursuits(): void {
  const state = runningGame();
  const modal = openModal('Pursuits — Refinement & Spirit', '', {
    seal: '雅',
    subtitle: 'The arts, the temple, and the road to the shrine',
    wide: true,
  });
  // The state is taken once at opening and read again at each redraw, so a deed shows up only if
  // it changes this very object.
  const show: Redraw = redrawing(modal, state, (outcome) => {
    // Arts without an entry in PRACTICES are left out of the list, since their button would have
    // no practice to open.
    redrawModal(
      modal,
      html`${standing(state)} ${stillness(state)}
        <h3 class="shop-group">The refined arts</h3>
        <div class="arts">
          ${CULTURAL_ARTS.filter(({ id }) => PRACTICES[id]).map((art) => artRow(state, art, show))}
        </div>
        <h3 class="shop-group">Pilgrimage</h3>
        ${pilgrimage(state, show)}
        <div class="outcome-slot" role="status">${outcome ?? nothing}</div>`,
    );
  });
  show();
}

/**
 * The head of the window is built here and not with reception(), because nobody keeps this room:
 * the face is that of the player's own person, and it is left out when there is no picture for it.
 */
function standing(state: GameState): TemplateResult {
  const { person, culturalFame, piety } = state;
  const face = memberFaceUrl(state, person);
  return html`<div class="keeper">
    ${roomBehind('inn', STUDY)} ${face ? html`<span class="face"><img src=${face} alt="" /></span>` : nothing}
    <div class="greeting">
      <b>${personFullName(person, state)}</b> <small>— the life beyond the sword.</small>
      <p class="chips">
        <span class="chip">Cultural fame <b>${culturalFame}</b> · ${fameTier(culturalFame)}</span>
        <span class="chip">Piety <b>${piety}</b> · ${pietyTier(piety)}</span>
      </p>
    </div>
  </div>`;
}

function stillness(state: GameState): TemplateResult {
  const boon = activeBoon(state);
  // The cost feeds both the badge and the weariness test below. A battle is named before
  // weariness, so a tired fighter reads about the battle first; either reason disables the button.
  const cost = energyCost('zen');
  // Days must not pass over a field that is being fought for.
  const why = state.scene === 'battlefield' ? 'Finish the battle first.' : energyShortReason(state, cost);
  const { scene, villages, currentVillageId, day } = state;
  // The scene is tested first, so a village last visited does not count while on the road. A
  // village id with no entry gives undefined, which becomes false. The answer goes on to
  // startZazen, where the shrine's own window passes a plain true.
  const atShrine =
    scene === 'village' && (villages[currentVillageId]?.structures.some(({ id }) => id === 'shrine') ?? false);
  return wordyRow(
    html`<p class="hint">
      ${
        boon
          ? html`<b>${boon.label}</b> rides with you — ${signed(boon.modifier)} to your
              rolls through day ${boon.expiresDay} (today is day ${day}).`
          : 'No blessing or shadow holds over you.'
      }
    </p>`,
    html`<button class="primary" data-zen ?disabled=${!!why} @click=${() => startZazen(atShrine)}>
      Sit zazen ${energyCostBadge(cost)} ${atShrine ? html`<small>— the shrine deepens it</small>` : nothing}
    </button>`,
    why,
    true,
  );
}

/**
 * The row only shows progress and the reason against practising. No energy is spent here: the
 * click hands the art and show to openArtPractice, which can then redraw this window.
 */
function artRow(state: GameState, art: CulturalArt, show: Redraw): TemplateResult {
  const { id, name, kanji, stat, venueNote, blurb } = art;
  const { rank, xp } = artProgress(state, id);
  // The top rank is a case of its own: the words say "Mastered" and the bar is full, so neither xp
  // nor need is shown or divided.
  const isMastered = rank >= MAX_ART_RANK;
  const need = artXpCost(rank);
  const bonus = artVenueBonus(state, art);
  const cost = energyCost('practice-art');
  // The place is tested before strength, so outside a village the row asks for a town even when
  // the head is weary too.
  const why =
    state.scene === 'village' ? energyShortReason(state, cost) : 'Practice wants a settled roof — enter a town.';
  // With 30 xp of 120 the bar stands at 25%. With 130 of 120 the sum passes 108, and the cap holds
  // it at 100 so that the bar stays inside its frame. The text beside it rounds xp down, so it
  // does not claim a point that is not yet whole.
  const filled = isMastered ? 100 : Math.min(100, round((100 * xp) / need));
  return html`<article class="art">
    <span class="art-sign" aria-hidden="true">${kanji}</span>
    <div>
      <span class="shop-name">${name} — <b>${artRankName(rank)}</b></span>
      <div class="shop-mods plain">
        ${STAT_LABELS[stat]} ·
        ${isMastered ? 'Mastered' : `${Math.floor(xp)} / ${need} xp`}${bonus > 0 ? html` · <span class="cheap">${venueNote} (+${bonus} here)</span>` : nothing}
      </div>
      <div class="mtr xp"><i style="width:${filled}%"></i></div>
      <div class="shop-desc">${blurb}</div>
      ${why ? html`<div class="why">${why}</div>` : nothing}
    </div>
    <button class="buy" data-practice=${id} ?disabled=${!!why} @click=${() => openArtPractice(art, show)}>
      Practice ${energyCostBadge(cost)}
    </button>
  </article>`;
}

/**
 * One vow at a time: while one is held, the list of shrines is not drawn and the road to the sworn
 * one is told instead.
 */
function pilgrimage(state: GameState, show: Redraw): TemplateResult {
  const vow = state.pilgrimage;
  if (vow) {
    // Sworn on day 12 and read on day 13, this is 1 and takes "day"; on the day of the vow it is 0
    // and takes "days".
    const days = state.day - vow.startedDay;
    const site = nodeOf(state, vow.siteId);
    // Travel goes only where the head has been before.
    const isNew = site && !isKnownVillage(state, vow.siteId);
    // If the site cannot be found, isNew is undefined: the name falls back to "the shrine" and the
    // hint to Travel, so wayTo is not asked about a place without a position.
    return html`<p class="hint">
      The pilgrim’s vow holds — the road to <b>${site?.name ?? 'the shrine'}</b>, sworn ${days} ${days === 1 ? 'day' : 'days'}
      ago. Arrive there ${isNew ? `(Leave, then walk: ${wayTo(placeOnMap(state), site.pos)})` : '(Leave, then Travel)'} to complete it.
    </p>`;
  }
  const shrines = shrineTownNodes(state);
  if (shrines.length === 0) return html`<p class="hint">No shrine-town stands in this realm.</p>`;
  return html`<p class="hint">
      Swear the road to a distant shrine-town. Completing it grants piety, honor, and the pilgrim’s calm.
    </p>
    ${shrines.map((node) => shrineRow(state, node, show))}`;
}

function shrineRow(state: GameState, { villageId, name, pos }: WorldNode, show: Redraw): TemplateResult {
  const cost = energyCost('pilgrimage');
  // The vow's own refusal comes first, and weariness is looked at only when there is none. An
  // empty string would count as a refusal for ?? yet leave the button enabled.
  const why = canStartPilgrimage(state, villageId).reason ?? energyShortReason(state, cost);
  const swear = (): void => {
    // The order matters: spendEnergy takes the strength as it answers, so it must come last, or a
    // refused vow would still cost energy. Both are asked again at the click because the row may
    // have been drawn earlier.
    if (!canStartPilgrimage(state, villageId).ok || !spendEnergy(state, cost)) return;
    // The exclamation mark leans on the check just above; nothing may come between them that could
    // change the answer.
    const note = startPilgrimage(state, villageId)!;
    conclude({ journal: [note] });
    show(note);
  };
  // A town underfoot or less than one ri away still reads as 1 ri, not 0.
  const ri = Math.max(1, round(tileDistance(placeOnMap(state), pos)));
  return wordyRow(
    html`<span class="shop-name">${name}</span> <span class="shop-mods">shrine-town · ${ri} ri</span>`,
    html`<button class="buy" data-vow=${villageId} ?disabled=${!!why} @click=${swear}>
      Take the vow ${energyCostBadge(cost)}
    </button>`,
    why,
  );
}
