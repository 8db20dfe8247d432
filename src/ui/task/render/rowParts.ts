/*
 * Builds the common part of a task row; callers pass the heights of the two texts and append their
 * own nodes. The progress bar consists of three layers in one place: the empty bar, the coloured
 * bar under a mask, and the full bar. As `imgFull` is drawn over the other two, it hides partial
 * progress for as long as it is visible.
 */
import { itemList } from '../../commonUI/items';
import { CENTRED, INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * As wide as the list that `taskList` creates, 950.
 */
export const ROW = { width: 950, height: 125 } as const;
/**
 * Leaves 9 pixels after the role's plate, which ends at 12 + 85 = 97.
 */
export const TEXT_X = 106;
/**
 * The mask has the same width and height, so at first it reveals the whole coloured bar; a
 * narrower mask reveals less. The bar ends at 106 + 298 = 404, before the rewards at 412.
 */
const BAR = { x: TEXT_X, y: 91, width: 298, height: 20, sizeGrid: '0,12,0,12' } as const;

/** The parts that the rows of both tabs share: the role, the text, the progress, the rewards and the button. */
export const rowParts = (nameY: number, infoY: number) =>
  [
    ground('paper', ROW),
    { type: 'Image', props: { skin: 'task/rolePlate.png', x: 12, y: 16, width: 85, height: 85 } },
    { type: 'Image', props: { var: 'imgRole', x: 18, y: 20, width: 73, height: 73 } },
    label('txtTaskName', { x: TEXT_X, y: nameY, fontSize: 24, bold: true }),
    label('txtTaskInfo', { x: TEXT_X, y: infoY, width: 302, fontSize: 20, color: INK.soft }),
    { type: 'Image', props: { ...BAR, skin: 'task/barBack.png' } },
    {
      type: 'Image',
      props: { ...BAR, var: 'imgProBg', skin: 'task/bar.png' },
      child: [
        { type: 'Rect', props: { var: 'imgMask', renderType: 'mask', width: BAR.width, height: BAR.height } },
      ],
    },
    { type: 'Image', props: { ...BAR, var: 'imgFull', skin: 'task/barFull.png' } },
    label('txtProgress', {
      ...CENTRED,
      fontSize: 20,
      bold: true,
      x: BAR.x,
      y: 87,
      width: BAR.width,
      height: 26,
    }),
    itemList('listRwd', { x: 412, y: 19, repeatX: 4, repeatY: 1, spaceX: -14 }, 0.6),
    {
      type: 'VelaButton',
      props: {
        var: 'btnGo',
        name: 'btnGo',
        skin: 'commonBtn/btn_l_y.png',
        sizeGrid: '0,30,0,30',
        x: 844,
        y: 62,
        width: 192,
        height: 67,
        isScale: true,
        sound: 'sure',
      },
    },
  ] as const;
