/*
 * Follows players who meet: one visits a simulated neighbour, and two real pages become friends,
 * help each other and part. Taps in one page must show up in the other without a reload, so most
 * waits on the second page check what the server pushes to it. Some steps skip the screens and
 * change the server's records or call its handlers inside a transaction. The simulated neighbours
 * act on their own in the same world, so expectations about shared lists leave room for them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pb } from '#pb';
import { cellCentre } from '#rules/hexGrid';
import { HELPED_TODAY } from '#rules/refusals';
import friends from '#server/friends';
import { type HomeItem, home } from '#server/gardens/homeData';
import { secondsUntilReady } from '#server/gardens/progress';
import { enterMap, leaveMap, visitOf } from '#server/map';
import mapExpand from '#server/mapExpand';
import type { Player } from './Player';
import { Playground } from './Playground';

const NEIGHBOUR = 990003;
const FRIENDS = 'friends.FriendMainModule';
const VISITS = 'friendHomeMsg.FriendHomeMsgModule';
const EXPERIENCE = 9900007;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/** With more experience than the neighbours, a player comes first in lists of friends. */
function enter(uid: number, experience: number): Promise<Player> {
  // The experience has to be in the record before the player enters.
  playground.server.world.playerOrNew(uid, { bags: { items: { [EXPERIENCE]: experience } } });
  return playground.enter(uid);
}
const recordOf = (uid: number) => playground.server.world.player(uid);

/** Finds an item in one player's home that the other's home does not have. */
function peculiarTo(uid: number, other: number): { path: string; picture: RegExp } {
  // Compares kinds and not single items, so the picture found proves whose home is on the screen.
  // It fails if every kind in the first home also occurs in the other. The word boundary keeps a
  // number such as 400001 from matching a longer one that starts with it.
  const known = new Set(home(recordOf(other)).items.map(({ buildId }) => buildId));
  const { getTime, buildId } = home(recordOf(uid)).items.find((item) => !known.has(item.buildId))!;
  return { path: `map.${getTime}`, picture: new RegExp(`/${buildId}\\b`) };
}

test('a player visits a neighbour, leaves a trace in the log, and comes home', async () => {
  const uid = 61;
  const player = await enter(uid, 2000);
  await player.tap('main.btnFriend');
  await player.waitForText(`${FRIENDS}.list[0].txName`, /^云朵糖糖$/);
  await player.tap(`${FRIENDS}.list[0].boxList.btnVisit`);
  await player.waitForText('main.txtName', /^云朵糖糖$/);
  const { path, picture } = peculiarTo(NEIGHBOUR, uid);
  await player.waitForText(path, picture);

  await player.tap('main.mcLike');
  await player.waitForText('main.mcLike', /imgLike/);
  await player.tap('main.mcShowMoreInfo');
  await player.waitForText(`${VISITS}.listInfo[0].txtMsg`, /^园丁61给云朵糖糖玩家的家园点赞啦！$/);
  await player.tap(`${VISITS}.btnClose`);
  await player.tap('main.btnBack');
  await player.waitFor('main.btnProduce');
  await player.page.waitForFunction('game.ready()');

  const { world } = playground.server;
  // Separates the map from the rest of the visit, so that the neighbour can later be put back
  // exactly where he was.
  const { map, ...place } = visitOf(world, recordOf(NEIGHBOUR))!;
  world.runTransaction(() => leaveMap(world, recordOf(NEIGHBOUR)));
  await player.tap('main.btnFriend');
  // Offline, the neighbour drops from the first row to the third, behind those who are still
  // there.
  await player.waitForText(`${FRIENDS}.list[2].txName`, /^云朵糖糖$/);
  await player.waitForText(`${FRIENDS}.list[2].txLine`, /^离线$/);
  await player.tap(`${FRIENDS}.btnClose`);
  world.runTransaction(() => enterMap(world, recordOf(NEIGHBOUR), map, place));

  // The time is 3661 = 3600 + 60 + 1 seconds, so the message must show 1 in each of its three
  // units.
  const visit = { userid: NEIGHBOUR, eventType: 1, buildId: 400001, reduceTime: 3661 };
  const ranks = [{ userid: NEIGHBOUR, score: 1 }];
  // Replaces the whole guest book, which makes the contents of row 0 certain.
  Object.assign(recordOf(uid).data, { guestBook: { likes: 0, logs: [visit], ranks } });
  await player.open(VISITS, uid);
  await player.waitForText(`${VISITS}.listInfo[0].txtMsg`, /^云朵糖糖给你的百花茶坊加速1时1分1秒！$/);
  await player.tap(`${VISITS}.mcTab_1`);
  await player.waitForText(`${VISITS}.listDonate[0].txtName`, /^云朵糖糖$/);
});

test('two players become friends in the garden of one, exchange gifts and part', async () => {
  const [one, other] = await Promise.all([enter(62, 200000), enter(63, 200000)]);
  const { world } = playground.server;
  const owner = recordOf(63);
  // A function and not a value, because help from a friend shortens the time while the test runs.
  const rest = (flower: HomeItem) => secondsUntilReady(world, owner, flower);
  // Flowers with more than 300 seconds left will not ripen by themselves during the test. At least
  // three are needed: the first for real help, the last for the refused one, and the second stays
  // unused until the friendship has ended.
  const flowers = home(owner).items.filter((item) => item.flower && rest(item) > 300);
  const [flower] = flowers;
  const [bubble, nextBubble, lastBubble] = flowers.map(({ getTime }) => `map.${getTime}.bubble`);
  const place = cellCentre(flower.row, flower.col);
  // Starts the visit at the first flower, so that its bubble can be tapped at once.
  await one.page.evaluate(([uid, spot]) => window.game.visit(uid, spot), [63, place] as const);
  await one.tap(bubble);
  await one.waitForText('words.txt', /^非好友家园不能加速跟收获！$/);
  await one.waitFor('area.105');
  const opened = new pb.cs_map_open_area({ areaId: 105, isDebug: 1 });
  // Calls the handler directly with the owner's record, without using the owner's page. The
  // visitor's page must still see the area vanish.
  world.runTransaction(() => mapExpand.handlers!.map_open_area!(world, owner, opened));
  await one.waitUntilGone('area.105');

  await one.tap('main.btnFriend');
  await one.tap(`${FRIENDS}.tab2`);
  await one.tap(`${FRIENDS}.inputName`);
  await one.page.keyboard.type('园丁63');
  await one.tap(`${FRIENDS}.btnFind`);
  await one.waitForText(`${FRIENDS}.list[0].txName`, /^园丁63$/);
  await one.tap(`${FRIENDS}.list[0].boxAdd.btnAdd`);
  await one.waitFor(`${FRIENDS}.txtFindTips`);
  await one.tap(`${FRIENDS}.tab1`);

  await other.tap('main.btnFriend');
  await other.tap(`${FRIENDS}.tab3`);
  await playground.control('fail', { uid: 63, name: 'set_refuse_to_be_added', id: 0, desc: '稍后再试' });
  await other.tap(`${FRIENDS}.imgCheck`);
  await other.waitForText('words.txt', /稍后再试/);
  // The mark must not stay after the refusal, or the page would show a setting that the server
  // does not have.
  await other.waitUntilGone(`${FRIENDS}.imgSelect`);
  await other.tap(`${FRIENDS}.list[0].boxApply.btnAgree`);
  await other.waitFor(`${FRIENDS}.lbDesc`);
  await other.tap(`${FRIENDS}.tab1`);
  await other.waitForText(`${FRIENDS}.list[0].txName`, /^园丁62$/);

  // This page is still on its list of friends, so the new row must arrive by itself after the
  // other side agrees.
  await one.waitForText(`${FRIENDS}.list[0].txName`, /^园丁63$/);
  await one.tap(`${FRIENDS}.list[0].boxList.btnGive`);
  await other.waitForText(`${FRIENDS}.list[0].txtFriendShip`, /^1$/);
  await other.tap(`${FRIENDS}.list[0].btnGive`);
  await other.waitForText('words.txt', /^获得园丁62赠送的1个四叶草\^_\^$/);

  await one.tap(`${FRIENDS}.btnClose`);
  await one.tap(bubble);
  await one.waitForText('words.txt', /^加速奖励：/);
  await one.waitForText('main.txtInfo_0', /^园丁62给园丁63玩家的.+加速/);
  // The server answers like this if the client repeats a request whose reply was lost.
  const refusal = { id: HELPED_TODAY, desc: '明天再来吧~' };
  await playground.control('fail', { uid: 62, name: 'reduce_friend_product_time', ...refusal });
  await one.tap(lastBubble);
  // The bubble goes although the request was refused, since this refusal means that the help has
  // already been given today.
  await one.waitUntilGone(lastBubble);

  await other.tap(`${FRIENDS}.btnList`);
  await other.tap(`${FRIENDS}.list[0].boxDelete.btnDelete`);
  await other.tap('dialog.btnSure');
  await other.waitForText(`${FRIENDS}.lbLimit`, /^3\//);
  // Shows that the end of the friendship has reached the page of the one who was deleted.
  await one.tap(nextBubble);
  await one.waitForText('words.txt', /^非好友家园不能加速跟收获！$/);

  const { apply_add_friend: apply, add_black_list: block } = friends.handlers!;
  world.runTransaction(() => apply!(world, recordOf(62), new pb.cs_apply_add_friend({ friendUid: [63] })));
  await other.tap(`${FRIENDS}.tab3`);
  // Simulated neighbours send friend requests as well.
  const applicants = () =>
    other.page.evaluate(
      (list) => [0, 1, 2].map((row) => window.game.text(`${list}[${row}].txName`)).join(),
      `${FRIENDS}.list`,
    );
  await expect.poll(applicants).toContain('园丁62');
  // Blocking someone must also withdraw the request sent to them a moment ago.
  world.runTransaction(() => block!(world, recordOf(62), new pb.cs_add_black_list({ uid: 63 })));
  await expect.poll(applicants).not.toContain('园丁62');

  // Simulated neighbours may visit meanwhile, and send friend requests.
  await playground.control('clock', { advance: rest(flower) });
  await one.waitForText(`${bubble}.mcRewardImg`, /icon_coin/);
});
