/*
 * Checks which names players may choose and which spellings count as the same name. Many examples
 * differ only in their code points, so retyping or normalizing a character can empty a case of its
 * meaning.
 */
import { expect, test } from 'vitest';
import { isName, looksLike } from './names';

// Each row holds a description, the expected result and the names. Near misses mark the borders of
// the rules: 🇬🇲 reads as GM and is refused, 🇬🇧 as GB and is allowed; 公告 is refused, but not before
// 诉, as in 老公告诉我.
test.each([
  ['letters, signs and blanks', true, ['小鱼', '小 鱼', '☆Anna~', '한글', 'กำ', 'हिन्दी']],
  ['emojis, however they are joined', true, ['❤️小鱼', '👩‍🌾小禾', '1️⃣号']],
  ['blank texts', false, ['', ' ', '\u3164', '\u2800', '\uffa0', '\u115f', '\u{1d159}', '\u0301']],
  [
    'invisible characters between letters',
    false,
    ['小\u3164鱼', '小\u200b鱼', '\u202e鱼小', '小\ufe0f鱼', '小\u0378鱼', '小\ufffc鱼', '小\u2028鱼'],
  ],
  [
    'stacked marks, and radicals in place of characters',
    false,
    ['小\u0323鱼', `a${'\u0301'.repeat(9)}`, '小⻥'],
  ],
  [
    "the game's own sender names",
    false,
    ['系统消息', '「系 统消息」', '系统消息1', '系ˈ统消息', '系統訊息', '家族公告'],
  ],
  [
    'official words with strokes between them, or with similar characters',
    false,
    ['系丶统消息', '系—统', '家族公丨告', '客々服', '菅理员', '公诰栏', '宫方'],
  ],
  [
    'GM in lookalike letters',
    false,
    ['ɢᴍ', 'ԌМ', 'GϺ小美', 'G|M', 'G丨M', 'G─M', '₲M', '𝙶м', '🅶🅼', '🅖🅜小美', '🇬🇲'],
  ],
  [
    'other official titles',
    false,
    ['花园管理处', '松鼠管理员', '客服小美', '官方', '花园系统', 'GM', '小ＧＭ', 'G.M.', 'GM01'],
  ],
  [
    'ordinary words with the same characters',
    true,
    [
      'Gmail',
      'BigMan',
      '关系',
      '公园',
      '官人',
      '一官半职',
      '小🇬🇧鱼',
      '生态系统',
      '图书管理员',
      '五官方正',
      '上官方晴',
      '老公告诉我',
    ],
  ],
])('whether a name is allowed, %s: %s', (_, isFine, names) => {
  // The quoted name in the message tells which one of the row failed, even if it is blank.
  for (const name of names) expect(isName(name), JSON.stringify(name)).toBe(isFine);
});

test('names that look alike count as the same name', () => {
  for (const same of ['小\u200a鱼1', '⼩鱼１']) expect(looksLike('小鱼1')(same), same).toBe(true);
  for (const same of ['Аnna小力', 'Anna小カ', 'ꓮոոɑ小力'])
    expect(looksLike('Anna小力')(same), same).toBe(true);
  expect(looksLike('Ёва-小鱼')('Ëва–小鱼')).toBe(true);
  // Both sides are reduced to one look: 乌 becomes 鸟, and a combining dot after an i is dropped.
  for (const [name, same] of [
    ['Уuki52', 'Yuki52'],
    ['Yuкi52', 'Yuki52'],
    ['小羙', '小美'],
    ['小乌', '小鸟'],
    ['靑柠', '青柠'],
    ['淸風', '清風'],
    ['小鹿阿栗', '小鹿阿粟'],
    ['小晴', '小睛'],
    ['丨小鱼丨', '|小鱼|'],
    ['Li\u0307ly', 'Lily'],
    ['ᴀɴɴᴀ', 'ANNA'],
    ['蜜桃ᛕiᛕi', '蜜桃KiKi'],
    ['脫鞋的\u{20bb7}米', '脱鞋的吉米'],
  ])
    expect(looksLike(name)(same), name).toBe(true);
  for (const [name, other] of [
    ['小鱼1', '小鱼2'],
    ['Lily1', 'Lilyl'],
    ['Amy', 'Arny'],
    ['小鹂', '小鹃'],
    ['大黄', '太黄'],
  ])
    expect(looksLike(name)(other), name).toBe(false);
});
