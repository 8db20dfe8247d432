import type { Pair, Position } from '../Pair';

declare module '../tables' {
  interface Tables {
    manageBuildingId: {
      buildingId: number;
      name: string;
      captions: string;
      /** 1 workshop, 2 flower, 3 decoration, 4 spirit tree, 5 family building, 6 family decoration */
      type: number;
      /** 1 land, 2 water, 3 sky */
      mapArea: number;
      /** The group of its levels in `manageBuildingUpdate`. */
      buildingType: number;
      unlock1Formula: number;
      /** Row and column offsets of the cells that the building covers. */
      blockPosArr: Pair[];
      offsetPos: Position;
      reverseOffsetPos: Position;
      reverseFlag: number;
    };
    manageBuildingFormula: { formulaId: number; outputItem: number; material: Pair[]; timeS: number };
    manageBuildingUpdate: {
      id: number;
      buildingTypeId: number;
      level: number;
      /**
       * Cost of the upgrade to this level. For the spirit tree and family buildings, the second number of the first
       * pair is the experience at which the level ends.
       */
      item: Pair[];
      energy: number;
      expAdd: number;
      stackLimit: number;
      efficiency: number;
      /** {1 the player's or 2 the spirit tree's, level} */
      limit: Pair;
      plantLimit: number;
      desc: string;
    };
    flowerPlant: {
      flowerId: number;
      /** The seed. */
      plantExpend: number;
      /** Seconds of each stage. */
      growUp: number[];
      /** The player's level. */
      unlock: number;
      outputItem: number;
    };
    /** The levels of the flowers. */
    flowerGrow: {
      id: number;
      /** The flower. */
      buildingTypeId: number;
      level: number;
      /** Harvests of the kind at which the level begins. */
      plantNum: number;
      expAdd: number;
      /** Amount of `outputItem` from one ripe flower. */
      stackLimit: number;
      /** Per cent off each stage's time. */
      efficiency: number;
    };
  }
  interface GlobalRow {
    starDust: number;
  }
}
