/*
 * Builds the settings window from five rows: two with sliders for music and sound, three with
 * switches. A row and its control are separate siblings that meet only through the index, so both
 * calls must get the same one.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, outlined, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Taken by position, so this relies on the order in which popupWindow returns its parts.
 */
const [paper, title] = popupWindow('设置');
/**
 * Rows are 70 high and 78 apart: row 0 starts at 66, and row 4 at 66 + 4 * 78 = 378, ending at 448
 * within the 490 of the window.
 */
const top = (index: number) => 66 + index * 78;

const row = (picture: string, text: string, index: number) =>
  ({
    type: 'Box',
    props: { x: 40, y: top(index) },
    child: [
      ground('cream', { width: 560, height: 70 }),
      { type: 'Image', props: { skin: `selfInfo/${picture}.png`, x: 16, y: 9, width: 52, height: 52 } },
      words(text, { x: 82, height: 70, valign: 'middle', fontSize: 26 }),
    ],
  }) as const;

/**
 * Adding 11 centres the 48 high slider in its row, as (70 - 48) / 2 = 11.
 */
const slider = <const Name extends string>(name: Name, index: number) =>
  ({
    type: 'HSlider',
    props: { var: name, skin: 'selfInfo/slider.png', x: 230, y: top(index) + 11, width: 336, height: 48 },
  }) as const;

/** A switch. The second frame is for "on". */
const toggle = <const Name extends string>(name: Name, index: number) =>
  ({
    type: 'Clip',
    props: {
      var: name,
      skin: 'selfInfo/toggle.png',
      clipY: 2,
      x: 470,
      y: top(index) + 11,
      width: 108,
      height: 48,
    },
  }) as const;

/**
 * The closing hint at y 510 lies below the window, whose height is 490.
 */
export const SettingPanelUI = {
  type: 'View',
  props: { width: 640, height: 490 },
  child: [
    paper,
    title,
    row('music', '音乐', 0),
    slider('slideMusic', 0),
    row('sound', '音效', 1),
    slider('slideSound', 1),
    row('notice', '消息通知', 2),
    toggle('clip_notice', 2),
    row('players', '显示其他花园主人', 3),
    toggle('clipHidePlayer', 3),
    row('strangers', '允许陌生人私聊', 4),
    toggle('clipLimitChat', 4),
    words('点击空白处关闭', { ...CENTRED, ...outlined('pink', 24), y: 510, width: 640 }),
  ],
} as const satisfies ViewDescription;
