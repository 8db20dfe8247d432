import { icon, like, panel, plain, type SkinBook, size } from '../recipes';

export default {
  face: icon('smiling-face-with-smiling-eyes'),
  delete: like('commonBtn/btn_close.png'),
  vip: icon('crown'),
  unread: panel('rose'),
  page: icon('cherry-blossom'),
  rotateBg: size(612, 45, plain(undefined, 0.8)),
} satisfies SkinBook;
