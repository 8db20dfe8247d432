/*
 * Draws what stands on the home map, namely buildings, growing plants and decorations, both as
 * icons and as larger pictures. The rules turn the id, and a level or stage if the path has one,
 * into numbers for the drawing functions.
 */
import type { PathRule } from '../draw';
import { house, iconOf, item } from '../emblems';
import { species } from '../nature/blossoms';
import { flower } from '../nature/flower';
import { standing } from '../places/decoration';
import type { Drawing } from '../svg';
import { fieldsOf, nameOf } from '../tables';

/** A decoration on the map. The table's offset is half of the picture's width. */
function placedDecoration(id: number): Drawing {
  const row = fieldsOf('manageBuildingId', id);
  // The sign of the offset doesn't matter: -60 gives a width of 120. A missing row, a missing
  // offset or 0 gives 150.
  const width = row?.offsetPos?.x ? Math.abs(row.offsetPos.x) * 2 : 150;
  return {
    width,
    height: width,
    view: [0, 0, 200, 200],
    body: standing(id, nameOf('manageBuildingId', id), row?.mapArea),
  };
}

/**
 * A building path without a level shows the house at level 5.
 */
export default [
  // Screens show the icons of buildings larger than other icons.
  [/^res\/itemIcon\/building\/(\d+)\.png$/, (id) => iconOf(item(+id), 200)],
  [
    /^res\/itemUI\/building\/(\d+)\/(\d)\.png$/,
    (id, level) => ({ width: 260, height: 300, body: house(+id, +level) }),
  ],
  [/^res\/itemUI\/building\/(\d+)\.png$/, (id) => ({ width: 260, height: 300, body: house(+id, 5) })],
  [
    /^res\/itemUI\/seed\/(\d+)\/(\d)\.png$/,
    (id, stage) => ({
      width: 160,
      height: 222,
      view: [-6.7, 0, 213.4, 296],
      body: flower(species(+id, nameOf('manageBuildingId', +id)), +stage),
    }),
  ],
  [/^res\/itemUI\/decoration\/(\d+)\.png$/, (id) => placedDecoration(+id)],
  [/^res\/itemLargeUI\/decoration\/(\d+)\.png$/, (id) => iconOf(item(+id), 300)],
] satisfies PathRule[];
