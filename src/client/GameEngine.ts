import { RealManager } from '#clientCore/channel/RealManager';
import { PetManager } from '#clientCore/person/PetManager';
import { timer } from '#engine/timer';

const CHECK_EVERY = 1000;

/** The game's own beat, from the moment when the player has entered. */
export class GameEngine {
  private static lastCheck = 0;

  static start(): void {
    GameEngine.lastCheck = Date.now();
    timer.frameLoop(1, GameEngine, GameEngine.step);
  }

  private static step(): void {
    PetManager.ins.update();
    const now = Date.now();
    if (now - GameEngine.lastCheck < CHECK_EVERY) return;
    GameEngine.lastCheck = now;
    RealManager.ins.checkPlayGame();
  }
}
