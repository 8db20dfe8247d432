import type { ViewDescription } from '#engine/view/ViewDescription';
import { FriendRenderUI } from './render/FriendRenderUI';
import { MessageRenderUI } from './render/MessageRenderUI';

/** A tab under its name. */
const tab = <const Name extends string>(name: Name, skin: string, label: string, x: number) =>
  [
    {
      type: 'Image',
      props: { var: name, skin, x, y: 166, width: 220, height: 60, mouseEnabled: true },
    },
    { type: 'Image', props: { skin: label, x: x + 40, y: 180, width: 140, height: 38 } },
  ] as const;

const EMPTY = { x: 173, y: 34, width: 300, height: 250 } as const;
const list = { x: 344, y: 244, width: 646, height: 335, repeatX: 1, vScrollBarSkin: '' } as const;

/** Who visited a home, and who helped most. */
export const friendHomeMsgModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Image',
      props: {
        skin: 'friendHomeMsg/window.png',
        x: 277,
        y: 112,
        width: 780,
        height: 528,
        sizeGrid: '40,40,40,40',
      },
    },
    { type: 'Image', props: { skin: 'friendHomeMsg/title.png', x: 507, y: 76, width: 320, height: 76 } },
    ...tab('mcTab_0', 'friendHomeMsg/tab_00.png', 'friendHomeMsg/log.png', 356),
    ...tab('mcTab_1', 'friendHomeMsg/tab_10.png', 'friendHomeMsg/ranking.png', 592),
    {
      type: 'Image',
      props: {
        skin: 'friendHomeMsg/inset.png',
        x: 322,
        y: 224,
        width: 690,
        height: 376,
        sizeGrid: '24,24,24,24',
      },
    },
    {
      type: 'List',
      props: { ...list, var: 'listInfo', spaceY: 5 },
      child: [
        { type: 'Message', props: { renderType: 'render', runtime: MessageRenderUI } },
        { type: 'Image', props: { ...EMPTY, var: 'noVisit', skin: 'friendHomeMsg/noVisit.png' } },
      ],
    },
    {
      type: 'List',
      props: { ...list, var: 'listDonate', spaceY: 10 },
      child: [
        { type: 'Friend', props: { renderType: 'render', runtime: FriendRenderUI } },
        { type: 'Image', props: { ...EMPTY, var: 'noRank', skin: 'friendHomeMsg/noRank.png' } },
      ],
    },
    { type: 'Image', props: { skin: 'friendHomeMsg/pet.png', x: 968, y: 500, width: 170, height: 170 } },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', sound: 'normal', skin: 'commonBtn/btn_close.png', x: 1030, y: 132 },
    },
  ],
} as const satisfies ViewDescription;
