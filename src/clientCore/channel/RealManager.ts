import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';

const MAY_PAY_FROM = 8;
/** Yuan that players below an age may pay at once and in a month. */
const PAY_LIMITS = [
  { below: 16, once: 50, month: 200 },
  { below: 18, once: 100, month: 400 },
];

/** The rules on how long minors may play and what they may pay. Accounts without a real name count as grown up. */
export class RealManager {
  static readonly ins = new RealManager();
  /** Yuan that the player has paid this month. */
  payCount = 0;

  /** Whether play may go on. */
  checkPlayGame(): boolean {
    return true;
  }

  /** Whether the player may pay that many yuan now; tells why not. */
  checkRecharge(cost: number): boolean {
    const refusal = this.refusalOf(cost);
    if (refusal) alert.showFWords(refusal);
    return !refusal;
  }

  private refusalOf(cost: number): string | undefined {
    const { age } = LocalInfo;
    if (age === 0) return undefined;
    if (age < MAY_PAY_FROM) return `未满${MAY_PAY_FROM}周岁不可以付费哦^_^`;
    const limit = PAY_LIMITS.find(({ below }) => age < below);
    if (!limit) return undefined;
    if (cost > limit.once) return `未满${limit.below}周岁单次付费不能超过${limit.once}元哦^_^`;
    if (this.payCount + cost > limit.month)
      return `未满${limit.below}周岁每月付费不能超过${limit.month}元哦^_^`;
    return undefined;
  }
}
