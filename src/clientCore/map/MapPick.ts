import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { busy } from '#core/component/busy';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { current } from './current';
import { MapInfo } from './MapInfo';
import { MapPickItem } from './MapPickItem';
import { UserPickManager } from './UserPickManager';

const placeOf = ({ posId, pos }: pb.PickItem) => `${posId} ${pos!.x} ${pos!.y}`;

/** The items on a world map that players can pick. */
export class MapPick {
  private infos: readonly pb.PickItem[] = [];
  private items: MapPickItem[] = [];

  initMapItems({ itms }: pb.sc_enter_map): void {
    this.infos = itms;
  }

  startLoadItems(): void {
    this.addItemsToMap(this.infos);
    net.listen(pb.sc_notify_map_pick_item, this, this.pickItemChangeNotify);
    registerNodeFinder('pick', (posId) => this.items.find(({ info }) => info.posId === Number(posId)));
  }

  addItemsToMap(infos: readonly pb.PickItem[]): void {
    for (const info of infos) {
      if (info.remain <= 0) continue;
      const item = current.map!.pickLayer.addChild(new MapPickItem(info));
      item.on(Events.CLICK, this, this.onMapItemClick, [item]);
      this.items.push(item);
    }
  }

  /**
   * Shows the server's new list of items. Items that are still there keep their nodes, so that no tap on them is lost.
   */
  pickItemChangeNotify({ pickItms }: pb.sc_notify_map_pick_item): void {
    const added = new Map(pickItms.filter(({ remain }) => remain > 0).map((info) => [placeOf(info), info]));
    this.items = this.items.filter((item) => {
      const stays = added.delete(placeOf(item.info));
      if (!stays) item.destroy();
      return stays;
    });
    this.addItemsToMap([...added.values()]);
  }

  clearAllMapItems(): void {
    for (const item of this.items) item.destroy();
    this.items = [];
  }

  /** Removes the items and stops a running pick. The pick may have started after the player asked to change the map. */
  destroy(): void {
    UserPickManager.ins.stopPick();
    net.unListen(pb.sc_notify_map_pick_item, this, this.pickItemChangeNotify);
    this.clearAllMapItems();
    this.infos = [];
  }

  private async onMapItemClick(item: MapPickItem): Promise<void> {
    if (!MapInfo.lastPressWasTap) return;
    const { posId } = item.info;
    const { x, y } = item;
    await busy(item, async () => {
      const { pos } = await net.sendAndWait(new pb.cs_start_map_pick_item({ posId }));
      PeopleManager.getInstance().flyTo(pos!);
      UserPickManager.ins.startPick(posId, { x, y });
    });
  }
}
