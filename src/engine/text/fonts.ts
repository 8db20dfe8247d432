import { fileUrl, retry } from '../download';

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
/** Shows texts in another font while their own font loads. By default, browsers hide the text in input fields. */
const LATE: FontFaceDescriptors = { weight: CHINESE_WEIGHTS, display: 'swap' };
/**
 * Font for rare characters, which only texts by players contain. The browser loads it when a text needs it, see
 * `watchLateFonts`.
 */
const RARE = new FontFace('garden-rare', file('ZCOOLKuaiLeRare'), {
  ...LATE,
  unicodeRange: 'U+2E80-9FFF, U+F900-FAFF, U+FE30-FFEF',
});

const loading = new Map<string, Promise<void>>();

/** Loads the fonts of the first screens. Call it before the first text is made, because texts are measured immediately. */
export async function loadStartFonts(): Promise<void> {
  await Promise.all([
    load('garden-latin', 'Fredoka', { weight: '400', unicodeRange: LATIN_RANGE }),
    load('garden-latin', 'FredokaBold', { weight: '700', unicodeRange: LATIN_RANGE }),
    load('garden-start', 'ZCOOLKuaiLeStart', { weight: CHINESE_WEIGHTS }),
  ]);
}

/** Loads the fonts of all texts in the game. */
export async function loadFonts(): Promise<void> {
  await Promise.all([loadStartFonts(), load('garden-chinese', 'ZCOOLKuaiLe', LATE)]);
  // Added last. While the other font loads, the browser would load this one for the missing characters.
  document.fonts.add(RARE);
}

/** Loads a font. Resolves after the first attempt, because the game can go on with another font. */
function load(family: string, name: string, descriptors: FontFaceDescriptors): Promise<void> {
  const attempt = async () => {
    // A font that has failed once never loads again, so each attempt needs a new one.
    const face = new FontFace(family, file(name), descriptors);
    document.fonts.add(face);
    await face.load().finally(() => face.status === 'error' && document.fonts.delete(face));
  };
  const load =
    loading.get(name) ??
    attempt().catch(() => {
      retry(attempt).catch(() => console.error(`cannot load the font ${name}`));
    });
  loading.set(name, load);
  return load;
}

export function fontFamily(name: string): string {
  return UI_FONT_NAMES.has(name) ? UI_FONT : `${name}, ${UI_FONT}`;
}

function file(name: string): string {
  return `url(${fileUrl(`fonts/${name}.woff2`)})`;
}
