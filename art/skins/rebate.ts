/*
 * Builds the skins of a three-day offer from the game's tables, so that prices, names and
 * showpieces come from the data. The product is read when the module loads; `dayCard`, `detail`
 * and `condition` then compose the recipes, and the details enter the map under generated names.
 * Days count from 0 in code and from 1 in the printed text.
 */
import { rowOfDay, SHOP_ID } from '#rules/rebate';
import type { ToneName } from '../colour';
import { headline, iconOfItem, inset, line, lit, loose, model, podium, stamp, thing } from '../offers';
import { caption, icon, layers, panel, type SkinBook, size } from '../recipes';
import { fieldsOf, nameOf } from '../tables';

const DAY_TONES: ToneName[] = ['green', 'pink', 'purple'];

/**
 * The row under `SHOP_ID` must exist: `!` merely quiets the type checker, and the next line reads
 * the reward list while the module loads.
 */
const product = fieldsOf('rechargeShopOffical', SHOP_ID)!;
const [goods] = product.rewardFamale;
const showpieceOf = (day: number) => fieldsOf('rechargeRebate', rowOfDay(day))!.showpiece;

const dayCard = (day: number, subject: string) =>
  size(
    236,
    116,
    lit(
      DAY_TONES[day],
      [0.25, 0.5],
      thing(subject, 14, 12, 92),
      headline(`第${day + 1}天`, 168, 72, 40, DAY_TONES[day]),
    ),
  );

function detail(day: number, sex: number) {
  const tone = DAY_TONES[day];
  const id = showpieceOf(day);
  // A name found among the suits decides the whole card. Without one, the icon gets no sex, the
  // line reads 加赠精灵 and the headline takes its name from `itemBag`.
  const suit = nameOf('suits', id);
  return lit(
    tone,
    [0.24, 0.5],
    inset(iconOfItem(id, suit ? sex : undefined), 10, 8, 104),
    line(suit ? '加赠套装' : '加赠精灵', 178, 34, 22),
    headline(suit || nameOf('itemBag', id), 180, 70, 28, tone),
    thing('magnifying-glass-tilted-left', 218, 80, 32),
  );
}

/**
 * Six pairs of name and recipe for `Object.fromEntries`. Day 1 with sex 2 gives `detail_1_2`,
 * which belongs to the second day.
 */
const details = [...DAY_TONES.keys()].flatMap((day) =>
  [1, 2].map((sex) => [`detail_${day}_${sex}`, size(256, 120, detail(day, sex))]),
);

const condition = (text: string) => size(180, 44, layers(panel('capsule'), caption(text, 'ink', 24)));

export default {
  'unpack/stage': lit('blue', [0.5, 0.48], podium),
  'unpack/woman': model(showpieceOf(0), 1),
  'unpack/man': size(320, 480, model(showpieceOf(0), 2)),
  badge: icon('glowing-star', '超值'),
  threeDays: loose(
    headline(`立得${goods.v2}${nameOf('itemBag', goods.v1)}，连领三天好礼`, 270, 46, 38, 'yellow'),
  ),
  icon_0: dayCard(0, 'seedling'),
  icon_1: dayCard(1, 'tulip'),
  icon_2: dayCard(2, 'bouquet'),
  ...Object.fromEntries(details),
  购买即得: condition('购买即得'),
  明日可领: condition('明日可领'),
  第3天可领: condition('第3天可领'),
  taken: stamp('已领取'),
  '30lijigoumai': caption(`${product.cost}元立即购买`, 'yellow'),
  t_getReward: size(208, 44, caption('领取奖励', 'green')),
  t_tomorrow: caption('明日再来', 'green'),
} satisfies SkinBook;
