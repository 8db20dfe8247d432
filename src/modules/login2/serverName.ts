import * as xls from '#core/xls/xls';

/** How many names there are to choose from, the special ones left out. */
const NAMES = 600;

/** What players call the server with that id. */
export function serverNameOf(id: number): string {
  const names = xls.get('serverName');
  return (names.get(id % 10000) ?? names.get(id % NAMES))?.serverName ?? ' ';
}
