/*
 * Draws garden decorations as SVG text, picking a picture by the words in a decoration's name and
 * its colours by its id. `standing` puts a shadow under what `decoration` returns. `decoration`
 * looks the name up in `WORDS`, runs the matching function of `DRAWINGS` with two seeded tones,
 * and falls back to an emoji when no word matches. The drawings are plain string building: what is
 * added later covers what came before, so the order of the parts matters throughout.
 */
import { SeededRandom } from '#rules/random';
import { HUES, hueTone, TONES, type Tone } from '../colour';
import { emoji } from '../emoji';
import { likeness } from '../likeness';
import { blossom, species } from '../nature/blossoms';
import { pooled, subjectOf } from '../subjects';
import { disc, oval, place, rounded, shape, stroke } from '../svg';
import { ORNAMENTS } from './ornaments';
import { TOY_WORDS, TOYS } from './toys';
import { both, flowerAt, INK, STONE } from './trimmings';
import { part, WOOD } from './wood';

const LEAF = TONES.leaf;

/**
 * Draws trunk, crown and highlights first and then calls `fruits` at seven spots, so that fruit or
 * blossom lies on top of the crown. Without `fruits` each spot adds an empty string and the tree
 * stays plain.
 */
function tree(tone: Tone, fruits?: (x: number, y: number) => string): string {
  const places = [
    [58, 92],
    [100, 58],
    [140, 86],
    [84, 112],
    [124, 116],
    [70, 62],
    [132, 52],
  ];
  return (
    part('M84 182 C92 166 90 146 86 124 L114 124 C110 146 108 166 118 182 C108 188 94 188 84 182 Z', WOOD) +
    part(
      'M44 124 C12 120 10 74 42 68 C38 30 78 12 100 28 C124 8 166 26 160 64 C192 70 192 118 158 124 C146 146 112 144 100 132 C86 146 56 144 44 124 Z',
      tone,
      [tone.light, tone.base, tone.dark],
    ) +
    stroke('M54 74 C54 48 74 38 88 44 M112 40 C130 32 146 44 146 60', '#fff', 5, 0.5) +
    places.map(([x, y]) => fruits?.(x, y) ?? '').join('')
  );
}

/**
 * The same line is stroked twice, dark at width 5 and light at 2.4 on top, which leaves a rim of
 * 1.3 on either side. Many posts and stems below get their outline in this way.
 */
const rope = (x: number) => stroke(`M${x} 38 V128`, WOOD.line, 5) + stroke(`M${x} 38 V128`, '#F2DDB8', 2.4);

/** Drawings in a space of 200 × 200. At y 180 is the ground, the water, or the shadow of a thing in the air. */
const DRAWINGS: Record<string, (tone: Tone, accent: Tone) => string> = {
  ...ORNAMENTS,
  ...TOYS,
  /** Two fences side by side share a post. */
  fence: () =>
    part('M14 112 H186 V124 H14 Z M14 146 H186 V158 H14 Z', WOOD) +
    [22, 74, 126, 178].map((x) => part(`M${x - 13} 180 V100 L${x} 84 L${x + 13} 100 V180 Z`, WOOD)).join('') +
    flowerAt(48, 140, 1, TONES.pink) +
    flowerAt(152, 134, 1, TONES.purple),
  // The pale glow comes first so that it lies behind post, glass and roof.
  lamp: (tone) =>
    oval(100, 62, 56, 56, '#FFF3B0', 0.35) +
    stroke('M100 182 V92', WOOD.line, 12) +
    stroke('M100 180 V92', WOOD.base, 7) +
    part('M78 182 C84 170 116 170 122 182 Z', WOOD) +
    part('M76 84 L82 42 H118 L124 84 Z', TONES.yellow, ['#FFFDE8', '#FFE48A']) +
    part('M70 44 C82 26 118 26 130 44 Z', tone) +
    part('M72 84 H128 V92 H72 Z', tone),
  // The wrapper drops the accent. If `tree` itself stood here, the accent would arrive as `fruits`
  // and be called like a function.
  tree: (tone) => tree(tone),
  blossomTree: (tone) => tree(tone, (x, y) => flowerAt(x, y, 0.8, TONES.white)),
  // Ignores the tone it is offered, so the crown is green for every id. Each apple carries a white
  // gleam 3 units up and left of its centre.
  appleTree: () =>
    tree(
      LEAF,
      (x, y) => disc(x, y, 9, ['#FF9C8A', '#EE5C52'], '#B23A38', 2) + oval(x - 3, y - 3, 2.4, 2.4, '#fff'),
    ),
  // The ropes end at y 128, just below the upper edge of the seat at 126. The seat is painted
  // after them and hides their ends.
  swing: (tone, accent) =>
    part('M22 182 L40 30 H52 L36 182 Z M178 182 L160 30 H148 L164 182 Z', WOOD) +
    part('M30 26 H170 V40 H30 Z', WOOD) +
    rope(70) +
    rope(130) +
    part('M58 96 C58 84 142 84 142 96 V128 H58 Z', tone) +
    part('M54 126 H146 V140 H54 Z', accent) +
    both(flowerAt(52, 30, 1, TONES.pink)) +
    flowerAt(100, 28, 1.2, TONES.yellow),
  arch: (tone) => {
    // Roses alternate by index: even ones are white at scale 1.2, odd ones take the tone at 1.5.
    const roses = [
      [26, 150],
      [24, 112],
      [34, 76],
      [60, 46],
    ].map(([x, y], index) => flowerAt(x, y, index % 2 ? 1.5 : 1.2, index % 2 ? tone : TONES.white));
    // The hedge is one path stroked at width 26 and again at 21, so 2.5 of the darker line shows
    // along each side. Both strokes need the same path.
    return (
      stroke('M28 182 V96 C28 16 172 16 172 96 V182', LEAF.line, 26) +
      stroke('M28 182 V96 C28 16 172 16 172 96 V182', LEAF.base, 21) +
      stroke('M24 170 V96 C26 28 90 26 100 30', LEAF.light, 5, 0.8) +
      both(roses.join('')) +
      flowerAt(100, 34, 1.7, tone)
    );
  },
  bridge: () =>
    oval(100, 176, 92, 12, '#3F92B4', 0.3) +
    part('M4 168 C40 112 160 112 196 168 L178 180 C150 142 50 142 22 180 Z', WOOD) +
    [30, 64, 100, 136, 170]
      .map((x) => {
        // Foot of a post on the curved deck, taken from a parabola. At x 100 it is 128, and at x
        // 30 it is 128 + (70 / 96)² × 42, about 150. The upper edge of the deck has its highest
        // point at 126, so a change to the deck's curve needs new numbers here.
        const foot = 128 + ((x - 100) / 96) ** 2 * 42;
        // The post runs from 38 above the foot to 6 below it, so that it overlaps the deck. In the
        // middle its top is at 90, where the handrail, painted later, passes at 89 and covers it.
        return part(`M${x - 5} ${foot + 6} V${foot - 38} H${x + 5} V${foot + 6} Z`, WOOD);
      })
      .join('') +
    stroke('M26 122 C60 78 140 78 174 122', WOOD.line, 10) +
    stroke('M26 122 C60 78 140 78 174 122', WOOD.light, 5.4),
  // The cords end at y 156, and the basket that starts at 154 is painted over their ends.
  airBalloon: (tone, accent) =>
    part(
      'M100 6 C160 6 178 62 152 98 C140 114 126 126 120 138 H80 C74 126 60 114 48 98 C22 62 40 6 100 6 Z',
      tone,
    ) +
    part('M100 6 C128 10 136 70 112 138 H88 C64 70 72 10 100 6 Z', accent, ['#fff', accent.light]) +
    stroke('M52 52 C56 34 66 24 76 20', '#fff', 6, 0.7) +
    stroke('M84 138 L88 156 M116 138 L112 156', WOOD.line, 2.6) +
    part('M80 154 H120 L115 182 H85 Z', WOOD) +
    stroke('M82 163 H118 M84 172 H116', WOOD.line, 2, 0.5),
  balloons: (tone, accent) =>
    [
      [62, 66, tone],
      [138, 74, accent],
      [100, 42, TONES.pink],
    ]
      .map(([x, y, colour]) => {
        // The tuples mix numbers with tones, so their items have a union type. `Number` and the
        // cast to `Tone` only satisfy the compiler; the values stay the same.
        const left = Number(x);
        const top = Number(y);
        // Each string starts 36 below its balloon's centre, where the knot then covers it, and all
        // of them meet at 100, 178.
        return (
          stroke(`M${left} ${top + 36} C${left} ${top + 70} 100 120 100 178`, WOOD.line, 2.4) +
          place(
            part('M0 38 C-46 16 -36 -36 0 -36 C36 -36 46 16 0 38 Z M-6 44 L0 36 L6 44 Z', colour as Tone) +
              stroke('M-20 -8 C-18 -18 -12 -24 -6 -26', '#fff', 5, 0.8),
            { x: left, y: top },
          )
        );
      })
      .join(''),
  carriage: () => {
    const pumpkin: Tone = { light: '#FFD08A', base: '#FFA94D', dark: '#EE8A2B', line: '#A85A14' };
    // The wheel is drawn around 0, 0 so that one string serves for both places. With its centre at
    // y 154, radius 25 and half the rim's width of 5, it reaches 181.5 and so touches the ground
    // at 180.
    const wheel =
      disc(0, 0, 25, TONES.cream.light, WOOD.line, 5) +
      stroke('M-20 0 H20 M0 -20 V20 M-14 -14 L14 14 M-14 14 L14 -14', WOOD.line, 3) +
      disc(0, 0, 6, TONES.yellow.base, TONES.yellow.line);
    return (
      part('M100 32 C176 26 196 96 172 134 C150 158 50 158 28 134 C4 96 24 26 100 32 Z', pumpkin) +
      stroke('M70 38 C44 70 44 116 64 148 M130 38 C156 70 156 116 136 148', pumpkin.line, 2.6, 0.5) +
      part('M78 142 V88 C78 60 122 60 122 88 V142 Z', TONES.cream) +
      part('M94 32 C92 16 100 6 114 4 C112 16 112 24 110 32 Z', LEAF) +
      stroke('M104 12 C128 -4 146 12 136 28', LEAF.dark, 4) +
      place(wheel, { x: 50, y: 154 }) +
      place(wheel, { x: 150, y: 154 })
    );
  },
  // `size` is half the width of a stone. A curve rises only three quarters as far as its control
  // points, so the stone of size 40 at y 164 reaches from 149 to about 178 and stays above the
  // ground line.
  stones: () =>
    [
      [58, 164, 40],
      [128, 146, 44],
      [72, 118, 36],
      [140, 104, 30],
    ]
      .map(([x, y, size]) =>
        shape(
          `M${x - size} ${y} C${x - size} ${y - size * 0.5} ${x + size} ${y - size * 0.5} ${x + size} ${y} C${x + size} ${y + size * 0.46} ${x - size} ${y + size * 0.46} ${x - size} ${y} Z`,
          [STONE.light, STONE.base],
          STONE.line,
        ),
      )
      .join('') +
    flowerAt(98, 166, 0.8, TONES.pink) +
    flowerAt(34, 128, 0.8, TONES.yellow),
  mailbox: (tone) =>
    stroke('M100 182 V112', WOOD.line, 18) +
    stroke('M100 180 V112', WOOD.base, 12) +
    part('M52 116 V74 C52 46 96 46 96 74 V116 Z', tone, tone.dark) +
    part('M74 52 H130 C150 52 152 74 152 80 V116 H96 V74 C96 60 88 52 74 52 Z', tone) +
    part('M62 80 H86 V98 H62 Z', TONES.white, '#FFF9EA', 2) +
    stroke('M62 81 L74 91 L86 81', INK, 2) +
    part('M128 66 V38 H150 V50 H134 V66 Z', TONES.pink, undefined, 2.2),
  // The cloth is painted over the tops of the legs, and teapot and cake come last so that they
  // stand on the table.
  table: (tone, accent) =>
    part('M30 182 L44 116 H56 L46 182 Z M170 182 L156 116 H144 L154 182 Z', WOOD) +
    part(
      'M10 104 C10 86 190 86 190 104 C190 112 186 132 182 140 C170 132 160 146 146 138 C132 146 118 146 100 140 C82 146 68 146 54 138 C40 146 30 132 18 140 C14 132 10 112 10 104 Z',
      tone,
    ) +
    `<ellipse cx="100" cy="102" rx="88" ry="15" fill="${accent.light}" stroke="${tone.line}" stroke-width="2"/>` +
    likeness('teapot', 46, 50, 50) +
    emoji('shortcake', 104, 54, 48),
  flowerbed: (tone, accent) => {
    // Five flowers 31 apart. Odd ones sit 14 higher and take the accent, which gives heights of
    // 108, 94, 108, 94 and 108.
    const row = [38, 69, 100, 131, 162].map((x, index) =>
      flowerAt(x, 108 - (index % 2) * 14, 1.7, index % 2 ? accent : tone),
    );
    // The box comes last: its upper edge at 134 covers the lower edge of the leaves at 140.
    return (
      part(
        'M20 140 C12 108 40 96 54 106 C64 84 92 86 100 100 C108 84 138 84 148 106 C162 96 190 108 180 140 Z',
        LEAF,
      ) +
      row.join('') +
      part('M14 134 H186 L178 180 H22 Z', WOOD) +
      stroke('M18 150 H182 M22 166 H178', WOOD.line, 2, 0.45)
    );
  },
  statue: () => {
    const arm = 'M114 98 C128 92 134 76 132 58';
    // The arm is stroked wide and dark before the gown and narrow and light after it. That way its
    // outline does not cross the gown at the shoulder. The star is placed over the end of the arm
    // at 132, 58.
    return (
      part('M46 182 V160 H154 V182 Z M58 160 V146 H142 V160 Z', STONE) +
      both(
        part('M92 96 C62 38 14 44 24 80 C32 102 68 108 92 102 Z', STONE) +
          part('M92 104 C62 104 42 122 54 138 C70 148 90 124 94 110 Z', STONE),
      ) +
      stroke(arm, STONE.line, 12) +
      part('M88 86 H112 L134 146 C118 152 82 152 66 146 Z', STONE) +
      stroke('M88 114 L80 146 M112 114 L120 146 M100 116 V148', STONE.line, 2.4, 0.5) +
      stroke(arm, STONE.light, 7) +
      place(part('M0 -15 L5 -5 L16 -4 L8 4 L10 15 L0 9 L-10 15 L-8 4 L-16 -4 L-5 -5 Z', TONES.yellow), {
        x: 132,
        y: 46,
      }) +
      both(disc(80, 38, 10, [STONE.light, STONE.base], STONE.line, 2.6)) +
      disc(100, 62, 25, [STONE.light, STONE.base], STONE.line, 2.6) +
      part('M74 62 C70 28 130 28 126 62 C118 50 106 54 100 46 C94 54 82 50 74 62 Z', STONE, STONE.base) +
      stroke(
        'M85 66 C88 70 93 70 95 66 M105 66 C107 70 112 70 115 66 M95 75 C98 79 102 79 105 75',
        INK,
        2.4,
      ) +
      both(flowerAt(56, 158, 0.8, TONES.pink))
    );
  },
  flag: (tone, accent) =>
    stroke('M56 182 V20', WOOD.line, 10) +
    stroke('M56 180 V22', WOOD.light, 5) +
    part('M60 28 C92 12 118 46 164 28 L154 66 L164 104 C118 120 92 86 60 102 Z', tone) +
    flowerAt(108, 66, 2, accent) +
    disc(56, 18, 8, TONES.yellow.base, TONES.yellow.line),
  waterLantern: (tone) =>
    oval(100, 176, 72, 14, '#3F92B4', 0.3) +
    oval(100, 110, 70, 64, '#FFF3B0', 0.4) +
    part(
      'M40 160 C30 140 60 136 70 150 C78 132 122 132 130 150 C140 136 170 140 160 160 C140 184 60 184 40 160 Z',
      tone,
    ) +
    part('M68 150 L74 84 C90 76 110 76 126 84 L132 150 C112 160 88 160 68 150 Z', TONES.yellow, [
      '#FFFBE0',
      '#FFDF86',
    ]) +
    stroke('M100 80 V156', TONES.yellow.dark, 2.4, 0.6),
  // The leaf's outline starts and closes at 100, 148, which leaves a wedge open between 164, 122
  // and 186, 130, like the slit in a water lily's leaf.
  raft: () =>
    oval(100, 170, 92, 16, '#3F92B4', 0.3) +
    part('M100 148 L186 130 C206 158 150 182 100 180 C40 180 0 156 22 138 C42 122 130 112 164 122 Z', LEAF) +
    stroke('M100 148 L40 146 M100 148 L70 172 M100 148 L126 174', LEAF.dark, 2.4, 0.5) +
    place(blossom(species(0, '莲')), { x: 74, y: 116, scale: 0.9 }),
  swan: () =>
    oval(100, 174, 84, 14, '#3F92B4', 0.3) +
    part(
      'M24 122 C40 112 52 128 60 132 C76 116 130 108 182 96 C186 138 160 176 108 176 C62 176 32 156 24 122 Z',
      TONES.white,
      ['#fff', '#EDF4FB'],
    ) +
    part(
      'M40 132 C20 104 58 84 46 60 C40 48 24 56 20 66 L8 64 C10 38 38 24 58 38 C86 60 52 96 72 128 Z',
      TONES.white,
      ['#fff', '#EDF4FB'],
    ) +
    part('M22 66 L2 72 L20 56 Z', TONES.yellow) +
    disc(40, 52, 3.4, INK) +
    stroke('M96 134 C120 134 148 124 168 110 M104 150 C126 150 148 142 164 130', '#9FB6CF', 3, 0.8),
  // `y` is the top of a reed's head. The stem ends at `y + 30`, inside the head of height 42 that
  // is painted over it. The feet stand closer together than the heads: x 62 starts from 84.8 and x
  // 142 from 116.8, so the reeds fan out.
  reeds: () =>
    oval(100, 176, 66, 12, '#3F92B4', 0.3) +
    [
      [62, 70, -8],
      [90, 34, -3],
      [116, 54, 4],
      [142, 84, 10],
    ]
      .map(
        ([x, y, lean]) =>
          stroke(`M${100 + (x - 100) * 0.4} 176 C${x - lean} 140 ${x} 110 ${x} ${y + 30}`, LEAF.dark, 5) +
          rounded({ x: x - 8, y, width: 16, height: 42, radius: 8 }, ['#C98F63', '#8E5A3A'], '#6E432A'),
      )
      .join('') +
    part(
      'M92 176 C74 140 50 120 26 114 C44 136 60 158 76 178 Z M108 176 C124 136 150 118 176 108 C160 132 144 156 126 178 Z',
      LEAF,
    ),
  // Four copies of one blade, a quarter turn apart, alternate between accent and tone. They turn
  // around 0, 0, so the hub covers the point where they meet, and the whole is then tilted and set
  // on the post.
  pinwheel: (tone, accent) =>
    stroke('M100 182 V72', WOOD.line, 10) +
    stroke('M100 180 V72', WOOD.light, 5) +
    place(
      [0, 90, 180, 270]
        .map((rotate, index) =>
          place(part('M0 0 L0 -58 C34 -56 44 -32 38 -14 Z', index % 2 ? tone : accent), { rotate }),
        )
        .join('') + disc(0, 0, 8, TONES.yellow.base, TONES.yellow.line),
      { x: 100, y: 70, rotate: 14 },
    ),
  // The flowers lie between the glass and its white bars, so they seem to stand inside.
  dome: (tone) =>
    shape('M20 180 V120 C20 20 180 20 180 120 V180 Z', ['#EAFBFF', '#B5E6F7'], '#5FA3B8') +
    flowerAt(58, 140, 1.7, TONES.pink) +
    flowerAt(146, 146, 1.5, TONES.purple) +
    stroke('M62 178 V70 M138 178 V70 M20 122 H180 M100 46 V122', '#fff', 5) +
    part('M14 126 C10 8 190 8 186 126 L172 124 C172 34 28 34 28 124 Z', tone) +
    part('M82 34 C82 8 118 8 118 34 Z', tone) +
    part('M78 180 V146 C78 118 122 118 122 146 V180 Z', WOOD),
  // The bar without an outline covers the lines of the three discs between y 36 and 64, which
  // joins them into one cloud.
  cloudSwing: (tone, accent) =>
    disc(46, 40, 24, '#fff', '#B9D3EE') +
    disc(154, 40, 24, '#fff', '#B9D3EE') +
    disc(100, 34, 34, '#fff', '#B9D3EE') +
    rounded({ x: 30, y: 36, width: 140, height: 28, radius: 14 }, '#fff') +
    stroke('M60 62 L56 132 M140 62 L144 132', accent.dark, 4) +
    part('M38 126 H162 C166 152 146 160 100 160 C54 160 34 152 38 126 Z', tone) +
    both(flowerAt(56, 126, 1, TONES.pink)),
  // Each cord ends a little below the upper tip of its star, for example at 60 where the middle
  // star begins at 54, so no gap shows. A scale of exactly 1 also marks the star that is yellow;
  // another scale would give it the tone.
  ceilingLamp: (tone) =>
    stroke('M100 4 V60 M52 20 V92 M148 14 V78', WOOD.line, 3) +
    [
      [100, 88, 1],
      [52, 114, 0.72],
      [148, 100, 0.8],
    ]
      .map(([x, y, scale]) =>
        place(
          oval(0, 0, 50, 50, '#FFF3B0', 0.4) +
            part(
              'M0 -34 L10 -11 L35 -9 L16 8 L22 33 L0 19 L-22 33 L-16 8 L-35 -9 L-10 -11 Z',
              scale === 1 ? TONES.yellow : tone,
            ),
          { x, y, scale },
        ),
      )
      .join(''),
  // The columns begin at y 92 and the gable, painted later, reaches down to 94, so their upper
  // edges are hidden.
  temple: (tone) =>
    part('M20 182 V166 H180 V182 Z', STONE) +
    [38, 76, 114, 152]
      .map((x) => part(`M${x - 8} 166 V92 H${x + 8} V166 Z`, TONES.white, ['#fff', '#F3E9DA']))
      .join('') +
    part('M14 94 L100 34 L186 94 Z', tone) +
    flowerAt(100, 74, 1.5, TONES.yellow),
  tower: (tone, accent) =>
    part('M62 182 L72 74 H128 L138 182 Z', TONES.white, ['#fff', '#F6EBDD']) +
    part('M68 110 H132 L133 130 H67 Z M65 150 H135 L136 168 H64 Z', accent) +
    oval(100, 56, 44, 30, '#FFF3B0', 0.6) +
    part('M78 74 V44 H122 V74 Z', TONES.yellow, ['#FFFDE8', '#FFE48A']) +
    part('M66 46 C82 14 118 14 134 46 Z', tone) +
    part('M64 72 H136 V82 H64 Z', tone),
  // The long hand points straight up and the short one to the lower right, so the clock shows
  // about four.
  clockTower: (tone) =>
    part('M60 182 V64 H140 V182 Z', TONES.cream) +
    part('M100 4 C84 22 62 42 46 66 H154 C138 42 116 22 100 4 Z', tone) +
    disc(100, 96, 23, '#fff', WOOD.line, 4) +
    stroke('M100 96 V82 M100 96 L110 101', INK, 3.4) +
    part('M84 182 V152 C84 130 116 130 116 152 V182 Z', WOOD),
};

/**
 * The first match wins, so special words must stand before general ones: 热气球 also contains 气球, and
 * 苹果树 also ends in 树. The toys' words are tried before all of these. `DRAWINGS` has string keys,
 * so the compiler accepts a misspelt kind, and the call in `decoration` would then fail. Some
 * kinds, such as `house`, are drawn by the imported ornaments or toys.
 */
const WORDS: [RegExp, keyof typeof DRAWINGS][] = [
  ...TOY_WORDS,
  [/栅栏|篱笆/, 'fence'],
  [/稻草人/, 'scarecrow'],
  [/兔子花篮/, 'rabbitBasket'],
  [/草莓帐篷/, 'berryTent'],
  [/篝火/, 'campfire'],
  [/石狮/, 'stoneLion'],
  [/蘑菇小凳/, 'toadstool'],
  [/贝壳喷水池/, 'shellFountain'],
  [/喷泉/, 'fountain'],
  [/吊灯/, 'ceilingLamp'],
  [/水上花灯|河灯/, 'waterLantern'],
  [/灯塔/, 'tower'],
  [/路灯|石灯|灯$/, 'lamp'],
  [/苹果树|果树/, 'appleTree'],
  [/樱花树|花树/, 'blossomTree'],
  [/树$/, 'tree'],
  [/云朵秋千/, 'cloudSwing'],
  [/秋千/, 'swing'],
  [/拱门/, 'arch'],
  [/桥/, 'bridge'],
  [/热气球/, 'airBalloon'],
  [/气球/, 'balloons'],
  [/马车/, 'carriage'],
  [/石板|小路/, 'stones'],
  [/邮筒|信箱/, 'mailbox'],
  [/圆桌/, 'table'],
  [/花坛|花圃|花架/, 'flowerbed'],
  [/雕像/, 'statue'],
  [/旗/, 'flag'],
  [/小筏/, 'raft'],
  [/天鹅/, 'swan'],
  [/芦苇/, 'reeds'],
  [/风车/, 'pinwheel'],
  [/花房/, 'dome'],
  [/殿/, 'temple'],
  [/钟楼/, 'clockTower'],
  [/小屋|咖啡屋|驿站/, 'house'],
];

/**
 * The `area` of things in the air, which get no shadow in `standing`.
 */
const AIR = 3;

/** A decoration of a garden, in a space of 200 × 200 with its foot at 100, 180. */
export function decoration(id: number, name: string): string {
  // Seeded with the id alone, so a decoration keeps its colours each time it is drawn.
  const random = new SeededRandom(`decoration${id}`);
  // These expressions are shared between calls. Keep the `g` flag off them, since `test` would
  // then remember its last position and miss matches.
  const kind = WORDS.find(([word]) => word.test(name))?.[1];
  // The first pick is the tone and the second the accent. They are independent, so both can be the
  // same hue.
  if (kind) return DRAWINGS[kind](hueTone(random.pick(HUES)), hueTone(random.pick(HUES)));
  const subject = subjectOf(name);
  const other = pooled('decorations', id);
  // An emoji found through the name stays upright. Only one from the pool, chosen by id, is
  // turned.
  return emoji(subject ?? other.emoji, 18, 20, 164, subject ? 0 : other.turn);
}

/** A decoration with its shadow, as shown on the map. Things in the air have none. */
export function standing(id: number, name: string, area = 1): string {
  return (area === AIR ? '' : oval(100, 180, 84, 13, '#5E8F3C', 0.26)) + decoration(id, name);
}
