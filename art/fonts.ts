import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { create } from 'fontkit';
import subsetFont from 'subset-font';
import { DiskCache } from './DiskCache';

const ROOT = fileURLToPath(new URL('../', import.meta.url));
const cache = new DiskCache(join(ROOT, '.cache/fonts/'), 20_000_000);

/** Folders with the game's own texts. */
const TEXTS = ['res', 'src', 'server', 'rules'];

const isLatin = (character: string) => character < '\u0250';
const isChinese = (character: string) => character > '\u2e80';

/** Files of the interface fonts, and which characters of the original font each contains. */
const FONTS: Record<string, [file: string, holds: (character: string) => boolean]> = {
  Fredoka: ['fredoka/500Medium/Fredoka_500Medium.ttf', isLatin],
  FredokaBold: ['fredoka/600SemiBold/Fredoka_600SemiBold.ttf', isLatin],
  ZCOOLKuaiLe: [
    'zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
    (character) => !isChinese(character) || ownCharacters().has(character),
  ],
  // Characters that only players write. The browser loads this font when a text needs it.
  ZCOOLKuaiLeRare: [
    'zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
    (character) => isChinese(character) && !ownCharacters().has(character),
  ],
};

/** Returns a font as WOFF2, or null if there is no font of that name. */
export async function font(name: string): Promise<Buffer | null> {
  if (!Object.hasOwn(FONTS, name)) return null;
  const [file, holds] = FONTS[name];
  const whole = readFileSync(createRequire(import.meta.url).resolve(`@expo-google-fonts/${file}`));
  const { characterSet } = create(whole) as unknown as { characterSet: number[] };
  const text = characterSet
    .map((code) => String.fromCodePoint(code))
    .filter(holds)
    .join('');
  const hash = createHash('sha1').update(whole).update(text).digest('hex');
  return cache.get(`${hash}.woff2`, () => subsetFont(whole, text, { targetFormat: 'woff2' }));
}

let characters: Set<string> | undefined;

function ownCharacters(): Set<string> {
  characters ??= new Set(TEXTS.flatMap(textsIn).flatMap((text) => [...text]));
  return characters;
}

function textsIn(folder: string): string[] {
  return readdirSync(join(ROOT, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(ts|json)$/.test(file))
    .map((file) => readFileSync(join(ROOT, folder, file), 'utf8'));
}
