import * as net from '#core/net/net';
import { pb } from '#pb';

/** Stores small values of the client on the server, for each player. Most of them hold 32 flags. */
export class MedalManager {
  /** Returns the requested values, without those that the server does not know. */
  static async getMedal(ids: number[]): Promise<pb.CommonData[]> {
    const { datas } = await net.sendAndWait(new pb.cs_get_client_common_data({ ids }));
    return datas;
  }

  static async setMedal(datas: pb.CommonData[]): Promise<void> {
    await net.sendAndWait(new pb.cs_set_client_common_data({ datas }));
  }
}
