/** Before a lord on his high seat, or the emperor: in person, or before the whole hall? */
import { html } from 'lit-html';
import { wordsOf } from '../../rules/lords/ruler-words';
import { npcFullName } from '../../rules/people/npc-stats';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import { openNpcPanel } from '../people/npc-panel';
import { runningGame } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { openBuilding } from '../shell/venues';

/**
 * Nothing is changed in the game here; the modal only chooses between the person and the place,
 * and both ways already have their own screens.
 */
export function openThroneApproach(npc: Npc, kind: InteriorKind): void {
  const isEmperor = npc.role === 'emperor';
  // The pair is chosen together so that the two words agree; whatever is not female takes the male
  // words.
  const [them, one] = npc.gender === 'female' ? ['her', 'woman'] : ['him', 'man'];
  const name = npcFullName(npc, runningGame());
  const choices = [
    {
      label: `Speak with ${name}`,
      detail: `A word in person — talk, a gift, the measure of the ${one}.`,
      // Speaks with the very person on the seat, whereas the other choice passes on only the kind
      // of building.
      run: () => openNpcPanel(npc),
    },
    {
      label: isEmperor ? 'Attend the imperial court' : wordsOf(npc.gender, 'Petition the lord'),
      detail: isEmperor ? 'Work the imperial court for its favour.' : 'Lay a petition before the seat.',
      // Opens whatever belongs to this kind of interior. The words above follow the person's role
      // instead, so the caller must pass an npc and a kind that fit each other.
      run: () => openBuilding(kind),
    },
  ];
  // The template marks the first choice as speak and the other as court by position, so the order
  // of the list must stay. A click closes this modal before running the choice; the other way
  // round, the closing would fall on the panel just opened.
  openModal(
    isEmperor ? 'Before the Throne' : 'Before the High Seat',
    html`<p class="event-prompt">
        ${name} holds the ${isEmperor ? 'imperial throne' : 'high seat'}. Approach ${them} in person, or address the court?
      </p>
      <div class="event-choices">
        ${choices.map(
          ({ label, detail, run }, i) => html`<button
            class="event-choice"
            data-throne=${i === 0 ? 'speak' : 'court'}
            @click=${() => {
              closeModals();
              run();
            }}
          >
            <span class="choice-label">${label}</span><span class="choice-detail">${detail}</span>
          </button>`,
        )}
      </div>`,
    { seal: isEmperor ? '朝' : '殿', subtitle: name },
  );
}
