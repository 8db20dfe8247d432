/*
 * Draws the icons of skills and buffs by joining table rows with emoji pictures. A skill's picture
 * is sought by its id, then by its name, and at last in a pool, while its colour comes from
 * whoever owns the skill. A buff's picture depends on its name and its colour on its `stateType`.
 */
import { shade, TONES } from '../colour';
import { plated } from '../compositions';
import { likeness } from '../likeness';
import { pooled, subjectOf } from '../subjects';
import { type Drawing, rounded } from '../svg';
import { allRows, fieldsOf } from '../tables';
import { LIGHT, toneOf } from './elements';

/**
 * Keyed by skill id and looked up before the skill's name is considered, so an entry here wins
 * over `SKILLS`.
 */
const PRAYERS: Record<number, string> = {
  1620001: 'red-paper-lantern',
  1620002: 'fountain',
  1620003: 'leaf-fluttering-in-wind',
  1620004: 'lotus',
  1620005: 'sunflower',
  1620006: 'sailboat',
  1620007: 'crescent-moon',
  1620008: 'maple-leaf',
  1620009: 'hyacinth',
  1620010: 'glowing-star',
  1620011: 'kite',
};

/** Emojis for skills whose names do not say what the skill looks like, with the names of these skills. */
const SKILLS: Record<string, string> = {
  fire: '小火星',
  'water-wave': '湿漉漉一扑|无声的浪',
  collision: '热乎乎一撞|一头撞来',
  bell: '当头一敲|叮当乱响',
  sun: '晃眼睛|一缕晨曦|晨光突刺|灼光回旋|日出之舞|永昼誓约|落日终曲',
  ghost: '背后拍肩|影子戏法|千影同开',
  cyclone: '灰雾团|灰雾弥漫',
  mushroom: '孢子喷嚏',
  'sweat-droplets': '泥点乱飞',
  bubbles: '泡泡浴|泡泡弹|大泡泡弹',
  crab: '连环夹',
  tornado: '夺色旋风',
  'crescent-moon': '长夜降临',
  'wind-face': '滚烫的风|御风一击|四方来风',
  'mantelpiece-clock': '整点报时',
  'cloud-with-lightning': '大发雷霆|九霄回响',
  canoe: '一篙春水',
  herb: '藤蔓缠绕',
  crown: '星槿加冕',
  eagle: '俯冲|落霞孤鹜',
  seedling: '播种时刻|万物有光',
  'musical-notes': '夜曲回流|溯洄之歌|清泉安魂曲',
  tulip: '花田正午',
  mountain: '轻舟已过',
  'fishing-pole': '捞月',
  'fallen-leaf': '枫叶回旋|落叶归鞘',
  'performing-arts': '花影重重',
  'folding-hand-fan': '正午之舞',
  'deciduous-tree': '万木同根',
  'crossed-swords': '昼光连刺',
  'red-paper-lantern': '星灯低垂',
  'shushing-face': '秘语成真',
  cloud: '万里云路',
  feather: '飞絮投递',
  'open-book': '翻页声|闭馆之后',
  violin: '涟漪和弦|逆流拨弦',
  'love-letter': '信风突袭|特急件·满天星|全城派送',
  candle: '灯芯一跳',
  chestnut: '金壳飞弹',
  paintbrush: '划重点',
  wood: '年轮震荡',
  'maple-leaf': '霜叶一闪|满山红',
  thread: '极光缝合',
  'incoming-envelope': '加急戳记',
  dagger: '余晖斩',
  cooking: '爆炒一锅',
  frog: '池塘摇篮曲|莲池合唱团',
  'evergreen-tree': '整座森林',
  shield: '不落之门',
  'crystal-ball': '今夜宜平安',
  'snow-capped-mountain': '雪线以上|千山独行',
  airplane: '环球航空信',
  candy: '糖砂风暴',
  'ringed-planet': '改写的星轨',
  rainbow: '极光之下',
  'glowing-star': '银河夜市',
};

/**
 * Compares whole names between the bars, so 大泡泡弹 does not match through 泡泡弹. If a name stood under
 * two signs, the first would win. Names that are not listed go to `subjectOf`.
 */
const signOf = (skill: string) =>
  Object.keys(SKILLS).find((sign) => SKILLS[sign].split('|').includes(skill)) ?? subjectOf(skill);

/**
 * Keys must equal `buffName` exactly. A buff that is not listed gets sparkles.
 */
const BUFFS: Record<string, string> = {
  斗志: 'crossed-swords',
  锋芒: 'dagger',
  坚韧: 'rock',
  潜行: 'ghost',
  结界: 'crystal-ball',
  眩晕: 'dizzy',
  祝福: 'sparkling-heart',
  花瓣护盾: 'cherry-blossom',
  中毒: 'mushroom',
  灼烧: 'fire',
  坚壳: 'shield',
  回春: 'seedling',
  无力: 'wilted-flower',
  破防: 'broken-heart',
  迷雾: 'cloud',
  轻盈: 'feather',
  会心: 'bullseye',
  冰冻: 'snowflake',
  越战越勇: 'flexed-biceps',
  安心: 'teacup-without-handle',
  黏糊糊: 'honey-pot',
};

/**
 * The `stateType` that turns a buff's icon pink. Other values, and a missing row, give green.
 */
const HARMFUL = 2;

/** A skill on a plate in the colour of its owner's element. */
export function skillIcon(id: number, size: number): Drawing {
  // Prayers are searched first, then characters, then monsters, and the first match decides. A
  // skill shared by a character and a monster therefore takes the character's element.
  const owner =
    allRows('godprayBase').find(({ skillId, blessSkillId }) => skillId.includes(id) || blessSkillId === id) ??
    [...allRows('characterId'), ...allRows('monsterBase')].find(({ skillId }) => skillId.includes(id));
  const named = signOf(fieldsOf('SkillBase', id)?.skillName ?? '');
  // `Identity` is used directly as an element number from 1 to 5. A skill without an owner is
  // coloured as LIGHT.
  const tone = toneOf(owner?.Identity ?? LIGHT);
  // The middle is pale, since a flame would hardly show on the colour of fire.
  const pale = { ...tone, light: '#FFFFFF', base: shade(tone.light, 0.05, 0.7) };
  // `pooled` picks by id, so it can serve skills that neither table nor `subjectOf` knows.
  return plated(PRAYERS[id] ?? named ?? pooled('skills', id).emoji, pale, size);
}

/** Icon of a buff: green edge for good buffs, red for bad ones. It is small, since up to five are shown in a row. */
export function buffIcon(id: number): Drawing {
  const row = fieldsOf('BuffBase', id);
  const tone = row?.stateType === HARMFUL ? TONES.pink : TONES.green;
  const ground = rounded(
    { x: 1.5, y: 1.5, width: 29, height: 29, radius: 8 },
    ['#fff', tone.light],
    tone.line,
    2.4,
  );
  // The plate spans 1.5 to 30.5, and half of its 2.4 wide outline reaches 0.3 and 31.7, just
  // inside the 32 pixels. The picture of 23 is centred by its offset of 4.5.
  return {
    width: 32,
    height: 32,
    body: ground + likeness(BUFFS[row?.buffName ?? ''] ?? 'sparkles', 4.5, 4.5, 23),
  };
}
