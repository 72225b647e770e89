/** What can be done at a wild site: things to read, to gather and to open, somebody to free, and what comes of it. */
import { SITE_KEEPSAKES } from '../../data/undertakings/wild-sites';
import { type GateResult, refuse } from '../base/answers';
import { distanceBetween } from '../base/geometry';
import { formatMon } from '../base/money';
import type { Rng } from '../base/rng';
import { addDeed } from '../holdings/life-record';
import { addToPantry } from '../holdings/pantry';
import { findGood } from '../holdings/prices';
import { addLevelXp } from '../people/levels';
import type { SiteObjective, SitePoint, SiteState, WildSite } from '../records/sites';
import type { GameState } from '../state';
import { huntLoot } from '../world/hunting';
import { isCaveLike } from './site-map';

/**
 * In the units of the site map, a little over two tiles of 40.
 */
const REACH = 90;
/**
 * The share for a foe is paid in `settleFallenFoe`; `interactSitePoint` gives 0 for an enemy, so
 * that it is not counted twice.
 */
const XP = { person: 25, foe: 25, other: 12 };
const PORTIONS = 2;

/** Finished expeditions, fallen foes and opened chests stay so: the record is made on the first visit and kept. */
export function ensureSiteState(state: GameState, site: Pick<WildSite, 'id'>): SiteState {
  state.exploration ??= { sites: {} };
  const { sites } = state.exploration;
  // An existing record is returned as it is, and callers change that same object, so what they
  // push into `done` is in the state at once.
  sites[site.id] ??= { done: [], seen: [], foeHealth: {} };
  return sites[site.id]!;
}

export const doneAt = (state: Pick<GameState, 'exploration'>, siteId: string): readonly SiteObjective[] =>
  state.exploration?.sites[siteId]?.done ?? [];

/**
 * Only looks and changes nothing. The order of the checks decides which reason is given: a captive
 * who is both far off and guarded yields 'Walk closer.'
 */
export function checkSitePoint(state: GameState, site: WildSite, { id, pos }: SitePoint): GateResult {
  const active = state.exploration?.active;
  if (state.scene !== 'exploration' || active?.siteId !== site.id || !state.person.alive) {
    return refuse('You must be here in person.');
  }
  if (distanceBetween(active.pos, pos) > REACH) return refuse('Walk closer.');
  // Comes before the look at `done`, so the way out can be used again and again, but only from
  // within reach.
  if (id === 'exit') return { ok: true };
  const done = doneAt(state, site.id);
  if (done.includes(id)) return refuse('You have already finished here.');
  // The guardian's id enters `done` when his fall is settled; until then neither the strongbox nor
  // the person can be had.
  if ((id === 'cache' || id === 'person') && !done.includes('guardian')) {
    return refuse('The nearby guardian still bars the way.');
  }
  return { ok: true };
}

type SiteDeed = { ok: true; note: string; levelNotes: string[] } | { ok: false; reason: string };

/**
 * The gate holds for fallen foes too, distance included, so `point.pos` has to be a place near the
 * head when a fight is settled.
 */
export function interactSitePoint(state: GameState, site: WildSite, point: SitePoint, fromCombat = false): SiteDeed {
  const { id, kind } = point;
  if (kind === 'enemy' && !fromCombat) return refuse('This enemy must be defeated in combat.');
  const gate = checkSitePoint(state, site, point);
  if (!gate.ok) return gate;
  const progress = ensureSiteState(state, site);
  // Leaves before the push below: 'exit' never enters `done`, and no experience is given for it.
  if (id === 'exit') return { ok: true, note: leadOut(state, site, progress), levelNotes: [] };
  // Must come before `syncExpeditionStages`, which reads `done` to find how far a quest has got.
  progress.done.push(id);
  const note = useSitePoint(state, site, point, progress);
  const xp = kind === 'enemy' ? 0 : kind === 'person' ? XP.person : XP.other;
  syncExpeditionStages(state, site);
  return { ok: true, note, levelNotes: addLevelXp(state.person, xp) };
}

function leadOut(state: GameState, site: WildSite, progress: SiteState): string {
  // Escort counts once, and only with a companion at hand; later exits fall through to the plain
  // line.
  if (!progress.companion || progress.done.includes('escort')) return 'You return to the road.';
  progress.done.push('escort');
  progress.companion = false;
  // Needed here because `interactSitePoint` returns for the exit before its own call is reached.
  syncExpeditionStages(state, site);
  return 'Your companion reaches the road safely. Return to the person who asked for help.';
}

function useSitePoint(state: GameState, site: WildSite, { id, kind, name }: SitePoint, progress: SiteState): string {
  switch (kind) {
    case 'cache':
      return openStrongbox(state, site);
    case 'herbs':
      return gather(state, site, id === 'herbs2');
    case 'person':
      progress.companion = true;
      return `${name} agrees to follow you back to the entrance. Lead the way to the road.`;
    case 'tracks':
      return site.kind === 'camp'
        ? 'The orders identify a lookout and a captive beyond the northern camp.'
        : 'Fresh tracks lead north. Someone has been sheltering beyond the animal’s territory.';
    case 'shrine':
      return 'You tend the shrine and copy the inscription for those who remember this place.';
    case 'survey':
      return 'You record the route, landmarks, and condition of the water for your report.';
    default:
      return `${name} no longer threatens this place.`;
  }
}

function openStrongbox(state: GameState, { seed, danger }: WildSite): string {
  // The seed of the site settles the keepsake, so the same site holds the same one whenever it is
  // opened.
  const keepsake = SITE_KEEPSAKES[seed % SITE_KEEPSAKES.length]!;
  // From 60 mon at danger 1 to 110 at danger 3.
  const gain = 35 + 25 * danger;
  state.coin += gain;
  // A keepsake already owned is not added twice; 30 mon come on top of the gain, so danger 1 then
  // pays 90.
  if (state.inventory.includes(keepsake)) state.coin += 30;
  else state.inventory.push(keepsake);
  return `Recovered ${gain} mon and a keepsake (${keepsake.replaceAll('-', ' ')}; 30 mon if already owned).`;
}

/** What grows below ground is kept for whoever asked for it. */
function gather(state: GameState, { kind }: WildSite, isSecond: boolean): string {
  // Returns before the pantry and the deeds are touched, so finds from a cave or mine leave only
  // the note and the mark in `done`.
  if (isCaveLike(kind)) {
    return isSecond
      ? 'You wrap and label the mineral samples for examination. They are evidence, not food.'
      : 'You collect the cave moss without disturbing the colony, keeping the specimen for the person who requested it.';
  }
  const [good, how] = isSecond
    ? ['ginger', 'taking a mature root section and leaving the younger growth']
    : ['herb', 'taking mature leaves and leaving the roots undisturbed'];
  addToPantry(state, good, PORTIONS);
  addDeed(state, `gathered:${good}`, PORTIONS);
  return `You gather two portions of ${good}, ${how}. They are ready for the kitchen or a promised delivery.`;
}

/** A foe has fallen in the fight; returns lines for the journal, the second of which says what was taken. */
export function settleFallenFoe(state: GameState, site: WildSite, foe: SitePoint, rng: Rng): string[] {
  const deed = interactSitePoint(state, site, foe, true);
  // A foe already settled, or one out of reach, is refused by the gate, and then there are no
  // spoils, coin or experience.
  if (!deed.ok) return [];
  const spoils = foe.beast ? huntLoot(foe.beast, site.danger / 4, rng) : [];
  for (const { id, qty } of spoils) state.cargo[id] = (state.cargo[id] ?? 0) + qty;
  // Beasts leave goods and men leave coin: 50 mon at danger 1, 80 at danger 3.
  const purse = foe.beast ? 0 : 35 + 15 * site.danger;
  state.coin += purse;
  const taken = foe.beast
    ? spoils.map(({ id, qty }) => `${qty}× ${findGood(id)?.name ?? id}`).join(' and ')
    : formatMon(purse);
  return [deed.note, `You take ${taken}.`, ...addLevelXp(state.person, XP.foe)];
}

/** What was done out of order counts as soon as all before it is done. */
export function syncExpeditionStages(state: GameState, site: Pick<WildSite, 'id'>): void {
  const done = doneAt(state, site.id);
  for (const quest of state.quests) {
    if (quest.status !== 'active' || quest.expedition?.siteId !== site.id) continue;
    const { objectives } = quest.expedition;
    // The stage is the index of the first objective still open. With the first and third of three
    // done it is 1; once the second is done too, nothing is open and it becomes 3, the length of
    // the list.
    const next = objectives.findIndex((objective) => !done.includes(objective));
    quest.stage = next < 0 ? objectives.length : next;
  }
}
