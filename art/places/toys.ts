/*
 * Draws garden decorations as strings of SVG, one function for each, in a shared space about 200
 * units wide with its middle at x = 100. TOY_WORDS ties words in a decoration's name to a key of
 * TOYS, and the function under that key does the drawing. Functions with parameters take a main
 * tone and sometimes an accent; the rest have fixed colours. Parts are joined from back to front,
 * so their order decides what is covered. Shapes passed to both are given for the left side only,
 * and those in the middle are added once, outside it.
 */
import { TONES, type Tone } from '../colour';
import { emoji } from '../emoji';
import { likeness } from '../likeness';
import { disc, oval, place, shape, stroke } from '../svg';
import { cottage, face, pole } from './ornaments';
import { both, flowerAt, INK, STONE } from './trimmings';
import { part, WOOD } from './wood';

const { pink, yellow, blue, purple, cream, leaf, white } = TONES;
const BEAR: Tone = { light: '#EFC08C', base: '#CF9259', dark: '#B57743', line: '#7E4E2A' };

/**
 * The points lie around 0, 0, so x and y set the middle of the star and scaling does not move it.
 */
const star = (x: number, y: number, scale: number) =>
  place(part('M0 -16 L5 -5 L17 -4 L8 4 L11 16 L0 10 L-11 16 L-8 4 L-17 -4 L-5 -5 Z', yellow), {
    x,
    y,
    scale,
  });

/**
 * x and y are the lower left corner. The body is 0.8 of the side in height, and the lid adds 14
 * and juts out by 4 on either side. The ribbon runs over both, so it comes after them, with the
 * bow on top. For 98, 180 and side 66 the body ends at 127.2, the lid at 113.2, and the bow sits
 * at x = 131.
 */
const box = (x: number, y: number, side: number, tone: Tone, bow: Tone) =>
  part(`M${x} ${y} h${side} v${-side * 0.8} h${-side} Z`, tone) +
  part(`M${x - 4} ${y - side * 0.8} h${side + 8} v-14 h${-side - 8} Z`, tone) +
  part(`M${x + side / 2 - 6} ${y} h12 v${-side * 0.8 - 14} h-12 Z`, bow, bow.light, 2) +
  place(part('M0 0 C-30 4 -26 -26 -8 -18 C-2 -14 0 -6 0 0 C0 -6 2 -14 8 -18 C26 -26 30 4 0 0 Z', bow), {
    x: x + side / 2,
    y: y - side * 0.8 - 14,
  });

/**
 * Only mane, tail and saddle take the tone; the body stays white. The legs come first so that the
 * body hides their upper ends, and they are stroked twice, 9 and then 5 wide, to get an outline.
 * Passing undefined for the saddle leaves the fill argument unset so that the line width after it
 * can be given.
 */
const horse = (tone: Tone) =>
  stroke('M-12 18 L-20 34 M14 18 L24 32', white.line, 9) +
  stroke('M-12 18 L-20 34 M14 18 L24 32', '#fff', 5) +
  part(
    'M-28 2 C-18 -8 2 -4 10 -8 C12 -24 16 -34 26 -36 L42 -22 L36 -14 L28 -16 C28 4 26 20 8 20 H-14 C-26 20 -32 12 -28 2 Z',
    white,
  ) +
  stroke('M22 -34 C12 -30 10 -16 6 -8 M-28 4 C-38 6 -38 18 -34 24', tone.dark, 6) +
  part('M-12 -5 C-6 2 2 2 6 -7 L8 8 H-12 Z', tone, undefined, 2) +
  disc(30, -26, 2.4, INK);

/** Toys and funny creatures, in the space of all decorations. */
export const TOYS = {
  // The two bows on the tail are pairs of triangles that meet in a point, at 98, 144 and 104, 166.
  // The accent covers two opposite quarters of the kite, which meet near the crossing of the
  // sticks. The sticks are drawn last to cover the seams.
  kite: (tone: Tone, accent: Tone) =>
    stroke('M92 128 C84 150 112 156 100 186', WOOD.line, 2.6) +
    [144, 166]
      .map((y, i) => part(`M${98 + i * 6} ${y} l-13 -7 v14 Z l13 -7 v14 Z`, accent, undefined, 2))
      .join('') +
    part('M112 16 L160 72 L92 128 L48 60 Z', tone) +
    part('M112 16 L160 72 L104 67 Z M92 128 L48 60 L104 67 Z', accent) +
    stroke('M112 16 L92 128 M48 60 L160 72', WOOD.line, 2.6),
  // The glow lies behind the moon but over the cords, and the cushion comes after the moon so that
  // it seems to lie in its curve. The tone colours the cushion alone.
  moonCradle: (tone: Tone) =>
    stroke('M52 4 V60 M150 4 V74', WOOD.line, 3) +
    oval(100, 100, 84, 76, '#FFF3B0', 0.35) +
    part(
      'M44 44 C16 120 84 182 164 122 C166 118 164 114 158 116 C112 134 70 104 60 44 C58 36 48 36 44 44 Z',
      yellow,
    ) +
    part('M70 102 C86 84 130 92 146 114 C128 128 88 128 70 102 Z', tone, ['#fff', tone.light]) +
    stroke('M42 96 C48 122 66 138 86 144', '#fff', 5, 0.7) +
    star(126, 56, 1.1) +
    star(96, 40, 0.7),
  // The coin reaches down to 77 and the slot begins at 79, so the coin hovers just above it.
  // Moving one means moving the other, along with the shine on the coin.
  piggyBank: () =>
    both(part('M62 156 H84 V180 H62 Z', pink)) +
    part(
      'M100 76 C160 76 172 104 170 124 C168 158 132 168 100 168 C68 168 32 158 30 124 C28 104 40 76 100 76 Z',
      pink,
    ) +
    both(part('M54 92 C42 66 52 58 60 62 C70 64 80 72 84 82 Z', pink)) +
    oval(100, 126, 21, 15, pink.dark) +
    both(oval(93, 126, 3.4, 5, pink.line)) +
    both(disc(68, 112, 5, INK) + oval(56, 126, 8, 5, pink.dark, 0.7)) +
    stroke('M86 82 H114', pink.line, 6) +
    disc(100, 58, 19, [yellow.light, yellow.base], yellow.line) +
    stroke('M94 58 a6 6 0 0 1 12 0', '#fff', 4),
  // Six scallops of 28 fill the roof's edge exactly, from 16 to 184; another number of them needs
  // another width. They come after the poles and hide their upper ends. The horse is drawn after
  // the middle pole and before the roof, so it stands in front of the one and below the other.
  carousel: (tone: Tone, accent: Tone) =>
    part('M22 182 V164 H178 V182 Z', accent) +
    both(stroke('M36 164 V74', yellow.line, 7) + stroke('M36 164 V74', yellow.base, 3.4)) +
    stroke('M100 164 V70', yellow.line, 8) +
    stroke('M100 164 V70', yellow.base, 4) +
    place(horse(tone), { x: 94, y: 124, scale: 1.15 }) +
    part('M100 14 C70 24 34 40 16 66 H184 C166 40 130 24 100 14 Z', tone) +
    part('M100 14 C88 24 76 42 72 66 H128 C124 42 112 24 100 14 Z', white) +
    [0, 1, 2, 3, 4, 5]
      .map((i) => part(`M${16 + i * 28} 66 h28 v8 c0 16 -28 16 -28 0 Z`, i % 2 ? white : tone))
      .join('') +
    disc(100, 12, 7, yellow.base, yellow.line),
  // The pot starts at 142 and the body ends at 146, so the pot has to come later to hide the cut
  // edge. It keeps the outline colour of WOOD and changes only the two lighter shades.
  cactus: () =>
    part(
      'M60 114 H44 C28 114 28 76 42 76 C54 76 52 94 60 94 Z M140 104 H156 C172 104 172 66 158 66 C146 66 148 84 140 84 Z',
      leaf,
    ) +
    part('M62 146 V70 C62 18 138 18 138 70 V146 Z', leaf) +
    stroke('M78 58 V48 M122 58 V48 M100 44 V36 M76 132 V122 M124 132 V122', '#fff', 3, 0.8) +
    face(84) +
    part('M56 142 H144 L134 182 H66 Z', { ...WOOD, light: '#F0B49C', base: '#D98B72' }) +
    part(
      'M66 40 C74 50 126 50 134 40 C128 34 122 34 120 32 L116 10 H84 L80 32 C76 34 72 34 66 40 Z',
      purple,
    ) +
    flowerAt(118, 32, 0.9, pink),
  // The upper box stands at 116, close to the lids of the lower two, which end at 113.2 and 116.4.
  // It comes last so that it covers the bows where they overlap. Changing the side of a lower box
  // changes the height this one needs.
  presents: () =>
    box(98, 180, 66, blue, pink) + box(26, 180, 62, pink, yellow) + box(66, 116, 56, yellow, purple),
  // The ears come before the head, which overlaps them, and the hat comes after the face. Within
  // the hat the crown precedes the brim, so that the brim hides its lower edge.
  bearGardener: (tone: Tone) =>
    both(
      part(
        'M72 150 H96 V180 H66 C58 170 62 156 72 150 Z M66 122 C48 122 36 134 40 146 C50 150 62 146 70 138 Z',
        BEAR,
      ),
    ) +
    part('M64 160 C60 104 140 104 136 160 C124 172 76 172 64 160 Z', BEAR) +
    part('M76 128 H124 L128 164 C112 170 88 170 72 164 Z', tone) +
    flowerAt(100, 146, 1.1, white) +
    both(disc(68, 52, 14, BEAR.base, BEAR.line, 2.6)) +
    disc(100, 82, 39, [BEAR.light, BEAR.base], BEAR.line, 2.6) +
    oval(100, 94, 16, 12, '#FFF1DC') +
    oval(100, 88, 5, 3.6, INK) +
    face(82) +
    part('M70 52 C72 20 128 20 130 52 Z', yellow) +
    part('M44 56 C58 40 142 40 156 56 C142 66 58 66 44 56 Z', yellow) +
    flowerAt(124, 44, 0.9, pink),
  // The eggs are drawn between cloud and nest. Their lower ends reach 110, or 104 for the raised
  // one in the middle, while the rim dips only to about 102, so the nest covers them and they seem
  // to lie inside.
  cloudNest: () =>
    place(
      shape(
        'M-70 20 C-100 20 -100 -16 -66 -18 C-60 -52 -10 -58 4 -32 C24 -50 62 -36 58 -10 C90 -10 92 20 62 20 Z',
        ['#fff', '#EDF4FB'],
        '#B9D3EE',
      ),
      { x: 103, y: 148, scale: 1.06 },
    ) +
    [76, 100, 124]
      .map((x, i) =>
        place(
          shape(
            'M0 -22 C16 -18 18 16 0 18 C-18 16 -16 -18 0 -22 Z',
            ['#fff', [pink, blue, yellow][i].light],
            [pink, blue, yellow][i].dark,
          ),
          { x, y: 92 - (i % 2) * 6 },
        ),
      )
      .join('') +
    part('M48 96 C60 104 140 104 152 96 C156 140 128 150 100 150 C72 150 44 140 48 96 Z', WOOD) +
    stroke(
      'M54 112 L86 124 M70 108 L112 142 M146 112 L110 124 M130 108 L88 142 M94 110 L134 128',
      WOOD.line,
      2.6,
      0.5,
    ),
  // The hill starts at 41 and ends at 133, one unit inside the picture's edges at 40 and 134, so
  // that it does not paint over the outline.
  photo: (tone: Tone) =>
    pole('M62 180 L84 120') +
    pole('M138 180 L116 120') +
    part('M28 40 H172 V146 H28 Z', WOOD) +
    shape('M40 52 H160 V134 H40 Z', ['#BDEBFA', '#F3FCE8'], WOOD.line) +
    shape('M41 118 C70 96 94 112 118 104 C138 98 150 104 159 108 V133 H41 Z', leaf.base) +
    part('M100 118 C60 94 74 62 100 80 C126 62 140 94 100 118 Z', pink) +
    both(flowerAt(30, 42, 1.4, tone) + flowerAt(48, 34, 1, white)),
  // The window is a yellow part with a paler fill of its own, set into the stone after the glow
  // and the housing. The fish comes after the roof and rests on its peak.
  carpLamp: () =>
    part('M60 182 C64 164 136 164 140 182 Z M86 168 L90 130 H110 L114 168 Z', STONE) +
    oval(100, 104, 60, 46, '#FFF3B0', 0.45) +
    part('M72 132 V86 H128 V132 Z', STONE) +
    part('M84 126 V94 H116 V126 Z', yellow, ['#FFFDE8', '#FFE48A']) +
    part('M48 88 C72 80 84 62 100 52 C116 62 128 80 152 88 C150 96 50 96 48 88 Z', STONE) +
    part('M66 34 L50 20 L52 50 Z M64 36 C76 14 116 12 138 34 C118 56 78 56 64 36 Z', pink, [
      '#fff',
      '#FF9C7A',
    ]) +
    disc(122, 31, 3, INK) +
    stroke('M104 24 C98 32 98 38 104 46', '#E0654A', 2.6),
  // The stump's upper edge at 112 is hidden by the ellipse around 110, which forms the table top.
  // Rings and book follow it, otherwise the ellipse would cover them.
  stumpDesk: () =>
    part('M52 180 C62 160 60 130 56 112 H144 C140 130 138 160 148 180 C120 188 80 188 52 180 Z', WOOD) +
    `<ellipse cx="100" cy="110" rx="56" ry="18" fill="#F8DDB0" stroke="${WOOD.line}" stroke-width="2.6"/>` +
    stroke('M66 110 a34 10 0 0 0 68 0 M82 108 a18 5 0 0 0 36 0', WOOD.base, 2.6) +
    part(
      'M100 104 C86 92 70 92 58 98 V66 C70 60 86 60 100 72 C114 60 130 60 142 66 V98 C130 92 114 92 100 104 Z',
      white,
    ) +
    stroke('M100 74 V102 M68 76 L90 80 M68 86 L90 90 M132 76 L110 80 M132 86 L110 90', blue.dark, 2.4, 0.8) +
    both(flowerAt(46, 176, 1.1, pink)),
  // The petals meet at 100, 140. Leaf and stage are drawn over that point, so the petals seem to
  // grow from behind the stage.
  lilyStage: () =>
    oval(100, 172, 92, 16, '#3F92B4', 0.3) +
    both(
      part(
        'M100 140 C60 140 16 120 12 84 C44 84 80 100 100 140 Z M100 140 C66 120 48 80 58 46 C86 64 100 100 100 140 Z',
        pink,
      ),
    ) +
    part('M100 140 C76 100 78 56 100 28 C122 56 124 100 100 140 Z', pink, ['#fff', pink.light]) +
    part('M12 150 C12 128 188 128 188 150 C188 176 12 176 12 150 Z', leaf) +
    part('M44 142 C44 130 156 130 156 142 C156 156 44 156 44 142 Z', cream) +
    both(disc(28, 152, 6, yellow.light, yellow.line) + disc(62, 164, 6, yellow.light, yellow.line)),
  // The pole ends at 64, inside the outline of the fish, which is painted later and hides its tip.
  weathervane: (tone: Tone) =>
    pole('M100 180 V64') +
    stroke('M62 104 H138', WOOD.line, 5) +
    both(disc(60, 104, 7, yellow.base, yellow.line)) +
    part('M42 52 L16 28 C22 44 22 60 16 76 Z', tone) +
    part('M40 52 C66 18 136 18 170 50 C136 80 66 84 40 52 Z', tone) +
    part(
      'M94 34 C92 10 112 2 130 4 C124 16 122 26 118 34 Z M92 62 C86 84 98 96 112 98 C112 84 114 72 112 62 Z',
      white,
    ) +
    disc(146, 44, 4.4, INK) +
    stroke('M126 36 C120 46 120 56 126 66', tone.line, 2.4),
  // The garland is drawn after the board and the posts so that it hangs in front of them. The
  // flowers come later still and sit on it.
  welcome: (tone: Tone) =>
    pole('M50 182 V70') +
    pole('M150 182 V70') +
    part('M22 66 H178 V134 H22 Z', cream) +
    part('M100 124 C66 104 78 78 100 92 C122 78 134 104 100 124 Z', pink) +
    both(stroke('M40 92 H62 M40 108 H66', WOOD.base, 6)) +
    stroke('M20 64 C60 82 140 82 180 64', leaf.dark, 7) +
    both(flowerAt(26, 66, 1.2, tone) + flowerAt(62, 74, 0.9, white)) +
    flowerAt(100, 78, 1.1, tone),
  // Only light, base and line are replaced, so the dark shade is still that of pink. The letter is
  // laid over the finished cottage.
  postOffice: () =>
    cottage({ ...pink, light: '#FF9C8A', base: '#EE5C52', line: '#B23A38' }) +
    part('M78 78 H122 V108 H78 Z', white) +
    stroke('M78 80 L100 97 L122 80', pink.dark, 3),
  // The handle comes before the cup, whose edge covers both of its ends. The bird is drawn around
  // its own 0, 0 and then moved up to the roof as one piece.
  birdCafe: (tone: Tone) =>
    cottage(tone) +
    place(
      part('M-24 8 L-42 2 L-30 18 C-18 32 22 28 24 2 C26 -20 -4 -22 -6 -4 C-8 6 -16 10 -24 8 Z', blue) +
        part('M22 -6 L36 0 L23 6 Z', yellow) +
        disc(11, -5, 3, INK) +
        part('M-12 8 C-4 2 6 4 8 12 C0 20 -10 18 -12 8 Z', blue, blue.dark, 2),
      { x: 132, y: 26, scale: 1.05 },
    ) +
    stroke('M122 100 C136 98 136 84 122 86', white.line, 4) +
    part('M82 82 H122 C122 108 114 112 102 112 C90 112 82 108 82 82 Z', white) +
    part('M102 106 C92 100 94 90 102 95 C110 90 112 100 102 106 Z', pink, pink.base, 1.6),
  // The offsets keep the smaller cottage in place: x = 100 becomes 26 + 74 = 100, and y = 180
  // becomes 47 + 133.2 = 180.2. A different scale needs new offsets. The wings come first, so the
  // cottage hides where they join.
  butterflyInn: (tone: Tone) =>
    both(
      part('M92 96 C60 16 8 12 6 52 C4 88 40 104 92 112 Z', purple) +
        part('M88 118 C40 108 14 122 20 150 C28 174 66 164 88 140 Z', pink) +
        disc(36, 56, 10, '#fff', purple.dark),
    ) + place(cottage(tone), { x: 26, y: 47, scale: 0.74 }),
  // A smaller green heart inside the wooden one leaves the wood visible as a rim. Three flowers
  // are mirrored and the seventh sits alone near the tip.
  heartBed: (tone: Tone, accent: Tone) =>
    part(
      'M100 182 C-16 128 22 62 68 76 C86 80 96 92 100 104 C104 92 114 80 132 76 C178 62 216 128 100 182 Z',
      WOOD,
    ) +
    part(
      'M100 168 C8 122 36 76 70 86 C88 92 96 106 100 118 C104 106 112 92 130 86 C164 76 192 122 100 168 Z',
      leaf,
    ) +
    both(flowerAt(54, 104, 1.5, tone) + flowerAt(82, 106, 1.1, accent) + flowerAt(74, 134, 1.4, tone)) +
    flowerAt(100, 150, 1.4, accent),
  crystalBed: (tone: Tone, accent: Tone) =>
    [
      [52, 100, tone],
      [148, 100, tone],
      [76, 68, accent],
      [124, 76, accent],
      [100, 44, tone],
    ]
      .map(([x, y, colour]) => {
        // The rows mix numbers and tones, so the type checker sees each item as either; hence the
        // conversions here and the casts below. left is the x of the crystal's tip, not of its
        // left side: a tip at 100, 44 gives shoulders at y = 68 and sides at 82 and 118. All
        // crystals end at 150, behind the stone bed that starts at 142.
        const [left, top] = [Number(x), Number(y)];
        return (
          part(`M${left} ${top} l18 24 V150 h-36 V${top + 24} Z`, colour as Tone, [
            '#fff',
            (colour as Tone).base,
          ]) + stroke(`M${left} ${top + 4} V146`, '#fff', 3, 0.8)
        );
      })
      .join('') +
    part('M16 142 H184 L174 182 H26 Z', STONE) +
    both(flowerAt(34, 142, 1.2, accent) + flowerAt(68, 146, 1, white)) +
    flowerAt(100, 142, 1.2, accent),
  /** A stone figure with moss on its head. */
  mossFellow: () =>
    part('M46 182 C34 138 56 104 100 104 C144 104 166 138 154 182 Z', STONE) +
    both(part('M56 152 C64 136 92 138 99 152 C92 164 68 166 56 152 Z', STONE)) +
    part('M56 86 C52 50 76 34 100 34 C124 34 148 50 144 86 C142 116 58 116 56 86 Z', STONE) +
    stroke('M78 82 C81 87 88 87 91 82 M109 82 C112 87 119 87 122 82 M94 94 C97 98 103 98 106 94', INK, 3) +
    both(oval(72, 93, 8, 5, pink.base, 0.5)) +
    part(
      'M52 74 C46 38 74 24 100 24 C126 24 154 38 148 74 C140 82 134 66 126 68 C118 80 110 62 100 64 C90 62 82 80 74 68 C66 66 60 82 52 74 Z',
      leaf,
    ) +
    part('M100 26 C84 24 76 8 82 2 C96 2 104 14 100 26 C104 10 116 6 124 12 C122 24 110 30 100 26 Z', leaf) +
    part('M40 170 C44 156 60 160 66 170 C72 176 70 184 60 183 H42 C34 182 36 174 40 170 Z', leaf) +
    part('M132 120 C140 112 156 122 156 136 C146 134 134 132 132 120 Z', leaf, undefined, 2) +
    flowerAt(126, 44, 0.9, white) +
    flowerAt(58, 172, 0.8, yellow),
  /** A long table under a string of flags. */
  banquet: (tone: Tone, accent: Tone) => {
    const flags = [28, 52, 76, 100, 124, 148, 172].map((x, index) => {
      // Follows the sag of the cord, which is drawn separately as a curve, so both need the same
      // change. At x = 100 the flag hangs at 36 and the cord at 37; at x = 28 the term is 0.64,
      // which gives about 24.5.
      const y = 18 + 18 * (1 - ((x - 100) / 90) ** 2);
      return part(
        `M${x - 9} ${y} H${x + 9} L${x} ${y + 17} Z`,
        [pink, yellow, blue][index % 3],
        undefined,
        2,
      );
    });
    // The back ends at 120 without legs, because the table's cloth, drawn later from 114 down,
    // hides the rest.
    const chair = (x: number) =>
      part(`M${x - 17} 120 V88 C${x - 17} 70 ${x + 17} 70 ${x + 17} 88 V120 Z`, WOOD) +
      disc(x, 88, 5, accent.base, accent.line, 2);
    // The table legs start at 138, behind the cloth, and show only below its scalloped edge. The
    // food comes last so that it stands in front of the chairs.
    return (
      both(pole('M8 182 V14')) +
      stroke('M8 18 Q100 56 192 18', WOOD.line, 2.4) +
      flags.join('') +
      [34, 78, 122, 166].map(chair).join('') +
      both(part('M18 182 V138 H30 V182 Z', WOOD)) +
      part(
        'M4 114 H196 L192 152 C182 160 172 160 164 152 C154 160 142 160 132 152 C122 160 110 160 100 152 C90 160 78 160 68 152 C58 160 46 160 36 152 C28 160 18 160 8 152 Z',
        tone,
      ) +
      part('M4 106 H196 V118 H4 Z', cream, undefined, 2) +
      likeness('teapot', 14, 70, 44) +
      emoji('birthday-cake', 72, 54, 56) +
      emoji('cupcake', 130, 78, 32) +
      emoji('grapes', 160, 80, 30)
    );
  },
};

/**
 * The key type makes a misspelt toy an error, but a toy added to TOYS without a row here still
 * compiles and has no word leading to it. Patterns match anywhere in a name, so one such as 小熊相框
 * fits two rows, and which of them counts depends on how the list is searched.
 */
export const TOY_WORDS: [RegExp, keyof typeof TOYS][] = [
  [/纸鸢|风筝/, 'kite'],
  [/月亮摇篮/, 'moonCradle'],
  [/存钱罐/, 'piggyBank'],
  [/旋转木马/, 'carousel'],
  [/仙人掌/, 'cactus'],
  [/礼物盒/, 'presents'],
  [/小熊/, 'bearGardener'],
  [/鸟巢/, 'cloudNest'],
  [/相框/, 'photo'],
  [/鲤鱼石灯/, 'carpLamp'],
  [/树桩课桌/, 'stumpDesk'],
  [/睡莲舞台/, 'lilyStage'],
  [/风标/, 'weathervane'],
  [/花牌/, 'welcome'],
  [/邮局/, 'postOffice'],
  [/鸟儿咖啡屋/, 'birdCafe'],
  [/蝴蝶驿站/, 'butterflyInn'],
  [/青苔石像/, 'mossFellow'],
  [/长桌宴席/, 'banquet'],
  [/同心花圃/, 'heartBed'],
  [/水晶花坛/, 'crystalBed'],
];
