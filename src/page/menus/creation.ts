/** The founding of a house: the founder stands in the land they come from, and the player shapes who they are. */
import { html, render, type TemplateResult } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { styleMap } from 'lit-html/directives/style-map.js';
import { FOUNDER_AGE, FOUNDER_NAME_LENGTH, ORIGIN_CARDS, type OriginCard } from '../../data/family/founding';
import { CREST_KANJI } from '../../data/family/house';
import { ORIGIN_LOOKS } from '../../data/looks/origin-looks';
import { isFeatureOn } from '../../rules/base/flags';
import { crestForName } from '../../rules/family/house';
import {
  type CreationDraft,
  createFounder,
  emptyCreationDraft,
  type FateDraft,
  FOUNDER_FACES,
  originById,
  originName,
  randomFounderName,
  validateFounderName,
} from '../../rules/game/fate-draft';
import { rolePortraitCount } from '../../rules/looks/role-portraits';
import { heroModelCount, heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { Gender, Person } from '../../rules/records/people';
import { EMBLEM, pictureAddress } from '../kit/emblem';
import { icon } from '../kit/icons';
import { typeset } from '../kit/typeset';
import { personPortraitUrl } from '../shell/faces';
import { founderSheet, houseNameOf, startingLine, statChips, talentSheet } from './founder-sheet';

/**
 * With the heritage flag on, the count is the fixed FOUNDER_FACES; otherwise it is the number of
 * role portraits for this gender at the founder's age. turnFace and firstLook both ask here, so
 * the wheel and the text "Face 2 of 4" keep to the same number.
 */
function founderPortraitCount(gender: Gender): number {
  return isFeatureOn('talvo.heritage') ? FOUNDER_FACES : rolePortraitCount('talvo', gender, FOUNDER_AGE);
}

/** Fills the root and keeps it until the player begins. */
export function mountCharacterCreation(
  root: HTMLElement,
  fate: FateDraft,
  onBegin: (founder: Person, draft: CreationDraft) => void,
): void {
  // One draft lives as long as the page. The handlers patch it in place, page() reads it afresh at
  // each drawing, and begin hands this same object to onBegin.
  const draft = emptyCreationDraft(fate);
  // True from the first keystroke in the name field until a new name is suggested. While it is
  // true, a change of bearing leaves the name alone.
  let nameTyped = false;
  let begun = false;

  const redraw = (): void => {
    // Once the player has begun, the root belongs to what comes next. A click that still arrives
    // may alter the draft, but it can no longer draw this page over the new one.
    if (!begun) render(page(), root);
  };
  // The patch is merged into the draft: fields left out keep their value, while a null is written
  // as a value of its own, as for "fate decides" or "crest by name".
  const change = (patch: Partial<CreationDraft>): void => {
    Object.assign(draft, patch);
    redraw();
  };
  // A suggested name counts as untyped, so a later change of bearing may replace it. faceName is
  // cleared with it, because the name it may hold belongs to an earlier suggestion.
  const suggestName = (): void => {
    nameTyped = false;
    change({ name: randomFounderName(draft.gender), faceName: null });
  };

  /** Position 0 leaves the face to fate; the others are the faces in turn. */
  function turnFace(step: 1 | -1): void {
    // The extra place is the one for fate.
    const places = founderPortraitCount(draft.gender) + 1;
    // With no faces at all, fate's place is the sole one and there is nothing to turn to.
    if (places === 1) return;
    // portraitIdx is null or counts from 0, so adding 1 turns it into a place. With 4 faces there
    // are 5 places: a step back from null gives (-1 + 1 - 1 + 5) % 5 = 4, which is face index 3,
    // and a step forward from index 3 gives 10 % 5 = 0, which is null again. Adding places keeps
    // the remainder from going negative.
    const place = ((draft.portraitIdx ?? -1) + 1 + step + places) % places;
    change({ portraitIdx: place === 0 ? null : place - 1 });
  }

  // Bodies have no place for fate, so the index itself goes round: with 3 bodies, a step back from
  // 0 gives (0 - 1 + 3) % 3 = 2.
  function turnBody(step: 1 | -1): void {
    const bodies = heroModelCount(draft.gender);
    change({ modelIdx: (draft.modelIdx + step + bodies) % bodies });
  }

  function setBearing(gender: Gender): void {
    // Without this, pressing the bearing already chosen would throw away the suggested name for
    // another.
    if (gender === draft.gender) return;
    // Gender and name go into one patch, so the page is drawn once and does not show the new
    // bearing with the old suggestion.
    change({ gender, ...(nameTyped ? {} : { name: randomFounderName(gender), faceName: null }) });
  }

  /** The face was drawn for the suggested name; the player's own spelling does not change it. */
  function typeName(name: string): void {
    // This has to run before change, while draft.name still holds the suggestion, and just at the
    // first keystroke: on later ones it would store a half-typed name.
    if (!nameTyped) draft.faceName = draft.name;
    nameTyped = true;
    change({ name });
  }

  function begin(): void {
    // The name is checked here as well as on the button, and begun stops a second click from
    // starting a second life while the first is still waiting for its timeout.
    if (begun || validateFounderName(draft)) return;
    begun = true;
    // The class is set by hand because redraw does nothing from here on. The animation frame
    // callback runs before the browser paints and the timeout after it, so the class can reach the
    // screen before onBegin takes up the thread.
    root.querySelector('.creation')?.classList.add('setting-out');
    // The page shows that it has heard before it is busy making a province.
    requestAnimationFrame(() => setTimeout(() => onBegin(createFounder(draft), draft)));
  }

  // The founder is made anew from the draft at each drawing, by the same createFounder call that
  // begin uses. All panels get their founder, crest, face and body from here, so they cannot
  // disagree within one drawing.
  function page(): TemplateResult {
    const founder = createFounder(draft);
    const origin = originById(draft.originId);
    const look = ORIGIN_LOOKS[origin.id as keyof typeof ORIGIN_LOOKS];
    // A crest picked by the player wins; otherwise the house name decides. While the name is blank
    // a fixed word stands in, so there is a crest to show even then.
    const crest = draft.mon ?? crestForName(houseNameOf(draft) || 'Talvo');
    const face = personPortraitUrl(founder, draft.portraitIdx);
    // The sprite key needs no finished person: id, gender and age are enough, together with the
    // chosen body.
    const body = `./characters/${heroSpriteKey({ id: 'player', gender: draft.gender, ageYears: FOUNDER_AGE }, draft.modelIdx)}.png`;
    // Null means that the name is accepted. Otherwise the text is both the status line and the
    // reason why Begin is disabled.
    const refusal = validateFounderName(draft);

    return html`<div class="creation">
      <div class="print" style=${styleMap({ '--land': landOf(look.land), '--focus': `${look.focus}` })}>
        <header class="masthead">
          <span class="emblem" aria-hidden="true">${EMBLEM}</span>
          <h1>Talvo</h1>
          <p>Forge your talvo</p>
        </header>
        ${firstLook(face, body)}
      </div>
      <div class="sheets">
        ${originPanel(origin)} ${namingPanel(crest)} ${founderSheet(draft, { founder, crest, face, body })}
        ${talentSheet(draft)}
      </div>
      <footer class="begin-bar">
        <p role="status">${refusal ?? 'The road is open.'}</p>
        <button class="primary" data-act="begin" ?disabled=${refusal !== null} @click=${begin}>
          <i aria-hidden="true">始</i>Begin
        </button>
      </footer>
    </div>`;
  }

  function turnButton(what: 'portrait' | 'model', way: 'prev' | 'next'): TemplateResult {
    const step = way === 'prev' ? -1 : 1;
    const label = `${way === 'prev' ? 'Previous' : 'Next'} ${what === 'portrait' ? 'face' : 'body'}`;
    const turn = (): void => (what === 'portrait' ? turnFace(step) : turnBody(step));
    const arrow = icon(way === 'prev' ? 'previous' : 'next');
    // lit-html takes expressions in attribute values but not in attribute names, so the two data
    // attributes need a template each.
    return what === 'portrait'
      ? html`<button data-portrait=${way} aria-label=${label} @click=${turn}>${arrow}</button>`
      : html`<button data-model=${way} aria-label=${label} @click=${turn}>${arrow}</button>`;
  }

  function firstLook(face: string | null, body: string): TemplateResult {
    const faces = founderPortraitCount(draft.gender);
    // Indexes start at 0 and the player counts from 1: index 0 of 4 faces reads "Face 1 of 4".
    const chosen = draft.portraitIdx === null ? 'Fate decides' : `Face ${draft.portraitIdx + 1} of ${faces}`;
    return html`<section class="first-look" aria-label="Your appearance">
      <div class="pick">
        <div class="face large">${face ? html`<img src=${face} alt="Your face" />` : 'no portrait'}</div>
        ${turnButton('portrait', 'prev')}
        <p class="hint">${chosen} · faces age with the years.</p>
        ${turnButton('portrait', 'next')}
      </div>
      <div class="pick">
        <div class="body"><img src=${body} alt="Chosen body" /></div>
        ${turnButton('model', 'prev')}
        <p class="hint">
          Body ${draft.modelIdx + 1} of ${heroModelCount(draft.gender)} · this is the sprite you walk and fight in.
        </p>
        ${turnButton('model', 'next')}
      </div>
    </section>`;
  }

  // The pressed card is found by identity, so the origin passed in must be the very object from
  // ORIGIN_CARDS and not a copy. The card names follow the bearing, which is why setBearing has to
  // lead to a new drawing of this panel too.
  function originPanel(origin: OriginCard): TemplateResult {
    return html`<section class="origin">
      <h2>Origin <small>— your beginning</small></h2>
      <div class="origins">
        ${ORIGIN_CARDS.map((card) => {
          const look = ORIGIN_LOOKS[card.id as keyof typeof ORIGIN_LOOKS];
          const land = { '--land': landOf(look.land), '--focus': `${look.focus}`, '--height': look.height };
          return html`<button
            data-origin=${card.id}
            aria-pressed=${card === origin}
            style=${styleMap(land)}
            @click=${() => change({ originId: card.id })}
          >
            <span aria-hidden="true"><i>${look.mark}</i></span><span>${typeset(originName(card, draft.gender))}</span>
          </button>`;
        })}
      </div>
      <div class="origin-told">
        <p class="origin-flavor">${origin.flavor}</p>
        <div class="chips">${statChips(origin.statDelta)}</div>
        ${startingLine(origin, true)}
      </div>
    </section>`;
  }

  // live compares the draft's name with what the field holds now, not with the last drawing, so
  // the text is written just where the two differ. Pressing the chosen crest again sets mon back
  // to null, and the crest follows the house name once more; the "by-name" mark appears only in
  // that state.
  function namingPanel(crest: string): TemplateResult {
    return html`<section class="naming">
      <h2>Name &amp; Bearing</h2>
      <div class="field">
        <label for="name">Name</label>
        <input
          id="name"
          maxlength=${FOUNDER_NAME_LENGTH}
          autocomplete="off"
          autocapitalize="words"
          spellcheck="false"
          .value=${live(draft.name)}
          @input=${(e: InputEvent) => typeName((e.target as HTMLInputElement).value)}
        />
        <button class="again" data-act="reroll" title="Suggest a name" aria-label="Suggest a name" @click=${suggestName}>
          ${icon('again')}
        </button>
      </div>
      <div class="field">
        <span class="label">Bearing</span>
        <div class="segmented">
          ${(['male', 'female'] as const).map(
            (gender) => html`<button
              data-gender=${gender}
              aria-pressed=${gender === draft.gender}
              @click=${() => setBearing(gender)}
            >
              ${gender === 'male' ? 'Male' : 'Female'}
            </button>`,
          )}
        </div>
      </div>
      <div>House crest — 家紋</div>
      <div class="crests">
        ${CREST_KANJI.map(
          (glyph) => html`<button
            data-mon=${glyph}
            aria-pressed=${glyph === draft.mon}
            class=${!draft.mon && glyph === crest ? 'by-name' : ''}
            @click=${() => change({ mon: glyph === draft.mon ? null : glyph })}
          >
            ${glyph}
          </button>`,
        )}
      </div>
      <p class="hint">
        ${
          draft.mon
            ? `Crest ${crest} chosen.`
            : `Crest ${crest} — chosen by your house name. Tap a glyph to pick your own.`
        }
      </p>
      <div class="noren" aria-hidden="true">${crest}</div>
    </section>`;
  }

  // The first drawing comes last, when the draft and its flags are set. After it, drawing happens
  // in answer to the player's input.
  redraw();
}

/**
 * Gives a complete CSS url() value, ready for the --land property. The quotes keep the address in
 * one piece whatever characters it holds.
 */
function landOf(land: string): string {
  return `url("${pictureAddress(`duel-bg/${land}.png`)}")`;
}
