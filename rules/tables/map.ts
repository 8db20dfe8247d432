import type { Pair, Position } from '../Pair';

declare module '../tables' {
  interface Tables {
    map: {
      id: number;
      name: string;
      /** One of `MAP_TYPE`. */
      mapType: number;
      /** Lowest player level that can enter the map, if it is a world map. */
      mapLevel: number;
      /** Name of the background music. */
      Bgm: string;
      /** Position at which players arrive: {x, y}. */
      bornPos: Pair;
    };
    /** Fixed objects on maps, and beans (see `MapBean`) that run in the whole game. */
    mapTouchObj: {
      ID: number;
      /**
       * Map of the object: 1 own home, 2 own family's map, otherwise the id of a world map. 0 for a bean of the whole
       * game.
       */
      mapID: number;
      /** Name of the object's picture. Can be empty. */
      uiName: string;
      /**
       * 1 if a tap opens the screen `moduleName`, 3 if the object has the bean `moduleName`, 4 for a bean of the whole
       * game.
       */
      type: number;
      /** Name of a screen or a bean: namespace, dot and class. */
      moduleName: string;
      /** Position of the top left corner on the map. */
      pos: Position;
      /** {1, lowest player level that sees the object} */
      condition: Pair[];
      /** Id of the object's red point, 0 for none. */
      redPointID: number;
      redPointPos: Position;
      /** Above 0, the object shows a red dot itself. Otherwise, its bean is notified of changes. */
      defaultRedPoint: number;
      /** 0 if the object is switched off. */
      activeState: number;
      desc: string;
    };
  }
}
