import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as res from './res';

/** Lists large pictures that are separate files instead of parts of an atlas, by the module that shows them. */
export class UnpackJsonManager {
  private static index = new HashMap<string[]>();

  /** Reads `unpack.json`, which must be loaded. It is a list of paths, each like `unpack/<module>/<file>`. */
  static setUp(): void {
    const paths: string[] = res.get('unpack.json') ?? [];
    UnpackJsonManager.index = groupBy(paths, (path) => path.split('/')[1]);
  }

  /** Returns the pictures of a module, or null if it has none. */
  static getUnpackUrls(module: string): string[] | null {
    return UnpackJsonManager.index.get(module);
  }
}
