/*
 * Loads one player's data from the server and shows it in tabs for the person, the clothes and the
 * bag. `init` starts the preloads, and `onPreloadOver` needs the `user` that `checkUserInfo` has
 * stored to fill the tabs and choose the buttons. `isOwn` separates the two uses: the bag and the
 * settings for the player's own profile, chat, friendship and blocking for others. Later changes
 * arrive as events, which run `showRelation` and `showBagDot` again.
 */
import * as alert from '#clientCore/alert/alert';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { ChatType } from '#clientCore/chat/ChatManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { Person } from '#clientCore/person/Person';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { SelfInfoUI } from '#ui/selfInfo/SelfInfoUI';
import { BagTab } from './BagTab';
import { ClothTab } from './ClothTab';
import { MagicalCodePanel } from './MagicalCodePanel';
import { PersonTab } from './PersonTab';
import { Settingpanel } from './Settingpanel';

/**
 * The values are positions in the array given to `bindTabs`, so both must keep the same order.
 */
const TAB = { PERSON: 0, CLOTH: 1, BAG: 2 } as const;
const PERSON_SCALE = 0.5;
const HELP = '对《花园》有疑问或者好主意？\n欢迎到花园主人交流群告诉我们~\n000101 / 000102 / 000103';

/**
 * The profile of a player. It can be opened with another player's uid. Without a uid, it shows the player's own
 * profile.
 */
export class SelfInfoModule extends viewOf(SelfInfoUI) {
  private readonly friends = FriendManager.instance;
  private user!: pb.UserBase;
  /**
   * Whether a request for friendship was sent from this screen. It keeps the button disabled, and
   * it starts as false each time the screen is created.
   */
  private hasApplied = false;
  private readonly personTab = this.boxTabs.addChild(new PersonTab());
  private readonly clothTab = this.boxTabs.addChild(new ClothTab());
  private readonly bagTab = this.boxTabs.addChild(new BagTab());
  private readonly tabs = this.bindTabs([this.tab_0, this.tab_1, this.tab_2], this.showTab);
  /**
   * This panel and the next are created at the first click and then reused.
   */
  private settings?: Settingpanel;
  private giftCode?: MagicalCodePanel;

  override init(uid?: number | string): void {
    this.addPreLoad(xls.load('friendLevel'));
    this.addPreLoad(xls.load('beautifulLevel'));
    // The uid may be a number or text. A missing one becomes the text 'undefined', which parses to
    // NaN, and like 0 it falls back to the player's own uid.
    this.addPreLoad(this.checkUserInfo(Number.parseInt(String(uid), 10) || LocalInfo.uid));
  }

  override onPreloadOver(): void {
    const { user, isOwn } = this;
    this.mcPersonCon.addChild(new Person(user.sex)).scale(PERSON_SCALE).upByIdArr(user.curClothes);
    this.personTab.init(user);
    this.clothTab.init(user);
    // `BagTab` lists what the player holds, not what `user` holds, so its tab is offered only on
    // the player's own profile.
    this.tab_2.visible = this.mcMyselfBtns.visible = isOwn;
    this.mcFriendBtns.visible = !isOwn;
    this.btnHelp.visible = ChannelControl.ins.isOfficial;
    this.btnCode.visible = !GlobalConfig.isIosTest;
    this.showRelation();
    this.showBagDot();
    // Comes last, as `showTab` shows one tab and hides the others, and reads `isOwn`.
    this.tabs.select(TAB.PERSON);
  }

  override addEventListeners(): void {
    // Use `onDeliberateClick`, as the button that opens this screen is at the same place.
    this.onDeliberateClick(this.btnClose, this.destroy);
    this.onClick(this.btnHomeVisitInfo, this.showHomeVisitInfo);
    this.onClick(this.btnSet, this.onOpenSet);
    this.onClick(this.btnCode, this.showMagicalCodePanel);
    this.onClick(this.btnHelp, () => alert.showSmall(HELP, { btnType: alert.Btn_Type.ONLY_SURE }));
    this.onClick(this.btnChat, this.onChatClick);
    this.onClick(this.btnAddFriend, this.onAddFriendClick);
    this.onClick(this.btnBlock, this.onBlockClick);
    this.onClick(this.btnCancelBlock, this.onCancelBlockClick);
    // `BagTab` fires this before it opens the screen where an item is spent.
    this.onEvent('close_self_info_module', this.destroy);
    this.onEvent(globalEvent.FRIEND_INFO_CHANGE, this.showRelation);
    this.bagTab.on(Events.CHANGE, this, this.showBagDot);
    // The tabs get their listeners by hand from here. `ClothTab` is absent, as it connects its
    // buttons in `init`.
    this.personTab.addEventListeners();
    this.bagTab.addEventListeners();
  }

  private get isOwn(): boolean {
    return this.user.userid === LocalInfo.uid;
  }

  private async checkUserInfo(uid: number): Promise<void> {
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [uid] }));
    // A reply without an entry, or with an entry that has no nick, counts as "not found". The
    // rejection makes the preload fail, since `onPreloadOver` cannot work without `user`.
    if (!userInfos[0]?.nick) {
      alert.showFWords('没有找到这位花园主人~');
      return Promise.reject(null);
    }
    this.user = userInfos[0];
    UserInfoTip.refreshUserInfo(this.user);
  }

  private showTab(index: number): void {
    this.personTab.visible = index === TAB.PERSON;
    this.clothTab.visible = index === TAB.CLOTH;
    // `BagTab` also reads this flag itself, to decide whether a change of the bag refills its
    // list.
    this.bagTab.visible = index === TAB.BAG;
    this.mcPersonCon.visible = index !== TAB.BAG;
    this.btnHomeVisitInfo.visible = this.isOwn && index !== TAB.BAG;
    if (index === TAB.BAG) this.bagTab.show();
  }

  // ---- the player's own profile

  private showBagDot(): void {
    // Red dots concern the player's own items, so they must not appear on another player's
    // profile.
    this.imgRed.visible = this.isOwn && ItemBagManager.checkHasItemRed();
  }

  private showHomeVisitInfo(): void {
    void ModuleManager.open('friendHomeMsg.FriendHomeMsgModule', LocalInfo.uid);
  }

  private onOpenSet(): void {
    this.settings ??= new Settingpanel();
    DialogMgr.ins.openOver(this, this.settings);
  }

  private showMagicalCodePanel(): void {
    this.giftCode ??= new MagicalCodePanel();
    DialogMgr.ins.openOver(this, this.giftCode);
  }

  // ---- another player's profile

  private onChatClick(): void {
    const { userid: uid, nick, headImage: head, headFrame: frame } = this.user;
    this.destroy();
    void ModuleManager.open('chat.ChatModule', { chatType: ChatType.PRIVATE, uid, nick, head, frame });
  }

  private async onAddFriendClick(): Promise<void> {
    // The lines below run only if the request succeeds, so after a failure the button stays
    // usable.
    await this.wait(this.friends.applyAddFriends([this.user.userid]));
    alert.showFWords('加好友申请发送成功！');
    this.hasApplied = true;
    this.showRelation();
  }

  /**
   * Runs once at the start and again after each change of the friend data. Exactly one of the two
   * block buttons is visible, and a friend or a player already asked cannot be asked again.
   */
  private showRelation(): void {
    const { userid } = this.user;
    const isBlocked = this.friends.checkInBlackList(userid);
    const isFriend = this.friends.checkIsFriend(userid);
    // Blocking a player or becoming friends ends the request for friendship.
    if (isBlocked || isFriend) this.hasApplied = false;
    this.btnCancelBlock.visible = isBlocked;
    this.btnBlock.visible = !isBlocked;
    this.btnAddFriend.disabled = this.hasApplied || isFriend;
  }

  private onBlockClick(): void {
    // The limit is checked before the question, so the player is not asked about something that
    // cannot be done.
    if (this.friends.isBlackListFull) alert.showFWords('黑名单已达上限！');
    else this.askAboutBlocking('是否确定将该玩家加入黑名单？', (uid) => this.friends.addToBlackList(uid));
  }

  private onCancelBlockClick(): void {
    this.askAboutBlocking('是否确定将该玩家从黑名单移除？', (uid) => this.friends.removeFromBlackList(uid));
  }

  /**
   * `change` runs only through the callback, with the uid of the player shown. The buttons are not
   * touched here; they follow when `FRIEND_INFO_CHANGE` runs `showRelation`.
   */
  private askAboutBlocking(question: string, change: (uid: number) => Promise<unknown>): void {
    const onYes = () => change(this.user.userid);
    alert.showSmall(question, { clickMaskClose: false, callBack: { funArr: [onYes] } });
  }
}
