/*
 * Tests families as a whole: membership, invitations, buildings, map, orders and shop, with one
 * world shared by these features. Before each test, a new world is built with the simulated
 * families and player 1, who is the one player online. Tests call request handlers directly, and
 * write to the family's data where a long history would be needed. Messages to players land in
 * `told`, which some helpers clear to look at the news of a single step. Waiting is done with
 * `world.clock.advance`, which also runs the timers of the simulated players.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { BaseBuild, FamlyPost, INVITED, MEMBER_NEWS, MemberOpt } from '#rules/family';
import { cellAt } from '#rules/hexGrid';
import { EXPERIENCE, FAIRY_BEANS, LEAVES } from '#rules/item';
import { ITEM_OPT } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import chat, { postFamilyNotice, sendToChannel } from './chat';
import clothes from './clothes';
import commonShop from './commonShop';
import { row } from './core/tables';
import { type Player, World } from './core/World';
import family, { donationLimits } from './family';
import {
  addMember,
  families,
  familyOf,
  mapOfFamily,
  membersOf,
  newFamily,
  nextFamilyId,
  register,
  removeMember,
} from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import builds from './familyBuilds';
import folk from './familyFolk';
import members, { invitationsOf, invite } from './familyMembers';
import orders from './familyOrder';
import shop from './familyShop';
import friends from './friends';
import { goodsLevel } from './gardens/goodsLevel';
import guide from './guide';
import { isGuided } from './guide/pupil';
import { allMaterials, count, give, take } from './item';
import { enterMap } from './map';
import neighbours from './neighbours';

const CONTRIBUTION = 9900010;
const DAY = 86400;

let world: World;
let player: Player;
/**
 * Every message that the world sends, with its receiver, in the order of sending.
 */
let told: [uid: number, message: object][];

beforeEach(() => {
  // Noon, so that no day ends while a test runs.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 24, 12) });
  told = [];
  world = worldOf([account, clothes, family, folk, neighbours, orders], (uid, news) =>
    told.push([uid, news]),
  );
  world.isOnline = (uid) => uid === 1;
  player = world.playerOrNew(1);
  // The guide is not among the features given to `worldOf`, so its `advanced` is called by hand.
  for (const each of [account, guide]) each.advanced?.(world, player);
});
afterEach(() => {
  world.clock.stop();
  vi.useRealTimers();
});

/**
 * Gives player 1 a family of their own, with this player as its leader and sole member.
 */
function found() {
  family.advanced!(world, player);
  return familyOf(world, player)!;
}

test('simulated families invite a player without a family, and accept an application after a few seconds', () => {
  expect([families(world).readOnlyValues().length, isGuided(player)]).toEqual([25, false]);
  world.clock.advance(600);
  // The set removes repeated ids, so this expects three different families.
  expect(new Set(invitationsOf(player)).size).toBe(3);
  members.handlers!.family_apply_operation!(
    world,
    player,
    new pb.cs_family_apply_operation({ fmlId: '10005' }),
  );
  // The application is still waiting here. The answer comes from a timer within the next 10
  // seconds.
  expect(familyOf(world, player)).toBeUndefined();
  world.clock.advance(10);
  expect(familyOf(world, player)?.id).toBe('10005');
});

test('the red point for invitations is shown only without a family, and joining uses up the invitation', () => {
  members.start!(world);
  const [inviting, joined] = ['10005', '10006'].map((id) => families(world).get(id)!);
  // Runs one step as a transaction and returns the last word on the red point for invitations:
  // `INVITED` if it was lit, 0 if it was removed, undefined if there was no news of it.
  const litAfter = (act: () => unknown) => {
    told = [];
    world.runTransaction(act);
    const news = told.map(([, message]) => message as pb.sc_system_red_point_notify);
    return news.filter(({ point, remove }) => [point, remove].includes(INVITED)).at(-1)?.point;
  };
  // The player holds two invitations before joining. Joining uses up that of `joined` alone, so
  // the point lights again after leaving, because the one of `inviting` still stands.
  invite(world, player, joined);
  expect([
    litAfter(() => invite(world, player, inviting)),
    litAfter(() => addMember(world, player, joined)),
    litAfter(() => removeMember(world, player, joined)),
  ]).toEqual([INVITED, 0, INVITED]);
  expect(invitationsOf(player)).toEqual([inviting.id]);
});

test('a family name that is taken or not allowed is refused with a reason', () => {
  give(world, player, [{ id: LEAVES, cnt: 1000 }]);
  const create = (familyName: string) => {
    const look = { declaration: '一起种花', badgeType: 1001, badgeBase: 2001 };
    const request = new pb.cs_create_family({ familyName, ...look });
    return refusal(() => family.handlers!.create_family!(world, player, request));
  };
  // One name is not allowed, two are taken, and the last is free. The free name has to come last,
  // because it leaves the player in a family.
  expect(['家族公告', '橡果议会', '淋雨的山雀', '小小花园'].map(create)).toEqual([
    expect.stringMatching(/不能用/),
    expect.stringMatching(/有人用/),
    expect.stringMatching(/有人用/),
    0,
  ]);
});

test('only the first family that a player founds each day is announced', () => {
  chat.start!(world);
  give(world, player, [{ id: LEAVES, cnt: 3000 }]);
  const heard = () => told.filter(([uid, news]) => uid === 1 && news instanceof pb.sc_notify_chat_msg).length;
  // Ends the family again so that the same player can found the next one. Returns the total number
  // of chat messages heard so far, not those of this call.
  const foundAndEnd = (familyName: string) => {
    const look = { declaration: '一起种花', badgeType: 1001, badgeBase: 2001 };
    family.handlers!.create_family!(world, player, new pb.cs_create_family({ familyName, ...look }));
    family.handlers!.delete_family_info!(world, player, new pb.cs_delete_family_info());
    return heard();
  };
  // Both differences are 1: the first founding is announced and the second adds nothing. On the
  // next day the total rises to 2.
  const before = heard();
  expect([foundAndEnd('花一') - before, foundAndEnd('花二') - before]).toEqual([1, 1]);
  world.clock.advance(DAY);
  expect(foundAndEnd('花三') - before).toBe(2);
});

test('a search lists the family with exactly this name first', () => {
  const look = { declaration: '一起种花', badgeType: 1001, badgeBase: 2001 };
  // All thirteen names contain the searched text. The exact one is registered last, so listing
  // families in the order of their registration would not put it first.
  const names = [...Array.from({ length: 12 }, (_, index) => `星星${index}`), '星星'];
  // Registers the families directly, which skips the request for founding one.
  for (const [index, name] of names.entries())
    register(world, newFamily(nextFamilyId(world), world.playerOrNew(200 + index).uid, { ...look, name }));
  const request = new pb.cs_search_family_info({ familyName: '星星' });
  const found = family.handlers!.search_family_info!(world, player, request) as pb.sc_search_family_info;
  expect(found.familyInfo[0].fmlName).toBe('星星');
});

test('three simulated players apply to a leader each day, none of them twice, and they accept invitations', () => {
  const own = found();
  // Other applicants must not keep simulated players from applying.
  for (let uid = 101; uid <= 120; uid++) own.applicants.push(world.playerOrNew(uid).uid);
  world.clock.advance(600);
  // The first 20 entries are the applicants added above, so the rest came from the simulation.
  // `slice` copies them, and the list survives later changes to `applicants`.
  const refused = own.applicants.slice(20);
  expect(refused.map((uid) => isSimulated(world.player(uid)))).toEqual([true, true, true]);
  members.handlers!.member_acception_opt!(world, player, new pb.cs_member_acception_opt({ opt: 4 }));
  // The next day must bring new applicants, but none of the three from before.
  world.clock.advance(DAY);
  expect(own.applicants.length).toBeGreaterThan(0);
  expect(own.applicants.filter((uid) => refused.includes(uid))).toEqual([]);

  // A simulated player who was turned down can still be invited, and joins within 10 seconds.
  members.handlers!.invite_user_to_family!(
    world,
    player,
    new pb.cs_invite_user_to_family({ uid: refused[0] }),
  );
  world.clock.advance(10);
  expect(membersOf(world, own).map(({ uid }) => uid)).toEqual([1, refused[0]]);
});

test('a leader is told if another one was faster, or why there is no room', () => {
  const own = found();
  const answer = (opt: number, whom: { memberId?: number; shown?: number[] } = {}) =>
    members.handlers!.member_acception_opt!(world, player, new pb.cs_member_acception_opt({ opt, ...whom }));
  const appoint = (memberId: number, position: number, shown?: number) => {
    const request = new pb.cs_member_position_change({ memberId, position, shown });
    members.handlers!.member_position_change!(world, player, request);
  };
  const { elderLimit, totalLimit } = row('familyLimit', 1)!;
  // The first of these players stays outside. The leader and the other `totalLimit - 1` fill the
  // family exactly: with a limit of 30, that is 1 + 29.
  const uids = Array.from({ length: totalLimit }, (_, index) => world.playerOrNew(100 + index).uid);
  for (const uid of uids.slice(1)) addMember(world, world.player(uid), own);
  // This player is already a member, as if another leader had accepted them a moment earlier.
  expect(refusal(() => answer(MemberOpt.REFUSE, { memberId: uids[1] }))).toBe('对方刚刚被批准加入家族啦~');

  // With no room left, accepting all keeps the applicant on the list and tells the leader the
  // reason.
  own.applicants = [uids[0]];
  answer(MemberOpt.ACCEPT_ALL);
  expect(own.applicants).toEqual([uids[0]]);
  expect(told.at(-1)).toMatchObject([1, { desc: '家族已经满员啦~' }]);
  // This player applies after the leader has received the list.
  const newcomer = world.playerOrNew(300).uid;
  own.applicants.push(newcomer);
  // `shown` holds the applicants that the leader saw. The newcomer is not among them and therefore
  // keeps their application.
  answer(MemberOpt.REFUSE_ALL, { shown: [uids[0]] });
  expect(told.at(-1)).toMatchObject([uids[0], { type: MEMBER_NEWS.REFUSED, fmlId: own.id }]);
  expect(own.applicants).toEqual([newcomer]);

  const elders = uids.slice(1, 1 + elderLimit);
  // Fills all places for elders, then appoints the first elder again. That must pass although the
  // post is full, since it takes no further place.
  for (const uid of [...elders, elders[0]]) appoint(uid, FamlyPost.ELDER);
  expect(refusal(() => appoint(uids.at(-1)!, FamlyPost.ELDER))).toBe('这个职位已经满员啦~');
  // The leader's screen still shows a plain member, but this player is an elder by now. The
  // refusal names the current post.
  const promote = () => appoint(elders[0], FamlyPost.ELITE, FamlyPost.MEMBER);
  expect(refusal(promote)).toBe(`园丁${elders[0]}刚刚成为长老啦~`);
});

test('if two leaders save at the same time, the second does not overwrite the first', () => {
  const own = found();
  // `shown` is the text that the leader saw before editing. A save is accepted if it still equals
  // the stored one.
  const declare = (content: string, shown: string) =>
    family.handlers!.change_family_info!(world, player, new pb.cs_change_family_info({ content, shown }));
  const { declaration } = own;
  // Both saves name the original text as seen. The first replaces it, so the second is outdated
  // and changes nothing.
  expect(['一起浇花', '一起施肥'].map((content) => declare(content, declaration))).toEqual([
    {},
    { outdated: 1 },
  ]);
  expect(own.declaration).toBe('一起浇花');

  // Works like the declaration: both requests saw level 1, but after the first one the stored
  // level is 10.
  const ask = (minLvl: number) => {
    const request = new pb.cs_set_family_apply_condition({ minLvl, shownLvl: 1 });
    return members.handlers!.set_family_apply_condition!(world, player, request);
  };
  expect([10, 20].map(ask)).toEqual([{}, { outdated: 1 }]);
  expect(own.minLvl).toBe(10);
});

test('if a family drops its approval, earlier applicants join as soon as their level is high enough', () => {
  const own = found();
  const [young, grown] = [2, 3].map((uid) => world.playerOrNew(uid));
  const grow = (applicant: Player) => give(world, applicant, [{ id: EXPERIENCE, cnt: 1e6 }]);
  grow(grown);
  // Both apply while approval is still needed, and just one of them has the experience for level
  // 10.
  own.applicants = [young.uid, grown.uid];
  const request = new pb.cs_set_family_apply_condition({ minLvl: 10, accept: 1 });
  members.handlers!.set_family_apply_condition!(world, player, request);
  // Player 3 joins with the request itself. Player 2 stays on the list instead of being dropped.
  expect([Object.keys(own.members), own.applicants]).toEqual([['1', '3'], [young.uid]]);
  grow(young);
  // The applicant's new level is noticed within a minute, without another request from anyone.
  world.clock.advance(60);
  expect(own.members).toHaveProperty('2');
});

test('an expelled player gets the message until it is read, or until the player joins another family', () => {
  const own = found();
  const member = world.playerOrNew(2);
  // Looks at what is pushed to the member, because the message does not come with the reply.
  // `told` is cleared first, so each call sees its own news.
  const ask = (isRead = false) => {
    told = [];
    const request = new pb.cs_get_remove_family_popout({ isRead });
    members.handlers!.get_remove_family_popout!(world, member, request);
    return told.filter(([uid]) => uid === member.uid).map(([, news]) => news);
  };
  const expel = () => {
    addMember(world, member, own);
    const request = new pb.cs_member_acception_opt({ opt: MemberOpt.EXPEL, memberId: member.uid });
    members.handlers!.member_acception_opt!(world, player, request);
  };
  const news = { type: MEMBER_NEWS.EXPELLED, optPost: FamlyPost.SHAIKH };
  expel();
  // The first message may have been lost on a dead connection, so it is sent again.
  expect([ask(), ask()]).toMatchObject([[news], [news]]);
  // Confirming stops the message at once: this call gets none, and neither does the next.
  expect([ask(true), ask()]).toEqual([[], []]);
  expel();
  // Joining has the same effect as reading, even though the second message was never confirmed.
  addMember(world, member, families(world).get('10005')!);
  expect(ask()).toEqual([]);
});

test("real players' invitations are listed above those of simulated families, latest first", () => {
  const guest = world.playerOrNew(2);
  const inviteFrom = (inviter: Player) => {
    const request = new pb.cs_invite_user_to_family({ uid: guest.uid });
    members.handlers!.invite_user_to_family!(world, inviter, request);
  };
  const own = found();
  const friend = world.playerOrNew(3);
  // Puts a real player into a simulated family, so that its invitation can come from either side.
  addMember(world, friend, families(world).get('10006')!);
  const simulated = ['10005', '10006', '10007'];
  for (const id of simulated) invite(world, guest, families(world).get(id)!);
  inviteFrom(player);
  // The family of `friend` has already invited the guest. Its invitation also moves to the top.
  inviteFrom(friend);
  invite(world, guest, families(world).get('10008')!);
  const request = new pb.cs_get_family_lists({ type: 2, page: 1 });
  const { familyLists } = family.handlers!.get_family_lists!(world, guest, request) as pb.sc_get_family_lists;
  // The two families with a real inviter lead, the later one first, and 10006 appears once despite
  // two invitations. The others follow in the order in which they invited.
  expect(familyLists.map(({ fmlId }) => fmlId)).toEqual(['10006', own.id, '10005', '10007', '10008']);
});

test('a blocked player cannot send a family invitation', () => {
  found();
  const guest = world.playerOrNew(2);
  // Goes through the request handler, unlike the imported `invite` that this name hides here.
  const invite = () => {
    const request = new pb.cs_invite_user_to_family({ uid: guest.uid });
    return refusal(() => members.handlers!.invite_user_to_family!(world, player, request));
  };
  friends.handlers!.add_black_list!(world, guest, new pb.cs_add_black_list({ uid: player.uid }));
  // The refused invitation must leave no trace in the guest's list. Once the block is lifted, the
  // same request succeeds.
  expect([invite(), invitationsOf(guest)]).toEqual([expect.stringMatching('不接受'), []]);
  friends.handlers!.del_black_list!(world, guest, new pb.cs_del_black_list({ uid: player.uid }));
  expect([invite(), invitationsOf(guest).length]).toEqual([0, 1]);
});

test('a building can be unlocked only if its level is below that of the tree', () => {
  const { buildings } = found();
  const request = new pb.cs_unlock_family_build({ buildId: BaseBuild.SHOP });
  const unlock = () => refusal(() => builds.handlers!.unlock_family_build!(world, player, request));
  // Writes the donated amount directly, since a building's level follows from it. The shop has
  // enough, but the tree is still too low.
  buildings[BaseBuild.SHOP].donate = 5200;
  expect(unlock()).toBe('已达当前等级上限');
  // Raises the tree and nothing else, so the second attempt shows that the tree was what held the
  // shop back.
  buildings[BaseBuild.TREE].donate = 7900;
  expect([unlock(), buildings[BaseBuild.SHOP].open]).toEqual([0, true]);
});

test('only one member at a time can edit the map, and losing the right ends that', () => {
  const own = found();
  const deputy = world.playerOrNew(2);
  addMember(world, deputy, own);
  own.members[2].post = FamlyPost.VICE_SHAIKH;
  // The deputy has to be on the map to receive the news of changes that is checked at the end.
  enterMap(world, deputy, mapOfFamily(own), null);
  const begin = (member: Player, opt = 0) =>
    builds.handlers!.family_build_opt_status!(world, member, new pb.cs_family_build_opt_status({ opt }))!
      .status;
  // Status 0 means that editing has begun, and 2 that someone else is editing.
  expect([begin(deputy), begin(player)]).toEqual([0, 2]);
  // Losing the post frees the map for the leader. The deputy now gets 1, for a missing right, and
  // not 2.
  own.members[2].post = FamlyPost.MEMBER;
  expect([begin(player), begin(deputy)]).toEqual([0, 1]);

  // A member who loses the right while editing can still read the map, and end the editing.
  own.arranger = 2;
  const unchanged = new pb.cs_family_map_build_opt();
  expect(builds.handlers!.family_map_build_opt!(world, deputy, unchanged)!.builds).toHaveLength(4);
  begin(deputy, 1);
  // Gives the right back before the leader tries. Otherwise a 0 could come from the deputy's
  // missing right and would not prove that the editing had ended.
  own.members[2].post = FamlyPost.VICE_SHAIKH;
  expect(begin(player)).toBe(0);

  // A new item must not get the key of an item that is removed in the same request. Other players' clients would mix
  // the two up.
  own.decorations = { 308001: 1, 308002: 1 };
  // In a point of this map, `x` is the row and `y` is the column.
  const { row: x, col: y } = cellAt(1500, 980);
  const arrange = (...items: Partial<pb.mapItem>[]) =>
    builds.handlers!.family_map_build_opt!(
      world,
      player,
      new pb.cs_family_map_build_opt({ items: items.map((item) => new pb.mapItem(item)) }),
    );
  const pos = new pb.Point({ x, y });
  arrange({ buildId: 308001, pos });
  // Packs the first item and places the second on the same cell in one request. `getTime` is the
  // key of an item.
  arrange({ getTime: own.items[0].getTime, opt: ITEM_OPT.PACK }, { buildId: 308002, pos });
  // The last news to the deputy lists the removed item and the new one, so two different keys are
  // expected.
  const [, news] = told.findLast(([uid]) => uid === 2)!;
  const keys = (news as pb.sc_notify_user_build_change).builds.map(({ getTime }) => getTime);
  expect(new Set(keys).size).toBe(2);
});

test('an order costs its goods, or leaves for missing ones, and gives its reward once', () => {
  const own = found();
  const other = world.playerOrNew(2);
  addMember(world, other, own);
  const { gettime, orderItemInfo } = openOrders().order![0];
  const request = new pb.cs_submit_family_order({ gettime });
  const deliver = () => refusal(() => orders.handlers!.submit_family_order!(world, player, request));
  // Without any goods the plain delivery is refused, and the order stays open for the next
  // attempt.
  take(world, player, allMaterials(player));
  expect(deliver()).toBe(1201010);

  // The player gets one piece too few of the first item and exactly enough of the others, so
  // leaves have to replace a single piece.
  const [short, ...rest] = orderItemInfo;
  give(world, player, [
    { id: short.itemId, cnt: short.need - 1 },
    ...rest.map(({ itemId, need }) => ({ id: itemId, cnt: need })),
  ]);
  give(world, player, [{ id: LEAVES, cnt: 100 }]);
  // Noted after the gifts and before the delivery, so that the differences below come from the
  // delivery alone.
  const [leaves, contribution] = [count(player, LEAVES), count(player, CONTRIBUTION)];
  const reply = orders.handlers!.submit_family_order_leaves!(
    world,
    player,
    new pb.cs_submit_family_order_leaves({ gettime }),
  )!;
  // One missing piece costs its price in leaves once. The goods that the player did have are used
  // up.
  expect(leaves - count(player, LEAVES)).toBe(row('materialBag', short.itemId)!.buy);
  expect(orderItemInfo.every(({ itemId }) => count(player, itemId) === 0)).toBe(true);
  // The reward also counts towards the member's total contribution.
  expect(own.members[1]).toMatchObject({ post: FamlyPost.SHAIKH, ctrbTotal: reply.rewardInfo![0].cnt });
  expect(deliver()).toBe('这个订单已经不在啦~');
  expect(count(player, CONTRIBUTION) - contribution).toBe(reply.rewardInfo![0].cnt);
  // The other member is told of the progress. The player who delivered has the reply instead and
  // gets no notice.
  expect(orderNews()).toMatchObject([[2, { finishCnt: 1 }]]);
});

/**
 * Defined below its first use. That works because the tests run after the whole module has been
 * evaluated.
 */
const openOrders = () =>
  orders.handlers!.get_family_order_info!(world, player, new pb.cs_get_family_order_info())!;
const orderNews = () => told.filter(([, news]) => news instanceof pb.sc_family_order_notify);

test('a family gets seventy orders a week, for goods that a member can produce, and new ones on Monday', () => {
  // A very high tree and a player without experience. Orders must suit what the member can
  // produce, not the level of the tree.
  found().buildings[BaseBuild.TREE].donate = 1e7;
  take(world, player, [{ id: EXPERIENCE, cnt: count(player, EXPERIENCE) }]);
  give(world, player, [{ id: LEAVES, cnt: 1e6 }]);
  for (let left = 70; left > 0; left--) {
    const open = openOrders().order!;
    // Three orders are open as long as enough are left. With two left there are two, then one.
    expect(open).toHaveLength(Math.min(3, left));
    const asked = open.flatMap(({ orderItemInfo }) =>
      orderItemInfo!.map(({ itemId }) => goodsLevel(itemId!)),
    );
    expect(Math.max(...asked)).toBeLessThanOrEqual(10);
    // Leaves stand in for the goods, which the player does not have.
    const request = new pb.cs_submit_family_order_leaves({ gettime: open[0].gettime });
    orders.handlers!.submit_family_order_leaves!(world, player, request);
  }
  expect(openOrders()).toEqual({ finishCnt: 70, order: [] });
  // Passes a single Monday, so there is one notice, with the count back at 0 and three new orders.
  world.clock.advance(7 * DAY);
  expect(orderNews()).toMatchObject([[1, { finishCnt: 0, order: { length: 3 } }]]);
});

test('a player can delete a seventh of the week’s orders a day, in all families together', () => {
  // Deletes the first open order. Gives 0, or the reason for the refusal.
  const drop = () => {
    const request = new pb.cs_del_family_order({ gettime: openOrders().order![0].gettime });
    return refusal(() => orders.handlers!.del_family_order!(world, player, request));
  };
  const left = ['10001', '10002'].map((id) => {
    addMember(world, player, families(world).get(id)!);
    // Deletes until the first refusal; the condition does all the work.
    while (drop() === 0);
    // Read before the player leaves, because the orders belong to the family.
    const { finishCnt } = openOrders();
    removeMember(world, player, families(world).get(id)!);
    return finishCnt;
  });
  // A seventh of 70 is 10. A deleted order counts as finished, so the first family shows 10. The
  // second shows 0, because the player's allowance was already used up.
  expect(left).toEqual([10, 0]);
  addMember(world, player, families(world).get('10002')!);
  expect(drop()).toMatch(/明天再来/);
  world.clock.advance(DAY);
  expect(drop()).toBe(0);
});

test('deleting a family deletes all its data, and a start deletes what earlier versions left', () => {
  const own = found();
  // This call and the two below each create a record for the family, in addition to the family
  // itself.
  openOrders();
  sendToChannel(world, player, { chatType: 3, special: 0, content: '再见' });
  postFamilyNotice(world, own, '小鱼走了', 1);
  // Names the kinds of saved records that have an entry under this family's id. `lastFamilies` is
  // left out of the comparison.
  const kept = () =>
    Object.entries(world.toSave().records)
      .filter(([kind, records]) => kind !== 'lastFamilies' && own.id in records)
      .map(([kind]) => kind)
      .sort();
  expect(kept()).toEqual(['families', 'familyLines', 'familyNotices', 'familyOrders']);
  // A deep copy, so that deleting the family below does not change it too.
  const before = structuredClone(world.toSave());
  family.handlers!.delete_family_info!(world, player, new pb.cs_delete_family_info());
  expect(kept()).toEqual([]);
  // Removes just the family itself from the copy. Its orders, chat lines and notices stay behind
  // without an owner, and the start of the new world has to delete them.
  delete before.records.families[own.id];
  world = worldOf([family], undefined, new World(before));
  expect(kept()).toEqual([]);
});

test('joining another family does not reset the limits on donations and orders', () => {
  give(
    world,
    player,
    [LEAVES, FAIRY_BEANS].map((id) => ({ id, cnt: 1e6 })),
  );
  // Whether a donation was accepted, which the reply tells by `flag` 1.
  const donate = () =>
    builds.handlers!.family_donate!(
      world,
      player,
      new pb.cs_family_donate({ buildId: BaseBuild.TREE, level: 1 }),
    )!.flag === 1;
  const deliver = () => {
    const request = new pb.cs_submit_family_order_leaves({ gettime: openOrders().order![0].gettime });
    return refusal(() => orders.handlers!.submit_family_order_leaves!(world, player, request)) === 0;
  };
  // Tries an action a number of times and counts the successes, so a refused attempt does not stop
  // the series.
  const howOften = (act: () => boolean, times: number) =>
    Array.from({ length: times }, act).filter(Boolean).length;
  // Repeats the same attempts in two families on the same day. 20 donations are more than the
  // daily limit allows.
  const accepted = ['10001', '10002'].map((id) => {
    addMember(world, player, families(world).get(id)!);
    const counts = [howOften(donate, 20), howOften(deliver, 40)];
    removeMember(world, player, families(world).get(id)!);
    return counts;
  });
  const { donateBaseCnt, donateVipCnt } = donationLimits(player);
  // The first family uses up the donations, and the second gets none. Orders are limited to 70 for
  // the player: 40 in the first family leave 30 of the 40 attempts in the second.
  expect(accepted).toEqual([
    [donateBaseCnt + donateVipCnt, 40],
    [0, 30],
  ]);
});

test('the shop sells what its level allows, up to a limit a day', () => {
  const { buildings } = found();
  const buy = (itemId: number, num: number) =>
    refusal(() =>
      shop.handlers!.family_shop_buy_item!(world, player, new pb.cs_family_shop_buy_item({ itemId, num })),
    );
  give(world, player, [{ id: CONTRIBUTION, cnt: 1000 }]);
  const before = count(player, CONTRIBUTION);
  // Without donations the shop has not reached level 1 yet.
  expect(buy(1511002, 1)).toBe('商店1级上架');
  buildings[BaseBuild.SHOP].donate = 5200;
  // The first item needs level 2. Of the second one, two pieces pass, but two more would make
  // four, above the daily limit of three.
  expect([buy(1500003, 1), buy(1511002, 2), buy(1511002, 2)]).toEqual(['商店2级上架', 0, '商品已售罄~']);
  // The shop on the family's map sells five of these a week, and counts the two bought here.
  const four = new pb.cs_common_shop_buy_item({ id: 20004, num: 4 });
  const buyFour = () => commonShop.handlers!.common_shop_buy_item!(world, player, four);
  expect(refusal(buyFour)).toBe('商品已售罄~');
  world.clock.advance(DAY);
  // The new day allows three more. The five pieces cost 450 in total, or 90 each, so the refused
  // purchases took nothing.
  expect([buy(1511002, 3), before - count(player, CONTRIBUTION)]).toEqual([0, 450]);
});
