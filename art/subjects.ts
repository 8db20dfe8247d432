/*
 * Chooses an illustration for a thing from its name or, failing that, from its id. `subjectOf`
 * compares a name with the words of `SUBJECTS` and may find nothing, while `pooled` ignores names
 * and spreads ids over a fixed list, so it can serve where the first gives undefined. Both return
 * names of pictures, not the pictures themselves. Nothing is remembered between calls: a result
 * depends on the input and the tables alone, so editing a table can change the picture of things
 * that already have one.
 */
import { hash } from '#rules/random';

/**
 * Illustrations for things, by the words in their names. The last word says what a thing is ("月露汽水" is a drink). So the
 * match that ends last wins, and the longest of several that end there.
 */
const SUBJECTS: Record<string, string> = {
  // food and drink
  茶: 'teapot',
  花草茶: 'teacup-without-handle',
  蜂蜜: 'honey-pot',
  '蜜|蜜糖|花蜜': 'honey-pot',
  '曲奇|饼干': 'cookie',
  '酥饼|月饼': 'moon-cake',
  '饭团|饭': 'rice-ball',
  '便当|餐盒': 'bento-box',
  '果酱|罐|酱': 'jar',
  '汽水|饮料|果汁': 'cup-with-straw',
  '蛋糕|纸杯蛋糕': 'cupcake',
  '庆典蛋糕|蛋糕塔|生日蛋糕': 'birthday-cake',
  布丁: 'custard',
  '面包|烘焙|吐司': 'bread',
  '糖|糖果|棒棒糖': 'lollipop',
  巧克力: 'chocolate-bar',
  '冰淇淋|雪糕': 'soft-ice-cream',
  '牛奶|奶': 'glass-of-milk',
  '苹果|果子|果实': 'red-apple',
  草莓: 'strawberry',
  樱桃: 'cherries',
  葡萄: 'grapes',
  柠檬: 'lemon',
  '桃|桃子': 'peach',
  南瓜: 'jack-o-lantern',
  蘑菇: 'mushroom',
  玉米: 'ear-of-corn',
  胡萝卜: 'carrot',
  '面条|汤': 'steaming-bowl',
  '小麦|麦|稻': 'sheaf-of-rice',
  '饼|点心|茶点': 'dango',
  // plants
  '玫瑰|蔷薇': 'rose',
  '郁金香|花朵': 'tulip',
  '向日葵|葵花': 'sunflower',
  '樱花|樱': 'cherry-blossom',
  '莲|荷|睡莲': 'lotus',
  '薰衣草|风信子': 'hyacinth',
  '花|花瓣|花蕊': 'hibiscus',
  '花束|花篮': 'bouquet',
  '种子|籽|幼苗|嫩芽|芽': 'seedling',
  '四叶草|三叶草|幸运草': 'four-leaf-clover',
  '叶|叶子': 'leaf-fluttering-in-wind',
  '枫叶|落叶': 'maple-leaf',
  '草|香草|药草|草药': 'herb',
  '树|大树': 'deciduous-tree',
  '松|松树|圣诞树': 'evergreen-tree',
  '仙人掌|仙人掌先生': 'cactus',
  '盆栽|花盆|花架': 'potted-plant',
  '松果|栗子|坚果': 'chestnut',
  '芦苇|芦苇丛': 'sheaf-of-rice',
  蒲公英: 'white-flower',
  // materials
  '木|木材|木板|原木': 'wood',
  '石|石头|石料|石像': 'rock',
  '砖|砖块': 'brick',
  '钉|螺丝|铁钉|零件|齿轮': 'nut-and-bolt',
  '羽|羽毛': 'feather',
  '线|丝|丝线': 'thread',
  '布|毛线|纱|纺纱': 'yarn',
  '绳|绳子': 'knot',
  '纸|卷轴|图纸|配方|信笺': 'scroll',
  '贝壳|海螺': 'spiral-shell',
  珊瑚: 'coral',
  '水晶|宝石|钻石|晶石|琥珀': 'gem-stone',
  '水晶球|灵石|魔法球': 'crystal-ball',
  '水|露|露珠|水滴|甘露|雨露|月露': 'droplet',
  '火|火焰|萤火|荧光': 'fire',
  '雪|冰|雪花': 'snowflake',
  '星|星星|星屑|星光|星尘': 'star',
  '闪光|光|能量|精华|魔法': 'sparkles',
  '月|月亮|月光': 'crescent-moon',
  '太阳|阳光': 'sun-with-face',
  '彩虹|虹': 'rainbow',
  '云|云朵': 'cloud',
  '风|风车': 'leaf-fluttering-in-wind',
  '药水|药剂|魔药|试剂': 'test-tube',
  '瓶|许愿瓶|香水': 'lotion-bottle',
  '肥料|营养土|化肥': 'potted-plant',
  '粉|胭脂|妆': 'lipstick',
  '香包|布袋|袋': 'purse',
  // things
  '钥匙|金钥匙': 'key',
  '锁|古锁': 'locked',
  '书|日记|笔记|图鉴|秘籍|经验书': 'closed-book',
  书签: 'bookmark',
  童谣书: 'green-book',
  远行日记: 'notebook-with-decorative-cover',
  会翻页的日记: 'open-book',
  牛奶糖: 'candy',
  贝壳发夹: 'spiral-shell',
  水晶音乐球: 'crystal-ball',
  '地图|星图': 'world-map',
  '信|信件|邮筒|邮局|邮差': 'love-letter',
  '票|门票|抽奖券|券': 'ticket',
  '卡|卡片|月卡': 'identification-card',
  '礼物|礼盒|礼包|礼物盒|礼品': 'wrapped-gift',
  '宝箱|箱|箱子|包裹|驿|快递': 'package',
  '红包|压岁': 'red-envelope',
  '金币|硬币|仙豆|豆': 'coin',
  '钱|钱袋': 'money-bag',
  '存钱罐|小猪存钱罐': 'pig',
  '喇叭|广播|号角': 'megaphone',
  '沙漏|加速|时光|之砂': 'hourglass-not-done',
  '时钟|钟|钟楼|闹钟': 'mantelpiece-clock',
  '铃|风铃|铃铛': 'wind-chime',
  '灯|路灯|灯笼|提灯|花灯': 'red-paper-lantern',
  '吊灯|星灯': 'glowing-star',
  '蜡烛|烛台': 'candle',
  '镜|镜子|梳妆镜': 'mirror',
  '画|相框|合影相框|画室|画框': 'framed-picture',
  '椅|秋千|秋千藤椅|藤椅|凳': 'chair',
  '沙发|长椅': 'couch-and-lamp',
  床: 'bed',
  月亮摇篮: 'crescent-moon',
  '桌|圆桌|课桌|茶会|宴席': 'teapot',
  '八音盒|音乐|乐器': 'musical-notes',
  '琴|竖琴': 'violin',
  '笛|长笛': 'flute',
  '伞|阳伞|小阳伞': 'umbrella',
  '扇|折扇': 'folding-hand-fan',
  '杖|法杖|权杖|手杖|魔杖': 'magic-wand',
  '剑|刀|武器': 'dagger',
  '盾|护盾|守护': 'shield',
  '弓|箭': 'bow-and-arrow',
  '斗篷|披风|外衣': 'coat',
  '裙|衣|服装|裁缝|刺绣|绣': 'dress',
  '帽|草帽': 'womans-hat',
  '冠|皇冠|花冠': 'crown',
  '戒指|指环': 'ring',
  '丝带|蝴蝶结|缎带': 'ribbon',
  '捕梦网|网': 'spider-web',
  '水壶|浇水|喷壶': 'bucket',
  '锄|铲|工具|锤': 'hammer-and-wrench',
  '斧|斧头': 'axe',
  '扫帚|扫把': 'broom',
  // places and garden decorations
  '喷泉|许愿喷泉|喷水池': 'fountain',
  '帐篷|草莓帐篷|营地': 'tent',
  '篝火|篝火营地': 'camping',
  '旋转木马|木马': 'carousel-horse',
  '摩天轮|纺车': 'ferris-wheel',
  '马车|车': 'racing-car',
  '船|游船|小艇|筏|舟': 'sailboat',
  '桥|拱桥|小桥': 'bridge-at-night',
  '热气球|气球|气球串': 'balloon',
  '风筝|纸鸢': 'kite',
  '旗|旗帜|花牌|牌': 'triangular-flag',
  '栅栏|篱笆|木栅栏': 'ladder',
  '石板路|路': 'motorway',
  '拱门|门': 'shinto-shrine',
  '雕像|神像': 'moai',
  '灯塔|塔': 'tokyo-tower',
  '殿|神殿|宫殿': 'classical-building',
  '鸟巢|巢': 'nest-with-eggs',
  '木屋|小屋|屋|房|房子': 'house-with-garden',
  '店|铺|商店': 'convenience-store',
  '舞台|剧场': 'performing-arts',
  '花坛|花圃|花房|花园': 'potted-plant',
  '小熊|熊|小熊花匠': 'teddy-bear',
  // animals
  '兔|兔子': 'rabbit',
  '猫|小猫': 'cat',
  '狗|小狗': 'dog',
  '鸟|小鸟|鸟儿': 'bird',
  '蝴蝶|蝶': 'butterfly',
  '蜜蜂|蜂': 'honeybee',
  '天鹅|鹅': 'swan',
  '鱼|锦鲤|鲤鱼|飞鱼': 'tropical-fish',
  '狮|石狮|狮子': 'lion',
  '凤|凤凰|凤羽': 'phoenix-bird',
  龙: 'dragon',
  '猪|小猪': 'pig',
  '鹿|小鹿': 'deer',
  '心|爱心|好感|真心': 'red-heart',
  '勋章|徽章|奖章': 'sports-medal',
  '奖杯|冠军': 'trophy',
  '烟花|烟火|礼花': 'fireworks',
  '糖果石板路|彩石': 'candy',
  体力: 'high-voltage',
};

/**
 * Splits the keys once, when the module loads, so that a lookup only has to walk a flat list. The
 * key '曲奇|饼干' becomes two entries that both lead to 'cookie'. The entries keep the order of the
 * table, which would matter only for a word listed twice.
 */
const WORDS = Object.entries(SUBJECTS).flatMap(([words, emoji]) =>
  words.split('|').map((word) => ({ word, emoji })),
);

/** Returns the illustration for a name, or undefined if it contains no known word. */
export function subjectOf(name: string): string | undefined {
  // The best match so far. `end` is the index just after the word, so a larger value lies closer
  // to the end of the name.
  let best: { end: number; length: number; emoji: string } | undefined;
  for (const { word, emoji } of WORDS) {
    // The last occurrence is enough, because an earlier one of the same word ends sooner and would
    // lose to it anyway.
    const start = name.lastIndexOf(word);
    if (start === -1) continue;
    const end = start + word.length;
    // The later end decides first, and length only breaks a tie. In "月露汽水", 月 ends at 1 and 月露 at
    // 2, while both 水 and 汽水 end at 4. The longer 汽水 wins there, so the result is 'cup-with-straw'
    // and not the 'droplet' of 水. Two matches with equal end and length are the same word, and the
    // strict comparisons then keep the entry that comes first in the table.
    if (!best || end > best.end || (end === best.end && word.length > best.length))
      best = { end, length: word.length, emoji };
  }
  // An empty name also ends here with undefined, since each word in the table has at least one
  // character.
  return best?.emoji;
}

/** Illustrations for things whose names mention no known word, by kind of thing. */
const POOLS = {
  goods:
    'honey-pot strawberry red-apple cherries grapes lemon melon peach pear pineapple tangerine blueberries bread croissant cookie cupcake shortcake custard doughnut pancakes candy lollipop ice-cream shaved-ice teapot bubble-tea tropical-drink glass-of-milk cheese-wedge jar dango moon-cake',
  materials:
    'wood rock brick feather sheaf-of-rice herb four-leaf-clover maple-leaf chestnut spiral-shell coral yarn thread droplet fire snowflake test-tube alembic gem-stone glowing-star crystal-ball mushroom',
  decorations:
    'potted-plant cactus fountain tent carousel-horse ferris-wheel playground-slide chair couch-and-lamp mirror framed-picture red-paper-lantern jack-o-lantern christmas-tree teddy-bear wind-chime umbrella-on-ground bouquet evergreen-tree deciduous-tree palm-tree',
  skills:
    'sparkles glowing-star fire droplet snowflake high-voltage shield crossed-swords bow-and-arrow red-heart cherry-blossom leaf-fluttering-in-wind rainbow comet dizzy magic-wand musical-notes butterfly sun-with-face crescent-moon herb hibiscus',
  badges:
    'rosette trophy sports-medal crown gem-stone glowing-star red-heart four-leaf-clover cherry-blossom sunflower rose rainbow sun-with-face crescent-moon butterfly ribbon bouquet shield',
  faces:
    'grinning-face beaming-face-with-smiling-eyes smiling-face-with-smiling-eyes smiling-face-with-heart-eyes face-blowing-a-kiss winking-face face-with-tears-of-joy face-savoring-food squinting-face-with-tongue smiling-face-with-sunglasses star-struck partying-face thinking-face hushed-face flushed-face pleading-face crying-face loudly-crying-face sleeping-face angry-face face-with-steam-from-nose exploding-head hugging-face shushing-face smirking-face relieved-face waving-hand thumbs-up clapping-hands folded-hands',
};

/** Changes of hue in degrees, for things that share an illustration. */
const TURNS = [0, 40, -40, 90, 150, -90];

/**
 * A picture's name with the change of hue to apply to it, in degrees. The turn may be negative,
 * and 0 leaves the colours as they are.
 */
interface Subject {
  emoji: string;
  turn: number;
}

/** Returns one illustration of a pool, always the same for an id. */
export function pooled(pool: keyof typeof POOLS, id: number | string): Subject {
  // Names are separated by exactly one space; a double space would add an empty name to the pool.
  // The position of a name matters too: inserting or removing one changes the remainder and so
  // gives many ids another picture.
  const names = POOLS[pool].split(' ');
  // A numeric id has to be a whole number from 0 up. A negative or fractional one would give an
  // index that is not in the list, and `emoji` would be undefined.
  const number = typeof id === 'number' ? id : hash(id);
  // Ids first run through the names without a turn, then through the same names with the next
  // turn. 'badges' has 18 names, so id 4 is 'gem-stone' with turn 0, and id 40 is the same picture
  // with turn -40, as 40 % 18 is 4 and 40 / 18 rounds down to 2. After 18 × 6 = 108 ids the pairs
  // repeat. Faces keep their own hue, so there the repetition starts after one pass through the
  // pool.
  const turn = pool === 'faces' ? 0 : TURNS[Math.floor(number / names.length) % TURNS.length];
  return { emoji: names[number % names.length], turn };
}
