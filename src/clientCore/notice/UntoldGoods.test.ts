/*
 * Loses, delays or cuts off what the server sends and checks that goods are told just when no
 * reply tells of them. The tests act through mails, payments and the connection and watch only the
 * mocked `tellReward`. They share one player, so each claim takes another mail.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { MailManager } from '#clientCore/mail/MailManager';
import { MailSCommand } from '#clientCore/mail/MailSCommand';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { enterGarden } from '../../../tests/inGarden';
import { control, withoutReply } from '../../../tests/inPage';

/**
 * `vi.mock` runs before the imports, so its factory can only use a mock that `vi.hoisted` has
 * created that early.
 */
const tellReward = vi.hoisted(() => vi.fn());
vi.mock('#clientCore/alert/tellReward', () => ({ tellReward }));

const uid = 7350;
/** Besides goods it holds a suit, which comes piece by piece. */
const PACK = 19;
const SPEED_UPS = 1;
const GIFT = [{ itemID: 1511001, itemNum: 2 }];
const claim = (place: number) => MailSCommand.ins.getReward(MailManager.ins.getMails(1)[place].seq);

beforeAll(async () => {
  await enterGarden(uid, {});
  await MailSCommand.ins.getMailInfo();
});
beforeEach(() => void tellReward.mockClear());

test('what a lost reply would have told is told, and nothing that other replies tell', async () => {
  // Not awaited yet, so that the second claim is answered while the first still lacks its reply.
  // Telling both gifts would break the expectation below.
  const lost = withoutReply(uid, 'get_mail_reward', () => claim(0));
  await claim(1);
  await lost;
  await vi.waitFor(() => expect(tellReward).toHaveBeenCalled());
  expect(tellReward).toHaveBeenCalledExactlyOnceWith(GIFT);
});

test('goods that come too late for their request are told when they come', async () => {
  await control('delay', { uid, name: 'get_mail_reward', ms: 1500 });
  await expect(withoutReply(uid, 'another', () => claim(2))).rejects.toBeDefined();
  expect(tellReward).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(tellReward).toHaveBeenCalledOnce());
});

test('a delivery tells of its goods itself, also while the stores are read anew', async () => {
  const caughtUp = () =>
    new Promise<void>((resolve) => EventManager.once('news_missed', resolve, () => resolve()))
      // Whatever is told then waits for such an answer, too.
      .then(() => net.sendAndWait(new pb.cs_sync_user_online()));
  // Has to listen before the connection breaks, as `once` misses an event that has already passed.
  let news = caughtUp();
  await withoutReply(uid, 'online_test_pay', () => RechargeManager.buy(PACK));
  await news;
  expect(tellReward).not.toHaveBeenCalled();

  news = caughtUp();
  // Buys from within `screens_lost`, while `isReturning` keeps `compare` from recording gains.
  const bought = new Promise((resolve) =>
    EventManager.once('screens_lost', resolve, () => resolve(RechargeManager.buy(SPEED_UPS))),
  );
  // The slow item list stretches the reading of the stores. Delay and token must be in place
  // before the drop.
  await control('delay', { uid, name: 'get_all_item', ms: 1000 });
  GlobalConfig.token = (await control('session', { uid })).token;
  await control('drop', { uid });
  await bought;
  await news;
  expect(tellReward).not.toHaveBeenCalled();
});
