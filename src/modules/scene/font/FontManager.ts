import type { Sprite } from '#engine/Sprite';
import { AttackType } from '../battle/BattleConstant';
import { layers } from '../map/layers';
import { Font } from './Font';
import { FontTex, WORD } from './FontTex';
import { overlap } from './Rising';

/** The point above a fighter where numbers appear. */
interface Head {
  x: number;
  top: number;
}

/** The smallest y for a text. Higher up, it would leave the stage before the player can read it. */
const HIGHEST = 70;
/** Vertical shifts to try for a new text, the best first. */
const SHIFTS = [0, ...Array.from({ length: 20 }, (_, i) => [10 * (i + 1), -10 * (i + 1)]).flat()];

/** Shows floating numbers and words. Finished ones are reused until the battle ends. */
export class FontManager {
  static showFont(type: AttackType, value: number, head: Head): void {
    if (type === AttackType.CRIT) {
      FontManager.showWord(WORD.CRIT, head, `-${value}`);
      return;
    }
    const line = idle(layers.flyWord, Font);
    line.setParams(type, value, head.x, head.top);
    avoidOverlap(line);
  }

  static showWord(word: number, head: Head, text = ''): void {
    const line = idle(layers.flyTexture, FontTex);
    line.show(word, head.x, head.top, text);
    avoidOverlap(line);
  }
}

function idle<Line extends Sprite>(layer: Sprite, Kind: new () => Line): Line {
  return layer.addChild((layer.children.find((line) => !line.visible) as Line | undefined) ?? new Kind());
}

/** Moves a new text up or down, to where it overlaps the others least. */
function avoidOverlap(line: Font | FontTex): void {
  const lines = [...layers.flyWord.children, ...layers.flyTexture.children] as (Font | FontTex)[];
  const others = lines.filter((each) => each.visible && each !== line).map(({ flight }) => flight);
  const { flight } = line;
  let [best, least] = [0, Number.POSITIVE_INFINITY];
  for (const shift of SHIFTS) {
    const baseline = flight.baseline + shift;
    if (shift !== 0 && baseline < HIGHEST) continue;
    const hidden = others.reduce((sum, other) => sum + overlap({ ...flight, baseline }, other), 0);
    if (hidden < least) [best, least] = [shift, hidden];
    if (hidden === 0) break;
  }
  line.y += best;
}
