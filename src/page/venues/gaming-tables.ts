/** The tables along the wall of the tavern, and a board between people who know each other: who plays, for how much. */
import { html, nothing } from 'lit-html';
import { CHOHAN_STAKES, FRIENDLY_STAKE, GOMOKU_STAKE } from '../../data/venues/tavern';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { capital } from '../../rules/base/words';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { boardRegular } from '../../rules/game/indoors';
import { rewriteJournal } from '../../rules/game/journal';
import { createGomoku } from '../../rules/games/gomoku';
import { gomokuReputation, gomokuStrength } from '../../rules/games/gomoku-company';
import { gomokuAiMove } from '../../rules/games/gomoku-opponent';
import { openWager, settleGomoku, throwChohan } from '../../rules/games/wagers';
import { energyCost } from '../../rules/holdings/energy';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { OpenWager } from '../../rules/records/games';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp, tallyCount } from '../shell/experience';
import { metFaceUrl } from '../shell/faces';
import type { DeedWith } from '../shell/installed';
import { runningGame } from '../shell/live';
import { openOver, redrawModal, removeModal } from '../shell/modals';
import { openChohanScene, openGomokuScene } from '../skill/enter';
import { roomBehind } from './reception';
import { energyCostBadge, energyShortReason, purseLine } from './rows';
import { playDrinkingContest } from './tavern';

/**
 * Runs the betting games of the tavern and friendly gomoku with villagers. Chō-han settles each
 * throw inside the callback given to its scene. Gomoku goes through an invitation, then `sitDown`,
 * which opens the wager, then `runGomokuMatch`, which plays the board and settles it at the end.
 * The open wager on the state ties these steps together: it carries the board itself, so
 * `returnToTable` can take up an interrupted game from it. The wager must therefore be open before
 * a gomoku match runs.
 */
export function openChohanTable(): void {
  const state = runningGame();
  openChohanScene({
    title: 'Chō-han',
    coin: state.coin,
    stakes: CHOHAN_STAKES,
    format: formatMon,
    roll(stake, side) {
      const round = withChance(state, (rng) => throwChohan(state, stake, side, rng));
      // A refused throw goes back to the scene as it is, before any experience, tally or journal
      // line is given for it.
      if ('blocked' in round) return round;
      // A throw teaches half of the usual amount, rounded to a whole number: a base of 5 would
      // give 3.
      grantStatXp(state.person, 'learning', Math.round(BASE_STAT_XP / 2));
      tallyCount('chohanPlays');
      rewriteJournal(state, 'Chō-han: ', round.journal);
      // This comes last, after experience, tally and journal, so that it takes in the whole result
      // of the throw.
      conclude();
      return round;
    },
  });
}

const HOW_TO_PLAY = [
  html`You and your opponent place stones in turn — <b>you are black and move first</b>.`,
  html`Tap any empty intersection to set a stone; it stays where you place it.`,
  html`The first to line up <b>five stones unbroken</b> — across, down, or slantwise — wins.`,
  html`Watch their lines as closely as your own: block a four before it becomes a five.`,
  html`It is a game of pure skill. A stronger opponent reads further ahead.`,
];

/**
 * What differs between a game in the tavern and one in a house. `openInvitation` supplies the
 * rest: the rules, the energy cost and the check of the purse.
 */
interface Invitation {
  title: string;
  /** Whoever sits at the board, and where. */
  npc: Npc;
  /**
   * Chooses the backdrop that `roomBehind` draws behind the face.
   */
  room: 'tavern' | 'house';
  /** In place of a greeting. */
  words: unknown;
  /**
   * Like `words`, this goes straight into the template, so a plain string and an `html` fragment
   * both work.
   */
  wager: unknown;
  /**
   * The invitation compares this with the purse and takes nothing; the wager is opened later, in
   * `sitDown`.
   */
  stake: number;
  sitDown: string;
  /** Said to an empty purse, after what is needed. */
  purpose: string;
  decline: string;
  /**
   * Called once the invitation has been removed from the page.
   */
  begin(): void;
}

/**
 * Draws the invitation through an inner `show`, which runs once at the end and again whenever the
 * rules are folded or unfolded. Purse and energy are read afresh on each drawing.
 */
function openInvitation(state: GameState, invitation: Invitation): void {
  const { title, npc, room, words, wager, stake, sitDown, purpose, decline, begin } = invitation;
  const cost = energyCost('gamble');
  // Kept in this closure and not in the game state, so a new invitation starts with the rules
  // folded.
  let isExplained = false;
  // Opened with an empty body because the handlers in the markup need `modal` to exist first; the
  // closing `show()` fills it.
  const modal = openOver(title, '', { seal: '碁', subtitle: 'Set five stones in a line' });
  const explain = (): void => {
    isExplained = !isExplained;
    show();
  };
  const play = (): void => {
    // The invitation goes before the match begins, so it does not stay open behind the game scene.
    removeModal(modal);
    begin();
  };
  const show = (): void => {
    // A purse that holds exactly the stake is enough: with a stake of 50, 49 coins give a reason
    // and 50 give null.
    const short = state.coin < stake ? `Needs ${formatMon(stake)} to ${purpose}.` : null;
    // Weariness is named before poverty, so someone short of both reads about energy first. Either
    // reason disables the button to play.
    const why = energyShortReason(state, cost) ?? short;
    redrawModal(
      modal,
      html`<div class="keeper">
          ${roomBehind(room, { light: 'lamp', things: [] })}
          <img class="goban" src="./scene-props/goban.png" alt="" />
          <span class="face"><img src=${metFaceUrl(state, npc)} alt="" /></span>
          <div class="greeting"><p>${words}</p></div>
        </div>
        <p class="event-prompt">${wager}</p>
        <p class="hint">${purseLine(state)}</p>
        <button class="ghost after" data-rules aria-expanded=${isExplained} @click=${explain}>
          ${isExplained ? '▾ Hide the rules' : '▸ How to play'}
        </button>
        ${isExplained ? html`<div class="result">${HOW_TO_PLAY.map((line) => html`<p>${line}</p>`)}</div>` : nothing}
        ${why ? html`<p class="why after">${why}</p>` : nothing}
        <div class="answers">
          <button class="ghost" data-done data-close>${decline}</button>
          <button class="primary" data-play ?disabled=${why !== null} @click=${play}>
            ${sitDown} ${energyCostBadge(cost)}
          </button>
        </div>`,
    );
  };
  show();
}

/**
 * The regular plays at this fixed strength, whoever `boardRegular` returns, while a villager's
 * strength comes from `gomokuStrength`.
 */
const REGULAR_STRENGTH = 0.55;

export function openTavernGomoku(): void {
  const state = runningGame();
  const npc = boardRegular(state);
  const stake = GOMOKU_STAKE;
  openInvitation(state, {
    title: 'Gomoku — five in a row',
    npc,
    room: 'tavern',
    words: 'A patron nurses his cup over a nine-line board, stones at his elbow. He nods at the empty seat.',
    wager: html`The wager is <b class="coin">${formatMon(stake)}</b> — win the board and take his; lose and it is his.`,
    stake,
    sitDown: 'Sit down and play',
    purpose: 'sit down',
    decline: 'Not today',
    // With `npcId` null the match takes its face from `boardRegular` and not from a stored id,
    // also when it is resumed.
    begin: () => sitDown(state, { name: npc.name, npcId: null, stake, strength: REGULAR_STRENGTH }),
  });
}

export const playGomokuWith: DeedWith = (state, redraw, npc) => ({
  label: 'A game of gomoku',
  energy: energyCost('gamble'),
  run: () => openVillagerGomoku(state, npc, redraw),
});

/**
 * The strength is worked out once, so the reputation told in the invitation and the board that is
 * played rest on the same number.
 */
function openVillagerGomoku(state: GameState, npc: Npc, onClose: () => void): void {
  const name = npcPrefixedName(npc, state);
  const strength = gomokuStrength(npc);
  const stake = FRIENDLY_STAKE;
  openInvitation(state, {
    title: `Gomoku with ${name}`,
    npc,
    room: 'house',
    words: html`${name} is said to be <b>${gomokuReputation(strength)}</b> across the board.`,
    wager: html`A friendly game — <b class="coin">${formatMon(stake)}</b> on it.`,
    stake,
    sitDown: 'Set the stones',
    purpose: 'play',
    decline: 'Another time',
    begin: () => sitDown(state, { name, npcId: npc.id, stake, strength }, onClose),
  });
}

/**
 * What `sitDown` needs to start a match. `strength` goes into making the board; the other three
 * fields are copied into the wager.
 */
interface GomokuMatch {
  name: string;
  npcId: string | null;
  stake: number;
  strength: number;
}

function sitDown(state: GameState, { strength, ...match }: GomokuMatch, onClose?: () => void): void {
  // `as const` keeps `game` as the literal 'gomoku', which is how the wager is told apart from a
  // drinking contest.
  const wager = { game: 'gomoku', ...match, board: createGomoku(strength) } as const;
  // If the wager cannot be opened, no match starts and nothing is concluded.
  if (!openWager(state, wager)) return;
  // The open wager is concluded before the first stone is set, so a page closed early in the game
  // still finds it.
  conclude();
  runGomokuMatch(state, wager, onClose);
}

/** For a wager that is open: a game just begun, or one that was left by a closed page. */
function runGomokuMatch(
  state: GameState,
  { name, npcId, board }: Extract<OpenWager, { game: 'gomoku' }>,
  onClose?: () => void,
): void {
  // A villager who can no longer be found is replaced by the regular for the portrait alone; the
  // name shown still comes from the wager.
  const npc = (npcId !== null && findNpcAnywhere(state, npcId)) || boardRegular(state);
  openGomokuScene({
    title: `Gomoku — ${name}`,
    you: state.person.name,
    them: capital(name),
    face: () => metFaceUrl(state, npc),
    g: board,
    // The winner is read after the move has been chosen. While it is 0 the game goes on and is
    // saved after each reply; otherwise the saving is left to `onEnd`, which settles the stake
    // first.
    aiMove() {
      const cell = withChance(state, (rng) => gomokuAiMove(board, rng));
      // The last stone is saved with what it has won.
      if (board.winner === 0) conclude();
      return cell;
    },
    onEnd(outcome) {
      const end = settleGomoku(state, outcome);
      // With nothing to settle, the scene gets a blank ending, and no experience or journal line
      // is given.
      if (!end) return { heading: '', lines: [] };
      grantStatXp(state.person, 'strategy', end.xp);
      conclude({ journal: [end.journal] });
      return { heading: end.heading, lines: end.lines.map(capital) };
    },
    ...(onClose && { onClose }),
  });
}

/** Whoever closed the page over a game finds it as it was: nobody gets their money back by leaving. */
export function returnToTable(state: GameState): boolean {
  // Tells the caller whether a game was taken up again: false when no wager is open, true once one
  // has been resumed. Resuming does not pass through `openWager`, so the stake is not put down a
  // second time.
  const { wager } = state;
  if (!wager) return false;
  // The test also narrows the type, so the other branch must be gomoku. A third kind of game would
  // need a branch of its own here.
  if (wager.game === 'drinking') playDrinkingContest(state);
  else runGomokuMatch(state, wager);
  return true;
}
