import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { stageProgress } from '#clientCore/adventure/stageProgress';
import { Milestone } from '#clientCore/channel/Channel';
import { ChannelConfig } from '#clientCore/channel/ChannelConfig';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { ChannelEnum } from '#clientCore/channel/ChannelEnum';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { MapManager } from '#clientCore/map/MapManager';
import { MapObjectTouchManager } from '#clientCore/map/MapObjectTouchManager';
import { NoticeInfoManager } from '#clientCore/notice/NoticeInfoManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { RandomEventManager } from '#clientCore/randomEvent/RandomEventManager';
import { TaskManager } from '#clientCore/task/TaskManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { getMapData, getMapGrid, getSimpleMap } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { CHAPTERS } from '#rules/stage';
import type { AppBean } from './AppBean';

/** Where the player stands when the game begins. */
const HOME_SPOT = { x: 1196, y: 1282 };

/** Sets up notices, tasks, friends and other features, and then takes the player to the garden. */
export class GameStartAppBean implements AppBean {
  /**
   * The steps that are still to do. If one fails, `start` continues with it later, so that no other step runs twice.
   */
  private readonly steps: (() => unknown)[] = [
    () => NoticeInfoManager.setUp(),
    () => TaskManager.setUp(),
    () => FriendManager.instance.setup(),
    setUpRandomEvents,
    () => MapObjectTouchManager.loadRes(),
    () => MapObjectTouchManager.setUp(),
    () => AdventureManager.instance.loadXml(),
    () => AdventureManager.instance.updateAllByType(CHAPTERS.MAIN_STORY),
    () => EventManager.on(globalEvent.USER_LEVEL_UP, this, reportLevel),
    // Features unlock with the player's level and with completed chapters.
    () => SystemOpenManager.ins.setup(stageProgress),
    () => FlowerPetInfo.getBuyStatus(),
    () => PeopleManager.getInstance().setUp(),
    // `GuideAppBean` uses the reply when the player has arrived.
    () => net.sendEarly(new pb.cs_get_new_player_guide()),
    () => MapManager.enterHome(LocalInfo.uid, HOME_SPOT),
  ];

  loadAhead(): Promise<unknown> {
    return Promise.all([
      AdventureManager.instance.loadXml(),
      // Unlike the others, this fails without a connection. An error here would stop all later downloads as well.
      MapObjectTouchManager.loadRes().catch(() => {}),
      loadFirstMapTiles(),
    ]);
  }

  sendAhead(): void {
    // Depends on the time, so it is not loaded during the login already.
    void xls.load('eventControl');
    net.sendEarly(
      new pb.cs_get_random_event_lists(),
      new pb.cs_get_adventure_open_chapter({ type: CHAPTERS.MAIN_STORY }),
      new pb.cs_get_flower_baby_buy_history(),
      // `MapManager.enterHome` uses the reply.
      new pb.cs_enter_map({
        type: MAP_TYPE.HOME,
        mapId: HOME_MAP,
        mapData: String(LocalInfo.uid),
        xy: new pb.Point(HOME_SPOT),
      }),
    );
  }

  async start(): Promise<void> {
    while (this.steps.length > 0) {
      await this.steps[0]();
      this.steps.shift();
    }
    net.send(new pb.cs_get_remove_family_popout());
    if (ChannelConfig.channelId === ChannelEnum.IOS) EventManager.event(globalEvent.IOS_IAP_START);
  }
}

/** Loads the part of the garden that the player sees first. */
async function loadFirstMapTiles(): Promise<void> {
  const data = getMapData(HOME_MAP);
  await res.load([data, getSimpleMap(HOME_MAP)]);
  const [width, height] = res.get(data)?.childSize ?? [];
  if (!width) return;
  const around = (middle: number, reach: number, size: number) => {
    const first = Math.floor((middle - reach) / size);
    return Array.from(
      { length: Math.floor((middle + reach) / size) - first + 1 },
      (_, index) => first + index,
    );
  };
  const rows = around(HOME_SPOT.y, stage.height / 2, height);
  const columns = around(HOME_SPOT.x, stage.width / 2, width);
  await res.load(rows.flatMap((row) => columns.map((column) => getMapGrid(HOME_MAP, row, column))));
}

async function setUpRandomEvents(): Promise<void> {
  if (GlobalConfig.isIosTest) return;
  await RandomEventManager.loadRes();
  RandomEventManager.setUp();
}

function reportLevel(): void {
  ChannelControl.ins.reportRoleData(Milestone.LEVEL);
}
