/*
 * Shows what the next level of a workshop brings and costs, and carries out the upgrade.
 * `refreshInfo` draws the whole comparison from the workshop's record and the row of the next
 * level; the constructor, changes in the player's goods and a finished upgrade all go through it.
 * `upgrade` waits for the reply, tells listeners, and then plays one animation before the new
 * values appear and another after. At the last level there is no next row, so the panel closes
 * instead.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { demandText, markOf, writeHeldOfAsked } from '#clientCore/produce/demands';
import { globalEvent } from '#core/event/globalEvent';
import { pendingSettled } from '#core/net/pendingWork';
import * as pathConfig from '#core/res/pathConfig';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Label } from '#engine/Label';
import type { Timeline } from '#engine/Timeline';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { LIMIT_KIND } from '#rules/production';
import type { UpgradeItemRenderUI } from '#ui/produce/item/UpgradeItemRenderUI';
import { UpgradePanelUI } from '#ui/produce/panel/UpgradePanelUI';
import { upgradeWorkshop } from '../requests';
import {
  canAfford,
  costsOf,
  currentLevel,
  isAllowed,
  type Level,
  nextLevel,
  timeAtLevel,
} from '../workshops';
import { showUntilPress } from './showUntilPress';

/** Fired by the panel, with the workshop's key, when the workshop has its new level. */
export const UPGRADE_SUCC = 'UPGRADE_SUCC';

/** Upgrades a workshop that is below its last level. */
export class UpgradePanel extends viewOf(UpgradePanelUI) {
  private readonly costs = this.bindList(this.list, {
    render: showCostCell,
    taps: { imgFrame: ({ v1: id }, cell) => ToolTip.showTips(cell.imgFrame, { id }) },
  });

  constructor(private readonly workshop: MapItemInfo) {
    super();
    this.imgIcon.skin = pathConfig.getBuildingIconPath(workshop.id);
    this.txtName.text = this.txtMaxName.text = workshop.name;
    this.txtDes.text = workshop.captions;
    // `nextLevel` returns null at the last level, and `refreshInfo` can't work without a row, so
    // callers must open this panel only for a workshop below that level.
    this.refreshInfo(nextLevel(workshop)!);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnTips, () => showUntilPress(this, this.mcTips));
    this.onDeliberateClick(this.btnUpgrade, this.upgrade);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.countGoods);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.countGoods);
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  /**
   * Updates the costs. Waits for pending requests first, so that the materials spent on an upgrade disappear only when
   * the new level shows.
   */
  private async countGoods(): Promise<void> {
    await this.wait(pendingSettled());
    const next = nextLevel(this.workshop);
    // While `ani1` plays, the old values must stay on screen; `upgrade` refreshes the panel itself
    // when the animation ends.
    if (next && !this.ani1.playing) this.refreshInfo(next);
  }

  private refreshInfo(next: Level): void {
    const { id, level, upgradeType } = this.workshop;
    // The number of rows serves as the number of the last level, and the final row supplies its
    // values. This relies on one row for each level, in ascending order from level 1.
    const levels = BuildingUpgradeConf.getUpgradeInfos(upgradeType)!;
    this.txtLv.text = `等级(${level}/${levels.length})`;
    this.txtMaxLv.text = `等级:${levels.length}`;
    this.showValues(currentLevel(id), this.txTime, this.txLimit);
    this.showValues(next, this.txNextTime, this.txNextLimit);
    this.showValues(levels.at(-1)!, this.txtMaxTime, this.txtMaxNum);

    const { v1: kind, v2: asked } = next.limit;
    // Any kind other than `PLAYER` is shown as a demand on the tree's level.
    const [whose, held] =
      kind === LIMIT_KIND.PLAYER ? ['主角', LocalInfo.userLv] : ['精灵树', LocalInfo.treeLv];
    this.txTarget.innerHTML = demandText(`${whose}等级达到${asked}级`, held, asked);
    this.costs.array = costsOf(next);
    // The two marks show separately which condition fails, but the button needs both: enough
    // materials don't help while the level is too low.
    this.imgLv.skin = markOf(isAllowed(next));
    this.imgItem.skin = markOf(canAfford(next));
    this.btnUpgrade.disabled = !isAllowed(next) || !canAfford(next);
  }

  private showValues(level: Level, time: Label, most: Label): void {
    time.text = StringUtils.getTimeStr2(timeAtLevel(this.workshop.id, level));
    most.text = level.stackLimit;
  }

  private async upgrade(): Promise<void> {
    // A failed request throws here, so neither the event nor the animations follow.
    await upgradeWorkshop(this.workshop);
    this.event(UPGRADE_SUCC, this.workshop.getTime);
    // The event comes before this check, because the workshop has its new level even if the player
    // has closed the panel meanwhile.
    if (this.closed) return;
    await this.playToEnd(this.ani1);
    // Look up the next level again, as the record has moved on. After an upgrade from 3 to 4 of 5
    // levels, the panel compares 4 with 5; after one from 4 to 5 it closes.
    const next = nextLevel(this.workshop);
    if (!next) return this.hide();
    this.refreshInfo(next);
    await this.playToEnd(this.ani2);
  }

  private playToEnd(animation: Timeline): Promise<unknown> {
    // Listen before starting the animation, so that its end can't be missed.
    const ended = new Promise((resolve) => animation.once(Events.COMPLETE, this, resolve));
    animation.play(0);
    return this.wait(ended);
  }
}

function showCostCell(cell: ViewOf<typeof UpgradeItemRenderUI>, { v1: id, v2: asked }: xls.pair): void {
  cell.imgFrame.skin = ItemsInfo.getItemIconBg(id);
  // Elf energy is listed among the costs like an item, but has its own picture.
  cell.imgIcon.skin = id === ELF_ENERGY ? 'produce/1600001.png' : ItemsInfo.getItemIconUrl(id);
  writeHeldOfAsked(cell.txtnum, ItemsInfo.getItemNum(id), asked, 20);
}
