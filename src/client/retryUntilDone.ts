import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { canReachServer, waitForServer } from '#engine/download';
import { removeSplash } from './splash';

/**
 * Runs a start-up step. If it fails without a connection, tries again when the server can be reached. Otherwise shows a
 * message, and tries again when the player confirms it.
 */
export async function retryUntilDone<Result>(step: () => Promise<Result>): Promise<Result> {
  for (;;) {
    try {
      return await step();
    } catch (error) {
      console.error('start-up:', error);
      if (await canReachServer()) await askToTryAgain();
      else await waitForServer();
    }
  }
}

async function askToTryAgain(): Promise<void> {
  // Without them, the question has no button. Before the login screen, they may still be loading.
  await alert.loadPictures();
  removeSplash();
  // After an upgrade, the scripts of this page are gone, and no further attempt would help.
  void ServerManager.endIfOutdated();
  await new Promise<void>((resolve) => {
    alert.showSmall('进入游戏时遇到了问题，请检查网络后再试一次~', {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
      layer: LayerManager.systemLayer,
      callBack: { funArr: [resolve] },
    });
  });
}
