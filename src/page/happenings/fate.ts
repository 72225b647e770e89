/** When the head of the house dies: the heir who carries on, or the end of the line and a stranger on the road. */
import { html } from 'lit-html';
import { STAT_SHORT_LABELS } from '../../data/family/founding';
import { withChance } from '../../rules/base/rng';
import { mournHead } from '../../rules/family/deaths';
import { adultChildrenByAge, livingChildren } from '../../rules/family/household';
import { startNewHead, succeedByHeir } from '../../rules/family/succession';
import { rollFateDraft } from '../../rules/game/fate-draft';
import { applyCreation } from '../../rules/game/new-game';
import { familyNameOf, genderSymbol } from '../../rules/people/npc-stats';
import { SKILL_KEYS, statsWithTraits } from '../../rules/people/person';
import { getTrait } from '../../rules/people/traits';
import { ruledDomain } from '../../rules/province/domain-record';
import { loseDomainWithoutHeir } from '../../rules/province/territory';
import type { Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { mountCharacterCreation } from '../menus/creation';
import { memberFaceUrl } from '../shell/faces';
import { addJournal, live } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { clearScreen } from '../shell/page-root';
import { saveGame } from '../shell/saves';
import { enterScene, stopActiveScenes } from '../shell/scenes';

/** A sheet that only its own choices end. What waited in the queue gives way to it. */
function openFateModal(title: string, subtitle: string, body: unknown): void {
  delete live.gameState?.news;
  const modal = openModal(title, body, { seal: '死', subtitle, required: true });
  holdTaps(modal.querySelector('.event-choices')!);
  hearPage('bell');
}

/** The way on after every death of the head. One in a fight may not have been mourned yet. */
export function handleHeadDeath(): boolean {
  // False means that there is no game or that the head lives, and nothing has been touched. True
  // means that one of the two fate sheets has been opened.
  const state = live.gameState;
  if (!state || state.person.alive) return false;
  // Mourning comes before the heirs are looked up and before the save, so that a reload finds the
  // death already dealt with and can only lead back to this choice.
  for (const line of withChance(state, (rng) => mournHead(state, 'combat', rng))) addJournal(line);
  const heirs = adultChildrenByAge(state);
  saveGame();
  if (heirs.length === 0) {
    endOfTheLine(state);
    return true;
  }
  // The dead head is still the person of the state here; only passTo or a new founder replaces
  // them.
  const { person } = state;
  openFateModal(
    `${person.name} Is Dead`,
    'The line continues',
    html`<p class="event-prompt">
        The head of the house of ${familyNameOf(person)} is gone. The house must not stand headless — name the grown
        heir who will carry it forward.
      </p>
      <div class="event-choices heirs">${heirs.map((heir) => heirChoice(state, heir))}</div>`,
  );
  return true;
}

/**
 * The skills are shown with the effect of traits, not as the bare numbers on record. Only one
 * remark on birth fits: a child both adopted and born outside marriage is called adopted. A
 * missing face leaves the button without a picture.
 */
function heirChoice(state: GameState, heir: Person): unknown {
  const stats = statsWithTraits(heir, getTrait);
  const birth = heir.adopted ? ' · adopted' : heir.illegitimate ? ' · born outside marriage' : '';
  const face = memberFaceUrl(state, heir);
  return html`<button class="event-choice" data-heir=${heir.id} @click=${() => passTo(heir.id)}>
    ${face ? html`<img src=${face} alt="" />` : ''}
    <span class="choice-label">${heir.name} — ${heir.ageYears}&nbsp;yrs&nbsp;·&nbsp;${genderSymbol(heir.gender)}${birth}</span>
    <span class="choice-detail">
      ${SKILL_KEYS.map((skill) => `${STAT_SHORT_LABELS[skill]}\u00a0${typeset(`${stats[skill]}`)}`).join(' · ')}
    </span>
  </button>`;
}

/**
 * If the succession is refused, the sheet stays open and another heir can be named. Otherwise the
 * new head is saved before the sheet closes and the scene is entered, so that the scene is built
 * for the heir and a reload keeps the choice.
 */
async function passTo(heirId: string): Promise<void> {
  const state = live.gameState;
  const lines = state && succeedByHeir(state, heirId);
  if (!lines) return;
  for (const line of lines) addJournal(line);
  saveGame();
  closeModals();
  await enterScene();
}

/**
 * Only tells of the end and changes nothing in the house or its lands; that waits until the new
 * founder is ready.
 */
function endOfTheLine(state: GameState): void {
  const { person } = state;
  const domain = ruledDomain(state);
  // handleHeadDeath comes here only without grown heirs, so the living children counted are the
  // minors. None gives "No heir survives", one "a child too young to rule survives", two or more
  // the plural.
  const minors = livingChildren(state).length;
  const why =
    minors === 0
      ? 'No heir survives to carry the name.'
      : `Only ${minors === 1 ? 'a child too young to rule survives' : 'children too young to rule survive'} — the headship cannot pass to a minor.`;
  const lands = domain ? ' Its lands, held by no heir, revert to the nearest daimyō.' : '';
  openFateModal(
    'The End of the Line',
    'The house is no more',
    html`<p class="event-prompt">
        ${person.name} is dead. ${why} The house of ${familyNameOf(person)} passes into memory.${lands} The world goes
        on without it — and in time, another masterless sword walks these same roads.
      </p>
      <div class="event-choices">
        <button class="event-choice" data-reroll @click=${newFounderInSameWorld}>
          <span class="choice-label">A new talvo arrives</span>
          <span class="choice-detail">
            Begin again in the same world — the same villages, the same people, the same day. Your
            holdings${domain ? ', domain,' : ''} and family do not carry over.
          </span>
        </button>
      </div>`,
  );
}

/**
 * The old scenes are stopped and the page cleared before character creation is mounted on the bare
 * root. The world goes on as the same state object, which is why the draft is rolled with the
 * chance of that state instead of a new one.
 */
function newFounderInSameWorld(): void {
  const state = live.gameState;
  if (!state) return;
  closeModals();
  stopActiveScenes();
  const root = clearScreen();
  // The house is wound up only once the founder is complete; until then the state still holds the
  // dead head.
  mountCharacterCreation(root, withChance(state, rollFateDraft), (founder, draft) => {
    // The order counts: the list is evaluated from left to right, so the domain is lost while the
    // old head is still in place, and only then does the founder take over. The draft is applied
    // to the new head after that, and the save follows when all of it is done.
    for (const line of [...loseDomainWithoutHeir(state), ...startNewHead(state, founder)]) addJournal(line);
    applyCreation(state, draft);
    saveGame();
    enterScene();
  });
}
