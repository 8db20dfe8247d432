import { BaseModule } from './BaseModule';

/** Base class of dialogs. Unlike a pop-up module, a dialog closes without an animation. */
export class BaseDialog extends BaseModule {
  override destroy(): void {
    this.closeMod();
  }
}
