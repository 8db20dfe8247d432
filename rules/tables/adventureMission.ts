import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    exploreBase: {
      id: number;
      map: string;
      /** The stage of the main story that opens it. */
      stageRequire: number;
      /** {item, amount an hour, the team's power from which it is found} */
      exploreReward: Triple[];
      /** The element that each place asks for. */
      classRequire: number[];
      placeLog: string[];
      monsterLog: string[];
    };
    teamLog: {
      dialogueId: number;
      /** With the marks #map#, #place#, #monster#, #num# and #item#. */
      dialogueText: string;
      dialogueType: number;
      /** At which moment of an exploration the server uses it. */
      dialogueScene: number;
      characterId: number;
    };
  }
}
