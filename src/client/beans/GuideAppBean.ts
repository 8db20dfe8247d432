import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { IDLE } from '#rules/guide';
import type { AppBean } from './AppBean';

/** Starts the guide for new players, at the step that they had reached. */
export class GuideAppBean implements AppBean {
  loadAhead(): Promise<void> {
    return xls.load('newPlayerGuide');
  }

  async start(): Promise<void> {
    const request = new pb.cs_get_new_player_guide();
    const { guideMainStep, guideSubStep, isPupil, nextLessons } = await net.sendAndWait(request);
    console.log(`登陆时，拉到的引导步骤 ${guideMainStep}  ${guideSubStep}`);
    GlobalConfig.isGuideOpen &&= isPupil && !GlobalConfig.isIosTest;
    // The first step may depend on data that is still loading, such as seeds that the player has bought.
    if (GlobalConfig.isGuideOpen)
      await Promise.all([res.load('atlas/newPlayerGuide.atlas'), pendingSettled()]);
    await this.loadAhead();
    const guide = GuideMainManager.instance;
    if (GlobalConfig.isGuideOpen) guide.setUp(nextLessons);
    if (guideMainStep < 1) guide.initGuideStep(1, 1);
    else guide.initGuideStep(guideMainStep, guideSubStep);
    if (guide.curGuideInfo.mainID < IDLE.mainID) guide.startGuide();
    EventManager.event(globalEvent.CHECK_RAINBOW);
  }
}
