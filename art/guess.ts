/*
 * Picks a drawing recipe for a picture from its file name and the views that use it. The name is
 * split into words, which are looked up in tables of texts, signs and subjects, while the views
 * supply the kind of widget and the largest size. The first test that matches returns, so moving
 * one changes what reaches those below it. Names that match nothing end as an icon, taken from a
 * pool if no word leads to an emoji.
 */
import { hasEmoji } from './emoji';
import * as recipe from './recipes';
import { pooled } from './subjects';
import type { SkinUse } from './views';

/** Words in file names, in English and Pinyin, and the text that their pictures show. */
const TEXTS: Record<string, string> = {
  'get|lingqu|reward|claim': '领取',
  'yilinqu|yilingqu|geted': '已领取',
  'buy|goumai': '购买',
  'sure|ok|queding|confirm': '确定',
  'cancel|quxiao': '取消',
  'upgrade|shengji|levelup': '升级',
  'go|goto|qianwang': '前往',
  'begin|start|kaishi': '开始',
  'exchange|duihuan': '兑换',
  'chongzhi|recharge|charge': '充值',
  'save|baocun': '保存',
  'delete|del|shanchu': '删除',
  'send|fasong|zengsong': '赠送',
  'use|shiyong': '使用',
  'sell|chushou': '出售',
  'refresh|shuaxin': '刷新',
  'back|fanhui': '返回',
  'agree|agreed|tongyi': '同意',
  'deny|refuse|jujue': '拒绝',
  'complete|completed|finish|wancheng': '已完成',
  'continue|jixu': '继续',
  'skip|tiaoguo': '跳过',
  'make|zhizuo': '制作',
  'fight|battle|zhandou|tiaozhan': '挑战',
  'again|zailai': '再来一次',
  'detail|xiangqing': '详情',
  'study|xuexi': '学习',
  'clickanywhere|clickclose': '点击任意处关闭',
};

/** Words in file names, and the illustration that their pictures show. Other words can be emoji names themselves. */
const SUBJECTS: Record<string, string> = {
  'flower|hua': 'cherry-blossom',
  'tree|shu': 'deciduous-tree',
  'gift|box|liwu|baoxiang': 'wrapped-gift',
  'coin|money|jinbi': 'coin',
  'leaf|ye': 'leaf-fluttering-in-wind',
  'clover|tili': 'four-leaf-clover',
  'mail|letter|youjian': 'love-letter',
  'friend|friends|haoyou': 'two-hearts',
  'family|jiazu': 'houses',
  'task|renwu': 'scroll',
  'bag|beibao': 'backpack',
  'shop|store|shangdian': 'convenience-store',
  'cloth|clothes|fuzhuang|zhuangban': 'dress',
  'chat|talk|liaotian': 'speech-balloon',
  'music|yinyue|sound': 'musical-notes',
  'set|setting|shezhi': 'gear',
  'lock|suo': 'locked',
  'key|yaoshi': 'key',
  'star|xing': 'star',
  'heart|xin|love|like': 'red-heart',
  'time|clock|shijian|daojishi': 'alarm-clock',
  'vip|crown|huangguan': 'crown',
  'map|ditu': 'world-map',
  'role|juese': 'fairy',
  'new|xin1': 'new-button',
  'book|shu1|tujian': 'open-book',
  'wenhao|question': 'red-question-mark',
  'water|shui': 'droplet',
  'light|guang|faguang': 'sparkles',
};

/**
 * Keys match whole words including their digits, so "right1" gives the yes sign while "right"
 * gives the arrow.
 */
const SIGNS: Record<string, Parameters<typeof recipe.round>[0]> = {
  'close|guanbi': 'close',
  'back|fanhui|return': 'back',
  'add|plus|jia': 'plus',
  'reduce|minus|jian|sub': 'minus',
  'left|zuo|pre|prev': 'left',
  'right|you|next': 'right',
  'up|shang': 'up',
  'down|xia|xiala': 'down',
  'help|bangzhu|rule|guize': 'help',
  'search|sousuo': 'search',
  'refresh|shuaxin': 'refresh',
  'yes|gou|right1': 'yes',
  'no|cha': 'close',
  'play|bofang': 'play',
  'pause|zanting': 'pause',
};

/**
 * The order of the table decides, not that of the words: for "back" and "buy", TEXTS yields the
 * text of "buy", whose row comes first. Without a match the result is undefined.
 */
const find = <T>(table: Record<string, T>, words: readonly string[]): T | undefined =>
  Object.entries(table).find(([keys]) => keys.split('|').some((key) => words.includes(key)))?.[1];

/** Letters in file names that mean the colour of a button: "btn_l_y" is large and yellow. */
const TONES = {
  y: 'yellow',
  p: 'pink',
  g: 'green',
  r: 'pink',
  b: 'blue',
  yellow: 'yellow',
  green: 'green',
  blue: 'blue',
} as const;

/**
 * The first word that is a key of TONES wins; a name without one counts as green.
 */
const toneOf = (words: readonly string[]) =>
  TONES[words.find((word): word is keyof typeof TONES => word in TONES) ?? 'g'];

/** Guesses a skin that is not listed in `art/skins/`, from its name and from the views that use it. */
export function guess(path: string, uses: readonly SkinUse[]): recipe.Recipe {
  const name = path.slice(path.lastIndexOf('/') + 1).replace(/\.\w+$/, '');
  // A capital after a small letter starts a new word, so "btnClose_2" becomes btn, close and 2.
  const words = name
    .replace(/([a-z])([A-Z])/g, '$1_$2')
    .toLowerCase()
    .split(/[^a-z0-9]+/);
  // Unlike find, this ignores digits at the end of a word, so "tab2" counts as "tab".
  const is = (...wanted: string[]) => words.some((word) => wanted.includes(word.replace(/\d+$/, '')));
  // Prefers the first use that is not a plain Image, and is undefined if there are no uses.
  const use = uses.find(({ kind }) => kind !== 'Image') ?? uses[0];
  // Zero means that no view gives a size. The leading 0 also keeps Math.max from returning
  // -Infinity for an empty list.
  const width = Math.max(0, ...uses.map((each) => each.width ?? 0));
  const height = Math.max(0, ...uses.map((each) => each.height ?? 0));
  // The second lookup takes the name as one word: "clickClose" is split into click and close,
  // which would miss the key "clickclose".
  const text = find(TEXTS, words) ?? find(TEXTS, [name.toLowerCase()]);
  const sign = find(SIGNS, words);
  const tone = toneOf(words);

  if (/^\d{6,}$/.test(name)) return recipe.like(`res/itemIcon/item/${name}.png`);
  if (use?.kind === 'caption' || /^[lst]_[a-z]_/i.test(name)) return recipe.caption(text ?? '···', tone);
  if (use?.kind === 'FontClip') return recipe.digits('yellow');
  if (use?.kind === 'HSlider') return recipe.bar('green');
  if (use?.kind === 'VelaButton' || use?.kind === 'Button' || is('btn')) {
    // Small means nearly square and at most 90 wide: 80 × 60 passes, 80 × 50 does not, because the
    // difference must stay below 30.
    const small = width > 0 && width <= 90 && Math.abs(width - height) < 30;
    if (sign && (small || width === 0)) return recipe.round(sign);
    if (small) return pictureOf(path, words);
    return recipe.button(tone, 'large', use?.labelled ? '' : text);
  }
  if (width >= 900 && height >= 500) return recipe.scene('room', path);
  if (is('title', 'biaoti')) return recipe.ribbon();
  if (is('line', 'xian', 'fengexian')) return recipe.divider();
  if (is('tab', 'yeqian')) return recipe.tab(/(1|on|select|light)$/i.test(name));
  if (is('bar', 'pro', 'progress', 'jindu'))
    return /bg|di/i.test(name) ? recipe.barBack() : recipe.bar('green');
  if (is('txt', 'word', 'wenzi', 'font')) return recipe.caption(text ?? '···', 'pink');
  // Both sides must reach a limit: 600 × 250 misses wood and becomes inset, and an unknown size
  // becomes paper.
  if (uses.some(({ grid }) => grid) || is('bg', 'di', 'panel', 'kuang', 'rect', 'frame', 'dikuang'))
    return recipe.panel(
      width >= 500 && height >= 300 ? 'wood' : width >= 300 && height >= 200 ? 'inset' : 'paper',
    );
  return sign ? recipe.round(sign) : pictureOf(path, words);
}

function pictureOf(path: string, words: readonly string[]): recipe.Recipe {
  const known = find(SUBJECTS, words) ?? words.find((word) => word.length > 2 && hasEmoji(word));
  // The second check is for names from SUBJECTS, which find returns without asking whether such an
  // emoji exists.
  return recipe.icon(known && hasEmoji(known) ? known : pooled('badges', path).emoji);
}
