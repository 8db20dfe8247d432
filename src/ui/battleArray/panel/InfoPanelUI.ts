/*
 * Describes a wide drawer with a button, a hint, a pair of signs, a skill list and a tip bubble.
 * The root lets touches through where it is empty, while the window ground takes them. The
 * animation ani1 swaps the poses of the two signs, which it finds by compId. txtEmpty covers part
 * of the list and does not start hidden, so code must toggle it; boxTip does start hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The near pose, at full size. It also supplies the property names that moving() turns into
 * keyframe tracks.
 */
const FRONT = { x: 34, y: 36, scaleX: 1, scaleY: 1, alpha: 1 } as const;
/**
 * The far pose. At 0.65 a sign of 72 is drawn 46.8 wide, down and to the right of the near one.
 */
const BACK = { x: 72, y: 68, scaleX: 0.65, scaleY: 0.65, alpha: 0.6 } as const;
/**
 * The anchor in the middle makes x and y of both poses the centre of a sign, so it shrinks in
 * place instead of towards its corner.
 */
const SIGN = { width: 72, height: 72, anchorX: 0.5, anchorY: 0.5 } as const;

/**
 * Widened to number because FRONT has literal types: BACK, with x 72, would not fit a type that
 * demands 34.
 */
type Pose = Record<keyof typeof FRONT, number>;

/** Moves from one place to the other in ten frames, then rests for ten. */
const moving = (from: Pose, to: Pose) =>
  Object.fromEntries(
    (Object.keys(from) as (keyof Pose)[]).map((property) => [
      property,
      [
        { index: 0, value: from[property], tween: true, tweenMethod: 'quadInOut' },
        { index: 10, value: to[property] },
        { index: 20, value: to[property] },
      ],
    ]),
  );

/** The drawer, wide enough for the widest screens. */
export const InfoPanelUI = {
  type: 'View',
  props: { width: 1673, height: 235.5, mouseThrough: true },
  child: [
    {
      type: 'VelaButton',
      props: {
        var: 'btnShow',
        skin: 'battleArray/btn_l_y_contract.png',
        x: 1420,
        y: 20,
        width: 130,
        height: 50,
        sound: 'normal',
      },
    },
    label('txtHint', { ...outlined('green', 20), ...CENTRED, x: 386, y: 14, width: 900, height: 28 }),
    ground('window', { y: 42, width: 1673, height: 240, mouseEnabled: true }),
    {
      type: 'Box',
      props: { var: 'boxPray', x: 200, y: 70 },
      child: [
        { type: 'Image', compId: 1, props: { ...SIGN, ...BACK, skin: 'battleArray/prayers.png' } },
        { type: 'Image', compId: 2, props: { ...SIGN, ...FRONT, skin: 'battleArray/partners.png' } },
      ],
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnChange',
        skin: 'battleArray/change.png',
        x: 246,
        y: 198,
        width: 104,
        height: 48,
        sound: 'normal',
      },
      child: [{ type: 'Box', props: { y: -110, width: 104, height: 110, mouseEnabled: true } }],
    },
    {
      type: 'List',
      props: {
        var: 'list',
        x: 326,
        y: 62,
        width: 1147,
        height: 169,
        repeatY: 1,
        spaceX: 10,
        hScrollBarSkin: '',
      },
    },
    label('txtEmpty', {
      ...CENTRED,
      text: '还没有神祈技能，在“神祈”里解锁新的形态就能学会~',
      x: 326,
      y: 62,
      width: 1021,
      height: 169,
      fontSize: 24,
      color: INK.soft,
    }),
    {
      type: 'Box',
      props: { var: 'boxTip', y: -42, width: 271, height: 106, anchorX: 0.5, visible: false },
      child: [
        ground('cream', { width: 271, height: 106 }),
        label('txtTips', { ...CENTRED, x: 19, y: 11, width: 233, height: 80, fontSize: 20, wordWrap: true }),
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        { target: 1, keyframes: moving(BACK, FRONT) },
        { target: 2, keyframes: moving(FRONT, BACK) },
      ],
    },
  ],
} as const satisfies ViewDescription;
