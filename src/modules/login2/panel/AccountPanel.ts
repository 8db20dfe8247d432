import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { AccountUI } from '#ui/login2/panel/AccountUI';

/** Shows a new account, its password hidden. */
export class AccountPanel extends viewOf(AccountUI) {
  show(account: number, password: string): void {
    void DialogMgr.ins.open(this);
    this.txAccount.text = account;
    this.txPasswd.text = '●'.repeat(password.length);
  }

  override addEventListeners(): void {
    BC.addEvent(this, this.btnLogin, Events.CLICK, this, this.hide);
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
