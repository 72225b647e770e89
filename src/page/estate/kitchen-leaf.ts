/** The leaf of the cook: what lies in the larder, what can be made of it, and the meals that are ready. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { RECIPES, type Recipe } from '../../data/holdings/recipes';
import { canCook } from '../../rules/holdings/cooking';
import { ensureLife } from '../../rules/holdings/life-record';
import { canShareMeal, eatMeal, readMeal } from '../../rules/holdings/meals';
import { held } from '../../rules/holdings/pantry';
import { FORAGE_ENERGY, forage } from '../../rules/holdings/provisions';
import type { GameState } from '../../rules/state';
import { onDemand } from '../shell/on-demand';
import { roomBehind } from '../venues/reception';
import { energyCostBadge, shopRow, wordyRow } from '../venues/rows';
import { commonReason, type LifeLeaf, type Tell } from './life-leaf';

/**
 * Draws the larder, the recipes and the prepared meals from the game state, and ties each button
 * to a deed. Gathering, eating and sharing are settled by the click itself, and their outcome goes
 * straight to `tell`. Cooking is handed to the hearth instead, which is imported dynamically and
 * receives `tell` to report with later. The rules are asked again at each drawing what stands in
 * the way, so the leaf keeps no state of its own.
 */
const openHearth = onDemand(async () => (await import('./hearth')).openHearth);

const KITCHEN = {
  light: 'fire',
  glow: 96,
  things: [
    { picture: 'hearth-3q', right: 34, bottom: 6 },
    { picture: 'ricetub-3q', right: 210, bottom: 14 },
    { picture: 'waterjar-3q', right: 290, bottom: 14 },
  ],
} as const;

export const kitchenLeaf: LifeLeaf = (state, tell) => {
  // Entries can stay in the pantry at zero, and these are dropped: `{ salt: 0, millet: 2 }` reads
  // "millet ×2". When none is above zero the line says "empty".
  const stores = Object.entries(state.pantry).filter(([, portions]) => portions > 0);
  // Holds a reason only when every recipe is blocked by the same one. Two recipes both answering
  // "no fire" give "no fire"; "no fire" beside null gives null, and each row then tells its own.
  const cold = commonReason(RECIPES.map((recipe) => canCook(state, recipe)));
  return html`<div class="keeper">
      ${roomBehind('house', KITCHEN)}
      <div class="greeting">
        <p><b>Pantry:</b> ${stores.length ? stores.map(([id, portions]) => `${id} ×${portions}`).join(' · ') : 'empty'}</p>
      </div>
    </div>
    ${wordyRow(
      html`<p class="hint">
        Farm crops and gathered ingredients share your pantry. Fish keep three days; smoking extends that to fourteen.
        Meals can be eaten on the road or shared once daily at home.
      </p>
      ${held(state, 'salt') ? nothing : html`<p class="hint">Inside a general store, salt is sold with the bait.</p>`}`,
      html`<button class="buy" data-forage @click=${() => tell(forage(state), 'straw')}>
        Gather nearby ingredients ${energyCostBadge(FORAGE_ENERGY)}
      </button>`,
      null,
      true,
    )}
    <div class="columns">
      <div>
        <h3 class="shop-group">Recipes</h3>
        ${cold ? html`<p class="why">${cold}</p>` : nothing}
        ${RECIPES.map((recipe) => recipeRow(state, recipe, tell, cold))}
      </div>
      <div>
        <h3 class="shop-group">Prepared meals</h3>
        ${meals(state, tell)}
      </div>
    </div>`;
};

/**
 * `told` is the reason already standing above the list. A row blocked by that same reason does not
 * repeat it, yet its button stays disabled, because that depends on `why` alone. The bonus line
 * gives way whenever the recipe is blocked.
 */
function recipeRow(state: GameState, recipe: Recipe, tell: Tell, told: string | null): TemplateResult {
  const { id, name, fish, ingredients, method, energy, health, stat } = recipe;
  const why = canCook(state, recipe);
  // A recipe with `fish` set and ingredients `[['salt', 1]]` reads "One fish · 1 salt".
  const needs = [...(fish ? ['One fish'] : []), ...ingredients.map(([what, portions]) => `${portions} ${what}`)];
  return wordyRow(
    html`<span class="shop-name">${name}</span>
      ${why ? nothing : html`<span class="shop-mods line">Energy +${energy}, health +${health}; ${stat} bonus.</span>`}
      <div class="shop-desc">${needs.join(' · ')}<br /><i>${method}</i></div>`,
    html`<button class="buy" data-cook=${id} ?disabled=${why !== null} @click=${() => openHearth(state, recipe, tell)}>
      Prepare at the hearth
    </button>`,
    why === told ? null : why,
  );
}

function meals(state: GameState, tell: Tell): unknown {
  // Drops meals that are used up and keys that `readMeal` cannot read. The non-null assertion in
  // the row below rests on this filter.
  const stored = Object.entries(ensureLife(state).meals).filter(([key, count]) => count > 0 && readMeal(key));
  if (stored.length === 0) return html`<p class="hint">The table is waiting.</p>`;
  // The reason why no meal can be shared now, or null. It is the same for all rows, so it is told
  // once above them and as the title of each share button. Eating alone is not held back by it.
  const alone = canShareMeal(state);
  return html`${alone ? html`<p class="hint">${alone}</p>` : nothing}
  ${stored.map(([key, count]) => {
    const { recipe, isFine } = readMeal(key)!;
    return shopRow({
      name: recipe.name,
      mods: `${isFine ? 'fine' : 'plain'} ×${count}`,
      action: html`<div class="trade-btns">
        <button class="buy" data-eat=${key} @click=${() => tell(eatMeal(state, key), 'bowl')}>Eat</button>
        <button
          class="buy"
          data-share=${key}
          title=${alone ?? nothing}
          ?disabled=${alone !== null}
          @click=${() => tell(eatMeal(state, key, true), 'pour')}
        >
          Share with household
        </button>
      </div>`,
    });
  })}`;
}
