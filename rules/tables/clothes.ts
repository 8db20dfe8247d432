import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    itemCloth: {
      clothesId: number;
      name: string;
      /** 0 for a piece of no suit. */
      suitId: number;
      /** The place on the body that it covers. */
      kind: number;
      /** 0 both, 1 female, 2 male */
      sex: number;
      quality: number;
      captions: string;
    };
    suits: {
      id: number;
      name: string;
      type: number;
      quality: number;
      imageId: Pair;
      describe: string;
    };
  }
}
