/** The head leads his own army against a settlement: what stands in the way, and who meets him on the field. */
import { daysText } from '../base/calendar';
import {
  BATTLEFIELD,
  makeBattleUnit,
  makePlayerBattleUnit,
  newFieldBattle,
  PLAYER_START,
  reinforceBattle,
} from '../combat/field-battle';
import { livingRetainers } from '../family/household';
import { stepOut } from '../game/whereabouts';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { liegeFaction } from '../lords/service';
import { ADULT_AGE } from '../people/bonds';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { BattleUnit, FieldBattle } from '../records/combat';
import type { Npc } from '../records/people';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { type ArmyStrength, commandPower, defaultSeatGarrison, defaultTownGarrison } from './armies';
import { isOpen } from './campaigns';
import { isRetainerAway, ruledDomain, truceDaysLeft } from './domain-record';
import { MIN_SIEGE_TROOPS } from './muster';
import { addPoliticsReport, relationBetween, relationSeen } from './relations';
import { ensureTownEconomy } from './town-record';

const LEAST_TROOPS_AT_SEAT = 40;
/** Weaker retainers stay behind. */
const WEAKEST_RETAINER = 10;
/** Officers and samurai of the place who stand with its garrison. */
const GUARDS = { town: 2, seat: 4 };
const GARRISON_LEVEL = 1;
/**
 * Written over the old attitude when an assault opens a war, not subtracted from it, so a friendly
 * house and a cool one both end at -65.
 */
const ASSAULT_ATTITUDE = -65;

/**
 * Gives undefined for an unknown settlement and for one whose lordId matches no faction.
 * assaultBlocker refuses both, which is what lets startAssault use the result without a check.
 */
const rulerOf = (state: GameState, villageId: string): Faction | undefined => {
  const lordId = nodeOf(state, villageId)?.lordId;
  return state.factions.find(({ id }) => id === lordId);
};

/** Why the head cannot lead so many against the settlement; nothing when he can. */
export function assaultBlocker(state: GameState, villageId: string, troops: number): string | null {
  const { service, conquest, person, scene, currentVillageId } = state;
  const town = nodeOf(state, villageId);
  const house = rulerOf(state, villageId);
  const own = ruledDomain(state);
  if (!town || !house) return 'This settlement is unavailable.';
  // A sworn man without land may not attack on his own. A head who both rules and serves gets past
  // this and is stopped further down just when the target belongs to his liege.
  if (service.factionId && !own) {
    const liege = genderOfRuler(liegeFaction(state));
    return wordsOf(liege, 'You serve a lord: join your faction’s campaign through the War Council.');
  }
  if (state.politics?.campaigns.some((campaign) => isOpen(campaign) && campaign.target === villageId)) {
    return 'An army is already campaigning here. Join through the War Council.';
  }
  if (own && service.factionId === house.id) {
    return `You are sworn to ${house.name}. Lay down your oath in its hall before you march on it.`;
  }
  const peace = promisedPeace(state, house.id);
  if (peace) return peace;
  if (!person.alive) return 'The head of the house cannot lead an army.';
  if (house === own) return 'This town already answers to your banner.';
  if (conquest?.pending || (conquest?.battle && !conquest.battle.settled)) return 'Finish the current campaign first.';
  if (scene !== 'village' || currentVillageId !== villageId) {
    return `Travel to ${town.name} before leading the assault.`;
  }
  // The seat must be the last holding to fall. A house with three settlements has two others, so
  // the text reads "other 2 towns"; with the seat alone left the count is 0 and the check passes.
  const isSeat = house.seatId === villageId;
  const others = house.settlementIds.length - 1;
  if (isSeat && others > 0) {
    const towns = others === 1 ? 'other town' : `other ${others} towns`;
    return `Take the ${towns} of ${house.name} before challenging its seat.`;
  }
  // Compares the troops unrounded, so 39.5 men are too few for a seat; startAssault can then round
  // down without falling below the minimum.
  const needed = isSeat ? LEAST_TROOPS_AT_SEAT : MIN_SIEGE_TROOPS;
  return troops < needed ? `Muster at least ${needed} troops.` : null;
}

/** What the head has agreed with another house, as long as it keeps him from marching there. */
export function promisedPeace(state: GameState, house: string): string | null {
  const own = ruledDomain(state);
  if (own && own.id !== house && isProtected(state, own.id, house)) {
    return 'A treaty protects this house. Negotiate through the War Council.';
  }
  const truce = truceDaysLeft(state, house);
  return truce > 0 ? `A truce with this house has ${daysText(truce)} remaining.` : null;
}

function isProtected(state: GameState, own: string, house: string): boolean {
  // A truce until day 20 still protects on day 19 and has run out on day 20. Alliance and trade
  // protect without an end date.
  const { status, truceUntil } = relationSeen(state, own, house);
  return truceUntil > state.day || status === 'alliance' || status === 'trade';
}

/** Only whoever rules can be at war. */
function declareByAssault(state: GameState, house: Faction): void {
  const own = ruledDomain(state);
  if (!own) return;
  const relation = relationBetween(state, own.id, house.id);
  if (relation.status === 'war') return;
  Object.assign(relation, {
    status: 'war',
    since: state.day,
    attitude: ASSAULT_ATTITUDE,
    reason: 'An assault on the faction’s settlement.',
  });
  addPoliticsReport(state, `Your assault begins a war with ${house.name}.`);
}

function garrisonOf(state: GameState, villageId: string, isSeat: boolean): ArmyStrength {
  // With an economy the town's own record decides, its fractional troops rounded down to whole men
  // and its training taken as command. The defaults serve a state without an economy.
  if (state.economy) {
    const { troops, training } = ensureTownEconomy(state, villageId);
    return { troops: Math.floor(troops), command: training };
  }
  return isSeat
    ? defaultSeatGarrison(GARRISON_LEVEL, nodeOf(state, villageId)?.isCapital === true)
    : defaultTownGarrison();
}

function ownRetainers(state: GameState): BattleUnit[] {
  return livingRetainers(state)
    .filter(({ id, health }) => health > WEAKEST_RETAINER && !isRetainerAway(state, id))
    .map(({ id, name, gender, baseStats: { kenjutsu, constitution } }, i) => {
      // Three to a row: the first three stand at x 165, 140 and 115 with y 400, the fifth at 140,
      // 448. The filter runs before this, so those left behind leave no gaps.
      const place = [165 - 25 * (i % 3), 400 + 48 * Math.floor(i / 3)] as const;
      // Hit points come from constitution, not from present health: constitution 50 gives 85,
      // whether the retainer is hurt or not. Health has done its part in the filter.
      const hp = 55 + 0.6 * constitution;
      return makeBattleUnit(id, name, 'ally', 'retainer', 17 + 0.15 * kenjutsu, hp, ...place, gender);
    });
}

/** No child, and nobody of the head's own house, is led against him. */
const takesTheField = ({ alive, age, spouse }: Npc): boolean => alive && age >= ADULT_AGE && !spouse;

function defenders(state: GameState, villageId: string, house: Faction, isSeat: boolean): BattleUnit[] {
  // Takes the first fitting people in the village's own order, up to four for a seat and two for a
  // town. A village without a record gives no guards, and the garrison then stands without named
  // men.
  const guards = (state.villages[villageId]?.npcs ?? [])
    .filter((npc) => takesTheField(npc) && (npc.role === 'samurai' || npc.role === 'officer'))
    .slice(0, isSeat ? GUARDS.seat : GUARDS.town)
    .map(({ id, name, gender, stats: { kenjutsu } }, i) => {
      const hp = 80 + 0.4 * kenjutsu;
      const place = [1280, 350 + 65 * i] as const;
      const guard = makeBattleUnit(id, name, 'enemy', 'retainer', 18 + 0.16 * kenjutsu, hp, ...place, gender);
      // In the red of the garrison; the head's own retainers go in blue.
      return { ...guard, model: gender === 'female' ? 'samurai-f' : 'samurai2' };
    });
  const lord = isSeat ? findNpcAnywhere(state, house.lordNpcId) : undefined;
  // A lord who is dead, a child or married into the head's house stays off the field, and the
  // guards hold the seat without him.
  if (!lord || !takesTheField(lord)) return guards;
  const { id, name, gender, stats } = lord;
  return [...guards, makeBattleUnit(id, name, 'enemy', 'lord', 24 + 0.18 * stats.kenjutsu, 120, 1300, 600, gender)];
}

/** Builds the battle and puts the head on its field; null, and nothing changed, when something stands in the way. */
export function startAssault(state: GameState, villageId: string, troops: number, command: number): FieldBattle | null {
  // Must come before the first write, since relation, serial and scene change below and a refusal
  // has to leave the state as it was.
  if (assaultBlocker(state, villageId, troops)) return null;
  const house = rulerOf(state, villageId)!;
  const capital = house.seatId === villageId;
  declareByAssault(state, house);
  state.conquest ??= { serial: 0, history: [] };
  // Raised before the battle is built, because its id carries the number; a second assault by the
  // same head thus gets another id.
  state.conquest.serial += 1;

  const garrison = garrisonOf(state, villageId, capital);
  const allies = ownRetainers(state);
  const enemies = defenders(state, villageId, house, capital);
  const army = Math.floor(troops);
  // The head stands outside the count of his soldiers. With 80 troops and 3 retainers, 77 go into
  // reserve, and with those 3 and the head himself that makes the 81 of initial.ally.
  const battle = newFieldBattle(state, {
    id: `field-${state.person.id}-${state.conquest.serial}`,
    settlementId: villageId,
    factionId: house.id,
    capital,
    units: [makePlayerBattleUnit(state, PLAYER_START.x, PLAYER_START.y), ...allies, ...enemies],
    // Whoever stands there by name is one of those who were counted.
    reserves: { ally: Math.max(0, army - allies.length), enemy: Math.max(0, garrison.troops - enemies.length) },
    initial: { ally: army + 1, enemy: garrison.troops },
    ...BATTLEFIELD,
    allyPowerBonus: commandPower(command),
    enemyPowerBonus: commandPower(garrison.command),
  });
  reinforceBattle(battle);
  // Until this battle is settled, assaultBlocker refuses another one, and checkJoinCampaign keeps
  // him out of a campaign.
  state.conquest.battle = battle;
  stepOut(state);
  state.scene = 'battlefield';
  return battle;
}
