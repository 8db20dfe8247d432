/*
 * Lays out a window that says how many leaves the player still lacks and offers three cards, each
 * a way to get more. The cards share one builder, which takes a position, an icon, a caption and
 * the name of its button. The amount has no text here, so the code that shows the window must fill
 * in `txtNum`.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { board, closeButton } from '../commonUI/windowParts';

/** One of the ways to get more leaves. */
function way<const Button extends string>(x: number, icon: string, name: string, button: Button) {
  // The `const` type parameter keeps `button` as a literal type, such as 'btnTask', so the
  // description's type still tells the three buttons apart.
  return {
    type: 'Box',
    props: { x, y: 150, width: 200, height: 250 },
    child: [
      { type: 'Image', props: { skin: 'alert/card.png', width: 200, height: 250, sizeGrid: '26,26,26,26' } },
      { type: 'Image', props: { skin: icon, x: 50, y: 18, width: 100, height: 100 } },
      { type: 'Label', props: { y: 126, width: 200, align: 'center', fontSize: 24, text: name } },
      textButton(button, 'commonBtn/btn_l_y.png', 'alert/go.png', { x: 100, y: 204, width: 160, height: 64 }),
    ],
  } as const;
}

/**
 * The cards stand 225 apart and are 200 wide, which leaves gaps of 25 and a margin of 45 on both
 * sides: 495 + 200 = 695 of 740.
 */
export const AlertLeafEnoughUI = {
  type: 'View',
  props: { width: 740, height: 450 },
  child: [
    ...board('alert/titleLeaf.png', 320),
    {
      type: 'HBox',
      props: { centerX: 0, y: 74, height: 50, space: 8, align: 'middle' },
      child: [
        { type: 'Label', props: { fontSize: 28, text: '还差' } },
        { type: 'Image', props: { skin: 'res/itemIcon/money/9900002.png', width: 50, height: 50 } },
        { type: 'Label', props: { var: 'txtNum', fontSize: 32, bold: true, color: '#d94b4b' } },
        { type: 'Label', props: { fontSize: 28, text: '片神叶，可以这样得到：' } },
      ],
    },
    way(45, 'alert/wayTask.png', '完成任务', 'btnTask'),
    way(270, 'alert/wayPet.png', '照顾花宠', 'btnPet'),
    way(495, 'alert/wayBuy.png', '购买神叶', 'btnBuy'),
    closeButton,
  ],
} as const satisfies ViewDescription;
