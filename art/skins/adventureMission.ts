/*
 * Draws the pictures of a mission window, several of them to sizes imported from the UI modules,
 * so that tab, small map and map frame follow the layout when those sizes change. `drawn` wraps
 * bodies that are built while the module loads; `treasure` is a recipe of its own because it
 * passes its room on to the shared chest. Outlined boxes get their inset from `edge`.
 */
import { MAP_FRAME } from '#ui/adventureMission/adventureMissionModuleUI';
import { SMALL_MAP } from '#ui/adventureMission/MiniMapRenderUI';
import { TAB } from '#ui/adventureMission/TabPanelUI';
import { chest } from '../chest';
import { INK, TONES, type ToneName } from '../colour';
import { captionText } from '../lettering';
import {
  bar,
  barBack,
  caption,
  icon,
  type Recipe,
  ribbon,
  round,
  type SkinBook,
  size,
  strip,
} from '../recipes';
import { disc, glow, nested, oval, rounded, shape, stroke } from '../svg';

const { yellow: GOLD, pink: PINK, green: GREEN, wood: WOOD } = TONES;

const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

/**
 * The box follows the tab's size, but the gloss line has fixed ends at 24 and 110 and needs a look
 * if the tab becomes narrower.
 */
const card = (paint: string[], line: string) =>
  drawn(
    TAB.width,
    TAB.height,
    rounded({ x: 2, y: 2, width: TAB.width - 4, height: TAB.height - 4, radius: 22 }, paint, line, 3) +
      stroke('M24 11 H110', '#fff', 4, 0.7),
  );
const plainTab = card(['#FFFDF6', '#FBEBCF'], '#E4C28C');

/** A title that is read from the top down. */
const upright = (text: string, tone: ToneName) =>
  drawn(
    36,
    112,
    [...text].map((letter, index) => captionText(letter, 18, 25 + index * 26, 22, TONES[tone])).join(''),
  );

/**
 * An outline is centred on its path, so `by` should be at least half the line width or the outer
 * part is cut off. The map frame uses 5 for a line of 10 and the chosen mark 3 for a line of 6.
 */
const edge = ({ width, height }: { width: number; height: number }, by: number, radius: number) => ({
  x: by,
  y: by,
  width: width - 2 * by,
  height: height - 2 * by,
  radius,
});

const treasure: Recipe = (room) => {
  const light = glow(
    [
      [0.35, '#FFFBD0'],
      [1, '#FFE873', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The view has to be taken from the chest's own size before width and height are replaced. It
  // makes the drawing scale: a chest of 100 by 100 without a view gets 0 0 100 100 and is then
  // shown at 160, where it would otherwise keep its old scale.
  const box = { ...chest('pink', false)(room) };
  const whole = { ...box, view: box.view ?? [0, 0, box.width, box.height], width: 160, height: 160 };
  return {
    width: 230,
    height: 230,
    body: light.definition + disc(115, 115, 115, light.url) + nested(whole, 35, 35),
  };
};

/**
 * The Chinese keys are the words shown in the pictures. `upright` puts its four letters on
 * baselines 25, 51, 77 and 103 in a height of 112, so a fifth would fall outside. The first two
 * states of `tab` look alike and only the third is golden.
 */
export default {
  探索关卡: ribbon('探索关卡'),
  选择章节: upright('选择章节', 'green'),
  小队日志: upright('小队日志', 'green'),
  探索时间: caption('探索时间', 'green', 24),
  小时: caption('小时', 'ink', 19),
  掉落预览: caption('掉落预览', 'yellow', 24),
  '获得：': caption('获得：', 'yellow', 24),
  tab: strip(plainTab, plainTab, card(['#FFF6CF', GOLD.light], GOLD.dark)),
  waiting: size(80, 80, icon('tent')),
  compass: size(80, 80, icon('compass')),
  back: size(80, 80, icon('backpack')),
  less: round('minus', 'yellow'),
  more: round('plus', 'yellow'),
  bar: size(198, 20, bar('green')),
  barBack: size(198, 20, barBack()),
  treasure,
  pin: drawn(
    14,
    28,
    rounded({ x: 2, y: 2, width: 10, height: 24, radius: 5 }, [GOLD.light, GOLD.base], GOLD.line, 2),
  ),
  note: drawn(168, 30, rounded(edge({ width: 168, height: 30 }, 1, 14), '#FFFDF6', '#E4C28C', 2)),
  chosen: drawn(SMALL_MAP.width, SMALL_MAP.height, rounded(edge(SMALL_MAP, 3, 19), 'none', '#FFB21E', 6)),
  frame: drawn(
    MAP_FRAME.width,
    MAP_FRAME.height,
    rounded(edge(MAP_FRAME, 5, 12), 'none', WOOD.dark, 10) +
      rounded(edge(MAP_FRAME, 5, 12), 'none', WOOD.light, 6),
  ),
  flag: drawn(
    48,
    66,
    shape('M7 5 H45 V37 H7 Z', [PINK.light, PINK.base], PINK.line, 2) + stroke('M6 4 V62', WOOD.line, 4),
  ),
  base: drawn(
    140,
    60,
    oval(70, 42, 69, 17, INK, 0.2) +
      shape('M6 24 V34 A64 21 0 0 0 134 34 V24 Z', [WOOD.base, WOOD.dark], WOOD.line, 2) +
      shape('M6 24 A64 21 0 0 0 134 24 A64 21 0 0 0 6 24 Z', ['#FFF3D9', '#F3D9AE'], WOOD.line, 2) +
      stroke(
        'M30 24 A40 12 0 0 0 110 24 A40 12 0 0 0 30 24 M54 24 A16 5 0 0 0 86 24 A16 5 0 0 0 54 24',
        '#E4C28C',
        2,
      ),
  ),
  pick: drawn(
    90,
    116,
    shape('M45 112 L20 74 A39 39 0 1 1 70 74 Z', '#FFFFFF', GREEN.line, 2.5) +
      disc(45, 44, 31, [GREEN.light, GREEN.base]) +
      stroke('M45 28 V60 M29 44 H61', '#fff', 9),
  ),
} satisfies SkinBook;
