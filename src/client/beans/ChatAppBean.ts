import { ChatManager } from '#clientCore/chat/ChatManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/**
 * Sets up the chat, and loads its screen early, because players use it soon. If that fails, the screen loads when it
 * opens.
 */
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
