/*
 * Connects three buttons to the battle's settings and menu. The speed and auto handlers only write
 * to BattleSetting and leave the buttons alone. The skins are drawn by showSettings, at init and
 * whenever EV_SETTING_CHANGE arrives, so they follow the stored values.
 */
import { onClick } from '#core/component/onClick';
import { EventManager } from '#core/event/EventManager';
import type { ViewOf } from '#core/view/viewOf';
import type { SetUI } from '#ui/battle/comp/SetUI';
import { BattleEvent } from '../BattleEvent';
import { AutoMode, BattleSetting, SpeedMode } from '../BattleSetting';
import { BattleExtraPanelMgr } from '../extraPanel/BattleExtraPanelMgr';
import { BattleBaseCompent } from './BattleBaseCompent';

/** The buttons for speed, auto mode and the menu. */
export class BattleSet extends BattleBaseCompent<ViewOf<typeof SetUI>> {
  init(): void {
    onClick(this.view.btnSpeed, this, this.onSpeed);
    onClick(this.view.btnAuto, this, this.onAuto);
    onClick(this.view.btnMenu, this, () => BattleExtraPanelMgr.instance.openMenuPanel());
    EventManager.on(BattleEvent.EV_SETTING_CHANGE, this, this.showSettings);
    this.showSettings();
  }

  override destroy(): void {
    // The event, the caller and the method must be the same as in init for the listener to be
    // found.
    EventManager.off(BattleEvent.EV_SETTING_CHANGE, this, this.showSettings);
  }

  private showSettings(): void {
    this.view.btnSpeed.skin = `battle/speed_${BattleSetting.speed}.png`;
    this.view.btnAuto.skin = `battle/auto_${BattleSetting.auto}.png`;
  }

  private onSpeed(): void {
    // Any speed other than Speed1 goes back to Speed1.
    BattleSetting.speed = BattleSetting.speed === SpeedMode.Speed1 ? SpeedMode.Speed2 : SpeedMode.Speed1;
  }

  private onAuto(): void {
    BattleSetting.auto = (BattleSetting.auto + 1) % Object.keys(AutoMode).length;
  }
}
