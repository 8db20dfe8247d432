import { hashOfSources } from '../../base/hashOfSources';

/**
 * The sources of the files below `/files/` and `/web/`. `src` is one of them, because the fonts contain the characters of
 * its texts.
 */
const SOURCES = ['art', 'base', 'package-lock.json', 'public', 'res', 'rules', 'server', 'src'];

let version: string | undefined;

/**
 * Returns a hash of everything that decides the content of these files. Pages add it to the files' URLs, so that
 * browsers can keep the files without asking for each whether it has changed.
 */
export const filesVersion = (): string => (version ??= hashOfSources(SOURCES));
