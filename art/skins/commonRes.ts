/*
 * Holds the small marks that many screens share: role stars, digits, quality frames and icons for
 * elements and attributes. `numbered` turns a list into names counted from 1, so the order of a
 * list decides which picture a number shows. Other books refer to these paths, as the battle book
 * does for attrIcon_1 to attrIcon_5.
 */
import { star } from '../interface/star';
import { elementHue } from '../people/cast';
import { digits, dot, frame, icon, plate, type Recipe, type SkinBook, size, strip } from '../recipes';

/**
 * The position is the element's number, which also picks the colour of its plate: attrIcon_2 is a
 * droplet in the hue of element 2.
 */
const ELEMENTS = ['fire', 'droplet', 'leaf-fluttering-in-wind', 'sun-with-face', 'crescent-moon'];

/** Emojis for the attributes of roles, by number. */
const ATTRIBUTES = {
  1: 'red-heart',
  2: 'crossed-swords',
  3: 'shield',
  11: 'bullseye',
  12: 'dashing-away',
  13: 'collision',
  14: 'herb',
};

/** Names recipes with a common beginning and a number from 1. */
const numbered = <T>(
  name: string,
  list: readonly T[],
  recipe: (value: T, number: number) => Recipe,
): SkinBook =>
  Object.fromEntries(list.map((value, index) => [`${name}_${index + 1}`, recipe(value, index + 1)]));

const small = (emoji: string) => size(44, 44, icon(emoji));

/**
 * The attributes skip from 3 to 11, so they are named by their keys and not by `numbered`. The
 * cells of roleStar go from empty through half to full.
 */
export default {
  red: dot(),
  roleStar: strip(star('empty'), star('half'), star('full')),
  font_num: digits('count', 30, '0123456789/abcdefghijklmnopqrst+-~'),
  ...numbered('iconType', [1, 2, 3, 4, 5], (quality) => size(136, 136, frame(quality))),
  ...numbered('attrIcon', ELEMENTS, (emoji, element) => size(48, 48, plate(emoji, elementHue(element)))),
  ...numbered('attrBg', ELEMENTS, (_, element) => plate('', elementHue(element))),
  ...numbered('battleType', ['crossed-swords', 'shield', 'sparkling-heart'], small),
  ...numbered('mapArea', ['seedling', 'droplet', 'cloud'], small),
  ...Object.fromEntries(Object.entries(ATTRIBUTES).map(([type, emoji]) => [`exAttr_${type}`, small(emoji)])),
} satisfies SkinBook;
