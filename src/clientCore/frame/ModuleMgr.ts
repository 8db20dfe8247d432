import type { BaseModule } from '#core/base/BaseModule';
import { onCleanup } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { LayerManager } from './LayerManager';
import { grow, playBubble, shrink } from './popup';

/** Shows and closes pop-up modules, with their animations. */
export class ModuleMgr {
  static readonly ins = new ModuleMgr();

  private constructor() {
    EventManager.on(globalEvent.CLOSE_DIALOG_MODULE, this, this.close);
  }

  open(module: BaseModule): void {
    playBubble();
    this.place(module);
    stage.on(Events.RESIZE, module, this.place, [module]);
    onCleanup(module, this, () => stage.off(Events.RESIZE, module, this.place));
    LayerManager.mainLayer.addChild(module);
    EventManager.event(globalEvent.CHECK_MASK);
    this.popEffect(module);
  }

  close(module: BaseModule): void {
    if (module.isPromptlyClose || !module.displayed) this.doClose(module);
    else this.closeEffect(module);
  }

  /** Lets the module grow from its point `offsetX`, `offsetY`. */
  popEffect(module: BaseModule): void {
    grow(module, 0.5, 0);
  }

  closeEffect(module: BaseModule): void {
    shrink(module, 0, () => this.doClose(module));
  }

  doClose(module: BaseModule): void {
    module.closeMod();
    EventManager.event(globalEvent.CHECK_MASK);
  }

  /**
   * Places the module on the stage. `offsetX` and `offsetY` are fractions: 0.5 puts the middle of the module in the
   * middle of the stage, and 0 or 1 aligns the edges.
   */
  private place(module: BaseModule): void {
    const { offsetX, offsetY } = module;
    module.anchorX = offsetX;
    module.anchorY = offsetY;
    DisplayUtil.placeSharply(module, stage.width * offsetX - LayerManager.OFFSET, stage.height * offsetY);
  }
}
