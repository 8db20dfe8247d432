import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { AccountUI } from '#ui/login2/panel/AccountUI';

/** Shows the number of a new account, and a dot for each character of its password. */
export class AccountPanel extends viewOf(AccountUI) {
  show(account: number, password: string): void {
    void DialogMgr.ins.open(this);
    this.txAccount.text = account;
    this.txPasswd.text = '●'.repeat(password.length);
  }

  override addEventListeners(): void {
    this.onClick(this.btnLogin, this.hide);
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
