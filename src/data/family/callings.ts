/** What people say somebody of the house is good for, by their best skill: while it is a promise, and once it is plain to all. */
import type { SkillKey } from '../../rules/records/people';

export const CALLINGS: Readonly<Record<SkillKey, { promise: readonly string[]; gift: readonly string[] }>> = {
  kenjutsu: {
    promise: [
      'Good hands for a sword, and patience with them.',
      'Cuts straw until the mat is gone.',
      'Never far from the practice yard.',
    ],
    gift: [
      'A blade that others step aside for.',
      'Schools send their best to lose politely.',
      'The sword one wants at the gate.',
    ],
  },
  strategy: {
    promise: [
      'Reads a hillside as a captain would.',
      'Loses at no board game twice.',
      'Asks first where the water is.',
    ],
    gift: [
      'Could lead a campaign, and bring most of it home.',
      'Sees the ford before the river.',
      'Worth a hundred spears on the day.',
    ],
  },
  politics: {
    promise: ['Knows when to keep silent in a hall.', 'Remembers who owes whom.', 'Bows exactly as deep as is needed.'],
    gift: [
      'Belongs in council; lords listen twice.',
      'Ends feuds over a single cup.',
      'No letter of theirs goes unanswered.',
    ],
  },
  charisma: {
    promise: ['Easy company, and asked back.', 'The neighbours’ dogs follow them home.', 'Laughs, and is forgiven.'],
    gift: [
      'Rooms turn towards them.',
      'Sung of in two tea houses, not quite truthfully.',
      'Strangers tell them everything.',
    ],
  },
  constitution: {
    promise: [
      'A strong back and sound lungs.',
      'Last to sit down at the harvest.',
      'Has yet to lose a day to a fever.',
      'Sleeps through thunder and wakes for breakfast.',
      'Carries both buckets, and whistles.',
      'Swims the river where others take the ferry.',
    ],
    gift: [
      'Outlasts winters, marches and enemies.',
      'Carried a calf over the pass, for a wager.',
      'The doctor calls only to talk.',
      'Pulled the ox out, not the other way round.',
      'Stood the winter watch alone, and asked for the next.',
      'Has buried three physicians’ opinions.',
      'Walks to the next castle and back for a melon.',
    ],
  },
  learning: {
    promise: [
      'Found wherever there is something to read.',
      'Keeps the house’s accounts without being asked.',
      'Ink on the sleeves, every day.',
    ],
    gift: ['Fit to teach the monks.', 'Quotes the classics, and the page.', 'People travel to ask them one question.'],
  },
};
