/*
 * Tests the mailbox from request to stored record: `MailSCommand` asks the test server, and
 * `MailManager` keeps the replies and the pushed mails. Both are shared instances, so each test
 * enters as a new player and empties the store first. Pushed mails arrive asynchronously, so the
 * tests wait for their events before they count records.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { serverMilliseconds, serverTime, setServerClock } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { control, enterAs } from '../../../tests/inPage';
import { MailManager } from './MailManager';
import { MailSCommand } from './MailSCommand';

/**
 * `vi.mock` is moved above the imports, so the object that its factory returns must be hoisted
 * too.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showReward: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

let uid = 7300;
const mails = MailManager.ins;
const command = MailSCommand.ins;
const onNewMail = vi.fn();
const arrive = (seq: number, type: number) =>
  control('push', {
    uid,
    name: 'new_mail_notify',
    fields: { mail: { seq, type, title: '你好', getTime: serverTime() } },
  });

beforeEach(async () => {
  vi.clearAllMocks();
  await enterAs(++uid);
  await Promise.all([xls.load('littleRed'), xls.load('global')]);
  RedPoint.setup();
  mails.setup();
  EventManager.on(globalEvent.NEW_MAIN_NOTIFY, onNewMail, onNewMail);
});

test('a new player has mails with attachments, can claim each once, and can delete finished mails', async () => {
  await command.getMailInfo();
  const [first, second] = mails.getMails(1);
  expect(mails.getMails(1).length).toBeGreaterThan(3);
  await command.getReward(first.seq);
  // The first claim has ended, so `claiming` no longer blocks this one. It reaches the server,
  // which refuses it.
  await expect(command.getReward(first.seq)).rejects.toMatchObject({ desc: '附件已经领取过了' });
  expect(alert.showReward).toHaveBeenCalledExactlyOnceWith([{ itemID: 1511001, itemNum: 2 }], '领取成功');
  await Promise.all([command.readMail(first.seq), command.readMail(second.seq)]);
  const deleted = vi.fn();
  await command.deleteMail(1, deleted);
  // Both mails are read, but only the first is also claimed, so only that one is deleted.
  expect(deleted).toHaveBeenCalledWith([first.seq]);
  await vi.waitFor(() => expect([4501, 4502].map((id) => RedPoint.checkShow([id]))).toEqual([true, true]));
});

test('a mail fires an event only if the mailbox is already loaded', async () => {
  await arrive(90, 1);
  expect([mails.getMails(1), onNewMail.mock.calls]).toEqual([[], []]);
  await command.getMailInfo();
  const count = mails.getMails(1).length;
  for (const [seq, type] of [
    [91, 1],
    [92, 2],
    [92, 2],
  ])
    await arrive(seq, type);
  // Three events but two new records: mail 92 arrives twice, and the map keeps one entry per
  // `seq`.
  await vi.waitFor(() => expect(onNewMail).toHaveBeenCalledTimes(3));
  expect([mails.getMails(1).length, mails.getMails(2).length]).toEqual([count + 1, 1]);
  // This change exists only in the client. It would be lost if the second `getMailInfo` loaded the
  // mailbox again.
  mails.getMail(91)!.readState = 1;
  await command.getMailInfo();
  expect(mails.getMail(91)!.readState).toBe(1);
});

test('expired mails are hidden, and a full mailbox drops its oldest mail', async () => {
  await command.getMailInfo();
  const [oldest] = mails.getMails(1);
  const count = mails.getMails(1).length;
  // Fills the mailbox to 101 mails, one above the limit. With 5 mails at the start, `seq` runs
  // from 101 to 196, which adds 96.
  for (let seq = 101; seq <= 201 - count; seq++) await arrive(seq, 1);
  await vi.waitFor(() => expect(onNewMail).toHaveBeenCalledTimes(101 - count));
  expect([mails.getMails(1).length, mails.getMail(oldest.seq)]).toEqual([100, null]);
  const now = serverMilliseconds();
  onTestFinished(() => setServerClock(now));
  setServerClock(now + 31 * 86_400_000);
  expect(mails.getMails(1)).toEqual([]);
});
