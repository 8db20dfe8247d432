import { TONES, type Tone } from '../colour';

/** The colours of a landscape. */
export interface Theme {
  /** From the horizon to the foot of the map. */
  ground: [string, string];
  /** Patches of light and shade on the ground. */
  light: string;
  dark: string;
  grass: string;
  path: { edge: string; base: string; middle: string; stones: string };
  trees: Tone[];
  blossoms: string[];
}

const PATH = { edge: '#C9A474', base: '#F0DAB0', middle: '#F9EACB', stones: '#DDBF8E' };
const GREEN: Tone = { light: '#C9EE92', base: '#7DC152', dark: '#63AE3C', line: '#559A3A' };
const PINK: Tone = { light: '#FFE0EA', base: '#FBA6C0', dark: '#F08BAA', line: '#D3708F' };
const FIR: Tone = { light: '#B6E6B0', base: '#5FAF77', dark: '#4D9966', line: '#3F8558' };
const BLOSSOMS = ['#fff', '#FFC2D4', '#FFF0B0', '#D9C8FA'];

const MEADOW: Theme = {
  ground: ['#D8F0A8', '#BDE383'],
  light: '#EAF8BE',
  dark: '#9DD06A',
  grass: '#8AC45A',
  path: PATH,
  trees: [GREEN, GREEN, PINK, FIR],
  blossoms: BLOSSOMS,
};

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
};

/** The theme that the name of a map calls for. */
const NAMED: [RegExp, string][] = [
  [/湖|海/, 'beach'],
  [/遗迹|蘑菇|古灵/, 'forest'],
  [/薄暮|雨昙|月夜|星光/, 'lavender'],
  [/冰|雪/, 'snow'],
  [/桃|樱|花园/, 'blossom'],
  [/糖果|彩虹|广场|庄园/, 'town'],
  [/枫|秋/, 'autumn'],
];

export const themeOf = (name: string) => NAMED.find(([word]) => word.test(name))?.[1] ?? 'meadow';
