import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** Sets up the manager of the server connection, and loads the global settings of the game. */
export class ServerAppBean implements AppBean {
  loadAhead(): Promise<unknown> {
    return Promise.all([xls.load('global'), ChannelControl.ins.loadAhead()]);
  }

  async start(): Promise<void> {
    ServerManager.setup();
    await this.loadAhead();
    GlobalConfig.setup();
  }
}
