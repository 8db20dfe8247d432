import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import type { OrderRow } from '#rules/orderSystem';
import { drawByWeight } from '#rules/random';

const localSecond = () => Math.floor(performance.now() / 1000);

/** An order on the board: the server's record, its table row, and its waiting time by the local clock. */
export class OrderData {
  private readonly _time: number;

  constructor(
    readonly config: OrderRow,
    readonly data: pb.Order,
  ) {
    this._time = localSecond() + data.refreshInterval;
  }

  get getTime(): number {
    return this.data.getTime;
  }

  get isWaiting(): boolean {
    return this.data.refreshInterval > 0;
  }

  get secondsLeft(): number {
    return Math.max(0, this._time - localSecond());
  }

  /** The goods of the order. `held` is the number that the player owns, `price` the leaves for a missing one. */
  get needs() {
    return this.data.orderItemInfo.map(({ needCollectItemId: id, needItemTotalCnt: needed }) => ({
      id,
      needed,
      held: ItemsInfo.getItemNum(id),
      price: xls.get('materialBag').get(id)?.buy ?? 0,
    }));
  }

  getDialogue(): string {
    const { npcDialogue, dialogueProb } = this.config;
    return drawByWeight(npcDialogue, (_, i) => dialogueProb[i] ?? 0) ?? '';
  }

  /** Returns whether the waiting time is over, and if so marks the order as ready. */
  checkTime(): boolean {
    const isOver = this._time < localSecond();
    if (isOver) this.data.refreshInterval = 0;
    return isOver;
  }

  /** Returns the remaining waiting time as hours, minutes and seconds. */
  getRemainTime(): string[] {
    return StringUtils.getDateStr(this.secondsLeft).split(':');
  }

  checkItem(): boolean {
    return this.needs.every(({ needed, held }) => held >= needed);
  }
}
