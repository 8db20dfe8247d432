/*
 * Offers the servers in two lists, the recommended ones and all of them, and shows the current
 * choice in a separate cell. A tap in either list goes to `selectRender`, which stores the server
 * and redraws that cell. The choice leaves the panel only through `btnSure`, as a
 * `SELECT_ONE_SERVER` event; `btnClose` drops it.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { ServerStatus } from '#rules/serverStatus';
import type { ServerItemUI } from '#ui/login2/panel/ServerItemUI';
import { ServerPanelUI } from '#ui/login2/panel/ServerPanelUI';
import { serverNameOf } from '../serverName';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.SELECT_ONE_SERVER]: [server: pb.onlineInfo];
  }
}

type ServerItem = ViewOf<typeof ServerItemUI>;

/** How far the list can be pulled beyond its ends. */
const PULL_LIMIT = 200;

/** Lets the player pick a server, which the login screen then enters. */
export class ServerPanel extends viewOf(ServerPanelUI) {
  /**
   * The server in the `curServer` cell. While it is undefined, that cell is hidden and `onSure`
   * fires no event.
   */
  private _curSrv?: pb.onlineInfo;
  private readonly recommended = this.bindList(this.reList, {
    render: (cell, server: pb.onlineInfo) => this.itemRender(cell, server, 'rect3'),
    onTap: this.selectRender,
  });
  private readonly all = this.bindList(this.serverList, {
    render: (cell, server: pb.onlineInfo, index) =>
      this.itemRender(cell, server, index === this.serverList.selectedIndex ? 'rect4' : 'rect1'),
    onTap: this.selectRender,
  });

  constructor() {
    super();
    this.all.scrollBar!.elasticDistance = PULL_LIMIT;
  }

  show(servers: readonly pb.onlineInfo[], chosen?: pb.onlineInfo): void {
    void DialogMgr.ins.open(this);
    this.updateView(servers, chosen);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnSure, this.onSure);
  }

  private updateView(servers: readonly pb.onlineInfo[], chosen?: pb.onlineInfo): void {
    // The login screen reuses this panel, so a row selected earlier would otherwise still count as
    // selected among the new servers.
    this.all.selectedIndex = -1;
    this.recommended.array = servers.filter(({ status }) => status === ServerStatus.RECOMMENDED);
    // A copy, so that the list does not hold the caller's array.
    this.all.array = [...servers];
    // Shows the caller's choice in the separate cell only. No row of the full list is selected
    // until the player taps one.
    this.selectRender(chosen);
  }

  private selectRender(server?: pb.onlineInfo): void {
    this._curSrv = server;
    this.curServer.visible = server !== undefined;
    if (server) this.itemRender(this.curServer, server, 'rect2');
  }

  /**
   * Draws a cell of either list or the current choice; only `frame` tells these apart.
   */
  private itemRender(cell: ServerItem, { id, status }: pb.onlineInfo, frame: string): void {
    const isFull = status === ServerStatus.FULL;
    cell.imgBG.skin = `selectServer/${frame}.png`;
    cell.txID.text = id;
    cell.txName.text = serverNameOf(id);
    cell.imgBm.visible = isFull;
    cell.imgCir.skin = `selectServer/${isFull ? 'yuan_new' : 'yuan_new_!'}.png`;
  }

  private onSure(): void {
    if (this._curSrv) EventManager.event(globalEvent.SELECT_ONE_SERVER, this._curSrv);
    this.hide();
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
