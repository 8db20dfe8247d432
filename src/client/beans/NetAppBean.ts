import { NetErrorManager } from '#clientCore/frame/NetErrorManager';
import * as net from '#core/net/net';
import type { AppBean } from './AppBean';

/** The connection's tables, and the texts for what the server refuses. */
export class NetAppBean implements AppBean {
  async start(): Promise<void> {
    net.init();
    NetErrorManager.setup();
  }
}
