/*
 * Opens the window around the order board and connects it to the guide. `init` starts loading the
 * orders as a preload, and `onPreloadOver` starts the board once that is done. The board is hidden
 * on the tab for selling, but its data is loaded all the same.
 */
import * as alert from '#clientCore/alert/alert';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { OrderSystemModuleUI } from '#ui/orderSystem/OrderSystemModuleUI';
import { OrderPanel } from './OrderPanel';

const SELL_TAB = 1;

/**
 * The window that contains the order board. It can be opened with the number of a tab, but the tab for selling is not
 * open yet.
 */
export class OrderSystemModule extends viewOf(OrderSystemModuleUI) {
  /**
   * Created with the window, since `init` already needs it.
   */
  readonly board = this.panel.addChild(new OrderPanel());

  override init(tab?: number): void {
    super.init(tab);
    this.board.visible = tab !== SELL_TAB;
    if (tab === SELL_TAB) alert.showFWords('暂未开放！');
    this.addPreLoad(this.board.preLoadOrderData());
  }

  override onPreloadOver(): void {
    // Starting earlier would draw the slots before their orders have arrived.
    this.board.start();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    guide.provideTargets(this, 'orderSystemModule', (name) => this.findGuideHoleInfo(name));
  }

  override popupOver(): void {
    guide.reportState('orderSystemModuleOpen');
  }

  private onClose(): void {
    this.destroy();
    guide.reportAction('clientOrderSystemCloseBtn');
  }

  /**
   * Maps the guide's names to parts of the board. An unknown name gives undefined, while
   * `mcOrderItem` gives null if no cell is visible.
   */
  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === 'btnDeliver') return this.board.taskPanel.accept;
    if (name === 'refreshAll') return this.board.refreshAll;
    return name === 'mcOrderItem' ? this.board.getOneOrder() : undefined;
  }
}
