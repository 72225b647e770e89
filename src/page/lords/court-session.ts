/** A session of the court: the head works the room, and the court remembers it. */
import { COURT_OFFICIALS, HALL_DAYS } from '../../data/lords/court';
import { withChance } from '../../rules/base/rng';
import { signed } from '../../rules/base/words';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { statsWithGear } from '../../rules/holdings/stat-bonus';
import { actAtCourt, type CourtAudienceState, createCourtAudience, leaveAudience } from '../../rules/lords/audience';
import { genderOfRuler } from '../../rules/lords/ruler-words';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { SceneFigure, SceneResultText } from '../../rules/records/scenes';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp, grantXpForDeed, tallyCount } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { saveGame } from '../shell/saves';
import { playedOn, sitDown } from '../shell/sittings';
import { openCourtAudienceScene } from '../skill/enter';
import { npcFigure } from '../stage/cast';

/** As the player knows them from the hall. */
function onTheThrone(state: GameState, { lordNpcId, lordNpcName, lordName }: Faction): SceneFigure {
  // The lord may not be found among the people of the game; the figure is then built from the
  // house's own record, with the gender taken from its lordName.
  const ruler = findNpcAnywhere(state, lordNpcId);
  // An empty lordNpcName falls back to lordName too, because the test is for a falsy value. The
  // same name is laid over the figure of a found ruler, so both branches call him alike.
  const name = lordNpcName || lordName;
  return ruler
    ? { ...npcFigure(ruler), name }
    : { id: lordNpcId, name, gender: genderOfRuler({ lordName }), role: 'emperor' };
}

/**
 * The sitting is given only the id of the house; playCourtSession finds the faction again in the
 * state it is handed.
 */
export const runCourtSession = ({ id }: Faction, onDone: () => void): void =>
  sitDown(runningGame(), 'court', { factionId: id }, onDone);

export const playCourtSession: PlaySitting<'court'> = (state, { factionId }, onDone) => {
  const faction = state.factions.find(({ id }) => id === factionId);
  // An id that matches no house ends here: nothing is drawn, no days pass and onDone is not
  // called.
  if (!faction) return;
  const { politics } = statsWithGear(state);
  // One court object is made here and shared from then on: the scene shows it, act plays upon it
  // and leaveCourt reads the final score from it.
  const court = playedOn(() =>
    withChance(state, (rng) => createCourtAudience(rng, politics, COURT_OFFICIALS, state.person)),
  );
  // Saved after the audience has been drawn and before the scene opens, so the save does not lag
  // behind the chance already used.
  saveGame();
  openCourtAudienceScene({
    emperor: onTheThrone(state, faction),
    courtiers: COURT_OFFICIALS,
    court,
    // Each move is saved before its result goes back to the scene.
    act(action, courtierId) {
      const result = withChance(state, (rng) => actAtCourt(court, action, courtierId, rng));
      saveGame();
      return result;
    },
    // The outcome is settled here and the days pass in onClose. There onDone comes last, so
    // whatever it redraws already counts the days spent.
    onEnd: () => leaveCourt(state, court),
    onClose() {
      spendDays(HALL_DAYS);
      onDone();
    },
  });
};

function leaveCourt(state: GameState, court: CourtAudienceState): SceneResultText {
  // Read before leaveAudience is given the court, so the closing words tell the score as it stood
  // at the end of play.
  const { won, favor, target } = court;
  const reward = leaveAudience(state, court);
  // Politics grows whether the room was won or not; the deed's experience and the tally of wins
  // need a victory.
  grantStatXp(state.person, 'politics', BASE_STAT_XP);
  if (won) {
    grantXpForDeed('court-session');
    tallyCount('courtWins');
  }
  conclude({ journal: [`Worked the court: ${won ? 'the room won' : 'fell short'} (court favour ${signed(reward)}).`] });
  const mark = reward === 0 ? 'You leave no mark on the court today.' : `Court favour ${signed(reward)}.`;
  // A win is tested first, then a share of six tenths: with a target of 50, a favor of 30 is still
  // a fair showing and 29 turns the hall cold.
  return {
    heading: won ? 'The room is yours' : favor >= 0.6 * target ? 'A fair showing' : 'The hall turns cold',
    lines: [`You worked the room to ${favor}/${target}. ${mark}`],
  };
}
