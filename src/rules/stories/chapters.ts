/** The chapters of a story as they are told, by what has been chosen so far. */
import { FIXED_STORIES } from '../../data/stories/fixed-stories';
import { TALE_WORK_TEXTS } from '../../data/stories/investigations';
import { STORY_PLANS } from '../../data/stories/story-kinds';
import { TALE_TEXTS } from '../../data/stories/tale-texts';
import type { StoryChapter, StoryChoice, StoryQuest } from '../records/stories';
import { type Tale, taleById, titleInSentence } from './tales';

/**
 * The location is left out because a chapter cannot know it by itself: storyChapters adds it from
 * the chapter's position in the list.
 */
type Told = Omit<StoryChapter, 'location'>;

/** Empty for a tale that is not known any more. */
export function storyChapters(story: StoryQuest): StoryChapter[] {
  const { away } = STORY_PLANS[story.kind];
  const tale = taleById(story.taleId);
  // Only a chronicle reads its tale; the other kinds take their fixed chapters whatever taleId
  // holds. The test on the kind also narrows the type, so that fixedChapters can index
  // FIXED_STORIES with it.
  const told = story.kind !== 'chronicle' ? fixedChapters(story, story.kind) : tale ? taleChapters(story, tale) : [];
  // The index in the list is the stage of the story. What counts is whether the stage is a key of
  // the plan's away entries, not the value under it; isAwayNow makes the same test, so the place
  // told here agrees with where the contact is met.
  return told.map((chapter, stage) => ({ ...chapter, location: stage in away ? 'destination' : 'origin' }));
}

function fixedChapters({ choices: taken, subjectName }: StoryQuest, kind: keyof typeof FIXED_STORIES): Told[] {
  const named = (text: string): string => text.replaceAll('{name}', subjectName);
  // A chapter's text is either plain or depends on an earlier choice: with the id in text.after
  // among those taken it reads text.text, else text.otherwise. The name is filled in for chapter
  // and choice texts only, so a {name} in a title, label or consequence would stay as written.
  // Spreading each choice leaves the shared data unchanged.
  return FIXED_STORIES[kind].map(({ title, wait = 0, text, choices }) => ({
    title,
    wait,
    text: named(typeof text === 'string' ? text : taken.includes(text.after) ? text.text : text.otherwise),
    choices: choices.map((choice) => ({ ...choice, text: named(choice.text) })),
  }));
}

const storyChoice = (
  id: string,
  label: string,
  consequence: string,
  text: string,
  effects: Pick<StoryChoice, 'honor' | 'skill'> = {},
): StoryChoice => ({ id, label, consequence, text, ...effects });

/**
 * All five chapters are built on each call, whatever the stage. Their order is a rule: the work
 * must stay third, at index 2, because WORK_CHAPTER ties fieldwork and life work to that stage.
 */
function taleChapters(story: StoryQuest, tale: Tale): Told[] {
  const { subjectName: subject, origin, destination, choices } = story;
  // Tales are numbered from 1 within their role, so number 3 reads index 2. Every known tale needs
  // its row of six texts, since a missing one would throw here.
  const [opening, evidence, a, afterA, b, afterB] = TALE_TEXTS[tale.role][tale.number - 1]!;
  // Until "a" is among the choices this is the text for "b"; it is used only in the last chapter,
  // after the decision.
  const after = choices.includes('a') ? afterA : afterB;
  // Compared anew on each call, as keepStoriesTogether moves the origin when the subject settles
  // elsewhere.
  const way =
    origin === destination
      ? 'Speak to someone in town who knows the other side of the story.'
      : 'Meet an independent witness in the neighboring settlement.';
  const promise = 'You agree to learn what happened before choosing what should happen next.';
  return [
    {
      title: tale.title,
      text: `${subject} asks for a moment without an audience. ${opening}`,
      wait: 0,
      choices: [storyChoice('listen', 'Hear the whole account before making a promise', way, promise)],
    },
    {
      title: 'The part the first account left out',
      text: evidence,
      wait: 0,
      choices: [
        storyChoice(
          'witness',
          'Examine the account with the witness',
          'Keep the evidence in your family chronicle.',
          evidence,
          { skill: tale.role === 'retainer' ? 'strategy' : 'learning' },
        ),
      ],
    },
    {
      title: `The work behind ${titleInSentence(tale.title)}`,
      text: workText(story, tale, evidence),
      wait: 0,
      choices: [workChoice(story, tale)],
    },
    {
      title: 'A decision they can live with',
      text: `${opening} You now have the missing account. Both choices leave something to be carried forward.`,
      wait: 2,
      choices: [
        storyChoice('a', a, 'Honor +2; record this decision in the dynasty chronicle.', afterA, { honor: 2 }),
        storyChoice('b', b, 'Learning practice; preserve a different path through the dispute.', afterB, {
          skill: 'learning',
        }),
      ],
    },
    {
      title: 'What remains after the decision',
      text: after,
      wait: 0,
      choices: [
        storyChoice(
          'finish',
          'Return, listen, and record the outcome',
          `180 experience; a lasting record. ${gainOf(tale)}`,
          `${after} ${subject} asks you to remember the people, not only the decision.`,
        ),
      ],
    },
  ];
}

/**
 * The first match wins: the tale's own text, then life work, then an investigation, then a general
 * text built from the evidence.
 */
function workText({ subjectName: subject, lifeWork, investigation }: StoryQuest, tale: Tale, evidence: string): string {
  const own = TALE_WORK_TEXTS[tale.id];
  if (own) return own;
  if (lifeWork) return lifeWork.directions;
  if (investigation) return `${investigation.brief} Return to ${subject} with what you have seen.`;
  return (
    `${subject} is ready to help with the practical work. ${evidence} ` +
    'Neither of you can repair the situation by choosing fine words alone.'
  );
}

function workChoice({ lifeWork, investigation }: StoryQuest, { activity }: Tale): StoryChoice {
  // Life work comes before an investigation here too, but a tale's own work text has no influence
  // on the label.
  const [label, consequence] = lifeWork
    ? [
        'Share the work and what it produced',
        lifeWork.meal || lifeWork.pantry || lifeWork.fish
          ? 'Complete the activity and hand over one requested item.'
          : 'Share a household meal, then return to discuss it.',
      ]
    : investigation
      ? ['Lay out your observations', 'Complete the fieldwork and bring back your own evidence.']
      : ['Work beside them', `A playable ${activity} activity; careful work earns their trust.`];
  return storyChoice(
    'work',
    label,
    consequence,
    'You share the work before asking anyone else to accept the decision.',
  );
}

/**
 * Wording only; nothing is granted here.
 */
function gainOf({ role }: Tale): string {
  if (role === 'traveler') return 'Friendship and an invitation to remain; normal courtship rules still apply.';
  if (role === 'lord' || role === 'emperor') return 'Recognition from the ruler.';
  return 'Training and trust for the people involved.';
}
