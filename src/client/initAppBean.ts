import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { BeanEntry } from './appBeans';
import type { AppBean } from './beans/AppBean';
import { waitProgress } from './waitProgress';

/**
 * Runs start-up work one by one and tells how far it is: on the loading screen, or to the login screen's own bar.
 * When a bean fails, the player may try it again.
 */
export async function initAppBean(entries: readonly BeanEntry[], needLoading: boolean): Promise<void> {
  if (needLoading) LoadingManager.show('正在进入Veridan大陆...');
  else EventManager.event(globalEvent.BEAN_LOAD_STRAT);
  for (const [index, { bean, str }] of entries.entries()) {
    await startUntilDone(new bean());
    const progress = ((index + 1) / entries.length) * 100;
    if (needLoading) await LoadingManager.setLoading(str, progress);
    else await waitProgress(str, progress);
  }
  console.log('app bean run complete!');
  if (needLoading) await LoadingManager.hide();
}

async function startUntilDone(bean: AppBean): Promise<void> {
  for (;;) {
    try {
      await bean.start();
      return;
    } catch (error) {
      console.error('start-up:', error);
      await askToTryAgain();
    }
  }
}

function askToTryAgain(): Promise<void> {
  return new Promise((resolve) => {
    alert.showSmall('进入游戏时遇到了问题，请检查网络后再试一次~', {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
      layer: LayerManager.systemLayer,
      callBack: { funArr: [resolve] },
    });
  });
}
