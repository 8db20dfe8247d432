import { HEAD_KIND } from '#rules/head';
import { squareRound } from './bounds';
import { qualityTone, TONES } from './colour';
import { GOODS } from './goods';
import { wreath } from './interface/wreath';
import { beanCoin, likeness } from './likeness';
import { blossom, loosePetal, type Species, species } from './nature/blossoms';
import { seedBag } from './nature/flower';
import { elementHue, FIRST_SUIT, fairy, inSuit, role, sexOf } from './people/cast';
import { SKIN } from './people/draw';
import { head as bareHead, gaze, LIDS, mouth } from './people/face';
import { HAIRDOS } from './people/hair';
import { FACE_PIECES } from './people/jewellery';
import { type Cut, lookOf } from './people/look';
import { monster } from './people/monster';
import { outfit, person } from './people/person';
import { assemble, type Parts } from './people/slots';
import { clothes, cutOf } from './people/wardrobe';
import { building, greatTree } from './places/building';
import { decoration } from './places/decoration';
import { pooled, subjectOf } from './subjects';
import { clipped, type Drawing, disc, nested, place, shape, sticker, stroke } from './svg';
import { clothesRow, fieldsOf, nameOf } from './tables';

/** A picture that can be shown at any size: SVG elements, and the square of them to show. */
export interface Emblem {
  body: string;
  view: readonly [x: number, y: number, width: number, height: number];
  /** Set for a close-up of skin. It gets no white edge, since it is also placed on a face of the same colour. */
  isSkin?: boolean;
}

/** An emblem as a picture with the white edge of all icons. */
export function iconOf({ body, view, isSkin }: Emblem, size = 100): Drawing {
  const edge = size * 0.08;
  const drawing = { width: size, height: size, view, body };
  const inner = nested(drawing, edge, edge - 2, size - 2 * edge, size - 2 * edge);
  const edged = isSkin ? inner : sticker(inner, size, size, Math.min(1.6, size * 0.018));
  return { width: size, height: size, body: edged };
}

const square = (body: string, size = 100): Emblem => ({ body, view: [0, 0, size, size] });
export const trimmed = (body: string): Emblem => ({ body, view: squareRound(body) });

function thing(name: string, pool: Parameters<typeof pooled>[0], id: number): Emblem {
  const own = GOODS[name];
  if (own) return square(own());
  const subject = subjectOf(name);
  const other = pooled(pool, id);
  return square(likeness(subject ?? other.emoji, 0, 0, 100, subject ? 0 : other.turn));
}

/** Currencies by the last digits of their ids. */
const MONEY: Record<number, string> = {
  1: 'beans',
  2: 'leaf',
  3: 'spirit',
  4: 'hammer-and-wrench',
  6: 'four-leaf-clover',
  7: 'glowing-star',
  9: 'red-heart',
  10: 'rosette',
  12: 'handshake',
  13: 'two-hearts',
  15: 'trophy',
  16: 'paw-prints',
  17: 'crown',
};

/** Own drawings for the garden's coins: a golden bean, a leaf of jade, and a bean full of light. */
const COINS: Record<string, string> = {
  beans: beanCoin(),
  leaf:
    shape(
      'M50 6 C88 20 96 62 62 92 C58 94 54 94 50 94 C46 94 42 94 38 92 C4 62 12 20 50 6 Z',
      ['#D9FBD0', '#7FDB8E', '#3DB27A'],
      '#1F7A55',
      4,
    ) +
    stroke('M50 18 V90 M50 42 L72 30 M50 58 L76 50 M50 42 L28 30 M50 58 L24 50', '#E9FFE6', 4, 0.85) +
    stroke('M26 34 C30 24 36 20 42 18', '#fff', 5, 0.8),
  spirit:
    disc(50, 50, 44, ['#F4ECFF', '#C3A5F0', '#A07FDB'], '#6C4EA3', 4) +
    shape('M50 20 L58 42 L80 50 L58 58 L50 80 L42 58 L20 50 L42 42 Z', ['#fff', '#F0E4FF'], '#8A66C9', 2.4) +
    stroke('M24 36 C28 28 34 23 40 21', '#fff', 5, 0.8),
};

function money(id: number): Emblem {
  const kind = MONEY[id % 100] ?? 'coin';
  return square(GOODS[nameOf('itemBag', id)]?.() ?? COINS[kind] ?? likeness(kind, 0, 0, 100));
}

/** Icon of a blueprint or recipe: a sheet with a picture of its product. */
function recipe(id: number, colours: string[], line: string): Emblem {
  const name = nameOf('itemBag', id);
  const made = name.replace(/(图纸|蓝图|配方)$/, '');
  const sketch = /(图纸|蓝图)$/.test(name)
    ? place(decoration(id, made), { x: 22, y: 18, scale: 0.3 })
    : likeness(subjectOf(made) ?? pooled('goods', id).emoji, 24, 18, 56);
  return square(
    shape('M16 10 H76 L90 24 V92 H16 Z', colours, line, 4) +
      shape('M76 10 V24 H90 Z', '#fff', line, 3) +
      stroke('M26 80 H80', line, 3, 0.5) +
      sketch,
  );
}

const FACE = [66, 18, 268, 268] as const;

/** Close-ups of parts of the face, for pieces that are too small on a whole head. */
const BROWS = [134, 99, 132, 132] as const;
const MOUTH = [172, 190, 56, 56] as const;
const BETWEEN_BROWS = [168, 116, 64, 64] as const;
const CHEEK = [216, 164, 66, 66] as const;

/** Cuts a circle out of a figure, since hair and wings reach beyond the part to show. */
function cutRound(body: string, view: Emblem['view']): Emblem {
  const [x, y, side] = view;
  const radius = side / 2;
  return { body: clipped(body, disc(x + radius, y + radius, radius, '#000')), view };
}

/** Face pieces that would hardly show on a whole head, with the close-up for each. */
const SMALL_IN_FACES = new Map<Cut | undefined, Emblem['view']>([
  [FACE_PIECES.sticker, CHEEK],
  [FACE_PIECES.freckles, CHEEK],
  [FACE_PIECES.mark, BETWEEN_BROWS],
]);

/** Head and shoulders. */
const bust = (body: string) => cutRound(body, FACE);

/** A round portrait on a coloured ground, with a thin ring. Any portrait frame covers the ring. */
export function portrait(id: number): Drawing {
  const tone = qualityTone((id % 5) + 1);
  const face = nested({ width: 116, height: 116, ...bust(assemble(head(id))) }, 2, 8);
  const inside = clipped(disc(60, 60, 56, ['#fff', tone.light]) + face, disc(60, 60, 52, '#000'));
  return { width: 120, height: 120, body: inside + disc(60, 60, 52, 'none', TONES.wood.base, 3.5) };
}

const RARE_FLOWERS = 1301000;

/** Loose petals beside their blossom, since the petals of several flowers have the same pink. */
const petalsOf = (flower: Species) =>
  loosePetal(flower) + place(blossom(flower), { x: 26, y: 34, scale: 0.62 });

/** Icon of a material that comes from a flower: the whole blossom, or a few petals. Rare ones sparkle. */
function flowerGift(id: number, name: string): Emblem {
  const flower = species(id, name);
  const body = /瓣/.test(name) ? petalsOf(flower) : blossom(flower);
  const sparkle = id > RARE_FLOWERS ? likeness('sparkles', 18, -52, 40) : '';
  return trimmed(place(body + sparkle, { x: 200, y: 300 }));
}

/** A head with closed eyes and without hair. */
const hairlessHead = (): Parts => ({ head: bareHead(), lids: LIDS, mouth: mouth('smile') });

const { eyes: OPEN_EYES } = gaze('brown', 'open', false);

/** A round close-up of the face, with parts on it. */
function closeUp(parts: Parts, view: Emblem['view']): Emblem {
  const [x, y, side] = view;
  const radius = side / 2;
  const skin = disc(x + radius, y + radius, radius, [SKIN.light, SKIN.base]);
  return { ...cutRound(skin + assemble(parts), view), isSkin: true };
}

/** Icon of a piece of clothing. Only one of a small pair is shown. Hair and face pieces are shown on a head. */
export function garment(id: number): Emblem {
  const parts = clothes(id);
  const area = SMALL_IN_FACES.get(cutOf(clothesRow(id)));
  if (area) return closeUp({ lids: `<g opacity=".35">${LIDS}</g>`, ...parts }, area);
  // Brows alone could be taken for mouths, and so could closed eyes below them.
  if (parts.brows) return closeUp({ eyes: `<g opacity=".22">${OPEN_EYES}</g>`, ...parts }, BROWS);
  if (parts.mouth) return closeUp(parts, MOUTH);
  if (parts.hairFront) return trimmed(assemble({ ...hairlessHead(), ...parts }));
  if (parts.glasses) {
    // The clothes are so pale that the piece stands out.
    const look = lookOf(['white', 'white', 'silver', 'flower', 'plain'], 0);
    return trimmed(assemble({ ...hairlessHead(), ...outfit(look, [HAIRDOS.bob]), ...parts }));
  }
  return trimmed(parts.earring ?? parts.bracelet ?? parts.anklet ?? assemble(parts));
}

/** Picture of an item. The first digits of the id say what kind of item it is. */
export function item(id: number): Emblem {
  switch (Math.floor(id / 100000)) {
    case 1:
    case 6:
    case 40:
    case 41:
      return garment(id);
    case 2:
      return recipe(id, ['#FFFDF4', '#FCE8C2'], '#B98552');
    case 3:
      return trimmed(decoration(id, nameOf('manageBuildingId', id)));
    case 4:
      return { body: house(id, 3), view: [0, 10, 260, 280] };
    case 7:
    case 8:
      return thing(nameOf('materialBag', id), 'materials', id);
    case 9:
      return flowerGift(id, nameOf('manageBuildingId', id));
    case 13:
      return flowerGift(id, nameOf('materialBag', id));
    case 14:
      return bust(assemble(role(id)));
    case 16:
      return thing('', 'skills', id);
    case 17:
      return monsterEmblem(id);
    case 18:
      return recipe(id, ['#DDF3FF', '#9FD3F2'], '#3F7FA6');
    case 20:
      return square(seedBag(species(id, nameOf('itemBag', id))), 200);
    case 21:
      return suit(id, 1);
    case 23:
      return bust(assemble(fairy(id)));
    case 25:
      return square(wreath(id), 120);
    case 31:
      return bust(assemble(head(id)));
    case 99:
      return money(id);
    default:
      return thing(nameOf('itemBag', id), 'goods', id);
  }
}

/** A portrait that players can choose. Portraits of suits wear the suit, and the first ones look like new players. */
function head(id: number): Parts {
  const row = fieldsOf('userHead', id);
  if (row?.require.v1 === HEAD_KIND.SUIT) return inSuit(row.require.v2, sexOf(row.sex));
  if (row?.require.v1 === HEAD_KIND.LEVEL) return inSuit(FIRST_SUIT, sexOf(row.sex));
  return person(id, row?.name, { sex: row && sexOf(row.sex) });
}

export function monsterEmblem(id: number): Emblem {
  const row = fieldsOf('monsterBase', id);
  return square(monster(id, row?.name ?? '', row && elementHue(row.Identity)), 240);
}

export const suit = (id: number, sex: number): Emblem =>
  cutRound(assemble(inSuit(id, sexOf(sex))), [28, -8, 344, 344]);

/** A building as shown on the map, in a space of 260 × 300. */
export function house(id: number, level: number): string {
  const name = nameOf('manageBuildingId', id);
  if (/树/.test(name)) return greatTree(level, /神树/.test(name) ? TONES.purple : TONES.green);
  return building(id, name, level);
}
