/*
 * Lays out the album's front page as a grid of four columns and two rows. The upper row holds four
 * open tiles; the lower one holds the player's panel in column 0 and three disabled tiles in
 * columns 1 to 3. Each tile carries a progress box, and the numbers in `pro_0` to `pro_6` do not
 * follow the tiles' positions, so look them up by name and not by order.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { albumPage, ornament, PAGE, redDot } from './albumParts';
import { CollectionProgressUI } from './CollectionProgressUI';

const WIDTH = 274;
/**
 * Left edge of a column, with a gap of 18 between tiles: index 0 gives 108, 1 gives 400 and 3
 * gives 984, so the last tile ends at 1258.
 */
const column = (index: number) => 108 + index * (WIDTH + 18);
/**
 * Tops of the two rows. An upper tile is 388 high and ends at 510, which leaves the same gap of 18
 * before the lower row.
 */
const [UPPER, LOWER] = [122, 528];

/**
 * Hidden at first, so whatever fills in the progress also has to show it.
 */
const bar = <const Name extends string>(name: Name, y: number) =>
  ({ type: 'Box', props: { var: name, x: 22, y, visible: false, runtime: CollectionProgressUI } }) as const;

/**
 * The name serves as both `var` and file name: `imgBadge` loads `collection/imgBadge.png`, so
 * renaming a tile means renaming its picture too.
 */
const tile = <const Name extends string, const Bar extends string>(
  name: Name,
  progress: Bar,
  index: number,
  [title, subtitle]: readonly [string, string],
) =>
  ({
    type: 'Image',
    props: {
      var: name,
      skin: `collection/${name}.png`,
      x: column(index),
      y: UPPER,
      width: WIDTH,
      height: 388,
    },
    child: [
      words(title, { ...CENTRED, y: 264, width: WIDTH, height: 44, fontSize: 34 }),
      words(subtitle, { ...CENTRED, y: 306, width: WIDTH, height: 22, fontSize: 20, color: INK.soft }),
      bar(progress, 338),
    ],
  }) as const;

/** The tile of a collection that is not available yet. */
const shutTile = <const Name extends string, const Bar extends string>(
  name: Name,
  progress: Bar,
  index: number,
  [title, subtitle]: readonly [string, string],
) =>
  ({
    type: 'Image',
    props: {
      var: name,
      skin: `collection/${name}.png`,
      x: column(index),
      y: LOWER,
      width: WIDTH,
      height: 172,
      disabled: true,
    },
    child: [
      words(title, { ...CENTRED, x: 124, y: 50, width: 136, height: 44, fontSize: 32 }),
      words(subtitle, { ...CENTRED, x: 124, y: 94, width: 136, height: 22, fontSize: 18, color: INK.soft }),
      ornament('commonUI/mcLock.png', { x: 224, y: 12, scaleX: 0.65, scaleY: 0.65 }),
      bar(progress, 130),
    ],
  }) as const;

/**
 * Close to the upper right corner of a tile in the upper row: index 0 gives x 372, y 130.
 */
const dotAt = (index: number) => ({ x: column(index) + WIDTH - 10, y: UPPER + 8 });
/**
 * Centre of the player's picture, at x 245, y 596. The anchors of 0.5 keep plate, picture and
 * frame concentric although their sizes differ.
 */
const HEAD = { x: column(0) + WIDTH / 2, y: LOWER + 68, anchorX: 0.5, anchorY: 0.5 } as const;

/** The album's front page: a tile for each collection, and the player's name and picture. */
export const BasePanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('收藏图鉴', 'commonBtn/btn_l_y_home.png'),
    tile('imgBadge', 'pro_1', 0, ['徽章', 'BADGE']),
    tile('imgRole', 'pro_2', 1, ['角色', 'CHARACTER']),
    tile('imgCloth', 'pro_5', 2, ['服装', 'CLOTHES']),
    tile('imgGarden', 'pro_6', 3, ['百科', 'ENCYCLOPEDIA']),
    shutTile('imgEvent', 'pro_0', 1, ['大纪事', 'EVENT']),
    shutTile('imgCollect', 'pro_3', 2, ['藏品', 'COLLECTIONS']),
    shutTile('imgCg', 'pro_4', 3, ['CG', '']),
    redDot('redBadge', '701,702,703,705', dotAt(0)),
    redDot('redRole', '704', dotAt(1)),
    redDot('redCloth', '706', dotAt(2)),
    ground('paper', { x: column(0), y: LOWER, width: WIDTH, height: 172 }),
    picture('headFrame_0', { ...HEAD, skin: 'collection/headPlate.png', width: 112, height: 112 }),
    picture('imgHead', { ...HEAD, width: 96, height: 96 }),
    picture('imgFrame', { ...HEAD, width: 116, height: 116 }),
    label('txtName', { ...CENTRED, x: column(0), y: LOWER + 126, width: WIDTH, height: 34, fontSize: 24 }),
  ],
} as const satisfies ViewDescription;
