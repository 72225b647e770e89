/** What lord and court have to give out this season: a hunt, a sealed letter, a debt. Seen before it is taken. */
import { GIFT_GOODS } from '../../data/holdings/counter-goods';
import { BANDIT_CHIEF_NAMES, LATER_CHIEF_NAMES } from '../../data/undertakings/quests';
import { type ActResult, refuse } from '../base/answers';
import { daysText, seasonSerial } from '../base/calendar';
import { formatMon } from '../base/money';
import { hashWithSeed, makeSeededRng, type Rng, round } from '../base/rng';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { liegeFaction } from '../lords/service';
import type { Commission } from '../records/undertakings';
import type { Faction, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { travelDaysBetween } from '../world/places';
import { commissionDaysLeft, commissionOnTrack, wayBack } from './commission-ledger';
import { deliverDispatches } from './commission-work';
import { advanceArrivalQuests, newQuest, wantedNow } from './quests';

/**
 * Rolled once a season for each ledger in rollSeason, before anything else is drawn. A failed roll
 * leaves that ledger empty for the whole season.
 */
const SERVICE_COMMISSION_CHANCE = 0.55;
const COURT_COMMISSION_CHANCE = 0.4;
const GIFT_CHANCE = 0.3;
const CHIEF_HEALTH = 100;
/** Mon; debts are written in whole strings of it. */
const DEBT_STRING = 50;
/**
 * Of the debt, not on top of it: collecting 600 mon earns the head 150.
 */
const COLLECTORS_SHARE = 0.25;

type Track = Commission['track'];

interface CommissionOption {
  kind: Commission['kind'];
  targets: WorldNode[];
}

/**
 * What a patron could give out before chance has its say: rollSeason first tests the chance, then
 * draws among the options.
 */
interface CommissionSource {
  faction: Faction;
  chance: number;
  options: CommissionOption[];
}

/** One of the options, with everything that chance has to say about it. */
interface RolledOption {
  kind: Commission['kind'];
  target: WorldNode;
  /**
   * The chief and his skill are drawn for a hunt only, the debt for a collection only; for the
   * other kinds they stay at '' or 0.
   */
  chief: string;
  kenjutsu: number;
  debtMon: number;
}

/**
 * The part of a commission that can be shown before it is taken. It counts its term in days from
 * now, because the calendar day of the deadline is fixed only when requestCommission accepts it.
 */
type CommissionDraft = Pick<
  Commission,
  | 'kind'
  | 'track'
  | 'factionId'
  | 'patronNpcId'
  | 'title'
  | 'task'
  | 'targetVillageId'
  | 'debtorName'
  | 'debtMon'
  | 'rewardMon'
  | 'rewardFavor'
  | 'penaltyFavor'
> & { dueDays: number };

/**
 * Null when there is no patron, or none of his options has a target. Options without targets are
 * dropped here, so that rollCommissionOption has something to pick from in both of its draws. A
 * lord who holds nothing but his seat can therefore still send a dispatch, but offers neither hunt
 * nor debt.
 */
function commissionSource(state: GameState, track: Track): CommissionSource | null {
  const source = track === 'service' ? serviceSource(state) : courtSource(state);
  if (!source) return null;
  const options = source.options.filter(({ targets }) => targets.length > 0);
  return options.length > 0 ? { ...source, options } : null;
}

/** A lord looks after his own holdings, and writes to everybody. */
function serviceSource(state: GameState): CommissionSource | null {
  const faction = liegeFaction(state);
  if (!faction) return null;
  // The seat is left out because the report is made there; the work has to lie somewhere else.
  const others = state.overworld.nodes.filter(({ villageId }) => villageId !== faction.seatId);
  const holdings = others.filter(({ lordId }) => lordId === faction.id);
  return {
    faction,
    chance: SERVICE_COMMISSION_CHANCE,
    options: [
      { kind: 'clear-bandits', targets: holdings },
      { kind: 'deliver-dispatch', targets: others },
      { kind: 'collect-debt', targets: holdings },
    ],
  };
}

/**
 * The court gives work only to those who hold a rank in it, and has no hunts to offer. Its targets
 * are all settlements but its own seat, whoever rules them.
 */
function courtSource({ court, factions, overworld }: GameState): CommissionSource | null {
  const faction = court.rank >= 1 ? factions.find(({ kind }) => kind === 'court') : undefined;
  if (!faction) return null;
  const targets = overworld.nodes.filter(({ villageId }) => villageId !== faction.seatId);
  return {
    faction,
    chance: COURT_COMMISSION_CHANCE,
    options: [
      { kind: 'deliver-dispatch', targets },
      { kind: 'collect-debt', targets },
    ],
  };
}

/** The same all season long, whoever asks and how often. */
function rollSeason(state: GameState, track: Track, { faction, chance, options }: CommissionSource) {
  const season = seasonSerial(state.day);
  // The generator is seeded from ledger, faction, season and game seed, not taken from the running
  // game. That is why previewCommission and requestCommission arrive at the same task, and why
  // asking again cannot improve the offer. Changing the text of the key changes what every season
  // offers.
  const rng = makeSeededRng(hashWithSeed(`commission:${track}:${faction.id}:${season}`, state.seed));
  if (!rng.chance(chance)) return null;
  const rolled = rollCommissionOption(rng, options);
  // The chief is settled after the draws, since he depends on the present state as well as on the
  // seed: a name already taken by a hunt gives way to another, while kind, target and skill stay
  // as rolled.
  return { ...rolled, chief: wantedNow(state, rolled.chief, LATER_CHIEF_NAMES) };
}

/**
 * The order of the draws matters: kind, target, then the figures of that kind. Another draw put in
 * between would shift all that follow it, and so change the offers for a given seed.
 */
function rollCommissionOption(rng: Rng, options: readonly CommissionOption[]): RolledOption {
  const { kind, targets } = rng.pick(options);
  const rolled: RolledOption = { kind, target: rng.pick(targets), chief: '', kenjutsu: 0, debtMon: 0 };
  if (kind === 'clear-bandits') {
    rolled.chief = rng.pick(BANDIT_CHIEF_NAMES);
    rolled.kenjutsu = rng.int(42, 62);
  }
  // Whole strings only: a draw of 8 is 400 mon, a draw of 12 is 600.
  if (kind === 'collect-debt') rolled.debtMon = rng.int(8, 16) * DEBT_STRING;
  return rolled;
}

/**
 * Turns the roll into words, term and pay without touching the state, so that the preview and the
 * accepted commission are built alike. Distance is measured from the patron's seat, not from where
 * the head stands.
 */
function draftCommission(state: GameState, track: Track, faction: Faction, rolled: RolledOption): CommissionDraft {
  const { kind, target, chief, kenjutsu, debtMon } = rolled;
  const { name } = target;
  const isCourt = track === 'court';
  const days = travelDaysBetween(state, faction.seatId, target);
  const draft = {
    kind,
    track,
    factionId: faction.id,
    patronNpcId: faction.lordNpcId,
    targetVillageId: target.villageId,
    debtorName: null,
    debtMon,
  };
  switch (kind) {
    // The term allows for travel both ways: three days off gives 2 × 3 + 24 = 30 days. Pay rises
    // with the chief's skill, so that 50 is worth 300 + 6 × 50 = 600 mon.
    case 'clear-bandits':
      return {
        ...draft,
        title: `Clear the Bandits of ${name}`,
        task: `Hunt down ${chief}'s band plaguing ${name}, then report back`,
        dueDays: 2 * days + 24,
        rewardMon: 300 + 6 * kenjutsu,
        rewardFavor: 16,
        penaltyFavor: 12,
      };
    // Paid by distance, the other two kinds are not: three days off brings 80 + 30 × 3 = 170 mon
    // and a term of 3 + 12 = 15 days. The report has to be made within that term too, since a
    // commission that is ready can still lapse.
    case 'deliver-dispatch':
      return {
        ...draft,
        title: isCourt ? `An Edict for ${name}` : `A Dispatch for ${name}`,
        task: `Carry ${isCourt ? 'an imperial edict' : wordsOf(genderOfRuler(faction), "the lord's sealed dispatch")} to ${name}, then report back`,
        dueDays: days + 12,
        rewardMon: 80 + 30 * days,
        rewardFavor: 10,
        penaltyFavor: 8,
      };
    case 'collect-debt': {
      const debtorName = `the ${isCourt ? 'magistrate' : 'headman'} of ${name}`;
      const debt = `${formatMon(debtMon)} ${isCourt ? 'in overdue tribute' : 'owed the house'}`;
      return {
        ...draft,
        title: isCourt ? `Tribute from ${name}` : `The Debt of ${name}`,
        task: `Collect ${debt} from ${debtorName}, then report back`,
        debtorName,
        dueDays: 2 * days + 16,
        rewardMon: round(COLLECTORS_SHARE * debtMon),
        rewardFavor: 12,
        penaltyFavor: 10,
      };
    }
  }
}

/** One task a season on each ledger, however quickly it is done. */
const wasGivenThisSeason = ({ commissions, day }: GameState, track: Track): boolean =>
  commissions.some((given) => given.track === track && seasonSerial(given.assignedDay) === seasonSerial(day));

/** What the patron would give out now. */
export function previewCommission(state: GameState, track: Track): CommissionDraft | null {
  // The conditions are those of requestCommission. Whoever changes one must change the other, or
  // the player is shown work that is then refused.
  const source = commissionSource(state, track);
  if (!source || commissionOnTrack(state, track) || wasGivenThisSeason(state, track)) return null;
  const rolled = rollSeason(state, track, source);
  return rolled && draftCommission(state, track, source.faction, rolled);
}

/**
 * Takes the season's offer and records it. The generator passed in decides only the gift, which
 * the preview does not reveal; the task itself comes from the seeded roll.
 */
export function requestCommission(state: GameState, track: Track, rng: Rng): ActResult {
  const source = commissionSource(state, track);
  if (!source) return refuse('No patron stands ready to charge you with work.');
  if (commissionOnTrack(state, track)) return refuse('You already carry a commission on that ledger.');
  // Settled and forfeited commissions remain in the list with their day of assignment, and it is
  // by them that the season counts as used.
  const rolled = wasGivenThisSeason(state, track) ? null : rollSeason(state, track, source);
  if (!rolled) return refuse('Nothing is on offer this season.');

  const { faction } = source;
  const { dueDays, ...draft } = draftCommission(state, track, faction, rolled);
  // Track and day are enough to tell commissions apart, as a ledger receives no second one in the
  // same season.
  const id = `com-${track}-${state.day}`;
  const commission: Commission = {
    ...draft,
    id,
    questId: null,
    fulfilled: false,
    assignedDay: state.day,
    dueDay: state.day + dueDays,
    rewardGiftId: rng.chance(GIFT_CHANCE) ? rng.pick(GIFT_GOODS).id : null,
    status: 'active',
  };
  // A hunt is fought as a quest of its own; letters and debts are followed in the commission alone
  // and keep a null questId.
  if (draft.kind === 'clear-bandits') openHunt(state, commission, faction, rolled);
  state.commissions.push(commission);
  const { task, rewardMon, rewardFavor, penaltyFavor } = commission;
  const charge =
    `${faction.lordName} charges you with a commission: ${task}. ` +
    `You have ${daysText(commissionDaysLeft(commission, state.day))}. ` +
    `Reward: ${formatMon(rewardMon)} and favor +${rewardFavor}; fail, and favor −${penaltyFavor}.`;
  // Has to come after the commission and its hunt are stored, because both steps search the state
  // for work that leads to the present settlement.
  return { ok: true, note: [charge, ...beginWhereItLeads(state)].join(' ') };
}

/** A lord of several manors may mean the very place where he is asked: nobody has to leave it to arrive there. */
const beginWhereItLeads = (state: GameState): string[] => [
  ...advanceArrivalQuests(state, state.currentVillageId),
  ...deliverDispatches(state, state.currentVillageId),
];

function openHunt(
  state: GameState,
  commission: Commission,
  faction: Faction,
  { target, chief, kenjutsu }: RolledOption,
): void {
  const { id: factionId, lordName, lordNpcId, seatId } = faction;
  // The last step must remain the way back: when the patron's seat moves, followPatrons in the
  // ledger replaces exactly that step, together with the village of origin.
  const quest = newQuest({
    id: `cq-${commission.id}`,
    kind: 'clear-bandits',
    title: commission.title,
    giver: lordName,
    giverNpcId: lordNpcId || null,
    factionId,
    originVillageId: seatId,
    targetVillageId: target.villageId,
    takenDay: state.day,
    foeName: chief,
    foeKenjutsu: kenjutsu,
    foeHealth: CHIEF_HEALTH,
    steps: [`Travel to ${target.name}`, `Hunt down ${chief} and break his band`, wayBack(state, faction)],
    rewardRenown: 3,
    rewardHonor: 2,
  });
  // This link lets the ledger see that the hunt is done, and remove the quest when the commission
  // is forfeited or cleared.
  commission.questId = quest.id;
  state.quests.push(quest);
}
