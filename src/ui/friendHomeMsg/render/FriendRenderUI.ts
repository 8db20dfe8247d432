import type { ViewDescription } from '#engine/view/ViewDescription';

/** A visitor's place among all who helped. */
export const FriendRenderUI = {
  type: 'View',
  props: { width: 646, height: 91 },
  child: [
    {
      type: 'Image',
      props: { skin: 'friendHomeMsg/row.png', width: 646, height: 91, sizeGrid: '24,24,24,24' },
    },
    {
      type: 'Image',
      props: { var: 'mcRankImg', skin: 'friendHomeMsg/top1.png', x: 20, y: 24, width: 47, height: 40 },
    },
    { type: 'Image', props: { skin: 'friendHomeMsg/headPlate.png', x: 84, y: 4, width: 80, height: 80 } },
    {
      type: 'Image',
      props: { var: 'mcHead', skin: 'friendHomeMsg/head.png', x: 88, y: 7, width: 72, height: 72 },
    },
    {
      type: 'Label',
      props: {
        var: 'txtName',
        x: 184,
        y: 32,
        width: 214,
        overflow: 'hidden',
        fontSize: 25,
        color: '#b94866',
      },
    },
    { type: 'Label', props: { text: '贡献：', x: 446, y: 34, fontSize: 23, color: '#8a5f3c' } },
    {
      type: 'Label',
      props: { var: 'txtDonateNum', x: 520, y: 33, width: 84, fontSize: 25, color: '#b56c14' },
    },
  ],
} as const satisfies ViewDescription;
