/*
 * Fills a pop-up about rainbow time and takes the player towards production. The seconds passed on
 * opening select the text, and whether the player is at home selects both the picture on the
 * button and where a tap on it leads. The guide is told of the panel's targets, its opening and
 * its closing.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import * as guide from '#core/guide/guide';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import { RainbowPanelUI } from '#ui/rainbow/RainbowPanelUI';

const WORDS = '#805329';
const TIME = '#fa868b';

/** Announces that rainbow time has begun or become longer, and leads to the production screen. */
export class RainbowModule extends viewOf(RainbowPanelUI) {
  override init(addedSeconds?: number): void {
    this.sideClose = true;
    // Undefined and 0 both give the text for a start; 90 gives the text for an extension, with 90
    // formatted as a duration.
    this.txt.innerHTML = addedSeconds
      ? StringUtils.getColorText2(['彩虹时间延长:', WORDS, StringUtils.getDateStr(addedSeconds), TIME])
      : StringUtils.getColorText('彩虹时间开启啦!', WORDS);
    this.btnProduce.fontSkin = MapInfo.isSelfHome ? 'commonBtn/l_p_ljsc.png' : 'commonBtn/l_p_go_home.png';
    this.btnProduce.createFontImg().centerX = 0;
  }

  override addEventListeners(): void {
    this.onClick(this.btnProduce, this.goProduce);
    guide.provideTargets(this, 'rainbowModule');
  }

  override popupOver(): void {
    guide.reportState('rainbowModuleOpen');
  }

  /**
   * Runs for goProduce as well, so the guide also gets the close action when the player leaves
   * through the button.
   */
  override destroy(): void {
    super.destroy();
    guide.reportAction('clickRainbowModuleCloseBtn');
  }

  /**
   * Away from home this only travels there; the production screen is not opened on arrival.
   */
  private async goProduce(): Promise<void> {
    this.destroy();
    if (MapInfo.isSelfHome) {
      ModuleManager.closeModuleByName('selfInfo');
      await ModuleManager.open('produce.ProduceModule');
    } else {
      await MapManager.enterHome(LocalInfo.uid);
    }
  }
}
