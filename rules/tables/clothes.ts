import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    itemCloth: {
      clothesId: number;
      name: string;
      /** Id of the suit to which the piece belongs, 0 for none. */
      suitId: number;
      /** Number of the body part that it covers. */
      kind: number;
      /** 0 both, 1 female, 2 male */
      sex: number;
      quality: number;
      captions: string;
    };
    suits: {
      id: number;
      name: string;
      /** Number of the suit's style. */
      type: number;
      quality: number;
      /** Numbers of the pictures: {for female players, for male players}. */
      imageId: Pair;
      describe: string;
    };
  }
}
