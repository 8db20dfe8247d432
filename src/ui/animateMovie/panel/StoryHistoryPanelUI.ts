import type { ViewDescription } from '#engine/view/ViewDescription';

/** What has been said so far. */
export const StoryHistoryPanelUI = {
  type: 'View',
  props: { width: 1076, height: 653, mouseEnabled: true },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/bg.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '40,40,40,40' },
    },
    {
      type: 'Image',
      props: { skin: 'animateMovie/title_log.png', centerX: 0, y: -26, width: 300, height: 64 },
    },
    {
      type: 'Image',
      props: {
        skin: 'animateMovie/img_track.png',
        x: 990,
        y: 72,
        width: 20,
        height: 531,
        sizeGrid: '10,0,10,0',
      },
    },
    {
      type: 'Image',
      props: { var: 'imgScroll', skin: 'animateMovie/img_thumb.png', x: 990, y: 75, width: 20, height: 74 },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', skin: 'commonBtn/btn_close.png', x: 1052, y: 22, sound: 'normal' },
    },
    { type: 'Panel', props: { var: 'box', x: 121, y: 88, width: 848, height: 487, vScrollBarSkin: '' } },
  ],
} as const satisfies ViewDescription;
