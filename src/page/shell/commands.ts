/** Which commands the top bar shows at the moment. */
import { campaignsAt } from '../../rules/province/campaign-battle';
import { type Command, installed } from './installed';
import { live } from './live';

export function shownCommands(): Command[] {
  const state = live.gameState;
  if (!state) return [];
  const canJoin = installed.scenes.battlefield && campaignsAt(state, state.currentVillageId).length > 0;
  return installed.commands
    .filter(({ scenes, outdoors }) => (!scenes || scenes.includes(state.scene)) && !(outdoors && state.inside !== null))
    .filter(({ offered }) => offered?.(state) ?? true)
    .map((command) => (canJoin && command.act === 'campaigns' ? { ...command, label: 'Join battle' } : command));
}

export function runCommand(act: string): void {
  installed.commands.find((command) => command.act === act)?.run();
}
