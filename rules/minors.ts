import { AGE_SCOPES, GROWN_UP } from './realName';

const [MAY_PAY_FROM] = AGE_SCOPES;
const NIGHT = { from: 22, until: 8 };
/** Number of seconds that a minor can play on a usual day and on a holiday. */
const ALLOWANCE = { usual: 5400, holiday: 10800 };
/** Limits in yuan for players below an age: for one payment, and for all payments in a month. */
const PAY_LIMITS = [
  { below: 16, once: 50, month: 200 },
  { below: 18, once: 100, month: 400 },
];

/**
 * Returns a text that tells a minor why to stop playing now, or null if the player can go on. `age` is 0 if it is
 * unknown. `played` is today's playing time in seconds.
 */
export function reasonToStop(age: number, hour: number, played: number, isHoliday: boolean): string | null {
  if (age >= GROWN_UP) return null;
  if (hour >= NIGHT.from || hour < NIGHT.until)
    return '未满18周岁的玩家，每天22:00到次日08:00不能进入花园哦。早点休息，明天再来吧~';
  if (played < ALLOWANCE[isHoliday ? 'holiday' : 'usual']) return null;
  return `未满18周岁的玩家，今天只能玩${isHoliday ? 3 : 1.5}小时哦。让眼睛休息一下，明天再来吧~`;
}

/**
 * Returns a text that says why the player cannot make a payment, or null if the player can. `cost` is the payment and
 * `paid` the sum of this month's earlier payments, both in yuan.
 */
export function reasonNotToPay(age: number, cost: number, paid: number): string | null {
  if (age < MAY_PAY_FROM) return `未满${MAY_PAY_FROM}周岁不可以付费哦^_^`;
  const limit = PAY_LIMITS.find(({ below }) => age < below);
  if (!limit) return null;
  if (cost > limit.once) return `未满${limit.below}周岁单次付费不能超过${limit.once}元哦^_^`;
  if (paid + cost > limit.month) return `未满${limit.below}周岁每月付费不能超过${limit.month}元哦^_^`;
  return null;
}
