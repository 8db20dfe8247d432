import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** An achievement, with sample texts. */
export const AchieveRenderUI = {
  type: 'Box',
  props: { width: 790, height: 116 },
  child: [
    ground('paper', { width: 790, height: 116 }),
    { type: 'Image', props: { skin: 'achievement/medal.png', x: 16, y: 16, width: 80, height: 80 } },
    words('成就名可以预留十个字', { x: 112, y: 14, fontSize: 24, bold: true }),
    words('连续登陆100天！欢天喜地，可喜可贺。解锁成就什么什么名字加载加载', {
      x: 112,
      y: 50,
      width: 470,
      fontSize: 19,
      leading: 5,
      wordWrap: true,
      color: INK.soft,
    }),
    words('成就点数：', { x: 610, y: 46 }),
    words('12', { x: 722, y: 42, fontSize: 28, bold: true, color: INK.good }),
  ],
} as const satisfies ViewDescription;
