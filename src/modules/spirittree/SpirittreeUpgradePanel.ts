import { showItem } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { demandText, heldOfAsked, markOf } from '#clientCore/produce/demands';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { crystalPeriod } from '#rules/spiritTree';
import { TreeUpgradePanelUI } from '#ui/spirittree/TreeUpgradePanelUI';
import { topLevel, treeLevels } from './levels';

const heldOf = (id: number) => (id === ELF_ENERGY ? BuildQueueManager.allEnergy : ItemsInfo.getItemNum(id));
const periodText = (level: number) =>
  StringUtils.getDateStr(crystalPeriod(level, xls.get('global').getValues()[0].treeEnergy));

export class SpirittreeUpgradePanel extends viewOf(TreeUpgradePanelUI) {
  private readonly needs = this.bindList(this.listNeed, {
    render: (cell, { v1: id, v2: asked }: xls.pair) => {
      showItem(cell.item, id);
      cell.txtnum.innerHTML = heldOfAsked(heldOf(id), asked);
    },
  });

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnUpgrade, () => net.sendAndWait(new pb.cs_spirit_tree_upgrade_level()));
    this.onEvent(globalEvent.TREE_LEVEL_CHANGE, this.setLvInfo);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.setLvInfo);
  }

  setLvInfo(): void {
    const { treeLv, userLv } = LocalInfo;
    const top = topLevel();
    const next = treeLevels().find(({ level }) => level === Math.min(treeLv + 1, top))!;
    this.txtLv.text = `等级(${treeLv}/${top})`;
    this.txtTime.text = periodText(treeLv);
    this.txtNextTime.text = `→ ${periodText(next.level)}`;
    this.txtNum.text = `${treeLv}`;
    this.txtNextNum.text = `→ ${next.level}`;
    this.txtMax.text = `等级:${top}  自动获得结晶：${periodText(top)}  建筑升级上限：${top}`;
    const needs = [...next.item, { v1: ELF_ENERGY, v2: next.energy }];
    this.needs.array = needs;
    const hasItems = needs.every(({ v1, v2 }) => heldOf(v1) >= v2);
    const hasLevel = userLv >= next.limit.v2;
    this.txtLvNeed.innerHTML = demandText(`玩家等级到达${next.limit.v2}级`, userLv, next.limit.v2);
    this.imgLv.skin = markOf(hasLevel);
    this.imgItem.skin = markOf(hasItems);
    this.btnUpgrade.disabled = treeLv >= top || !hasLevel || !hasItems;
  }
}
