import type { Sprite } from '#engine/Sprite';
import { AttackType } from '../battle/BattleConstant';
import { layers } from '../map/layers';
import { Font } from './Font';
import { FontTex, WORD } from './FontTex';
import { overlap } from './Rising';

/** What numbers float up from. */
interface Head {
  x: number;
  top: number;
}

/** Higher up, a line would float off the stage before it is read. */
const HIGHEST = 70;
/** How far from its head a line may begin, the best place first. */
const SHIFTS = [0, ...Array.from({ length: 20 }, (_, i) => [10 * (i + 1), -10 * (i + 1)]).flat()];

/** Sends up numbers and words. Those that have landed are used again until the battle ends. */
export class FontManager {
  static showFont(type: AttackType, value: number, head: Head): void {
    if (type === AttackType.CRIT) {
      FontManager.showWord(WORD.CRIT, head, `-${value}`);
      return;
    }
    const line = idle(layers.flyWord, Font);
    line.setParams(type, value, head.x, head.top);
    keepClear(line);
  }

  static showWord(word: number, head: Head, text = ''): void {
    const line = idle(layers.flyTexture, FontTex);
    line.show(word, head.x, head.top, text);
    keepClear(line);
  }
}

function idle<Line extends Sprite>(layer: Sprite, Kind: new () => Line): Line {
  return layer.addChild((layer.children.find((line) => !line.visible) as Line | undefined) ?? new Kind());
}

/** Moves a new line up or down to where it hides least of the others, its neighbours' included. */
function keepClear(line: Font | FontTex): void {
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
