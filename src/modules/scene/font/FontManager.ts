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
    const y = freeLine(head);
    idle(layers.flyWord, Font).setParams(type, value, head.x, y);
  }

  static showWord(word: number, head: Head, text = ''): void {
    const y = freeLine(head);
    idle(layers.flyTexture, FontTex).show(word, head.x, y, text);
  }
}

function idle<Line extends Sprite>(layer: Sprite, Kind: new () => Line): Line {
  return layer.addChild((layer.children.find((line) => !line.visible) as Line | undefined) ?? new Kind());
}

/** What comes in the same moment begins a line further down, so that each can be read. */
function freeLine({ x, top }: Head): number {
  const lines = [...layers.flyWord.children, ...layers.flyTexture.children] as (Font | FontTex)[];
  const flying = lines.filter((line) => line.visible && Math.abs(line.x - x) < COLUMN);
  return Math.max(top, ...flying.map(({ baseline }) => baseline + LINE_HEIGHT));
}
