import { type FileType, getFile, loadFile, typeOf } from '#engine/loader';

/**
 * Loads one path or several, each as its extension says unless a type is given. It never fails: what did not
 * come is missing from `get`. With the cache off, `get` does not know the content; pictures are shown all the same.
 */
export async function load(
  paths: string | readonly string[] | null | undefined,
  type?: FileType,
  cache = true,
): Promise<void> {
  const list = typeof paths === 'string' ? [paths] : (paths ?? []);
  await Promise.all(list.filter(Boolean).map((path) => loadFile(path, { type: type ?? known(path), cache })));
}

/** The content of a loaded path, or null. */
export function get(path: string): any {
  return getFile(path);
}

/** Loads every path of a list that is a JSON file itself. */
export async function loadByJson(listPath: string): Promise<void> {
  await load(listPath, 'json');
  await load(get(listPath));
}

function known(path: string): FileType {
  const type = typeOf(path);
  if (!type) console.warn('Not recognize the resources suffix', path);
  return type ?? 'text';
}
