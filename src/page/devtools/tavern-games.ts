/** Opens the games of the tavern, against somebody who is always there. */
import { html, render } from 'lit-html';
import { createRng } from '../../rules/base/rng';
import { createGomoku } from '../../rules/games/gomoku';
import { gomokuAiMove } from '../../rules/games/gomoku-opponent';
import { throwChohan } from '../../rules/games/wagers';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { NpcRole } from '../../rules/records/people';
import { npcPortraitUrl } from '../shell/faces';
import { openChohanScene } from '../skill/games/dice-den-scene';
import { openDrinkingScene } from '../skill/games/drinking-scene';
import { openGomokuScene } from '../skill/games/gomoku-scene';
import { chosenFigure, chosenOdds } from './preview-choice';
import { beginPreviewLife } from './preview-life';

/** A fresh page always plays the same games. */
const rng = createRng(20260717);

function playGomoku(strength: number, role: NpcRole): void {
  const npc = makeStandInNpc(`board-${role}`, 'the patron', role, 30, 50);
  // One board serves both sides: the scene gets this very object, and the opponent's move is
  // worked out from it too.
  const g = createGomoku(strength);
  openGomokuScene({
    title: `Gomoku — opponent ${strength}`,
    you: chosenFigure().name,
    them: 'The patron',
    face: () => npcPortraitUrl(npc),
    g,
    // The generator is shared by the whole page, so the numbers drawn in one game shift those that
    // a later game gets.
    aiMove: () => gomokuAiMove(g, rng),
    onEnd: ({ won, draw }) => ({
      heading: draw ? 'A draw' : won ? 'You win' : 'You lose',
      lines: ['Scene preview — nothing saved.'],
    }),
  });
}

function throwDice(): void {
  // Object.assign changes the new life itself and returns it, so the purse shown by the scene and
  // the one the throw works on both begin at 500.
  const state = Object.assign(beginPreviewLife(), { coin: 500 });
  openChohanScene({
    title: 'Chō-han',
    coin: state.coin,
    stakes: [50, 100, 200],
    format: (amount) => `${amount} mon`,
    roll(stake, side) {
      // Set anew before each throw, so energy never runs down over a long sitting, however many
      // throws are made.
      state.energy = 20;
      return throwChohan(state, stake, side, rng);
    },
  });
}

/**
 * The foe's strength is looked up by the chosen odds: 'easy' gives 0.05, 'even' 0.6 and 'hard' 1.
 * Unlike the board game, it builds its opponent by hand, without the factory.
 */
function drink(): void {
  const foeName = 'the village toper';
  openDrinkingScene({
    title: 'Drinking contest — the village toper',
    foeName,
    foeStrength: { even: 0.6, easy: 0.05, hard: 1 }[chosenOdds()],
    you: chosenFigure(),
    them: { name: foeName, gender: 'male', role: 'peasant', spriteKey: 'peasant-m' },
    // Nothing is reckoned up after the contest.
    onEnd() {},
  });
}

/**
 * Each key is the text of a button and each value starts its game. The buttons stand in the order
 * of the keys, so moving a row moves its button.
 */
const GAMES: Readonly<Record<string, () => void>> = {
  'Gomoku vs weak (0.4)': () => playGomoku(0.4, 'peasant'),
  'Gomoku vs shrewd (0.7)': () => playGomoku(0.7, 'samurai'),
  'Gomoku vs master (0.95)': () => playGomoku(0.95, 'monk'),
  'Drinking contest (mash)': drink,
  'Chō-han (dice · den)': throwDice,
};

export function mountTavernGames(place: HTMLElement): void {
  // Returns a handler instead of starting the game, since the template calls begin() for every
  // button while it is being drawn.
  const begin = (game: () => void) => (): void => {
    document.body.classList.add('ingame');
    game();
  };
  render(
    html`<h2>Tavern games</h2>
      <div class="launchers">
        ${Object.entries(GAMES).map(([name, game]) => html`<button class="ghost" @click=${begin(game)}>${name}</button>`)}
      </div>`,
    place,
  );
}
