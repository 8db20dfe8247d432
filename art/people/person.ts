import { SeededRandom } from '#rules/random';
import { arm, leg, trunk } from './body';
import * as face from './face';
import { HAIRDOS } from './hair';
import { HATS } from './hats';
import { type Cut, GRAND, type Look, lookOf, type Theme } from './look';
import { SHOES } from './shoes';
import { SKIRTS } from './skirts';
import type { Parts } from './slots';
import { SUIT_THEMES } from './themes';
import { TOOLS } from './tools';
import { TOPS } from './tops';
import { TROUSERS } from './trousers';
import { WINGS } from './wings';

export type Sex = 'female' | 'male';

const PLAIN = lookOf(['white', 'white', 'brown', 'flower', 'plain'], 0);

/** Draws pieces of several cuts in the same look. */
export const outfit = (look: Look, cuts: readonly Cut[]): Parts =>
  Object.assign({}, ...cuts.map(([, draw]) => draw(look)));

/** An undressed figure with a plain face and hair, which clothes and other features replace. */
export function body(sex: Sex): Parts {
  return {
    leg: leg(),
    arm: arm(),
    trunk: trunk(),
    head: face.head(),
    ...expression(sex, 'brown', 0),
    ...outfit(PLAIN, [sex === 'female' ? HAIRDOS.bob : HAIRDOS.short]),
    // This part of the plain hair would show with every hairdo that does not replace it.
    tuft: '',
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

export function expression(sex: Sex, eyeColour: face.EyeColour, mood: number): Parts {
  const { eyes, brows, mouth } = MOODS[mood % MOODS.length];
  return {
    ...face.gaze(eyeColour, eyes, sex === 'female'),
    brows: face.brows(sex === 'male' && brows === 'soft' ? 'strong' : brows),
    mouth: face.mouth(mouth),
  };
}

/** Clothes of passers-by: hair, top, and skirt or trousers. */
const EVERYDAY: Record<Sex, Cut[][]> = {
  female: [
    [
      HAIRDOS.bob,
      HAIRDOS.long,
      HAIRDOS.wavy,
      HAIRDOS.twinTails,
      HAIRDOS.braids,
      HAIRDOS.buns,
      HAIRDOS.sideTail,
    ],
    [TOPS.blouse, TOPS.apron, TOPS.cape, TOPS.sailor, TOPS.offShoulder],
    [SKIRTS.ruffled, SKIRTS.long, SKIRTS.pleated, SKIRTS.tiered, SKIRTS.petals, SKIRTS.bubble],
  ],
  male: [
    [HAIRDOS.short, HAIRDOS.spiky, HAIRDOS.curly, HAIRDOS.sideParted, HAIRDOS.tied],
    [TOPS.vest, TOPS.jacket, TOPS.tailcoat, TOPS.sweater, TOPS.cape],
    [TROUSERS.straight, TROUSERS.baggy, TROUSERS.shorts, TROUSERS.cargo],
  ],
};
const EVERYDAY_SHOES = [SHOES.loafers, SHOES.ankleBoots, SHOES.sneakers];
const EVERYDAY_HATS = [HATS.beret, HATS.straw, HATS.wreath, HATS.cap];
const EVERYDAY_QUALITY = 2;

/** Words in the names of men. */
const MALE = /先生|爷|叔|哥|少年|王子|骑士|国王|伯|爸|公爵|船长|男/;

interface PersonWish {
  /** Index in `MOODS`. */
  mood?: number;
  sex?: Sex;
  theme?: Theme;
  /** Fairies have wings and a wand. */
  fairy?: boolean;
  /** Wears a crown, and finer clothes. */
  king?: boolean;
}

/** Draws a person whom no table describes. The same id always gives the same person. */
export function person(id: number | string, name = '', wish: PersonWish = {}): Parts {
  const random = new SeededRandom(`person${id}`);
  const sex = wish.sex ?? (MALE.test(name) || (!name && random.next() < 0.3) ? 'male' : 'female');
  const look = lookOf(
    wish.theme ?? random.pick(Object.values(SUIT_THEMES)),
    wish.king ? GRAND : EVERYDAY_QUALITY,
  );
  const cuts = [...EVERYDAY[sex], EVERYDAY_SHOES].map((choice) => random.pick(choice));
  if (wish.king) cuts.push(HATS.crown);
  else if (random.next() < 0.5) cuts.push(random.pick(EVERYDAY_HATS));
  if (wish.fairy) cuts.push(random.pick([WINGS.fairy, WINGS.butterfly]), TOOLS.wand);
  const eyeColour = random.pick(Object.keys(face.EYE_COLOURS) as face.EyeColour[]);
  return {
    ...body(sex),
    ...expression(sex, eyeColour, wish.mood ?? random.pick([0, 0, 1, 5])),
    ...outfit(look, cuts),
  };
}
