import * as alert from '#clientCore/alert/alert';
import { AffairMgr, STAGE_STATUS } from '#clientCore/data/AffairMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { DATE_STAGE, type DateRow, type DateStageRow, isBranch, meetsCondition } from '#rules/date';
import { AffairPanelUI } from '#ui/roleChain2/AffairPanelUI';
import type { AffairRenderUI } from '#ui/roleChain2/AffairRenderUI';
import { AffairMap } from './AffairMap';
import { FightInfoPanel } from './FightInfoPanel';
import { playStage } from './playStage';
import { showCondition } from './showCondition';
import { suitorOf } from './suitorOf';

const PanelType = { LIST: 0, LOCK: 1, CHAPTER: 2 } as const;
/** The action that the map offers for the selected stage. */
const OFFER = { NOTHING: 0, CHALLENGE: 1, RESET: 2 } as const;
/** With at most this many rows, there is room for the picture below them. */
const FEW = 1;

/**
 * The dates with a role. The panel shows their list, the conditions that unlock a date, or the map of a date's stages.
 */
export class AffairPanel extends viewOf(AffairPanelUI) {
  private roleId = 0;
  /** The date whose conditions or map are shown; undefined while the list is shown. */
  private date?: DateRow;
  private selected?: DateStageRow;
  private readonly stageMap = this.boxMap.addChild(new AffairMap((stage) => this.onStage(stage)));
  private readonly chapters = this.bindList(this.chapterList, {
    render: (cell, date: DateRow) => this.showBanner(cell, date, -1),
    keyOf: ({ dateId }) => dateId,
    onTap: (date) => this.showDate(date),
  });
  private readonly conditions = this.bindList(this.conList, {
    render: (cell, condition: xls.triple) => showCondition(cell, suitorOf(this.roleId), condition),
  });
  /** The scrollable views, by `PanelType`. */
  private readonly scrollers = [this.chapterList, this.conList, this.stageMap];

  constructor() {
    super();
    this.onClick(this.view_1, this.showList);
    this.onClick(this.view_2, this.showList);
    this.onClick(this.btnUnLock, this.unlock);
    this.onDeliberateClick(this.btnRefresh, this.refreshCopy);
    this.onClick(this.btnChallenge, this.goBattle);
    for (const scroller of this.scrollers) followScroll(scroller, this.boxBar, this.imgBar);
  }

  /**
   * Shows the dates with a role. The list stays empty until the server has sent the role's progress, or if that request
   * fails.
   */
  async show(roleId: number): Promise<void> {
    this.roleId = roleId;
    this.cancelWaits();
    this.fillList([], '');
    const isKnown = await this.wait(
      AffairMgr.ins.reqDateInfo(roleId).then(
        () => true,
        () => false,
      ),
    );
    const dates = AffairMgr.ins.getDateInfo(roleId);
    if (!isKnown) this.fillList([], '约会的消息没有送到，请稍后再来');
    else if (dates) this.fillList(dates, this.adviceOn(dates));
    else this.fillList([], '这位精灵还没想好去哪里约会呢');
  }

  /** Updates the panel. Called when any date has progressed, even one of another role. */
  updateCopy(): void {
    this.chapters.refresh();
    if (this.chapters.length > 0) this.txtEnd.text = this.adviceOn(this.chapters.array);
    if (this.date && this.isUnlocked(this.date)) this.showStage(this.date);
  }

  private adviceOn(dates: DateRow[]): string {
    const end = dates.some((date) => this.isUnlocked(date)) ? '一起出发吧' : '看看条件吧';
    return `点一点上面的邀请，${end}`;
  }

  private isUnlocked({ dateId }: DateRow): boolean {
    return AffairMgr.ins.checkChaperUnlock(this.roleId, dateId);
  }

  private fillList(dates: DateRow[], words: string): void {
    this.chapters.array = dates;
    this.txtEnd.text = words;
    this.showList();
  }

  private showList(): void {
    this.date = undefined;
    this.showView(PanelType.LIST);
  }

  private showView(type: number): void {
    this.chapterList.visible = type === PanelType.LIST;
    this.boxEnd.visible = type === PanelType.LIST && this.chapters.length <= FEW;
    this.boxLock.visible = type === PanelType.LOCK;
    this.boxCe.visible = type === PanelType.CHAPTER;
    this.boxBar.visible = canScroll(this.scrollers[type]);
    // Move the scroll bar to the position of the view that is shown now.
    this.scrollers[type].scrollBar!.event(Events.CHANGE);
  }

  /**
   * Fills the banner of a date. With `direction` -1, in the list, its arrow points down. With 1, at the top of another
   * view, it points up.
   */
  private showBanner(banner: ViewOf<typeof AffairRenderUI>, date: DateRow, direction: 1 | -1): void {
    banner.box.gray = banner.imgLock.visible = !this.isUnlocked(date);
    banner.imgBG.skin = pathConfig.getAffairBG(date.dateId);
    banner.txtName.text = date.dateName;
    banner.imgDir.scaleY = direction;
  }

  private showDate(date: DateRow): void {
    this.date = date;
    if (this.isUnlocked(date)) this.showStage(date);
    else this.showLock(date);
  }

  private showLock(date: DateRow): void {
    const suitor = suitorOf(this.roleId);
    this.showBanner(this.view_1, date, 1);
    this.conditions.array = date.unlockTarget;
    setActionKey(this.btnUnLock, date.dateId);
    this.imgPicnic.visible = date.unlockTarget.length <= FEW;
    this.btnUnLock.disabled = !date.unlockTarget.every((condition) => meetsCondition(suitor, condition));
    this.showView(PanelType.LOCK);
  }

  private showStage(date: DateRow): void {
    const { isOver, currentStageId } = AffairMgr.ins.getSrvDateInfo(this.roleId, date.dateId)!;
    const next = xls.get('dateStage').get(currentStageId);
    this.showBanner(this.view_2, date, 1);
    this.stageMap.setData(this.roleId, date);
    this.txtNext.text = isOver ? '约会结束啦' : (next?.name ?? '');
    this.txtNextDesc.text = isOver ? '点一点分岔的地方，可以重新选择。' : (next?.desc ?? '');
    this.updateSel(undefined, OFFER.NOTHING);
    this.showView(PanelType.CHAPTER);
  }

  private updateSel(stage: DateStageRow | undefined, offer: number): void {
    this.selected = stage;
    setActionKey(this.btnRefresh, stage?.stageId);
    this.boxNext.visible = offer === OFFER.NOTHING;
    this.btnChallenge.visible = offer === OFFER.CHALLENGE;
    this.boxReset.visible = offer === OFFER.RESET;
    const costs = stage?.resetRequire.map(({ v1: id, v2: count }) => ` ${count}${ItemsInfo.getItemName(id)}`);
    this.txCost.text = `重置需消耗${costs?.join('') ?? ''}`;
  }

  private onStage(stage: DateStageRow): Promise<void> | undefined {
    const { dateId, stageId, type, vim } = stage;
    if (AffairMgr.ins.getStageStatus(this.roleId, dateId, stageId) !== STAGE_STATUS.CURRENT)
      this.updateSel(stage, isBranch(stage) ? OFFER.RESET : OFFER.NOTHING);
    else if (vim > ItemsInfo.getItemNum(MoneyManager.HEALTH_ID)) alert.showFWords('四叶草不足！');
    else if (type === DATE_STAGE.BATTLE || type === DATE_STAGE.BOSS) this.updateSel(stage, OFFER.CHALLENGE);
    else return playStage(stage);
  }

  private unlock(): Promise<unknown> {
    return net.sendAndWait(new pb.cs_unlock_engagement_info({ engageId: this.date!.dateId }));
  }

  private refreshCopy(): Promise<unknown> {
    const { dateId, stageId } = this.selected!;
    return net.sendAndWait(new pb.cs_reset_engagement_stage({ engageId: dateId, stageId }));
  }

  private goBattle(): Promise<void> {
    const panel = new FightInfoPanel(this.selected!);
    DialogMgr.ins.openOver(this, panel);
    return panel.waitPreLoad();
  }
}
