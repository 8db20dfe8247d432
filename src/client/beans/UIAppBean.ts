/*
 * Preloads the atlases, then builds one main interface per kind of map and hands them all to
 * UIManager, together with one coin bar and one chat ticker. From then on, chat notifications go
 * to ChatManager.
 */
import { ChatManager } from '#clientCore/chat/ChatManager';
import { ChatTicker } from '#clientCore/main/ChatTicker';
import { CoinBar } from '#clientCore/main/CoinBar';
import { FamilyMainUI } from '#clientCore/main/FamilyMainUI';
import { FriendHomeMainUI } from '#clientCore/main/FriendHomeMainUI';
import { HomeMainUI } from '#clientCore/main/HomeMainUI';
import { PartyMainUI } from '#clientCore/main/PartyMainUI';
import { UIManager } from '#clientCore/main/UIManager';
import { WorldMapMainUI } from '#clientCore/main/WorldMapMainUI';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as res from '#core/res/res';
import { NEXT_SCREENS_PRIORITY } from '#engine/download';
import { loadFile } from '#engine/loader';
import type { AppBean } from './AppBean';

/** Creates the interface in front of the map, a different one for each kind of map. */
export class UIAppBean implements AppBean {
  loadAhead(): Promise<void> {
    // Nobody waits for this atlas, so a slow download of it can't hold up the start. The two
    // atlases below are part of the returned promise.
    void loadFile('atlas/commonRes2.atlas', { priority: NEXT_SCREENS_PRIORITY });
    return res.load(['atlas/commonUI.atlas', 'atlas/main.atlas']);
  }

  async start(): Promise<void> {
    // The wait comes first so that the views below are constructed after their atlases have
    // arrived.
    await this.loadAhead();
    const interfaces = {
      home: new HomeMainUI(),
      family: new FamilyMainUI(),
      friendHome: new FriendHomeMainUI(),
      worldMap: new WorldMapMainUI(),
      party: new PartyMainUI(),
    };
    UIManager.setup(interfaces, new CoinBar(), new ChatTicker());
    EventManager.on(globalEvent.NOTIFY_CHAT, ChatManager, ChatManager.cacheInfos);
  }
}
