/*
 * Lays out the full adventure screen: two tabs at the left and two panels that share one origin,
 * so code must show one of them at a time. The panels come after the tabs and thus lie over them.
 * The head comes last and stays above both.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { ground, screenHead } from '../commonUI/windowParts';
import { AdvMainPanelUI } from './panel/AdvMainPanelUI';
import { AdvMwlPanelUI } from './panel/AdvMwlPanelUI';

/**
 * With clipX: 2 each tab picture holds two frames side by side.
 */
const TAB = { x: 20, width: 132, height: 120, clipX: 2 } as const;

export const AdventureModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Clip', props: { ...TAB, var: 'clip_main', skin: 'adventure/tabMain.png', y: 124 } },
    { type: 'Clip', props: { ...TAB, var: 'clip_act', skin: 'adventure/tabChronicle.png', y: 250 } },
    picture('lockMwl', { skin: 'adventure/lock.png', x: 52, y: 264, width: 64, height: 64 }),
    ground('window', { x: 138, y: 92, width: 1164, height: 644 }),
    { type: 'View', props: { var: 'mainPanel', runtime: AdvMainPanelUI } },
    { type: 'View', props: { var: 'mainMwl', runtime: AdvMwlPanelUI } },
    ...screenHead('冒险', 'btnClose'),
  ],
} as const satisfies ViewDescription;
