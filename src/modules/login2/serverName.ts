import * as xls from '#core/xls/xls';

/**
 * The number of names that servers share: server 601 has the same name as server 1. Each further name in the table
 * belongs to one server.
 */
const NAMES = 600;

/** Returns the name that players see for the server with that id. */
export function serverNameOf(id: number): string {
  const names = xls.get('serverName');
  return (names.get(id % 10000) ?? names.get(id % NAMES))?.serverName ?? ' ';
}
