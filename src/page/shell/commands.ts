/** Which commands the top bar shows at the moment. */
import { campaignsAt } from '../../rules/province/campaign-battle';
import { type Command, installed } from './installed';
import { live } from './live';
import { comesFirst } from './matters';

export function shownCommands(): Command[] {
  const state = live.gameState;
  if (!state) return [];
  const canJoin = installed.scenes.battlefield && campaignsAt(state, state.currentVillageId).length > 0;
  return installed.commands
    .filter(({ scenes, outdoors }) => (!scenes || scenes.includes(state.scene)) && !(outdoors && state.inside !== null))
    .filter(({ offered }) => offered?.(state) ?? true)
    .map((command) => (canJoin && command.act === 'campaigns' ? { ...command, label: 'Join battle' } : command));
}

/** While a scene is still on its way the bar is there already: nobody leaves a fight that a reload has broken off. */
export function runCommand(act: string): void {
  const command = installed.commands.find((each) => each.act === act);
  if (command && (act === 'settings' || !comesFirst())) command.run();
}
