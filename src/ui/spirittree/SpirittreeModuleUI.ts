/*
 * Lays out the full screen of the tree: places for crystals in its crown, the level and upgrade at
 * the lower left, the countdown and two watering buttons at the lower right. The countdown, the
 * magnifier, the crystal places and the details start hidden, so the code that uses the view has
 * to show them. Order matters, because later children are drawn over earlier ones: the details
 * come last and cover the rest.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { SCENE } from '../commonUI/nodes';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

const STAGE = { width: 1334, height: 750 } as const;
/**
 * Shared by `boxTime` and `mcGuide1`, so the guide area keeps matching the countdown. Children of
 * `boxTime` count from its own corner, so its ground takes the width and height but not x and y,
 * which would move it by 900 and 540 again.
 */
const TIME = { x: 900, y: 540, width: 410, height: 56 } as const;

/**
 * An empty, hidden place of 80 by 80 pixels for one crystal; it has no picture of its own.
 */
const slot = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, x, y, width: 80, height: 80, visible: false } }) as const;

const pictureButton = <const Name extends string>(name: Name, skin: string, x: number, y: number) =>
  ({ type: 'VelaButton', props: { var: name, skin, x, y, isScale: true } }) as const;

/**
 * The 15 places equal the number at which the rules in `infoPanelUI` say the countdown stops. They
 * form five groups of three, with numbers 5 apart: `ball0`, `ball5` and `ball10` hang together.
 * `ball5` to `ball9` are the first five moved by 51 and 124. `mcGuide2` encloses them all, so
 * moving a place may need a larger guide area; `ball14`, for example, ends at x 1168 and the area
 * at 1170.
 */
export const SpirittreeModuleUI = {
  type: 'View',
  props: STAGE,
  child: [
    { type: 'Image', props: { skin: 'unpack/spirittree/tree.png', ...SCENE } },
    { type: 'Box', props: { var: 'mcGuide2', x: 130, y: 60, width: 1040, height: 560, mouseEnabled: false } },
    slot('ball0', 132, 200),
    slot('ball1', 420, 185),
    slot('ball2', 653, 234),
    slot('ball3', 841, 208),
    slot('ball4', 1022, 274),
    slot('ball5', 183, 324),
    slot('ball6', 471, 309),
    slot('ball7', 704, 358),
    slot('ball8', 892, 332),
    slot('ball9', 1073, 398),
    slot('ball10', 223, 107),
    slot('ball11', 486, 67),
    slot('ball12', 719, 116),
    slot('ball13', 907, 90),
    slot('ball14', 1088, 156),

    button('btnOnekey', '一键收取', 'yellow', { x: 124, y: 520 }),
    ground('window', { x: 24, y: 566, width: 460, height: 168 }),
    { type: 'Image', props: { skin: 'spirittree/badge.png', x: 46, y: 582, width: 72, height: 72 } },
    label('txtLevel', { ...CENTRED, ...outlined('yellow', 30), x: 46, y: 582, width: 72, height: 70 }),
    words('精灵神树', { x: 128, y: 602, fontSize: 30 }),
    {
      type: 'VelaButton',
      props: { var: 'btnTips', skin: 'spirittree/magnifier.png', x: 280, y: 618, visible: false },
    },
    button('btnUpgrade', '升级', 'green', { x: 386, y: 620, width: 140, height: 60 }),
    label('txtNextLvInfo', {
      x: 52,
      y: 660,
      width: 408,
      height: 52,
      fontSize: 19,
      leading: 5,
      color: INK.soft,
      wordWrap: true,
      text: '升级神树可以缩短自动获得结晶的时间，提升家园中所有建筑的等级上限和种植上限',
    }),

    {
      type: 'Box',
      props: { ...TIME, var: 'boxTime', visible: false },
      child: [
        ground('cream', { width: TIME.width, height: TIME.height }),
        { type: 'Image', props: { skin: 'spirittree/clock.png', x: 14, y: 6, width: 44, height: 44 } },
        label('txtTime', { valign: 'middle', x: 66, height: TIME.height, fontSize: 28 }),
        { type: 'Image', props: { skin: 'spirittree/crystal.png', x: 226, y: 6, width: 44, height: 44 } },
        words('神树结晶x1', { valign: 'middle', x: 272, height: TIME.height }),
      ],
    },
    { type: 'Box', props: { ...TIME, var: 'mcGuide1', mouseEnabled: false } },
    pictureButton('btnOne', 'spirittree/btn_water1.png', 998, 652),
    pictureButton('btnTen', 'spirittree/btn_water10.png', 1212, 652),
    words('额外获得', { ...outlined('green', 20), x: 1114, y: 706 }),
    words('神树结晶x2', { ...outlined('pink', 20), x: 1202, y: 706 }),

    pictureButton('btnReward', 'spirittree/btn_reward.png', 1272, 128),
    pictureButton('btnInfo', 'spirittree/btn_info.png', 1272, 226),
    ...screenHead('精灵神树', 'btnClose'),
    {
      type: 'Box',
      props: { ...STAGE, var: 'boxTips', visible: false },
      child: [
        ground('paper', { x: 240, y: 380, width: 420, height: 190 }),
        words('精灵树详情', { ...CENTRED, x: 240, y: 400, width: 420, fontSize: 26 }),
        words(
          '    精灵神树是神秘花园的核心，提升精灵神树可以更快地获得神树结晶，并提升家园建筑的等级上限。',
          {
            x: 266,
            y: 446,
            width: 368,
            leading: 8,
            wordWrap: true,
          },
        ),
      ],
    },
  ],
} as const satisfies ViewDescription;
