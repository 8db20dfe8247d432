import { SeededRandom } from '#rules/random';
import { HUES, hueTone } from '../colour';
import { lettering } from '../lettering';
import { type Drawing, oval, place, rounded, stroke } from '../svg';

const WIDTH = 150;
const HEIGHT = 54;

/**
 * A code that people can read and programs hardly can: distorted letters over lines. Another salt distorts it in
 * another way. Otherwise, a program could request the pictures of all codes and compare them.
 */
export function captcha(code: string, salt = ''): Drawing {
  const random = new SeededRandom(`captcha${code}${salt}`);
  const tone = () => hueTone(random.pick(HUES), { lightness: 0.62, chroma: 0.15 });
  const step = (WIDTH - 20) / code.length;
  const letters = [...code].map((letter, index) =>
    place(lettering(letter, 0, 13, { size: random.between(34, 42), fill: tone().base }), {
      x: 10 + step * (index + 0.5) + random.between(-4, 4),
      y: HEIGHT / 2 + random.between(-5, 5),
      rotate: random.between(-24, 24),
    }),
  );
  const grass = Array.from({ length: 5 }, () => {
    const [start, middle, end] = [0, 1, 2].map(() => random.between(4, HEIGHT - 4));
    return stroke(
      `M4 ${start} Q${random.between(40, 110)} ${middle} ${WIDTH - 4} ${end}`,
      tone().base,
      2,
      0.6,
    );
  });
  const petals = Array.from({ length: 24 }, () =>
    oval(random.between(6, WIDTH - 6), random.between(6, HEIGHT - 6), 2.4, 1.6, tone().base, 0.6),
  );
  const ground = rounded({ x: 0, y: 0, width: WIDTH, height: HEIGHT, radius: 10 }, '#FFFDF4');
  return { width: WIDTH, height: HEIGHT, body: ground + petals.join('') + letters.join('') + grass.join('') };
}
