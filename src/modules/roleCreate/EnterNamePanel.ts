import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { askWithRetry } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { enterNamePanelUI } from '#ui/roleCreate/enterNamePanelUI';

/** Asks for the player's name. Fires "close_module" when the server has accepted it. */
export class EnterNamePanel extends viewOf(enterNamePanelUI) {
  /** Names that the server has recommended and the player has not seen yet. */
  private _randomNickArr: string[] = [];
  /** The pending request for more names. All taps before its reply wait for it. */
  private newNames?: Promise<void>;

  constructor() {
    super();
    this.addEventListeners();
    this.init();
  }

  override init(): void {
    void this.onRandomNameClick();
  }

  override addEventListeners(): void {
    this.onClick(this.btnRandomName, () => void this.onRandomNameClick());
    this.onClickOrEnter(this.btnSure, this.txtNameInput, this.onSureClick);
    this.txtNameInput.on(Events.BLUR, this, this.onBlur);
  }

  private async onRandomNameClick(): Promise<void> {
    if (this._randomNickArr.length === 0) {
      const { text } = this.txtNameInput;
      this.newNames ??= this.askForNames();
      await this.newNames;
      // While the names were on their way, the player may have begun to type one.
      if (this.txtNameInput.focus || this.txtNameInput.text !== text) return;
    }
    const name = this._randomNickArr.shift();
    if (name) this.txtNameInput.text = [...name].slice(0, this.txtNameInput.maxChars).join('');
  }

  /** If no names arrive, the next tap sends another request. */
  private async askForNames(): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_recommend_nick()).catch(() => null);
    this._randomNickArr = reply?.nicks ?? [];
    this.newNames = undefined;
  }

  private async onSureClick(): Promise<void> {
    // End the input first, so that text which is still being composed is sent too.
    this.txtNameInput.focus = false;
    this.onBlur();
    const { text: uname } = this.txtNameInput;
    if (uname) await this.send(uname);
    else alert.showFWords('角色名不能为空哦^_^');
  }

  private async send(uname: string): Promise<void> {
    const request = new pb.cs_set_user_name({ uname });
    const reply = await askWithRetry(request).catch(() => null);
    if (reply?.result !== 0) return;
    LocalInfo.userInfo.nick = uname;
    this.event('close_module');
  }

  private onBlur(): void {
    this.txtNameInput.text = StringUtils.filterEmoji(this.txtNameInput.text);
  }
}
