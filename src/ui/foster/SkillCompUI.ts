/*
 * Lays out one section of the page: a heading, and below it two rows of icon and name on a shared
 * ground.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { heading, WIDTH } from './parts';

/**
 * Icon and name share the height 62, so with the same y the middle-aligned name stands level with
 * its icon.
 */
const ICON = { x: 12, width: 62, height: 62 } as const;
const NAME = { x: 84, height: 62, valign: 'middle' } as const;

export const SkillCompUI = {
  type: 'Box',
  props: { width: WIDTH, height: 184 },
  child: [
    heading('技能', {}),
    ground('sky', { y: 32, width: WIDTH, height: 150 }),
    { type: 'Image', props: { ...ICON, var: 'imgIcon_1', y: 42 } },
    label('txtName_1', { ...NAME, y: 42 }),
    { type: 'Image', props: { ...ICON, var: 'imgIcon_2', y: 108 } },
    label('txtName_2', { ...NAME, y: 108 }),
    { type: 'Box', props: { var: 'boxSk', x: 350, y: 172, mouseEnabled: false } },
  ],
} as const satisfies ViewDescription;
