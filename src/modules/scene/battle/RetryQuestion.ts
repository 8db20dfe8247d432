import * as alert from '#clientCore/alert/alert';
import type { SmallAlert } from '#clientCore/alert/SmallAlert';
import { Events } from '#engine/Events';

/** Asks the player whether to repeat a request without which the battle cannot go on. */
export class RetryQuestion {
  private box?: SmallAlert;

  /** True to try again; false to leave the battle, or if `withdraw` closed the question. */
  ask(): Promise<boolean> {
    return new Promise((answer) => {
      this.box = alert.showSmall('战斗没能连上服务器，要再试一次吗？\n取消会退出本次战斗。', {
        clickMaskClose: false,
        needClose: false,
        callBack: { funArr: [() => answer(true)] },
      });
      // CLOSE is fired before the button's callback, so wait for that one first.
      this.box.once(Events.CLOSE, this, () => queueMicrotask(() => answer(false)));
    });
  }

  withdraw(): void {
    this.box?.destroy();
    this.box = undefined;
  }
}
