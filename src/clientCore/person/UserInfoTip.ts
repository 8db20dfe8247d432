/*
 * Shows one shared tip that is filled anew for each player, so `setup` has to run before anything
 * opens or hides it. `showTips` marks the node as current, listens for the two events that close
 * the tip, and fills it from the cache and then from the server's reply. `hideTips` undoes all of
 * this. The buttons act on the player who was filled in last; since replies can arrive after a
 * switch to another player, the slow actions keep the data of the player they began with.
 */
import * as alert from '#clientCore/alert/alert';
import { placeBeside } from '#clientCore/alert/placeBeside';
import { ChatType } from '#clientCore/chat/ChatManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { DatumOf, ModuleName } from '#core/base/moduleNames';
import { busy, setActionKey } from '#core/component/busy';
import * as net from '#core/net/net';
import * as res from '#core/res/res';
import { HashMap } from '#core/util/HashMap';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { UserInfoTipUI } from '#ui/person/UserInfoTipUI';
import { Person2 } from './Person2';

const DOLL_SCALE = 0.24;
const WITH_INVITATION = 404;
const WITHOUT_INVITATION = 322;

/** A tip about a player, with buttons such as chat and friend request. `addTips` makes it open at a tap on a node. */
export class UserInfoTip extends viewOf(UserInfoTipUI) {
  private static tip: UserInfoTip;
  /** Latest known data of players, by their id. */
  private static readonly users = new HashMap<pb.UserBase>();
  /** The node that the tip describes. Set before the tip shows, while the player's data loads. */
  private static current?: { owner: Sprite };

  /**
   * Set by `fill` before the tip is added to its layer, so the button handlers can rely on it.
   */
  private user!: pb.UserBase;
  private doll?: Person2;

  static setup(): void {
    void res.load('atlas/person.atlas');
    UserInfoTip.tip = new UserInfoTip();
    UserInfoTip.tip.name = 'UserInfoTip';
  }

  /**
   * Shows the tip about a player next to the node `owner`. If only the player's id is given, first shows the data that
   * is already known, and then the server's reply.
   */
  static async showTips(owner: Sprite | null | undefined, player: pb.UserBase | number): Promise<void> {
    // Also removes the listeners of the previous opening, which would otherwise stay on the old
    // node. Without an owner, the call does no more than this.
    UserInfoTip.hideTips();
    if (!owner) return;
    // A new object for each call, compared by identity after the reply. If the same node is opened
    // for player 1 and then for player 2, the late reply for player 1 no longer matches, although
    // the node is the same.
    const current = { owner };
    UserInfoTip.current = current;
    owner.on(Events.UNDISPLAY, UserInfoTip, UserInfoTip.hideTips);
    stage.on(Events.MOUSE_DOWN, UserInfoTip, UserInfoTip.onPress);
    // A player given as an object is shown as is: there is no request, and the object does not go
    // into `users`.
    const known = typeof player === 'number' ? UserInfoTip.users.get(player) : player;
    if (known) UserInfoTip.tip.show(known, owner);
    if (typeof player !== 'number') return;
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [player] }));
    // Stored even if the tip has closed in the meantime, so that the next opening can show this
    // data at once.
    UserInfoTip.refreshUserInfo(userInfos[0]);
    if (UserInfoTip.current === current) UserInfoTip.tip.show(userInfos[0], owner);
  }

  /**
   * Also runs when no tip is open, as at the start of each `showTips`.
   */
  static hideTips(): void {
    // Must come before `current` is cleared, because the node is known only from there.
    UserInfoTip.current?.owner.off(Events.UNDISPLAY, UserInfoTip, UserInfoTip.hideTips);
    UserInfoTip.current = undefined;
    stage.off(Events.MOUSE_DOWN, UserInfoTip, UserInfoTip.onPress);
    UserInfoTip.tip.removeSelf();
  }

  /** Makes a tap on the node show the tip about a player. */
  static addTips(node: Sprite | null | undefined, uid: number): void {
    // Without this, a node that is reused for another player would keep its listener for the
    // earlier one and open the tip twice per tap.
    UserInfoTip.removeTips(node);
    node?.on(Events.CLICK, UserInfoTip, UserInfoTip.showTips, [node, uid]);
  }

  static removeTips(node: Sprite | null | undefined): void {
    node?.off(Events.CLICK, UserInfoTip, UserInfoTip.showTips);
  }

  static refreshUserInfo(user: pb.UserBase): void {
    UserInfoTip.users.add(user.userid, user);
  }

  /**
   * Closes the tip at a press outside both the tip and its node. `current` is set here, because
   * this listener exists only between `showTips` and `hideTips`.
   */
  private static onPress({ target }: SpriteEvent): void {
    if (!target.isWithin(UserInfoTip.tip) && !target.isWithin(UserInfoTip.current!.owner))
      UserInfoTip.hideTips();
  }

  // ---- the tip itself

  private constructor() {
    super();
    this.btnInfo.on(Events.CLICK, this, this.showProfile);
    this.btnChat.on(Events.CLICK, this, this.chat);
    this.btnAddFriend.on(Events.CLICK, this, this.addFriend);
    this.btnBlock.on(Events.CLICK, this, this.changeBlock);
    this.btnInvite.on(Events.CLICK, this, this.invite);
  }

  /**
   * Can run twice per opening, first with known data and then with the reply, so `fill` has to
   * overwrite everything that an earlier player left behind.
   */
  private show(user: pb.UserBase, owner: Sprite): void {
    this.fill(user);
    placeBeside(owner, this);
    LayerManager.alertLayer.addChild(this);
  }

  private fill(user: pb.UserBase): void {
    const { userid, nick, exp, sex, curClothes, familyName } = user;
    const level = LocalInfo.parseLvInfoByExp(exp).lv;
    this.user = user;
    this.txtName.text = nick;
    this.txtLevel.text = `Lv.${level}`;
    this.txtFamily.text = familyName ? `家族：${familyName}` : '还没有家族';
    this.txtId.text = `ID：${userid}`;
    // `Person2` takes the sex only in its constructor, so a different sex needs a new figure. For
    // the same sex, changing the clothes is enough.
    if (this.doll?.sex === sex) {
      this.doll.replaceByIdArr(curClothes);
    } else {
      this.doll?.dispose();
      this.doll = this.boxPerson.addChild(new Person2({ sex, curClothes }, 'static'));
      this.doll.scale(DOLL_SCALE);
    }

    for (const button of [this.btnChat, this.btnAddFriend, this.btnInvite]) setActionKey(button, userid);
    const isSelf = userid === LocalInfo.uid;
    // Set in both directions each time, because `sendRequest` may have disabled a button for the
    // previous player.
    this.btnChat.disabled = isSelf;
    this.btnAddFriend.disabled = isSelf || FriendManager.instance.checkIsFriend(userid);
    this.btnBlock.disabled = isSelf;
    this.showBlock();
    // An invitation needs another player without a family, a family of one's own, and a level of
    // at least `familyOpenLv`. The level checked is that of the player in the tip.
    const canInvite =
      !isSelf &&
      FamilyMgr.ins.checkInFamily() &&
      !user.familyId &&
      level >= SystemOpenManager.ins.familyOpenLv;
    this.btnInvite.visible = canInvite;
    // Without the invitation button the row is 82 narrower: 404 - 322.
    this.boxButtons.width = canInvite ? WITH_INVITATION : WITHOUT_INVITATION;
  }

  private showBlock(): void {
    const isBlocked = FriendManager.instance.checkInBlackList(this.user.userid);
    this.btnBlock.skin = isBlocked ? 'person/unblock.png' : 'person/block.png';
  }

  private showProfile(): void {
    this.openInstead('selfInfo.SelfInfoModule', this.user.userid);
  }

  private chat(): Promise<void> {
    // Read before the request, so that the chat opens with the tapped player even if the tip shows
    // another one by the time of the reply.
    const { userid: uid, nick, headImage: head, headFrame: frame } = this.user;
    return busy(this.btnChat, async () => {
      const request = new pb.cs_query_stranger_chat_flag({ userid: uid });
      const { isFriend, flag } = await net.sendAndWait(request);
      // Refuses only if both values are 0. With `isFriend` 1 and `flag` 0 the chat still opens,
      // since the setting concerns strangers.
      if (isFriend === 0 && flag === 0) alert.showFWords(`${nick}禁止了和陌生人私聊哦~`);
      else this.openInstead('chat.ChatModule', { chatType: ChatType.PRIVATE, uid, nick, head, frame });
    });
  }

  /** Opens a screen and closes all others. */
  private openInstead<Name extends ModuleName>(module: Name, ...datum: DatumOf<Name>): void {
    // Closing comes first, as the new screen would otherwise be among those that are closed.
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    UserInfoTip.hideTips();
    void ModuleManager.openUnchecked(module, datum[0]);
  }

  private addFriend(): Promise<void> {
    return this.sendRequest(this.btnAddFriend, '加好友申请发送成功！', (uid) =>
      FriendManager.instance.applyAddFriends([uid]),
    );
  }

  private changeBlock(): void {
    const friends = FriendManager.instance;
    const { userid } = this.user;
    const isBlocked = friends.checkInBlackList(userid);
    // A full list prevents only adding. A blocked player can still be removed, which makes room
    // again.
    if (!isBlocked && friends.isBlackListFull) {
      alert.showFWords('黑名单已达上限！');
      return;
    }
    const question = isBlocked ? '是否确定将该玩家从黑名单移除？' : '是否确定将该玩家加入黑名单？';
    // Uses the id and the state from when the question was asked, so the answer applies to that
    // player and to the action named in the question.
    const change = () => (isBlocked ? friends.removeFromBlackList(userid) : friends.addToBlackList(userid));
    alert.showSmall(question, { clickMaskClose: false, callBack: { funArr: [change] } });
  }

  private invite(): Promise<void> {
    return this.sendRequest(this.btnInvite, '邀请已经送出~', (uid) =>
      net.sendAndWait(new pb.cs_invite_user_to_family({ uid })),
    );
  }

  /**
   * Sends a request about the player in the tip, and disables the button after the reply. By then the tip may show
   * another player, for whom the button stays enabled.
   */
  private sendRequest(
    button: Sprite,
    done: string,
    request: (uid: number) => Promise<unknown>,
  ): Promise<void> {
    const { userid } = this.user;
    return busy(button, async () => {
      // If the request fails, the lines below do not run: no success message appears, and the
      // button is not disabled here.
      await request(userid);
      alert.showFWords(done);
      if (userid === this.user.userid) button.disabled = true;
    });
  }
}
