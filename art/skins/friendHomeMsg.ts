import { TONES } from '../colour';
import { captionText } from '../lettering';
import {
  caption,
  icon,
  layers,
  panel,
  plate,
  type Recipe,
  ribbon,
  type SkinBook,
  size,
  tab,
} from '../recipes';
import { petPicture } from '../skeletons/pet';
import { nested } from '../svg';

const MEDALS = ['1st-place-medal', '2nd-place-medal', '3rd-place-medal'];
const PLACES = 10;

const place = (number: number): Recipe => {
  const medal = MEDALS[number - 1];
  return size(47, 40, medal ? icon(medal) : layers(plate('', 'cream'), caption(String(number), 'ink', 40)));
};

const pet = (number: number, width: number, height: number) =>
  nested({ width, height, view: [0, 0, 200, 200], body: petPicture(number) }, 0, 0);

/** Says in place of a list that it is empty. */
const empty =
  (text: string): Recipe =>
  ({ width = 300, height = 250 }) => ({
    width,
    height,
    body: pet(2, width, height - 50) + captionText(text, width / 2, height - 14, 27, TONES.pink),
  });

export default {
  window: panel('wood'),
  inset: panel('inset'),
  row: panel('paper'),
  title: ribbon('家园热度'),
  tab_00: tab(false),
  tab_01: size(220, 60, tab(true)),
  tab_10: tab(false),
  tab_11: size(220, 60, tab(true)),
  log: caption('访问记录', 'ink', 27),
  ranking: caption('贡献排行', 'ink', 27),
  pet: ({ width = 170, height = 170 }) => ({ width, height, body: pet(3, width, height) }),
  visit: icon('paw-prints'),
  headPlate: plate('', 'yellow'),
  head: icon('cherry-blossom'),
  noVisit: empty('还没有人来过哦~'),
  noRank: empty('还没有人来帮忙哦~'),
  ...Object.fromEntries(Array.from({ length: PLACES }, (_, index) => [`top${index + 1}`, place(index + 1)])),
} satisfies SkinBook;
