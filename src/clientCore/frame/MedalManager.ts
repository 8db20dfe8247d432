import * as net from '#core/net/net';
import { pb } from '#pb';

/** Small values that the client keeps on the server for each player, mostly 32 flags each. */
export class MedalManager {
  /** Those of the asked that the server knows. */
  static async getMedal(ids: number[]): Promise<pb.CommonData[]> {
    const { datas } = await net.sendAndWait(new pb.cs_get_client_common_data({ ids }));
    return datas;
  }

  static async setMedal(datas: pb.CommonData[]): Promise<void> {
    await net.sendAndWait(new pb.cs_set_client_common_data({ datas }));
  }
}
