import { profile } from '../account';
import { type Pair, table } from '../core/tables';
import type { Player, World } from '../core/World';
import { count, give, toItems } from '../item';

const FEMALE = 1;
/** What becomes of a row whose item the player has. */
const REPEAT = { NEVER: 0, AGAIN: 1, EXCHANGED: 2 } as const;

interface PrizeRow {
  id: number;
  module: number;
  type: number;
  item: Pair;
  itemMale: Pair;
  probability: number;
  canRepeat: number;
  repeatReward: Pair;
}

/** Draws by weight from the rows of a module of godTree, or only from those of one type, and pays the prize. */
export function draw(world: World, player: Player, module: number, type?: number) {
  const itemOf = (prize: PrizeRow) => (profile(player).sex === FEMALE ? prize.item : prize.itemMale);
  const isOwned = (prize: PrizeRow) => count(player, itemOf(prize).v1) > 0;
  const pool = [...table<PrizeRow>('godTree').values()]
    .filter((prize) => prize.module === module && (type === undefined || prize.type === type))
    .filter((prize) => prize.canRepeat !== REPEAT.NEVER || !isOwned(prize));
  let lot = Math.random() * pool.reduce((sum, { probability }) => sum + probability, 0);
  const won = pool.find(({ probability }) => {
    lot -= probability;
    return lot < 0;
  })!;
  const isRepeat = won.canRepeat === REPEAT.EXCHANGED && isOwned(won);
  give(world, player, toItems([isRepeat ? won.repeatReward : itemOf(won)]));
  return { id: won.id, flag: Number(isRepeat) };
}
