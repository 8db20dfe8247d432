import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/** After that a battle goes on without the figure or effect. */
const LONGEST_LOAD = 10000;

const loading = new Map<string, Promise<SkeletonTemplate | null>>();
const loaded = new Map<string, SkeletonTemplate>();

/** A skeleton file that has come stays for all later battles. */
export const getTemplet = (path: string): SkeletonTemplate | undefined => loaded.get(path);

/** Always ends; with null when the file is missing or late. It is asked for again the next time. */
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

/** Between battles the files stay, but take no room on the graphics card. */
export function restTemplets(): void {
  for (const templet of loaded.values()) templet.unload();
}
