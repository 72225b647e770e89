/** Into the wilds and back: the way in, what comes of every point and every fight, and the way out. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { withChance } from '../../rules/base/rng';
import { enterSite, escapeFromSite, takeToTheRoad } from '../../rules/game/whereabouts';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import type { SitePoint, WildSite } from '../../rules/records/sites';
import type { GameState } from '../../rules/state';
import { findWildSite } from '../../rules/undertakings/site-list';
import { checkSitePoint, interactSitePoint, settleFallenFoe } from '../../rules/undertakings/site-points';
import { playNpcGreeting } from '../audio/voices';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { npcPortraitUrl } from '../shell/faces';
import { closeModals, openModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';
import { openActivity } from '../skill/enter';

/**
 * If enterSite returns false, go stops there: nothing is saved and no scene begins.
 */
export const enterWildSite = (siteId: string): Promise<void> => go((state) => enterSite(state, siteId));

/**
 * Looks up the site that the state names as active. If it cannot be found, the player is put back
 * on the road through go, which saves and enters the scene that fits; otherwise the exploration
 * scene is fetched and begun.
 */
export async function enterExplorationScene(state: GameState): Promise<void> {
  const site = findWildSite(state, state.exploration?.active?.siteId ?? '');
  if (!site) return go(takeToTheRoad);
  return mountScene(
    'exploration',
    'WASD / arrows or tap to walk · E / action to investigate · return to the entrance to leave',
    async () => (await import('./scene')).runSiteExploration,
    (run, canvas, running) =>
      run(canvas, running, site, {
        ...commonSceneOptions,
        // The callbacks work on the state that mountScene hands over when the scene begins, which
        // is the live one at that moment.
        onPoint: (point) => usePoint(running, site, point),
        onEnemyDown: (foe) => winFrom(running, site, foe),
        onDefeat: driveOut,
      }),
  );
}

/**
 * Settles a foe who fell in the scene. Every line that results goes into the journal, but only the
 * first two into the notice: of three lines, the third is found in the journal alone.
 */
function winFrom(state: GameState, site: WildSite, foe: SitePoint): void {
  const journal = showLevelGain(() => withChance(state, (rng) => settleFallenFoe(state, site, foe, rng)));
  conclude({ journal, toast: journal.slice(0, 2).join(' ') });
}

/**
 * Bound to the scene's onDefeat. The escape is made, saved and its new scene entered before the
 * window opens, so that the change of screen does not come after the message.
 */
async function driveOut(): Promise<void> {
  await go(escapeFromSite);
  const modal = openModal(
    'Driven from the wilds',
    html`<p class="event-prompt">
      You escape to the road, badly wounded. The enemies you defeated remain gone, but unfinished work waits inside.
    </p>
      <div class="answers"><button class="primary" data-close autofocus>Continue</button></div>`,
    { seal: '傷' },
  );
  holdTaps(modal.querySelector('.answers')!);
}

/** Uses the point and returns what came of it. */
function use(state: GameState, site: WildSite, point: SitePoint): string {
  // A refusal and a success both come back as text, so callers can show either in the same way;
  // only a success is written to the journal, together with any levels gained.
  const deed = showLevelGain(() => interactSitePoint(state, site, point));
  if (!deed.ok) return deed.reason;
  conclude({ journal: [`${site.name}: ${deed.note}`, ...deed.levelNotes] });
  return deed.note;
}

function usePoint(state: GameState, site: WildSite, point: SitePoint): void {
  // Asked before the kinds are told apart, so that a point which cannot be used now opens no
  // activity and no window, and only gives its reason.
  const gate = checkSitePoint(state, site, point);
  if (!gate.ok) {
    showToast(gate.reason);
    return;
  }
  switch (point.kind) {
    case 'exit':
      leave(state, site, point);
      return;
    case 'enemy':
      // Touching a foe settles nothing. That happens in winFrom, once the scene reports the foe as
      // down.
      showToast('Strike with J or the Strike button; guard with K and dodge with Space.');
      return;
    case 'herbs':
      showToast(use(state, site, point));
      return;
    case 'survey':
    case 'shrine':
      // The point is used in onEnd and not on opening, so its yield is settled only when the
      // activity reports its end, and the note then becomes the text of the result.
      openActivity({
        kind: point.kind === 'survey' ? 'survey' : 'brush',
        title: point.name,
        skill: headEffectiveStats(state).learning,
        day: state.day,
        onEnd: () => ({ heading: point.name, lines: [use(state, site, point)] }),
        onClose() {},
      });
      return;
    case 'person':
      meet(state, site, point);
      return;
    // Kinds not named above are used at once, and what came of it is shown in a window.
    default: {
      const found = told(use(state, site, point));
      // The letters are mentioned only at a cache, and only in the site that the conspiracy names;
      // a cache elsewhere shows its own find alone.
      const holdsLetters = point.kind === 'cache' && state.imperialConspiracy?.siteId === site.id;
      openModal(point.name, holdsLetters ? [found, told(LETTERS)] : found, { seal: '見' });
    }
  }
}

/** What the courier of the shadow network wants lies in the same chest. */
const LETTERS = 'Beneath them lies a bundle of letters in cipher.';

/**
 * Wraps a note as a paragraph for a window; the find and the letters both pass through it.
 */
const told = (note: string): TemplateResult => html`<p class="event-prompt">${typeset(note)}</p>`;

/**
 * The exit is used while the site is still the active one, and its note is in the journal before
 * go saves. If the exit refuses, the player stays inside.
 */
function leave(state: GameState, site: WildSite, exit: SitePoint): void {
  const deed = interactSitePoint(state, site, exit);
  if (!deed.ok) return;
  conclude({ journal: [deed.note] });
  go(takeToTheRoad);
}

/**
 * Opening this window changes nothing yet: the point is used only when the player agrees to take
 * the traveler along, so closing it leaves them there to be met again. The point must carry an
 * npc, whose portrait, title and voice are used here.
 */
function meet(state: GameState, site: WildSite, point: SitePoint): void {
  const follow = () => {
    use(state, site, point);
    closeModals();
    showToast('Lead your companion back to the entrance.');
  };
  // The words depend on the site alone: in a camp the traveler is a captive, anywhere else
  // somebody lost.
  const plea =
    site.kind === 'camp'
      ? 'The traveler has been held for ransom. With the captain defeated, they ask you to lead them back to the road.'
      : 'The traveler has lost the way and supplies are running low. They ask to follow you back to the entrance.';
  openModal(
    point.name,
    html`<div class="stranded">
        <div class="face"><img src=${npcPortraitUrl(point.npc!) ?? nothing} alt="" /></div>
        <p class="event-prompt">${plea}</p>
      </div>
      <div class="event-choices">
        <button class="event-choice" data-free @click=${follow}><span class="choice-label">Come with me</span></button>
      </div>`,
    { seal: '救', subtitle: point.npc!.title },
  );
  playNpcGreeting(point.npc!);
}
