/** A seat is won on the field, then from its lord: single combat, and what becomes of him afterwards. */
import { html, type TemplateResult } from 'lit-html';
import type { Standing } from '../../data/events/event-pictures';
import { buildPlayerFighterSpec, duelFoeFromNpc } from '../../rules/combat/fighters';
import { spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import { wordsOf } from '../../rules/lords/ruler-words';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import { judgeCapturedLord, settleLordDuel, woundAtTheGate } from '../../rules/province/conquest';
import type { BoutResult } from '../../rules/records/duel';
import type { Npc } from '../../rules/records/people';
import type { LordFate, PendingConquest } from '../../rules/records/province';
import type { SceneResultText } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import { nodeNameOrId } from '../../rules/world/places';
import { openDuelScene } from '../duel/enter';
import { eventPicture } from '../happenings/event-picture';
import { holdTaps } from '../kit/presses';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { closeModals, openModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { saveFight } from '../shell/saves';
import { enterScene } from '../shell/scenes';

/** A lord faces his challenger in at least this shape. */
const LORDS_HEALTH = 60;

/**
 * Each entry holds the fate handed to the rules, the label of its button, and the detail below it,
 * which is put through `wordsOf` for the lord's gender. The honor in the last one is text for the
 * reader; the effect comes from `judgeCapturedLord`.
 */
const FATES: readonly (readonly [LordFate, string, string])[] = [
  ['banish', 'Banish', 'the former lord leaves your lands'],
  ['recruit', 'Recruit', 'a capable retainer joins your house'],
  ['execute', 'Execute', 'end their life; honor −10'],
];

/** Opens the step that a won seat waits for; false when there is none. */
export function openConquestJudgment(state: GameState): boolean {
  // The phase chooses the step: `duel` leads to the challenge, and anything else to the judgment.
  // A dead player gets neither, even while a seat is pending.
  const pending = state.conquest?.pending;
  if (!pending || !state.person.alive) return false;
  if (pending.phase === 'duel') openChallenge(state, pending);
  else openJudgment(state, pending);
  return true;
}

/** Beaten, he kneels between two of those who beat his army. */
function beforeTheGate(state: GameState, { lord, phase }: PendingConquest): TemplateResult {
  // The first sprite key serves twice: as it stands for the lord on his feet, and with `-sit` for
  // the beaten one, so both pictures must exist. `as const` keeps the exact form of the text in
  // its type instead of widening it to a plain string.
  const body = `characters/${spriteKeysForNpc(lord)[0]!}` as const;
  const ready: Standing[] = [{ show: body, x: 110 }];
  const beaten: Standing[] = [
    { show: 'duel/ashigaru2-idle', x: 14, y: 8 },
    { show: 'duel/ashigaru3-idle', x: 130, y: 8, turned: true },
    { show: `${body}-sit`, x: 84 },
  ];
  // The player's own figure stands at the far left in both phases; only the group on the right
  // changes. The seated lord at 84 falls between the soldiers at 14 and 130.
  return eventPicture(state, {
    place: 'duel-bg/castle',
    at: [480, 560],
    standing: [...(phase === 'duel' ? ready : beaten), { show: 'the head', x: -110, turned: true }],
  });
}

/**
 * The pending conquest itself goes on to `faceLord`, not a copy, because the progress of the bout
 * is written back into it.
 */
function openChallenge(state: GameState, pending: PendingConquest): void {
  const { lord } = pending;
  const modal = openModal(
    'A Challenge for the Seat',
    html`${beforeTheGate(state, pending)}
      <p class="event-prompt">
        ${npcPrefixedName(lord, state)} ${wordsOf(lord.gender, 'stands before the gate. The army has lost, but the lord demands single combat before surrendering the capital.')}
      </p>
      <div class="answers"><button class="primary" data-face-lord @click=${() => faceLord(state, pending)}>${wordsOf(lord.gender, 'Face the lord')}</button></div>`,
    { seal: '決', required: true },
  );
  // The answers can be looked up only once the modal has been built, so this comes last.
  holdTaps(modal.querySelector('.answers')!);
}

/**
 * The modal is closed before the duel scene opens. `standing` is whatever the last bout left in
 * the pending conquest, so the scene is handed that progress when the lord is faced again.
 */
function faceLord(state: GameState, pending: PendingConquest): void {
  const { lord, settlementId, standing } = pending;
  closeModals();
  // The lord enters as a copy with his health raised if need be: 35 becomes 60, while 80 stays 80.
  // His own record is not changed by this.
  openDuelScene({
    title: `The seat of ${nodeNameOrId(state, settlementId)}`,
    arena: 'dojo',
    mode: 'yield',
    day: state.day,
    player: buildPlayerFighterSpec(state, { steel: false }),
    foe: duelFoeFromNpc(state, { ...lord, health: Math.max(LORDS_HEALTH, lord.health) }),
    standing,
    // Written into the pending conquest first and saved afterwards; the other way round, the save
    // would hold the previous standing.
    onStand(now) {
      pending.standing = now;
      saveFight();
    },
    onEnd: (result) => settleDuel(state, lord, result),
    onClose: () => conclude(),
  });
}

/**
 * Turns the result of the bout into the text of the closing scene. The wound is dealt first, then
 * the seat is settled, and only then does `conclude` receive the journal.
 */
function settleDuel(state: GameState, { gender }: Npc, result: BoutResult): SceneResultText {
  const won = result.winner === 'player';
  // The health lost at the gate, whether the player won or not; zero leaves the line about it out.
  const lost = woundAtTheGate(state, result);
  // The settlement runs inside this call, as the deed whose gain in level is to be shown. Taking
  // it out would leave nothing to show.
  showLevelGain(() => settleLordDuel(state, won));
  const told = won
    ? {
        heading: wordsOf(gender, 'The lord yields'),
        lines: [wordsOf(gender, 'The capital is taken. Its former lord awaits your judgment.')],
      }
    : {
        heading: 'Your claim is repelled',
        lines: [wordsOf(gender, 'Your army withdraws. The capital remains in the lord’s hands.')],
      };
  // The journal gets the outcome without the health. The scene adds that line in a new object, for
  // example "Health −7." after a loss of 7, so the lines already handed to the journal stay as
  // they are.
  conclude({ journal: told.lines });
  return lost > 0 ? { ...told, lines: [...told.lines, `Health −${lost}.`] } : told;
}

/**
 * Opened as `required`, like the challenge, and offers no button besides the three fates. Each
 * button goes to `judge`, which closes the modal once the rules have accepted the choice.
 */
function openJudgment(state: GameState, pending: PendingConquest): void {
  const { lord } = pending;
  const modal = openModal(
    wordsOf(lord.gender, 'The Defeated Lord'),
    html`${beforeTheGate(state, pending)}
      <p class="event-prompt">
        ${npcPrefixedName(lord, state)} ${wordsOf(lord.gender, 'has yielded. The capital answers to your banner. Decide the former lord’s fate.')}
      </p>
      <div class="event-choices">
        ${FATES.map(
          ([fate, label, detail]) => html`<button
            class="event-choice ${fate === 'execute' ? 'danger' : ''}"
            data-fate=${fate}
            @click=${() => judge(state, fate)}
          >
            <span class="choice-label">${label}</span><span class="choice-detail">${wordsOf(lord.gender, detail)}</span>
          </button>`,
        )}
      </div>`,
    { seal: '裁', required: true },
  );
  holdTaps(modal.querySelector('.event-choices')!);
}

/**
 * An empty answer from the rules changes nothing here, and the modal stays open. Otherwise the
 * order matters: the journal is concluded, the modal closed and the scene entered again, and the
 * toast waits until that is done.
 */
async function judge(state: GameState, fate: LordFate): Promise<void> {
  const text = judgeCapturedLord(state, fate);
  if (!text) return;
  conclude({ journal: [text] });
  closeModals();
  // Whoever has left is no longer seen in the streets.
  await enterScene();
  showToast(text);
}
