/** What the player's science tree adds elsewhere. Nobody can open its nodes yet, so it adds nothing. */
export class ScienceTreeManager {
  static readonly ins = new ScienceTreeManager();

  /** The sum of one kind of effect over the opened nodes. */
  increment(_effect: number): number {
    return 0;
  }
}
