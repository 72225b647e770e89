/** The d100 check on a bench: what traits do to a skill, and how a saved generator repeats its rolls to the last one. */
import './harness-preview.css';
import { html, nothing, render, type TemplateResult } from 'lit-html';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { TRAIT_TABLE } from '../../data/people/traits';
import { resolveStatCheck } from '../../rules/base/resolver';
import { makeSeededRng, withChance } from '../../rules/base/rng';
import { createPerson, SKILL_KEYS, statsWithTraits } from '../../rules/people/person';
import { getTrait } from '../../rules/people/traits';
import type { CheckResult } from '../../rules/records/house';
import type { OutcomeTier, Person, SkillKey } from '../../rules/records/people';
import { EMBLEM } from '../kit/emblem';

/**
 * The start of each fresh bench, so that a reset gives back the same run of rolls.
 */
const HARNESS_SEED = 20260716;
/**
 * One slot in the browser's storage; a new save replaces the old.
 */
const SAVE_KEY = 'talvo.harness.v1';
/**
 * Entries kept in the chronicle, and so in a save as well.
 */
const LOG_LENGTH = 40;
const STATUS_MS = 1800;

/**
 * Typed over all the tiers, so a tier added to OutcomeTier will not compile until it has its line
 * here.
 */
const TIER_FLAVOUR: Readonly<Record<OutcomeTier, string>> = {
  'critical-success': 'The stroke lands before the eye can follow. They will speak of this.',
  success: 'Clean, unhurried, done. Exactly as intended.',
  mixed: 'It holds — but something was spent that will be missed.',
  failure: 'A misjudgement, and the moment closes.',
  disaster: 'Everything that could turn, turned. Blood or shame, and perhaps both.',
};

/**
 * The result together with what was asked for, since the sliders may have moved by the time the
 * chronicle is read.
 */
interface Roll extends CheckResult {
  stat: SkillKey;
  difficulty: number;
}

/** All that is saved. */
interface HarnessState {
  /**
   * Kept for display. The rolls go on from rngState.
   */
  seed: number;
  /**
   * Where the generator stands now. Saving it beside the log is what lets a loaded bench repeat
   * the rolls that followed.
   */
  rngState: number;
  person: Person;
  stat: SkillKey;
  difficulty: number;
  modifier: number;
  /** Newest first. */
  log: Roll[];
}

/**
 * Builds a new person at each call, so a reset also undoes the traits that were switched on or
 * off.
 */
function freshState(): HarnessState {
  const person = createPerson({
    id: 'player',
    name: 'Iwasugi Hayata',
    gender: 'male',
    ageYears: 24,
    baseStats: { kenjutsu: 62, strategy: 44, politics: 28, charisma: 51, constitution: 58, learning: 39 },
    traitIds: ['prodigy', 'hot-blooded'],
    honor: 55,
    renown: 12,
  });
  // Taken before the first draw, so that the first roll is the first number of the seed.
  const rngState = makeSeededRng(HARNESS_SEED).getState();
  return { seed: HARNESS_SEED, rngState, person, stat: 'kenjutsu', difficulty: 55, modifier: 0, log: [] };
}

/** Null for a text that was not written by this page. */
function readSaved(text: string): HarnessState | null {
  // Catches more than broken JSON: a text that parses but lacks a person or a log throws on the
  // lines below and ends as null too.
  try {
    const saved = JSON.parse(text) as HarnessState;
    const { log, person, stat } = saved;
    // Checks what the drawing relies on: a list of traits, a known skill, a number for each base
    // stat, and a label for the tier of each logged roll.
    const isWhole =
      Array.isArray(person.traitIds) &&
      SKILL_KEYS.includes(stat) &&
      SKILL_KEYS.every((skill) => Number.isFinite(person.baseStats[skill])) &&
      log.every(({ tier }) => tier in TIER_LABELS);
    // One test for three numbers. If one of them is missing the sum is NaN, and if one is a text
    // the sum is a text; isFinite refuses both.
    return isWhole && Number.isFinite(saved.rngState + saved.difficulty + saved.modifier) ? saved : null;
  } catch {
    return null;
  }
}

/**
 * Replaced as a whole by load and reset, so read it afresh and do not hold on to an older
 * reference.
 */
let state = freshState();
/**
 * The roll shown under Outcome; null brings up the hint in its place.
 */
let last: Roll | null = null;
let status = '';
let statusTimer = 0;

/**
 * Zero is given a plus as well: 5 gives +5, 0 gives +0 and -3 stays -3.
 */
const signed = (value: number): string => (value < 0 ? String(value) : `+${value}`);

function roll(): void {
  const { person, stat, difficulty, modifier } = state;
  // The generator comes out of the state through withChance, so a roll goes on from the saved
  // position. The modifier is passed apart from the difficulty.
  const check = withChance(state, (rng) => resolveStatCheck(person, stat, difficulty, rng, getTrait, { modifier }));
  last = { stat, difficulty, ...check };
  // The newest goes in front and the cut is made at the far end, so the forty-first roll pushes
  // out the oldest.
  state.log = [last, ...state.log].slice(0, LOG_LENGTH);
}

/**
 * Shows a message for a while. It does not draw by itself at first: the click that led here
 * redraws when its act is done.
 */
function tell(message: string): void {
  status = message;
  // Otherwise the timer of an earlier message could wipe a newer one before its time.
  clearTimeout(statusTimer);
  statusTimer = window.setTimeout(() => {
    // No click follows when the time is up, so the page has to be drawn from here.
    status = '';
    renderHarness();
  }, STATUS_MS);
}

/**
 * Reports the outcome either way, but leaves the running bench untouched when there is no save or
 * it cannot be read.
 */
function load(): void {
  const text = localStorage.getItem(SAVE_KEY);
  const saved = text === null ? null : readSaved(text);
  tell(saved ? 'Loaded.' : 'No save found.');
  if (!saved) return;
  state = saved;
  // Brings the outcome back in step with the loaded chronicle; an empty log leaves none.
  last = state.log[0] ?? null;
}

/**
 * The keys are the values of data-act on the buttons.
 */
const ACTS: Readonly<Record<string, () => void>> = {
  roll,
  // Logs ten rolls and shows the last of them as the outcome. The page is drawn once, after the
  // tenth.
  roll10: () => {
    for (let i = 0; i < 10; i++) roll();
  },
  save: () => {
    // Writes the whole state, the person and the log included, which is why readSaved can hand it
    // back as it is.
    localStorage.setItem(SAVE_KEY, JSON.stringify(state));
    tell('Saved.');
  },
  load,
  reset: () => {
    state = freshState();
    last = null;
  },
};

// One listener serves all the buttons, so the templates need no handlers of their own. Whatever
// was pressed, the page is drawn again at the end.
document.addEventListener('click', ({ target }) => {
  // Climbs from the element that was hit to the button around it; a click elsewhere finds none and
  // changes nothing.
  const control = (target as Element).closest<HTMLElement>('[data-act], [data-stat], [data-trait]');
  if (!control) return;
  const { act, stat, trait } = control.dataset;
  const { person } = state;
  if (act) ACTS[act]?.();
  else if (stat) state.stat = stat as SkillKey;
  else if (trait) {
    // A trait the person has is taken away, and one he lacks is added at the end. Pressing
    // 'prodigy' on a fresh bench leaves just 'hot-blooded'.
    const has = person.traitIds.includes(trait);
    person.traitIds = has ? person.traitIds.filter((id) => id !== trait) : [...person.traitIds, trait];
  }
  renderHarness();
});

document.addEventListener('input', ({ target }) => {
  const { dataset, value } = target as HTMLInputElement;
  // Lets through the two sliders and nothing else, which also narrows the name to a field of the
  // state that holds a number.
  if (dataset.input !== 'difficulty' && dataset.input !== 'modifier') return;
  // An input gives its value as text, and the check needs a number.
  state[dataset.input] = Number(value);
  renderHarness();
});

function renderStatRow(skill: SkillKey): TemplateResult {
  const base = state.person.baseStats[skill];
  // Worked out anew at each drawing, so a switched trait shows at once. The base stats themselves
  // are not changed by it.
  const eff = statsWithTraits(state.person, getTrait)[skill];
  const change = eff - base;
  // The bar is held between 0 and 100 while the number is not: an effective 108 fills the bar and
  // still reads 108.
  return html`<li class="bench-stat">
    <span>${skill}</span>
    <i class=${change > 0 ? 'buffed' : ''}><i style="width:${Math.min(100, Math.max(0, eff))}%"></i></i>
    <b>${eff}${change === 0 ? nothing : html` <small class=${change > 0 ? 'up' : 'down'}>${signed(change)}</small>`}</b>
  </li>`;
}

/**
 * Shows the difficulty stored with the roll, not the one the slider has now.
 */
function renderOutcome(): TemplateResult {
  if (!last) return html`<p class="hint">No action resolved yet. Choose a pursuit and commit.</p>`;
  const { tier, roll, total, difficulty, margin } = last;
  return html`<div class="bench-outcome tier-${tier}">
    <h3>${TIER_LABELS[tier]}</h3>
    <p>d100 ${roll} · total ${total} vs difficulty ${difficulty} · margin ${signed(margin)}</p>
    <p>${TIER_FLAVOUR[tier]}</p>
  </div>`;
}

function renderChronicle(): TemplateResult {
  if (state.log.length === 0) return html`<p class="hint">Nothing recorded.</p>`;
  return html`<ol class="bench-log">
    ${state.log.map(
      ({ stat, difficulty, roll, tier }) => html`<li class="tier-${tier}">
        <span>${stat} vs ${difficulty} · d100 ${String(roll).padStart(3)}</span> <b>${TIER_LABELS[tier]}</b>
      </li>`,
    )}
  </ol>`;
}

/**
 * The shown text is passed in apart from the value because the modifier wants its sign and the
 * difficulty does not.
 */
const slider = (name: 'difficulty' | 'modifier', label: string, min: number, max: number, shown: string) =>
  html`<label>
    ${label} <output>${shown}</output>
    <input type="range" data-input=${name} min=${min} max=${max} .value=${String(state[name])} />
  </label>`;

/**
 * Draws the page from the module's variables; nothing else here draws. It does nothing if the page
 * has no app element.
 */
function renderHarness(): void {
  const app = document.getElementById('app');
  if (!app) return;
  const { person, stat, difficulty, modifier, seed, rngState } = state;
  render(
    html`<main class="bench">
      <header><span class="bench-emblem" aria-hidden="true">${EMBLEM}</span><h1>Talvo</h1><p>Engine Harness</p></header>
      <section>
        <h2>The Talvo</h2>
        <p><b>${person.name}</b> · ${person.gender === 'male' ? 'Male' : 'Female'} · ${person.ageYears} years</p>
        <p>Honor ${person.honor} · Renown ${person.renown} · Health ${person.health}</p>
        <ul>${SKILL_KEYS.map(renderStatRow)}</ul>
        <div class="bench-buttons">
          ${Object.values(TRAIT_TABLE).map(
            ({ id, name, description }) => html`<button
              class="ghost"
              data-trait=${id}
              title=${description}
              aria-pressed=${person.traitIds.includes(id)}
            >
              ${name}
            </button>`,
          )}
        </div>
        <p class="hint">Toggle traits to watch effective stats shift — that is effectiveStats() live.</p>
      </section>
      <div>
        <section>
          <h2>Resolve an Action</h2>
          <p>Pursuit</p>
          <div class="bench-buttons">
            ${SKILL_KEYS.map((key) => html`<button class="ghost" data-stat=${key} aria-pressed=${key === stat}>${key}</button>`)}
          </div>
          ${slider('difficulty', 'Difficulty', 10, 95, String(difficulty))}
          ${slider('modifier', 'Situational Modifier', -30, 30, signed(modifier))}
          <div class="bench-buttons">
            <button class="buy" data-act="roll">Commit to the Action</button>
            <button class="ghost" data-act="roll10">×10</button>
          </div>
        </section>
        <section><h2>Outcome</h2>${renderOutcome()}</section>
        <section><h2>Chronicle</h2>${renderChronicle()}</section>
      </div>
      <footer>
        <span>Seed ${seed} · RNG state ${rngState}</span> <span role="status">${status}</span>
        <button class="ghost" data-act="save">Save</button>
        <button class="ghost" data-act="load">Load</button>
        <button class="ghost" data-act="reset">Reset</button>
        <p class="hint">
          Save, roll a few more times, then Load — the chronicle rewinds and the next roll repeats exactly. That is
          getState() / createRngFromState() doing the work that stops save-scumming.
        </p>
      </footer>
    </main>`,
    app,
  );
}

// Stands last because the drawing reads constants such as slider, which must have been set by
// then.
renderHarness();
