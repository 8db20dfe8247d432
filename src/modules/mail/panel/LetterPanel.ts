/*
 * Keeps a callback from show until the player answers: btnSure runs it and closes the dialog, the
 * other two buttons only close it.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import { viewOf } from '#core/view/viewOf';
import { LetterPanelUI } from '#ui/mail/panel/LetterPanelUI';

/** Asks before the past invitations are deleted. */
export class LetterPanel extends viewOf(LetterPanelUI) {
  private confirm?: () => unknown;

  show(screen: BaseModule, confirm: () => unknown): void {
    this.confirm = confirm;
    DialogMgr.ins.openOver(screen, this);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnCancel, this.hide);
    this.onClick(this.btnSure, this.onSure);
  }

  private onSure(): void {
    // This must come before hide, which clears the callback. The result is not awaited, so the
    // dialog closes at once.
    this.confirm?.();
    this.hide();
  }

  private hide(): void {
    this.confirm = undefined;
    DialogMgr.ins.close(this);
  }
}
