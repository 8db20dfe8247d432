import { LAST_ACCOUNT } from '#clientCore/channel/ChannelConfig';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { getBgmUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { storage } from '#engine/storage';
import { appBeansAfterLogin } from './appBeans';

const OPENING_STORY = '11001';

/**
 * Downloads what the game needs after the login, while the player is still typing. It downloads little at a time, so
 * that files that are needed sooner do not have to wait.
 */
export async function loadAhead(): Promise<void> {
  if (!storage.getItem(LAST_ACCOUNT)) {
    await Promise.allSettled(ModuleManager.loadModule('roleCreate'));
    await AnimateMovieManager.fetch(OPENING_STORY);
  } else {
    SoundManager.instance.prepareBgm(getBgmUrl('home'));
  }
  for (const { bean } of appBeansAfterLogin) await new bean().loadAhead?.();
}
