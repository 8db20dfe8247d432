/*
 * Builds the skins of the recharge views: numbered tabs, day cards, banners and a few captions and
 * bars. Tabs and days are made as lists of name and recipe pairs, which the exported map turns
 * into entries. The day cards follow the rows of the `rechargeActivity` table, while sums and item
 * ids come from the rules, so text and pictures change with them.
 */
import { LEAVES } from '#rules/item';
import { ACTIVITY, DAILY_PAYMENT } from '#rules/rechargeActivity';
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
import {
  bar,
  barBack,
  caption,
  digits,
  icon,
  like,
  panel,
  type Recipe,
  type SkinBook,
  size,
} from '../recipes';
import { allRows, nameOf } from '../tables';

const [SEQUENCE_SUIT, RECHARGE_SUIT] = [2100072, 2100073];

/**
 * The position sets the number in the skin name: 连续充值 is second and becomes `tabShow_2` and
 * `tabHide_2`. Reordering the list therefore moves pictures to other tabs.
 */
const TABS = [
  ['单笔充值', 'coin'],
  ['连续充值', 'spiral-calendar'],
  ['累计消费', 'shopping-bags'],
  ['累计充值', 'gem-stone'],
  ['闪耀花宠', 'crown'],
];
/**
 * Taken by position in `days`, so the list must have at least as many tones as the table has
 * sequence rows.
 */
const DAY_TONES: ToneName[] = ['pink', 'yellow', 'green', 'blue', 'purple'];

/**
 * Paints parts over a ground and keeps the ground's size and other fields.
 */
const over =
  (ground: Recipe, ...parts: Part[]): Recipe =>
  (room) => {
    const drawing = ground(room);
    // Ground and parts are given the same room. Of the drawing made by `loose` just the body is
    // used; its width and height are dropped.
    return { ...drawing, body: drawing.body + loose(...parts)(room).body };
  };

const tabs = TABS.flatMap(([name, sign], index) => {
  const subject = thing(sign, 12, 16, 46);
  return [
    [`tabShow_${index + 1}`, lit('yellow', [0.2, 0.5], subject, headline(name, 122, 51, 28, 'yellow'))],
    [`tabHide_${index + 1}`, over(panel('cream'), subject, line(name, 120, 49, 26))],
  ];
});

type Rewards = { v1: number }[];

/** Each day's card shows the first of its rewards. */
const days = allRows('rechargeActivity')
  .filter(({ type }) => type === ACTIVITY.SEQUENCE)
  .flatMap(({ rewardFamale, rewardMale }, index) => {
    // The day is the row's position after filtering, not a field of the row, so the order of the
    // table matters.
    const day = index + 1;
    // The pattern takes the first reward of the list, which therefore must not be empty.
    const card = (tone: ToneName, [{ v1: id }]: Rewards) =>
      size(
        182,
        230,
        lit(tone, [0.5, 0.52], headline(`第${day}天`, 91, 44, 32, tone), inset(iconOfItem(id), 26, 56, 130)),
      );
    const word = (tone: ToneName) =>
      size(150, 40, loose(sheet(0, 0, 150, 40), headline('尚未开启', 75, 29, 24, tone)));
    // Here `sex` is the index in the pair, so 1 in a name stands for `rewardFamale` and 2 for
    // `rewardMale`. The third row gives `open_3_1`, `open_3_2`, their two `lock_3` twins,
    // `openWord_3` and `lockWord_3`.
    return [
      ...[rewardFamale, rewardMale].flatMap((rewards, sex) => [
        [`open_${day}_${sex + 1}`, card(DAY_TONES[index], rewards)],
        [`lock_${day}_${sex + 1}`, card('grey', rewards)],
      ]),
      [`openWord_${day}`, word(DAY_TONES[index])],
      [`lockWord_${day}`, word('grey')],
    ];
  });

/**
 * The parts come last, so they lie over the sheets. 累计充值 passes none and leaves the right end
 * empty.
 */
const banner = (title: string, tone: ToneName, ...parts: Part[]) =>
  lit(
    tone,
    [0.88, 0.5],
    headline(title, 160, 66, 54, tone),
    sheet(316, 24, 360, 44),
    sheet(18, 80, 700, 38),
    ...parts,
  );
/**
 * Reaches from x = 790 to 902, clear of the wider sheet, which ends at 18 + 700 = 718.
 */
const emblem = (name: string) => thing(name, 790, 10, 112);

export default {
  ...Object.fromEntries([...tabs, ...days]),
  flowers: loose(thing('tulip', 0, 44, 68), thing('blossom', 100, 56, 56), thing('wrapped-gift', 40, 26, 84)),

  'unpack/single': banner('单笔充值', 'yellow', emblem('money-bag')),
  'unpack/sequence': banner('连续充值', 'blue', emblem('rainbow')),
  'unpack/spend': banner('累计消费', 'purple', emblem('top-hat')),
  'unpack/recharge': banner('累计充值', 'pink'),
  'unpack/suitFemale': bust(RECHARGE_SUIT, 1),
  'unpack/suitMale': size(146, 166, bust(RECHARGE_SUIT, 2)),

  lock: icon('locked'),
  daily: over(
    panel('paper'),
    line(`每天充值满${DAILY_PAYMENT}元`, 120, 30, 21),
    line(`五天集齐「${nameOf('suits', SEQUENCE_SUIT)}」`, 120, 56, 21),
  ),
  taken: stamp('已领取'),
  buyNeed: caption('单笔充值', 'ink', 26),
  font_RedNum: size(400, 40, digits('pink')),
  yuan: caption('元', 'ink', 26),
  leaf: like(`res/itemIcon/item/${LEAVES}.png`),
  barBack: barBack(),
  bar: bar('green'),
} satisfies SkinBook;
