import { TONES } from '../colour';
import type { Recipe } from '../recipes';
import { disc, oval, stroke } from '../svg';

/** Round slot for a prayer. The prayer's icon covers the plus in it. */
export const praySlot: Recipe = () => {
  const { light, base, dark, line } = TONES.purple;
  const body =
    oval(60, 62, 56, 56, line, 0.2) +
    disc(60, 58, 55, [light, base], line, 3) +
    disc(60, 58, 44, '#FBF6FF', dark, 2) +
    stroke('M60 40V76M42 58H78', base, 10);
  return { width: 120, height: 120, body };
};

/** The stone under a role in the line-up. */
export const pad: Recipe = () => {
  const { light, base, dark } = TONES.cream;
  const body = oval(84, 36, 82, 27, dark) + oval(84, 30, 82, 27, base) + oval(84, 30, 68, 20, light);
  return { width: 168, height: 64, body };
};
