/*
 * Lays out a popup with three rules, each marked by a crystal.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The icon starts 9 pixels above the text so that their middles meet. The caller must leave room
 * for wrapping: the long second rule gets 108 pixels, the first 72.
 */
const point = (text: string, y: number) =>
  [
    { type: 'Image', props: { skin: 'spirittree/crystal.png', x: 66, y: y - 9, width: 44, height: 44 } },
    words(text, { x: 118, y, width: 570, fontSize: 25, leading: 12, wordWrap: true }),
  ] as const;

export const infoPanelUI = {
  type: 'View',
  props: { width: 750, height: 400 },
  child: [
    ...popupWindow('神树说明'),
    ground('inset', { x: 40, y: 64, width: 670, height: 296 }),
    ...point('精灵神树每隔一段时间自动凝结出一颗花神结晶', 108),
    ...point('当花神结晶累积至15颗时，倒计时将自动停止，直到结晶被摘取才会继续计时', 180),
    ...point('主动浇灌一次将获得一颗花神结晶', 288),
  ],
} as const satisfies ViewDescription;
