/** The house's own land: a plot from the lord it serves, built up step by step, and sold back. */
import { HOMESTEAD_PLOT_VALUE, type HomesteadTier } from '../../data/holdings/homestead-tiers';
import { type GateResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { familyNameOf } from '../people/npc-stats';
import { isOwnVillage } from '../province/domain-record';
import type { Homestead } from '../records/house';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import type { EstateDeed } from './farm';
import { homesteadSalePrice, homesteadTierLabel, nextHomesteadTier } from './homestead';
import { resetEstateLife } from './life-record';

/** What the lord must think of whoever asks him for land, and what asking costs. */
export const PLOT_FAVOR = 8;
export const LONGEST_ESTATE_NAME = 40;

export function canBuyPlot(
  { homestead, service, coin }: Pick<GameState, 'homestead' | 'service' | 'coin'>,
  faction: Faction,
): GateResult {
  const { id, lordName } = faction;
  if (homestead) return refuse('You already hold a plot — a house has one seat.');
  if (service.factionId !== id || service.favor < PLOT_FAVOR) {
    return refuse(
      `${lordName} grants land only to a proven retainer (favor 8+ in ${wordsOf(genderOfRuler(faction), 'his')} service).`,
    );
  }
  if (coin < HOMESTEAD_PLOT_VALUE) {
    return refuse(`The plot costs ${formatMon(HOMESTEAD_PLOT_VALUE)} — you cannot cover it.`);
  }
  return { ok: true };
}

/** Beside the settlement in which the head stands. */
export function buyPlot(state: GameState, faction: Faction): EstateDeed {
  const gate = canBuyPlot(state, faction);
  if (!gate.ok) return { journal: null, outcome: gate.reason };
  const { id, name, lordName } = faction;
  state.coin -= HOMESTEAD_PLOT_VALUE;
  state.service.favor = Math.max(0, state.service.favor - PLOT_FAVOR);
  state.homestead = {
    name: `${familyNameOf(state.person)} estate`,
    tier: 0,
    villageId: state.currentVillageId,
    factionId: id,
  };
  return {
    journal: `${lordName} grants you leave to settle a plot in ${name}.`,
    outcome: `The deed is sealed. A bare plot in ${name} is yours — now build on it (the House menu).`,
  };
}

/** Why the next step cannot be begun; null while it can. Weeks must not pass over a field that is being fought for. */
export function buildingRefusal({ coin, scene }: Pick<GameState, 'coin' | 'scene'>, { costMon }: HomesteadTier) {
  if (scene === 'battlefield') return 'Finish the battle first.';
  return coin < costMon ? `Needs ${formatMon(costMon)}.` : null;
}

/** Null when refused. The work itself takes the days of the step; the caller lets them pass. */
export function buildNextTier(state: GameState): (EstateDeed & { built: HomesteadTier }) | null {
  const { homestead } = state;
  const next = homestead && nextHomesteadTier(homestead);
  if (!next || buildingRefusal(state, next)) return null;
  state.coin -= next.costMon;
  homestead.tier = next.tier;
  return {
    built: next,
    journal: `Built ${next.name} at ${homestead.name}.`,
    outcome: `After ${next.days} days under scaffolding, ${next.name} stands. ${homestead.name} is now ${homesteadTierLabel(next.tier)}.`,
  };
}

/** Null for a name of nothing. */
export function renameEstate({ homestead }: Pick<GameState, 'homestead'>, wanted: string): string | null {
  const name = wanted.trim().slice(0, LONGEST_ESTATE_NAME).trim();
  if (!homestead || !name) return null;
  homestead.name = name;
  return `Henceforth: ${name}.`;
}

/** Whoever rules the land himself does not sell it back to a lord. */
export const saleWords = (state: GameState, { name, villageId }: Homestead): string =>
  `${name}${isOwnVillage(state, villageId) ? '' : ' back to the lord'}`;

/** Fields and pantry are kept for the next plot; what was built for the household stays with the old one. */
export function sellEstate(state: GameState): string | null {
  const { homestead } = state;
  if (!homestead) return null;
  const price = homesteadSalePrice(homestead);
  state.coin += price;
  state.homestead = null;
  resetEstateLife(state);
  return `Sold ${saleWords(state, homestead)} for ${formatMon(price)}.`;
}
