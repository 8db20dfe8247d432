import type { PathRule } from '../draw';
import { areaLight, wilderness } from '../places/areas';
import { building } from '../places/building';
import { standing } from '../places/decoration';
import { mapData, overview, tile } from '../places/ground';
import { allRows } from '../tables';

/** A house that opens a screen. */
function mapObject(id: number): string {
  const row = allRows('mapTouchObj').find(({ uiName }) => uiName === String(id));
  return building(id, row?.desc ?? '', 4);
}

export default [
  [
    /^res\/map\/map_(\d+)\/(\d+_\d+)\.png$/,
    (id, place) => tile(+id, +place.split('_')[0], +place.split('_')[1]),
  ],
  // The two maps with a placement grid, in full size for the tool that paints it.
  [/^res\/map\/map_([12])\.png$/, (id) => overview(+id, mapData(+id).size[0])],
  [/^res\/map\/map_(\d+)(?:\/.+)?\.(?:png|jpg)$/, (id) => overview(+id, 400)],
  [/^res\/map\/expandUI\/(?:deco\/)?(\d+)\.png$/, (area) => wilderness(+area)],
  [
    /^res\/map\/expandUI\/deco\/sp_1\.png$/,
    () => ({ width: 180, height: 180, view: [0, 0, 200, 200], body: standing(0, '喷泉') }),
  ],
  [/^res\/map\/expandUI\/mask\/(\d+)\.png$/, (area) => areaLight(+area)],
  // The science tree has pictures of its own.
  [/^res\/mapObj\/(?!100[34]\.)(\d+)\.png$/, (id) => ({ width: 260, height: 300, body: mapObject(+id) })],
] satisfies PathRule[];
