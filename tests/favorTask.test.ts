/*
 * Plays two kinds of task in a browser page, a character's favour task and a random event at the
 * gate, and compares what the page shows with the server's own records. Both go from a story to a
 * delivery of goods and its reward. The tests share one playground, so each has its own player
 * number, which keeps the counts of sent messages apart. Stocks and running tasks are arranged on
 * the server, partly while the page is open, and the page is then driven by node paths. Many
 * buttons are tapped twice, and the message counts at the end prove that the second tap caused no
 * second request.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { row } from '#server/core/tables';
import { beginFavourTask, openTasks, tellFavourTask } from '#server/favorTask/open';
import { count, take } from '#server/item';
import { roleOf } from '#server/role';
import type { Player } from './Player';
import { Playground } from './Playground';

const BOND = 'roleChain2.RoleChainModule';
const [STORY, GOODS, THANKS] = ['FavorPlotPanel', 'FavorTaskPanel', 'TaskCompletePanel'].map(
  (name) => `favorTask.${name}`,
);
const [EVENT_STORY, EVENT_GOODS] = ['Plot', 'Info'].map((kind) => `randomEvent.RandomEvent${kind}Panel`);
const POSTMAN = 1410001;
const [DAISY, LILY] = [1300002, 1300001];

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * Refused requests count as well: a reward that is refused once and then granted adds 2.
 */
const sent = (uid: number, name: string) => playground.sent(uid, name).length;

/**
 * Needs the panel to be open already. The story is skipped until the panel shows its imgSuc node,
 * which is the sign that the reward can be claimed.
 */
async function hearStory(player: Player, panel: string): Promise<void> {
  await player.tapTwice(`${panel}.btnGo`);
  await player.skipStoriesUntil(`game.where('${panel}.imgSuc')`);
}

test('full favour brings a story and a wish for goods, which raise the favour level', async () => {
  const uid = 3601;
  const { world } = playground.server;
  const player = await playground.enterAdvanced(uid);
  const saved = world.player(uid);
  // The stocks are noted before any reward, because the end of the test compares gains and not
  // totals.
  const [beans, leaves] = [count(saved, FAIRY_BEANS), count(saved, LEAVES)];
  // A favour of 95 lets a single gift fill it, after which the gift button turns into the task
  // button. One daisy is left on purpose: the task wants 6, so the panel must offer exactly 5 for
  // sale.
  world.runTransaction(() => {
    roleOf(saved, POSTMAN).favor = 95;
    take(world, saved, [{ id: DAISY, cnt: count(saved, DAISY) - 1 }]);
  });
  await player.tap('main.btnChange');
  await player.tap('main.btnRoleRelation');
  await player.tap(`${BOND}.btnGift`);
  await player.tap(`${BOND}.giftPanel.list[0]`);
  await player.waitForText(`${BOND}.btnGift.caption`, /^好感度任务$/);
  await player.tap(`${BOND}.btnGift`);
  await player.waitForText(`${STORY}.txTitle`, /^邮包里的最后一封\(1\/2\)$/);
  await hearStory(player, STORY);
  await player.tapTwice(`${STORY}.btnGet`);
  await player.tap(`${THANKS}.btnSure`);
  await player.waitForModules(BOND);

  await player.tap(`${BOND}.btnGift`);
  await player.tap(`${GOODS}.taskList[1].go`);
  await player.waitForModules('produce.ProduceModule');
  await player.tap('produce.ProduceModule.btnClose');
  await player.waitForText('favours.list[0].imgTip', /icon_new/);
  await player.tap('favours.list[0]');
  await player.waitForText(`${GOODS}.taskList[1].txCost`, /^x5$/);
  // Both taps come before the reply to the purchase. If the second one bought again, the count of
  // user_buy_item below would be 2.
  await playground.beforeReply(uid, 'user_buy_item', () => player.tapTwice(`${GOODS}.taskList[1].buy`));
  await player.waitForText(`${GOODS}.taskList[1].txCount`, /^6\/6$/);
  await player.waitForText('favours.list[0].imgTip', /icon_yes/);

  // The refusal applies to one request. The panel must stay usable after it, since the same button
  // is tapped again and has to succeed.
  await playground.control('fail', { uid, name: 'get_favor_task_reward', id: 0, desc: '请稍后再试' });
  await player.tap(`${GOODS}.btnGet`);
  await player.waitForText('words.txt', /请稍后再试/);
  await player.tap(`${GOODS}.btnGet`);
  await player.waitForText(`${THANKS}.txTitle`, /^给邮包打个补丁\(2\/2\)$/);
  await player.waitUntilGone('favours');
  expect(roleOf(saved, POSTMAN).favorLvl).toBe(2);
  // The gains are the sums of both rewards. No daisy remains, since the 1 kept and the 5 bought
  // were all handed in.
  expect([count(saved, FAIRY_BEANS) - beans, count(saved, LEAVES) - leaves, count(saved, DAISY)]).toEqual([
    300, 15, 0,
  ]);
  // The three reward requests are the story's, the refused one and its repetition.
  expect(
    ['submit_role_favor_task', 'user_buy_item', 'get_favor_task_reward'].map((name) => sent(uid, name)),
  ).toEqual([1, 1, 3]);

  // A task disappears from the list after a reconnect, if the message about its end was lost.
  world.runTransaction(() => {
    beginFavourTask(saved, POSTMAN, 10201);
    tellFavourTask(world, saved, POSTMAN);
  });
  await player.waitFor('favours');
  // Removes the task without telling the page, which therefore goes on showing it until the
  // dropped connection is renewed.
  world.runTransaction(() => delete openTasks(saved)[POSTMAN]);
  await playground.control('drop', { uid });
  await player.waitUntilGone('favours');
});

test('a character at the gate tells a story, waits for goods and leaves; later another comes', async () => {
  const uid = 3602;
  const KETTLE = 1009;
  const figure = `event.${KETTLE}`;
  const { world } = playground.server;
  const eventEndTime = world.clock.now + 86400;
  const begun = { eventId: KETTLE, taskId: 100901, status: 0, taskEndTime: 0, eventEndTime, choice: 0 };
  const player = await playground.enterAdvanced(uid, { randomEvents: { running: { [KETTLE]: begun } } });
  const saved = world.player(uid);
  // Ends with no module open, so the next step can tap the figure on the map. The reward may bring
  // several boxes in a row, hence the loop until no dialog is left.
  const claim = async (panel: string) => {
    await player.tapTwice(`${panel}.btnGet`);
    await player.waitFor('dialog');
    await player.closeBoxesUntil("!game.where('dialog')");
    await player.waitForModules();
  };
  // Leaves 5 lilies. The event wants 8, so the purchase has to add 3 to reach 8/8, and the
  // delivery then leaves 0.
  world.runTransaction(() => take(world, saved, [{ id: LILY, cnt: count(saved, LILY) - 5 }]));

  await player.waitForText(`${figure}._stateImg`, /state_0/);
  await player.tapTwice(figure);
  await hearStory(player, EVENT_STORY);
  await player.waitForText(`${figure}._stateImg`, /state_2/);
  await player.waitForModules(EVENT_STORY);
  await claim(EVENT_STORY);

  await player.tap(figure);
  // The limit is ten hours. Some seconds may pass before the text is read, so 09:59 is accepted
  // too.
  await player.waitForText(`${EVENT_GOODS}.txtRestTime`, /^(10:00|09:59):\d\d$/);
  await player.waitForText(`${figure}._stateImg`, /state_1/);
  await player.tap(`${EVENT_GOODS}.taskList[0].buy`);
  await player.waitForText(`${EVENT_GOODS}.taskList[0].txCount`, /^8\/8$/);
  await claim(EVENT_GOODS);

  await player.tap(figure);
  await hearStory(player, EVENT_STORY);
  await claim(EVENT_STORY);
  await player.waitUntilGone(figure);
  expect([count(saved, LILY), sent(uid, 'get_random_event_reward')]).toEqual([0, 3]);

  await playground.control('clock', { advance: 900 });
  const { running } = saved.data.randomEvents as { running: Record<number, { taskId: number }> };
  // The key of the entry is the event's number as a string, so it fits into a node path as it is
  // but needs Number for the panel.
  const next = Object.entries(running).find(([, { taskId }]) => row('randomTask', taskId)!.npc[1] === 1)![0];
  await player.waitFor(`event.${next}`);
  await player.open(EVENT_STORY, Number(next));
  // Goes one minute past a whole day while the panel is open. Panel and figure must both vanish
  // without a tap.
  await playground.control('clock', { advance: 86400 + 60 });
  await player.waitForModules();
  await player.waitUntilGone(`event.${next}`);
});
