import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** Sets up the manager of the server connection, and loads the global settings of the game. */
export class ServerAppBean implements AppBean {
  async start(): Promise<void> {
    ServerManager.setup();
    await xls.load('global');
    GlobalConfig.setup();
  }
}
