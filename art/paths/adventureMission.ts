import { SMALL_MAP } from '#ui/adventureMission/MiniMapRenderUI';
import { BIG_MAP } from '#ui/adventureMission/parts';
import { battleBackground } from '../battle/backgrounds';
import type { PathRule } from '../draw';
import { battlefield } from '../places/chapters';
import { clipped, type Drawing, mirrored, place } from '../svg';

/** Number of the battle background that each map resembles. */
const LANDS: Record<string, number> = { 2900001: 1, 2900002: 2, 2900003: 4, 2900004: 6, 2900005: 3 };
const landOf = (mapId: string) => LANDS[mapId] ?? 1;

/** A stretch of land and its mirror image, so that the end fits the beginning. */
function endless(bgid: number): Drawing {
  const { width, height } = BIG_MAP;
  const land = place(battleBackground(bgid).body, { y: -62, scale: 0.6 });
  const half = clipped(land, `<rect width="${width / 2 + 1}" height="${height}"/>`);
  return { width, height, body: half + mirrored(half, width) };
}

export default [
  [/^res\/adventure\/bgMission\/(\d+)\.png$/, (id) => endless(landOf(id))],
  [/^res\/adventure\/bgMissionS\/(\d+)\.png$/, (id) => battlefield(landOf(id), SMALL_MAP, '', 460)],
] satisfies PathRule[];
