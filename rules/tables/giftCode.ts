import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    magicPasswdExchange: { id: number; name: string; reward: Pair[] };
  }
}
