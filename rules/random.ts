/** Functions for random results. */

export const happens = (percent: number) => Math.random() * 100 < percent;

/** A whole number, the ends included. */
export const between = (least: number, most: number) =>
  least + Math.floor(Math.random() * (most - least + 1));

export const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined =>
  things[Math.floor(Math.random() * things.length)];

/** One of the things, each as likely as its weight; none where nothing weighs. */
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

/** A number that belongs to a text for good. */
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

/** Choices that look random but are the same at every call with the same seed. */
export class SeededRandom {
  private state: number;

  constructor(seed: string | number) {
    this.state = hash(seed);
  }

  /** From 0 up to 1. */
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
