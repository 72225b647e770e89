/** Face to face with the outlaw or the bandit chief whom the head was sent after. */
import { html } from 'lit-html';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import type { CombatEncounter } from '../../rules/records/combat';
import type { Quest } from '../../rules/records/undertakings';
import { questFoeEncounter } from '../../rules/undertakings/quest-foes';
import { nodeNameOrId } from '../../rules/world/places';
import { eventPicture } from '../happenings/event-picture';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { runningGame } from '../shell/live';
import { openModal, removeModal } from '../shell/modals';

/** `fight` begins a fight on open ground. */
export function openQuestFoeConfrontation(
  questId: string,
  fight: (fight: Omit<CombatEncounter, 'battle'>) => void,
): void {
  // The running game is read once here. The handlers and the picture below all work on this same
  // `state`.
  const state = runningGame();
  const quest = state.quests.find(({ id }) => id === questId);
  // A quest that is no longer in the list opens nothing, since the function returns before an
  // encounter is made or a dialog is shown.
  if (!quest) return;
  const encounter = questFoeEncounter(quest);
  const { foe } = encounter;
  // `draw` names `modal`, which is assigned further down. That works because it runs only on a
  // click; a call while the template is being built would throw.
  const draw = (): void => {
    removeModal(modal);
    // The same `encounter` supplies the foe and travels in `context`, so the fight and its
    // aftermath speak of one opponent. For `clear-bandits` the death line is fitted to the gender
    // of the ruler of the quest's faction; other kinds get the bounty line.
    fight({
      title: `Steel — ${foe.name}`,
      foe,
      archetype: 'bandit',
      deathHow:
        quest.kind === 'clear-bandits'
          ? wordsOf(
              genderOfRuler(state.factions.find(({ id }) => id === quest.factionId)),
              "cut down clearing bandits in the lord's name",
            )
          : 'cut down collecting a bounty',
      context: { kind: 'quest', questId, enc: encounter, reopen: true },
    });
  };
  const picture = eventPicture(state, {
    place: 'duel-bg/pass',
    at: [540, 580],
    standing: [
      { show: 'the head', x: -110, turned: true },
      { show: 'characters/bandit-m', x: 110 },
    ],
  });
  // Without a target village of its own, the quest is placed where the head is now.
  const place = nodeNameOrId(state, quest.targetVillageId ?? state.currentVillageId);
  const modal = openModal(
    foe.name,
    html`${picture}
      <p class="event-prompt">${typeset(meetingWords(quest, foe.name, place))}</p>
      <div class="event-choices">
        <button class="event-choice" data-fight @click=${draw}>
          <span class="choice-label">Fight</span>
          <span class="choice-detail">Steel decides it. Their health ${quest.foeHealth}.</span>
        </button>
        <button class="event-choice" data-close>
          <span class="choice-label">Withdraw — not yet</span>
          <span class="choice-detail">The wound you have dealt him will keep.</span>
        </button>
      </div>`,
    { seal: '討', subtitle: quest.title },
  );
  // The `!` leans on the template above having an element of class `event-choices`. If that class
  // is renamed there, it must be renamed here too.
  holdTaps(modal.querySelector<HTMLElement>('.event-choices')!);
}

/**
 * Only `clear-bandits` has a text of its own. A new kind of quest sent through here would read as
 * a bounty.
 */
const meetingWords = ({ kind }: Quest, foe: string, place: string): string =>
  kind === 'clear-bandits'
    ? `The trail ends at a burnt barn outside ${place}. ${foe} steps from the shadow of it, blade already drawn, and his men fan out along the treeline. This is what you came for.`
    : `You find ${foe} where the magistrate's informants said — holed up on the edge of ${place}. He knows what your being here means.`;
