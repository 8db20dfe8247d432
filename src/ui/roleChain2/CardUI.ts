/*
 * Describes a card with two faces and the animation that turns it over. The front shows the
 * picture, level, stars, name and a fairy; the back, hidden at first, shows values and skills.
 * Both faces lie in one box that the animation narrows and widens again, together with the hint
 * icon and the red mark. The edge box stands outside that, so turning the card does not change it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { starRow } from '../commonUI/starRow';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { frames } from './frames';

/**
 * The card is anchored in its middle, so its y of 392 / 2 + 20 = 216 puts its top at 20.
 */
const CARD = { width: 280, height: 392 } as const;
/**
 * Leaves equal margins under the frame: 12 + 256 + 12 = 280 across and 14 + 364 + 14 = 392 down.
 */
const INSIDE = { x: 12, y: 14, width: 256, height: 364 } as const;
/**
 * As wide as the card, so a line is centred on it without an x. Narrower labels set their width
 * and font size after the spread, since earlier values would be overridden.
 */
const LINE = { ...outlined('pink', 24), ...CENTRED, width: CARD.width } as const;
/**
 * The caption above the icons uses the same x and width, which keeps it centred over them. The
 * icons at 150 and 222 leave a gap of 10.
 */
const SKILL = { x: 196, width: 62, height: 62 } as const;
/**
 * The left picture starts at -4. The right one is mirrored by scaleX -1 around its left edge, so
 * it runs back from 284 to 232. Both thus stick out by 4 at the sides, and by 4 below, as 344 + 52
 * = 396.
 */
const DECO = { y: 344, width: 52, height: 52 } as const;
/**
 * These numbers join the nodes to the targets of the flip animation and must stay different within
 * the card.
 */
const [TURNING, FRONT, BACK, HINT] = [1, 2, 3, 4];

/**
 * The turning box is anchored at half its width, so scaleX folds the card towards its vertical
 * middle line. The flip takes 10 frames at 60 a second, about 0.17 seconds. Faces and hint icon
 * are swapped at frame 5, exactly where scaleX is 0 and the card has no width, so the change is
 * not seen; moving one of these keys without the others would expose it. Afterwards the back stays
 * in view, as nothing in the animation restores the front. The seven value rows of 34 end at 84 +
 * 238 = 322, just above the book at 326.
 */
export const CardUI = {
  type: 'Box',
  props: { ...CARD, y: CARD.height / 2 + 20, anchorX: 0.5, anchorY: 0.5 },
  child: [
    {
      type: 'Box',
      compId: TURNING,
      props: { ...CARD, x: CARD.width / 2, anchorX: 0.5 },
      child: [
        {
          type: 'Box',
          compId: FRONT,
          props: { var: 'boxView' },
          child: [
            {
              type: 'Box',
              props: { var: 'boxArt' },
              child: [
                { type: 'Image', props: { ...INSIDE, var: 'imgFrameBg' } },
                { type: 'Image', props: { ...INSIDE, var: 'imgRoleRect' } },
                { type: 'Image', props: { skin: 'roleChain2/card/mist.png', x: INSIDE.x, y: 258 } },
                { type: 'Image', props: { ...CARD, var: 'imgFrame' } },
                { type: 'Image', props: { ...DECO, var: 'imgDeco_0', x: -4 } },
                { type: 'Image', props: { ...DECO, var: 'imgDeco_1', x: 284, scaleX: -1 } },
              ],
            },
            label('txtLv', { ...LINE, x: 20, y: 20, width: 80 }),
            starRow('listStar', { x: 70, y: 284 }, 0.7),
            label('txtName', { ...LINE, y: 314 }),
            label('txtFight', { ...CENTRED, y: 347, width: CARD.width, fontSize: 20 }),
            {
              type: 'Image',
              props: { var: 'boxFairy', skin: 'roleChain2/head.png', x: 92, y: 208, width: 96, height: 96 },
              child: [
                { type: 'Image', props: { var: 'imgFairy', x: 12, y: 10, width: 72, height: 72 } },
                {
                  type: 'Image',
                  props: { skin: 'roleChain2/card/help.png', x: 70, y: -4, width: 32, height: 32 },
                },
                label('imgNotHave', { ...LINE, text: '未拥有', y: 72, width: 96, fontSize: 20 }),
              ],
            },
          ],
        },
        {
          type: 'Box',
          compId: BACK,
          props: { var: 'boxDetail', visible: false },
          child: [
            ground('window', CARD),
            { type: 'Image', props: { var: 'imgAttr', x: 26, y: 24, width: 52, height: 52 } },
            { type: 'Image', props: { var: 'imgBattleType', x: 84, y: 28, width: 44, height: 44 } },
            {
              type: 'List',
              props: { var: 'boxNum', x: 26, y: 84, repeatX: 1, repeatY: 7, mouseEnabled: false },
              child: [
                {
                  type: 'Box',
                  props: { renderType: 'render', width: 164, height: 34 },
                  child: [
                    { type: 'Image', props: { var: 'icon', width: 28, height: 28 } },
                    label('txtName', { x: 32, y: 4, fontSize: 20, color: INK.soft }),
                    label('txtValue', { x: 76, y: 4, width: 82, fontSize: 20, align: 'right' }),
                  ],
                },
              ],
            },
            words('技能', {
              ...CENTRED,
              x: SKILL.x,
              y: 120,
              width: SKILL.width,
              fontSize: 20,
              color: INK.soft,
            }),
            { type: 'Image', props: { ...SKILL, var: 'imgIcon_0', y: 150 } },
            { type: 'Image', props: { ...SKILL, var: 'imgIcon_1', y: 222 } },
            {
              type: 'Image',
              props: { skin: 'roleChain2/card/book.png', x: 84, y: 326, width: 40, height: 40 },
            },
            words('事件一', { x: 128, y: 335, fontSize: 20 }),
          ],
        },
        {
          type: 'Image',
          compId: HINT,
          props: { skin: 'roleChain2/card/detail.png', x: 214, y: 22, width: 44, height: 44 },
        },
        {
          type: 'Image',
          props: { var: 'imgRed', skin: 'roleChain2/red.png', x: 258, y: -4, width: 26, height: 26 },
        },
      ],
    },
    // The part of the card that is visible while the card is behind its left neighbour.
    {
      type: 'Box',
      props: { name: 'edge', x: 148, width: 132, height: CARD.height },
      // Narrower than the edge, so that taps on the sprite beside the card reach the sprite.
      child: [{ type: 'Box', props: { x: 44, width: 88, height: CARD.height, mouseEnabled: true } }],
    },
  ],
  animations: [
    {
      name: 'flip',
      frameRate: 60,
      nodes: [
        { target: TURNING, keyframes: { scaleX: frames({ 0: 1, 5: 0, 10: 1 }) } },
        { target: FRONT, keyframes: { visible: frames({ 0: true, 5: false }) } },
        { target: BACK, keyframes: { visible: frames({ 0: false, 5: true }) } },
        {
          target: HINT,
          keyframes: { skin: frames({ 0: 'roleChain2/card/detail.png', 5: 'roleChain2/card/base.png' }) },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
