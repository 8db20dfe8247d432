import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    familyAnswer: {
      id: number;
      content: string;
      answer_1: string;
      answer_2: string;
      rightAnswer: number;
    };
    familyAnswerAward: { answerAmount: number; reward: Pair[] };
  }
}
