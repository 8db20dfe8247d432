import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    clothStore: {
      /** A piece or a suit. */
      clothId: number;
      type: number;
      name: string;
      priority: number;
      /** 1 for new clothes. */
      label: number;
      /** "2026/1/1 10:00:00;2026/2/1 10:00:00"; "0" or empty for always. */
      timeLimit: string;
      /** Factors of the price, for everybody and further for VIPs; 0 counts as 1. */
      dicount: number;
      dicountTime: string;
      vipDicount: number;
      /** {currency, amount} */
      cost: Pair[];
      /** {1 a role that the player owns or 2 the player's level, which} */
      require: Pair[];
      /** 0 both, 1 female, 2 male */
      sex: number;
    };
  }
}
