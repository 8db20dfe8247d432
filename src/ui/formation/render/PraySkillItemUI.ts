/*
 * Draws one skill slot, a fixed background with an `icon` that has no skin until code sets it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const PraySkillItemUI = {
  type: 'Box',
  props: { width: 120, height: 120 },
  child: [
    { type: 'Image', props: { skin: 'formation/praySlot.png', width: 120, height: 120 } },
    { type: 'Image', props: { var: 'icon', x: 13, y: 11, width: 94, height: 94 } },
  ],
} as const satisfies ViewDescription;

/**
 * Places a slot under the given name. The `const` type parameter keeps that name literal in the
 * view's type.
 */
export const praySlot = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, x, y, runtime: PraySkillItemUI } }) as const;
