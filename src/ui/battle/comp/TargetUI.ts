/*
 * Describes the box that shows the wave number and up to three battle targets in view, each a star
 * with a line of text. The star is a Clip cut in two along its height, so one node can show either
 * of two states.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * Three rows of 33 reach from 58 to 157 within the height of 170. The star and the text carry the
 * same word as var and name, so rename both together.
 */
export const TargetUI = {
  type: 'Box',
  props: { width: 250, height: 170 },
  child: [
    ground('cream', { width: 250, height: 170 }),
    words('波次', { x: 22, y: 18, fontSize: 24 }),
    label('txtWave', { x: 80, y: 15, fontSize: 28, color: INK.bad }),
    // The picture that dropped rewards fly to.
    { type: 'Image', props: { skin: 'battle/72.png', x: 160, y: 6, width: 48, height: 48 } },
    {
      type: 'List',
      props: { var: 'listTarget', x: 20, y: 58, repeatX: 1, repeatY: 3 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 214, height: 33 },
          child: [
            {
              type: 'Clip',
              props: {
                var: 'clipStar',
                name: 'clipStar',
                skin: 'battle/star.png',
                clipY: 2,
                width: 28,
                height: 28,
              },
            },
            label('txt', { name: 'txt', x: 36, y: 3 }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
