/*
 * Shows the remaining challenges in two labels and opens a purchase panel from the add button.
 * Both read the same allowance, and the panel's events bring control back to `updateView`. The
 * constructor fills no labels, so the owner has to call `updateView` for the first display.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import { Events } from '#engine/Events';
import type { Label } from '#engine/Label';
import type { Sprite } from '#engine/Sprite';
import { BuyTimePanel } from './BuyTimePanel';
import type { Allowance } from './CountPool';

type CountView = BaseModule & { txtUseTimes: Label; txtTimes: Label; btnAdd: Sprite };

/** Part of a view that shows how many of today's challenges are left, and sells more. */
export class CountBox {
  private buying?: BuyTimePanel;

  constructor(
    private readonly view: CountView,
    private readonly allowance: Allowance,
  ) {
    view.onClick(view.btnAdd, () => this.offerMore());
  }

  updateView(): void {
    const { passCnt, totalCnt } = this.allowance.counts();
    // With 5 allowed and 2 used, the labels read 3 and /5.
    this.view.txtUseTimes.text = Math.max(0, totalCnt - passCnt);
    this.view.txtTimes.text = `/${totalCnt}`;
    // `show` rewrites the panel's fields without firing `CHANGE`, so this cannot loop.
    if (this.buying?.displayed) this.buying.show();
  }

  private offerMore(): void {
    this.buying ??= new BuyTimePanel(this.allowance);
    if (this.buying.displayed) return;
    this.buying.on(Events.CHANGE, this, this.updateView);
    this.buying.on(Events.CLOSE, this, this.updateView);
    this.buying.show();
    DialogMgr.ins.openOver(this.view, this.buying);
  }
}
