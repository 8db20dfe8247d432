import { REPEATED } from '#rules/prize';
import { drawByWeight } from '#rules/random';
import type { Row } from '#rules/tables';
import { bySex } from '../account';
import { table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { give, owns, toItems } from '../item';

/** What becomes of a row whose item the player has. */
const REPEAT = { NEVER: 0, AGAIN: 1, EXCHANGED: 2 } as const;

type PrizeRow = Row<'godTree'>;

/**
 * The rows that a player's next draws give, in order, be they owned or not. Only tests and the control door put any
 * here.
 */
export const arrangedPrizes = playerData('arrangedPrizes', () => ({ ids: [] as number[] }));

/** Draws by weight from a pool of godTree, or only from its rows of one item, and pays the prize. */
export function draw(world: World, player: Player, pool: number, itemId?: number) {
  const itemOf = (prize: PrizeRow) => bySex(player, prize.item, prize.itemMale);
  const isOwned = (prize: PrizeRow) => owns(player, itemOf(prize).v1);
  const prizes = [...table('godTree').values()].filter(
    (prize) => prize.module === pool && (itemId === undefined || itemOf(prize).v1 === itemId),
  );
  const arranged = arrangedPrizes(player).ids.shift();
  const won =
    prizes.find(({ id }) => id === arranged) ??
    drawByWeight(
      prizes.filter((prize) => prize.canRepeat !== REPEAT.NEVER || !isOwned(prize)),
      ({ probability }) => probability,
    );
  if (!won) throw new Error('There is nothing to draw');
  const isRepeat = won.canRepeat === REPEAT.EXCHANGED && isOwned(won);
  give(world, player, toItems([isRepeat ? won.repeatReward : itemOf(won)]));
  return { id: won.id, flag: isRepeat ? REPEATED : 0 };
}
