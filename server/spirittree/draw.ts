import { REPEATED } from '#rules/prize';
import { drawByWeight } from '#rules/random';
import type { Row } from '#rules/tables';
import { bySex } from '../account';
import { table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { give, owns, toItems } from '../item';

/**
 * Values of `canRepeat`, which tells what happens to a prize that the player already owns: it cannot be drawn, is given
 * again, or is replaced with another item.
 */
const REPEAT = { NEVER: 0, AGAIN: 1, EXCHANGED: 2 } as const;

type PrizeRow = Row<'godTree'>;

/**
 * Rows of `godTree` that the player's next draws return, in this order. Set only by tests and the `--control` server.
 */
export const arrangedPrizes = playerData('arrangedPrizes', () => ({ ids: [] as number[] }));

/** Draws a prize from a pool of `godTree` and gives it to the player. With `itemId`, only that item can be drawn. */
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
