/** The practice ground: prepared fights and lives, of which nothing is kept. */
import { html } from 'lit-html';
import { practiceHouse, practiceJourney, practiceShadows, practiceWar } from '../../rules/game/practice';
import { enterEstate } from '../../rules/game/whereabouts';
import { startAssault } from '../../rules/province/assault';
import { settleAssault } from '../../rules/province/conquest';
import type { GameState } from '../../rules/state';
import { clearForMenu } from '../menus/menu';
import { openShadowBoard } from '../shadows/board';
import { live } from '../shell/live';
import { closeModals } from '../shell/modals';
import { showToast } from '../shell/notices';
import { isBattleTest, leaveBattleTest } from '../shell/page-mode';
import { showScreen } from '../shell/page-root';
import { enterScene } from '../shell/scenes';

/**
 * A share of the day, at which each practice begins.
 */
const NOON = 0.45;
/** Of the practice army, whatever its head has learnt. */
const COMMAND = 70;

/** False when the army may not take the field. */
function takeTheField(state: GameState): boolean {
  // Only null counts as a refusal. On any other result the state is ready for battle, since the
  // assault is entered on the state passed in and not on a copy.
  return startAssault(state, state.currentVillageId, state.levies, COMMAND) !== null;
}

/**
 * Null tells practise() that there is nothing to open, so a refused assault leaves the menu
 * standing.
 */
function fightFor(kind: 'town' | 'capital'): GameState | null {
  const state = practiceWar(kind);
  return takeTheField(state) ? state : null;
}

/** The field is won already: the lord waits before his gate. */
function faceTheLord(): GameState | null {
  const state = fightFor('capital');
  if (!state) return null;
  // The battle is there because fightFor() returned a state, which it does only after an assault
  // has begun. The mark must come before settleAssault(), which settles the battle as it finds it.
  state.conquest!.battle!.status = 'won';
  settleAssault(state);
  return state;
}

/**
 * Entering the estate changes the state in place, so the same object is returned, now within the
 * grounds.
 */
function lookAfterAHouse(): GameState {
  const state = practiceHouse();
  enterEstate(state);
  return state;
}

/** By the name under which the page's address asks for one at once. */
const PRACTICES: Readonly<Record<string, { label: string; begin(): GameState | null; words?: string; open?(): void }>> =
  {
    town: { label: 'Town assault · 80 troops', begin: () => fightFor('town') },
    capital: { label: 'Capital assault · 140 troops', begin: () => fightFor('capital') },
    duel: { label: 'Capital lord duel and judgment', begin: faceTheLord },
    home: { label: 'Estate and faction governance', begin: lookAfterAHouse },
    shinobi: { label: 'Jōnin and imperial conspiracy', begin: practiceShadows, open: openShadowBoard },
    wanderer: {
      label: 'Travelers and the veteran’s vow',
      begin: practiceJourney,
      words: 'Find the visiting veteran at the inn. Their vow begins with a conversation.',
    },
  };

/**
 * Kept for as long as the page stays loaded. Without it, coming back to this menu would start the
 * practice named in the address over and over.
 */
let isFirstVisit = true;

/**
 * Does nothing outside the test mode. The menu is drawn before the address is looked at, so a name
 * that matches no practice still leaves a menu to choose from.
 */
export function openTestGrounds(): void {
  if (!isBattleTest()) return;
  closeModals();
  // Must run before the new screen is shown; what it returns becomes the style of the menu.
  const pictures = clearForMenu();
  showScreen(html`<main class="menu test-grounds" style=${pictures}>
    <section class="panel">
      <h1>Game Test Grounds</h1>
      <p>
        Explore prepared battles, homes and story quests. Your campaign and save slots stay untouched. Reloading resets
        practice.
      </p>
      <div>
        ${Object.entries(PRACTICES).map(
          (
            [name, { label }],
            i,
          ) => html`<button class=${i === 0 ? 'primary' : 'buy'} data-test=${name} @click=${() => practise(name)}>
            ${label}
          </button>`,
        )}
        <button class="ghost" data-test="exit" @click=${leaveBattleTest}>Return to your game</button>
      </div>
      <p class="hint">
        Move: WASD / arrows · Strike: J · Guard: K · Dodge: Space · Orders: F. Touch controls are available on mobile.
      </p>
    </section>
  </main>`);
  // False on later visits, and null when the address names no practice; either way nothing starts
  // by itself.
  const asked = isFirstVisit && new URLSearchParams(location.search).get('practice');
  isFirstVisit = false;
  if (asked) practise(asked);
}

/**
 * Builds the state first and touches the live game only when there is one. An unknown name, a
 * refused assault or having left the test mode all end here without a change.
 */
async function practise(name: string): Promise<void> {
  const practice = PRACTICES[name];
  const state = practice?.begin();
  if (!state || !isBattleTest()) return;
  // State and hour are set before enterScene(), which takes no arguments and so has to find them
  // in place.
  live.gameState = state;
  live.dayFraction = NOON;
  await enterScene();
  // Words and board wait until the scene has been entered, so that they come up over it and are
  // not replaced by it.
  if (practice?.words) showToast(practice.words);
  practice?.open?.();
}
