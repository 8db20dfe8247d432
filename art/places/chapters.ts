// Pictures of the adventure's chapters. They show the places where the chapter's battles are fought.

import { SeededRandom } from '#rules/random';
import type { Row } from '#rules/tables';
import { MAP, onRoad, ROAD_LENGTH } from '#ui/adventure/maps/road';
import { battleBackground, PLACES } from '../battle/backgrounds';
import { shade } from '../colour';
import { half } from '../compositions';
import { monsterEmblem } from '../emblems';
import { role } from '../people/cast';
import { clipped, type Drawing, nested, oval, place, rounded, shape, stroke } from '../svg';
import { allRows } from '../tables';
import { grass } from './growth';
import { storyScene } from './storyScenes';

interface Size {
  width: number;
  height: number;
}
type Stage = Row<'stageBase'>;

/** The character that the player meets in each chronicle and trial. */
const HOSTS: Record<number, number> = {
  201: 1410005,
  202: 1410003,
  203: 1410007,
  204: 1410011,
  205: 1410010,
  301: 1410006,
  302: 1410004,
  303: 1410013,
  304: 1410014,
  305: 1410015,
};
const GATEKEEPER = 1410009;

/** Number of the story scene at the end of each main chapter. */
const ENDINGS: Record<number, number> = {
  101: 1,
  102: 7,
  103: 11,
  104: 204,
  105: 105,
  106: 206,
  107: 107,
  108: 2,
  109: 209,
};

const ROOM_FOR_BOSS = 160;

/** The stage with the chapter's boss. Chapters without stages use that of the first chapter. */
function bossStageOf(chapterId: number): Stage {
  const stages = allRows('stageBase');
  return stages.findLast(({ chapter }) => chapter === chapterId) ?? stages[0];
}

/** Gives a picture round corners and a white edge. */
function framed({ width, height }: Size, body: string): Drawing {
  const edge = rounded(
    { x: 2, y: 2, width: width - 4, height: height - 4, radius: 20 },
    'none',
    '#FFFFFF',
    4,
  );
  return { width, height, body: clipped(body, `<rect width="${width}" height="${height}" rx="22"/>`) + edge };
}

/** Cuts out the middle of a wide scene, from its top down to `bottom`. `left` moves the scene to the left. */
function cutOut(scene: Drawing, { width, height }: Size, bottom = scene.height, left = 0): string {
  const scale = height / bottom;
  // The rasteriser cuts off a clipped picture if much of it lies beyond the left edge.
  const hidden = Math.min((scene.width * scale - width) / 2 + left, width);
  return place(scene.body, { x: -hidden, scale });
}

export function battlefield(bgid: number, size: Size, more = '', bottom?: number): Drawing {
  return framed(size, cutOut(battleBackground(bgid), size, bottom) + more);
}

export const lair = (chapterId: number, size: Size) => battlefield(bossStageOf(chapterId).bgid, size);

/** The last scene of a main chapter, with room for the boss on the right. */
export function ending(chapterId: number, size: Size): Drawing {
  const scene = storyScene(String(ENDINGS[chapterId]));
  return framed(size, cutOut(scene, size, scene.height, ROOM_FOR_BOSS));
}

export function host(chapterId: number, size: Size): Drawing {
  const { body, height, view } = half(role(HOSTS[chapterId] ?? GATEKEEPER), size.width);
  const [left, top, seen] = view!;
  const scale = size.width / seen;
  // The rasteriser would cut off the right edge of a nested picture.
  const figure = place(body, { x: -left * scale, y: size.height - height - top * scale, scale });
  return battlefield(bossStageOf(chapterId).bgid, size, figure);
}

export function trialCard(chapterId: number, size: Size): Drawing {
  const { bgid, display } = bossStageOf(chapterId);
  const side = size.height * 0.92;
  const boss = nested({ ...monsterEmblem(display), width: side, height: side }, (size.width - side) / 2, 10);
  return battlefield(bgid, size, boss, 560);
}

/** Map of a chapter, with the road between its stages. */
export function chapterMap(chapterId: number): Drawing {
  const { sky, hills, ground, path, far, near } = PLACES[bossStageOf(chapterId).bgid - 1] ?? PLACES[0];
  const random = new SeededRandom(`map${chapterId}`);
  const points = Array.from({ length: 121 }, (_, step) => onRoad((step * ROAD_LENGTH) / 120));
  const road = `M${points.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join(' L')}`;
  const horizon = Array.from({ length: 8 }, (_, index) =>
    place(far(random), {
      x: 40 + index * 90,
      y: random.between(112, 124),
      scale: random.between(0.36, 0.46),
    }),
  );
  const blade = grass(shade(ground[1], -0.08));
  const wayside = Array.from({ length: 160 }, () => ({
    x: random.between(16, 684),
    y: random.between(150, 580),
  }))
    .filter(({ x, y }) => points.every((point) => Math.hypot(point.x - x, point.y - y + 14) > 58))
    .filter((spot, index, all) =>
      all.slice(0, index).every(({ x, y }) => Math.hypot(spot.x - x, spot.y - y) > 34),
    )
    .sort((one, other) => one.y - other.y)
    .map((spot, index) => place(hills && index % 2 ? blade : near(random), { ...spot, scale: 0.6 }));
  const pebbles = points
    .filter((_, index) => index % 3 === 1)
    .map(({ x, y }, index) => oval(x + 6, y + (index % 2 ? 15 : -13), 3, 2, shade(path, -0.1)));
  const body = [
    shape('M0 0 H700 V130 H0 Z', sky),
    hills ? shape('M0 80 Q120 30 260 76 T520 66 T700 70 V130 H0 Z', hills[1]) : '',
    shape('M0 108 Q180 92 350 106 T700 100 V586 H0 Z', ground),
    ...horizon,
    stroke(road, shade(path, -0.2), 66),
    stroke(road, shade(path, -0.03), 60),
    stroke(road, shade(path, 0.03), 34),
    ...pebbles,
    ...wayside,
  ];
  return framed(MAP, body.join(''));
}
