import * as alert from '#clientCore/alert/alert';
import { addressOf, requestJson } from '#clientCore/channel/services';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { busy } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import { clearFile } from '#engine/loader';
import { RegisterUI } from '#ui/login2/panel/RegisterUI';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.SIGIIN_SUCCESS]: [account: number, password: string];
  }
}

const Tip = {
  NO_PW: '登录密码不能为空~',
  NO_PW_SEC: '确认密码不能为空~',
  NO_SEAL_NAME: '姓名不能为空~',
  NO_IDENT: '身份证号不能为空~',
  NO_VCODE: '验证码不能为空~',
  DIFF_PW: '两次密码不一致~',
};

/** The game's id at the account service. */
const GAME = '695';

/**
 * The name and the ID number that a build for an app shop's review registers. They are empty in all other builds, so
 * that nobody can avoid the real-name check by opening a certain address.
 */
const REVIEWER = {
  name: import.meta.env.VITE_REVIEW_NAME ?? '',
  identity: import.meta.env.VITE_REVIEW_IDENTITY ?? '',
};

/** Creates an account, with a check of the player's real name. */
export class RegisterPanel extends viewOf(RegisterUI) {
  /** The source of the captcha that is shown. */
  private vericodeUrl = '';

  show(): void {
    void DialogMgr.ins.open(this);
    void this.updateVericode();
    this.boxId.visible = !GlobalConfig.isIosTest;
  }

  override addEventListeners(): void {
    this.onClick(this.btnApply, this.onApply);
    this.onClick(this.txRefresh, () => void busy(this.txRefresh, () => this.updateVericode()));
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnBack, this.hide);
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  private async onApply(): Promise<void> {
    const tip = this.missing();
    if (tip) {
      alert.showFWords(tip);
      return;
    }
    const password = this.inputPw.text;
    const answer = await requestJson('/gameRegister/registerReal', {
      real_name: GlobalConfig.isIosTest ? REVIEWER.name : this.inputSealName.text,
      identification: GlobalConfig.isIosTest ? REVIEWER.identity : this.inputIdent.text,
      passwd: password,
      sec_passwd: this.inputPwSec.text,
      vericode: this.inputVc.text,
      game: GAME,
      tad: 'unknown',
      ret_type: '2',
      strict: '1',
    }).catch(() => null);
    if (!answer) return;
    if (answer.result === 0) {
      // The next person who registers on this device must not see the name.
      this.inputSealName.text = this.inputIdent.text = '';
      this.hide();
      EventManager.event(globalEvent.SIGIIN_SUCCESS, [answer.data!.uid, password]);
    } else {
      alert.showFWords(answer.err_desc ?? '');
      // Each code can be used only once.
      this.inputVc.text = '';
      void this.updateVericode();
    }
  }

  private missing(): string | undefined {
    if (!this.inputPw.text) return Tip.NO_PW;
    if (!this.inputPwSec.text) return Tip.NO_PW_SEC;
    if (!GlobalConfig.isIosTest && !this.inputSealName.text) return Tip.NO_SEAL_NAME;
    if (!GlobalConfig.isIosTest && !this.inputIdent.text) return Tip.NO_IDENT;
    if (!this.inputVc.text) return Tip.NO_VCODE;
    return this.inputPw.text === this.inputPwSec.text ? undefined : Tip.DIFF_PW;
  }

  private async updateVericode(): Promise<void> {
    const query = `game=${GAME}&s=${Math.floor(Math.random() * 1000000)}`;
    const address = new URL(`${addressOf('/vericode/generate')}?${query}`, location.href).href;
    const source = GlobalConfig.isApp ? address : await this.fetchPicture(address);
    if (!source) return;
    const shown = this.vericodeUrl;
    this.vericodeUrl = source;
    this.spVeri.skin = this.vericodeUrl;
    if (shown) clearFile(shown);
  }

  /** On the web, the request for the picture needs the account service's cookies. */
  private async fetchPicture(address: string): Promise<string | undefined> {
    const response = await fetch(address, { credentials: 'include' }).catch(() => null);
    if (!response?.ok) return undefined;
    return `data:image/png;base64,${this.arrayBufferToBase64(await response.arrayBuffer())}`;
  }

  private arrayBufferToBase64(buffer: ArrayBuffer): string {
    return btoa(Array.from(new Uint8Array(buffer), (byte) => String.fromCharCode(byte)).join(''));
  }
}
