/** The fields of the estate: sown, watched and reaped on the land itself, and below them the pantry that they fill. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { type Crop, FARM_CROPS, PANTRY_FOODS, type PantryFood } from '../../data/holdings/crops';
import { formatMon } from '../../rules/base/money';
import { round } from '../../rules/base/rng';
import { BASE_STAT_XP } from '../../rules/game/experience';
import {
  CLEARING_DAYS,
  canClearField,
  canSow,
  clearField,
  cropDaysLeft,
  cropGrowth,
  type EstateDeed,
  eatFromPantry,
  fieldClearCost,
  findCrop,
  growthReport,
  harvestField,
  harvestRipeFields,
  isCropRipe,
  MAX_FIELDS,
  sowField,
} from '../../rules/holdings/farm';
import { held } from '../../rules/holdings/pantry';
import { activeBuffs } from '../../rules/holdings/stat-bonus';
import type { FarmPlot } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { openSounding } from '../audio/effects';
import { HAND_SOUNDS, type HandSound } from '../audio/hand-sounds';
import { shieldPress } from '../kit/presses';
import { workThrough } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { live } from '../shell/live';
import { dismissModal, openModal, redrawModal } from '../shell/modals';
import { shopRow } from '../venues/rows';
import { plantPicture } from './crop-pictures';

const LOUDNESS = 0.14;
/**
 * Granted once per deed: reaping a single field and reaping all ripe ones together bring the same
 * experience.
 */
const HARVEST_XP = BASE_STAT_XP / 3;

/**
 * Does nothing without a game or an estate. Otherwise the page lives in this closure: the buttons
 * call the small functions below, these change the state through the farm rules, and `show` draws
 * everything again from that state. The chosen seed and the wished field are lost when the page
 * closes.
 */
export function openFields(): void {
  const state = live.gameState;
  const estate = state?.homestead;
  if (!estate) return;
  // The days may have moved on since the list was last kept, so it is replaced by what still
  // counts today. `buffs` filters again at each drawing, because clearing a field lets days pass
  // while the page is open.
  state.buffs = activeBuffs(state.buffs, state.day);
  // Opened before the modal, which needs its `stop` for the moment of closing.
  const sounding = openSounding();
  const modal = openModal('The Fields', '', {
    seal: '田',
    subtitle: 'Sow, reap, and eat of your own land',
    wide: true,
    onClosed: sounding.stop,
  });
  let seed = FARM_CROPS[0]!;
  /** A fallow field that was touched while there was no money for its seed. */
  let wished: number | null = null;

  /** Tells what came of it; nothing when it was refused. */
  const finish = (deed: EstateDeed | null, sound: HandSound, xp = 0): void => {
    // A refused deed ends here: no sound, no experience, no journal entry and no new drawing.
    if (!deed) return;
    sounding.play(HAND_SOUNDS[sound], LOUDNESS);
    if (xp > 0) grantStatXp(state.person, 'constitution', xp);
    conclude({ journal: deed.journal ? [deed.journal] : [] });
    show(deed.outcome);
  };
  // The wish is taken out before sowing, so that it serves for one attempt and a later press of
  // the sow button does not aim at the same field. Without a touched field, `sowField` is given
  // null.
  const sow = (): void => {
    const field = wished;
    wished = null;
    finish(sowField(state, seed, field), 'water');
  };
  // What a touch means depends on the plot: fallow ground is sown, a ripe crop is reaped, and a
  // growing one just reports on itself. If field 3 is touched while `canSow` refuses, the reason
  // is shown and 3 stays wished; once another seed is chosen that can be sown, the sow button puts
  // it into field 3.
  const touch = (field: number): void => {
    const plot = state.farm.plots[field];
    if (!plot) {
      wished = field;
      const gate = canSow(state, seed);
      if (gate.ok) sow();
      else show(gate.reason);
    } else if (isCropRipe(plot, state.day)) finish(harvestField(state, field), 'straw', HARVEST_XP);
    else show(growthReport(plot, state.day));
  };
  // The order matters here. The deed is concluded with its journal entry before the days of
  // digging pass, and whether the person is still alive can be asked only after them. A death on
  // the way closes the page without drawing it again.
  const clear = (): void => {
    const deed = clearField(state);
    if (!deed) return;
    conclude({ journal: [deed.journal!] });
    workThrough(CLEARING_DAYS);
    if (!state.person.alive) {
      dismissModal();
      return;
    }
    // The journal entry was handed over before the digging; with null in its place `finish` adds
    // the sound and the outcome without writing it twice.
    finish({ ...deed, journal: null }, 'bale');
    // Whoever pressed again during the digging does not mean another field.
    shieldPress();
  };
  // Drawing without an outcome also wipes the words of the last deed. A wished field is kept, so
  // the new seed can still go there.
  const choose = (crop: Crop): void => {
    seed = crop;
    show();
  };

  // Draws the whole page anew. It is a constant declared below the functions that call it, which
  // works because none of them runs before the first call at the end of `openFields`.
  const show = (outcome: unknown = nothing): void => {
    // Read afresh at each drawing, since clearing a field moves the day on.
    const { farm, day } = state;
    const clearing = canClearField(state);
    const isRipe = farm.plots.some((plot) => isCropRipe(plot, day));
    redrawModal(
      modal,
      html`<div class="paddy" style="background-image:url(./duel-bg/paddy.png)">
          <h3 class="greeting">The fields (${farm.fields}/${MAX_FIELDS})</h3>
          ${
            farm.fields === 0
              ? html`<p class="greeting">No ground broken yet.</p>`
              : farm.plots.map((plot, field) => plotButton(plot, field, day, () => touch(field)))
          }
        </div>
        <p class="hint">
          Your fields at <b>${estate.name}</b>. Sow seed, and the crops ripen as the seasons turn — reap them for the pantry.
          ${farm.fields > 0 ? 'Select seed below, then tap a fallow field to sow it. Tap golden crops to harvest that field.' : nothing}
        </p>
        ${buffs(state)}
        <div class="field-work">
          <button
            class=${isRipe ? 'primary' : 'ghost'}
            data-harvest
            ?disabled=${!isRipe}
            @click=${() => finish(harvestRipeFields(state), 'straw', HARVEST_XP)}
          >
            Harvest all ripe ${isRipe || farm.fields === 0 ? nothing : html`<small>Nothing ripe yet.</small>`}
          </button>
          <button class="ghost" data-clear ?disabled=${!clearing.ok} @click=${clear}>
            Clear a field <small>${clearingTerms(farm.fields, clearing.reason)}</small>
          </button>
        </div>
        <div class="columns">
          <div>
            <h3 class="shop-group">Sow</h3>
            <div class="seeds">${FARM_CROPS.map((crop) => seedButton(crop, crop === seed, () => choose(crop)))}</div>
            ${chosenSeed(state, seed, sow)}
          </div>
          <div>
            <h3 class="shop-group">The pantry</h3>
            ${pantry(state, (food) => finish(eatFromPantry(state, food.id), 'bowl'))}
          </div>
        </div>
        <p class="after"><button class="ghost" data-close>Leave the fields</button></p>
        <div class="outcome-slot" role="status">${outcome}</div>`,
    );
  };
  show();
}

/**
 * Below the limit the cost and the days are shown, followed by the refusal if there is one, so the
 * price stays visible to someone who cannot pay it. At the limit there is no next field to price:
 * the refusal stands alone, or a dash without one.
 */
function clearingTerms(fields: number, refusal: string | undefined): string {
  const terms = fields < MAX_FIELDS ? `${formatMon(fieldClearCost(fields))} · ${CLEARING_DAYS} days` : '—';
  return refusal ? `${fields < MAX_FIELDS ? `${terms} · ` : ''}${refusal}` : terms;
}

/**
 * Both kinds of button call the same `touch`, which looks at the plot itself; the text here merely
 * has to agree with what it will do.
 */
function plotButton(plot: FarmPlot | null, field: number, day: number, touch: () => void): TemplateResult {
  if (!plot) {
    return html`<button
      class="plot fallow"
      data-field=${field}
      aria-label="Sow selected seed in field ${field + 1}"
      @click=${touch}
    >
      Sow here
    </button>`;
  }
  // A crop id that is not found still gives a working button: it is named "?", stands on dry
  // ground and has no picture.
  const crop = findCrop(plot.cropId);
  const name = crop?.name ?? '?';
  const growth = cropGrowth(plot, day);
  // Relies on `cropGrowth` giving exactly 1 for a ripe crop. `touch` asks `isCropRipe` instead, so
  // both must agree, or a field marked ripe would not be reaped. A growth of 0.5 reads as 50% with
  // the days left.
  const isRipe = growth === 1;
  const ground = crop?.id === 'rice' ? 'wet' : 'dry';
  return html`<button class="plot ${ground} ${isRipe ? 'ripe' : ''}" data-field=${field} title=${name} @click=${touch}>
    <i class="shoots" style=${crop ? `background-image:url(${plantPicture(crop.id, growth)})` : ''}></i>
    <span><b>${name}</b>${isRipe ? '✔ RIPE' : `${round(100 * growth)}% · ${cropDaysLeft(plot, day)}d`}</span>
  </button>`;
}

/**
 * A buff without a stat is shown as one of constitution. The days are counted from today: one that
 * lasts until day 14 reads "4d" on day 10.
 */
function buffs({ buffs: all, day }: GameState): TemplateResult | typeof nothing {
  const active = activeBuffs(all, day);
  if (active.length === 0) return nothing;
  return html`<p class="chips after">
    ${active.map(
      ({ label, amount, stat, untilDay }) =>
        html`<span class="chip up">${label} +${amount} ${STAT_LABELS[stat ?? 'constitution']} · ${untilDay - day}d</span>`,
    )}
  </p>`;
}

const seedButton = ({ glyph, name }: Crop, isChosen: boolean, choose: () => void): TemplateResult =>
  html`<button data-seed=${name} aria-pressed=${isChosen} @click=${choose}>
    <span class="glyph" aria-hidden="true">${glyph}</span>${name}
  </button>`;

/**
 * Asks the same `canSow` as a touch on a field does, but before any press: the reason is already
 * written out and the button disabled.
 */
function chosenSeed(state: GameState, seed: Crop, sow: () => void): TemplateResult {
  const { glyph, name, blurb, seedCost, growDays } = seed;
  const gate = canSow(state, seed);
  return html`<div class="slip chosen-seed">
    <b><span class="glyph" aria-hidden="true">${glyph}</span> ${name}</b> — ${blurb}
    <p class="hint">
      seed ${formatMon(seedCost)} · ripens in ${growDays}d · yields ${seed.yield}
    </p>
    ${gate.ok ? nothing : html`<p class="why">${gate.reason}</p>`}
    <button class="buy" data-sow ?disabled=${!gate.ok} @click=${sow}>Sow ${name}</button>
  </div>`;
}

/**
 * A missing or zero effect is falsy and drops out before joining, so no stray separator remains. A
 * food with 10 energy, 0 health and no buff reads "+10 energy".
 */
function effectsOf({ energy, health, buff }: PantryFood): string {
  return [
    energy && `+${energy} energy`,
    health && `+${health} health`,
    buff && `${buff.label} (+${buff.amount} ${STAT_LABELS[buff.stat]}, ${buff.days}d)`,
  ]
    .filter(Boolean)
    .join(' · ');
}

/** Cooks and anglers keep other things in it, too; here it is what the fields bear. */
function pantry(state: GameState, eat: (food: PantryFood) => void): unknown {
  const foods = PANTRY_FOODS.filter(({ id }) => held(state, id) > 0);
  // Looks at the whole pantry and not at `foods`. When there are just other things in store,
  // neither this hint nor a row appears.
  if (Object.keys(state.pantry).length === 0)
    return html`<p class="hint">The pantry is bare — sow and reap to stock it.</p>`;
  return foods.map((food) =>
    shopRow({
      ware: food.id,
      name: `${food.name} ×${held(state, food.id)}`,
      mods: effectsOf(food),
      action: html`<button class="buy" data-eat-food=${food.id} @click=${() => eat(food)}>Eat</button>`,
    }),
  );
}
