import { UIManager } from '#clientCore/frame/UIManager';
import * as res from '#core/res/res';
import type { AppBean } from './AppBean';

/** The interface that stands over the map. */
export class UIAppBean implements AppBean {
  async start(): Promise<void> {
    await res.load(['atlas/commonUI.atlas', 'atlas/main.atlas', 'atlas/commonRes2.atlas']);
    UIManager.setup();
  }
}
