import { SMALL_MAP } from '../../src/ui/adventureMission/MiniMapRenderUI';
import { BIG_MAP } from '../../src/ui/adventureMission/parts';
import { battleBackground } from '../battle/backgrounds';
import { motif, toneOf } from '../battle/elements';
import type { PathRule } from '../draw';
import { battlefield } from '../places/chapters';
import { type Drawing, mirrored, place, shape, sticker, stroke } from '../svg';

/** The place of battles that each map looks like. */
const LANDS: Record<string, number> = { 2900001: 1, 2900002: 2, 2900003: 4, 2900004: 6, 2900005: 3 };
const landOf = (mapId: string) => LANDS[mapId] ?? 1;

/** A stretch of land and its mirror image, so that the end fits the beginning. */
function endless(bgid: number): Drawing {
  const { width, height } = BIG_MAP;
  const land = place(battleBackground(bgid).body, { y: -62, scale: 0.6 });
  const clip = `<clipPath id="half"><rect width="${width / 2 + 1}" height="${height}"/></clipPath>`;
  const half = `<g clip-path="url(#half)">${land}</g>`;
  return { width, height, body: clip + half + mirrored(half, width) };
}

/** A core is its element's sign, shut in a crystal: it must not be taken for a fragment. */
function core(element: number, side: number): Drawing {
  const { light, base, dark, line } = toneOf(element);
  const body =
    shape('M50 5 L88 27 V73 L50 95 L12 73 V27 Z', [base, dark], line) +
    shape('M50 16 L78 33 V67 L50 84 L22 67 V33 Z', ['#FFFFFF', light]) +
    stroke('M50 5 V16 M88 27 L78 33 M88 73 L78 67 M50 95 V84 M12 73 L22 67 M12 27 L22 33', light, 2) +
    place(motif(element), { x: 50, y: 51, scale: 0.82 });
  return { width: side, height: side, view: [0, 0, 100, 100], body: sticker(body, 100, 100) };
}

export default [
  [/^res\/itemIcon\/\w+\/152001([1-5])\.png$/, (element) => core(+element, 100)],
  [/^res\/itemUI\/\w+\/152001([1-5])\.png$/, (element) => core(+element, 220)],
  [/^res\/adventure\/bgMission\/(\d+)\.png$/, (id) => endless(landOf(id))],
  [/^res\/adventure\/bgMissionS\/(\d+)\.png$/, (id) => battlefield(landOf(id), SMALL_MAP, '', 460)],
] satisfies PathRule[];
