/*
 * Builds the picture of a monster as SVG text. A drawing from the bestiary wins; otherwise a
 * generator seeded with the id picks colours, head, body, eyes and mouth, and words in the name
 * may add an emoji. The tables hold shapes for one shared space with its middle line at x = 120,
 * so their entries can be combined freely. Reordering the picks or the entries can change how
 * existing ids look.
 */
import { SeededRandom } from '#rules/random';
import { HUES, hueTone, TONES, type Tone } from '../colour';
import { emoji } from '../emoji';
import { knownMonster } from '../monsters/bestiary';
import { disc, mirrored, oval, shape, stroke } from '../svg';

/**
 * Used only for mirroring. The paths are written out round x = 120, so another value here would
 * move the mirrored halves out of place.
 */
const SPACE = 240;
const INK = '#6E3A32';

const part = (path: string, tone: Tone, paint = [tone.light, tone.base], width = 3) =>
  shape(path, paint, tone.line, width);
const both = (body: string) => body + mirrored(body, SPACE);

const BODIES = [
  'M120 60 C182 60 206 110 204 156 C202 200 168 212 120 212 C72 212 38 200 36 156 C34 110 58 60 120 60 Z',
  'M120 44 C156 60 204 116 204 160 C204 200 164 212 120 212 C76 212 36 200 36 160 C36 116 84 60 120 44 Z',
  'M64 78 C90 60 150 60 176 78 C210 100 212 170 196 196 C178 214 62 214 44 196 C28 170 30 100 64 78 Z',
];

/**
 * Painted before the body, which covers their lower ends. Horns ignore both colours and stay
 * cream.
 */
const HEADS = {
  ears: (tone: Tone, accent: Tone) =>
    both(
      part('M78 82 C50 60 46 18 66 14 C90 12 104 46 104 74 Z', tone) +
        part('M78 70 C62 56 60 30 70 28 C82 30 90 50 92 68 Z', accent, undefined, 1.6),
    ),
  horns: () => both(part('M76 82 C58 68 54 46 60 32 C76 40 94 52 100 70 Z', TONES.cream)),
  cat: (tone: Tone, accent: Tone) =>
    both(
      part('M54 108 C46 80 46 50 52 36 C74 44 98 58 108 72 Z', tone) +
        part('M62 88 C58 70 58 58 60 52 C72 58 82 64 88 72 Z', accent, undefined, 1.6),
    ),
  feelers: (tone: Tone, accent: Tone) =>
    both(stroke('M92 74 C84 50 76 40 64 34', tone.line, 5) + disc(62, 32, 10, accent.base, accent.line, 3)),
};

const MOUTHS = [
  shape('M104 154 C110 172 130 172 136 154 Z', '#A83E4E', '#6E2632', 2.5) +
    shape('M112 155 l4 7 l4 -7 Z', '#fff'),
  stroke('M106 156 C112 166 118 164 120 156 C122 164 128 166 134 156', INK, 4),
  stroke('M106 158 C114 166 126 166 134 158', INK, 4) + shape('M124 163 l4 8 l5 -10 Z', '#fff', INK, 1.5),
];

/** Emojis on the heads of monsters, by words in their names. */
const CRESTS: [name: RegExp, emoji: string][] = [
  [/蘑菇/, 'mushroom'],
  [/铃铛/, 'bell'],
  [/南瓜/, 'jack-o-lantern'],
  [/女王|王/, 'crown'],
  [/骑士|守卫|兵/, 'shield'],
  [/书/, 'open-book'],
  [/灌木|树|荆棘/, 'herb'],
  [/荷叶|芦苇/, 'lotus'],
  [/乌鸦|羽|鸟/, 'feather'],
  [/月光/, 'crescent-moon'],
  [/海盗/, 'pirate-flag'],
  [/裁判/, 'megaphone'],
  [/墨水|水妖|漩涡|泡泡/, 'droplet'],
  [/雾/, 'cloud'],
  [/糖/, 'candy'],
  [/歌/, 'musical-note'],
  [/眼镜/, 'glasses'],
  [/龙/, 'fire'],
];

/** A monster, in a space of 240 × 240 with its feet at 222. Ids without their own drawing get a round, friendly one. */
export function monster(id: number, name: string, hue?: number): string {
  const known = knownMonster(id);
  if (known) return known;
  const random = new SeededRandom(`monster${id}`);
  // The first match wins, so the order of `CRESTS` counts: "海盗王" gets the crown, as 王 stands
  // before 海盗. Without a match `crest` is undefined and no emoji is added.
  const [, crest] = CRESTS.find(([word]) => word.test(name)) ?? [];
  // A given hue skips this pick and so shifts the later ones: the same id can get another head or
  // mouth than it has without a hue.
  const tone = hueTone(hue ?? random.pick(HUES));
  const accent = hueTone(random.pick(HUES));
  const spots = [
    [58, 140, 6],
    [66, 126, 4],
  ].map(([x, y, radius]) => oval(x, y, radius, radius, tone.dark, 0.7));
  // Called once per eye instead of being mirrored, so that the large highlight lies on the left in
  // both: at 84 for x = 88, at 148 for x = 152.
  const eye = (x: number) =>
    oval(x, 128, 14, 17, '#3E2A2A') +
    oval(x - 4, 121, 5.5, 6.5, '#fff') +
    oval(x + 5, 135, 3, 3, '#fff', 0.85);
  const oneEye =
    `<ellipse cx="120" cy="126" rx="25" ry="27" fill="#fff" stroke="${tone.line}" stroke-width="3"/>` +
    oval(120, 128, 16, 19, '#3E2A2A') +
    oval(114, 120, 6.5, 7.5, '#fff');
  // SVG paints in the order of the text: head pieces, arms and feet come before the body, which
  // hides their joints, and the face comes after it.
  return (
    oval(120, 214, 74, 13, '#6B4432', 0.18) +
    HEADS[random.pick(Object.keys(HEADS) as (keyof typeof HEADS)[])](tone, accent) +
    both(
      part('M50 150 C26 146 14 162 22 176 C32 186 48 182 56 174 Z', tone, [tone.base, tone.base]) +
        part('M76 202 C64 206 62 222 82 222 C102 222 106 210 102 202 Z', tone, [tone.base, tone.dark]),
    ) +
    part(random.pick(BODIES), tone, [tone.light, tone.base, tone.base]) +
    oval(120, 174, 46, 34, '#fff', 0.55) +
    stroke('M70 100 C78 84 92 76 104 74', '#fff', 9, 0.6) +
    both(spots.join('') + oval(64, 152, 12, 7, '#FF8FA3', 0.55)) +
    (random.next() < 0.15 ? oneEye : eye(88) + eye(152)) +
    random.pick(MOUTHS) +
    (crest ? emoji(crest, 84, 4, 72) : '')
  );
}
