/*
 * Prepares the item data in two stages: the tables first, then the managers that are set up after
 * them.
 */
import { Blueprints } from '#clientCore/data/Blueprints';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import type { AppBean } from './AppBean';

/** Loads all kinds of items, and how many of each the player owns. */
export class ItemInfoAppBean implements AppBean {
  loadAhead(): Promise<unknown> {
    return Promise.all([xls.load('materialBag'), xls.load('uiUrl'), xls.load('shop'), xls.load('itemBag')]);
  }

  /**
   * The replies are meant for the set-up calls at the end of `start`.
   */
  sendAhead(): void {
    net.sendEarly(new pb.cs_get_all_item(), new pb.cs_get_all_mts(), new pb.cs_get_cast_info());
  }

  async start(): Promise<void> {
    await this.loadAhead();
    ItemsInfo.setUp();
    MoneyManager.setUp();
    // These three run side by side. If one fails, `start` fails and is run again from the top.
    await Promise.all([ItemBagManager.setUp(), MaterialBagManager.setUp(), Blueprints.load()]);
  }
}
