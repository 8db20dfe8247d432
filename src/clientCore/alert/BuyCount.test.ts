/*
 * Runs a `BuyCount` through sequences of button presses and typed texts, and compares the count
 * after each one. Each row changes some fields of a plain offer. Its acts work on the same count
 * in order, so a result depends on the acts before it.
 */
import { expect, test } from 'vitest';
import { BuyCount } from './BuyCount';

/**
 * Must equal `MoneyManager.LEAF_MONEY_ID`. With another id, `max(5000)` would stop at 99.
 */
const LEAVES = 9900002;
const offer = { buyItemID: 1550001, stepNum: 1, minNum: 0, defaultBuyNum: 1, limitNum: 0 };
type Act = (count: BuyCount) => void;
const add: Act = (count) => count.add();
const reduce: Act = (count) => count.reduce();
const max =
  (affordable: number): Act =>
  (count) =>
    count.max(affordable);
/**
 * Text is rounded up to whole packs: with packs of 20, '41' gives 60, while '0' and '' give one
 * pack, 20.
 */
const type =
  (text: string): Act =>
  (count) =>
    count.type(text);

test.each([
  { what: 'a plain offer', given: {}, acts: [add, reduce, reduce], values: [1, 2, 1, 1] },
  {
    what: 'packs of 20 for a player who needs 3 items',
    given: { stepNum: 20, defaultBuyNum: 3 },
    acts: [add, type('41'), type('0'), type('')],
    values: [20, 40, 60, 20, 20],
  },
  {
    what: 'a limit of two packs',
    given: { stepNum: 20, defaultBuyNum: 90, limitNum: 2 },
    acts: [add, type('100'), reduce, max(1000)],
    values: [40, 40, 40, 40, 40],
  },
  {
    what: 'a typed number above the limit of the buttons',
    given: { defaultBuyNum: 98 },
    acts: [add, add, type('500'), add, reduce, max(1000)],
    values: [98, 99, 99, 500, 500, 499, 99],
  },
  {
    what: 'leaves, which have a much higher limit',
    given: { buyItemID: LEAVES, defaultBuyNum: 37 },
    acts: [reduce, max(5000), type('5'), reduce],
    values: [37, 37, 5000, 5, 5],
  },
  {
    what: 'at least two packs of 10',
    given: { stepNum: 10, minNum: 2, defaultBuyNum: 40 },
    acts: [reduce, reduce, reduce, max(5)],
    values: [40, 30, 20, 20, 20],
  },
])('counts $what', ({ given, acts, values }) => {
  const count = new BuyCount({ ...offer, ...given });
  // The starting count comes first, so `values` has one entry more than `acts`.
  const seen = [count.value];
  for (const act of acts) {
    act(count);
    seen.push(count.value);
  }
  expect(seen).toEqual(values);
});
