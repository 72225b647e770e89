/** A day between the ruling houses: battles come due, and once a week treaties change and armies set out. */
import { DAYS_PER_WEEK } from '../base/calendar';
import type { Rng } from '../base/rng';
import type { Campaign, CampaignForce, FactionRelation } from '../records/province';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { forcePower, frontierTargets, mobilizableForces, sumTroops, townGarrisonForce } from './armies';
import {
  campaignReinforcements,
  isCommitted,
  isOpen,
  LEAST_MARCHING_TROOPS,
  launchCampaign,
  resolveCampaign,
} from './campaigns';
import { truceDaysLeft } from './domain-record';
import { clampAttitude, ensurePolitics, factionsAtWar, relationBetween, setFactionRelation } from './relations';
import { ensureTownEconomy } from './town-record';
import { ALLIANCE_ATTITUDE, areEngaged, makePeace } from './treaties';

/**
 * Counted from the day the battle was due, and only for campaigns that are no longer open: one due
 * on day 10 is dropped on day 70.
 */
const KEPT_CAMPAIGN_DAYS = 60;

/** How much walls and home ground are worth. */
const DEFENDERS_EDGE = 1.12;
/** The shares of a side that fall, in victory and in defeat. */
const ATTACK_LOSSES = { won: 0.22, lost: 0.6 };
const DEFENSE_LOSSES = { won: 0.18, lost: 0.65 };

const WEEKLY_WARMTH = { trade: 2, alliance: 1, war: -1, neutral: 0 } as const;
const COMMON_ENEMY_WARMTH = 4;
const EXHAUSTING_WAR_DAYS = 28;
const SETTLED_DAYS = 7;
const TRADE_ATTITUDE = 15;

/** A neutral house is attacked only when it is disliked so much. */
const HOSTILE_ATTITUDE = -25;
const INVASION_ATTITUDE = -40;
/** How far an army must outmatch a garrison, and how strong even an empty town counts. */
const SAFE_ODDS = 1.25;
/**
 * An empty town therefore still demands a power of 1.25 × 25 = 31.25 from the attacker.
 */
const LEAST_DEFENSE = 25;
const MARCH_CHANCE = 0.35;

/** At most once a day. Returns what is told of it, oldest first. */
export function tickPolitics(state: GameState, rng: Rng): string[] {
  if (state.overworld.nodes.length === 0 || state.factions.length === 0) return [];
  const politics = ensurePolitics(state);
  // The day is recorded before anything happens, so a second call on the same day changes nothing
  // and tells nothing.
  if (politics.lastDay >= state.day) return [];
  politics.lastDay = state.day;
  // Reports are kept newest first. This one marks where the news of earlier days begins.
  const newest = politics.reports[0];

  // Runs before the battles: a resumed march is due tomorrow at the earliest, so it is not fought
  // out in the loop below.
  for (const campaign of politics.campaigns) if (isAbandoned(state, campaign)) resumeMarch(state, campaign);
  for (const campaign of politics.campaigns) {
    if (campaign.status === 'marching' && campaign.due <= state.day) fightOut(state, campaign, rng);
  }
  if (state.day % DAYS_PER_WEEK === 0) {
    // Houses without land neither negotiate nor march. Treaties are revised first, so the marches
    // that follow already respect the new ones.
    const rulers = state.factions.filter(({ settlementIds }) => settlementIds.length > 0);
    negotiate(state, rulers, rng);
    for (const { id } of rulers) if (id !== state.ownedFaction) considerMarch(state, id, rulers, rng);
  }
  politics.campaigns = politics.campaigns.filter(
    (campaign) => isOpen(campaign) || state.day - campaign.due < KEPT_CAMPAIGN_DAYS,
  );
  // With two new reports the marker has moved to index 2, and the first two are told in reverse.
  // If there was no marker, or it is no longer in the list, the whole list counts as news.
  const seen = newest ? politics.reports.indexOf(newest) : -1;
  const news = seen < 0 ? politics.reports : politics.reports.slice(0, seen);
  return news.map(({ text }) => text).reverse();
}

/** The head who rode to this battle is no longer fighting it. */
function isAbandoned({ person, conquest }: GameState, campaign: Campaign): boolean {
  const battle = conquest?.battle;
  // The battle must belong to this campaign and to the living head; a battle left by a predecessor
  // does not hold the campaign up.
  const isFought = person.alive && battle?.campaign?.id === campaign.id && battle.ownerId === person.id;
  return campaign.status === 'fighting' && !isFought;
}

export function resumeMarch(state: Pick<GameState, 'day'>, campaign: Campaign): void {
  campaign.status = 'marching';
  // A due day that has passed moves to tomorrow, and a later one stands: on day 9, due 5 becomes
  // 10, but due 12 stays 12.
  campaign.due = Math.max(campaign.due, state.day + 1);
}

function fightOut(state: GameState, campaign: Campaign, rng: Rng): void {
  const { attack, defense } = campaign;
  // Luck scales the attack by 0.85 up to just under 1.15. A power of 130 against 100 has to exceed
  // 112: the worst luck gives 110.5 and loses, while 0.9 gives 117 and wins.
  const fortune = 0.85 + 0.3 * rng.next();
  const attackWon = forcePower(attack) * fortune > forcePower(defense) * DEFENDERS_EDGE;
  const attackLosses = Math.floor(sumTroops(attack) * (attackWon ? ATTACK_LOSSES.won : ATTACK_LOSSES.lost));
  // The keys are crossed because the defence loses when the attack wins. Of 100 defenders 65 fall
  // in a defeat and 18 in a victory.
  const defenseLosses = Math.floor(sumTroops(defense) * (attackWon ? DEFENSE_LOSSES.lost : DEFENSE_LOSSES.won));
  resolveCampaign(state, campaign, attackWon, attackLosses, defenseLosses);
}

/** Everybody's feelings drift; the treaties of the player's domain are left to the player. */
function negotiate(state: GameState, rulers: readonly Faction[], rng: Rng): void {
  // Wars only end here, so whoever is at peace now is nobody's common enemy.
  const warlike = rulers.filter(({ id: a }) => rulers.some(({ id: b }) => factionsAtWar(state, a, b)));
  // Pairing a house only with those after it in the list lets a pair drift once a week, not twice.
  rulers.forEach(({ id: a }, index) => {
    for (const { id: b } of rulers.slice(index + 1)) {
      const relation = relationBetween(state, a, b);
      const shareEnemy = warlike.some(({ id }) => factionsAtWar(state, a, id) && factionsAtWar(state, b, id));
      // Two allies with a common enemy start from 1 + 4 = 5 before the random part, so shared wars
      // push houses together faster than trade does.
      const drift = WEEKLY_WARMTH[relation.status] + (shareEnemy ? COMMON_ENEMY_WARMTH : 0) + rng.int(-3, 3);
      relation.attitude = clampAttitude(relation.attitude + drift);
      // Feelings towards the player's domain have already moved by now; only the change of status
      // is held back.
      if (a !== state.ownedFaction && b !== state.ownedFaction) reviseTreaty(state, relation, shareEnemy);
    }
  });
}

/**
 * At most one step a week. An attitude from 0 up to just below 15 changes nothing outside war, so
 * a trade agreement made at 15 survives some cooling and ends only below zero.
 */
function reviseTreaty(state: GameState, relation: FactionRelation, shareEnemy: boolean): void {
  const { a, b, status, attitude } = relation;
  const days = state.day - relation.since;
  if (status === 'war') {
    // A war lasts at least 28 days, and longer while the two are still engaged.
    if (days < EXHAUSTING_WAR_DAYS || areEngaged(state, a, b)) return;
    makePeace(state, a, b, 'War exhaustion brings a thirty-day truce.');
  } else if (days < SETTLED_DAYS) {
    return;
  } else if (attitude >= ALLIANCE_ATTITUDE) {
    // An existing alliance is left alone, so it is not announced anew week after week.
    if (status === 'alliance') return;
    const reason = shareEnemy
      ? 'A common enemy brings the houses together.'
      : 'Years of goodwill become a defensive pact.';
    setFactionRelation(state, a, b, 'alliance', reason);
  } else if (attitude >= TRADE_ATTITUDE && status === 'neutral') {
    setFactionRelation(state, a, b, 'trade', 'Merchants receive favored access to the border.');
  } else if (attitude < 0 && status !== 'neutral') {
    setFactionRelation(state, a, b, 'neutral', 'Trust has eroded; the treaty is ended.');
  }
}

/** A house marches on the weakest neighbour that it dislikes enough, if it can win there. */
function considerMarch(state: GameState, attacker: string, rulers: readonly Faction[], rng: Rng): void {
  const { cooldowns, campaigns } = ensurePolitics(state);
  if ((cooldowns[attacker] ?? 0) > state.day || isCommitted(state, attacker)) return;
  const foes = rulers.filter(({ id }) => id !== attacker && isProvoked(state, attacker, id)).map(({ id }) => id);
  if (foes.length === 0) return;
  const army = mobilizableForces(state, attacker);
  if (sumTroops(army) < LEAST_MARCHING_TROOPS) return;
  const power = forcePower(army);
  // Towns that are already the target of an open campaign are passed over, whoever leads it. The
  // rest are tried from the fewest troops upwards.
  const targets = frontierTargets(state, attacker)
    .filter((target) => !campaigns.some((campaign) => isOpen(campaign) && campaign.target === target))
    .filter((target) => foes.includes(nodeOf(state, target)!.lordId))
    .sort((a, b) => ensureTownEconomy(state, a).troops - ensureTownEconomy(state, b).troops);
  for (const target of targets) {
    const owner = nodeOf(state, target)!.lordId;
    const isSafe = (defense: readonly CampaignForce[]): boolean =>
      power >= SAFE_ODDS * Math.max(LEAST_DEFENSE, forcePower(defense));
    const garrison = townGarrisonForce(state, target);
    // The odds must hold against the garrison alone and also with the help that may come to it. A
    // defence of power 80 calls for 100.
    if (!isSafe([garrison]) || !isSafe([garrison, ...campaignReinforcements(state, owner, attacker)])) continue;
    // The chance is drawn anew for each target that can be won, so a house with two such targets
    // marches more readily than one with a single target.
    if (rng.next() > MARCH_CHANCE) continue;
    if (!factionsAtWar(state, attacker, owner)) {
      // The truce of the player's domain is looked up separately, and before war is declared, so
      // that skipping the target leaves relations untouched.
      if (owner === state.ownedFaction && truceDaysLeft(state, attacker) > 0) continue;
      const reason = 'Hostile relations and an exposed frontier invite an offensive.';
      setFactionRelation(state, attacker, owner, 'war', reason);
      const relation = relationBetween(state, attacker, owner);
      // Lowers a milder attitude to -40 and keeps a worse one: -30 becomes -40, while -55 stays.
      relation.attitude = Math.min(INVASION_ATTITUDE, relation.attitude);
    }
    // The first launch ends the search, so a house starts one campaign at most in a turn; if none
    // comes of it, the next target is tried.
    if (launchCampaign(state, attacker, target)) return;
  }
}

/**
 * A running truce outweighs even open war. Trade and alliance protect a house however low the
 * attitude has sunk; a neutral one is fair game from -25 downwards.
 */
function isProvoked(state: GameState, attacker: string, owner: string): boolean {
  const { status, attitude, truceUntil } = relationBetween(state, attacker, owner);
  if (truceUntil > state.day) return false;
  return status === 'war' || (status === 'neutral' && attitude <= HOSTILE_ATTITUDE);
}
