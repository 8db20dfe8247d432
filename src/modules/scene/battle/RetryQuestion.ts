import * as alert from '#clientCore/alert/alert';
import type { SmallAlert } from '#clientCore/alert/SmallAlert';
import { Events } from '#engine/Events';

/** Asks the player whether to repeat a request without which the battle cannot go on. */
export class RetryQuestion {
  private box?: SmallAlert;

  /**
   * Resolves with true if the player wants to try again, or with false if they leave the battle or `withdraw` has
   * closed the question.
   */
  ask(): Promise<boolean> {
    return new Promise((answer) => {
      this.box = alert.showSmall('战斗没能连上服务器，要再试一次吗？\n取消会退出本次战斗。', {
        clickMaskClose: false,
        needClose: false,
        callBack: { funArr: [() => answer(true)] },
      });
      // After a tap on the button, its callback has already answered.
      this.box.once(Events.CLOSE, this, () => answer(false));
    });
  }

  withdraw(): void {
    this.box?.destroy();
    this.box = undefined;
  }
}
