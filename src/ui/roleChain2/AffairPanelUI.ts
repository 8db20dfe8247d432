/*
 * Describes a panel that shows chapters in one of three ways: the whole list, a locked chapter
 * with its conditions, or an open chapter with a map. The boxes of the last two start hidden and
 * lie over the same area as the list, so switching means showing one and hiding the others. Both
 * repeat AffairRenderUI at the top, so the chosen chapter looks the same as its row in the list.
 * One scroll track at the right serves the panel.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { scrollTrack } from '../commonUI/scrollTrack';
import { CENTRED, INK, label, OUTLINE, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { AffairRenderUI } from './AffairRenderUI';
import { CondRenderUI } from './CondRenderUI';

/**
 * The width is that of AffairRenderUI. The column's middle is 18 + 212 = 230, the middle of the
 * panel and the x of its centred buttons, and it ends at 442, before the scroll track at 447.
 */
const WIDE = { x: 18, width: 424 } as const;
/**
 * Shared by both lists, which add their own height and gaps; the conditions end at 196 + 307 =
 * 503, above the unlock button.
 */
const COLUMN = { ...WIDE, repeatX: 1, vScrollBarSkin: '' } as const;
/**
 * The strip ends at 526 + 76 = 602, the bottom of the panel. boxNext, boxReset and btnChallenge
 * all lie in it and none starts hidden, so whoever shows boxCe must also choose among them.
 */
const FOOT = { y: 526, height: 76 } as const;

/**
 * boxEnd starts visible behind the chapter list, unlike the other two boxes, so it has to be
 * hidden when there is no end text to show.
 */
export const AffairPanelUI = {
  type: 'View',
  props: { width: 460, height: 602 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxEnd', y: 250 },
      child: [
        { type: 'Image', props: { skin: 'affair/picnic.png', x: 70 } },
        label('txtEnd', { ...WIDE, ...CENTRED, y: 206, color: INK.soft }),
      ],
    },
    {
      type: 'List',
      props: { ...COLUMN, var: 'chapterList', height: 590, spaceY: 11 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: AffairRenderUI } }],
    },
    {
      type: 'Box',
      props: { var: 'boxLock', visible: false },
      child: [
        { type: 'Box', props: { var: 'view_1', x: WIDE.x, runtime: AffairRenderUI } },
        words('解锁条件', { ...WIDE, ...CENTRED, y: 152, fontSize: 26 }),
        { type: 'Image', props: { skin: 'affair/picnic.png', x: 70, y: 316, var: 'imgPicnic' } },
        {
          type: 'List',
          props: { ...COLUMN, var: 'conList', y: 196, height: 307, spaceY: 10 },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: CondRenderUI } }],
        },
        button('btnUnLock', '解锁', 'green', { x: 230, y: 560 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxCe', visible: false },
      child: [
        { type: 'Box', props: { var: 'view_2', x: WIDE.x, runtime: AffairRenderUI } },
        ground('mint', { ...WIDE, y: 138, height: 382 }),
        { type: 'Box', props: { var: 'boxMap', x: WIDE.x, y: 142 } },
        ground('rose', { ...WIDE, ...FOOT }),
        {
          type: 'Box',
          props: { var: 'boxNext', x: 38, y: FOOT.y },
          child: [
            label('txtNext', { y: 10, color: OUTLINE.pink }),
            label('txtNextDesc', { y: 42, fontSize: 18, color: INK.soft }),
          ],
        },
        {
          type: 'Box',
          props: { var: 'boxReset', y: FOOT.y },
          child: [
            label('txCost', {
              x: 38,
              width: 240,
              height: FOOT.height,
              fontSize: 20,
              valign: 'middle',
              wordWrap: true,
            }),
            button('btnRefresh', '重置', 'yellow', { x: 360, y: 39, width: 140, height: 58 }),
          ],
        },
        button('btnChallenge', '挑战', 'green', { x: 230, y: FOOT.y + 39, height: 62 }),
      ],
    },
    scrollTrack('boxBar', 'imgBar', { x: 447, y: 144, height: 370 }),
  ],
} as const satisfies ViewDescription;
