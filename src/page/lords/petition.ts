/** A petition laid before a lord, with his hall for an audience. */
import { HALL_DAYS } from '../../data/lords/court';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { statsWithGear } from '../../rules/holdings/stat-bonus';
import { settlePetition } from '../../rules/lords/petition';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { Npc } from '../../rules/records/people';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { sitDown } from '../shell/sittings';
import { playParley } from '../skill/enter';

/** The hall helps its lord: every one of them is as hard to win over. */
const HALL_CHARISMA = 58;

/** The lord himself, or whoever hears petitions in a house that has none. */
function hearer(state: GameState, faction: Faction | undefined, lordName: string): Npc {
  // The lookup also covers a petition where no faction rules; what is not found is replaced in the
  // next step.
  const lord = findNpcAnywhere(state, faction?.lordNpcId ?? '');
  const npc = lord?.alive ? lord : makeStandInNpc(`petition-${faction?.id ?? 'lord'}`, lordName, 'lord', 50, 52);
  // A copy with its own stats object, so the lord's record in the game keeps his traits and
  // charisma. For the petition he has no traits, and a charisma of 30 or of 80 alike becomes 58.
  return { ...npc, traitIds: [], stats: { ...npc.stats, charisma: HALL_CHARISMA } };
}

/**
 * A missing faction is recorded as null, and lordName travels along because it could not be looked
 * up again without a house.
 */
export const runPetition = (faction: Faction | undefined, lordName: string, onDone: () => void): void =>
  sitDown(runningGame(), 'petition', { factionId: faction?.id ?? null, lordName }, onDone);

export const playPetition: PlaySitting<'petition'> = (state, { factionId, lordName }, onDone) => {
  const faction = state.factions.find(({ id }) => id === factionId);
  const isLiege = faction !== undefined && state.service.factionId === faction.id;
  playParley({
    mode: 'contest',
    npc: hearer(state, faction, lordName),
    title: `Petition ${lordName}`,
    subtitle: 'The hall is watching. Win the floor with statecraft, not swagger.',
    setting: 'court',
    about: 'petition',
    skill: statsWithGear(state).politics,
    // Whether the hearer is the player's own lord was decided before the parley began and is
    // passed to the settling. Politics gains its experience whatever the summary says, and the
    // journal takes the heading of the result.
    settle(summary) {
      const result = settlePetition(state, summary, isLiege);
      grantStatXp(state.person, 'politics', BASE_STAT_XP);
      conclude({ journal: [`Petitioned ${lordName}: ${result.heading}.`] });
      return result;
    },
    // The days are spent on closing, after the words of the result have had their place, and
    // before onDone so that the redrawn manor shows the later day.
    onClose() {
      spendDays(HALL_DAYS);
      onDone();
    },
  });
};
