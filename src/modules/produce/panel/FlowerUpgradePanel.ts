/*
 * Compares the current level of a flower kind with the next and the last one, by growing time and
 * largest harvest, and shows the harvests that the next level demands. The constructor fills in
 * everything once, from the record it receives. No listener refreshes it, so a dialog that stays
 * open keeps the values it started with.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { demandText, markOf } from '#clientCore/produce/demands';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import * as pathConfig from '#core/res/pathConfig';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Label } from '#engine/Label';
import type { pb } from '#pb';
import { FlowerUpgradePanelUI } from '#ui/produce/panel/FlowerUpgradePanelUI';
import { showUntilPress } from './showUntilPress';

const TOO_FEW = '#fa7279';

/** Shows the levels of a flower kind, which rise with the number of harvests. */
export class FlowerUpgradePanel extends viewOf(FlowerUpgradePanelUI) {
  /**
   * The record's `exp` is used as the total number of harvests, both to find the level and to
   * measure progress.
   */
  constructor({ flowerId, exp: harvests }: pb.FlowerInfo) {
    super();
    const { name, captions } = xls.get('manageBuildingId').get(flowerId)!;
    const level = FlowerGrowConf.getFlowerLevel(flowerId, harvests);
    const last = FlowerGrowConf.getFlowerMaxLevel(flowerId);
    this.imgIcon.skin = pathConfig.getSeedIconPath(flowerId);
    this.txtFlowerName.text = this.txtMaxName.text = name;
    this.txtDes.text = captions;
    this.txtLv.text = `等级(${level}/${last})`;
    this.txtMaxLv.text = `等级:${last}`;
    showValues(flowerId, level, this.txtCurTime, this.txtCurNum);
    showValues(flowerId, level + 1, this.txtNextTime, this.txtNextNum);
    showValues(flowerId, last, this.txtMaxTime, this.txtMaxNum);

    // `nextLevelNeedPlant` gives the harvests still to go, while the text states the total. With
    // 30 harvests done and 20 to go, the demand reads 50, and 30 is compared with it. The mark
    // below counts the demand as met only when nothing is left to go.
    const needed = harvests + FlowerGrowConf.nextLevelNeedPlant(flowerId, level, harvests);
    this.txtNeedPlantNum.innerHTML = demandText(`累计收获${needed}朵${name}`, harvests, needed, TOO_FEW);
    this.imgOk.skin = markOf(harvests >= needed);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnTips, () => showUntilPress(this, this.mcTips));
  }
}

/** Shows the values of a level, without the effects of science and VIP. */
function showValues(flowerId: number, level: number, time: Label, most: Label): void {
  time.text = StringUtils.getTimeStr2(FlowerGrowConf.getGrowTimeByLevel(flowerId, level));
  most.text = FlowerGrowConf.getFlowerMaxGrowNumByLevel(flowerId, level);
}
