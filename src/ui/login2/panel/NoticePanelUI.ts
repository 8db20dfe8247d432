/*
 * Describes a window with a list of notices and a page for the one selected. Each row has two Clip
 * pictures, a background and a head, both cut into two frames one above the other, so a row can
 * change its look by switching frames. The page has a title, a text and a picture. The text has a
 * width but no height and lies in a Panel 355 high, so a long notice can be longer than the page.
 * The picture is anchored at the middle of its lower edge, so a taller one grows upwards from y
 * 552, and its x of 761 is the middle of the paper: 524 + 474 / 2.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../../commonUI/textButton';

/**
 * The folder of the title, the two row pictures and the paper, so these four move together. The
 * window background and the button use skins from other folders.
 */
const FOLDER = 'login2/panel/notice';

/** The current notices: titles on the left, the selected notice on the right. */
export const NoticePanelUI = {
  type: 'View',
  props: { width: 1200, height: 750 },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/bg.png', x: 172, y: 82, width: 856, height: 580, sizeGrid: '40,40,40,40' },
    },
    { type: 'Image', props: { skin: `${FOLDER}/title.png`, x: 450, y: 50, width: 300, height: 72 } },
    {
      type: 'List',
      props: {
        var: 'list',
        x: 202,
        y: 140,
        width: 305,
        height: 415,
        repeatX: 1,
        spaceY: 5,
        selectEnable: true,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 298, height: 65 },
          child: [
            {
              type: 'Clip',
              props: {
                var: 'clipBg',
                skin: `${FOLDER}/tab.png`,
                clipY: 2,
                width: 298,
                height: 65,
                sizeGrid: '0,30,0,30',
              },
            },
            {
              type: 'Clip',
              props: {
                var: 'clipHead',
                skin: `${FOLDER}/head.png`,
                x: 12,
                y: 10,
                clipY: 2,
                width: 74,
                height: 44,
              },
            },
            {
              type: 'Label',
              props: {
                var: 'txt',
                x: 98,
                width: 182,
                height: 65,
                valign: 'middle',
                wordWrap: true,
                fontSize: 22,
                leading: 2,
              },
            },
          ],
        },
      ],
    },
    {
      type: 'Image',
      props: {
        skin: `${FOLDER}/paper.png`,
        x: 524,
        y: 136,
        width: 474,
        height: 424,
        sizeGrid: '26,26,26,26',
      },
    },
    {
      type: 'Label',
      props: { var: 'txtTitle', x: 546, y: 150, width: 431, align: 'center', fontSize: 27, color: '#b94866' },
    },
    {
      type: 'Panel',
      props: { var: 'panel', x: 546, y: 194, width: 431, height: 355, vScrollBarSkin: '' },
      child: [
        { type: 'Label', props: { var: 'txtDesc', width: 430, wordWrap: true, fontSize: 23, leading: 10 } },
      ],
    },
    {
      type: 'Image',
      props: { var: 'img', x: 761, y: 552, anchorX: 0.5, anchorY: 1, width: 180, height: 109 },
    },
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { x: 600, y: 606 }),
  ],
} as const satisfies ViewDescription;
