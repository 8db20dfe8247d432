// Pages of the VIP levels. Their figures come from the tables and rules that the server uses.
import { LOOK_CONDITION } from '#rules/clothSave';
import { vipDonations } from '#rules/family';
import { vipGrowthSpeed } from '#rules/growth';
import type { Pair } from '#rules/Pair';
import { INK, TONES } from '../colour';
import { figure } from '../compositions';
import type { PathRule } from '../draw';
import { iconOf, item, suit } from '../emblems';
import { itemFrame } from '../interface/frames';
import { captionText, lettering, textWidth } from '../lettering';
import { likeness } from '../likeness';
import { inSuit, sexOf } from '../people/cast';
import { type Drawing, disc, nested, rounded } from '../svg';
import { allRows, fieldsOf, nameOf } from '../tables';

const [WIDTH, HEIGHT] = [880, 490];
/** Horizontal middle of the left and the right half. */
const [LEFT, RIGHT] = [160, 600];
/**
 * Distance between the middles of neighbouring gifts. Names are kept 8 px narrower so that they
 * don't run together.
 */
const SLOT = 132;

/**
 * An id counts as a suit when the suits table has a name for it. Other ids are looked up as items.
 */
const isSuit = (id: number) => nameOf('suits', id) !== '';

/**
 * Returns two to four lines, as the last two appear only above zero. The level must have a row in
 * `vipLevel`.
 */
function privilegesOf(level: number): string[] {
  const speed = vipGrowthSpeed(fieldsOf('vipLevel', level)!.privilege);
  // Slots add up over the levels: with conditions at levels 2, 5 and 8, level 6 counts two.
  const looks = allRows('clothSave').filter(
    ({ condition }) => condition.v1 === LOOK_CONDITION.VIP && condition.v2 <= level,
  ).length;
  return [
    '专属VIP标识，服装店部分商品享折扣',
    `每日家族捐献次数 +${vipDonations(level)}`,
    ...(looks > 0 ? [`形象保存栏位 +${looks}`] : []),
    ...(speed > 0 ? [`花朵成长加速 ${speed}%`] : []),
  ];
}

/**
 * Here x is the middle of the gift, so the frame of 104 starts at x - 52 and the icon of 84 at x -
 * 42.
 */
function gift({ v1: id, v2: count }: Pair, x: number, sex: number): string {
  const { name, quality } = fieldsOf(isSuit(id) ? 'suits' : 'itemBag', id)!;
  // The amount is placed by its middle. Taking off half its width keeps the right edge at x + 44,
  // however many digits it has.
  const amount = `×${count}`;
  return (
    nested(itemFrame({ width: 104, height: 104, corner: 24 }, quality), x - 52, 332) +
    nested(iconOf(isSuit(id) ? suit(id, sex) : item(id)), x - 42, 338, 84, 84) +
    captionText(amount, x + 44 - textWidth(amount, 19, 1.5) / 2, 426, 19, TONES.wood) +
    lettering(name, x, 460, { size: 19, maxWidth: SLOT - 8 })
  );
}

/** Shows the suit of this level, or of the next level that has one. */
function model(level: number, sex: number): string {
  // One entry for each suit among the rewards, in table order. Rewards that are plain items drop
  // out.
  const suits = allRows('vipReward').flatMap((row) =>
    row.reward.filter(({ v1 }) => isSuit(v1)).map(({ v1 }) => ({ level: row.level, id: v1 })),
  );
  // With suits at levels 3 and 6, level 4 shows the one of 6, and the caption names level 6 too.
  // This needs rows in ascending order and a suit at or above the level asked for.
  const next = suits.find((each) => each.level >= level)!;
  return (
    disc(LEFT, 230, 140, '#ffffff99') +
    nested(figure(inSuit(next.id, sexOf(sex))), LEFT - 145, 8, 290, 435) +
    captionText(`VIP${next.level}专属「${nameOf('suits', next.id)}」`, LEFT, 468, 23, TONES.purple, 300)
  );
}

function page(sex: number, level: number): Drawing {
  const { reward } = fieldsOf('vipReward', level)!;
  const { cost } = fieldsOf('vipLevel', level)!;
  // Four lines, the largest number, stand at 150, 186, 222 and 258, inside the white panel that
  // ends at 276. Adding half the text width aligns their left edges at 406.
  const lines = privilegesOf(level).map((text, index) => {
    const y = 150 + index * 36;
    return (
      likeness('star', 372, y - 21, 24) + lettering(text, 406 + textWidth(text, 23) / 2, y, { size: 23 })
    );
  });
  // Centres the row on the right half: three gifts stand at 468, 600 and 732, two at 534 and 666.
  const gifts = reward.map((pair, index) =>
    gift(pair, RIGHT + (index - (reward.length - 1) / 2) * SLOT, sex),
  );
  const { light, base } = TONES.purple;
  // Later entries cover earlier ones, so the panels come before their text.
  const body = [
    rounded({ x: 2, y: 2, width: WIDTH - 4, height: HEIGHT - 4, radius: 24 }, [light, '#FFF0F3'], base, 3),
    model(level, sex),
    likeness('crown', RIGHT - 190, 8, 64),
    captionText(`VIP${level} 特权`, RIGHT + 10, 62, 46, TONES.yellow),
    lettering(`累计充值${cost}元可达成`, RIGHT, 98, { size: 21, fill: INK }),
    rounded({ x: 332, y: 114, width: 532, height: 162, radius: 18 }, '#ffffffbb'),
    ...lines,
    captionText('等级奖励', RIGHT, 316, 27, TONES.pink),
    ...gifts,
  ];
  return { width: WIDTH, height: HEIGHT, body: body.join('') };
}

export default [
  [/^res\/vipAds\/(woman|man)\/([1-9]|1[0-2])\.png$/, (sex, level) => page(sex === 'man' ? 2 : 1, +level)],
] satisfies PathRule[];
