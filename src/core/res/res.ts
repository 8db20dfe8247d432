import { getFile, loadFile } from '#engine/loader';

/** Loads one path or several. It never fails: what did not come is missing from `get`. */
export async function load(
  paths: string | readonly string[] | null | undefined,
  type?: string,
  cache = true,
): Promise<void> {
  const list = typeof paths === 'string' ? [paths] : (paths ?? []);
  await Promise.all(list.filter(Boolean).map((path) => loadFile(path, type, cache)));
}

/** The content of a loaded path, or null. */
export function get(path: string): any {
  return getFile(path);
}
