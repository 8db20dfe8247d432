import type * as xls from '#core/xls/xls';

declare module '#core/xls/xls' {
  interface Tables {
    monsterBase: {
      monsterId: number;
      name: string;
      /** The element. */
      Identity: number;
      /** The id of its figure and pictures. */
      monAppear: number;
      /** Per cent. */
      monSize: number;
      monsterLv: number;
      skillId: number[];
    };
    BuffBase: {
      buffId: number;
      /** 0 for none. */
      buffIcon: number;
      /** Empty for none. */
      effectId: string;
      /** 1 when the effect loops for as long as the buff stays. */
      effectContinued: number;
      /** {the word that floats up or 0, 1 when it does so for every new layer too} */
      battleWord: xls.pair;
    };
    /** The levels of the gold vault. */
    goldStage: {
      id: number;
      bossLevel: number;
      /** {monster, position} */
      bossId: xls.pair;
      roundNum: number;
    };
    characterVoice: { voiceId: number; characterId: number; oggId: string; voiceText: string };
  }
}
