import { CONFUSABLES as UNICODES } from './confusables';
import { GameError, REFUSED } from './GameError';
import { visible } from './visible';

/** Sender name of the game's own messages to all players. */
export const GAME = '系统消息';
/** Sender name of the game's own messages to a family. */
export const FAMILY_NEWS = '家族公告';
/**
 * Words of official senders, such as system messages, notices and customer service. No player's name may contain them.
 */
const OFFICIAL_WORDS = /[系係糸][统統][消銷讯訊]息|公告(?!诉)|管理[处處]|(?<![五上])官方|客服/;
/** Titles that are allowed inside of a name, as in 图书管理员, but not alone or after a word such as 花园. */
const OFFICIAL_TITLES = /(^|花园|游戏|家族|松鼠|超级)([系係糸][统統]|管理[员員])/;
const GAME_MASTER = /(?<![a-z])gm(?![a-z])/i;

/**
 * Characters that look alike, in addition to `confusables.ts`. The first character of each word replaces the others in
 * the word.
 */
const MORE_CONFUSABLES = `
  O0 lI|丨Ɪ cϲ CϹ xⲭ gɢԍᏻꮐ GǤꞠƓᎶ₲ mʍмᴍꮇᶆ kKκĸкᴋⲕꮶ
  AⲀᴀ BⲂʙв Dᴅ EⲈᴇ Fꜰ Hʜн Jᴊ Lʟ Nɴ Pᴘ Rʀ Tᴛтτ
  栗粟 日曰 己已巳 末未 管菅 理埋 告诰吿 官宫 晴睛 兔免兎 茶荼 酒洒 侯候 暖暧 人入 白自
  美羙 刺剌 汨汩 沐沭 芊芉 本夲 冷泠 戊戍戌 鸟乌 鳥烏 狼狠 治冶 天夭 市巿 母毋 梁粱
  才オ 千チ 匕ヒ 三ミ へヘ りリ 丫ㄚ 又ㄡ 儿ㄦ 力ㄌ 厂ㄏ 尸ㄕ 幺ㄠ 一ㄧ \\ヽ ~〜
`;
/** Pairs of Chinese characters that are nearly identical forms of one character. */
const CHARACTER_VARIANTS = `
  青靑 丢丟 争爭 亘亙 産產 侣侶 俱倶 偷偸 兑兌 内內 册冊 凉涼 减減 决決 况況 冲沖 凄淒 别別 删刪 剥剝 匀勻 即卽 卷巻 吕呂
  吞呑 唤喚 喻喩 嘘噓 圈圏 国囯 增増 壮壯 奂奐 奥奧 妍姸 姊姉 姗姍 姬姫 嫻嫺 宫宮 寬寛 寶寳 尚尙 屏屛 届屆 歲歳 巔巓
  并幷 强強 彙彚 彝彞彜 彦彥 德徳 慎愼 抛拋 拔抜 换換 揭掲 教敎 既旣 晋晉 暨曁 曾曽 查査 栅柵 榆楡 横橫 步歩 每毎 毁毀
  没沒 涉渉 清淸 渴渇 温溫 滚滾 焕煥 為爲 状狀 畫畵 瘦痩 真眞 睁睜 禄祿 秃禿 穗穂 稻稲 筝箏 綠緑 緣縁 縱縦 罵駡 羡羨
  舍舎 舖舗 莊荘 蒋蔣 薰薫 蘊藴 虚虛 蠅蝿 装裝 賴頼 達逹 遥遙 錄録 鍊錬 鎖鎻 鐵鐡 閏閠 閱閲 隱隠 静靜 頰頬 頹頽 顏顔
  顛顚 飲飮 騷騒 高髙 黄黃 默黙 麵麺 麴麹 将將
`;
const LOOKALIKES = new Map<string, string>();
for (const [likeness, ...others] of `${MORE_CONFUSABLES}${CHARACTER_VARIANTS}${UNICODES}`.trim().split(/\s+/))
  for (const other of others) LOOKALIKES.set(other, LOOKALIKES.get(likeness) ?? likeness);

/** Letters in circles and squares, and the letters of flag emojis, which some systems show as letters. */
const ENCLOSED_LETTERS = /[\u{1f150}-\u{1f169}\u{1f170}-\u{1f189}\u{1f1e6}-\u{1f1ff}]/gu;
const enclosedLetter = (sign: string) => {
  const code = sign.codePointAt(0)!;
  return String.fromCharCode(65 + (code < 0x1f1e6 ? (code - 0x1f150) % 32 : code - 0x1f1e6));
};

/**
 * Replaces each lookalike with the usual character. Must be fast, because it runs for every existing name whenever a
 * player chooses a new one.
 */
function replaceLookalikes(name: string): string {
  let look = '';
  for (const letter of name) look += LOOKALIKES.get(letter) ?? letter;
  return look;
}

/** Characters that hardly change a name's look: white space, the emoji variation selector, and a dot on i or j. */
const IGNORED = /\s|\ufe0f|(?<=[ij])\u0307/gu;

const normalized = (name: string) =>
  name.normalize('NFKD').replace(IGNORED, '').replace(ENCLOSED_LETTERS, enclosedLetter);

/** ASCII and usual Chinese characters, which need no normalization. */
const COMMON = /^[!-~\u4e00-\u9fff]*$/;

/**
 * Returns the same text for all spellings of a name that look alike, for example in full or half width, or with
 * lookalike letters.
 */
const lookOf = (name: string) =>
  // Also replaces lookalikes first, because the normalization turns a Greek ϲ into a letter that is not in the list.
  replaceLookalikes(COMMON.test(name) ? name : normalized(replaceLookalikes(name)));

/** Returns a function that tells whether an existing name looks like `name`. */
export const looksLike = (name: string): ((taken: string) => boolean) => {
  const look = lookOf(name);
  // Compares only the last characters first, because most names already differ there. The full comparison would be slow
  // for all names in the world.
  const mayMatch = (taken: string) =>
    !COMMON.test(taken) || look.endsWith(replaceLookalikes(taken.slice(-1)));
  return (taken) => mayMatch(taken) && lookOf(taken) === look;
};

/** Returns the names that do not look like any taken name. */
export function freeAmong(names: readonly string[], taken: Iterable<string>): string[] {
  const free = new Map(names.map((name) => [lookOf(name), name]));
  for (const name of taken) free.delete(lookOf(name));
  return [...free.values()];
}

/** Chinese characters that can pass for punctuation. */
const STROKES = '一丨丶丿乀乁亅灬々〡-〩';
const BETWEEN_CHARACTERS = new RegExp(`\\P{Script=Han}|[${STROKES}]`, 'gu');
/**
 * Digits and punctuation. They are removed before a name is checked for forbidden letters, so that GM01 counts as GM.
 */
const BETWEEN_LETTERS = new RegExp(`[\\p{Nd}\\p{P}\\p{Sm}${STROKES}]`, 'gu');
const NO_LETTERS = new RegExp(`\\P{L}|[${STROKES}]`, 'gu');

/** Radicals that look like whole characters, and combining marks in unusual places, which can cover other text. */
const MISUSED = /[\u2e80-\u2eff]|\p{Script=Han}\p{M}|\p{M}{4}/u;

/** Whether the text has no invisible or misused characters. */
export function isLegible(text: string): boolean {
  const seen = visible(text);
  return seen !== '' && seen === text.trim() && !MISUSED.test(text);
}

/** Whether the text can be a player's name: it is legible and does not look like an official sender. */
export function isName(text: string): boolean {
  const seen = visible(text);
  const characters = lookOf(seen).replace(BETWEEN_CHARACTERS, '');
  const letters = lookOf(seen.replace(BETWEEN_LETTERS, '')).replace(NO_LETTERS, '');
  const isGamesOwn =
    OFFICIAL_WORDS.test(characters) || OFFICIAL_TITLES.test(characters) || GAME_MASTER.test(letters);
  return isLegible(text) && !isGamesOwn;
}

/** Throws if a name is not allowed or already taken. */
export function checkName(name: string, taken: Iterable<string>): void {
  if (!isName(name)) throw new GameError(REFUSED.AS_TOLD, '这个名字不能用哦，换一个吧~');
  if (freeAmong([name], taken).length === 0)
    throw new GameError(REFUSED.AS_TOLD, '这个名字已经有人用啦，换一个吧~');
}
