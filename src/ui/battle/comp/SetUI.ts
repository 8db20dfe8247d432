/*
 * Describes the speed, auto and menu buttons in the battle's corner.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Place counts from 0 at the left. The step of 88 leaves 12 between buttons 76 wide: x is 42, 130,
 * 218.
 */
const button = <const Name extends string>(name: Name, skin: string, place: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, skin, x: 42 + 88 * place, y: 44, width: 76, height: 84, isScale: true },
  }) as const;

export const SetUI = {
  type: 'Box',
  props: { width: 260, height: 88 },
  child: [
    button('btnSpeed', 'battle/speed_0.png', 0),
    button('btnAuto', 'battle/auto_2.png', 1),
    button('btnMenu', 'battle/menu.png', 2),
  ],
} as const satisfies ViewDescription;
