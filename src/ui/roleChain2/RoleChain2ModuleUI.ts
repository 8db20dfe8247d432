import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { HeartUI } from './HeartUI';

const FIGURE = { scaleX: 0.7, scaleY: 0.7 } as const;
const TAB = { y: 20, width: 120 } as const;

export const RoleChain2ModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxFigure', x: 530, y: 330, mouseEnabled: false },
      child: [
        { type: 'Image', props: { ...FIGURE, var: 'imgRole', anchorX: 0.5, anchorY: 0.5 } },
        { type: 'SkeletonPlayer', props: { ...FIGURE, var: 'spBone', y: 26 } },
        { type: 'Image', props: { var: 'imgName', y: 256, anchorX: 0.5, anchorY: 0.5 } },
      ],
    },
    { type: 'Box', props: { var: 'boxRoles', x: 4, y: 130 } },
    { type: 'Box', props: { var: 'imgRoleVoice', x: 360, y: 100, width: 340, height: 450 } },
    { type: 'VelaButton', props: { var: 'btnLeft', skin: 'roleChain2/left.png', x: 322, y: 330 } },
    { type: 'VelaButton', props: { var: 'btnRight', skin: 'roleChain2/right.png', x: 738, y: 330 } },
    {
      type: 'Box',
      props: { var: 'giftComp', x: 396, y: 634, width: 270, height: 90 },
      child: [
        { type: 'Box', props: { var: 'heart', runtime: HeartUI } },
        button('btnGift', '赠礼', 'pink', { x: 190, y: 42, height: 62 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxSide', x: 814, width: 520, height: 750, mouseThrough: true },
      child: [
        tab('imgTab_0', '约会', { ...TAB, x: 16 }),
        tab('imgTab_1', '羁绊', { ...TAB, x: 136, disabled: true }),
        tab('imgTab_2', '觉醒', { ...TAB, x: 256 }),
        tab('imgTab_3', '情报', { ...TAB, x: 376 }),
        { type: 'Image', props: { skin: 'roleChain2/lock.png', x: 224, y: 24, width: 32, height: 32 } },
        ground('window', { y: 74, width: 512, height: 668 }),
        { type: 'Box', props: { var: 'boxChildCon', x: 26, y: 112 } },
      ],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnChild', skin: 'roleChain2/right.png', x: 806, y: 470, sound: 'bubble' },
    },
    {
      type: 'Box',
      props: { var: 'boxTalk', x: 250, y: 90, visible: false, mouseEnabled: false },
      child: [
        { type: 'Image', props: { ...ground('cream', { width: 275 }).props, var: 'imgTalk' } },
        label('txtTalk', { x: 20, y: 20, width: 235, wordWrap: true }),
      ],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 390, y: 626, width: 290, height: 100, visible: false } },
    { type: 'Box', props: { var: 'mcGuide2', x: 1100, y: 110, width: 200, height: 600, visible: false } },
    ...screenHead('羁绊', 'btnClose'),
  ],
} as const satisfies ViewDescription;
