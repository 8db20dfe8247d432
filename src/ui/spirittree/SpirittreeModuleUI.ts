import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

export const SpirittreeModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'res/spirittree/tree.png', x: 0, y: 0, width: 1334, height: 750 } },
    { type: 'Box', props: { var: 'mcGuide2', x: 130, y: 60, width: 1040, height: 560, mouseEnabled: false } },
    { type: 'Box', props: { var: 'boxCrystals', width: 1334, height: 750, mouseThrough: true } },
    ground('window', { x: 24, y: 566, width: 480, height: 166 }),
    words('精灵神树  Lv.', { x: 52, y: 594, fontSize: 28 }),
    label('txtLevel', { x: 226, y: 594, fontSize: 28 }),
    label('txtNextLvInfo', {
      x: 52,
      y: 654,
      width: 428,
      height: 60,
      fontSize: 18,
      leading: 6,
      wordWrap: true,
      text: '升级神树可以缩短自动获得结晶的时间，提升家园中所有建筑的等级上限和种植上限',
    }),
    button('btnUpgrade', '升级', 'green', { x: 394, y: 612 }),
    button('btnOnekey', '一键收取', 'pink', { x: 667, y: 684 }),
    {
      type: 'Box',
      props: { var: 'boxTime', x: 900, y: 536, width: 390, height: 60 },
      child: [
        ground('cream', { width: 390, height: 60 }),
        label('txtTime', { ...CENTRED, x: 20, width: 170, height: 60, fontSize: 28 }),
        words('神树结晶x1', { ...CENTRED, x: 200, width: 170, height: 60 }),
      ],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 900, y: 536, width: 390, height: 60, mouseEnabled: false } },
    button('btnOne', '浇灌一次', 'blue', { x: 990, y: 650 }),
    button('btnTen', '浇灌十次', 'yellow', { x: 1200, y: 650 }),
    label('txtFree', { ...CENTRED, ...outlined('blue', 20), x: 890, y: 692, width: 200, text: '本次免费' }),
    words('额外获得神树结晶x2', { ...CENTRED, ...outlined('green', 20), x: 1090, y: 692, width: 220 }),
    button('btnReward', '奖励预览', 'yellow', { x: 114, y: 516 }),
    button('btnInfo', '说明', 'blue', { x: 308, y: 516 }),
    ...screenHead('精灵神树', 'btnClose'),
  ],
} as const satisfies ViewDescription;
