import type { BaseModule } from '#core/base/BaseModule';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { stage } from '#engine/stage';
import { LayerManager } from './LayerManager';
import { grow, playBubble, shrink } from './popup';

/** How pop-up modules come and go. */
export class ModuleMgr {
  static readonly ins = new ModuleMgr();

  private constructor() {
    EventManager.on(globalEvent.CLOSE_DIALOG_MODULE, this, this.close);
  }

  open(module: BaseModule): void {
    playBubble();
    LayerManager.mainLayer.addChild(module);
    EventManager.event(globalEvent.CHECK_MASK);
    this.popEffect(module);
  }

  close(module: BaseModule): void {
    if (module.isPromptlyClose || !module.displayed) this.doClose(module);
    else this.closeEffect(module);
  }

  /** Grows out of the point that the module names, which lies at the same share of the stage. */
  popEffect(module: BaseModule): void {
    module.anchorX = module.offsetX;
    module.anchorY = module.offsetY;
    const { offsetX, offsetY } = module;
    DisplayUtil.placeSharply(module, stage.width * offsetX - LayerManager.OFFSET, stage.height * offsetY);
    grow(module, 0.5, 0);
  }

  closeEffect(module: BaseModule): void {
    shrink(module, 0, () => this.doClose(module));
  }

  doClose(module: BaseModule): void {
    module.closeMod();
    EventManager.event(globalEvent.CHECK_MASK);
  }
}
