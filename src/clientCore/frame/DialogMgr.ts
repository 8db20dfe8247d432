import type { BaseModule } from '#core/base/BaseModule';
import { onCleanup } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from '#engine/stage';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import { grow, isClosing, playBubble, shrink } from './popup';

/** Opens and closes dialogs: small windows that a screen shows above itself. */
export class DialogMgr {
  static readonly ins = new DialogMgr();
  /** The open dialogs, in the order of opening. A dialog that was opened twice occurs twice. */
  dialogMap: BaseModule[] = [];

  get curShowPanelNum(): number {
    return this.dialogMap.length;
  }

  /**
   * Shows a dialog. If the dialog has nothing to preload, it is on the stage when the call returns. A closed dialog can
   * be opened again.
   */
  async open(dialog: BaseModule | null | undefined, animate = true): Promise<void> {
    if (!dialog) return;
    if (isClosing(dialog)) this.doClose(dialog);
    dialog.isDialog = true;
    dialog.closed = false;
    if (dialog.preLength > 0) {
      LoadingManager.showSmall();
      try {
        await dialog.waitPreLoad();
      } catch (reason) {
        dialog.closeMod();
        throw reason;
      } finally {
        void LoadingManager.hideSmall();
      }
    }
    if (!dialog.closed) this.show(dialog, animate);
  }

  /** Opens a dialog above a screen. The dialog closes at the latest when the screen closes. */
  openOver(screen: BaseModule, dialog: BaseModule, animate = true): void {
    onCleanup(screen, dialog, () => dialog.destroy());
    void this.open(dialog, animate);
  }

  close(dialog: BaseModule, animate = true): void {
    // A screen that was opened by `ModuleManager` is not a dialog. It closes like all modules.
    if (dialog.isMod && !dialog.isDialog) dialog.destroy();
    else if (animate && dialog.displayed) this.closeEffect(dialog);
    else this.doClose(dialog);
  }

  closeAllDialog(): void {
    const dialogs = this.dialogMap;
    this.dialogMap = [];
    for (const dialog of dialogs) dialog.destroy();
    EventManager.event(globalEvent.CHECK_MASK);
  }

  popupEffect(dialog: BaseModule): void {
    grow(dialog, 0, 1);
  }

  closeEffect(dialog: BaseModule): void {
    shrink(dialog, 1, () => this.doClose(dialog));
  }

  doClose(dialog: BaseModule): void {
    dialog.off(Events.CLOSE, this, this.onOwnClose);
    const index = this.dialogMap.lastIndexOf(dialog);
    if (index >= 0) this.dialogMap.splice(index, 1);
    dialog.destroy();
    EventManager.event(globalEvent.CHECK_MASK);
  }

  private show(dialog: BaseModule, animate: boolean): void {
    this.dialogMap.push(dialog);
    dialog.once(Events.CLOSE, this, this.onOwnClose, [dialog]);
    dialog.addEventListeners();
    dialog.initOver();
    if (dialog.closed) return;
    dialog.anchorX = 0.5;
    dialog.anchorY = 0.5;
    dialog.scale(1);
    DisplayUtil.placeSharply(dialog, DESIGN_WIDTH / 2, DESIGN_HEIGHT / 2);
    LayerManager.mainLayer.addChild(dialog);
    EventManager.event(globalEvent.CHECK_MASK);
    if (animate) this.popupEffect(dialog);
    else dialog.popupOver();
    playBubble();
  }

  /** Removes a dialog from the stack when its own `destroy` has closed it. */
  private onOwnClose(dialog: BaseModule): void {
    this.dialogMap = this.dialogMap.filter((each) => each !== dialog);
    EventManager.event(globalEvent.CHECK_MASK);
  }
}
