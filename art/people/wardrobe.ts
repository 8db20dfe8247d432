import { Chance } from '../chance';
import { HUES, hueTone, type Tone } from '../colour';
import { emoji } from '../emoji';
import { pooled, subjectOf } from '../subjects';
import { disc, oval } from '../svg';
import { type ClothesRow, clothesRow, nameOf } from '../tables';
import * as face from './face';
import { HAIR_COLOURS, HAIR_STYLES, type HairStyleName, hairBack, hairFront } from './hair';
import * as jewellery from './jewellery';
import { SHOES, type ShoeName, SKIRTS, type SkirtName, shoe, skirt } from './skirts';
import type { Parts } from './slots';
import { TOPS, type TopName, top } from './tops';

/** What the words in a name say, first match first. */
type Words<T> = readonly (readonly [RegExp, T])[];

function choose<T>(name: string, words: Words<T>, others: readonly T[], chance: Chance): T {
  return words.find(([word]) => word.test(name))?.[1] ?? chance.pick(others);
}

const HUE_WORDS: Words<number> = [
  [/榴|红|火|炉/, 22],
  [/枫|琥珀|橘|落霞/, 48],
  [/向阳|葵|蜜|金|栗|阳光/, 88],
  [/晨露|青草|园丁|青苔|叶/, 128],
  [/柳|薄荷|碧/, 160],
  [/风铃|旅人/, 205],
  [/清泉|水|涟漪|海|晴空|云|天/, 240],
  [/星屑|银河|星夜/, 268],
  [/紫|藤|昙|夜/, 300],
  [/樱|桃|莲|粉|槿/, 352],
];

const HAIR_WORDS: Words<HairStyleName> = [
  [/麻花|辫/, 'braids'],
  [/双马尾/, 'twin'],
  [/高马尾|束发|马尾/, 'ponytail'],
  [/丸子/, 'buns'],
  [/盘发|垂鬟|编冠/, 'updo'],
  [/长卷|波浪/, 'wavy'],
  [/卷发|栗子/, 'curly'],
  [/齐肩|半长/, 'bob'],
  [/碎发|乱发|飞行/, 'spiky'],
  [/短发|侧分|背头|金发|遮眼/, 'short'],
  [/长/, 'long'],
  [/公主切/, 'long'],
];

const TOP_WORDS: Words<TopName> = [
  [/围裙|背带/, 'apron'],
  [/斗篷|披肩/, 'cape'],
  [/燕尾|西装/, 'tailcoat'],
  [/水手|学院/, 'sailor'],
  [/露肩|抹胸|短衣/, 'bare'],
  [/对襟|交领|广袖|长衫|纱衣|金绣/, 'crossed'],
  [/夹克|机师|骑士|礼服|立领/, 'jacket'],
  [/泡泡|蓬蓬|缎面/, 'blouse'],
  [/短袖/, 'tee'],
];

const SKIRT_WORDS: Words<SkirtName> = [
  [/鱼尾/, 'mermaid'],
  [/蛋糕|叠纱/, 'layered'],
  [/花瓣/, 'petals'],
  [/百褶|格裙|短裙/, 'pleated'],
  [/背带裙|工装裙/, 'overall'],
  [/长裙|拖尾|曳地|袍|下裳/, 'gown'],
  [/灯笼裤|宽裤|束脚/, 'baggy'],
  [/短裤/, 'shorts'],
  [/裤/, 'trousers'],
  [/裙/, 'ruffle'],
];

const SHOE_WORDS: Words<ShoeName> = [
  [/靴/, 'boots'],
  [/高跟|舞鞋/, 'heels'],
  [/凉鞋|木屐/, 'sandals'],
  [/帆布|球鞋/, 'sneakers'],
  [/鞋|履/, 'strap'],
];

const HAT_WORDS: Words<jewellery.HatName> = [
  [/草帽/, 'straw'],
  [/星冠|皇冠/, 'crown'],
  [/花冠|花环/, 'wreath'],
  [/簪|发夹|花饰/, 'pin'],
  [/耳|猫|兔/, 'ears'],
  [/巫|魔法|尖/, 'wizard'],
  [/帽/, 'beret'],
];

const GLASSES_WORDS: Words<jewellery.GlassesName> = [
  [/护目/, 'goggles'],
  [/单片/, 'monocle'],
  [/纱|罩/, 'veil'],
];

const WING_WORDS: Words<jewellery.WingName> = [
  [/六翼/, 'triple'],
  [/纸/, 'paper'],
  [/蒲公英|羽|天使/, 'feathers'],
  [/蛾|蝶/, 'butterfly'],
];

const EYE_WORDS: Words<face.EyeColour> = [
  [/琥珀/, 'amber'],
  [/青苔|叶/, 'green'],
  [/晴空|露珠|海/, 'blue'],
  [/星夜/, 'night'],
  [/暖炉/, 'brown'],
  [/樱|桃/, 'rose'],
];

const BROW_WORDS: Words<face.BrowKind> = [
  [/细柳|弯月/, 'thin'],
  [/剑|浓/, 'strong'],
  [/远山/, 'straight'],
  [/云/, 'soft'],
];

const MOUTH_WORDS: Words<face.MouthKind> = [
  [/樱桃/, 'cherry'],
  [/抿|认真/, 'little'],
  [/爽朗/, 'open'],
  [/微扬/, 'cat'],
  [/浅笑/, 'smile'],
];

/** The hue that goes with a name, or one that chance picks. */
export const hueOf = (name: string, chance: Chance) => choose(name, HUE_WORDS, HUES, chance);

/** The numbers of the clothing kinds. */
export const KIND = {
  tool: 1,
  hat: 2,
  glasses: 3,
  hair: 4,
  earring: 5,
  necklace: 6,
  belt: 7,
  top: 8,
  hand: 9,
  shoe: 10,
  anklet: 11,
  skirt: 12,
  wing: 13,
  head: 17,
  backdrop: 18,
  stage: 19,
  mount: 20,
  brows: 102,
  eyes: 103,
  mouth: 104,
};

const FEMALE = 1;

/** The pieces of a suit share their colours, which its name tells. */
function tones({ clothesId, name, suitId }: ClothesRow): { tone: Tone; accent: Tone } {
  const theme = suitId ? nameOf('suits', suitId) : name;
  const chance = new Chance(`clothes${suitId || clothesId}`);
  const hue = hueOf(theme, chance);
  const accent = hueTone((hue + chance.pick([50, 120, 180, 300])) % 360);
  return { tone: hueTone(hue), accent };
}

/** What a piece of clothing shows on a figure. Any id gives a piece, in the catalogue or not. */
export function clothes(id: number): Parts {
  const row = clothesRow(id);
  const { name, kind, sex } = row;
  const chance = new Chance(`piece${id}`);
  const { tone, accent } = tones(row);
  switch (kind) {
    case KIND.tool: {
      const { emoji: other, turn } = pooled('decorations', id);
      return { tool: emoji(subjectOf(name) ?? other, 242, 306, 92, subjectOf(name) ? 0 : turn) };
    }
    case KIND.hat:
      return { hat: jewellery.hat(choose(name, HAT_WORDS, jewellery.HATS, chance), tone) };
    case KIND.glasses:
      return {
        glasses: jewellery.glasses(choose(name, GLASSES_WORDS, jewellery.GLASSES_NAMES, chance), tone),
      };
    case KIND.hair: {
      const style = choose(name, HAIR_WORDS, HAIR_STYLES, chance);
      const hair = { style, tone: hairTone(row, chance), bangs: Math.floor(chance.next() * 5) };
      return { hairBack: hairBack(hair), hairFront: hairFront(hair) };
    }
    case KIND.earring:
      return { earring: jewellery.earring(tone) };
    case KIND.necklace:
      return { necklace: jewellery.necklace(tone) };
    case KIND.belt:
      return { belt: jewellery.belt(tone) };
    case KIND.hand:
      return { bracelet: /手套/.test(name) ? jewellery.glove(tone) : jewellery.bracelet(tone) };
    case KIND.shoe:
      return { shoe: shoe(choose(name, SHOE_WORDS, SHOES, chance), accent) };
    case KIND.anklet:
      return { anklet: jewellery.anklet(tone) };
    case KIND.skirt: {
      const { hips, leg } = skirt(choose(name, SKIRT_WORDS, SKIRTS, chance));
      return { skirt: hips(tone, accent), trouser: leg?.(tone, accent) };
    }
    case KIND.wing:
      return { wing: jewellery.wing(choose(name, WING_WORDS, jewellery.WINGS, chance), tone) };
    case KIND.head:
      return { head: face.head() };
    case KIND.backdrop:
      return { backdrop: backdrop(tone, chance) };
    case KIND.stage:
      return { stage: stage(tone, accent) };
    case KIND.mount:
      return mount(name);
    case KIND.brows:
      return { brows: face.brows(choose(name, BROW_WORDS, face.BROW_KINDS, chance)) };
    case KIND.eyes: {
      const colours = Object.keys(face.EYE_COLOURS) as face.EyeColour[];
      return { eyes: face.eyes(choose(name, EYE_WORDS, colours, chance), 'open', sex === FEMALE) };
    }
    case KIND.mouth:
      return { mouth: face.mouth(choose(name, MOUTH_WORDS, face.MOUTH_KINDS, chance)) };
    default: {
      const { trunk, sleeve } = top(choose(name, TOP_WORDS, TOPS, chance));
      return { top: trunk(tone, accent), sleeve: sleeve(tone, accent) };
    }
  }
}

function hairTone({ name }: ClothesRow, chance: Chance): Tone {
  if (/金/.test(name)) return HAIR_COLOURS.honey;
  if (/夜|昙|墨/.test(name)) return HAIR_COLOURS.night;
  if (/榴|枫/.test(name)) return HAIR_COLOURS.red;
  if (/泉|云/.test(name)) return HAIR_COLOURS.blue;
  if (/藤|星/.test(name)) return HAIR_COLOURS.lilac;
  return chance.pick(Object.values(HAIR_COLOURS));
}

function backdrop(tone: Tone, chance: Chance): string {
  const lights = Array.from({ length: 14 }, () =>
    oval(
      chance.between(0, 400),
      chance.between(20, 520),
      chance.between(5, 14),
      chance.between(5, 14),
      '#fff',
      0.6,
    ),
  );
  return (
    disc(200, 290, 268, [tone.light, '#FFFFFF'], tone.base, 8) +
    oval(200, 480, 210, 60, tone.base, 0.35) +
    lights.join('')
  );
}

const stage = (tone: Tone, accent: Tone) =>
  oval(200, 566, 196, 36, '#6B4432', 0.16) +
  `<ellipse cx="200" cy="562" rx="190" ry="34" fill="${tone.dark}" stroke="${tone.line}" stroke-width="3"/>` +
  `<ellipse cx="200" cy="550" rx="190" ry="34" fill="${tone.light}" stroke="${tone.line}" stroke-width="3"/>` +
  `<ellipse cx="200" cy="550" rx="160" ry="25" fill="none" stroke="${accent.base}" stroke-width="4" stroke-dasharray="12 9" stroke-linecap="round"/>`;

/** What carries a figure lies under its feet. */
function mount(name: string): Parts {
  const carrier = /艇|船/.test(name)
    ? 'sailboat'
    : /蜂/.test(name)
      ? 'honeybee'
      : (subjectOf(name) ?? 'cloud');
  return { mount: emoji(carrier, 90, 490, 220) };
}
