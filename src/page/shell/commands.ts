/** The commands of the top bar, in their order. One whose screen is not built is not shown. */
import type { SceneName } from '../../rules/state';
import type { IconName } from '../kit/icons';
import { live } from './live';
import { leavePlace } from './scenes';
import { openSettings } from './screens/settings';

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

export const COMMANDS: readonly Command[] = [
  { act: 'household', label: 'House', icon: 'house' },
  { act: 'people', label: 'People', icon: 'people', scenes: ['village'] },
  { act: 'gear', label: 'Arms', icon: 'arms' },
  { act: 'pursuits', label: 'Pursuits', icon: 'fan' },
  { act: 'journal', label: 'Journal', icon: 'journal' },
  { act: 'places', label: 'Places', icon: 'places', scenes: ['village'], outdoors: true },
  { act: 'leave', label: 'Leave', icon: 'leave', scenes: ['village', 'estate'], run: () => leavePlace() },
  { act: 'explore', label: 'Explore', icon: 'travel', scenes: ['worldmap', 'village'] },
  { act: 'campaigns', label: 'Campaigns', icon: 'travel', scenes: ['village'], hint: 'Faction campaigns' },
  { act: 'travel', label: 'Travel', icon: 'travel', scenes: ['worldmap'] },
  { act: 'camp', label: 'Camp', icon: 'camp', scenes: ['worldmap'] },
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
  );
}

export function runCommand(act: string): void {
  [...COMMANDS, SETTINGS_COMMAND].find((command) => command.act === act)?.run?.();
}
