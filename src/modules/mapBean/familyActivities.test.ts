/*
 * Tests the family activities in a real garden, but with the server's part played by the test.
 * `answer` sets the replies to requests, `push` delivers messages to the client's listeners, and
 * `setServerClock` moves the time. The garden, the layers, the clock and the family id are shared
 * by all tests, so each one puts back what it changes or destroys what it opens.
 */
import { afterEach, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import * as alert from '#clientCore/alert/alert';
import { RewardPanel } from '#clientCore/alert/RewardPanel';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { BaseModule } from '#core/base/BaseModule';
import { cleanUp } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { serverMilliseconds, serverTime, setServerClock } from '#core/net/serverClock';
import type { Label } from '#engine/Label';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import { ACTIVITY, PICK, QUIZ_RESULT, QUIZ_SEAT } from '#rules/familyActivity';
import { enterGarden } from '../../../tests/inGarden';
import { FamilyActivityNoticeBean } from './FamilyActivityNoticeBean';
import { FamilyPickItemBean } from './FamilyPickItemBean';

// With `spy`, the module keeps its real functions, yet each can be given another implementation.
// The garden can thus be entered over the real connection before `answer` takes over.
vi.mock('#core/net/net', { spy: true });

const JOINED = { flag: QUIZ_SEAT.PLAYING, questionId: 1, questionCnt: 10 };
const ask = vi.mocked(net.sendAndWait);
const nameOf = (message: object) => (message as { $type: { name: string } }).$type.name;
/**
 * Resolves after the given number of frames. The fresh object as caller keeps these waits apart
 * from each other.
 */
const frames = (count: number) => new Promise((done) => timer.frameOnce(count, {}, () => done(null)));

/**
 * Calls the client's listeners for a message, as if the server had sent it. The server itself cannot send it at the
 * right time, as other tests use its clock too.
 */
function push(message: object): void {
  for (const { owner, handler } of net.getListen().get(nameOf(message)) ?? []) handler.call(owner, message);
}

function answer(replies: Record<string, () => object>): void {
  // A request without a prepared reply stays pending for ever, so it neither reaches the server
  // nor fails.
  ask.mockImplementation(async (request) => replies[nameOf(request)]?.() ?? new Promise(() => {}));
}

beforeAll(async () => {
  // Listen before entering, as the event may come before `enterGarden` returns.
  const entered = new Promise((done) => EventManager.once(globalEvent.ENTER_MAP_SUCC, {}, () => done(null)));
  await enterGarden(4318, {});
  await entered;
});
afterEach(() => ask.mockReset());

test('reminders go on the next day, but only for members of a family with a garden', async () => {
  // A donation of 6700 is enough for a garden and 6699 is not, which the steps below use to switch
  // the garden off and on.
  const garden = new pb.FamilyBuildAttrs({ donate: 6700 });
  const build = new pb.Build({ buildId: BaseBuild.GARDEN, attrs: new pb.BuildAttrs({ fAttrs: garden }) });
  answer({ cs_get_family_build_list: () => ({ builds: [build] }) });
  const bean = new FamilyActivityNoticeBean();
  await bean.start();
  const [now, lines] = [serverMilliseconds(), [] as string[]];
  EventManager.on(globalEvent.FAKE_SYSTEM_MESSAGE_NOTICE, bean, ({ content }) => lines.push(content));
  const pass = async (...times: string[]) => {
    for (const time of times) {
      setServerClock(Date.parse(time));
      // Call the tick directly, so that no time message from the server comes in between.
      bean['tick']();
      await frames(1);
    }
  };

  // The reminder of 18:30 passes unseen, as the player has no family yet. At 18:41 the one of
  // 18:40 is posted, and at 18:51 the one of 18:50 is held back for want of a garden.
  await pass('2027-01-04T18:29:00', '2027-01-04T18:31:00');
  FamilyMgr.ins.familyId = '10001';
  await pass('2027-01-04T18:41:00');
  garden.donate = 6699;
  await pass('2027-01-04T18:51:00');
  garden.donate = 6700;
  // The tick just after midnight lets the bean move on to the new day, whose reminder at 18:30 is
  // for the quiz and no longer for the picking.
  await pass('2027-01-05T00:00:01', '2027-01-05T18:31:00');
  // This message must not add a line: the list expected below holds just the two reminders.
  push(new pb.sc_family_channel_sys_notify({ id: 10 }));
  // The clock and the family id outlive the test, so both are put back.
  setServerClock(now);
  timer.clearAll(bean);
  cleanUp(bean);
  EventManager.offAllCaller(bean);
  FamilyMgr.ins.familyId = '';
  expect(lines).toEqual([expect.stringMatching(/采摘.*20分钟/), expect.stringMatching(/答题.*30分钟/)]);
});

test('a fruit that is reported twice appears once, and is requested once each time the player comes close', async () => {
  const { player } = PeopleManager.getInstance();
  // The fruit lies 200 to the side, out of reach, so nothing is requested before the player is
  // moved.
  const pos = new pb.Point({ x: Math.round(player.x) + 200, y: Math.round(player.y) });
  const stock = { pickItems: [new pb.PickItem({ posId: 1, pos })], canPick: 1 };
  const pick = vi.fn(() => ({ isOver: PICK.TAKEN, posId: 1 }));
  answer({
    cs_family_pick_items_info() {
      // The same fruit arrives twice, first in this message and then in the reply to the request
      // that is still running.
      push(new pb.sc_notify_family_map_pick_item_begin(stock));
      return { flag: 1, ...stock };
    },
    cs_family_map_pick_item: pick,
  });
  const bean = new FamilyPickItemBean();
  onTestFinished(() => bean.destory());
  const startTime = serverTime();
  await bean.start(new pb.FamilyActivity({ eventId: ACTIVITY.PICKING, startTime, endTime: startTime + 180 }));
  await frames(2);
  expect(MapManager.mapItemsLayer!.children.filter(({ name }) => name === 'fruit1')).toHaveLength(1);

  const asked: number[] = [];
  // Below 50 counts as close. The player is just outside at 50, comes in at 49, stays in at 0,
  // leaves at 51 and comes back at 49. The counts are running totals, so they rise at the two
  // entries alone.
  for (const distance of [50, 49, 0, 51, 49]) {
    // The feet are 84 below a figure's place, and the middle of the fruit 53 from its corner.
    player.pos(pos.x + 53 - distance, pos.y + 53 - 84);
    await frames(6);
    asked.push(pick.mock.calls.length);
  }
  expect(asked).toEqual([0, 1, 1, 1, 2]);
});

test.for(['before its reward shows', 'while its reward shows'])(
  'a quiz that is closed %s closes its own dialogs and no others',
  async (when) => {
    answer({ cs_join_family_answer_activity: () => new pb.sc_join_family_answer_activity(JOINED) });
    const quiz = (await ModuleManager.open('familyQA.FamilyQAModule', serverTime()))!;
    // A dialog that does not belong to the quiz, and so must survive its closing.
    const others = alert.showSmall('别处的问题');
    onTestFinished(() => others.destroy());
    const shown = () => LayerManager.alertLayer.children.filter((child) => child instanceof BaseModule);
    const reward = () => shown().find((child) => child instanceof RewardPanel);
    const rewardInfo = [new pb.Item({ id: 9900010, cnt: 100 })];
    push(new pb.sc_notify_family_answer_result({ isNext: 1, result: QUIZ_RESULT.STAYS, rewardInfo }));
    expect((quiz as unknown as { txtRound: Label }).txtRound.text).toBe('10/10');

    // A quiz closed first still shows the reward, which is then closed by hand. In the other case
    // closing the quiz must take the open reward with it.
    if (when === 'before its reward shows') quiz.destroy();
    const panel = await vi.waitUntil(reward);
    (when === 'before its reward shows' ? panel : quiz).destroy();
    // Either way the foreign dialog alone is left, and the main layer is visible again.
    expect([shown(), LayerManager.mainLayer.visible]).toEqual([[others], true]);
  },
);

test('a player who opens a quiz as it ends is told so, though the server enters them for the next one', async () => {
  const seat = { flag: QUIZ_SEAT.WATCHING, questionCnt: 1 };
  answer({ cs_join_family_answer_activity: () => new pb.sc_join_family_answer_activity(seat) });
  // The start lies 200 seconds back, while the reply still gives the player a seat as a watcher.
  const quiz = (await ModuleManager.open('familyQA.FamilyQAModule', serverTime() - 200))!;
  onTestFinished(() => quiz.destroy());
  // Any dialog on the layer will do, which relies on the earlier tests having removed theirs.
  await vi.waitUntil(() => LayerManager.alertLayer.children.some((child) => child instanceof BaseModule));
});
