/*
 * Supplies the cards, title and rules of the memory game. Faces are numbered from 1 in the order
 * of FACES, so mo1 shows the first. The sketch lays two equal faces between two backs, 110 apart
 * and turned from -7.5 to 7.5 degrees.
 */
import { cardBack, cardFace, centred, FACES } from '../miniGame/cards';
import { sparkle } from '../miniGame/flowers';
import { rule, sketch } from '../miniGame/startPanel';
import { ribbon, type SkinBook } from '../recipes';
import { place } from '../svg';

export default {
  ...Object.fromEntries(FACES.map((_, index) => [`mo${index + 1}`, () => cardFace(index + 1)])),
  mcBack: cardBack,
  title: ribbon('翻牌游戏'),
  sketch: sketch(
    () =>
      [cardBack(), cardFace(1), cardFace(1), cardBack()]
        .map((card, index) =>
          place(centred(card), { x: 70 + index * 110, y: 102, rotate: (index - 1.5) * 5 }),
        )
        .join('') +
      sparkle(235, 30, 1.4) +
      sparkle(235, 176),
  ),
  rule1: rule('每次翻开两张牌，一样的就会消除'),
  rule2: rule('不一样的会翻回去，记住它们在哪里'),
  rule3: rule('时间剩得越多，奖励越丰厚'),
} satisfies SkinBook;
