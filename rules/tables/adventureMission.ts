import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Maps that teams of roles can explore. */
    exploreBase: {
      id: number;
      map: string;
      /** Id of the stage in the main story that opens the map. */
      stageRequire: number;
      /** Items to find: {item id, amount per hour, power that the team needs to find the item}. */
      exploreReward: Triple[];
      /** Element that each place in the team requires, 0 for any element. */
      classRequire: number[];
      /** Names of places for the log. */
      placeLog: string[];
      /** Names of monsters for the log. */
      monsterLog: string[];
    };
    /** Texts for the log of an exploration. */
    teamLog: {
      dialogueId: number;
      /** Text with the markers #map#, #place#, #monster#, #num# and #item#, which are replaced. */
      dialogueText: string;
      /** 2 for a text of the narrator. All other texts are spoken by a role. */
      dialogueType: number;
      /**
       * Event to which the text belongs: 1 departure, 2 on the way, 3 meeting a monster, 4 finding an item, 5 return
       * with items, 6 return without items.
       */
      dialogueScene: number;
      // Not used:
      characterId: number;
    };
  }
}
