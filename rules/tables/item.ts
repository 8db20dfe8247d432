import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    itemBag: {
      itemId: number;
      name: string;
      /** Decides which tabs of the bag list the item: one of `KIND` or another number, 0 for currencies. */
      kind: number;
      /** How it is used: 0 not at all, 1 potion, 2 gift box, 3 rainbow watch, 11 gift to a role, 21 chat flower. */
      event: number;
      quality: number;
      /** Price in fairy beans at which players sell one. 0 if they cannot sell it. */
      sell: number;
      captions: string;
      /**
       * Ways to get the item, each as a text. A slash and an id in `moduleOpen` follow if the text links to a screen.
       */
      channelType: string[];
      /**
       * Strength of the effect: experience from a potion, favour from a gift, additional capacity from an expansion
       * ticket. For a gift box, the id of the suit in it, or 0.
       */
      value: number;
      /** Kind of gift. Each role likes one kind, see `hobbyType`. */
      valueType?: number;
      /** Items in a gift box. */
      rewards?: Pair[];
      /** Replacement if the player already owns the item. Only for items that can be owned once. */
      repeatReward?: Pair;
    };
    materialBag: {
      itemId: number;
      name: string;
      captions: string;
      quality: number;
      /** Price in leaves at which players buy one. */
      buy: number;
      /** Price in fairy beans at which players sell one. */
      sell: number;
      /** Ways to get the material, as in `itemBag`. */
      channelType: string[];
    };
    /** Folders with the pictures for each kind of item. `startID` is the kind, `endID` is not used. */
    uiUrl: { startID: number; endID: number; iconUrl: string; uiUrl: string };
  }
}
