import { RealManager } from '#clientCore/channel/RealManager';
import { PetManager } from '#clientCore/person/PetManager';
import { timer } from '#engine/timer';

const CHECK_EVERY = 1000;

/** The game's own beat, from the moment when the player has entered. */
export class GameEngine {
  static start(): void {
    timer.frameLoop(1, PetManager.ins, PetManager.ins.update);
    // A hidden page draws no frames, and still counts as play time.
    timer.loop(CHECK_EVERY, RealManager.ins, RealManager.ins.checkPlayGame);
  }
}
