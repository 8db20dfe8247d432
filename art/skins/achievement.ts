/*
 * Maps picture names to the recipes that draw them, with one spread entry for each of the ten
 * digits.
 */
import { chest } from '../chest';
import { bar, barBack, button, caption, frame, icon, type SkinBook, size, tab } from '../recipes';

/**
 * Pairs of key and recipe, so '7' becomes a 32 by 44 picture of a yellow 7.
 */
const digits = [...'0123456789'].map((digit) => [digit, size(32, 44, caption(digit, 'yellow', 34))]);

export default {
  ...Object.fromEntries(digits),
  tab: tab(false),
  tabChosen: tab(true),
  barBack: barBack(),
  bar: bar('green'),
  chest: chest('pink', false),
  thumb: icon('blossom'),
  diary: icon('notebook-with-decorative-cover'),
  medal: icon('sports-medal'),
  di_yeqian1: size(140, 64, button('cream')),
  di_yeqian2: size(140, 64, button('green')),
  icondi: size(138, 136, frame(1)),
} satisfies SkinBook;
