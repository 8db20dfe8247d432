import { EXPERIENCE } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { MAIL_TYPE } from '#rules/mail';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { table } from './core/tables';
import type { World } from './core/World';
import { count, give, type Item, isItem, take } from './item';
import { sendMail } from './mail';

const MAIL_TYPES: readonly number[] = Object.values(MAIL_TYPE);
/**
 * Limit on the count of an item in a mail. It is low, so that the player's total still fits into the number fields of
 * the messages.
 */
const MOST_OF_AN_ITEM = 9_999_999;

function checkInternal(world: World): void {
  if (!world.isInternal) throw new GameError(REFUSED.AS_TOLD, '只有内部服务器才能使用这个功能');
}

const malformed = () => new GameError(REFUSED.AS_TOLD, '邮件的格式不对');

function listedIn(rewardInfo: string): unknown {
  try {
    return JSON.parse(rewardInfo).items;
  } catch {
    throw malformed();
  }
}

/** Reads the items from a mail's JSON text. Throws if an item is in no table, because the client could not show it. */
function rewardsOf(rewardInfo: string): Item[] {
  const listed = rewardInfo ? listedIn(rewardInfo) : [];
  if (!Array.isArray(listed)) throw malformed();
  return listed.map((entry) => {
    const { itemId: id, itemCnt: cnt } = entry ?? {};
    if (!Number.isInteger(id) || !Number.isInteger(cnt) || cnt < 1 || cnt > MOST_OF_AN_ITEM)
      throw malformed();
    if (!isItem(id)) throw new GameError(REFUSED.NO_SUCH_ITEM);
    return { id, cnt };
  });
}

/** Requests of the developers' tools. Only an internal server accepts them. */
export default feature({
  handlers: {
    adjust_user_level(world, player, { level: asked }) {
      checkInternal(world);
      const rows = [...table('characterLevel').values()];
      const level = Math.min(Math.max(asked, 1), rows.at(-1)!.characterLevel);
      if (level === levelOf(player)) return {};
      const more = lastExpOfLevel(rows, level - 1) + 1 - count(player, EXPERIENCE);
      (more > 0 ? give : take)(world, player, [{ id: EXPERIENCE, cnt: Math.abs(more) }]);
      return {};
    },
    send_mail(world, _player, { recvid, type, title, content, rewardInfo }) {
      checkInternal(world);
      if (!MAIL_TYPES.includes(type) || !title || !content) throw malformed();
      sendMail(world, world.player(recvid), { type, title, content, rewards: rewardsOf(rewardInfo) });
      return {};
    },
  },
});
