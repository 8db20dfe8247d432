import type { Pair, Triple } from '../Pair';

/** Columns about battles that all tables of stages have. */
export interface BattleColumns {
  /** The monster, power and element that are shown before the battle. */
  display: number;
  combat: number;
  commend: number;
  passStageConditionDesc: string;
  /** {monster, position} */
  wave1: Pair[];
  wave2: Pair[];
  wave3: Pair[];
  /** Of all its monsters; 0 where each has its own. */
  monsterLv: number;
  showRound: number;
  /** 1 when the battle may be skipped. */
  jump: number;
  bgid: number;
}

declare module '../tables' {
  interface Tables {
    chapterBase: {
      chapter_id: number;
      name: string;
      /** {1 stage to be passed or 2 level of the player, value} */
      require: Pair[];
      /** 0 main story, 1 trial or vault, 2 secret chronicle */
      activity: number;
      /** 1 always open, 2 at the times below, 3 closed */
      resident: number;
      disRwd: number;
      /** Weekdays, 7 being Sunday; none for every day. */
      openingday: number[];
      /** Windows such as "12:00_13:00", without their last minute; none for all day. */
      openingtime: string[];
    };
    stageBase: BattleColumns & {
      id: number;
      chapter: number;
      type: number;
      /** {1 before the battle or 2 after a won one, story} */
      movie: Pair[];
      miniGameId: number;
      /** A line of the chapter's summary. */
      plot: string;
      stageTitle: string;
      name: string;
      desc: string;
      /** The stage that must be passed first, 0 for none. */
      require: number;
      /** Clovers that a challenge costs. */
      vim: number;
      /** {item, count, chance in per cent} */
      firstpass: Triple[];
      firstpassMale: Triple[];
      stageReward: Triple[];
      stageRewardMale: Triple[];
      anima: number;
      /** {kind, how many} */
      star?: Pair[];
    };
  }
  interface GlobalRow {
    stageExp: number;
    stageMoney: number;
    miwenluTimes: number;
    zhufubenTimes: number;
    miwenluChallengeTimes: number;
    shilianChallengeTimes: number;
    goldStageDoubleReward: string;
    goldStageTime: number;
    goldStageBuyTime: number;
    buyChallengeCost: number;
    buyGoldCoeff: number;
    buyGoldBase: number;
  }
}
