import { caption, frame, icon, like, ribbon, type SkinBook, sign, size, strip } from '../recipes';

/**
 * Qualities 1 to 5 become the keys `bg1` to `bg5`, each with the frame of its quality at 155 by
 * 155.
 */
export default {
  ...Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`bg${quality}`, size(155, 155, frame(quality))])),
  chosen: like('produce/pointer.png'),
  menu: sign('up', 'yellow'),
  putType: strip(icon('seedling'), icon('droplet'), icon('cloud')),
  l_y_xuexi: caption('学习', 'yellow'),
  done: ribbon('制作完成'),
} satisfies SkinBook;
