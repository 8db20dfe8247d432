import { SeededRandom } from '#rules/random';
import { MALE } from '#rules/sex';
import { type ClothesRow, clothesRow } from '../tables';
import { DYES, type DyeName } from './dyes';
import * as face from './face';
import { HAIRDOS } from './hair';
import { HATS } from './hats';
import { ANKLETS, BELTS, EARRINGS, FACE_PIECES, HAND_PIECES, NECKLACES } from './jewellery';
import { type Cut, type Look, lookOf, type Theme, type Weave } from './look';
import type { MotifName } from './motifs';
import { backdrop, MOUNTS, stage } from './scenery';
import { SHOES } from './shoes';
import { SKIRTS } from './skirts';
import type { Parts } from './slots';
import { SUIT_THEMES } from './themes';
import { TOOLS } from './tools';
import { TOPS } from './tops';
import { TROUSERS } from './trousers';
import { WINGS } from './wings';

/** Kinds of clothing, by their number in the tables. */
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

/** All cuts of each kind of clothing. */
export const CUTS: Record<number, Record<string, Cut>> = {
  [KIND.tool]: TOOLS,
  [KIND.hat]: HATS,
  [KIND.glasses]: FACE_PIECES,
  [KIND.hair]: HAIRDOS,
  [KIND.earring]: EARRINGS,
  [KIND.necklace]: NECKLACES,
  [KIND.belt]: BELTS,
  [KIND.top]: TOPS,
  [KIND.hand]: HAND_PIECES,
  [KIND.shoe]: SHOES,
  [KIND.anklet]: ANKLETS,
  [KIND.skirt]: { ...SKIRTS, ...TROUSERS },
  [KIND.wing]: WINGS,
  [KIND.mount]: MOUNTS,
};

/**
 * Returns the cut that a name describes. A name ends with what the thing is, so the last match counts, and the longest
 * of several that end there.
 */
export function cutOf({ kind, name }: ClothesRow): Cut | undefined {
  const found = Object.values(CUTS[kind] ?? {}).flatMap((cut) => {
    const match = cut[0].exec(name);
    return match ? [{ cut, start: match.index, end: match.index + match[0].length }] : [];
  });
  return found.sort((a, b) => b.end - a.end || a.start - b.start)[0]?.cut;
}

/** Patterns that select a choice by a name. The first one that matches counts. */
type Words<T extends string> = Partial<Record<T, RegExp>>;

function pickByName<T extends string>(name: string, words: Words<T>, otherwise: T): T {
  return (Object.keys(words) as T[]).find((choice) => words[choice]?.test(name)) ?? otherwise;
}

/** Colours in names. The patterns exclude characters that are part of another word, such as "pollen". */
const DYE_WORDS: Words<DyeName> = {
  pink: /(?<![花鳞])粉/,
  red: /红/,
  crimson: /绯/,
  blue: /蓝/,
  purple: /紫/,
  black: /黑/,
  gold: /黄铜|(?<!烫)金(?![绣发])/,
  silver: /银(?!河)/,
  ivory: /奶油/,
  white: /白(?!露)/,
  green: /绿(?!洲)|翠/,
  teal: /青莲/,
  mint: /青瓷/,
  orange: /橙|橘/,
  brown: /棕/,
};
const MOTIF_WORDS: Words<MotifName> = {
  sakura: /樱/,
  star: /星/,
  heart: /心/,
  butterfly: /蝶/,
  leaf: /叶|芽/,
  feather: /羽/,
  strawberry: /莓/,
  moon: /月|夜/,
  diamond: /晶/,
  shell: /贝/,
  lotus: /莲/,
  snow: /雪/,
};
const WEAVE_WORDS: Words<Weave> = { dots: /点/, plaid: /格/, rainbow: /七色/, motif: /贝纹/ };

const EYE_COLOUR_WORDS: Words<face.EyeColour> = {
  amber: /琥珀/,
  green: /青苔|叶/,
  blue: /晴空|露珠|海/,
  night: /星夜/,
  violet: /紫/,
  rose: /樱/,
};
const EYE_LOOK_WORDS: Words<face.EyeLook> = { starry: /星星/, happy: /笑/, wink: /眨/, sleepy: /睡/ };
const BROW_WORDS: Words<face.BrowKind> = {
  thin: /细柳/,
  arched: /弯月/,
  strong: /浓/,
  keen: /剑/,
  straight: /远山/,
  level: /一字/,
  dots: /豆/,
  worried: /八字/,
  angry: /飞扬/,
};
const MOUTH_WORDS: Words<face.MouthKind> = {
  cherry: /樱桃/,
  little: /抿/,
  level: /认真/,
  open: /爽朗/,
  smirk: /微扬/,
  cat: /猫/,
  round: /惊讶/,
  grin: /露齿/,
  tongue: /舌/,
};

export const dyeNamedBy = (name: string) => pickByName<DyeName | ''>(name, DYE_WORDS, '');

/** The theme of a piece without a suit, from the words in its name. */
function themeOfName(name: string, random: SeededRandom): Theme {
  const main = pickByName(name, DYE_WORDS, random.pick(Object.keys(DYES) as DyeName[]));
  const accent = main === 'white' ? 'pink' : main === 'pink' ? 'rose' : 'ivory';
  return [
    main,
    accent,
    'brown',
    pickByName(name, MOTIF_WORDS, 'flower'),
    pickByName(name, WEAVE_WORDS, 'plain'),
  ];
}

/** The look of a piece: that of its suit, unless its own name mentions another colour or print. */
function lookOfPiece({ name, suitId, quality }: ClothesRow, random: SeededRandom): Look {
  const [main, accent, hair, motif, weave] = SUIT_THEMES[suitId] ?? themeOfName(name, random);
  const rest = [hair, motif, pickByName(name, WEAVE_WORDS, weave)] as const;
  const named = dyeNamedBy(name);
  if (!named) return lookOf([main, accent, ...rest], quality);
  const look = lookOf([named, named === accent ? main : accent, ...rest], quality);
  const markIsNamed = MOTIF_WORDS[look.motif]?.test(name[name.search(DYE_WORDS[named]!) + 1]);
  return { ...look, isNamed: true, mark: markIsNamed ? look.main : undefined };
}

/** Draws a piece of clothing. Ids that are not in the catalogue give a piece too. */
export function clothes(id: number): Parts {
  const row = clothesRow(id);
  const { name, kind, sex } = row;
  const random = new SeededRandom(`piece${id}`);
  const look = lookOfPiece(row, random);
  switch (kind) {
    case KIND.head:
      return { head: face.head() };
    case KIND.backdrop:
      return backdrop(look);
    case KIND.stage:
      return stage(look);
    case KIND.brows:
      return { brows: face.brows(pickByName(name, BROW_WORDS, 'soft')) };
    case KIND.eyes:
      return face.gaze(
        pickByName(name, EYE_COLOUR_WORDS, 'brown'),
        pickByName(name, EYE_LOOK_WORDS, 'open'),
        sex !== MALE,
      );
    case KIND.mouth:
      return { mouth: face.mouth(pickByName(name, MOUTH_WORDS, 'smile')) };
    default: {
      const [, draw] = cutOf(row) ?? random.pick(Object.values(CUTS[kind] ?? TOPS));
      return draw(look);
    }
  }
}
