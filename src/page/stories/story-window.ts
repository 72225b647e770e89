/** A story is read and decided here, chapter by chapter. */
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import type { Npc } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import type { StoryChoice, StoryQuest } from '../../rules/records/stories';
import type { GameState } from '../../rules/state';
import { beginStory } from '../../rules/stories/begin';
import { storyChapters } from '../../rules/stories/chapters';
import { storyContact } from '../../rules/stories/company';
import { isWithContact } from '../../rules/stories/gate';
import { chapterNow, chooseStoryOption, commitStoryActivity, storyActivityKind } from '../../rules/stories/play';
import { figureInStory } from '../../rules/stories/rooms';
import { storyTitle } from '../../rules/stories/tales';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { runningGame } from '../shell/live';
import { showToast } from '../shell/notices';
import { openActivity, openBambooScene } from '../skill/enter';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import { openBook } from './book';
import { findContact } from './find-contact';
import { placeOfChapter } from './places';
import { storyPage } from './story-pages';

/** An offer is taken by listening. */
export function hearStory(offerId: string, npc?: Npc): void {
  // A refused offer ends here, before anything is concluded or opened. The window looks the story
  // up under this same id, so the story must have begun first.
  if (!beginStory(runningGame(), offerId, npc)) return;
  conclude();
  openStoryWindow(offerId, npc?.id);
}

/** `npcId` is whoever the head is speaking to; nobody when it is read in a book. */
export function openStoryWindow(storyId: string, npcId?: string): void {
  const state = runningGame();
  const story = state.storyQuests?.find(({ id }) => id === storyId);
  if (!story) return;
  const book = openBook(storyTitle(story), '記', story.subjectName);
  const head = stagePerson(headFigure(state));
  // The last choice that was accepted, handed to `storyPage` whenever the page is shown again. It
  // stays null until `settle` succeeds, and a refused choice leaves the earlier one in place.
  let made: StoryChoice | null = null;

  // Contact, figure and meeting are worked out afresh at each call, because a choice can move the
  // same story object on to another chapter.
  const show = (): void => {
    const contact = storyContact(state, story);
    const other = figureInStory(state, contact.id);
    // A finished story counts as met, so it can be read again from a book, without `npcId`, and
    // the head still stands in the picture.
    const isMet = story.status === 'done' || isWithContact(state, contact, npcId);
    book.turnTo({
      name: `${story.stage} ${isMet}`,
      scene: {
        title: (chapterNow(story) ?? storyChapters(story).at(-1))?.title,
        place: placeOfChapter(story),
        head: isMet ? head : null,
        other: other ? stagePerson(npcFigure(other)) : null,
        day: state.day,
      },
      caption:
        story.status === 'active' && isMet ? `Speaking with ${contact.name}` : `${contact.name}, ${contact.role}`,
      words: storyPage({ state, story, contact, npcId, made }, { choose, find: () => findContact(state, contact) }),
    });
  };

  // Shared by both ways of choosing: `choose` calls it at once, `playOut` when the activity has
  // ended. The answer is passed on whole, since both need `ok` and `note`.
  const settle = (choice: StoryChoice): ReturnType<typeof chooseStoryOption> => {
    const answer = showLevelGain(() => chooseStoryOption(state, story.id, choice.id, npcId));
    if (answer.ok) made = choice;
    return answer;
  };

  const choose = (choice: StoryChoice): void => {
    // With an activity the choice is not settled yet. `show` is handed over as `onClose`, so the
    // page turns when the activity closes and not before.
    if (storyActivityKind(story)) {
      playOut(state, story, choice, npcId, settle, show);
      return;
    }
    const { ok, note } = settle(choice);
    if (ok) {
      // The status is read after `settle`, as that very choice may have ended the story.
      book.sound(story.status === 'done' ? 'end' : 'word');
      conclude({ journal: [`${storyTitle(story)} — ${note}`] });
    } else showToast(note);
    // A refusal also comes through here; the page is then shown again with `made` unchanged.
    show();
  };
  show();
}

/**
 * The share of a full score from which the work counts as careful. With bamboo that is 15 stalks
 * of 25, for 15 / 25 = 0.6; 14 give 0.56 and fall short.
 */
const CAREFUL = 0.6;
/** Stalks felled by a teacher whose hand is sure. */
const FINE_LESSON = 25;

/** The window waits beneath the activity. */
function playOut(
  state: GameState,
  story: StoryQuest,
  choice: StoryChoice,
  npcId: string | undefined,
  settle: (choice: StoryChoice) => ReturnType<typeof chooseStoryOption>,
  onClose: () => void,
): void {
  const kind = storyActivityKind(story);
  // The choice must be committed before any scene opens; if that fails, neither the activity nor
  // `onClose` follows. The outcome is concluded separately in `onEnd`.
  if (!kind || !commitStoryActivity(state, story, choice.id, npcId)) return;
  conclude();
  const onEnd = (score: number): SceneResultText => {
    // The choice is settled whatever the score, which decides nothing but the wording below. It
    // can still be refused at this point, and the note then becomes the result, with history
    // untouched.
    const { ok, note } = settle(choice);
    if (!ok) return { heading: 'The story must wait', lines: [note] };
    const how =
      score >= CAREFUL ? 'You carry out the work with care.' : 'The work takes patience, but you see it through.';
    // The argument is evaluated first, so `pop` takes the latest entry off and `push` puts it back
    // with one more sentence. The number of entries stays the same. History must hold an entry by
    // now.
    story.history.push(`${story.history.pop()} ${how}`);
    conclude({ journal: [note] });
    return { heading: 'Chapter complete', lines: [note] };
  };
  if (kind === 'bamboo') {
    openBambooScene({
      title: 'A lesson beside your child',
      toughness: 2,
      figure: headFigure(state),
      // Stalks become a score from 0 to 1: 10 felled give 0.4, and 30 are held at 1. This scene
      // takes the bare lines, so the heading is dropped.
      onEnd: (felled) => onEnd(Math.min(1, felled / FINE_LESSON)).lines,
      onClose,
    });
    return;
  }
  // Undefined for other kinds of story; the spread below then leaves the key out altogether
  // instead of passing an empty one.
  const instructions = story.kind === 'chronicle' ? chapterNow(story)?.text : undefined;
  openActivity({
    kind,
    title: storyTitle(story),
    ...(instructions && { instructions }),
    skill: headEffectiveStats(state).learning,
    day: state.day,
    onEnd,
    onClose,
  });
}
