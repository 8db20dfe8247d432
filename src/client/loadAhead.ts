import { LAST_ACCOUNT } from '#clientCore/channel/ChannelConfig';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { getBgmUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import { loadLater } from '#engine/loader';
import { storage } from '#engine/storage';
import { appBeansAfterLogin, type BeanEntry } from './appBeans';

const OPENING_STORY = '11001';

/** Starts to download the files of start-up steps, in the order of the steps. */
export function loadAhead(entries: readonly BeanEntry[]): void {
  for (const { bean } of entries) void loadLater(() => new bean().loadAhead?.());
}

/** Starts to download what the game needs after the login, while the player is still typing. */
export function loadDuringLogin(): void {
  if (storage.getItem(LAST_ACCOUNT)) {
    SoundManager.instance.prepareBgm(getBgmUrl('home'));
  } else {
    void loadLater(() => Promise.allSettled(ModuleManager.loadModule('roleCreate')));
    void AnimateMovieManager.fetch(OPENING_STORY);
  }
  loadAfterLogin();
}

/** Starts to download the tables and files of all steps after the login. */
export function loadAfterLogin(): void {
  void loadLater(() => xls.loadGroup('garden'));
  loadAhead(appBeansAfterLogin);
}

/** Sends the requests of all steps after the login. The player must have entered. */
export function sendAhead(): void {
  for (const { bean } of appBeansAfterLogin) new bean().sendAhead?.();
}
