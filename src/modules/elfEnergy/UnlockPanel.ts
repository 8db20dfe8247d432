/*
 * Lists what an orb asks for and lets the player awaken it once that is met. The constructor fills
 * the whole view from the tables: an orb that asks for an item shows that item with its count, and
 * other kinds show the rows from `conditionsOf`. Awakening waits for `BuildQueueManager`, closes
 * the dialog and then reports success to the opener.
 */
import { showItem } from '#clientCore/alert/itemViews';
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { markOf } from '#clientCore/produce/demands';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { UNLOCK_BY } from '#rules/elfEnergy';
import { UnlockPanelUI } from '#ui/elfEnergy/panel/UnlockPanelUI';
import { type Condition, conditionsOf } from './conditions';

/** Awakens an orb whose conditions are met, then fires COMPLETE. */
export class UnlockPanel extends viewOf(UnlockPanelUI) {
  /**
   * Field initializers run right after `super()`, so this list is ready when the constructor body
   * fills it.
   */
  private readonly conditions = this.bindList(this.list, {
    render: ({ txtCondition, imgMark, btnGo }, { html, isMet, moduleOpenId }: Condition) => {
      txtCondition.innerHTML = html;
      btnGo.visible = !isMet && moduleOpenId !== undefined;
      // Each row shows either the button or the mark. An unmet condition without a screen to go to
      // gets the mark for unmet.
      imgMark.visible = !btnGo.visible;
      imgMark.skin = markOf(isMet);
    },
    taps: { btnGo: ({ moduleOpenId }) => ToolTip.gotoMod(moduleOpenId!) },
  });

  constructor(private readonly orbId: number) {
    super();
    const { v1: points, v2: seconds } = xls.get('global').getValues()[0].fairyPower;
    this.txtLimit.text = `能量收集上限：${xls.get('userLevel').get(LocalInfo.userLv)!.energy}`;
    this.txtSpeed.text = `能量收集速度：${points}点/${seconds}秒`;

    const orb = xls.get('elfEnergy').get(orbId)!;
    const { v1: kind, v2: itemId, v3: count } = orb.unlock;
    const asksForItem = kind === UNLOCK_BY.ITEM;
    this.conditions.array = conditionsOf(orb);
    this.boxRwd.visible = asksForItem;
    if (asksForItem) showItem(this.boxRwd, itemId, count, { showName: true });
    // An orb that asks for an item has an empty condition list, on which `some` would be false and
    // leave the button enabled. The owned count decides instead: with 3 of 5 items the button is
    // disabled.
    this.btnAwake.disabled = asksForItem
      ? ItemsInfo.getItemNum(itemId) < count
      : this.conditions.array.some(({ isMet }) => !isMet);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnAwake, this.awaken);
  }

  private async awaken(): Promise<void> {
    await this.wait(BuildQueueManager.unlock(this.orbId));
    DialogMgr.ins.close(this);
    // `ElfEnergyModule` answers this event with the awakening animation, so it must not fire
    // before the unlock has gone through.
    this.event(Events.COMPLETE);
  }
}
