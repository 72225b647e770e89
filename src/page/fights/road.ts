/** Everybody who is met on the map of the province: travellers and caravans, beasts and bandits; and the sand of its streams. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SLEEP_HELPS_TEXT, TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { counted } from '../../rules/base/words';
import { nearestLordId } from '../../rules/crime/crime-record';
import { energyCost, hasEnergy, spendEnergy } from '../../rules/holdings/energy';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import type { RoadActor } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { panIronSand } from '../../rules/world/panning';
import { banditFight, beastFight, caravanRaid, makeRoadActorNpc } from '../../rules/world/road-foes';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { closeModals, openModal, redrawModal } from '../shell/modals';
import { sceneHandles } from '../shell/scenes';
import { sitDown } from '../shell/sittings';
import { openActivity } from '../skill/enter';
import { energyCostBadge, energyShortReason } from '../venues/rows';
import { startCombatEncounter } from './begin';
import { bodyOf, faceToFace } from './face-to-face';
import { robOnRoad } from './lift';

/**
 * Takes the party off the map. If no map is open there is nothing to take away, and the call does
 * nothing.
 */
const leaveRoad = ({ id }: RoadActor): void => sceneHandles.worldMap?.consumeActor(id);

/**
 * One window serves the whole meeting: it opens with the prompt and its choices, and hailing
 * redraws it with the news. Robbing and drawing steel leave it for a scene of their own.
 */
export function openRoadActorMeeting(actor: RoadActor): void {
  const state = runningGame();
  const isCaravan = actor.kind === 'caravan';
  // Made once, so the person in the picture is the same one who is robbed.
  const party = makeRoadActorNpc(actor);
  // A caravan brings a packhorse that stands behind the merchant; a lone traveller has nobody
  // behind.
  const picture = faceToFace(
    state,
    'duel-bg/road',
    bodyOf(party),
    isCaravan ? [{ show: 'worldmap/packhorse', x: 190, y: 14, turned: true }] : [],
  );
  // Opened empty, because show needs the window in order to draw into it; the first call of show
  // below fills it.
  const modal = openModal(isCaravan ? 'A Trade Caravan' : 'A Traveller on the Road', '', {
    seal: isCaravan ? '商' : '路',
    subtitle: isCaravan ? 'Guarded, and worth the risk' : 'The road is empty but for you two',
  });
  // Redraws the whole body, picture included, so the old choices are gone as soon as new words are
  // shown. A line break in the words starts a new paragraph.
  const show = (words: string, choices: unknown): void =>
    redrawModal(
      modal,
      html`${picture}
        ${words.split('\n').map((line) => html`<p class="event-prompt">${typeset(line)}</p>`)}
        <div class="event-choices">${choices}</div>`,
    );
  const prompt = isCaravan
    ? `A trade caravan — a merchant, ${counted(actor.guards, 'guard')}, ${counted(actor.packs, 'pack horse')} — plods along the road ahead.`
    : 'A lone traveller comes on down the road, pack heavy and guard down.';
  // Found once, when the meeting opens. The reason both closes the choice to rob and takes the
  // place of its description.
  const weary = energyShortReason(state, energyCost('rob'));
  // Costs no energy and does not take the party off the map; it leaves one choice, to go on.
  const hail = (): void => {
    const news = roadNews(state);
    conclude({ journal: [`Passed the time with a ${isCaravan ? 'caravan' : 'traveller'} on the road.`] });
    show(`You fall in step a while. ${news}`, choice('leave', 'Continue on your way', '', closeModals));
  };
  const rob = (): void => {
    closeModals();
    // Before the game is saved: whoever comes back to the theft must not meet the same people again.
    leaveRoad(actor);
    // The nearest lord is found now and travels with the theft, so it is this faction that the
    // settling is given.
    robOnRoad(party, isCaravan ? 'caravan' : 'traveller', nearestLordId(state));
  };
  // The party goes from the map before the fight starts, whichever way the fight ends. No energy
  // is asked here, so this choice stays open to a weary head.
  const draw = (): void => {
    leaveRoad(actor);
    startCombatEncounter(caravanRaid(state, actor));
  };
  // Steel is offered against a caravan only; the other three choices are there for both kinds, and
  // passing closes the window with no entry in the journal.
  show(
    prompt,
    html`${choice('hail', 'Hail them', 'A word between travellers — the road’s news.', hail)}
      ${choice(
        'rob',
        html`Rob them ${energyCostBadge(energyCost('rob'))}`,
        weary ?? 'A pickpocket’s lift — time it clean, or they feel your hand and a bounty follows.',
        rob,
        weary !== null,
      )}
      ${
        isCaravan
          ? choice(
              'steel',
              'Draw steel on the guard',
              'A real fight for the whole strongbox — and brigandage before witnesses.',
              draw,
            )
          : nothing
      }
      ${choice('pass', 'Let them pass', 'A nod, and the road goes on.', closeModals)}`,
  );
  holdTaps(modal.querySelector('.modal-body')!);
}

/**
 * An empty detail leaves out its line altogether, as with "Continue on your way". A closed choice
 * stays visible but cannot be pressed.
 */
function choice(name: string, label: unknown, detail: string, take: () => void, closed = false): TemplateResult {
  return html`<button class="event-choice" data-meet=${name} ?disabled=${closed} @click=${take}>
    <span class="choice-label">${label}</span>${detail ? html`<span class="choice-detail">${detail}</span>` : nothing}
  </button>`;
}

function roadNews(state: GameState): string {
  const lordId = nearestLordId(state);
  // The nearest lord may match no faction in the state; the news then names no lands.
  const faction = state.factions.find(({ id }) => id === lordId);
  return faction
    ? `They speak of the roads through ${faction.name} lands — bandits about, and the price of rice.`
    : 'They share what news the road carries — weather, prices, and rumors of steel.';
}

/**
 * Shared by the hunt and the panning, which refuse with the same words under their own title and
 * seal.
 */
function tellWeary(title: string, seal: string): void {
  openModal(title, html`<p class="event-prompt">${TOO_WEARY_TEXT} ${SLEEP_HELPS_TEXT}</p>`, { seal });
}

/** A beast that comes by itself costs no strength to meet. False when the head is too weary to go after it. */
export function startBeastHunt(actor: RoadActor, isHunted: boolean): boolean {
  // The order counts: for a beast that comes by itself the first half is false and spendEnergy is
  // not called. For a hunt the same call tests and pays, so it must come before the fight is
  // started.
  if (isHunted && !spendEnergy(runningGame(), energyCost('hunt'))) {
    tellWeary('The Hunt', '狩');
    return false;
  }
  startCombatEncounter(beastFight(actor));
  return true;
}

/**
 * An ambush is not chosen, so it neither asks for energy nor can be refused here.
 */
export const startBanditAmbush = (actor: RoadActor): void => startCombatEncounter(banditFight(runningGame(), actor));

/** A third of what an ordinary deed teaches. */
const PANNING_XP = 6;
const PANNING = 'Pan for Iron-Sand';

export function openIronSandPanning(): void {
  const state = runningGame();
  // Tested before anything is paid, so a weary head loses no strength and is told why.
  if (!hasEnergy(state, energyCost('pan'))) {
    tellWeary(PANNING, '砂');
    return;
  }
  // Paid before the sitting begins and not when it ends, so the result has no bearing on the cost.
  spendEnergy(state, energyCost('pan'));
  // Panning needs no terms: all that the activity asks for is read from the state when it is
  // played.
  sitDown(state, 'pan', {});
}

/**
 * The effective constitution, bonuses included, is the skill the activity is played with.
 */
export const playPanning: PlaySitting<'pan'> = (state, _, onClose) =>
  openActivity({
    kind: 'pan',
    title: PANNING,
    skill: headEffectiveStats(state).constitution,
    day: state.day,
    // The score decides the amount of sand, but the practice is granted even for an empty bowl.
    // The same note goes to the journal and to the result, so both tell one story; a quantity of 0
    // changes just the heading.
    onEnd(score) {
      const { qty, note } = panIronSand(state, score);
      grantStatXp(state.person, 'constitution', PANNING_XP);
      conclude({ journal: [note] });
      return { heading: qty > 0 ? 'Black sand in the bowl' : 'Only river grit', lines: [note] };
    },
    onClose,
  });
