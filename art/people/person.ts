import { Chance } from '../chance';
import { hueTone, TONES } from '../colour';
import { emoji } from '../emoji';
import { blossom, species } from '../nature/blossoms';
import { place } from '../svg';
import { arm, leg, trunk } from './body';
import * as face from './face';
import { HAIR_COLOURS, HAIR_STYLES, type Hair, type HairStyleName, hairBack, hairFront } from './hair';
import * as jewellery from './jewellery';
import { SHOES, SKIRTS, type SkirtName, shoe, skirt } from './skirts';
import type { Parts } from './slots';
import { TOPS, type TopName, top } from './tops';
import { hueOf } from './wardrobe';

export type Sex = 'female' | 'male';

/** Undressed, with a plain face and hair, so that nobody is ever without. */
export function body(sex: Sex): Parts {
  const hair: Hair =
    sex === 'female'
      ? { style: 'bob', tone: HAIR_COLOURS.brown, bangs: 0 }
      : { style: 'short', tone: HAIR_COLOURS.brown, bangs: 4 };
  return {
    leg: leg(),
    arm: arm(),
    trunk: trunk(),
    head: face.head(),
    eyes: face.eyes('brown', 'open', sex === 'female'),
    brows: face.brows(sex === 'female' ? 'soft' : 'strong'),
    mouth: face.mouth('smile'),
    hairBack: hairBack(hair),
    hairFront: hairFront(hair),
  };
}

interface Mood {
  eyes: face.EyeLook;
  brows: face.BrowKind;
  mouth: face.MouthKind;
}

/** The expressions of people in stories, by number. */
const MOODS: Mood[] = [
  { eyes: 'open', brows: 'soft', mouth: 'smile' },
  { eyes: 'happy', brows: 'soft', mouth: 'open' },
  { eyes: 'surprised', brows: 'soft', mouth: 'round' },
  { eyes: 'open', brows: 'worried', mouth: 'sad' },
  { eyes: 'open', brows: 'angry', mouth: 'little' },
  { eyes: 'wink', brows: 'soft', mouth: 'cat' },
  { eyes: 'open', brows: 'straight', mouth: 'little' },
  { eyes: 'happy', brows: 'worried', mouth: 'grin' },
];

const HAIR_OF: Record<Sex, HairStyleName[]> = {
  female: HAIR_STYLES.filter((style) => style !== 'spiky'),
  male: ['short', 'spiky', 'curly', 'short', 'ponytail'],
};
const TROUSERS: SkirtName[] = ['trousers', 'baggy', 'shorts'];
const TOPS_OF: Record<Sex, readonly TopName[]> = {
  female: TOPS,
  male: ['vest', 'jacket', 'tailcoat', 'crossed', 'tee', 'cape'],
};

/** Names of men carry such a word. */
const MALE = /先生|爷|叔|哥|少年|王子|骑士|国王|伯|爸|公爵|船长|男/;

interface PersonWish {
  /** A number of `MOODS`. */
  mood?: number;
  sex?: Sex;
  /** The hue of the clothes; the name tells it otherwise. */
  hue?: number;
  /** What a wand would be. */
  tool?: string;
  /** Fairies have wings and blossoms in their hair. */
  fairy?: boolean;
}

/**
 * Somebody who looks the same for the same id, and like the name. What follows a "·" in a name is a title: a person
 * keeps face and hair through all titles, and changes clothes.
 */
export function person(id: number | string, name = '', wish: PersonWish = {}): Parts {
  const self = new Chance(`person${name ? name.split('·')[0] : id}`);
  const style = new Chance(`style${id}`);
  const sex = wish.sex ?? (MALE.test(name) || (!name && self.next() < 0.3) ? 'male' : 'female');
  const hue = wish.hue ?? hueOf(name, style);
  const tone = hueTone(hue);
  const accent = hueTone((hue + style.pick([60, 120, 180, 300])) % 360);
  const hair = {
    style: self.pick(HAIR_OF[sex]),
    tone: self.pick(Object.values(HAIR_COLOURS)),
    bangs: Math.floor(self.next() * 5),
  };
  const eyeColour = self.pick(Object.keys(face.EYE_COLOURS) as face.EyeColour[]);
  const mood = MOODS[(wish.mood ?? self.pick([0, 0, 1, 5])) % MOODS.length];
  const { trunk, sleeve } = top(style.pick(TOPS_OF[sex]));
  const skirts = sex === 'male' ? TROUSERS : SKIRTS.filter((each) => !TROUSERS.includes(each));
  const { hips, leg } = skirt(style.pick(skirts));
  return {
    ...body(sex),
    hairBack: hairBack(hair),
    hairFront: hairFront(hair),
    eyes: face.eyes(eyeColour, mood.eyes, sex === 'female'),
    brows: face.brows(mood.brows),
    mouth: face.mouth(mood.mouth),
    top: trunk(tone, accent),
    sleeve: sleeve(tone, accent),
    skirt: hips(style.next() < 0.5 ? tone : hueTone((hue + 30) % 360), accent),
    trouser: leg?.(tone, accent),
    shoe: shoe(style.pick(SHOES), accent),
    hat: headdress(id, name, sex, style),
    wing: wish.fairy ? jewellery.wing(style.pick(['fairy', 'butterfly']), accent) : undefined,
    tool: wish.fairy || wish.tool ? emoji(wish.tool ?? 'magic-wand', 242, 306, 92) : undefined,
  };
}

function headdress(id: number | string, name: string, sex: Sex, chance: Chance): string | undefined {
  if (FLOWER.test(name))
    return place(blossom(species(Number(id) || 0, name)), { x: 266, y: 92, scale: 0.62, rotate: 12 });
  const styles: jewellery.HatName[] = sex === 'male' ? ['beret', 'crown', 'wizard'] : jewellery.HATS;
  const tone = chance.pick([TONES.pink, TONES.blue, TONES.purple, TONES.yellow]);
  return chance.next() < 0.5 ? undefined : jewellery.hat(chance.pick(styles), tone);
}

/** Names with a flower in them; it is worn in the hair. */
const FLOWER = /花|莲|荷|玫瑰|百合|菊|牡丹|樱|兰|葵|蔷薇|铃|薇|莉|蒲|扶桑|棠|昙/;
