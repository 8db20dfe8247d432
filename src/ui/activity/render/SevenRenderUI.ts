/*
 * Lays out one task with its progress, up to four rewards in a row, and a button that shares its
 * place with the claimed stamp.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { stamp } from '../parts';
import { SevenRewardRenderUI } from './SevenRewardRenderUI';

const SIZE = { width: 670, height: 92 } as const;
/**
 * Holds no size on purpose of the stamp, which spreads this whole object over its own width and
 * height.
 */
const CLAIM = { x: 600, y: 47 } as const;

/**
 * The scale is set on the list, so it halves the cells together with the distances between them.
 */
export const SevenRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    label('txtDes', { x: 20, y: 16 }),
    label('txtProgress', { x: 20, y: 50, color: INK.good }),
    {
      type: 'List',
      props: { var: 'list', x: 236, y: 9, repeatX: 4, repeatY: 1, scaleX: 0.5, scaleY: 0.5 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SevenRewardRenderUI } }],
    },
    {
      type: 'VelaButton',
      props: {
        ...CLAIM,
        var: 'btnGet',
        skin: 'activity/btnClaim.png',
        width: 116,
        height: 54,
        isScale: true,
        sound: 'normal',
      },
    },
    stamp('imgGet', CLAIM),
  ],
} as const satisfies ViewDescription;
