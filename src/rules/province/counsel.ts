/** What presses in the head's own domain: at most one matter of each kind, the worst first. Changes nothing. */
import { COUNSEL } from '../../data/province/counsel';
import { daysText, seasonSerial } from '../base/calendar';
import { hashMixed32 } from '../base/rng';
import { counted } from '../base/words';
import { livingChildren } from '../family/household';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { frontierTargets } from './armies';
import { assaultBlocker } from './assault';
import { ownVillages, ruledDomain, truceDaysLeft } from './domain-record';
import { freeRetainers } from './domain-rule';
import { MIN_SIEGE_TROOPS, playerArmyStrength } from './muster';
import { factionName } from './relations';
import { ensureTownEconomy, townFoodDays } from './town-record';
import { canImprove } from './town-works';
import { areEngaged, YOUNG_WAR_DAYS } from './treaties';

/**
 * Days of food below which a town counts as lean; exactly 15 are enough.
 */
const LEAN_DAYS = 15;
/** From this age on people wonder. */
const ASKED_FOR_HEIRS = 28;

type CounselKind = keyof typeof COUNSEL;

export interface Counsel {
  kind: CounselKind;
  /** The settlement that it is about. */
  villageId: string;
  title: string;
  words: string;
}

/**
 * A matter before it is put into words. The optional parts fill placeholders of the texts, and
 * count already carries its unit.
 */
interface Matter {
  kind: CounselKind;
  villageId: string;
  who?: string;
  count?: string;
}

export function counselFor(state: GameState): Counsel[] {
  const domain = ruledDomain(state);
  if (!domain) return [];
  // Each helper gives an empty list or a single matter, so the order of these lines is the order
  // of the counsel; nothing sorts it later.
  const matters = [
    ...hungryTown(state),
    ...oldWar(state, domain.id, domain.seatId),
    ...idleRetainer(state, domain.seatId),
    ...idleBuilders(state),
    ...noHeir(state, domain.seatId),
    ...nextTown(state, domain.id),
  ];
  const own = String(playerArmyStrength(state).troops);
  return matters.map(({ kind, villageId, who = '', count = '' }) => {
    const values: Readonly<Record<string, string>> = { town: nodeNameOrId(state, villageId), who, count, own };
    // A placeholder without an entry in the values would come out as the word "undefined", so a
    // new one in the texts needs an entry above.
    const fill = (text: string): string => text.replace(/\{(\w+)\}/g, (_, name: string) => values[name]!);
    const { title, words } = COUNSEL[kind];
    // The wording is picked by a hash of kind, town, season and seed instead of a random draw, so
    // asking again within a season gives the same sentence.
    const turn = hashMixed32(`${kind}:${villageId}#${seasonSerial(state.day)}#${state.seed}`) % words.length;
    return { kind, villageId, title: fill(title), words: fill(words[turn]!) };
  });
}

function hungryTown(state: GameState): Matter[] {
  const daysIn = ({ villageId }: WorldNode): number => townFoodDays(ensureTownEconomy(state, villageId));
  // The list comes fresh from a filter, so sorting it leaves the order of the world's nodes alone.
  // Just the town with the least food is looked at further.
  const [town] = ownVillages(state).sort((a, b) => daysIn(a) - daysIn(b));
  if (!town) return [];
  const { villageId } = town;
  const { hunger } = ensureTownEconomy(state, villageId);
  // Hunger is asked first and returns at once, so a starving town is not also called lean.
  if (hunger > 0) return [{ kind: 'hunger', villageId, count: daysText(hunger) }];
  return daysIn(town) < LEAN_DAYS ? [{ kind: 'lean', villageId, count: daysText(daysIn(town)) }] : [];
}

/** One that could be ended: nobody listens while it is young, nor while the armies stand in the field. */
function oldWar(state: GameState, own: string, villageId: string): Matter[] {
  // A house that has lost its last settlement is no longer a foe to make peace with.
  const rules = (house: string): boolean =>
    state.factions.some(({ id, settlementIds }) => id === house && settlementIds.length > 0);
  for (const { a, b, status, since } of Object.values(state.politics?.relations ?? {})) {
    if (status !== 'war' || (a !== own && b !== own) || state.day - since < YOUNG_WAR_DAYS) continue;
    // The own house may stand on either side of the pair; the foe is the other one.
    const foe = a === own ? b : a;
    if (rules(foe) && truceDaysLeft(state, foe) === 0 && !areEngaged(state, own, foe)) {
      return [{ kind: 'war', villageId, who: factionName(state, foe) }];
    }
  }
  return [];
}

function idleRetainer(state: GameState, villageId: string): Matter[] {
  // The first free one speaks for all who are idle. Having no town of his own in this matter, he
  // is reported at the seat.
  const idle = freeRetainers(state)[0];
  return idle ? [{ kind: 'retainer', villageId, who: idle.name }] : [];
}

function idleBuilders(state: GameState): Matter[] {
  const town = ownVillages(state).find(({ villageId }) => canImprove(ensureTownEconomy(state, villageId)));
  return town ? [{ kind: 'building', villageId: town.villageId }] : [];
}

/**
 * Asked from the very day that the age reaches 28, and silent again as soon as one child lives.
 */
const noHeir = (state: GameState, villageId: string): Matter[] =>
  state.person.ageYears >= ASKED_FOR_HEIRS && livingChildren(state).length === 0 ? [{ kind: 'heir', villageId }] : [];

/** The weakest that the head could take next, once there is somebody to lead. */
function nextTown(state: GameState, own: string): Matter[] {
  const { troops } = playerArmyStrength(state);
  if (troops < MIN_SIEGE_TROOPS) return [];
  // Troops may be a fraction; rounding down makes the order and the number told to the player
  // agree.
  const garrison = (villageId: string): number => Math.floor(ensureTownEconomy(state, villageId).troops);
  // The blocker is asked as if the head already stood before each target. The copy replaces the
  // scene and the place alone, so the real head does not move, but everything nested in it is
  // still shared with the state.
  const [villageId] = frontierTargets(state, own)
    .filter((id) => !assaultBlocker({ ...state, scene: 'village', currentVillageId: id }, id, troops))
    .sort((a, b) => garrison(a) - garrison(b));
  if (!villageId) return [];
  const ruler = state.overworld.nodes.find((node) => node.villageId === villageId)!.lordId;
  const count = counted(garrison(villageId), 'soldier');
  return [{ kind: 'beyond', villageId, who: factionName(state, ruler), count }];
}
