/*
 * Lets the player pick a count and passes it to a callback. The buttons and the typed text go
 * through setCount, which limits the number and then updates the text and the buttons to match.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { UsePanelUI } from '#ui/selfInfo/UsePanelUI';

/** Asks how many of a stack are to be used or sold. */
export class UsePanel extends viewOf(UsePanelUI) {
  private count = 1;

  constructor(
    title: string,
    private readonly most: number,
    private readonly onSure: (count: number) => Promise<void>,
  ) {
    super();
    this.txtHeading.text = title;
    this.setCount(1);
  }

  override addEventListeners(): void {
    this.onClick(this.btnMinus, () => this.setCount(this.count - 1));
    this.onClick(this.btnAdd, () => this.setCount(this.count + 1));
    this.onClick(this.btnMax, () => this.setCount(this.most));
    // Closes the panel once the callback has settled, even if it failed.
    this.onDeliberateClick(this.btnSure, () => this.onSure(this.count).finally(() => this.hide()));
    this.onClick(this.btnCancel, this.hide);
    this.onClick(this.btnClose, this.hide);
    this.txCount.on(Events.INPUT, this, () => this.setCount(Number(this.txCount.text)));
  }

  private setCount(wanted: number): void {
    // With `most` at 5, a wanted 9 becomes 5. An emptied text field reads as 0 and becomes 1.
    this.count = Math.max(1, Math.min(wanted, this.most));
    this.txCount.text = this.count;
    this.btnMinus.disabled = this.count <= 1;
    this.btnAdd.disabled = this.count >= this.most;
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
