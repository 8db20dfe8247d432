import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    itemBag: {
      itemId: number;
      name: string;
      kind: number;
      /** How it is used: 0 not at all, 1 potion, 2 gift box, 3 rainbow watch, 11 gift to a role, 21 chat flower. */
      event: number;
      quality: number;
      /** What one is sold for, 0 when nobody buys it. */
      sell: number;
      captions: string;
      /** Ways to get it, each a text, with a slash and a module-open id where it leads somewhere. */
      channelType: string[];
      value: number;
      valueType?: number;
      rewards?: Pair[];
      /** Replacement if the player already owns the item. Only for items that can be owned once. */
      repeatReward?: Pair;
    };
    materialBag: {
      itemId: number;
      name: string;
      captions: string;
      quality: number;
      /** Leaves for one, when the player buys. */
      buy: number;
      /** Fairy beans for one, when the player sells. */
      sell: number;
      channelType: string[];
    };
    /** The picture folders of each kind of item. */
    uiUrl: { startID: number; endID: number; iconUrl: string; uiUrl: string };
  }
}
