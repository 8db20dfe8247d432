import { NetErrorManager } from '#clientCore/alert/NetErrorManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** Resets the network module, and makes errors from the server visible to the player. */
export class NetAppBean implements AppBean {
  loadAhead(): Promise<void> {
    return xls.load('ServerErrorConf');
  }

  async start(): Promise<void> {
    net.init();
    NetErrorManager.setup();
  }
}
