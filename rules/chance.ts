/** What is left to chance. */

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
