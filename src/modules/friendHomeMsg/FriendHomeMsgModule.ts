import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FriendHomeInfoMgr } from '#clientCore/friend/FriendHomeInfoMgr';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { friendHomeMsgModuleUI } from '#ui/friendHomeMsg/friendHomeMsgModuleUI';
import type { FriendRenderUI } from '#ui/friendHomeMsg/render/FriendRenderUI';
import type { MessageRenderUI } from '#ui/friendHomeMsg/render/MessageRenderUI';

/** Who visited a home and who helped most: the player's own, when opened with their id, else the one they visit. */
export class FriendHomeMsgModule extends viewOf(friendHomeMsgModuleUI) {
  private readonly tabs = this.bindTabs([this.mcTab_0, this.mcTab_1], this.showPage, {
    look: (tab, chosen, index) => (tab.skin = `friendHomeMsg/tab_${index}${chosen ? 1 : 0}.png`),
  });
  private readonly visits = this.bindList(this.listInfo, { render: this.messageRender });
  private readonly helpers = this.bindList(this.listDonate, { render: this.donateRender });
  private _myDonateInfo?: pb.sc_get_home_friend_info;
  private _myFriendArr: pb.UserBase[] = [];

  override init(owner?: number | string): void {
    super.init(owner);
    if (this.isOwnHome) this.addPreLoad(this.checkMyDonateInfo());
  }

  override onPreloadOver(): void {
    this.initListInfo();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
  }

  private get isOwnHome(): boolean {
    return Boolean(this._data) && Number(this._data) === LocalInfo.uid;
  }

  private async checkMyDonateInfo(): Promise<void> {
    const homeId = LocalInfo.uid;
    this._myDonateInfo = await net.sendAndWait(new pb.cs_get_home_friend_info({ homeId }));
    const uids = this._myDonateInfo.ranks.map(({ userid }) => userid);
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids }));
    this._myFriendArr = userInfos;
  }

  private initListInfo(): void {
    const { friendHomeInfo, friendRankInfo } = FriendHomeInfoMgr.ins;
    if (!this.isOwnHome) this._myFriendArr = friendRankInfo;
    const { ranks = [], logs = [] } = (this.isOwnHome ? this._myDonateInfo : friendHomeInfo) ?? {};
    this.visits.array = logs;
    this.helpers.array = ranks;
    this.noVisit.visible = logs.length === 0;
    this.noRank.visible = ranks.length === 0;
    this.tabs.select(0);
  }

  private messageRender({ txtMsg }: ViewOf<typeof MessageRenderUI>, visit: pb.VistorEventLogInfo): void {
    const { uid, nick } = LocalInfo.userInfo;
    const owner = this.isOwnHome ? { userid: uid, nick } : FriendHomeInfoMgr.ins.friendBaseInfo!;
    Object.assign(txtMsg, { fontSize: 20, width: 500 });
    txtMsg.innerHTML = FriendHomeInfoMgr.createVisitMsg(visit, owner.userid, owner.nick);
  }

  private donateRender(
    { txtName, txtDonateNum, mcRankImg }: ViewOf<typeof FriendRenderUI>,
    { score }: pb.HomeFriend,
    index: number,
  ): void {
    txtName.text = this._myFriendArr[index]?.nick ?? '';
    txtDonateNum.text = score;
    mcRankImg.skin = `friendHomeMsg/top${index + 1}.png`;
  }

  private showPage(index: number): void {
    this.listInfo.visible = index === 0;
    this.listDonate.visible = index === 1;
  }
}
