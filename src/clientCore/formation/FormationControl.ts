import { RoleManager } from '#clientCore/data/RoleManager';
import * as net from '#core/net/net';
import { pb } from '#pb';

/** Whom the player takes into battles. */
export class FormationControl {
  static readonly instance = new FormationControl();
  /** The roles in the six battle seats, 0 for nobody. */
  seatArr: number[] = [];
  private loaded?: Promise<void>;

  /** Fetches roles and lineup the first time, and again after a failure. */
  initXml(): Promise<void> {
    this.loaded ??= this.load().catch((reason) => {
      this.loaded = undefined;
      throw reason;
    });
    return this.loaded;
  }

  private async load(): Promise<void> {
    await RoleManager.instance.initXml();
    const { roleId } = await net.sendAndWait(new pb.cs_get_battle_array_seat());
    this.seatArr = [...roleId];
  }
}
