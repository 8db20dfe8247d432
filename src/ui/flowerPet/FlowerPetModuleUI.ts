/*
 * Lays out the pet screen as plain data: the pet, its care buttons, the chest contents and a panel
 * for the next card that rests at the bottom edge. The larger parts are views of their own, joined
 * in through `runtime`, while the small buttons and labels are listed here. Code reaches the nodes
 * by `var`, the animation by `compId`. `ani1` brings the card panel up, carries the toggle to its
 * top, moves the pet left and hides the care box. `txTime` is a name both here and in
 * PrivilegePanelUI, so look it up on the right view.
 */
import type { PropertyValue, ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { PetPanelUI } from './panel/PetPanelUI';
import { PrivilegePanelUI } from './panel/PrivilegePanelUI';
import { ProgressBarUI } from './panel/ProgressBarUI';
import { RewardPanelUI } from './panel/RewardPanelUI';

/**
 * The tracks of `ani1` find their nodes by these numbers: `target` must equal a node's `compId`,
 * and two nodes must not share a number.
 */
const [PET, PRIVILEGES, TOGGLE, CARE] = [1, 2, 3, 4];
/**
 * Spread this before a button's own values. `btnCookie` sets 129 by 129 after the spread, and the
 * later values win over 116.
 */
const ROUND = { width: 116, height: 116, isScale: true } as const;

/**
 * Goes from `from` to `to` in ten frames, a sixth of a second at the 60 frames a second of `ani1`.
 * Keep `from` equal to the node's place in `props`, or the node jumps when the animation starts.
 * The card panel rests at y 747 and stops at 206, where its height of 541 ends at 747, inside the
 * 750 of the screen.
 */
const slide = (from: number, to: number) => [
  { index: 0, value: from, tween: true },
  { index: 10, value: to },
];
/**
 * Has no `tween`, so the value changes at once on frame 1. That suits `visible`, which has nothing
 * between true and false, and shows the card panel in full from the start of its slide.
 */
const turn = (from: PropertyValue, to: PropertyValue) => [
  { index: 0, value: from },
  { index: 1, value: to },
];

/** The pet, the actions for it, and the panel of its next card, which `ani1` slides in. */
export const FlowerPetModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', compId: PET, props: { var: 'petView', runtime: PetPanelUI, x: 440, y: 80 } },
    {
      type: 'Box',
      compId: CARE,
      props: { var: 'boxCare', x: 960, y: 150 },
      child: [
        { type: 'Box', props: { var: 'feedView', runtime: ProgressBarUI } },
        { type: 'Box', props: { var: 'touchView', runtime: ProgressBarUI, x: 60, y: 150 } },
        {
          type: 'VelaButton',
          props: {
            ...ROUND,
            var: 'btnCookie',
            sound: 'normal',
            skin: 'flowerPet/cookie.png',
            x: 72,
            y: 372,
            width: 129,
            height: 129,
          },
        },
        picture('imgCount', { skin: 'flowerPet/count.png', x: 28, y: 438, width: 88, height: 34 }),
        label('txCookie', { ...CENTRED, x: 28, y: 438, width: 88, height: 34, fontSize: 24 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxBtn', mouseThrough: true },
      child: [
        { type: 'Box', props: { var: 'rewardView', runtime: RewardPanelUI, x: 150, y: 626 } },
        {
          type: 'VelaButton',
          props: { ...ROUND, var: 'btnFollow', sound: 'normal', skin: 'flowerPet/follow.png', x: 74, y: 170 },
        },
        {
          type: 'VelaButton',
          props: { ...ROUND, var: 'btnBox', sound: 'normal', skin: 'flowerPet/chest.png', x: 74, y: 680 },
        },
      ],
    },
    {
      type: 'Box',
      compId: PRIVILEGES,
      props: { var: 'privilegeView', runtime: PrivilegePanelUI, x: 602, y: 747 },
    },
    {
      ...picture('btnShow', {
        skin: 'flowerPet/show.png',
        x: 820,
        y: 692,
        width: 280,
        height: 58,
        mouseEnabled: true,
      }),
      compId: TOGGLE,
    },
    {
      type: 'Box',
      props: { var: 'boxTime', x: 1066, y: 16 },
      child: [
        ground('cream', { width: 252, height: 56 }),
        words('特权剩余', { x: 24, y: 16 }),
        label('txTime', { ...CENTRED, ...outlined('pink', 32), x: 114, width: 90, height: 52 }),
        words('天', { x: 206, y: 16 }),
      ],
    },
    ...screenHead('我的Mossel', 'btnBack'),
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        { target: PRIVILEGES, keyframes: { y: slide(747, 206), alpha: turn(0, 1) } },
        { target: TOGGLE, keyframes: { y: slide(692, 97) } },
        { target: PET, keyframes: { x: slide(440, 99) } },
        { target: CARE, keyframes: { visible: turn(true, false) } },
      ],
    },
  ],
} as const satisfies ViewDescription;
