import type { Pair, Position } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Everything that players can place on a map. */
    manageBuildingId: {
      buildingId: number;
      name: string;
      captions: string;
      /** 1 workshop, 2 flower, 3 decoration, 4 spirit tree, 5 family building, 6 family decoration */
      type: number;
      /** Ground that it needs: 1 land, 2 water, 3 sky */
      mapArea: number;
      /**
       * Value of `buildingTypeId` in `manageBuildingUpdate` for the levels of this building. 0 if it has none there.
       */
      buildingType: number;
      /** Id in `manageBuildingFormula` of the product that a workshop or flower yields. 0 for all other types. */
      unlock1Formula: number;
      /** Cells that it covers, relative to its first cell: {rows down, columns to the right}. See `Offset`. */
      blockPosArr: Pair[];
      /** Offset in pixels from the centre of the first cell to the top left corner of the picture. */
      offsetPos: Position;
      /** Offset in pixels from the centre of the first cell to the top right corner of the mirrored picture. */
      reverseOffsetPos: Position;
      /** 1 if players can mirror it. */
      reverseFlag: number;
    };
    /**
     * Products of workshops and flowers. `timeS` is the production time in seconds. For flowers, it repeats the sum of
     * `growUp` in `flowerPlant`: change both together.
     */
    manageBuildingFormula: { formulaId: number; outputItem: number; material: Pair[]; timeS: number };
    /** Levels of workshops, of the spirit tree and of family buildings. */
    manageBuildingUpdate: {
      id: number;
      /** Kind of building, see `buildingType`. */
      buildingTypeId: number;
      level: number;
      /**
       * Cost of the upgrade to this level. For family buildings, the second number of the first pair is the experience
       * at which the level ends.
       */
      item: Pair[];
      /** Elf energy that the upgrade to this level costs. */
      energy: number;
      /** Maximum number of products that a workshop makes at a time. */
      stackLimit: number;
      /** Percentage by which the level shortens the production time. */
      efficiency: number;
      /** Level that the upgrade requires: {1, player level} or {2, level of the spirit tree}. */
      limit: Pair;
      /** Maximum number of flowers in the garden at this level of the spirit tree. */
      plantLimit: number;
      desc: string;
      // Not used:
      expAdd: number;
    };
    /** Flowers that players can plant. */
    flowerPlant: {
      flowerId: number;
      /** Item id of the seed. */
      plantExpend: number;
      /**
       * Seconds of each growth stage. Two other columns repeat their sum: `time` in `flowerWiki` and `timeS` in
       * `manageBuildingFormula`. Change all three together.
       */
      growUp: number[];
      /** Lowest player level for planting the flower. */
      unlock: number;
      /** Id of the material that the flower yields. */
      outputItem: number;
    };
    /** The levels of the flowers. */
    flowerGrow: {
      id: number;
      /** Id of the flower in `flowerPlant`. */
      buildingTypeId: number;
      level: number;
      /** Number of harvests of this flower at which the level begins. */
      plantNum: number;
      /** Amount of `outputItem` from one ripe flower. */
      stackLimit: number;
      /** Percentage by which the level shortens each growth stage. */
      efficiency: number;
      // Not used:
      expAdd: number;
    };
  }
  interface GlobalRow {
    /** Number of seconds that one star dust saves. */
    starDust: number;
  }
}
