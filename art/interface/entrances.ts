import { TONES, type ToneName } from '../colour';
import { type Emblem, trimmed } from '../emblems';
import { emoji } from '../emoji';
import { person } from '../people/person';
import { assemble } from '../people/slots';
import { clothes } from '../people/wardrobe';
import { greatTree } from '../places/building';
import { cottage } from '../places/ornaments';
import { disc, nested, oval, place, shape, stroke } from '../svg';

/** Two friends, cheek by cheek. */
export function friends(): Emblem {
  const head = (name: string, sex: 'female' | 'male', x: number, y: number) => {
    const body = assemble({ ...person(name, '', { sex }), hat: undefined });
    return nested({ width: 130, height: 112, view: [66, 30, 268, 230], body }, x, y);
  };
  return {
    body: head('friend3', 'female', -14, 8) + head('friend8', 'male', 76, 50),
    view: [0, 0, 200, 200],
  };
}

/** A house under a roof bright enough to be told at the size of a button. */
function home(roof: ToneName): string {
  const { base, dark, line } = TONES[roof];
  return cottage({ light: base, base: dark, dark, line });
}

export const ownHome = (): Emblem => trimmed(home('pink'));

/** The houses of a family, side by side. */
export const village = (): Emblem =>
  trimmed(place(home('blue'), { x: 78, y: -12, scale: 0.86 }) + home('pink'));

export const spiritTree = (): Emblem => trimmed(greatTree(4, TONES.purple));

const [BODICE, SKIRT] = [107208, 107212];

/** A dress of the wardrobe. */
export const dress = (): Emblem => trimmed(assemble({ ...clothes(BODICE), ...clothes(SKIRT) }));

/** A ball of crystal on its cushion, full of stars. */
export function wishingBall(): Emblem {
  const { light, base, dark, line } = TONES.purple;
  const { yellow } = TONES;
  return {
    body:
      shape('M22 78 H78 L88 96 H12 Z', [yellow.light, yellow.base], yellow.line, 3.5) +
      disc(50, 46, 40, [light, base, dark], line, 3.5) +
      oval(50, 64, 27, 15, light, 0.5) +
      emoji('star', 26, 22, 44) +
      emoji('sparkles', 52, 46, 26) +
      stroke('M20 40 C22 28 30 19 40 16', '#fff', 5, 0.85),
    view: [0, 0, 100, 100],
  };
}
