import type { Row } from './tables';

/** How the areas of a home open one after another. */

export type AreaRow = Row<'extensionBase'>;

/** The areas that can be opened next, in the order in which they became so. */
export function expandableAreas(rows: readonly AreaRow[], opened: readonly number[]): number[] {
  const behind = opened.flatMap((id) => rows.find((row) => row.areaID === id)?.nextArea ?? []);
  const initial = rows.filter((row) => row.isItial === 1).map((row) => row.areaID);
  return [...new Set([...behind, ...initial])].filter((id) => !opened.includes(id));
}
