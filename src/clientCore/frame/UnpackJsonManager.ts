import * as res from '#core/res/res';
import { HashMap } from '#core/util/HashMap';

/** Knows the large pictures that ship as single files, by the module that shows them. */
export class UnpackJsonManager {
  private static index = new HashMap<string[]>();

  /** Reads `unpack.json`, which must be loaded: the paths of all such pictures, each `unpack/<module>/<file>`. */
  static setUp(): void {
    UnpackJsonManager.index = new HashMap();
    const paths: string[] = res.get('unpack.json') ?? [];
    for (const path of paths) {
      const module = path.split('/')[1];
      const known = UnpackJsonManager.index.get(module);
      if (known) known.push(path);
      else UnpackJsonManager.index.add(module, [path]);
    }
  }

  /** The pictures of a module, or null when it has none. */
  static getUnpackUrls(module: string): string[] | null {
    return UnpackJsonManager.index.get(module);
  }
}
