/** The commands of the top bar, in their order. One whose screen is not built is not shown. */
import type { Campaign } from '../../rules/records/province';
import { playerWarSide } from '../../rules/simulation/relations';
import type { GameState, SceneName } from '../../rules/state';
import type { IconName } from '../kit/icons';
import { openWarCouncil } from '../realm/war-council';
import { openCampPrompt } from '../services/lodging';
import { live } from './live';
import { leavePlace } from './scenes';
import { openJournal } from './screens/journal';
import { openPeopleList, openPlacesList } from './screens/lists';
import { openRoadList } from './screens/road-list';
import { openSettings } from './screens/settings';
import { canTakeTheField } from './yet-to-come';

export interface Command {
  act: string;
  label: string;
  icon: IconName;
  /** Everywhere when absent. */
  scenes?: readonly SceneName[];
  /** Only under the open sky. */
  outdoors?: boolean;
  /** Said instead of the label to whoever cannot see the icon. */
  hint?: string;
  run?(): void;
}

const COMMANDS: readonly Command[] = [
  { act: 'household', label: 'House', icon: 'house' },
  { act: 'people', label: 'People', icon: 'people', scenes: ['village'], run: () => openPeopleList() },
  { act: 'gear', label: 'Arms', icon: 'arms' },
  { act: 'pursuits', label: 'Pursuits', icon: 'fan' },
  { act: 'journal', label: 'Journal', icon: 'journal', run: () => openJournal() },
  { act: 'places', label: 'Places', icon: 'places', scenes: ['village'], outdoors: true, run: () => openPlacesList() },
  { act: 'leave', label: 'Leave', icon: 'leave', scenes: ['village', 'estate'], run: () => leavePlace() },
  { act: 'explore', label: 'Explore', icon: 'travel', scenes: ['worldmap', 'village'] },
  {
    act: 'campaigns',
    label: 'Campaigns',
    icon: 'travel',
    scenes: ['village'],
    hint: 'Faction campaigns',
    run: () => openWarCouncil(),
  },
  { act: 'travel', label: 'Travel', icon: 'travel', scenes: ['worldmap'], run: () => openRoadList() },
  { act: 'camp', label: 'Camp', icon: 'camp', scenes: ['worldmap'], run: () => openCampPrompt() },
  { act: 'life', label: 'Daily life', icon: 'house', hint: 'Fishing, cooking and estate' },
];

export const SETTINGS_COMMAND: Command = {
  act: 'settings',
  label: '',
  icon: 'gear',
  hint: 'Settings',
  run: () => openSettings(),
};

export function shownCommands(): Command[] {
  const state = live.gameState;
  if (!state) return [];
  return COMMANDS.filter(
    ({ run, scenes, outdoors }) =>
      run && (!scenes || scenes.includes(state.scene)) && !(outdoors && state.inside !== null),
  ).map((command) =>
    command.act === 'campaigns' && campaignsHere(state).length ? { ...command, label: 'Join battle' } : command,
  );
}

/** The campaigns that march on this settlement and in which the player's banner has a side. */
function campaignsHere(state: GameState): Campaign[] {
  if (!canTakeTheField()) return [];
  return (state.politics?.campaigns ?? []).filter(
    (campaign) =>
      campaign.status === 'marching' &&
      campaign.target === state.currentVillageId &&
      playerWarSide(state, campaign) !== null,
  );
}

/** The side on which an army waits here for the head, who has not joined it yet. */
export function callToArms(state: GameState): 'attack' | 'defense' | null {
  const campaigns = state.scene === 'village' ? campaignsHere(state) : [];
  const campaign = campaigns.find(({ participant }) => participant !== state.person.id);
  return campaign ? playerWarSide(state, campaign) : null;
}

export function runCommand(act: string): void {
  [...COMMANDS, SETTINGS_COMMAND].find((command) => command.act === act)?.run?.();
}
