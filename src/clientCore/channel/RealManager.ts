/** The rules on how long minors may play. Accounts without a real name count as grown up. */
export class RealManager {
  static readonly ins = new RealManager();

  /** Whether play may go on. */
  checkPlayGame(): boolean {
    return true;
  }
}
