import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { BeanEntry } from './appBeans';
import { retryUntilDone } from './retryUntilDone';
import { waitProgress } from './waitProgress';

/**
 * Runs start-up steps one after another and shows the progress, either on the loading screen or in the login screen.
 */
export async function initAppBean(entries: readonly BeanEntry[], needLoading: boolean): Promise<void> {
  if (needLoading) LoadingManager.show('正在进入Veridan大陆...');
  else EventManager.event(globalEvent.BEAN_LOAD_STRAT);
  for (const [index, { bean, str }] of entries.entries()) {
    const work = new bean();
    await retryUntilDone(() => work.start());
    const progress = ((index + 1) / entries.length) * 100;
    if (needLoading) await LoadingManager.setLoading(str, progress);
    else await waitProgress(str, progress);
  }
  console.log('app bean run complete!');
  if (needLoading) await LoadingManager.hide();
}
