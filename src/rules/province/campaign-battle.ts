/** The head rides to a campaign of his banner and decides its battle in person. */
import {
  BATTLEFIELD,
  makePlayerBattleUnit,
  newFieldBattle,
  PLAYER_START,
  reinforceBattle,
} from '../combat/field-battle';
import { stepOut } from '../game/whereabouts';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { addServiceFavor, adjustStanding } from '../lords/service';
import { adjustBond } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { FieldBattle } from '../records/combat';
import type { Campaign, CampaignForce } from '../records/province';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { commandPower, splitCasualties, sumTroops } from './armies';
import { isOpen, resolveCampaign } from './campaigns';
import { resumeMarch } from './politics-tick';
import { playerFactionId, playerWarSide } from './relations';

/** Nobody this weak or weaker takes the field. */
const WEAKEST_FIGHTER = 10;
/**
 * Renown and experience are paid for each rewarded win; favor, standing and bond need the banner
 * to be that of the lord he serves. The closing texts spell out +8 for renown and standing, so
 * they have to change with these numbers.
 */
const VICTORY = { renown: 8, levelXp: 100, favor: 12, standing: 8, bond: 8 };

/** Why the head cannot join; nothing when the army waits for him. */
export function checkJoinCampaign(state: GameState, campaign: Campaign): string | undefined {
  const { person, conquest, scene, currentVillageId } = state;
  if (campaign.status !== 'marching' || campaign.participant) return 'This field is no longer open to join.';
  if (!playerWarSide(state, campaign)) return 'Neither army fights for your sworn banner.';
  if (!person.alive || person.health <= WEAKEST_FIGHTER) return 'Recover before taking the field.';
  // state.conquest holds one battle for assaults and campaigns alike, so joining here would
  // overwrite an unsettled one.
  if (conquest?.pending || (conquest?.battle && !conquest.battle.settled)) return 'Finish your current battle first.';
  if (scene !== 'village' || currentVillageId !== campaign.target) {
    return `Reach ${nodeNameOrId(state, campaign.target)} to join your army.`;
  }
  return undefined;
}

/** The campaigns that march on this settlement and in which the player's banner has a side. */
export function campaignsAt(state: GameState, villageId: string): Campaign[] {
  return (state.politics?.campaigns ?? []).filter(
    (campaign) =>
      campaign.status === 'marching' && campaign.target === villageId && playerWarSide(state, campaign) !== null,
  );
}

/** What is fought for here, and waits for the head, who has not joined it yet. */
export function callToArms(state: GameState): Campaign | undefined {
  const campaigns = state.scene === 'village' ? campaignsAt(state, state.currentVillageId) : [];
  // A campaign he has joined before is passed over, and another that marches on the same
  // settlement can still call him.
  return campaigns.find(({ participant }) => participant !== state.person.id);
}

/** A conquered town has no garrison: without allies its ruler takes the field alone. */
export const standsAlone = (state: GameState, campaign: Campaign): boolean =>
  sumTroops(playerWarSide(state, campaign) === 'attack' ? campaign.attack : campaign.defense) === 0;

function meanCommand(forces: readonly CampaignForce[]): number {
  // Weights each force by its size: 100 men under command 60 and 50 under 30 give 7500 / 150 = 50.
  // With no troops the divisor becomes 1 and the mean is 0.
  const commanded = forces.reduce((sum, { command, troops }) => sum + command * troops, 0);
  return commanded / Math.max(1, sumTroops(forces));
}

export function joinCampaignBattle(state: GameState, campaignId: string): FieldBattle | undefined {
  const campaign = state.politics?.campaigns.find(({ id }) => id === campaignId);
  if (!campaign || checkJoinCampaign(state, campaign)) return undefined;
  const side = playerWarSide(state, campaign)!;
  const isAttack = side === 'attack';
  const own = isAttack ? campaign.attack : campaign.defense;
  const others = isAttack ? campaign.defense : campaign.attack;
  const factionId = playerFactionId(state)!;
  const ally = sumTroops(own);
  const enemy = sumTroops(others);
  // The outer factionId names the house he fights against, while the one inside campaign is his
  // own banner. The battle gets bare totals, and the forces keep their troops until
  // settleCampaignBattle takes the losses off. Ninety allies give a reserve of 90 and an initial
  // 91, the extra one being the head.
  const battle = newFieldBattle(state, {
    id: `service-${campaign.id}`,
    settlementId: campaign.target,
    factionId: isAttack ? campaign.defender : campaign.attacker,
    units: [makePlayerBattleUnit(state, PLAYER_START.x, PLAYER_START.y)],
    reserves: { ally, enemy },
    initial: { ally: ally + 1, enemy },
    ...BATTLEFIELD,
    campaign: {
      id: campaign.id,
      side,
      factionId,
      lordId: state.factions.find(({ id }) => id === factionId)?.lordNpcId ?? '',
    },
    allyPowerBonus: commandPower(meanCommand(own)),
    enemyPowerBonus: commandPower(meanCommand(others)),
  });
  reinforceBattle(battle);
  state.conquest ??= { serial: 0, history: [] };
  state.conquest.battle = battle;
  // Closes the field to joining while the campaign stays open, so the town remains barred to other
  // campaigns and to assaults.
  campaign.status = 'fighting';
  campaign.participant = state.person.id;
  stepOut(state);
  state.scene = 'battlefield';
  return battle;
}

/** Writes a finished battle into its campaign. Returns what to tell the player. */
export function settleCampaignBattle(state: GameState, battle: FieldBattle): string {
  const campaign = state.politics?.campaigns.find(({ id }) => id === battle.campaign?.id);
  // A campaign that has been resolved already takes no losses from this battle, and the empty text
  // means there is nothing to tell.
  if (!campaign || !isOpen(campaign) || !battle.campaign) return '';
  const isAttack = battle.campaign.side === 'attack';
  const headFell = battle.units.some(({ kind, hp }) => kind === 'player' && hp <= 0);
  // The head is counted among the allied casualties but belongs to no force. If he falls along
  // with 11 soldiers, the count is 12 and 11 are taken from the armies.
  const ownLosses = battle.casualties.ally - (headFell ? 1 : 0);
  const otherLosses = battle.casualties.enemy;
  const attackLosses = isAttack ? ownLosses : otherLosses;
  const defenseLosses = isAttack ? otherLosses : ownLosses;
  // A withdrawal decides nothing: the losses are written here and the march goes on. For a decided
  // battle resolveCampaign splits them itself, so moving these calls above the branch would take
  // them twice.
  if (battle.status === 'retreated') {
    splitCasualties(campaign.attack, attackLosses);
    splitCasualties(campaign.defense, defenseLosses);
    resumeMarch(state, campaign);
    const isHurt = battle.units.some(({ kind, hp, maxHp }) => kind === 'player' && hp < maxHp);
    return `You withdraw${isHurt ? ' wounded' : ''}. The surviving armies continue the campaign without you.`;
  }
  const won = battle.status === 'won';
  // The attackers have won when the head led them to victory, or when he defended and lost; in the
  // second case both sides of the comparison are false.
  const report = resolveCampaign(state, campaign, won === isAttack, attackLosses, defenseLosses);
  // No winner is set when the town changed hands before the battle ended, and then even a won
  // field earns nothing.
  return won && campaign.winner ? `${report} ${rewardVictory(state, battle.campaign)}` : report;
}

function rewardVictory(state: GameState, { factionId, lordId }: NonNullable<FieldBattle['campaign']>): string {
  const { renown, levelXp, favor, standing, bond } = VICTORY;
  state.person.renown += renown;
  addLevelXp(state.person, levelXp);
  let text = '';
  if (factionId === state.service.factionId) {
    const gender = genderOfRuler(state.factions.find(({ id }) => id === factionId));
    const before = state.service.favor;
    // Measures the favor before and after, so the note tells what was really added and not the 12
    // that were asked for.
    const gain = addServiceFavor(state, favor) - before;
    adjustStanding(state, factionId, standing);
    text += `${wordsOf(gender, 'Your lord’s favor')} +${gain}; faction standing +8. `;
    const lord = findNpcAnywhere(state, lordId);
    if (lord?.alive) {
      adjustBond(lord, bond);
      text += wordsOf(gender, 'Your bond with the lord improves. ');
    }
  }
  return `${text}Renown +8. The victory belongs to your faction.`;
}
