import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/**
 * Limit on the time for loading a skeleton, in milliseconds. After that, the battle goes on without the figure or
 * effect.
 */
const LONGEST_LOAD = 10000;

const loading = new Map<string, Promise<SkeletonTemplate | null>>();
const loaded = new Map<string, SkeletonTemplate>();

/** Returns a skeleton that has already loaded. Skeletons are kept for all later battles. */
export const getTemplet = (path: string): SkeletonTemplate | undefined => loaded.get(path);

/** Loads a skeleton. Resolves with null if the file is missing or too slow. The next call tries again. */
export async function loadTemplet(path: string): Promise<SkeletonTemplate | null> {
  const known = loaded.get(path) ?? loading.get(path);
  if (known) return known;
  const load = new Promise<SkeletonTemplate | null>((end) => {
    const limit = setTimeout(end, LONGEST_LOAD, null);
    void SkeletonTemplate.load(path).then((templet) => {
      clearTimeout(limit);
      if (templet) loaded.set(path, templet);
      end(templet);
    });
  });
  loading.set(path, load);
  return load.finally(() => loading.delete(path));
}

/** Frees the graphics memory between battles, but keeps the files. */
export function unloadTemplets(): void {
  for (const templet of loaded.values()) templet.unload();
}
