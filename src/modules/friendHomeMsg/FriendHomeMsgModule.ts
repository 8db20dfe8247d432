import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FriendHomeInfoMgr, loadVisits } from '#clientCore/friends/FriendHomeInfoMgr';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { friendHomeMsgModuleUI } from '#ui/friendHomeMsg/friendHomeMsgModuleUI';
import type { FriendRenderUI } from '#ui/friendHomeMsg/render/FriendRenderUI';
import type { MessageRenderUI } from '#ui/friendHomeMsg/render/MessageRenderUI';

/** Delay in milliseconds before a reload, as several visits may come at once. */
const SOON = 1000;

interface Home {
  owner: { userid: number; nick: string };
  ranks: pb.HomeFriend[];
  logs: pb.VistorEventLogInfo[];
  /** The players of the ranking, in the same order. */
  helpers: pb.UserBase[];
}

function visitedHome(): Home {
  const { friendBaseInfo, friendHomeInfo, friendRankInfo } = FriendHomeInfoMgr.ins;
  const { ranks = [], logs = [] } = friendHomeInfo ?? {};
  return { owner: friendBaseInfo ?? { userid: 0, nick: '' }, ranks, logs, helpers: friendRankInfo };
}

async function ownHome(): Promise<Home> {
  const { uid: userid, nick } = LocalInfo.userInfo;
  const { home, helpers } = await loadVisits(userid);
  return { owner: { userid, nick }, ranks: home.ranks, logs: home.logs, helpers };
}

/**
 * The visitors of a home, and a ranking of those who helped most. Opened with the player's own id, it shows their home;
 * otherwise the home that they are visiting.
 */
export class FriendHomeMsgModule extends viewOf(friendHomeMsgModuleUI) {
  private isOwn = false;
  private home = visitedHome();
  private readonly tabs = this.bindTabs([this.mcTab_0, this.mcTab_1], this.showPage);
  private readonly visits = this.bindList(this.listInfo, { render: this.messageRender });
  private readonly ranking = this.bindList(this.listDonate, { render: this.donateRender });

  override init(owner?: number | string): void {
    this.isOwn = Number(owner) === LocalInfo.uid;
    this.addPreLoad(this.catchUp());
  }

  /** Loads the lists again, as others may have visited since. */
  private async catchUp(): Promise<void> {
    if (!this.isOwn) await FriendHomeInfoMgr.ins.refresh().catch(() => {});
    this.home = this.isOwn ? await ownHome() : visitedHome();
  }

  override onPreloadOver(): void {
    this.showHome(0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    // The message contains `owner` after each visit to this home.
    net.listen(pb.sc_notify_user_build_change, this, ({ owner }) => {
      if (owner) timer.once(SOON, this, this.follow);
    });
    this.everyMinute(this.follow);
  }

  /** Updates the lists while the player reads, as others may help meanwhile. */
  private async follow(): Promise<void> {
    if (this.closed) return;
    await this.wait(this.catchUp());
    this.showHome(this.tabs.index);
  }

  private showHome(tab: number): void {
    this.visits.array = this.home.logs;
    this.ranking.array = this.home.ranks;
    this.tabs.select(tab);
  }

  private messageRender({ txtMsg }: ViewOf<typeof MessageRenderUI>, visit: pb.VistorEventLogInfo): void {
    const { userid, nick } = this.home.owner;
    txtMsg.innerHTML = FriendHomeInfoMgr.createVisitMsg(visit, userid, nick);
    // Scale long lines down, since the row has room for only one line.
    txtMsg.scale(Math.min(1, txtMsg.width / txtMsg.textWidth));
  }

  private donateRender(
    { txtName, txtDonateNum, mcRankImg }: ViewOf<typeof FriendRenderUI>,
    { score }: pb.HomeFriend,
    index: number,
  ): void {
    txtName.text = this.home.helpers[index]?.nick ?? '';
    txtDonateNum.text = score;
    mcRankImg.skin = `friendHomeMsg/top${index + 1}.png`;
  }

  private showPage(index: number): void {
    this.visits.visible = index === 0;
    this.ranking.visible = index === 1;
    this.noVisit.visible = index === 0 && this.visits.length === 0;
    this.noRank.visible = index === 1 && this.ranking.length === 0;
  }
}
