/*
 * Builds the pictures of the shop: its shelf, badges, tabs and titles. Titles come from a table,
 * with one picture for each row, so a new shop there gets its title without a change here. Tabs,
 * card badges and quality frames are made from short lists and joined into one book by name.
 */
import { TONES } from '../colour';
import { captionText } from '../lettering';
import {
  divider,
  frame,
  icon,
  layers,
  panel,
  plain,
  plate,
  type Recipe,
  ribbon,
  type SkinBook,
  size,
} from '../recipes';
import { petPicture } from '../skeletons/pet';
import { place, rounded, stroke } from '../svg';
import { allRows } from '../tables';

/**
 * The key becomes part of the name, so 4 gives tab_light_4 and tab_dark_4. The numbers have a gap
 * at 3, which is why this is not a list.
 */
const TABS: Record<number, [emoji: string, text: string]> = {
  1: ['party-popper', '活动'],
  2: ['gem-stone', '珍品'],
  4: ['shopping-bags', '精选'],
  5: ['wrapped-gift', '兑换'],
};
/**
 * Cards count from 1: card 2 reads 季卡 and shows pet 5, because the pet's number is the card's plus
 * 3.
 */
const CARDS = ['月卡', '季卡', '年卡'];

const shelf: Recipe = ({ width = 740, height = 24 }) => {
  const { light, base, dark, line } = TONES.wood;
  // The board ends 2 above the foot of the picture, which leaves room for its line.
  const board = rounded(
    { x: 1, y: 1, width: width - 2, height: height - 3, radius: 8 },
    [light, base, dark],
    line,
    2,
  );
  // A pale streak near the top, kept 14 away from both ends at any width.
  return { width, height, body: board + stroke(`M14 7 H${width - 14}`, '#fff', 2, 0.5) };
};

/** Shows which card a buyer needs: its pet and its name. */
const cardBadge =
  (card: number): Recipe =>
  () => ({
    width: 76,
    height: 42,
    body:
      rounded({ x: 14, y: 13, width: 60, height: 26, radius: 13 }, TONES.purple.base, TONES.purple.line, 2) +
      place(petPicture(card + 3), { x: -3, y: 3, scale: 0.21 }) +
      captionText(CARDS[card - 1], 53, 32, 16, TONES.purple),
  });

/**
 * The size is fixed, because the words do not scale.
 */
const limitBadge: Recipe = () => ({
  width: 60,
  height: 30,
  body:
    rounded({ x: 2, y: 2, width: 56, height: 26, radius: 13 }, TONES.blue.base, TONES.blue.line, 2) +
    captionText('限购', 30, 21, 17, TONES.blue),
});

/**
 * The frame follows the size asked for, but the letters stay at 28. Their baseline is at 0.72 of
 * the height, which is 34.56 for a height of 48.
 */
const stamp: Recipe = ({ width = 132, height = 48 }) => ({
  width,
  height,
  body:
    rounded({ x: 2, y: 2, width: width - 4, height: height - 4, radius: 10 }, TONES.pink.dark, '#fff', 3) +
    captionText('已售罄', width / 2, height * 0.72, 28, TONES.pink),
});

/** A title as a picture, as large as titles that are texts on other screens. */
const title = (text: string) =>
  size(
    340,
    72,
    layers(ribbon(), () => ({ width: 340, height: 72, body: captionText(text, 170, 39, 28, TONES.pink) })),
  );

/**
 * The ground fills the 124 by 124 tab and the icon is drawn at 96, so a rim of the plate stays
 * visible.
 */
const tab = (ground: Recipe, above: Recipe) => size(124, 124, layers(ground, size(96, 96, above)));

/**
 * Names from the table are unique only as long as shopID is: a repeated one would replace the
 * earlier title.
 */
export default {
  row: shelf,
  line: divider(),
  spy: size(88, 88, icon('package')),
  limit: limitBadge,
  discount: plate('', 'pink'),
  strike: plain('#d9405f'),
  time: panel('dark'),
  clock: icon('alarm-clock'),
  price: panel('capsule'),
  soldOut: stamp,
  ...Object.fromEntries([
    ...[1, 2, 3, 4, 5].map((quality) => [`quality_${quality}`, size(112, 112, frame(quality))]),
    ...[1, 2, 3].map((card) => [`fairyLevel_${card}`, cardBadge(card)]),
    ...allRows('commonShopID').map(({ shopID, shopName }) => [`shopTitle_${shopID}`, title(shopName)]),
    ...Object.entries(TABS).flatMap(([number, [emoji, text]]) => [
      [`tab_light_${number}`, tab(plate('', 'yellow'), icon(emoji, text, 'yellow'))],
      [`tab_dark_${number}`, tab(plate('', 'cream'), icon(emoji, text, 'grey'))],
    ]),
  ]),
} satisfies SkinBook;
