import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import * as pathConfig from '#core/res/pathConfig';
import { TimeUtil } from '#core/util/TimeUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { SystemOpenPanelUI } from '#ui/alert/SystemOpenPanelUI';
import { popInWithMask } from './popIn';
import type { CallBack } from './SmallAlert';

const FLIP_DELAY = 2000;
const HALF_FLIP = 200;
const CLOSED = 1;
const POLL_INTERVAL = 250;

/** Labels for the item types of the table `shop`. */
const KINDS: Record<number, string> = { 1: '新种子', 2: '新建筑', 3: '新装饰' };

const isPlaying = () => GlobalConfig.isStoryPlaying || GlobalConfig.battleCopy;

/** Announces a new level, a new feature, or new goods in the shops. */
export class SystemOpenPanel extends viewOf(SystemOpenPanelUI) {
  /** The open panel, followed by those that wait for it to close. */
  private static readonly queue: SystemOpenPanel[] = [];
  private static readonly waitingCallbacks: (() => void)[] = [];

  /** `featureId` is 0 if no feature is new, and `level` is 0 if the level has not changed. */
  constructor(
    private readonly featureId: number,
    items: readonly number[],
    private readonly level: number,
    private readonly callBack: CallBack,
  ) {
    super();
    this.list.repeatX = items.length;
    this.list.renderHandler = (cell, index) => {
      const row = xls
        .get('shop')
        .getValues()
        .find(({ itemId }) => itemId === items[index]);
      cell.txtKind.text = KINDS[row?.type ?? 0] ?? '新商品';
      cell.ico.skin = ItemsInfo.getItemIconUrl(items[index]);
      cell.txtName.text = ItemsInfo.getItemName(items[index]);
    };
    this.list.array = [...items];
    if (items.length === 0) this.boxHint.y = this.list.y;
    if (level > 0) this.showLevel();
    else this.showFeature();
  }

  /**
   * Runs a function after all panels of this class are closed. Runs it at once if there are none, or if they wait for a
   * battle or story to end.
   */
  static afterClosed(handler: () => void): void {
    if (SystemOpenPanel.queue.length === 0 || isPlaying()) handler();
    else SystemOpenPanel.waitingCallbacks.push(handler);
  }

  show(): void {
    SystemOpenPanel.queue.push(this);
    if (SystemOpenPanel.queue.length === 1) void this.popInAfterPlay();
  }

  /** Opens the panel as soon as no battle, story or loading screen is in the way. */
  private async popInAfterPlay(): Promise<void> {
    while (isPlaying() || LoadingManager.isCovering) await TimeUtil.awaitTime(POLL_INTERVAL);
    this.popIn();
  }

  private popIn(): void {
    popInWithMask(this, LayerManager.systemLayer, this.close);
    this.once(Events.UNDISPLAY, this, this.showNext);
    if (this.level > 0 && this.featureId > 0) timer.once(FLIP_DELAY, this, this.flip);
    if (GlobalConfig.guideAutoPlay) timer.once(GlobalConfig.AUTO_PLAY, this, this.close);
  }

  private close(): void {
    if (this.closed) return;
    this.destroy();
    const { caller, funArr } = this.callBack;
    funArr?.[CLOSED]?.call(caller);
  }

  private showNext(): void {
    const { queue, waitingCallbacks } = SystemOpenPanel;
    queue.shift();
    if (queue.length > 0) void queue[0].popInAfterPlay();
    else for (const callback of waitingCallbacks.splice(0)) callback();
  }

  private showLevel(): void {
    this.boxFeature.visible = false;
    this.txtTitle.text = '升级啦！';
    this.numLevel.value = this.level;
  }

  private showFeature(): void {
    this.boxLevel.visible = false;
    this.boxFeature.visible = true;
    this.imgIcon.skin = pathConfig.getSystemOpen(this.featureId).icon;
    this.txtTitle.text = `${xls.get('systemTable').get(this.featureId)?.name ?? '新功能'}开启啦！`;
  }

  private flip(): void {
    const { boxFace } = this;
    Tween.to<Sprite>(boxFace, { scaleX: 0 }, HALF_FLIP, Ease.quadIn, () => {
      this.showFeature();
      Tween.to<Sprite>(boxFace, { scaleX: 1 }, HALF_FLIP, Ease.quadOut);
    });
  }
}
