import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    vipLevel: {
      level: number;
      /** The VIP experience at which the level begins. */
      cost: number;
      privilege: Pair[];
    };
    vipReward: { level: number; reward: Pair[] };
    rechargeMoneyShop: {
      id: number;
      chargeId: number;
      reward: Pair[];
      desc: string;
      tag: string;
    };
  }
}
