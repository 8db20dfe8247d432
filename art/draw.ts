import { importAll } from '../base/importAll';
import { iconOf, item } from './emblems';
import { scene } from './scenes';
import { readSkins, skin } from './skin';
import type { Drawing } from './svg';

/** Maps paths to a drawing. The groups of the pattern are passed to the drawing function. */
export type PathRule = readonly [pattern: RegExp, draw: (first: string, second: string) => Drawing];

/** Rules for large groups of paths. They apply only if no feature has a rule for the path. */
const FALLBACKS: PathRule[] = [
  [/^res\/itemIcon\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id))],
  [/^res\/itemUI\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id), 220)],
  [/^res\/adventure\/\w+\/(.+)\.\w+$/, (id) => scene(id.length % 2 ? 'garden' : 'night', id)],
];

let rules = FALLBACKS;

/** Reads the rules in `art/paths/` and the skins. Must finish before the first path is drawn. */
export async function readDrawings(): Promise<void> {
  const [features] = await Promise.all([
    importAll<PathRule[]>(new URL('./paths/', import.meta.url)),
    readSkins(),
  ]);
  rules = [...features.values(), FALLBACKS].flat();
}

/**
 * Returns the drawing of the first rule that matches. A path without a rule is drawn as a skin, and every skin has a
 * picture.
 */
export function draw(path: string): Drawing {
  for (const [pattern, drawing] of rules) {
    const match = pattern.exec(path);
    if (match) return drawing(match[1], match[2]);
  }
  return skin(path);
}
