/*
 * Result titles for a won and a lost mini game, built with the battle result's title.
 */
import { icon, type SkinBook } from '../recipes';
import { title } from './battleResult';

export default {
  won: title('挑战成功', 'yellow', 'trophy', 'cherry-blossom'),
  lost: title('游戏结束', 'blue', 'cloud-with-rain', 'wilted-flower'),
  clover: icon('four-leaf-clover'),
} satisfies SkinBook;
