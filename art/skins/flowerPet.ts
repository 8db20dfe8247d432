/*
 * Supplies the buttons and bars around a pet and the larger pictures that advertise its year card.
 * The suit, its name, the card's title and its number of privileges come from tables and rules, so
 * these texts follow the data. The suit is looked up while the module loads; the card's own row is
 * read when its picture is drawn.
 */
import { CARD_DAYS, PetCard, productOfCard } from '#rules/flowerPet';
import { TONES, type ToneName } from '../colour';
import { figure } from '../compositions';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import { inSuit } from '../people/cast';
import type { Sex } from '../people/person';
import {
  bar,
  barBack,
  bubble,
  button,
  icon,
  layers,
  panel,
  plate,
  type Recipe,
  ribbon,
  type SkinBook,
  size,
} from '../recipes';
import { cloud } from '../scenes';
import { glow, nested, place, rounded } from '../svg';
import { fieldsOf, nameOf } from '../tables';

/** The suit that comes with the first year card, read from the product that the server delivers. */
const [{ v1: YEAR_SUIT }] = fieldsOf('rechargeShopOffical', productOfCard(PetCard.YEAR))!.extra;
/**
 * Needs the suit from the line above, and serves as the text on the couple's ribbon.
 */
const SUIT_NAME = `「${nameOf('suits', YEAR_SUIT)}」`;

/**
 * The plate comes first, so the slightly smaller icon with its text lies over it.
 */
const roundButton = (name: string, text: string, tone: ToneName) =>
  size(116, 116, layers(plate('', tone), size(104, 104, icon(name, text, tone))));

/** A glow, and the cloud under the pet. */
const light: Recipe = () => {
  // Both parts are needed: the definition has to be in the body for the circle's fill to find it
  // by its url.
  const { definition, url } = glow(
    [
      [0, '#FFF6C8', 1],
      [0.6, '#FFFBE6', 0.8],
      [1, '#FFFFFF', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const glints = likeness('sparkles', 30, 110, 48) + likeness('sparkles', 380, 200, 40);
  const body = `${definition}<circle cx="227" cy="227" r="227" fill="${url}"/>${cloud(227, 400, 2, 1)}${glints}`;
  return { width: 454, height: 454, body };
};

/**
 * Later markup covers earlier, so the second figure stands in front and is larger, 390 by 585
 * against 330 by 495. The ribbon comes last, across their feet; its size replaces the room's, and
 * 90 + 380 / 2 puts its middle at 280, half the width.
 */
const couple =
  (behind: Sex, inFront: Sex): Recipe =>
  (room) => ({
    width: 560,
    height: 640,
    body:
      nested(figure(inSuit(YEAR_SUIT, behind)), 230, 20, 330, 495) +
      nested(figure(inSuit(YEAR_SUIT, inFront)), 0, 0, 390, 585) +
      nested(ribbon(SUIT_NAME, 'purple')({ ...room, width: 380, height: 64 }), 90, 570),
  });

/**
 * Card for the extras of the first year card. The view puts the pet on its left, and the content of the gift below the
 * gift.
 */
const extra: Recipe = () => {
  const { name, privilegeDes } = fieldsOf('babyPay', PetCard.YEAR)!;
  const { light: pale, base } = TONES.purple;
  // Laid out from its own corner and moved right by 236 at the end, where 236 + 420 fills the
  // width of 656. The privileges are counted by line breaks, so a text of three lines gives 3, and
  // a trailing break would add one.
  const body = [
    rounded({ x: 2, y: 2, width: 416, height: 342, radius: 20 }, [pale, '#FFF0F3'], base, 3),
    captionText(`首次开通${name}`, 210, 56, 32, TONES.purple),
    likeness('wrapped-gift', 150, 72, 120),
    likeness('sparkles', 96, 96, 48),
    likeness('sparkles', 280, 124, 40),
    lettering(`尊享全部${privilegeDes.split('\n').length}项特权`, 210, 292, {
      size: 25,
    }),
  ];
  // Centred at 113, in the part left of the card, so it is not moved with the card.
  const days = lettering(`有效期 ${CARD_DAYS[PetCard.YEAR]} 天`, 113, 308, { size: 24 });
  return { width: 656, height: 346, body: days + place(body.join(''), { x: 236 }) };
};

export default {
  circle: plate('', 'yellow'),
  feed: size(105, 105, icon('baby-bottle', '喂食', 'yellow')),
  touch: icon('waving-hand', '抚摸', 'yellow'),
  cookie: roundButton('cookie', '饼干', 'yellow'),
  count: panel('dark'),
  follow: roundButton('paw-prints', '跟随', 'green'),
  takeBack: roundButton('house-with-garden', '收回', 'blue'),
  chest: roundButton('wrapped-gift', '宝箱', 'pink'),
  show: button('purple', 'large', 'Mossel特权'),
  track: barBack(),
  bar: size(40, 22, bar('green')),
  level: plate('', 'green'),
  star: icon('star'),
  bubble: bubble(),
  'unpack/light': light,
  'unpack/extra': extra,
  'unpack/male': couple('male', 'female'),
  'unpack/female': couple('female', 'male'),
} satisfies SkinBook;
