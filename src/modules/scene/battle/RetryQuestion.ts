import * as alert from '#clientCore/alert/alert';
import type { SmallAlert } from '#clientCore/alert/SmallAlert';
import { Events } from '#engine/Events';

/** Asks the player what to do about a request that a battle cannot go on without. */
export class RetryQuestion {
  private box?: SmallAlert;

  /** True to try again; false to leave, and when the question was withdrawn. */
  ask(): Promise<boolean> {
    return new Promise((answer) => {
      this.box = alert.showSmall('战斗没能连上服务器，要再试一次吗？\n取消会退出本次战斗。', {
        clickMaskClose: false,
        needClose: false,
        callBack: { funArr: [() => answer(true)] },
      });
      // The box closes before it tells its answer.
      this.box.once(Events.CLOSE, this, () => queueMicrotask(() => answer(false)));
    });
  }

  withdraw(): void {
    this.box?.destroy();
    this.box = undefined;
  }
}
