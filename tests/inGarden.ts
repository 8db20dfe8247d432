/*
 * Boots the client inside the test's own page. The engine, fonts and frame come up first, then the
 * connection to the server as a fresh player, and last the app beans and the game itself, which
 * start with that player already entered.
 */
import { Ticker } from 'pixi.js';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { GameConfig } from '#core/base/GameConfig';
import { registerComponents } from '#core/component/registerComponents';
import { EventManager } from '#core/event/EventManager';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { appBeansAfterLogin, appBeansBeforeLogin } from '../src/client/appBeans';
import { GameEngine } from '../src/client/GameEngine';
import { enterAs } from './inPage';

/**
 * Starts the game in a page, at home, as a new player with these fields. There is no guide, and animations are fast.
 */
export async function enterGarden(uid: number, fields: object): Promise<void> {
  console.log = () => {};
  registerComponents();
  await Promise.all([stage.start(document.body), loadFonts()]);
  await setUpFrame();
  LocalInfo.uid = uid;
  await enterAs(uid, fields);
  // At 30 frames per second a frame takes about 33 ms, but this ticker then advances by eight
  // times that, about 267 ms.
  Ticker.shared.speed = 8;
  Ticker.shared.maxFPS = 30;
  GlobalConfig.isGuideOpen = false;
  await xls.load('channelInfo');
  for (const { bean } of [...appBeansBeforeLogin, ...appBeansAfterLogin]) await new bean().start();
  GameEngine.start();
  GameConfig.enterGame = true;
  EventManager.event('start_get_server_time');
}
