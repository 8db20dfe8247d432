import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    itemCloth: {
      clothesId: number;
      name: string;
      /** Id of the suit to which the piece belongs, 0 for none. */
      suitId: number;
      /** Kind of clothing, such as hair or shoes: one of `CLOTH_TYPE`. */
      kind: number;
      /** 0 both, 1 female, 2 male */
      sex: number;
      quality: number;
      captions: string;
    };
    suits: {
      id: number;
      name: string;
      /** Style: 1 graceful, 2 lovely, 3 innocent, 4 gorgeous, 5 versatile */
      type: number;
      quality: number;
      /** Numbers of the pictures: {for female players, for male players}. */
      imageId: Pair;
      describe: string;
    };
  }
}
