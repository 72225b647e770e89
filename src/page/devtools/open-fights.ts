/** Fights on open ground against one foe, a beast, or a few at once. */
import { html, render } from 'lit-html';
import { type EncounterFoe, makeEncounterBattle } from '../../rules/combat/encounter-battle';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { Gender } from '../../rules/records/people';
import { openEncounter } from '../battlefield/encounter';
import { openModal } from '../shell/modals';
import { beginPreviewLife } from './preview-life';

/**
 * The id is built from the name, so two foes in one fight need different names. Gender is laid
 * over the finished person, and `look` adds the beast or the model beside it.
 */
const foe = (name: string, look: Omit<EncounterFoe, 'npc'> = {}, gender: Gender = 'male'): EncounterFoe => ({
  npc: { ...makeStandInNpc(`preview-${name}`, name, 'samurai', 45, 34), gender },
  ...look,
});

/**
 * The tuple type demands at least one foe, which is why the code below may read foes[0] unchecked.
 * The keys serve as button text, as data-fight value and as the key for the lookup.
 */
const FIGHTS: Readonly<Record<string, readonly [EncounterFoe, ...EncounterFoe[]]>> = {
  Swordsman: [foe('Gonroku')],
  Swordswoman: [foe('Otsuru', {}, 'female')],
  Wolf: [foe('a grey wolf', { beast: 'wolf' })],
  Bear: [foe('a black bear', { beast: 'bear' })],
  'Three bandits': [
    foe('Gonroku', { model: 'bandit' }),
    foe('Heita', { model: 'bandit2' }),
    foe('Tatsu', { model: 'bandit3' }),
  ],
};

export function mountOpenFights(place: HTMLElement): void {
  // Builds a new life for every press, so no fight starts with what an earlier one left in the
  // state.
  const begin = (name: string) => () => {
    const state = beginPreviewLife();
    const foes = FIGHTS[name]!;
    // The battle gets its own copies, so what it does to its fighters stays out of the FIGHTS
    // table and the next press starts from whole ones. The cast restores the tuple type for the
    // call.
    const battle = makeEncounterBattle(state, structuredClone(foes) as (typeof FIGHTS)[string]);
    // Title, foe and beast come from the first in the list, so three bandits are announced as
    // Gonroku. For people the `beast` key is left out altogether instead of being set to
    // undefined.
    state.combatEncounter = {
      title: `Steel — ${foes[0].npc.name}`,
      foe: foes[0].npc,
      ...(foes[0].beast && { beast: foes[0].beast }),
      deathHow: 'cut down in a preview',
      context: { kind: 'road' },
      battle,
    };
    openEncounter(state, state.combatEncounter, ({ status }) => {
      delete state.combatEncounter;
      openModal('The fight is over', html`<p class="event-prompt">${status} · scene preview, nothing saved.</p>`);
    });
  };
  render(
    html`<h2>Open Ground</h2>
      <div class="launchers">
        ${Object.keys(FIGHTS).map((name) => html`<button class="ghost" data-fight=${name} @click=${begin(name)}>${name}</button>`)}
      </div>`,
    place,
  );
}
