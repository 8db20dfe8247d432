/*
 * Shows the ways to donate to one building, with their costs and gains, and sends the chosen one.
 * The donation buttons only send the request. Events for the finished donation, the bag and the
 * family data then run updateView, which redoes the daily count and the rows together.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { globalEvent } from '#core/event/globalEvent';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { DonateItemUI } from '#ui/family/item/DonateItemUI';
import { DonatePanelUI } from '#ui/family/panel/DonatePanelUI';
import { FamilyConstant } from '../FamilyConstant';
import { FamilySCommand } from '../FamilySCommand';

/**
 * The order matters: the position plus one is sent as the kind of donation and also picks the
 * background image. The first entry is therefore 1. The cost and gain fields name columns of the
 * family table.
 */
const GEARS = [
  { name: '基础捐献', cost: 'genDonate', gain: 'genGain' },
  { name: '高级捐献', cost: 'advDonate', gain: 'advGain' },
  { name: '特殊捐献', cost: 'specialDonate', gain: 'specialGain' },
] as const;
const BROWN = '#805329';
const SHORT = '#f40e0e';
const VIP = '#f112ff';

/** The three ways to donate to one building. */
export class DonatePanel extends viewOf(DonatePanelUI) {
  private readonly gears = this.bindList(this.list, {
    render: this.showGear,
    taps: { donate: (_gear, _cell, index) => FamilySCommand.ins.donateBuild(this.buildId, index + 1) },
    isDeliberate: true,
  });

  constructor(private readonly buildId: number) {
    super();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onEvent(FamilyConstant.DONATE_COMPLETE, this.updateView);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.updateView);
    this.onEvent('family_renewed', this.updateView);
    this.onStale(() => FamilyMgr.ins.refreshInfo());
  }

  override initOver(): void {
    this.updateView();
  }

  private updateView(): void {
    const { donateBaseCnt = 0, donateVipCnt = 0, donatedCnt = 0 } = FamilyMgr.ins.svrMsg ?? {};
    const most = donateBaseCnt + donateVipCnt;
    const extra = donateVipCnt > 0 ? [`(+${donateVipCnt})`, VIP] : [];
    // With 3 base and 2 VIP donations, of which 4 are used, this reads 1/5, followed by (+2) in
    // the VIP colour. The lower bound keeps the rest from going below 0.
    const line = `今日剩余捐献次数:${Math.max(0, most - donatedCnt)}/${most}`;
    this.htmlTx.innerHTML = StringUtils.getColorText2([line, BROWN, ...extra]);
    this.boxVip.visible = donateVipCnt > 0;
    this.vipLv.text = LocalInfo.vipLv;
    // The rows are constant, but setting them again redraws costs and buttons from the present
    // bag.
    this.gears.array = GEARS;
  }

  private showGear(cell: ViewOf<typeof DonateItemUI>, gear: (typeof GEARS)[number], index: number): void {
    const { [gear.cost]: cost, [gear.gain]: gain } = xls.get('family').get(1)!;
    // Owning exactly the cost is enough: for a cost of 100, 99 is short and 100 is not.
    const isShort = ItemsInfo.getItemNum(cost.v1) < cost.v2;
    cell.imgBG.skin = `unpack/family/${index + 1}.png`;
    cell.txType.text = gear.name;
    cell.txDonate.text = `个人贡献 +${gain.v1}`;
    cell.txMoney.text = `建筑经验 +${gain.v2}`;
    cell.imgCost.skin = ItemsInfo.getItemIconUrl(cost.v1);
    cell.txCost.text = cost.v2;
    cell.txCost.color = isShort ? SHORT : BROWN;
    cell.donate.disabled = isShort || !FamilyMgr.ins.checkDonate();
  }
}
