import { replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

/** What a day's challenges of one family of chapters come to. */
export interface CountInfo {
  passCnt: number;
  totalCnt: number;
  buyTime: number;
  canBuyTime: number;
  buyPrice: number;
}

/** A pool as the screens use it. */
export interface Allowance {
  counts(): CountInfo;
  buy(): Promise<void>;
}

/** The day's challenges that a family of chapters shares, and buying more of them. */
export class CountPool {
  private counts = { passCnt: 0, totalCnt: 0, buyCnt: 0, totalBuy: 0 };

  /** 1 trials, 2 secret chronicles, 3 gold vault */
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
