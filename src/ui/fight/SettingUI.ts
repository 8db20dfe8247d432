/*
 * Lays out the pause dialog as a row of four buttons, each with a caption below it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { words } from '../commonUI/text';
import { popupWindow } from '../commonUI/windowParts';

/**
 * Place counts from 0 and gives x 115, 265, 415 and 565, which leaves 115 at both ends of the
 * dialog's 680. The caption is 140 wide and starts 70 before x, so its middle is at x.
 */
function choice<const Name extends string>(name: Name, skin: string, text: string, place: number) {
  const x = 115 + 150 * place;
  return [
    {
      type: 'VelaButton',
      props: { var: name, skin, x, y: 134, width: 112, height: 112, isScale: true, sound: 'normal' },
    },
    words(text, { x: x - 70, y: 200, width: 140, align: 'center', fontSize: 26 }),
  ] as const;
}

export const SettingUI = {
  type: 'Dialog',
  props: { width: 680, height: 280 },
  child: [
    ...popupWindow('战斗暂停'),
    ...choice('btnSound', 'fight/btn_sound.png', '音效', 0),
    ...choice('btnMusic', 'fight/btn_music.png', '音乐', 1),
    ...choice('btnBack', 'fight/btn_back.png', '继续战斗', 2),
    ...choice('btnExit', 'fight/btn_exit.png', '退出战斗', 3),
  ],
} as const satisfies ViewDescription;
