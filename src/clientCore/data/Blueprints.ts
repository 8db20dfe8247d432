/*
 * Caches the ids of learned blueprints from the server, so `isLearned` needs no request.
 */
import * as net from '#core/net/net';
import { pb } from '#pb';

/** The blueprints that the player has learned. */
export class Blueprints {
  private static learned = new Set<number>();

  static async load(): Promise<void> {
    const { castIds } = await net.sendAndWait(new pb.cs_get_cast_info());
    Blueprints.learned = new Set(castIds);
  }

  static isLearned(id: number): boolean {
    return Blueprints.learned.has(id);
  }

  /**
   * Changes only the local set; adding a known id has no effect.
   */
  static add(id: number): void {
    Blueprints.learned.add(id);
  }
}
