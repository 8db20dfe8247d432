import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';

const TAPS_ON_A_SIDE = 5;

/**
 * Debug gesture that unlocks every feature on this client: five taps on the left half of the stage, then five on the
 * right half.
 */
export class UnlockGesture {
  private taps = 0;

  reset(): void {
    this.taps = 0;
  }

  /** Counts a tap. Returns true if it completes the gesture. */
  tap(x: number): boolean {
    const middle = stage.width / 2;
    const isExpected = this.taps < TAPS_ON_A_SIDE ? x < middle : x > middle;
    this.taps = isExpected ? this.taps + 1 : 0;
    if (this.taps < 2 * TAPS_ON_A_SIDE) return false;
    for (const id of xls.get('systemTable').getKeys()) SystemOpenManager.ins.debugOpen(Number(id), true);
    return true;
  }
}
