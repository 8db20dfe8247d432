import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { playerData } from './core/World';
import { give, toItems } from './item';

const NO_SUCH_CODE = 1322001;
const USED_ALREADY = 1322002;

/**
 * The gift codes, and the row of `magicPasswdExchange` with the reward of each. Clients can fetch that table, so the
 * codes are not in it.
 */
const BATCHES = new Map([
  ['HUAYUAN', 1],
  ['JINGLING', 2],
  ['CANGKU', 3],
]);

const redeemed = playerData('giftCodes', () => ({ batches: [] as number[] }));

/** Gift codes. Each player can use each code once, in upper or lower case. */
export default feature({
  handlers: {
    exchange_magic_passwd(world, player, { passwd }) {
      const batch = BATCHES.get(passwd.toUpperCase());
      if (!batch) throw new GameError(NO_SUCH_CODE);
      const { batches } = redeemed(player);
      if (batches.includes(batch)) throw new GameError(USED_ALREADY);
      batches.push(batch);
      return { rewards: give(world, player, toItems(row('magicPasswdExchange', batch)!.reward)) };
    },
  },
});
