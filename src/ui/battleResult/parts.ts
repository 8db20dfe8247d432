import type { NodeDescription } from '#engine/view/ViewDescription';
import { INK, label, outlined, words } from '../commonUI/text';
import { ground, paper } from '../commonUI/windowParts';

/** A teammate beside the result, with a comment. */
export const teammate = [
  { type: 'Image', props: { var: 'imgRole', x: 60, y: 10, width: 480, height: 720 } },
  {
    type: 'Box',
    props: { var: 'boxTalk', x: 80, y: 610, width: 440, height: 124 },
    child: [
      ground('cream', { width: 440, height: 124 }),
      label('txtName', { x: 24, y: 14, fontSize: 26, color: INK.bad }),
      label('txtTalk', { x: 24, y: 52, width: 392, leading: 4, wordWrap: true }),
    ],
  },
] as const;

/** The window of 660 × 400 under a result's title. */
export const resultWindow = <const Content extends readonly NodeDescription[]>(
  title: string,
  heading: string,
  content: Content,
) =>
  [
    {
      type: 'Box',
      props: { var: 'boxWin', x: 590, y: 236, width: 660, height: 400, mouseThrough: true },
      child: [
        paper,
        { type: 'Image', props: { skin: title, centerX: 0, y: -176, width: 560, height: 220 } },
        words(heading, { y: 50, width: 660, align: 'center', fontSize: 28 }),
        ...content,
      ],
    },
    words('点击空白处继续', { ...outlined('grey', 26), x: 590, y: 668, width: 660, align: 'center' }),
  ] as const;
