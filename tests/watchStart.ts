import type { Page } from 'playwright-core';

/** Tables that change with the time, so they cannot be in a group of tables. */
const LIVE_TABLES = ['eventControl'];

/**
 * Finds mistakes in the lists of what the start of the game needs: tables that `rules/tableGroups.ts` misses, and
 * requests that differ from those in `sendAhead` of the start-up steps. Adds a message about each to `faults`.
 */
export function watchStart(page: Page, faults: Set<string>): void {
  page.on('request', (request) => {
    const table = /\/xls\/(\w+)\.json/.exec(request.url())?.[1];
    if (table && !LIVE_TABLES.includes(table))
      faults.add(`The start downloads the table ${table} by itself. Add it to rules/tableGroups.ts.`);
  });
  page.on('console', (message) => {
    if (message.text().startsWith('requests that were sent early for nothing')) faults.add(message.text());
  });
}
