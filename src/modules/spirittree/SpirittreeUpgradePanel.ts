/*
 * Compares the tree's present level with the next one and lets the player pay for the step.
 * `setLvInfo` rebuilds the figures that depend on the level and the held items. A click on the
 * upgrade button only sends the request; the figures follow when the level-change event arrives,
 * in the order `ani1`, `setLvInfo`, `ani2`. The button ignores the mouse until `ani2` completes or
 * the panel closes.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { demandText, markOf, writeHeldOfAsked } from '#clientCore/produce/demands';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { TreeUpgradePanelUI } from '#ui/spirittree/TreeUpgradePanelUI';
import type { UpgradeItemRenderUI } from '#ui/spirittree/UpgradeItemRenderUI';
import { periodAt, rowOfLevel, topLevel } from './levels';

/**
 * Elf energy is counted by the build queue manager and other items by `ItemsInfo`, so the
 * displayed amounts and the affordability check both go through this function.
 */
const heldOf = (id: number) => (id === ELF_ENERGY ? BuildQueueManager.allEnergy : ItemsInfo.getItemNum(id));
const periodText = (level: number) => StringUtils.getDateStr(periodAt(level));

function showNeed(cell: ViewOf<typeof UpgradeItemRenderUI>, { v1: id, v2: asked }: xls.pair): void {
  cell.imgFrame.skin = ItemsInfo.getItemIconBg(id);
  cell.imgIcon.skin = id === ELF_ENERGY ? 'spirittree/1600001.png' : ItemsInfo.getItemIconUrl(id);
  writeHeldOfAsked(cell.txtnum, heldOf(id), asked, 20);
  ToolTip.addTips(cell.imgFrame, { id });
}

/** The values and the costs of the tree's next level. */
export class SpirittreeUpgradePanel extends viewOf(TreeUpgradePanelUI) {
  private readonly needs = this.bindList(this.listNeed, { render: showNeed });

  constructor() {
    super();
    // The top level does not depend on the player, so its texts are filled once here and
    // `setLvInfo` leaves them alone.
    const top = topLevel();
    this.txtMaxLv.text = `等级:${top}`;
    this.txtMaxTime.text = periodText(top);
    this.txtMaxNum.text = top;
    this.ani1.on(Events.COMPLETE, this, this.showNewValues);
    this.ani2.on(Events.COMPLETE, this, this.endChange);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnUpgrade, () => net.sendAndWait(new pb.cs_spirit_tree_upgrade_level()));
    this.onClick(this.btnTips, this.showTips);
    this.onEvent(globalEvent.TREE_LEVEL_CHANGE, this.onLvChange);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.onBagChange);
  }

  setLvInfo(): void {
    const { treeLv, userLv } = LocalInfo;
    const top = topLevel();
    // `rowOfLevel` caps the level. If the top is 30, a tree at level 30 asks for row 31 and gets
    // row 30, so both columns show the same level and `treeLv >= top` below disables the button.
    const next = rowOfLevel(treeLv + 1);
    this.txtLv.text = `等级(${treeLv}/${top})`;
    this.txtTime.text = periodText(treeLv);
    this.txtNextTime.text = periodText(next.level);
    this.txtNum.text = treeLv;
    this.txtNextNum.text = next.level;
    // Energy has its own column in the row. Appending it as a pair lets the list and the `every`
    // check treat it like any other cost.
    this.needs.array = [...next.item, { v1: ELF_ENERGY, v2: next.energy }];
    const hasItems = this.needs.array.every(({ v1, v2 }) => heldOf(v1) >= v2);
    const hasLevel = userLv >= next.limit.v2;
    this.txtLvNeed.innerHTML = demandText(`玩家等级到达${next.limit.v2}级`, userLv, next.limit.v2);
    this.imgLv.skin = markOf(hasLevel);
    this.imgItem.skin = markOf(hasItems);
    this.btnUpgrade.disabled = treeLv >= top || !hasLevel || !hasItems;
  }

  protected override closeOver(): void {
    this.hideTips();
    // The panel can close in the middle of a change. Without this, the button would be left
    // ignoring the mouse.
    this.endChange();
  }

  /** Updates the panel, but not while the old values fade out: the new ones must not show before that ends. */
  private onBagChange(): void {
    // A refresh skipped here is not lost, because `showNewValues` calls `setLvInfo` when `ani1`
    // completes.
    if (!this.ani1.playing) this.setLvInfo();
  }

  private onLvChange(): void {
    this.btnUpgrade.mouseEnabled = false;
    // Another level change can arrive while `ani2` still runs. If it went on, its completion would
    // call `endChange`, which stops `ani1` before the new values are set.
    this.ani2.stop();
    this.ani1.play(0, false);
  }

  private showNewValues(): void {
    this.setLvInfo();
    this.ani2.play(0, false);
  }

  private endChange(): void {
    this.ani1.stop();
    this.ani2.gotoAndStop(this.ani2.frameCount);
    this.btnUpgrade.mouseEnabled = true;
  }

  private showTips(): void {
    this.mcTips.visible = true;
    // Listening on the stage lets a press anywhere hide the tips. `hideTips` takes the listener
    // off again, and `closeOver` calls it too, so the stage keeps none for a closed panel.
    stage.on(Events.MOUSE_DOWN, this, this.hideTips);
  }

  private hideTips(): void {
    this.mcTips.visible = false;
    stage.off(Events.MOUSE_DOWN, this, this.hideTips);
  }
}
