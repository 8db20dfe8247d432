import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { hasDebugKeys } from '#clientCore/debug/hasDebugKeys';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { UIManager } from '#clientCore/main/UIManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { GameConfig } from '#core/base/GameConfig';
import type { DatumOf, ModuleName } from '#core/base/moduleNames';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import { Statistics } from '#engine/Statistics';
import { stage } from '#engine/stage';
import { pb } from '#pb';

type Action = () => unknown;

const TRIAL_STORY = '1000001';
const FAMILY_SHOP = 4;
const TREE_SHOP = 5;

const open =
  <Name extends ModuleName>(name: Name, ...datum: DatumOf<Name>) =>
  () =>
    ModuleManager.openUnchecked(name, datum[0]);
/**
 * Returns an action that does nothing until the player has entered the game. Before that, there is no level, guide or
 * interface.
 */
const inGame = (action: Action) => () => GameConfig.enterGame && action();
const changeLevel = (levels: number) =>
  inGame(() => net.send(new pb.cs_adjust_user_level({ level: LocalInfo.userLv + levels })));

/** Actions of the keys that are pressed together with Shift, by key code. */
const WITH_SHIFT: Record<string, Action> = {
  Digit1: () => Statistics.show(),
  KeyA: () => {
    EventManager.event('force_close_animate_movie');
    EventManager.event('force_end_fight_movie');
  },
  KeyS: open('mapDrawLine.MapDrawLineModule'),
  KeyD: open('mapItemsEdit.MapItemsEditModule'),
  KeyP: inGame(() => GuideMainManager.instance.setPartGuideCompleteState()),
  KeyW: open('familyQA.FamilyQAModule'),
  KeyZ: () => {
    console.log('show friend module!!1');
    return ModuleManager.open('friends.FriendMainModule');
  },
  KeyX: open('commonShop.CommonShopModule', TREE_SHOP),
  KeyC: open('rebate.RebateModule'),
  KeyE: () => {
    console.log('key e pressed!!!');
    AnimateMovieManager.showAnimateMovie(TRIAL_STORY, KeyboardManager, () => {});
  },
  Backspace: open('test.TestModule'),
  KeyV: inGame(() => {
    UIManager.showUIFlag = !UIManager.showUIFlag;
  }),
  KeyF: changeLevel(1),
  KeyG: changeLevel(-1),
  KeyM: open('moneyShop.MoneyShopModule'),
  KeyL: () => {
    GlobalConfig.guideAutoPlay = !GlobalConfig.guideAutoPlay;
  },
  // Imported only when the key is pressed, so that players never download it.
  KeyB: async () => (await import('#clientCore/gm/GM')).GM.show(),
};

const WITH_CTRL: Record<string, Action> = { KeyQ: open('commonShop.CommonShopModule', FAMILY_SHOP) };

/** Keys for testing the game by hand. They do not work in the public game. */
export class KeyboardManager {
  static setUp(): void {
    if (!hasDebugKeys()) return;
    stage.on(Events.KEY_DOWN, KeyboardManager, KeyboardManager.onKeyPressDown);
  }

  private static onKeyPressDown({ code, shiftKey, ctrlKey }: KeyboardEvent): void {
    if (shiftKey) WITH_SHIFT[code]?.();
    if (ctrlKey) WITH_CTRL[code]?.();
  }
}
