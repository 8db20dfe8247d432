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
/** Folders and tables with the texts that the login screen and the loading screen can show. */
const START_TEXTS = [
  'server/login',
  'src/client',
  'src/clientCore/alert',
  'src/clientCore/channel',
  'src/clientCore/frame',
  'src/modules/login2',
  'src/ui/loading',
  'src/ui/login2',
  'res/config/xls/loadingTips.json',
  'res/config/xls/noticeBoard.json',
  'res/config/xls/serverMaintenance.json',
  'res/config/xls/serverName.json',
];

const isLatin = (character: string) => character < '\u0250';
const isChinese = (character: string) => character > '\u2e80';

const own = charactersOnce(TEXTS);
const start = charactersOnce(START_TEXTS);

const CHINESE = 'zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf';

/** Files of the interface fonts, and which characters of the original font each contains. */
const FONTS: Record<string, [file: string, holds: (character: string) => boolean]> = {
  Fredoka: ['fredoka/500Medium/Fredoka_500Medium.ttf', isLatin],
  FredokaBold: ['fredoka/600SemiBold/Fredoka_600SemiBold.ttf', isLatin],
  // Characters of the first screens. They have a file of their own, so that these screens appear sooner.
  ZCOOLKuaiLeStart: [CHINESE, (character) => !isChinese(character) || start().has(character)],
  ZCOOLKuaiLe: [
    CHINESE,
    (character) => isChinese(character) && own().has(character) && !start().has(character),
  ],
  // Characters that only players write. The browser loads this font when a text needs it.
  ZCOOLKuaiLeRare: [CHINESE, (character) => isChinese(character) && !own().has(character)],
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

/** Returns a function for the characters in all texts of these paths. The texts are read once, at its first call. */
function charactersOnce(paths: readonly string[]): () => Set<string> {
  let characters: Set<string> | undefined;
  return () => (characters ??= new Set(paths.flatMap(textsIn).flatMap((text) => [...text])));
}

function textsIn(path: string): string[] {
  const files = path.endsWith('.json')
    ? [path]
    : readdirSync(join(ROOT, path), { recursive: true, encoding: 'utf8' }).map((file) => join(path, file));
  return files
    .filter((file) => /(?<!\.test)\.(ts|json)$/.test(file))
    .map((file) => readFileSync(join(ROOT, file), 'utf8'));
}
