import { EventManager } from '#core/event/EventManager';
import { BattleConstant } from './BattleConstant';
import type { BaseProcess } from './process/BaseProcess';

/** Shows actions. Reports the end of each exactly once, even if it fails or its fighter is removed. */
export abstract class ActionBehavior {
  /**
   * The process of the latest action. It is kept after the action has ended, as its last numbers may still be floating
   * up.
   */
  private process?: BaseProcess;
  private isShowing = false;

  dispose(): void {
    this.process?.dispose();
    this.reportEnd();
  }

  /**
   * Shows an action, then calls `complete` and reports the end. Never reports the end before it has returned its
   * promise.
   */
  protected async show(makeProcess: () => BaseProcess, complete?: () => void): Promise<void> {
    this.process?.dispose();
    this.isShowing = true;
    const run = async () => {
      this.process = makeProcess();
      await this.process.run();
    };
    await run().catch((error) => {
      this.process?.dispose();
      reportError(error);
    });
    if (this.isShowing) complete?.();
    this.reportEnd();
  }

  private reportEnd(): void {
    if (!this.isShowing) return;
    this.isShowing = false;
    EventManager.event(BattleConstant.ONE_ATTACK_END);
  }
}
