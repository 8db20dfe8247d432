import type { Drawing } from './svg';

/** Maps paths to a drawing. The groups of the pattern are passed to the drawing function. */
export type PathRule = readonly [pattern: RegExp, draw: (first: string, second: string) => Drawing];

let rules: readonly PathRule[] = [];

/** Sets the rules for `draw`, which `pathRules.ts` collects. */
export function setRules(all: readonly PathRule[]): void {
  rules = all;
}

/** Returns the drawing of the first rule that matches the path. */
export function draw(path: string): Drawing {
  for (const [pattern, drawing] of rules) {
    const match = pattern.exec(path);
    if (match) return drawing(match[1], match[2]);
  }
  throw new Error(`No rule for ${path}. Was readDrawings called?`);
}
