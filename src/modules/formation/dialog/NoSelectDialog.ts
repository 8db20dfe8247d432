import { ToolTip } from '#clientCore/alert/ToolTip';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { ModuleName } from '#core/base/moduleNames';
import { EventManager } from '#core/event/EventManager';
import { viewOf } from '#core/view/viewOf';
import { NoSelectableUI } from '#ui/formation/panel/NoSelectableUI';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** The player leaves the team screen for another feature. */
    EV_GO_TO_MODULE: [];
  }
}

/** The row of `moduleOpen` for the timed draw, where the player can win roles and prayers. */
const EVENT_DRAW = 55;

export type Lacking = 'role' | 'pray';

/** Shown when no partner or no prayer is left to choose. Says where to get more. */
export class NoSelectDialog extends viewOf(NoSelectableUI) {
  show(title: Lacking): void {
    this.clipTitle.index = title === 'role' ? 0 : 1;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnTree, () => this.goMod('spirittree.SpirittreeModule'));
    this.onClick(this.btnAct, () => ToolTip.gotoMod(EVENT_DRAW));
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  /** Opens another screen. That closes the team screen, and this dialog with it. */
  private goMod(name: ModuleName): void {
    EventManager.event('EV_GO_TO_MODULE');
    void ModuleManager.openUnchecked(name);
  }
}
