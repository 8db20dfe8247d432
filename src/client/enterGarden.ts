/*
 * Starts the whole game for a player: sets the global flags, loads the channel table, starts the
 * beans one by one, then runs the engine and announces that server time can be fetched. The flags
 * are set before any bean starts, so the beans can already read them.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { GameEngine } from '#clientCore/frame/GameEngine';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { NetErrorManager } from '#clientCore/frame/NetErrorManager';
import { GameConfig } from '#core/base/GameConfig';
import { EventManager } from '#core/event/EventManager';
import * as xls from '#core/xls/xls';
import { CommonUIAppBean } from './beans/CommonUIAppBean';
import { GameStartAppBean } from './beans/GameStartAppBean';
import { GuideAppBean } from './beans/GuideAppBean';
import { ItemInfoAppBean } from './beans/ItemInfoAppBean';
import { MapAppBean } from './beans/MapAppBean';
import { PersonAppBean } from './beans/PersonAppBean';
import { ServerAppBean } from './beans/ServerAppBean';
import { ToolTipAppBean } from './beans/ToolTipAppBean';
import { UIAppBean } from './beans/UIAppBean';
import { UserInfoBean } from './beans/UserInfoBean';

/**
 * The order is the start order. UserInfoBean, for example, has stored the profile before the map
 * and the interface start.
 */
const BEANS = [
  ServerAppBean,
  PersonAppBean,
  CommonUIAppBean,
  ToolTipAppBean,
  ItemInfoAppBean,
  UserInfoBean,
  MapAppBean,
  UIAppBean,
  GameStartAppBean,
  GuideAppBean,
];

/** Brings a grown-up player home, without a loading screen and without a guide. */
export async function enterGarden(): Promise<void> {
  GlobalConfig.isGuideOpen = false;
  LocalInfo.age = 18;
  NetErrorManager.setup();
  await xls.load('channelInfo');
  // Each bean is awaited before the next is even constructed. If one rejects, the engine doesn't
  // start and enterGame isn't set here.
  for (const Bean of BEANS) await new Bean().start();
  GameEngine.start();
  GameConfig.enterGame = true;
  EventManager.event('start_get_server_time');
}
