import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import type { BaseModule } from '#core/base/BaseModule';
import * as guide from '#core/guide/guide';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { PRIZE } from '#rules/prize';
import { cardOf, OneRewardPanel } from './OneRewardPanel';
import { type Draw, isNewClothing, parseReward, previewOf, type RewardInfo } from './prizes';
import { TenRewardPanel } from './TenRewardPanel';

const SKELETONS = ['getOne', 'getSpiritKing', 'chibang', 'zi'].map((name) => `unpack/spirittree/${name}.sk`);

const toGoods = ({ reward, decomp }: RewardInfo) => {
  const { id, num } = decomp ?? reward;
  return new GoodsInfo(id, num);
};

const closing = (screen: BaseModule) =>
  new Promise<void>((resolve) => screen.once(Events.CLOSE, closing, () => resolve()));

/** Shows the prizes of a screen with a prize draw: all possible prizes before the draw, and the won prizes after it. */
export class PrizeShow {
  private readonly onePanel = new OneRewardPanel();
  private readonly tenPanel = new TenRewardPanel();

  /** The panels close with `screen`. `moneyIds` are the currencies that the currency bar shows over it. */
  constructor(
    private readonly screen: BaseModule,
    private readonly pool: number,
    private readonly moneyIds: readonly number[],
  ) {}

  load(): Promise<unknown> {
    return Promise.all([
      xls.load('godTree'),
      res.load(Object.values(PRIZE).map(cardOf), 'image', false),
      ...SKELETONS.map((path) => SkeletonTemplate.load(path)),
    ]);
  }

  showMoney(): void {
    if (this.screen.closed) return;
    UIManager.setMoneyIds(this.moneyIds);
    UIManager.showCoinBox(this.screen);
  }

  /** Shows all possible prizes. Meanwhile the currency bar is hidden, because it would cover the preview. */
  async preview(): Promise<void> {
    UIManager.releaseCoinBox(this.screen);
    try {
      await closing(await ModuleManager.open('rewardDetail.RewardDetailModule', previewOf(this.pool)));
    } finally {
      this.showMoney();
    }
  }

  /**
   * Shows one prize on a card, or several in a grid. Resolves when the player has closed them. If the screen closes
   * earlier, for example because the connection was lost, a simple reward panel shows the prizes.
   */
  async reveal(draws: readonly Draw[]): Promise<void> {
    const prizes = draws.flatMap((draw) => parseReward(draw) ?? []);
    if (prizes.length === 0) return;
    if (!this.screen.closed) await (draws.length === 1 ? this.getOne(prizes[0]) : this.getAll(prizes));
    if (this.screen.closed) alert.showReward(prizes.map(toGoods));
  }

  private getOne(prize: RewardInfo): Promise<void> {
    // While a guide runs, new clothes are shown on a card like other prizes, because the guide waits for the card.
    if (isNewClothing(prize) && !guide.isRunning()) return alert.showDrawClothReward(prize.reward.id);
    DialogMgr.ins.openOver(this.screen, this.onePanel, false);
    this.onePanel.showReward(prize);
    return closing(this.onePanel);
  }

  private getAll(prizes: readonly RewardInfo[]): Promise<void> {
    DialogMgr.ins.openOver(this.screen, this.tenPanel, false);
    void this.tenPanel.showReward(prizes, (prize) => this.getOne(prize));
    return closing(this.tenPanel);
  }
}
