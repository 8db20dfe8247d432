import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Rewards for gift codes. The codes are in `server/giftCode.ts`. */
    magicPasswdExchange: { id: number; name: string; reward: Pair[] };
  }
}
