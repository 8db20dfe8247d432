import { TONES, type ToneName } from '../colour';
import type { Recipe, SkinBook } from '../recipes';
import { disc } from '../svg';

const ring =
  (tone: ToneName | undefined): Recipe =>
  () => ({
    width: 101,
    height: 101,
    body: tone
      ? disc(50.5, 50.5, 41, 'none', TONES[tone].line, 12) + disc(50.5, 50.5, 41, 'none', TONES[tone].base, 8)
      : disc(50.5, 50.5, 41, '#FFFFFF66', '#FFFFFF', 14),
  });

export default {
  circle: ring(undefined),
  circle1: ring('green'),
} satisfies SkinBook;
