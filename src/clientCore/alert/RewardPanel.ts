import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { Hold } from '#clientCore/frame/Hold';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Snapshot } from '#engine/Snapshot';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { RewardPanelUI } from '#ui/alert/RewardPanelUI';
import type { CallBack } from './SmallAlert';
import { SystemOpenPanel } from './SystemOpenPanel';

const GUIDE_NAME = 'AlertRewardPanel';
const COLUMNS = 5;
const ROWS = 3;
const CELL_WIDTH = 152;
const CELL_HEIGHT = 172;
const UNROLL = 250;
const BETWEEN_CELLS = 60;
const CELL_LEAP = 30;
/** Tint that darkens the screenshot behind the panel. */
const DIMMED = 0x999999;
/** Height in pixels of the part of the title that is above the band (`boxBand`) behind the items. */
const ABOVE_BAND = 46;
/** Height in pixels of the part of the title that is inside the band. */
const IN_BAND = 56;
/** Distance in pixels between the items and the lower edge of the band. */
const UNDER_CELLS = 18;
/** Height in pixels of the area for the button, below the band. */
const UNDER_BAND = 92;

/** Shows what the player has got, in front of a blurred screenshot of the stage. */
export class RewardPanel extends viewOf(RewardPanelUI) {
  /** Hides the screens below while a panel is open. The panel's screenshot shows them instead. */
  private static readonly shown = new Hold((held) => {
    LayerManager.mainLayer.visible = !held;
  });
  private isReady = false;
  private picture?: Snapshot;

  constructor(
    private readonly goods: readonly GoodsInfo[],
    title: string,
    private readonly callBack: CallBack = {},
  ) {
    super();
    this.txtTitle.text = title;
    DisplayUtil.coverStage(this).fitStage!();
    this.list.renderHandler = (cell, index) => {
      const { itemID: id, itemNum: cnt, isExchanged } = goods[index];
      GlobalConfig.setRewardUI(cell, { id, cnt, showName: true, isExchanged });
    };
    this.layOut();
  }

  static get isShown(): boolean {
    return RewardPanel.shown.held;
  }

  /**
   * Opens the panel as soon as no loading screen and no level-up panel is open. A reward often comes with a new level,
   * and the level-up panel would cover the reward.
   */
  show(): void {
    LoadingManager.whenUncovered(() => SystemOpenPanel.afterClosed(() => this.appear()));
  }

  private appear(): void {
    this.picture = this.addChildAt(LayerManager.createScreenShot(), 0);
    this.picture.container.tint = DIMMED;
    LayerManager.alertLayer.addChild(this);
    RewardPanel.shown.take(this);
    this.once(Events.UNDISPLAY, this, this.cleanUp);
    this.addEventListeners();
    this.unroll();
    if (GlobalConfig.guideAutoPlay && guide.isRunning()) {
      timer.once(GlobalConfig.AUTO_PLAY, this, this.confirm);
    }
  }

  override addEventListeners(): void {
    this.onClick(this, this.onTap);
    this.onEvent(globalEvent.CLOSING_ALL_MODULE, this.onClosingAll);
    guide.provideTargets(this, GUIDE_NAME);
  }

  /** Called when the opening animation ends. If the guide has already asked for the button, highlight it now. */
  override popupOver(): void {
    this.isReady = true;
    if (guide.currentStep().moduleName === GUIDE_NAME) guide.highlight(this.btnSure);
  }

  private layOut(): void {
    const { goods, list } = this;
    const columns = Math.min(goods.length, COLUMNS);
    const rows = Math.min(Math.ceil(goods.length / COLUMNS), ROWS);
    list.repeatX = columns;
    list.size(columns * (CELL_WIDTH + list.spaceX) - list.spaceX, rows * (CELL_HEIGHT + list.spaceY));
    if (goods.length > COLUMNS * ROWS) list.vScrollBarSkin = '';
    list.array = [...goods];

    const band = IN_BAND + list.height + UNDER_CELLS;
    const top = (stage.height - ABOVE_BAND - band - UNDER_BAND) / 2 + ABOVE_BAND;
    this.boxBand.height = band;
    this.boxBand.y = top + band / 2;
    this.boxTitle.y = top;
    list.y = top + IN_BAND;
    this.btnSure.y = top + band + UNDER_BAND / 2 + 6;
  }

  private unroll(): void {
    const { boxBand, boxTitle, btnSure, list } = this;
    boxBand.scaleY = 0;
    Tween.to<Sprite>(boxBand, { scaleY: 1 }, UNROLL, Ease.backOut);
    boxTitle.scale(0);
    Tween.to<Sprite>(boxTitle, { scaleX: 1, scaleY: 1 }, UNROLL, Ease.backOut, undefined, UNROLL / 2);
    const { cells } = list;
    for (const [index, cell] of cells.entries()) {
      const { y } = cell;
      Object.assign(cell, { alpha: 0, y: y + CELL_LEAP });
      Tween.to<Sprite>(
        cell,
        { alpha: 1, y },
        UNROLL,
        Ease.backOut,
        undefined,
        UNROLL + index * BETWEEN_CELLS,
      );
    }
    btnSure.alpha = 0;
    const end = UNROLL + cells.length * BETWEEN_CELLS;
    Tween.to<Sprite>(btnSure, { alpha: 1 }, UNROLL, undefined, () => this.popupOver(), end);
  }

  /**
   * Closes the panel together with all screens. If a map change is the reason, the panel opens again afterwards,
   * because the player has not read it.
   */
  private onClosingAll(): void {
    this.destroy();
    if (LoadingManager.isCovering) new RewardPanel(this.goods, this.txtTitle.text).show();
  }

  private onTap(): void {
    if (this.isReady) this.confirm();
  }

  private confirm(): void {
    if (this.closed) return;
    this.destroy();
    const { caller, funArr } = this.callBack;
    funArr?.[0]?.call(caller);
    guide.reportAction('clickAlertRewardPanelSureBtn');
  }

  private cleanUp(): void {
    RewardPanel.shown.release(this);
    this.picture?.dispose();
  }
}
