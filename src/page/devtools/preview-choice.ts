/** Who plays the scenes of this page, with whom, in which province and with what luck. Kept in the page's address. */
import { html, render } from 'lit-html';
import { heroModelCount, heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { Gender, NpcRole } from '../../rules/records/people';
import type { SceneFigure } from '../../rules/records/scenes';
import { previewSeed } from './preview-stage';

interface Hero {
  gender: Gender;
  modelIndex: number;
}

/**
 * The keys are menu text and address value at once, such as 'Hero ♀ 2' for { gender: 'female',
 * modelIndex: 1 }. Changing their wording makes addresses kept from before fall back to the first
 * man.
 */
const HEROES: Readonly<Record<string, Hero>> = Object.fromEntries(
  (['male', 'female'] as const).flatMap((gender) =>
    Array.from({ length: heroModelCount(gender) }, (_, modelIndex) => [
      `Hero ${gender === 'male' ? '♂' : '♀'} ${modelIndex + 1}`,
      { gender, modelIndex },
    ]),
  ),
);

/**
 * The key is not only the menu text: chosenOther also gives it to the person as a name.
 */
const OTHERS: Readonly<Record<string, readonly [NpcRole, Gender]>> = {
  'Talvo ♂': ['talvo', 'male'],
  'Talvo ♀': ['talvo', 'female'],
  'Samurai ♂': ['samurai', 'male'],
  'Samurai ♀': ['samurai', 'female'],
  'Peasant ♂': ['peasant', 'male'],
  'Peasant ♀': ['peasant', 'female'],
  'Merchant ♂': ['merchant', 'male'],
  'Merchant ♀': ['merchant', 'female'],
  Monk: ['monk', 'male'],
  Lady: ['lady', 'female'],
  Courtesan: ['courtesan', 'female'],
  Officer: ['officer', 'male'],
  Lord: ['lord', 'male'],
  'Lord ♀': ['lord', 'female'],
  Emperor: ['emperor', 'male'],
  Empress: ['emperor', 'female'],
  Physician: ['physician', 'male'],
  Blacksmith: ['blacksmith', 'male'],
};

const ALL_ODDS = ['even', 'easy', 'hard'] as const;
type Odds = (typeof ALL_ODDS)[number];

/**
 * Reads the address afresh at each call, so there is no second copy of a choice that could lag
 * behind. A missing parameter gives the empty string, which is no key of the tables here and so
 * leads to the fallbacks.
 */
const asked = (name: string): string => new URLSearchParams(location.search).get(name) ?? '';

/**
 * The fallback is the same as the first entry of HEROES, which the menu shows when the address
 * names no hero, so menu and scene agree.
 */
export const chosenHero = (): Hero => HEROES[asked('hero')] ?? { gender: 'male', modelIndex: 0 };

export const heroName = ({ gender }: Hero): string => (gender === 'male' ? 'Kurosawa Jūrō' : 'Kurosawa Chiyo');

/**
 * The id and age given to heroSpriteKey are fixed, so only gender and model tell the keys apart.
 * The id in the figure repeats the one used for the key.
 */
export function chosenFigure(): SceneFigure {
  const hero = chosenHero();
  const spriteKey = heroSpriteKey({ id: 'preview', gender: hero.gender, ageYears: 30 }, hero.modelIndex);
  return { ...hero, name: heroName(hero), role: 'talvo', id: 'preview', spriteKey };
}

/** Undefined: whoever fits the scene. */
export function chosenOther(): { name: string; role: NpcRole; gender: Gender } | undefined {
  const name = asked('other');
  const other = OTHERS[name];
  // With no name or an unknown one, `other` is undefined and is passed on as it is, leaving the
  // choice to the caller.
  return other && { name, role: other[0], gender: other[1] };
}

/**
 * Searching the list instead of casting the text keeps a mistyped word in the address from passing
 * as odds; it becomes 'even'.
 */
export const chosenOdds = (): Odds => ALL_ODDS.find((odds) => odds === asked('odds')) ?? 'even';

/** Of a hand that wins, loses, or has the skill usual for the scene. */
export const chosenSkill = (usual: number): number => ({ even: usual, easy: 250, hard: 0 })[chosenOdds()];

export function mountChoices(root: HTMLElement): void {
  // The one way a choice is made: change the address, then draw again from it. An empty value
  // removes the parameter, which is how 'whoever fits' and an emptied province field return to the
  // default.
  const choose = (name: string, value: string) => {
    const address = new URL(location.href);
    if (value) address.searchParams.set(name, value);
    else address.searchParams.delete(name);
    // Replaces the current entry, so the page is not reloaded and the Back button does not step
    // through earlier choices.
    history.replaceState(null, '', address);
    // Needed because the pressed state of the odds buttons and the selected options are worked out
    // from the address during rendering.
    show();
  };
  // The options carry no value of their own, so the browser reports their text, which is what
  // `asked` later compares. Only a chooser with `usual` gets an empty first entry.
  const chooser = (label: string, name: string, names: readonly string[], usual?: string) => html`
    <label>
      ${label}
      <select name=${name} @change=${({ target }: Event) => choose(name, (target as HTMLSelectElement).value)}>
        ${usual && html`<option value="">${usual}</option>`}
        ${names.map((one) => html`<option ?selected=${one === asked(name)}>${one}</option>`)}
      </select>
    </label>
  `;
  const show = () =>
    render(
      html`<div class="launchers">
        ${chooser('You are', 'hero', Object.keys(HEROES))}
        ${chooser('and speak with', 'other', Object.keys(OTHERS), 'whoever fits')}
        <label>
          Province
          <input
            type="number"
            name="seed"
            min="1"
            .value=${String(previewSeed())}
            @change=${({ target }: Event) => choose('seed', (target as HTMLInputElement).value)}
          />
        </label>
        ${ALL_ODDS.map(
          (odds) => html`<button
            class="ghost"
            data-odds=${odds}
            aria-pressed=${odds === chosenOdds()}
            @click=${() => choose('odds', odds)}
          >
            ${odds}
          </button>`,
        )}
      </div>`,
      root,
    );
  show();
}
