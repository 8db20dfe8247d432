import type { Pair, Triple } from '../Pair';

/** Columns for battles. All tables of stages have them. */
export interface BattleColumns {
  /** Id of the monster that is shown before the battle. */
  display: number;
  /** Recommended strength of the player's team. */
  combat: number;
  /** Recommended element of the player's roles. */
  commend: number;
  passStageConditionDesc: string;
  /** Monsters of the first wave: {monster id, position}. */
  wave1: Pair[];
  /** Monsters of the second wave: {monster id, position}. Empty if there is none. */
  wave2: Pair[];
  /** Monsters of the third wave: {monster id, position}. Empty if there is none. */
  wave3: Pair[];
  /** Level of all monsters. 0 if each has its own level. */
  monsterLv: number;
  /** Maximum number of rounds in each wave. */
  showRound: number;
  /** 1 if the player can skip the battle. */
  jump: number;
  /** Number of the background picture. */
  bgid: number;
}

declare module '../tables' {
  interface Tables {
    chapterBase: {
      chapter_id: number;
      name: string;
      /** Conditions that open the chapter: {1, id of a stage to pass} or {2, player level}. */
      require: Pair[];
      /** 0 main story, 1 trial or vault, 2 secret chronicle */
      activity: number;
      /** 1 always open, 2 open at the times in `openingday` and `openingtime` (if both are empty, never), 3 closed */
      resident: number;
      /** Id of the item that is shown as the chapter's reward. */
      disRwd: number;
      /** Weekdays on which the chapter is open, from 1 (Monday) to 7 (Sunday). Empty for all days. */
      openingday: number[];
      /**
       * Times of day at which the chapter is open, such as "12:00_13:00". The end is not included. Empty for the whole
       * day.
       */
      openingtime: string[];
    };
    stageBase: BattleColumns & {
      id: number;
      chapter: number;
      /** One of `STAGE_TYPE`. */
      type: number;
      /** Stories that play: {1 before the battle or 2 after a win, story id}. */
      movie: Pair[];
      /** Id in `miniGameBase`, 0 if the stage is not a mini-game. */
      miniGameId: number;
      /** Sentence about this stage in the summary of the chapter. Can be empty. */
      plot: string;
      stageTitle: string;
      name: string;
      desc: string;
      /** Id of the stage that must be passed first, 0 for none. */
      require: number;
      /** Stamina that each try costs. */
      vim: number;
      /**
       * Items in the chest for the first pass, for female players: {item id, count, chance, which is always 100 per
       * cent}.
       */
      firstpass: Triple[];
      firstpassMale: Triple[];
      /** Reward for each win, for female players: {item id, count, chance in per cent}. */
      stageReward: Triple[];
      stageRewardMale: Triple[];
      /** Additional prayer points at the start of the battle. */
      anima: number;
      /** Conditions for the stars: {one of `STAR_KIND`, limit}. Without them, the stage has the default conditions. */
      star?: Pair[];
    };
  }
  interface GlobalRow {
    /** Daily limit on wins in secret chronicles. Players can buy more. */
    miwenluTimes: number;
    /** Daily limit on wins in trials. Players can buy more. */
    zhufubenTimes: number;
    /** Daily limit on additional wins in secret chronicles that a player can buy. */
    miwenluChallengeTimes: number;
    /** Daily limit on additional wins in trials that a player can buy. */
    shilianChallengeTimes: number;
    /** Daily limit on wins in the gold vault. Players can buy more. */
    goldStageTime: number;
    /** Daily limit on additional wins in the gold vault that a player can buy. */
    goldStageBuyTime: number;
    /** Price in leaves of one additional win in chronicles, trials or the gold vault. */
    buyChallengeCost: number;
    // Not used:
    stageExp: number;
    stageMoney: number;
    goldStageDoubleReward: string;
    buyGoldCoeff: number;
    buyGoldBase: number;
  }
}
