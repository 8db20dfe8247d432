/*
 * Sends the code in the text field to the server on a click or Enter and shows the rewards from
 * the reply. The prompt is ordinary text in the field, so it has to be removed when the player
 * starts to type.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { MagicalCodePanelUI } from '#ui/selfInfo/MagicalCodePanelUI';

const PROMPT = '点击输入兑换码领取奖励';

/** Redeems a gift code. Only the server checks the code. */
export class MagicalCodePanel extends viewOf(MagicalCodePanelUI) {
  constructor() {
    super();
    this.txtCode.text = PROMPT;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClickOrEnter(this.btnGet, this.txtCode, this.getReward);
    this.txtCode.on(Events.MOUSE_DOWN, this, this.focusOn);
  }

  private focusOn(): void {
    // Only the untouched prompt is erased; a code that is already typed survives another press.
    if (this.txtCode.text === PROMPT) this.txtCode.text = '';
  }

  private async getReward(): Promise<void> {
    const { rewards } = await net.sendAndWait(new pb.cs_exchange_magic_passwd({ passwd: this.txtCode.text }));
    alert.showReward(GoodsInfo.createArray(rewards));
  }
}
