import { icon, type Recipe } from './recipes';

/** A fitting skin for a name that no file of `art/skins/` has. */
export function guess(): Recipe {
  return icon('blossom');
}
