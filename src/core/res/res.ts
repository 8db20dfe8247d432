import { type FileType, getFile, loadFile, typeOf } from '#engine/loader';

/**
 * Loads one or several files. Without `type`, the file extension decides how a file is read. Never fails: if a file
 * could not be loaded, `get` returns null. With `cache` off, the content is not kept for `get`, but pictures can still
 * be shown.
 */
export async function load(
  paths: string | readonly string[] | null | undefined,
  type?: FileType,
  cache = true,
): Promise<void> {
  const list = typeof paths === 'string' ? [paths] : (paths ?? []);
  await Promise.all(list.filter(Boolean).map((path) => loadFile(path, { type: type ?? known(path), cache })));
}

/** Returns the content of a loaded file, or null. */
export function get(path: string): any {
  return getFile(path);
}

/** Loads a JSON file that contains a list of paths, and then the files in this list. */
export async function loadByJson(listPath: string): Promise<void> {
  await load(listPath, 'json');
  await load(get(listPath));
}

function known(path: string): FileType {
  const type = typeOf(path);
  if (!type) console.warn('Not recognize the resources suffix', path);
  return type ?? 'text';
}
