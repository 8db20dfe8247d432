/*
 * Describes the screen after a lost battle: a teammate with a comment beside a result window that
 * offers three links and two buttons. Positions inside the window count from its own corner, as
 * resultWindow nests them in boxWin.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { resultWindow, teammate } from './parts';

/**
 * The const type parameter keeps the literal name, so the view's type still tells btnTree from
 * btnArr.
 */
const link = <const Name extends string>(name: Name, skin: string, x: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, skin, x, y: 169, width: 120, height: 126, isScale: true },
  }) as const;

/**
 * txtLater overlaps the row of links and neither starts hidden, so code has to choose which one
 * shows.
 */
export const ResultFailUI = {
  type: 'Dialog',
  props: { width: 1334, height: 750 },
  child: [
    ...teammate,
    ...resultWindow('battleResult/lost.png', '通过以下方式提升战力', [
      ground('inset', { x: 36, y: 94, width: 588, height: 152 }),
      link('btnTree', 'battleResult/tree.png', 150),
      link('btnArr', 'battleResult/team.png', 330),
      link('btnFoster', 'battleResult/foster.png', 510),
      label('txtLater', { x: 60, y: 152, width: 540, align: 'center', fontSize: 26, leading: 6 }),
      button('btnRecord', '伤害统计', 'blue', { x: 210, y: 296 }),
      button('btnReStart', '再次挑战', 'green', { x: 450, y: 296 }),
      {
        type: 'Box',
        props: { var: 'boxVim', x: 412, y: 332, width: 90, height: 36 },
        child: [
          { type: 'Image', props: { skin: 'battleResult/clover.png', width: 36, height: 36 } },
          label('txtVim', { x: 40, y: 4, fontSize: 24 }),
        ],
      },
    ]),
  ],
} as const satisfies ViewDescription;
