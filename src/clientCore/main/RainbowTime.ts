import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { onClick } from '#core/component/onClick';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import type { HomeMainUIUI } from '#ui/main/HomeMainUIUI';
import { RainbowInfoUI } from '#ui/main/RainbowInfoUI';

/** Counts down the rainbow time on its button, and in a dialog that tells what it is good for. */
export class RainbowTime {
  private dialog?: RainbowInfo;

  constructor(private readonly parts: Pick<ViewOf<typeof HomeMainUIUI>, 'btnRainbow' | 'txRainbowTime'>) {
    EventManager.on(globalEvent.CHECK_RAINBOW, this, this.onRainbow);
    onClick(parts.btnRainbow, this, this.onRainbowClick);
  }

  private onRainbow(): void {
    const { btnRainbow } = this.parts;
    const isOn = LocalInfo.rainbowInfo.duration > 0;
    if (isOn && !btnRainbow.visible && !guide.isRunning()) {
      void ModuleManager.open('rainbow.RainbowModule');
    }
    btnRainbow.visible = isOn;
    timer.clear(this, this.rainbowTime);
    if (isOn) timer.loop(1000, this, this.rainbowTime);
  }

  /** The seconds left stand where other screens read them too. */
  private rainbowTime(): void {
    const { rainbowInfo } = LocalInfo;
    if (rainbowInfo.duration <= 0) {
      timer.clear(this, this.rainbowTime);
      this.parts.btnRainbow.visible = false;
      if (this.dialog?.displayed) DialogMgr.ins.close(this.dialog);
      return;
    }
    rainbowInfo.duration--;
    this.parts.txRainbowTime.text = StringUtils.getDateStr(rainbowInfo.duration);
    this.showInDialog();
  }

  private onRainbowClick(): void {
    this.dialog ??= new RainbowInfo();
    this.showInDialog();
    void DialogMgr.ins.open(this.dialog);
  }

  private showInDialog(): void {
    if (this.dialog) this.dialog.txTime.text = StringUtils.getDateStr(LocalInfo.rainbowInfo.duration);
  }
}

class RainbowInfo extends viewOf(RainbowInfoUI) {
  override addEventListeners(): void {
    for (const button of [this.btnSure, this.btnClose]) this.onClick(button, () => DialogMgr.ins.close(this));
  }
}
