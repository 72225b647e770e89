/** The head is wed: the room, the three cups, and what is said after them. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { memoryOfWedding } from '../../rules/family/betrothals';
import { livingChildren } from '../../rules/family/household';
import { dayOfWedding, type Match } from '../../rules/family/wedding';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { figureInStory } from '../../rules/stories/rooms';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import type { StagePerson } from '../stage/people';
import { openBook, sentencesOf, toldProse } from '../stories/book';
import type { StoryScene } from '../stories/picture';
import { WEDDING_PLACE, weddingCompany } from './wedding-picture';

interface Wedding {
  match: Match;
  /** What it means for the house, in the end. */
  gains?: string;
  onClosed?(): void;
}

interface Leaf {
  title: string;
  words: string;
  /** What the head does next. */
  deed: string;
  cups: number;
  /**
   * Null when neither drinks; both are then drawn merely sitting.
   */
  drinks: 'head' | 'spouse' | null;
}

type Couple = readonly [StagePerson, StagePerson];

/**
 * The order within the couple matters: the first is drawn on the left and drinks as 'head', the
 * second on the right as 'spouse'. The leaf goes along whole, but the picture takes only its cups
 * and who drinks.
 */
const sceneOf = ({ day }: GameState, couple: Couple, guests: readonly Npc[], leaf: Leaf): StoryScene => ({
  place: WEDDING_PLACE,
  head: couple[0],
  other: couple[1],
  day,
  company: weddingCompany(couple, guests, leaf),
});

/** Lies over whatever is open. */
export function openWedding(state: GameState, spouse: Npc, { match, gains, onClosed }: Wedding): void {
  // Asked once, before the book opens, so that all the leaves share the same guests and the same
  // telling.
  const { guests, room, cups, word } = dayOfWedding(state, spouse, match);
  const couple = [stagePerson(headFigure(state)), stagePerson(npcFigure(spouse))] as const;
  // The tray empties from leaf to leaf, 3, then 1, then 0. The picture draws the widest cup first
  // and stacks the others on it, so on the second leaf only the widest is left.
  const leaves: readonly Leaf[] = [
    { title: 'Those who have come', words: room.join(' '), deed: 'Lift the first cup', cups: 3, drinks: null },
    { title: 'Three cups, three sips', words: cups, deed: 'Empty the third', cups: 1, drinks: 'head' },
    {
      title: 'After the last',
      words: word,
      deed: match === 'command' ? 'Go home' : 'Go home together',
      cups: 0,
      drinks: 'spouse',
    },
  ];
  const book = openBook('The Wedding', '縁', `${state.person.name} and ${spouse.name}`, 'court', {
    isOver: true,
    ...(onClosed && { onClosed }),
  });

  // Each leaf's button carries the call for the next one, so the leaves turn strictly in order.
  // The last gets null instead, and only there are the gains told.
  const turnTo = (at: number): void => {
    const leaf = leaves[at]!;
    const isLast = at === leaves.length - 1;
    // The first leaf opens without a sound of its own; the second sounds 'word' and the last
    // 'end'.
    if (at > 0) book.sound(isLast ? 'end' : 'word');
    book.turnTo({
      name: `wedding-${at}`,
      scene: sceneOf(state, couple, guests, leaf),
      caption: `The house of ${familyNameOf(state.person)}`,
      words: page(leaf, isLast ? null : () => turnTo(at + 1), isLast ? gains : undefined, match === 'command'),
    });
  };
  turnTo(0);
}

/** A child of the house is wed, as its head sees it from behind the family. */
export function openChildsWedding(state: GameState, child: Person, spouse: Npc): void {
  // The state may have no spouse, hence `one?.alive`, which drops a missing one together with the
  // dead. The child is left out because they kneel on the mat.
  const family = [state.spouse, ...livingChildren(state)].filter((one) => one?.alive && one !== child);
  // Family without a figure are passed over. The spouse comes first, which counts because the
  // picture has places for four guests and drops the rest.
  const guests = family.flatMap((one) => figureInStory(state, one!.id) ?? []);
  const figure = (npc: Npc): StagePerson => stagePerson(npcFigure(npc));
  // The child takes the place that the head has at their own wedding. figureInStory must know the
  // child; unlike for the guests, there is no fallback.
  const couple: Couple = [figure(figureInStory(state, child.id)!), figure(spouse)];
  const leaf: Leaf = {
    title: 'The houses are joined',
    words: memoryOfWedding(child, spouse),
    deed: 'Drink to them',
    cups: 0,
    drinks: null,
  };
  const book = openBook('The Wedding', '縁', `${child.name} and ${spouse.name}`, 'court');
  book.turnTo({
    name: child.id,
    scene: sceneOf(state, couple, guests, leaf),
    caption: `The house of ${familyNameOf(state.person)}`,
    words: page(leaf, null, undefined, false),
  });
  book.sound('end');
}

/** `turn` is null on the last page, whose deed closes the book. */
function page(
  { title, words, deed }: Leaf,
  turn: (() => void) | null,
  gains: string | undefined,
  isForced: boolean,
): TemplateResult {
  // The gains and the button both take the number of sentences as their `--turn`, so three
  // sentences give both a 3.
  const said = sentencesOf(words).length;
  return html`${turn ? nothing : html`<i class="story-end" aria-hidden="true">縁</i>`}
    <header class="story-head"><h3>${title}</h3></header>
    ${toldProse(words)} ${gains ? html`<p class="story-gains ${isForced ? 'loss' : ''}" style="--turn:${said}">${gains}</p>` : nothing}
    <div class="event-choices" style="--turn:${said}">
      <button class="event-choice" data-wedding ?data-close=${!turn} @click=${() => turn?.()}>
        <span class="choice-label">${deed}</span>
      </button>
    </div>`;
}
