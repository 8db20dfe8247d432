/*
 * Calls the developers' handlers directly, with one player as sender and player 2 as receiver of
 * the mails. Each call goes through `refusal`, which yields 0 for an accepted request and
 * otherwise the reason. Delivered mails are read back through the mail handler.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { newcomer, refusal } from '../tests/inServer';
import { levelOf } from './account';
import { REFUSED } from './core/GameError';
import { table } from './core/tables';
import gm from './gm';
import mail from './mail';

const rewards = (itemId: unknown, itemCnt: unknown) => JSON.stringify({ items: [{ itemId, itemCnt }] });

function tools(isInternal: boolean) {
  const { world, player } = newcomer();
  world.isInternal = isInternal;
  const receiver = world.playerOrNew(2);
  const letter = { recvid: 2, type: 1, title: '试', content: '信', rewardInfo: rewards(9900001, 5) };
  return {
    player,
    adjust: (level: number) =>
      refusal(() => gm.handlers!.adjust_user_level!(world, player, new pb.cs_adjust_user_level({ level }))),
    send: (fields: Partial<pb.cs_send_mail> = {}) =>
      refusal(() => gm.handlers!.send_mail!(world, player, new pb.cs_send_mail({ ...letter, ...fields }))),
    mails: () => mail.handlers!.get_mail_info!(world, receiver, new pb.cs_get_mail_info())!.mailInfo!,
  };
}

test("a public server refuses the developers' tools", () => {
  const { player, adjust, send, mails } = tools(false);
  expect([adjust(30), send()]).toEqual([expect.stringContaining('内部'), expect.stringContaining('内部')]);
  expect([levelOf(player), mails()]).toEqual([1, []]);
});

test('a level can be raised and lowered within the existing levels', () => {
  const { player, adjust } = tools(true);
  // All requests act on the same player in turn. The 0 of an accepted request falls through `||`
  // to the level reached. 19 after 20 takes experience away, 9999 is cut to the last level, and 0
  // and -1 become 1.
  const levels = [20, 19, 9999, 0, -1].map((level) => adjust(level) || levelOf(player));
  expect(levels).toEqual([20, 19, table('characterLevel').size, 1, 1]);
});

test('only a valid mail is delivered', () => {
  const { send, mails } = tools(true);
  // Each entry spoils one field of a valid letter. 'null' parses, but reading its `items` throws;
  // a null item is read as an empty object without an id.
  const malformed = [
    { type: 3 },
    ...['{', 'null', '{"items":[null]}', rewards(9900001, -5), rewards('9900001', 5)].map((rewardInfo) => ({
      rewardInfo,
    })),
  ];
  for (const fields of malformed) expect(send(fields)).toBe('邮件的格式不对');
  expect(send({ rewardInfo: rewards(1001, 2) })).toBe(REFUSED.NO_SUCH_ITEM);
  expect(send({ recvid: 3 })).toBe(REFUSED.NO_SUCH_PLAYER);
  expect([send(), send({ rewardInfo: '' })]).toEqual([0, 0]);
  expect(mails().map(({ rewardInfo }) => rewardInfo)).toMatchObject([[{ itemId: 9900001, itemCnt: 5 }], []]);
});
