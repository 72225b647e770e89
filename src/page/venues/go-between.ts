/** The go-between, for whom the keeper of an inn can send: what she asks, whom she has found, and the answer. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { isFeatureOn } from '../../rules/base/flags';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { capital } from '../../rules/base/words';
import {
  acceptNakodoMatch,
  canAskNakodo,
  declineNakodoMatch,
  INTRODUCTIONS_A_SEASON,
  nakodoRareBloodWhisper,
  rollNakodoMatch,
} from '../../rules/family/go-between';
import {
  nakodoFee,
  nakodoSeasonCount,
  nakodoStanding,
  nakodoStandingRemark,
  nakodoState,
} from '../../rules/family/go-between-book';
import { livingSpouse } from '../../rules/family/household';
import { marriageProspect } from '../../rules/family/match-preview';
import { bloodOf, primaryLine, primaryPurity } from '../../rules/people/blood';
import { prospectFromPerson } from '../../rules/people/prospects';
import { personEpithet } from '../../rules/people/traits';
import type { Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { renderMatchPanel } from '../people/match-panel';
import { faceFrame } from '../people/member-card';
import { conclude } from '../shell/conclude';
import { personPortraitUrl } from '../shell/faces';
import type { Redraw, Section } from '../shell/installed';
import { openOver, redrawModal } from '../shell/modals';
import { shopRow } from './rows';

/**
 * Lets the player send for a matchmaker from the inn and answer the match she brings. The pending
 * introduction in the go-between's state decides what is shown: without one, her standing and a
 * row to ask; with one, a row that leads back to the proposal. Asking rolls a match and opens the
 * proposal at once, and accepting or declining gives the answer. Closing the proposal unanswered
 * leaves the match pending. With the feature flag off the section is empty.
 */
export const goBetween: Section = (state, show) => {
  if (!isFeatureOn('talvo.nakodo')) return nothing;
  const { pending } = nakodoState(state);
  return html`<h3 class="shop-group">The go-between</h3>
    ${pending ? answerRow(state, show) : html`${standingWithHer(state)} ${askRow(state, show)}`}`;
};

function standingWithHer(state: GameState): TemplateResult {
  // Held at 0 so that a count above the allowance does not show as a negative number: with 3
  // allowed, 1 used leaves 2, and 4 used leaves 0.
  const left = Math.max(0, INTRODUCTIONS_A_SEASON - nakodoSeasonCount(state));
  // The extra line appears only when there is a whisper to tell.
  const whisper = nakodoRareBloodWhisper(state);
  return html`<p class="hint">
      The keeper can send for the district’s nakōdo — the matchmaker who knows every house worth knowing.
      ${nakodoStandingRemark(nakodoStanding(state))} ${left} of ${INTRODUCTIONS_A_SEASON} introductions left this season.
    </p>
    ${whisper ? html`<p class="hint rare-codex">${whisper}</p>` : nothing}`;
}

function askRow(state: GameState, show: Redraw): TemplateResult {
  // This answer shapes the row: it gives the reason shown and disables the button.
  const gate = canAskNakodo(state);
  const ask = (): void => {
    // Asked again at the click, since the state may have moved on after the row was drawn.
    if (!canAskNakodo(state).ok) return;
    // The roll also leaves the match pending, which is where `openGoBetweenProposal` finds it; the
    // person returned here is used for the journal line.
    const { person } = withChance(state, (rng) => rollNakodoMatch(state, rng));
    conclude({ journal: [`The nakōdo brings word of a match — ${person.name}.`] });
    // The inn is redrawn first, so the row beneath the proposal already says that she awaits an
    // answer.
    show();
    openGoBetweenProposal(state, show);
  };
  return shopRow({
    name: 'Engage the nakōdo',
    desc: `${formatMon(nakodoFee(state))} · an introduction, seen in full before you answer`,
    why: gate.reason,
    action: html`<button class="buy" data-inn="nakodo" ?disabled=${!gate.ok} @click=${ask}>Send word</button>`,
  });
}

/**
 * Opens the same proposal again. No match is rolled on this path.
 */
const answerRow = (state: GameState, show: Redraw): TemplateResult =>
  shopRow({
    name: 'The nakōdo awaits your answer',
    desc: 'An introduction already made — she will not ask twice in one breath',
    action: html`<button class="buy" data-inn="nakodo-pending" @click=${() => openGoBetweenProposal(state, show)}>
      Attend
    </button>`,
  });

/** Over the inn, which waits for the answer; whoever closes it is still expected to give one. */
function openGoBetweenProposal(state: GameState, show: Redraw): void {
  const { pending } = nakodoState(state);
  // Without a pending match there is nothing to show, and no modal is opened.
  if (!pending) return;
  const { person, reasons, feePaid } = pending;
  const isWoman = person.gender === 'female';
  // Despite its name, `her` holds a noun and not a pronoun. A woman gives "she" and "wife";
  // otherwise the words are "he" and "husband".
  const [she, her] = isWoman ? ['she', 'wife'] : ['he', 'husband'];
  // Opened empty, because the handlers below need `modal`; the `redrawModal` at the end fills it.
  const modal = openOver('The Go-Between', '', {
    seal: '仲',
    subtitle: 'A match made, not a person bought',
    wide: true,
    // Redraws the inn however the proposal was closed, so its row fits whether the match was
    // answered or left waiting.
    onClosed: () => show(),
  });
  // As they were introduced, whatever they are called afterwards.
  const shown = { ...person };
  // Used for the question and for the answer alike. It draws from the copy, so a new name given on
  // marriage does not alter the portrait. The copy is shallow: nested values are still shared with
  // the person.
  const face = (): TemplateResult => faceFrame(personPortraitUrl(shown, null), 'large');
  // Records the answer and replaces the whole proposal with it. The two choices vanish in doing
  // so, which leaves Continue as the next step.
  const answered = (text: string): void => {
    conclude({ journal: [text] });
    redrawModal(
      modal,
      html`<div class="introduction answered">
        ${face()}
        <div>
          <p class="told">${text}</p>
          <div class="event-choices">
            <button class="event-choice ceremony-continue" data-close>Continue</button>
          </div>
        </div>
      </div>`,
    );
    // The button that was pressed is gone after the redraw, so the focus is moved to Continue for
    // those who use the keyboard, without scrolling the page.
    modal.querySelector<HTMLElement>('.event-choice')?.focus({ preventScroll: true });
  };
  const accept = (): void => {
    const spouse = acceptNakodoMatch(state);
    // If no marriage came of it, the proposal stays as it is, with nothing journalled.
    if (!spouse) return;
    answered(`The houses agree; the match is made. ${spouse.name} is your ${her} in the eyes of the district.`);
  };
  // The match is declined first; the text this returns is then journalled and shown.
  const decline = (): void => answered(declineNakodoMatch(state));
  // Worked out once, as the proposal opens. Someone already wed can still decline, but the button
  // to accept is disabled and tells why.
  const isWed = livingSpouse(state) !== null;
  // The preview needs a prospect and not a full person, hence the conversion. It is computed
  // before any answer is given.
  const preview = marriageProspect(state.person, prospectFromPerson(person));
  redrawModal(
    modal,
    html`<div class="introduction">
      <div class="introduced">
        ${face()}
        <p class="told">
          The nakōdo sets down her tea and speaks of <b>${person.name}</b>${epithet(person)} — ${person.ageYears}, of
          ${lineOf(person)}. ${reasons}
        </p>
      </div>
      <div>
        <p class="hint">
          The houses would agree and the match would be made — today, with no courtship and no refusal. Her fee of
          ${formatMon(feePaid)} is already paid, whatever you answer.
        </p>
        ${renderMatchPanel(preview, 'Your children', bloodOf(person))}
      </div>
      <div class="event-choices lower-edge">
        <button class="event-choice" data-nakodo="accept" ?disabled=${isWed} @click=${accept}>
          <span class="choice-label">The houses agree; the match is made</span>
          <span class="choice-detail">
            ${isWed ? 'You are already wed.' : `You are wed at once. ${capital(she)} joins the village as your spouse.`}
          </span>
        </button>
        <button class="event-choice" data-nakodo="decline" @click=${decline}>
          <span class="choice-label">Decline the match</span>
          <span class="choice-detail">
            The fee is not returned, and ${she} settles here regardless — free to be courted like anyone.
          </span>
        </button>
      </div>
    </div>`,
  );
}

/**
 * The comma belongs to the result, so the sentence reads well either way: "Name, the Patient —"
 * with an epithet and "Name —" without one. With the flag off no epithet is looked up.
 */
function epithet(person: Person): string {
  const name = isFeatureOn('talvo.npctraits') ? personEpithet(person) : undefined;
  return name ? `, ${name}` : '';
}

/**
 * Names the primary line of the blood alone, with its purity; other lines are not mentioned in
 * this phrase.
 */
function lineOf(person: Person): string {
  const blood = bloodOf(person);
  return `${BLOOD_LINES[primaryLine(blood)].name} blood (${primaryPurity(blood)} pure)`;
}
