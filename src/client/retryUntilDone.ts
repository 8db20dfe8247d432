import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { removeSplash } from './splash';

/** Runs a start-up step. If it fails, shows a message, and tries again when the player confirms it. */
export async function retryUntilDone<Result>(step: () => Promise<Result>): Promise<Result> {
  for (;;) {
    try {
      return await step();
    } catch (error) {
      console.error('start-up:', error);
      await askToTryAgain();
    }
  }
}

async function askToTryAgain(): Promise<void> {
  // Without them, the question has no button. Before the login screen, they may still be loading.
  await alert.loadPictures();
  removeSplash();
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
