import { GameEngine } from '#clientCore/frame/GameEngine';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { GameConfig } from '#core/base/GameConfig';
import { EventManager } from '#core/event/EventManager';
import * as xls from '#core/xls/xls';
import { appBeansAfterLogin, appBeansBeforeLogin } from '../src/client/appBeans';

/** Brings the player of a test in a page home, once in the server: no screen is in the way, and no guide. */
export async function enterGarden(): Promise<void> {
  GlobalConfig.isGuideOpen = false;
  await xls.load('channelInfo');
  for (const { bean } of [...appBeansBeforeLogin, ...appBeansAfterLogin]) await new bean().start();
  GameEngine.start();
  GameConfig.enterGame = true;
  EventManager.event('start_get_server_time');
}
