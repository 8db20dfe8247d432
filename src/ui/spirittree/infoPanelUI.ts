import type { ViewDescription } from '#engine/view/ViewDescription';
import { words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

export const infoPanelUI = {
  type: 'View',
  props: { width: 750, height: 400 },
  child: [
    ...popupWindow('神树说明'),
    ground('inset', { x: 40, y: 70, width: 670, height: 290 }),
    words(
      [
        '· 精灵神树每隔一段时间自动凝结出一颗花神结晶',
        '· 当花神结晶累积至15颗时，倒计时将自动停止，直到结晶被摘取才会继续计时',
        '· 主动浇灌一次将获得一颗花神结晶',
      ].join('\n'),
      { x: 70, y: 90, width: 610, height: 250, fontSize: 26, leading: 22, wordWrap: true, valign: 'middle' },
    ),
  ],
} as const satisfies ViewDescription;
