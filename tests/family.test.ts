/*
 * Plays the life of a family through the client, from founding and joining to donating, trading,
 * expelling and dissolving, and checks both the screen and the server's state. The tests share one
 * playground but use different players, so that the families of one do not disturb another. What
 * other members do is imitated by changing the world directly or by pushing a message, and
 * refusals are planned just before the tap that should meet them. The list of received requests is
 * shared too, so exact counts rely on no other test sending the same request.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { ChatType } from '#rules/chat';
import { BaseBuild, FamlyPost } from '#rules/family';
import { cellAt } from '#rules/hexGrid';
import { profile } from '#server/account';
import { families, familyOf, membersOf } from '#server/family/register';
import builds from '#server/familyBuilds';
import { invitationsOf } from '#server/familyMembers';
import { allMaterials, count, take } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';

const FINDER = 'familyAc.FamilyAcModule';
const BADGE = 'familyBadge.FamilyBadgePanel';
const SHOP = 'familyShop.FamilyShopModule';
const MEMBERS = 'dialog.members';
const LEAVES = 9900002;
const CONTRIBUTION = 9900010;
const COUPON = 1511002;
const FLAG = 308001;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
const ownFamily = (uid: number) => familyOf(playground.server.world, recordOf(uid));
/**
 * This counts the requests of all players since the playground was opened, not those of one player
 * or one test.
 */
const sent = (name: string) => playground.server.interceptor!.received.filter((each) => each.name === name);

/** The client learns that the family is gone when it asks for it. */
async function enterAlone(uid: number) {
  const player = await playground.enterAdvanced(uid);
  // The player must belong to a family after entering, or reading its id throws. Only the server's
  // register changes here, so the client still believes in the family until the tap below.
  families(playground.server.world).delete(ownFamily(uid)!.id);
  await player.tap('main.btnFamily');
  return player;
}

/** A member edits the family's map while others are on it. */
function placeFlag(uid: number): void {
  const { world } = playground.server;
  const { family_build_opt_status: take, family_map_build_opt: arrange } = builds.handlers!;
  // The cell's row travels as x and its column as y. Exchanging them would put the flag into
  // another cell.
  const { row: x, col: y } = cellAt(1500, 980);
  const items = [new pb.mapItem({ buildId: FLAG, pos: new pb.Point({ x, y }) })];
  // The arrangement has to stand between the two status requests. The callback is synchronous, so
  // nothing else can run on the server between the three steps.
  world.runTransaction(() => {
    take!(world, recordOf(uid), new pb.cs_family_build_opt_status());
    arrange!(world, recordOf(uid), new pb.cs_family_map_build_opt({ items }));
    take!(world, recordOf(uid), new pb.cs_family_build_opt_status({ opt: 1 }));
  });
}

test('a player founds a family, accepts a second player, makes them the chief and leaves', async () => {
  const [founder, guest] = await Promise.all([enterAlone(181), enterAlone(182)]);
  // Counted before the founding, so that the difference below shows the whole price.
  const leaves = count(recordOf(181), LEAVES);
  await founder.waitFor(`${FINDER}.list[0]`);
  await founder.tap(`${FINDER}.btnCreate`);
  await founder.tap('dialog.btnAgree');
  // This name is already taken, so the first attempt is refused and the dialog stays open for
  // another name.
  await founder.write('dialog.inputMint', '一起种花吧');
  await founder.write('dialog.inputName', '橡果议会');
  await founder.tap('dialog.btnCreate');
  await founder.waitForText('words.txt', /^这个名字已经有人用啦，换一个吧~$/);
  await founder.tap('dialog.inputName');
  // Selecting everything first makes the new name replace the refused one instead of being added
  // to it.
  await founder.page.keyboard.press('Control+A');
  await founder.page.keyboard.type('小小花园');
  await founder.tap('dialog.btnChange');
  // List positions start at 0, so badgeList[2] is the third badge, saved as 1003, and boardList[4]
  // the fifth board, saved as 2005.
  for (const part of ['badgeList[2]', 'boardList[4]', 'btnSure']) await founder.tap(`${BADGE}.${part}`);
  await founder.waitUntilGone(`${BADGE}.btnSure`);
  await founder.tapTwice('dialog.btnCreate');
  await founder.waitForModules();
  expect(ownFamily(181)).toMatchObject({ name: '小小花园', badgeType: 1003, badgeBase: 2005 });
  // Two requests are right: one for the refused name, and one for the double tap, whose second
  // half must not send another. The 1000 leaves are paid once.
  expect([leaves - count(recordOf(181), LEAVES), sent('create_family').length]).toEqual([1000, 2]);

  await guest.write(`${FINDER}.inputName`, '小小');
  await guest.tap(`${FINDER}.btnSearch`);
  await guest.waitForText(`${FINDER}.txLeaderName`, /^园丁181$/);
  await guest.tap(`${FINDER}.btnJoin`);
  // A tap returns before the server has dealt with the request, so the state is polled. The
  // founder's list also needs the applicant to be there before it is opened.
  await expect.poll(() => ownFamily(181)!.applicants).toContain(182);

  await founder.tap('main.btnFamily');
  await founder.waitFor('main.btnDonate');
  await founder.tap('main.btnInfo');
  await founder.tap(`${MEMBERS}.btnList`);
  // The row is looked up in the server's order of applicants when it is needed, since others may
  // have applied as well. For a player who has not applied, indexOf gives -1 and the path matches
  // no row.
  const rowOf = (uid: number) => `dialog.list[${ownFamily(181)!.applicants.indexOf(uid)}]`;
  await founder.tap(`${rowOf(182)}.deny`);
  // The caption returns to its first wording after the refusal, which shows that the guest may
  // apply again.
  await guest.waitForText(`${FINDER}.btnJoin.caption`, /^加入家族$/);
  await guest.tap(`${FINDER}.btnJoin`);
  await expect.poll(() => ownFamily(181)!.applicants).toContain(182);
  // The dialog is closed and opened again after the second application has arrived, so the row is
  // tapped in a fresh list.
  await founder.tap('dialog.btnClose');
  await founder.tap(`${MEMBERS}.btnList`);
  await founder.tap(`${rowOf(182)}.agree`);
  await guest.tap('dialog.btnSure');
  await guest.waitForText('main.txtName', /^小小花园$/);
  await founder.tap('dialog.btnClose');
  await founder.waitFor(`${MEMBERS}.list[1]`);
  await founder.tap('dialog.btnClose');
  await founder.waitForText('main.htmlLine', /\/2/);
  await founder.tap('main.btnDonate');
  await founder.tap('dialog.buildings.btnDonate');
  await founder.tap('dialog.list[0].donate');
  // The guest has tapped nothing since joining, so the new value must have reached this client
  // because of the founder's donation.
  await guest.waitForText('main.txtLiveness', /^10$/);
  await founder.tap('dialog.btnClose');
  await founder.tap('dialog.btnClose');
  placeFlag(181);
  await founder.tap('main.btnInfo');

  // The planned refusal shows only after the founder has confirmed the dialog about the other
  // leader's text. The input must then fall back to that saved text, and not keep the founder's
  // own draft.
  await playground.control('fail', { uid: 181, name: 'change_family_info', id: 0, desc: '不行' });
  await founder.tap(`${MEMBERS}.detail.btnChange`);
  await founder.write(`${MEMBERS}.detail.inputMini`, '换一句');
  // Another leader saves a change first.
  const { world } = playground.server;
  world.runTransaction(() => update(ownFamily(181)!, { declaration: '天天浇水' }));
  await founder.tap(`${MEMBERS}.detail.btnChange`);
  await founder.waitForText('dialog.txt', /天天浇水/);
  await founder.tap('dialog.btnSure');
  await founder.waitForText('words.txt', /^不行$/);
  await founder.waitForText(`${MEMBERS}.detail.inputMini`, /^天天浇水$/);

  await founder.tap(`${MEMBERS}.btnCon`);
  await founder.waitFor('dialog.btnCheckBox');
  // The level changes while the dialog is open. If saving sent back the level that the dialog had
  // read earlier, the 40 would be lost, so the check below wants both the new level and the ticked
  // box.
  world.runTransaction(() => update(ownFamily(181)!, { minLvl: 40 }));
  await founder.tap('dialog.btnCheckBox');
  await founder.tap('dialog.btnSure');
  await founder.waitForText('words.txt', /^申请条件设置成功$/);
  expect(ownFamily(181)).toMatchObject({ minLvl: 40, accept: 1 });
  world.runTransaction(() => update(ownFamily(181)!, { accept: 0 }));
  await founder.tap('dialog.btnClose');

  await founder.tap(`${MEMBERS}.list[1]`);
  await founder.tap(`${MEMBERS}.detail.btnAppoint`);
  await founder.tap('dialog.list[0]');
  // The guest's post changes while the founder is choosing. The first confirmation is therefore
  // answered with a notice, the mark has to appear in the third row, and the founder has to choose
  // again before the chief changes.
  world.runTransaction(() => update(ownFamily(181)!.members[182], { post: FamlyPost.ELDER }));
  await founder.tap('dialog.btnSure');
  await founder.waitForText('words.txt', /^园丁182刚刚成为长老啦~$/);
  await founder.waitForText('dialog.list[2].board', /apdi1/);
  await founder.tap('dialog.list[0]');
  await founder.tap('dialog.btnSure');
  await founder.waitForText('dialog.list[0].board', /apdi1/);
  await founder.tap('dialog.btnClose');
  await founder.waitForText(`${MEMBERS}.list[0].txName`, /^园丁182$/);
  await founder.waitForText(`${MEMBERS}.detail.txMemberName`, /^族长: 园丁182$/);
  await founder.tap(`${MEMBERS}.btnLeave`);
  await founder.tap('dialog.btnLeave');
  await founder.waitFor('main.btnProduce');
  // The founder now has no family at all, while the family lives on under the guest.
  expect([ownFamily(181), ownFamily(182)!.members[182].post]).toEqual([undefined, FamlyPost.SHAIKH]);

  // There is nothing left to place, since the founder has placed the only item.
  await guest.tap('main.btnEdit');
  await guest.waitFor('mapEditor.imgNone');
  // A placed item's node on the map is named after its getTime, so this finds the very flag that
  // the founder placed.
  await guest.waitFor(`map.${ownFamily(182)!.items[0].getTime}`);

  // The message arrives while the guest is in the editor. The editor has to close without a tap,
  // which the return of the edit button shows.
  const demotion = { type: 3, post: FamlyPost.MEMBER };
  await playground.control('push', { uid: 182, name: 'family_member_notify', fields: demotion });
  await guest.waitForText('words.txt', /^当前权限不能进行家族布置~$/);
  await guest.waitFor('main.btnEdit');
});

test('a donation counts for the building that it was sent to, and orders are delivered or paid', async () => {
  const uid = 183;
  const player = await playground.enterAdvanced(uid);
  const contribution = count(recordOf(uid), CONTRIBUTION);
  await player.tap('main.btnFamily');
  await player.tap('main.btnDonate');
  await player.tap('dialog.buildings.list[2]');
  await player.tap('dialog.buildings.btnUnlock');
  await player.tap('dialog.buildings.btnDonate');
  // The callback sends the donation itself and then selects another building while the reply is
  // held back. The reply must be booked on the building it was meant for: list[2] shows 40 and
  // list[0] stays at 0.
  await playground.beforeReply(uid, 'family_donate', async () => {
    await player.tapTwice('dialog.list[1].donate');
    await player.tap('dialog.btnClose');
    await player.tap('dialog.buildings.list[0]');
  });
  await player.tap('dialog.buildings.btnDonate');
  await player.waitForText('dialog.htmlTx', /捐献次数:2\/3/);
  await player.tap('dialog.btnClose');
  await player.waitForText('dialog.buildings.list[2].htmlExp', /^40\/4500$/);
  await player.waitForText('dialog.buildings.list[0].htmlExp', /^0\/7900$/);
  expect(ownFamily(uid)!.buildings[BaseBuild.SHOP].donate).toBe(40);
  expect(count(recordOf(uid), CONTRIBUTION) - contribution).toBe(500);
  await player.tap('dialog.btnClose');
  await player.waitForModules();

  await player.tap('ticker');
  await player.tap('chat.ChatModule.tab3');
  await player.waitForText('chat.ChatModule.chatPanel.1.txContent', /^园丁183为神秘商店捐献，建筑经验\+40~$/);
  // One news line and no second one means that the double tap donated only once.
  expect(await player.page.evaluate("game.where('chat.ChatModule.chatPanel.2')")).toBeFalsy();
  await player.tap('chat.ChatModule.btnClose');
  await player.waitForModules();

  // The refused request must leave no dialog behind. The same tap works the second time, because
  // the refusal applies to a single request.
  await playground.control('fail', { uid, name: 'get_family_order_info', id: 0, desc: '稍后再试' });
  await player.tap('main.btnOrder');
  await player.waitForText('words.txt', /^稍后再试$/);
  await player.waitForModules();
  await player.tap('main.btnOrder');
  await player.waitForText('dialog.txCount', /^70$/);
  await player.tap('dialog.list[0].btnDelete');
  await player.tap('dialog.btnSure');
  await player.waitForText('dialog.txCount', /^69$/);

  // Both taps fall before the reply, when the client does not yet know that the order is done. The
  // count goes from 69 to 68, not to 67.
  await playground.beforeReply(uid, 'submit_family_order', () =>
    player.tapTwice('dialog.list[0].btnDelivery'),
  );
  // The donation has already brought 500, so only a larger total shows that the order was
  // credited.
  await expect.poll(() => ownFamily(uid)!.members[uid].ctrbTotal).toBeGreaterThan(500);
  const delivered = ownFamily(uid)!.members[uid].ctrbTotal;
  await player.takeReward();
  await player.waitForText('dialog.txCount', /^68$/);

  // With no materials left, the next order cannot be delivered with goods, and the client offers
  // to settle it with leaves.
  take(playground.server.world, recordOf(uid), allMaterials(recordOf(uid)));
  await player.settle();
  await player.tap('dialog.list[0].btnDelivery');
  // The text is an x followed by the price, so slicing off the first character turns x25 into 25.
  const cost = Number((await player.waitForText('dialog.txCost.txtNum', /^x\d+$/)).slice(1));
  const leaves = count(recordOf(uid), LEAVES);
  await player.tapTwice('dialog.btnCom');
  await expect.poll(() => ownFamily(uid)!.members[uid].ctrbTotal).toBeGreaterThan(delivered);
  // The leaves fall by exactly the price shown, and the double tap sends one request.
  expect([leaves - count(recordOf(uid), LEAVES), sent('submit_family_order_leaves').length]).toEqual([
    cost,
    1,
  ]);
});

/** Drags a list upwards until one of its cells shows that text. */
async function dragUntil(player: Player, list: string, cell: string, text: string): Promise<void> {
  const { page } = player;
  // The drag is part of the poll, so each failed comparison drags again, from 90% to 10% of the
  // list's height, until the text matches or the poll times out. The first drag comes before the
  // first look.
  await expect
    .poll(async () => {
      const { x, y, width, height } = (await page.evaluate((path) => window.game.where(path), list))!;
      await page.mouse.move(x + width / 2, y + height * 0.9);
      await page.mouse.down();
      await page.mouse.move(x + width / 2, y + height * 0.1, { steps: 5 });
      await page.mouse.up();
      await player.settle();
      return page.evaluate((path) => window.game.text(path), list + cell);
    })
    .toBe(text);
}

test('a player alone is invited, buys, applies elsewhere, expels members and dissolves the family', async () => {
  const uid = 184;
  const { world } = playground.server;
  const player = await enterAlone(uid);
  // Invitations arrive as the server's clock advances, so the clock moves on a minute at a time
  // until there are two.
  while (invitationsOf(recordOf(uid)).length < 2) await playground.control('clock', { advance: 60 });
  await player.waitFor(`${FINDER}.list[0]`);
  await playground.control('fail', { uid, name: 'get_family_lists', id: 0, desc: '稍后再试' });
  await player.tap(`${FINDER}.tab3`);
  await player.waitForText('words.txt', /^稍后再试$/);
  await player.tap(`${FINDER}.tab3`);
  await player.waitForText(`${FINDER}.txFamilyName`, /^鹿角下午茶$/);
  // On this tab the button passes over the invitation shown, and the next family's name appears.
  await player.tap(`${FINDER}.btnCreate`);
  await player.waitForText(`${FINDER}.txFamilyName`, /^白帆渡口$/);
  await player.tap(`${FINDER}.btnJoin`);
  await player.tap('dialog.btnSure');
  await player.waitForText('main.txtName', /^白帆渡口$/);

  // The first chat message does not hide older news.
  const greeting = { chatType: ChatType.FAMILY, sendUid: 990002, sendNick: '船长', content: '你来啦' };
  await playground.control('push', { uid, name: 'notify_chat_msg', fields: { msg: greeting } });
  await player.tap('ticker');
  await player.tap('chat.ChatModule.tab3');
  await player.waitForText('chat.ChatModule.chatPanel.1.txContent', /捐献，建筑经验/);
  await player.tap('chat.ChatModule.btnClose');
  await player.waitForModules();

  // The order of the ids matters, since the results are unpacked and compared by position.
  const held = () => [COUPON, CONTRIBUTION].map((id) => count(recordOf(uid), id));
  const [coupons, contribution] = held();
  await player.open(SHOP);
  await player.waitForText(`${SHOP}.list[3].txDesc`, /^今日剩余:3$/);
  await player.tap(`${SHOP}.list[3]`);
  await player.tap('dialog.btnMax');
  await player.tapTwice('dialog.btnSure');
  await player.waitFor(`${SHOP}.list[3].iSellout`);
  // Three were left for today, so the maximum is three coupons at 90 each, 270 in all. A second
  // purchase from the double tap would show here.
  expect(held()).toEqual([coupons + 3, contribution - 270]);
  await player.tap(`${SHOP}.btnClose`);
  await player.tap('main.btnInfo');
  await player.tap(`${MEMBERS}.btnLeave`);
  await player.tap('dialog.btnLeave');
  await player.waitFor('main.btnProduce');

  await player.tap('main.btnFamily');
  await player.tap(`${FINDER}.tab2`);
  await player.tap(`${FINDER}.list[1]`);
  // Two refusals in a row show that the button still works after the first one.
  for (const desc of ['已经满啦', '还是满的']) {
    await playground.control('fail', { uid, name: 'family_apply_operation', id: 0, desc });
    await player.tap(`${FINDER}.btnJoin`);
    await player.waitForText('words.txt', new RegExp(desc));
    await player.catchUp();
  }
  // Only the last two requests count, since earlier tests and steps have sent the same kind. Both
  // must name the family that was selected, so a refusal must not change the selection.
  const applied = sent('family_apply_operation').slice(-2);
  expect(applied.map(({ fields }) => fields)).toMatchObject([{ fmlId: '10002' }, { fmlId: '10002' }]);
  // Row 24 is the twenty-fifth family and comes into view only by dragging the list.
  await dragUntil(player, `${FINDER}.list`, '[24].txName', '针线与花');
  await player.write(`${FINDER}.inputName`, '蒲公英');
  await player.tap(`${FINDER}.btnSearch`);
  await player.waitForText(`${FINDER}.txFamilyName`, /^蒲公英邮局$/);
  await player.tap(`${FINDER}.btnJoin`);
  await expect.poll(() => sent('family_apply_operation').at(-1)!.fields).toMatchObject({ fmlId: '10003' });
  // The application is answered after some time on the server's clock, so the clock is moved
  // before the dialog is expected.
  await playground.control('clock', { advance: 6 });
  await player.tap('dialog.btnSure');
  await player.waitForText('main.txtName', /^蒲公英邮局$/);

  // The player is made the chief of fifteen, of whom ten are listed at first.
  world.runTransaction(() => {
    for (const [id, member] of Object.entries(ownFamily(uid)!.members))
      member.post = Number(id) === uid ? FamlyPost.SHAIKH : FamlyPost.MEMBER;
  });
  // The new posts were written straight into the world, so a message tells the client that the
  // player's post has changed.
  await playground.control('push', { uid, name: 'family_member_notify', fields: { type: 3, post: 1 } });
  await player.tap('main.btnInfo');
  await player.tap(`${MEMBERS}.list[1]`);
  // The pattern accepts any text, because the name is not known beforehand. It is read before the
  // expulsion so that its absence can be checked afterwards.
  const nick = await player.waitForText(`${MEMBERS}.list[1].txName`, /./);
  await player.tap(`${MEMBERS}.detail.btnExpel`);
  await player.tap('dialog.btnSure');
  await player.waitForText(`${MEMBERS}.detail.txMemberName`, /^族长: 园丁184$/);
  const nicks = membersOf(world, ownFamily(uid)!).map((member) => profile(member).nick);
  expect([nicks.length, nicks.includes(nick)]).toEqual([14, false]);
  // Fourteen members remain, so index 13 is the last one. It lies beyond the ten listed at first
  // and appears only if the list loads more.
  await dragUntil(player, `${MEMBERS}.list`, '[13].txName', nicks[13]);

  // The family is emptied down to its chief before it is dissolved.
  world.runTransaction(() => {
    const family = ownFamily(uid)!;
    family.members = { [uid]: family.members[uid] };
  });
  // Changing tabs and coming back shows the member panel anew after the members were replaced on
  // the server.
  await player.tap('dialog.tab2');
  await player.tap('dialog.tab1');
  await player.tap(`${MEMBERS}.detail.btnDissolve`);
  await player.tap('dialog.btnSure');
  await player.waitFor('main.btnProduce');
  await player.waitForModules();
  expect(families(world).has('10003')).toBe(false);
});
