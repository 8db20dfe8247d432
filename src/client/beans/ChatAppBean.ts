import { ChatManager } from '#clientCore/chat/ChatManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as xls from '#core/xls/xls';
import type { AppBean } from './AppBean';

/** Chat is used so soon that its screen is fetched ahead. */
export class ChatAppBean implements AppBean {
  async start(): Promise<void> {
    await Promise.all([xls.load('chatType'), xls.load('chatChannel'), ...ModuleManager.loadModule('chat')]);
    ChatManager.setup();
  }
}
