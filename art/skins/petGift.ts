import { headline, inset, line, lit, loose, type Part, podium, sheet, thing, wearing } from '../offers';
import type { SkinBook } from '../recipes';
import { petPicture } from '../skeletons/pet';

const YEAR_CARD_FORM = 6;
/** The suit that comes with the first year card. */
const SUIT = 2100114;

const PRIVILEGES = [
  ['spiral-calendar', '签到翻倍'],
  ['fast-forward-button', '跳过战斗'],
  ['handshake', '更多好友'],
  ['potted-plant', '更多花位'],
  ['crystal-ball', '精灵能量'],
];

/** The pet in a larger box than usual, since wings and flower reach beyond that one. */
const pet = () => ({
  width: 230,
  height: 230,
  view: [-24, -14, 248, 248] as const,
  body: petPicture(YEAR_CARD_FORM),
});
const withOwner = (sex: number) =>
  loose(inset(wearing(SUIT, sex), 40, 20, 300, 450), inset(pet, -16, 272, 250));

const privileges = PRIVILEGES.flatMap(([sign, text], index): Part[] => {
  const x = 12 + index * 113;
  return [sheet(x, 12, 108, 126), thing(sign, x + 17, 22, 74), line(text, x + 54, 124, 22)];
});

export default {
  'unpack/stage': lit('yellow', [0.5, 0.5], podium),
  'unpack/withWoman': withOwner(1),
  'unpack/withMan': withOwner(2),
  title: loose(headline('闪耀Mossel 陪你一整年', 292, 50, 46, 'purple')),
  privileges: lit('purple', [0.5, 0.5], ...privileges),
} satisfies SkinBook;
