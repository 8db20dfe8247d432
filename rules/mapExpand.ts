import type { Row } from './tables';

/** Order in which the areas of a home can be opened. */

export type AreaRow = Row<'extensionBase'>;

/**
 * Returns the ids of the areas that can be opened next. Areas that follow an opened one come first, then those that can
 * be opened from the start.
 */
export function expandableAreas(rows: readonly AreaRow[], opened: readonly number[]): number[] {
  const behind = opened.flatMap((id) => rows.find((row) => row.areaID === id)?.nextArea ?? []);
  const initial = rows.filter((row) => row.isItial === 1).map((row) => row.areaID);
  return [...new Set([...behind, ...initial])].filter((id) => !opened.includes(id));
}
