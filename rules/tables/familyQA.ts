import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Questions of the family quiz. */
    familyAnswer: {
      id: number;
      content: string;
      answer_1: string;
      answer_2: string;
      /** Number of the right answer, 1 or 2. */
      rightAnswer: number;
    };
    /** Rewards of the quiz, by number of right answers. */
    familyAnswerAward: { answerAmount: number; reward: Pair[] };
  }
}
