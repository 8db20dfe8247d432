/*
 * Runs the rainbow countdown from the duration in `LocalInfo`. A `CHECK_RAINBOW` event turns that
 * duration into a fixed end time and starts a ticker. Its ticks write the rest back to `LocalInfo`
 * and to the texts, until the time is over and the button and dialog disappear.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { onClick } from '#core/component/onClick';
import { ServerTicker } from '#core/component/ServerTicker';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { serverTime } from '#core/net/serverClock';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { HomeMainUIUI } from '#ui/main/HomeMainUIUI';
import { RainbowInfoUI } from '#ui/main/RainbowInfoUI';

/** Shows how long the rainbow (a time with extra items) lasts, on its button and in the dialog that explains it. */
export class RainbowTime {
  private dialog?: RainbowInfo;
  private ticker?: ServerTicker;

  constructor(private readonly parts: Pick<ViewOf<typeof HomeMainUIUI>, 'btnRainbow' | 'txRainbowTime'>) {
    EventManager.on(globalEvent.CHECK_RAINBOW, this, this.onRainbow);
    onClick(parts.btnRainbow, this, this.onRainbowClick);
  }

  private onRainbow(): void {
    const { btnRainbow } = this.parts;
    const { duration } = LocalInfo.rainbowInfo;
    const isOn = duration > 0;
    // Must come before the button's visibility is set: a hidden button means that the rainbow has
    // just begun. Later checks during the same rainbow do not open the module again.
    if (isOn && !btnRainbow.visible && !guide.isRunning()) {
      void ModuleManager.open('rainbow.RainbowModule');
    }
    btnRainbow.visible = isOn;
    this.ticker?.stop();
    if (!isOn) return;
    // Counting towards a fixed end keeps the display right even if ticks were missed.
    const end = serverTime() + duration;
    this.ticker = new ServerTicker((now) => this.showLeft(end - now));
    this.ticker.start();
  }

  /** Shows the seconds left. Also stores them in `LocalInfo`, where other screens read them. */
  private showLeft(left: number): void {
    LocalInfo.rainbowInfo.duration = Math.max(0, left);
    this.parts.txRainbowTime.text = StringUtils.getDateStr(LocalInfo.rainbowInfo.duration);
    this.showInDialog();
    // At 0 the button still shows 00:00:00. The first negative value, such as -1, ends the
    // countdown and is stored as 0.
    if (left >= 0) return;
    this.ticker?.stop();
    this.parts.btnRainbow.visible = false;
    if (this.dialog?.displayed) DialogMgr.ins.close(this.dialog);
  }

  private onRainbowClick(): void {
    this.dialog ??= new RainbowInfo();
    // Fills in the time before the dialog opens, so it does not wait for the next tick.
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
