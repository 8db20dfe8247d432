import { replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

/** Today's challenges in one type of chapter: how many are used, allowed and bought, and the price of one more. */
export interface CountInfo {
  passCnt: number;
  totalCnt: number;
  buyTime: number;
  canBuyTime: number;
  buyPrice: number;
}

/** Functions that `CountBox` and `BuyTimePanel` need: one reads the counts, the other buys a challenge. */
export interface Allowance {
  counts(): CountInfo;
  buy(): Promise<void>;
}

/**
 * Counts the challenges that the player has left today in all chapters of one type. Players can buy more challenges.
 */
export class CountPool {
  private counts = { passCnt: 0, totalCnt: 0, buyCnt: 0, totalBuy: 0 };

  /** `type` is 1 for trials, 2 for secret chronicles, 3 for the gold vault. */
  constructor(private readonly type: number) {}

  get info(): CountInfo {
    const { passCnt, totalCnt, buyCnt, totalBuy } = this.counts;
    const buyPrice = xls.get('global').get(1)!.buyChallengeCost;
    return { passCnt, totalCnt, buyTime: buyCnt, canBuyTime: totalBuy, buyPrice };
  }

  async update(): Promise<void> {
    const { type } = this;
    this.counts = await net.sendAndWait(new pb.cs_adventure_get_stage_counts_limit({ type }));
  }

  async buy(): Promise<void> {
    const request = new pb.cs_adventure_buy_stage_counts_limit({ type: this.type });
    const bought = () => this.counts.buyCnt;
    const reply = await replyOrChange(net.sendAndWait(request), bought, () => this.update());
    if (reply) this.counts = reply;
  }
}
