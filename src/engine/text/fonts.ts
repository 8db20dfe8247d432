import { fileUrl } from '../download';

/** Latin letters and digits, then Chinese, then whatever the system has for emoji. */
const UI_FONT = 'garden-latin, garden-chinese, garden-rare, sans-serif';
/** Other names that descriptions give the interface font. */
const UI_FONT_NAMES = new Set(['', '汉仪中圆简', 'Source Han Serif SC Heavy']);

/** Marks that both fonts have stay with the Chinese font, where they are as wide as a character. */
const LATIN_RANGE = 'U+20-B6, U+B8-24F';
const FACES = [
  new FontFace('garden-latin', file('Fredoka'), { weight: '400', unicodeRange: LATIN_RANGE }),
  new FontFace('garden-latin', file('FredokaBold'), { weight: '700', unicodeRange: LATIN_RANGE }),
  new FontFace('garden-chinese', file('ZCOOLKuaiLe')),
];
/** Characters that only players write. The browser fetches them when a text has one: see `watchLateFonts`. */
const RARE = new FontFace('garden-rare', file('ZCOOLKuaiLeRare'), {
  unicodeRange: 'U+2E80-9FFF, U+F900-FAFF, U+FE30-FFEF',
});

/** To be awaited before the first text is made, since texts are measured at once. */
export async function loadFonts(): Promise<void> {
  document.fonts.add(RARE);
  await Promise.all(
    FACES.map(async (face) => {
      document.fonts.add(face);
      await face.load().catch(() => console.error(`the font ${face.family} has not come`));
    }),
  );
}

export function fontFamily(name: string): string {
  return UI_FONT_NAMES.has(name) ? UI_FONT : `${name}, ${UI_FONT}`;
}

function file(name: string): string {
  return `url(${fileUrl(`fonts/${name}.woff2`)})`;
}
