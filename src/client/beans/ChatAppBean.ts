import { ChatManager } from '#clientCore/chat/ChatManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** Chat is used so soon that its screen is fetched ahead. If that fails, it comes when it is opened. */
export class ChatAppBean implements AppBean {
  loadAhead(): Promise<unknown> {
    const screen = Promise.allSettled(ModuleManager.loadModule('chat'));
    return Promise.all([xls.load('chatType'), xls.load('chatChannel'), screen]);
  }

  async start(): Promise<void> {
    await this.loadAhead();
    ChatManager.setup();
  }
}
