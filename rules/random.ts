/** Functions for random results. */

export const happens = (percent: number) => Math.random() * 100 < percent;

/** Returns a random whole number from `least` to `most`. Both are possible results. */
export const between = (least: number, most: number) =>
  least + Math.floor(Math.random() * (most - least + 1));

export const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined =>
  things[Math.floor(Math.random() * things.length)];

/** Returns a random item by weight; undefined if all weights are 0. */
export function drawByWeight<Thing>(
  things: readonly Thing[],
  weightOf: (thing: Thing, index: number) => number,
): Thing | undefined {
  let left = Math.random() * things.reduce((sum, thing, i) => sum + weightOf(thing, i), 0);
  return things.find((thing, i) => {
    left -= weightOf(thing, i);
    return left < 0;
  });
}

/** Returns a whole number for a text. The same text always gives the same number. */
export function hash(text: string | number): number {
  let h = 2166136261;
  for (const character of String(text)) {
    h ^= character.codePointAt(0)!;
    h = Math.imul(h, 16777619);
  }
  h ^= h >>> 15;
  h = Math.imul(h, 2246822507);
  h ^= h >>> 13;
  return h >>> 0;
}

/** Random numbers that can be repeated: the same seed always gives the same sequence. */
export class SeededRandom {
  private state: number;

  constructor(seed: string | number) {
    this.state = hash(seed);
  }

  /** Returns a number from 0 up to, but not including, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  between(low: number, high: number): number {
    return low + this.next() * (high - low);
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.next() * list.length)];
  }
}
