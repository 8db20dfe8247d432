import { RealManager } from '#clientCore/channel/RealManager';
import { PetManager } from '#clientCore/person/PetManager';
import { timer } from '#engine/timer';

const CHECK_EVERY = 1000;

/** Starts the tasks that run repeatedly while the player is in the game. */
export class GameEngine {
  static start(): void {
    timer.frameLoop(1, PetManager.ins, PetManager.ins.update);
    // Not a frame loop, because a hidden page draws no frames but still counts as play time.
    timer.loop(CHECK_EVERY, RealManager.ins, RealManager.ins.checkPlayGame);
  }
}
