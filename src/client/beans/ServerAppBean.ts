import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** The connection keeper and the game's single values. */
export class ServerAppBean implements AppBean {
  async start(): Promise<void> {
    ServerManager.setup();
    await xls.load('global');
    GlobalConfig.setup();
  }
}
