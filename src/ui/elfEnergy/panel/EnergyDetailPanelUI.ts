/*
 * Describes a help dialog of fixed texts. The rules are plain words, such as one point every two
 * minutes, so they have to be edited by hand when the game's values change.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

const rule = (text: string, line: number) => words(text, { x: 68, y: 220 + line * 46 });

/** Explains elf energy. */
export const EnergyDetailPanelUI = {
  type: 'Dialog',
  props: { width: 700, height: 450 },
  child: [
    ...popupWindow('精灵能量'),
    { type: 'Image', props: { skin: 'elfEnergy/energy.png', x: 52, y: 68, width: 110, height: 110 } },
    words('花精灵的祝福使家园汇聚自然之力，随时间回复增长，用于神树和家园建筑的升级', {
      x: 186,
      y: 90,
      width: 464,
      wordWrap: true,
      leading: 10,
      color: INK.soft,
    }),
    ground('inset', { x: 36, y: 194, width: 628, height: 218 }),
    rule('当能量未满时每隔2分钟恢复1点能量', 0),
    rule('生产建筑和精灵神树升级时都要消耗一定量的精灵能量', 1),
    rule('精灵能量的上限会随着主角等级提升而增加', 2),
    rule('已解锁的能量球可以消耗神叶进行能量补充', 3),
  ],
} as const satisfies ViewDescription;
