import { EventManager } from '#core/event/EventManager';
import { BattleConstant } from './BattleConstant';
import type { BaseProcess } from './process/BaseProcess';

/** Shows actions, and reports the end of each exactly once: also of one that fails, or loses its fighter. */
export abstract class ActionBehavior {
  /** It outlasts its action, whose last numbers may still be on their way. */
  private process?: BaseProcess;
  private isShowing = false;

  dispose(): void {
    this.process?.dispose();
    this.reportEnd();
  }

  /** The end is never reported before this returns. */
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
