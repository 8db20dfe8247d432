import { importAll } from '../base/importAll';
import { type PathRule, setRules } from './draw';
import { iconOf, item } from './emblems';
import { scene } from './scenes';
import { readSkins, skin } from './skin';

/** Rules for large groups of paths. They apply only if no feature has a rule for the path. */
const FALLBACKS: PathRule[] = [
  [/^res\/itemIcon\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id))],
  [/^res\/itemUI\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id), 220)],
  [/^res\/adventure\/\w+\/(.+)\.\w+$/, (id) => scene(id.length % 2 ? 'garden' : 'night', id)],
  // Each other path is drawn as a skin, and every skin has a picture.
  [/^(.*)$/s, skin],
];

/** Reads the rules in `art/paths/` and the skins. Must finish before the first path is drawn. */
export async function readDrawings(): Promise<void> {
  const [features] = await Promise.all([
    importAll<PathRule[]>(new URL('./paths/', import.meta.url)),
    readSkins(),
  ]);
  setRules([...features.values(), FALLBACKS].flat());
}
