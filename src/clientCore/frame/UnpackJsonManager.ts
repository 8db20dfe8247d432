import * as res from '#core/res/res';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';

/** Knows the large pictures that ship as single files, by the module that shows them. */
export class UnpackJsonManager {
  private static index = new HashMap<string[]>();

  /** Reads `unpack.json`, which must be loaded: the paths of all such pictures, each `unpack/<module>/<file>`. */
  static setUp(): void {
    const paths: string[] = res.get('unpack.json') ?? [];
    UnpackJsonManager.index = groupBy(paths, (path) => path.split('/')[1]);
  }

  /** The pictures of a module, or null when it has none. */
  static getUnpackUrls(module: string): string[] | null {
    return UnpackJsonManager.index.get(module);
  }
}
