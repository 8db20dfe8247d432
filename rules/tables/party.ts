/**
 * Merges one more column into the shared `GlobalRow`.
 */
declare module '../tables' {
  interface GlobalRow {
    // Not used:
    partyOpenTime: number;
  }
}

/**
 * Keeps this file a module, which `declare module` needs to augment `../tables`.
 */
export {};
