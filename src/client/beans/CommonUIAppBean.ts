import * as res from '#core/res/res';
import type { AppBean } from './AppBean';

/** The pictures that most screens share. */
export class CommonUIAppBean implements AppBean {
  start(): Promise<void> {
    return this.loadAhead();
  }

  loadAhead(): Promise<void> {
    return res.load(['atlas/commonUI.atlas', 'atlas/alert/quickBuy.atlas']);
  }
}
