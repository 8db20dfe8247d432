export class GameConfig {
  /** Set once the player has entered the game; never taken back. */
  static enterGame = false;
}
