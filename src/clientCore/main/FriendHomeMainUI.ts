/*
 * Draws the home that the player is visiting from the data in `FriendHomeInfoMgr`, which must be
 * loaded before `setUp` runs. The view and its listeners are created once and then reused, while
 * the owner, the visitors and the neighbour buttons are drawn again for each home. Later changes
 * arrive as events, which redraw only the part they concern. Taps on the neighbour buttons use the
 * friends that `showFriendList` stored last.
 */
import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { FriendHomeInfoMgr } from '#clientCore/friends/FriendHomeInfoMgr';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import type { ModuleName } from '#core/base/moduleNames';
import { setActionKey } from '#core/component/busy';
import { onClick } from '#core/component/onClick';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { FriendHomeMainUIUI } from '#ui/main/friendHome/FriendHomeMainUIUI';
import { MainInterface } from './MainInterface';
import { neighboursOf } from './neighboursOf';

const FriendHomeView = viewOf(FriendHomeMainUIUI);
type FriendHomeView = ViewOf<typeof FriendHomeMainUIUI>;

/**
 * The map data of a home starts with its number, which serves as the home's id. Text that does not
 * start with a number would give `NaN`.
 */
const visitedHomeId = () => Number.parseInt(MapInfo.mapData, 10);

/** The controls over another player's home, with information about the owner. */
export class FriendHomeMainUI extends MainInterface<FriendHomeView> {
  /**
   * The friends before and after the visited one. Each is undefined if there is none, and its
   * button is then hidden, so the tap handlers can rely on a value.
   */
  private _preUserInfo?: pb.UserBase;
  private _nextUserInfo?: pb.UserBase;

  override setUp(): void {
    if (!this._mainUI) {
      this._mainUI = new FriendHomeView();
      this.addEvent();
      const { mcCenterView } = this._mainUI;
      // Keeps this part of the view in the middle when the stage changes its width.
      mcCenterView.fitStage = () => {
        mcCenterView.x = stage.width / 2;
      };
      // The width set here is also the limit to which `showVisitMessage` scales long lines.
      for (const line of this.messageLines) Object.assign(line, { fontSize: 16, width: 420 });
    }
    this.showDetailInfo();
    this.showVisitMessage();
    this.showFriendList();
  }

  /**
   * Called only when the view is created. The handlers look up the home and the neighbours when
   * they run, so they stay correct for the homes visited later.
   */
  private addEvent(): void {
    const { btnBack, btnFriend, mcLike, mcShowMoreInfo, mcPre, mcNext } = this._mainUI;
    onClick(btnBack, this, () => MapManager.enterHome(LocalInfo.uid));
    onClick(mcPre, this, () => MapManager.enterHome(this._preUserInfo!.userid));
    onClick(mcNext, this, () => MapManager.enterHome(this._nextUserInfo!.userid));
    onClick(btnFriend, this, () => this.openScreen('friends.FriendMainModule'));
    onClick(mcShowMoreInfo, this, () => this.openScreen('friendHomeMsg.FriendHomeMsgModule'));
    onClick(mcLike, this, this.like);
    // Players can like a home once a day, so reload the likes on a new day.
    ServerManager.onStale(this, () => FriendHomeInfoMgr.ins.refresh());
    // The owner's details and the visitor lines come from the same manager, so both are redrawn.
    // The friend list does not depend on the visits.
    EventManager.on('visits_changed', this, () => {
      this.showDetailInfo();
      this.showVisitMessage();
    });
    net.listen(pb.sc_notify_user_build_change, this, (news) => FriendHomeInfoMgr.ins.onHomeChange(news));
    EventManager.on(globalEvent.FRIEND_INFO_CHANGE, this, this.showFriendList);
  }

  private openScreen(name: ModuleName): void {
    void ModuleManager.open(name);
  }

  // ---- the owner of the home

  private showDetailInfo(): void {
    const { _mainUI: view } = this;
    const { nick, likes, exp, vipExp, love, headImage, headFrame } = FriendHomeInfoMgr.ins.friendBaseInfo!;
    view.txtName.text = nick;
    view.txtLikeNum.text = likes;
    view.txtLevel.text = LocalInfo.parseLvInfoByExp(exp).lv;
    view.txtVipLvl.text = LocalInfo.parseVipInfoByExp(vipExp).lv;
    view.txtLoveLvl.text = GlobalConfig.lovePointInfo(love).lv;
    view.imgHead.skin = ItemsInfo.getItemIconUrl(headImage);
    view.imgFrame.skin = ItemsInfo.getItemIconUrl(headFrame);
    this.showLike();
  }

  private showLike(): void {
    // The view is reused for other homes, so the key must be set again with the id of the current
    // one.
    setActionKey(this._mainUI.mcLike, visitedHomeId());
    const isLiked = Boolean(FriendHomeInfoMgr.ins.friendHomeInfo!.isZan);
    this._mainUI.mcLike.skin = `main/friendHome/${isLiked ? 'imgLike' : 'imgUnlike'}.png`;
  }

  /**
   * Sends nothing if the home is already liked. The record is held in `visited` across the
   * request, so the like is noted on the right home even if the player has moved on. The gains are
   * shown in either case.
   */
  private async like(): Promise<void> {
    const visited = FriendHomeInfoMgr.ins.friendHomeInfo!;
    if (visited.isZan) return;
    const homeId = visitedHomeId();
    const { items } = await net.sendAndWait(new pb.cs_friend_home_like({ homeId }));
    alert.showGains(items);
    visited.isZan = 1;
    // Show the like only if the player is still at the same home.
    if (FriendHomeInfoMgr.ins.friendHomeInfo === visited) this.showLike();
  }

  // ---- the latest visitors

  private get messageLines() {
    const { txtInfo_0, txtInfo_1, txtInfo_2 } = this._mainUI;
    return [txtInfo_0, txtInfo_1, txtInfo_2];
  }

  /**
   * Fills up to three lines with the first entries of `logs`, and hides the lines left over.
   * Without entries, the board behind them is hidden too.
   */
  private showVisitMessage(): void {
    const { ins } = FriendHomeInfoMgr;
    const { userid, nick } = ins.friendBaseInfo!;
    this._mainUI.imgBoard.visible = ins.friendHomeInfo!.logs.length > 0;
    for (const [index, line] of this.messageLines.entries()) {
      const visit = ins.friendHomeInfo!.logs[index];
      line.visible = visit !== undefined;
      if (!visit) continue;
      // The text must be set before it is measured. A text 600 wide in a line of 420 is scaled to
      // 0.7, and a shorter one stays at 1. The scale is set each time because the lines are
      // reused.
      line.innerHTML = FriendHomeInfoMgr.createVisitMsg(visit, userid, nick);
      // Scale long lines down, so that no text is cut off.
      line.scale(Math.min(1, line.width / line.textWidth));
    }
  }

  // ---- buttons to the homes of other friends

  private showFriendList(): void {
    const friends = FriendManager.instance.friendList.map((friend) => friend.userBaseInfo!);
    // The friend list can change while no home is loaded, hence the optional access. `place` is
    // then -1, as it is when the owner is not a friend.
    const visited = FriendHomeInfoMgr.ins.friendBaseInfo?.userid;
    const place = friends.findIndex(({ userid }) => userid === visited);
    const [previous, next] = neighboursOf(place, friends.length);
    console.log('preIndex', previous, 'nextIndex', next);
    // An index outside the list gives undefined, which hides the button below.
    this._preUserInfo = friends[previous];
    this._nextUserInfo = friends[next];
    const { mcPre, mcPreHead, mcNext, mcNextHead } = this._mainUI;
    mcPre.visible = this._preUserInfo !== undefined;
    mcNext.visible = this._nextUserInfo !== undefined;
    // The picture is set only for an existing neighbour. A hidden button keeps its old one, which
    // is replaced before the button is shown again.
    if (this._preUserInfo) mcPreHead.skin = ItemsInfo.getItemIconUrl(this._preUserInfo.headImage);
    if (this._nextUserInfo) mcNextHead.skin = ItemsInfo.getItemIconUrl(this._nextUserInfo.headImage);
  }
}
