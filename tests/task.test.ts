/*
 * Plays tasks and mail through the client's own screens, then checks the outcome in the server's
 * saved data and in the requests it recorded. Both tests share one playground, and each has its
 * own uid, so their request counts and saved items stay apart. Counts grow over a whole test, so
 * an expectation near the end includes requests from earlier steps. Refusals and prepared players
 * are set through the playground before the tap or the entry that they should affect.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS } from '#rules/item';
import { count } from '#server/item';
import { sendMail } from '#server/mail';
import { Playground } from './Playground';

const TASKS = 'task.TaskModule';
const FIRST_ROW = `${TASKS}.mcMainTaskPanel.mcMainTaskList[0]`;
const MAIL = 'mail.MailModule';
const LILY = 900001;
/** A task that requires a decoration from the plant shop. */
const STOOL_TASK = 1003;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const sent = (uid: number, name: string) => playground.sent(uid, name).length;

test('a main task is accepted, followed to its place, and rewarded once', async () => {
  const uid = 1701;
  const { world } = playground.server;
  // Must come before the player enters, since the first text expected in the task list belongs to
  // this open task.
  await playground.control('player', { uid, tasks: { open: { [STOOL_TASK]: { state: 1, base: 0 } } } });
  const player = await playground.enter(uid);
  const saved = world.player(uid);
  await player.tap('main.btnTask');
  await player.waitForText(`${FIRST_ROW}.txtTaskName`, /^种下第一朵花$/);
  // The second tap must not report the task again, so exactly one task_finish_interactive is
  // expected below.
  await player.tapTwice(`${FIRST_ROW}.txtTaskName`);
  await player.skipStoriesUntil(`/s_y_completed/.test(game.text('${FIRST_ROW}.btnGo.caption'))`);
  expect(sent(uid, 'task_finish_interactive')).toBe(1);

  await player.tap(`${FIRST_ROW}.btnGo`);
  await player.waitForModules('produce.ProduceModule');
  await player.tap('produce.ProduceModule.btnClose');
  await player.tap('main.btnTask');
  await player.tap(`${TASKS}.mcMainTaskPanel.mcMainTaskList[1].btnGo`);
  await player.waitFor('shop.ShopModule.gardenPanel.list[0].btnBuy');
  await player.tap('shop.ShopModule.btnClose');
  await player.tap('main.btnTask');
  // Emits the action on the server, without planting on the screen. Each call adds one to the
  // progress, and waiting for 1/2 before the second call proves that the open list follows each
  // step.
  const plant = () => world.runTransaction(() => world.emitAction(saved, 'plant', LILY));
  plant();
  await player.waitForText(`${FIRST_ROW}.txtProgress`, /^1\/2 $/);
  plant();
  await player.waitForText(`${FIRST_ROW}.txtProgress`, /^2\/2 $/);

  const beans = count(saved, FAIRY_BEANS);
  // The refused claim still counts as a request. It must leave the button usable, because the same
  // button is tapped again for the real claim.
  await playground.control('fail', { uid, name: 'get_task_reward', id: 0, desc: '请稍后再试' });
  await player.tap(`${FIRST_ROW}.btnGo`);
  await player.waitForText('words.txt', /请稍后再试/);
  // The callback itself causes the request, and the reply waits for it to end, so the second tap
  // falls into the time when the claim is still pending.
  await playground.beforeReply(uid, 'get_task_reward', () => player.tapTwice(`${FIRST_ROW}.btnGo`));
  await player.waitFor('dialog');
  await player.closeBoxesUntil("!game.where('dialog')");
  await player.waitForText(`${FIRST_ROW}.txtTaskName`, /^院子外面的世界$/);
  // Two requests: the refused one and a single one from the double tap. The beans grow by 100
  // once, so a reward paid twice would give 200 and fail.
  expect([sent(uid, 'get_task_reward'), count(saved, FAIRY_BEANS) - beans]).toEqual([2, 100]);
});

test('all mail is claimed letter by letter, unless the player opens another one or closes it, and then deleted', async () => {
  const uid = 1702;
  const { world } = playground.server;
  const player = await playground.enterAdvanced(uid);
  const saved = world.player(uid);
  const beans = count(saved, FAIRY_BEANS);
  // Waiting for the title first also checks the order of the letters. The title goes into the
  // pattern unescaped, so it must not contain characters that are special in a regular expression.
  const claim = async (title: string) => {
    await player.waitForText('dialog.txTitle', new RegExp(`^${title}$`));
    await player.tap('dialog.btnGet');
    await player.waitForText('dialog.txtTitle', /^领取成功$/);
    await player.closeBoxesUntil(`game.where('${MAIL}.txCount')`);
  };
  await player.tap('main.btnMail');
  await player.tap(`${MAIL}.btnTotalGet`);
  // While the first claim waits for its reply, the player opens other letters by hand. The reply
  // must not replace the letter opened last, whose title is checked after the reward is taken.
  await playground.beforeReply(uid, 'get_mail_reward', async () => {
    await player.tap('dialog.btnGet');
    await player.tap(`${MAIL}.mailList[0]`);
    await player.waitForText('dialog.btnGet.caption', /^已领取$/);
    await player.tap('dialog.btnClose');
    await player.tap(`${MAIL}.mailList[2]`);
  });
  await player.takeReward();
  await player.waitForText('dialog.txTitle', /^渡口来信$/);
  await player.tap('dialog.btnClose');

  await player.tap(`${MAIL}.btnTotalGet`);
  await player.waitForText('dialog.txTitle', /^篱笆那边的小鹿$/);
  // Closing a letter ends the run through the mailbox. If it went on, another dialog would open or
  // the count of one get_mail_reward below would rise.
  await player.tap('dialog.btnClose');
  await player.waitForModules(MAIL);
  expect([sent(uid, 'read_mail'), sent(uid, 'get_mail_reward')]).toEqual([3, 1]);

  // A letter without rewards: it raises the count to five, but the claiming run must pass over it,
  // so its title is not in the list below.
  world.runTransaction(() =>
    sendMail(world, saved, { title: '今晚有彩虹', content: '记得抬头。', rewards: [] }),
  );
  await player.waitForText(`${MAIL}.txCount`, /^5\/100$/);
  await player.waitForText(`${MAIL}.mailList[2].imgBG`, /di2/);

  await player.tap(`${MAIL}.btnTotalGet`);
  for (const title of ['篱笆那边的小鹿', '渡口来信', '晚上的花园也很好看']) await claim(title);
  // One claim from the interrupted run and three from this one make four, and together they bring
  // 1800 beans.
  expect([sent(uid, 'get_mail_reward'), count(saved, FAIRY_BEANS) - beans]).toEqual([4, 1800]);
  await player.tap(`${MAIL}.btnTotalDelete`);
  // Of five letters, the four claimed ones are deleted and one remains.
  await player.waitForText(`${MAIL}.txCount`, /^1\/100$/);

  await playground.control('fail', { uid, name: 'read_mail', id: 0, desc: '请稍后再试' });
  await player.tap(`${MAIL}.mailList[0]`);
  await player.waitForText('words.txt', /请稍后再试/);
  await player.tap('dialog.btnClose');
  // The refused read must leave the letter marked with the weidu image, even though its dialog was
  // open.
  await player.waitForText(`${MAIL}.mailList[0].imgState`, /weidu/);

  // After a reconnect, the mailbox must not show its old state while data is still loading.
  await playground.control('delay', { uid, name: 'get_user_all_clothes', ms: 2000 });
  // The letter is sent after the drop, so its title can only appear first if the mailbox has
  // loaded its data anew.
  await playground.control('drop', { uid });
  world.runTransaction(() =>
    sendMail(world, saved, { title: '你不在的时候', content: '花开了。', rewards: [] }),
  );
  await player.waitForModules();
  await player.tap('main.btnMail');
  await player.waitForText(`${MAIL}.mailList[0].txTitle`, /^你不在的时候$/);
});
