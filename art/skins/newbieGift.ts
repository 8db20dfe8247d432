/*
 * Skins for the beginner's gift packs, with the suit and fairy taken from the rules and names from
 * the tables.
 */
import { FAIRY, SUIT } from '#rules/newbieGift';
import type { ToneName } from '../colour';
import {
  bust,
  headline,
  iconOfItem,
  inset,
  line,
  lit,
  loose,
  type Part,
  sheet,
  stamp,
  thing,
} from '../offers';
import { caption, digits, like, type SkinBook, size } from '../recipes';
import { nameOf } from '../tables';

/**
 * The name is looked up as soon as pack is called, so at module load. The subject has to end above
 * the sheet at 198: things end at 188 and items at 194, both centred on 118.
 */
const pack = (productId: number, tone: ToneName, subject: Part) =>
  size(
    236,
    364,
    lit(
      tone,
      [0.5, 0.34],
      headline(nameOf('rechargeShopOffical', productId), 118, 44, 30, tone),
      subject,
      sheet(8, 198, 220, 82),
    ),
  );

/**
 * Without a sex, undefined is passed on, as for the fairy.
 */
const item = (id: number, sex?: number) => inset(iconOfItem(id, sex), 48, 54, 140);

const namePlate = (kind: string, name: string) =>
  loose(sheet(0, 0, 150, 76), line(kind, 75, 28, 20), headline(name, 75, 64, 30, 'purple'));

/**
 * Both versions of item4 belong to product 19 and differ in the sex given for the suit.
 */
export default {
  'unpack/banner': lit(
    'blue',
    [0.5, 0.5],
    headline('花园主人的见面礼', 600, 106, 52, 'yellow'),
    line('每个礼包限购一次', 600, 156, 26),
  ),
  suit1: bust(SUIT, 1),
  suit2: size(200, 228, bust(SUIT, 2)),
  suitName: namePlate('专属套装', nameOf('suits', SUIT)),
  fairy: like(`res/itemIcon/fairySprite/${FAIRY}.png`),
  fairyName: namePlate('觉醒精灵', nameOf('itemBag', FAIRY)),

  item1: pack(16, 'green', thing('droplet', 53, 58, 130)),
  item2: pack(17, 'wood', thing('hammer-and-wrench', 53, 58, 130)),
  item3: pack(18, 'blue', thing('compass', 53, 58, 130)),
  item4_1: pack(19, 'pink', item(SUIT, 1)),
  item4_2: pack(19, 'pink', item(SUIT, 2)),
  item5: pack(20, 'purple', item(FAIRY)),
  yuan: caption('¥', 'yellow', 32),
  font_price: digits('cream', 46),
  taken: stamp('已购买'),
  owned: stamp('已拥有'),
} satisfies SkinBook;
