import type { Pair, Position } from '../Pair';

declare module '../tables' {
  interface Tables {
    map: {
      id: number;
      name: string;
      mapType: number;
      /** The level from which a world map can be entered. */
      mapLevel: number;
      Bgm: string;
      bornPos: Pair;
    };
    mapTouchObj: {
      ID: number;
      /** 1 the own home, 2 the own family's map, or a world map; 0 belongs to the whole game. */
      mapID: number;
      uiName: string;
      /** One of `TOUCH`. */
      type: number;
      /** Namespace and class of a module or a bean. */
      moduleName: string;
      /** The top left corner on the map. */
      pos: Position;
      condition: Pair[];
      redPointID: number;
      redPointPos: Position;
      /** Above 0, the object shows a red dot itself. Otherwise, its bean is notified of changes. */
      defaultRedPoint: number;
      activeState: number;
      desc: string;
    };
  }
}
