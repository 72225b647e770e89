/** Breeds families, to see whether their faces read as families. */
import { html, nothing, render, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { TRAIT_TABLE } from '../../data/people/traits';
import { buildPortraitRecipe } from '../../rules/looks/portrait/recipe';
import { bloodOf, primaryLine, primaryPurity } from '../../rules/people/blood';
import { genderSymbol } from '../../rules/people/npc-stats';
import type { Person } from '../../rules/records/people';
import { portraitWithFallback } from '../kit/portrait/easel';
import { renderBloodLadder, renderBloodMix } from '../people/blood-widgets';
import { AGE_BAND_YEARS, breedFamily, FIRST_PAIRING, nextPairing, type Pairing } from './breeding';

/** What each trait does to a face, in the words of the genes. */
const APPEARANCES = Object.values(TRAIT_TABLE)
  .flatMap(({ id, name, faceGene }) => {
    // A trait without a face gene yields an empty list here, and the flatMap then drops it, so the
    // buttons offer only traits that alter a face.
    const told = Object.entries(faceGene ?? {}).map(([slot, value]) => `${slot}:${value}`);
    // This trait is described by hand, in addition to whatever its face gene says, and so is kept
    // even if it has no gene at all.
    if (id === 'kinme-ginme') told.push('one eye gold');
    return told.length > 0 ? [{ id, name, told: told.join(' ') }] : [];
  })
  .sort((a, b) => (a.name < b.name ? -1 : 1));

/**
 * Joins the portrait with the data behind it, so that a face can be checked against its blood.
 * Both the recipe and the picture may be missing, and the card is still drawn, with a note or a
 * dash in their place.
 */
function faceCard(person: Person, label: string): TemplateResult {
  const recipe = buildPortraitRecipe(person);
  const face = portraitWithFallback(person, null);
  const blood = bloodOf(person);
  const { kanji, name } = BLOOD_LINES[primaryLine(blood)];
  // Undefined without a recipe but an empty string for a recipe without layers; the hint below
  // tells the two apart, as a dash and as "none — mannequin only".
  const slots = recipe?.layers.map(({ slot }) => slot).join(' · ');
  return html`<article class="relative">
    <div class="face">${face ? html`<img src=${face} alt="" />` : html`<span>no mannequin<br />for this cell</span>`}</div>
    <div class="lineage">
      <b>${label} · ${genderSymbol(person.gender)} · ${person.ageYears} yrs</b>
      <p><i class="bm-kanji">${kanji}</i> ${name}<br />${primaryPurity(blood)} pure</p>
    </div>
    ${renderBloodMix(person)} ${renderBloodLadder(person)}
    <p class="hint">base ${recipe?.base ?? '—'}<br />parts: ${recipe ? slots || 'none — mannequin only' : '—'}</p>
  </article>`;
}

/** How many families hang side by side on the wall. */
const WALL = 10;

/**
 * Six small pictures without cards, father and mother first. The title carries the seed, which can
 * be given as ?seed= in the address to begin from that couple; age, purity and forced traits don't
 * travel with it.
 */
function familyRow(pairing: Pairing): TemplateResult {
  const { father, mother, children } = breedFamily(pairing);
  return html`<div class="family-row" title=${pairing.seed}>
    ${[father, mother, ...children].map((person) => html`<img src=${portraitWithFallback(person, null)} alt="" />`)}
  </div>`;
}

/**
 * The variables below are the whole state of the page. Handlers change them and then redraw
 * everything from them; nothing is read back from the DOM.
 */
export function mountBloodlines(root: HTMLElement): void {
  const query = new URLSearchParams(location.search);
  const forced = new Set<string>();
  // A missing, unreadable or zero seed becomes FIRST_PAIRING, since NaN and 0 are both falsy.
  let seed = Number(query.get('seed')) || FIRST_PAIRING;
  let band: keyof typeof AGE_BAND_YEARS = 'youth';
  let pure = false;
  // A seed in the address shows its family at once; without one only the controls appear until
  // something is pressed.
  let isShown = query.has('seed');
  let isWall = false;

  // Wraps a change of state into an event handler. The change has to come before the redraw,
  // because the template reads the variables as it is built. Any control brings up the family, so
  // ticking a trait before the first roll shows the starting seed.
  const show = (change: () => void) => () => {
    change();
    isShown = true;
    redraw();
  };
  // Set.delete tells whether the trait was there: if so it is now gone and the add is skipped,
  // otherwise it is added.
  const toggle = (id: string) => show(() => void (forced.delete(id) || forced.add(id)));

  // A function and not a value, so each call sees the present state, and the traits are copied out
  // of the set that later clicks go on changing.
  const pairing = (): Pairing => ({ seed, age: AGE_BAND_YEARS[band], pure, traitIds: [...forced] });

  function rollOne(): void {
    isWall = false;
    seed = nextPairing(seed);
  }

  function rollWall(): void {
    isWall = true;
    // Steps over a full wall of seeds. A wall starting at s shows s and the nine after it, so the
    // next one begins with the tenth after s and repeats none of the nine just seen.
    for (let i = 0; i < WALL; i++) seed = nextPairing(seed);
  }

  function wall(): TemplateResult {
    const families = [pairing()];
    // Each row takes its seed from the row before, while age, purity and traits are the same for
    // all. The page's own seed isn't moved, so a redraw shows the same wall again.
    while (families.length < WALL) families.push({ ...pairing(), seed: nextPairing(families.at(-1)!.seed) });
    return html`<div class="family-wall">${families.map(familyRow)}</div>`;
  }

  function family(): TemplateResult {
    // The family is bred afresh on every redraw and kept nowhere; it stays the same couple only
    // because the same seed gives the same draws.
    const { father, mother, children } = breedFamily(pairing());
    return html`<div class="relatives">${faceCard(father, 'Father')} ${faceCard(mother, 'Mother')}</div>
      <h3>Their children — bred through the seeded stream</h3>
      <div class="relatives">${children.map((child, i) => faceCard(child, `Child ${i + 1}`))}</div>`;
  }

  function redraw(): void {
    render(
      html`<h2><i class="bm-kanji">血</i> Bloodlines — inherited faces</h2>
        <p>
          Rolls a random pairing, breeds four children through the seeded stream and shows every face with its blood. Do
          they read as a family?
        </p>
        <div class="launchers">
          <button class="ghost" data-heritage="roll" @click=${show(rollOne)}>Roll a new pairing</button>
          <button class="ghost" data-heritage="wall" @click=${show(rollWall)}>Roll ten at once</button>
          ${(['youth', 'middle', 'elder'] as const).map(
            (age) => html`<button
              class="ghost"
              data-heritage=${age}
              aria-pressed=${age === band}
              @click=${show(() => (band = age))}
            >
              ${age}
            </button>`,
          )}
          <label>
            <input type="checkbox" data-heritage="pure" .checked=${pure} @change=${show(() => (pure = !pure))} />
            both parents PURE (100) — lights every rung
          </label>
        </div>
        <p>Force an appearance trait onto everyone in the roll:</p>
        <div class="launchers">
          ${APPEARANCES.map(
            ({ id, name, told }) => html`<button
              class="ghost"
              data-heritage-trait=${id}
              title=${told}
              aria-pressed=${forced.has(id)}
              @click=${toggle(id)}
            >
              ${name}
            </button>`,
          )}
          <button class="ghost" data-heritage-trait="clear" @click=${show(() => forced.clear())}>clear</button>
        </div>
        <div data-family=${seed}>${isShown ? (isWall ? wall() : family()) : nothing}</div>`,
      root,
    );
  }

  // Without this first call the root would stay empty, as every other redraw waits for a control.
  redraw();
}
