/** A child is born: the head owns it or turns away, and every child of the house is given its name. */
import { html, nothing } from 'lit-html';
import { acknowledgeBastard, refuseBastard } from '../../rules/family/birth-notices';
import { isGrandchild } from '../../rules/family/household';
import {
  GIVEN_NAME_MAX,
  heirRankLabel,
  nameNewborn,
  namePartsOf,
  nextUnnamed,
  type Unnamed,
} from '../../rules/family/naming';
import { familyNameOf } from '../../rules/people/npc-stats';
import { personEpithet, personEpithetTrait } from '../../rules/people/traits';
import type { BirthKind, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { techniqueLine } from '../people/marks';
import { faceFrame, renderMemberCard } from '../people/member-card';
import { conclude } from '../shell/conclude';
import { memberFaceUrl } from '../shell/faces';
import { openModal, redrawModal } from '../shell/modals';
import { openHouseModal } from './house-book';
import { hear } from './sounds';

/** The child of an affair, whom the head may acknowledge or not. */
export function openBastardChoice(state: GameState): boolean {
  if (!state.pendingBastard) return false;
  // Taken out before any answer is given, so that the closing words can still name child and
  // mother once the state has been settled.
  const { child, motherName } = state.pendingBastard;
  // The mother is matched by name: when it is the head's own, the question and the refusal speak
  // of a child the head has borne, not one borne to the head.
  const hasBorneIt = motherName === state.person.name;
  const [a, them] = child.gender === 'male' ? ['a boy', 'him'] : ['a girl', 'her'];
  // Both buttons come through here. The settling function is handed over uncalled, so the state
  // changes only after the check below has passed, and its one sentence serves the journal as well
  // as the dialog.
  const answer = (settle: () => string): void => {
    // An answer counts only while a child is still waiting for one, so a late second press cannot
    // settle the matter again.
    if (!state.pendingBastard) return;
    const words = settle();
    conclude({ journal: [words] });
    // The dialog is declared further down, which works because this runs only on a click, after
    // openModal has returned.
    redrawModal(
      modal,
      html`<p class="told">${words}</p>
        <div class="event-choices">
          <button class="event-choice" data-close><span class="choice-label">So be it</span></button>
        </div>`,
    );
    // The pressed button goes away with the old page, so the keyboard focus is put on the one
    // button that is left, without moving the page.
    modal.querySelector<HTMLElement>('[data-close].event-choice')?.focus({ preventScroll: true });
  };
  const acknowledge = (): string => {
    acknowledgeBastard(state);
    return `${child.name} joins the house of ${familyNameOf(state.person)}, born of ${motherName}. The village whispers; the line continues.`;
  };
  const turnAway = (): string => {
    refuseBastard(state);
    return hasBorneIt
      ? 'You turn away. The child is fostered out quietly, and never carries your name.'
      : `You turn away. The child will be raised in ${motherName}'s house, without your name.`;
  };
  const modal = openModal(
    'A Child Is Born',
    html`<p class="told">
        ${hasBorneIt ? 'You have borne' : `${motherName} has borne you`} a child out of wedlock — ${a}. Will you
        acknowledge ${them} before the village, or turn away?
      </p>
      <div class="event-choices">
        <button class="event-choice" data-bastard="acknowledge" @click=${() => answer(acknowledge)}>
          <span class="choice-label">Acknowledge the child</span>
          <span class="choice-detail">They join your house and your line, though tongues will wag. Honor −8.</span>
        </button>
        <button class="event-choice" data-bastard="refuse" @click=${() => answer(turnAway)}>
          <span class="choice-label">Turn away</span>
          <span class="choice-detail">The child is raised without your name. Honor −4.</span>
        </button>
      </div>`,
    { seal: '子', subtitle: 'A turn of events' },
  );
  holdTaps(modal.querySelector<HTMLElement>('.event-choices')!);
  return true;
}

/** Survives everything that closes or redraws the dialog, until the child is named. */
let typedGivenName = '';

/**
 * Keyed by the whole of BirthKind, so a new kind does not compile until it has its words. The two
 * names come in the order of the notice's parentNames; the acknowledged child's sentence uses only
 * the second, which must therefore be the mother.
 */
const KINDS: Readonly<Record<BirthKind, { relation: string; tell(a: string, b: string): string }>> = {
  born: { relation: 'Child', tell: (a, b) => `A child is born to ${a} and ${b}.` },
  branch: { relation: 'Grandchild', tell: (a, b) => `${a} and ${b} have a child. The line grows.` },
  'bastard-acknowledged': {
    relation: 'Child · born outside marriage',
    tell: (_, mother) => `The child of ${mother} is acknowledged before the village, and enters the house.`,
  },
};

/**
 * Deals with one child at a time, the one nextUnnamed puts forward, and returns false without a
 * dialog when nobody is waiting. The returned true means only that the dialog was opened: the name
 * is given later, by the submit handler.
 */
export function openBirthNaming(state: GameState): boolean {
  const unnamed = nextUnnamed(state);
  if (!unnamed) return false;
  // Opened empty, because the form's handler needs the dialog it stands in; show() fills it right
  // afterwards.
  const modal = openModal('A Child Is Born', nothing, {
    seal: '誕',
    subtitle: 'A child is born to the house',
  });
  const { family, given } = namePartsOf(unnamed.child);
  // What was typed before an interruption goes ahead of the child's present given name. If the
  // player wrote "Ken" and the dialog closed, the next one begins with "Ken"; if nothing was
  // typed, it begins with the given name.
  const written = typedGivenName || given;
  // Draws birth and form together, first without an error and again with one after a refused name.
  // Every drawing binds a fresh submit handler.
  const show = (error = ''): void => {
    const name = (event: Event): void => {
      // Without this the browser would submit the form itself and load the page anew.
      event.preventDefault();
      // The notice is compared as an object: once this child is named, another notice or none is
      // next, and a repeated submit ends here instead of naming anybody twice.
      if (nextUnnamed(state)?.notice !== unnamed.notice) return;
      const child = nameNewborn(state, unnamed.notice, modal.querySelector('input')!.value);
      // A refused name leaves the dialog open with the reason, and nothing is written in the
      // journal. The typed text is kept for another try.
      if (!child) {
        show(`A given name is needed — up to ${GIVEN_NAME_MAX} characters.`);
        return;
      }
      // Cleared only after success. Left standing, it would be offered as the name of the next
      // child.
      typedGivenName = '';
      hear('name');
      conclude({ journal: [`${child.name} is named before the house.`] });
      redrawModal(modal, named(state, child));
      // The form and its focused field are gone after the redraw, so the focus moves on to the
      // button that leads to the line.
      modal.querySelector<HTMLElement>('.modal-body .primary')?.focus({ preventScroll: true });
    };
    redrawModal(modal, html`${birthOf(state, unnamed)} ${nameSlip(family, written, error, name)}`);
  };
  show();
  holdTaps(modal.querySelector<HTMLElement>('.child-naming')!);
  return true;
}

/**
 * Puts the notice into words beside the child's card. A 'branch' notice whose child is no longer a
 * grandchild is told as 'born', so the card reads "Child" and not "Grandchild". A missing level is
 * shown as 1, and the line about the epithet needs both the epithet and its trait.
 */
function birthOf(state: GameState, { notice, child }: Unnamed): unknown {
  // The head may have died since: then the heir's newborn is the new head's own.
  const kind = notice.kind === 'branch' && !isGrandchild(state, child) ? 'born' : notice.kind;
  const { relation, tell } = KINDS[kind];
  const epithet = personEpithet(child);
  const trait = personEpithetTrait(child);
  return html`<p class="told">${tell(...notice.parentNames)}</p>
    ${renderMemberCard(state, child, relation, { technique: null })}
    <div class="birth-sheet">
      <p><b>Level ${child.level ?? 1} · ${heirRankLabel(state, child)}</b></p>
      <ul>
        ${notice.lineage.map((line) => html`<li>${typeset(line)}</li>`)}
        ${
          epithet && trait
            ? html`<li>Already they say ${epithet} — ${trait.name.toLowerCase()}, and it will be read that way lifelong.</li>`
            : nothing
        }
      </ul>
      ${techniqueLine(child)}
    </div>`;
}

/** `written` is only what the field begins with: a redraw leaves alone what the player has typed since. */
function nameSlip(family: string, written: string, error: string, name: (event: Event) => void): unknown {
  // The handler sits on the form, so Enter and the button take the same way. The error paragraph
  // is there even when empty, which lets a screen reader announce text that appears in it later.
  // Each input is copied to typedGivenName at once, since the field itself is lost when the dialog
  // closes.
  return html`<form class="child-naming lower-edge" @submit=${name}>
    <label for="given-name">The house name is fixed. The given name is yours to write — once.</label>
    <p class="name-error" id="name-error" role="alert">${error}</p>
    <div class="name-slip">
      <span>${family}</span>
      <input
        id="given-name"
        type="text"
        maxlength=${GIVEN_NAME_MAX}
        autocomplete="off"
        autocapitalize="words"
        spellcheck="false"
        enterkeyhint="done"
        aria-invalid=${error !== ''}
        aria-describedby="name-error"
        .value=${written}
        @input=${({ target }: Event) => {
          typedGivenName = (target as HTMLInputElement).value;
        }}
      />
    </div>
    <button class="primary" data-name-child>Name the child ›</button>
  </form>`;
}

/**
 * The last page of the naming. Its button opens the house book at the lineage, with the new
 * child's id as the one to be shown.
 */
function named(state: GameState, child: Person): unknown {
  return html`<div class="named">
      ${faceFrame(memberFaceUrl(state, child))}
      <p class="told">${child.name}. So the house will know ${child.gender === 'male' ? 'him' : 'her'}.</p>
    </div>
    <button class="primary" @click=${() => openHouseModal({ mode: 'lineage', focusId: child.id })}>
      View the line ›
    </button>`;
}
