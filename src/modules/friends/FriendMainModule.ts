/*
 * Runs the friend screen, where one list serves five views. A tab leads through showTab to
 * showView, which stores the view type, arranges the screen and fills the list, either from the
 * player's own lists or with players to add. Gifts, requests and answers go through FriendManager,
 * and the list is drawn again after the reply. The stored view type decides how rows look and
 * which results may still be shown, so it has to be set before the list is filled.
 */
import * as alert from '#clientCore/alert/alert';
import { ChatType } from '#clientCore/chat/ChatManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { MapManager } from '#clientCore/map/MapManager';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import { globalEvent } from '#core/event/globalEvent';
import { TimeUtil } from '#core/util/TimeUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { List } from '#engine/List';
import type { pb } from '#pb';
import { PRIVILEGE } from '#rules/flowerPet';
import { AGREE, REFUSE } from '#rules/friends';
import { FriendMainUI } from '#ui/friends/FriendMainUI';
import { FriendItem, Gift, type Row, uidOf, userOf } from './FriendItem';
import { ViewType } from './ViewType';

const { FRIEND_DELETE, FRIEND_LIST, FRIEND_FIND, FRIEND_APPLY, FRIEND_BLACK_LIST } = ViewType;
/**
 * Turns a tab's index into its view. FRIEND_DELETE has no tab, as it is a mode of the friend list
 * that a button opens.
 */
const TAB_VIEWS = [FRIEND_LIST, FRIEND_FIND, FRIEND_APPLY, FRIEND_BLACK_LIST];
/** The list's place and size. */
const PLACE = { x: 84, y: 122, width: 979, height: 400 };
/** The height of the search bar. The list begins below the bar while that is visible. */
const SEARCH_BAR = 60;

export class FriendMainModule extends viewOf(FriendMainUI) {
  private readonly friends = FriendManager.instance;
  private viewType: number = FRIEND_LIST;
  private readonly tabs = this.bindTabs([this.tab1, this.tab2, this.tab3, this.tab4], this.showTab);
  private readonly list = this.bindList(this.makeList(), {
    render: (cell, row: Row) => cell.setInfo(row, this.viewType),
    keyOf: uidOf,
    taps: {
      imgHead: (row, cell) => UserInfoTip.showTips(cell.imgHead, userOf(row)),
      btnVisit: (row) => this.visit(uidOf(row)),
      btnChat: (row) => this.chat(userOf(row)),
      // The cell knows which gift state its button shows, so the tap acts on what the player saw.
      btnGive: (row, cell) => this.exchangeGift(uidOf(row), cell.gift),
      btnDelete: (row) => this.askToPart(userOf(row)),
      btnAdd: (row) => this.add([uidOf(row)]),
      btnRej: (row) => this.answer(REFUSE, [uidOf(row)]),
      btnAgree: (row) => this.answer(AGREE, [uidOf(row)]),
      btnCancelBlock: (row) => this.askToUnblock(uidOf(row)),
    },
  });

  override init(): void {
    this.addPreLoad(xls.load('friendLevel'));
    this.addPreLoad(xls.load('beautifulLevel'));
  }

  override onPreloadOver(): void {
    this.imgSelect.visible = LocalInfo.friendRefuse;
    // Selecting a tab draws the first rows, so this waits until the tables from init are loaded.
    this.tabs.select(TAB_VIEWS.indexOf(FRIEND_LIST));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.lbLink, () => this.tabs.select(TAB_VIEWS.indexOf(FRIEND_FIND)));
    // These two buttons switch between the list and its delete mode. They skip showTab, so the
    // list keeps its scroll position and is not loaded again.
    this.onClick(this.btnList, () => this.showView(FRIEND_DELETE));
    this.onClick(this.btnDelete, () => this.showView(FRIEND_LIST));
    this.onClick(this.imgCheck, this.changeRefusal);
    this.onClick(this.btnAllGet, this.claimAll);
    this.onClick(this.btnAllGive, this.giveAll);
    this.onClickOrEnter(this.btnFind, this.inputName, this.find);
    this.onClick(this.btnRefresh, () => void this.recommendOthers());
    this.onClick(this.btnAllAdd, this.addAll);
    this.onDeliberateClick(this.btnAllAgree, () => this.answerAll(AGREE));
    this.onDeliberateClick(this.btnAllRefuse, () => this.answerAll(REFUSE));
    this.inputName.on(Events.FOCUS, this, this.showPrompt);
    this.inputName.on(Events.BLUR, this, this.showPrompt);
    this.onEvent(globalEvent.FRIEND_INFO_CHANGE, this.showRows);
    // When a day begins, gifts given the day before no longer count as today's, so the gift
    // buttons must be drawn again.
    this.onEvent('day_began', this.showRows);
    this.everyMinute(() => this.friends.refreshFriendList(true));
  }

  // ---- drawing

  private makeList(): List<FriendItem> {
    const list = new List<FriendItem>();
    list.pos(PLACE.x, PLACE.y).size(PLACE.width, PLACE.height);
    Object.assign(list, { repeatX: 1, spaceY: 8, vScrollBarSkin: '', itemRender: FriendItem });
    // Insert the list directly after boxFind, so that it is drawn over that box but below the
    // children that follow.
    return this.addChildAt(list, this.children.indexOf(this.boxFind) + 1);
  }

  private showTab(index: number): void {
    this.list.scrollTo(0);
    this.showView(TAB_VIEWS[index]);
    // Reload: the server does not report when friends go online or offline.
    if (this.viewType === FRIEND_LIST) void this.friends.refreshFriendList();
  }

  private showView(type: number): void {
    this.viewType = type;
    // Ordered like ViewType: type 3, FRIEND_APPLY, shows boxApply.
    const boxes = [this.btnDelete, this.boxList, this.boxFind, this.boxApply, this.boxBlackList];
    for (const [index, box] of boxes.entries()) box.visible = index === type;
    // In the search view, the list starts at 122 + 60 = 182 and is 400 - 60 = 340 high. Its lower
    // edge stays at 522 in both cases.
    const above = type === FRIEND_FIND ? SEARCH_BAR : 0;
    this.list.y = PLACE.y + above;
    this.list.height = PLACE.height - above;
    this.mcFriendLimitInfo.visible = type !== FRIEND_BLACK_LIST;
    // The search view has its own way to fill the list, because showRows leaves its rows alone.
    if (type === FRIEND_FIND) void this.showRecommended();
    else this.showRows();
  }

  /** Fills the list from the player's own lists. Search results stay as they are. */
  private showRows(): void {
    const { viewType, friends } = this;
    if (viewType === FRIEND_APPLY) {
      this.list.array = friends.applyList;
      this.lbDesc.visible = this.list.length === 0;
    } else if (viewType === FRIEND_BLACK_LIST) {
      this.list.array = friends.blackList;
      this.txtNoBlack.visible = this.list.length === 0;
      // The limit may not be known yet and then shows as 0.
      this.txtBlackListLimitNum.text = `${this.list.length}/${friends.blackLimit ?? 0}`;
    } else if (viewType !== FRIEND_FIND) {
      this.showFriends();
    }
    // This also runs while the search view is open, since its button to add everyone depends on
    // the number of friends.
    this.updateLimit();
  }

  private showFriends(): void {
    this.list.array = this.friends.friendList;
    const isLonely = this.list.length === 0;
    this.lbDec1.visible = this.lbLink.visible = isLonely;
    this.btnList.disabled = isLonely;
    // Without friends there is nobody to delete, so the normal list returns. showView calls this
    // method again, but the view type is FRIEND_LIST by then, so it ends after one more round.
    if (isLonely && this.viewType === FRIEND_DELETE) this.showView(FRIEND_LIST);
  }

  private updateLimit(): void {
    const { friendNum, friendLimit = 0 } = this.friends;
    this.lbLimit.text = `${friendNum}/${friendLimit}`;
    this.txtExAddNum.text = `(+${FlowerPetInfo.getPrivilegeByType(PRIVILEGE.MORE_FRIENDS)})`;
    // While the limit is unknown it counts as 0, and 0 >= 0 keeps the button disabled. A full
    // list, such as 50/50, disables it too.
    this.btnAllAdd.disabled = friendNum >= friendLimit;
  }

  // ---- rows

  private visit(uid: number): void {
    this.destroy();
    void MapManager.enterHome(uid);
  }

  /** Keeps this screen open until the chat is shown. Otherwise the map would be restored for a moment in between. */
  private async chat({ userid: uid, nick, headImage: head, headFrame: frame }: pb.UserBase): Promise<void> {
    await ModuleManager.open('chat.ChatModule', { chatType: ChatType.PRIVATE, uid, nick, head, frame });
    this.destroy();
  }

  private askToPart({ userid, nick }: pb.UserBase): void {
    // Passed on as a callback, so that the request waits for the player's answer.
    const part = () => this.friends.deleteFriend(userid);
    alert.showSmall(`是否解除与${nick}的好友关系？`, { callBack: { funArr: [part] } });
  }

  private askToUnblock(uid: number): void {
    const unblock = () => this.friends.removeFromBlackList(uid);
    const options = { clickMaskClose: false, callBack: { funArr: [unblock] } };
    alert.showSmall('是否确定将该玩家从黑名单移除？', options);
  }

  // ---- daily gifts

  private async exchangeGift(uid: number, gift: number): Promise<void> {
    // The gift state was taken at the tap and does not change during the wait, so at most one of
    // the two requests is sent. GIVEN sends none and only draws the rows again.
    if (gift === Gift.GIVE) await this.wait(this.friends.giveFriendGift([uid]));
    if (gift === Gift.CLAIM) await this.wait(this.friends.getFriendGift([uid]));
    this.list.refresh();
  }

  private async giveAll(): Promise<void> {
    // Only giveTime counts here. A friend whose own gift is still unclaimed is therefore included,
    // although that row offers the claim first.
    const waiting = this.friends.friendList.filter(({ giveTime }) => !TimeUtil.isToday(giveTime));
    await this.wait(this.friends.giveFriendGift(waiting.map(({ friendUid }) => friendUid)));
    this.showRows();
  }

  private async claimAll(): Promise<void> {
    const givers = this.friends.friendList.filter(({ isGift }) => isGift === 1);
    await this.wait(this.friends.getFriendGift(givers.map(({ friendUid }) => friendUid)));
    this.showRows();
  }

  // ---- finding friends

  private showPrompt(): void {
    // The prompt lies on an empty field that is not in use. Text that was typed keeps it hidden
    // after the focus is gone.
    this.lbPrompt.visible = !this.inputName.focus && !this.inputName.text;
  }

  private async showRecommended(): Promise<void> {
    // Show the recommendations that are already loaded, and ask the server only if there are none.
    // The view type is already FRIEND_FIND here, so the length is that of the recommendations.
    this.showFound(this.friends.recommandList);
    if (this.list.length === 0) await this.recommendOthers();
  }

  private async recommendOthers(): Promise<void> {
    this.showFound(await this.wait(this.friends.refreshRecommendList()));
  }

  private async find(): Promise<void> {
    const name = this.inputName.text;
    if (!name) {
      alert.showFWords('查找昵称不能为空~');
      return;
    }
    const user = await this.wait(this.friends.searchFirend(name));
    // No match becomes an empty list, which makes showFound display its tip.
    this.showFound(user ? [user] : []);
  }

  /** Ignores results that arrive when another view is open. */
  private showFound(users: readonly pb.UserBase[]): void {
    if (this.viewType !== FRIEND_FIND) return;
    this.list.array = users;
    this.txtFindTips.visible = users.length === 0;
  }

  private async addAll(): Promise<void> {
    if (this.list.length === 0) alert.showFWords('当前没有好友可添加，可查找~');
    else await this.add(this.list.array.map(uidOf));
  }

  private async add(uids: readonly number[]): Promise<void> {
    await this.wait(this.friends.applyAddFriends(uids));
    alert.showFWords('加好友申请发送成功！');
    // Takes the players just asked off the list: asking 5 out of 3, 5 and 8 leaves 3 and 8. The
    // view may have changed during the wait, so the rows may be friends by now. userOf accepts
    // both kinds, and showFound then drops the result.
    this.showFound(this.list.array.map(userOf).filter(({ userid }) => !uids.includes(userid)));
  }

  // ---- applications

  private answerAll(answer: number): Promise<void> {
    return this.answer(
      answer,
      this.friends.applyList.map(({ friendUid }) => friendUid),
    );
  }

  private async answer(answer: number, uids: readonly number[]): Promise<void> {
    await this.wait(this.friends.responseFriend(answer, uids));
    this.showRows();
  }

  private async changeRefusal(): Promise<void> {
    // Asks for the opposite of the current setting. The mark is then set from LocalInfo and not
    // from the click, so it shows the setting as stored.
    await this.wait(this.friends.setRejectApply(!LocalInfo.friendRefuse));
    this.imgSelect.visible = LocalInfo.friendRefuse;
  }
}
