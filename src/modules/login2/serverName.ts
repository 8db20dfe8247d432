import * as xls from '#core/xls/xls';

/** The number of names that any server can get. The other names in the table belong to certain servers. */
const NAMES = 600;

/** Returns the name that players see for the server with that id. */
export function serverNameOf(id: number): string {
  const names = xls.get('serverName');
  return (names.get(id % 10000) ?? names.get(id % NAMES))?.serverName ?? ' ';
}
