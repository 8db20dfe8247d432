import { BaseModule } from './BaseModule';

/** A screen that always closes at once. */
export class BaseDialog extends BaseModule {
  override destroy(): void {
    this.closeMod();
  }
}
