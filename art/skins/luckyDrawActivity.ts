/*
 * Draws the skins of the wish event: two showcase pages, a portrait for each of two roles, draw
 * buttons, gift packs and captions. Names, mottos and prices come from the game's tables, and the
 * shown roles, suits and ticket come from the rules. Gates, niches, posies and name bands are
 * drawn round the point 0, 0 and moved into place by their callers. Tones and positions are
 * matched to roles and suits by index, so these lists must stay equally long.
 */
import { DRAW_TICKET, SHOWN_ROLES, SHOWN_SUITS } from '#rules/luckyDrawActivity';
import { SeededRandom } from '#rules/random';
import { hueTone, TONES, type Tone, type ToneName } from '../colour';
import { figure } from '../compositions';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import { BLOSSOMS, ring } from '../nature/blossoms';
import { headline, iconOfItem, inset, line, lit, loose, thing } from '../offers';
import { role } from '../people/cast';
import { button, caption, icon, type Recipe, round, type SkinBook, size } from '../recipes';
import { beams, halo, leaf, twinkle } from '../spiritTree';
import { clipped, type Drawing, disc, nested, oval, place, rounded, shape } from '../svg';
import { fieldsOf, nameOf } from '../tables';

const { yellow: GOLD } = TONES;
/**
 * Two role tones and three suit tones, in the order of SHOWN_ROLES and SHOWN_SUITS. An extra id in
 * the rules would find no tone and no place here.
 */
const ROLE_TONES = [hueTone(48), TONES.purple];
const SUIT_TONES = [hueTone(55), hueTone(340), TONES.blue];
/** Horizontal middle of each figure in the showcase. The view has its buttons at the same positions. */
const [ROLE_PLACES, SUIT_PLACES] = [
  [400, 1020],
  [370, 710, 1050],
];
/**
 * A function, not a finished drawing: drawing calls it to get the icon, while packCaption hands it
 * to inset uncalled.
 */
const ticket = iconOfItem(DRAW_TICKET);

/**
 * The outline grows with the letters, by 0.08 of their size: 72 gives 5.76 and 60 gives 4.8.
 */
const shining = (text: string, x: number, baseline: number, textSize: number, tone: Tone) =>
  lettering(text, x, baseline, {
    size: textSize,
    fill: ['#FFFFFF', '#FFFFFF', GOLD.light],
    line: tone.line,
    lineWidth: textSize * 0.08,
    spacing: 2,
  });

// Round the point 0, 0

const posy = (tone: Tone) =>
  [-70, 40, 150].map((rotate) => place(leaf(), { rotate, scale: 1.7 })).join('') +
  place(BLOSSOMS.round(tone), { scale: 0.62 });

/**
 * The band reaches 25 above and below its origin. The name gets 30 less than the band's width,
 * which keeps it off the round ends.
 */
const nameBand = (name: string, width: number, tone: Tone) =>
  rounded({ x: -width / 2, y: -25, width, height: 50, radius: 25 }, [tone.base, tone.dark], GOLD.light, 3) +
  captionText(name, 0, 10, 30, tone, width - 30);

/** A full moon in a golden ring, with a role in front of it. */
function moonGate(roleId: number, tone: Tone, radius: number): string {
  // The figure is 2.16 radii high and height / 1.5 wide, so starting at -height / 3 centres it.
  // With a radius of 196 it is about 423 by 282 and spans -235 to 188: the top rises above the
  // moon, and the feet end just inside its lower edge.
  const height = radius * 2.16;
  const rim = radius + 14;
  // The order is the painting order, from the glow at the back to the figure in front of the
  // flowers.
  return [
    halo(radius * 1.32, tone.light),
    disc(0, 0, radius, [tone.base, tone.light, '#FFFFFF'], GOLD.base, 7),
    beams(radius, '#FFFFFF') + disc(0, 0, rim, 'none', GOLD.light, 2),
    ring(12, place(twinkle(9, GOLD.light), { y: -rim })),
    ...[-1, 1].map((side) => place(posy(TONES.pink), { x: side * radius * 0.84, y: radius * 0.54 })),
    nested(figure(role(roleId)), -height / 3, -radius * 1.2, height / 1.5, height),
  ].join('');
}

/** An arched niche for a figure. */
function niche(tone: Tone): string {
  const arch = 'M-148 200 V-70 C-148 -170 -70 -212 0 -226 C70 -212 148 -170 148 -70 V200Z';
  // The niche holds no figure. The beams are given a reach of 270, beyond the arch's farthest
  // corner at about 249, and are therefore clipped to the same path. The star at -226 sits on the
  // tip of the arch.
  return [
    halo(250, tone.light, 0.7),
    shape(arch, [tone.base, tone.light, '#FFFFFF'], GOLD.base, 7),
    clipped(beams(270, '#FFFFFF'), `<path d="${arch}"/>`),
    oval(0, 170, 104, 15, tone.base, 0.5),
    place(halo(30, GOLD.light) + twinkle(20, GOLD.light), { y: -226 }),
    ...[-1, 1].map((side) => place(posy(tone), { x: side * 136, y: 190, scale: 0.9 })),
  ].join('');
}

/** A page of the showcase, in the coordinates of its box. */
function page(left: number, width: number, body: string): Drawing {
  // The seed is the page's width, so a page gets the same stars on each drawing. Every star takes
  // its size, x and y from this one generator in that order, and an additional call would shift
  // all that follow.
  const random = new SeededRandom(width);
  const stars = Array.from({ length: 26 }, () =>
    place(twinkle(random.between(4, 11), GOLD.light), {
      x: random.between(150, 1290),
      y: random.between(80, 590),
    }),
  );
  // The view starts at left, so bodies keep the box's coordinates and need no shift. With left at
  // -144 and a width of 1450, the visible range is -144 to 1306, which contains every star.
  return { width, height: 750, view: [left, 0, width, 750], body: stars.join('') + body };
}

function roles(): Drawing {
  // The name band is placed relative to the gate: 196 below its centre at 316 is 512 on the page,
  // at the lower edge of the moon.
  const gates = SHOWN_ROLES.map((id, index) => {
    const tone = ROLE_TONES[index];
    const name = place(nameBand(nameOf('characterId', id), 290, tone), { y: 196 });
    return place(moonGate(id, tone, 196) + name, { x: ROLE_PLACES[index], y: 316 });
  });
  // One letter to a row, with baselines at 200, 280, 360 and 440. The column at x 710 is halfway
  // between the two figures at 400 and 1020.
  const title = [...'日月同辉'].map((letter, row) => shining(letter, 710, 200 + row * 80, 72, TONES.pink));
  const note = ['祈愿得角色与精灵', '即可绽放新姿态'].map((text, row) =>
    captionText(text, 710, 500 + row * 32, 23, TONES.purple),
  );
  return page(-144, 1450, [...gates, ...title, ...note].join(''));
}

function suits(): Drawing {
  // Unlike roles, this draws just the niches and names, without figures. The band's centre, 200
  // below 314, lies on the foot of the arch and covers that edge.
  const niches = SHOWN_SUITS.map((id, index) => {
    const tone = SUIT_TONES[index];
    const name = place(nameBand(nameOf('suits', id), 200, tone), { y: 200 });
    return place(niche(tone) + name, { x: SUIT_PLACES[index], y: 314 });
  });
  return page(-84, 1523, niches.join(''));
}

/** A role on the left, and its name and motto above the place for its skills. */
const portrait =
  (index: number): Recipe =>
  () => {
    const [id, tone] = [SHOWN_ROLES[index], ROLE_TONES[index]];
    // Read when the picture is drawn. The assertion only quiets the type checker: a role without a
    // row in the table makes the destructuring throw.
    const { name, roleDesc } = fieldsOf('characterId', id)!;
    const words =
      shining(name, 928, 166, 60, tone) + lettering(roleDesc, 928, 224, { size: 25, fill: GOLD.light });
    return { width: 1308, height: 750, body: place(moonGate(id, tone, 254), { x: 350, y: 386 }) + words };
  };

/** A button that shows the price of the draw. */
function drawing(text: string, tickets: number, tone: ToneName): Recipe {
  return (room) => {
    // The fixed size comes after the spread so that it overrides the size in room. The icon and
    // price below are placed for 220 by 92 and would not follow another size.
    const { width, height, body } = button(tone)({ ...room, width: 220, height: 92 });
    const price = nested(ticket(), 68, 45, 32, 32) + captionText(`x${tickets}`, 126, 70, 22, TONES[tone]);
    return { width, height, body: body + captionText(text, width / 2, 42, 30, TONES[tone]) + price };
  };
}

/** A pack at the window's edge, with its price. */
const pack = (productId: number, subject: string, tone: ToneName) =>
  size(
    140,
    160,
    loose(
      () => place(halo(70, TONES[tone].light) + beams(70, GOLD.light), { x: 70, y: 70 }),
      thing(subject, 24, 12, 92),
      () => captionText('心愿礼包', 70, 118, 26, TONES[tone]),
      () =>
        rounded({ x: 30, y: 126, width: 80, height: 30, radius: 15 }, [GOLD.light, GOLD.base], GOLD.line, 2),
      () =>
        lettering(`${fieldsOf('rechargeShopOffical', productId)!.cost}元`, 70, 149, {
          size: 22,
        }),
    ),
  );

/**
 * The ticket counts given to drawing, 1 and 10, are just printed on the buttons as x1 and x10.
 */
export default {
  'unpack/roles': roles,
  'unpack/suits': suits,
  'unpack/role1': portrait(0),
  'unpack/role2': portrait(1),
  left: size(64, 64, round('left', 'yellow')),
  right: size(64, 64, round('right', 'yellow')),
  restTime: loose(
    (width, height) =>
      rounded(
        { x: 2, y: 2, width: width - 4, height: height - 4, radius: 22 },
        '#2C2958',
        GOLD.light,
        2,
        0.8,
      ),
    () => likeness('hourglass-not-done', 14, 9, 30),
    () => lettering('活动剩余时间', 120, 32, { size: 23, fill: GOLD.light }),
  ),
  reward6: pack(21, 'wrapped-gift', 'pink'),
  reward68: pack(22, 'gem-stone', 'blue'),
  packCaption: lit(
    'purple',
    [0.16, 0.5],
    inset(ticket, 34, 14, 100),
    headline('把心愿装进口袋', 320, 62, 40, 'pink'),
    line('每位花园主人限购一次', 320, 104, 24),
  ),
  preview: size(100, 100, icon('trophy', '奖励预览')),
  notice: caption('适度游戏益脑，理性消费安心', 'purple', 22),
  onceCaption: caption('许一个小小的心愿', 'purple', 22),
  tenCaption: caption('限定套装不会重复', 'pink', 22),
  once: drawing('祈愿一次', 1, 'blue'),
  ten: drawing('祈愿十次', 10, 'yellow'),
  clickAnyWhere: caption('点击任意位置关闭', 'pink', 26),
} satisfies SkinBook;
