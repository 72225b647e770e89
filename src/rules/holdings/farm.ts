/** The fields of the estate and the pantry they fill. */
import { type Crop, FARM_CROPS, PANTRY_FOODS, type PantryFood } from '../../data/holdings/crops';
import { type GateResult, refuse } from '../base/answers';
import { moreDays } from '../base/calendar';
import { formatMon, spendCoin } from '../base/money';
import { clampBetween } from '../base/rng';
import { adjustClamped } from '../people/person';
import type { Buff } from '../records/house';
import type { FarmPlot } from '../records/province';
import { normalizeFarm } from '../saves/empty-records';
import type { GameState } from '../state';
import { clampEnergy } from './energy';
import { addDeed, ensureLife } from './life-record';
import { addToPantry, takeFromPantry } from './pantry';
import { activeBuffs } from './stat-bonus';

/**
 * Checked only when a field is to be cleared, by canClearField.
 */
export const MAX_FIELDS = 8;
/** Days of digging for one new field; the caller lets them pass. */
export const CLEARING_DAYS = 5;

/** What a deed on the estate is told as: a line for the journal and one for the screen. */
export interface EstateDeed {
  /**
   * Null when the deed is told on the screen alone, as sowing is.
   */
  journal: string | null;
  outcome: string;
}

export function findCrop(id: string): Crop | undefined {
  return FARM_CROPS.find((crop) => crop.id === id);
}

function findPantryFood(id: string): PantryFood | undefined {
  return PANTRY_FOODS.find((food) => food.id === id);
}

/** Told of a field that is not ripe yet. */
export function growthReport(plot: FarmPlot, day: number): string {
  // A crop id that is not in the list is told as "The crop" with 0 days left.
  return `${findCrop(plot.cropId)?.name ?? 'The crop'} needs ${moreDays(cropDaysLeft(plot, day))}.`;
}

/** 0 when sown, 1 when ripe. */
export function cropGrowth(plot: FarmPlot, day: number): number {
  const crop = findCrop(plot.cropId);
  // A plot whose crop id is unknown stays at 0, so isCropRipe never holds for it. The clamp keeps
  // an overdue crop at exactly 1.
  return crop ? clampBetween((day - plot.plantedDay) / crop.growDays, 0, 1) : 0;
}

export function isCropRipe(plot: FarmPlot | null, day: number): plot is FarmPlot {
  // The exact comparison works because growth is clamped: a crop of 8 days gives 7/8 on the
  // seventh day, then 1 on the eighth and on every later day.
  return plot !== null && cropGrowth(plot, day) === 1;
}

export function cropDaysLeft(plot: FarmPlot, day: number): number {
  const crop = findCrop(plot.cropId);
  // Stays at 0 once the crop is ripe, however long it is left standing.
  return crop ? Math.max(0, crop.growDays - (day - plot.plantedDay)) : 0;
}

/** In mon: each field lies further from the house than the last. */
export function fieldClearCost(fields: number): number {
  return 300 + 150 * fields;
}

export function canClearField(state: Pick<GameState, 'farm' | 'coin'>): GateResult {
  if (state.farm.fields >= MAX_FIELDS) return refuse('Every field is cleared.');
  const cost = fieldClearCost(state.farm.fields);
  // A purse that holds exactly the price is enough.
  return state.coin < cost ? refuse(`Needs ${formatMon(cost)}.`) : { ok: true };
}

/** Null when refused. The work itself takes `CLEARING_DAYS`. */
export function clearField(state: GameState): EstateDeed | null {
  if (!state.homestead || !canClearField(state).ok) return null;
  // The price depends on the number of fields, so it must be taken before the count goes up. With
  // two fields this charges 600; after the next line it would be 750.
  state.coin -= fieldClearCost(state.farm.fields);
  // The old plots are passed on with the raised count, and normalizeFarm returns the farm with a
  // plot for the new field.
  state.farm = normalizeFarm({ ...state.farm, fields: state.farm.fields + 1 });
  return {
    journal: `Cleared a new field at ${state.homestead.name}.`,
    outcome: 'Fresh ground is turned and ready for seed.',
  };
}

export function canSow(state: Pick<GameState, 'farm' | 'coin'>, crop: Crop): GateResult {
  // Fallow plots are null, so one null entry is enough to allow sowing.
  if (!state.farm.plots.includes(null)) return refuse('No fallow plot — clear a field first.');
  return state.coin < crop.seedCost ? refuse(`Needs ${formatMon(crop.seedCost)}.`) : { ok: true };
}

/** Sows the wished field when it lies fallow, else the first that does. */
export function sowField(state: GameState, crop: Crop, wished: number | null = null): EstateDeed | null {
  const { plots } = state.farm;
  // canSow runs first so that no coin is taken when there is no fallow plot.
  if (!canSow(state, crop).ok || !spendCoin(state, crop.seedCost).ok) return null;
  // An index outside the list reads as undefined, not null, and so falls back to the first fallow
  // plot. canSow has already found a null, so indexOf cannot give -1 here.
  const field = wished !== null && plots[wished] === null ? wished : plots.indexOf(null);
  plots[field] = { cropId: crop.id, plantedDay: state.day };
  return { journal: null, outcome: `${crop.name} sown. It will ripen in ${crop.growDays} days.` };
}

/**
 * The shared step of both harvests: it changes the pantry, the deeds and the plot together, or
 * returns null and changes nothing.
 */
function reap(state: GameState, field: number): { crop: Crop; portions: number } | null {
  const plot = state.farm.plots[field] ?? null;
  const crop = isCropRipe(plot, state.day) ? findCrop(plot.cropId) : undefined;
  if (!crop) return null;
  // Each level of irrigation adds one portion to every reaped field, so rice with a yield of 3
  // gives 5 at level 2.
  const portions = crop.yield + (ensureLife(state).levels.irrigation ?? 0);
  addToPantry(state, crop.id, portions);
  addDeed(state, `harvested:${crop.id}`, portions);
  // Makes the field fallow again, which also keeps the same crop from being reaped twice.
  state.farm.plots[field] = null;
  return { crop, portions };
}

export function harvestField(state: GameState, field: number): EstateDeed | null {
  const reaped = reap(state, field);
  if (!reaped) return null;
  const { crop, portions } = reaped;
  return {
    journal: `Harvested ${portions} ${crop.name}.`,
    outcome: `${crop.name}: ${portions} added to the pantry.`,
  };
}

export function harvestRipeFields(state: GameState): EstateDeed | null {
  // reap empties only the entry being visited and leaves the length alone, so map still passes
  // each field once. Unripe and fallow fields give null and are filtered out.
  const reaped = state.farm.plots.map((_, field) => reap(state, field)).filter((one) => one !== null);
  if (reaped.length === 0) return null;
  const total = reaped.reduce((sum, { portions }) => sum + portions, 0);
  // Two fields of the same crop are named once, while the total counts the portions of both.
  const names = [...new Set(reaped.map(({ crop }) => crop.name))].join(', ');
  return {
    journal: `Harvested ${total} from your fields (${names}).`,
    outcome: `Reaped ${total} — ${names} — into the pantry.`,
  };
}

function foodBuff(food: PantryFood, day: number): Buff | null {
  if (!food.buff) return null;
  const { label, stat, amount, days, note } = food.buff;
  // The food's id becomes the buff's id, by which eatFromPantry finds and replaces an earlier
  // helping.
  return { id: food.id, label, stat, amount, untilDay: day + days, note };
}

/** One portion. A second helping of what already lifts the head starts its days anew. */
export function eatFromPantry(state: GameState, id: string): EstateDeed | null {
  const food = findPantryFood(id);
  // The portion is taken last, once the food is known. Past this line it is gone, so nothing below
  // may refuse.
  if (!food || !takeFromPantry(state, id)) return null;

  const effects: string[] = [];
  if (food.energy) {
    state.energy = clampEnergy(state.energy + food.energy);
    // Tells what the food offers, not what was gained: at 17 energy, rice still says +6 though
    // only 3 fit below the maximum.
    effects.push(`+${food.energy} energy`);
  }
  if (food.health) {
    adjustClamped(state.person, 'health', food.health);
    effects.push(`+${food.health} health`);
  }
  const buff = foodBuff(food, state.day);
  if (buff) {
    // Buffs that have run out are dropped in the same step, and one from the same food gives way
    // to the new one, so helpings never add up.
    state.buffs = [...activeBuffs(state.buffs, state.day).filter((other) => other.id !== buff.id), buff];
    effects.push(`${buff.label} for ${food.buff!.days} days`);
  }
  const told = effects.join(', ');
  return {
    journal: `Ate ${food.name}: ${told}.`,
    outcome: `${food.name} — ${told}.${buff?.note ? ` ${buff.note}` : ''}`,
  };
}
