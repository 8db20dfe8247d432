import { TONES, type ToneName } from '../colour';
import { type Emblem, trimmed } from '../emblems';
import { person } from '../people/person';
import { assemble } from '../people/slots';
import { clothes } from '../people/wardrobe';
import { greatTree } from '../places/building';
import { cottage } from '../places/ornaments';
import { nested, place } from '../svg';

/** Two friends, cheek to cheek. */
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

/** A house with a bright roof, so that it is recognisable on a small button. */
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

export const dress = (): Emblem => trimmed(assemble({ ...clothes(BODICE), ...clothes(SKIRT) }));
