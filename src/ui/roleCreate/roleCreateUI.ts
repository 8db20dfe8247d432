/*
 * Lays out two full scenes on top of each other: mcNight, a backdrop, and mcRoleCon, the choice of
 * sex and of three parts of the face. Neither is hidden here, and mcRoleCon comes later, so it
 * covers mcNight where both are visible. The names of the rows stand outside the list, because a
 * cell of the list is one template repeated for all rows. rowName therefore works out the place
 * itself: it starts at the list's y of 234 and adds 118 a row, the cell's 104 plus the gap of 14,
 * which gives 234, 352 and 470. Change the list's y, cell height or gap, and rowName must change
 * too.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { SCENE } from '../commonUI/nodes';
import { CENTRED, words } from '../commonUI/text';

/**
 * clipY divides the skin into two frames, one above the other, so one picture file holds two looks
 * of the button. The clips cover 808 to 978 and 1014 to 1184, even about x 996, which is also the
 * middle of the panel, the title and the list.
 */
const sex = { width: 170, height: 104, clipY: 2, y: 66 } as const;
/**
 * Shared by the two arrows of a row, which differ in var, skin and x. Their x values, 56 and 404,
 * add up to the row's width of 460, so change them as a pair.
 */
const arrow = { y: 52, width: 62, height: 62, sound: 'normal' } as const;

/** The name of a row in the list, as its small pictures look alike. */
const rowName = (text: string, row: number) =>
  words(text, { ...CENTRED, x: 858, y: 234 + row * 118, width: 84, height: 104, fontSize: 26 });

/** The screen where a new player chooses sex and face. */
export const roleCreateUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      // The scene for entering the name, between two parts of the opening story.
      type: 'Box',
      props: { var: 'mcNight', width: 2000, height: 750, centerX: 0 },
      child: [
        { type: 'Rect', props: { width: 2000, height: 750, fillColor: '#2b2647' } },
        {
          type: 'Image',
          props: { skin: 'res/bg/animateMovie/3.png', centerX: 0, centerY: 0, flanked: true },
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcRoleCon', width: 1334, height: 750 },
      child: [
        { type: 'Box', props: { var: 'mcBodyCon', x: 286, y: 410 } },
        {
          type: 'Image',
          props: { skin: 'unpack/roleCreate/flowers.png', ...SCENE, y: 530, height: 220 },
        },
        {
          type: 'Image',
          props: {
            skin: 'alert/bg.png',
            x: 716,
            y: 32,
            width: 560,
            height: 592,
            sizeGrid: '40,40,40,40',
          },
        },
        { type: 'Clip', props: { ...sex, var: 'mcSex_1', skin: 'roleCreate/woman.png', x: 808 } },
        { type: 'Clip', props: { ...sex, var: 'mcSex_2', skin: 'roleCreate/man.png', x: 1014 } },
        { type: 'Image', props: { skin: 'roleCreate/title.png', x: 866, y: 186, width: 260, height: 36 } },
        {
          type: 'List',
          props: { var: 'list', x: 766, y: 234, width: 460, height: 352, repeatX: 1, spaceY: 14 },
          child: [
            {
              type: 'Box',
              props: { renderType: 'render', width: 460, height: 104 },
              child: [
                {
                  type: 'Image',
                  props: { skin: 'roleCreate/row.png', width: 460, height: 104, sizeGrid: '30,30,30,30' },
                },
                {
                  type: 'Image',
                  props: { skin: 'roleCreate/face.png', x: 180, y: 2, width: 100, height: 100 },
                },
                { type: 'Image', props: { var: 'imgIcon', x: 188, y: 9, width: 84, height: 84 } },
                {
                  type: 'VelaButton',
                  props: { ...arrow, var: 'btnPrev', skin: 'roleCreate/prev.png', x: 56 },
                },
                {
                  type: 'VelaButton',
                  props: { ...arrow, var: 'btnNext', skin: 'roleCreate/next.png', x: 404 },
                },
              ],
            },
          ],
        },
        rowName('眉毛', 0),
        rowName('眼睛', 1),
        rowName('嘴巴', 2),
        {
          type: 'VelaButton',
          props: {
            var: 'btnCreate',
            skin: 'commonBtn/btn_l_green.png',
            fontSkin: 'roleCreate/create.png',
            x: 996,
            y: 684,
            width: 260,
            height: 84,
            fontX: 30,
            fontY: 16,
            sizeGrid: '0,30,0,30',
            sound: 'sure',
            isScale: true,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
