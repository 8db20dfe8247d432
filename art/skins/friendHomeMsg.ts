/*
 * Supplies the pictures for a list of visitors and helpers: plates, place marks for a ranking, and
 * a pet with a line of text where a list is empty. That placeholder gives the text the lowest 50
 * units and the pet the remaining height.
 */
import { TONES } from '../colour';
import { captionText } from '../lettering';
import { caption, icon, layers, plate, type Recipe, type SkinBook, size } from '../recipes';
import { petPicture } from '../skeletons/pet';
import { nested } from '../svg';

const MEDALS = ['1st-place-medal', '2nd-place-medal', '3rd-place-medal'];
/**
 * Sets how many names are generated, from top1 to top10.
 */
const PLACES = 10;

const place = (number: number): Recipe => {
  // Places count from 1 and the array from 0. From the fourth place on this is undefined, which
  // selects the cream plate with the number.
  const medal = MEDALS[number - 1];
  return size(60, 56, medal ? icon(medal) : layers(plate('', 'cream'), caption(String(number), 'ink', 40)));
};

/**
 * The fixed view of 200 lets one drawing serve different sizes.
 */
const pet = (number: number, width: number, height: number) =>
  nested({ width, height, view: [0, 0, 200, 200], body: petPicture(number) }, 0, 0);

/** Shown in place of an empty list. */
const empty =
  (text: string): Recipe =>
  ({ width = 300, height = 250 }) => ({
    width,
    height,
    body: pet(2, width, height - 50) + captionText(text, width / 2, height - 14, 27, TONES.pink),
  });

export default {
  pet: ({ width = 170, height = 170 }) => ({ width, height, body: pet(3, width, height) }),
  visit: icon('paw-prints'),
  headPlate: plate('', 'yellow'),
  head: icon('cherry-blossom'),
  noVisit: empty('还没有人来过哦~'),
  noRank: empty('还没有人来帮忙哦~'),
  ...Object.fromEntries(Array.from({ length: PLACES }, (_, index) => [`top${index + 1}`, place(index + 1)])),
} satisfies SkinBook;
