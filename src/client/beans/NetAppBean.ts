import { NetErrorManager } from '#clientCore/alert/NetErrorManager';
import * as net from '#core/net/net';
import type { AppBean } from './AppBean';

/** Resets the network module, and makes errors from the server visible to the player. */
export class NetAppBean implements AppBean {
  async start(): Promise<void> {
    net.init();
    NetErrorManager.setup();
  }
}
