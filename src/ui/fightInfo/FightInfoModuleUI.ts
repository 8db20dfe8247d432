/*
 * Describes a stage before its battle in four groups of parts, which the view spreads into one
 * window: the monster at the left, facts at the right, buttons below, and extras that start
 * hidden. The outer view lets clicks through, while the window's own box takes them. Children are
 * drawn in order, so extras lie above the facts. This matters for boxTime, which has the same
 * corner as boxFightInfo and covers its upper half when both show.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { closeButton, ground, paper } from '../commonUI/windowParts';

/**
 * The column for the facts. Its boxes are placed by hand with gaps of 12: 70 + 120 + 12 is 202,
 * and 202 + 130 + 12 is 344. Hiding one does not move the others.
 */
const RIGHT = { x: 496, width: 428 } as const;
/**
 * Ties a ground to all four sides of its box, so the box alone sets the size.
 */
const FILL = { left: 0, right: 0, top: 0, bottom: 0 } as const;
/**
 * Numbers end at x 400 (220 + 180) whatever their length. boxTime overrides the place and size for
 * its two counts.
 */
const POWER = { x: 220, width: 180, height: 40, align: 'right', valign: 'middle', fontSize: 30 } as const;
/**
 * Has the same height and vertical alignment as POWER, so a name and its number line up at the
 * same y although their font sizes differ.
 */
const ROW_NAME = { x: 26, height: 40, valign: 'middle', fontSize: 24 } as const;

/**
 * Kept apart because the buttons below copy it with a new list of children. They rely on its first
 * child being the text, which they shift left by setting right to 100, to make room for the clover
 * and the cost.
 */
const fight = button('btnFight', '挑战', 'green', { x: 812, y: 500, width: 224, height: 78, sound: 'sure' });
/**
 * The two wide spaces in the text leave a gap for the count. extras keeps the button's own
 * children and lays txtNum over that gap, so the text, its size and the label's x of 108 must
 * change together.
 */
const many = button('btnTen', '快速挑战　　次', 'yellow', {
  x: 304,
  y: 32,
  width: 200,
  height: 60,
  sound: 'normal',
});

/** The picture of the battle's place, behind the monster. */
export const BATTLE_PLACE = { width: 440, height: 470 } as const;

/**
 * The order sets the depth: the place lies at the back, then boxCon, then the speech bubble and
 * its text. txDesc is not a child of imgTalkBg, so hiding the bubble leaves the text, and both
 * have to be switched together. The tail is a child and goes with the bubble.
 */
const monster = [
  { type: 'Image', props: { ...BATTLE_PLACE, var: 'imgPlace', x: 36, y: 70 } },
  { type: 'Box', props: { var: 'boxCon', x: 276, y: 488, scaleX: 1.25, scaleY: 1.25 } },
  {
    type: 'Image',
    props: {
      var: 'imgTalkBg',
      skin: 'commonUI/ground_paper.png',
      sizeGrid: '24,24,24,24',
      x: 54,
      y: 88,
      width: 404,
      height: 100,
    },
    child: [
      { type: 'Image', props: { skin: 'fightInfo/tail.png', x: 250, bottom: -16, width: 36, height: 22 } },
    ],
  },
  label('txDesc', { x: 76, y: 108, width: 360, wordWrap: true, leading: 6 }),
  { type: 'Image', props: { var: 'monsterPro', x: 54, y: 236, width: 52, height: 52 } },
  label('txMonsterName', {
    ...outlined('green', 28),
    x: 60,
    y: 296,
    width: 40,
    wordWrap: true,
    align: 'center',
    leading: 2,
  }),
] as const;

/**
 * Each fact has a named box around its ground and texts, so it can be hidden as a whole.
 */
const facts = [
  {
    type: 'Box',
    props: { ...RIGHT, var: 'boxFightInfo', y: 70, height: 120 },
    child: [
      ground('cream', FILL),
      words('推荐战斗力', { ...ROW_NAME, y: 16 }),
      label('recPower', { ...POWER, y: 16 }),
      words('当前战斗力', { ...ROW_NAME, y: 62 }),
      label('currPower', { ...POWER, y: 62, color: INK.good }),
    ],
  },
  {
    type: 'Box',
    props: { ...RIGHT, var: 'boxCondition', y: 202, height: 130 },
    child: [
      ground('sky', FILL),
      words('通关条件', { ...ROW_NAME, y: 12 }),
      label('txCon', { x: 26, y: 56, width: 376, wordWrap: true, leading: 6, color: INK.soft }),
    ],
  },
  {
    type: 'Box',
    props: { ...RIGHT, var: 'boxReqAttr', y: 344, height: 84 },
    child: [
      ground('rose', FILL),
      words('推荐属性', { ...ROW_NAME, y: 21 }),
      { type: 'Image', props: { var: 'rePro', x: 342, y: 11, width: 60, height: 60 } },
    ],
  },
] as const;

/**
 * imgNoVim starts hidden and lies over the clover and txTl. It comes last among the children, so
 * it is drawn on top of them when shown.
 */
const buttons = [
  button('btnBattleArray', '阵容', 'blue', { x: 586, y: 500, height: 78, sound: 'normal' }),
  {
    ...fight,
    child: [
      { ...fight.child[0], props: { ...fight.child[0].props, right: 100 } },
      { type: 'Image', props: { skin: 'fightInfo/clover.png', x: 110, y: 15, width: 42, height: 42 } },
      label('txTl', { ...outlined('green'), x: 152, y: 16, width: 60, height: 40, valign: 'middle' }),
      {
        type: 'Image',
        props: {
          var: 'imgNoVim',
          skin: 'fightInfo/free.png',
          x: 106,
          y: 13,
          width: 104,
          height: 46,
          visible: false,
        },
      },
    ],
  },
] as const;

/** Parts below the window, for stages that have them. */
const extras = [
  {
    type: 'Box',
    props: { var: 'boxSweep', x: 0, y: 584, width: 410, height: 84, visible: false },
    child: [
      button('btnOne', '快速挑战1次', 'yellow', { x: 100, y: 32, height: 60, sound: 'normal' }),
      {
        ...many,
        child: [
          ...many.child,
          label('txtNum', { ...outlined('yellow', 25), ...CENTRED, x: 108, width: 52, height: 54 }),
        ],
      },
      words('*通关1次可快速挑战', { ...outlined('grey', 20), ...CENTRED, y: 62, width: 410 }),
    ],
  },
  {
    type: 'Box',
    props: { ...RIGHT, var: 'boxTime', y: 70, height: 60, visible: false, mouseThrough: true },
    child: [
      ground('paper', FILL),
      words('今日剩余次数', { ...ROW_NAME, y: 9 }),
      label('txtUseTimes', { ...POWER, x: 200, y: 9, width: 70, fontSize: 26, color: INK.good }),
      label('txtTimes', { ...POWER, x: 274, y: 9, width: 76, fontSize: 26, align: 'left' }),
      {
        type: 'VelaButton',
        props: {
          var: 'btnAdd',
          skin: 'fightInfo/more.png',
          x: 386,
          y: 29,
          width: 46,
          height: 46,
          isScale: true,
          sound: 'normal',
        },
      },
    ],
  },
  {
    type: 'VelaButton',
    props: {
      var: 'btnInfo',
      skin: 'fightInfo/rules.png',
      x: 56,
      y: 40,
      width: 48,
      height: 48,
      visible: false,
      isScale: true,
      sound: 'normal',
    },
  },
] as const;

/** The details of a stage before its battle. The panels for the vault and for dates use this view too. */
export const FightInfoModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { x: 187, y: 80, width: 960, height: 576, mouseEnabled: true },
      child: [
        paper,
        { type: 'Image', props: { skin: 'commonUI/ribbon.png', centerX: 0, y: -30, width: 420, height: 72 } },
        label('txTitle', { ...outlined('pink', 28), ...CENTRED, x: 270, y: -25, width: 420, height: 48 }),
        // Placed below the ribbon. Above it, the text would touch the currency bar.
        label('txChap', { ...CENTRED, x: 270, y: 40, width: 420, height: 28, fontSize: 22, color: INK.soft }),
        ...monster,
        ...facts,
        ...buttons,
        ...extras,
        closeButton,
      ],
    },
  ],
} as const satisfies ViewDescription;
