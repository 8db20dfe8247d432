import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { openFamilyShop } from '#clientCore/map/FamilyBuildMapItem';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { onClick } from '#core/component/onClick';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { BaseBuild, FamilyAuthority } from '#rules/family';
import { FamilyMainUIUI } from '#ui/main/family/FamilyMainUIUI';
import { MainInterface } from './MainInterface';

const FamilyView = viewOf(FamilyMainUIUI);
type FamilyView = ViewOf<typeof FamilyMainUIUI>;

const MEMBERS_TAB = 1;
const BUILDINGS_TAB = 2;
const DECORATIONS_TAB = 3;
const START_EDITING = 0;
const REFRESH_DELAY = 1000;
const NO_PERMISSION = '当前权限不能进行家族布置~';
/** Messages for players who cannot edit the map now, by the `status` in the server's reply. */
const REFUSALS: Record<number, string | undefined> = {
  1: NO_PERMISSION,
  2: '当前有玩家正在布置，请稍后再试！',
};

/** The controls over the family's map, with the family's level and its members online. */
export class FamilyMainUI extends MainInterface<FamilyView> {
  private isRefreshDue = false;

  override setUp(): void {
    if (!this._mainUI) {
      this._mainUI = new FamilyView();
      Object.assign(this._mainUI.htmlLine, { fontSize: 20, width: 70, align: 'center' });
      ServerManager.onStale(this, this.reloadInfo);
      EventManager.on(globalEvent.UPDATE_FAMILY_BUILD, this, this.onDonation);
      EventManager.on(globalEvent.SYN_POST_CHANAGE, this, this.onNewPost);
      EventManager.on('family_renewed', this, this.showFamilyInfo);
      net.listen(pb.sc_notify_user_enter_map, this, this.refreshSoon);
      net.listen(pb.sc_notify_user_quit_map, this, this.refreshSoon);
    }
    this.showFamilyInfo();
    this.updateBadge();
    // Reload the number of members online. Members that the server simulates enter the map together with the player,
    // and count as online only then.
    void FamilyMgr.ins.refreshInfo();
  }

  override open(): void {
    this.addEvent();
    super.open();
  }

  override close(): void {
    BC.removeEvent(this);
    super.close();
  }

  private addEvent(): void {
    const { btnBack, btnInfo, btnDonate, btnOrder, btnTailor, btnShop, btnEdit } = this._mainUI;
    onClick(btnBack, this, () => MapManager.enterHome(LocalInfo.uid));
    onClick(btnInfo, this, () => this.openFamilyInfo(MEMBERS_TAB));
    onClick(btnDonate, this, () => this.openFamilyInfo(BUILDINGS_TAB));
    onClick(btnOrder, this, this.openOrder);
    onClick(btnTailor, this, () => openFamilyShop(BaseBuild.TAILOR));
    onClick(btnShop, this, () => openFamilyShop(BaseBuild.SHOP));
    onClick(btnEdit, this, this.startEdit);
  }

  // ---- information about the family

  private showFamilyInfo(): void {
    this.updateOnlineText();
    this.showOnlineInfo();
  }

  /** Reloads the family's data on a new day, after a reconnect, and after changes by other members. */
  private async reloadInfo(): Promise<void> {
    if (MapInfo.isSelfFamily) await FamilyMgr.ins.refreshInfo();
  }

  private onDonation(): void {
    this.updateFamilyLv();
    this.refreshSoon();
  }

  /** Reloads the information after a short delay, since messages about other members often arrive together. */
  private refreshSoon(): void {
    if (!MapInfo.isSelfFamily || this.isRefreshDue) return;
    this.isRefreshDue = true;
    timer.once(REFRESH_DELAY, this, () => {
      this.isRefreshDue = false;
      void this.reloadInfo();
    });
  }

  private updateOnlineText(): void {
    const { onlineCnt, member } = FamilyMgr.ins.svrMsg!;
    this._mainUI.htmlLine.innerHTML = StringUtils.getColorText2([
      onlineCnt,
      '#fffc00',
      `/${member}`,
      '#FFFFFF',
    ]);
  }

  private showOnlineInfo(): void {
    const { liveness, fmlName } = FamilyMgr.ins.svrMsg!;
    this._mainUI.txtLiveness.text = liveness;
    this._mainUI.txtName.text = fmlName;
    this.updateFamilyLv();
  }

  private updateBadge(): void {
    const { badgeType, badgeBase } = FamilyMgr.ins.svrMsg!;
    this._mainUI.imgBadge.skin = pathConfig.getFamilyBadgeUrl(badgeType);
    this._mainUI.imgBoard.skin = pathConfig.getFamilyBadgeUrl(badgeBase);
  }

  private updateFamilyLv(): void {
    this._mainUI.txtLv.text = FamilyMgr.ins.getFamilyLevel();
  }

  // ---- taps

  private async openFamilyInfo(type: number): Promise<void> {
    const screen = await ModuleManager.open('family.FamilyModule', { panel: 'info', type });
    // Reload the family's data, because the player may have accepted new members or donated on that screen.
    screen.once(Events.CLOSE, this, () => FamilyMgr.ins.refreshInfo());
  }

  private openOrder(): void {
    void ModuleManager.open('family.FamilyModule', { panel: 'order' });
  }

  private get mayEdit(): boolean {
    const { svrMsg } = FamilyMgr.ins;
    return svrMsg !== undefined && FamilyMgr.ins.checkLimit(svrMsg.post, FamilyAuthority.ARRANGEMENT);
  }

  /** Closes the editor if the player has lost the right to edit the map, because further changes could not be saved. */
  private onNewPost(): void {
    if (!MapInfo.isSelfFamily || !MapInfo.mapEditState || this.mayEdit) return;
    void MapEditorManager.getInstance().closeWithoutSaving();
    alert.showFWords(NO_PERMISSION);
  }

  /** Opens the map editor. Only one member at a time can edit the map. */
  private async startEdit(): Promise<void> {
    const { familyId: fmlId } = FamilyMgr.ins;
    if (!this.mayEdit) {
      alert.showFWords(NO_PERMISSION);
      return;
    }
    const [{ status }] = await Promise.all([
      net.sendAndWait(new pb.cs_family_build_opt_status({ opt: START_EDITING, fmlId })),
      // Reload the family's stock of decorations, because other members may have changed it. If that fails, use the old
      // lists.
      MapItemsInfoManager.instance.checkBuildingsInPackage().catch(() => {}),
    ]);
    // Stop if the player has left the map meanwhile.
    if (!MapInfo.isSelfFamily) return;
    if (status === 0) MapEditorManager.getInstance().showUI(DECORATIONS_TAB, 'ui');
    else alert.showFWords(REFUSALS[status] ?? '');
  }
}
