export class GameConfig {
  /** Whether the player has entered the game. Once true, it stays true. */
  static enterGame = false;
}
