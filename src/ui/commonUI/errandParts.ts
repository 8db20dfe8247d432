/*
 * Lays out the errand windows from shared pieces. `storyErrand` and `goodsErrand` both put the
 * character at the left, the task in a column at the right, and the reward with its button at the
 * foot of that column. They return children, not a whole view, and compute the positions from the
 * window constants, so the view that spreads them must have the matching size. For a sky card, add
 * `timeLeft` as well, since the card just leaves room for it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from './controls';
import { itemList } from './items';
import { CENTRED, INK, label, outlined, words } from './text';
import { ground, popupWindow } from './windowParts';

/** The windows for tasks that a character gives to the player: favour tasks and random events. */
export const STORY_WINDOW = { width: 940, height: 586 } as const;
/**
 * The height is used up by fixed numbers: the goods list ends at 213 + 281 = 494, and the reward
 * starts at 653 - 36 - 112 = 505.
 */
export const GOODS_WINDOW = { width: 1024, height: 653 } as const;
/**
 * The panels in `thanksForErrand` are 702 wide, which is 774 less a margin of 36 on each side, and
 * its button is centred at 387. These are plain numbers that must follow this size.
 */
export const THANKS_WINDOW = { width: 774, height: 454 } as const;

type Window = { readonly width: number; readonly height: number };
/** Favour tasks use rose. Events use sky, and show their remaining time at the bottom of the card. */
type Card = 'rose' | 'sky';

/**
 * The space at the left, right and bottom edges of the window.
 */
const MARGIN = 36;
const TOP = 56;
/**
 * The card gets what the column leaves: 252 in a story window and 289 in a goods window.
 */
const COLUMN = { story: 600, goods: 647 } as const;
const WRAPPED = { wordWrap: true, leading: 6 } as const;
const HEADING = { fontSize: 28, color: INK.bad } as const;

/**
 * The node's name is fixed, so use one tick per view. Each goods row is a view of its own and can
 * have one too.
 */
const tick = (x: number, y: number) =>
  ({ type: 'Image', props: { var: 'imgSuc', skin: 'commonUI/tick.png', x, y } }) as const;

/** The character on a card at the left, and their text in a column of the given width at the right. */
function character<const Title extends string, const Speech extends string>(
  { width, height }: Window,
  column: number,
  tone: Card,
  [title, speech]: readonly [Title, Speech],
) {
  // The column's left edge: 940 - 36 - 600 = 304 in a story window. `reward`, `storyErrand` and
  // `goodsErrand` work out the same edge, so keep them alike.
  const x = width - MARGIN - column;
  // A gap of 16 separates the card from the column.
  const card = { x: MARGIN, y: TOP, width: x - MARGIN - 16, height: height - TOP - MARGIN };
  // The figure stands out 10 beyond the card on each side. `x` is the card's middle, which fits
  // `anchorX` 0.5.
  const figure = { x: MARGIN + card.width / 2, width: card.width + 20, height: (card.width + 20) * 1.5 };
  // Sky lifts the figure by 30, and the name below it too. In a story window the name then starts
  // at 42 + 408 = 450, clear of the time capsule at 496; with rose it would start at 480.
  const y = tone === 'sky' ? TOP - 14 : TOP + 16;
  return [
    ground('glade', card),
    { type: 'Image', props: { ...figure, var: 'imgRole', y, anchorX: 0.5, mouseEnabled: false } },
    label('txName', {
      ...outlined('pink', 30),
      ...CENTRED,
      x: MARGIN,
      y: y + figure.height,
      width: card.width,
    }),
    ground('paper', { x, y: TOP, width: column, height: 146 }),
    { type: 'Image', props: { var: 'ico', x: x + 16, y: TOP + 23, width: 100, height: 100 } },
    label(title, { ...HEADING, x: x + 130, y: TOP + 16 }),
    label(speech, { ...WRAPPED, x: x + 130, y: TOP + 58, width: column - 150 }),
  ] as const;
}

/**
 * The inset ends 200 before the column does. The button, 180 wide and placed by its middle, fills
 * the last 180 and leaves a gap of 20.
 */
function reward<const List extends string>({ width, height }: Window, column: number, list: List) {
  const [x, y] = [width - MARGIN - column, height - MARGIN - 112];
  return [
    ground('inset', { x, y, width: column - 200, height: 112 }),
    words('奖励', { ...outlined('yellow', 26), x: x + 22, y: y + 40 }),
    itemList(list, { x: x + 96, y: y + 13 }, 0.6),
    button('btnGet', '领取', 'yellow', { x: x + column - 90, y: y + 56 }),
  ] as const;
}

export function storyErrand(title: string, tone: Card) {
  // The task panel fits between its neighbours with gaps of 12: the speech paper ends at 202, the
  // panel runs from 214 to 426, and the reward starts at 438.
  const x = STORY_WINDOW.width - MARGIN - COLUMN.story;
  return [
    ...popupWindow(title),
    ...character(STORY_WINDOW, COLUMN.story, tone, ['txTitle', 'txDesc1']),
    ground('mint', { x, y: 214, width: COLUMN.story, height: 212 }),
    { type: 'Image', props: { skin: 'commonUI/story.png', x: x + 24, y: 270 } },
    words('任务目标', { color: INK.good, x: x + 144, y: 262 }),
    label('txDesc', { fontSize: 26, x: x + 144, y: 300 }),
    button('btnGo', '前往完成', 'blue', { x: x + COLUMN.story - 116, y: 378 }),
    tick(x + COLUMN.story - 84, 292),
    ...reward(STORY_WINDOW, COLUMN.story, 'list'),
  ] as const;
}

/**
 * Each row is an instance of the view `row`. Here `txDesc` is the character's speech, whereas in
 * `storyErrand` it is the task and `txDesc1` the speech.
 */
export function goodsErrand<const Row extends ViewDescription>(title: string, tone: Card, row: Row) {
  const x = GOODS_WINDOW.width - MARGIN - COLUMN.goods;
  // The height shows exactly three rows of `GoodsRowUI`: 3 × 87 + 2 × 10 = 281. More of them
  // scroll.
  const rows = { x, y: 213, width: COLUMN.goods, height: 281, repeatX: 1, spaceY: 10, vScrollBarSkin: '' };
  return [
    ...popupWindow(title),
    ...character(GOODS_WINDOW, COLUMN.goods, tone, ['txTilte', 'txDesc']),
    {
      type: 'List',
      props: { ...rows, var: 'taskList' },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: row } }],
    },
    ...reward(GOODS_WINDOW, COLUMN.goods, 'rewardList'),
  ] as const;
}

/** The remaining time, at the bottom of the character's card. */
export const timeLeft = ({ width, height }: Window) => {
  // Any width other than that of the story window counts as a goods window.
  const column = width === STORY_WINDOW.width ? COLUMN.story : COLUMN.goods;
  // The middle of the character's card; the margins cancel out. For a story window, (940 - 600 -
  // 16) / 2 = 162, the same as 36 + 252 / 2.
  const middle = (width - column - 16) / 2;
  const capsule = { skin: 'commonUI/capsule.png', sizeGrid: '0,18,0,18', width: 190, height: 36 };
  return [
    { type: 'Image', props: { ...capsule, x: middle - 95, y: height - 90 } },
    { type: 'Image', props: { skin: 'commonUI/icon_jiasu.png', x: middle - 100, y: height - 97 } },
    label('txtRestTime', { ...CENTRED, x: middle - 56, y: height - 90, width: 144, height: 36 }),
  ] as const;
};

/**
 * As wide as the goods list, so that a row fills it.
 */
const ROW = { width: COLUMN.goods, height: 87 } as const;
/**
 * `GoodsRowUI` keeps this button's look but replaces its `child`, so the caption gives way to a
 * leaf and the cost. It covers x = 364 to 500, and the other button starts at 511.
 */
const BUY = button('buy', '', 'yellow', { x: 432, y: 44, width: 136, height: 56 });

/** One of the required goods, or an empty row. */
export const GoodsRowUI = {
  type: 'Box',
  props: ROW,
  child: [
    { type: 'Image', props: { ...ground('inset', ROW).props, var: 'board', alpha: 0.5 } },
    {
      type: 'Box',
      props: { ...ROW, var: 'box' },
      child: [
        ground('mint', ROW),
        { type: 'Image', props: { var: 'ico', x: 16, y: 11, width: 64, height: 64 } },
        label('txDesc', { x: 94, y: 16 }),
        label('txCount', { x: 94, y: 47 }),
        tick(562, 15),
        {
          ...BUY,
          child: [
            { type: 'Image', props: { var: 'imgLeaf', x: 10, y: 7, width: 36, height: 36 } },
            label('txCost', { ...outlined('yellow', 24), ...CENTRED, x: 42, width: 84, height: 50 }),
          ],
        },
        button('go', '前往', 'blue', { x: 571, y: 44, width: 120, height: 56 }),
      ],
    },
  ],
} as const satisfies ViewDescription;

/** The character's thanks, and the rewards. */
export const thanksForErrand = (tone: Card) =>
  [
    popupWindow('任务完成')[0],
    popupWindow('任务完成')[1],
    ground(tone, { x: MARGIN, y: TOP, width: 702, height: 150 }),
    { type: 'Image', props: { var: 'imgIco', x: 68, y: 66, width: 96, height: 96 } },
    label('txName', { ...outlined('pink', 24), ...CENTRED, x: 46, y: 164, width: 140 }),
    label('txTitle', { ...HEADING, x: 196, y: 74 }),
    label('txDesc', { ...WRAPPED, x: 196, y: 118, width: 450 }),
    { type: 'Image', props: { skin: 'commonUI/tick.png', x: 664, y: 70 } },
    ground('inset', { x: MARGIN, y: 216, width: 702, height: 124 }),
    words('获得奖励', { ...outlined('yellow', 26), x: 62, y: 262 }),
    itemList('rewardList', { x: 190, y: 228 }, 0.7),
    button('btnSure', '确定', 'green', { x: 387, y: 386 }),
  ] as const;
