import * as xls from '#core/xls/xls';

/** The number of names to choose from, without the special ones. */
const NAMES = 600;

/** What players call the server with that id. */
export function serverNameOf(id: number): string {
  const names = xls.get('serverName');
  return (names.get(id % 10000) ?? names.get(id % NAMES))?.serverName ?? ' ';
}
