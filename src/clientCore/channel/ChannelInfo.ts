import * as xls from '#core/xls/xls';
import { ChannelConfig } from './ChannelConfig';

export class ChannelInfo {
  static getInfoByName(packageName: string): xls.Row<'channelInfo'> | undefined {
    const rows = xls.get('channelInfo').getValues();
    return rows.find((row) => row.packageName === packageName);
  }

  static getInfoById(id: number): xls.Row<'channelInfo'> | null {
    return xls.get('channelInfo').get(id);
  }

  /**
   * Whether the table `channelInfo` marks the player's channel as official. True if the table does not contain the
   * channel.
   */
  static get isOfficial(): boolean {
    return ChannelInfo.getInfoById(ChannelConfig.channelId)?.isOfficial !== 0;
  }
}
