/*
 * Lays out a gallery: a large picture in a window with a name on a strip at its left, arrows at
 * both sides, and a row of heads below to choose from. The head for all roles stands before the
 * list as a node of its own and so has its own mark, imgSelectAll, while a cell of the list
 * carries imgSelect. The name img is used both for the large picture and inside a cell, so a
 * search by name has to start from the right parent.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { emptyNote } from '../commonUI/emptyNote';
import { SCENE } from '../commonUI/nodes';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

/**
 * Lies 26 inside the window on all four sides. The note for a missing picture takes the same area,
 * and the picture is drawn after it.
 */
const PICTURE = { x: 217, y: 116, width: 900, height: 480 } as const;
/**
 * The list is as high as one head. With gaps of 20, eight heads take 860 of its 911 and a strip of
 * the ninth shows.
 */
const HEAD = { width: 90, height: 90 } as const;
/**
 * The mark lies exactly over a head, so it must let the mouse through, or it would take the click
 * meant for the head.
 */
const CHOSEN = { ...HEAD, skin: 'roleWiki/chosen.png', mouseEnabled: false } as const;

/**
 * bigBox starts hidden and comes last, after the screen head, so the enlarged picture and its text
 * are drawn above everything else once it is shown.
 */
export const RoleWikiModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'unpack/roleWiki/bg.png', ...SCENE } },
    ground('window', { x: 191, y: 90, width: 952, height: 532 }),
    emptyNote('txtEmpty', '还没有这位角色的画', PICTURE),
    { type: 'Image', props: { ...PICTURE, var: 'img' } },
    {
      type: 'Box',
      props: { var: 'boxName', x: 236, y: 134, mouseEnabled: false },
      child: [
        ground('cream', { width: 68, height: 280 }),
        label('txtName', {
          ...CENTRED,
          x: 14,
          width: 40,
          height: 280,
          fontSize: 30,
          leading: 6,
          wordWrap: true,
        }),
      ],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnLeft', skin: 'roleWiki/left.png', x: 130, y: 356, isScale: true },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnRight', skin: 'roleWiki/right.png', x: 1204, y: 356, isScale: true },
    },
    ground('cream', { x: 136, y: 630, width: 1062, height: 112 }),
    { type: 'Image', props: { ...HEAD, var: 'imgAll', skin: 'roleWiki/all.png', x: 156, y: 640 } },
    { type: 'Image', props: { ...CHOSEN, var: 'imgSelectAll', x: 156, y: 640 } },
    {
      type: 'List',
      props: {
        var: 'list',
        x: 266,
        y: 640,
        width: 911,
        height: 90,
        repeatY: 1,
        spaceX: 20,
        hScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { ...HEAD, renderType: 'render' },
          child: [
            { type: 'Image', props: { ...HEAD, skin: 'roleWiki/plate.png' } },
            { type: 'Image', props: { var: 'img', x: 3, y: 3, width: 84, height: 84 } },
            { type: 'Image', props: { ...CHOSEN, var: 'imgSelect' } },
          ],
        },
      ],
    },
    ...screenHead('角色图鉴', 'btnClose'),
    {
      type: 'Box',
      props: { var: 'bigBox', visible: false },
      child: [
        { type: 'Image', props: { var: 'imgBig', ...SCENE } },
        ground('cream', { x: 117, y: 560, width: 1100, height: 176 }),
        label('txtTitle', { ...CENTRED, x: 117, y: 576, width: 1100, fontSize: 28, color: INK.good }),
        label('txtDes', { x: 157, y: 620, width: 1020, wordWrap: true, leading: 10 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
