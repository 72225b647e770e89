/** A question of judgement: the situation, three ways to go on, and why the right one is right. */
interface QuizQuestion {
  prompt: string;
  options: readonly [string, string, string];
  /** Index of the right option. */
  answer: 0 | 1 | 2;
  explanation: string;
}

/** Asked in this order; what is said later may go on from the right answer before. */
export type Quiz = readonly QuizQuestion[];
