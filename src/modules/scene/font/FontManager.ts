import type { Sprite } from '#engine/Sprite';
import { AttackType } from '../battle/BattleConstant';
import { layers } from '../map/layers';
import { Font } from './Font';
import { FontTex, WORD } from './FontTex';

/** What numbers float up from. */
interface Head {
  x: number;
  top: number;
}

const LINE_HEIGHT = 38;
/** Lines nearer to each other than this, from side to side, belong to one fighter. */
const COLUMN = 20;

/** Sends up numbers and words. Those that have landed are used again until the battle ends. */
export class FontManager {
  static showFont(type: AttackType, value: number, head: Head): void {
    if (type === AttackType.CRIT) {
      FontManager.showWord(WORD.CRIT, head, `-${value}`);
      return;
    }
    const y = freeLine(head, numbersAt(head));
    idle(layers.flyWord, Font).setParams(type, value, head.x, y);
    makeWay(wordsAt(head), y);
  }

  static showWord(word: number, head: Head, text = ''): void {
    const y = freeLine(head, [...numbersAt(head), ...wordsAt(head)]);
    idle(layers.flyTexture, FontTex).show(word, head.x, y, text);
  }
}

function idle<Line extends Sprite>(layer: Sprite, Kind: new () => Line): Line {
  return layer.addChild((layer.children.find((line) => !line.visible) as Line | undefined) ?? new Kind());
}

const flyingAt = ({ x }: Head, layer: Sprite) =>
  layer.children.filter((line) => line.visible && Math.abs(line.x - x) < COLUMN);
const numbersAt = (head: Head) => flyingAt(head, layers.flyWord) as Font[];
const wordsAt = (head: Head) => flyingAt(head, layers.flyTexture) as FontTex[];

/** What comes in the same moment begins a line further down, so that each can be read. */
function freeLine({ top }: Head, flying: readonly (Font | FontTex)[]): number {
  return Math.max(top, ...flying.map(({ baseline }) => baseline + LINE_HEIGHT));
}

/** Numbers rise faster than words and would run through them, so fresh words step below a new number. */
function makeWay(words: readonly FontTex[], number: number): void {
  let above = number;
  for (const word of words.filter(({ alpha }) => alpha === 1)) {
    word.baseline = Math.max(word.baseline, above + LINE_HEIGHT);
    above = word.baseline;
  }
}
