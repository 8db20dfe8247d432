import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { loadFrame } from '#clientCore/frame/setUpFrame';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { appBeansBeforeLogin } from './appBeans';
import { loadAhead } from './loadAhead';

/** Settings of the client. */
export const CONFIG = 'clientConfig.json';

/**
 * Starts to download the files that each start of the game needs first, while the stage and the fonts are still loading.
 * `index.html` lists the same files, so that they load even earlier.
 */
export function loadFirstFiles(): void {
  void xls.loadGroup('login');
  void res.load(CONFIG);
  void ChannelControl.ins.loadAhead();
  void loadFrame();
  void xls.loadGroup('people');
  loadAhead(appBeansBeforeLogin);
}
