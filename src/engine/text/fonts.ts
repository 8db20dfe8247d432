import { fileUrl } from '../download';

/**
 * Fonts of the interface, in order of preference: for Latin letters and digits, for the Chinese characters of the first
 * screens, for those of all other screens, for rare ones, and a font of the device for all others, such as emoji.
 */
const UI_FONT = 'garden-latin, garden-start, garden-chinese, garden-rare, sans-serif';
/** Font names in view descriptions that mean the interface font. */
const UI_FONT_NAMES = new Set(['', '汉仪中圆简', 'Source Han Serif SC Heavy']);

/**
 * The characters that the Latin font draws. Punctuation that is also in the Chinese font is left out, because it must
 * be as wide as a Chinese character.
 */
const LATIN_RANGE = 'U+20-B6, U+B8-24F';
/**
 * The Chinese font has a single weight. Browsers would thicken it for bold texts, which fills the gaps of dense
 * characters such as 看, unless the font says that it is bold as well.
 */
const CHINESE_WEIGHTS = '400 700';
const START_FACES = [
  new FontFace('garden-latin', file('Fredoka'), { weight: '400', unicodeRange: LATIN_RANGE }),
  new FontFace('garden-latin', file('FredokaBold'), { weight: '700', unicodeRange: LATIN_RANGE }),
  new FontFace('garden-start', file('ZCOOLKuaiLeStart'), { weight: CHINESE_WEIGHTS }),
];
/** Shows texts in another font while their own font loads. By default, browsers hide the text in input fields. */
const LATE = { weight: CHINESE_WEIGHTS, display: 'swap' } as const;
const CHINESE = new FontFace('garden-chinese', file('ZCOOLKuaiLe'), LATE);
/**
 * Font for rare characters, which only texts by players contain. The browser loads it when a text needs it, see
 * `watchLateFonts`.
 */
const RARE = new FontFace('garden-rare', file('ZCOOLKuaiLeRare'), {
  ...LATE,
  unicodeRange: 'U+2E80-9FFF, U+F900-FAFF, U+FE30-FFEF',
});

/** Loads the fonts of the first screens. Call it before the first text is made, because texts are measured immediately. */
export async function loadStartFonts(): Promise<void> {
  await Promise.all(START_FACES.map(loadFace));
}

/** Loads the fonts of all texts in the game. */
export async function loadFonts(): Promise<void> {
  await Promise.all([loadStartFonts(), loadFace(CHINESE)]);
  // Added last. While the other font loads, the browser would load this one for the missing characters.
  document.fonts.add(RARE);
}

async function loadFace(face: FontFace): Promise<void> {
  document.fonts.add(face);
  await face.load().catch(() => console.error(`cannot load the font ${face.family}`));
}

export function fontFamily(name: string): string {
  return UI_FONT_NAMES.has(name) ? UI_FONT : `${name}, ${UI_FONT}`;
}

function file(name: string): string {
  return `url(${fileUrl(`fonts/${name}.woff2`)})`;
}
