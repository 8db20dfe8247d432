/*
 * Checks that `MissedRewards` shows the items of a lost reply once, and leaves out those that were
 * shown elsewhere. Both tests use one player, disturb the connection through `control`, and look
 * only at the mocked `tellReward`, which is cleared before each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { MailManager } from '#clientCore/mail/MailManager';
import { MailSCommand } from '#clientCore/mail/MailSCommand';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { enterGarden } from '../../../tests/inGarden';
import { control } from '../../../tests/inPage';

/**
 * Vitest moves `vi.mock` above the imports, so its factory can only use a variable that is created
 * in `vi.hoisted`.
 */
const tellReward = vi.hoisted(() => vi.fn());
vi.mock('#clientCore/alert/tellReward', () => ({ tellReward }));

const uid = 7350;
const SPEED_UPS = 1;
const GIFT = [{ itemID: 1511001, itemNum: 2 }];
const claim = (place: number) => MailSCommand.ins.getReward(MailManager.ins.getMails(1)[place].seq);

beforeAll(async () => {
  await enterGarden(uid, {});
  GlobalConfig.token = (await control('session', { uid })).token;
  await MailSCommand.ins.getMailInfo();
});
beforeEach(() => void tellReward.mockClear());

test('items of a lost reply are shown, but not those of other replies', async () => {
  // This claim gets its reply, so its gains are forgotten. If they were kept, the exact check at
  // the end would fail.
  await claim(1);
  await control('cut', { uid, name: 'get_mail_reward' });
  claim(0).catch(() => {});
  await vi.waitFor(() => expect(tellReward).toHaveBeenCalled());
  expect(tellReward).toHaveBeenCalledExactlyOnceWith(GIFT);
});

test('items that a payment delivers during a reconnect are not shown twice', async () => {
  const news = new Promise<void>((resolve) => EventManager.once('reconnected', resolve, () => resolve()))
    // Wait for the reply to the same request that `MissedRewards` sends before it shows items.
    .then(() => net.sendAndWait(new pb.cs_sync_user_online()));
  // The purchase starts on the event that sets `isReconnecting`, so `markShown` must also remember
  // ids for the comparison after the reload.
  const bought = new Promise((resolve) =>
    EventManager.once('reconnect_closes_screens', resolve, () => resolve(RechargeManager.buy(SPEED_UPS))),
  );
  await control('delay', { uid, name: 'get_all_item', ms: 1000 });
  await control('drop', { uid });
  await bought;
  await news;
  expect(tellReward).not.toHaveBeenCalled();
});
