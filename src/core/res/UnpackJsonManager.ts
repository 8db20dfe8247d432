import * as res from './res';

/** A list of paths, each like `unpack/<module>/<file>`. */
const LIST = 'unpack.json';

/** Loads large pictures that are separate files instead of parts of an atlas. */
export class UnpackJsonManager {
  /** Loads the pictures of a module. With `cache` off, they can still be shown. */
  static async load(module: string, cache = true): Promise<void> {
    await res.load(LIST);
    const paths: string[] = res.get(LIST) ?? [];
    const own = paths.filter((path) => path.startsWith(`unpack/${module}/`));
    await res.load(own, 'image', cache);
  }
}
