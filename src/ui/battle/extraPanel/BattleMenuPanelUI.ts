/*
 * Describes the pause menu: a shade over the whole stage and a centred window with sound, music,
 * restart and exit.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';
import { FILL, shade } from '../parts';

/**
 * Returns a button and its caption as a pair to be spread into the window. The type parameter
 * keeps the var name as a literal type. The caption's box runs from x - 70 to x + 70; for place 1,
 * x is 265 and the box covers 195 to 335.
 */
function choice<const Name extends string>(name: Name, skin: string, text: string, place: number) {
  const x = 115 + 150 * place;
  return [
    { type: 'VelaButton', props: { var: name, skin, x, y: 134, width: 112, height: 112, isScale: true } },
    words(text, { x: x - 70, y: 200, width: 140, align: 'center', fontSize: 26 }),
  ] as const;
}

export const BattleMenuPanelUI = {
  type: 'View',
  props: FILL,
  child: [
    shade,
    {
      type: 'Box',
      props: { centerX: 0, centerY: 0, width: 680, height: 280 },
      child: [
        ...popupWindow('战斗暂停'),
        ...choice('btnSound', 'battle/sound_on.png', '音效', 0),
        ...choice('btnMusic', 'battle/music_on.png', '音乐', 1),
        ...choice('btnReturn', 'battle/restart.png', '重新开始', 2),
        ...choice('btnExit', 'battle/exit.png', '退出战斗', 3),
      ],
    },
  ],
} as const satisfies ViewDescription;
