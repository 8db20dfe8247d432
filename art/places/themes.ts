/*
 * Holds the colour sets for landscapes and chooses one by the name of a map. MEADOW is the
 * complete set; the other themes copy it and replace only what differs, so a colour changed there
 * reaches every theme that does not override it. themeOf tests a name against the patterns in
 * NAMED and returns a key, not the colours, which then have to be looked up in THEMES. Nothing
 * here draws or keeps state.
 */
import { TONES, type Tone } from '../colour';

/** The colours of a landscape. */
export interface Theme {
  /** Colours of the ground, from the horizon to the lower edge of the map. */
  ground: [string, string];
  /** Patches of light and shade on the ground. */
  light: string;
  dark: string;
  grass: string;
  /**
   * A theme that replaces the path has to give all four colours, because spreading MEADOW copies
   * or replaces this object as a whole.
   */
  path: { edge: string; base: string; middle: string; stones: string };
  /**
   * A tone may be listed more than once, as GREEN is in the meadow. Removing the repeats would
   * change the length of the list and the share each tone has in it.
   */
  trees: Tone[];
  blossoms: string[];
  /** Colours of the sky, from top to bottom. */
  sky: [string, string, string];
  /** Colours of the water's edge, the open water, and the light on it. */
  water: [string, string, string];
}

const PATH = { edge: '#C9A474', base: '#F0DAB0', middle: '#F9EACB', stones: '#DDBF8E' };
const GREEN: Tone = { light: '#C9EE92', base: '#7DC152', dark: '#63AE3C', line: '#559A3A' };
const PINK: Tone = { light: '#FFE0EA', base: '#FBA6C0', dark: '#F08BAA', line: '#D3708F' };
const FIR: Tone = { light: '#B6E6B0', base: '#5FAF77', dark: '#4D9966', line: '#3F8558' };
const BLOSSOMS = ['#fff', '#FFC2D4', '#FFF0B0', '#D9C8FA'];

/**
 * Copies made by spreading are shallow: themes without their own path, trees or blossoms hold the
 * very same objects as this one. Treat them as read-only, since a change made through one theme
 * would show in the others.
 */
const MEADOW: Theme = {
  ground: ['#D8F0A8', '#BDE383'],
  light: '#EAF8BE',
  dark: '#9DD06A',
  grass: '#8AC45A',
  path: PATH,
  trees: [GREEN, GREEN, PINK, FIR],
  blossoms: BLOSSOMS,
  sky: ['#A9E1F7', '#DDF4F6', '#F6FCE0'],
  water: ['#5FB4D3', '#8FD9EE', '#B9EDF7'],
};

const PATH_OF_STONE = { edge: '#A99C8B', base: '#E2D9CB', middle: '#F1EBE1', stones: '#C5B9A8' };

/**
 * In each entry the spread has to come first, as later keys win; placed last, it would undo the
 * overrides. Keys are plain strings to the type checker, so a misspelt one in NAMED compiles and
 * then finds no theme.
 */
export const THEMES: Record<string, Theme> = {
  meadow: MEADOW,
  blossom: { ...MEADOW, trees: [PINK, PINK, GREEN] },
  town: {
    ...MEADOW,
    ground: ['#E6EFC0', '#CFE3A0'],
    path: { edge: '#B9A48E', base: '#EADFCF', middle: '#F6EFE4', stones: '#CDBDA8' },
  },
  beach: {
    ...MEADOW,
    ground: ['#FFF3D0', '#F7DFA9'],
    light: '#FFFBE8',
    dark: '#EBCB8C',
    grass: '#A9C46A',
    path: { edge: '#D9B77E', base: '#FBEBC6', middle: '#FFF7E2', stones: '#E6C995' },
    trees: [GREEN, FIR],
  },
  forest: {
    ...MEADOW,
    ground: ['#BFE3A0', '#98CC80'],
    light: '#D6F0B4',
    dark: '#79B566',
    grass: '#6BA856',
    trees: [FIR, FIR, GREEN],
  },
  lavender: {
    ...MEADOW,
    ground: ['#DDE9C0', '#C6D8B4'],
    light: '#F0ECFB',
    dark: '#B4A8DC',
    trees: [{ ...TONES.purple, line: '#8468B8' }, GREEN],
    blossoms: ['#C3A5F0', '#D9C8FA', '#fff', '#A58BE0'],
  },
  snow: {
    ...MEADOW,
    sky: ['#9CC4E8', '#D3E8F7', '#F7FBFF'],
    water: ['#8DB9D8', '#C3E2F4', '#EAF6FD'],
    ground: ['#F6FBFF', '#DDECF8'],
    light: '#FFFFFF',
    dark: '#C4DCF0',
    grass: '#A9C8DE',
    path: { edge: '#B9C9D8', base: '#EAF1F7', middle: '#FBFDFF', stones: '#CBD9E6' },
    trees: [{ light: '#F4FBFF', base: '#A9CFD8', dark: '#86B4C0', line: '#5E8FA0' }],
    blossoms: ['#fff', '#D6E9F8', '#CFE0FF'],
  },
  autumn: {
    ...MEADOW,
    ground: ['#F3E6A8', '#E3CE85'],
    light: '#FBF3C8',
    dark: '#D6B463',
    grass: '#C0A04C',
    trees: [
      { light: '#FFD58A', base: '#F2A24E', dark: '#E08A36', line: '#B5672A' },
      { light: '#FFB59A', base: '#E87B5A', dark: '#D06444', line: '#A34A30' },
      { light: '#FFEBA0', base: '#F4C550', dark: '#E2AE38', line: '#B58420' },
    ],
    blossoms: ['#fff', '#FFD58A', '#FFB59A'],
  },
  lake: { ...MEADOW, trees: [GREEN, FIR, GREEN], water: ['#4FA6D0', '#7CCCEC', '#B4EAF8'] },
  ruins: {
    ...MEADOW,
    ground: ['#E9E6B4', '#CFD58E'],
    light: '#F6F2CE',
    dark: '#AFBF6C',
    grass: '#93AA50',
    path: PATH_OF_STONE,
    trees: [FIR, GREEN, { light: '#E7E3A0', base: '#B9BE62', dark: '#9FA650', line: '#7F8740' }],
    sky: ['#BBD9E6', '#E9ECD8', '#FBF3D4'],
    water: ['#5AA9A6', '#8DD3C8', '#BFEDE2'],
  },
  dusk: {
    ...MEADOW,
    ground: ['#C9B6D8', '#9C93C4'],
    light: '#E8CFE2',
    dark: '#7F79B0',
    grass: '#6F73A8',
    path: { edge: '#9A7FA0', base: '#E5C7C4', middle: '#F6DDD2', stones: '#C3A0AC' },
    trees: [
      { light: '#B9B0E6', base: '#7F7CC0', dark: '#6462A4', line: '#4F4D88' },
      { light: '#F2B8D0', base: '#CF84AC', dark: '#B56A94', line: '#8E4E76' },
    ],
    blossoms: ['#FFE9A8', '#FFD0E0', '#fff', '#D9C8FA'],
    sky: ['#6A63A8', '#D58FB4', '#FFC9A0'],
    water: ['#5C64A8', '#8A96D6', '#B9BFEE'],
  },
  fairy: {
    ...MEADOW,
    ground: ['#D2F2DC', '#A6DDC6'],
    light: '#F0FBEC',
    dark: '#7CC7B4',
    grass: '#5FB49C',
    trees: [{ ...TONES.purple, line: '#8468B8' }, PINK, FIR],
    sky: ['#C9C3F7', '#E9E4FB', '#FDF3F8'],
    water: ['#7D9BE0', '#A9C8F6', '#DCEBFF'],
  },
  rain: {
    ...MEADOW,
    ground: ['#BFE0C8', '#93C4B0'],
    light: '#D9F0DC',
    dark: '#6FAC9C',
    grass: '#4F9484',
    path: PATH_OF_STONE,
    trees: [FIR, { light: '#A9DCD0', base: '#5FA79C', dark: '#478C84', line: '#37716C' }, GREEN],
    blossoms: ['#fff', '#C9DDFB', '#D9C8FA', '#BFEDE2'],
    sky: ['#8FAEC4', '#BCD2DA', '#DCE9E2'],
    water: ['#4C90A8', '#79BACB', '#AEDDE6'],
  },
  peach: {
    ...MEADOW,
    ground: ['#F3EFC2', '#DCE7A6'],
    light: '#FFF3E0',
    dark: '#F3C6C4',
    trees: [PINK, PINK, { light: '#FFF0F0', base: '#FFC9C9', dark: '#F2A5A8', line: '#CF7F86' }, GREEN],
    blossoms: ['#FFC2D4', '#fff', '#FF9DB6'],
    sky: ['#BFE3F5', '#FBE6EC', '#FFF6EC'],
  },
};

/** Themes for words in the names of maps. */
const NAMED: [RegExp, string][] = [
  [/湖|海/, 'beach'],
  [/遗迹|蘑菇|古灵/, 'forest'],
  [/薄暮|雨昙|月夜|星光/, 'lavender'],
  [/冰|雪/, 'snow'],
  [/桃|樱|花园/, 'blossom'],
  [/糖果|彩虹|广场|庄园/, 'town'],
  [/枫|秋/, 'autumn'],
];

/**
 * The first matching row wins, so the order of NAMED matters: a name with both 湖 and 雪 gives
 * beach, not snow, and 星光花园 gives lavender before blossom is tried. A name that matches nothing,
 * the empty one included, gives meadow. The themes lake, ruins, dusk, fairy, rain and peach have
 * no row, so they are never returned from here and must be asked for by key.
 */
export const themeOf = (name: string) => NAMED.find(([word]) => word.test(name))?.[1] ?? 'meadow';
